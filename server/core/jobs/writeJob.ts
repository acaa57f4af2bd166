/*
 * Writes new jobs, changes them and moves them from one status to the next. What was sent is laid
 * over the job, its lines are priced, and the check of each entry in JOB_PARTS may refuse it or
 * add fields before it is stored. Only then do the saved hooks of those parts run, with the stored
 * job and the one before it, which is null for a new job. After a change or a move the job's bill
 * follows as well.
 */
import type { z } from 'zod'
import { kindsFor, onlyKind } from '#/desks/jobs/rules/kindsFor'
import { droppedPaise } from '#/desks/jobs/rules/jobOrder'
import { jobStepProblem, type JobStatus } from '#/desks/jobs/rules/jobSteps'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { draftOf } from '../bills/bills'
import type { BillInput } from '../bills/input'
import { atOwnPrices, leftToItems } from '../bills/makeDraft'
import { withLineIds, withUnseen } from '../bills/sameLines'
import { businessOf } from '../business/business'
import { giveNumber } from '../documents/numbers'
import { advancesOf } from '../orders/advances'
import { listOf } from '../prices/priceLists'
import { followOnBill } from './followOnBill'
import { jobBills } from './jobBills'
import { JOB_PARTS } from './jobParts'
import { type Job, type JobChange, type jobInput, jobs } from './jobs'
import { tellPaidBefore } from '../purchases/paidBefore'
import { tellOfDroppedWork } from '../team/tellOwner'

/** The lines as they are priced today. A job may have none yet. */
function priced(shop: Shop, contactId: string, lines: BillInput['lines']) {
  // The total stays null instead of zero, so a job without lines can be told from one whose lines
  // cost nothing.
  if (lines.length === 0) return { lines, pricedLines: [], linesTotalPaise: null }
  const draft = draftOf(shop, {
    contactId,
    lines: atOwnPrices(shop, lines),
    invoiceDate: new Date(shop.madeAt()).toISOString(),
    priceListId: listOf(shop, contactId),
  })
  // Two forms are kept side by side: the lines as leftToItems gives them, and the lines as the
  // draft priced them. The total belongs to the second.
  return {
    lines: leftToItems(shop, lines),
    pricedLines: draft.lines,
    linesTotalPaise: draft.totalPaise,
  }
}

/** What was sent, laid over the job; what is not kept as it was sent is left to its part. */
function laidOver(job: Job, sent: JobChange): Job {
  // These three are taken out so that they are not stored on the job. The parts still see them,
  // since checked hands them the whole of what was sent.
  const { lockCode: _code, dataWaiver: _waiver, allowDoubleBooking: _double, ...kept } = sent
  // Undefined means not sent, so the old value stays. A null is laid over the job and empties the
  // field.
  const given = Object.entries(kept).filter(([, value]) => value !== undefined)
  return { ...job, ...Object.fromEntries(given) }
}

function checked(shop: Shop, job: Job, sent: JobChange, before: Saved<Job> | null): Job {
  const { industryType, tradeSections } = businessOf(shop)
  // Only a kind that was just sent is tested. A job keeps the kind it has when the shop's sections
  // change later.
  if (sent.kind && !kindsFor(industryType, tradeSections).includes(sent.kind)) {
    refuse(422, 'JOB_KIND', 'Your shop does not take jobs of this kind. Choose its sections first.')
  }
  // Each part sees what the parts before it have changed, so the order of JOB_PARTS matters. A
  // part without a check adds nothing.
  return JOB_PARTS.reduce(
    (now, { check }) => ({ ...now, ...check?.(shop, now, { sent, before }) }),
    job,
  )
}

const tellParts = (shop: Shop, job: Saved<Job>, before: Saved<Job> | null): void => {
  for (const { saved } of JOB_PARTS) saved?.(shop, job, before)
}

/**
 * The id is made first because the number is given out for it before the job is stored.
 */
export function writeJob(shop: Shop, sent: z.output<typeof jobInput>): Saved<Job> {
  const { industryType, tradeSections } = businessOf(shop)
  const id = crypto.randomUUID()
  const { contactId, itemName, problem } = sent
  const { lines } = withLineIds({ lines: sent.lines ?? [] })
  // The prices are spread last, so their lines take the place of the raw ones that laidOver copied
  // from what was sent.
  const job: Job = {
    ...laidOver(
      {
        contactId,
        itemName,
        problem,
        kind: onlyKind(industryType, tradeSections),
        number: '',
        status: 'RECEIVED',
        invoiceId: null,
        lines: [],
        pricedLines: [],
        linesTotalPaise: null,
      },
      sent,
    ),
    ...priced(shop, contactId, lines),
  }
  const ready = checked(shop, job, sent, null)
  const date = new Date(shop.madeAt()).toISOString()
  // Asked for after the checks, so a job that they refuse takes no number.
  const number = giveNumber(shop, { documentType: 'job-order', id, date })
  const written = jobs(shop).add({ ...ready, number }, id)
  tellParts(shop, written, null)
  return written
}

export function changeJob(shop: Shop, id: string, sent: JobChange): Saved<Job> {
  const before = jobs(shop).get(id)
  if (before.status === 'CANCELLED') refuse(409, 'JOB_CANCELLED', 'This job is cancelled')
  const contactId = sent.contactId ?? before.contactId
  const isMoved = contactId !== before.contactId
  // The lines count as touched whenever they are sent, even if they are the same as before.
  if ((isMoved || sent.lines) && jobBills.billOf(shop, before)) {
    refuse(409, 'JOB_BILLED', 'This job has a bill, so its customer and parts stay as they are.')
  }
  if (isMoved && advancesOf(shop, id).length > 0) {
    refuse(
      409,
      'JOB_HAS_ADVANCE',
      'An advance was taken from this customer. Write a new job for the other one.',
    )
  }
  const { lines } = sent.lines
    ? withLineIds({ lines: withUnseen(sent.lines, before.lines) }, before.pricedLines)
    : before
  // A new customer may have another price list, so the lines are priced again for him even if none
  // were sent. Otherwise the prices stay as they were stored: a change of the problem alone does
  // not bring today's prices in.
  const job = {
    ...laidOver(before, sent),
    ...((isMoved || sent.lines) && priced(shop, contactId, lines)),
  }
  const after = jobs(shop).replace(id, checked(shop, job, sent, before))
  tellParts(shop, after, before)
  jobBills.follow(shop, after)
  followOnBill(shop, before, after)
  // Without anything left to bill, its advance is the customer's again.
  if (after.status === 'DELIVERED') tellPaidBefore(shop, contactId)
  return after
}

/** Fields that a desk of its own changes, such as what a job waits for. */
export function noteOnJob(shop: Shop, id: string, changes: Partial<Job>): Saved<Job> {
  // Neither the checks nor the hooks of JOB_PARTS run here, and the bill is not told.
  const job = jobs(shop).get(id)
  if (job.status === 'CANCELLED') refuse(409, 'JOB_CANCELLED', 'This job is cancelled')
  return jobs(shop).change(id, changes)
}

export function moveJob(
  shop: Shop,
  id: string,
  { status, reason }: { status: JobStatus; reason?: string | undefined },
): Saved<Job> {
  const job = jobs(shop).get(id)
  const hasBill = jobBills.billOf(shop, job) !== null
  const problem = jobStepProblem(job.status, status, { hasBill, reason })
  if (problem) refuse(409, 'JOB_STEP', problem)
  const at = new Date(shop.madeAt()).toISOString()
  const isOver = status === 'DELIVERED' || status === 'CANCELLED'
  // Delivery, for example, sets deliveredAt and closedAt to the same moment and clears the stage.
  // A status that sets no time of its own leaves the earlier times alone.
  const moved = jobs(shop).change(id, {
    status,
    ...(status === 'CANCELLED' && { cancelReason: reason?.trim() ?? null }),
    ...(status === 'IN_PROGRESS' && { startedAt: at }),
    ...(status === 'DELIVERED' && { deliveredAt: at }),
    ...(isOver && { closedAt: at }),
    // Whoever takes a finished job home waits for nothing any more.
    ...(status !== 'IN_PROGRESS' && { stage: null }),
  })
  tellParts(shop, moved, job)
  jobBills.follow(shop, moved)
  if (isOver) tellPaidBefore(shop, moved.contactId)
  if (status === 'CANCELLED') {
    // Taken from the job as it was before the move, so the worth is that of the work dropped.
    const { number, itemName: about } = job
    tellOfDroppedWork(shop, { number, paise: droppedPaise(job), about })
  }
  return moved
}
