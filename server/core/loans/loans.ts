import { sumOf } from '#/billing/sumOf'
import type { LoanBalance } from '#/books/loans/client'
import type { LoanType } from '#/books/loans/rules/loanTypes'
import { instalmentDates } from '#/books/loans/rules/instalments'
import { formatPaise } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Source } from '../books/voucher'
import { instalmentOf, monthlyInterest } from './plan'

export interface Loan {
  lenderName: string
  loanType: LoanType
  principalPaise: number
  annualRateBps: number
  tenureMonths: number
  startDate: string
  accountNumberLast4: string | null
  notes: string | null
  emiPaise: number
  status: 'ACTIVE' | 'CLOSED'
  /** The day on which it was closed, and what it still owed: the lender has let it go. */
  closedOn?: string
  leftPaise?: number
  /** The account that the money came into. */
  bankAccountId?: string | null
}

export interface Repayment {
  loanId: string
  kind: 'EMI' | 'PREPAYMENT'
  paymentDate: string
  reference: string | null
  principalPaise: number
  interestPaise: number
  totalPaise: number
  /** What this payment was asked for as interest: more than it paid, if it was small. */
  chargedPaise: number
  /** The months whose interest it was charged: one, or none where the month had been charged before. */
  months: 0 | 1
  key: string
  bankAccountId?: string | null
}

export const loans = (shop: Shop): Records<Loan> => shop.records<Loan>('loan', 'Loan')

const repayments = (shop: Shop): Records<Repayment> => shop.records<Repayment>('loanRepayment')

/** The oldest first. */
export const repaymentsOf = (shop: Shop, loanId: string): Saved<Repayment>[] =>
  repayments(shop).list({ where: { loanId } })

export function balanceOf(shop: Shop, { id, principalPaise }: Saved<Loan>): LoanBalance {
  const paid = repaymentsOf(shop, id)
  const principalRepaidPaise = sumOf(paid, (one) => one.principalPaise)
  return {
    principalPaise,
    principalRepaidPaise,
    interestPaidPaise: sumOf(paid, (one) => one.interestPaise),
    outstandingPaise: principalPaise - principalRepaidPaise,
  }
}

type NewLoan = Omit<Loan, 'emiPaise' | 'status' | 'notes'>

export const takeLoan = (shop: Shop, loan: NewLoan): Saved<Loan> =>
  loans(shop).add({
    ...loan,
    notes: null,
    status: 'ACTIVE',
    emiPaise: instalmentOf(loan.principalPaise, loan.annualRateBps, loan.tenureMonths),
  })

/** How many months a loan has begun by a day: an instalment may be paid before its day. */
const monthsBegun = ({ startDate, tenureMonths }: Loan, day: string): number => {
  const past = instalmentDates(startDate, tenureMonths).filter(
    (due) => due.toISOString().slice(0, 10) < day,
  ).length
  return past + 1
}

/**
 * Whether a month that has begun by a day was not charged yet. Instalments may be entered in any order: a bank's
 * statement shows the newest first.
 */
function owesMonth(loan: Loan, before: readonly Repayment[], day: string): boolean {
  const isOpenOn = (last: string): boolean => {
    const paid = before.filter(({ paymentDate }) => paymentDate <= last)
    return sumOf(paid, ({ months }) => months) < monthsBegun(loan, last)
  }
  const days = [day, ...before.map(({ paymentDate }) => paymentDate)]
  return isOpenOn(day) && isOpenOn(days.toSorted().at(-1)!)
}

export interface Paid {
  kind: Repayment['kind']
  amountPaise: number
  paymentDate: string
  key: string
  bankAccountId?: string
  reference?: string | null
}

/**
 * A month's interest is charged once, however many payments its instalment comes in; what a payment did
 * not cover waits for the next. A lump sum comes off what is owed alone.
 */
export function repay(shop: Shop, loan: Saved<Loan>, paid: Paid) {
  const before = repaymentsOf(shop, loan.id)
  const same = before.find(({ key }) => key === paid.key)
  if (same) return { duplicate: true, repayment: same, balance: balanceOf(shop, loan) }

  if (loan.status !== 'ACTIVE') refuse(409, 'LOAN_CLOSED', 'This loan is closed.')
  if (paid.paymentDate < loan.startDate) {
    refuse(422, 'BEFORE_LOAN', 'That day is before the loan began.')
  }
  const { outstandingPaise } = balanceOf(shop, loan)
  const isEmi = paid.kind === 'EMI'
  const months = isEmi && owesMonth(loan, before, paid.paymentDate) ? 1 : 0
  const unpaid = sumOf(before, (one) => one.chargedPaise - one.interestPaise)
  const chargedPaise = months * monthlyInterest(outstandingPaise, loan.annualRateBps)
  const interestPaise = isEmi ? Math.min(paid.amountPaise, unpaid + chargedPaise) : 0
  const principalPaise = paid.amountPaise - interestPaise
  if (principalPaise > outstandingPaise) {
    refuse(
      422,
      'MORE_THAN_OWED',
      `That is more than the loan still owes: ${formatPaise(outstandingPaise + interestPaise)}.`,
    )
  }
  const repayment = repayments(shop).add({
    loanId: loan.id,
    kind: paid.kind,
    paymentDate: paid.paymentDate,
    reference: paid.reference ?? null,
    ...(paid.bankAccountId && { bankAccountId: paid.bankAccountId }),
    principalPaise,
    interestPaise,
    totalPaise: paid.amountPaise,
    chargedPaise,
    months,
    key: paid.key,
  })
  return { duplicate: false, repayment, balance: balanceOf(shop, loan) }
}

/** What it still owes leaves the books: a loan that was entered wrongly is closed and entered again. */
export function closeLoan(shop: Shop, loan: Saved<Loan>, closedOn: string): Saved<Loan> {
  if (loan.status === 'CLOSED') return loan
  const leftPaise = balanceOf(shop, loan).outstandingPaise
  return loans(shop).change(loan.id, { status: 'CLOSED', closedOn, leftPaise })
}

/** Lenders pay and are paid through the bank, unless the shop has no account there. */
const money = (paise: number, day: string, bankAccountId: string | null | undefined) => ({
  account: 'money' as const,
  mode: 'BANK',
  paise,
  bankAccountId,
  day,
  contactId: null,
})

const voucherOf = (type: 'loan-drawdown' | 'loan-repayment', id: string, day: string) => ({
  type,
  id,
  day,
  number: null,
  contactId: null,
})

export const drawdownSource: Source = {
  type: 'loan-drawdown',
  place: (shop, id, bankAccountId) => void loans(shop).change(id, { bankAccountId }),
  vouchers: (shop) =>
    loans(shop)
      .list()
      .map(({ id, startDate: day, lenderName, principalPaise, bankAccountId }) => ({
        ...voucherOf('loan-drawdown', id, day),
        partyName: lenderName,
        narration: null,
        amountPaise: principalPaise,
        postings: [
          money(principalPaise, day, bankAccountId),
          { account: 'borrowings', paise: -principalPaise, day, contactId: null },
        ],
      })),
}

export const repaymentSource: Source = {
  type: 'loan-repayment',
  place: (shop, id, bankAccountId) => {
    // What a closed loan still owed is told by the loan itself.
    if (repayments(shop).find(id)) repayments(shop).change(id, { bankAccountId })
  },
  vouchers: (shop) => {
    const all = loans(shop).list()
    const names = new Map(all.map(({ id, lenderName }) => [id, lenderName]))
    const paid = repayments(shop)
      .list()
      .map(({ id, loanId, paymentDate: day, principalPaise, interestPaise, ...paid }) => ({
        ...voucherOf('loan-repayment', id, day),
        partyName: names.get(loanId) ?? null,
        narration: null,
        amountPaise: paid.totalPaise,
        postings: [
          { account: 'borrowings' as const, paise: principalPaise, day, contactId: null },
          { account: 'interest' as const, paise: interestPaise, day, contactId: null },
          money(-paid.totalPaise, day, paid.bankAccountId),
        ].filter(({ paise }) => paise !== 0),
      }))
    const closed = all.flatMap(({ id, lenderName, closedOn: day, leftPaise, bankAccountId }) =>
      day && leftPaise
        ? {
            ...voucherOf('loan-repayment', id, day),
            partyName: lenderName,
            narration: 'Closed',
            amountPaise: leftPaise,
            postings: [
              { account: 'borrowings' as const, paise: leftPaise, day, contactId: null },
              money(-leftPaise, day, bankAccountId),
            ],
          }
        : [],
    )
    return [...paid, ...closed]
  },
}
