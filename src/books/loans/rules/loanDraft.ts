import { isIsoDate } from '#/billing/calendarDay'
import { isLast4, percentToBps, wholeNumber } from '#/billing/typedFields'
import { rupeesToPaise } from '#/billing/units'
import type { LoanBody } from '../client'
import { instalmentDates } from './instalments'
import { type LoanType, WITHOUT_INSTALMENTS } from './loanTypes'

export interface LoanDraft {
  lender: string
  loanType: LoanType
  amount: string
  rate: string
  months: string
  startDate: string
  digits: string
  isCash: boolean
  /** Null until somebody types another number than `paidBefore` proposes. */
  paidMonths: string | null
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
  paidMonths: null,
})

export const LONGEST_MONTHS = 480
export const SHORTEST_LENDER = 2

export interface PaidBefore {
  text: string
  /** Null where it can't be read, or so many have not fallen due. */
  months: number | null
  /** How many have fallen due by today. */
  dueMonths: number
  /** The days on which those were due that are paid. */
  days: readonly string[]
}

/** What is said of the instalments that have fallen due since the loan began; null where none has. */
export function paidBefore(draft: LoanDraft, today: string): PaidBefore | null {
  const { loanType, paidMonths } = draft
  const [startDate, tenure] = [draft.startDate.trim(), wholeNumber(draft.months, LONGEST_MONTHS)]
  if (!isIsoDate(startDate) || tenure === null) return null
  const due = instalmentDates(startDate, tenure)
    .map((day) => day.toISOString().slice(0, 10))
    .filter((day) => day <= today)
  if (due.length === 0) return null
  const past = due.filter((day) => day < today).length
  const text = paidMonths ?? String(WITHOUT_INSTALMENTS.includes(loanType) ? 0 : past)
  const typed = text.trim() === '0' ? 0 : wholeNumber(text, due.length)
  return { text, months: typed, dueMonths: due.length, days: due.slice(0, typed ?? 0) }
}

/** What is sent, once every field can be read. */
export function loanBody(draft: LoanDraft, today: string): LoanBody | null {
  const lenderName = draft.lender.trim()
  const startDate = draft.startDate.trim()
  const digits = draft.digits.trim()
  const principalPaise = rupeesToPaise(draft.amount)
  const annualRateBps = percentToBps(draft.rate)
  const tenureMonths = wholeNumber(draft.months, LONGEST_MONTHS)
  if (lenderName.length < SHORTEST_LENDER || !isIsoDate(startDate)) return null
  if (!principalPaise || annualRateBps === null || tenureMonths === null) return null
  if (digits !== '' && !isLast4(digits)) return null
  const paid = paidBefore(draft, today)
  if (paid?.months === null) return null
  return {
    lenderName,
    loanType: draft.loanType,
    principalPaise,
    annualRateBps,
    tenureMonths,
    startDate,
    ...(digits !== '' && { accountNumberLast4: digits }),
    ...(draft.isCash && { isCash: true }),
    ...(paid?.months && { paidMonths: paid.months }),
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
