import { agreedDueDate } from '#/billing/agreedDueDate'
import { indiaDay, startOfDay } from '#/billing/indiaDay'
import { paidOffBy } from '#/sell/bill/rules/instalments'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { type BillInput, headerOf } from './input'

/** When a customer pays a bill of this moment; null when nothing was agreed with them. */
export const payBy = (shop: Shop, contactId: string, invoiceDate: string): number | null =>
  agreedDueDate(Date.parse(invoiceDate), contacts(shop.whole).find(contactId)?.paymentTermsDays)

/** Whoever writes a bill may name the day by which it is to be paid; else it is the one that was agreed. */
export function withDueDay(shop: Shop, input: BillInput): BillInput {
  const { contactId, invoiceDate, tradeFields } = input
  if (input.dueDate) return input
  const end = paidOffBy(headerOf(tradeFields), indiaDay(invoiceDate))
  const due = end ? startOfDay(end) : payBy(shop, contactId, invoiceDate)
  return due === null ? input : { ...input, dueDate: new Date(due).toISOString() }
}

/** What is agreed with another customer counts once the bill is theirs, unless somebody named a day. */
export function withDueDayOf(shop: Shop, before: BillInput, moved: BillInput): BillInput {
  const agreed = payBy(shop, before.contactId, before.invoiceDate)
  const isNamed = Boolean(moved.dueDate) && Date.parse(moved.dueDate ?? '') !== agreed
  return isNamed ? moved : withDueDay(shop, { ...moved, dueDate: null })
}
