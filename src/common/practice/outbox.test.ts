import { expect, it } from 'vitest'
import type { Answer } from '@/common/api/question'
import { bareEntry, type QuestionItem } from './entry'
import { createOutbox } from './outbox'

const settled = () => new Promise((resolve) => setTimeout(resolve))

/** An outbox whose posts end when the test says so. */
function slowOutbox() {
  const posts: { sent: string; arrive(): void; fail(): void }[] = []
  const outbox = createOutbox(
    ({ id }, answer) =>
      new Promise<void>((arrive, fail) =>
        posts.push({ sent: `${id}:${answer}`, arrive, fail: () => fail(new Error()) }),
      ),
  )
  const write = (entry: QuestionItem, input: Answer) => outbox.keep(Object.assign(entry, { input }))
  return { ...outbox, write, posts, sent: () => posts.map(({ sent }) => sent) }
}

it('sends one question’s answers in their order, also after a failure, and lets no other question wait', async () => {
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
  await settled()
  expect(sent()).toEqual(['1:A', '2:C'])
  posts[0]!.fail()
  await settled()
  expect(sent()).toEqual(['1:A', '2:C', '1:B'])
})

it('keeps an answer that was changed while the one before was on its way', async () => {
  const { write, send, posts, waiting } = slowOutbox()
  const entry = bareEntry({ id: 1 })
  write(entry, ['A'])
  void send(entry)
  expect(waiting()).toEqual([])
  write(entry, ['B'])
  posts[0]!.arrive()
  await settled()
  expect(waiting()).toEqual([entry])
})

it('flushes by waiting for what is under way and sending what is missing, and fails while one answer can’t be sent', async () => {
  const { write, send, flush, posts, sent } = slowOutbox()
  const [slow, left] = [bareEntry({ id: 1 }), bareEntry({ id: 2 })]
  write(slow, ['A'])
  write(left, ['B'])
  send(slow).catch(() => {})

  const failing = expect(flush()).rejects.toThrow()
  posts[0]!.fail()
  await settled()
  posts[1]!.arrive()
  posts[2]!.fail()
  await failing

  const flushing = flush()
  await settled()
  posts[3]!.arrive()
  await flushing
  expect(sent()).toEqual(['1:A', '1:A', '2:B', '2:B'])
})

it('doesn’t end a flush without an answer that set out meanwhile and failed', async () => {
  const { write, send, flush, posts, sent } = slowOutbox()
  const [slow, late] = [bareEntry({ id: 1 }), bareEntry({ id: 2 })]
  write(slow, ['A'])
  write(late, ['B'])
  void send(slow)

  const failing = expect(flush()).rejects.toThrow()
  send(late).catch(() => {})
  posts[0]!.arrive()
  await settled()
  posts[1]!.fail()
  await settled()
  expect(sent()).toEqual(['1:A', '2:B', '2:B'])
  posts[2]!.fail()
  await failing
})
