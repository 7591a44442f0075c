/** How far the phone's status bar reaches into the app, in pixels. Only a style can tell it; in a browser it is 0. */
export function statusBarHeight() {
  const probe = document.createElement('div')
  probe.style.cssText = 'position: fixed; height: env(safe-area-inset-top)'
  const height = document.body.appendChild(probe).offsetHeight
  probe.remove()
  return height
}
