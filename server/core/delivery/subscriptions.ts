import { dayPlus } from '#/billing/lawDays'
import { z } from 'zod'
import { indiaDay, startOfDay } from '#/billing/indiaDay'
import {
  CANS_MAX,
  cleanQty,
  daysOf,
  type DeliveryStatus,
  EVERY_DAY,
  isWholeQty,
  maskOf,
  pausedOn,
  plannedOn,
  statusOn,
  type SubscriptionTerms,
} from '#/desks/delivery/rules/days'
import type {
  SubscriptionList,
  SubscriptionRecord,
  SubscriptionRow,
} from '#/desks/delivery/types/subscriptions'
import { day, text } from '../../frame/input'
import { found, pageOf } from '../../frame/pages'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { words } from '../../frame/typedInput'
import { fieldOf } from '../reports/trade/billFacts'
import { products } from '../items/items'
import { contacts, seesParty } from '../parties/parties'
import { cansWith, isMarkedBefore } from './markRecords'

type Plan = Omit<SubscriptionTerms, 'startOn' | 'endOn'>

/** What a household gets, and how often. */
export interface Subscription extends SubscriptionTerms {
  contactId: string
  productId: string
  quantity: string
  /** What was usual before, and until when: a mark may arrive days after it was made. */
  usualBefore: { until: number; quantity: string }[]
  /** What was planned before, and up to which day: yesterday can still be marked. */
  planBefore?: readonly (Plan & { until: string })[]
  route: string | null
  /** Where it stood before its household moved, and until when: the old route may still be without a signal. */
  routesBefore?: readonly { until: number; route: string }[]
  routeOrder: number
  note: string | null
  tracksCans: boolean
  openingCans: number
  /** Empty cans that came back once nothing was delivered any more. */
  cansAfter?: number
}

export const subscriptions = (shop: Shop): Records<Subscription> =>
  shop.records<Subscription>('deliverySubscription', 'Delivery customer')

/** Who sees only their own sees what their own customers get. */
export function seesHousehold(shop: Shop): (subscription: Subscription) => boolean {
  const sees = seesParty(shop)
  return ({ contactId }) => sees(contactId)
}

export const subscriptionsSeen = (shop: Shop): Saved<Subscription>[] =>
  subscriptions(shop).list().filter(seesHousehold(shop))

export function subscriptionSeen(shop: Shop, id: string): Saved<Subscription> {
  const subscription = subscriptions(shop).get(id)
  return seesHousehold(shop)(subscription)
    ? subscription
    : refuse(404, 'NOT_FOUND', 'Delivery customer not found')
}

export const todayIn = (shop: Shop): string => indiaDay(shop.madeAt())

/** Whether somebody gets milk or papers these days: their bill comes once the month is over. */
export const isDeliveredTo = ({ whole: shop }: Shop, contactId: string): boolean =>
  subscriptions(shop)
    .list({ where: { contactId } })
    .some((terms) => ['ACTIVE', 'PAUSED'].includes(statusOn(terms, todayIn(shop))))

const usualQuantity = z.string().transform((sent, ctx): string => {
  const quantity = cleanQty(sent)
  if (quantity !== null && quantity !== '0') return quantity
  ctx.addIssue({ code: 'custom', message: 'Type how much is delivered, like 1 or 1.5.' })
  return z.NEVER
})

const rhythm = z.object({
  days: z.array(z.int().min(1).max(7)).min(1).max(7).optional(),
  monthDay: z.int().min(1).max(31).nullish(),
})

export const newSubscription = rhythm.extend({
  contactId: text(100),
  productId: text(100),
  quantity: usualQuantity,
  route: words(60).optional(),
  routeOrder: z.int().min(0).max(99_999).default(0),
  note: words(300).optional(),
  tracksCans: z.boolean().default(false),
  openingCans: z.int().min(0).max(CANS_MAX).optional(),
  /** Who has had milk for weeks is written down later: no day before this one can be marked. */
  startOn: day.optional(),
})

export const subscriptionChange = rhythm.extend({
  quantity: usualQuantity.optional(),
  startOn: day.optional(),
})

export const cansBack = z.object({ cansReturned: z.int().min(1).max(CANS_MAX) })

export const pause = z.object({
  from: day,
  until: day.optional(),
  /** Whoever is away gets none of what they take. */
  isForAll: z.boolean().optional(),
})

/** A date of the month, or else the days of the week. */
function rhythmFields({ days, monthDay }: z.output<typeof rhythm>) {
  if (monthDay) return { monthDay, daysMask: EVERY_DAY }
  return { monthDay: null, daysMask: (days && maskOf(days)) ?? EVERY_DAY }
}

function checkCans(tracksCans: boolean, quantity: string): void {
  if (tracksCans && !isWholeQty(quantity)) refuse(422, 'WHOLE_CANS', 'Cans are whole numbers')
}

export function addSubscription(
  shop: Shop,
  { days, monthDay, startOn = todayIn(shop), ...sent }: z.output<typeof newSubscription>,
): Saved<Subscription> {
  const customer = contacts(shop).get(sent.contactId)
  products(shop).get(sent.productId)
  checkCans(sent.tracksCans, sent.quantity)
  return subscriptions(shop).add({
    ...sent,
    ...rhythmFields({ days, monthDay }),
    // Whoever was added just now has said it there.
    route: sent.route || fieldOf(customer, 'route').slice(0, 60) || null,
    note: sent.note ?? null,
    openingCans: sent.openingCans ?? 0,
    usualBefore: [],
    startOn,
    endOn: null,
    status: 'ACTIVE',
    stoppedOn: null,
    pausedFrom: null,
    pausedUntil: null,
  })
}

function running(shop: Shop, id: string): Saved<Subscription> {
  const subscription = subscriptionSeen(shop, id)
  if (subscription.status === 'STOPPED') {
    refuse(409, 'DELIVERY_STOPPED', 'This delivery was stopped. Add the customer again.')
  }
  return subscription
}

const MOST_BEFORE = 50

/** Changes the plan from today on: who was away yesterday got nothing then, though they take milk again. */
function replan(shop: Shop, before: Saved<Subscription>, plan: Partial<Plan>): void {
  const { startOn, planBefore = [], status, stoppedOn, pausedFrom, pausedUntil } = before
  const until = dayPlus(todayIn(shop), -1)
  const isKnown = startOn > until || planBefore.at(-1)?.until === until
  const { monthDay, daysMask } = before
  const old = { until, status, stoppedOn, pausedFrom, pausedUntil, monthDay, daysMask }
  subscriptions(shop).change(before.id, {
    ...plan,
    ...(!isKnown && { planBefore: [...planBefore, old].slice(-MOST_BEFORE) }),
  })
}

/** Whether something was, or is, to be delivered on the day. */
export function isPlannedOn(subscription: Subscription, on: string): boolean {
  const then = subscription.planBefore?.find(({ until }) => on <= until)
  return plannedOn({ ...subscription, ...then }, on)
}

export function changeSubscription(
  shop: Shop,
  id: string,
  { quantity, startOn, ...rhythmSent }: z.output<typeof subscriptionChange>,
): void {
  const before = running(shop, id)
  if (startOn && startOn !== before.startOn) {
    if (isMarkedBefore(shop.whole, id, startOn)) {
      refuse(409, 'MARKED_BEFORE', 'Deliveries before that day are marked already.')
    }
    subscriptions(shop).change(id, { startOn })
  }
  if (quantity) checkCans(before.tracksCans, quantity)
  const isOther = quantity !== undefined && quantity !== before.quantity
  const hasRhythm = rhythmSent.days !== undefined || Boolean(rhythmSent.monthDay)
  if (isOther) {
    const old = { until: shop.db.now(), quantity: before.quantity }
    const usualBefore = [...before.usualBefore, old].slice(-MOST_BEFORE)
    subscriptions(shop).change(id, { quantity, usualBefore })
  }
  if (hasRhythm) replan(shop, before, rhythmFields(rhythmSent))
}

/** What was usual on a day, or when a mark of it was made. */
export function usualOn(
  { usualBefore, quantity }: Subscription,
  on: string,
  madeAt = Infinity,
): string {
  const at = Math.min(madeAt, startOfDay(dayPlus(on, 1)))
  return usualBefore.find(({ until }) => at < until)?.quantity ?? quantity
}

/** What else the household gets, or will get again. */
const othersOf = (shop: Shop, { id, contactId }: Saved<Subscription>): Saved<Subscription>[] =>
  subscriptions(shop)
    .list({ where: { contactId } })
    .filter((one) => one.id !== id && one.status !== 'STOPPED')

/** By its first and last day; what is paused until somebody resumes it is no holiday. */
const hasSameHoliday = (a: Subscription, b: Subscription): boolean =>
  a.status === 'PAUSED' &&
  b.status === 'PAUSED' &&
  Boolean(a.pausedUntil) &&
  a.pausedUntil === b.pausedUntil &&
  a.pausedFrom === b.pausedFrom

/** A holiday in its place would start it again too early. */
const isPausedFor = (
  { status, pausedFrom, pausedUntil }: Subscription,
  { from, until }: z.output<typeof pause>,
): boolean =>
  status === 'PAUSED' &&
  (pausedFrom ?? from) <= from &&
  (!pausedUntil || (until !== undefined && pausedUntil >= until))

export function pauseSubscription(shop: Shop, id: string, sent: z.output<typeof pause>): void {
  const { from, until, isForAll = false } = sent
  const before = running(shop, id)
  if (from < todayIn(shop)) refuse(422, 'PAUSE_PAST', 'A break cannot begin before today.')
  if (until && until < from) {
    refuse(422, 'PAUSE_ENDS_EARLY', 'The break ends before it begins. Choose another last day.')
  }
  const others = othersOf(shop, before).filter(
    (one) => isForAll && (hasSameHoliday(one, before) || !isPausedFor(one, sent)),
  )
  for (const one of [before, ...others]) {
    replan(shop, one, { status: 'PAUSED', pausedFrom: from, pausedUntil: until ?? null })
  }
}

export function resumeSubscription(shop: Shop, id: string): void {
  const before = running(shop, id)
  // Whoever is back early wants the Sunday paper, too.
  const others = othersOf(shop, before).filter((one) => hasSameHoliday(one, before))
  for (const one of [before, ...others]) {
    replan(shop, one, { status: 'ACTIVE', pausedFrom: null, pausedUntil: null })
  }
}

/** Today's delivery may be on its way already; who is away gets none today. */
export function stopSubscription(shop: Shop, id: string): void {
  const subscription = subscriptionSeen(shop, id)
  if (subscription.status === 'STOPPED') return
  const today = todayIn(shop)
  const stoppedOn = pausedOn(subscription, today) ? today : dayPlus(today, 1)
  replan(shop, subscription, { status: 'STOPPED', stoppedOn })
}

/** No sheet has a household that gets nothing any more: its last empty cans are counted by themselves. */
export function takeCansBack(
  shop: Shop,
  id: string,
  { cansReturned }: z.output<typeof cansBack>,
): void {
  const subscription = subscriptionSeen(shop, id)
  const out = cansWith(shop.whole)(subscription) ?? 0
  if (cansReturned > out) refuse(409, 'MORE_CANS', `Only ${out} cans are with them.`)
  const { cansAfter = 0 } = subscription
  subscriptions(shop).change(id, { cansAfter: cansAfter + cansReturned })
}

export const nameOf = (shop: Shop, contactId: string): string | null =>
  contacts(shop).find(contactId)?.displayName ?? null

export function goodsOf(shop: Shop, { productId, quantity }: Subscription) {
  const product = products(shop).find(productId)
  return {
    productName: product?.name ?? null,
    usualQuantity: quantity,
    unit: product?.unit?.trim() || null,
  }
}

const rowOf = (shop: Shop, subscription: Saved<Subscription>, today: string): SubscriptionRow => ({
  id: subscription.id,
  customerName: nameOf(shop, subscription.contactId),
  ...goodsOf(shop, subscription),
  days: daysOf(subscription.daysMask),
  monthDay: subscription.monthDay ?? null,
  route: subscription.route,
  routeOrder: subscription.routeOrder,
  status: statusOn(subscription, today),
})

export function sentSubscription(shop: Shop, id: string): SubscriptionRecord {
  const subscription = subscriptionSeen(shop, id)
  const today = todayIn(shop)
  const { status, pausedFrom, pausedUntil, stoppedOn } = subscription
  // A holiday that is over has ended by itself.
  const isOver = status === 'PAUSED' && Boolean(pausedUntil && pausedUntil < today)
  return {
    ...rowOf(shop, subscription, today),
    updatedAt: subscription.updatedAt,
    startOn: subscription.startOn,
    tracksCans: subscription.tracksCans,
    storedStatus: isOver ? 'ACTIVE' : status,
    pausedFrom: isOver ? null : (pausedFrom ?? null),
    pausedUntil: isOver ? null : (pausedUntil ?? null),
    stoppedOn: stoppedOn ?? null,
    hasOthers: othersOf(shop, subscription).length > 0,
    // While something is delivered, the marks of the round count them.
    cansLeft: status === 'STOPPED' ? cansWith(shop.whole)(subscription) : null,
  }
}

/** By route, then in the order of the round. */
export const inRoundOrder = <Row extends Pick<Subscription, 'route' | 'routeOrder'>>(
  rows: readonly Row[],
): Row[] =>
  rows.toSorted(
    (a, b) =>
      Number(a.route === null) - Number(b.route === null) ||
      (a.route ?? '').localeCompare(b.route ?? '') ||
      a.routeOrder - b.routeOrder,
  )

export function listSubscriptions(
  shop: Shop,
  query: Record<string, string | undefined>,
): SubscriptionList {
  const today = todayIn(shop)
  const rows = inRoundOrder(subscriptionsSeen(shop)).map((subscription) => ({
    ...rowOf(shop, subscription, today),
    phone: contacts(shop).find(subscription.contactId)?.phone,
  }))
  const counts: Record<DeliveryStatus, number> = { ACTIVE: 0, PAUSED: 0, STOPPED: 0, ENDED: 0 }
  for (const { status } of rows) counts[status]++
  const { status: asked = 'open', search } = query
  const isAsked = (status: DeliveryStatus) =>
    asked === 'open' ? status === 'ACTIVE' || status === 'PAUSED' : status === asked
  const shown = rows.filter(
    ({ status, customerName, productName, route, phone }) =>
      isAsked(status) && found(search, customerName, phone, productName, route),
  )
  const { items, pagination } = pageOf(query, shown, 100)
  return { items: items.map(({ phone: _phone, ...row }) => row), counts, pagination }
}
