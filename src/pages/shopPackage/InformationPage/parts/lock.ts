import { ArticleShowType, type ArticleRecord } from '@/common/api/article'
import { isValue } from '@/common/utils/loose'

export type UnlockMethod = 'membership' | 'teacher' | 'purchase'

interface Lock {
  method: UnlockMethod
  label?: string
}

const locks: Record<number, Lock | undefined> = {
  [ArticleShowType.members]: { method: 'membership', label: '开通会员查看全部' },
  [ArticleShowType.teachersContacts]: { method: 'teacher', label: '添加老师企微查看全部' },
  [ArticleShowType.buyers]: { method: 'purchase', label: '购买查看全部' },
}

/** How the reader can unlock the rest of an article. Undefined if the article isn't locked for them. */
export function lockOf({ show_type, open_show }: Pick<ArticleRecord, 'show_type' | 'open_show'>): Lock | undefined {
  const isLocked = Number(show_type) > ArticleShowType.everybody && isValue(open_show, 0)
  return isLocked ? (locks[Number(show_type)] ?? { method: 'purchase' }) : undefined
}
