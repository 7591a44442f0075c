/*
 * Compares whole query strings, so the order of the fields counts as much as the escaping.
 */
import { expect, it } from 'vitest'
import { playbackQuery, playerQuery, roomQuery } from './webQueries'

/**
 * The "/", "+" and "=" of the signature must come through unchanged, as the web pages expect.
 */
const room = { room_id: 7, user_number: 12, user_name: '小林', user_avatar: 'https://a.example/1.png', sign: 's/+=' }

// A "%" is escaped in written texts but not in tokens: "50%" becomes "50%25", while "t#%2B"
// becomes "t%23%2B". In the avatar, `encodeURI` leaves "&" and "#" alone, so they are escaped
// once, afterwards.
it.each([
  [playbackQuery({ id: 7, token: 'a+b/%3D' }), 'classid=7&session_id=0&token=a+b/%3D&dsp=1&disable_ppt_animate=1'],
  [
    playerQuery({ id: 3, title: '买一&送一 #2：涨了50%', video_id: 'v&1', token: 't#%2B', m_id: 1 }),
    'id=3&title=买一%26送一 %232：涨了50%25&video_id=v%261&token=t%23%2B&m_id=1',
  ],
  [playerQuery({ id: 3, m_id: 1 }), 'id=3&title=&video_id=&token=&m_id=1'],
  [
    roomQuery({ ...room, user_name: null, user_avatar: null }),
    'room_id=7&user_number=12&user_name=&user_avatar=&sign=s/+=',
  ],
  [roomQuery(room), 'room_id=7&user_number=12&user_name=小林&user_avatar=https://a.example/1.png&sign=s/+='],
  [
    roomQuery({ ...room, user_name: 'A&sign=0 100%', user_avatar: 'https://a.example/头 像.png?w=1&h=1#x' }),
    'room_id=7&user_number=12&user_name=A%26sign=0 100%25' +
      '&user_avatar=https://a.example/%E5%A4%B4%20%E5%83%8F.png?w=1%26h=1%23x&sign=s/+=',
  ],
])('the query of a web page is %s', (query, told) => {
  expect(query).toBe(`?${told}`)
})
