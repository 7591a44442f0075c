import { family, type Untyped } from './endpoint'
import type { UserInfo } from './records'

export interface UserPaths {
  '/user/myCollectProduct': Untyped
  '/user/editCollect': Untyped
  '/user/orderList': Untyped
  '/user/cancelOrder': Untyped
  '/user/confirmReceiving': Untyped
  '/user/orderDetail': Untyped
  '/user/cancelreson': Untyped
  '/user/chooseRefundData': Untyped
  '/user/expresslist': Untyped
  '/user/refundList': Untyped
  '/user/myCoupon': Untyped
  '/user/myGift': Untyped
  '/user/myCertificate': Untyped
  '/user/myProduct': Untyped
  '/user/myNote': Untyped
  '/user/incomeLog': Untyped
  '/user/incomeWithdrawalLog': Untyped
  '/user/integralLog': Untyped
  '/user/myPromotion': Untyped
  '/user/incomeIndex': Untyped
  '/user/receiveCoupon': Untyped
  '/user/codeLog': Untyped
  '/user/bindMobile': Untyped
  '/user/getLastQuestionId': Untyped
  '/user/userSetting': Untyped
  '/user/sharerUserApply': Untyped
  '/user/addrefundNumber': Untyped
  '/user/applyRefund': Untyped
  '/user/bindPushClientid': (sent: {
    deviceModel: string
    deviceBrand: string
    appVersion: string
    push_clientid?: string
  }) => unknown
  '/user/checkResetPwdCode': Untyped
  '/user/creatEvaluate': Untyped
  '/user/deleteNote': Untyped
  '/user/expressQuery': Untyped
  '/user/forgetPwd': Untyped
  '/user/incomeWithdrawal': Untyped
  '/user/markingCode': Untyped
  '/user/myQuestionCollect': Untyped
  '/user/personalTalentData': () => UserInfo
  '/user/receiveGift': Untyped
  '/user/resetPwd': Untyped
  '/user/revokeRefund': Untyped
  '/user/sendCode': Untyped
  '/user/userInfoEdit': Untyped
}

const endpoint = family<UserPaths>()

export const apiUserMyCollectProduct = endpoint('/user/myCollectProduct', { login: false })
export const apiUserEditCollect = endpoint('/user/editCollect')
export const apiUserOrderList = endpoint('/user/orderList')
export const apiUserCancelOrder = endpoint('/user/cancelOrder', { delay: 2000 })
export const apiUserConfirmReceiving = endpoint('/user/confirmReceiving', { delay: 2000 })
export const apiUserOrderDetail = endpoint('/user/orderDetail', { login: false })
export const apiUserCancelreson = endpoint('/user/cancelreson')
export const apiUserChooseRefundData = endpoint('/user/chooseRefundData')
export const apiUserExpresslist = endpoint('/user/expresslist')
export const apiUserRefundList = endpoint('/user/refundList', { delay: 2000 })
export const apiUserMyCoupon = endpoint('/user/myCoupon')
export const apiUserMyGift = endpoint('/user/myGift')
export const apiUserMyCertificate = endpoint('/user/myCertificate')
export const apiUserMyProduct = endpoint('/user/myProduct')
export const apiUserMyNote = endpoint('/user/myNote')
export const apiUserIncomeLog = endpoint('/user/incomeLog')
export const apiUserIncomeWithdrawalLog = endpoint('/user/incomeWithdrawalLog')
export const apiUserIntegralLog = endpoint('/user/integralLog')
export const apiUserMyPromotion = endpoint('/user/myPromotion')
export const apiUserIncomeIndex = endpoint('/user/incomeIndex')
export const apiUserReceiveCoupon = endpoint('/user/receiveCoupon')
export const apiUserCodeLog = endpoint('/user/codeLog')
export const apiUserBindMobile = endpoint('/user/bindMobile')
export const apiUserGetLastQuestionId = endpoint('/user/getLastQuestionId', { login: false })
export const apiUserUserSetting = endpoint('/user/userSetting', { login: false })
export const apiUserSharerUserApply = endpoint('/user/sharerUserApply')
export const apiUserAddrefundNumber = endpoint('/user/addrefundNumber', { delay: 2000 })
export const apiUserApplyRefund = endpoint('/user/applyRefund', { delay: 2000 })
export const apiUserBindPushClientid = endpoint('/user/bindPushClientid')
export const apiUserCheckResetPwdCode = endpoint('/user/checkResetPwdCode')
export const apiUserCreatEvaluate = endpoint('/user/creatEvaluate', { delay: 2000 })
export const apiUserDeleteNote = endpoint('/user/deleteNote')
export const apiUserExpressQuery = endpoint('/user/expressQuery')
export const apiUserForgetPwd = endpoint('/user/forgetPwd', { login: false })
export const apiUserIncomeWithdrawal = endpoint('/user/incomeWithdrawal')
export const apiUserMarkingCode = endpoint('/user/markingCode')
export const apiUserMyQuestionCollect = endpoint('/user/myQuestionCollect')
export const apiUserPersonalTalentData = endpoint('/user/personalTalentData')
export const apiUserReceiveGift = endpoint('/user/receiveGift')
export const apiUserResetPwd = endpoint('/user/resetPwd')
export const apiUserRevokeRefund = endpoint('/user/revokeRefund', { delay: 2000 })
export const apiUserSendCode = endpoint('/user/sendCode')
export const apiUserUserInfoEdit = endpoint('/user/userInfoEdit')
