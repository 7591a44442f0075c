import { expect, it } from 'vitest'
import { optionHtml } from './optionHtml'

it.each([
  ['国办发[2013]10号|大理', '国办发[2013]10号|大理'],
  ['甲[img=/a.png]乙', '甲<img src="/a.png">乙'],
  ['[img=/a.png|120][img=][img=/b.png]', '<img src="/a.png"><img src="/b.png">'],
])('shows the pictures in %s', (content, html) => {
  expect(optionHtml(content)).toBe(html)
})
