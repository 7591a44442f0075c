// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest'
import { createApp, h } from 'vue'
import { apiScheduleIndexThirdarea, type CampusRecord } from '@/common/api/scheduleIndex'
import { requestLocationAccess } from '@/platform/location'
import { visitPhoneSettings } from '@/platform/phoneSettings'
import AddresscityPopup from './AddresscityPopup.vue'

// The automatic mocks return undefined, so `beforeEach` gives the calls their usual answers.
vi.mock('@/common/api/scheduleIndex')
vi.mock('@/platform/location')
vi.mock('@/platform/phoneSettings')

const campus = { id: 7, name: '大理校区', distance: '', comment_score: '4', comment_count: 36 } as CampusRecord

// Some tests replace these answers for good, such as granting access to the location, so they are
// set again before each test.
beforeEach(() => {
  vi.mocked(apiScheduleIndexThirdarea).mockResolvedValue([{ id: 1, code: '530000', name: '云南省' }])
  vi.mocked(requestLocationAccess).mockResolvedValue(false)
})

/** Opens the sheet. `emitted` collects the values of all its events. */
async function openSheet() {
  const emitted: unknown[] = []
  const element = document.createElement('div')
  const onEmit = (what: unknown) => void emitted.push(what)
  // The props are fixed, so the sheet stays open even after it has emitted false for `visible`.
  createApp(() =>
    h(AddresscityPopup, {
      visible: true,
      data: [campus],
      onConfirm: onEmit,
      onSearchTo: onEmit,
      'onUpdate:visible': onEmit,
    }),
  ).mount(element)

  const flushPromises = () => new Promise((resolve) => setTimeout(resolve))
  const buttons = () => [...element.querySelectorAll('button')]
  await flushPromises()
  return {
    emitted,
    buttons: () => buttons().map(({ textContent }) => textContent!.trim()),
    // Several buttons can contain the same label, because the first button shows the chosen region
    // and the list offers it too. The default of -1 takes the last match, and 0 takes the first.
    async tap(label: string, place = -1) {
      buttons()
        .filter(({ textContent }) => textContent!.includes(label))
        .at(place)!
        .click()
      await flushPromises()
    },
  }
}

it('emits the region to search in, then the campus, then that it closes', async () => {
  const { emitted, tap, buttons } = await openSheet()
  await tap('云南省')
  expect(buttons()[0]).toBe('云南省')
  await tap('取消')
  expect(buttons()[0]).toBe('云南省')
  await tap('全部地区')
  expect(buttons()[0]).toBe('全部地区')
  await tap('大理校区')
  // A region is emitted as its code, and "全部地区" as '0'. The tap on "取消" adds no value.
  expect(emitted).toEqual(['530000', '0', campus, false])
})

it('offers only “all regions” when the others fail to load, and loads them again when the user opens the list', async () => {
  // Only the first load fails. The next one gets the answer from `beforeEach`, which is how "云南省"
  // can appear later.
  vi.mocked(apiScheduleIndexThirdarea).mockRejectedValueOnce(new Error())
  const { emitted, tap } = await openSheet()
  await tap('全部地区')
  await tap('全部地区', 0)
  await tap('云南省')
  expect(emitted).toEqual(['0', '530000'])
})

it('offers to turn on the location until the user has allowed it in the phone settings', async () => {
  const { tap, buttons } = await openSheet()
  await tap('去开启')
  expect(buttons()).toContain('去开启')
  // On the first tap the mocked visit changed nothing, so the button stayed. Now access is granted
  // during the visit, so the button disappears only if the component asks for access again
  // afterwards.
  vi.mocked(visitPhoneSettings).mockImplementation(async () => {
    vi.mocked(requestLocationAccess).mockResolvedValue(true)
  })
  await tap('去开启')
  expect(buttons()).not.toContain('去开启')
})
