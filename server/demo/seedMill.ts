/*
 * Gives a mill two weighing slips for wheat that comes in today and one grinding job that is
 * ready. It stops when the shop has no mill section or no customer to own the grain. Weights are
 * written in thousandths of a kilogram, so 16_420_000 is 16,420 kg.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { businessOf } from '../core/business/business'
import { createGrinding, stepGrinding } from '../core/mill/grinding'
import { createSlip } from '../core/mill/slips'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'

/** A truck of wheat that is weighed, one that is being unloaded, and a customer's grain that is ready. */
export function seedMill(shop: Shop): void {
  if (!businessOf(shop).tradeSections?.includes('mill')) return
  const customer = contacts(shop).first({ type: 'CUSTOMER' })
  if (!customer) return
  const today = indiaDay(shop.db.now())
  const wheat = { direction: 'IN', material: 'Wheat', weighedOn: today } as const
  createSlip(shop, {
    ...wheat,
    vehicleNo: 'GJ01BT7702',
    partyName: 'Ramesh Traders',
    grossKg: 16_420_000,
    tareKg: 6_180_000,
    bagKg: 50_000,
  })
  // Has no tare weight, as the truck is still being unloaded and its net weight cannot be known.
  createSlip(shop, {
    ...wheat,
    vehicleNo: 'GJ23V1180',
    partyName: 'Kisan Mandali',
    grossKg: 11_960_000,
  })
  const { id } = createGrinding(shop, {
    contactId: customer.id,
    grain: 'Bajra',
    receivedKg: 42_500,
    ratePerKgPaise: 3_50,
    receivedOn: addDays(today, -1) ?? today,
  })
  // 42.5 kg came in and 41.8 kg go back, a loss of 0.7 kg.
  stepGrinding(shop, id, { status: 'READY', returnedKg: 41_800 })
}
