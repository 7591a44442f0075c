import { readonly, ref } from 'vue'
import { onPageHide, onPageShow, usePage } from '@/platform/pages'

/** Whether the page is in sight, for what moves by itself. That may be created late, when the user has gone on. */
export function usePageSeen() {
  const isSeen = ref(!!usePage().ifOnTop(() => true))
  onPageShow(() => (isSeen.value = true))
  onPageHide(() => (isSeen.value = false))
  return readonly(isSeen)
}
