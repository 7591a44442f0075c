import type { Loose } from '@/common/api/records'
import { goPageWithShareId } from '@/common/utils/goPage'
import type { PagePath } from '@/routes'

/** Each section opens one kind of page, whatever type the record has. */
export const openDetail = (url: PagePath, { id }: { id: Loose }) => goPageWithShareId({ url, params: { id } })
