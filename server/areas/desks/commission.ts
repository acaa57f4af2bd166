/*
 * Answers the requests about mechanics' commission: their rates, the sheet for a span of days,
 * settlements and past payouts. Reading needs finance.read and changing needs finance.write; a
 * credit limit sent along with a rate needs contacts.edit as well. The sums themselves are worked
 * out in the core functions.
 */
import { z } from 'zod'
import {
  activeRates,
  type CommissionRate,
  rateNow,
  removeRate,
  setRate,
} from '../../core/autoParts/commissionRates'
import { commissionSheet, lastPayout, payouts } from '../../core/autoParts/commission'
import { payCommission } from '../../core/autoParts/payCommission'
import { contacts } from '../../core/parties'
import { daysAsked } from '../../core/figures/periods'
import { area } from '../../frame/area'
import { bps, paise } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { may } from '../../frame/rights'

/**
 * Sends the rate that rateNow works out from the record, under the same name for a list and for a
 * single change.
 */
const sentRate = (rate: Saved<CommissionRate>) => ({
  id: rate.id,
  contactId: rate.contactId,
  rateBps: rateNow(rate),
})

/**
 * An amount of 0 is refused, as the least is one paisa. paymentSource may be missing in either
 * mode as far as this shape goes.
 */
const settlement = z.object({
  contactId: z.string(),
  amountPaise: paise.min(1),
  mode: z.enum(['PAID', 'ADJUSTED']),
  paymentSource: z.enum(['CASH', 'UPI', 'BANK']).optional(),
})

export const answers = area({
  answers: {
    'GET /auto/mechanic-rates': may('finance.read', ({ shop }) => ({
      items: activeRates(shop).map(sentRate),
    })),

    'PUT /auto/mechanic-rates': may('finance.write', ({ shop, body, may: needs }) => {
      const { contactId, rateBps, creditLimitPaise } = body(
        z.object({ contactId: z.string(), rateBps: bps, creditLimitPaise: paise.nullish() }),
      )
      const { id } = contacts(shop).get(contactId)
      // Undefined means that the limit was not sent and stays as it is; null was sent, and is
      // written to the contact.
      if (creditLimitPaise !== undefined) {
        // The answer of this call is not used, so it has to throw to stop the request, and it
        // stands before the change for that reason.
        needs('contacts.edit')
        contacts(shop).change(id, { creditLimitPaise })
      }
      return sentRate(setRate(shop, id, rateBps, lastPayout(shop, id)?.paidAt ?? null))
    }),

    'DELETE /auto/mechanic-rates/{id}': may('finance.write', ({ shop, params }) =>
      removeRate(shop, params.id),
    ),

    'GET /auto/commission': may('finance.read', ({ shop, query }) =>
      commissionSheet(shop, daysAsked(query, shop.db.now())),
    ),

    'POST /auto/commission/settle': may('finance.write', ({ shop, body, log }) => {
      const sent = body(settlement)
      // Paid before it is logged: if payCommission throws, no line says that a commission was
      // paid.
      const paid = payCommission(shop, sent)
      log({
        summary: 'paid a commission',
        amountPaise: sent.amountPaise,
        subject: contacts(shop).get(sent.contactId).displayName,
      })
      return paid
    }),

    'GET /auto/commission/payouts': may('finance.read', ({ shop, query }) => ({
      items: payouts(shop).list({
        where: { contactId: query.contactId || undefined },
        newestFirst: true,
      }),
    })),
  },
})
