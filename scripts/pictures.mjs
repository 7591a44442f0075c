// Writes the pictures that the app itself needs into a folder: `npm run pictures <folder>`. A tenant's asset server needs the
// same names. DEPLOYMENT.md explains this.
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

// The other folders belong to the demo's products.
const named = namesIn('files/').filter((name) => /^(frontweb|static|icon|newimage|qa)\//.test(name))
// The app puts these names together from the colour of the page and the kind of the list.
const empty = ['FFFFFF', 'FAFAFA', 'F5F5F5'].flatMap((ground) =>
  namesIn('parts/empty/').map((kind) => `frontweb/empty_${ground}_${kind}_icon`),
)
// The settings VITE_DEFAULT_AVATAR and VITE_COUPON_POSTER can name the last two.
const names = [...named, ...empty, 'qa/topic', 'avatar/default', 'poster/coupon']

// A tenant may have replaced some of the drawings.
const missing = names
  .map((name) => ({ name, file: join(folder, `${name}.${name === 'static/common/living' ? 'gif' : 'png'}`) }))
  .filter(({ file }) => !existsSync(file))

for (const { name, file } of missing) {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, drawPicture(`/assets-server/${name}.png`))
}
console.log(`${folder} has all ${names.length} pictures, ${missing.length} of them are new`)
