/*
 * Picks the jobs still being worked on that are late, due today or due tomorrow. The three lists
 * cannot share a job, and a job due later is in none of them.
 */
import { addDays } from '#/billing/lawDays'
import { isWorkedOn } from '../../rules/jobSteps'

interface Due {
  number: string
  dueDate: string | null
  status: string
}

export interface Reminders<Job> {
  overdue: readonly Job[]
  dueToday: readonly Job[]
  dueTomorrow: readonly Job[]
}

/** The jobs that somebody works on whose promised day is past, today or tomorrow. */
export function deadlineReminders<Job extends Due>(
  items: readonly Job[],
  today: string,
): Reminders<Job> {
  // Cuts off a time of day, so that '2027-01-30T09:00:00Z' equals its plain day. A job without a
  // day gives '', which would count as earlier than today if `working` did not drop it.
  const dayOf = ({ dueDate }: Due): string => dueDate?.slice(0, 10) ?? ''
  const working = items.filter((job) => dayOf(job) && isWorkedOn(job.status))
  const tomorrow = addDays(today, 1)
  // Late jobs come oldest first, then by number as text; filter has made a new array, so sorting
  // leaves `items` as it was.
  return {
    overdue: working
      .filter((job) => dayOf(job) < today)
      .sort((a, b) => dayOf(a).localeCompare(dayOf(b)) || a.number.localeCompare(b.number)),
    dueToday: working.filter((job) => dayOf(job) === today),
    dueTomorrow: working.filter((job) => dayOf(job) === tomorrow),
  }
}

export const reminderCount = ({ overdue, dueToday, dueTomorrow }: Reminders<unknown>): number =>
  overdue.length + dueToday.length + dueTomorrow.length
