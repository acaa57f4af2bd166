import type { SupplierStatement } from '#/documents/purchases/suppliers/client'
import { formatPaise } from '#/billing/units'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { openingDay, openingOf } from '../books/openings'
import { isFarmer } from '../mandi/owedToFarmers'
import type { Contact } from '../parties/parties'
import { openingStanding } from './owedBack'
import { openingsLeft } from './payables'
import { addPayment, type NewPayment, type SupplierPayment, supplierPayments } from './payments'

/** What he owes the shop pays a part of his balance from before, unless he wants it whole. */
const openFromBefore = (shop: Shop, party: Saved<Contact>): number =>
  party.type === 'VENDOR'
    ? Math.max(0, openingStanding(shop, party.id)(party))
    : openingsLeft(shop, party.id)(party)

/** What the shop owed a supplier before it kept its books here, and what it has paid of that. */
export function oldBalance(shop: Shop, party: Saved<Contact>): SupplierStatement['oldBalance'] {
  const payments = supplierPayments(shop).list({
    where: { contactId: party.id, billId: null, voidedAt: null },
    newestFirst: true,
  })
  const payablePaise = openingsLeft(shop, party.id)(party)
  const openPaise = isFarmer(shop, party.id) ? 0 : openFromBefore(shop, party)
  if (payablePaise === 0 && openPaise === 0 && payments.length === 0) return null
  return {
    day: openingDay(party),
    isAdvance: openingOf(party) <= 0,
    payablePaise,
    openPaise,
    paidPaise: payments.reduce((sum, { amountPaise }) => sum + amountPaise, 0),
    canPay: payablePaise > 0 && openPaise > 0,
    payments,
  }
}

/**
 * A payment without a bill.
 * @param isAhead it may be more than was owed from before: the next bill takes that off
 */
export function payOldBalance(
  shop: Shop,
  party: Saved<Contact>,
  payment: NewPayment,
  isAhead = false,
): Saved<SupplierPayment> {
  if (isFarmer(shop, party.id)) {
    refuse(409, 'IS_FARMER', 'This is a farmer. Pay his earlier balance on the mandi desk.')
  }
  const owedPaise = openFromBefore(shop, party)
  if (payment.amountPaise > owedPaise && !isAhead) {
    refuse(
      422,
      'MORE_THAN_OWED',
      owedPaise > 0
        ? `Only ${formatPaise(owedPaise)} is owed from before.`
        : 'Nothing is owed from before any more.',
    )
  }
  return addPayment(shop, { billId: null, contactId: party.id }, payment)
}
