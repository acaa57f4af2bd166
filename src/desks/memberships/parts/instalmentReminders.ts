/*
 * Groups open instalments by phone and writes one reminder for each group, as items for
 * RemindQueue. A single instalment gets a full sentence; several are listed with their sum.
 */
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { waNumber, withPoweredBy } from '#/money/messages'
import { fmtDay } from '#/ui/doc/fmtDay'
import type { InstalmentDue } from '../rules/fees'
import type { RemindItem } from './RemindQueue'

export const nameOf = ({ studentName, payerName }: InstalmentDue): string =>
  studentName || payerName || ''

/**
 * The default applies only where toPayPaise is undefined. A 0 stays 0, and instalmentReminders
 * then drops the row.
 */
const toPayOf = ({ amountPaise, toPayPaise = amountPaise }: InstalmentDue): number => toPayPaise

const partOf = (row: InstalmentDue): string =>
  [
    nameOf(row),
    trf('{0} of {1}', row.seq, row.of),
    fmtDay(row.dueOn),
    formatPaise(toPayOf(row)),
  ].join(', ')

const textOf = (rows: readonly InstalmentDue[], shop: string): string => {
  const [row] = rows
  return row && rows.length === 1
    ? trf(
        'Namaste, the fee instalment {0} of {1} for {2} ({3}) falls due on {4}. Please pay at the class. Thank you — {5}',
        row.seq,
        row.of,
        nameOf(row),
        formatPaise(toPayOf(row)),
        fmtDay(row.dueOn),
        shop,
      )
    : trf(
        'Namaste, these fee instalments fall due: {0}. Together {1}. Please pay at the class. Thank you — {2}',
        rows.map(partOf).join('; '),
        formatPaise(sumOf(rows, toPayOf)),
        shop,
      )
}

/** One message for each phone, with all that whoever has it is to pay, also for a brother or sister. */
export function instalmentReminders(items: readonly InstalmentDue[], shop: string): RemindItem[] {
  const open = items.filter((row) => toPayOf(row) > 0)
  // Rows without a usable number get a key of their own, as a shared one would merge strangers
  // into one message.
  const byPhone = Map.groupBy(open, (row) => waNumber(row.phone) ?? `${row.enrolmentId}:${row.seq}`)
  return [...byPhone].map(([key, rows]) => ({
    key,
    name: [...new Set(rows.map(nameOf))].join(', '),
    phone: rows[0]?.phone,
    text: withPoweredBy(textOf(rows, shop)),
  }))
}
