/*
 * Splits rental rows by one moment into what is late, what is due back today or in the next seven
 * days, and what has to be loaded today. Goods that are out are parted by the clock first and by
 * the Indian calendar day after that, so a row due at 10:00 is overdue at noon and not in today's
 * list as well.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { RentalDueBack, RentalRow } from './booking'
import { rentalIndiaDay, rentalOverdue } from './rental'

const byTime = (name: 'outAt' | 'dueBackAt') => (one: RentalRow, other: RentalRow) =>
  one[name].localeCompare(other[name])

/** What is late, what comes back, and what has to be loaded today. */
export function dueBackOf(rows: readonly RentalRow[], at: number): Required<RentalDueBack> {
  const [now, today] = [new Date(at).toISOString(), indiaDay(at)]
  // Without a last day the range ends today, and nothing is coming up.
  const lastDay = addDays(today, 7) ?? today
  const dueDay = ({ dueBackAt }: RentalRow) => rentalIndiaDay(dueBackAt)
  const isLate = ({ status, dueBackAt }: RentalRow) => rentalOverdue(status, dueBackAt, now)
  const out = rows.filter(({ status }) => status === 'OUT').sort(byTime('dueBackAt'))
  const inTime = out.filter((row) => !isLate(row))
  return {
    overdue: out.filter(isLate),
    dueToday: inTime.filter((row) => dueDay(row) === today),
    // Also what should have gone out before, and is still wanted.
    goingOutToday: rows
      .filter(
        ({ status, outAt, dueBackAt }) =>
          status === 'BOOKED' && rentalIndiaDay(outAt) <= today && dueBackAt > now,
      )
      .sort(byTime('outAt')),
    comingUp: inTime.filter((row) => dueDay(row) > today && dueDay(row) <= lastDay),
  }
}
