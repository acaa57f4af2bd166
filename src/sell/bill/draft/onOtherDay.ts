import { addDays } from '#/billing/lawDays'
import { warrantyFrom } from '../rules/lineWarranty'
import type { BillDraft } from './BillDraft'

interface OtherDay {
  /** The day that the bill had. */
  from: string
  to: string
  today: string
}

/** A bill that is changed has its due day written down, also where it only follows from the customer's terms. */
function dueOn({ bill, customer, dueDay }: BillDraft, { from, to }: OtherDay): string {
  const terms = customer?.paymentTermsDays
  if (bill && dueDay && terms != null && dueDay === addDays(from, terms)) {
    return addDays(to, terms) ?? ''
  }
  return dueDay < to ? '' : dueDay
}

/** What runs from a bill's day runs from the new one: its credit days, and the warranty of its goods. */
export const onOtherDay = (draft: BillDraft, change: OtherDay): BillDraft => ({
  ...draft,
  // A new bill that is put aside as one of today is saved as one of its own day.
  billDay: draft.bill === null && change.to === change.today ? '' : change.to,
  dueDay: dueOn(draft, change),
  rows: draft.rows.map((row) => warrantyFrom(row, change.to)),
})
