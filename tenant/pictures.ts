/** Pictures on the app's own controls, which say nothing unless they look like themselves: a colour and a line. */
const icons: Record<string, [color: string, line: string]> = {
  'frontweb/icon_white_left.png': ['#fff', 'M60 24L34 50l26 26'],
  'frontweb/icon_white_right.png': ['#fff', 'M40 24l26 26-26 26'],
  'static/common/calendar_down_more.png': ['#999', 'M20 36l30 30 30-30'],
  'frontweb/common/yueke/icon_addr.png': ['#999', 'M50 90C32 70 20 56 20 40a30 30 0 0 1 60 0c0 16-12 30-30 50zM50 38v4'],
}

/** A drawn stand-in for any picture of the asset server, so that no page shows a broken one. */
export function drawPicture(path: string) {
  const icon = icons[path.replace('/assets-server/', '')]
  if (icon) {
    return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
  <path d="${icon[1]}" fill="none" stroke="${icon[0]}" stroke-width="10" stroke-linecap="round" stroke-linejoin="round"/>
</svg>`
  }
  const hue = [...path].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 360, 7)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" preserveAspectRatio="xMidYMid slice">
  <rect width="100" height="100" fill="hsl(${hue} 45% 88%)"/>
  <path d="M0 78l26-30 18 20 20-28 36 40v20H0z" fill="hsl(${hue} 40% 72%)"/>
  <circle cx="72" cy="26" r="9" fill="hsl(${hue} 50% 96%)"/>
</svg>`
}
