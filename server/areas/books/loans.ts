/*
 * Answers the HTTP routes for a shop's loans: it checks what was sent against zod shapes, hands
 * the work to the core loan code, and gives loans back with a balance worked out afresh. Reading
 * asks for the right banking.read and writing for banking.write. Instalments and prepayments run
 * through one helper, which shares its check of the day with new loans, so a day still to come is
 * refused before the core code is asked to save anything. Closing a loan takes its day from the
 * shop's clock and not from the caller.
 */
import { z } from 'zod'
import type { LoanSchedule } from '#/books/loans/client'
import { LOAN_TYPE_LABEL } from '#/books/loans/rules/loanTypes'
import { instalmentDates } from '#/books/loans/rules/instalments'
import { indiaDay } from '#/billing/indiaDay'
import { unmatchEntry } from '../../core/banking/reconcile'
import { keepInBooks } from '../../core/books/books'
import { checkYearOpen } from '../../core/books/closedYears'
import {
  balanceOf,
  closeLoan,
  drawdownSource,
  type Loan,
  loans,
  type Paid,
  repaymentSource,
  repaymentsOf,
  repay,
  voidRepayment,
} from '../../core/loans/loans'
import { missedOn } from '../../core/loans/missed'
import { planOf } from '../../core/loans/plan'
import { takeRunningLoan } from '../../core/loans/runningLoan'
import { area } from '../../frame/area'
import { bps, day, paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

// Runs once, when this module is first loaded, so whatever loads the routes also hands both loan
// sources to the books.
keepInBooks(drawdownSource, repaymentSource)

/**
 * Object.keys is typed as plain strings; the cast gives z.enum the exact keys, so a type added to
 * the labels is accepted here as well.
 */
const loanTypes = Object.keys(LOAN_TYPE_LABEL) as (keyof typeof LOAN_TYPE_LABEL)[]
/**
 * Kept as text, because a number would lose leading zeros: "0042" has to stay four characters.
 */
const lastFour = z.string().regex(/^\d{4}$/, 'Give the last four digits.')

/**
 * An account number that is left out or null is stored as null. isCash is either true or absent:
 * false is refused.
 */
const newLoan = z.object({
  lenderName: text(140).min(2),
  loanType: z.enum(loanTypes),
  principalPaise: paise.min(1),
  annualRateBps: bps,
  tenureMonths: z.int().min(1).max(480),
  startDate: day,
  accountNumberLast4: lastFour.nullish().transform((digits) => digits ?? null),
  isCash: z.literal(true).optional(),
  paidMonths: z.int().min(0).max(480).default(0),
})

/**
 * Principal, rate, tenure and start date are not among these keys, so a change sent for them never
 * reaches the loan. Unlike in a new loan, null is refused for the account number.
 */
const changes = z.object({
  lenderName: text(140).min(2).optional(),
  accountNumberLast4: lastFour.optional(),
  notes: z.string().trim().max(500).optional(),
})

const payment = z.object({
  amountPaise: paise.min(1),
  paymentDate: day,
  idempotencyKey: text(200),
  isCash: z.literal(true).optional(),
})

const sent = (shop: Shop, loan: Saved<Loan>) => ({ ...loan, balance: balanceOf(shop, loan) })

/** Longer than any loan runs that has paid less than its instalments. */
const MOST_MONTHS = 1200

/**
 * Both plans use the loan's own rate and instalment. The original one starts from the principal
 * over the agreed months, the remaining one from what is owed now.
 */
function scheduleOf(shop: Shop, loan: Saved<Loan>): LoanSchedule {
  const { startDate, tenureMonths, principalPaise, annualRateBps, emiPaise, status } = loan
  const balance = balanceOf(shop, loan)
  const today = Date.parse(indiaDay(shop.db.now()))
  const terms = { annualRateBps, emiPaise }
  // Dates run far past the tenure: an 18-month loan that is behind still has due dates after month
  // 18. An instalment due today counts as remaining.
  const remaining = planOf({
    ...terms,
    owedPaise: balance.outstandingPaise,
    dueDates: instalmentDates(startDate, MOST_MONTHS).filter((due) => due.getTime() >= today),
  })
  return {
    balance,
    original: {
      rows: planOf({
        ...terms,
        owedPaise: principalPaise,
        dueDates: instalmentDates(startDate, tenureMonths),
      }),
    },
    remaining:
      status === 'ACTIVE' && remaining.length > 0
        ? {
            rows: remaining,
            totalInterestPaise: remaining.reduce((all, row) => all + row.interestPaise, 0),
          }
        : null,
  }
}

/**
 * Days are compared as text, which works because year-month-day sorts like the calendar:
 * "2026-04-10" comes after "2026-04-09".
 */
function checkDay(shop: Shop, on: string): void {
  checkYearOpen(shop, on)
  if (on > indiaDay(shop.db.now())) {
    refuse(422, 'DAY_TO_COME', 'That day is still to come. Choose today or an earlier one.')
  }
}

/**
 * The kind comes from the route and never from the body, so a caller can't pass a prepayment off
 * as an instalment.
 */
function record(shop: Shop, id: string, kind: Paid['kind'], sentPayment: z.output<typeof payment>) {
  const { idempotencyKey: key, ...paid } = sentPayment
  checkDay(shop, paid.paymentDate)
  return repay(shop, loans(shop).get(id), { ...paid, kind, key })
}

/**
 * Each route that writes stands under one of the deeds below; a new one needs its entry there too.
 */
export const answers = area({
  module: 'banking',
  answers: {
    'GET /loans': may('banking.read', ({ shop }) => ({
      data: loans(shop)
        .list({ newestFirst: true })
        .map((loan) => ({ ...sent(shop, loan), missedOn: missedOn(shop, loan) })),
    })),
    'POST /loans': may('banking.write', ({ shop, body }) => {
      // The months already paid are no part of the loan itself and are handed on separately.
      const { paidMonths, ...loan } = body(newLoan)
      checkDay(shop, loan.startDate)
      return sent(shop, takeRunningLoan(shop, loan, paidMonths))
    }),
    'PATCH /loans/{id}': may('banking.write', ({ shop, params, body }) =>
      sent(shop, loans(shop).change(params.id, body(changes))),
    ),
    'GET /loans/{id}/schedule': may('banking.read', ({ shop, params }) =>
      scheduleOf(shop, loans(shop).get(params.id)),
    ),
    'GET /loans/{id}/payments': may('banking.read', ({ shop, params }) => ({
      data: repaymentsOf(shop, loans(shop).get(params.id).id).toReversed(),
    })),
    'POST /loans/{id}/payments': may('banking.write', ({ shop, params, body, log }) => {
      log({ type: 'LOAN_PAID' })
      return record(shop, params.id, 'EMI', body(payment))
    }),
    'POST /loans/{id}/prepayment': may('banking.write', ({ shop, params, body }) =>
      record(shop, params.id, 'PREPAYMENT', body(payment)),
    ),
    'POST /loans/{id}/payments/{payment}/void': may('banking.write', ({ shop, params }) => {
      // The match with the bank goes first, while the repayment still stands, so that none is left
      // pointing at a voided one.
      unmatchEntry(shop, params.payment)
      return { balance: voidRepayment(shop, loans(shop).get(params.id), params.payment) }
    }),
    'POST /loans/{id}/close': may('banking.write', ({ shop, params }) => {
      // Read once, so that a request around midnight can't check one day and close the loan on
      // another.
      const today = indiaDay(shop.db.now())
      checkYearOpen(shop, today)
      return sent(shop, closeLoan(shop, loans(shop).get(params.id), today))
    }),
  },

  deeds: {
    'added a loan': ['POST /loans'],
    'changed a loan': ['PATCH /loans/{id}'],
    'paid back part of a loan': ['POST /loans/{id}/payments', 'POST /loans/{id}/prepayment'],
    'took back a repayment of a loan': ['POST /loans/{id}/payments/{payment}/void'],
    'closed a loan': ['POST /loans/{id}/close'],
  },
})
