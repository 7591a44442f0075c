import type { ScheduleIndexPaths } from '../../src/common/api/scheduleIndex'
import { campuses, regions } from '../seeds/campuses.ts'
import type { Handlers } from './handlers.ts'

export const scheduleIndex: Handlers<ScheduleIndexPaths> = {
  '/scheduleIndex/thirdarea': () => regions,
  '/scheduleIndex/shopList': ({ province_id }) =>
    campuses
      .filter(({ region }) => !Number(province_id ?? 0) || region === String(province_id))
      .map(({ record }) => record),
}
