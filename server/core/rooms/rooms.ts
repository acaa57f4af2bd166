import type { Room } from '#/desks/rooms/rules/records'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { services } from '../items/items'

export interface RoomRecord {
  number: string
  roomType: string | null
  floor: string | null
  /** The service whose price is the tariff a night. */
  serviceItemId: string
  maxGuests: number
  isActive: boolean
}

export const rooms = (shop: Shop): Records<RoomRecord> => shop.records<RoomRecord>('room', 'Room')

/** What a night costs now; null where its service has no price. */
export const tariffOf = (shop: Shop, { serviceItemId }: RoomRecord): number | null =>
  services(shop).find(serviceItemId)?.sellingPricePaise ?? null

export function sentRoom(shop: Shop, room: Saved<RoomRecord>): Room {
  const service = services(shop).find(room.serviceItemId)
  return {
    ...room,
    tariffName: service?.name ?? null,
    tariffPaise: service?.sellingPricePaise ?? null,
  }
}

/** As they lie in the house: 9 comes before 10, and 10A after it. */
export const roomsInOrder = (shop: Shop): Saved<RoomRecord>[] =>
  rooms(shop)
    .list()
    .toSorted((a, b) => a.number.localeCompare(b.number, 'en', { numeric: true }))

const isSame = (one: string, other: string): boolean =>
  one.toLowerCase().replace(/\s/g, '') === other.toLowerCase().replace(/\s/g, '')

/** Refuses what cannot be a room, or is one already. */
export function checkRoom(
  shop: Shop,
  { number, serviceItemId }: Partial<RoomRecord>,
  id?: string,
): void {
  if (serviceItemId !== undefined) services(shop).get(serviceItemId)
  const isThere =
    number !== undefined &&
    rooms(shop)
      .list()
      .some((room) => room.id !== id && isSame(room.number, number))
  if (isThere) refuse(409, 'ROOM_THERE', `There is a room ${number} already.`)
}
