// npm start                 the app and a shop's tenant server
// npm start college plain   the same with another kind of tenant: tenant/seeds/kinds.ts has them
import { installPackages } from './packages.mjs'

installPackages()
process.env.TENANT = process.argv.slice(2).join('-') || 'shop'

const { createServer } = await import('vite')
try {
  const server = await createServer({ mode: 'demo' })
  await server.listen()
  server.printUrls()
} catch (error) {
  console.error(error.message)
  process.exit(1)
}
