import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import type { LoanBalance } from '#/books/loans/client'
import type { LoanType } from '#/books/loans/rules/loanTypes'
import { instalmentDates } from '#/books/loans/rules/instalments'
import { formatPaise } from '#/billing/units'
import { forgetAnswer } from '../../frame/keptAnswers'
import { refuse } from '../../frame/refusal'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { checkYearOpen, isYearClosed } from '../books/closedYears'
import type { Posting, Source } from '../books/voucher'
import { paidOutHere, putBack } from '../till/shiftRecords'
import { firstDayOf } from './firstDay'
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
  /** It came in notes, and lay in the drawer. */
  isCash?: boolean
  /** The shift whose drawer that was. */
  intoShiftId?: string | null
  /** It came before the books begin, and is the owner's: the bank has it no more, nor what was paid of it then. */
  isFromBefore?: true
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
  isCash?: boolean
  /** The shift whose drawer the cash came out of. */
  paidFromShiftId?: string | null
  /** When it was taken back: it was entered by mistake. */
  voidedAt?: string | null
  isFromBefore?: true
}

export const loans = (shop: Shop): Records<Loan> => shop.records<Loan>('loan', 'Loan')

export const repayments = (shop: Shop): Records<Repayment> =>
  shop.records<Repayment>('loanRepayment')

/** As they were entered, the first one first. */
export const repaymentsOf = (shop: Shop, loanId: string): Saved<Repayment>[] =>
  repayments(shop).list({ where: { loanId, voidedAt: null } })

function balanceAfter({ principalPaise }: Loan, paid: readonly Repayment[]): LoanBalance {
  const principalRepaidPaise = sumOf(paid, (one) => one.principalPaise)
  return {
    principalPaise,
    principalRepaidPaise,
    interestPaidPaise: sumOf(paid, (one) => one.interestPaise),
    outstandingPaise: principalPaise - principalRepaidPaise,
  }
}

export const balanceOf = (shop: Shop, loan: Saved<Loan>): LoanBalance =>
  balanceAfter(loan, repaymentsOf(shop, loan.id))

type NewLoan = Omit<Loan, 'emiPaise' | 'status' | 'notes'>

export function takeLoan(shop: Shop, loan: NewLoan): Saved<Loan> {
  const { isCash, startDate, principalPaise, annualRateBps, tenureMonths } = loan
  return loans(shop).add({
    ...loan,
    ...(isCash && { intoShiftId: paidOutHere(shop, -principalPaise, startDate) }),
    notes: null,
    status: 'ACTIVE',
    emiPaise: instalmentOf(principalPaise, annualRateBps, tenureMonths),
  })
}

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
  isCash?: boolean | undefined
  reference?: string | null
}

type Split = Pick<Repayment, 'months' | 'chargedPaise' | 'interestPaise' | 'principalPaise'>

/** The bank counts interest by the day and takes whole rupees: its last instalment may be a little more. */
const isALittle = (paise: number, { emiPaise }: Loan): boolean => paise * 100 <= emiPaise

/** Whether a payment is about the last one: all that is left, with its interest. */
export function clearsLoan(shop: Shop, loan: Saved<Loan>, paise: number): boolean {
  const { outstandingPaise: left } = balanceOf(shop, loan)
  return (
    left > 0 && isALittle(Math.abs(paise - left - monthlyInterest(left, loan.annualRateBps)), loan)
  )
}

/**
 * A month's interest is charged once, however many payments its instalment comes in; what a payment did
 * not cover waits for the next. A lump sum comes off what is owed alone.
 */
function splitOf(
  loan: Loan,
  before: readonly Repayment[],
  { kind, totalPaise, paymentDate }: Pick<Repayment, 'kind' | 'totalPaise' | 'paymentDate'>,
): Split {
  const { outstandingPaise } = balanceAfter(loan, before)
  const isEmi = kind === 'EMI'
  const months = isEmi && owesMonth(loan, before, paymentDate) ? 1 : 0
  const unpaid = sumOf(before, (one) => one.chargedPaise - one.interestPaise)
  const monthPaise = months * monthlyInterest(outstandingPaise, loan.annualRateBps)
  const beyondPaise = totalPaise - unpaid - monthPaise - outstandingPaise
  const morePaise = isEmi && beyondPaise > 0 && isALittle(beyondPaise, loan) ? beyondPaise : 0
  const chargedPaise = monthPaise + morePaise
  const interestPaise = isEmi ? Math.min(totalPaise, unpaid + chargedPaise) : 0
  return { months, chargedPaise, interestPaise, principalPaise: totalPaise - interestPaise }
}

const OF_LINE = 'bank line '

/** The key of a repayment that a line of the bank's statement told of. */
export const keyOfLine = (lineId: string): string => `${OF_LINE}${lineId}`

/** Recorded before: with the same key, or by the bank's line, which somebody types once more. */
const isKnown =
  ({ key, kind, paymentDate, amountPaise }: Paid) =>
  (one: Repayment): boolean =>
    one.key === key ||
    (one.key.startsWith(OF_LINE) &&
      !key.startsWith(OF_LINE) &&
      one.kind === kind &&
      one.paymentDate === paymentDate &&
      one.totalPaise === amountPaise)

export function repay(shop: Shop, loan: Saved<Loan>, paid: Paid) {
  const before = repaymentsOf(shop, loan.id)
  const same = before.find(isKnown(paid))
  if (same) return { duplicate: true, repayment: same, balance: balanceOf(shop, loan) }

  checkRuns(loan)
  if (paid.paymentDate < loan.startDate) {
    refuse(422, 'BEFORE_LOAN', 'That day is before the loan began.')
  }
  const { kind, paymentDate, amountPaise: totalPaise, key } = paid
  const split = splitOf(loan, before, { kind, paymentDate, totalPaise })
  const { outstandingPaise } = balanceAfter(loan, before)
  if (split.principalPaise > outstandingPaise) {
    refuse(
      422,
      'MORE_THAN_OWED',
      `That is more than the loan still owes: ${formatPaise(outstandingPaise + split.interestPaise)}.`,
    )
  }
  // What a bank's line tells has left that bank, whenever it was.
  const isBefore = loan.isFromBefore && !paid.bankAccountId && paymentDate < firstDayOf(shop)
  const repayment = repayments(shop).add({
    loanId: loan.id,
    kind,
    paymentDate,
    reference: paid.reference ?? null,
    ...(paid.bankAccountId && { bankAccountId: paid.bankAccountId }),
    ...(paid.isCash && {
      isCash: true,
      paidFromShiftId: paidOutHere(shop, totalPaise, paymentDate),
    }),
    ...(isBefore && { isFromBefore: true }),
    totalPaise,
    ...split,
    key,
  })
  return { duplicate: false, repayment, balance: balanceOf(shop, loan) }
}

function checkRuns({ status }: Loan): void {
  if (status !== 'ACTIVE') refuse(409, 'LOAN_CLOSED', 'This loan is closed.')
}

/** Takes back one that was entered by mistake. Those after it are split as if it had never been there. */
export function voidRepayment(shop: Shop, loan: Saved<Loan>, id: string): LoanBalance {
  const wrong = repayments(shop).get(id)
  if (wrong.loanId !== loan.id) refuse(404, 'NOT_FOUND', 'Repayment not found')
  if (!wrong.voidedAt) {
    checkRuns(loan)
    checkYearOpen(shop, wrong.paymentDate)
    const all = repaymentsOf(shop, loan.id)
    const at = all.findIndex((one) => one.id === id)
    repayments(shop).change(id, { voidedAt: shop.db.stamp() })
    putBack(shop, wrong.paidFromShiftId, wrong.totalPaise)
    forgetAnswer(shop.db, shop.id, wrong.key)
    const before: Repayment[] = all.slice(0, at)
    for (const later of all.slice(at + 1)) {
      const split = splitOf(loan, before, later)
      if (split.interestPaise !== later.interestPaise) checkYearOpen(shop, later.paymentDate)
      before.push(repayments(shop).change(later.id, split))
    }
  }
  return balanceOf(shop, loan)
}

/**
 * What it still owes leaves the books: a loan that was entered wrongly is closed and entered again. On the day on which it
 * was typed it never was: the bank may have been counted since it began, and would lose that money.
 */
export function closeLoan(shop: Shop, loan: Saved<Loan>, today: string): Saved<Loan> {
  if (loan.status === 'CLOSED') return loan
  const { id, startDate, createdAt, intoShiftId } = loan
  const leftPaise = balanceOf(shop, loan).outstandingPaise
  putBack(shop, intoShiftId, -leftPaise)
  const neverWas =
    indiaDay(createdAt) === today &&
    repaymentsOf(shop, id).length === 0 &&
    !isYearClosed(shop, startDate)
  const closedOn = neverWas ? startDate : today
  return loans(shop).change(id, { status: 'CLOSED', closedOn, leftPaise })
}

/** Lenders pay and are paid through the bank, unless the shop has no account there or somebody said cash. */
const money = (
  paise: number,
  day: string,
  { bankAccountId, isCash = false, isFromBefore }: Partial<Loan>,
): Posting =>
  isFromBefore
    ? { account: 'equity', paise, day, contactId: null }
    : {
        account: 'money',
        mode: isCash ? 'CASH' : 'BANK',
        paise,
        bankAccountId: bankAccountId ?? null,
        day,
        contactId: null,
      }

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
      .map(({ id, startDate: day, lenderName, principalPaise, ...place }) => ({
        ...voucherOf('loan-drawdown', id, day),
        partyName: lenderName,
        narration: null,
        amountPaise: principalPaise,
        postings: [
          money(principalPaise, day, place),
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
      .list({ where: { voidedAt: null } })
      .map(({ id, loanId, paymentDate: day, principalPaise, interestPaise, ...paid }) => ({
        ...voucherOf('loan-repayment', id, day),
        partyName: names.get(loanId) ?? null,
        narration: null,
        amountPaise: paid.totalPaise,
        postings: [
          { account: 'borrowings' as const, paise: principalPaise, day, contactId: null },
          // Interest of then made an earlier profit smaller.
          ...(paid.isFromBefore
            ? [money(-principalPaise, day, paid)]
            : [
                { account: 'interest' as const, paise: interestPaise, day, contactId: null },
                money(-paid.totalPaise, day, paid),
              ]),
        ].filter(({ paise }) => paise !== 0),
      }))
    const closed = all.flatMap(({ id, lenderName, closedOn: day, leftPaise, ...place }) =>
      day && leftPaise
        ? {
            ...voucherOf('loan-repayment', id, day),
            partyName: lenderName,
            narration: 'Closed',
            amountPaise: leftPaise,
            postings: [
              { account: 'borrowings' as const, paise: leftPaise, day, contactId: null },
              money(-leftPaise, day, place),
            ],
          }
        : [],
    )
    return [...paid, ...closed]
  },
}
