import { dayPlus } from '#/billing/lawDays'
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

const TO_BE_BACK =
  /(?<!\p{L})(?:tak|till|until|by|back|return|wapas|vapas|sudhi|parat|pach\p{L}*|paach\p{L}*)(?!\p{L})|तक|वापस|સુધી|પાછ|પરત/iu

/**
 * When hired goods go out and come back, from the days that were said and for how many: on one day alone they
 * go out, unless they are to be back by it.
 *
 * @param from the day on which they go out where none was said
 */
export function saidRentalDays(
  text: string,
  said: readonly string[],
  many: number | undefined,
  from: string,
): { out?: string | undefined; back?: string | undefined } {
  const [first, ...others] = said
  if (others.length > 0) return { out: first, back: others.at(-1) }
  if (many) return { out: first, back: dayPlus(first ?? from, Math.ceil(many)) }
  return TO_BE_BACK.test(text) ? { back: first } : { out: first }
}
