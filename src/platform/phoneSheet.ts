import { ActionSheet, ActionSheetButtonStyle } from '@capacitor/action-sheet'

let isOpen = false

/**
 * Lets the user choose in the phone's own sheet. Returns the index of the choice, or undefined if the user cancels. Also returns undefined
 * if the sheet is already open: after a double tap, Android would have to show it twice, and would end the app.
 */
export async function chooseOnPhone(choices: string[], title?: string) {
  if (isOpen) return undefined
  isOpen = true
  try {
    const options = [...choices.map((title) => ({ title })), { title: '取消', style: ActionSheetButtonStyle.Cancel }]
    const { index } = await ActionSheet.showActions({ title, cancelable: true, options })
    return index in choices ? index : undefined
  } finally {
    isOpen = false
  }
}
