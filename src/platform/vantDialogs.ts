// The code of Vant that `dialogs.ts` needs. The first screen doesn't need it, so it has its own file.
import { allowMultipleToast } from 'vant/es/toast'

// Otherwise a toast would replace the loading mask.
allowMultipleToast()

export { showConfirmDialog } from 'vant/es/dialog'
export { showLoadingToast, showToast } from 'vant/es/toast'
