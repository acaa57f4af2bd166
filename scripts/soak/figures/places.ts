/*
 * Lists the figures that the shop tells in more than one place, each place with an `Ask` that
 * fetches its amount in paise. `liveWeeks` goes through the table, leaves out places that answer
 * null, and reports a figure as soon as two amounts differ, be it by one paisa. What `but` names
 * is added to what the place says, and `less` turns an amount round so that it is taken off.
 * `only` keeps a place to the shops it applies to. A figure with fewer than two answers proves
 * nothing, so a new one needs at least two places.
 */
import { sumOf } from '#/billing/sumOf'
import type { CashFlow, CashSheet } from '#/books/accounting/client'
import type { ProfitInsight } from '#/books/reports/client'
import type { PayablesAging, PayablesBySupplier } from '#/documents/purchases/suppliers/client'
import type { ContactLedger } from '#/masters/parties/client'
import { owedNow } from '#/masters/parties/rules/owedNow'
import type { PartyDuesBills, ReceivablesAging, ShopDues, TurnoverCash } from '#/money/dues/client'
import type { Cmp08Draft } from '#/tax/compliance/client'
import type { ClosePeriodPreview, Gstr3b, TaxSummary } from '#/tax/returns/client'
import { periodOfMonth } from '#/tax/returns/rules/returnPeriods'
import {
  type Ask,
  balanceLinks,
  but,
  dailyMessage,
  guide,
  less,
  only,
  pages,
  paiseIn,
  screen,
} from './asking'
import {
  owedToWalkIns,
  soldNotBought,
  soldWithoutCost,
  typedNames,
  waitingCheques,
} from './reasons'
import {
  allParties,
  balanceSheet,
  compared,
  duesOf,
  home,
  isInScheme,
  isRegular,
  ledgerOf,
  month,
  over,
  partyTotals,
  profitLoss,
  reminders,
  saleBills,
  stockWorth,
  summary,
  supplierPages,
  taxes,
  today,
  yesterday,
} from './screens'

/**
 * Each figure, and the places that tell it. Where one leaves something out on purpose, or has it in, `but` names what, and
 * asks how much that is.
 */
export const FIGURES: Readonly<Record<string, Readonly<Record<string, Ask>>>> = {
  'what customers owe': {
    home: home(month, (said) => said.receivablePaise),
    'home, of the period': home(month, (said) => said.outstandingAsAt.currentPaise),
    'who owes you': screen<ShopDues>('/billing-reports/dues', (said) => said.owedPaise),
    'each of them': pages(
      duesOf,
      (said: PartyDuesBills) =>
        said.openingPaise + sumOf(said.bills, (bill) => bill.balanceDuePaise),
    ),
    'by how late it is': screen<ReceivablesAging>('/billing-reports/receivables-aging', (said) =>
      sumOf(Object.values(said), (paise) => paise),
    ),
    'all parties': allParties('customers', (said) => said.totalPaise),
    'their open bills': but(
      screen<{ items: { askedPaise: number }[] }>(
        '/invoices?unpaidOnly=true&limit=200',
        ({ items }) => sumOf(items, ({ askedPaise }) => askedPaise),
      ),
      { 'what they owe from before': pages(duesOf, (said: PartyDuesBills) => said.openingPaise) },
    ),
    'their pages': pages(ledgerOf, (said: ContactLedger) => owedNow(said).owedPaise),
    'the links that they open': balanceLinks,
    'balance sheet': but(balanceSheet('Trade receivables'), {
      'what walk-ins get back, who are one party in the books': owedToWalkIns,
    }),
    'daily message': dailyMessage('Customers owe'),
    guide: guide('total udhaar kitna hai'),
  },
  'what of it is late': {
    'who owes you': screen<ShopDues>('/billing-reports/dues', (said) => said.overduePaise),
    'customer summary': summary((said) => said.overduePaise),
    'all parties': allParties('customers', (said) => said.overduePaise),
    reminders: reminders((party) => party.overduePaise),
    'the text of reminders': reminders((party) => paiseIn(party.message)),
  },
  'what customers have paid ahead': {
    home: home(month, (said) => said.advancesHeldPaise ?? 0),
    'customer summary': summary((said) => said.advancesHeldPaise - said.advancesTakenOffPaise),
    'all parties': allParties('customers', (said) => said.advancesPaise),
    'advances held': screen<{ totalPaise: number }>(
      '/billing-reports/advances-held',
      (said) => said.totalPaise,
    ),
    'their pages': pages(ledgerOf, (said: ContactLedger) => owedNow(said).heldPaise),
  },
  'what stands between the shop and its customers': {
    khata: pages(ledgerOf, (said: ContactLedger) => said.closingBalancePaise),
    'the sums above it': pages(ledgerOf, (said: ContactLedger) => {
      // The same split gives "their pages" under what customers owe and under what they have paid
      // ahead. Here the two are set against each other, so an error that raises both by the same
      // amount doesn't show: 500 owed with 200 held and 300 owed with none held both come to 300.
      // The two separate figures are there to catch that.
      const { owedPaise, heldPaise } = owedNow(said)
      // A ledger may come without these three amounts, and then they count as nothing. Without the
      // defaults one missing amount would make the whole sum NaN, which differs from any closing
      // balance and would be reported as a difference.
      const { laterPaise = 0, handedInPaise = 0, toThemPaise = 0 } = said
      // What the customer still has to settle counts up, and what the shop holds for them or has
      // to give them counts down, so the sum can be negative. With 50,000 paise owed, 20,000 held,
      // 10,000 for later, 5,000 handed in and 3,000 to them, it is 50,000 - 20,000 + 10,000 +
      // 5,000 - 3,000 = 42,000, and the closing balance must say the same. Both places read the
      // same ledger, so this checks that a page agrees with itself. An amount that the ledger
      // newly shows apart from these has to be added here with its sign, or the two will differ.
      return owedPaise - heldPaise + laterPaise + handedInPaise - toThemPaise
    }),
  },
  'what suppliers are owed': {
    suppliers: screen<PayablesBySupplier>(
      '/purchases/suppliers/payables',
      (said) => said.totalPayablePaise,
    ),
    'by how late it is': screen<PayablesAging>(
      '/billing-reports/payables-aging',
      (said) => said.totalPayablePaise,
    ),
    'all parties': allParties('suppliers', (said) => said.totalPaise),
    'their pages': but(
      supplierPages((said) => said.totals.payablePaise),
      { 'names without a page': typedNames((one) => one.payablePaise) },
    ),
    'balance sheet': but(balanceSheet('Trade payables'), {
      'what suppliers owe the shop': allParties('suppliers', (said) => said.advancesPaise),
    }),
    guide: guide('how much do i owe in total'),
  },
  'what of that is late': {
    suppliers: screen<PayablesBySupplier>('/purchases/suppliers/payables', ({ items }) =>
      sumOf(items, ({ overduePaise }) => overduePaise),
    ),
    'by how late it is': screen<PayablesAging>(
      '/billing-reports/payables-aging',
      (said) => said.totalPayablePaise - said.current,
    ),
    'all parties': allParties('suppliers', (said) => said.overduePaise),
    'their pages': but(
      supplierPages((said) => said.totals.overduePayablePaise),
      { 'names without a page': typedNames((one) => one.overduePaise) },
    ),
  },
  cash: {
    'cash sheet': screen<CashSheet>('/bank-accounts/cash-sheet', (said) => said.closingPaise),
    guide: guide('cash in hand'),
  },
  'cash and bank': {
    accounts: screen<{ totals: { balancePaise: number } }>(
      '/bank-accounts',
      (said) => said.totals.balancePaise,
    ),
    'cash flow': but(
      screen<CashFlow>('/accounting/reports/cash-flow', (said) => said.closingCashPaise),
      { 'cheques that have not cleared': less(waitingCheques) },
    ),
    'balance sheet': but(balanceSheet('Cash and bank'), {
      'cheques that have not cleared': less(waitingCheques),
      'overdrafts, which are owed': less(balanceSheet('Overdrafts and credit cards')),
    }),
    guide: but(guide('cash in hand'), { 'the bank': guide('money in the bank') }),
  },
  'sales of the day': {
    home: home(today, (said) => said.sales.currentPaise),
    'its bills': saleBills(today),
    'by party': partyTotals('customers', today),
    'beside the day before': compared(today, (said) => said.salesPaise),
    guide: guide('aaj ki bikri'),
  },
  'sales of yesterday': {
    home: home(yesterday, (said) => said.sales.currentPaise),
    'daily message': dailyMessage('Sales'),
    guide: guide('kal ki bikri'),
  },
  'sales of the month': {
    home: home(month, (said) => said.sales.currentPaise),
    'home, its bars': home(month, (said) => said.monthlySeries.at(-1)?.salesPaise ?? 0),
    'its bills': saleBills(month),
    'by party': partyTotals('customers', month),
    'beside the month before': compared(month, (said) => said.salesPaise),
    guide: guide('is mahine ki bikri'),
  },
  'sales of the month without GST': {
    turnover: screen<TurnoverCash>(
      over('/billing-reports/turnover-cash', month),
      (said) => said.netTurnoverPaise,
    ),
    'profit by item': screen<ProfitInsight>(
      over('/insights/profit?by=item', month),
      (said) => said.totals.salesPaise,
    ),
    'profit and loss': profitLoss(({ income }) =>
      sumOf(
        income.lines.filter(({ name }) => name.startsWith('Sales')),
        ({ amountPaise }) => amountPaise,
      ),
    ),
  },
  'money that came in yesterday': {
    home: home(yesterday, (said) => said.collected.currentPaise),
    'beside the day before': compared(yesterday, (said) => said.collectionsPaise),
    'daily message': dailyMessage('Money collected'),
    guide: guide('kal kitna paisa aaya'),
  },
  'purchases of the month': {
    'beside the month before': compared(month, (said) => said.purchasesPaise),
    'by party': partyTotals('suppliers', month),
    guide: guide('is mahine kitna maal kharida'),
  },
  'expenses of the month': {
    home: home(month, (said) => said.expenses.currentPaise),
    'beside the month before': compared(month, (said) => said.expensesPaise),
    'profit and loss': profitLoss((said) => said.expenses.totalPaise),
  },
  'profit of the month': {
    'profit and loss': profitLoss((said) => said.netProfitPaise),
    guide: but(guide('profit this month'), {
      'what was sold at its cost, since purchases may be missing': soldNotBought,
    }),
  },
  'GST on the sales of the month': {
    'tax summary': screen<TaxSummary>(
      over('/billing-reports/tax-summary', month),
      (said) => said.netTaxPaise,
    ),
    'GSTR-3B': screen<Gstr3b>(over('/billing-reports/gstr-3b', month), (said) =>
      taxes(said.outwardTaxableSupplies),
    ),
    'before the month is closed': screen<ClosePeriodPreview>(
      over('/billing-reports/close-period-preview', month),
      (said) => said.tax.netTaxPaise,
    ),
  },
  'GST to pay for the month': {
    home: home(month, (said) => said.gstPayable.currentPaise),
    'GSTR-3B': only(
      isRegular,
      screen<Gstr3b>(
        over('/billing-reports/gstr-3b', month),
        (said) => taxes(said.netPayable) + said.cessPayablePaise + said.rcmCashPayablePaise,
      ),
    ),
    guide: guide('is mahine ka gst'),
  },
  'GST to pay for the quarter': {
    home: only(
      isInScheme,
      home(month, (said) => said.gstPayable.returnPaise ?? 0),
    ),
    'CMP-08': only(
      isInScheme,
      screen<Cmp08Draft>(
        ({ today: day }) =>
          `/gst-compliance/cmp-08?period=${periodOfMonth(day().slice(0, 7), true)}`,
        (said) => said.totalTaxPaise,
      ),
    ),
  },
  'the worth of the stock': {
    'stock summary': stockWorth('purchase'),
    'profit and loss': but(
      profitLoss((said) => said.costOfGoodsSold.closingStockPaise ?? 0),
      { 'goods sold before they came': balanceSheet('Goods sold before they came') },
    ),
    'balance sheet': balanceSheet('Stock at cost'),
    guide: but(guide('total stock value'), {
      'selling prices, where no other is known': less(soldWithoutCost),
    }),
  },
}
