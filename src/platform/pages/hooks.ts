import { computed, inject, onScopeDispose, toValue, watch } from 'vue'
import type { InjectionKey, MaybeRefOrGetter, Ref } from 'vue'
import { swallowSecondTap } from '../secondTap'
import { glide } from './scrolling'
import { openShareMenu } from './sharing'
import { parseUrl } from './route'
import { changeAddress, isOnTop, leave, pages, topPage, type OpenPage, type PageHooks } from './stack'

export const pageKey: InjectionKey<OpenPage> = Symbol('page')
export const sheetLayerKey: InjectionKey<Ref<Element | undefined>> = Symbol('sheetLayer')
export const scrollerKey: InjectionKey<Readonly<Ref<HTMLElement | null>>> = Symbol('scroller')

/** Sheets teleport into this element. It lies above the page and its title bar, and is covered and closed with them. */
export const useSheetLayer = () => inject(sheetLayerKey, undefined)

/** Registers a hook of the page until the calling component is unmounted. Outside a page, the hook is never called. */
function register<Name extends keyof PageHooks>(name: Name) {
  return (hook: PageHooks[Name]) => {
    const page = inject(pageKey, undefined)
    if (!page) return
    const hooks: PageHooks[Name][] = (page.hooks[name] ??= [])
    hooks.push(hook)
    onScopeDispose(() => hooks.splice(hooks.indexOf(hook), 1))
  }
}

/** The page is shown: it was opened, the user came back to it, or the app came back to the foreground. */
export const onPageShow = register('show')
/** Another page covers this one, or the app went to the background, for example because the phone was locked. */
export const onPageHide = register('hide')
/** The page is closed, and the next one isn't created yet. Empty stores here: `onUnmounted` comes too late for that. */
export const onPageUnload = register('unload')
/** The user has reached the end of the page. */
export const onReachBottom = register('reachBottom')
export const onPageScroll = register('scroll')
/** The user pulled the page down. The indicator is shown until the returned promise settles. */
export const onPullDown = register('pullDown')
/** The user pressed the back key or the title bar's arrow. Return true to keep the page open. */
export const onBackKey = register('backKey')
/** Lets the user share this page. `card` is called each time they do, and returns what they share. */
export function onShare(card: PageHooks['share']) {
  inject(pageKey)!.canShare = true
  register('share')(card)
}

/**
 * Lets the back key close a sheet or a panel above the page. When it opens or closes, the second tap of a double tap is ignored: it would
 * hit what has just appeared, or the page below.
 */
export function useSheet(isOpen: MaybeRefOrGetter<boolean>, close: () => void) {
  watch(
    () => toValue(isOpen),
    (now, before) => (now || before) && swallowSecondTap(),
    // It may be created open.
    { immediate: true },
  )
  onBackKey(() => {
    const wasOpen = toValue(isOpen)
    if (wasOpen) close()
    return wasOpen
  })
}

/** How a page continues after a wait. The user may have opened another page by then. */
const afterWait = (page?: OpenPage) => ({
  /** Runs `action` only if the user is still on this page: `await page.ifOnTop(() => goPage(…))`. */
  ifOnTop: <Result>(action: () => Result) => (isOnTop(page) ? action() : undefined),
  /** Closes this page. Does nothing if it is covered by another page or already closed. */
  leave: () => leave(page),
})

/** The page that the user is on, for a function that can't call `usePage`. Call it before the wait. */
export const currentPage = () => afterWait(topPage())

/** The page that the calling component belongs to. */
export function usePage() {
  const page = inject(pageKey)!
  const scroller = inject(scrollerKey, undefined)
  return {
    /** The page's address, without a query. */
    get path() {
      return `/${parseUrl(page.url).path}`
    },
    /** The parameters in the page's address, including those that the page doesn't declare. */
    get query() {
      return parseUrl(page.url).query
    },
    /** Lets a reload open this address. The page itself stays as it is. */
    setAddress: (url: string) => changeAddress(page, url),
    setTitle(title: string) {
      page.title = title
    },
    scrollToTop() {
      if (scroller?.value) scroller.value.scrollTop = 0
    },
    /** Scrolls to the top in `duration` milliseconds. */
    glideToTop(duration?: number) {
      if (scroller?.value) glide(scroller.value, 0, duration)
    },
    /** Whether the page has a share menu. Don't show a share button without it. */
    isShared: computed(() => page.canShare),
    /** Whether there is a page to go back to. */
    liesAbove: computed(() => pages.value.stack.indexOf(page) > 0),
    openShareMenu: () => openShareMenu(page),
    ...afterWait(page),
  }
}
