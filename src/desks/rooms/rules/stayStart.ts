/*
 * Turns what somebody said when asking for a room into the values a new booking starts with. What
 * is missing or unreadable becomes null or an empty string and not an error, so the form can still
 * open and ask for it.
 */
import { addDays } from '#/billing/lawDays'
import { isStayDay } from './stay'

/** What somebody who asked the guide for a room has said. */
export interface StayStart {
  guest?: { id: string; name: string } | null
  /** As it is typed; empty where nobody said it. */
  guests?: string
  outDay?: string | null
}

interface Said {
  party?: { contactId: string; name: string } | null | undefined
  values: {
    readonly guests?: string | number | null
    readonly nights?: string | number | null
    readonly out?: string | number | null
  }
}

/**
 * `Number('')` is 0, so a blank text is made NaN first; otherwise silence would count as zero. "2"
 * gives 2, while "2.5" and "two" give null.
 */
const countOf = (said: string | number | null | undefined): number | null => {
  const count = typeof said === 'string' && said.trim() === '' ? NaN : Number(said ?? NaN)
  return Number.isInteger(count) ? count : null
}

export function stayStartOf({ party, values }: Said, today: string): Required<StayStart> {
  const { guests, nights, out } = values
  const count = countOf(nights) ?? 0
  // A check-out day that was said outright wins over a number of nights. Without one, 2 nights
  // from 2025-03-10 give 2025-03-12. Zero or fewer nights, or none said, leave the day null.
  return {
    guest: party ? { id: party.contactId, name: party.name } : null,
    guests: String(countOf(guests) ?? ''),
    outDay: isStayDay(out) ? out : count > 0 ? addDays(today, count) : null,
  }
}
