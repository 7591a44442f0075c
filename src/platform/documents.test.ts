// @vitest-environment happy-dom
import { Capacitor } from '@capacitor/core'
import { FileViewer } from '@capacitor/file-viewer'
import { Filesystem } from '@capacitor/filesystem'
import { beforeEach, expect, it, vi } from 'vitest'
import { openDocument } from './documents'
import { ShownError } from './errors'

vi.mock('@capacitor/file-viewer', () => ({ FileViewer: { openDocumentFromLocalPath: vi.fn() } }))
vi.mock('@capacitor/filesystem', () => ({
  Directory: { Cache: 'cache' },
  Filesystem: {
    downloadFile: vi.fn(),
    mkdir: () => Promise.reject(new Error('exists')),
    getUri: async ({ directory, path }: Record<string, string>) => ({ uri: `file:///${directory}/${path}` }),
  },
}))

const download = vi.mocked(Filesystem.downloadFile)
const view = vi.mocked(FileViewer.openDocumentFromLocalPath)

beforeEach(() => {
  vi.resetAllMocks()
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true)
})

it.each([
  ['a/notes 2025.v2.PDF?sign=x/y.z', 'notes-2025-v2.PDF'],
  ['..%2F..%5Cprefs%2Fkeys.xml', 'prefs-keys.xml'],
  ['考点速记.docx', 'document.docx'],
  ['notes/', 'document'],
  [`${'a'.repeat(300)}.pdf`, `${'a'.repeat(60)}.pdf`],
])('a phone stores document %# under a name that stays in its folder, and opens it', async (path, name) => {
  await openDocument(`https://files.example/${path}`)
  expect(download.mock.lastCall).toMatchObject([{ directory: 'cache', path: `documents/${name}` }])
  expect(view.mock.lastCall).toEqual([{ path: `file:///cache/documents/${name}` }])
})

it.each(['file:///data/keys.xml', ' JavaScript:alert(1)', 'data:text/html,a', 'https://', ' ', undefined])(
  'refuses the address %j',
  async (address) => {
    await expect(openDocument(address)).rejects.toThrow(ShownError)
    expect(download).not.toHaveBeenCalled()
  },
)

it('opens nothing if the download fails', async () => {
  download.mockRejectedValue(new Error('404'))
  await expect(openDocument('https://files.example/a.pdf')).rejects.toThrow(ShownError)
  expect(view).not.toHaveBeenCalled()
})
