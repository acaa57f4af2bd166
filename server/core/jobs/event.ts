/*
 * Adds to a job order what an event needs: a price for the package, a venue that is not booked
 * twice, and a plan of instalments. `check` runs before a save, refuses what cannot be and may
 * fill in the estimate. `told` works out balance, instalments and vendor totals afresh whenever a
 * job is opened, so none of them is stored here. Both leave jobs of other kinds alone. Amounts are
 * whole paise.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { eventProblem } from '#/desks/jobs/kinds/rules/event'
import type { JobOrder } from '#/desks/jobs/rules/jobOrder'
import { day, paise, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { JobPart } from './JobPart'
import { optionalText } from './jobInput'
import type { Job } from './jobs'

/**
 * An instalment of 0 would count as paid before any money came, so amounts start at 1.
 */
const abovePaise = z.int().min(1)

export const eventInput = {
  venue: optionalText(200),
  guests: z.int().min(0).max(999_999_999).nullish(),
  eventSlot: z.enum(['MORNING', 'EVENING', 'FULL_DAY']).nullish(),
  eventDays: z.int().min(1).max(60).nullish(),
  rateBasis: z.enum(['PLATE', 'DAY', 'FIXED']).nullish(),
  ratePaise: paise.nullish(),
  balanceDueOn: day.nullish(),
  depositPaise: paise.nullish(),
  advancePlan: z
    .array(z.object({ dueOn: day, amountPaise: abovePaise, note: z.string().max(100).nullable() }))
    .max(12)
    .nullish(),
  vendorCosts: z
    .array(
      z.object({
        vendor: text(80),
        what: z.string().max(100).nullable(),
        amountPaise: abovePaise,
        paidPaise: paise,
      }),
    )
    .max(20)
    .nullish(),
}

/** What the customer is told for the whole event; null without a rate. */
function packageOf({ rateBasis, ratePaise, guests, eventDays }: Job): number | null {
  // A rate of 0 is still a rate and gives 0, not null.
  if (!rateBasis || ratePaise == null) return null
  // 250 guests at 80,000 paise a plate make 20,000,000. As long as no guests are noted it comes to
  // 0, while a missing number of days counts as one day.
  if (rateBasis === 'PLATE') return ratePaise * (guests ?? 0)
  return rateBasis === 'DAY' ? ratePaise * (eventDays ?? 1) : ratePaise
}

/**
 * The first day counts too: 3 days from the 10th end on the 12th, so 2 are added. Without a date
 * it is the empty text.
 */
const lastDayOf = ({ dueDate, eventDays }: Pick<Job, 'dueDate' | 'eventDays'>): string =>
  (dueDate && addDays(dueDate, (eventDays ?? 1) - 1)) ?? ''

interface Booked {
  id: string
  number: string
  venue: string
  dueDate: string
  eventDays: number | null
  eventSlot: Job['eventSlot']
}

/**
 * Capitals and extra spaces do not make another venue.
 */
const plain = (venue: string): string => venue.trim().replace(/\s+/g, ' ').toLowerCase()

/** None noted is the whole day. */
const isWholeDay = (slot: Job['eventSlot']): boolean => !slot || slot === 'FULL_DAY'

/** Who has the venue on one of these days, whoever took the booking. */
function takenBy({ whole }: Shop, id: string | undefined, job: Job): Booked | undefined {
  const { venue, dueDate, eventSlot } = job
  if (!venue || !dueDate) return undefined
  const lastDay = lastDayOf(job)
  // The query drops bookings that begin after the last day asked for. Their own last day depends
  // on how many days they take, so that end is checked on the rows below.
  return whole
    .rows<Booked>(
      `SELECT id, json_extract(data, '$.number') AS number, json_extract(data, '$.venue') AS venue,
         json_extract(data, '$.dueDate') AS dueDate, json_extract(data, '$.eventDays') AS eventDays,
         json_extract(data, '$.eventSlot') AS eventSlot
       FROM records WHERE business_id = :business AND kind = 'jobOrder'
         AND json_extract(data, '$.kind') = 'EVENT' AND json_extract(data, '$.status') <> 'CANCELLED'
         AND json_extract(data, '$.venue') IS NOT NULL AND json_extract(data, '$.dueDate') <= :lastDay`,
      { lastDay },
    )
    .find((other) => {
      // A booking must not clash with itself when it is saved again; a new one has no id yet and
      // skips nothing.
      if (other.id === id || plain(other.venue) !== plain(venue)) return false
      // Ends before this one begins. A booking from the 10th to the 12th leaves the 13th free, but
      // not the 12th.
      if (lastDayOf(other) < dueDate) return false
      // Only a morning and an evening can share the venue; anything else on a common day clashes.
      return isWholeDay(eventSlot) || isWholeDay(other.eventSlot) || eventSlot === other.eventSlot
    })
}

/**
 * The venue is asked about again only when one of these changes, so a double booking once allowed
 * does not block later saves.
 */
const ASKED_WITH = ['venue', 'dueDate', 'eventDays', 'eventSlot'] as const

type Schedule = NonNullable<JobOrder['advanceSchedule']>

/** The instalments with what was paid laid against them, the first one first. */
export function scheduleOf(
  plan: NonNullable<Job['advancePlan']>,
  paidPaise: number,
  today: string,
): Schedule {
  // Sorted into a copy, so the saved plan keeps its order.
  const steps = plan.toSorted((a, b) => (a.dueOn < b.dueOn ? -1 : a.dueOn > b.dueOn ? 1 : 0))
  let left = paidPaise
  const rows = steps.map((step) => {
    // With 50,000 paid against 30,000 and then 40,000, the first is PAID and the second gets the
    // 20,000 left: PART if its day is still to come, OVERDUE if it has passed.
    const paid = Math.min(left, step.amountPaise)
    left -= paid
    if (paid === step.amountPaise) return { ...step, state: 'PAID' }
    if (step.dueOn < today) return { ...step, state: 'OVERDUE' }
    if (step.dueOn === today) return { ...step, state: 'DUE' }
    return { ...step, state: paid > 0 ? 'PART' : 'LATER' }
  })
  const sumOf = (some: typeof plan) => some.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  // `dueNowPaise` is what the plan asks for up to today, today included, and what was paid is not
  // taken off it.
  return {
    rows,
    plannedPaise: sumOf(steps),
    dueNowPaise: sumOf(steps.filter(({ dueOn }) => dueOn <= today)),
  }
}

export const eventPart: JobPart = {
  check: (shop, job, { sent, before }) => {
    if (job.kind !== 'EVENT') return {}
    const problem = eventProblem(job, job.dueDate ?? '')
    if (problem) refuse(422, 'EVENT', problem)
    // This also keeps the `duePaise` told below from falling under zero.
    if (job.vendorCosts?.some(({ amountPaise, paidPaise }) => paidPaise > amountPaise)) {
      refuse(422, 'VENDOR_PAID', 'A vendor cannot be paid more than the amount')
    }
    // A field that is missing and one that is null count as the same, so neither looks like a
    // move.
    const isMoved =
      !before || ASKED_WITH.some((name) => (job[name] ?? null) !== (before[name] ?? null))
    const other = isMoved && !sent.allowDoubleBooking && takenBy(shop, before?.id, job)
    if (other) {
      refuse(
        409,
        'VENUE_TAKEN',
        `${other.venue} is already booked then: ${other.number}. Choose another day, or book it anyway.`,
      )
    }
    // What was agreed and typed wins, now and for as long as the event stays what it is. The form sends along what
    // was saved before: that is typed by nobody.
    const { estimatePaise } = sent
    const isTyped = estimatePaise != null && estimatePaise !== before?.estimatePaise
    const value = packageOf(job)
    // The estimate follows only when the package itself changes: from 200 to 250 guests at 80,000
    // paise it goes from 16,000,000 to 20,000,000, unless another estimate was typed in the same
    // save. If the rate is removed, the old estimate stays.
    const isNew = value !== null && (!before || value !== packageOf(before))
    return isNew && !isTyped ? { estimatePaise: value } : {}
  },

  told: (shop, job, money) => {
    if (job.kind !== 'EVENT') return {}
    const { advancePlan, vendorCosts, estimatePaise } = job
    const sumOf = (field: 'amountPaise' | 'paidPaise') =>
      (vendorCosts ?? []).reduce((sum, cost) => sum + cost[field], 0)
    const [totalPaise, paidPaise] = [sumOf('amountPaise'), sumOf('paidPaise')]
    const paid = money.paidPaise
    // A cancelled event has no balance and no instalments to wait for, but what its vendors are
    // owed is still told.
    const isOff = job.status === 'CANCELLED'
    // Used only where `toPayPaise` is null. Paying more than the estimate gives 0, and without an
    // estimate there is no balance to tell.
    const toldPaise = estimatePaise == null ? null : Math.max(0, estimatePaise - paid)
    return {
      eventBalancePaise: isOff ? null : (money.toPayPaise ?? toldPaise),
      advanceSchedule:
        advancePlan?.length && !isOff
          ? scheduleOf(advancePlan, paid, indiaDay(shop.madeAt()))
          : null,
      vendorTotals: vendorCosts?.length
        ? { totalPaise, paidPaise, duePaise: totalPaise - paidPaise }
        : null,
    }
  },
}
