/** The keys that a scanned code may contain. */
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

/** Reads one value from the `scene` of a page that a scanned code has opened: "id=12&shareId=7". */
export function getSceneParam(scene: string | number | undefined, key: SceneKey): string | undefined {
  return new URLSearchParams(String(scene ?? '')).get(key) ?? undefined
}
