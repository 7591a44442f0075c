// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest'
import { createApp, h, ref } from 'vue'
import { uploadToBucket } from '@/common/utils/uploadToBucket'
import { showModal } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { pickPictures } from '@/platform/files'
import Upload from './M-Upload.vue'

vi.mock('@/platform/dialogs', () => ({ showModal: vi.fn() }))
vi.mock('@/platform/files', () => ({ pickPictures: vi.fn(), localFile: () => new Blob(), releaseFile: () => {} }))
vi.mock('@/common/utils/uploadToBucket', () => ({ uploadToBucket: vi.fn() }))

afterEach(() => void vi.resetAllMocks())

/** Mounts an upload field for up to three pictures. `end` finishes one of its uploads. */
function openForm(pictures: string[] = []) {
  const list = ref(pictures)
  const isUploading = ref(false)
  const element = document.createElement('div')
  createApp(() =>
    h(Upload, {
      maxLength: 3,
      modelValue: list.value,
      'onUpdate:modelValue': (now: string[]) => (list.value = now),
      uploading: isUploading.value,
      'onUpdate:uploading': (now?: boolean) => (isUploading.value = !!now),
    }),
  ).mount(element)

  const uploads: Record<string, { arrive: () => void; fail: () => void }> = {}
  vi.mocked(uploadToBucket).mockImplementation(
    (path) =>
      new Promise((resolve, reject) => {
        uploads[path] = {
          arrive: () => resolve(`https://bucket/${path}`),
          fail: () => reject(new ShownError('上传失败')),
        }
      }),
  )
  const flushPromises = () => new Promise((resolve) => setTimeout(resolve))
  return {
    list,
    isUploading,
    async pick(...paths: string[]) {
      vi.mocked(pickPictures).mockResolvedValueOnce(paths.map((path) => ({ path, name: path })))
      element.querySelector<HTMLElement>('[aria-label=添加图片]')!.click()
      await flushPromises()
    },
    async end(path: string, how: 'arrive' | 'fail') {
      uploads[path]![how]()
      await flushPromises()
    },
    async remove(place: number) {
      element.querySelectorAll<HTMLElement>('[aria-label=删除]')[place]!.click()
      await flushPromises()
    },
  }
}

it('keeps the order in which pictures were picked, and reports a failed one without leaving a gap', async () => {
  const { list, isUploading, pick, end } = openForm()
  await pick('a', 'b')
  await pick('c', 'd')
  await end('a', 'arrive')
  await end('b', 'fail')
  expect(showModal).toHaveBeenCalledWith({ content: '上传失败' })
  expect(isUploading.value).toBe(true)
  await end('c', 'arrive')
  expect(list.value).toEqual(['https://bucket/a', 'https://bucket/c'])
  expect(isUploading.value).toBe(false)
  expect(uploadToBucket).toHaveBeenCalledTimes(3)
})

it('removes the right picture, also while another one uploads', async () => {
  const { list, pick, end, remove } = openForm(['x', 'y'])
  await pick('a')
  await remove(0)
  await end('a', 'arrive')
  expect(list.value).toEqual(['y', 'https://bucket/a'])
})
