/*
 * Gives a dairy its milk prices, two farmers with a run of morning collections, and a debt for
 * feed. Prices are saved before the first milk is added, and each farmer is added as a vendor,
 * whose id the milk and the debt carry.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { businessOf } from '../core/business/business'
import { addDue, addMilk, savePrices } from '../core/dairy/milk'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'

/**
 * Name, millilitres each morning, then fat and SNF in tenths of a per cent: 42 is 4.2.
 */
const FARMERS = [
  ['Bhikhabhai Rabari', 9_500, 42, 85],
  ['Kanta Thakor', 6_250, 45, 86],
] as const

/** Two farmers who came on each of the last twelve days, and feed that one of them still owes. */
export function seedDairy(shop: Shop): void {
  if (!businessOf(shop).tradeSections?.includes('dairy')) return
  savePrices(shop, {
    cowFatPaise: 310_00,
    cowSnfPaise: 205_00,
    buffaloFatPaise: 420_00,
    buffaloSnfPaise: 260_00,
  })
  const today = indiaDay(shop.db.now())
  for (const [displayName, litresMl, fatTenths, snfTenths] of FARMERS) {
    const { id } = contacts(shop).add({ displayName, type: 'VENDOR', isActive: true })
    // Counts down to zero, so the oldest milk is added first and today's is included.
    for (let before = 12; before >= 0; before -= 1) {
      addMilk(shop, {
        farmerContactId: id,
        collectedOn: addDays(today, -before) ?? today,
        shift: 'AM',
        milkType: 'COW',
        litresMl,
        fatTenths,
        snfTenths,
      })
    }
    // The debt belongs to whoever stands first in FARMERS.
    if (displayName === FARMERS[0][0]) {
      addDue(shop, {
        farmerContactId: id,
        kind: 'FEED',
        itemName: 'Cattle feed, 50 kg',
        quantity: '2',
        amountPaise: 2_600_00,
      })
    }
  }
}
