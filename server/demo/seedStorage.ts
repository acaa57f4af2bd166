/*
 * Opens one storage lot for a shop with the warehouse section and enters its goods coming in, a
 * loan and a part going out, in order of date. It needs a customer who is not a walk-in and does
 * nothing without one.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { businessOf } from '../core/business/business'
import { contacts } from '../core/parties/parties'
import { addEntry, openLot } from '../core/storage/lots'
import type { Shop } from '../frame/shop'

/** Potatoes since the summer, with a loan on them; some bags are out and not billed yet. */
export function seedStorage(shop: Shop): void {
  if (!businessOf(shop).tradeSections?.includes('warehouse')) return
  const depositor = contacts(shop)
    .list({ where: { type: 'CUSTOMER' } })
    .find(({ displayName }) => !displayName.startsWith('Walk-in'))
  if (!depositor) return
  const today = indiaDay(shop.db.now())
  const dayAt = (days: number) => addDays(today, -days) ?? today
  const { id } = openLot(shop, {
    depositorContactId: depositor.id,
    commodity: 'Potatoes',
    goodsKind: 'VEGETABLES',
    season: '2026-27',
    ratePerBagPaise: 110_00,
    chamber: 'Chamber 2',
    loanPerBagPaise: 300_00,
    interestBps: 1200,
  })
  addEntry(shop, id, { kind: 'IN', onDate: dayAt(80), bags: 400, vehicleNo: 'GJ06AB1234' })
  // 60,000 rupees is half of what 400 bags at 300 rupees each would allow.
  addEntry(shop, id, { kind: 'LOAN', onDate: dayAt(73), amountPaise: 60_000_00 })
  // 340 bags stay behind.
  addEntry(shop, id, { kind: 'OUT', onDate: dayAt(5), bags: 60 })
}
