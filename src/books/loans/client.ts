import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { LoanType } from './rules/loanTypes'

export interface LoanBalance {
  principalPaise: number
  principalRepaidPaise: number
  interestPaidPaise: number
  outstandingPaise: number
}

export interface Loan {
  id: string
  lenderName: string
  loanType: LoanType
  principalPaise: number
  annualRateBps: number
  tenureMonths: number
  startDate: string
  emiPaise: number
  accountNumberLast4?: string | null
  notes?: string | null
  /** ACTIVE while it runs. */
  status: string
  balance: LoanBalance
  /** The day of an instalment that fell due, and that nobody has entered; older servers say none. */
  missedOn?: string | null
}

export interface ScheduleRow {
  dueDate: string
  totalPaise: number
  interestPaise: number
}

export interface LoanSchedule {
  balance: LoanBalance
  original: { rows: readonly ScheduleRow[] }
  /** What is left, at the present instalment. */
  remaining?: { rows: readonly ScheduleRow[]; totalInterestPaise: number } | null
}

export interface LoanRepayment {
  id: string
  /** PREPAYMENT is a lump sum, anything else an instalment. */
  kind: string
  paymentDate: string
  reference?: string | null
  principalPaise: number
  interestPaise: number
  totalPaise: number
  isCash?: boolean
}

export interface RepaymentResult {
  /** The same payment was recorded before, and nothing was recorded now. */
  duplicate: boolean
  repayment: { id: string; principalPaise: number; interestPaise: number }
  balance: LoanBalance
}

export interface LoanBody {
  lenderName: string
  loanType: LoanType
  principalPaise: number
  annualRateBps: number
  tenureMonths: number
  startDate: string
  accountNumberLast4?: string
  /** It came in notes: else it counts in the bank. */
  isCash?: true
  /** Instalments that were paid before it is entered here. */
  paidMonths?: number
}

export interface RepaymentBody {
  amountPaise: number
  paymentDate: string
  idempotencyKey: string
  isCash?: true
}

export const listLoans = (): Promise<{ data: readonly Loan[] }> => api.get('/loans')

export const getSchedule = (id: string): Promise<LoanSchedule> => api.get(`/loans/${id}/schedule`)

export const listRepayments = (id: string): Promise<{ data: readonly LoanRepayment[] }> =>
  api.get(`/loans/${id}/payments`)

export const createLoan = (body: LoanBody, keyed: Keyed): Promise<Loan> =>
  api.post('/loans', body, keyed)

export const updateLoan = (
  id: string,
  patch: { lenderName?: string; accountNumberLast4?: string; notes?: string },
): Promise<Partial<Loan>> => api.patch(`/loans/${id}`, patch)

export const recordEmi = (
  id: string,
  body: RepaymentBody,
  keyed: Keyed,
): Promise<RepaymentResult> => api.post(`/loans/${id}/payments`, body, keyed)

export const recordPrepayment = (
  id: string,
  body: RepaymentBody,
  keyed: Keyed,
): Promise<RepaymentResult> => api.post(`/loans/${id}/prepayment`, body, keyed)

export const undoRepayment = (
  loanId: string,
  id: string,
  keyed: Keyed,
): Promise<{ balance: LoanBalance }> => api.post(`/loans/${loanId}/payments/${id}/void`, {}, keyed)

export const closeLoan = (id: string, keyed: Keyed): Promise<Partial<Loan>> =>
  api.post(`/loans/${id}/close`, {}, keyed)
