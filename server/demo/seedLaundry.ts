/*
 * Saves laundry rates and takes in two bags, for shops whose trade sections include laundry. The
 * rates go in first, and the bag lines use the same item names; the first bag is then moved to
 * READY.
 */
import { businessOf } from '../core/business/business'
import { moveBag, saveSettings, takeIn } from '../core/laundry/bags'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'

const RATES = [
  ['Shirt', 20_00],
  ['Trousers', 25_00],
  ['Saree', 80_00],
  ['Suit, 2 pieces', 250_00],
  ['Blanket', 150_00],
] as const

/** A rate list, a bag that waits to be fetched, and one that is still in the machine. */
export function seedLaundry(shop: Shop): void {
  if (!businessOf(shop).tradeSections?.includes('laundry')) return
  const rates = RATES.map(([name, ratePaise]) => ({ name, ratePaise }))
  // 5000 basis points are 50 percent.
  saveSettings(shop, { rates, expressBps: 5000, handlingFeePaise: 40_00 })
  const usual = { express: false, pickup: false, delivery: false }
  const regular = contacts(shop).first({ type: 'CUSTOMER' })
  // Without a customer contact the rates stay saved but no bag is taken in, not even the second,
  // which names no contact.
  if (!regular) return
  const ready = takeIn(shop, {
    ...usual,
    tagNo: '41',
    contactId: regular.id,
    customerName: regular.displayName,
    lines: [
      { item: 'Shirt', quantity: 5 },
      { item: 'Saree', quantity: 2 },
    ],
  })
  moveBag(shop, ready.id, 'READY')
  takeIn(shop, {
    ...usual,
    tagNo: '42',
    express: true,
    customerName: 'Ramesh Bhatt',
    lines: [{ item: 'Suit, 2 pieces', quantity: 1 }],
  })
}
