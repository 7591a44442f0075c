import { ShownError } from './errors'

/** Puts a text on the clipboard, also where the browser's own service is missing (on a plain http page) or refuses. */
export async function copyText(text: string) {
  try {
    await navigator.clipboard.writeText(text)
  } catch {
    if (!copySelected(text)) throw new ShownError('复制失败')
  }
}

function copySelected(text: string) {
  const field = document.createElement('textarea')
  field.value = text
  field.readOnly = true
  field.style.position = 'fixed'
  field.style.opacity = '0'
  document.body.append(field)
  field.select()
  // an iPhone selects nothing without it
  field.setSelectionRange(0, text.length)
  const copied = document.execCommand('copy')
  field.remove()
  return copied
}
