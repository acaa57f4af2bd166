/*
 * Keeps loans that are given against ornaments: what is owed on a day, the money that comes in,
 * the release, and the vouchers for the books. No balance is stored: positionOf reckons it from
 * the loan and its payments, and the sent form, the limit on a payment and the release all go by
 * its result. A release takes no money itself, so payments have to bring the debt down first. For
 * the books, the loan and its payments each become a voucher under their own id, and by that id a
 * bank account is put on them later.
 */
import { daysApart } from '#/billing/lawDays'
import { indiaDay } from '#/billing/indiaDay'
import { mgToGrams } from '#/billing/jewelleryPrice'
import { timesOver } from '#/billing/rounding'
import { formatPaise } from '#/billing/units'
import type { GirviLoan as SentLoan, GirviPaid } from '#/desks/jewellery/savings/client'
import type { MoneyMode } from '#/desks/jewellery/repairs/client'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Posting, Source, Voucher } from '../books/voucher'
import { contacts } from '../parties/parties'

interface Pledged {
  description: string
  metal: string
  purity: string
  weightMg: number
}

interface Paid {
  id: string
  day: string
  kind: GirviPaid['kind']
  amountPaise: number
  mode: MoneyMode
  /** The account that a line of the bank's statement found it in. */
  bankAccountId?: string | null
}

/** Money that was lent against ornaments. */
export interface GirviLoan {
  number: string
  contactId: string
  items: Pledged[]
  principalPaise: number
  /** A month, which has 30 days. */
  rateBps: number
  givenOn: string
  mode: MoneyMode
  payments: Paid[]
  releasedOn: string | null
  bankAccountId?: string | null
}

export const girviLoans = (shop: Shop): Records<GirviLoan> =>
  shop.records<GirviLoan>('girviLoan', 'Loan')

/**
 * Turns the monthly rate into a daily one, whatever the calendar says: 31 days cost 31/30 of a
 * month's interest.
 */
const DAYS_A_MONTH = 30

/** Nobody has coins for less, and no ornament is kept for it. */
const LEAST_PAISE = 100

const paidOf = ({ payments }: GirviLoan, kind: Paid['kind']): number =>
  payments.reduce((sum, paid) => (paid.kind === kind ? sum + paid.amountPaise : sum), 0)

/** Interest runs by the day on what was owed that day, and bears none itself. */
function positionOf(loan: GirviLoan, today: string): SentLoan['position'] {
  // With 100000 paise at 200 bps, 40000 paid back after 15 days and 15 more days gone, paiseDays
  // is 100000 × 15 + 60000 × 15 = 2400000, and the interest 2400000 × 200 / 300000 = 1600 paise.
  let [owedPaise, since, paiseDays] = [loan.principalPaise, loan.givenOn, 0]
  for (const { kind, day, amountPaise } of loan.payments) {
    // Interest payments leave the principal as it is; they are taken off the interest further
    // down.
    if (kind !== 'PRINCIPAL') continue
    paiseDays += owedPaise * Math.max(0, daysApart(since, day))
    owedPaise -= amountPaise
    since = day
  }
  paiseDays += owedPaise * Math.max(0, daysApart(since, today))
  // The division comes once, after all stretches are added up, so that a loan paid back in parts
  // is not rounded for each part.
  const interestPaise = timesOver(paiseDays, loan.rateBps, 10_000 * DAYS_A_MONTH)
  const interestDuePaise = Math.max(0, interestPaise - paidOf(loan, 'INTEREST'))
  return {
    principalOwedPaise: owedPaise,
    interestDuePaise,
    totalToReleasePaise: owedPaise + interestDuePaise,
  }
}

const borrowerOf = ({ whole }: Shop, { contactId }: GirviLoan): string =>
  contacts(whole).find(contactId)?.displayName ?? ''

/**
 * A released loan can have up to 99 paise of interest left unpaid, which must not show as a debt
 * any more.
 */
const NOTHING_OWED = { principalOwedPaise: 0, interestDuePaise: 0, totalToReleasePaise: 0 }

export const sentLoan = (shop: Shop, loan: Saved<GirviLoan>): SentLoan => ({
  id: loan.id,
  number: loan.number,
  borrowerName: borrowerOf(shop, loan),
  pledgedGrams: mgToGrams(loan.items.reduce((sum, { weightMg }) => sum + weightMg, 0)),
  items: loan.items.map(({ weightMg, ...item }) => ({ ...item, grams: mgToGrams(weightMg) })),
  givenOn: loan.givenOn,
  principalPaise: loan.principalPaise,
  rateBps: loan.rateBps,
  status: loan.releasedOn ? 'RELEASED' : 'OPEN',
  position: loan.releasedOn ? NOTHING_OWED : positionOf(loan, indiaDay(shop.madeAt())),
})

function checkHeld({ number, releasedOn }: GirviLoan): void {
  if (releasedOn) refuse(409, 'LOAN_RELEASED', `The ornaments of loan ${number} were given back.`)
}

/**
 * The limit is what is owed of that kind on the day of the payment. With 60000 of principal and
 * 1600 of interest owed, 2000 as INTEREST is refused: money for both has to come as two payments.
 */
export function takeGirviMoney(shop: Shop, loan: Saved<GirviLoan>, paid: Paid): Saved<GirviLoan> {
  checkHeld(loan)
  const { principalOwedPaise, interestDuePaise } = positionOf(loan, paid.day)
  const isInterest = paid.kind === 'INTEREST'
  const mostPaise = isInterest ? interestDuePaise : principalOwedPaise
  if (paid.amountPaise > mostPaise) {
    const most = formatPaise(mostPaise)
    refuse(
      409,
      'MORE_THAN_OWED',
      isInterest ? `Only ${most} of interest is due.` : `Only ${most} of the loan is owed.`,
    )
  }
  return girviLoans(shop).change(loan.id, { payments: [...loan.payments, paid] })
}

export function releaseLoan(shop: Shop, loan: Saved<GirviLoan>): Saved<GirviLoan> {
  // Releasing again changes nothing, so the first day of release stands.
  if (loan.releasedOn) return loan
  const releasedOn = indiaDay(shop.madeAt())
  const { totalToReleasePaise, principalOwedPaise } = positionOf(loan, releasedOn)
  // Any principal left holds the ornaments back, even 50 paise. Interest alone does so from 100
  // paise on.
  if (principalOwedPaise > 0 || totalToReleasePaise >= LEAST_PAISE) {
    refuse(
      409,
      'STILL_OWED',
      `${formatPaise(totalToReleasePaise)} is still owed on loan ${loan.number}. Take that first, then give the ornaments back.`,
    )
  }
  return girviLoans(shop).change(loan.id, { releasedOn })
}

function vouchersOf(shop: Shop, loan: Saved<GirviLoan>): Voucher[] {
  const { id, number, givenOn, principalPaise, mode, payments, bankAccountId } = loan
  const partyName = borrowerOf(shop, loan)
  const voucher = (
    of: Omit<Paid, 'kind'>,
    narration: string,
    /** What the money came from or went to. */
    account: Posting['account'],
    sign: 1 | -1,
  ): Voucher => {
    const { day, amountPaise, mode, bankAccountId } = of
    // The two postings cancel out. A loan of 100000 puts -100000 on money and 100000 on
    // advancesGiven; 40000 paid back goes the other way and leaves 60000 there.
    const paise = sign * amountPaise
    // The khata knows nothing of it: no bill is paid with a pledge.
    const postings: Posting[] = [
      { account: 'money', mode, bankAccountId, paise, day, contactId: null },
      { account, paise: 0 - paise, day, contactId: null },
    ]
    const whose = { number, partyName, contactId: null, narration }
    return { type: 'girvi', id: of.id, day, amountPaise, ...whose, postings }
  }
  const given = { id, day: givenOn, mode, bankAccountId, amountPaise: principalPaise }
  return [
    voucher(given, 'Loan given', 'advancesGiven', -1),
    ...payments.map((paid) =>
      paid.kind === 'INTEREST'
        ? voucher(paid, 'Interest', 'otherIncome', 1)
        : voucher(paid, 'Loan paid back', 'advancesGiven', 1),
    ),
  ]
}

export const girviSource: Source = {
  type: 'girvi',
  received: {
    kind: 'girviLoan',
    // Interest and principal both count as money in; the sum that was lent out does not.
    paiseIn: ({ payments }: GirviLoan) =>
      payments.reduce((sum, { amountPaise }) => sum + amountPaise, 0),
  },
  // The id is that of a voucher, so it can belong to the loan itself or to one of its payments. An
  // id that fits neither changes nothing.
  place: (shop, id, bankAccountId) => {
    const loan =
      girviLoans(shop).find(id) ??
      girviLoans(shop)
        .list()
        .find(({ payments }) => payments.some((paid) => paid.id === id))
    if (!loan) return
    const payments = loan.payments.map((paid) =>
      paid.id === id ? { ...paid, bankAccountId } : paid,
    )
    girviLoans(shop).change(loan.id, loan.id === id ? { bankAccountId } : { payments })
  },
  vouchers: (shop) =>
    girviLoans(shop)
      .list()
      .flatMap((loan) => vouchersOf(shop, loan)),
}
