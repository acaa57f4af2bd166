import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { waNumber, withPoweredBy } from '#/money/messages'
import { fmtDay } from '#/ui/doc/fmtDay'
import type { InstalmentDue } from '../rules/fees'
import type { RemindItem } from './RemindQueue'

export const nameOf = ({ studentName, payerName }: InstalmentDue): string =>
  studentName || payerName || ''

const partOf = (row: InstalmentDue): string =>
  [
    nameOf(row),
    trf('{0} of {1}', row.seq, row.of),
    fmtDay(row.dueOn),
    formatPaise(row.amountPaise),
  ].join(', ')

const textOf = (rows: readonly InstalmentDue[], shop: string): string => {
  const [row] = rows
  return row && rows.length === 1
    ? trf(
        'Namaste, the fee instalment {0} of {1} for {2} ({3}) falls due on {4}. Please pay at the class. Thank you — {5}',
        row.seq,
        row.of,
        nameOf(row),
        formatPaise(row.amountPaise),
        fmtDay(row.dueOn),
        shop,
      )
    : trf(
        'Namaste, these fee instalments fall due: {0}. Together {1}. Please pay at the class. Thank you — {2}',
        rows.map(partOf).join('; '),
        formatPaise(sumOf(rows, ({ amountPaise }) => amountPaise)),
        shop,
      )
}

/** One message for each phone, with all that whoever has it is to pay, also for a brother or sister. */
export const instalmentReminders = (items: readonly InstalmentDue[], shop: string): RemindItem[] =>
  [...Map.groupBy(items, (row) => waNumber(row.phone) ?? `${row.enrolmentId}:${row.seq}`)].map(
    ([key, rows]) => ({
      key,
      name: [...new Set(rows.map(nameOf))].join(', '),
      phone: rows[0]?.phone,
      text: withPoweredBy(textOf(rows, shop)),
    }),
  )
