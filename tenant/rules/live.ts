import type { LiveLesson, LiveRoomUser } from '../../src/common/api/live'
import type { Loose } from '../../src/common/api/records'
import type { LiveEnding, LiveHour } from '../state/live.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { mayStudy } from './access.ts'
import { hour } from './dates.ts'
import { wareOf } from './products.ts'
import { isSame, Refused } from './rows.ts'

type LiveState = Pick<
  LiveLesson,
  'live_status' | 'live_status_str' | 'playback_status' | 'playback_status_str' | 'class_status'
>

const state = (
  [live_status, live_status_str]: [number, string],
  [playback_status, playback_status_str]: [number, string],
  class_status = 0,
): LiveState => ({ live_status, live_status_str, playback_status, playback_status_str, class_status })

const ahead = state([0, '未开播'], [0, '暂无回放'])
const running = state([1, '直播中'], [0, '暂无回放'], 1)
const endings: Record<LiveEnding, LiveState> = {
  recorded: state([2, '已结束'], [100, '可回放']),
  processing: state([2, '已结束'], [20, '回放生成中']),
  cancelled: state([0, '已取消'], [0, '暂无回放']),
  // the teacher has forgotten to close the room
  overrun: state([1, '未下课'], [100, '可回放'], 1),
}

const startOf = ({ day, hour: at = new Date().getHours() }: LiveHour) => hour(24 * day + at) * 1000
const endOf = (lesson: LiveHour) => startOf(lesson) + lesson.minutes * 60_000
const dateOf = (lesson: LiveHour) => new Date(startOf(lesson)).toLocaleDateString('sv')
const timeOf = (moment: number) => new Date(moment).toLocaleTimeString('sv').slice(0, 5)

const hasPlace = (world: World, user: User, { product, isOthers }: LiveHour) =>
  !isOthers && mayStudy(world, user, wareOf(world, product))

/** The user's number in the system that runs the live rooms. */
const numberOf = ({ record }: User) => 7_000_000 + Number(record.id)

export const roomUserOf = (user: User): LiveRoomUser => ({
  bjy_user_id: numberOf(user),
  nickname: user.record.nickname ?? '',
  avatar: user.record.avatar ?? '',
})

function progressOf(lesson: LiveHour): { is_join: number } & LiveState {
  if (Date.now() < startOf(lesson)) return { is_join: 0, ...ahead }
  if (Date.now() < endOf(lesson)) return { is_join: 1, ...running }
  return { is_join: -1, ...endings[lesson.ending] }
}

function liveLessonOf(world: World, user: User, lesson: LiveHour): LiveLesson {
  const { id, room, product, title, minutes, teacher } = lesson
  const { name, max_users } = wareOf(world, product).product
  const progress = progressOf(lesson)
  return {
    id,
    class_id: product,
    liveClass: { name },
    type: max_users ? 2 : 1,
    type_str: max_users ? '小班课' : '大班课',
    title,
    live_time: `${dateOf(lesson)} ${timeOf(startOf(lesson))}-${timeOf(endOf(lesson))}`,
    main_teacher_id: teacher ? 1 : 0,
    mainTeacher: teacher ?? null,
    room_id: room,
    ...progress,
    // With 2, the app shows no button: the user has no place in this lesson.
    ...(!hasPlace(world, user, lesson) && { is_join: 2 }),
    video: progress.playback_status === 100 ? { video_length: `${minutes}分钟` } : null,
    baijiayun_user: roomUserOf(user),
  }
}

const inOrder = (lessons: readonly LiveHour[]) => [...lessons].sort((a, b) => startOf(a) - startOf(b))

/** All lessons of the classes that the user has access to. */
const ownHours = (world: World, lessons: readonly LiveHour[], user?: User) =>
  inOrder(lessons).filter(({ product }) => mayStudy(world, user, wareOf(world, product)))

export const lessonsOn = (world: World, lessons: readonly LiveHour[], user: User, date: string) =>
  ownHours(world, lessons, user)
    .filter((lesson) => dateOf(lesson) === date)
    .map((lesson) => liveLessonOf(world, user, lesson))

/** Every day of a month (2025-03), and whether the user has lessons on it. */
export function liveDaysOf(world: World, lessons: readonly LiveHour[], user: User | undefined, month: string) {
  const dates = new Set(ownHours(world, lessons, user).map(dateOf))
  const [year, number] = month.split('-').map(Number)
  return Array.from({ length: new Date(year, number, 0).getDate() || 0 }, (_, index) => {
    const date = new Date(year, number - 1, index + 1).toLocaleDateString('sv')
    return { date, is_live: Number(dates.has(date)) }
  })
}

/** The groups of a class's lessons. `days` is how many days from today a lesson takes place. */
const groups: [name: string, holds: (days: number) => boolean][] = [
  ['now', (days) => Math.abs(days) <= 1],
  ['后续课程', (days) => days > 1],
  ['往期课程', (days) => days < -1],
]

export function classLessonsOf(world: World, lessons: readonly LiveHour[], user: User, id: Loose) {
  const own = inOrder(lessons).filter(({ product }) => isSame(product, id))
  const grouped = groups.map(([name, holds]): [string, LiveLesson[]] => [
    name,
    own.filter(({ day }) => holds(day)).map((lesson) => liveLessonOf(world, user, lesson)),
  ])
  return Object.fromEntries(grouped.filter(([, rows]) => rows.length))
}

/** Refuses users who have no place in a room. For a recorded lesson of a course or a camp, `room` is the lesson's id. */
export function admitToRoom(world: World, lessons: readonly LiveHour[], user: User, room: Loose) {
  const live = lessons.find((each) => isSame(each.room, room))
  const filmed = world.library.lessons.find(({ id, file_type }) => file_type === 'live_video' && isSame(id, room))
  const isOpen = live ? hasPlace(world, user, live) : filmed && mayStudy(world, user, wareOf(world, filmed.product))
  if (!isOpen) throw new Refused('您没有该直播间的权限')
}

export function admitAs(user: User, number: Loose) {
  if (!isSame(number, numberOf(user))) throw new Refused('学员信息与登录账号不符')
}
