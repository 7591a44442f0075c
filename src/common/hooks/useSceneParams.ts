import type { Loose } from '@/common/api/records'
import { globalStore } from '@/common/store/global_store'
import { aboveZero } from '@/common/utils/loose'
import { getSceneParam, type SceneKey } from '@/common/utils/sceneParam'
import { storage } from '@/platform/storage'

type PageProps = { readonly [Key in SceneKey | 'scene']?: Loose }

/**
 * Reads the parameters of a page that a shared link or a scanned code has opened. A value in the code replaces the page's own
 * property. Also stores who shared the page, and which staff member referred the user.
 */
export function useSceneParams(props: PageProps) {
  const param = (key: SceneKey): Loose | undefined => {
    const scanned = getSceneParam(props.scene, key)
    const value = (scanned !== '0' && scanned) || props[key] || undefined
    // Links that a visitor has shared contain "0" or "undefined", which must not replace the stored sharer.
    return key === 'shareId' && !aboveZero(value) ? undefined : value
  }

  const shareId = param('shareId')
  if (shareId) storage.set('share_id', shareId)
  const staffId = 'yguserid' in props && param('yguserid')
  if (staffId) globalStore().setYuanGongId(staffId)

  return param
}
