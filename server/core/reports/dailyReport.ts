/*
 * Builds a one-line summary of a shop's trade yesterday and sends it by email to members the owner
 * has chosen. One settings record per shop holds the switch, the recipients, those who opted out
 * and how far sending has come; a shop without a record reads as START, which is off. The save,
 * opt-out and leave functions each write just their own fields of it. sendWhenDue is meant to be
 * called again and again: it compares yesterday with settledFor, marks the day as settled and then
 * delivers.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { formatPaise } from '#/billing/units'
import type { DailyReport } from '#/books/reports/client'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { shopDues } from '../figures/duesList'
import { figuresOf } from '../figures/figures'
import { deliver } from '../alerts/outbox'
import { lowStockCount } from '../stock/stockLevels'
import { topItems } from './insights/top'

interface Settings {
  enabled: boolean
  /**
   * Held an email address when they were saved. An address can go later, so sendWhenDue checks
   * again.
   */
  recipientUserIds: string[]
  /** Whoever has stopped it for themselves. */
  optedOutUserIds: string[]
  /** The last day that nobody waits for any more. */
  settledFor: string | null
  /**
   * The day the last report was about, not the day it went out: sent on 10 May, it holds 9 May.
   */
  lastSentOn: string | null
}

const START: Settings = {
  enabled: false,
  recipientUserIds: [],
  optedOutUserIds: [],
  settledFor: null,
  lastSentOn: null,
}

const FIRST_HOUR = 8
const TOP_ITEMS = 5

const kept = (shop: Shop) => shop.records<Settings>('dailyReport')
const settingsOf = (shop: Shop): Settings => kept(shop).find(shop.id) ?? START

/**
 * Adds India's 5.5 hours and then reads the UTC hour, so the server's own time zone plays no part:
 * 02:30 UTC gives 8.
 */
const hourInIndia = (now: number): number => new Date(now + 5.5 * 3_600_000).getUTCHours()

/**
 * The latest full day in India. Sending, the sample and the late switch-on all use it, so they
 * agree on which day is meant.
 */
const yesterday = (shop: Shop): string => {
  const today = indiaDay(shop.db.now())
  return addDays(today, -1) ?? today
}

interface Person {
  userId: string
  name: string
  email: string | null
}

const people = (shop: Shop): Person[] =>
  shop.rows<Person>(
    `SELECT users.id AS userId, name, email FROM members JOIN users ON users.id = user_id
     WHERE business_id = :business ORDER BY users.created_at, name`,
  )

/**
 * Empty when nothing sold for more than zero that day; reportText then leaves the whole part out.
 */
const topItemsText = (shop: Shop, day: string): string =>
  topItems(shop, { from: day, to: day })
    .slice(0, TOP_ITEMS)
    .map(({ label, valuePaise }) => `${label} ${formatPaise(valuePaise)}`)
    .join(', ')

/**
 * Sales, returns, collections and top items are those of the day. Dues and low stock are asked for
 * without a day, so they show how things stand when the text is made.
 */
function reportText(shop: Shop, day: string): string {
  const { tradeName, legalName } = businessOf(shop)
  const days = { from: day, to: day }
  const { salesPaise, billCount, collectedPaise, returnsPaise } = figuresOf(shop, days)
  const low = lowStockCount(shop)
  const top = topItemsText(shop, day)
  return [
    `${tradeName || legalName}, ${day}`,
    `Sales ${formatPaise(salesPaise)} on ${billCount} bill${billCount === 1 ? '' : 's'}`,
    ...(returnsPaise > 0 ? [`Returns taken off ${formatPaise(returnsPaise)}`] : []),
    `Money collected ${formatPaise(collectedPaise)}`,
    `Customers owe ${formatPaise(shopDues(shop).owedPaise)}`,
    `Items to reorder: ${low}`,
    ...(top ? [`Top items: ${top}`] : []),
  ].join(' | ')
}

/**
 * Anybody may ask, but the list of members goes to the owner alone; others get just their own
 * state in me.
 */
export function dailyReportFor(shop: Shop, userId: string, isOwner: boolean): DailyReport {
  const { enabled, recipientUserIds, optedOutUserIds, lastSentOn } = settingsOf(shop)
  const members = people(shop).map((person) => ({
    ...person,
    chosen: recipientUserIds.includes(person.userId),
    optedOut: optedOutUserIds.includes(person.userId),
  }))
  // Looked up in the full list, before it is withheld from those who are not the owner. A user who
  // is not a member gets false for all three.
  const me = members.find((member) => member.userId === userId)
  return {
    enabled,
    // The outbox stands in for the post, and is always there.
    emailReady: true,
    canEdit: isOwner,
    // Nobody else chooses, or needs the addresses.
    members: isOwner ? members : [],
    lastSentOn,
    me: {
      hasEmail: Boolean(me?.email),
      chosen: me?.chosen ?? false,
      optedOut: me?.optedOut ?? false,
    },
  }
}

/**
 * Switching on needs at least one recipient with an email address; switching off does not. Ids
 * without an address, or not of this team, are dropped without a word as long as one good one
 * remains.
 */
export function saveDailyReport(shop: Shop, enabled: boolean, recipientUserIds: string[]): void {
  const able = new Set(people(shop).flatMap(({ userId, email }) => (email ? [userId] : [])))
  if (enabled && !recipientUserIds.some((id) => able.has(id))) {
    refuse(422, 'NO_RECIPIENT', 'Choose somebody with an email address.')
  }
  // Read before the record is written, as only a change from off to on may move settledFor.
  const wasOn = settingsOf(shop).enabled
  // Switched on at 15:00 on 10 May, 9 May is marked as settled and the first report, about 10 May,
  // goes out on 11 May. Switched on at 7:00, nothing is marked and the report about 9 May still
  // goes at 8:00.
  const isLate = hourInIndia(shop.db.now()) >= FIRST_HOUR
  kept(shop).put(
    shop.id,
    {
      enabled,
      recipientUserIds: recipientUserIds.filter((id) => able.has(id)),
      // Switched on in the afternoon, it begins the next morning.
      ...(enabled && !wasOn && isLate && { settledFor: yesterday(shop) }),
    },
    START,
  )
}

/**
 * Takes the user out first and then adds them if they want no report, so asking twice leaves no
 * duplicate. The owner's choice of recipients is not touched, and the opt-out outlasts a new
 * choice.
 */
export function receiveDailyReport(shop: Shop, userId: string, receive: boolean): void {
  const others = settingsOf(shop).optedOutUserIds.filter((id) => id !== userId)
  kept(shop).put(shop.id, { optedOutUserIds: receive ? others : [...others, userId] }, START)
}

/** For whoever leaves the team: back later, with other rights, they would get the shop's figures again. */
export function endDailyReport(shop: Shop, userId: string): void {
  const { recipientUserIds } = settingsOf(shop)
  // A shop that never saved settings has no recipients and stops here, before change is asked for
  // a record.
  if (!recipientUserIds.includes(userId)) return
  kept(shop).change(shop.id, { recipientUserIds: recipientUserIds.filter((id) => id !== userId) })
}

/**
 * Goes to whoever asks, whether or not the report is on or they are a recipient. It writes no
 * settings, so the morning's report still goes out.
 */
export function sendSample(shop: Shop, userId: string): { sentTo: string } {
  const email = people(shop).find((person) => person.userId === userId)?.email
  if (!email) return refuse(422, 'NO_EMAIL', 'Add an email address to your account first.')
  deliver(email, reportText(shop, yesterday(shop)))
  return { sentTo: email }
}

/** Sends yesterday's report once, at 8 in the morning or as soon after as the server runs. */
export function sendWhenDue(shop: Shop): void {
  const { enabled, recipientUserIds, optedOutUserIds, settledFor } = settingsOf(shop)
  // Just the one day: after a longer stop of the server, the days before yesterday are not sent.
  const day = yesterday(shop)
  // Days are compared as text. With settledFor at 9 May, a run on 10 May stops here and the first
  // run from 8:00 on 11 May goes on.
  if (!enabled || hourInIndia(shop.db.now()) < FIRST_HOUR || (settledFor ?? '') >= day) return
  const wanted = people(shop).filter(
    ({ userId, email }) =>
      email && recipientUserIds.includes(userId) && !optedOutUserIds.includes(userId),
  )
  const text = wanted.length > 0 ? reportText(shop, day) : ''
  // Written before the deliveries, so the next run stops at the check above. With nobody to send
  // to, the day is settled all the same but lastSentOn stays, and a recipient added later that day
  // waits for the next morning.
  kept(shop).change(shop.id, { settledFor: day, ...(text && { lastSentOn: day }) })
  for (const { email } of wanted) deliver(email ?? '', text)
}
