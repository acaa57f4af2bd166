import { isIsoDate } from '#/billing/calendarDay'
import { indiaDay } from '#/billing/indiaDay'
import { addDays, daysBetween } from '#/billing/lawDays'
import { trk } from '#/i18n/tr'

/** The order in which a stay moves. */
export const STAY_STEPS = ['BOOKED', 'CHECKED_IN', 'CHECKED_OUT'] as const
export const STAY_OPEN = ['BOOKED', 'CHECKED_IN'] as const
export type StayStatus = (typeof STAY_STEPS)[number] | 'NO_SHOW' | 'CANCELLED'

/** A guest who has not come for longer than this will not come. */
export const STALE_BOOKED_DAYS = 7
export const NIGHTS_MAX = 90
export const GUESTS_MAX = 50

export const ID_PROOF_TYPES = [
  'AADHAAR',
  'PASSPORT',
  'DRIVING_LICENCE',
  'VOTER_ID',
  'PAN',
  'OTHER',
] as const
export type IdProofType = (typeof ID_PROOF_TYPES)[number]

/** Who comes before this hour of the morning comes for the night that is not over. */
const NIGHT_ENDS_MS = 6 * 3_600_000

export const nightAt = (time: number): string => indiaDay(time - NIGHT_ENDS_MS)

export const isStayDay = (day: unknown): day is string =>
  typeof day === 'string' && day.length === 10 && isIsoDate(day)

/** Who leaves on the day on which they came has had the room for a night. */
export function stayNights(checkIn: unknown, checkOut: unknown): number | null {
  if (!isStayDay(checkIn) || !isStayDay(checkOut) || checkOut < checkIn) return null
  return Math.max(1, daysBetween(checkIn, checkOut) ?? 1)
}

/** The days on which the nights begin. */
export function stayNightDays(checkIn: string, checkOut: string): string[] | null {
  const nights = stayNights(checkIn, checkOut)
  return nights === null
    ? null
    : Array.from({ length: nights }, (_, night) => addDays(checkIn, night) ?? checkIn)
}

const endOf = (checkIn: string, checkOut: string): string =>
  checkOut > checkIn ? checkOut : (addDays(checkIn, 1) ?? checkIn)

/** Whether two stays share a night. One may begin on the day on which the other ends. */
export const staysOverlap = (inA: string, outA: string, inB: string, outB: string): boolean =>
  inA < endOf(inB, outB) && inB < endOf(inA, outA)

/** How long ago a guest should have come who will not come any more. */
export function staleBookedDays(status: string, checkIn: string, today: string): number | null {
  if (status !== 'BOOKED' || !isStayDay(checkIn) || !isStayDay(today)) return null
  const days = daysBetween(checkIn, today) ?? 0
  return days > STALE_BOOKED_DAYS ? days : null
}

interface StepFacts {
  hasBill: boolean
  /** Why it is cancelled. */
  reason?: string | undefined
}

const isOpen = (status: string): boolean => STAY_OPEN.some((open) => open === status)

const CLOSED: Readonly<Record<string, string>> = {
  CHECKED_OUT: trk('This guest has already checked out'),
  NO_SHOW: trk('This booking was marked no-show'),
}

/** Why a stay cannot move there, in English; null when it can. */
export function stayStepProblem(
  from: string,
  to: string,
  { hasBill, reason }: StepFacts,
): string | null {
  if (!isOpen(from)) return CLOSED[from] ?? trk('This booking is cancelled')
  if (to === 'NO_SHOW' || to === 'CANCELLED') {
    if (from !== 'BOOKED') return trk('The guest is in the room: check them out instead')
    if (hasBill) return trk('This stay has a bill. Cancel the bill first')
    const isSaid = to === 'NO_SHOW' || reason?.trim()
    return isSaid ? null : trk('Say why the booking is cancelled')
  }
  if (to === from) return trk('The stay is already at this step')
  if (to === 'CHECKED_OUT' && from === 'BOOKED') return trk('Check the guest in first')
  const placeOf = (step: string) => STAY_STEPS.findIndex((one) => one === step)
  return placeOf(to) > placeOf(from) ? null : trk('A stay only moves forward')
}

export function nextStaySteps(status: string, hasBill: boolean): StayStatus[] {
  if (status === 'BOOKED') return hasBill ? ['CHECKED_IN'] : ['CHECKED_IN', 'NO_SHOW', 'CANCELLED']
  return status === 'CHECKED_IN' ? ['CHECKED_OUT'] : []
}

/** "NOT_IN_USE" is a room's own state: no stay tells it. */
export type RoomBoardState = 'FREE' | 'ARRIVING' | 'OCCUPIED' | 'DUE_OUT' | 'NOT_IN_USE'

export function roomBoardState(
  stay: { status: string; inDay: string; outDay: string } | null | undefined,
  day: string,
): Exclude<RoomBoardState, 'NOT_IN_USE'> {
  if (stay?.status === 'CHECKED_IN') return stay.outDay <= day ? 'DUE_OUT' : 'OCCUPIED'
  return stay?.status === 'BOOKED' && stay.inDay <= day ? 'ARRIVING' : 'FREE'
}

export const stayIndiaDay = (time: string): string => indiaDay(time)

/** All that is kept of the number on a guest's papers. */
export function idLast4(text: string): string | null {
  const characters = text.replace(/[^0-9a-z]/gi, '').toUpperCase()
  return characters.length < 4 ? null : characters.slice(-4)
}

/** A stay as lists show it. */
export interface RoomStayRow {
  id: string
  number: string
  status: StayStatus
  roomNumber: string | null
  customerName: string
  checkInOn: string
  checkOutOn: string
}

/** A meal that a guest put on the room: `restaurantOrders` of the stay, and lines of its bill. */
export interface StayOrder {
  id: string
  openedAt: string
  /** Bottles alone that were taken along are no meal. Left out on older ones, which all counts as eaten. */
  orderType?: string
  /** Before GST. */
  menuValuePaise: number
  items: readonly {
    productId: string
    name: string
    quantity: string
    unitPricePaise: number
    /** What the table was promised: it holds on the room as well. */
    discountBps?: number
    discountPaise?: number
  }[]
  serviceCharge?: { name: string; amountPaise: number; gstRateBps: number; sacCode?: string | null }
}
