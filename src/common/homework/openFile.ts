import { oneAtATime } from '@/common/utils/oneAtATime'
import { httpToHttps } from '@/common/utils/texts'
import { openDocument } from '@/platform/documents'

/** Opens a file of an answer as a document, outside the app. */
export const openFile = oneAtATime((address: string) => openDocument(httpToHttps(address)))
