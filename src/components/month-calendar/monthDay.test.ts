import { expect, it } from 'vitest'
import { monthDay } from './monthDay'

it.each([
  { month: '2025-03', weekstart: 0, first: '2025-02-23', last: '2025-04-05', cells: 42 },
  { month: '2015-02', weekstart: 0, first: '2015-02-01', last: '2015-03-07', cells: 35 },
  { month: '2025-01', weekstart: 0, first: '2024-12-29', last: '2025-02-01', cells: 35 },
  { month: '2024-12', weekstart: 7, first: '2024-12-01', last: '2025-01-04', cells: 35 },
  { month: '2024-11', weekstart: 0, first: '2024-10-27', last: '2024-12-07', cells: 42 },
  { month: '2024-12', weekstart: 1, first: '2024-11-25', last: '2025-01-05', cells: 42 },
  { month: '2024-02', weekstart: 6, first: '2024-01-27', last: '2024-03-01', cells: 35 },
])('fills the weeks of $month, which start on weekday $weekstart', ({ month, weekstart, first, last, cells }) => {
  const [year, number] = month.split('-').map(Number) as [number, number]
  const dates = monthDay(year, number, weekstart)
  const ownDays = dates.filter(({ isCurM }) => isCurM).map(({ day }) => day)

  expect(dates).toHaveLength(cells)
  expect([dates[0]!.day, dates.at(-1)!.day]).toEqual([first, last])
  expect(new Set(dates.map(({ day }) => day)).size).toBe(cells)
  expect(ownDays).toEqual(dates.map(({ day }) => day).filter((day) => day.startsWith(month)))
})
