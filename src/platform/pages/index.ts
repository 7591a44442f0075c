export { default as PageStack } from './PageStack.vue'
export { default as PicturePreview } from './PicturePreview.vue'
export { default as ShareButton } from './ShareButton.vue'
export {
  closeTopPages,
  installPages,
  isPage,
  navigateBack,
  navigateTo,
  offerBackKey,
  openFromAddress,
  reLaunch,
  redirectTo,
  showTopPageAgain,
  switchTab,
  topPage,
} from './stack'
export type { ShareCard } from './stack'
export type { Route } from './route'
export {
  onBackKey,
  onPageHide,
  onPageScroll,
  onPageShow,
  onPageUnload,
  onPullDown,
  onReachBottom,
  onShare,
  currentPage,
  usePage,
  useSheet,
  useSheetLayer,
} from './hooks'
