/*
 * Takes in customers' grain to be ground for a fee, moves the job on to ready, given back or
 * cancelled, and puts the fee on a bill. Input schemas turn kilos into grams, createGrinding
 * stores the job as RECEIVED, and stepGrinding lets it move only as NEXT allows. The fee is not
 * stored but worked out from the received weight and the rate. Whether it is still owed depends on
 * the job's status, its invoiceId, the by-hand flag and whether its bill is a draft; isToBill
 * weighs these for both the single job and the list.
 */
import { z } from 'zod'
import { timesOver } from '#/billing/rounding'
import { millisToQtyString } from '#/billing/units'
import type { GrindJob, GrindList, GrindStatus } from '#/desks/loads/client'
import { day, paise, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { DeskBills } from '../deskBills/DeskBills'
import { onDraft } from '../deskBills/onDraft'
import { openDay } from '../expenses/openDay'
import { someMillis, threeDecimals } from '../factory/quantities'
import { giveNumber } from '../documents/numbers'
import { contacts } from '../parties/parties'

/** Grain that stays the customer's and is ground for a fee; weights in grams. */
interface Grinding {
  number: string
  contactId: string
  grain: string
  receivedGrams: number
  ratePerKgPaise: number
  receivedOn: string
  dueOn: string | null
  /**
   * Null until a step brings a weight, so null means not weighed back, not zero.
   */
  returnedGrams: number | null
  status: GrindStatus
  cancelReason: string | null
  /** Missing where the grain was given back before its fee could be billed here: those were all billed by hand. */
  invoiceId?: string | null
  isBilledByHand?: boolean
}

export const grinding = (shop: Shop): Records<Grinding> =>
  shop.records<Grinding>('grinding', 'Grinding job')

/**
 * Days are compared as text, and a job may be due on the day it came. The value called receivedKg
 * is in grams once parsed, which is why createGrinding renames it.
 */
export const grindInput = z
  .object({
    contactId: z.string(),
    grain: text(80).min(2, 'Say what grain it is'),
    receivedKg: someMillis,
    ratePerKgPaise: paise,
    receivedOn: day,
    dueOn: day.nullish(),
  })
  .refine(
    ({ receivedOn, dueOn }) => !dueOn || dueOn >= receivedOn,
    'It cannot be ready before it came.',
  )

/**
 * The reason is trimmed before it is measured, so spaces do not make up the three characters a
 * cancellation needs. Other steps may leave it out.
 */
export const grindStep = z
  .object({
    status: z.enum(['READY', 'DELIVERED', 'CANCELLED']),
    returnedKg: someMillis.nullish(),
    reason: z.string().trim().max(240).nullish(),
  })
  .refine(
    ({ status, reason }) => status !== 'CANCELLED' || (reason?.length ?? 0) >= 3,
    'Say why, in a few words.',
  )

/**
 * READY can be skipped. A status with an empty list is closed: stepGrinding refuses to leave it,
 * and grindingList does not count it as open.
 */
const NEXT: Readonly<Record<GrindStatus, readonly GrindStatus[]>> = {
  RECEIVED: ['READY', 'DELIVERED', 'CANCELLED'],
  READY: ['DELIVERED', 'CANCELLED'],
  DELIVERED: [],
  CANCELLED: [],
}

export function createGrinding(shop: Shop, sent: z.output<typeof grindInput>): Saved<Grinding> {
  const { receivedKg: receivedGrams, dueOn, ...job } = sent
  contacts(shop).get(job.contactId)
  const receivedOn = openDay(shop, job.receivedOn)
  // The id is made here because the number is given out for it before the record is added.
  const id = crypto.randomUUID()
  return grinding(shop).add(
    {
      ...job,
      receivedOn,
      number: giveNumber(shop, { documentType: 'grinding', id, date: receivedOn }),
      receivedGrams,
      dueOn: dueOn ?? null,
      returnedGrams: null,
      status: 'RECEIVED',
      cancelReason: null,
    },
    id,
  )
}

export function stepGrinding(
  shop: Shop,
  id: string,
  { status, returnedKg, reason }: z.output<typeof grindStep>,
): Saved<Grinding> {
  const job = grinding(shop).get(id)
  // A repeated step changes nothing and is no error; a weight or reason sent along with it is not
  // stored.
  if (job.status === status) return job
  if (!NEXT[job.status].includes(status)) {
    refuse(409, 'GRINDING_CLOSED', `Grinding job ${job.number} cannot be changed like that.`)
  }
  // Giving back exactly what came is allowed: of 50,000 g received, 50,000 passes and 50,001 is
  // refused.
  if (returnedKg && returnedKg > job.receivedGrams) {
    refuse(422, 'MORE_THAN_RECEIVED', 'More was given back than was received.')
  }
  // Runs before the status is written, so if it throws, the job stays as it was.
  if (status === 'CANCELLED') grindBills.takeOff(shop, job, 'The grinding job is cancelled')
  // Delivery writes null where invoiceId is missing. isToBill reads a missing one on a delivered
  // job as billed by hand, so without this the fee would drop out of what is owed.
  return grinding(shop).change(id, {
    status,
    ...(status === 'DELIVERED' && { invoiceId: job.invoiceId ?? null }),
    ...(status === 'CANCELLED' && { cancelReason: reason ?? '' }),
    ...(returnedKg && { returnedGrams: returnedKg }),
  })
}

/**
 * Grams times a rate per kilo has to be divided by 1000: 12,500 g at 250 paise gives 3,125 paise.
 */
const feeOf = ({ receivedGrams, ratePerKgPaise }: Grinding): number =>
  timesOver(receivedGrams, ratePerKgPaise, 1000)

const canBill = ({ status }: Grinding): boolean => status === 'READY' || status === 'DELIVERED'

/**
 * The bill charges for the weight received, not the weight given back, as feeOf does, so that the
 * bill and the listed fee agree. The price is before tax, and 500 basis points are 5 percent.
 */
export const grindBills = new DeskBills<Grinding>({
  origin: 'GRINDING',
  records: grinding,
  nameOf: ({ number }) => number,
  write(_shop, [job]) {
    if (!canBill(job)) {
      refuse(409, 'NOT_GROUND', 'Only grain that is ready or given back can be billed.')
    }
    return {
      contactId: job.contactId,
      lines: [
        {
          description: `Grinding, ${job.grain}`,
          quantity: millisToQtyString(job.receivedGrams),
          unit: 'KGS',
          unitPricePaise: job.ratePerKgPaise,
          priceIncludesTax: false,
          hsnCode: '998816',
          gstRateBps: 500,
        },
      ],
    }
  },
})

/** Many type the fee into a bill of their own. */
export function billedByHand(shop: Shop, id: string): Saved<Grinding> {
  // A job already on a bill is refused, so one fee is not billed both ways. The flag then keeps
  // isToBill from counting it.
  const job = grinding(shop).get(id)
  if (grindBills.billOf(shop, job)) refuse(409, 'BILLED', `${job.number} is on a bill already.`)
  return grinding(shop).change(id, { isBilledByHand: true })
}

/** The fee is owed only once its bill is issued. */
function isToBill(job: Grinding, isDraft: boolean): boolean {
  const { status, invoiceId, isBilledByHand = false } = job
  if (!canBill(job) || feeOf(job) === 0) return false
  // With a bill, the fee counts as unbilled just as long as that bill is a draft.
  if (invoiceId) return isDraft
  // Without a bill, a READY job counts whether invoiceId is missing or null, but a DELIVERED one
  // only when it is null.
  return !isBilledByHand && (status === 'READY' || invoiceId === null)
}

/**
 * The default for isDraft looks up the bill of this one job. A caller with many jobs should pass
 * it in, as grindingList does from a single set.
 */
export const sentGrinding = (
  shop: Shop,
  job: Saved<Grinding>,
  isDraft = grindBills.billOf(shop, job)?.status === 'DRAFT',
): GrindJob => ({
  id: job.id,
  number: job.number,
  customerName: contacts(shop.whole).find(job.contactId)?.displayName ?? '',
  status: job.status,
  grain: job.grain,
  receivedOn: job.receivedOn,
  dueOn: job.dueOn,
  receivedKg: threeDecimals(job.receivedGrams),
  ratePerKgPaise: job.ratePerKgPaise,
  feePaise: feeOf(job),
  returnedKg: job.returnedGrams === null ? null : threeDecimals(job.returnedGrams),
  next: NEXT[job.status],
  invoiceId: job.invoiceId ?? null,
  isToBill: isToBill(job, isDraft),
})

/**
 * The status filter narrows only the items. The open count and the fee to bill are taken over all
 * jobs, so they stay the same whichever status is picked.
 */
export function grindingList(shop: Shop, status: string | undefined): GrindList {
  const all = grinding(shop).list({ newestFirst: true })
  const drafts = onDraft(shop, 'grinding')
  return {
    items: all
      .filter((job) => !status || job.status === status)
      .map((job) => sentGrinding(shop, job, drafts.has(job.id))),
    openCount: all.filter((job) => NEXT[job.status].length > 0).length,
    feeToBillPaise: all.reduce(
      (sum, job) => sum + (isToBill(job, drafts.has(job.id)) ? feeOf(job) : 0),
      0,
    ),
  }
}
