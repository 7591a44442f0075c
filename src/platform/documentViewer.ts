import { FileTransfer } from '@capacitor/file-transfer'
import { FileViewer } from '@capacitor/file-viewer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { presentPage } from './pages'

// the phone empties its cache by itself when it needs the room
const directory = Directory.Cache
const folder = 'documents'

/** Downloads a document and hands it to whichever app the phone has for its kind, unless the user has left the page. */
export async function viewOnPhone(url: URL) {
  const page = presentPage()
  // it fails when the folder is there already; the download tells of any other reason
  await Filesystem.mkdir({ directory, path: folder }).catch(() => {})
  const { uri } = await Filesystem.getUri({ directory, path: `${folder}/${fileName(url)}` })
  await FileTransfer.downloadFile({ url: url.href, path: uri })
  await page.ifOnTop(() => FileViewer.openDocumentFromLocalPath({ path: uri }))
}

/**
 * The viewer is chosen by the ending. The name is the server's, so only plain letters and digits are kept of it:
 * no point or slash leads out of the folder, and no escape is read by one plugin otherwise than by the next.
 */
function fileName({ pathname }: URL) {
  const [, name = '', ending = ''] = /([^/]*?)(\.[a-z\d]{1,8})?$/i.exec(pathname)!
  const words = name.replace(/%[\da-f]{2}/gi, ' ').match(/[a-z\d]+/gi) ?? ['document']
  return words.join('-').slice(0, 60) + ending
}
