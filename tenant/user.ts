/*
 * Returns the caller's own account record, and acknowledges push registrations without storing
 * them.
 */
import type { UserPaths } from '../src/common/api/user'
import type { Handlers } from './handlers.ts'

export const user: Handlers<UserPaths> = {
  '/user/personalTalentData': (_, { me }) => me().record,
  '/user/bindPushClientid': () => true,
}
