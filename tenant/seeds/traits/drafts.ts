/** An option's text, and how far it leans: below 0 to the left direction, above to the right. */
type Option = [lean: number, text: string]

interface TraitQuestion {
  /** 1 for one choice, 2 for several. */
  type: 1 | 2
  stem: string
  /** What the question is about. */
  meaning: string
  options: Option[]
}

/** What a report says to who leans to this side of a dimension, and what to do with it. */
type Direction = Record<'name' | 'mark' | 'meaning' | 'advice', string>

/** A dimension as it is written, before its questions have ids. */
export interface Trait {
  name: string
  directions: [Direction, Direction]
  questions: TraitQuestion[]
}

const choice =
  (type: TraitQuestion['type']) =>
  (stem: string, meaning: string, ...options: Option[]): TraitQuestion => ({ type, stem, meaning, options })

export const one = choice(1)
export const several = choice(2)
