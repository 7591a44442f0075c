import './secondTap.css'

/**
 * Call this when a tap puts something else under the finger. An invisible shield then catches the second tap of a
 * double tap. For a moment, it covers `tapped`, or else the whole screen.
 */
export function swallowSecondTap(tapped?: Element) {
  const place = tapped?.getBoundingClientRect() ?? { top: 0, left: 0, width: innerWidth, height: innerHeight }
  const shield = document.createElement('div')
  shield.className = 'second-tap-shield'
  for (const side of ['top', 'left', 'width', 'height'] as const) shield.style[side] = `${place[side]}px`
  shield.addEventListener('animationend', () => shield.remove())
  document.body.append(shield)
}

/** Whether a second press must be ignored. The shield stops only taps, so the code for the keyboard has to ask. */
export const isShielded = () => !!document.querySelector('.second-tap-shield')
