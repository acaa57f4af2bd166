/*
 * Stores fridge readings as records of the shop and lists those of a span of days, with a count of
 * the ones out of range. Both ways end in `sent`, which works out the state from `tempTenths` each
 * time a reading goes out.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { FridgeReading, NewFridgeReading } from '#/desks/retail/pharmacy/client'
import { fridgeState } from '#/desks/retail/pharmacy/rules/fridge'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Days, isWithin } from '../books/voucher'

const readings = (shop: Shop) => shop.records<NewFridgeReading>('fridgeReading')

const sent = (reading: Saved<NewFridgeReading>): FridgeReading => ({
  id: reading.id,
  tempTenths: reading.tempTenths,
  readAt: reading.readAt,
  fridgeName: reading.fridgeName ?? null,
  note: reading.note ?? null,
  state: fridgeState(reading.tempTenths),
})

/** What the fridges had on the days, the newest first. */
export function fridgeLog(shop: Shop, days: Days): { items: FridgeReading[]; out: number } {
  // The day is the Indian one: a reading at 20:00 UTC belongs to the next day, when it is 01:30 in
  // India.
  const items = readings(shop)
    .list()
    .filter(({ readAt }) => isWithin(indiaDay(readAt), days))
    .toSorted((a, b) => Date.parse(b.readAt) - Date.parse(a.readAt))
    .map(sent)
  return { items, out: items.filter(({ state }) => state !== 'OK').length }
}

/**
 * A time in the past stays as it is, one ahead of the shop's clock becomes now. A `readAt` that
 * cannot be parsed throws at `toISOString`, before anything is added.
 */
export function addReading(shop: Shop, reading: NewFridgeReading): FridgeReading {
  // No phone has read what the fridge will have tomorrow: its clock runs ahead.
  const readAt = new Date(Math.min(Date.parse(reading.readAt), shop.db.now())).toISOString()
  return sent(readings(shop).add({ ...reading, readAt }))
}
