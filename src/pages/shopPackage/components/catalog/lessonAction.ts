import type { CatalogLesson } from '@/common/api/productDetail'
import type { Loose } from '@/common/api/records'
import { isOne, sameId } from '@/common/utils/loose'

export type LessonAction = 'try' | 'buy' | 'download' | 'study'

/** What the button of a lesson's row does. The lesson that is being studied has no button. */
export function lessonAction(
  { id, file_type, is_see }: Pick<CatalogLesson, 'id' | 'file_type' | 'is_see'>,
  { isPay, studyId }: { isPay: boolean; studyId?: Loose },
): LessonAction | undefined {
  if (!isPay) return isOne(is_see) ? 'try' : 'buy'
  if (file_type === 'word') return 'download'
  return sameId(id, studyId) ? undefined : 'study'
}
