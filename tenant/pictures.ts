/** A drawn stand-in for any picture of the asset server, so that no page shows a broken one. */
export function drawPicture(path: string) {
  const hue = [...path].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 360, 7)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" preserveAspectRatio="xMidYMid slice">
  <rect width="100" height="100" fill="hsl(${hue} 45% 88%)"/>
  <path d="M0 78l26-30 18 20 20-28 36 40v20H0z" fill="hsl(${hue} 40% 72%)"/>
  <circle cx="72" cy="26" r="9" fill="hsl(${hue} 50% 96%)"/>
</svg>`
}
