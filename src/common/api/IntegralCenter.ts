import { family, type Untyped } from './endpoint'

export interface IntegralCenterPaths {
  '/IntegralCenter/index': Untyped
  '/IntegralCenter/receive': Untyped
  '/IntegralCenter/setShareLog': () => unknown
  '/IntegralCenter/sign': Untyped
  '/IntegralCenter/signNotice': Untyped
}

const endpoint = family<IntegralCenterPaths>()

export const apiIntegralCenterIndex = endpoint('/IntegralCenter/index')
export const apiIntegralCenterReceive = endpoint('/IntegralCenter/receive')
export const apiIntegralCenterSetShareLog = endpoint('/IntegralCenter/setShareLog', { login: false, mask: false })
export const apiIntegralCenterSign = endpoint('/IntegralCenter/sign')
export const apiIntegralCenterSignNotice = endpoint('/IntegralCenter/signNotice')
