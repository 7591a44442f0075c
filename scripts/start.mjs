// Starts the app with a demo tenant: `npm start` for a shop, `npm start college plain` for the kind `college-plain`.
// `tenant/seeds/kinds.ts` lists the kinds.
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
