import { api, withQuery } from '../../../net/client'
import type { Keyed } from '../../../net/requestHeaders'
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
] as const

export const COMMON_INCOME_CATEGORIES = [
  'Interest',
  'Commission',
  'Rent received',
  'Scrap sale',
  'Discount received',
  'Other',
] as const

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
}

export interface ExpenseBody extends TdsBody {
  taxablePaise: number
  gstRateBps: number
  category?: string
  expenseDate?: string
  paymentSource: PayMode
  bankAccountId?: string | null
  itcDecision?: 'ALLOW' | 'BLOCK' | null
  vendorName?: string
  vehicleNo?: string
  contractProjectId?: string | null
}

export interface OtherIncomeBody {
  taxablePaise: number
  gstRateBps: number
  category?: string
  incomeDate?: string
  receiptSource: PayMode
  payerName?: string
}

export interface CategoryTotal {
  category: string
  entryCount: number
  totalPaise: number
}

export const listExpenses = (): Promise<{ items: readonly Expense[]; summary: ExpenseSummary }> =>
  api.get('/finance/expenses?limit=50')

export const listExpenseCategories = (period?: {
  from: string
  to: string
}): Promise<readonly CategoryTotal[]> =>
  api.get(withQuery('/finance/expenses/categories', { from: period?.from, to: period?.to }))

export const createExpense = (body: ExpenseBody, keyed: Keyed): Promise<Expense> =>
  api.post('/finance/expenses', body, keyed)

export const updateExpense = (id: string, body: ExpenseBody): Promise<Expense> =>
  api.patch(`/finance/expenses/${id}`, body)

/** It stays in the books, cancelled, and counts nowhere. */
export const voidExpense = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/finance/expenses/${id}/void`, { reason }, keyed)

export const listOtherIncome = (): Promise<{
  items: readonly OtherIncome[]
  summary: MoneySums & { outputGstPaise: number }
}> => api.get('/finance/other-income?limit=50')

export const createOtherIncome = (body: OtherIncomeBody, keyed: Keyed): Promise<OtherIncome> =>
  api.post('/finance/other-income', body, keyed)

export const updateOtherIncome = (id: string, body: OtherIncomeBody): Promise<OtherIncome> =>
  api.patch(`/finance/other-income/${id}`, body)

export const voidOtherIncome = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/finance/other-income/${id}/void`, { reason }, keyed)
