import { computed, shallowRef } from 'vue'
import { apiUserUserSetting, type PracticeSettings } from '@/common/api/user'
import { isVisitorsLoad } from '@/common/store/lapses'
import { userStore } from '@/common/store/user_store'
import { unlessEmpty } from '@/common/utils/loose'
import { createQueue } from '@/common/utils/queue'
import { SilentStop } from '@/platform/errors'
import { storage } from '@/platform/storage'

/** The values of `practicemode` and `wrongPracticemode`. */
export const PracticeMode = { exam: 0, recite: 1, practise: 2 } as const

/** The values of the modes in the three trainings. They have no mode for practising, and their exam has its number. */
export const TrainingMode = { exam: 2, recite: 1 } as const

/** The fields that every saved record has. */
const general = {
  nightType: 0,
  nextQuestion: 0,
  autoAnswer: 0,
  practiceNum: 10,
  wrongNum: 10,
  practicetype: 0,
  practicemode: 2,
}

const defaults = {
  ...general,
  wrongPracticemode: 0,
  gwrongPracticeNum: 10,
  forgetPracticeNum: 10,
  forgetPracticemode: 2,
  weakPracticeNum: 10,
  weakPracticemode: 2,
  mindPracticeNum: 10,
  mindPracticemode: 2,
}

/** The settings as the app uses them: no field is missing, and no number is a string. */
export type Settings = PracticeSettings & typeof defaults

type Fields = Partial<PracticeSettings>

/** A setting that has a default. */
export type SettingName = keyof typeof defaults

export function readSettings(record: Fields = {}): Settings {
  const settings = { ...record, ...defaults }
  for (const name of Object.keys(defaults) as SettingName[]) {
    settings[name] = Number(record[name] ?? defaults[name])
  }
  return settings
}

/** No page offers fewer than ten questions, so a smaller count means that the setting is missing. A mode can be 0. */
const isMissing = (name: SettingName, record: Fields) => Number(record[name] ?? -1) < (name.endsWith('Num') ? 10 : 0)

function createService(visit: symbol) {
  const record = shallowRef<Fields>(storage.get('Question') ?? {})
  /** When the app asked for the record, or found it in the storage. */
  let askedAt = performance.now()
  /** Changes that the server doesn't have yet. They replace the values in its answers. */
  let unsaved: Fields = {}
  // A visitor has no record to load.
  let hasLoaded = !userStore().isLogin
  const isVisitors = () => isVisitorsLoad(askedAt)
  const isLoaded = () => hasLoaded && !isVisitors()

  function hold(fields: Fields) {
    record.value = { ...general, ...fields, ...unsaved }
    storage.set('Question', record.value)
  }

  function stopIfSignedOut() {
    if (userStore().visit !== visit) throw new SilentStop()
  }

  const queue = createQueue()

  function inTurn<Result>(call: () => Promise<Result>) {
    return queue(() => {
      stopIfSignedOut()
      return call()
    })
  }

  async function fetchRecord(mask: boolean) {
    const beganAt = performance.now()
    const answer = unlessEmpty(await apiUserUserSetting({ set_type: 'get' }, { mask }))
    stopIfSignedOut()
    // Visitors get an empty answer, and so does a user whose sign-in has ended. It must not replace what the phone knows.
    hold(answer ?? record.value)
    askedAt = beganAt
    hasLoaded = true
    return !!answer
  }

  async function saveRecord() {
    // The whole record is sent. If it hasn't loaded, the defaults would overwrite the user's other settings.
    // If the user signs in again during this load, the server may have sent a visitor's record. So load it once more.
    while (!isLoaded()) await fetchRecord(false)
    const saving = unsaved
    await apiUserUserSetting({ set_type: 'set', setting: { ...general, ...record.value } }, { mask: false })
    if (unsaved === saving) unsaved = {}
  }

  /** The record with what the user has changed in other windows of the browser. */
  const latest = () => ({ ...(storage.get('Question') ?? record.value), ...unsaved })

  function save(fields: Fields) {
    unsaved = { ...unsaved, ...fields }
    hold(latest())
    return inTurn(saveRecord)
  }

  return {
    settings: computed(() => readSettings(record.value)),

    /** Loads the record after all earlier saves. */
    load: ({ mask = true } = {}) => inTurn(() => fetchRecord(mask)),

    /** Loads the record only if the phone has none. */
    async loadIfMissing() {
      if (!unlessEmpty(record.value) || isVisitors()) await inTurn(() => fetchRecord(true))
    },

    /** Resolves when the server's record has loaded. Loads it only if that hasn't happened yet. */
    whenLoaded: () => inTurn(async () => void (isLoaded() || (await fetchRecord(false)))),

    /**
     * Loads the record, and saves the defaults for those of these settings that are missing. Also saves earlier changes that the
     * server doesn't have yet. Creates a record if the user has none.
     */
    async loadAndComplete(names: SettingName[]) {
      const hasRecord = await inTurn(() => fetchRecord(false))
      const missing = names.filter((name) => isMissing(name, record.value))
      if (hasRecord && !missing.length && !unlessEmpty(unsaved)) return
      // These aren't changes of the user: if the record was a visitor's, they must not replace the user's settings.
      hold({ ...record.value, ...Object.fromEntries(missing.map((name) => [name, defaults[name]])) })
      await inTurn(saveRecord)
    },

    /** Shows what the user has changed in another window of the browser. */
    readAgain: () => void (record.value = latest()),

    /** Changes fields at once, here and in the storage. Resolves when the server has saved them. */
    save,
  }
}

let present: { visit: symbol; service: ReturnType<typeof createService> } | undefined

/** The practice settings of the signed-in user. All pages share them. */
export function practiceSettings() {
  const { visit } = userStore()
  if (present?.visit !== visit) present = { visit, service: createService(visit) }
  return present.service
}
