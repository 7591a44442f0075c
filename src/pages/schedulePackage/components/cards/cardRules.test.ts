import { expect, it } from 'vitest'
import { rulesOf } from './cardRules'

const month = { card_type: '1', unit_str: '30天', activate_method: '1', allow_gift: '0', desc1: '', desc2: '' }

it('shows only the limits that a card has', () => {
  const card = {
    shops: [],
    limit_course_names: ['面试'],
    teacher_name: [],
    limit_weeks: '',
    limit_times: ['9-12', '14-18'],
  }
  expect(rulesOf({ ...month, card })).toEqual([
    { label: '可约课程', lines: ['面试'] },
    { label: '可约时间', value: '9-12 | 14-18' },
    { label: '有效期', value: '30天' },
    { label: '激活方式', value: '首次使用激活' },
    { label: '是否赠课', value: '不支持赠课' },
  ])
})

it('shows the value and the notes of a card without limits', () => {
  const ten = { card_type: 2, unit_str: 10, activate_method: 2, allow_gift: 1, desc1: '', desc2: '请提前预约' }
  expect(rulesOf(ten)).toEqual([
    { label: '面额', value: '10' },
    { label: '激活方式', value: '购买立即激活' },
    { label: '是否赠课', value: '支持赠课' },
    { label: '约课须知', lines: ['请提前预约'] },
  ])
})
