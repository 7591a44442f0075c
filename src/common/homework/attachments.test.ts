import { expect, it } from 'vitest'
import { faceOf, takes, type Attachment, type AttachmentKind } from './attachments'

it.each<[held: AttachmentKind[], image: boolean, file: boolean]>([
  [[], true, true],
  [['image'], true, false],
  [['image', 'image', 'image', 'image'], true, false],
  [['file'], false, false],
])('beside %j a picture may join: %s, a file: %s', (kinds, image, file) => {
  const held = kinds.map((kind): Attachment => ({ kind, url: '', name: '' }))
  expect([takes('image', held), takes('file', held)]).toEqual([image, file])
})

it.each([
  ['https://files.example/a.jpeg', 'picture'],
  ['/bucket/a.png?size=2', 'picture'],
  ['/bucket/a.PNG', 'document'],
  ['/bucket/a.mp3', 'sound'],
  ['/bucket/a.mp4', 'film'],
  ['/bucket/a.MP4', 'document'],
  ['/bucket/a.docx', 'document'],
  ['/bucket/a', 'document'],
])('%s shows as a %s', (address, face) => {
  expect(faceOf(address)).toBe(face)
})
