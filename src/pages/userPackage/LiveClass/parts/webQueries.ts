import type { Loose } from '@/common/api/records'

/**
 * The query for the web pages of live lessons. They expect values without encoding. Only "&" and "#" are escaped, because they
 * would cut the value off.
 */
const queryOf = (fields: Record<string, Loose | null | undefined>) =>
  '?' +
  Object.entries(fields)
    .map(
      ([name, value]) =>
        `${name}=${String(value ?? '')
          .replace(/&/g, '%26')
          .replace(/#/g, '%23')}`,
    )
    .join('&')

/** For texts that people have written. A "%" in them would look like the beginning of an escape. */
const written = (text?: string | null) => text?.replace(/%/g, '%25')

export const playbackQuery = ({ id, token }: { id?: Loose; token: string }) =>
  queryOf({ classid: id, session_id: 0, token, dsp: 1, disable_ppt_animate: 1 })

interface RecordedVideo {
  id?: Loose
  title?: string
  video_id?: Loose
  token?: string
  m_id: Loose
}

export const playerQuery = ({ id, title, video_id, token, m_id }: RecordedVideo) =>
  queryOf({ id, title: written(title), video_id, token, m_id })

interface RoomVisit {
  room_id?: Loose
  user_number: Loose
  user_name?: string | null
  user_avatar?: string | null
  sign: string
}

export const roomQuery = ({ room_id, user_number, user_name, user_avatar, sign }: RoomVisit) =>
  queryOf({ room_id, user_number, user_name: written(user_name), user_avatar: encodeURI(user_avatar ?? ''), sign })
