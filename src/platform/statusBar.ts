/** The height of the phone's status bar in pixels, 0 in a browser. Only CSS knows it, so measure an element. */
export function statusBarHeight() {
  const probe = document.createElement('div')
  probe.style.cssText = 'position: fixed; height: env(safe-area-inset-top)'
  const height = document.body.appendChild(probe).offsetHeight
  probe.remove()
  return height
}
