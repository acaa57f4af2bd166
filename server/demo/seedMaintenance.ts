/*
 * Makes two maintenance contracts for the first customer whose name does not start with Walk-in,
 * in shops with the amc trade section. Both share the contact, four visits a year and no parts
 * included; without such a customer nothing is made.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { businessOf } from '../core/business/business'
import { makeContract } from '../core/maintenance/contracts'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'

/** A contract whose last visit is late and that ends soon, and a young one. */
export function seedMaintenance(shop: Shop): void {
  if (!businessOf(shop).tradeSections?.includes('amc')) return
  const customer = contacts(shop)
    .list({ where: { type: 'CUSTOMER' } })
    .find(({ displayName }) => !displayName.startsWith('Walk-in'))
  if (!customer) return
  const today = indiaDay(shop.db.now())
  const contract = {
    contactId: customer.id,
    visitsPerYear: 4,
    partsIncluded: false,
  }
  // 350 days back is 15 days short of a year, while the second contract starts only 20 days back.
  makeContract(shop, {
    ...contract,
    siteAddress: '12 Shanti Nagar, Vadodara',
    appliance: 'Split AC',
    makeModel: 'Sheetal 1.5 ton',
    startOn: addDays(today, -350) ?? today,
    amountPaise: 4_800_00,
  })
  makeContract(shop, {
    ...contract,
    siteAddress: 'Shop 4, Station Road',
    appliance: 'Water purifier',
    startOn: addDays(today, -20) ?? today,
    amountPaise: 2_400_00,
  })
}
