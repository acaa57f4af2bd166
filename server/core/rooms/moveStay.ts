import { nightAt, type StayStatus, stayStepProblem } from '#/desks/rooms/rules/stay'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { dayLabel } from '#/billing/upcomingRate'
import { rooms } from './rooms'
import { checkFree, inRoomSince, roomStays, type Stay, takenBy, todayIn } from './stays'
import { tellPaidBefore } from '../purchases/paidBefore'

export function checkStep({ status, invoiceId }: Stay, to: StayStatus, reason?: string): void {
  const problem = stayStepProblem(status, to, { hasBill: invoiceId !== null, reason })
  if (problem) refuse(409, 'STAY_STEP', problem)
}

interface Step {
  status: StayStatus
  reason?: string | undefined
  /** The guest comes before the booked day, and pays for the nights until then. */
  confirmEarly?: boolean | undefined
  /** The day on which they came, or left, where that is written down later. */
  happenedOn?: string | undefined
  /** Of a guest who was never checked in and is gone by now. */
  leftOn?: string | undefined
}

/** The next step of a stay. Its nights run from the day on which the guest came to the one on which they left. */
export function moveStay(shop: Shop, id: string, step: Step): Saved<Stay> {
  const { status, reason } = step
  const stay = roomStays(shop).get(id)
  checkStep(stay, status, reason)
  if (status === 'CHECKED_IN') return checkIn(shop, stay, step)
  if (status === 'CHECKED_OUT') return checkOut(shop, stay, step)
  // An advance stays what it is, the guest's own money: another bill may have it, or it is given back.
  tellPaidBefore(shop, stay.contactId)
  return roomStays(shop).change(id, { status, cancelReason: reason ?? null })
}

/** Nobody leaves before they came, or tomorrow. */
function checkDay(shop: Shop, day: string | undefined, first: string): void {
  if (day && (day < first || day > todayIn(shop))) {
    refuse(422, 'BAD_DAYS', 'Choose a day of the stay that is not in the future.')
  }
}

/** The first night that counts for a guest who comes now. */
function firstNight(shop: Shop, { id, roomId, checkInOn }: Saved<Stay>): string {
  const today = todayIn(shop)
  const night = nightAt(shop.madeAt())
  if (night === today || night < checkInOn) return today
  // The guest before may have left only now, and pays for it.
  return takenBy(shop, { id, roomId, from: night, until: today }) ? today : night
}

function checkIn(
  shop: Shop,
  stay: Saved<Stay>,
  { confirmEarly, happenedOn, leftOn }: Step,
): Saved<Stay> {
  const { id, roomId, checkInOn, checkOutOn } = stay
  const today = todayIn(shop)
  if (today < checkInOn && !confirmEarly) {
    refuse(
      409,
      'EARLY_CHECK_IN',
      `The booking starts on ${dayLabel(checkInOn)}. Check the guest in there, or change its days.`,
    )
  }
  const room = rooms(shop).get(roomId)
  if (!room.isActive) refuse(409, 'ROOM_OFF', `Room ${room.number} is not in use.`)
  checkDay(shop, happenedOn, checkInOn)
  const cameOn = happenedOn && happenedOn < today ? happenedOn : firstNight(shop, stay)
  checkDay(shop, leftOn, cameOn)
  const checkedInAt = new Date(shop.madeAt()).toISOString()
  if (leftOn) {
    checkFree(shop, { id, roomId, from: cameOn, until: leftOn })
    const checkedOutAt = checkedInAt
    const gone = { status: 'CHECKED_OUT', cameOn, leftOn, checkedInAt, checkedOutAt } as const
    return roomStays(shop).change(id, gone)
  }
  // Who comes after midnight for one night is gone before somebody else has the next.
  const entersNow = cameOn === today || checkOutOn !== today
  checkFree(shop, { id, roomId, from: cameOn, until: checkOutOn, entersNow })
  return roomStays(shop).change(id, { status: 'CHECKED_IN', cameOn, checkedInAt })
}

function checkOut(shop: Shop, stay: Saved<Stay>, { happenedOn }: Step): Saved<Stay> {
  checkDay(shop, happenedOn, inRoomSince(stay))
  return roomStays(shop).change(stay.id, {
    status: 'CHECKED_OUT',
    leftOn: happenedOn ?? stay.leftOn ?? todayIn(shop),
    checkedOutAt: new Date(shop.madeAt()).toISOString(),
  })
}
