/*
 * Answers the requests about live lessons: timetables, the user's number in the rooms, and the
 * sign or token that opens a room. The rules do the work, and get the seeded hours as an argument.
 * A sign or token is made only after the checks before it have passed, as these refuse by
 * throwing.
 */
import { randomUUID } from 'node:crypto'
import type { LivePaths } from '../../src/common/api/live'
import { attendRecording } from '../rules/camps.ts'
import { admitAs, admitToRoom, classLessonsOf, lessonsOn, liveDaysOf, roomUserOf } from '../rules/live.ts'
import { pageOf } from '../rules/rows.ts'
import { liveHours } from '../seeds/live.ts'
import type { Handlers } from './handlers.ts'

/**
 * The calendar takes `user` instead of `me()`, so it also answers signed-out users.
 */
export const live: Handlers<LivePaths> = {
  '/live/list': ({ date, ...page }, { me, world }) => pageOf(lessonsOn(world, liveHours, me(), date), page),
  '/live/getMonthCalendar': ({ date }, { user, world }) => liveDaysOf(world, liveHours, user, date),
  '/live/classLiveList': ({ class_id }, { me, world }) => classLessonsOf(world, liveHours, me(), class_id),
  '/live/getLiveUser': (_, { me }) => roomUserOf(me()),
  // The demo imitates the vendor's rooms, and accepts any text as a sign or a token.
  '/live/getSign': ({ room_id, user_number }, { me, world }) => {
    admitToRoom(world, liveHours, me(), room_id)
    admitAs(me(), user_number)
    return { sign: randomUUID() }
  },
  '/live/getBjyToken': ({ room_id }, { me, world }) => {
    admitToRoom(world, liveHours, me(), room_id)
    // Comes after the admission, so a refused request doesn't count as attendance.
    attendRecording(world.library, me(), room_id)
    return { token: randomUUID() }
  },
}
