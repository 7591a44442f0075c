/*
 * Renders live-class pages from a fresh world and checks the viewer or teacher they show, and that
 * a title from the address comes out escaped.
 */
import { expect, it } from 'vitest'
import { liveWebPage } from './liveWeb.ts'
import { signIn } from './rules/accounts.ts'
import { createWorld } from './seeds/world.ts'

it.each([
  ['player', true, '正在观看：李晓雯'],
  ['player', false, '正在观看：未登录'],
  ['room', true, '主讲：林老师'],
])('the page "%s" (signed in: %s) shows %s and escapes markup from the address', (name, isSignedIn, text) => {
  const world = createWorld('shop')
  const token = isSignedIn ? signIn(world.users[0]).token : undefined
  const page = liveWebPage(
    world,
    name,
    new URLSearchParams({ title: '<script>"a&b"</script>', room_id: '78006101' }),
    token,
  )
  expect(page).toContain(text)
  expect(page).toContain('<h1>&lt;script&gt;&quot;a&amp;b&quot;&lt;/script&gt;</h1>')
  expect(page).not.toContain('<script>')
  // Without a token this looks for the word `undefined`, so a missing value must not be printed
  // either.
  expect(page).not.toContain(String(token))
})
