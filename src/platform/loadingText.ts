/** The text of the loading mask, unless the caller has another one. */
export const loadingText = '加载中...'
