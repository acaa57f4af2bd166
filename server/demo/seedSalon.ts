/*
 * Gives a shop with the salon section its services with touch-up days and rates, a membership
 * tier, the day's appointments and some wallet money. The services come first because two of the
 * appointments refer to them by id. The wallet needs a customer who is already among the contacts;
 * without one that step is left out.
 */
import { indiaDay } from '#/billing/indiaDay'
import { businessOf } from '../core/business/business'
import { services } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { addAppointment } from '../core/salon/appointments'
import { takeMoney } from '../core/salon/passes'
import { changeSetup, saveTier } from '../core/salon/setup'
import type { Shop } from '../frame/shop'

/**
 * Name, SAC code, price in paise and days until a touch-up. The order matters: the appointments
 * take the first two rows as the haircut and the facial.
 */
const SERVICES = [
  ['Haircut', '999721', 250_00, 45],
  ['Facial', '999722', 800_00, 30],
  ['Hair colour', '999721', 1_600_00, 60],
] as const

/** A rate card, two who are booked for today, one who waits, and a wallet. */
export function seedSalon(shop: Shop): void {
  if (!businessOf(shop).tradeSections?.includes('salon')) return
  // A service that already has this name is reused rather than added twice. It keeps its stored
  // price, while the LONG rate comes from the table: 250 rupees for a haircut plus 200 makes 450.
  const made = SERVICES.map(([name, sacCode, sellingPricePaise, touchUpDays]) => {
    const { id } =
      services(shop).first({ name }) ??
      services(shop).add({
        name,
        sacCode,
        sellingPricePaise,
        sku: null,
        unit: null,
        defaultGstRateBps: 500,
        isGstExempt: false,
        isActive: true,
      })
    changeSetup(shop, id, {
      touchUpDays,
      rates: [{ variant: 'LONG', pricePaise: sellingPricePaise + 200_00 }],
    })
    return id
  })
  // 1000 basis points are 10 percent.
  saveTier(shop, { name: 'Gold member', discountBps: 1000, isActive: true })
  const day = indiaDay(shop.db.now())
  const [cut, facial] = made
  const booked = { day, walkIn: false }
  addAppointment(shop, {
    ...booked,
    startTime: '11:00',
    clientName: 'Hetal Joshi',
    phone: '9825044102',
    stylist: 'Rekha',
    ...(cut && { serviceItemId: cut }),
  })
  addAppointment(shop, {
    ...booked,
    startTime: '12:30',
    clientName: 'Savita Rathod',
    stylist: 'Meena',
    ...(facial && { serviceItemId: facial }),
  })
  // A walk-in has no start time and no stylist yet.
  addAppointment(shop, { day, walkIn: true, clientName: 'Ravi Desai' })
  const customer = contacts(shop)
    .list({ where: { type: 'CUSTOMER' } })
    .find(({ displayName }) => !displayName.startsWith('Walk-in'))
  if (customer) {
    takeMoney(shop, 'WALLET', {
      contactId: customer.id,
      amountPaise: 2_000_00,
      source: 'UPI',
    })
  }
}
