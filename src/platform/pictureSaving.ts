import { Media } from '@capacitor-community/media'
import { App } from '@capacitor/app'
import { Capacitor } from '@capacitor/core'
import { showToast } from './dialogs'
import { ShownError } from './errors'
import { masked } from './masked'
import { chooseOnPhone } from './phoneSheet'

/** Browsers and iPhones have a menu for a picture that the user holds. Android's web view has none, so the app shows this one. */
export async function offerToSave(picture: string) {
  if (Capacitor.getPlatform() !== 'android') return
  if ((await chooseOnPhone(['保存图片'])) === undefined) return
  try {
    await masked(save(new URL(picture, location.href).href))
  } catch {
    throw new ShownError('图片保存失败，请稍后重试')
  }
  showToast('图片已保存到相册')
}

/** Saves the picture in an album with the app's name. */
async function save(path: string) {
  const { name } = await App.getInfo()
  // `createAlbum` fails if the album exists. If there is another reason, `savePhoto` fails, too.
  await Media.createAlbum({ name }).catch(() => {})
  const albums = await Media.getAlbumsPath()
  await Media.savePhoto({ path, albumIdentifier: `${albums.path}/${name}` })
}
