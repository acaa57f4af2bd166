/*
 * Takes a new booking and changes a stay that is still open. Both run their checks on the contact,
 * the room, the nights, the number of guests and the free days before they write, so a refusal
 * leaves the stay as it was. The price is copied from the room when the stay is booked and again
 * when it moves, and nights already slept elsewhere are kept in `roomsLeft` at their old price.
 */
import { z } from 'zod'
import { GUESTS_MAX, ID_PROOF_TYPES, NIGHTS_MAX, stayNights } from '#/desks/rooms/rules/stay'
import { day, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { words } from '../../frame/typedInput'
import { giveNumber } from '../documents/numbers'
import { advancesOf } from '../orders/advances'
import { contacts } from '../parties/parties'
import { checkStep } from './moveStay'
import { rooms, type RoomRecord, tariffOf } from './rooms'
import { checkFree, inRoomSince, roomStays, type Stay, todayIn } from './stays'

const guestPaper = {
  idProofType: z.enum(ID_PROOF_TYPES).nullish(),
  idProofLast4: z
    .string()
    .regex(/^[0-9A-Z]{4}$/, 'Only the last 4 characters of the ID are kept.')
    .nullish(),
  notes: words(1000).nullish(),
  /** What the form warned of is meant. It never puts two guests into a room. */
  confirmWarnings: z.boolean().nullish(),
}

export const newStay = z.object({
  contactId: text(100),
  roomId: text(100),
  guests: z.int().min(1).max(GUESTS_MAX),
  checkInOn: day,
  checkOutOn: day,
  ...guestPaper,
})
/**
 * A field that is not sent stays as it is; null clears one of those that may be null.
 */
export const stayChange = newStay.partial()

type StayInput = z.output<typeof newStay>

/**
 * Exactly `NIGHTS_MAX` nights still pass; one more is refused.
 */
function checkNights({ checkInOn, checkOutOn }: Pick<StayInput, 'checkInOn' | 'checkOutOn'>): void {
  const nights = stayNights(checkInOn, checkOutOn)
  if (nights === null) {
    refuse(422, 'BAD_DAYS', 'The check-out day must be on or after the check-in day')
  } else if (nights > NIGHTS_MAX) {
    refuse(422, 'TOO_LONG', `A stay has ${NIGHTS_MAX} nights at most. Book the rest by itself.`)
  }
}

/**
 * Three guests for a room of two are refused until the form sends `confirmWarnings`. With no
 * number of guests given there is nothing to compare, and it passes.
 */
function checkGuests(room: RoomRecord, { guests, confirmWarnings }: Partial<StayInput>): void {
  if (!confirmWarnings && (guests ?? 0) > room.maxGuests) {
    refuse(409, 'ROOM_SMALL', `Room ${room.number} takes ${room.maxGuests} guests.`)
  }
}

/** The room that a guest is to have from now on. */
function roomToLet(shop: Shop, id: string): Saved<RoomRecord> {
  const room = rooms(shop).get(id)
  if (!room.isActive) refuse(409, 'ROOM_OFF', `Room ${room.number} is not in use.`)
  return room
}

export function bookStay(shop: Shop, sent: StayInput, groupId: string | null = null): Saved<Stay> {
  // The confirmation belongs to this one request and must not get into the record.
  const { confirmWarnings: _seen, ...stay } = sent
  const { contactId, roomId, checkInOn, checkOutOn, idProofType = null } = stay
  contacts(shop).get(contactId)
  const room = roomToLet(shop, roomId)
  checkNights(stay)
  checkGuests(room, sent)
  checkFree(shop, { roomId, from: checkInOn, until: checkOutOn })
  // The record is added without a number because the number is given out against its id, which
  // exists only after this. A null tariff is allowed here: the bill then falls back on the price
  // the room has at that time. The last characters of an ID are dropped when its type is not
  // given.
  const { id } = roomStays(shop).add({
    ...stay,
    number: '',
    status: 'BOOKED',
    tariffPaise: tariffOf(shop, room),
    idProofType,
    idProofLast4: (idProofType && stay.idProofLast4) ?? null,
    notes: stay.notes ?? null,
    cameOn: null,
    leftOn: null,
    checkedInAt: null,
    checkedOutAt: null,
    cancelReason: null,
    restaurantOrders: [],
    groupId,
    invoiceId: null,
  })
  const date = new Date(shop.madeAt()).toISOString()
  const number = giveNumber(shop, { documentType: 'room-stay', id, date })
  return roomStays(shop).change(id, { number })
}

export function changeStay(
  shop: Shop,
  id: string,
  { confirmWarnings, ...changes }: z.output<typeof stayChange>,
): Saved<Stay> {
  const before = roomStays(shop).get(id)
  // Nothing moves here. Asking whether the next step would be allowed is how a stay that is
  // already closed gets refused.
  checkStep(before, before.status === 'BOOKED' ? 'CHECKED_IN' : 'CHECKED_OUT')
  if (before.invoiceId) {
    refuse(409, 'STAY_BILLED', 'This stay has a bill. Cancel the bill first')
  }
  const { contactId, roomId, checkInOn, checkOutOn } = { ...before, ...changes }
  if (contactId !== before.contactId) {
    contacts(shop).get(contactId)
    // Of who is in the house a firm may pay the rest: its bill takes what the guest has paid.
    if (before.status === 'BOOKED' && advancesOf(shop, id).length > 0) {
      refuse(
        409,
        'STAY_HAS_ADVANCE',
        'An advance was taken from this guest. Make a new booking for the other one.',
      )
    }
  }
  const isMoved = roomId !== before.roomId
  // Only a room that is newly chosen must be in use. A guest may keep one that was switched off
  // after the booking.
  const room = isMoved ? roomToLet(shop, roomId) : rooms(shop).get(roomId)
  const isOtherDay = checkInOn !== before.checkInOn
  const isIn = before.status === 'CHECKED_IN'
  if (isIn && isOtherDay) {
    refuse(409, 'GUEST_IN', 'The guest is in: the nights count from the day on which they came.')
  }
  const today = todayIn(shop)
  const since = inRoomSince(before)
  // The nights until now were slept in the room that is left, at its price.
  const hasSlept = isIn && isMoved && before.leftOn === null && since < today
  // The stored number of guests stands in where only the room changes, so a move into a smaller
  // room is noticed too.
  if (isMoved || changes.guests !== undefined) {
    checkGuests(room, { guests: before.guests, ...changes, confirmWarnings })
  }
  if (isMoved || isOtherDay || checkOutOn !== before.checkOutOn) {
    // For a guest who is in, the nights run from the day they really came, not the booked one.
    checkNights({ checkInOn: before.cameOn ?? checkInOn, checkOutOn })
    // In since the 10th and moving on the 12th, a guest needs the new room from the 12th only.
    // Without a move the check starts at the day they entered the room, and for a booking at its
    // check-in day. The stay's own id goes along with the check.
    const from = hasSlept ? today : isIn ? since : checkInOn
    checkFree(shop, { id, roomId, from, until: checkOutOn, entersNow: isIn && isMoved })
  }
  const idProofType = changes.idProofType === undefined ? before.idProofType : changes.idProofType
  // A leaving day written down before follows the new check-out day, but is cleared once that day
  // lies after today.
  const isOver = before.leftOn !== null && checkOutOn <= today
  // Moved on the 12th after entering on the 10th, the stay gets an entry for the old room from the
  // 10th until the 12th at the old price, and `tariffPaise` becomes that of the new room. Who
  // moves on the day they entered leaves no entry. With no type of ID left, its last characters go
  // as well.
  return roomStays(shop).change(id, {
    ...changes,
    leftOn: isOver ? checkOutOn : null,
    ...(isMoved && { tariffPaise: tariffOf(shop, room) }),
    ...(hasSlept && {
      roomsLeft: [
        ...(before.roomsLeft ?? []),
        { roomId: before.roomId, tariffPaise: before.tariffPaise, from: since, until: today },
      ],
    }),
    ...(!idProofType && { idProofLast4: null }),
  })
}
