import { addDays } from '#/billing/lawDays'

interface Booked {
  dueDate: string | null
  eventDays?: number | null
}

/** How long an event may take: one that began so many days ago may still be on. */
export const LONGEST_EVENT = 60

/** The bookings by each day that they take, from today on; those without a day come last. */
export function bookingsByDay<Job extends Booked>(
  jobs: readonly Job[],
  today: string,
): (readonly [day: string | null, jobs: readonly Job[]])[] {
  const days = new Map<string, Job[]>()
  for (const job of jobs) {
    const first = job.dueDate?.slice(0, 10)
    if (!first) continue
    for (let at = 0; at < (job.eventDays ?? 1); at++) {
      const day = addDays(first, at) ?? first
      if (day >= today) days.set(day, [...(days.get(day) ?? []), job])
    }
  }
  const byDay = [...days].sort(([one], [other]) => (one < other ? -1 : 1))
  const open = jobs.filter(({ dueDate }) => !dueDate)
  return open.length > 0 ? [...byDay, [null, open]] : byDay
}
