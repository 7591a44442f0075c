/** Loads the code of each page. This table is large, so it has a file that the first screen doesn't load. */
export const pageFiles = import.meta.glob<{ default: object }>(['./pages/*/*/*.vue', '!./pages/*/components/*'])
