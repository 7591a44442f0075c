import { expect, it } from 'vitest'
import type { BookingPreview } from '@/common/api/ScheduleCourse'
import { lessonTime, requestFor, seatCounts, summaryOf } from './bookingRequest'

it.each([
  ['as many seats as are free', { class_type: 0, single_seat: 0, rest_number: '3' }, [1, 2, 3]],
  [
    'the maximum for one booking, even if fewer are free',
    { class_type: '0', single_seat: '2', rest_number: 1 },
    [1, 2],
  ],
  ['no seats', { class_type: 2, single_seat: 0, rest_number: 0 }, []],
  ['one seat in a private lesson', { class_type: '1', single_seat: 4, rest_number: 9 }, [1]],
])('offers %s', (_, preview, counts) => {
  expect(seatCounts(preview)).toEqual(counts)
})

it.each([
  ['09:05', '09:05~11:05'],
  ['23:00', '23:00~25:00'],
])('a private lesson that starts at %s is shown as %s', (start, text) => {
  expect(lessonTime(start)).toBe(text)
})

it.each([
  [0, ['节数:共1节课', '时间:2026-03-02 09:00-10:30']],
  [1, ['节数:共1节课', '时间:2026-03-02 ']],
  ['2', ['节数:共12节课', '时间:2026-03-02 09:00-10:30']],
])('a class of type %s has the summary %j', (class_type, lines) => {
  const hours = { class_time_date: '2026-03-02', start_time: '09:00', end_time: '10:30' }
  const preview = { ...hours, class_type, ctable: { class_time_count: 12 } } as unknown as BookingPreview
  expect(summaryOf(preview)).toEqual(lines)
})

const choices = { seats: 2, cardId: 0, notes: '靠前坐', payType: 'wx', shareId: '7' } as const

it.each([
  ['money', 0, choices, { card_id: 0, pay_method: 1, start_time: '' }],
  ['a card', 2, { ...choices, cardId: 7 }, { card_id: 7, pay_method: 2, start_time: '' }],
  ['a time', 1, { ...choices, start: '21:30' }, { card_id: 0, pay_method: 1, start_time: '21:30' }],
  ['no time', 1, choices, { card_id: 0, pay_method: 1 }],
])('the request for an order with %s', (_, class_type, chosen, differences) => {
  const sent = JSON.parse(JSON.stringify(requestFor({ id: '5', is_hole: 0 }, { class_type }, chosen)))
  const always = {
    id: '5',
    is_hole: 0,
    number: 2,
    pay_type: 'wx',
    paymethod: 'wx',
    share_id: '7',
    buyer_notes: '靠前坐',
    isgzh: 0,
  }
  expect(sent).toEqual({ ...always, ...differences })
})
