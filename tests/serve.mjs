// Builds the app once and serves it beside two tenants: a shop and a college.
import { build, preview } from 'vite'

await build({ mode: 'demo', logLevel: 'warn' })
for (const [tenant, port] of [['shop', 5301], ['college', 5302]]) {
  process.env.TENANT = tenant
  await preview({ mode: 'demo', preview: { port, strictPort: true } })
}
console.log('serving')
