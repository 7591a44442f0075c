import { expect, it } from 'vitest'
import { liveWebPage } from './liveWeb.ts'
import { signIn } from './rules/accounts.ts'
import { createWorld } from './seeds/world.ts'

it.each([
  ['player', true, '正在观看：李晓雯'],
  ['player', false, '正在观看：未登录'],
  ['room', true, '<h1>演示：直播间</h1>'],
])('%s, signed in: %s, says %s and runs nothing that it was sent', (name, isSignedIn, text) => {
  const world = createWorld('shop')
  const token = isSignedIn ? signIn(world.users[0]).token : undefined
  const page = liveWebPage(world, name, new URLSearchParams({ title: '<script>"a&b"</script>' }), token)
  expect(page).toContain(text)
  expect(page).toContain('<dd>&lt;script&gt;&quot;a&amp;b&quot;&lt;/script&gt;</dd>')
  expect(page).not.toContain(String(token))
})
