import { expect, it } from 'vitest'
import { classTypeName, hourText, type PrivateHour } from './classTimes'

it.each<[class_type: number | string, PrivateHour, text: string]>([
  [0, 'choice', '班课丨09:00-10:30'],
  ['1', 'choice', '私教丨自选时间'],
  [1, 'label', '私教丨一对一'],
  [1, 'hours', '私教丨09:00-10:30'],
  [2, 'label', '课包丨09:00-10:30'],
  [7, 'choice', '课包丨09:00-10:30'],
])('a class of type %s, with "%s" for private lessons, shows %s', (class_type, privateHour, text) => {
  const row = { class_type, start_time: '09:00', end_time: '10:30', title_pre: '一对一' }
  expect(`${classTypeName(class_type)}丨${hourText(row, privateHour)}`).toBe(text)
})
