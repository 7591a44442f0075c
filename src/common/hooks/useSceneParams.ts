import type { Loose } from '@/common/api/records'
import { globalStore } from '@/common/store/global_store'
import { getSceneParam, type SceneKey } from '@/common/utils/sceneParam'

type PageProps = { readonly [Key in SceneKey | 'scene']?: Loose }

/**
 * The parameters of a page that share links and scanned codes open: what the code holds wins over the plain value.
 * Remembers who shared the page, and the staff member who referred the user.
 */
export function useSceneParams(props: PageProps) {
  const global = globalStore()
  const param = (key: SceneKey): Loose | undefined => {
    const scanned = getSceneParam(props.scene, key)
    // a visitor shares as user 0, who must not take the place of a real sharer
    const plain = key === 'shareId' && props[key] === '0' ? undefined : props[key]
    return (scanned !== '0' && scanned) || plain || undefined
  }

  const shareId = param('shareId')
  if (shareId) global.setShareId(shareId)
  const staffId = 'yguserid' in props && param('yguserid')
  if (staffId) global.setYuanGongId(staffId)

  return param
}
