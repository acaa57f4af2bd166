import type { CashWarning } from '#/billing/cashLimits'
import { trk } from '#/i18n/tr'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { PayMode } from '../rules/payModes'
import type { TdsBody } from '../rules/tdsValue'

/** Kept and sent in English. */
export const COMMON_EXPENSE_CATEGORIES = [
  'Rent',
  'Salaries',
  'Electricity',
  'Transport',
  'Packaging',
  'Repairs',
  'Tea & snacks',
  'Phone & internet',
  'Other',
]

export const COMMON_INCOME_CATEGORIES = [
  trk('Interest'),
  trk('Commission'),
  trk('Rent received'),
  trk('Scrap sale'),
  trk('Discount received'),
  trk('Other'),
]

export interface Expense {
  id: string
  expenseDate: string
  category: string | null
  vendorName: string | null
  paymentSource: PayMode
  taxablePaise: number
  inputGstPaise: number
  gstRateBps?: number
  totalPaise: number
  stage: string
  bankAccountId: string | null
  itcDecision: 'ALLOW' | 'BLOCK' | null
  itcBlockedClause: string | null
  vendorGstin: string | null
  tdsPaise?: number
  tdsSection: string | null
  contractProjectId: string | null
  vehicleNo: string | null
  /** Only of one that was cancelled. */
  cancelReason?: string
}

interface MoneySums {
  totalPaise: number
  cashPaise: number
  bankLikePaise: number
  otherPaise: number
}

export interface ExpenseSummary extends MoneySums {
  itcClaimablePaise?: number
  inputGstPaise: number
  needsAmountCount: number
  needsCategoryCount: number
}

/** Money that came in and is no sale. */
export interface OtherIncome {
  id: string
  incomeDate: string
  category: string | null
  payerName: string | null
  receiptSource: PayMode
  taxablePaise: number
  /** Collected, so owed. */
  outputGstPaise: number
  gstRateBps?: number
  totalPaise: number
  stage: string
  cancelReason?: string
}

export interface ExpenseBody extends TdsBody {
  taxablePaise: number
  gstRateBps: number
  /** Here and below, null takes away what was there. */
  category?: string | null
  expenseDate?: string
  paymentSource: PayMode
  bankAccountId?: string | null
  itcDecision?: 'ALLOW' | 'BLOCK' | null
  vendorName?: string | null
  vehicleNo?: string
  contractProjectId?: string | null
  /** Whether it pays what is owed: null before anybody was asked. Without it nobody is, and it is a cost. */
  paysDebt?: boolean | null
  /** The server's question that this answers: it asks again where it would ask another one by now. */
  answers?: string
}

export interface OtherIncomeBody {
  taxablePaise: number
  gstRateBps: number
  category?: string | null
  incomeDate?: string
  receiptSource: PayMode
  payerName?: string | null
  paysDebt?: boolean | null
  answers?: string
}

/** An entry, or what was paid in its place. */
export interface Settled {
  totalPaise: number
  /** Who was owed it: no expense stands there. */
  paidTo?: string
  /** Who owed it. */
  paidBy?: string
  /** Of what was paid so in cash. */
  cashWarning?: CashWarning | null
}

export interface CategoryTotal {
  category: string
  entryCount: number
  totalPaise: number
}

const A_PAGE = 50

/** The newest entries, also those that were cancelled, and the sums of all that count. */
export interface EntryPage<Entry, Summary> {
  items: readonly Entry[]
  summary: Summary
  pagination?: { total: number }
}

export const listExpenses = (limit = A_PAGE): Promise<EntryPage<Expense, ExpenseSummary>> =>
  api.get(`/finance/expenses?limit=${limit}&cancelled=true`)

export const listExpenseCategories = (period?: {
  from: string
  to: string
}): Promise<readonly CategoryTotal[]> =>
  api.get(withQuery('/finance/expenses/categories', { from: period?.from, to: period?.to }))

export const createExpense = (body: ExpenseBody, keyed: Keyed): Promise<Settled> =>
  api.post('/finance/expenses', body, keyed)

export const updateExpense = (id: string, body: ExpenseBody, keyed: Keyed): Promise<Settled> =>
  api.patch(`/finance/expenses/${id}`, body, keyed)

/** It stays in the books, cancelled, and counts nowhere. */
export const voidExpense = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/finance/expenses/${id}/void`, { reason }, keyed)

export const listOtherIncome = (
  limit = A_PAGE,
): Promise<EntryPage<OtherIncome, MoneySums & { outputGstPaise: number }>> =>
  api.get(`/finance/other-income?limit=${limit}&cancelled=true`)

export const createOtherIncome = (body: OtherIncomeBody, keyed: Keyed): Promise<Settled> =>
  api.post('/finance/other-income', body, keyed)

export const updateOtherIncome = (
  id: string,
  body: OtherIncomeBody,
  keyed: Keyed,
): Promise<Settled> => api.patch(`/finance/other-income/${id}`, body, keyed)

export const voidOtherIncome = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/finance/other-income/${id}/void`, { reason }, keyed)
