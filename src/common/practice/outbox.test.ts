import { expect, it } from 'vitest'
import type { Answer } from '@/common/api/question'
import { bareEntry, type QuestionItem } from './entry'
import { createOutbox } from './outbox'

const isGone = async () => false
const flushPromises = () => new Promise((resolve) => setTimeout(resolve))

/** An outbox whose requests the test answers by hand. */
function slowOutbox() {
  const posts: { sent: string; arrive(): void; fail(): void }[] = []
  const outbox = createOutbox(
    (id, answer) =>
      new Promise<void>((arrive, fail) =>
        posts.push({ sent: `${id}:${answer}`, arrive, fail: () => fail(new Error()) }),
      ),
  )
  const write = (entry: QuestionItem, input: Answer) => outbox.put(Object.assign(entry, { input }))
  return { ...outbox, write, posts, sent: () => posts.map(({ sent }) => sent) }
}

it('sends the answers to one question in order, also after a failure, and doesn’t delay other questions', async () => {
  const { write, send, posts, sent } = slowOutbox()
  const [first, second] = [bareEntry({ id: 1 }), bareEntry({ id: 2 })]
  for (const [entry, key] of [
    [first, 'A'],
    [first, 'B'],
    [second, 'C'],
  ] as const) {
    write(entry, [key])
    send(entry).catch(() => {})
  }
  await flushPromises()
  expect(sent()).toEqual(['1:A', '2:C'])
  posts[0]!.fail()
  await flushPromises()
  expect(sent()).toEqual(['1:A', '2:C', '1:B'])
})

it('keeps an answer that the user changed while the old one was being sent', async () => {
  const { write, send, posts, waiting } = slowOutbox()
  const entry = bareEntry({ id: 1 })
  write(entry, ['A'])
  void send(entry)
  expect(waiting()).toEqual([])
  write(entry, ['B'])
  posts[0]!.arrive()
  await flushPromises()
  expect(waiting()).toMatchObject([{ id: 1, input: ['B'] }])
})

it('`flush` waits for running requests, sends the missing answers, and fails if one can’t be sent', async () => {
  const { write, send, flush, posts, sent } = slowOutbox()
  const [slow, left] = [bareEntry({ id: 1 }), bareEntry({ id: 2 })]
  write(slow, ['A'])
  write(left, ['B'])
  send(slow).catch(() => {})

  const failing = expect(flush(isGone)).rejects.toThrow()
  posts[0]!.fail()
  await flushPromises()
  posts[1]!.arrive()
  await flushPromises()
  posts[2]!.fail()
  await failing

  const flushing = flush(isGone)
  await flushPromises()
  posts[3]!.arrive()
  await flushing
  expect(sent()).toEqual(['1:A', '1:A', '2:B', '2:B'])
})

it('`flush` sends an answer again that was sent and failed while it waited', async () => {
  const { write, send, flush, posts, sent } = slowOutbox()
  const [slow, late] = [bareEntry({ id: 1 }), bareEntry({ id: 2 })]
  write(slow, ['A'])
  write(late, ['B'])
  void send(slow)

  const failing = expect(flush(isGone)).rejects.toThrow()
  send(late).catch(() => {})
  posts[0]!.arrive()
  await flushPromises()
  posts[1]!.fail()
  await flushPromises()
  expect(sent()).toEqual(['1:A', '2:B', '2:B'])
  posts[2]!.fail()
  await failing
})

it('`flush` skips an answer whose question is gone, and tries it again the next time', async () => {
  const { write, flush, posts, sent } = slowOutbox()
  write(bareEntry({ id: 1 }), ['A'])
  for (const count of [1, 2]) {
    const flushing = flush(async () => true)
    await flushPromises()
    expect(sent()).toHaveLength(count)
    posts[count - 1]!.fail()
    await flushing
  }
})

it.each([
  ['before', ['load', 'write', 'send', 'arrive'], true],
  ['while it was being sent', ['write', 'send', 'load', 'arrive'], true],
  ['after its arrival', ['write', 'send', 'arrive', 'load'], false],
] as const)('an answer is newer than those of a load that began %s: %s', async (_, steps, isNewer) => {
  const { write, send, beginLoad, posts } = slowOutbox()
  const entry = bareEntry({ id: 1 })
  let compare!: ReturnType<typeof beginLoad>
  const step = {
    load: () => (compare = beginLoad()),
    write: () => write(entry, ['A']),
    send: () => void send(entry),
    arrive: () => posts[0]!.arrive(),
  }
  for (const name of steps) {
    step[name]()
    await flushPromises()
  }
  expect(compare(entry)).toBe(isNewer)
})

it.each([
  ['nothing', [], true],
  ['nothing, and says null', null as never, true],
  ['the answer that the user changed', ['A'], true],
  ['an answer of this phone, whose reply was lost', ['C', 'B'], true],
  ['an answer of another device', ['D'], false],
])('if the server has %s, the unsent one is newer: %s', async (_, answer, isNewer) => {
  const { write, send, beginLoad, posts, has } = slowOutbox()
  const entry = bareEntry({ id: 1 })
  beginLoad()(entry, ['A'])
  write(entry, ['B', 'C'])
  send(entry).catch(() => {})
  posts[0]!.fail()
  write(entry, ['B'])
  await flushPromises()
  expect([beginLoad()(entry, answer), has(entry)]).toEqual([isNewer, isNewer])
})

it('drops an answer that fails to arrive, if a load during the sending has found a newer one from another device', async () => {
  const { write, send, beginLoad, posts, has } = slowOutbox()
  const entry = bareEntry({ id: 1 })
  beginLoad()(entry, [])
  write(entry, ['A'])
  send(entry).catch(() => {})
  expect(beginLoad()(entry, ['D'])).toBe(true)
  posts[0]!.fail()
  await flushPromises()
  expect([beginLoad()(entry, ['D']), has(entry)]).toEqual([false, false])
})

it('keeps a changed answer if a load that began before the last arrival has ended after it', async () => {
  const { write, send, beginLoad, posts } = slowOutbox()
  const entry = bareEntry({ id: 1 })
  beginLoad()(entry, [])
  const endLoad = beginLoad()
  write(entry, ['A'])
  void send(entry)
  posts[0]!.arrive()
  await flushPromises()
  endLoad(entry, [])
  write(entry, ['B'])
  expect(beginLoad()(entry, ['A'])).toBe(true)
})

it('keeps the last of several quick answers if the phone loads the app again before all have arrived', () => {
  const { write, send, beginLoad, find } = slowOutbox()
  const entry = bareEntry({ id: 1 })
  beginLoad()(entry, [])
  for (const key of ['t', 'f', 't']) {
    write(entry, [key])
    void send(entry)
  }
  const reloaded = createOutbox(async () => {}, [find(entry)!])
  expect(reloaded.beginLoad()(entry, ['f'])).toBe(true)
})
