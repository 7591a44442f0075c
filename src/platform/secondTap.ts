import './secondTap.css'

/**
 * For a tap that puts something else under the finger: the second half of a double tap lands on nothing.
 * Covers the place of what was tapped for a moment, or the whole screen.
 */
export function swallowSecondTap(tapped?: Element) {
  const place = tapped?.getBoundingClientRect() ?? { top: 0, left: 0, width: innerWidth, height: innerHeight }
  const shield = document.createElement('div')
  shield.className = 'second-tap-shield'
  for (const side of ['top', 'left', 'width', 'height'] as const) shield.style[side] = `${place[side]}px`
  shield.addEventListener('animationend', () => shield.remove())
  document.body.append(shield)
}

/** No shield stops a key, so the keyboard asks: a press now would be the second of two. */
export const isShielded = () => !!document.querySelector('.second-tap-shield')
