import { indiaDay } from '#/billing/indiaDay'
import { registrationOn } from '#/billing/sellerProfile'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { TAXED_REGISTRATIONS } from './price'

/** Whether what the shop bills on a day, or takes an advance for, bears GST. */
export function chargesGst(shop: Shop, day: string = indiaDay(shop.madeAt())): boolean {
  const { registrationType } = registrationOn(businessOf(shop), day)
  return TAXED_REGISTRATIONS.includes(registrationType ?? '')
}
