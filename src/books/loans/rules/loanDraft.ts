import { isIsoDate } from '#/billing/calendarDay'
import { isLast4, percentToBps, wholeNumber } from '#/billing/typedFields'
import { rupeesToPaise } from '#/billing/units'
import type { LoanBody } from '../client'
import type { LoanType } from './loanTypes'

export interface LoanDraft {
  lender: string
  loanType: LoanType
  amount: string
  rate: string
  months: string
  startDate: string
  digits: string
  isCash: boolean
}

export const newLoan = (today: string): LoanDraft => ({
  lender: '',
  loanType: 'TERM',
  amount: '',
  rate: '',
  months: '',
  startDate: today,
  digits: '',
  isCash: false,
})

export const LONGEST_MONTHS = 480
export const SHORTEST_LENDER = 2

/** What is sent, once every field can be read. */
export function loanBody(draft: LoanDraft): LoanBody | null {
  const lenderName = draft.lender.trim()
  const startDate = draft.startDate.trim()
  const digits = draft.digits.trim()
  const principalPaise = rupeesToPaise(draft.amount)
  const annualRateBps = percentToBps(draft.rate)
  const tenureMonths = wholeNumber(draft.months, LONGEST_MONTHS)
  if (lenderName.length < SHORTEST_LENDER || !isIsoDate(startDate)) return null
  if (!principalPaise || annualRateBps === null || tenureMonths === null) return null
  if (digits !== '' && !isLast4(digits)) return null
  return {
    lenderName,
    loanType: draft.loanType,
    principalPaise,
    annualRateBps,
    tenureMonths,
    startDate,
    ...(digits !== '' && { accountNumberLast4: digits }),
    ...(draft.isCash && { isCash: true }),
  }
}

/** An amount as it is typed: 16725, or 16725.50. */
export const typedRupees = (paise: number): string =>
  paise % 100 === 0 ? String(paise / 100) : (paise / 100).toFixed(2)

export type RepaymentKind = 'EMI' | 'PREPAYMENT'

export interface RepaymentDraft {
  amount: string
  date: string
  isCash: boolean
}

/** An instalment is the same each month; a lump sum is whatever there is. */
export const newRepayment = (
  kind: RepaymentKind,
  emiPaise: number,
  today: string,
): RepaymentDraft => ({
  amount: kind === 'EMI' ? typedRupees(emiPaise) : '',
  date: today,
  isCash: false,
})
