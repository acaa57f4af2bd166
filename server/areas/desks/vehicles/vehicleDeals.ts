/*
 * Answers the requests about vehicle bookings, from the list and a new booking to allotment,
 * cancelling, loan money and printed papers. A body passes through a zod schema, the handler
 * refuses what breaks a rule, and functions from core write to the shop's deals and payments.
 * Handlers that change a deal answer with its sentDeal form. Money is typed in fields ending in
 * Rs, but the parsed value is handled as paise from there on. A new booking also marks the enquiry
 * it came from, which the enquiry handlers then refuse to change.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { indiaDay } from '#/billing/indiaDay'
import {
  BOOKING_MODES,
  BOOKING_WHYS,
  DEAL_PAPERS,
  DEAL_STAGES,
  PDI_CHECKS,
  RTO_STEPS,
} from '#/desks/vehicles/deals/rules/deal'
import { businessOf } from '#server/core/business/business'
import { checkYearOpen } from '#server/core/books/closedYears'
import { dealPaper } from '#server/core/deals/dealPaper'
import {
  bookedPaise,
  type Deal,
  deals,
  disbursedPaise,
  financerOwes,
  sentDeal,
  summaryOf,
  tellBuyers,
} from '#server/core/deals/deals'
import { checkSeen } from '#server/core/changes/edits'
import { enquiries } from '#server/core/deals/enquiries'
import { findLoan } from '#server/core/deals/loanOnBill'
import {
  LOAN_INDEX,
  payWithBooking,
  setBillNumber,
  setBooking,
  takeLoanMoney,
} from '#server/core/deals/money'
import { allot, cancel, move, release } from '#server/core/deals/stages'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import { rupees, rupeesAboveZero, typedDay, words } from '#server/frame/typedInput'

/**
 * The typed priceRs becomes pricePaise without any arithmetic, because the result of the rupees
 * parser is already handled as paise. Multiplying by 100 here would charge a hundredfold.
 */
const kit = z
  .array(
    z.object({
      name: text(60),
      qty: z.int().min(1).max(9999),
      priceRs: rupees,
      fitted: z.boolean(),
    }),
  )
  .max(50)
  .transform((rows) => rows.map(({ priceRs: pricePaise, ...row }) => ({ ...row, pricePaise })))

/**
 * Shared by the schemas for a new and a changed booking. expectedOn and onRoadRs are nullish, so a
 * change can empty them with null, which differs from leaving them out.
 */
const facts = {
  customerPhone: words(20).optional(),
  customerAddress: words(300).optional(),
  make: words(40).optional(),
  model: words(60).optional(),
  variant: words(60).optional(),
  colour: words(40).optional(),
  expectedOn: typedDay.nullish(),
  onRoadRs: rupees.nullish(),
  orderNo: words(40).optional(),
  notes: words(500).optional(),
}

const newDeal = z.object({
  ...facts,
  customerName: text(191),
  bookedOn: typedDay,
  kit: kit.optional(),
  bookingRs: rupees.optional(),
  bookingMode: z.enum(BOOKING_MODES).optional(),
  enquiryId: z.string().optional(),
})

/** Emptied, there is none. */
const noRupees = rupees.nullable().transform((paise) => paise ?? 0)

/**
 * There is no bookedOn here, so a change cannot move the booking day. An amount emptied with null
 * becomes 0, while one left out stays undefined, and the handler relies on that difference.
 */
const changes = z.object({
  ...facts,
  customerName: text(191).optional(),
  bookingRs: noRupees.optional(),
  bookingMode: z.enum(BOOKING_MODES).optional(),
  bookingWhy: z.enum(BOOKING_WHYS).optional(),
  invoiceNumber: words(40).optional(),
  kit: kit.optional(),
  pdi: z.array(z.enum(PDI_CHECKS)).optional(),
  rtoStep: z.enum(RTO_STEPS).optional(),
  financer: words(80).optional(),
  loanRs: noRupees.optional(),
})

/**
 * Must be spread before the sent fields, so that one left out is stored as null or 0. Spread after
 * them, it would wipe what was typed.
 */
const NOTHING = {
  customerPhone: null,
  customerAddress: null,
  make: null,
  model: null,
  variant: null,
  colour: null,
  orderNo: null,
  invoiceNumber: null,
  notes: null,
  contactId: null,
  financer: null,
  cancelReason: null,
  chassisNo: null,
  loanPaise: 0,
  bookingPaise: 0,
}

export const answers = area({
  tables: LOAN_INDEX,

  answers: {
    'GET /vehicle-deals': may('billing.read', ({ shop, query }) => {
      const all = deals(shop)
        .list({ newestFirst: true })
        .map((deal) => sentDeal(shop, deal))
      // The summary is made before the stage filter, so choosing a stage narrows the items and
      // leaves the totals as they are.
      return {
        summary: summaryOf(all),
        items: all.filter(({ stage }) => !query.stage || stage === query.stage),
      }
    }),

    'POST /vehicle-deals': may('billing.write', ({ shop, body, log, may: needs }) => {
      const sent = body(newDeal)
      // Taken out of rest is what must not land in the record under its typed name: onRoadRs is
      // stored as onRoadPaise, and the booking money goes through setBooking.
      const { bookingRs = 0, bookingMode, enquiryId, onRoadRs = null, expectedOn, ...rest } = sent
      if (sent.bookedOn > indiaDay(shop.madeAt())) {
        refuse(422, 'DAY_AHEAD', 'The booking day has not come yet.')
      }
      if (expectedOn && expectedOn < sent.bookedOn) {
        refuse(422, 'DELIVERY_EARLY', 'The delivery is expected before the booking.')
      }
      // Looked up before the deal is added, so a second booking for the same enquiry is refused
      // with nothing written yet.
      const enquiry = enquiryId ? enquiries(shop).get(enquiryId) : null
      if (enquiry?.status === 'BOOKED') {
        refuse(409, 'ENQUIRY_BOOKED', 'There is a booking for this enquiry already.')
      }
      const { id } = deals(shop).add({
        ...NOTHING,
        ...rest,
        enquiryId,
        onRoadPaise: onRoadRs,
        expectedOn: expectedOn ?? null,
        kit: sent.kit ?? [],
        pdi: [],
        stage: 'BOOKED',
        rtoStep: 'NOT_STARTED',
      })
      // Money needs a right beyond billing.write, so a booking with no amount, or with 0, goes
      // through without it. setBooking needs the id, hence the deal is added first.
      if (bookingRs > 0) {
        needs('payments.write')
        setBooking(shop, id, { bookingPaise: bookingRs, mode: bookingMode })
      }
      // This status is what makes the check above refuse another booking for the enquiry.
      if (enquiry) enquiries(shop).change(enquiry.id, { status: 'BOOKED' })
      log({ summary: 'took a vehicle booking', subject: sent.customerName, amountPaise: bookingRs })
      return sentDeal(shop, deals(shop).get(id))
    }),

    'PATCH /vehicle-deals/{id}': may('billing.write', (call) => {
      const { shop, params, body, header, may: needs } = call
      checkSeen(shop, deals(shop), params.id, header('X-Base-Version'))
      // Read before any write, because the comparisons below and tellBuyers need the values as
      // they stood.
      const deal = deals(shop).get(params.id)
      const { id, stage } = deal
      const { bookingRs, bookingMode, bookingWhy, invoiceNumber, onRoadRs, loanRs, ...sent } =
        body(changes)
      // A form that sends the unchanged amount back skips this block: with 5,000 booked and 5,000
      // sent, no payments right is needed, and a cancelled deal can still have its other fields
      // edited.
      if (bookingRs !== undefined && bookingRs !== bookedPaise(shop, deal)) {
        if (stage === 'CANCELLED') {
          refuse(409, 'BOOKING_CANCELLED', 'This booking is cancelled: its amount stays as it was.')
        }
        needs('payments.write')
        setBooking(shop, id, { bookingPaise: bookingRs, mode: bookingMode, why: bookingWhy })
      }
      // The loan may fall to what the financer has paid, but no lower. With 60,000 paid, 60,000
      // passes and 50,000 is refused; an emptied loan counts as 0.
      if (loanRs !== undefined && loanRs < disbursedPaise(shop, deal)) {
        refuse(409, 'MORE_DISBURSED', 'The financer has paid more than that already.')
      }
      deals(shop).change(id, { ...sent, onRoadPaise: onRoadRs, loanPaise: loanRs })
      // Comes after the change, so the new loan amount is already stored, and runs only if that
      // amount differs from the one read at the start.
      if (loanRs !== undefined && loanRs !== deal.loanPaise) findLoan(shop, id)
      // A new bill number goes through setBillNumber alone. payWithBooking is called from here
      // only when the number stays the same and a loan amount was sent.
      if (invoiceNumber !== undefined && invoiceNumber !== deal.invoiceNumber) {
        setBillNumber(shop, id, invoiceNumber)
      } else if (loanRs !== undefined) payWithBooking(shop, id)
      const after = deals(shop).get(id)
      tellBuyers(shop, deal, after)
      return sentDeal(shop, after)
    }),

    'POST /vehicle-deals/{id}/allot': may('billing.write', ({ shop, params, body }) => {
      const { chassisNo } = body(z.object({ chassisNo: words(25) }))
      // The return lets TypeScript see that chassisNo is filled in below.
      if (!chassisNo) return refuse(422, 'NO_CHASSIS', 'Type the chassis number.')
      return sentDeal(shop, allot(shop, params.id, chassisNo))
    }),

    'POST /vehicle-deals/{id}/release': may('billing.write', ({ shop, params }) =>
      sentDeal(shop, release(shop, params.id)),
    ),

    'POST /vehicle-deals/{id}/stage': may('billing.write', ({ shop, params, body }) =>
      sentDeal(shop, move(shop, params.id, body(z.object({ to: z.enum(DEAL_STAGES) })).to)),
    ),

    'POST /vehicle-deals/{id}/cancel': may('billing.write', ({ shop, params, body }) => {
      const { reason } = body(z.object({ reason: words(300) }))
      if (!reason) return refuse(422, 'NO_REASON', 'Write why the booking is cancelled.')
      return sentDeal(shop, cancel(shop, params.id, reason))
    }),

    'POST /vehicle-deals/{id}/disbursal': may('payments.write', ({ shop, params, body, log }) => {
      const { amountRs } = body(z.object({ amountRs: rupeesAboveZero }))
      const deal = deals(shop).get(params.id)
      const { id, customerName } = deal
      if (deal.stage === 'CANCELLED') {
        refuse(409, 'BOOKING_CANCELLED', 'This booking is cancelled: no loan is paid out for it.')
      }
      // Exactly what is still owed passes: if that is 30,000, then 30,000 is taken and 30,001 is
      // refused.
      if (amountRs > financerOwes(shop, deal)) {
        refuse(422, 'MORE_THAN_LOAN', 'That is more than the financer still owes. Check the loan.')
      }
      // Has to come before takeLoanMoney, so that a refusal for a closed year leaves no money
      // recorded.
      checkYearOpen(shop, shop.madeAt())
      takeLoanMoney(shop, id, amountRs)
      log({ summary: 'received loan money', subject: customerName, amountPaise: amountRs })
      return sentDeal(shop, deals(shop).get(id))
    }),

    'GET /vehicle-deals/{id}/paper/{kind}': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) => {
        // Narrows the free text of the path to one of the known papers; anything else is a 404.
        const kind = DEAL_PAPERS.find((one) => one === params.kind)
        if (!kind) return refuse(404, 'NO_PAPER', 'There is no such paper.')
        const deal = deals(shop).get(params.id)
        // The paper gets the booking amount that bookedPaise works out, in place of the one stored
        // on the deal.
        return dealPaper(shop, { ...deal, bookingPaise: bookedPaise(shop, deal) }, kind, language)
      },
    ),
  },

  seed: (shop) => {
    if (businessOf(shop).industryType !== 'automobile') return
    // Counts in days of 86,400,000 ms from now, so dayIn(-4) is four days ago and dayIn(6) is six
    // days ahead.
    const dayIn = (days: number) => indiaDay(shop.db.now() + days * 86_400_000)
    const deal: Deal = {
      ...NOTHING,
      expectedOn: dayIn(6),
      bookedOn: dayIn(-4),
      pdi: [],
      kit: [],
      make: 'Hero',
      model: 'Splendor Plus',
      colour: 'Black',
      onRoadPaise: 92_400_00,
      customerName: 'Jignesh Rana',
      customerPhone: '9825011111',
      stage: 'BOOKED',
      rtoStep: 'NOT_STARTED',
    }
    // The booking money goes through setBooking, as it does for a typed booking, instead of being
    // written into the record.
    setBooking(shop, deals(shop).add(deal).id, { bookingPaise: 5_000_00, mode: 'UPI' })
    // Built on the first deal, so fields not named here, such as the days and the colour, are the
    // same. The underscores set off the paise: 1_21_500_00 is 1,21,500 rupees.
    deals(shop).add({
      ...deal,
      customerName: 'Kiran Desai',
      customerPhone: null,
      model: 'Xtreme 125R',
      chassisNo: 'MBLJAW12XR9A00417',
      onRoadPaise: 1_21_500_00,
      loanPaise: 80_000_00,
      financer: 'Bajaj Finance',
      rtoStep: 'APPLIED',
      stage: 'ALLOTTED',
      kit: [{ name: 'Helmet', qty: 2, pricePaise: 950_00, fitted: false }],
    })
  },

  deeds: {
    'booked a vehicle': ['POST /vehicle-deals'],
    'changed the booking of a vehicle': [
      'PATCH /vehicle-deals/{id}',
      'POST /vehicle-deals/{id}/stage',
    ],
    'set a vehicle aside for a booking': ['POST /vehicle-deals/{id}/allot'],
    'freed the vehicle of a booking': ['POST /vehicle-deals/{id}/release'],
    'cancelled the booking of a vehicle': ['POST /vehicle-deals/{id}/cancel'],
    'wrote down what a financer paid': ['POST /vehicle-deals/{id}/disbursal'],
  },
})
