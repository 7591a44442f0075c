import { circle, gradient, line, path, pick, rect, svg } from './svg.ts'

const fringes = {
  short: 'M64 92C58 50 82 34 104 36c26 0 40 18 34 56-4-14-10-22-18-28-16 8-34 8-46 6-4 6-8 14-10 22z',
  parted: 'M62 96C54 54 78 34 100 34s48 16 39 62c-3-12-8-20-14-26-14-2-24-8-30-16-4 12-16 20-24 22-4 6-7 12-9 20z',
  swept: 'M60 112C48 56 72 32 100 32s52 24 40 80c0-14-4-24-8-30-20 0-38-8-48-18-4 12-10 16-14 20-6 6-8 14-10 28z',
  back: 'M62 96C56 56 74 38 100 38s45 18 38 58c-4-16-12-26-22-32-14 6-30 8-42 4-6 8-10 18-12 28z',
}

interface Person {
  ground: string
  skin: string
  hair: string
  fringe: keyof typeof fringes
  /** How far the hair falls behind the face. */
  length?: number
  hasBun?: boolean
  coat: string
  shirt: string
  hasGlasses?: boolean
}

const people: Person[] = [
  { ground: '#ffd9c2', skin: '#f7cfae', hair: '#3a2a2a', fringe: 'swept', length: 114, coat: '#f2683c', shirt: '#fff' },
  {
    ground: '#cfe3ff',
    skin: '#f2c39c',
    hair: '#26262e',
    fringe: 'short',
    coat: '#2f5fb3',
    shirt: '#fff',
    hasGlasses: true,
  },
  { ground: '#e5dcff', skin: '#efbd95', hair: '#2b2430', fringe: 'parted', coat: '#6b56c9', shirt: '#fff' },
  {
    ground: '#d5f0e2',
    skin: '#f9d5b8',
    hair: '#4b2f26',
    fringe: 'parted',
    length: 82,
    coat: '#2a9d78',
    shirt: '#eafaf2',
  },
  {
    ground: '#ffecc2',
    skin: '#f7cfae',
    hair: '#33241f',
    fringe: 'back',
    hasBun: true,
    coat: '#d9962b',
    shirt: '#fff8e6',
  },
  { ground: '#d9edf2', skin: '#f2c39c', hair: '#3b2b24', fringe: 'short', coat: '#3b7f92', shirt: '#fff' },
  {
    ground: '#ffdbe4',
    skin: '#f9d5b8',
    hair: '#5a3527',
    fringe: 'swept',
    length: 90,
    coat: '#d8577c',
    shirt: '#fff',
    hasGlasses: true,
  },
  { ground: '#e3e7ee', skin: '#efbd95', hair: '#1f2027', fringe: 'back', coat: '#46536b', shirt: '#fff' },
]

/** Head and shoulders on 200 × 200. */
export function bust(n: number) {
  const { skin, hair, fringe, length = 26, hasBun, coat, shirt, hasGlasses } = pick(people, n)
  return [
    rect(60, 60, 80, length, hair, length > 30 ? 24 : 8),
    hasBun && circle(100, 28, 15, hair),
    path('M24 206c0-44 30-58 76-58s76 14 76 58z', coat),
    path('M78 148l22 30 22-30-6-8H84z', shirt),
    path('M86 116h28v32q-14 14-28 0z', skin),
    path('M86 126q14 12 28 0v8q-14 12-28 0z', '#000', 'opacity=".1"'),
    rect(67, 52, 66, 80, skin, 33),
    circle(66, 94, 7, skin),
    circle(134, 94, 7, skin),
    circle(87, 94, 3.4, '#33282a'),
    circle(113, 94, 3.4, '#33282a'),
    line('M91 112q9 8 18 0', '#b5604a', 3.4),
    circle(78, 106, 6, '#f08a72', 'opacity=".3"'),
    circle(122, 106, 6, '#f08a72', 'opacity=".3"'),
    hasGlasses &&
      line(
        'M77 94a10 10 0 1 0 20 0 10 10 0 1 0-20 0zM103 94a10 10 0 1 0 20 0 10 10 0 1 0-20 0zM97 93h6',
        '#4a4650',
        2.6,
      ),
    path(fringes[fringe], hair),
  ]
    .filter(Boolean)
    .join('')
}

export function avatar(n: number) {
  const { ground } = pick(people, n)
  return svg(200, 200, rect(0, 0, 200, 200, ground) + bust(n), 'fill')
}

/** Who has no picture of himself. */
export const nobody = () =>
  svg(
    200,
    200,
    gradient('ground', ['#e9ecf1', '#d9dde5']) +
      rect(0, 0, 200, 200, 'url(#ground)') +
      circle(100, 80, 34, '#fff') +
      path('M36 200c0-46 28-66 64-66s64 20 64 66z', '#fff'),
    'fill',
  )
