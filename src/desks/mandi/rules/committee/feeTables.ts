/*
 * Lays out the market fee figures as report tables: a month's return as two keyed sheets, and a
 * running account of a period as one table. Nothing is added up here; the totals come ready in the
 * answer and are only put in place. Cells are matched to columns by position, so a column that is
 * added or moved needs the same change in the rows and in the totals.
 */
import { percentOf } from '#/books/accounting/rules/percentOf'
import type { ReportTable } from '#/books/reports/rules/reportTable'
import { tr, trf } from '#/i18n/tr'
import type { FeeReturn, MarketFeeAccount } from '#/desks/mandi/types/committee'
import { type KeyedTable, withUnit } from '../tables/common'
import { formHeadline, fromTo, sums, texts } from './common'

/** What the market committee is told of a month. */
export function feeReturnTables(answer: FeeReturn): KeyedTable[] {
  // A rate of null leaves out the note, while a rate of 0 still prints one. In the second sheet
  // the payment is turned negative so that the column reads as a sum: 10,000 owed, 4,000 and 1,000
  // charged and 12,000 paid, shown as -12,000, lead to 3,000 owed.
  const { header, month, feeBps, rows, totals, account } = answer
  const subtitle = formHeadline(header, trf('Month {0}', month))
  return [
    {
      key: 'fee-produce',
      table: {
        title: tr('Market fee return'),
        subtitle,
        ...(feeBps !== null && {
          note: trf('Market fee rate set in Mandi settings: {0}.', percentOf(feeBps)),
        }),
        columns: [
          ...texts(tr('Produce'), tr('Quantity sold')),
          ...sums(tr('Sale value'), tr('Market fee charged')),
        ],
        rows: rows.map((row) => [
          row.produce,
          withUnit(row.quantity, row.unit),
          row.valuePaise,
          row.feePaise,
        ]),
        totals: [
          tr('Total'),
          trf('{0} quintals', totals.weightQtl),
          totals.valuePaise,
          totals.chargedPaise,
        ],
      },
    },
    {
      key: 'fee-account',
      table: {
        title: tr('Market fee account for the month'),
        subtitle,
        columns: [...texts(tr('Item')), ...sums(tr('Amount'))],
        rows: [
          [tr('Owed at the start of the month'), account.openingOwedPaise],
          [tr("Charged on buyers' bills"), totals.feeFromBuyersPaise],
          [tr("Charged on farmers' pattis"), totals.feeFromFarmersPaise],
          // Nothing paid is 0, not "-0".
          [tr('Paid to the APMC in the month'), 0 - account.paidInMonthPaise],
        ],
        totals: [tr('Owed at the end of the month'), account.owedAtMonthEndPaise],
      },
    },
  ]
}

/** What is owed to the market committee, month by month. */
export function marketFeeTable(account: MarketFeeAccount): ReportTable {
  // Payments keep their sign here, as they have a column of their own. The opening row fills the
  // balance alone, and the last cell of the totals is what is owed, not the sum of the balances
  // above it.
  return {
    title: tr('Market fee owed to the APMC'),
    subtitle: fromTo(account),
    note: tr(
      "Charged = the market fee on the buyers' bills and the farmers' pattis. Paid = your payments to the market committee. Balance = still owed.",
    ),
    columns: [
      ...texts(tr('Month')),
      ...sums(tr('From buyers'), tr('From farmers'), tr('Charged')),
      ...sums(tr('Paid to the APMC')),
      { label: tr('Balance owed'), money: true, main: true },
    ],
    rows: [
      [tr('Before this period'), null, null, null, null, account.openingPaise],
      ...account.rows.map((row) => [
        row.month,
        row.fromBuyersPaise,
        row.fromFarmersPaise,
        row.chargedPaise,
        row.paidPaise,
        row.balancePaise,
      ]),
    ],
    totals: [
      tr('Total'),
      account.fromBuyersPaise,
      account.fromFarmersPaise,
      account.chargedPaise,
      account.paidPaise,
      account.owedPaise,
    ],
  }
}
