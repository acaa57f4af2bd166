import { indiaDay } from '#/billing/indiaDay'
import { registrationOn } from '#/billing/sellerProfile'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { TAXED_REGISTRATIONS } from './price'

/** Whether what the shop bills now, or takes an advance for, bears GST. */
export function chargesGst(shop: Shop): boolean {
  const { registrationType } = registrationOn(businessOf(shop), indiaDay(shop.madeAt()))
  return TAXED_REGISTRATIONS.includes(registrationType ?? '')
}
