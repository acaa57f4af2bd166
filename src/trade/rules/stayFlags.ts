/*
 * Turns the facts of one stay into a list of flags in a fixed order; several may come together,
 * and an empty list means nothing to tell.
 */
import { daysBetween } from './daysBetween'

export type StayFlag =
  | { code: 'OVER_CAPACITY' | 'NO_ID_PROOF' }
  /** `days`: how long ago the guest should have come. */
  | { code: 'BOOKED_IN_PAST' | 'NOT_ARRIVED'; days: number }

export interface StayFacts {
  maxGuests?: number | null
  guests?: number | null
  checkInOn?: string | null
  today?: string | null
  isNew?: boolean
  atCheckIn?: boolean
  status?: string | null
  idProofType?: string | null
}

/** What to tell the desk about a room stay. */
export function stayFlags(stay: StayFacts): StayFlag[] {
  const { maxGuests, guests, status } = stay
  // Without an answer from daysBetween the stay counts as 0 days late, so neither flag with `days`
  // is raised.
  const days = daysBetween(stay.checkInOn, stay.today) ?? 0
  const flags: StayFlag[] = []
  // A limit of null or 0 sets no limit, and unknown guests count as 0.
  if (maxGuests && (guests ?? 0) > maxGuests) flags.push({ code: 'OVER_CAPACITY' })
  if (stay.isNew && days > 0) flags.push({ code: 'BOOKED_IN_PAST', days })
  if ((stay.atCheckIn || status === 'CHECKED_IN') && !stay.idProofType) {
    flags.push({ code: 'NO_ID_PROOF' })
  }
  if (status === 'BOOKED' && days > 0) flags.push({ code: 'NOT_ARRIVED', days })
  return flags
}
