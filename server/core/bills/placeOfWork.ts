import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business'
import { contacts } from '../parties'

/** Of training and parcels: who has no GSTIN is served where the shop is, wherever they live. */
export const placeOfWork = (shop: Shop, contactId: string): string =>
  placeOfSupplyFor(contacts(shop).get(contactId).gstin, businessOf(shop).stateCode, null)
