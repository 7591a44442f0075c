import { ref, shallowRef } from 'vue'
import { uploadToBucket } from '@/common/utils/uploadToBucket'
import { showModal } from '@/platform/dialogs'
import { pickVideo, pickPictures, releaseFile, type PickedFile } from '@/platform/files'
import { masked } from '@/platform/masked'
import { onPageUnload } from '@/platform/pages'
import { mayPickPictures } from '@/platform/pictureAccess'
import { maxPictures, canAdd, type Attachment, type AttachmentKind } from './attachments'

const uploadMask = { message: '上传中', delay: 0 }

const pickers: Record<AttachmentKind, (onChosen: () => void) => Promise<PickedFile | undefined>> = {
  image: async (onChosen) => (await pickPictures({ onChosen }))[0],
  // This is intended: the user can pick only a video, although the button says "传文件".
  async file(onChosen) {
    const video = await pickVideo()
    onChosen()
    return video
  },
}

/**
 * The pictures or the video that the user adds to an answer. Each file uploads as soon as the user has picked it. If an upload
 * fails, the caller's `failed` decides whether the user reads a message.
 */
export function useAttachments(failed: (error: unknown, kind: AttachmentKind) => unknown) {
  const attachments = ref<Attachment[]>([])
  /**
   * The current upload. Until it ends, the user can't add anything else. `arrival` never rejects: it resolves to whether the file
   * has arrived.
   */
  const upload = shallowRef<{ kind: AttachmentKind; arrival: Promise<boolean> }>()

  // End the mask when the user leaves the page. Otherwise it would lock the next page until the upload ends.
  const pageClosed = new Promise<false>((resolve) => onPageUnload(() => resolve(false)))
  const maskUpload = (arrival: Promise<boolean>) => masked(Promise.race([arrival, pageClosed]), uploadMask)

  const isOpenFor = (kind: AttachmentKind) => !upload.value && canAdd(kind, attachments.value)

  async function add(kind: AttachmentKind) {
    if (!isOpenFor(kind)) return
    if (kind === 'image' && !(await mayPickPictures('图片上传'))) return
    if (attachments.value.length >= maxPictures) return showModal({ content: `最多只能上传${maxPictures}张图片` })

    // Old web views don't say when the user closes the file picker without a choice. So the upload begins only with the choice.
    let own: typeof upload.value
    const arrival: Promise<boolean> = pickers[kind](() => {
      if (!isOpenFor(kind)) return
      upload.value = own = { kind, arrival }
      if (kind === 'image') void maskUpload(arrival)
    })
      .then(async (file) => {
        if (!file) return true
        if (!own) {
          releaseFile(file.path)
          return false
        }
        const url = await uploadToBucket(file.path)
        attachments.value = [...attachments.value, { kind, url, name: file.name }]
        return true
      })
      .catch((error: unknown) => {
        // The user has got no file, because the phone refused the camera, for example. Nobody catches this error, so the app shows it
        // in a modal. Otherwise the button would seem to do nothing.
        if (!own) throw error
        failed(error, kind)
        return false
      })
      .finally(() => {
        if (upload.value === own) upload.value = undefined
      })
    await arrival
  }

  const remove = (gone: Attachment) => (attachments.value = attachments.value.filter((one) => one !== gone))

  /** Waits for the current upload. Returns false if it has failed. */
  const awaitUpload = async () => !upload.value || maskUpload(upload.value.arrival)

  return { attachments, upload, isOpenFor, add, remove, awaitUpload }
}
