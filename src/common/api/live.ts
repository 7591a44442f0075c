import { family } from './endpoint'
import type { Loose, Maybe, Paging } from './records'

/** The account of the signed-in user in the vendor's live rooms. */
export interface LiveRoomUser {
  bjy_user_id: Loose
  nickname: string
  avatar: string
}

export interface LiveLesson {
  id: number
  class_id: number
  liveClass: { name: string }
  /** 2: the room uses the vendor's triple template, anything else: the professional one. */
  type: Loose
  type_str: string
  title: string
  live_time: string
  /** 0 if there is no teacher. */
  main_teacher_id?: Loose
  mainTeacher?: Maybe<{ avatar: string; nickname: string }>
  room_id: Loose
  /** 1: the live room is open, 0: it isn't open yet, below 0: it is over. */
  is_join: Loose
  live_status: Loose
  live_status_str: string
  /** 100 if the recording can be played. */
  playback_status: Loose
  playback_status_str: string
  /** Only for the lessons in the current group of a class. */
  class_status?: Loose
  video?: Maybe<{ video_length: string }>
  baijiayun_user: LiveRoomUser
}

interface RoomEntry {
  room_id: Loose
  user_name: string
  user_number: Loose
  user_avatar: string
  /** The role of a student. */
  user_role: 0
  group_id?: 0
}

export interface LivePaths {
  '/live/getLiveUser': () => LiveRoomUser
  '/live/getSign': (sent: RoomEntry) => { sign: string }
  '/live/getBjyToken': (sent: { room_id: Loose }) => { token: string }
  /** `date` is a month, such as 2025-03. */
  '/live/getMonthCalendar': (sent: { date: string }) => { date: string; is_live: Loose }[]
  /** The lessons of a class by the labels of their groups. "now" is the current group. */
  '/live/classLiveList': (sent: { class_id: Loose }) => Record<string, LiveLesson[]>
  '/live/list': (sent: Paging & { date: string }) => LiveLesson[]
}

const endpoint = family<LivePaths>()

export const apiLiveGetLiveUser = endpoint('/live/getLiveUser', { delay: 2000 })
export const apiLiveGetSign = endpoint('/live/getSign')
export const apiLiveGetBjyToken = endpoint('/live/getBjyToken')
export const apiLiveGetMonthCalendar = endpoint('/live/getMonthCalendar', { login: false })
export const apiLiveClassLiveList = endpoint('/live/classLiveList')
export const apiLiveList = endpoint('/live/list')
