/*
 * Turns the shop's reminder rules into stored reminders for single bills, and sends them in a
 * separate step. evaluateReminders works out what the rules ask for today and writes each as
 * QUEUED or SKIPPED; sendDueReminders works it out afresh, withdraws what no longer applies and
 * settles what is still QUEUED. Both meet in the dueReminder records, matched by an id built from
 * bill, rule and channel. Sending adds no records, so evaluation has to run first.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { MessageChannel } from '#/money/messaging/client'
import type { DueReminder, ReminderRule } from '#/money/reminders/client'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { hasDueDay, type OpenBill, toRemindOf } from '../figures/dues'
import { deliverToCustomer } from '../messages/deliverToCustomer'
import { factsOf } from '../messages/facts'
import { withPayLink } from '../messages/payLink'
import { mayGoFrom, preferencesOf } from '../messages/preferences'
import { addressOf, whyNotTo } from '../messages/reach'
import { isConnected } from '../messages/settings'
import { fillWording } from '../messages/wordings'
import { contacts } from '../parties/parties'
import { remindedToday } from './remindedToday'
import { rulesOf } from './rules'
import { toRemind } from './toRemind'

interface Kept extends Omit<DueReminder, 'id'> {
  contactId: string
  invoiceId: string
}

export const dueReminders = (shop: Shop) => shop.records<Kept>('dueReminder', 'Reminder')

interface Due {
  bill: OpenBill
  rule: ReminderRule
}

/** The day from which a rule asks for a bill. */
function startOf({ offsetKind, offsetDays }: ReminderRule, dueDay: string): string {
  // The days of an ON_DUE rule are not read. For a bill due on the 10th, BEFORE_DUE with 3 days
  // starts on the 7th and AFTER_DUE with 3 on the 13th; if addDays gives nothing, the due day
  // itself stands.
  if (offsetKind === 'ON_DUE') return dueDay
  return addDays(dueDay, offsetKind === 'BEFORE_DUE' ? -offsetDays : offsetDays) ?? dueDay
}

/**
 * What the rules ask for now, by the id that its reminder has: of a bill and a channel only the newest
 * rule, so that a bill long overdue is not asked for by all of them at once. The id says bill and rule:
 * rules that are saved again take no bill a second time. Each instalment is asked for by itself.
 */
function askedNow(shop: Shop): Map<string, Due> {
  const today = indiaDay(shop.db.now())
  const rules = rulesOf(shop).filter(({ isEnabled }) => isEnabled)
  const asked = new Map<string, Due>()
  for (const bill of toRemind(shop).flatMap(({ bills }) => bills)) {
    // Sorted by starting day, so that the last of each channel is the newest. For a bill due on
    // the 10th and rules of 3 days before, on the day and 7 days after, the 12th picks ON_DUE and
    // the 17th picks AFTER_DUE.
    const begun = rules
      .filter((rule) => startOf(rule, bill.dueDay) <= today)
      .toSorted((a, b) => (startOf(a, bill.dueDay) < startOf(b, bill.dueDay) ? -1 : 1))
    for (const [channel, own] of Map.groupBy(begun, (rule) => rule.channel)) {
      const rule = own.at(-1)
      // "It will be due" is not true any more.
      if (!rule || (rule.offsetKind === 'BEFORE_DUE' && bill.dueDay < today)) continue
      // Without the due day in the id, two instalments under one rule would overwrite each other
      // in the map. The offset is in it too: moving a rule from 7 to 10 days makes a new reminder,
      // new wording alone does not.
      const part = bill.isInParts ? [bill.dueDay] : []
      const id = [bill.id, ...part, rule.offsetKind, rule.offsetDays, channel].join(':')
      asked.set(id, { bill, rule })
    }
  }
  return asked
}

const AS_CONTACT: Readonly<Record<string, string>> = {
  no_phone_on_party: 'no_phone_on_contact',
  no_email_on_party: 'no_email_on_contact',
}

function whyNot(shop: Shop, { bill, rule }: Due): string | null {
  const contact = contacts(shop).find(bill.contactId)
  const why = contact ? whyNotTo(shop, contact, rule.channel, true) : 'suppressed'
  return why && (AS_CONTACT[why] ?? why)
}

const notConnected = (shop: Shop, { channel }: ReminderRule): string | null =>
  isConnected(shop, channel) ? null : 'channel_not_connected'

/**
 * The pay link is added only when goesOut is set; the text kept for a queued or held reminder is
 * written without it.
 */
function textOf(shop: Shop, { bill, rule }: Due, goesOut = false): string {
  const { contactId, invoiceNumber, dueDay } = bill
  const duePaise = toRemindOf(bill, indiaDay(shop.db.now()))
  const about = { contactId, amountPaise: duePaise, duePaise, number: invoiceNumber, dueDay }
  const facts = { ...factsOf(shop, about), hasNoDay: !hasDueDay(bill) }
  return fillWording(rule.templateBody, rule.channel, goesOut ? withPayLink(shop, facts) : facts)
}

/** What nobody asks for any more: the bill was paid, the rule is off, or a later one took its place. */
function withdraw(shop: Shop, asked: ReadonlyMap<string, Due>): void {
  // The reason not_due_now sets this apart from a stop by hand, which has none: isOver lets a
  // withdrawn reminder be queued again if the rules ask for it again.
  for (const { id } of dueReminders(shop).list({ where: { status: 'QUEUED' } })) {
    if (!asked.has(id)) {
      dueReminders(shop).change(id, { status: 'CANCELLED', skipReason: 'not_due_now' })
    }
  }
}

/** It went out, or somebody in the shop has stopped it. */
const isOver = (reminder: Kept | null): boolean =>
  reminder?.status === 'SENT' || (reminder?.status === 'CANCELLED' && !reminder.skipReason)

const count = (reasons: readonly string[]): Record<string, number> =>
  Object.fromEntries(
    [...Map.groupBy(reasons, (reason) => reason)].map(([one, all]) => [one, all.length]),
  )

/** Queues what is due by the rules, and sends nothing. */
export function evaluateReminders(shop: Shop) {
  // Returns before withdraw, so reminders queued earlier keep their status; sendDueReminders holds
  // those still asked for as reminders_off.
  if (!preferencesOf(shop).receivableRemindersEnabled) {
    return { disabled: true, queued: 0, skipped: 0, reasons: {} }
  }
  const asked = askedNow(shop)
  withdraw(shop, asked)
  const scheduledFor = new Date(mayGoFrom(shop, shop.db.now())).toISOString()
  const skipped: string[] = []
  let queued = 0
  for (const [id, due] of asked) {
    const before = dueReminders(shop).find(id)
    if (isOver(before)) continue
    const reason = whyNot(shop, due)
    // Only what newly enters the queue is counted: a second run with nothing changed reports
    // queued 0, while skipped ones are counted on each run.
    if (reason) skipped.push(reason)
    else if (before?.status !== 'QUEUED') queued++
    const { offsetKind, offsetDays, channel } = due.rule
    const reminder: Kept = {
      contactId: due.bill.contactId,
      invoiceId: due.bill.id,
      offsetKind,
      offsetDays,
      channel,
      scheduledFor,
      sentAt: null,
      status: reason ? 'SKIPPED' : 'QUEUED',
      skipReason: reason ?? notConnected(shop, due.rule),
      renderedBody: textOf(shop, due),
    }
    dueReminders(shop).put(id, reminder, reminder)
  }
  return { disabled: false, queued, skipped: skipped.length, reasons: count(skipped) }
}

/** Sends what waits, after looking again at everything that may have changed since. */
export function sendDueReminders(shop: Shop) {
  const asked = askedNow(shop)
  withdraw(shop, asked)
  const waiting = dueReminders(shop).list({ where: { status: 'QUEUED' } })
  const had = remindedToday(shop)
  const from = mayGoFrom(shop, shop.db.now())
  const isOff = !preferencesOf(shop).receivableRemindersEnabled
  const notSent: string[] = []
  const posts: [MessageChannel, string, string][] = []

  // A reason from whyNot makes the reminder SKIPPED, and it is not looked at here again until an
  // evaluation queues it. A held one stays QUEUED for a later run. The first reason that applies
  // is the one recorded.
  const settle = ({ id, contactId }: Saved<Kept>, due: Due): void => {
    const never = whyNot(shop, due)
    const held =
      (isOff && 'reminders_off') ||
      (from > shop.db.now() && 'quiet_hours') ||
      notConnected(shop, due.rule) ||
      (had.has(contactId) && 'rate_limited_for_contact_today')
    const reason = never ?? held
    const renderedBody = textOf(shop, due, !reason)
    if (reason) {
      notSent.push(reason)
      dueReminders(shop).change(id, {
        status: never ? 'SKIPPED' : 'QUEUED',
        skipReason: reason,
        renderedBody,
        ...(reason === 'quiet_hours' && { scheduledFor: new Date(from).toISOString() }),
      })
      return
    }
    const sentAt = new Date(shop.db.now()).toISOString()
    dueReminders(shop).change(id, { status: 'SENT', skipReason: null, sentAt, renderedBody })
    // Added at once, so that the limit works within this run too: of three waiting reminders for
    // one customer the first goes, and the other two stay QUEUED as
    // rate_limited_for_contact_today.
    had.add(contactId)
    const { channel } = due.rule
    posts.push([
      channel,
      addressOf(shop, contacts(shop).get(contactId), channel) ?? '',
      renderedBody,
    ])
  }

  for (const reminder of waiting) {
    const due = asked.get(reminder.id)
    if (due) settle(reminder, due)
  }
  // Delivery starts after the whole list is settled, so an error while settling one reminder comes
  // before anything is handed over here.
  for (const post of posts) deliverToCustomer(shop, ...post)
  return { checked: waiting.length, sent: posts.length, notSent: count(notSent) }
}

export function cancelReminder(shop: Shop, id: string): void {
  const { status } = dueReminders(shop).get(id)
  if (status === 'SENT') refuse(409, 'ALREADY_SENT', 'This reminder has already gone out.')
  dueReminders(shop).change(id, { status: 'CANCELLED', skipReason: null })
}
