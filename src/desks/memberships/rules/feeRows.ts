import { sumOf } from '#/billing/sumOf'
import type { EnrolmentFields } from './enrolment'
import type { FeeDueRow } from './fees'

interface Row {
  tradeFields: EnrolmentFields | null
}

const FACTS = ['memberNo', 'studentName', 'classBatch', 'accountNo', 'area'] as const

/** By what a row is known beside its customer. */
export const tradeFacts = ({ tradeFields }: Row): string =>
  FACTS.flatMap((key) => tradeFields?.[key]?.trim() || []).join(' · ')

export const areaOf = ({ tradeFields }: Row): string => tradeFields?.['area']?.trim() ?? ''

export const classOf = ({ tradeFields }: Row): string => tradeFields?.['classBatch'] ?? ''

/** Those that some row has. */
export const areasOf = (rows: readonly Row[]): string[] =>
  [...new Set(rows.map(areaOf))].filter(Boolean).sort((a, b) => a.localeCompare(b))

/** What all of them say alike: of two courses the message names neither. */
const sharedFields = (rows: readonly FeeDueRow[]): EnrolmentFields =>
  Object.fromEntries(
    Object.entries(rows[0]?.tradeFields ?? {}).filter(([key, value]) =>
      rows.every(({ tradeFields }) => tradeFields?.[key] === value),
    ),
  )

/** January's bill may have been issued in March. */
const sinceOf = ({ periodFrom, invoiceDate }: FeeDueRow): string => periodFrom ?? invoiceDate

/** One row for each payer and student, with all that is to be paid: of three messages none said how much that is. */
export const byPayer = (items: readonly FeeDueRow[]): FeeDueRow[] =>
  [
    ...Map.groupBy(items, ({ customerName, customerPhone, tradeFields }) =>
      JSON.stringify([customerName, customerPhone, tradeFields?.['studentName']]),
    ).values(),
  ].flatMap((rows) => {
    const oldest = [...rows].sort((a, b) => sinceOf(a).localeCompare(sinceOf(b)))
    return oldest.slice(0, 1).map((row) => ({
      ...row,
      tradeFields: sharedFields(rows),
      // One course may name the parent's phone, and another not.
      reminderPhone: oldest.find(({ reminderPhone }) => reminderPhone)?.reminderPhone ?? null,
      balanceDuePaise: sumOf(rows, ({ balanceDuePaise }) => balanceDuePaise),
      invoiceNumber: oldest.map(({ invoiceNumber }) => invoiceNumber).join(', '),
      payLink: oldest.flatMap(({ payLink }) => payLink ?? []).join(' ') || null,
    }))
  })
