import { kv } from '../kv'
import { readSeat, type Seat } from '../rules/seats'

export const seatKey = (shop: string): string => `ql.pos.seat.${shop}`

/** The place that this phone has had last; null while it has none, or before it is read. */
export const keptSeat = (shop: string): Seat | null => readSeat(kv.getItem(seatKey(shop)))

export function keepSeat(shop: string, seat: Seat): void {
  const text = JSON.stringify(seat)
  if (text !== kv.getItem(seatKey(shop))) kv.setItem(seatKey(shop), text)
}
