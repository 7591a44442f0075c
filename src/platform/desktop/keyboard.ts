import { offerBackKey } from '../pages/stack'
import { isShielded } from '../secondTap'
import { rememberFocus, restoreFocus, tabWithin, topPopup } from './focus'

const tickBoxes = 'div[role=checkbox], div[role=radio], div[role=switch]'
/** Vant's controls are elements with the role of a control. The browser doesn't let keys press them. */
const roleControls = `${tickBoxes}, [role=button]:not(button), [role=tab]:not(button)`

/** The next visible field of the form that the user hasn't filled in. */
function emptyFieldAfter(field: HTMLElement) {
  const fields = [...(field.closest('form')?.querySelectorAll<HTMLInputElement>('.van-field__control:enabled') ?? [])]
  return fields.slice(fields.indexOf(field as HTMLInputElement) + 1).find((next) => !next.value && next.offsetParent)
}

/** The element that a key presses if the browser doesn't do it. */
function pressedBy(key: string, focused: HTMLElement): Element | null | undefined {
  if (key === 'Enter' && focused.matches(`input.van-field__control, ${tickBoxes}`)) {
    return focused.closest('form')?.querySelector('[type=submit]')
  }
  if ((key === 'Enter' || key === ' ') && focused.matches(roleControls)) return focused
  if (key === 'Enter' && focused.matches('.van-dialog')) return focused.querySelector('.van-dialog__confirm')
}

function turnWheel(row: HTMLElement, key: string) {
  const next = (key === 'ArrowUp' ? row.previousElementSibling : row.nextElementSibling) as HTMLElement | null
  next?.click()
  next?.focus({ preventScroll: true })
}

/**
 * Closes a sheet like the back key, or presses a modal's button if it has only one. A modal with two buttons stays
 * open, because even its "no" may do something, such as hand in a paper.
 */
function handleEscape(popup: HTMLElement) {
  if (popup.matches('.van-dialog')) popup.querySelector<HTMLElement>('.van-dialog__confirm:only-child')?.click()
  else offerBackKey()
}

/** Returns whether the key was handled here. */
function handle({ key, shiftKey, repeat }: KeyboardEvent): boolean {
  const popup = topPopup()
  const focusWasElsewhere = restoreFocus(popup)
  const focused = document.activeElement as HTMLElement
  // The user still holds the key down, or pressed it twice. The second press was meant for what was there before.
  const isSecondPress = repeat || isShielded()

  if (key === 'Enter' || key === ' ') {
    const isMasked = document.body.classList.contains('van-toast--unclickable')
    // A search may be sent at any time, even twice.
    const isTyping = focused.matches(key === ' ' ? 'input, textarea' : 'textarea, [type=search]')
    // Press nothing below the loading mask, and nothing that only just got the focus: the user didn't see that.
    if (!isTyping && (isMasked || isSecondPress || (focusWasElsewhere && focused !== popup))) return true
    // Android's keyboards have a key for the next field. On an iPhone, "return" would send a form that is only half filled in.
    const next = key === 'Enter' && focused.matches('input.van-field__control') && emptyFieldAfter(focused)
    if (next) {
      next.focus()
      return true
    }
    const control = pressedBy(key, focused) as HTMLElement | undefined
    control?.click()
    return !!control
  }

  if (key === 'Escape' && popup) {
    if (!isSecondPress) handleEscape(popup)
  } else if (key === 'Tab' && popup) tabWithin(popup, shiftKey ? -1 : 1)
  else if (/^Arrow(Up|Down)$/.test(key) && focused.matches('.van-picker-column__item')) turnWheel(focused, key)
  else return false
  return true
}

export function listenToKeys() {
  rememberFocus()
  addEventListener(
    'keydown',
    (event) => {
      // Safari has ended the word already when the user presses Enter for it. Only the old `keyCode` tells.
      const isComposing = event.isComposing || event.keyCode === 229
      if (isComposing || event.ctrlKey || event.metaKey || event.altKey || !handle(event)) return
      event.preventDefault()
      event.stopPropagation()
    },
    true,
  )
  // The browser scrolls a carousel to show the focused element. The carousel doesn't notice, so scroll it back.
  addEventListener('focusout', ({ target, relatedTarget }) => {
    const carousel = (target as Element).closest?.('.van-swipe')
    if (carousel && !carousel.contains(relatedTarget as Node)) carousel.scrollLeft = 0
  })
}
