/*
 * Turns a camp period into what the page shows: whether it is listed, its stage line, and the main
 * button. The button's checks run from the broadest to the narrowest: sign-in, shop or college,
 * existence of a period, stage, ownership, then device and price. Each check relies on the earlier
 * ones having returned.
 */
import type { CampPeriod } from '@/common/api/productDetail'
import type { Display } from '@/common/product/productCards'
import { cannotPayOnIos } from '@/common/purchase/openOrderPage'
import { currencySign } from '@/common/store/global_store'
import { isOne, isValue } from '@/common/utils/loose'

const Stage = { announced: 1, enrolling: 2, underWay: 4, over: 5 } as const

export const isListed = ({ stage }: CampPeriod) => !isValue(stage, Stage.over)

/** The day on which the period's stage begins, then the name of the stage. */
export function stageText({ stage, stage_str, enroll_start_short, open_start_short }: CampPeriod) {
  // The stage can arrive as text, so '4' is converted to 4 before the lookup. A stage without an
  // entry gives no day, and `filter` drops the gap.
  const days: Record<number, string> = {
    [Stage.announced]: enroll_start_short,
    [Stage.enrolling]: enroll_start_short,
    [Stage.underWay]: open_start_short,
  }
  return [days[Number(stage)], stage_str].filter(Boolean).join(' ')
}

export type CampAction = 'signIn' | 'study' | 'seeOthers' | 'refuse' | 'claim' | 'order'

/** The main button for the chosen period. A camp without periods has ended. */
export function campButton(
  period: CampPeriod | undefined,
  isLogin: boolean,
  display: Display,
): { text: string; action?: CampAction } {
  const study = { text: '去学习', action: 'study' } as const
  if (!isLogin) return { text: '立即抢购', action: 'signIn' }
  if (!display.isShop) return study
  if (!period) return { text: '已结束' }

  const { stage, power, sale_price } = period
  if (isValue(stage, Stage.underWay) && isOne(power)) return study
  // From here on the period is enrolling, so ownership alone decides between studying and buying.
  if (!isValue(stage, Stage.enrolling)) return { text: '新营期筹备中，看看其他', action: 'seeOthers' }
  if (!isValue(power, 0)) return study

  const text = `立即抢购 ${currencySign(display.isIos)}${sale_price}`
  // This comes before the price check, so a free camp is refused on such a device, too.
  if (cannotPayOnIos(display)) return { text, action: 'refuse' }
  return { text, action: isValue(sale_price, 0) ? 'claim' : 'order' }
}
