/** Landscapes in the style of old Chinese scroll paintings: blue-green peaks with golden outlines, rising from mist. */
import { drawing } from './files.ts'
import { gradient, group, pick, rect, svg } from './svg.ts'

export interface Hour {
  sky: [string, string]
  sun: [string, string]
  /** The colours of the mountains, from top to bottom. Below, they fade into `mist`. */
  far: string
  middle: string[]
  near: string[]
  mist: string
  water: [string, string]
  /** The colours of text on this sky, and of buttons. */
  ink: string
  accent: string
}

export const hours = {
  dawn: {
    sky: ['#ffe3c4', '#fff6e8'],
    sun: ['#f9552a', '#ffab6b'],
    far: '#f3bf9a',
    middle: ['#4fa5a0', '#a5d2b6'],
    near: ['#15557a', '#1d8a8c', '#74c2a0'],
    mist: '#fcf1de',
    water: ['#fcf1de', '#8fcbbf'],
    ink: '#17404d',
    accent: '#f4562a',
  },
  spring: {
    sky: ['#cdeedd', '#f5fbec'],
    sun: ['#ffc24d', '#ffe9a8'],
    far: '#a2d6bd',
    middle: ['#4fb08c', '#b3dfae'],
    near: ['#0d6660', '#249a78', '#9bd28f'],
    mist: '#f2f9e6',
    water: ['#f2f9e6', '#7cc7ae'],
    ink: '#0f4a43',
    accent: '#12866b',
  },
  noon: {
    sky: ['#cbe1ff', '#f3f8ff'],
    sun: ['#ffb84d', '#ffe6ad'],
    far: '#a6c4f2',
    middle: ['#5b93e6', '#a5d3ea'],
    near: ['#1b3f9c', '#2a74d0', '#72c4d6'],
    mist: '#eef6fd',
    water: ['#eef6fd', '#8ab9ee'],
    ink: '#16306b',
    accent: '#2f6bff',
  },
  dusk: {
    sky: ['#f2643a', '#ffc48c'],
    sun: ['#fff6dc', '#ffdf9e'],
    far: '#e8744d',
    middle: ['#c74a3c', '#ee8e62'],
    near: ['#5e2140', '#a33645', '#e2775a'],
    mist: '#ffc796',
    water: ['#ffc796', '#d9583f'],
    ink: '#ffffff',
    accent: '#8f2c3c',
  },
  night: {
    sky: ['#10264a', '#2a5f80'],
    sun: ['#fff3cf', '#f7cf7e'],
    far: '#3f7a96',
    middle: ['#1b4a70', '#2b6f88'],
    near: ['#0a1d3c', '#12466a', '#237583'],
    mist: '#2f6a86',
    water: ['#2f6a86', '#10304f'],
    ink: '#fff3d6',
    accent: '#d9962b',
  },
} satisfies Record<string, Hour>

const gold = '#f3d18c'

/** By landmark: the mountains behind it, and the position of the sun, where the mountains don't cover it. */
const lands = {
  pagodas: ['highland', -196, -166],
  hall: ['highland', -196, -166],
  gate: ['hills', -140, -150],
  pavilion: ['karst', -112, -176],
  none: ['highland', -196, -166],
} as const

export type Landmark = keyof typeof lands

const byDay = { glow: '#fff', strength: 0.6, clouds: 0.85, cranes: 1, ripples: '#fff' }
const byNight = { glow: hours.night.sun[0], strength: 0.25, clouds: 0.2, cranes: 0, ripples: gold }

interface View {
  /** The height at which the water begins. */
  shore: number
  /** The scale of the land. At 1 it is 230 high. */
  size?: number
  landmark?: Landmark
}

/** A landscape with its highest mountains at the right edge. The sky at the left has room for text. */
export function scroll(width: number, height: number, hour: Hour, { shore, size = 1, landmark = 'pagodas' }: View) {
  const { sky, sun, far, middle, near, mist, water } = hour
  const [mountains, x, y] = lands[landmark]
  const colors = { near: near[0], shore: near[1], ...(hour === hours.night ? byNight : byDay) }
  const part = (name: string) => drawing(`parts/land/${name}`, colors)
  const land =
    group(`translate(${x} ${y})`, part('sun')) +
    part(mountains) +
    (landmark === 'none' ? '' : group('translate(-222 4) scale(.9)', part(landmark))) +
    part('shore')
  return (
    gradient('sky', sky) +
    gradient('sun', sun) +
    gradient('water', water) +
    gradient('far', [far, `${mist}/0`]) +
    gradient('middle', [...middle, mist]) +
    gradient('near', [...near, mist]) +
    gradient('gilding', [gold, `${gold}/0.7`, `${gold}/0`]) +
    rect(0, 0, width, shore + 1, 'url(#sky)') +
    rect(0, shore, width, height - shore, 'url(#water)') +
    group(`translate(${width} ${shore}) scale(${size})`, land)
  )
}

/** An article's picture. Hours and landmarks change from article to article, and every second picture is mirrored. */
export function articlePicture(n: number) {
  const { dawn, noon, dusk, spring, night } = hours
  const landmark = pick(['gate', 'hall', 'pavilion', 'pagodas'] as const, n)
  const view = scroll(600, 400, pick([dawn, noon, dusk, spring, night], n), { shore: 340, size: 1.42, landmark })
  return svg(600, 400, n % 2 ? view : group('translate(600 0) scale(-1 1)', view), 'fill')
}

/** The background of the store's name. The water is dark, because the name is white. */
export const storeGround = () => svg(750, 370, scroll(750, 370, hours.night, { shore: 212, size: 0.86 }), 'fill')
