import { circle, glow, gradient, group, line, path, pick, rect } from './svg.ts'

/** The colours of one landscape, from the sky to what stands nearest. */
export interface Light {
  sky: [string, string]
  sun: string
  far: string
  middle: string
  near: string
  /** Walls, snow, water: what catches the light. */
  bright: string
}

export const lights: Light[] = [
  {
    sky: ['#0e6f72', '#45b39c'],
    sun: '#ffe6ae',
    far: '#3a9f90',
    middle: '#1b7d78',
    near: '#0a5558',
    bright: '#d9f3e6',
  },
  {
    sky: ['#e0552f', '#f9a45c'],
    sun: '#fff0c4',
    far: '#ee8149',
    middle: '#c9502c',
    near: '#8f2f1d',
    bright: '#ffe3c2',
  },
  {
    sky: ['#2456b8', '#6ea6ee'],
    sun: '#fff3cf',
    far: '#4f88da',
    middle: '#2a62bd',
    near: '#163f88',
    bright: '#e4effe',
  },
  {
    sky: ['#54409f', '#b184d4'],
    sun: '#ffe1c4',
    far: '#8a68bf',
    middle: '#5e459f',
    near: '#3a2a73',
    bright: '#f0e3ff',
  },
  {
    sky: ['#2c7a3f', '#93c56a'],
    sun: '#fff6c9',
    far: '#68a857',
    middle: '#367f42',
    near: '#1b5630',
    bright: '#eef8d6',
  },
  {
    sky: ['#b8343f', '#ee8a6a'],
    sun: '#ffe9bf',
    far: '#d8635a',
    middle: '#a8303c',
    near: '#701c2b',
    bright: '#ffe2d2',
  },
  {
    sky: ['#a56a1c', '#edbd5f'],
    sun: '#fff5d2',
    far: '#d29a43',
    middle: '#a86f22',
    near: '#6e4413',
    bright: '#fff0cc',
  },
  {
    sky: ['#1f3d63', '#5c8fa8'],
    sun: '#ffeccb',
    far: '#44748f',
    middle: '#27506f',
    near: '#142f4b',
    bright: '#dcebf2',
  },
]

/** A roof with turned-up eaves; `y` is where it rests. */
function roof(x: number, y: number, width: number, height: number, color: string) {
  const at = (dx: number, dy: number) => `${x + width * dx} ${y - height * dy}`
  return path(
    `M${at(-0.5, 0.3)}C${at(-0.36, 0.26)} ${at(-0.26, 0.6)} ${at(-0.2, 1)}L${at(0.2, 1)}` +
      `C${at(0.26, 0.6)} ${at(0.36, 0.26)} ${at(0.5, 0.3)}Q${at(0.44, 0)} ${at(0.36, 0)}L${at(-0.36, 0)}Q${at(-0.44, 0)} ${at(-0.5, 0.3)}z`,
    color,
  )
}

export function pagoda(x: number, y: number, storeys: number, width: number, { near, bright }: Light) {
  let drawing = ''
  for (let i = 0, top = y, size = width; i < storeys; i++, size *= 0.86) {
    const wall = size * 0.3
    drawing += rect(x - size * 0.3, top - wall, size * 0.6, wall, bright)
    drawing += rect(x - size * 0.07, top - wall * 0.75, size * 0.14, wall * 0.75, near, size * 0.05)
    top -= wall
    drawing += roof(x, top, size, size * 0.24, near)
    top -= size * 0.2
    if (i === storeys - 1) drawing += line(`M${x} ${top}v${-size * 0.5}`, near, size * 0.07)
  }
  return drawing
}

/** A round hall with three roofs on its terraces. */
export function hall(x: number, y: number, size: number, { near, middle, bright }: Light) {
  const cone = (top: number, width: number, height: number) =>
    path(
      `M${x - width / 2} ${top}Q${x - width * 0.16} ${top - height * 0.45} ${x - width * 0.05} ${top - height}h${width * 0.1}Q${x + width * 0.16} ${top - height * 0.45} ${x + width / 2} ${top}z`,
      near,
    )
  const part = (share: number) => size * share
  return [
    ...[1.5, 1.24, 1].map((width, i) =>
      rect(x - part(width / 2), y - part(0.09 * (i + 1)), part(width), part(0.08), bright, 3),
    ),
    rect(x - part(0.3), y - part(0.55), part(0.6), part(0.28), middle),
    ...[-0.2, -0.07, 0.07, 0.2].map((dx) => rect(x + part(dx - 0.02), y - part(0.5), part(0.04), part(0.23), bright)),
    cone(y - part(0.5), part(0.92), part(0.2)),
    rect(x - part(0.22), y - part(0.78), part(0.44), part(0.12), middle),
    cone(y - part(0.74), part(0.7), part(0.18)),
    rect(x - part(0.15), y - part(1), part(0.3), part(0.12), middle),
    cone(y - part(0.96), part(0.5), part(0.28)),
    circle(x, y - part(1.27), part(0.04), bright),
  ].join('')
}

/** A gate tower over its wall. */
export function gate(x: number, y: number, size: number, { near, middle, bright }: Light) {
  const part = (share: number) => size * share
  return [
    path(`M${x - part(0.9)} ${y}l${part(0.08)} ${-part(0.42)}h${part(1.64)}l${part(0.08)} ${part(0.42)}z`, middle),
    line(
      `M${x - part(0.8)} ${y - part(0.44)}h${part(1.6)}`,
      middle,
      part(0.06),
      `stroke-dasharray="${part(0.05)} ${part(0.1)}"`,
    ),
    path(
      `M${x - part(0.13)} ${y}v${-part(0.17)}a${part(0.13)} ${part(0.13)} 0 0 1 ${part(0.26)} 0v${part(0.17)}z`,
      near,
    ),
    rect(x - part(0.5), y - part(0.62), part(1), part(0.2), bright),
    ...[-0.4, -0.24, -0.08, 0.08, 0.24, 0.4].map((dx) =>
      rect(x + part(dx - 0.025), y - part(0.62), part(0.05), part(0.2), near),
    ),
    roof(x, y - part(0.6), part(1.36), part(0.2), near),
    rect(x - part(0.36), y - part(0.88), part(0.72), part(0.12), bright),
    roof(x, y - part(0.86), part(1.06), part(0.26), near),
  ].join('')
}

const karst = (x: number, width: number, height: number, color: string, y = 450) =>
  path(
    `M${x - width / 2} ${y}C${x - width * 0.36} ${y - height * 0.55} ${x - width * 0.3} ${y - height} ${x} ${y - height}S${x + width * 0.34} ${y - height * 0.5} ${x + width / 2} ${y}z`,
    color,
  )

const mist = (x: number, y: number, width: number, color: string, opacity = 0.35) =>
  group(
    `translate(${x} ${y})`,
    rect(0, 0, width, 10, color, 5, `opacity="${opacity}"`) +
      rect(width * 0.22, 16, width * 0.55, 8, color, 4, `opacity="${opacity}"`),
  )

export const boat = (x: number, y: number, { far, bright }: Light) =>
  path(`M${x - 46} ${y - 8}q46 22 92 0l-10 16h-70z`, far) +
  path(`M${x - 22} ${y - 6}q22-30 44 0z`, bright) +
  line(`M${x - 34} ${y - 6}v-28`, far, 5) +
  circle(x - 34, y - 42, 6, far)

const birds = (x: number, y: number, color: string) =>
  [
    [0, 0, 1],
    [44, -16, 0.7],
    [70, 12, 0.6],
  ]
    .map(([dx, dy, size]) =>
      line(
        `M${x + dx} ${y + dy}q${9 * size} ${-9 * size} ${15 * size} 0q${7 * size} ${-9 * size} ${16 * size} 0`,
        color,
        3,
      ),
    )
    .join('')

/** Landscapes on 800 × 450, low in the middle, where titles stand. */
const scenes: ((light: Light) => string)[] = [
  // hills along a river
  (light) =>
    [
      karst(90, 260, 260, light.far),
      karst(250, 200, 170, light.far),
      karst(560, 240, 180, light.far),
      karst(720, 230, 290, light.far),
      karst(10, 240, 220, light.middle),
      karst(170, 170, 130, light.middle),
      karst(640, 190, 150, light.middle),
      karst(800, 240, 230, light.middle),
      rect(0, 372, 800, 78, light.near),
      mist(300, 386, 240, light.bright, 0.25),
      mist(60, 408, 180, light.bright, 0.18),
      mist(600, 402, 150, light.bright, 0.18),
      boat(250, 410, light),
      birds(90, 96, light.bright),
    ].join(''),
  // a wall over the mountains
  (light) => {
    const ridge = 'M-30 352C50 262 110 252 190 322S330 398 430 372 590 268 700 274 790 330 830 316'
    return [
      path('M0 330L120 190 220 280 330 220 470 320 620 170 720 260 800 200V450H0z', light.far),
      path(`${ridge}V450H-20z`, light.middle),
      line(ridge, light.bright, 16),
      group('translate(0 -13)', line(ridge, light.bright, 9, 'stroke-dasharray="1 17"')),
      ...[
        [96, 280],
        [716, 278],
      ].map(
        ([x, y]) =>
          rect(x - 30, y - 54, 60, 62, light.bright, 3) +
          line(`M${x - 28} ${y - 57}h58`, light.bright, 10, 'stroke-dasharray="1 17"') +
          rect(x - 16, y - 32, 10, 16, light.near, 5) +
          rect(x + 6, y - 32, 10, 16, light.near, 5),
      ),
      path('M0 420C160 350 280 430 430 412S680 350 800 400V450H0z', light.near),
      birds(560, 96, light.bright),
    ].join('')
  },
  // a pagoda by a lake
  (light) =>
    [
      path('M0 330C120 250 230 260 330 316S560 250 660 262 760 300 800 280V450H0z', light.far),
      path('M480 372C540 300 640 280 700 300S780 340 800 330V450H480z', light.middle),
      pagoda(706, 314, 5, 100, light),
      rect(0, 366, 800, 84, light.near),
      path('M60 374q100-86 200 0h-34q-66-58-132 0z', light.bright),
      line('M40 374h240', light.bright, 6),
      mist(420, 388, 260, light.bright, 0.25),
      mist(90, 406, 160, light.bright, 0.2),
      mist(560, 424, 180, light.bright, 0.14),
    ].join(''),
  // a round hall
  (light) =>
    [
      path('M0 350C150 300 260 330 400 326S650 290 800 336V450H0z', light.far),
      hall(690, 410, 150, light),
      path('M0 400C120 380 260 412 400 404S660 396 800 404V450H0z', light.near),
      ...[40, 108, 170].map((x, i) =>
        path(`M${x - 36} 400q0-${70 - i * 14} 36-${120 - i * 24}q36 ${50 - i * 10} 36 ${120 - i * 24}z`, light.middle),
      ),
      mist(250, 300, 220, light.bright, 0.22),
      birds(90, 150, light.bright),
    ].join(''),
  // snow mountains over terraces
  (light) =>
    [
      path('M-90 380L90 140 210 280 290 240 440 380z', light.far),
      path('M90 140l56 66-26-8-20 24-26-24-32 10z', light.bright),
      path('M380 380L700 130 900 380z', light.far),
      path('M700 130l66 82-32-12-26 28-32-26-44 20z', light.bright),
      ...[0, 1, 2, 3].map((i) =>
        path(
          `M0 ${346 + i * 28}C140 ${310 + i * 30} 260 ${372 + i * 22} 400 ${350 + i * 26}S680 ${316 + i * 32} 800 ${352 + i * 26}V450H0z`,
          i % 2 ? light.near : light.middle,
        ),
      ),
      ...[0, 1, 2].map((i) =>
        line(
          `M0 ${360 + i * 28}C140 ${324 + i * 30} 260 ${386 + i * 22} 400 ${364 + i * 26}S680 ${330 + i * 32} 800 ${366 + i * 26}`,
          light.bright,
          3,
          'opacity=".45"',
        ),
      ),
    ].join(''),
  // a city gate
  (light) =>
    [
      path('M0 340C160 290 300 330 430 318S700 280 800 320V450H0z', light.far),
      gate(118, 412, 140, light),
      rect(0, 408, 800, 42, light.near),
      rect(240, 378, 560, 32, light.middle),
      line('M246 376h560', light.middle, 9, 'stroke-dasharray="1 18"'),
      birds(600, 90, light.bright),
      mist(480, 290, 230, light.bright, 0.25),
    ].join(''),
  // dunes and an oasis
  (light) =>
    [
      path('M0 340C160 230 260 250 380 330S640 260 800 300V450H0z', light.far),
      path('M0 400C140 330 250 300 330 330 400 356 420 400 560 390S740 330 800 340V450H0z', light.middle),
      path('M330 330C300 370 330 420 460 450H0V400C140 330 250 300 330 330z', light.near),
      pagoda(650, 372, 3, 92, light),
      path('M560 392q90-22 180 0-90 18-180 0z', light.bright, 'opacity=".7"'),
      birds(600, 120, light.bright),
    ].join(''),
]

/** Where each scene's sky is free for the sun. */
const suns = [650, 130, 150, 130, 620, 650, 150]

/** A landscape without its sky. */
export const scenery = (n: number, light: Light) => pick(scenes, n)(light)

export function landscape(n: number, light: Light) {
  const [high, low] = light.sky
  return (
    gradient(`sky${n}`, [high, low]) +
    rect(0, 0, 800, 450, `url(#sky${n})`) +
    glow(400, 300, 330, light.bright, 0.22) +
    circle(pick(suns, n), 104, 40, light.sun, 'opacity=".9"') +
    scenery(n, light)
  )
}
