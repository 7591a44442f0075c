import { createPinia, setActivePinia } from 'pinia'
import { expect, it } from 'vitest'
import { storage } from '@/platform/storage'
import { useSceneParams } from './useSceneParams'

it.each([
  ['id=12&shareId=9', 7, '12'],
  ['id=0&shareId=9', 7, 7],
  ['shareId=9', 7, 7],
  ['shareId=9', undefined, undefined],
])('the scanned code "%s" and the property id %s give the id %s', (scene, id, opened) => {
  setActivePinia(createPinia())
  expect(useSceneParams({ scene, id })('id')).toBe(opened)
  expect(storage.get('share_id')).toBe('9')
})

it.each([{ shareId: '0' }, { shareId: 'undefined' }, { scene: 'shareId=undefined' }])(
  'keeps the stored sharer when a visitor has shared the link: %o',
  (link) => {
    setActivePinia(createPinia())
    storage.set('share_id', 9)
    expect(useSceneParams(link)('shareId')).toBeUndefined()
    expect(storage.get('share_id')).toBe(9)
  },
)
