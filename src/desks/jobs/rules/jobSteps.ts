import { trk } from '#/i18n/tr'

/** In the order in which a job goes through them. */
export const JOB_STEPS = ['RECEIVED', 'IN_PROGRESS', 'READY', 'DELIVERED'] as const

type JobStep = (typeof JOB_STEPS)[number]
export type JobStatus = JobStep | 'CANCELLED'

/** Those at which the shop still has the work, or the thing. */
export const JOB_OPEN: readonly string[] = ['RECEIVED', 'IN_PROGRESS', 'READY']

export const isJobOpen = (status: string): boolean => JOB_OPEN.includes(status)

/** Somebody still has to do something for it. */
export const isWorkedOn = (status: string): boolean => isJobOpen(status) && status !== 'READY'

interface MoveFacts {
  hasBill: boolean
  /** Why it is cancelled. */
  reason?: string | undefined
}

const placeOf = (status: string): number => (JOB_STEPS as readonly string[]).indexOf(status)

/** The sentence that refuses a move, in English; null where it is allowed. */
export function jobStepProblem(
  current: string,
  target: string,
  { hasBill, reason }: MoveFacts,
): string | null {
  if (current === 'DELIVERED') return trk('This job is already delivered')
  if (!isJobOpen(current)) return trk('This job is cancelled')
  if (target === 'CANCELLED') {
    if (hasBill) return trk('This job has a bill. Cancel the bill first')
    return reason?.trim() ? null : trk('Say why the job is cancelled')
  }
  if (target === current) return trk('The job is already at this step')
  return placeOf(target) > placeOf(current) ? null : trk('A job only moves forward')
}

/** Where a job may go from here. Why it is cancelled is asked only then. */
export function nextJobSteps(current: string, hasBill: boolean): JobStatus[] {
  if (!isJobOpen(current)) return []
  const further = JOB_STEPS.slice(placeOf(current) + 1)
  return hasBill ? further : [...further, 'CANCELLED']
}

/** A job that is ready waits for its customer, not for the shop: it is late only where the shop says so. */
export const jobOverdue = (
  status: string,
  dueDate: string | null | undefined,
  today: string,
  lateUntilDelivered = false,
): boolean =>
  Boolean(dueDate) &&
  isJobOpen(status) &&
  (lateUntilDelivered || status !== 'READY') &&
  (dueDate ?? '').slice(0, 10) < today
