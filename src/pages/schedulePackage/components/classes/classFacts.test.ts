import { expect, it } from 'vitest'
import { factsOf, teachersOf, type ClassInFacts } from './classFacts'

const teacher = (nickname: string) => ({ nickname, avatar: '' })

const aClass: Omit<ClassInFacts, 'class_type'> = {
  class_time_date: '2026-03-02',
  start_time: '09:00',
  end_time: '10:30',
  duration: 90,
  ctable: { class_time_count: 12, start_date: '2026.03.02', end_date: '2026.04.08' },
  room: { name: '301教室', shop: { name: '翠湖校区', address: '翠湖南路64号' } },
  teacher: teacher('和志远'),
  assistant: [teacher('唐予安'), teacher('木青山')],
}

const place = ['翠湖南路64号', '翠湖校区301教室']
const teachers = ['和志远(主讲)', '唐予安(助教)']

it.each([
  [0, ['2026-03-02丨星期一丨09:00-10:30', '90分钟/节', ...place], teachers],
  [1, ['2026-03-02丨星期一', '90分钟/节', ...place], teachers],
  ['2', ['2026.03.02-2026.04.08', '90分钟/节'], []],
])('a class of type %s shows its time, its place and its teachers', (class_type, facts, people) => {
  const taughtClass = { ...aClass, class_type }
  expect(factsOf(taughtClass).map(({ value }) => value)).toEqual(facts)
  expect(teachersOf(taughtClass).map(({ nickname, part }) => nickname + part)).toEqual(people)
})

it('a class in a room without a name shows its campus', () => {
  const room = { ...aClass.room, name: null }
  expect(factsOf({ ...aClass, class_type: 0, room }).at(-1)?.value).toBe('翠湖校区')
})
