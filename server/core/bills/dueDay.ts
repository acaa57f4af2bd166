import { agreedDueDate } from '#/billing/agreedDueDate'
import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { isDay, paidOffBy } from '#/sell/bill/rules/instalments'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { type BillInput, headerOf } from './input'

/** When a customer pays a bill of this moment; null when nothing was agreed with them. */
export const payBy = (shop: Shop, contactId: string, invoiceDate: string): number | null =>
  agreedDueDate(Date.parse(invoiceDate), contacts(shop.whole).find(contactId)?.paymentTermsDays)

/** When the glasses are ready, or the wedding is held. */
function awaitedOn({ tradeFields }: BillInput): string | null {
  const header = headerOf(tradeFields)
  const days = [header?.['readyOn'], header?.['eventOn']].filter(isDay)
  return days.toSorted().at(-1) ?? null
}

/** Nobody pays the rest before what it is for, and whoever has longer credit has that. */
function dueOf(shop: Shop, input: BillInput): number | null {
  const { contactId, invoiceDate, tradeFields } = input
  const billDay = indiaDay(invoiceDate)
  const end = paidOffBy(headerOf(tradeFields), billDay)
  if (end) return startOfDay(end)
  const agreed = payBy(shop, contactId, invoiceDate)
  const awaited = awaitedOn(input)
  return awaited && awaited > billDay ? Math.max(startOfDay(awaited), agreed ?? 0) : agreed
}

/** Whoever writes a bill may name the day by which it is to be paid; else it is the one that was agreed. */
export function withDueDay(shop: Shop, input: BillInput): BillInput {
  const due = input.dueDate ? null : dueOf(shop, input)
  return due === null ? input : { ...input, dueDate: new Date(due).toISOString() }
}

const isDueAnew = (before: BillInput, changed: BillInput): boolean =>
  changed.contactId !== before.contactId || awaitedOn(changed) !== awaitedOn(before)

/**
 * Takes away the day that another customer had, or that has moved with what the bill is for: a phone sends it back with
 * the bill, as if somebody had typed it. A day that somebody did type stays.
 */
export function withoutOldDueDay(shop: Shop, before: BillInput, changed: BillInput): BillInput {
  const isOld = Date.parse(changed.dueDate ?? '') === dueOf(shop, before)
  return isOld && isDueAnew(before, changed) ? { ...changed, dueDate: null } : changed
}

/** The same for a bill that is issued: it gets the new day at once. */
export const withDueDayOf = (shop: Shop, before: BillInput, changed: BillInput): BillInput =>
  isDueAnew(before, changed) ? withDueDay(shop, withoutOldDueDay(shop, before, changed)) : changed
