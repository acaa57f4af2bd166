/*
 * Answers the HTTP routes that preview, make, read, change, cancel and invoice RA bills and put
 * advances to them. The work itself is done in the core modules; except for preview and invoice,
 * each route ends by reading the bill again by its id through sentRa, so those replies have one
 * form. The route strings in deeds repeat those of the five routes that write, so a renamed route
 * has to be renamed in both tables.
 */
import { z } from 'zod'
import { checkSeen } from '#server/core/changes/edits'
import {
  cancelRa,
  changeRa,
  createRa,
  previewRa,
  raChange,
  raInput,
  raQuestion,
} from '#server/core/projects/measureRa'
import { projects } from '#server/core/projects/projects'
import { applyRaAdvance, raBillBills } from '#server/core/projects/raBilling'
import { raBills } from '#server/core/projects/raBills'
import { sentRa } from '#server/core/projects/sentRa'
import { area } from '#server/frame/area'
import { refuse } from '#server/frame/refusal'
import { evenLater, may } from '#server/frame/rights'
import { words } from '#server/frame/typedInput'

const cancelInput = z.object({ reason: words(300) })

export const answers = area({
  answers: {
    'POST /contract-projects/{id}/ra-bills/preview': may(
      'billing.write',
      ({ shop, params, body }) => previewRa(shop, params.id, body(raQuestion)),
    ),
    'POST /contract-projects/{id}/ra-bills': evenLater('billing.write', ({ shop, params, body }) =>
      sentRa(shop, createRa(shop, params.id, body(raInput)).id),
    ),
    'GET /contract-ra-bills/{id}': may('billing.read', ({ shop, params }) =>
      sentRa(shop, params.id),
    ),
    'PATCH /contract-ra-bills/{id}': evenLater(
      'billing.write',
      ({ shop, params, body, header }) => {
        // This has to run before changeRa: an edit made from an older copy must be caught before
        // anything is written.
        checkSeen(shop, raBills(shop), params.id, header('X-Base-Version'))
        return sentRa(shop, changeRa(shop, params.id, body(raChange)).id)
      },
    ),
    'POST /contract-ra-bills/{id}/cancel': may('billing.write', ({ shop, params, body }) => {
      const { reason } = body(cancelInput)
      // The schema can let an empty reason through, so it is refused here with a code of its own.
      if (!reason) return refuse(422, 'NO_REASON', 'Say why the RA bill is cancelled')
      return sentRa(shop, cancelRa(shop, params.id, reason).id)
    }),
    'POST /contract-ra-bills/{id}/invoice': may('billing.write', ({ shop, params }) => {
      // The project that is found is not used, but the lookup stands before make: if it throws, no
      // invoice is made.
      projects(shop).get(raBills(shop).get(params.id).projectId)
      return { invoiceId: raBillBills.make(shop, [params.id]).id }
    }),
    'POST /contract-ra-bills/{id}/apply-advance': may('payments.write', ({ shop, params }) => {
      // What this returns is ignored; the reply is read afresh, after the advance was put to the
      // bill.
      applyRaAdvance(shop, params.id)
      return sentRa(shop, params.id)
    }),
  },

  deeds: {
    'measured an RA bill': ['POST /contract-projects/{id}/ra-bills'],
    'changed an RA bill': ['PATCH /contract-ra-bills/{id}'],
    'cancelled an RA bill': ['POST /contract-ra-bills/{id}/cancel'],
    'made the bill of an RA bill': ['POST /contract-ra-bills/{id}/invoice'],
    'used an advance on a bill': ['POST /contract-ra-bills/{id}/apply-advance'],
  },
})
