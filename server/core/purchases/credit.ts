import type { Shop } from '../../frame/shop'
import type { Unclaimed } from '../books/voucher'
import { schemeOn } from '../business'
import type { PurchaseBill } from './bills'

type Claimed = Pick<
  PurchaseBill,
  'billDate' | 'vendorGstin' | 'reverseCharge' | 'itcDecision' | 'itcBlockedClause'
>

/** Why the GST on something bought is a cost of the shop; null when it is claimed back. */
export function claimOf(shop: Shop, bought: Claimed): Unclaimed | null {
  const { registrationType, itcScheme } = schemeOn(shop, bought.billDate)
  // Whoever charges no GST, or a reduced one, gets none back.
  if (registrationType === 'composition' || registrationType === 'unregistered') return 'SCHEME'
  const { itcDecision, itcBlockedClause, vendorGstin, reverseCharge } = bought
  if (itcDecision === 'BLOCK') return itcBlockedClause === 'owner' ? 'OWNER' : 'LAW'
  if (itcScheme === 'NO_ITC' && itcDecision !== 'ALLOW') return 'SCHEME'
  // Tax that the shop has paid itself needs no supplier's number.
  return vendorGstin || reverseCharge ? null : 'NO_GSTIN'
}
