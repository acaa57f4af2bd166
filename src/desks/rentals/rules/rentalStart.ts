import type { RentalBody } from './booking'
import { nextHour, boxesOf, timeIn } from './times'

/** What is known of a new booking before anybody types. */
export interface RentalStart {
  customer?: { id: string; name: string } | null
  outDay?: string | null
  backDay?: string | null
  lines?: readonly { serviceItemId: string; quantity: string }[]
}

const DAY_MS = 86_400_000

/** From the next whole hour for a day, unless other days were said. */
export function firstRental(
  start: RentalStart,
  now: number,
): Pick<RentalBody, 'outAt' | 'dueBackAt'> & Partial<RentalBody> {
  const hour = nextHour(now)
  const { clock } = boxesOf(hour)
  const at = (day: string | null | undefined, usual: number) =>
    timeIn(day, clock) ?? new Date(usual).toISOString()
  const outAt = at(start.outDay, hour)
  return {
    graceHours: 0,
    outAt,
    dueBackAt: at(start.backDay, Date.parse(outAt) + DAY_MS),
    ...(start.customer && { contactId: start.customer.id }),
    ...(start.lines && { lines: start.lines }),
  }
}
