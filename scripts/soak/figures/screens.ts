/*
 * Turns screens into askable figures: a route, often with a range of days, and a `tell` that picks
 * one amount out of the answer. Ranges and routes are functions of the `Life`, worked out when
 * asked, because the shop's clock moves on between rounds. The same helpers serve the table of
 * figures and the reasons why places differ.
 */
import { addDays } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import type { BalanceSheet, ProfitLoss } from '#/books/accounting/client'
import type { CompareInsight, PartyBalances, PartyTotals, SaleBills } from '#/books/reports/client'
import type { SupplierStatement } from '#/documents/purchases/suppliers/client'
import type { CustomerSummary, DashboardReport } from '#/money/dues/client'
import { businessOf } from '#server/core/business/business'
import { pages, screen } from './asking'
import type { Life } from './life'

// Screens that tell more than one of the figures.

export const over = (path: string, days: (life: Life) => string) => (life: Life) =>
  `${path}${path.includes('?') ? '&' : '?'}${days(life)}`
export const today = ({ today: day }: Life) => `from=${day()}&to=${day()}`
export const yesterday = ({ today: day }: Life) => {
  // Steps over the edge of a month: before 2026-05-01 comes 2026-04-30.
  const before = addDays(day(), -1)
  return `from=${before}&to=${before}`
}
/**
 * The month so far, not all of it: on 2026-05-09 it runs from 2026-05-01 to 2026-05-09.
 */
export const month = ({ today: day }: Life) => `from=${day().slice(0, 7)}-01&to=${day()}`

export const home = (days: typeof today, tell: (said: DashboardReport) => number) =>
  screen(over('/billing-reports/dashboard', days), tell)
export const summary = (tell: (said: CustomerSummary) => number) =>
  screen('/billing-reports/customer-summary', tell)
export const allParties = (kind: string, tell: (said: PartyBalances) => number) =>
  screen(`/insights/party-balances?kind=${kind}`, tell)
/**
 * The answer also covers the days before; only the current side is compared.
 */
export const compared = (days: typeof today, tell: (said: CompareInsight) => { current: number }) =>
  screen<CompareInsight>(over('/insights/compare', days), (said) => tell(said).current)
export const profitLoss = (tell: (said: ProfitLoss) => number) =>
  screen(over('/accounting/reports/profit-loss', month), tell)
/**
 * Adds up the rows themselves, so a bill missing from the list shows as a difference.
 */
export const saleBills = (days: typeof today) =>
  screen<SaleBills>(over('/insights/sale-bills', days), ({ rows }) =>
    sumOf(rows, ({ totalPaise }) => totalPaise),
  )
/**
 * The path already has a question mark, so `over` joins the days with `&`.
 */
export const partyTotals = (kind: string, days: typeof today) =>
  screen<PartyTotals>(over(`/insights/party-totals?kind=${kind}`, days), (said) => said.totalPaise)
/**
 * Looks on both sides of the sheet and adds without a sign. A name that no line bears gives 0 and
 * no error, so it must match the sheet's wording exactly.
 */
export const balanceSheet = (...names: string[]) =>
  screen<BalanceSheet>('/accounting/reports/balance-sheet', ({ assets, liabilities }) =>
    sumOf(
      [...assets.lines, ...liabilities.lines].filter(({ name }) => names.includes(name)),
      ({ amountPaise }) => amountPaise,
    ),
  )
export const ledgerOf = (id: string) => `/contacts/${id}/ledger`
export const duesOf = (id: string) => `/billing-reports/dues/${id}`
/**
 * `tell` sees the amount and the text of each reminder, so both can be checked against each other.
 */
export const reminders = (tell: (party: { overduePaise: number; message: string }) => number) =>
  screen<{ parties: Parameters<typeof tell>[0][] }>('/messaging/remind-all', (said) =>
    sumOf(said.parties, tell),
  )
/**
 * Needs a contact's id, which is why suppliers known by name alone are added apart.
 */
export const supplierPages = (tell: (said: SupplierStatement) => number) =>
  pages((id) => `/purchases/suppliers/${id}/statement`, tell)

export const isRegular = ({ shop }: Life) => businessOf(shop).registrationType === 'regular'
/**
 * A shop that is neither regular nor in the scheme passes neither test, and the places that depend
 * on them are left out for it.
 */
export const isInScheme = ({ shop }: Life) => businessOf(shop).registrationType === 'composition'

export const stockWorth = (basis: 'purchase' | 'sale') =>
  screen<{ stockValuePaise: number }>(
    `/inventory-items/stock-value?basis=${basis}`,
    (said) => said.stockValuePaise,
  )
/**
 * A head that is missing counts as 0: sales within a state bear CGST and SGST, say 900 + 900 =
 * 1,800, and those to another state IGST. Cess is not in it and has to be added by the caller.
 */
export const taxes = (heads: Partial<Record<'igstPaise' | 'cgstPaise' | 'sgstPaise', number>>) =>
  (heads.igstPaise ?? 0) + (heads.cgstPaise ?? 0) + (heads.sgstPaise ?? 0)
