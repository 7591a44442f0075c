import { afterEach, expect, it, vi } from 'vitest'
import { formatMonthLabel, formatToday, getWeekdayName } from './dates'
import { daysText, hoursText, minutesText } from './durations'
import { fixRichTextImages } from './fixRichTextImages'
import { buildQuery } from './goPage'
import { hexToRgba, isHexColor } from './hexToRgba'
import { getSceneParam } from './sceneParam'
import { getFileExtension, getRateBubbleOffset, maskNickname, mobileDigits } from './texts'

afterEach(() => vi.useRealTimers())

it.each([
  [hexToRgba('#FA6234', 0.1), 'rgba(250, 98, 52, 0.1)'],
  [hexToRgba(' #fff '), 'rgba(255, 255, 255, 1)'],
  [hexToRgba('f60', 1.5), 'rgb(255, 102, 0)'],
  [hexToRgba(''), undefined],
  [isHexColor('#FA6234'), true],
  [isHexColor('red'), false],
  [isHexColor(null), false],
  [isHexColor(1), false],
  [isHexColor('rgb(250, 98, 52)'), false],
  [maskNickname('张😀丰🌸'), '张😀***🌸'],
  [mobileDigits('+86 138-0013 8000'), '13800138000'],
  [mobileDigits('0086 13800138000'), '13800138000'],
  [mobileDigits('861380013800'), '861380013800'],
  [mobileDigits('138001380001'), '13800138000'],
  [getFileExtension('https://a.com/b/file.mp4?t=1'), 'mp4'],
  [getFileExtension('https://a.com/b/notes.PDF'), 'PDF'],
  [getFileExtension('https://a.com/b'), ''],
  [getRateBubbleOffset(40), 0],
  [getRateBubbleOffset(40.5), 28],
  [getRateBubbleOffset('60.01'), 55],
  [getRateBubbleOffset(101), undefined],
  [getWeekdayName('2025-03-02'), '星期日'],
  [formatMonthLabel('2025-3-8'), '2025年3月'],
  [minutesText(7200), '120:00'],
  [hoursText(725), '00:12:05'],
  [hoursText(360_000), '100:00:00'],
  [daysText(90_061), '1天01:01:01'],
  [daysText(86_400), '1天00:00:00'],
  [daysText(3599), '00:59:59'],
  [
    buildQuery({ id: 1, title: '导游 & 法规', shareId: undefined }),
    '?id=1&title=%E5%AF%BC%E6%B8%B8%20%26%20%E6%B3%95%E8%A7%84',
  ],
  [buildQuery({ shareId: undefined }), ''],
  [getSceneParam('id=12&shareId=7', 'shareId'), '7'],
  [getSceneParam(undefined, 'id'), undefined],
])('%# gives %s', (result, expected) => {
  expect(result).toBe(expected)
})

it('writes today in both styles', () => {
  vi.useFakeTimers({ now: new Date(2025, 0, 9, 7) })
  expect([formatToday(), formatToday(1)]).toEqual(['2025-01-09', '2025年01月09日'])
})

it.each([
  [
    '<img src="a.png" style="width: 800px; height: 400px">',
    'width: 1200rpx; max-width: 100% !important; height: 600rpx;',
  ],
  ['<img src="a.png" width="601" height="300" />', 'width: 1200rpx; max-width: 100% !important; height: 599rpx;'],
  ['<IMG src="a.png" data-width="300px">', 'width: 600rpx; max-width: 100% !important;'],
  ['<img src="a.png" height="200">', 'max-width: 100% !important; height: auto;'],
  ['<img src="a.png" style="width:0px">', 'max-width: 100% !important; height: auto;'],
  ['<img alt="x>0" width="300" style="line-height: 19px">', 'width: 600rpx; max-width: 100% !important;'],
  ['<img src="a.png" style="border-width: 1px; width: 300px">', 'width: 600rpx; max-width: 100% !important;'],
  ['<img src="a.png" style="max-width: 150px; max-height: 90px">', 'width: 300rpx; max-width: 100% !important;'],
  [
    '<img width="400" height="200" style="max-width: 150px">',
    'width: 300rpx; max-width: 100% !important; height: 150rpx;',
  ],
  [
    '<img width="400" height="200" style="max-width: 150px; height: 90px">',
    'width: 300rpx; max-width: 100% !important; height: 180rpx;',
  ],
  [
    '<img width="800" height="600" style="width: 300px; height: auto">',
    'width: 600rpx; max-width: 100% !important; height: 450rpx;',
  ],
  ['<img width="400" style="max-width: 150px">', 'width: 300rpx; max-width: 100% !important;'],
  ["<img src='a.png' alt=it's width=\"300\">", 'width: 600rpx; max-width: 100% !important;'],
])('%s gets only the style %s', (tag, style) => {
  const text = fixRichTextImages(`<p width="1">${tag}</p>`)
  expect(text).toContain(`style="${style}"/></p>`)
  expect(text.match(/style=/g)).toHaveLength(1)
  expect(text).toContain('<p width="1">')
})
