/*
 * Draws the ground of the invitation page and the small sign for a chat. On the ground only the
 * rays go through the fading mask; the glow, the confetti and the words keep their full strength.
 */
import { confetti, packet, rays } from './festive.ts'
import { glow, gradient, group, rect, svg, text, type Shelf } from './svg.ts'

/**
 * Called twice, 6 units apart: the red words at 203 come first and form a lower edge under the
 * cream ones at 197.
 */
const call = (y: number, color: string) =>
  text(375, y, 92, '邀好友 领红包', { anchor: 'middle', weight: 800, spacing: 4, color })

export const invitationPictures: Shelf = {
  ground: 'main',
  pictures: {
    // the page brings the red behind it, and goes on below without rays
    'frontweb/common/coupon/invite_bgc': svg(
      750,
      1000,
      gradient('fade', ['#ffffff', '#ffffff', '#ffffff/0']) +
        `<mask id="mask">${rect(0, 0, 750, 1000, 'url(#fade)')}</mask>` +
        group('', rays(375, 520, 900), 'mask="url(#mask)"') +
        glow(375, 420, 420, '#ffe9a8', 0.5) +
        confetti(750, 800, 16) +
        call(203, '#d63a1c') +
        call(197, '#fff6dc'),
      'fillFromTop',
    ),
    // an invitation's sign in a chat
    'frontweb/common/coupon/invite_icon': svg(
      300,
      300,
      rect(0, 0, 300, 300, '#ff8b58') + glow(150, 140, 180, '#ffe9a8', 0.7) + packet(150, 146, 1.7, 0),
      'fill',
    ),
  },
}
