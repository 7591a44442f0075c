import type { Config } from 'tailwindcss'

/** A layout unit is 0.01rem, and the page is 750 units wide: `p-24 text-28 rounded-16`. */
const units = Object.fromEntries(Array.from({ length: 751 }, (_, n) => [n, n ? `${n / 100}rem` : '0']))

/** Writes colours with commas, because Chrome 60 can't read the newer form. */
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
      // For right answers, wrong answers, and answers without a result.
      correct: '#00bd8d',
      wrong: '#ff5a50',
      answered: '#4986fc',
      // For everything from the AI.
      ai: '#5993ff',
    },
    extend: {
      lineHeight: units,
      zIndex: { bar: '998', sheet: '999' },
      // The space for a title bar that the page draws itself.
      inset: { bar: 'calc(0.9rem + env(safe-area-inset-top, 0px))' },
      transitionDuration: { DEFAULT: '200ms' },
    },
  },
  corePlugins: {
    // Before Chrome 84 and iOS 14.5, flex rows ignore `gap`. Use `space-x-…` or margins.
    gap: false,
    aspectRatio: false,
    // These would write `rgb(0 0 0 / var(--…))`, which Chrome 60 can't read.
    textOpacity: false,
    backgroundOpacity: false,
    borderOpacity: false,
    divideOpacity: false,
    placeholderOpacity: false,
  },
} satisfies Config
