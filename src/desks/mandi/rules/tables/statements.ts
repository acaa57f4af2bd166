/*
 * Builds the statement of one farmer or one buyer as a list of tables with keys. Balances and
 * totals are taken from the answer as they stand, and nothing is added up here. The buyer's sales
 * use the columns of the sale register, so a sale reads the same in both. Money cells stay in
 * paise; only the note on what a buyer owes is written out as text.
 */
import type { Translate } from '#/books/reports/rules/reportTable'
import type { BuyerStatement, FarmerStatement } from '#/desks/mandi/types/reports'
import { farmerEntryText } from '../farmerEntry'
import { dayText, type KeyedTable, periodText, tableOf, type TableWords } from './common'
import { saleColumns } from './registers'

type PattiMoney = FarmerStatement['pattiTotals']

/**
 * The order here is the order of the columns. Each name is a key of the totals as well as of a
 * patti, so one pair gives both the cell and the total beneath it.
 */
const pattiAmounts = (tr: Translate): [string, keyof PattiMoney][] => [
  [tr('Sale value'), 'grossPaise'],
  [tr('Commission'), 'commissionPaise'],
  [tr('Hamali'), 'hamaliPaise'],
  [tr('Market fee'), 'marketFeePaise'],
  [tr('Other deductions'), 'otherDeductionsPaise'],
  [tr('Advance taken back'), 'advanceRecoveredPaise'],
  [tr('Net'), 'netPaise'],
  [tr('Paid'), 'paidPaise'],
  [tr('Still to pay'), 'duePaise'],
]

export function farmerStatementTables(
  statement: FarmerStatement,
  { w: tr }: TableWords,
): KeyedTable[] {
  const { name, village, from, to, openingPaise, closingPaise, pattiTotals } = statement
  // A missing village is dropped, so the name stands without a comma after it.
  const who = [name, village].filter(Boolean).join(', ')
  const subtitle = `${who} · ${periodText(statement)}`
  // The opening balance takes the shape of an entry, so that it can go through the same columns as
  // the first row. Its amount is null because nothing has moved yet. The row is there even when
  // the period has no entries.
  const opening = {
    date: from,
    text: tr('Balance before this period'),
    ref: null,
    amountPaise: null,
    balancePaise: openingPaise,
  }
  // Puts the kind of each entry into words first, since the opening row has a text but no kind.
  const entries = statement.entries.map((entry) => ({
    ...entry,
    text: farmerEntryText(entry.kind, tr),
  }))
  const account = tableOf(
    {
      title: `${tr('Farmer statement')} - ${name}`,
      subtitle,
      note: tr('Plus means you owe him; minus means he owes you.'),
    },
    [opening, ...entries],
    [
      { label: tr('Date'), cell: ({ date }) => dayText(date), total: dayText(to) },
      { label: tr('Entry'), cell: ({ text }) => text, total: tr('Balance at the end') },
      { label: tr('Number'), cell: ({ ref }) => ref },
      { label: tr('Amount'), money: true, cell: ({ amountPaise }) => amountPaise },
      {
        label: tr('Balance'),
        money: true,
        // The figure is signed: 500 means that you owe him ₹5, and -500 that he owes you ₹5.
        // Beneath it stands the closing balance, which is no sum of the column.
        cell: ({ balancePaise }) => balancePaise,
        total: closingPaise,
      },
    ],
  )
  // Net is marked as the main amount. For the others main is false, and tableOf then leaves the
  // mark out altogether.
  const pattis = tableOf({ title: `${tr('Pattis')} - ${name}`, subtitle }, statement.pattis, [
    { label: tr('Patti'), cell: ({ number }) => number, total: tr('Total') },
    { label: tr('Date'), cell: ({ pattiDate }) => dayText(pattiDate) },
    ...pattiAmounts(tr).map(([label, field]) => ({
      label,
      money: true as const,
      main: field === 'netPaise',
      total: pattiTotals[field],
      cell: (patti: PattiMoney) => patti[field],
    })),
  ])
  // No column has a total, so the table has no such row. Quantities are written with the unit of
  // their own lot.
  const lots = tableOf({ title: `${tr('Lots')} - ${name}`, subtitle }, statement.lots, [
    { label: tr('Day'), cell: ({ arrivalDate }) => dayText(arrivalDate) },
    { label: tr('Lot'), cell: ({ lotNo }) => `${tr('Lot')} ${lotNo}` },
    { label: tr('Produce'), cell: ({ produce }) => produce },
    { label: tr('Bags'), cell: ({ bags }) => bags },
    { label: tr('Net weight'), cell: ({ netQty, unit }) => `${netQty} ${unit}` },
    { label: tr('Sold'), cell: ({ soldQty, unit }) => `${soldQty} ${unit}` },
    { label: tr('Sale value'), money: true, cell: ({ saleValuePaise }) => saleValuePaise },
  ])
  // The names of the variables become the keys, in this order, so renaming one changes the key of
  // its table.
  return Object.entries({ account, pattis, lots }).map(([key, table]) => ({ key, table }))
}

export function buyerStatementTables(statement: BuyerStatement, words: TableWords): KeyedTable[] {
  const { w: tr, money } = words
  const { name, totals } = statement
  const subtitle = `${name} · ${periodText(statement)}`
  const { day, lot, produce, farmer, quantity, bags, rate, amount, bill } = saleColumns(words)
  // Unlike in the register, quantity has no total here, nor have bags; only the amount is
  // totalled.
  const sales = tableOf(
    { title: `${tr('Buyer statement')} - ${name}`, subtitle },
    statement.sales,
    [
      { ...day, total: tr('Total') },
      lot,
      produce,
      farmer,
      quantity,
      bags,
      rate,
      { ...amount, total: totals.salePaise },
      bill,
    ],
  )
  // This covers his whole account as of today, so it may differ from the total of the bills
  // listed. It therefore stands in the note and not beneath a column.
  const owed = `${tr('He owes you in all (his whole account today)')}: ${money(totals.dueNowPaise)}`
  // A bill without a number is shown as a draft.
  const bills = tableOf(
    { title: `${tr('Bills')} - ${name}`, subtitle, note: owed },
    statement.bills,
    [
      { label: tr('Bill'), cell: ({ number }) => number || tr('Draft bill'), total: tr('Total') },
      { label: tr('Date'), cell: ({ date }) => dayText(date) },
      { label: tr('Status'), cell: ({ status }) => status },
      {
        label: tr('Total'),
        money: true,
        cell: ({ totalPaise }) => totalPaise,
        total: totals.billedPaise,
      },
      {
        label: tr('Due'),
        money: true,
        cell: ({ balanceDuePaise }) => balanceDuePaise,
        total: totals.billsDuePaise,
      },
    ],
  )
  return [
    { key: 'sales', table: sales },
    { key: 'bills', table: bills },
  ]
}
