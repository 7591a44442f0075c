/*
 * Draws 480 × 480 pictures for empty lists, errors and sign-in, in two ways from one table. Each
 * entry keeps its grey `art` apart from an `accent` that takes a colour. `illustration` paints the
 * accent over the art in the given colour, while `emptyState` paints it black into a mask, where
 * it becomes holes in the drawing. Both put `ground` and `around` behind the art and move
 * everything down with `lower`.
 */
import { circle, group, line, path, rect, svg } from './svg.ts'

const [dark, grey, pale, white] = ['#b9c0cc', '#d3d8e1', '#e6e9ef', '#fff']

interface Illustration {
  /** In greys, on 480 × 480. */
  art: string
  /** The parts over it that carry the tenant's colour. */
  accent: (color: string) => string
}

const ground =
  circle(240, 228, 142, '#000', 'opacity=".028"') +
  `<ellipse cx="240" cy="356" rx="124" ry="11" fill="#000" opacity=".06"/>`

const around =
  line('M92 190h18M101 181v18M372 300h14M379 293v14', grey, 5) +
  circle(388, 166, 7, 'none', `stroke="${grey}" stroke-width="5"`) +
  circle(112, 304, 5, grey)

/**
 * `satisfies` checks the entries but keeps their names, so `Kind` is a union of them rather than
 * `string`. `normal` has to stay, as `emptyState` falls back to it.
 */
const illustrations = {
  normal: {
    art:
      rect(164, 128, 152, 204, white, 16, `stroke="${grey}" stroke-width="5"`) +
      line('M196 204h88M196 236h88M196 268h48', pale, 12) +
      line('M336 322l34 34', dark, 16) +
      circle(306, 292, 42, white, `stroke="${dark}" stroke-width="9"`),
    // The tint's radius of 37 keeps it inside the lens ring, whose inner edge is at 42 − 4.5 =
    // 37.5.
    accent: (color) =>
      line('M196 170h52', color, 14) +
      circle(306, 292, 37, color, 'opacity=".22"') +
      line('M284 284a26 26 0 0 1 14-16', color, 6, 'opacity=".7"'),
  },
  resource: {
    art:
      path('M138 164a14 14 0 0 1 14-14h56l22 24h98a14 14 0 0 1 14 14v130H138z', grey) +
      rect(172, 132, 136, 130, white, 10, `stroke="${grey}" stroke-width="5"`) +
      line('M196 164h88M196 190h60', pale, 10) +
      path('M120 216a12 12 0 0 1 12-14h216a12 12 0 0 1 12 14l-16 116a14 14 0 0 1-14 12H150a14 14 0 0 1-14-12z', pale),
    // `evenodd` leaves the triangle open in the disc, so the folder shows through it.
    accent: (color) =>
      path(
        'M240 240a32 32 0 1 0 0 64 32 32 0 0 0 0-64zM231 257l24 15-24 15z',
        color,
        'fill-rule="evenodd" opacity=".8"',
      ),
  },
  cart: {
    art:
      line('M116 150h30l10 32', dark, 10) +
      path(
        'M158 184h208l-24 98a16 16 0 0 1-16 12H196a16 16 0 0 1-16-13z',
        white,
        `stroke="${dark}" stroke-width="9" stroke-linejoin="round"`,
      ) +
      line('M214 212l8 54M262 212v54M310 212l-8 54', pale, 9) +
      circle(208, 330, 15, white, `stroke="${dark}" stroke-width="9"`) +
      circle(314, 330, 15, white, `stroke="${dark}" stroke-width="9"`),
    // Both goods end at y 179 (124 + 55 and 155 + 24), just above the basket's rim, whose stroke
    // starts at 184 − 4.5 = 179.5. They seem to stand in the cart although they are drawn over it.
    accent: (color) => rect(208, 124, 46, 55, color, 8, 'opacity=".75"') + circle(288, 155, 24, color, 'opacity=".4"'),
  },
  coupon: {
    art:
      group(
        'rotate(9 240 240)',
        path('M126 170h228a12 12 0 0 1 12 12v34a22 22 0 0 0 0 44v34a12 12 0 0 1-12 12H126z', grey),
      ) +
      group(
        'rotate(-5 240 240)',
        path(
          'M124 164h232a14 14 0 0 1 14 14v36a24 24 0 0 0 0 48v36a14 14 0 0 1-14 14H124a14 14 0 0 1-14-14v-36a24 24 0 0 0 0-48v-36a14 14 0 0 1 14-14z',
          white,
          `stroke="${grey}" stroke-width="5"`,
        ) +
          line('M216 184v108', grey, 5, 'stroke-dasharray="1 13"') +
          line('M244 216h92M244 246h58', pale, 12),
      ),
    // Repeats the turn of the front ticket, since the accent is drawn outside that ticket's group.
    accent: (color) =>
      group('rotate(-5 240 240)', line('M146 210l18 22 18-22M164 232v38M148 238h32M148 254h32', color, 8)),
  },
  address: {
    art:
      path('M112 214l84-30v140l-84 30z', white, `stroke="${grey}" stroke-width="5" stroke-linejoin="round"`) +
      path('M196 184l88 30v140l-88-30z', pale, `stroke="${grey}" stroke-width="5" stroke-linejoin="round"`) +
      path('M284 214l84-30v140l-84 30z', white, `stroke="${grey}" stroke-width="5" stroke-linejoin="round"`) +
      line('M136 312q44-34 84-10t74-8 50-40', dark, 5, 'stroke-dasharray="1 13"') +
      `<ellipse cx="240" cy="286" rx="22" ry="7" fill="#000" opacity=".1"/>`,
    accent: (color) =>
      path(
        'M240 284c-38-38-56-62-56-90a56 56 0 0 1 112 0c0 28-18 52-56 90zM240 172a22 22 0 1 0 0 44 22 22 0 0 0 0-44z',
        color,
        'fill-rule="evenodd" opacity=".8"',
      ),
  },
  /** The server can't be reached. */
  error: {
    art:
      path(
        'M168 268a44 44 0 0 1-4-88 66 66 0 0 1 126-22 56 56 0 0 1 32 110z',
        white,
        `stroke="${grey}" stroke-width="6" stroke-linejoin="round"`,
      ) +
      line('M128 336h70M282 336h70', dark, 9) +
      rect(196, 318, 26, 36, dark, 6) +
      rect(258, 318, 26, 36, dark, 6) +
      line('M222 328h9M222 344h9', dark, 6),
    accent: (color) => circle(214, 206, 7, color) + circle(268, 206, 7, color) + line('M226 236q15-13 30 0', color, 6),
  },
  /** What only signed-in users see. */
  signIn: {
    art:
      rect(150, 112, 180, 244, white, 24, `stroke="${grey}" stroke-width="6"`) +
      line('M222 134h36', grey, 7) +
      circle(240, 204, 26, pale) +
      path('M192 274c0-28 20-42 48-42s48 14 48 42z', pale) +
      line('M188 300h104', pale, 16),
    // The white keyhole must come last. In the mask of `emptyState` white closes the hole again,
    // so the art shows there instead of the colour.
    accent: (color) =>
      rect(282, 262, 88, 76, color, 16) +
      line('M302 262v-18a24 24 0 0 1 48 0v18', color, 10) +
      line('M326 292v16', white, 9),
  },
} satisfies Record<string, Illustration>

type Kind = keyof typeof illustrations

/** Close to the words that stand below the picture. */
const lower = (drawing: string) => group('translate(0 36)', drawing)

/**
 * The picture of an empty list. Pages lay it over a square in the tenant's colour: it hides the square under the tone
 * of the page's ground and lets the colour show through its accents.
 */
export function emptyState(tone: string, kind: string) {
  // `Object.hasOwn` sends unknown names to `normal`, and inherited ones such as `toString` too.
  const { art, accent } = illustrations[Object.hasOwn(illustrations, kind) ? (kind as Kind) : 'normal']
  // White keeps the layer and black removes it, so an accent with opacity .22 lets 22 % of the
  // square below through. The accent is lowered in the mask as well, or the holes would miss their
  // places. `tone` comes without its `#`.
  return svg(
    480,
    480,
    `<mask id="holes">${rect(0, 0, 480, 480, '#fff')}${lower(accent('#000'))}</mask>` +
      `<g mask="url(#holes)">${rect(0, 0, 480, 480, `#${tone}`)}${lower(ground + around + art)}</g>`,
  )
}

export const illustration = (kind: Kind, color: string) =>
  svg(480, 480, lower(ground + around + illustrations[kind].art + illustrations[kind].accent(color)))
