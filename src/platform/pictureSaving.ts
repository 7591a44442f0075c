import { Media } from '@capacitor-community/media'
import { ActionSheet, ActionSheetButtonStyle } from '@capacitor/action-sheet'
import { App } from '@capacitor/app'
import { Capacitor } from '@capacitor/core'
import { showToast } from './dialogs'
import { ShownError } from './errors'
import { masked } from './masked'

/** Browsers and iPhones have a menu for a picture that the user holds. Android's web view has none, so the app shows this one. */
export async function offerToSave(picture: string) {
  if (Capacitor.getPlatform() !== 'android') return
  const { index } = await ActionSheet.showActions({
    cancelable: true,
    options: [{ title: '保存图片' }, { title: '取消', style: ActionSheetButtonStyle.Cancel }],
  })
  if (index !== 0) return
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
