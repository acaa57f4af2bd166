/*
 * Routes for diamond parcels, their sales, job work on diamonds, the bills for both and brokers'
 * commission. A sale or a job begins as a charge with its amount fixed and no invoice; billing is
 * a later step that takes a list of ids. What is left of a parcel is worked out from the points
 * sold whenever it is read. Cancelling keeps the record and gives it a reason, which is how the
 * lists know to pass over it.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { diamondJobBills, diamondSaleBills, soldPoints } from '#server/core/diamonds/bills'
import { brokerMonth, checkNoCommission, payBroker } from '#server/core/diamonds/brokers'
import {
  type Charged,
  diamondJobs,
  diamondSales,
  parcels,
  sentCharge,
  sentParcel,
  sentSale,
  valueOf,
} from '#server/core/diamonds/parcels'
import { removeParcel, sellFrom } from '#server/core/diamonds/stock'
import { diamondSummary } from '#server/core/diamonds/summary'
import { registerNumber } from '#server/core/jewellery/registerNumber'
import { contacts } from '#server/core/parties/parties'
import { area } from '#server/frame/area'
import { bps, day, paise, text } from '#server/frame/input'
import { found } from '#server/frame/pages'
import { refuse } from '#server/frame/refusal'
import { evenLater, may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

/**
 * Weight in whole points, 100 to a carat, so no fractions of a point enter the sums. The upper
 * limit is 1,00,000 carats.
 */
const points = z.int().min(1).max(10_000_000)
const perCarat = paise.max(2_000_000_000)

const newParcel = z.object({
  kind: z.enum(['POLISHED', 'ROUGH']),
  points,
  pieces: z.int().min(1).max(10_000_000).optional(),
  shape: text(20).optional(),
  sizeLabel: text(30).optional(),
  clarity: text(12).optional(),
  colour: text(12).optional(),
  labName: text(20).optional(),
  certificateNo: text(40).optional(),
  supplierName: text(120).optional(),
  costPerCaratPaise: perCarat.default(0),
  askPerCaratPaise: perCarat.default(0),
  receivedOn: day,
})

const newSale = z.object({
  contactId: z.string(),
  points,
  ratePerCaratPaise: perCarat,
  termDays: z.int().min(0).max(365).optional(),
  brokerName: text(120).optional(),
  brokerBps: bps.optional(),
})

/**
 * A job is charged like a sale, with the same customer, weight, rate and broker fields, so
 * chargedOf can serve both.
 */
const newJob = newSale.extend({ process: text(40), lotRef: text(40).optional() })

const reason = z.object({ reason: text(120) })
/**
 * The first seven characters of a day, such as 2026-12. The list of brokers cuts today's date to
 * the same form when the query names no month.
 */
const month = z.string().regex(/^\d{4}-\d{2}$/, 'Pick a month.')

/**
 * Turns a checked request into the part that sales and jobs have in common. Left-out terms and
 * broker become null, and a left-out commission becomes 0.
 */
function chargedOf(shop: Shop, sent: z.output<typeof newSale>): Charged {
  contacts(shop).get(sent.contactId)
  const { termDays = null, brokerName = null, brokerBps = 0, ...sold } = sent
  // A commission needs someone to pay it to. A broker with no commission is accepted.
  if (brokerBps > 0 && brokerName === null) {
    refuse(422, 'NO_BROKER', 'Name the broker who gets the commission.')
  }
  // The amount is worked out here from points and rate and kept: 625 points at 23,400 rupees a
  // carat give 1,46,250. A null voidReason means the charge stands, and a null invoiceId that it
  // is not billed yet.
  return {
    ...sold,
    termDays,
    brokerName,
    brokerBps,
    amountPaise: valueOf(sold.points, sold.ratePerCaratPaise),
    voidReason: null,
    invoiceId: null,
  }
}

/**
 * A parcel that has sold nothing has no entry in the map, so it counts as 0 points sold.
 */
const parcelNow = (shop: Shop, id: string) =>
  sentParcel(parcels(shop).get(id), soldPoints(shop).get(id) ?? 0)

export const answers = area({
  answers: {
    'GET /diamonds/summary': may('billing.read', ({ shop }) => diamondSummary(shop)),

    'GET /diamonds/parcels': may('billing.read', ({ shop, query }) => {
      // Fetched once for the whole list, where calling parcelNow for each parcel would work it out
      // again every time.
      const sold = soldPoints(shop)
      // A parcel with even one point left is instock, and sold only at zero. Any status other than
      // these two and all matches nothing. Removed parcels are dropped whatever the filter.
      const { status = 'all', q } = query
      return {
        items: parcels(shop)
          .list({ newestFirst: true })
          .filter(({ removeReason }) => removeReason === null)
          .map((parcel) => sentParcel(parcel, sold.get(parcel.id) ?? 0))
          .filter(
            ({ leftPoints, ...one }) =>
              (status === 'all' || status === (leftPoints > 0 ? 'instock' : 'sold')) &&
              found(q, one.number, one.certificateNo, one.sizeLabel, one.supplierName),
          ),
      }
    }),

    'GET /diamonds/parcels/{id}': may('billing.read', ({ shop, params }) => ({
      ...parcelNow(shop, params.id),
      sales: diamondSales(shop)
        .list({ where: { parcelId: params.id } })
        .map((sale) => sentSale(shop, sale)),
    })),

    'POST /diamonds/parcels': evenLater('billing.write', ({ shop, body, log }) => {
      const sent = body(newParcel)
      // The number depends on the day the parcel was received, not on the day it is entered.
      const number = registerNumber(shop, 'DP', sent.receivedOn)
      const { id } = parcels(shop).add({ ...sent, number, removeReason: null })
      log({ summary: 'added a diamond parcel', subject: number })
      return parcelNow(shop, id)
    }),

    'POST /diamonds/parcels/{id}/remove': may('billing.write', ({ shop, params, body }) =>
      removeParcel(shop, parcels(shop).get(params.id), body(reason).reason),
    ),

    'POST /diamonds/parcels/{id}/sell': evenLater(
      'billing.write',
      ({ shop, params, body, log }) => {
        const charged = chargedOf(shop, body(newSale))
        // The sale is dated by shop.madeAt(), as jobs are, and not by the database clock that
        // gives the current month for brokers.
        const soldOn = indiaDay(shop.madeAt())
        const sale = sellFrom(shop, params.id, { ...charged, soldOn })
        const { number: subject } = parcels(shop).get(params.id)
        log({ summary: 'sold diamonds', subject, amountPaise: charged.amountPaise })
        return sentSale(shop, sale)
      },
    ),

    'POST /diamonds/sales/{id}/cancel': may('billing.write', ({ shop, params, body }) => {
      const sale = diamondSales(shop).get(params.id)
      const { reason: voidReason } = body(reason)
      // Has to come before the two writes: once the broker has been paid for this sale, the
      // cancelling is refused with bill and sale unchanged.
      checkNoCommission(shop, sale)
      // The sale comes off its bill first and is then marked as void.
      diamondSaleBills.takeOff(shop, sale, voidReason)
      diamondSales(shop).change(sale.id, { voidReason })
    }),

    'GET /diamonds/jobs': may('billing.read', ({ shop }) => ({
      items: diamondJobs(shop)
        .list({ newestFirst: true })
        .filter(({ voidReason }) => voidReason === null)
        .map((job) => ({
          ...sentCharge(shop, job),
          process: job.process,
          jobOn: job.jobOn,
          ...(job.lotRef !== null && { lotRef: job.lotRef }),
        })),
    })),

    'POST /diamonds/jobs': evenLater('billing.write', ({ shop, body, log }) => {
      // lotRef is stored as null when not given, and the list of jobs leaves the field out in that
      // case.
      const { process, lotRef = null, ...sent } = body(newJob)
      const charged = chargedOf(shop, sent)
      const jobOn = indiaDay(shop.madeAt())
      const job = diamondJobs(shop).add({ ...charged, process, lotRef, jobOn })
      log({
        summary: 'wrote down diamond job work',
        subject: process,
        amountPaise: charged.amountPaise,
      })
      return { ...sentCharge(shop, job), process, jobOn }
    }),

    'POST /diamonds/jobs/{id}/cancel': may('billing.write', ({ shop, params, body }) => {
      const job = diamondJobs(shop).get(params.id)
      const { reason: voidReason } = body(reason)
      // The same order as for a sale: commission first, then the bill, then the mark on the job.
      checkNoCommission(shop, job)
      diamondJobBills.takeOff(shop, job, voidReason)
      diamondJobs(shop).change(job.id, { voidReason })
    }),

    'POST /diamonds/bill': may('billing.write', ({ shop, body }) => {
      const ids = z.array(z.string()).min(1)
      // Sales and jobs go on separate bills. If both lists are sent and saleIds is valid, the
      // first form matches and jobIds is dropped. An empty list fits neither form.
      const picked = body(z.union([z.object({ saleIds: ids }), z.object({ jobIds: ids })]))
      const bill =
        'saleIds' in picked
          ? diamondSaleBills.make(shop, picked.saleIds)
          : diamondJobBills.make(shop, picked.jobIds)
      return { invoiceId: bill.id }
    }),

    'GET /diamonds/brokers': may('billing.read', ({ shop, query }) =>
      brokerMonth(shop, query.month || indiaDay(shop.db.now()).slice(0, 7)),
    ),

    'POST /diamonds/brokers/pay': may('finance.write', ({ shop, body }) =>
      payBroker(
        shop,
        body(
          z.object({
            brokerName: text(120),
            month,
            mode: z.enum(['CASH', 'UPI', 'BANK']).default('CASH'),
            duePaise: paise.optional(),
          }),
        ),
      ),
    ),
  },

  deeds: {
    'added a parcel of diamonds': ['POST /diamonds/parcels'],
    'sold diamonds': ['POST /diamonds/parcels/{id}/sell'],
    'gave diamonds out to be worked': ['POST /diamonds/jobs'],
    'removed a diamond parcel': ['POST /diamonds/parcels/{id}/remove'],
    'cancelled a diamond sale': ['POST /diamonds/sales/{id}/cancel'],
    'cancelled diamond job work': ['POST /diamonds/jobs/{id}/cancel'],
    'made a bill of diamonds': ['POST /diamonds/bill'],
    'paid a broker': ['POST /diamonds/brokers/pay'],
  },
})
