import { settings } from '@/settings'

const address = (path: string) => settings.assetServer + path

export const toolIcons = {
  collect: address('static/common/icon_sc.png'),
  collected: address('static/common/icon_sc_cover.png'),
  scratchPad: address('frontweb/common/answer/caogao.png'),
  note: address('frontweb/common/answer/biji.png'),
  remember: address('frontweb/common/answer/no-kyw.png'),
  remembered: address('frontweb/common/answer/kangyiwang.png'),
}

/** Loads the icons while the questions load. Otherwise they would appear later than the first question. */
export function loadToolIcons() {
  for (const icon of Object.values(toolIcons)) new Image().src = icon
}
