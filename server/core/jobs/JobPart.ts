import type { JobOrder } from '#/desks/jobs/rules/jobOrder'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Job, JobChange } from './jobs'

/** What was paid on a job, and what its bill asks for. */
export type JobMoney = Pick<JobOrder, 'invoice' | 'advancePaise' | 'toPayPaise'> & {
  /** What its bill was paid with, on account too, and what waits for it: another bill may have had a part of the advance. */
  paidPaise: number
  /** What its bill comes to without what was credited; null without a bill. */
  billedPaise: number | null
}

/** What a trade adds to a job order. `jobParts.ts` names them all; each is asked for every job. */
export interface JobPart {
  /**
   * Refuses what cannot be, before anything is written, and may put fields right. `sent` is what was sent,
   * `before` the job as it was, null for a new one.
   */
  check?: (
    shop: Shop,
    job: Job,
    facts: { sent: JobChange; before: Saved<Job> | null },
  ) => Partial<Job> | void
  /** What follows from a save, such as paper that leaves the stock. */
  saved?: (shop: Shop, job: Saved<Job>, before: Saved<Job> | null) => void
  /** What only the server works out, for whoever opens the job. `money` is what is told of every job. */
  told?: (shop: Shop, job: Saved<Job>, money: JobMoney) => Partial<JobOrder>
}
