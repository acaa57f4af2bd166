import { type CashWarning, cashWarningOf } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { partiesFor } from '../banking/debts'
import { bills } from '../bills/bills'
import { paidAsDeal } from '../deals/paidAsDeal'
import { isDeliveredTo } from '../delivery/subscriptions'
import { type Income, saysAhead } from '../expenses/entries'
import type { Pays } from '../expenses/payOwed'
import { oldestDue } from '../expenses/setOff'
import { isStranger, owedInAllBy } from '../figures/owedInAll'
import { takeMoney } from '../held/takeMoney'
import { hasUnbilledJob } from '../jobs/jobBills'
import { paidAsClaim } from '../jobs/paidAsClaim'
import { hasUnbilledBag } from '../laundry/bags'
import { waitingOrders } from '../orders/salesOrders'
import { calledSo, namesakeMeant } from '../parties/calledSo'
import { meantBy } from '../parties/meantBy'
import { type Contact, seesParty } from '../parties/parties'
import { hasUnbilledRental } from '../rentals/rentalBills'
import { hasUnbilledStay } from '../rooms/stayBills'
import { checkNoPayout } from '../restaurant/paidOut'
import { mayPayJourney } from '../travel/bookings'
import { allocate } from './apply'
import { fitsAdvance, paidAtDesk, paidByOneOf, saysLoan } from './paidAtDesk'
import { checkMayLower } from './receivedMoney'

export type Came = Pick<
  Income,
  'category' | 'partyName' | 'mode' | 'bankAccountId' | 'day' | 'totalPaise'
> & {
  /** The shop has it since its day: whoever is named now, no cash moves. */
  isCounted?: boolean
}

/** Whose money it is, and what it pays. */
export interface PaidAs {
  name: string
  question: string
  /** Tells where it came to more cash than the law likes. */
  pay: () => CashWarning | null
  /** It is more than they owe: the rest would be kept ahead. */
  isBeyond?: boolean
  /** What it was called, or the sum to the paisa, says that it is for this. */
  isSaid?: boolean
}

const WAITED_FOR: readonly ((
  shop: Shop,
  party: Saved<Contact>,
  category: string | null,
) => boolean)[] = [
  (shop, { id }) => hasUnbilledJob(shop, id),
  (shop, { id: contactId }) => waitingOrders(shop, { contactId }).length > 0,
  (shop, { id }) => hasUnbilledRental(shop, id),
  (shop, { id }) => hasUnbilledStay(shop, id),
  (shop, { id }) => hasUnbilledBag(shop, id),
  (shop, { id }) => isDeliveredTo(shop, id),
  // Such as the fee of a new period.
  (shop, { id: contactId }) => bills(shop.whole).first({ contactId, status: 'DRAFT' }) !== null,
  mayPayJourney,
]

/** Of several who are called alike each one's are looked for, and every till would wait for years of jobs. */
export const WAITED_INDEX = [
  'salesOrder',
  'jobOrder',
  'rental',
  'roomStay',
  'laundryBag',
  'travelBooking',
]
  .map(
    (kind) => `
  CREATE INDEX IF NOT EXISTS ${kind}_by_customer ON records (business_id, json_extract(data, '$.contactId'))
    WHERE kind = '${kind}';
`,
  )
  .join('')

/**
 * Who waits for something that is not billed yet pays for that, whatever the money is called. Of two Rameshes an advance is
 * his who does.
 */
function payingAhead(
  shop: Shop,
  meant: readonly Saved<Contact>[],
  { category, totalPaise }: Came,
): readonly Saved<Contact>[] {
  const buyers = meant.filter(({ id, type }) => type !== 'VENDOR' && !isStranger(shop, id))
  const waiting = buyers.filter((party) => WAITED_FOR.some((has) => has(shop, party, category)))
  if (waiting.length > 0 || !saysAhead(category)) return waiting
  // A farmer who buys feed, too, brings back what he was given: his patti would take that once more.
  return buyers.filter(({ id }) => !fitsAdvance(shop, id, totalPaise))
}

export interface Named {
  /** Those who have this very name. */
  called: readonly Saved<Contact>[]
  /** The same, or where there is none, whom people may mean by it. */
  meant: readonly Saved<Contact>[]
}

function namedBy(shop: Shop, partyName: string): Named {
  const sees = seesParty(shop)
  const parties = partiesFor(shop, 'in').filter(({ id }) => sees(id))
  const called = calledSo(parties, partyName)
  return { called, meant: called.length > 0 ? called : meantBy(shop, parties, partyName) }
}

function questionFor({ name, owedPaise }: { name: string; owedPaise: number }, paise: number) {
  // Who owes nothing pays ahead.
  if (owedPaise === 0) return `Does the next bill of ${name} take this off?`
  const aheadPaise = paise - owedPaise
  return aheadPaise > 0
    ? `${name} owes you ${formatPaise(owedPaise)}. Does this pay it, and ${formatPaise(aheadPaise)} ahead?`
    : `${name} owes you ${formatPaise(owedPaise)}. Does this pay it?`
}

function takeFrom(shop: Shop, contactId: string, came: Came): CashWarning | null {
  checkNoPayout(shop, contactId)
  const { mode: source, bankAccountId, day: receivedOn, totalPaise: amountPaise } = came
  const money = { contactId, amountPaise, source, bankAccountId, reference: null, receivedOn }
  const payment = takeMoney(shop, money)
  const parts = oldestDue(shop, money)
  if (parts.length > 0) allocate(shop, payment.id, parts)
  return cashWarningOf(payment)
}

/** Of a customer: who owes something, else who may have paid before the bill. */
function paidByCustomer(shop: Shop, came: Came, { called, meant }: Named): PaidAs | null {
  const owing = meant
    .map((party) => ({ party, owedPaise: owedInAllBy(shop, party.id) }))
    .filter(({ owedPaise }) => owedPaise > 0)
  const payers =
    owing.length > 0
      ? owing
      : payingAhead(shop, meant, came).map((party) => ({ party, owedPaise: 0 }))
  const [first, ...others] = payers
  // Of several who are merely called alike nobody knows which.
  if (!first || (called.length === 0 && others.length > 0)) return null
  const payer = namesakeMeant(payers, called, came.totalPaise)
  if (!payer) return paidByOneOf(first.party.displayName)
  return {
    name: payer.name,
    question: questionFor(payer, came.totalPaise),
    isBeyond: payer.owedPaise > 0 && payer.owedPaise < came.totalPaise,
    pay: () => takeFrom(shop, payer.party.id, came),
  }
}

/**
 * Whether money came today, or its entry stands as it did on its own day. Else ₹10 of yesterday could be made ₹2,000, and
 * be what somebody pays today: no drawer would miss that.
 */
const isInPlace = (shop: Shop, before: Came & { updatedAt?: string }, after: Came): boolean =>
  after.day === indiaDay(shop.madeAt()) ||
  (before.updatedAt !== undefined &&
    indiaDay(before.updatedAt) === after.day &&
    before.totalPaise === after.totalPaise &&
    before.mode === after.mode)

/**
 * What a customer owes was earned with its bill: as other income it is earned twice, and he is asked for it again. None for
 * what is earned only now.
 * @param before the entry as it stood
 */
export function paidByOwing(
  shop: Shop,
  before: Came,
  after: Came,
): Pays<{ paidBy: string; cashWarning: CashWarning | null }> | null {
  const came = { ...after, isCounted: isInPlace(shop, before, after) }
  const { category, partyName, isCounted } = came
  // Who could not take a payment is told no sum, either.
  if (!partyName || !shop.can('payments.write')) return null
  const named = namedBy(shop, partyName)
  const byCustomer = paidByCustomer(shop, came, named)
  // Who owes the rent of the store as well pays back the loan, if that is what he says, or the sum: ahead, it would run on.
  const mayBeDesks = saysLoan(category) || byCustomer?.isBeyond
  const atDesk = mayBeDesks ? paidAtDesk(shop, came, named) : null
  const owed =
    (atDesk?.isSaid ? atDesk : byCustomer) ??
    paidAsDeal(shop, came) ??
    paidAsClaim(shop, came) ??
    paidAtDesk(shop, came, named)
  return (
    owed && {
      question: owed.question,
      pay: () => {
        if (!isCounted) checkMayLower(shop)
        return { paidBy: owed.name, cashWarning: owed.pay() }
      },
    }
  )
}
