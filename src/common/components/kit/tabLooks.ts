/** What marks the active tab of each strip. */
export const tabLooks = {
  theme: { active: 'text-main', others: 'text-ink-2', line: 'w-[45%] bg-main', thickness: 8 },
  themeText: { active: 'text-main', others: 'text-ink-2', line: '', thickness: 0 },
  black: { active: 'text-black', others: 'text-ink-2', line: 'w-[40%] bg-black', thickness: 4 },
  /** For a strip on the tenant's colour, with something white below it. */
  onColor: {
    active: 'rounded-t-24 bg-white !px-48 text-main',
    others: '!px-30 text-white',
    line: 'w-48 bg-main',
    thickness: 6,
  },
  /** On the tenant's colour, too, with nothing that it belongs to. */
  white: { active: 'text-white', others: 'text-white/80', line: 'w-[45%] bg-white', thickness: 6 },
  green: { active: 'text-[#21c497]', others: 'text-black', line: 'w-[40%] bg-[#21c497]', thickness: 4 },
}

/** A tab's label, which the tab holds in its field `name`. */
export const labelOf = (tab: object, name: string) => (tab as Record<string, string | undefined>)[name]

export interface TabStripProps {
  /** The active tab's position. */
  modelValue?: number
  list?: object[]
  /** The field that holds a tab's label. */
  name?: string
  /** Lets a few short tabs share the whole row. */
  spread?: boolean
}

/** Of a strip that hands everything on to the shared one, its listeners included. */
export interface TabsProps extends TabStripProps {
  'onUpdate:modelValue'?: (index: number) => void
  /** Also when the active tab is tapped again. */
  onChangeEvent?: (index: number) => void
}
