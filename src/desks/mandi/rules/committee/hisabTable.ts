/*
 * Builds the day-by-day account sheet of a period. Each day and the closing total go through the
 * same helper, which keeps their amounts in one order under the money columns.
 */
import type { Cell } from '#/books/reports/rules/reportTable'
import { tr } from '#/i18n/tr'
import type { HisabPatrak } from '#/desks/mandi/types/committee'
import { dayText, type KeyedTable } from '../tables/common'
import { formHeadline, span, sums, texts } from './common'

/**
 * A day's row is read through the shape of the totals, so both must carry these eight sums.
 */
type Sums = HisabPatrak['totals']

/**
 * The order is that of the money columns in the table below. A sum moved here alone would stand
 * under the wrong heading.
 */
const cells = (of: Sums): Cell[] => [
  of.salesPaise,
  of.commissionPaise,
  of.marketFeePaise,
  of.hamaliPaise,
  of.pattiNetPaise,
  of.paidFarmersPaise,
  of.advancesPaise,
  of.feePaidPaise,
]

/** The account day by day. */
export function hisabTable(account: HisabPatrak): KeyedTable {
  return {
    key: 'hisab',
    table: {
      title: tr('Hisab patrak'),
      subtitle: formHeadline(account.header, span(account)),
      note: tr(
        "Commission, market fee and hamali are those of the buyers' bills and the farmers' pattis of the day. Paid = the farmers' pattis paid, advances given and the market fee paid to the APMC that day.",
      ),
      columns: [
        ...texts(tr('Day')),
        ...sums(
          tr('Sale value'),
          tr('Commission'),
          tr('Market fee'),
          tr('Hamali and weighing'),
          tr('Pattis made (net)'),
          tr('Paid to farmers'),
          tr('Advances given'),
          tr('Market fee paid to the APMC'),
        ),
      ],
      rows: account.rows.map((row) => [dayText(row.day), ...cells(row)]),
      totals: [tr('Total'), ...cells(account.totals)],
    },
  }
}
