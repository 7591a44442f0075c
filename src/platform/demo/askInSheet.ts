import { showOverApp } from './showOverApp'
import PhoneSheet from './PhoneSheet.vue'

interface Question<Choice extends string> {
  title: string
  facts?: Record<string, string>
  choices: Record<Choice, string>
}

export const askInSheet = <Choice extends string>(question: Question<Choice>) =>
  new Promise<Choice>((resolve) => showOverApp(PhoneSheet, { ...question, onChosen: resolve }))
