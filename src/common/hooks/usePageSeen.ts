import { readonly, ref } from 'vue'
import { onPageHide, onPageShow, usePage } from '@/platform/pages'

/**
 * Whether the user sees the page, for parts that move by themselves. Such a part may be created after the user has opened another
 * page, so the first value isn't always true.
 */
export function usePageSeen() {
  const isSeen = ref(!!usePage().ifOnTop(() => true))
  onPageShow(() => (isSeen.value = true))
  onPageHide(() => (isSeen.value = false))
  return readonly(isSeen)
}
