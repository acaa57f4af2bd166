/*
 * Lays out the four financial statements as tables for a file. statementTable picks the builder by
 * name, and the builder asks the books for its figures and arranges them in rows. Subtotals and
 * results are taken as the statements give them, not added up again here. Only the expenses are
 * worked on further: the single expenses line of the profit and loss account is split by category,
 * with its sum unchanged.
 */
import type { FinancialLine } from '#/books/accounting/client'
import { indiaDay } from '#/billing/indiaDay'
import type { Cell, FileFormat, RenderBody } from '#/books/reports/rules/reportTable'
import { sumOf } from '#/billing/sumOf'
import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import type { Shop } from '../../frame/shop'
import { ACCOUNTS } from '../books/accounts'
import { vouchersOfTypes } from '../books/books'
import { trialBalance } from '../books/trialBalance'
import { type Days, isWithin } from '../books/voucher'
import { counting, expenses } from '../expenses/entries'
import { balanceSheet, cashFlow, notTakenInOf, profitLoss } from '../figures/statements'
import { notTakenInText } from '../purchases/notTakenIn'

/**
 * The one list of names: the type and the keys of TABLES follow from it.
 */
export const STATEMENTS = ['profit-loss', 'balance-sheet', 'trial-balance', 'cash-flow'] as const
export type StatementName = (typeof STATEMENTS)[number]

/**
 * The period is words, either a range or a closing day; statementTable turns it into the subtitle.
 */
type Table = Pick<RenderBody, 'title' | 'columns' | 'rows' | 'totals' | 'note'> & {
  period: string
}

const AMOUNTS = [{ label: 'Particulars' }, { label: 'Amount', money: true as const }]

/**
 * Lines at zero are left out; negative ones stay.
 */
const rowsOf = (lines: readonly FinancialLine[]): Cell[][] =>
  lines.filter(({ amountPaise }) => amountPaise !== 0).map((line) => [line.name, line.amountPaise])

const between = ({ from, to }: Days): string => `${from} to ${to}`

/**
 * What was spent, by what it was for, the largest first: the tax return asks for rent, wages and power one by one. What
 * journal entries and others have posted stays together.
 */
function expenseRows(shop: Shop, days: Days): FinancialLine[] {
  // Joins by id: an expense entry and its voucher share it, and the category is known to the entry
  // alone.
  const categories = new Map(counting(expenses(shop)).map(({ id, category }) => [id, category]))
  const lines = new Map<string, FinancialLine>()
  for (const { id, postings } of vouchersOfTypes(shop, days, ['expense'])) {
    const name = categories.get(id) ?? ''
    const key = categoryKey(name)
    // A voucher without a category is passed over, so its amount stays in the rest that apart
    // works out.
    if (!key) continue
    // Postings are checked for account and day one by one, since a voucher can also post to other
    // accounts or on days outside the period.
    const own = postings.filter((one) => one.account === 'expenses' && isWithin(one.day, days))
    // Grouped by key but named as the first voucher met has it, so spellings that share a key make
    // one line.
    const line = lines.get(key) ?? { code: '', name, amountPaise: 0 }
    line.amountPaise += sumOf(own, ({ paise }) => paise)
    lines.set(key, line)
  }
  return [...lines.values()].toSorted((a, b) => b.amountPaise - a.amountPaise)
}

/** The same total, with the expenses one by one. */
function apart(
  { code, name, amountPaise }: FinancialLine,
  parts: FinancialLine[],
): FinancialLine[] {
  // An expenses line of 10000 with parts of 6000 and 1500 leaves 2500 under its own name. When the
  // parts cover it all the rest is zero, and rowsOf drops it.
  const restPaise = amountPaise - sumOf(parts, (part) => part.amountPaise)
  return [...parts, { code, name, amountPaise: restPaise }]
}

/**
 * Reads from top to bottom as a sum: opening stock 500 and purchases 2000, less closing stock 700,
 * make goods sold of 1800. That is why closing stock is shown below zero.
 */
function profitLossTable(shop: Shop, days: Days): Table {
  const { income, expenses: spent, costOfGoodsSold: cost, ...profit } = profitLoss(shop, days)
  // A note is added only when this is above zero; statementTable puts it after its own.
  const waiting = notTakenInOf(shop, days)
  return {
    title: 'Profit & loss account',
    period: between(days),
    columns: AMOUNTS,
    rows: [
      ...rowsOf(income.lines),
      ['Income', income.totalPaise],
      ['Opening stock', cost.openingStockPaise ?? 0],
      ['Purchases', cost.purchasesPaise ?? 0],
      ['Less closing stock', 0 - (cost.closingStockPaise ?? 0)],
      ['Cost of goods sold', cost.totalPaise],
      ['Gross profit', profit.grossProfitPaise],
      ...rowsOf(
        spent.lines.flatMap((line) =>
          line.code === ACCOUNTS.expenses.code ? apart(line, expenseRows(shop, days)) : line,
        ),
      ),
      ['Expenses', spent.totalPaise],
    ],
    totals: ['Net profit', profit.netProfitPaise],
    ...(waiting > 0 && { note: notTakenInText(waiting) }),
  }
}

/**
 * Takes only the last day of the period, as a balance sheet shows one moment. Profit kept is a row
 * of its own because it comes apart from the equity lines.
 */
function balanceSheetTable(shop: Shop, { to }: Days): Table {
  const { assets, liabilities, equity, ...sheet } = balanceSheet(shop, to)
  return {
    title: 'Balance sheet',
    period: `As at ${to}`,
    columns: AMOUNTS,
    rows: [
      ...rowsOf(assets.lines),
      ['Total assets', sheet.totalAssetsPaise],
      ...rowsOf(liabilities.lines),
      ['Total liabilities', liabilities.totalPaise],
      ...rowsOf(equity.lines),
      ['Profit kept in the business', equity.retainedEarningsPaise],
    ],
    totals: ['Liabilities + owner', sheet.totalLiabilitiesAndEquityPaise],
  }
}

/**
 * Also as at the last day. A zero becomes an empty cell, so an account shows a figure just on the
 * side where it has one.
 */
function trialBalanceTable(shop: Shop, { to }: Days): Table {
  const { rows, debitTotalPaise, creditTotalPaise } = trialBalance(shop, to)
  return {
    title: 'Trial balance',
    period: `As at ${to}`,
    columns: [
      { label: 'Code' },
      { label: 'Account' },
      { label: 'Debit', money: true },
      { label: 'Credit', money: true },
    ],
    rows: rows.map(({ code, name, debitPaise, creditPaise }) => [
      code,
      name,
      debitPaise || null,
      creditPaise || null,
    ]),
    totals: ['', 'Total', debitTotalPaise, creditTotalPaise],
  }
}

/**
 * Every section keeps its heading and total even when all its lines are zero and left out, so the
 * way from opening to closing cash can be followed.
 */
function cashFlowTable(shop: Shop, days: Days): Table {
  const { sections, ...flow } = cashFlow(shop, days)
  return {
    title: 'Cash flow',
    period: between(days),
    columns: AMOUNTS,
    rows: [
      ['Cash at the start', flow.openingCashPaise],
      ...sections.flatMap(({ label, lines, totalPaise }): Cell[][] => [
        [label, null],
        ...lines
          .filter(({ amountPaise }) => amountPaise !== 0)
          .map((line) => [line.label, line.amountPaise]),
        [`Total: ${label}`, totalPaise],
      ]),
      ['Net change', flow.netChangePaise],
    ],
    totals: ['Cash at the end', flow.closingCashPaise],
  }
}

/**
 * A name added to STATEMENTS does not compile until it has a builder here.
 */
const TABLES: Record<StatementName, (shop: Shop, days: Days) => Table> = {
  'profit-loss': profitLossTable,
  'balance-sheet': balanceSheetTable,
  'trial-balance': trialBalanceTable,
  'cash-flow': cashFlowTable,
}

/** A statement as the accountant gets it: in English, whatever the phone speaks. */
export function statementTable(
  shop: Shop,
  name: StatementName,
  days: Days,
  format: FileFormat,
): RenderBody {
  // Period and note are taken out because they go back in another form: the period as subtitle,
  // the note behind the day it was made. A statement without a note gets that first sentence
  // alone.
  const { period, note, ...table } = TABLES[name](shop, days)
  const made = `Made on ${indiaDay(shop.db.now())}. Amounts in rupees.`
  return {
    ...table,
    subtitle: period,
    note: [made, note].filter(Boolean).join(' '),
    format,
  }
}
