// `npm run pictures <folder>` writes the pictures that are part of the app into a folder, for a tenant's asset server.
// DEPLOYMENT.md explains what to do with them.
import { existsSync, mkdirSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { installPackages } from './packages.mjs'

const [folder] = process.argv.slice(2)
if (!folder) {
  console.error('Name the folder: npm run pictures <folder>')
  process.exit(1)
}
installPackages()
const { runnerImport } = await import('vite')
const tenant = async (file) => (await runnerImport(`./tenant/pictures/${file}.ts`)).module
const [{ drawings }, { drawPicture }] = await Promise.all([tenant('files'), tenant('index')])

const namesIn = (place) => [...drawings].flatMap((name) => (name.startsWith(place) ? [name.slice(place.length)] : []))

// Only these folders have pictures of the app. The others have those of the demo's products.
const named = namesIn('files/').filter((name) => /^(frontweb|static|icon|newimage|qa)\//.test(name))
// The pictures for empty lists. `<M-DataState>` puts their names together from a `PictureGround` and the kind of the list.
const empty = ['FFFFFF', 'FAFAFA', 'F5F5F5'].flatMap((ground) =>
  namesIn('parts/empty/').map((kind) => `frontweb/empty_${ground}_${kind}_icon`),
)
// The settings VITE_DEFAULT_AVATAR and VITE_COUPON_POSTER can name the last two.
const names = [...named, ...empty, 'qa/topic', 'avatar/default', 'poster/coupon']
// The app loads one picture as a GIF.
const files = names.map((name) => (name === 'static/common/living' ? `${name}.gif` : `${name}.png`))

// Keep the pictures that are already there, because the tenant may have replaced some of the drawings.
const missing = files.filter((file) => !existsSync(join(folder, file)))
for (const file of missing) {
  mkdirSync(join(folder, dirname(file)), { recursive: true })
  writeFileSync(join(folder, file), drawPicture(file))
}
console.log(`${folder} has all ${files.length} pictures, ${missing.length} of them are new`)
