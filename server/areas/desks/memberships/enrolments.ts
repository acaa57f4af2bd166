/*
 * Answers the requests about enrolments: listing, enrolling, editing, renewing, pausing,
 * cancelling, changing plan and ticking off sessions. A handler reads the body through a schema,
 * passes the shop and the id from the path to the core functions, and in most changes ends by
 * reading the enrolment again with sentEnrolment, so the caller gets the state after the change.
 * The wrapper around a handler names the right it needs: billing.read for reading, billing.write
 * for the rest. The same object also gives the area its deeds, the plans and enrolments that can
 * be picked by name, its table indexes, its seed and a job for every minute.
 */
import { z } from 'zod'
import { checkSeen } from '#server/core/changes/edits'
import { catchUp, runEnrolments } from '#server/core/memberships/clock'
import { checkFields, enrol, memberFields, newEnrolment } from '#server/core/memberships/enrol'
import { ENROLMENT_INDEXES, enrolments, todayIn } from '#server/core/memberships/enrolments'
import { FEE_DRAFT_INDEX } from '#server/core/memberships/feesToIssue'
import { enrolmentPage, renewalsDue } from '#server/core/memberships/list'
import { cancel, changePlan, pause, pauseInput, resume } from '#server/core/memberships/move'
import { photoInput, setPhoto } from '#server/core/memberships/photos'
import { plans } from '#server/core/memberships/plans'
import { billAgain, renew, upgrade } from '#server/core/memberships/renew'
import { sentEnrolment } from '#server/core/memberships/sent'
import { tickSession, undoSession } from '#server/core/memberships/sessions'
import { correctTrainer } from '#server/core/memberships/trainers'
import { contacts } from '#server/core/parties/parties'
import { seedMembers } from '#server/demo/seedMembers'
import { area } from '#server/frame/area'
import { day, text, wholeNumber } from '#server/frame/input'
import { checkMay, evenLater, evenLaterTold, may } from '#server/frame/rights'

/**
 * Both fields may be left out, so an empty object is a valid body for a renewal.
 */
const renewal = z.object({ again: z.boolean().optional(), from: day.optional() })

/**
 * A deed points to its route by the very string that is the key under answers, so a route that is
 * renamed has to be renamed in both places. Each route that writes stands under a deed;
 * change-plan and upgrade share one.
 */
export const answers = area({
  answers: {
    'GET /enrolments': may('billing.read', ({ shop, query }) => enrolmentPage(shop, query)),

    'GET /enrolments/due': may('billing.read', ({ shop, query }) => ({
      items: renewalsDue(shop, wholeNumber(query.days, 7, 366)),
    })),

    'GET /enrolments/{id}': may('billing.read', ({ shop, params }) =>
      sentEnrolment(shop, params.id),
    ),

    'POST /enrolments': evenLater('billing.write', ({ shop, body, only }) => {
      const sent = body(newEnrolment)
      if (sent.paidBefore) {
        // Without a bill nobody misses the fee: it takes whoever may cancel one.
        checkMay(shop, 'billing.cancel')
        only('owner', 'admin')
      }
      // Nothing that the two checks above return is used, so they can keep this from running only
      // by throwing.
      return enrol(shop, sent)
    }),

    'PATCH /enrolments/{id}': evenLater('billing.write', ({ shop, params, body, header }) => {
      // Comes before the write, because the version sent by the client has to be held against the
      // record as it was before this change.
      checkSeen(shop, enrolments(shop), params.id, header('X-Base-Version'))
      const { tradeFields } = body(z.object({ tradeFields: memberFields }))
      // A function and not a value, because the store is read anew before and after the change. A
      // missing trainer counts as an empty name, so going from none to none is no change.
      const trainerOf = () => enrolments(shop).get(params.id).tradeFields?.['trainerName'] ?? ''
      const before = trainerOf()
      enrolments(shop).change(params.id, { tradeFields: checkFields(tradeFields) })
      // Compares what is stored and not what was sent, since checkFields stands between the two.
      // If the first read gave 'A' and this one gives 'B', correctTrainer gets 'B'; if both give
      // 'A', it is not called.
      if (trainerOf() !== before) correctTrainer(shop, params.id, trainerOf())
      return sentEnrolment(shop, params.id)
    }),

    'POST /enrolments/{id}/renew': evenLater('billing.write', ({ shop, params, body }) =>
      renew(shop, params.id, body(renewal)),
    ),

    'POST /enrolments/{id}/bill-again': may('billing.write', ({ shop, params, body }) => {
      const { invoiceId } = body(z.object({ invoiceId: text(100) }))
      return { invoiceId: billAgain(shop, params.id, invoiceId).id }
    }),

    'POST /enrolments/{id}/pause': evenLater('billing.write', ({ shop, params, body }) => {
      // Has to come first: catchUp works on the enrolment as it stood before the pause. Swapped,
      // it would find one that is already paused.
      catchUp(shop, params.id)
      pause(shop, params.id, body(pauseInput))
      return sentEnrolment(shop, params.id)
    }),

    'POST /enrolments/{id}/resume': evenLater('billing.write', ({ shop, params }) => {
      resume(shop, params.id)
      return sentEnrolment(shop, params.id)
    }),

    'POST /enrolments/{id}/cancel': evenLaterTold('billing.write', ({ shop, params, body }) => {
      // The same order as for a pause: catchUp must run before the status changes for good.
      catchUp(shop, params.id)
      cancel(shop, params.id, body(z.object({ reason: text(300) })).reason)
      return sentEnrolment(shop, params.id)
    }),

    'POST /enrolments/{id}/change-plan': may('billing.write', ({ shop, params, body }) => {
      changePlan(shop, params.id, body(z.object({ feePlanId: text(100), effectiveOn: day })))
      return sentEnrolment(shop, params.id)
    }),

    'POST /enrolments/{id}/upgrade': may('billing.write', ({ shop, params, body }) =>
      upgrade(shop, params.id, body(z.object({ feePlanId: text(100) })).feePlanId),
    ),

    'PUT /enrolments/{id}/photo': may('billing.write', ({ shop, params, body }) => {
      setPhoto(shop, params.id, body(photoInput).imageDataUrl)
      // Only the id goes back; a client that wants the enrolment as well has to ask for it.
      return { id: params.id }
    }),

    /** Whoever comes for one day comes again: nobody is asked whether that is meant. */
    'POST /enrolments/day-pass': may('billing.write', ({ shop, body }) => {
      const sent = body(z.object({ contactId: text(100), feePlanId: text(100) }))
      // The fixed fields stand after the spread, so they win over anything of the same name in
      // what was sent. The start is today in the shop and cannot be chosen.
      return enrol(shop, { ...sent, startOn: todayIn(shop), confirmDuplicate: true })
    }),

    'POST /enrolments/{id}/sessions': evenLater('billing.write', ({ shop, params, body }) => {
      // The note may be absent or null, while confirmDuplicate may be absent but not null.
      const tick = z.object({ note: text(120).nullish(), confirmDuplicate: z.boolean().optional() })
      tickSession(shop, params.id, body(tick))
      return sentEnrolment(shop, params.id)
    }),

    'POST /enrolments/{id}/sessions/{sessionId}/undo': may('billing.write', ({ shop, params }) => {
      undoSession(shop, params.id, params.sessionId)
      return sentEnrolment(shop, params.id)
    }),
  },

  deeds: {
    'enrolled somebody': ['POST /enrolments'],
    'changed the details of a member': ['PATCH /enrolments/{id}'],
    'renewed a membership': ['POST /enrolments/{id}/renew'],
    'billed a fee again': ['POST /enrolments/{id}/bill-again'],
    'froze a membership': ['POST /enrolments/{id}/pause'],
    'resumed a membership': ['POST /enrolments/{id}/resume'],
    'cancelled a membership': ['POST /enrolments/{id}/cancel'],
    'changed the plan of a member': [
      'POST /enrolments/{id}/change-plan',
      'POST /enrolments/{id}/upgrade',
    ],
    'changed the photo of a member': ['PUT /enrolments/{id}/photo'],
    'sold a day pass': ['POST /enrolments/day-pass'],
    'ticked off a session': ['POST /enrolments/{id}/sessions'],
    'took a session back': ['POST /enrolments/{id}/sessions/{sessionId}/undo'],
  },

  nameables: {
    // Inactive plans are left out, so they are not offered by name for a new enrolment.
    enrol_new: (shop) =>
      plans(shop)
        .list({ where: { isActive: true } })
        .map(({ id, name }) => ({ id, label: name })),
    enrol_renew: (shop) =>
      enrolments(shop)
        .list()
        .flatMap(({ id, status, contactId, feePlanId, tradeFields }) => {
          // flatMap drops an empty array and keeps a plain object as one item, so this one pass
          // both filters and maps. Any status but CANCELLED stays in.
          if (status === 'CANCELLED') return []
          // The order counts: the label below reads names[0] as the student's name.
          const names = [tradeFields?.['studentName'], tradeFields?.['memberNo']]
          const payer = contacts(shop).find(contactId)?.displayName
          const plan = plans(shop).find(feePlanId)
          // The label takes the student's name, or else the payer's, and adds the plan, as in
          // 'Rupal · Yoga'. A part that was not found is filtered out, so without a plan the name
          // stands alone with no dot after it. The words hold the student's name and the member
          // number, but not the payer.
          return {
            id,
            label: [names[0] ?? payer, plan?.name].filter(Boolean).join(' · '),
            words: names.filter((name) => name !== undefined),
            contactId,
            productId: plan?.serviceItemId,
          }
        }),
  },

  tables: ENROLMENT_INDEXES + FEE_DRAFT_INDEX,
  seed: seedMembers,
  everyMinute: runEnrolments,
})
