import { offerBackKey } from '../pages/stack'
import { isShielded } from '../secondTap'
import { fetchFocus, rememberFocus, tabWithin, topPopup } from './focus'

const tickBoxes = 'div[role=checkbox], div[role=radio], div[role=switch]'
/** What only says that it is a control, as Vant's do: the browser gives it no keys. */
const pretenders = `${tickBoxes}, [role=button]:not(button), [role=tab]:not(button)`

/** What a key presses, where the browser wouldn't. */
function pressedBy(key: string, focused: HTMLElement): Element | null | undefined {
  if (key === 'Enter' && focused.matches(`input.van-field__control, ${tickBoxes}`)) {
    return focused.closest('form')?.querySelector('[type=submit]')
  }
  if ((key === 'Enter' || key === ' ') && focused.matches(pretenders)) return focused
  if (key === 'Enter' && focused.matches('.van-dialog')) return focused.querySelector('.van-dialog__confirm')
}

function turnWheel(row: HTMLElement, key: string) {
  const next = (key === 'ArrowUp' ? row.previousElementSibling : row.nextElementSibling) as HTMLElement | null
  next?.click()
  next?.focus({ preventScroll: true })
}

/** A sheet gets the back key, a notice its only answer. A question stays: its no may hand in a paper. */
function escapeFrom(popup: HTMLElement) {
  if (popup.matches('.van-dialog')) popup.querySelector<HTMLElement>('.van-dialog__confirm:only-child')?.click()
  else offerBackKey()
}

/** Answers whether the key is used up. */
function handle({ key, shiftKey, repeat }: KeyboardEvent): boolean {
  const popup = topPopup()
  const hadStrayed = fetchFocus(popup)
  const focused = document.activeElement as HTMLElement
  // a key that is still down, or pressed twice, was meant for what stood there before
  const isSecondPress = repeat || isShielded()

  if (key === 'Enter' || key === ' ') {
    const isMasked = document.body.classList.contains('van-toast--unclickable')
    // A search can be sent at any time: it does no harm twice.
    const isTyping = focused.matches(key === ' ' ? 'input, textarea' : 'textarea, [type=search]')
    // nothing is pressed unseen or below the loading mask
    if (!isTyping && (isMasked || isSecondPress || (hadStrayed && focused !== popup))) return true
    const control = pressedBy(key, focused) as HTMLElement | undefined
    control?.click()
    return !!control
  }

  if (key === 'Escape' && popup) {
    if (!isSecondPress) escapeFrom(popup)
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
      if (event.isComposing || event.ctrlKey || event.metaKey || event.altKey || !handle(event)) return
      event.preventDefault()
      event.stopPropagation()
    },
    true,
  )
  // the browser has scrolled a carousel to show the focus, which the carousel knows nothing of
  addEventListener('focusout', ({ target, relatedTarget }) => {
    const carousel = (target as Element).closest?.('.van-swipe')
    if (carousel && !carousel.contains(relatedTarget as Node)) carousel.scrollLeft = 0
  })
}
