import { reactive } from 'vue'
import type { Loose } from '@/common/api/records'
import { madeChanges } from '@/common/api/request'
import { userStore } from '@/common/store/user_store'
import { unseen } from '@/platform/errors'
import { storage } from '@/platform/storage'
import type { Bought, SaleKind, Subject } from './saleKinds'

const minute = 60_000

/** What the app knows of a purchase, and for how long it remembers that. */
const lifetimes = {
  /** The server is creating the order, or the phone is asking for the money. */
  begun: 60 * minute,
  /**
   * The phone has dropped the app since, or the user has come back from the payment without a report. Nobody knows whether they have
   * paid.
   */
  interrupted: 60 * minute,
  /** The phone says that the user hasn't paid, or nobody could say it. Sometimes the money was taken all the same. */
  failed: minute / 2,
  /** The phone says that the user has paid, but the server doesn't know it yet. If this lasts, the payment was lost. */
  paid: 5 * minute,
  /** The server knows that the user has paid. Pages may still show the old state. */
  confirmed: 5 * minute,
}

export interface Purchase extends Bought {
  /** Another window of the browser knows the same purchase by this number. */
  id: number
  kind: SaleKind
  buyer?: Loose
  state: keyof typeof lifetimes
  since: number
}

/** The latest purchases on this phone. They survive a reload: phones often drop the app while the user pays in another one. */
const all = reactive<Purchase[]>([])

/** What the phone has kept. Older versions of the app have kept a text as the `subject`, or no `id`. */
const kept = () =>
  ((storage.get('payments') ?? []) as Purchase[])
    .filter(({ state, since, subject }) => Date.now() - since < lifetimes[state] && typeof subject === 'object')
    .map((purchase) => ({ ...purchase, id: purchase.id ?? purchase.since }))

/** Keeps one purchase on the phone, or removes it if it was forgotten. Other windows of the browser keep theirs beside it. */
function keep(purchase: Purchase) {
  const found = kept()
  // Another window may know something newer about this purchase.
  if (found.some(({ id, since }) => id === purchase.id && since > purchase.since)) return
  const others = found.filter(({ id }) => id !== purchase.id)
  storage.set('payments', all.includes(purchase) ? [...others, purchase] : others)
}

/** Notes something new about a purchase. The phone keeps it at once, because it may drop the app as soon as the payment has begun. */
function note(purchase: Purchase, news: Partial<Purchase>) {
  Object.assign(purchase, news)
  keep(purchase)
}

function forget(purchase: Purchase) {
  const place = all.indexOf(purchase)
  if (place >= 0) all.splice(place, 1)
  keep(purchase)
}

/** Whether the user has bought the same thing again since. */
const isRepeated = (purchase: Purchase) =>
  ofKind(purchase.kind).some(({ subject, since }) => since > purchase.since && isOf(purchase, subject))

/** Notes how a purchase stands. Remembers it again if it was forgotten, for example because the phone's report came very late. */
function enter(purchase: Purchase, state: Purchase['state'], since = Date.now()) {
  // The order may have brought a membership or points, so load the user's record. The pages below may still call the order unpaid, so
  // let them load again when the user returns.
  if (state === 'confirmed' && purchase.state !== state) {
    madeChanges.value++
    void userStore().renewUserInfo()
  }
  if (!all.includes(purchase)) all.push(purchase)
  note(purchase, { state, since })
  const isStillSo = () => purchase.state === state && purchase.since === since
  setTimeout(() => isStillSo() && forget(purchase), since + lifetimes[state] - Date.now())
}

function add(purchase: Purchase) {
  all.push(purchase)
  return all.at(-1)!
}

/**
 * Reads the purchases that the phone has kept: those from before a reload, and those from other windows of the browser. If this window
 * knows a purchase already, the newer state counts.
 */
function restore() {
  for (const purchase of kept()) {
    const known = all.find(({ id }) => id === purchase.id)
    if (known && known.since >= purchase.since) continue
    const { state, since } = purchase
    enter(known ? Object.assign(known, purchase) : add(purchase), state === 'begun' ? 'interrupted' : state, since)
  }
}
restore()

/** The signed-in user's purchases of one kind. For a moment after a sign-in, the user's id is still undefined. */
const ofKind = (kind: SaleKind) =>
  all.filter((purchase) => purchase.kind === kind && String(purchase.buyer) === String(userStore().userId))

/** Leaves out undefined fields, as the phone does when it keeps a purchase. */
const nameOf = (subject: Subject) => String(Object.entries(subject).filter(([, id]) => id !== undefined))

/** Whether the user has bought this thing. An order can be named by its id, whatever the `subject` of the purchase is. */
const isOf = ({ subject, order_id }: Purchase, thing: Subject) =>
  [subject, { order: order_id }].map(nameOf).includes(nameOf(thing))

/** The user's latest purchase of this thing. */
const find = (kind: SaleKind, thing: Subject) =>
  ofKind(kind)
    .reverse()
    .find((purchase) => isOf(purchase, thing))

/** Remembers a purchase, just before its order is sent. */
function begin(kind: SaleKind, subject: Subject, before?: string) {
  // If the new payment arrives, the app must not take it for the one that failed.
  const earlier = find(kind, subject)
  if (earlier?.state === 'failed') forget(earlier)
  const user = userStore()
  // If the order exists, the balance may pay for it although the answer never arrives.
  const bought = { id: Math.random(), kind, subject, order_id: subject.order ?? '', before }
  const purchase = add({ ...bought, buyer: user.userId, state: 'begun', since: Date.now() })
  enter(purchase, 'begun')
  // If the user's record has failed to load, load it again. Without the id, nobody would find the purchase after a reload.
  if (user.userId === undefined) unseen(user.awaitUserInfo().then((record) => note(purchase, { buyer: record?.id })))
  return purchase
}

export const purchases = { ofKind, isOf, isRepeated, find, begin, note, enter, forget, restore }
