import { indiaDay } from '#/billing/indiaDay'
import { creditNotePastDeadline } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import type { Unclaimed } from '../books/voucher'
import { businessOf, hasNoGst, schemeOn } from '../business/business'
import { schemeOf } from '../business/creditScheme'
import type { PurchaseBill } from './bills'

interface Claimed extends Pick<
  PurchaseBill,
  'billDate' | 'vendorGstin' | 'reverseCharge' | 'itcDecision' | 'itcBlockedClause'
> {
  createdAt: string
}

/**
 * As the application words it, of what is not by the shop's own hand; null where a clause of the law stands as it is.
 * Who takes no credit since it charges no GST is on no reduced rate.
 */
export function clausesOf(shop: Shop): (why: Unclaimed | null, day: string) => string | null {
  const business = businessOf(shop)
  return (why, day) => {
    if (why === 'TOO_LATE') return 'late'
    if (why !== 'SCHEME') return null
    const { registrationType } = schemeOn(business, day)
    return hasNoGst(registrationType) ? registrationType : 'scheme'
  }
}

/** Whether the shop charged no GST on a day: what it paid then is part of what the goods cost. */
export function wasWithoutGst(shop: Shop): (day: string) => boolean {
  const business = businessOf(shop)
  return (day) => hasNoGst(schemeOn(business, day).registrationType)
}

/** Why the GST on something bought is a cost of the shop; null when it is claimed back. */
export const claimOf = (shop: Shop, bought: Claimed): Unclaimed | null => claimsOf(shop)(bought)

/** The same for many, with the shop's registration read once. */
export function claimsOf(shop: Shop): (bought: Claimed) => Unclaimed | null {
  const business = businessOf(shop)
  const schemeNow = schemeOf(shop, business)
  return (bought) => {
    const scheme = schemeOn(business, bought.billDate)
    const { registrationType, itcScheme } = scheme
    // Whoever charges no GST, or a reduced one, gets none back.
    if (hasNoGst(registrationType)) return 'SCHEME'
    const { itcDecision, itcBlockedClause, vendorGstin, reverseCharge, billDate, createdAt } =
      bought
    if (itcDecision === 'BLOCK') return itcBlockedClause === 'owner' ? 'OWNER' : 'LAW'
    const inForce = scheme === business ? schemeNow : itcScheme
    if (inForce === 'NO_ITC' && itcDecision !== 'ALLOW') return 'SCHEME'
    // Tax that the shop has paid itself needs no supplier's number.
    if (reverseCharge) return null
    if (!vendorGstin) return 'NO_GSTIN'
    // The law ends a bill's credit on the day on which it ends a credit note's.
    return creditNotePastDeadline(billDate, indiaDay(createdAt), null) ? 'TOO_LATE' : null
  }
}
