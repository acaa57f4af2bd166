import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import {
  type IdProofType,
  type StayOrder,
  stayNightDays,
  staysOverlap,
  type StayStatus,
} from '#/desks/rooms/rules/stay'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { rooms } from './rooms'

/** Nights in a room that the guest has left for another one. */
interface RoomLeft {
  roomId: string
  tariffPaise: number | null
  from: string
  /** The day of the move: that night was slept in the next room. */
  until: string
}

export interface Stay {
  number: string
  status: StayStatus
  /** The guest, who pays. */
  contactId: string
  roomId: string
  /** A night's, as the guest was told it. None where the room had no price then: it has today's. */
  tariffPaise: number | null
  guests: number
  /** As it is booked. */
  checkInOn: string
  checkOutOn: string
  /**
   * The first night that counts, and the morning after the last one, which is known once the guest has left. Of some
   * older stays it is known while their guest is still checked in.
   */
  cameOn: string | null
  leftOn: string | null
  /** The oldest first. */
  roomsLeft?: readonly RoomLeft[]
  checkedInAt: string | null
  checkedOutAt: string | null
  idProofType: IdProofType | null
  idProofLast4: string | null
  notes: string | null
  cancelReason: string | null
  /** What was eaten on the room. */
  restaurantOrders: readonly StayOrder[]
  /** Rooms that are billed together. */
  groupId: string | null
  invoiceId: string | null
}

export const STAY_INDEXES = ['roomId', 'status']
  .map(
    (field) => `
  CREATE INDEX IF NOT EXISTS room_stays_by_${field} ON records (business_id, json_extract(data, '$.${field}'))
    WHERE kind = 'roomStay';
`,
  )
  .join('')

export const roomStays = (shop: Shop): Records<Stay> => shop.records<Stay>('roomStay', 'Stay')

export const todayIn = (shop: Shop): string => indiaDay(shop.madeAt())

/** The later one. */
const laterOf = (one: string, other: string): string => (one > other ? one : other)

/**
 * The days for which a stay has its room; a room is free again on the last one.
 * @param least until when a guest has it at least who is still in
 */
export function daysHeld(
  { status, checkInOn, checkOutOn, cameOn, leftOn }: Stay,
  least: string,
): readonly [from: string, until: string] {
  const isIn = status === 'CHECKED_IN' && !leftOn
  return [cameOn ?? checkInOn, isIn ? laterOf(checkOutOn, least) : (leftOn ?? checkOutOn)]
}

/** Since when, or from when on, the stay has the room that it has now. */
export const inRoomSince = ({ roomsLeft = [], cameOn, checkInOn }: Stay): string =>
  roomsLeft.at(-1)?.until ?? cameOn ?? checkInOn

/** Each night in the house, with its room and what that was told to cost. */
export function nightsSlept(stay: Stay, until: string) {
  const { roomsLeft = [], cameOn, leftOn } = stay
  const nights = (cameOn && stayNightDays(cameOn, leftOn ?? until)) || []
  return nights.map((night) => {
    const { roomId, tariffPaise } = roomsLeft.find((left) => night < left.until) ?? stay
    return { night, roomId, tariffPaise }
  })
}

/** Whether a stay has a room on one of these nights. */
function hasRoom(stay: Stay, { roomId, from, until }: Wanted, least: string): boolean {
  const { roomsLeft = [], leftOn, status } = stay
  const since = inRoomSince(stay)
  // Who left on the day on which they came pays for a night, and somebody else can sleep there.
  const isIn = stay.roomId === roomId && !(status === 'CHECKED_OUT' && leftOn === since)
  return (
    (isIn && staysOverlap(from, until, since, daysHeld(stay, least)[1])) ||
    roomsLeft.some(
      (left) => left.roomId === roomId && staysOverlap(from, until, left.from, left.until),
    )
  )
}

interface Wanted {
  /** The stay itself, which is not in its own way. */
  id?: string | undefined
  roomId: string
  from: string
  until: string
  /** The guest is about to enter, and will sleep there tonight, as will whoever has not left yet. */
  entersNow?: boolean
}

/** Who has the room on one of these nights. */
export function takenBy(
  shop: Shop,
  { id, roomId, entersNow = false, ...days }: Wanted,
): Saved<Stay> | undefined {
  const today = todayIn(shop)
  const least = entersNow ? (addDays(today, 1) ?? today) : today
  const until = entersNow ? laterOf(days.until, least) : days.until
  // Also those that the asking member does not see.
  const all = roomStays(shop.whole)
  // Whoever has moved out of the room is in the way of a past day alone.
  const others = all.list(days.from < today ? {} : { where: { roomId } })
  return others.find(
    (other) =>
      other.id !== id &&
      other.status !== 'CANCELLED' &&
      other.status !== 'NO_SHOW' &&
      hasRoom(other, { roomId, from: days.from, until }, least),
  )
}

/** Never two guests in a room on one night, whoever asks and whatever was confirmed. */
export function checkFree(shop: Shop, wanted: Wanted): void {
  const taken = takenBy(shop, wanted)
  if (!taken) return
  const room = rooms(shop).get(wanted.roomId).number
  if (wanted.entersNow && taken.status === 'CHECKED_IN') {
    refuse(
      409,
      'ROOM_TAKEN',
      `There is a guest in room ${room}: check out stay ${taken.number} first.`,
    )
  }
  refuse(
    409,
    'ROOM_TAKEN',
    `Room ${room} is taken on those nights by stay ${taken.number}. Choose another room or other days.`,
  )
}
