/*
 * Builds the tables about parties and expenses from what the server has already added up; no sums
 * are made here. The expense table takes typed rows, while the other three read an unknown reply
 * through the shared reply helpers. Two of them serve both customers and suppliers: the reply's
 * kind picks the wording, and anything other than "suppliers" is treated as customers. Cells match
 * their columns by position.
 */
import { blockOf, blocksOf, figureOf, textOr } from './replyFields'
import { rowLabel } from './rowLabel'
import type { Cell, ReportTable, Translate } from './reportTable'

interface CategoryRow {
  /**
   * May be empty: the row is then labelled as uncategorised, and nameOf is not called.
   */
  category: string
  entryCount: number
  totalPaise: number
}

/** @param nameOf what a category is called in the user's language */
export const expenseCategoryTable = (
  reply: readonly CategoryRow[],
  subtitle: string | undefined,
  tr: Translate,
  nameOf: (category: string) => string,
): ReportTable => ({
  title: tr('Expense Category'),
  subtitle,
  note: tr('Expenses dated in this period, cancelled ones left out. Totals include GST.'),
  columns: [
    { label: tr('Category') },
    { label: tr('Entries') },
    { label: tr('Total'), money: true },
  ],
  rows: reply.map(({ category, entryCount, totalPaise }) => [
    category ? nameOf(category) : tr('Uncategorised'),
    entryCount,
    totalPaise,
  ]),
})

/** What customers owe and what is held for them; or what is owed to suppliers, and what some of them owe. */
export function partyBalancesTable(reply: unknown, tr: Translate): ReportTable {
  const all = blockOf(reply)
  const isSuppliers = all['kind'] === 'suppliers'
  // Null and zero differ here: a total of 0 still gets its totals line, while null leaves the line
  // out.
  const total = figureOf(all['totalPaise'])
  // Suppliers always have the last column; customers have it only when the advances come to more
  // than zero.
  const hasHeld = !isSuppliers || (figureOf(all['advancesPaise']) ?? 0) > 0
  // Gives one cell or none by the same flag as the heading, so headings, rows and totals all have
  // five cells or all have four. Adding the cell without this check would leave a value with no
  // column.
  const held = (paise: unknown): Cell[] => (hasHeld ? [figureOf(paise)] : [])
  return {
    title: isSuppliers
      ? tr('All Parties Report - suppliers')
      : tr('All Parties Report - customers'),
    subtitle: `${tr('As at')} ${textOr(all['asOf'], '')}`,
    note: isSuppliers
      ? tr('What you owe each supplier today.')
      : tr('What each customer owes today, before any advance they hold with you.'),
    columns: [
      { label: isSuppliers ? tr('Supplier') : tr('Customer') },
      { label: tr('Phone') },
      { label: isSuppliers ? tr('You owe') : tr('They owe'), money: true },
      { label: tr('Overdue'), money: true },
      ...(hasHeld
        ? [{ label: isSuppliers ? tr('They owe') : tr('Advance held'), money: true as const }]
        : []),
    ],
    rows: blocksOf(all['rows']).map((row) => [
      rowLabel(textOr(row['name'], ''), tr),
      textOr(row['phone'], null),
      figureOf(row['owedPaise']),
      figureOf(row['overduePaise']),
      ...held(row['advancePaise']),
    ]),
    totals:
      total === null
        ? undefined
        : [tr('Total'), null, total, figureOf(all['overduePaise']), ...held(all['advancesPaise'])],
  }
}

/**
 * The totals line leaves the count empty and sums up only the value. As with the balances, it is
 * left out when the reply has no total.
 */
export function partyTotalsTable(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  const all = blockOf(reply)
  const isSuppliers = all['kind'] === 'suppliers'
  const total = figureOf(all['totalPaise'])
  return {
    title: isSuppliers ? tr('Purchase by Party') : tr('Sale by Party'),
    subtitle,
    columns: [
      { label: isSuppliers ? tr('Supplier') : tr('Customer') },
      { label: isSuppliers ? tr('Purchase bills') : tr('Bills') },
      { label: isSuppliers ? tr('Purchases') : tr('Sales'), money: true },
    ],
    rows: blocksOf(all['rows']).map((row) => [
      rowLabel(textOr(row['label'], ''), tr),
      figureOf(row['count']),
      figureOf(row['valuePaise']),
    ]),
    totals: total === null ? undefined : [tr('Total'), null, total],
  }
}

/**
 * The total comes from the reply and must not be replaced by the sum of the rows. With 900 in open
 * bills and 100 in opening balances, the rows add up to 900 while the total says 1000.
 */
export function payablesTable(reply: unknown, tr: Translate): ReportTable {
  const all = blockOf(reply)
  const rows: [string, string][] = [
    [tr('Current'), 'current'],
    [tr('1-30 days'), 'days1To30'],
    [tr('31-60 days'), 'days31To60'],
    [tr('61-90 days'), 'days61To90'],
    [tr('90+ days'), 'days90Plus'],
  ]
  return {
    title: tr('Supplier Payables'),
    subtitle: tr('Open purchase bills, by how late they are'),
    note: tr('The total includes opening balances; the rows age the open bills.'),
    columns: [{ label: tr('Item') }, { label: tr('Amount'), money: true }],
    rows: rows.map(([label, field]) => [label, figureOf(all[field])]),
    totals: [tr('Total payable'), figureOf(all['totalPayablePaise'])],
  }
}
