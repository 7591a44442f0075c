/** The keys that a scanned code may hold. */
export type SceneKey =
  | 'shareId'
  | 'id'
  | 'yguserid'
  | 'shop_id'
  | 'sub_cate_id'
  | 'join_chat_study_activity_id'
  | 'date'
  | 'product_type'
  | 'paper_id'
  | 'order_id'
  | 'rule_id'
  | 'title'
  | 'product_id'
  | 'package_id'

/** Reads one value out of the packed parameter of a page opened from a scanned code: "id=12&shareId=7". */
export function getSceneParam(scene: string | number | undefined, key: SceneKey): string | undefined {
  return new URLSearchParams(String(scene ?? '')).get(key) ?? undefined
}
