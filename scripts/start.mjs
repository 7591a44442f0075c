// npm start           the app and a shop's tenant server
// npm start college   the same with an institution's college
import { installPackages } from './packages.mjs'

installPackages()
process.env.TENANT = process.argv[2] ?? 'shop'

const { createServer } = await import('vite')
const server = await createServer({ mode: 'demo' })
await server.listen()
server.printUrls()
