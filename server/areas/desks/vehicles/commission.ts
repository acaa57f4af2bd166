/*
 * Answers requests about the commission of mechanics: their rates, the sheet of what is due,
 * settling it and the payouts made. The sums are worked out in the core commission functions,
 * which are shared through the MECHANICS key and speak of a personId; the handlers here translate
 * that to and from the contactId that clients use.
 */
import { z } from 'zod'
import { commissionSheet, MECHANICS } from '#server/core/autoParts/commission'
import { payoutsOf } from '#server/core/commission/paid'
import { payCommission } from '#server/core/commission/pay'
import { ratesNow, removeRate, setRate } from '#server/core/commission/rates'
import { noteEdit } from '#server/core/changes/edits'
import { contacts } from '#server/core/parties/parties'
import { daysAsked } from '#server/core/figures/periods'
import { area } from '#server/frame/area'
import { bps, paise } from '#server/frame/input'
import { may } from '#server/frame/rights'

const settlement = z.object({
  contactId: z.string(),
  amountPaise: paise.min(1),
  mode: z.enum(['PAID', 'ADJUSTED']),
  paymentSource: z.enum(['CASH', 'UPI', 'BANK']).optional(),
})

export const answers = area({
  answers: {
    'GET /auto/mechanic-rates': may('finance.read', ({ shop }) => ({
      items: ratesNow(shop, MECHANICS).map(({ personId: contactId, ...rate }) => ({
        ...rate,
        contactId,
      })),
    })),

    'PUT /auto/mechanic-rates': may('finance.write', ({ shop, body, may: needs }) => {
      // A limit left out leaves the contact alone, while null is passed on as a change of its own.
      const { contactId, rateBps, creditLimitPaise } = body(
        z.object({ contactId: z.string(), rateBps: bps, creditLimitPaise: paise.nullish() }),
      )
      const { id } = contacts(shop).get(contactId)
      if (creditLimitPaise !== undefined) {
        // Changing the limit edits the contact, so it takes a second right. It is asked for before
        // either write, so that a limit and a rate sent together are not half saved.
        needs('contacts.edit')
        const { updatedAt } = contacts(shop).change(id, { creditLimitPaise })
        // Needs the updatedAt that the change has just returned, so it cannot move above it.
        noteEdit(shop, id, updatedAt, ['creditLimitPaise'])
      }
      const rate = setRate(shop, MECHANICS, { personId: id, rateBps })
      return { id: rate.id, contactId: id, rateBps }
    }),

    'DELETE /auto/mechanic-rates/{id}': may('finance.write', ({ shop, params }) =>
      removeRate(shop, MECHANICS, params.id),
    ),

    'GET /auto/commission': may('finance.read', ({ shop, query }) =>
      commissionSheet(shop, daysAsked(query, shop.db.now())),
    ),

    'POST /auto/commission/settle': may('finance.write', ({ shop, body, log }) => {
      const sent = body(settlement)
      const { contactId: personId, amountPaise, mode, paymentSource = 'CASH' } = sent
      // Cash is assumed for a payment that names no source. For ADJUSTED a source is dropped even
      // if one was sent, since no money moves.
      const source = mode === 'PAID' ? paymentSource : null
      const paid = payCommission(shop, MECHANICS, { personId, amountPaise, paymentSource: source })
      // Logged after the payment, so one refused for being more than is due leaves no entry.
      log({
        summary: 'paid a commission',
        amountPaise: sent.amountPaise,
        subject: contacts(shop).get(sent.contactId).displayName,
      })
      return paid
    }),

    'GET /auto/commission/payouts': may('finance.read', ({ shop, query }) => ({
      items: payoutsOf(shop, MECHANICS, query.contactId).map(({ personId: contactId, ...one }) => ({
        ...one,
        contactId,
      })),
    })),
  },

  deeds: {
    'paid commission': ['POST /auto/commission/settle'],
    'changed what mechanics get': ['PUT /auto/mechanic-rates', 'DELETE /auto/mechanic-rates/{id}'],
  },
})
