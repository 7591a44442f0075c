import { buildQuery, type PageParams } from '@/common/utils/goPage'
import { usePage } from '@/platform/pages'

/**
 * For a page that goes on to show something else, such as the next lesson. Returns a function that changes parameters of the page's
 * address, so that a reload opens what the user sees. The page itself stays as it is. Undefined removes a parameter.
 */
export function useAddress() {
  const page = usePage()
  return (changed: PageParams) => {
    // The page reads a scanned code before the other parameters, and the code names what the page showed at first.
    page.setAddress(page.path + buildQuery({ ...page.query, scene: undefined, ...changed }))
  }
}
