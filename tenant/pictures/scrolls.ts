/** Blue-green landscapes in the manner of the old scrolls: peaks that rise from the mist, drawn round with gold. */
import { boat, gate, hall, pagoda, type Light } from './scenery.ts'
import { circle, glow, gradient, group, line, path, pick, rect, svg } from './svg.ts'

export interface Hour {
  sky: [string, string]
  sun: [string, string]
  /** The mountains from their tops down. All end in the mist. */
  far: string
  middle: string[]
  near: string[]
  mist: string
  water: [string, string]
  /** What is written on this sky, and what stands out. */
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

export const gold = '#f3d18c'

/** The outline of a peak with a shoulder on either side, one wide and one high. */
const peakOutline =
  'M-.5,0C-.42,.1 -.37,.28 -.32,.44C-.29,.54 -.25,.6 -.19,.6C-.16,.8 -.11,1 -.01,1C.08,1 .12,.88 .15,.76C.17,.68 .24,.66 .27,.52C.32,.28 .39,.1 .5,0'
const peakFolds = 'M-.19,.6C-.13,.58 -.11,.44 -.07,.3M.15,.76C.1,.7 .09,.56 .05,.46M.02,.9C-.02,.84 -.03,.76 -.05,.68'

/** A negative width mirrors it. */
type Peak = [x: number, width: number, height: number]

type Layer = 'far' | 'middle' | 'near'

function peak([x, width, height]: Peak, foot: number, layer: Layer) {
  const placed = (outline: string) =>
    outline.replace(
      /(-?[\d.]+),([\d.]+)/g,
      (_, across, up) => `${(x + across * width).toFixed(1)} ${(foot - up * height).toFixed(1)}`,
    )
  const body = path(placed(peakOutline), `url(#${layer})`)
  return layer === 'far' ? body : body + line(placed(peakOutline + peakFolds), 'url(#gilding)', 1.3)
}

/** A band of cloud. */
const cloud = (x: number, y: number, size: number, opacity = 0.85) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    path(
      'M6 0h58a6 6 0 0 1 0 12H52a3 3 0 0 0 0 6h42a6 6 0 0 1 0 12H30a6 6 0 0 1 0-12h4a3 3 0 0 0 0-6H6A6 6 0 0 1 6 0z',
      '#fff',
    ),
    `opacity="${opacity}"`,
  )

const crane = (x: number, y: number, size: number) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    line('M8 2l20 6M8 3l19 8', '#33404a', 0.9) +
      path('M-2-1C-4-10-1-18 6-25c1 8 2 16-1 25z', '#e6ebee') +
      path('M-26-5c7 0 12 3 18 3 8-3 16-1 23 5-9 3-17 2-24-2-6-1-11-3-17-4z', '#fff') +
      path('M-4 0C0-11 9-19 24-22 21-12 15-3 5 2z', '#fff') +
      path('M24-22C22-14 17-7 11-2l1-5 3-3 1-4 3-2z', '#33404a') +
      line('M-26-4l-7-1', '#33404a', 1.1) +
      circle(-25, -5, 1.7, '#e8452c'),
  )

const pine = (x: number, y: number, size: number, color: string) =>
  group(
    `translate(${x} ${y}) scale(${size})`,
    line('M0 0C2-10-3-18 1-32M0-14l9-5', color, 2.2) +
      path('M-11-29q12-15 24 0zM-15-18q8-11 17 0zM3-18q9-11 18 0z', color),
  )

const buildings = ({ near, sky }: Hour): Light => ({
  sky,
  sun: gold,
  far: near[0],
  middle: '#d9532f',
  near: near[0],
  bright: '#fff8e8',
})

/** What stands on the shore, around 0 and at most 150 high. */
const landmarks = {
  pagodas: (light: Light) => pagoda(-46, 0, 5, 30, light) + pagoda(46, 0, 5, 30, light) + pagoda(0, 0, 7, 42, light),
  hall: (light: Light) => hall(0, 1, 84, light),
  gate: (light: Light) => gate(0, 0, 78, light),
  pavilion: (light: Light) => pagoda(0, 0, 2, 84, light),
  none: () => '',
}

export type Landmark = keyof typeof landmarks

/** Mountains lie left of 0 and get lower there, so that words have the sky. `sun` is where they leave room for it. */
interface Country extends Record<Layer, Peak[]> {
  sun: [x: number, y: number]
}

// prettier-ignore
const countries = {
  highland: {
    sun: [-196, -166],
    far: [[-320, 200, 84], [-230, -190, 122], [-20, 200, 190]],
    middle: [[-350, -150, 52], [-268, 150, 96], [-150, -160, 140], [20, 150, 150]],
    near: [[-76, 170, 196], [-128, -120, 104], [-14, -140, 122], [-66, 130, 66]],
  },
  karst: {
    sun: [-112, -176],
    far: [[-318, 110, 96], [-226, -120, 178], [-110, 120, 120], [-20, 110, 210]],
    middle: [[-338, -90, 58], [-280, 96, 132], [-168, -110, 150], [-70, 100, 128]],
    near: [[-30, -110, 170], [-112, 96, 96], [8, 100, 92], [-62, -96, 58]],
  },
  hills: {
    sun: [-140, -150],
    far: [[-290, -300, 96], [-30, 320, 160]],
    middle: [[-310, 200, 56], [-190, 280, 112]],
    near: [[-40, -270, 132], [-110, 190, 60], [10, 200, 72]],
  },
} satisfies Record<string, Country>

const countryOf = (landmark: Landmark): Country =>
  landmark === 'pavilion' ? countries.karst : landmark === 'gate' ? countries.hills : countries.highland

// prettier-ignore
const horizon: Peak[] = [[-640, 260, 44], [-470, -280, 38]]

interface View {
  /** Where the water begins. */
  shore: number
  /** Of all that stands there: at 1 it is 230 high. */
  size?: number
  landmark?: Landmark
}

/** A landscape whose mountains stand at the right edge. */
export function scroll(width: number, height: number, hour: Hour, { shore, size = 1, landmark = 'pagodas' }: View) {
  const { sky, sun, far, middle, near, mist, water } = hour
  const isNight = hour === hours.night
  const light = buildings(hour)
  const country = countryOf(landmark)
  const [x, y] = country.sun
  const range = (layer: Layer, foot: number) => country[layer].map((each) => peak(each, foot, layer)).join('')
  const ripples = 'M-290 26h70M-260 34h70M-180 24h50M-130 41h100M-560 30h60M-520 38h70'
  const land =
    glow(x, y, 150, isNight ? sun[0] : '#ffffff', isNight ? 0.25 : 0.6) +
    circle(x, y, 50, 'url(#sun)') +
    cloud(x - 94, y + 14, 1, isNight ? 0.2 : 0.85) +
    horizon.map((each) => peak(each, -6, 'far')).join('') +
    range('far', -6) +
    range('middle', -2) +
    range('near', 4) +
    group('translate(-222 4) scale(.9)', landmarks[landmark](light)) +
    path('M-330 10C-290 0-250 1-210 2S-140-2-104 10C-170 15-270 15-330 10z', near[1]) +
    pine(-296, 7, 0.8, near[0]) +
    pine(-146, 5, 1, near[0]) +
    pine(-126, 8, 0.7, near[0]) +
    line(ripples, isNight ? gold : '#fff', 2, 'opacity=".55"') +
    group('translate(-78 30) scale(-.46 .46)', boat(0, 0, light)) +
    (isNight ? '' : crane(x + 30, y - 20, 0.85) + crane(x + 78, y - 46, 0.6))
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

/** Beside an article's title. Hours and landmarks take turns, and every other one is mirrored. */
export function articlePicture(n: number) {
  const { dawn, noon, dusk, spring, night } = hours
  const landmark = pick(['gate', 'hall', 'pavilion', 'pagodas'] as const, n)
  const view = scroll(600, 400, pick([dawn, noon, dusk, spring, night], n), { shore: 340, size: 1.42, landmark })
  return svg(600, 400, n % 2 ? view : group('translate(600 0) scale(-1 1)', view), 'fill')
}

/** Behind the store's name, which is white and stands on the water. */
export const storeGround = () => svg(750, 370, scroll(750, 370, hours.night, { shore: 212, size: 0.86 }), 'fill')
