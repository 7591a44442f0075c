import type { Config } from 'tailwindcss'

/** One layout unit is 0.01rem, 750 of them are the width of the page: `p-24 text-28 rounded-16`. */
const units = Object.fromEntries(Array.from({ length: 751 }, (_, n) => [n, n ? `${n / 100}rem` : '0']))

/** Colours written the way that every web view since Chrome 60 reads them. */
const themed = (name: string) =>
  (({ opacityValue }: { opacityValue?: string }) => `rgba(var(--${name}), ${opacityValue ?? 1})`) as unknown as string

export default {
  content: ['./src/**/*.{vue,ts}', ...(process.env.NODE_ENV === 'production' ? [] : ['./gallery/**/*.vue'])],
  theme: {
    spacing: units,
    fontSize: units,
    borderRadius: { ...units, full: '9999px' },
    borderWidth: { DEFAULT: '1px', ...units },
    colors: {
      transparent: 'transparent',
      current: 'currentColor',
      white: '#ffffff',
      black: '#000000',
      main: themed('main'),
      sub: themed('sub'),
      ink: { DEFAULT: '#1a1a1a', 2: '#666666', 3: '#999999' },
      ground: '#f8f8f8',
      line: '#eeeeee',
      danger: '#ff4747',
      // the verdicts on an answer, and an answer without one
      correct: '#00bd8d',
      wrong: '#ff5a50',
      answered: '#4986fc',
      // what the AI offers and says
      ai: '#5993ff',
    },
    extend: {
      lineHeight: units,
      zIndex: { bar: '998', sheet: '999' },
      // below a title bar that the page draws itself
      inset: { bar: 'calc(0.9rem + env(safe-area-inset-top, 0px))' },
      transitionDuration: { DEFAULT: '200ms' },
    },
  },
  corePlugins: {
    // web views before Chrome 84 and iOS 14.5 know no gap in flex rows: space-x-… and margins do the same
    gap: false,
    aspectRatio: false,
    // `rgb(0 0 0 / var(--…))` is younger than Chrome 60
    textOpacity: false,
    backgroundOpacity: false,
    borderOpacity: false,
    divideOpacity: false,
    placeholderOpacity: false,
  },
} satisfies Config
