import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { contacts } from '../parties/parties'

/** Of training and parcels: who has no GSTIN is served where the shop is, wherever they live. */
export function placeOfWork({ whole }: Shop, contactId: string): string {
  const gstin = contacts(whole).find(contactId)?.gstin
  return placeOfSupplyFor(gstin, businessOf(whole).stateCode, null)
}
