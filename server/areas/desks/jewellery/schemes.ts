/*
 * Opens gold savings schemes, takes their instalments, and ends them by redeeming or cancelling.
 * Each handler reads the body, finds the scheme, lets the core scheme functions do the money work
 * and answers with sentScheme. All of it stands behind payments rights, and two cases are narrowed
 * to owner and admin: a scheme longer than the usual limit, and an instalment said to have been
 * paid before.
 */
import { z } from 'zod'
import { overrideReasonOk } from '#/billing/ruleRefusal'
import { indiaDay } from '#/billing/indiaDay'
import { SCHEME_MOST_MONTHS, SCHEMES_NOTICE } from '#/desks/jewellery/savings/rules/schemeNotice'
import { RULE_OVERRIDES } from '#/billing/ruleOverrides'
import { registerNumber } from '#server/core/jewellery/registerNumber'
import {
  BEFORE,
  cancelScheme,
  redeemScheme,
  schemes,
  sentScheme,
  strikeInstalment,
  takeInstalment,
} from '#server/core/jewellery/schemes'
import { contacts } from '#server/core/parties/parties'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import { rupees, rupeesAboveZero, words } from '#server/frame/typedInput'
import { moneyMode } from './moneyMode'
import { tellAccountant } from '#server/core/settings/rulesSetAside'

/**
 * Up to 120 months are let through here. The lower limit is a rule that can be set aside, so the
 * handler checks it.
 */
const newScheme = z.object({
  contactId: z.string(),
  monthlyRs: rupeesAboveZero,
  months: z.int().min(1).max(120),
  bonusRs: rupees.optional(),
  terms: words(300).optional(),
  longTermNote: words(240).optional(),
})

/**
 * An instalment may be marked as paid before, next to the usual ways of paying. A refund on
 * cancelling accepts only the usual ways.
 */
const instalment = z.object({
  amountRs: rupeesAboveZero,
  mode: z.enum([...moneyMode.options, BEFORE]),
})

const reason = z.object({ reason: text(240) })
const cancelled = reason.extend({ source: moneyMode.optional() })

export const answers = area({
  answers: {
    'GET /jewellery/schemes': may('payments.read', ({ shop }) => ({
      items: schemes(shop)
        .list({ newestFirst: true })
        .map((scheme) => sentScheme(shop, scheme)),
      notice: SCHEMES_NOTICE,
      suggestedMaxMonths: SCHEME_MOST_MONTHS,
    })),

    'POST /jewellery/schemes': may('payments.write', ({ shop, body, log, only }) => {
      const { contactId, monthlyRs, months, bonusRs = 0, ...sent } = body(newScheme)
      const { terms = null, longTermNote = null } = sent
      const isLong = months > SCHEME_MOST_MONTHS
      // The role is asked before the note, so a cashier is turned away however good the note is.
      // At exactly SCHEME_MOST_MONTHS neither check runs.
      if (isLong) only('owner', 'admin')
      if (isLong && !overrideReasonOk(longTermNote)) {
        refuse(
          422,
          'LONG_SCHEME',
          'Write who agreed to a scheme of more than 11 months, and why: 10 letters at least.',
        )
      }
      const { displayName } = contacts(shop).get(contactId)
      // Drawn before the scheme is added, because the word to the accountant and the log both name
      // it.
      const number = registerNumber(shop, 'GS', indiaDay(shop.madeAt()))
      if (isLong && longTermNote) {
        tellAccountant(shop, RULE_OVERRIDES.GOLD_SCHEME_LONG, {
          reason: longTermNote,
          about: number,
        })
      }
      log({
        summary: 'enrolled a member in a savings scheme',
        subject: `${number} · ${displayName}`,
        amountPaise: monthlyRs,
      })
      // A scheme starts with no payments and no ending. A note sent with a scheme of ordinary
      // length is dropped, so a stored note marks a long one.
      return sentScheme(
        shop,
        schemes(shop).add({
          number,
          contactId,
          months,
          monthlyPaise: monthlyRs,
          bonusPaise: bonusRs,
          terms,
          longTermNote: isLong ? longTermNote : null,
          paymentIds: [],
          redeemedOn: null,
          redeemedPaise: null,
          invoiceNumber: null,
          cancelReason: null,
        }),
      )
    }),

    'POST /jewellery/schemes/{id}/instalments': may(
      'payments.write',
      ({ shop, params, body, log, only }) => {
        const { amountRs: amountPaise, mode: source } = body(instalment)
        // Whoever takes cash could say so, and keep it.
        if (source === BEFORE) only('owner', 'admin')
        const scheme = schemes(shop).get(params.id)
        log({ summary: 'took an instalment', subject: scheme.number, amountPaise })
        return sentScheme(shop, takeInstalment(shop, scheme, { amountPaise, source }))
      },
    ),

    'POST /jewellery/schemes/{id}/instalments/{instalment}/void': may(
      'payments.write',
      ({ shop, params, body }) => {
        const scheme = schemes(shop).get(params.id)
        // The reason is required, and the third argument is the instalment's id from the path.
        strikeInstalment(shop, scheme, params.instalment, body(reason).reason)
        return sentScheme(shop, scheme)
      },
    ),

    'POST /jewellery/schemes/{id}/redeem': may('payments.write', ({ shop, params, body, log }) => {
      // Both are optional: without a bill number the money becomes the member's store credit, and
      // without early an unfilled scheme is refused.
      const { invoiceNumber = null, early = false } = body(
        z.object({ invoiceNumber: words(40).optional(), early: z.boolean().optional() }),
      )
      const done = redeemScheme(shop, schemes(shop).get(params.id), { invoiceNumber, early })
      log({
        summary: 'redeemed a savings scheme',
        subject: done.number,
        amountPaise: done.redeemedPaise ?? 0,
      })
      return sentScheme(shop, done)
    }),

    'POST /jewellery/schemes/{id}/cancel': may('payments.write', ({ shop, params, body, log }) => {
      const done = cancelScheme(shop, schemes(shop).get(params.id), body(cancelled))
      // Built before the log, because the sum handed back is read from the sent form.
      const sent = sentScheme(shop, done)
      log({
        summary: 'cancelled a savings scheme and handed its money back',
        subject: done.number,
        amountPaise: sent.refundedPaise ?? 0,
      })
      return sent
    }),
  },

  deeds: {
    'opened a savings scheme': ['POST /jewellery/schemes'],
    'took an instalment of a savings scheme': ['POST /jewellery/schemes/{id}/instalments'],
    'settled a savings scheme': ['POST /jewellery/schemes/{id}/redeem'],
    'cancelled a savings scheme': ['POST /jewellery/schemes/{id}/cancel'],
    'struck out an instalment': ['POST /jewellery/schemes/{id}/instalments/{instalment}/void'],
  },
})
