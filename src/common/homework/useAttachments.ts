import { ref, shallowRef } from 'vue'
import { uploadToBucket } from '@/common/utils/uploadToBucket'
import { showModal } from '@/platform/dialogs'
import { pickFilm, pickPictures, releaseFile, type PickedFile } from '@/platform/files'
import { masked } from '@/platform/masked'
import { onPageUnload } from '@/platform/pages'
import { mayPickPictures } from '@/platform/pictureAccess'
import { mostPictures, takes, type Attachment, type AttachmentKind } from './attachments'

const uploadMask = { message: '上传中', delay: 0 }

const pickers: Record<AttachmentKind, (onChosen: () => void) => Promise<PickedFile | undefined>> = {
  image: async (onChosen) => (await pickPictures({ onChosen }))[0],
  async file(onChosen) {
    const film = await pickFilm()
    onChosen()
    return film
  },
}

/** The pictures, or the one film, that the user adds to his answer. Each is uploaded at once. */
export function useAttachments(failed: (error: unknown, kind: AttachmentKind) => unknown) {
  const attachments = ref<Attachment[]>([])
  /** What is on its way; nothing else is added meanwhile. It never fails, but says whether it has arrived. */
  const upload = shallowRef<{ kind: AttachmentKind; arrival: Promise<boolean> }>()

  // the page below would be locked until the upload is through
  const left = new Promise<false>((resolve) => onPageUnload(() => resolve(false)))
  const maskUpload = (arrival: Promise<boolean>) => masked(Promise.race([arrival, left]), uploadMask)

  const isOpenFor = (kind: AttachmentKind) => !upload.value && takes(kind, attachments.value)

  async function add(kind: AttachmentKind) {
    if (!isOpenFor(kind)) return
    if (kind === 'image' && !(await mayPickPictures('图片上传'))) return
    if (attachments.value.length >= mostPictures) return showModal({ content: `最多只能上传${mostPictures}张图片` })

    // an old web view's picker never says that it was closed, so all of this begins with the choice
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
        failed(error, kind)
        return false
      })
      .finally(() => {
        if (upload.value === own) upload.value = undefined
      })
    await arrival
  }

  const remove = (gone: Attachment) => (attachments.value = attachments.value.filter((one) => one !== gone))

  /** Waits for what is on its way. False when it was lost. */
  const settled = async () => !upload.value || maskUpload(upload.value.arrival)

  return { attachments, upload, isOpenFor, add, remove, settled }
}
