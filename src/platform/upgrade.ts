import { showModal } from './dialogs'
import { openOutside } from './runtime'

export interface Upgrade {
  url: string
  desc: string
  /** The app can't be used without it. */
  force: boolean
}

/** Offers a newer version of the app, which the system fetches and installs. */
export async function offerUpgrade({ url, desc, force }: Upgrade) {
  if (!/^https:\/\//i.test(url)) {
    console.error('the upgrade has no https address')
    return
  }
  do {
    const agreed = await showModal({
      title: '发现新版本',
      content: desc,
      cancel: !force,
      confirmText: '立即更新',
      cancelText: '以后再说',
    })
    if (agreed) openOutside(url)
  } while (force)
}
