/** The way to each page's code. With what each has to preload it grows by the page, so it is fetched apart. */
export const pageFiles = import.meta.glob<{ default: object }>(['./pages/*/*/*.vue', '!./pages/*/components/*'])
