import { z } from 'zod'
import type { JobApproval, JobStage } from '#/desks/jobs/garage/rules/jobCodes'
import { MEASURE_MAX, MEASURE_TEXT_MAX } from '#/desks/jobs/form/rules/measurements'
import type { JobStatus } from '#/desks/jobs/rules/jobSteps'
import { JOB_KINDS } from '#/desks/jobs/rules/kindsFor'
import { day, paise, text } from '../../frame/input'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { billInput, type BillInput } from '../bills/input'
import type { BillLine } from '../bills/price'
import { eventInput } from './event'
import { garageInput } from './garage'
import { optionalText } from './jobInput'
import { materialsInput } from './materials'
import { printInput } from './print'
import { repairInput } from './repair'
import { tailorInput } from './tailor'

const measure = text(MEASURE_TEXT_MAX)

export const measurementsInput = z
  .record(measure, measure)
  .refine((sent) => Object.keys(sent).length <= MEASURE_MAX, 'Too many measurements')

/** What is written on a job card; each field may be sent alone, and null empties it. */
const facts = z.object({
  contactId: z.string().optional(),
  itemName: text(191).optional(),
  problem: text(1000).optional(),
  serialNo: optionalText(64),
  accessories: optionalText(300),
  technician: optionalText(80),
  notes: optionalText(1000),
  dueDate: day.nullish(),
  estimatePaise: paise.nullish(),
  kind: z.enum(JOB_KINDS).nullish(),
  measurements: measurementsInput.nullish(),
  ...garageInput,
  ...tailorInput,
  ...eventInput,
  ...printInput,
  ...materialsInput,
})

export const jobChange = facts.extend({
  ...repairInput,
  lines: billInput.shape.lines.optional(),
  /** The venue is taken that day, and is booked all the same. */
  allowDoubleBooking: z.boolean().optional(),
})

export const jobInput = jobChange.extend({
  contactId: z.string(),
  itemName: text(191),
  problem: text(1000),
})

export type JobChange = z.output<typeof jobChange>
type Facts = z.output<typeof facts>

export interface Job extends Omit<Facts, 'contactId' | 'itemName' | 'problem'> {
  contactId: string
  itemName: string
  problem: string
  number: string
  status: JobStatus
  cancelReason?: string | null
  /** When work began, and when it was handed back. */
  startedAt?: string | null
  deliveredAt?: string | null
  /** When it was delivered or cancelled. */
  closedAt?: string | null
  /** As they were sent: another customer may have other prices, but not what was typed. */
  lines: BillInput['lines']
  /** What they came to when the job was saved, and what is billed. */
  pricedLines: BillLine[]
  linesTotalPaise: number | null
  invoiceId: string | null
  sealedLockCode?: string | null
  dataWaiverAt?: string | null
  /** As it was written before it was put right: the insurer may have paid with it. */
  oldClaimNos?: string[]
  stage?: JobStage | null
  labourMinutes?: number | null
  approvals?: JobApproval[]
  /** What the customer's file is called; none without one. */
  artworkName?: string | null
}

export const jobs = (shop: Shop): Records<Job> => shop.records<Job>('jobOrder', 'Job order')
