// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { fileTypeOf, fileName, webAddresses, canAdd, type Attachment, type AttachmentKind } from './attachments'

it.each<[held: AttachmentKind[], image: boolean, file: boolean]>([
  [[], true, true],
  [['image'], true, false],
  [['image', 'image', 'image', 'image'], true, false],
  [['file'], false, false],
])('after adding %j, the user can add a picture: %s, a file: %s', (kinds, image, file) => {
  const held = kinds.map((kind): Attachment => ({ kind, url: '', name: '' }))
  expect([canAdd('image', held), canAdd('file', held)]).toEqual([image, file])
})

it.each([
  ['https://files.example/a.jpeg', 'picture'],
  ['/bucket/a.png?size=2', 'picture'],
  ['/bucket/a.PNG', 'document'],
  ['/bucket/a.mp3', 'sound'],
  ['/bucket/a.mp4', 'video'],
  ['/bucket/a.MP4', 'document'],
  ['/bucket/a.docx', 'document'],
  ['/bucket/a', 'document'],
])('%s shows as a %s', (address, type) => {
  expect(fileTypeOf(address)).toBe(type)
})

it.each([
  ['https://files.example/user/7/%E6%99%A8%E8%AF%BB.mp3?sign=a/b', '晨读.mp3'],
  ['/bucket/背到100%.pdf', '背到100%.pdf'],
])('%s is called %s', (address, name) => {
  expect(fileName(address)).toBe(name)
})

it('keeps web addresses, and drops those that would run a script or read files of the phone', () => {
  const safe = ['https://files.example/a.png', 'HTTP://files.example/a.mp4', '/bucket/a.pdf', '//files.example/a.mp3']
  const unsafe = [' javascript:alert(1)//a.png', 'data:text/html,a.pdf', 'file:///data/keys.mp4', 'https://', '', null]
  expect(webAddresses([...unsafe, ...safe])).toEqual(safe)
})
