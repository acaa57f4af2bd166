import { randomUUID } from 'node:crypto'
import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type BillBalance, openFor, unpaidBills } from '../figures/terms'
import { contacts } from '../parties/parties'
import { payments, type Payment, type Suggestion } from './payments'
import { joined, namedIn } from '../search/wholeWords'

const MOST_SHOWN = 5

/** What speaks for a bill, in basis points. Each alone is a guess; together they are all but certain. */
const SAME_PARTY = 4000
const SAME_AMOUNT = 3500
const NAMED = 5000
const MOST_CERTAIN = 9900

/** Looks for the unpaid bills that a payment may be for: by its party, its amount and its reference. */
export function suggestMatches(shop: Shop, id: string): Saved<Payment> {
  const payment = payments(shop).get(id)
  const { contactId, payerName, unappliedAmountPaise, allocations } = payment
  const isOver = payment.status === 'CANCELLED' || unappliedAmountPaise === 0
  if (isOver || payment.heldFor) return payment
  const named = namedIn(payment.reference)
  const payer = joined(payerName)

  const isPayers = (bill: BillBalance): boolean =>
    contactId
      ? bill.contactId === contactId
      : payer !== '' && joined(contacts(shop).find(bill.contactId)?.displayName) === payer

  // What somebody may not see they could not pay either.
  const suggestions = unpaidBills(shop.seen)
    // Of some only a retention is open, or an advance pays the rest: money that comes is for those that ask for it.
    .toSorted((a, b) => Number(b.asked.length > 0) - Number(a.asked.length > 0))
    .flatMap((bill): Suggestion[] => {
      const { balanceDuePaise, invoiceNumber } = bill
      const openPaise = openFor(bill, unappliedAmountPaise)
      if (openPaise === 0) return []
      const askedPaise = sumOf(bill.asked, ({ paise }) => paise)
      const isNamed = named.has(joined(invoiceNumber))
      const isParty = isPayers(bill)
      const isExact = [balanceDuePaise, askedPaise].includes(unappliedAmountPaise)
      // Money of a known customer is not for somebody else's bill of the same amount.
      if (!isNamed && !isParty && (!isExact || contactId)) return []
      const reasons = [
        ...(isExact ? ['amount_matches_balance_due'] : []),
        ...(!isExact && openPaise > unappliedAmountPaise ? ['partial_amount_possible'] : []),
        ...(isNamed ? ['reference_mentions_invoice_number'] : []),
      ]
      const sure = (isParty ? SAME_PARTY : 0) + (isExact ? SAME_AMOUNT : 0) + (isNamed ? NAMED : 0)
      return [
        {
          id: randomUUID(),
          invoiceId: bill.id,
          status: 'PENDING',
          reasons,
          confidenceBps: Math.min(MOST_CERTAIN, sure),
          invoice: { invoiceNumber, balanceDuePaise: openPaise },
        },
      ]
    })
    // Among equals the one that is longest due stays first.
    .toSorted((a, b) => b.confidenceBps - a.confidenceBps)
    .slice(0, MOST_SHOWN)

  const isFree = allocations.length === 0
  return payments(shop).change(id, {
    suggestions,
    ...(isFree && { status: suggestions.length > 0 ? 'SUGGESTED' : 'UNMATCHED' }),
  })
}
