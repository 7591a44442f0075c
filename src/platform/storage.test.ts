// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest'
import { storage } from './storage'

const write = vi.spyOn(Storage.prototype, 'setItem')

beforeEach(() => {
  vi.useFakeTimers()
  write.mockClear()
})

function type(text: string) {
  for (let end = 1; end <= text.length; end++) {
    storage.setSoon('appname', text.slice(0, end))
    vi.advanceTimersByTime(100)
  }
}

it('writes what the user types twice a second, and the rest when they leave the app', () => {
  type('twelve chars')
  expect(write).toHaveBeenCalledTimes(2)
  expect(storage.get('appname')).toBe('twelve chars')
  dispatchEvent(new Event('pagehide'))
  expect(localStorage.appname).toBe('"twelve chars"')
})

it('lets the user go on typing when the storage is full', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  write.mockImplementationOnce(() => {
    throw new Error('QuotaExceededError')
  })
  type('ten chars.')
  expect(log).toHaveBeenCalledOnce()
  expect(localStorage.appname).toBe('"ten chars."')
})

it('clears everything but the values to keep, also those that are still waiting', () => {
  storage.set('token', 'A')
  storage.setSoon('drafts', [{ text: 'a' }])
  storage.clear('drafts')
  expect({ ...localStorage }).toEqual({ drafts: '[{"text":"a"}]' })
})

it('keeps in memory what the phone refuses to store', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  write.mockImplementation(() => {
    throw new Error('QuotaExceededError')
  })
  storage.set('token', 'A')
  storage.set('user_id', 1)
  storage.setSoon('appname', 'B')
  storage.clear('token', 'appname')
  const stored = () => [storage.get('token'), storage.get('user_id'), storage.get('appname')]
  expect(stored()).toEqual(['A', undefined, 'B'])
  storage.remove('token')
  expect(stored()).toEqual([undefined, undefined, 'B'])
})
