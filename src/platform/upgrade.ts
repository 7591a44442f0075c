import { showModal } from './dialogs'
import { unseen } from './errors'
import { openOutside } from './runtime'

export interface Upgrade {
  url: string
  desc: string
  /** The user can't go on without this upgrade. */
  force: boolean
}

/** Offers a newer version of the app, which the system downloads and installs. Returns false for an unsafe address. */
export function offerUpgrade(upgrade: Upgrade) {
  const isSafe = /^https:\/\//i.test(upgrade.url)
  if (isSafe) unseen(ask(upgrade))
  else console.error('the upgrade has no https address')
  return isSafe
}

async function ask({ url, desc, force }: Upgrade) {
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
