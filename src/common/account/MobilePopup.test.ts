// @vitest-environment happy-dom
import { createPinia } from 'pinia'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp, h, nextTick, ref } from 'vue'
import { apiLoginSendCode } from '@/common/api/login'
import { Refusal, RequestError } from '@/common/api/request'
import { apiUserBindMobile } from '@/common/api/user'
import { userStore } from '@/common/store/user_store'
import { showModal, showToast } from '@/platform/dialogs'
import MobilePopup from './MobilePopup.vue'

vi.mock('@/platform/dialogs', () => ({ showModal: vi.fn(), showToast: vi.fn() }))
vi.mock('@/common/api/login', () => ({ apiLoginSendCode: vi.fn() }))
vi.mock('@/common/api/user', () => ({ apiUserBindMobile: vi.fn() }))

const sendCode = vi.mocked(apiLoginSendCode)
const bindMobile = vi.mocked(apiUserBindMobile)

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.resetAllMocks()
})

/** Opens the sheet, and returns functions that use it as a user would. */
function openSheet() {
  const visible = ref(true)
  const element = document.body.appendChild(document.createElement('div'))
  const app = createApp(() =>
    h(MobilePopup, { visible: visible.value, 'onUpdate:visible': (now: boolean) => (visible.value = now) }),
  )
  const errors = vi.fn()
  app.config.errorHandler = errors
  app.use(createPinia()).mount(element)
  const reload = vi.spyOn(userStore(), 'init').mockImplementation(() => {})
  const flushPromises = () => vi.advanceTimersByTimeAsync(0)
  return {
    visible,
    errors,
    reload,
    message: () => element.querySelector('[role=status]')!.textContent!.trim(),
    async type(mobile: string, code: string) {
      const fields = element.querySelectorAll('input')
      for (const [at, text] of [mobile, code].entries()) {
        fields[at]!.value = text
        fields[at]!.dispatchEvent(new Event('input'))
      }
      await nextTick()
    },
    async tap(label: string) {
      const button = [...element.querySelectorAll('button')].find(({ textContent }) => textContent!.includes(label))
      button!.click()
      await flushPromises()
    },
  }
}

it.each([
  { answer: 2, agrees: false, sent: ['check'], isBound: true },
  { answer: '1', agrees: true, sent: ['check', 'bind'], isBound: true },
  { answer: 1, agrees: false, sent: ['check'], isBound: false },
  { answer: 3, agrees: true, sent: ['check'], isBound: false },
])(
  'when the check answers $answer and the user agrees to merge: $agrees',
  async ({ answer, agrees, sent, isBound }) => {
    const { visible, reload, type, tap } = openSheet()
    bindMobile.mockResolvedValue(answer)
    vi.mocked(showModal).mockImplementation(async () => {
      expect(visible.value).toBe(false)
      return agrees
    })
    await type('13800138000', '123456')
    await tap('确认')
    expect(bindMobile.mock.calls.map(([fields]) => fields.type)).toEqual(sent)
    expect(visible.value).toBe(false)
    expect(reload).toHaveBeenCalledTimes(isBound ? 1 : 0)
    expect(showToast).toHaveBeenCalledTimes(isBound ? 1 : 0)
  },
)

it('binds nothing when the accounts can’t be merged', async () => {
  const { errors, reload, type, tap } = openSheet()
  const failure = new RequestError('账号无法合并')
  bindMobile.mockResolvedValueOnce(1).mockRejectedValueOnce(failure)
  vi.mocked(showModal).mockResolvedValue(true)
  await type('13800138000', '123456')
  await tap('确认')
  expect(errors.mock.calls[0]![0]).toBe(failure)
  expect(reload).not.toHaveBeenCalled()
  expect(showToast).not.toHaveBeenCalled()
})

it.each([
  [new RequestError('验证码错误'), '验证码错误'],
  [new Refusal(), ''],
])('stays open when the check fails: %s', async (failure, text) => {
  const { visible, message, type, tap } = openSheet()
  bindMobile.mockRejectedValue(failure)
  await type('13800138000', '123456')
  await tap('确认')
  expect(visible.value).toBe(true)
  expect(message()).toBe(text)
})

it('merges the number that was checked, and checks it once', async () => {
  const { type, tap } = openSheet()
  let arrive!: (answer: number) => void
  bindMobile.mockImplementationOnce(() => new Promise((resolve) => (arrive = resolve)))
  vi.mocked(showModal).mockResolvedValue(true)
  await type('13800138000', '123456')
  await tap('确认')
  await tap('确认')
  await type('13900139000', '123456')
  arrive(1)
  await vi.advanceTimersByTimeAsync(0)
  expect(bindMobile.mock.calls.map(([{ mobile, type }]) => `${type} ${mobile}`)).toEqual([
    'check 13800138000',
    'bind 13800138000',
  ])
})

it.each([
  ['', '', '获取验证码', '请输入11位手机号'],
  ['', '', '确认', '请输入手机号'],
  ['1380013800', '123456', '确认', '请输入11位手机号'],
  ['13800138000', '', '确认', '请输入短信验证码'],
])('with "%s" and "%s" typed, %s says %s', async (mobile, code, button, text) => {
  const { message, type, tap } = openSheet()
  await type(mobile, code)
  await tap(button)
  expect(message()).toBe(text)
  expect(sendCode).not.toHaveBeenCalled()
  expect(bindMobile).not.toHaveBeenCalled()
})

it('empties the line three seconds after each message', async () => {
  const { message, tap } = openSheet()
  await tap('确认')
  await vi.advanceTimersByTimeAsync(2000)
  await tap('获取验证码')
  expect(message()).toBe('请输入11位手机号')
  await vi.advanceTimersByTimeAsync(1000)
  expect(message()).toBe('')
})
