import { ShownError } from './errors'

/** Copies a text to the clipboard. On a plain http page, `navigator.clipboard` is missing. It may also refuse. */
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
  // On an iPhone, `select()` alone selects nothing.
  field.setSelectionRange(0, text.length)
  const copied = document.execCommand('copy')
  field.remove()
  return copied
}
