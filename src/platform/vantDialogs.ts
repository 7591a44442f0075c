// What `dialogs.ts` draws with. It has a file of its own because the first screen doesn't need it.
import { allowMultipleToast } from 'vant/es/toast'

// a toast must not take the place of the loading mask
allowMultipleToast()

export { showConfirmDialog } from 'vant/es/dialog'
export { showLoadingToast, showToast } from 'vant/es/toast'
