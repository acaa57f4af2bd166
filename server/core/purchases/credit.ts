import type { Shop } from '../../frame/shop'
import type { Unclaimed } from '../books/voucher'
import { businessOf, schemeOn } from '../business'
import type { PurchaseBill } from './bills'

type Claimed = Pick<
  PurchaseBill,
  'billDate' | 'vendorGstin' | 'reverseCharge' | 'itcDecision' | 'itcBlockedClause'
>

/** Why the GST on something bought is a cost of the shop; null when it is claimed back. */
export const claimOf = (shop: Shop, bought: Claimed): Unclaimed | null => claimsOf(shop)(bought)

/** The same for many, with the shop's registration read once. */
export function claimsOf(shop: Shop): (bought: Claimed) => Unclaimed | null {
  const business = businessOf(shop)
  return (bought) => {
    const { registrationType, itcScheme } = schemeOn(business, bought.billDate)
    // Whoever charges no GST, or a reduced one, gets none back.
    if (registrationType === 'composition' || registrationType === 'unregistered') return 'SCHEME'
    const { itcDecision, itcBlockedClause, vendorGstin, reverseCharge } = bought
    if (itcDecision === 'BLOCK') return itcBlockedClause === 'owner' ? 'OWNER' : 'LAW'
    if (itcScheme === 'NO_ITC' && itcDecision !== 'ALLOW') return 'SCHEME'
    // Tax that the shop has paid itself needs no supplier's number.
    return vendorGstin || reverseCharge ? null : 'NO_GSTIN'
  }
}
