import { indiaDay } from '#/billing/indiaDay'
import { type StayStatus, stayStepProblem } from '#/desks/rooms/rules/stay'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { dayLabel } from '#/billing/upcomingRate'
import { rooms } from './rooms'
import { checkFree, roomStays, type Stay, takenBy, todayIn } from './stays'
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
}

/** The next step of a stay. Its nights run from the day on which the guest came to the one on which they left. */
export function moveStay(shop: Shop, id: string, { status, reason, confirmEarly }: Step) {
  const stay = roomStays(shop).get(id)
  checkStep(stay, status, reason)
  if (status === 'CHECKED_IN') return checkIn(shop, stay, confirmEarly ?? false)
  if (status === 'CHECKED_OUT') return checkOut(shop, stay)
  // An advance stays what it is, the guest's own money: another bill may have it, or it is given back.
  tellPaidBefore(shop, stay.contactId)
  return roomStays(shop).change(id, { status, cancelReason: reason ?? null })
}

/** Who comes before this hour of the morning comes for the night that is not over. */
const NIGHT_ENDS_MS = 6 * 3_600_000

/** The first night that counts for a guest who comes now. */
function firstNight(shop: Shop, { id, roomId, checkInOn }: Saved<Stay>): string {
  const today = todayIn(shop)
  const night = indiaDay(shop.madeAt() - NIGHT_ENDS_MS)
  if (night === today || night < checkInOn) return today
  // The guest before may have left only now, and pays for it.
  return takenBy(shop, { id, roomId, from: night, until: today }) ? today : night
}

function checkIn(shop: Shop, stay: Saved<Stay>, isConfirmed: boolean): Saved<Stay> {
  const { id, roomId, checkInOn, checkOutOn, createdAt } = stay
  const today = todayIn(shop)
  if (today < checkInOn && !isConfirmed) {
    refuse(
      409,
      'EARLY_CHECK_IN',
      `The booking starts on ${dayLabel(checkInOn)}. Check the guest in there, or change its days.`,
    )
  }
  const room = rooms(shop).get(roomId)
  if (!room.isActive) refuse(409, 'ROOM_OFF', `Room ${room.number} is not in use.`)
  // Who was written down late has slept here since the day that was written.
  const isLate = indiaDay(createdAt) === today && checkInOn < today
  const isOver = isLate && checkOutOn <= today
  const cameOn = isLate ? checkInOn : firstNight(shop, stay)
  // Who comes after midnight for one night is gone before somebody else has the next.
  const entersNow = !isOver && (cameOn === today || checkOutOn > today)
  checkFree(shop, { id, roomId, from: cameOn, until: checkOutOn, entersNow })
  return roomStays(shop).change(id, {
    status: 'CHECKED_IN',
    cameOn,
    leftOn: isOver ? checkOutOn : null,
    checkedInAt: new Date(shop.madeAt()).toISOString(),
  })
}

function checkOut(shop: Shop, stay: Saved<Stay>): Saved<Stay> {
  return roomStays(shop).change(stay.id, {
    status: 'CHECKED_OUT',
    leftOn: stay.leftOn ?? todayIn(shop),
    checkedOutAt: new Date(shop.madeAt()).toISOString(),
  })
}
