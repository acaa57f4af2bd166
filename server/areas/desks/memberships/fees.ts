/*
 * Answers the requests about the fees of enrolments: what is due or paid, the collection sheet of
 * a month, drafts to issue, concessions, extra fees and instalments. The handlers check the input
 * and choose what goes back, and leave the sums to the core functions. An extra fee and a billed
 * instalment answer with an invoice id, while a concession answers with the enrolment as it then
 * stands.
 */
import { z } from 'zod'
import { enrolments } from '#server/core/memberships/enrolments'
import {
  collectionSheet,
  feesDue,
  issueDrafts,
  ledgerOf,
  paidFees,
} from '#server/core/memberships/dues'
import { chargeExtra, concessionInput, giveConcession } from '#server/core/memberships/extra'
import { chargeInstalment, instalmentsDue, scheduleOf } from '#server/core/memberships/instalments'
import { sentEnrolment } from '#server/core/memberships/sent'
import { originOf } from '#server/core/documents/originOf'
import { todayIn } from '#server/core/memberships/enrolments'
import { area } from '#server/frame/area'
import { day, month, paise, readInput, text, wholeNumber } from '#server/frame/input'
import { may } from '#server/frame/rights'

/** As many as one request can issue while others wait. */
const MOST_DRAFTS = 100

/**
 * The fee certificate has no default period: from and to go to the reader just as they came. The
 * seq of an instalment is text in the path and is turned into a number before chargeInstalment
 * gets it.
 */
export const answers = area({
  answers: {
    'GET /enrolments/fees-due': may('billing.read', (call) => feesDue(call.shop, originOf(call))),

    'GET /enrolments/collection': may('billing.read', (call) => {
      const { shop, query } = call
      // Without a month the shop's current one is taken: 2027-03-08 cut to seven characters gives
      // 2027-03. The default goes through the same reader as a month that was asked for.
      const asked = readInput(month, query.month ?? todayIn(shop).slice(0, 7))
      return collectionSheet(shop, asked, originOf(call))
    }),

    'POST /enrolments/issue-drafts': may('billing.write', ({ shop, body }) =>
      issueDrafts(
        shop,
        body(z.object({ invoiceIds: z.array(text(100)).min(1).max(MOST_DRAFTS) })).invoiceIds,
      ),
    ),

    'GET /enrolments/{id}/ledger': may('billing.read', ({ shop, params }) =>
      ledgerOf(shop, params.id),
    ),

    'GET /enrolments/{id}/fee-certificate': may('billing.read', ({ shop, params, query }) =>
      paidFees(shop, params.id, readInput(day, query.from), readInput(day, query.to)),
    ),

    'POST /enrolments/{id}/concession': may('billing.write', ({ shop, params, body }) => {
      giveConcession(shop, params.id, body(concessionInput))
      return sentEnrolment(shop, params.id)
    }),

    'POST /enrolments/{id}/extra-fee': may('billing.write', ({ shop, params, body }) => {
      // The amount is in paise and at least 1, so a fee of zero is refused before chargeExtra is
      // called.
      const fee = body(z.object({ description: text(120), amountPaise: paise.min(1) }))
      return { invoiceId: chargeExtra(shop, params.id, fee).id }
    }),

    'GET /enrolments/{id}/instalments': may('billing.read', ({ shop, params }) =>
      scheduleOf(shop, enrolments(shop).get(params.id)),
    ),

    'POST /enrolments/{id}/instalments/{seq}/bill': may('billing.write', ({ shop, params }) => ({
      invoiceId: chargeInstalment(shop, params.id, Number(params.seq)).id,
    })),

    'GET /member-desk/instalments-due': may('billing.read', ({ shop, query }) =>
      instalmentsDue(shop, wholeNumber(query.days, 7, 366)),
    ),
  },

  deeds: {
    'issued the bills of fees': ['POST /enrolments/issue-drafts'],
    'changed a concession': ['POST /enrolments/{id}/concession'],
    'charged an extra fee': ['POST /enrolments/{id}/extra-fee'],
    'billed an instalment': ['POST /enrolments/{id}/instalments/{seq}/bill'],
  },
})
