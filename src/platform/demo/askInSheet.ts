import { layOver } from './layOver'
import PhoneSheet from './PhoneSheet.vue'

interface Question<Choice extends string> {
  title: string
  facts?: Record<string, string>
  choices: Record<Choice, string>
}

export const askInSheet = <Choice extends string>(question: Question<Choice>) =>
  new Promise<Choice>((resolve) => layOver(PhoneSheet, { ...question, onChosen: resolve }))
