/*
 * Takes in pieces for repair and leads each ticket from RECEIVED to its end, with the advance and
 * the bill on the way. The handlers check rights and turn typed input into ticket fields; the
 * steps themselves are done by the core repair functions. Every answer that carries a ticket
 * passes it through sentRepair, so a list and a single change give the same shape.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { registerNumber } from '#server/core/jewellery/registerNumber'
import {
  billRepair,
  cancelRepair,
  deliverRepair,
  isOver,
  moveRepair,
  repairs,
  sentRepair,
  takeRepairAdvance,
  toPayOfRepairs,
} from '#server/core/jewellery/repairs'
import { contacts } from '#server/core/parties/parties'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { may } from '#server/frame/rights'
import { grams, rupees, typedDay, words } from '#server/frame/typedInput'
import { moneyMode } from './moneyMode'

const newTicket = z.object({
  contactId: z.string().optional(),
  customerName: text(120),
  phone: words(20).optional(),
  kind: z.enum(['REPAIR', 'POLISH', 'RESIZE', 'OTHER']),
  description: text(160),
  metal: z.enum(['GOLD', 'SILVER', 'PLATINUM']).optional(),
  weightInG: grams.optional(),
  promisedOn: typedDay.optional(),
  estimateRs: rupees.optional(),
  advanceRs: rupees.optional(),
  advanceMode: moneyMode.optional(),
})

/**
 * Only READY can bring a weight and a final charge, and CANCELLED cannot come without a reason.
 */
const move = z.discriminatedUnion('status', [
  z.object({ status: z.enum(['WORKING', 'DELIVERED']) }),
  z.object({
    status: z.literal('READY'),
    weightOutG: grams.optional(),
    finalRs: rupees.optional(),
  }),
  z.object({ status: z.literal('CANCELLED'), reason: text(240) }),
])

export const answers = area({
  answers: {
    'GET /jewellery/repairs': may('billing.read', ({ shop, query }) => {
      // Worked out once for the whole list and handed to each ticket, instead of once per ticket.
      const toPay = toPayOfRepairs(shop)
      const items = repairs(shop)
        .list({ newestFirst: true })
        // What was cancelled went back to its customer, too.
        .filter((ticket) => !query.status || isOver(ticket) === (query.status === 'DELIVERED'))
        .map((ticket) => sentRepair(shop, ticket, toPay))
      return { items }
    }),

    'POST /jewellery/repairs': may('billing.write', (call) => {
      const { shop, body, log } = call
      // The schema has already turned typed rupees into paise, so advanceRs can be renamed without
      // arithmetic: a typed 200 arrives as 20000.
      const { advanceRs: amountPaise = 0, advanceMode = 'CASH', ...sent } = body(newTicket)
      const { contactId = null, phone = null, metal = null, promisedOn = null } = sent
      if (contactId) contacts(shop).get(contactId)
      const receivedOn = indiaDay(shop.madeAt())
      const ticket = repairs(shop).add({
        number: registerNumber(shop, 'RP', receivedOn),
        contactId,
        customerName: sent.customerName,
        phone,
        kind: sent.kind,
        description: sent.description,
        metal,
        weightInMg: sent.weightInG ?? null,
        weightOutMg: null,
        receivedOn,
        promisedOn,
        estimatePaise: sent.estimateRs ?? 0,
        finalPaise: null,
        status: 'RECEIVED',
        cancelReason: null,
      })
      // Money needs a right of its own, asked for only when there is an advance. Somebody with
      // billing.write alone can still take in a piece without one.
      if (amountPaise > 0) {
        call.may('payments.write')
        takeRepairAdvance(shop, ticket, { amountPaise, source: advanceMode })
      }
      log({
        summary: 'took in a piece for repair',
        subject: `${ticket.number} · ${sent.customerName}`,
      })
      // Read again by its id, since the advance was taken after the ticket in hand was made.
      return sentRepair(shop, repairs(shop).get(ticket.id))
    }),

    'POST /jewellery/repairs/{id}/status': may('billing.write', ({ shop, params, body }) => {
      const sent = body(move)
      const ticket = repairs(shop).get(params.id)
      const { status } = sent
      // These two ends have functions of their own, because delivering can make a bill and
      // cancelling needs the reason. WORKING and READY go on to moveRepair.
      if (status === 'DELIVERED') return sentRepair(shop, deliverRepair(shop, ticket))
      if (status === 'CANCELLED') return sentRepair(shop, cancelRepair(shop, ticket, sent.reason))
      // READY writes both fields even when they were not sent, as null, so a second READY without
      // finalRs clears an earlier final charge. WORKING leaves both out.
      const more =
        status === 'READY'
          ? { weightOutMg: sent.weightOutG ?? null, finalPaise: sent.finalRs ?? null }
          : {}
      return sentRepair(shop, moveRepair(shop, ticket, { status, ...more }))
    }),

    'POST /jewellery/repairs/{id}/bill': may('billing.write', ({ shop, params }) =>
      sentRepair(shop, billRepair(shop, repairs(shop).get(params.id))),
    ),
  },

  deeds: {
    'took in an ornament to repair': ['POST /jewellery/repairs'],
    'moved a repair ticket': ['POST /jewellery/repairs/{id}/status'],
    'made the bill of a repair': ['POST /jewellery/repairs/{id}/bill'],
  },
})
