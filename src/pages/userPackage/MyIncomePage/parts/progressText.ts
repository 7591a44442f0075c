import type { Loose } from '@/common/api/records'
import { atCode } from '@/common/utils/loose'

const underWay = '审核成功，打款中'

/** The progress of a withdrawal. Empty if the withdrawal was refused. */
export const progressText = (audit_status: Loose) =>
  atCode(['审核中', underWay, '', '提现成功', underWay], audit_status)
