// Starts the app with a demo tenant: `npm start` for a shop, `npm start college plain` for the kind `college-plain`.
// `tenant/seeds/kinds.ts` lists the kinds. With `--host`, phones in the same network can open the app.
import { installPackages } from './packages.mjs'

installPackages()
const words = process.argv.slice(2)
process.env.TENANT = words.filter((word) => word !== '--host').join('-') || 'shop'

const { createServer } = await import('vite')
try {
  const server = await createServer({ mode: 'demo', server: { host: words.includes('--host') || undefined } })
  await server.listen()
  server.printUrls()
} catch (error) {
  console.error(error.message)
  process.exit(1)
}
