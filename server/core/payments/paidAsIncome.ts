import { type CashWarning, cashWarningOf } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { partiesFor } from '../banking/debts'
import { bills } from '../bills/bills'
import { paidAsDeal } from '../deals/paidAsDeal'
import { isDeliveredTo } from '../delivery/subscriptions'
import { type Income, saysAhead } from '../expenses/entries'
import { type Answer, checkAsked } from '../expenses/payOwed'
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
import { checkMayLower } from './receivedMoney'

type Came = Pick<Income, 'category' | 'partyName' | 'mode' | 'bankAccountId' | 'day' | 'totalPaise'>

/** What somebody owes who is not on the shop's list as owing it, such as a finance company. */
export interface PaidAs {
  name: string
  question: string
  /** Tells where it came to more cash than the law likes. */
  pay: () => CashWarning | null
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
  category: string | null,
): readonly Saved<Contact>[] {
  const buyers = meant.filter(({ id, type }) => type !== 'VENDOR' && !isStranger(shop, id))
  const waiting = buyers.filter((party) => WAITED_FOR.some((has) => has(shop, party, category)))
  return waiting.length === 0 && saysAhead(category) ? buyers : waiting
}

/** Whose money it may be: who owes something, else who may have paid before the bill. */
function payerOf(shop: Shop, { partyName, category, totalPaise }: Came) {
  if (!partyName) return null
  const sees = seesParty(shop)
  const parties = partiesFor(shop, 'in').filter(({ id }) => sees(id))
  const called = calledSo(parties, partyName)
  const meant = called.length > 0 ? called : meantBy(shop, parties, partyName)
  const all = meant.map((party) => ({ party, owedPaise: owedInAllBy(shop, party.id) }))
  const owing = all.filter(({ owedPaise }) => owedPaise > 0)
  const isAhead = owing.length === 0
  const payers = isAhead
    ? payingAhead(shop, meant, category).map((party) => ({ party, owedPaise: 0 }))
    : owing
  const [first, ...others] = payers
  // Of several who are merely called alike nobody knows which.
  if (!first || (called.length === 0 && others.length > 0)) return null
  return {
    isAhead,
    called: first.party.displayName,
    one: namesakeMeant(payers, called, totalPaise),
  }
}

type Payer = NonNullable<ReturnType<typeof payerOf>>

function questionOf({ isAhead, called, one }: Payer, amountPaise: number): string {
  if (!one) return `Several people are called ${called}. Did one of them pay this?`
  const { name, owedPaise } = one
  if (isAhead) return `Does the next bill of ${name} take this off?`
  const aheadPaise = amountPaise - owedPaise
  return aheadPaise > 0
    ? `${name} owes you ${formatPaise(owedPaise)}. Does this pay it, and ${formatPaise(aheadPaise)} ahead?`
    : `${name} owes you ${formatPaise(owedPaise)}. Does this pay it?`
}

/**
 * What a customer owes was earned with its bill: as other income it is earned twice, and he is asked for it again. Takes it
 * as his payment, and tells whose it is; null for what is earned only now.
 */
export function takeOwed(
  shop: Shop,
  came: Came,
  answer: Answer,
): { paidBy: string; cashWarning: CashWarning | null } | null {
  const { paysDebt } = answer
  const { partyName, mode: source, day: receivedOn, totalPaise: amountPaise, bankAccountId } = came
  // Who could not take a payment is told no sum, either.
  if (paysDebt === undefined || paysDebt === false || !partyName) return null
  if (!shop.can('payments.write')) return null
  const payer = payerOf(shop, came)
  const other = payer ? null : (paidAsDeal(shop, came) ?? paidAsClaim(shop, came))
  if (other) {
    checkAsked(answer, other.question)
    if (receivedOn !== indiaDay(shop.madeAt())) checkMayLower(shop)
    return { paidBy: other.name, cashWarning: other.pay() }
  }
  if (!payer) {
    if (!paysDebt) return null
    return refuse(
      409,
      'NOTHING_OWED',
      `${partyName} owes you nothing any more. If this was for something else, save it again.`,
    )
  }
  checkAsked(answer, questionOf(payer, amountPaise))
  if (!payer.one) {
    return refuse(
      409,
      'SEVERAL_CALLED',
      `Record this on the page of the ${payer.called} who paid. If it stands here already, cancel it here.`,
    )
  }
  const { name, party } = payer.one
  const contactId = party.id
  checkNoPayout(shop, contactId)
  // On another day it is in no drawer that is open now.
  if (receivedOn !== indiaDay(shop.madeAt())) checkMayLower(shop)
  const money = { contactId, amountPaise, source, bankAccountId, reference: null, receivedOn }
  const payment = takeMoney(shop, money)
  const parts = oldestDue(shop, money)
  if (parts.length > 0) allocate(shop, payment.id, parts)
  return { paidBy: name, cashWarning: cashWarningOf(payment) }
}
