import { oneAtATime } from '@/common/utils/oneAtATime'
import { httpToHttps } from '@/common/utils/texts'
import { openDocument } from '@/platform/documents'
import { masked } from '@/platform/masked'

/** Opens what was handed in as a document, outside the app. */
export const openFile = oneAtATime((address: string) => masked(openDocument(httpToHttps(address)), { delay: 0 }))
