/*
 * Makes a sheet for each purchase bill from a farmer: the lots sold, then the sale value and what
 * was taken off it, then the net. The net and the gross come with the bill and are not worked out
 * again. Every row has six cells to fit the six columns.
 */
import { percentOf } from '#/books/accounting/rules/percentOf'
import { formatPaise } from '#/billing/units'
import type { Cell } from '#/books/reports/rules/reportTable'
import { tr, trf } from '#/i18n/tr'
import type { KharidBills } from '#/desks/mandi/types/committee'
import { dayWords, type KeyedTable, withUnit, rateText } from '../tables/common'
import { formHeadline, sums, texts } from './common'

/**
 * The type of one bill, taken from the list so that it follows the answer's own shape.
 */
type KharidBill = KharidBills['bills'][number]

/** What was taken off, each with its amount; what was not taken has no row. */
function settlement({ grossPaise, deductions }: KharidBill): Cell[][] {
  const { commissionBps, commissionPaise, marketFeeBps, marketFeePaise } = deductions
  const { commissionLines = [] } = deductions
  // Commission lines with labels of their own replace the single commission row; without them one
  // row is labelled with the rate.
  const commission =
    commissionLines.length > 0
      ? commissionLines
      : [{ label: percentOf(commissionBps), paise: commissionPaise }]
  // The order here is the order on the sheet.
  const taken: (readonly [string, number])[] = [
    ...commission.map(({ label, paise }) => [trf('Commission {0}', label), paise] as const),
    [tr('Hamali'), deductions.hamaliPaise],
    [trf('Market fee {0}', percentOf(marketFeeBps)), marketFeePaise],
    ...deductions.other.map(
      ({ head, paise }) => [head ? tr(head) : tr('Other deduction'), paise] as const,
    ),
    [tr('Advance recovered'), deductions.advanceRecoveredPaise],
  ]
  // Amounts taken off are turned negative under the sale value. With a gross of 100,000, a
  // commission of 6,000 and hamali of 0, the rows are 100,000 and -6,000, and hamali has none.
  return [
    [tr('Sale value'), null, null, null, null, grossPaise],
    ...taken
      .filter(([, paise]) => paise > 0)
      .map(([words, paise]) => [words, null, null, null, null, -paise]),
  ]
}

/** One sheet for each settlement with a farmer. */
export const kharidTables = ({ header, bills }: KharidBills): KeyedTable[] =>
  bills.map((bill) => {
    // The comma belongs to the village, so a farmer without one is shown by name alone.
    const whose = `${bill.farmerName ?? ''}${bill.village ? `, ${bill.village}` : ''}`
    return {
      key: `kharid-${bill.id}`,
      table: {
        title: trf('Kharid bill {0}', bill.number),
        subtitle: formHeadline(header, `${dayWords(bill.day)} · ${whose}`),
        columns: [
          ...texts(tr('Lot'), tr('Produce'), tr('Bags'), tr('Quantity'), tr('Rate')),
          ...sums(tr('Amount')),
        ],
        rows: [
          ...bill.lines.map((line) => [
            line.lot,
            line.produce,
            line.bags,
            withUnit(line.quantity, line.unit),
            rateText(line, line.unit, { w: tr, money: formatPaise }),
            line.amountPaise,
          ]),
          ...settlement(bill),
        ],
        totals: [tr('Net to the farmer'), null, bill.bags, null, null, bill.netPaise],
      },
    }
  })
