import { present } from '#/billing/present'
import { tr } from '#/i18n/tr'
import type { PartyPick } from '#/documents/parts/partyPick'
import { dateInputToIso } from '#/documents/rules/dateInput'
import { buildDocLines, type DocLineRow } from '#/documents/rules/docLine'
import { type FormProblem, problemWith } from '#/documents/sales/rules/formProblem'
import type { PlanBody, RecurringPlan } from '#/documents/orders/client'

/** What is typed of a plan. */
export interface PlanDraft {
  party: PartyPick | null
  name: string
  date: string
  cycle: RecurringPlan['cycle']
  rows: readonly DocLineRow[]
  /** Empty for the items' own prices; null until somebody chooses, for that of the customer. */
  priceListId: string | null
  note: string
}

export const draftOfPlan = (plan: RecurringPlan | undefined): PlanDraft => ({
  party: null,
  name: plan?.name ?? '',
  date: plan?.nextRunAt.slice(0, 10) ?? '',
  cycle: plan?.cycle ?? 'MONTHLY',
  rows: [],
  priceListId: plan ? (plan.invoiceTemplate.priceListId ?? '') : null,
  note: plan?.invoiceTemplate.notes ?? '',
})

/** What is sent, or the first thing that is wrong. */
export function planBody(
  draft: PlanDraft,
  existing: RecurringPlan | undefined,
): PlanBody | FormProblem {
  if (!existing && !draft.party) return problemWith.customer(tr('A plan bills one customer.'))
  const name = draft.name.trim()
  if (!name) {
    return { title: tr('Name the plan'), text: tr('For example "Monthly milk supply".') }
  }
  const nextRunAt = dateInputToIso(draft.date)
  if (!nextRunAt) {
    return problemWith.date(tr('The first bill date must be a date like 2026-10-01.'))
  }
  const lines = buildDocLines(draft.rows, { rate: true })
  if (!lines.ok) return problemWith.items(lines.error)
  return {
    name,
    cycle: draft.cycle,
    nextRunAt,
    // Whatever else the server keeps there stays.
    invoiceTemplate: present({
      ...existing?.invoiceTemplate,
      lines: lines.value,
      notes: draft.note.trim() || undefined,
      priceListId: draft.priceListId || undefined,
    }),
  }
}
