// npm start                 starts the app with the tenant server of a shop
// npm start college plain   starts it with another kind of tenant; tenant/seeds/kinds.ts lists them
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
