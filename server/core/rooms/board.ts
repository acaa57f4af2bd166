/*
 * Works out how the rooms stand on one day. For each room one stay is picked from the open ones,
 * its held days and status give the room's state, and the states are tallied at the end. Stays are
 * read through `shop.whole`, but a guest's name and days are sent only for a stay that `shop`
 * itself finds too, so a room can show as taken with no stay beside it.
 */
import type { RoomBoard } from '#/desks/rooms/rules/records'
import { type RoomBoardState, roomBoardState, staleBookedDays } from '#/desks/rooms/rules/stay'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { roomsInOrder, sentRoom } from './rooms'
import { daysHeld, inRoomSince, roomStays, type Stay } from './stays'

/** Whoever is in the room decides how it stands, then who is to come. */
function decidingStay(stays: readonly Saved<Stay>[], day: string): Saved<Stay> | undefined {
  // Both ends count: a guest in from the 10th until the 12th still holds the room on the 12th.
  const holds = (stay: Saved<Stay>) => {
    const [, until] = daysHeld(stay, day)
    return inRoomSince(stay) <= day && day <= until
  }
  const guest = stays.findLast((stay) => stay.status === 'CHECKED_IN' && holds(stay))
  if (guest) return guest
  // The latest arrival is tried first: on the 6th, a booking from the 5th goes before one from the
  // 3rd.
  const awaited = stays
    .filter(({ status, checkInOn }) => status === 'BOOKED' && checkInOn <= day)
    .toSorted((a, b) => (a.checkInOn < b.checkInOn ? 1 : -1))
  // Somebody who has not come for a week, and whose days are over, keeps nobody out.
  return awaited.find(
    ({ status, checkInOn, checkOutOn }) =>
      checkOutOn > day || staleBookedDays(status, checkInOn, day) === null,
  )
}

export function boardOn(shop: Shop, day: string): RoomBoard {
  const open = (['CHECKED_IN', 'BOOKED'] as const).flatMap((status) =>
    roomStays(shop.whole).list({ where: { status } }),
  )
  const items = roomsInOrder(shop).map((room) => {
    const stay = decidingStay(
      open.filter(({ roomId }) => roomId === room.id),
      day,
    )
    const [inDay, outDay] = stay ? daysHeld(stay, day) : ['', '']
    const stands = stay ? { status: stay.status, inDay, outDay } : null
    // A guest who is in keeps the real state showing after the room is switched off; a mere
    // booking does not.
    const state: RoomBoardState =
      room.isActive || stay?.status === 'CHECKED_IN' ? roomBoardState(stands, day) : 'NOT_IN_USE'
    // A room is taken for everybody; by whom, only those see who may.
    const mine = stay && roomStays(shop).find(stay.id)
    return {
      room: sentRoom(shop, room),
      state,
      stay: mine
        ? {
            id: mine.id,
            customerName: contacts(shop).find(mine.contactId)?.displayName ?? '',
            checkInOn: inDay,
            checkOutOn: mine.checkOutOn,
          }
        : null,
    }
  })
  const counts: Partial<Record<RoomBoardState, number>> = {}
  // A state that no room has is absent from `counts`, not 0.
  for (const { state } of items) counts[state] = (counts[state] ?? 0) + 1
  return { day, counts, items }
}
