import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import {
  type IdProofType,
  type StayOrder,
  staysOverlap,
  type StayStatus,
} from '#/desks/rooms/rules/stay'
import type { Records } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { rooms } from './rooms'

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
   * The first night that counts, and the morning after the last one. Of a stay that is written down when it is
   * over, both are known as soon as the guest is checked in.
   */
  cameOn: string | null
  leftOn: string | null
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

interface Wanted {
  /** The stay itself, which is not in its own way. */
  id?: string | undefined
  roomId: string
  from: string
  until: string
  /** The guest is about to enter, and will sleep there tonight, as will whoever has not left yet. */
  entersNow?: boolean
}

/** Never two guests in a room on one night, whoever asks and whatever was confirmed. */
export function checkFree(shop: Shop, { id, roomId, entersNow = false, ...days }: Wanted): void {
  const today = todayIn(shop)
  const least = entersNow ? (addDays(today, 1) ?? today) : today
  const until = entersNow ? laterOf(days.until, least) : days.until
  // Also those that the asking member does not see.
  const taken = roomStays(shop.whole)
    .list({ where: { roomId } })
    .find(
      (other) =>
        other.id !== id &&
        other.status !== 'CANCELLED' &&
        other.status !== 'NO_SHOW' &&
        staysOverlap(days.from, until, ...daysHeld(other, least)),
    )
  if (!taken) return
  const room = rooms(shop).get(roomId).number
  if (entersNow && taken.status === 'CHECKED_IN') {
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
