/*
 * Turns the insights into titles, columns, rows and totals for a file; the caller adds the format.
 * Nothing is fetched here, and apart from cost and the percentages the figures go through as they
 * came. Cells are matched to columns by position, so a column that depends on the grouping needs
 * its cell in the rows and in any totals under the same condition.
 */
import type {
  CashInsight,
  CustomerActivity,
  DiscountInsight,
  ProfitInsight,
  TopInsight,
} from '#/books/reports/client'
import type { RenderBody } from '#/books/reports/rules/reportTable'

// Each view as the file that is shared of it: in English, as an accountant gets all figures of the shop.

type Table = Omit<RenderBody, 'format'>

/**
 * Marks a column whose cells are paise, so amounts are passed on undivided.
 */
const money = (label: string) => ({ label, money: true as const })
/**
 * Hundredths of a percent to text: 1250 gives 12.50. A margin that does not exist stays an empty
 * cell, not 0.00.
 */
const percent = (bps: number | null): string | null =>
  bps === null ? null : (bps / 100).toFixed(2)
const between = ({ from, to }: { from: string; to: string }): string => `${from} to ${to}`

/**
 * Heading of the first column for the groupings of all tables here, which is why customers appear
 * under two keys.
 */
const GROUPS = {
  item: 'Item',
  bill: 'Bill',
  party: 'Customer',
  category: 'Category',
  customers: 'Customer',
  items: 'Item',
  suppliers: 'Supplier',
} as const

/**
 * Grouping by bill adds a customer column and by item a quantity, never both, so one empty cell in
 * the totals covers either. A row's cost is worked back from sales and profit: 1000 less 300 gives
 * 700.
 */
export function profitTable(by: 'item' | 'bill' | 'party' | 'category', all: ProfitInsight): Table {
  const { totals, rows, lines, period } = all
  return {
    title: `Profit by ${by === 'party' ? 'customer' : by}`,
    subtitle: between(period),
    note: `Amounts are before GST.${
      lines.missing ? ` ${lines.missing} sold line(s) have no purchase price.` : ''
    }`,
    columns: [
      { label: GROUPS[by] },
      ...(by === 'bill' ? [{ label: 'Customer' }] : []),
      ...(by === 'item' ? [{ label: 'Quantity' }] : []),
      money('Sales'),
      money('Cost'),
      money('Profit'),
      { label: 'Margin %' },
    ],
    rows: rows.map((row) => [
      row.label,
      ...(by === 'bill' ? [row.sub ?? null] : []),
      ...(by === 'item' ? [row.quantity ?? null] : []),
      row.salesPaise,
      row.salesPaise - row.profitPaise,
      row.profitPaise,
      percent(row.marginBps),
    ]),
    totals: [
      'Total',
      ...(by === 'bill' || by === 'item' ? [null] : []),
      totals.salesPaise,
      totals.costPaise,
      totals.profitPaise,
      percent(totals.marginBps),
    ],
  }
}

/**
 * The count changes its meaning with the grouping, lines for items and bills otherwise, so its
 * heading changes too. Its total is left empty.
 */
export const discountTable = (
  by: 'bill' | 'party' | 'item',
  { totals, rows, period }: DiscountInsight,
): Table => ({
  title: 'Discounts',
  subtitle: between(period),
  columns: [
    { label: GROUPS[by] },
    { label: by === 'item' ? 'Lines' : 'Bills' },
    money('Before discount'),
    money('Discount'),
  ],
  rows: rows.map((row) => [row.label, row.count, row.grossPaise, row.discountPaise]),
  totals: ['Total', null, totals.grossPaise, totals.discountPaise],
})

/**
 * The second and third columns change with the kind: items show quantity and lines, parties show
 * phone and bills. There is no total, as the insight holds just the top rows.
 */
export const topTable = (
  kind: 'customers' | 'items' | 'suppliers',
  { rows, period }: TopInsight,
): Table => ({
  title: `Top ${kind}`,
  subtitle: between(period),
  columns: [
    { label: GROUPS[kind] },
    { label: kind === 'items' ? 'Quantity' : 'Phone' },
    { label: kind === 'items' ? 'Lines' : 'Bills' },
    money('Amount'),
  ],
  rows: rows.map((row) => [
    row.label,
    (kind === 'items' ? row.quantity : row.sub) ?? null,
    row.count,
    row.valuePaise,
  ]),
})

/**
 * The same money is listed twice, by mode and then by account, with the ACCOUNTS row as a heading
 * between. The totals therefore equal either part, not the sum of all rows.
 */
export const cashTable = ({ totals, byMode, byAccount, period }: CashInsight): Table => ({
  title: 'Cash in and out by mode',
  subtitle: between(period),
  columns: [{ label: 'Moved by' }, money('In'), money('Out'), money('Net')],
  rows: [
    ...byMode.map((row) => [row.mode, row.inPaise, row.outPaise, row.netPaise]),
    ['ACCOUNTS', null, null, null],
    ...byAccount.map((row) => [
      row.name || 'No account chosen',
      row.inPaise,
      row.outPaise,
      row.netPaise,
    ]),
  ],
  totals: ['Total', totals.inPaise, totals.outPaise, totals.netPaise],
})

const STATUSES = { inactive: 'gone quiet', active: 'active', never: 'never bought' } as const

/**
 * One status to a file. Those who never bought have no last bill, so both that cell and the days
 * are empty.
 */
export const customersTable = (
  status: keyof typeof STATUSES,
  { rows, days }: CustomerActivity,
): Table => ({
  title: `Customers: ${STATUSES[status]}`,
  subtitle: `No bill in ${days} days = inactive`,
  columns: [
    { label: 'Customer' },
    { label: 'Phone' },
    { label: 'Last bill' },
    { label: 'Days ago' },
    money('All-time sales'),
  ],
  rows: rows
    .filter((row) => row.status === status)
    .map((row) => [row.name, row.phone, row.lastBillOn, row.daysSince, row.lifetimePaise]),
})
