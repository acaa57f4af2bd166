import type { FinancialLine } from '#/books/accounting/client'
import { indiaDay } from '#/billing/indiaDay'
import type { Cell, FileFormat, RenderBody } from '#/books/reports/rules/reportTable'
import type { Shop } from '../../frame/shop'
import { trialBalance } from '../books/trialBalance'
import type { Days } from '../books/voucher'
import { balanceSheet, cashFlow, profitLoss } from '../figures/statements'

export const STATEMENTS = ['profit-loss', 'balance-sheet', 'trial-balance', 'cash-flow'] as const
export type StatementName = (typeof STATEMENTS)[number]

type Table = Pick<RenderBody, 'title' | 'columns' | 'rows' | 'totals'> & { period: string }

const AMOUNTS = [{ label: 'Particulars' }, { label: 'Amount', money: true as const }]

const rowsOf = (lines: readonly FinancialLine[]): Cell[][] =>
  lines.filter(({ amountPaise }) => amountPaise !== 0).map((line) => [line.name, line.amountPaise])

const between = ({ from, to }: Days): string => `${from} to ${to}`

function profitLossTable(shop: Shop, days: Days): Table {
  const { income, expenses, costOfGoodsSold: cost, ...profit } = profitLoss(shop, days)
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
      ...rowsOf(expenses.lines),
      ['Expenses', expenses.totalPaise],
    ],
    totals: ['Net profit', profit.netProfitPaise],
  }
}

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
  const { period, ...table } = TABLES[name](shop, days)
  return {
    ...table,
    subtitle: period,
    note: `Made on ${indiaDay(shop.db.now())}. Amounts in rupees.`,
    format,
  }
}
