import type { Loose } from '@/common/api/records'
import { goPageWithShareId } from '@/common/utils/goPage'
import type { PagePath } from '@/routes'

/** A section opens its own kind of page, whatever kind a record says it is. */
export const openDetail = (url: PagePath, { id }: { id: Loose }) => goPageWithShareId({ url, params: { id } })
