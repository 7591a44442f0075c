/** What the mask says of work that has no words of its own. */
export const loadingText = '加载中...'
