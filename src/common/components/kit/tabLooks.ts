/** The looks of tab strips: the classes of the active tab, of the others, and of the line below the active one. */
export const tabLooks = {
  theme: { active: 'text-main', others: 'text-ink-2', line: 'w-[45%] bg-main', thickness: 8 },
  themeText: { active: 'text-main', others: 'text-ink-2', line: '', thickness: 0 },
  black: { active: 'text-black', others: 'text-ink-2', line: 'w-[40%] bg-black', thickness: 4 },
  /** For tabs on the tenant's colour, with a white area below. The active tab is white, too, and joins that area. */
  onColor: {
    active: 'rounded-t-24 bg-white !px-48 text-main',
    others: '!px-30 text-white',
    line: 'w-48 bg-main',
    thickness: 6,
  },
  /** For tabs on the tenant's colour, without a white area below. */
  white: { active: 'text-white', others: 'text-white/80', line: 'w-[45%] bg-white', thickness: 6 },
  green: { active: 'text-[#21c497]', others: 'text-black', line: 'w-[40%] bg-[#21c497]', thickness: 4 },
}

/** Returns the label of a tab. It is in the field with this name. */
export const labelOf = (tab: object, name: string) => (tab as Record<string, string | undefined>)[name]

export interface TabStripProps {
  /** The active tab's position. */
  modelValue?: number
  list?: object[]
  /** The field that holds a tab's label. */
  name?: string
  /** Spreads a few short tabs over the whole row. */
  spread?: boolean
}

/** The properties of a component that passes everything on to `TabStrip`, including the listeners. */
export interface TabsProps extends TabStripProps {
  'onUpdate:modelValue'?: (index: number) => void
  /** Also called when the user taps the active tab again. */
  onChangeEvent?: (index: number) => void
}
