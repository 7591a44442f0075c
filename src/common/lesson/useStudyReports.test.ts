import { createPinia, setActivePinia } from 'pinia'
import { afterEach, expect, it, vi } from 'vitest'
import { effectScope, shallowRef } from 'vue'
import { userStore } from '@/common/store/user_store'
import { reportAfterPlayer, useStudyReports } from './useStudyReports'

type Step = number | 'another user' | `end ${number}` | `wind ${number}` | `lesson ${number} from ${number}`

afterEach(() => void vi.useRealTimers())

function study(last_time: number | undefined, countsFromPlace: boolean, steps: Step[]) {
  const lesson = shallowRef<{ id: number; last_time?: number }>({ id: 1, last_time })
  const reports: string[] = []
  setActivePinia(createPinia())
  const scope = effectScope()
  scope.run(() => {
    const report = async (id: unknown, second: number) => reports.push(`${id}:${second}`)
    const { played, moved, ended } = useStudyReports(() => lesson.value, report, { countsFromPlace })
    for (const step of steps) {
      const [word, first, , second] = String(step).split(' ')
      if (word === 'end') ended(Number(first))
      else if (word === 'wind') moved(Number(first))
      else if (word === 'another') userStore().$reset()
      else if (word === 'lesson') lesson.value = { id: Number(first), last_time: Number(second) }
      else played(Number(step))
    }
  })
  scope.stop()
  return reports
}

it.each<[string, number | undefined, boolean, Step[], string[]]>([
  ['a video goes on at 120', 120, true, [120.2, 124.9, 125.1], ['1:125', '1:125']],
  ['a sound goes on at 300', 300, false, [300.4, 304], ['1:300', '1:304']],
  ['back and forth', 0, true, [200, 50, 204.9, 205], ['1:200', '1:205', '1:205']],
  ['a sound ends early after a report', 0, false, [410, 'end 412.8'], ['1:410', '1:412', '1:412']],
  ['a video that was seen to its end starts from the beginning', 179, true, [0.2, 5.1], ['1:5', '1:5']],
  ['the slider moves during a pause', 0, true, [101, 'wind 150'], ['1:101', '1:150']],
  ['never played', 90, true, [], ['1:90']],
  ['never played, and never before', undefined, true, [], ['1:0']],
  ['somebody else signs in above the lesson', 0, true, [7, 'another user', 20, 'end 30'], ['1:7']],
  ['another lesson in the same player', 0, true, [7, 9, 'lesson 2 from 30', 31], ['1:7', '2:31', '2:31']],
  ['another lesson, unplayed', 0, true, [7, 9, 'lesson 2 from 30'], ['1:7', '2:30']],
])('%s', (_, last_time, countsFromPlace, steps, reports) => {
  expect(study(last_time, countsFromPlace, steps)).toEqual(reports)
})

it('reports a text three seconds after a player whose report gets no answer', async () => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  const player = effectScope()
  player.run(() =>
    useStudyReports(
      () => ({ id: 1 }),
      () => new Promise(() => {}),
    ),
  )
  const reportText = vi.fn(async () => {})
  void reportAfterPlayer(reportText)
  player.stop()
  await vi.advanceTimersByTimeAsync(2900)
  expect(reportText).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(100)
  expect(reportText).toHaveBeenCalled()
})
