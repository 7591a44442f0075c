/** `lean` is below 0 if the option speaks for the left direction, above 0 for the right one. */
type Option = [lean: number, text: string]

interface TraitQuestion {
  /** 1 for one choice, 2 for several. */
  type: 1 | 2
  stem: string
  /** Explains what the question measures. */
  meaning: string
  options: Option[]
}

/** One end of a dimension: what the report tells users who lean to it, and its advice for them. */
type Direction = Record<'name' | 'mark' | 'meaning' | 'advice', string>

/** A dimension whose questions don't have ids yet. */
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
