import { FileViewer } from '@capacitor/file-viewer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { currentPage } from './pages'

// The phone empties its cache when it needs the space.
const directory = Directory.Cache
const folder = 'documents'
/** In milliseconds. */
const timeout = 60_000

/** Downloads a document and opens it in the phone's app for its type, unless the user has left the page. */
export async function viewOnPhone(url: URL) {
  const page = currentPage()
  const path = `${folder}/${fileName(url)}`
  // `mkdir` fails if the folder exists. If there is another reason, the download fails, too.
  await Filesystem.mkdir({ directory, path: folder }).catch(() => {})
  // The newer plugin for downloads asks Android 10 and older for a permission that the app doesn't have.
  await Filesystem.downloadFile({ url: url.href, directory, path, connectTimeout: timeout, readTimeout: timeout })
  const { uri } = await Filesystem.getUri({ directory, path })
  await page.ifOnTop(() => FileViewer.openDocumentFromLocalPath({ path: uri }))
}

/**
 * The phone chooses the app by the file's extension. Only letters and digits of the server's name are kept: dots and
 * slashes could lead out of the folder, and plugins may read escapes differently.
 */
function fileName({ pathname }: URL) {
  const [, name = '', extension = ''] = /([^/]*?)(\.[a-z\d]{1,8})?$/i.exec(pathname)!
  const words = name.replace(/%[\da-f]{2}/gi, ' ').match(/[a-z\d]+/gi) ?? ['document']
  return words.join('-').slice(0, 60) + extension
}
