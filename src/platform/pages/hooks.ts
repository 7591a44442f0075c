import { computed, inject, onScopeDispose, type InjectionKey, type Ref } from 'vue'
import { glide } from './scrolling'
import { openShareMenu } from './sharing'
import { isOnTop, leave, pages, topPage, type OpenPage, type PageHooks } from './stack'

export const pageKey: InjectionKey<OpenPage> = Symbol('page')
export const sheetLayerKey: InjectionKey<Ref<Element | undefined>> = Symbol('sheetLayer')
export const scrollerKey: InjectionKey<Readonly<Ref<HTMLElement | null>>> = Symbol('scroller')

/** Where a sheet teleports to: above all of its page, the title bar included, and covered and closed with it. */
export const useSheetLayer = () => inject(sheetLayerKey, undefined)

/** Registers for as long as the component lives that asks. What stands outside every page is told nothing. */
function register<Name extends keyof PageHooks>(name: Name) {
  return (hook: PageHooks[Name]) => {
    const page = inject(pageKey, undefined)
    if (!page) return
    const hooks: PageHooks[Name][] = (page.hooks[name] ??= [])
    hooks.push(hook)
    onScopeDispose(() => hooks.splice(hooks.indexOf(hook), 1))
  }
}

/** The page is seen: first opened, uncovered, or the app is back in the foreground. */
export const onPageShow = register('show')
/** The page is covered by another, or the app went to the background, as when the phone is locked. */
export const onPageHide = register('hide')
/** The page goes for good; the next one isn't created yet. Stores are emptied here, not in onUnmounted. */
export const onPageUnload = register('unload')
/** The user pulled at the end of the page. */
export const onReachBottom = register('reachBottom')
export const onPageScroll = register('scroll')
/** The user pulled the page down. The indicator stays until the promise ends, well or badly. */
export const onPullDown = register('pullDown')
/** The back key or the title bar's arrow; true keeps the page. */
export const onBackKey = register('backKey')
/** The card that a share of this page shows, asked for when the user shares. */
export function onShare(card: PageHooks['share']) {
  inject(pageKey)!.canShare = true
  register('share')(card)
}

/** How a page goes on after a wait, during which the user may have gone elsewhere. */
const waysOn = (page?: OpenPage) => ({
  /** Acts only while the user is still at this page: `await page.ifOnTop(() => goPage(…))`. */
  ifOnTop: <Result>(action: () => Result) => (isOnTop(page) ? action() : undefined),
  /** Closes this page when its work is done; does nothing once another lies above or it is gone. */
  leave: () => leave(page),
})

/** The page that is tapped, for a helper without a setup. To be taken before the wait. */
export const presentPage = () => waysOn(topPage())

/** What a page does with itself. */
export function usePage() {
  const page = inject(pageKey)!
  const scroller = inject(scrollerKey, undefined)
  return {
    /** The page's own address, without its query. */
    get path() {
      return `/${page.route.path}`
    },
    setTitle(title: string) {
      page.title = title
    },
    scrollToTop() {
      if (scroller?.value) scroller.value.scrollTop = 0
    },
    /** The same as a movement of so many milliseconds. */
    glideToTop(duration?: number) {
      if (scroller?.value) glide(scroller.value, 0, duration)
    },
    /** Whether it has a share menu. A share button of the page's own shows only then. */
    isShared: computed(() => page.canShare),
    /** Whether there is a page to go back to. */
    liesAbove: computed(() => pages.value.stack.indexOf(page) > 0),
    openShareMenu: () => openShareMenu(page),
    ...waysOn(page),
  }
}
