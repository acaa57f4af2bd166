import { tr, trf } from '#/i18n/tr'

/** A booking holds its table from so long before its time; two closer together clash. */
export const RESERVATION_WINDOW_MIN = 90
/** So long a late guest's table is held, and so late a booking can still be written down. */
export const RESERVATION_PAST_GRACE_MIN = 30
export const RESERVATION_FUTURE_MAX_DAYS = 180
export const PARTY_MAX = 200

const MINUTE_MS = 60_000
const DAY_MS = 1440 * MINUTE_MS

export interface Booking {
  id: string
  guestName: string
  partySize: number
  reservedForMs: number
  /** Null for any table. */
  tableId: string | null
  status: string
}

/** @param seats of the booked table, where there is one */
export function reservationProblem(
  { guestName, partySize, reservedForMs }: Omit<Booking, 'id' | 'tableId' | 'status'>,
  now: number,
  seats?: number | null,
): string | null {
  if (!guestName.trim()) return tr("Type the guest's name")
  if (!Number.isInteger(partySize) || partySize < 1 || partySize > PARTY_MAX) {
    return trf('The party must be 1 to {0} people', PARTY_MAX)
  }
  if (!Number.isFinite(reservedForMs)) return tr('Pick the date and time')
  if (reservedForMs < now - RESERVATION_PAST_GRACE_MIN * MINUTE_MS) {
    return tr('That time has already passed')
  }
  if (reservedForMs > now + RESERVATION_FUTURE_MAX_DAYS * DAY_MS) {
    return trf('A table can be booked up to {0} days ahead', RESERVATION_FUTURE_MAX_DAYS)
  }
  if (seats && seats > 0 && partySize > seats) {
    return trf(
      'That table has {0} seats and the party is {1}. Pick a bigger table or join tables on the day.',
      seats,
      partySize,
    )
  }
  return null
}

/** Whose booking stands in the way, leaving out the one that is being changed. */
export const reservationClash = <Row extends Booking>(
  bookings: readonly Row[],
  tableId: string | null | undefined,
  at: number,
  besides?: string | null,
): Row | null =>
  (tableId &&
    bookings.find(
      (other) =>
        other.id !== besides &&
        other.status === 'BOOKED' &&
        other.tableId === tableId &&
        Math.abs(other.reservedForMs - at) < RESERVATION_WINDOW_MIN * MINUTE_MS,
    )) ||
  null

export const reservationHoldsNow = (reservedFor: number, now: number): boolean =>
  now >= reservedFor - RESERVATION_WINDOW_MIN * MINUTE_MS && !reservationOverdue(reservedFor, now)

export const reservationOverdue = (reservedFor: number, now: number): boolean =>
  now > reservedFor + RESERVATION_PAST_GRACE_MIN * MINUTE_MS
