/*
 * Answers the requests about estimates: listing, writing, changing, sending, accepting, declining,
 * cancelling, repeating and billing them. Nearly every answer passes through standing, so the
 * client gets an estimate in the same form whichever route it called. Whether an estimate was
 * still a draft before the request decides how strict a route is: changing or cancelling a draft
 * needs no reason and leaves no version, and the first version is noted when the draft is sent.
 */
import { confirmedReason } from '../../core/settings/confirmed'
import { checkSeen } from '../../core/changes/edits'
import { noteVersion } from '../../core/changes/history'
import { billEstimate } from '../../core/jobs/jobBills'
import { putOnPaper } from '../../core/papers/documents'
import { quotationOnPaper } from '../../core/quotations/paper'
import {
  changeQuotation,
  moveQuotation,
  quotationChange,
  quotationInput,
  quotations,
  repeatQuotation,
  standing,
  writeQuotation,
} from '../../core/quotations/quotations'
import { seedQuotations } from '../../demo/seedOffers'
import { area } from '../../frame/area'
import { found, pageOf } from '../../frame/pages'
import { may } from '../../frame/rights'

// Runs on loading the module and ties the kind ESTIMATE to the function that puts it on paper.
putOnPaper('ESTIMATE', quotationOnPaper)

/**
 * The list is filtered after standing, because the status asked for is compared with the one
 * standing gives, not with the stored row. Paging comes last, so pages are cut from the matches
 * alone. Each writing route also stands under a deed below, by the same key.
 */
export const answers = area({
  seed: seedQuotations,
  answers: {
    'GET /estimates': may('billing.read', ({ shop, query }) =>
      pageOf(
        query,
        quotations(shop)
          .list({
            where: { kind: query.kind, contactId: query.contactId },
            newestFirst: true,
          })
          .map((one) => standing(shop, one))
          .filter(
            ({ status, estimateNumber, buyerSnapshot }) =>
              (!query.status || status === query.status) &&
              found(query.search, estimateNumber, String(buyerSnapshot['displayName'])),
          ),
      ),
    ),
    'POST /estimates': may('billing.write', ({ shop, body }) =>
      standing(shop, writeQuotation(shop, body(quotationInput))),
    ),
    'GET /estimates/{id}': may('billing.read', ({ shop, params }) =>
      standing(shop, quotations(shop).get(params.id)),
    ),
    'PATCH /estimates/{id}': may('billing.write', (call) => {
      const { shop, params, body, header } = call
      const changes = body(quotationChange)
      const before = quotations(shop).get(params.id)
      // Compares with the version the client says it started from, so it has to run before
      // changeQuotation writes a new one.
      checkSeen(shop, quotations(shop), before.id, header('X-Base-Version'))
      // A draft is nobody's yet. What the customer holds changes as a bill does.
      const reason = before.status === 'DRAFT' ? null : confirmedReason(call, 'edit')
      const after = changeQuotation(shop, before.id, changes)
      // Goes by the status before the change, the same test that decided about the reason, so a
      // noted edit always went through confirmedReason.
      if (before.status !== 'DRAFT')
        noteVersion(call, 'estimate', 'edit', after, { before, reason })
      return standing(shop, after)
    }),
    'POST /estimates/{id}/send': may('billing.write', (call) => {
      const before = quotations(call.shop).get(call.params.id)
      const after = moveQuotation(call.shop, before.id, 'SENT')
      // Only the step out of DRAFT notes the original; sending an estimate that was already out
      // adds no second one.
      if (before.status === 'DRAFT') noteVersion(call, 'estimate', 'original', after)
      return standing(call.shop, after)
    }),
    'POST /estimates/{id}/accept': may('billing.write', ({ shop, params }) =>
      standing(shop, moveQuotation(shop, params.id, 'ACCEPTED')),
    ),
    'POST /estimates/{id}/decline': may('billing.write', ({ shop, params }) =>
      standing(shop, moveQuotation(shop, params.id, 'DECLINED')),
    ),
    'POST /estimates/{id}/cancel': may('billing.write', (call) => {
      const { shop, params } = call
      const before = quotations(shop).get(params.id)
      const reason = before.status === 'DRAFT' ? null : confirmedReason(call, 'cancel')
      const after = moveQuotation(shop, before.id, 'CANCELLED')
      // Has to ask before, not after, whose status the move has already set to CANCELLED. A
      // dropped draft leaves no version, as it never had an original.
      if (before.status !== 'DRAFT') {
        noteVersion(call, 'estimate', 'cancel', after, { before, reason })
      }
      return standing(shop, after)
    }),
    'POST /estimates/{id}/repeat': may('billing.write', ({ shop, params }) =>
      standing(shop, repeatQuotation(shop, params.id)),
    ),
    'POST /estimates/{id}/convert-to-invoice': may('billing.write', ({ shop, params }) =>
      billEstimate(shop, params.id),
    ),
  },

  deeds: {
    'made an estimate': ['POST /estimates', 'POST /estimates/{id}/repeat'],
    'changed an estimate': [
      'PATCH /estimates/{id}',
      'POST /estimates/{id}/accept',
      'POST /estimates/{id}/decline',
    ],
    'sent an estimate': ['POST /estimates/{id}/send'],
    'cancelled an estimate': ['POST /estimates/{id}/cancel'],
    'made a bill from an estimate': ['POST /estimates/{id}/convert-to-invoice'],
  },
})
