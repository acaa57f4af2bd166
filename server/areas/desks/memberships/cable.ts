/*
 * Connects the routes of the cable desk to the core functions for units, connections, door money,
 * receipt books, complaints and the bills of the provider. A handler gets the shop, the path
 * parameters, the query and a `body` reader that takes a schema, passes them on and returns the
 * answer. Access is settled by the wrapper around it: a named right such as `billing.write`, or
 * the roles in `OWNERS` for what the shop itself owes. Little is decided here besides which right
 * a deposit needs and what a change answers with.
 */
import { z } from 'zod'
import {
  assignComplaint,
  closeComplaint,
  complaintInput,
  complaintList,
  logComplaint,
  reopenComplaint,
} from '#server/core/memberships/complaints'
import { disconnect, reconnect } from '#server/core/memberships/connection'
import {
  collect,
  collectorDay,
  handOver,
  handoverInput,
  receiptInput,
} from '#server/core/memberships/doorMoney'
import { todayIn } from '#server/core/memberships/enrolments'
import {
  addBook,
  bookInput,
  bookList,
  closeBook,
  collectors,
  RECEIPT_INDEX,
} from '#server/core/memberships/receiptBooks'
import {
  addUnits,
  depositOn,
  issueInput,
  issueUnit,
  restockUnit,
  returnInput,
  returnUnit,
  unitList,
  unitsInput,
  unitsOf,
} from '#server/core/memberships/units'
import {
  addUpstreamBill,
  payUpstreamBill,
  removeUpstreamBill,
  upstreamInput,
  upstreamPayment,
  upstreamSummary,
} from '#server/core/memberships/upstream'
import { area } from '#server/frame/area'
import { day, paise, readInput, text } from '#server/frame/input'
import { evenLater, evenLaterTold, may, only } from '#server/frame/rights'

/** What the shop owes is nobody's business who works at its desk. */
const OWNERS = ['owner', 'admin'] as const

/**
 * The keys are method and path, with `{id}` arriving as `params.id`. The routes under `deeds`
 * repeat these keys, so a rename touches both places. Units, connections and complaints go by the
 * billing rights, whereas books, collecting and handing over go by the payment ones. A `day` that
 * is left out of the query means today in the shop.
 */
export const answers = area({
  answers: {
    'GET /member-desk/cable/devices': may('billing.read', ({ shop, query }) =>
      unitList(shop, query),
    ),

    'GET /enrolments/{id}/devices': may('billing.read', ({ shop, params }) => ({
      items: unitsOf(shop, params.id),
    })),

    'POST /member-desk/cable/devices': may('billing.write', ({ shop, body }) =>
      addUnits(shop, body(unitsInput)),
    ),

    'POST /member-desk/cable/devices/{id}/issue': may(
      'billing.write',
      ({ shop, params, body, may: must }) => {
        // Read before the second right is looked at, because the deposit that decides on it is in
        // the body.
        const sent = body(issueInput)
        // `must` is the handler's own `may`, renamed so that it does not hide the imported one.
        // With no deposit, or one of 0, `billing.write` is enough.
        if (sent.depositPaise) must('payments.write')
        return issueUnit(shop, params.id, sent)
      },
    ),

    'POST /member-desk/cable/devices/{id}/return': may(
      'billing.write',
      ({ shop, params, body, may: must }) => {
        // Has to come before `returnUnit`, which settles the deposit and leaves nothing to ask
        // about. What counts is the sum held and not the refund sent: keeping all of it is a
        // decision about money, too.
        if (depositOn(shop, params.id) > 0) must('payments.write')
        return returnUnit(shop, params.id, body(returnInput))
      },
    ),

    'POST /member-desk/cable/devices/{id}/restock': may('billing.write', ({ shop, params }) =>
      restockUnit(shop, params.id),
    ),

    'POST /enrolments/{id}/disconnect': may('billing.write', ({ shop, params, body }) => {
      // Only the reason is taken from the body. `reconnect`, the way back, passes on a fee that is
      // missing or null as it is, so that it can be told from 0: an empty body bills the fee of
      // the plan, 0 bills nothing.
      disconnect(shop, params.id, body(z.object({ reason: text(200) })).reason)
      return { id: params.id }
    }),

    'POST /enrolments/{id}/reconnect': may('billing.write', ({ shop, params, body }) =>
      reconnect(shop, params.id, body(z.object({ feePaise: paise.nullish() })).feePaise),
    ),

    'GET /member-desk/cable/collectors': may('payments.read', ({ shop }) => ({
      items: collectors(shop),
    })),

    'GET /member-desk/cable/books': may('payments.read', ({ shop }) => ({ items: bookList(shop) })),

    'POST /member-desk/cable/books': may('payments.write', ({ shop, body }) =>
      addBook(shop, body(bookInput)),
    ),

    'POST /member-desk/cable/books/{id}/close': may('payments.write', ({ shop, params }) => {
      closeBook(shop, params.id)
      return { id: params.id }
    }),

    'POST /member-desk/cable/collect': evenLater('payments.write', ({ shop, body }) =>
      collect(shop, body(receiptInput)),
    ),

    'GET /member-desk/cable/day': may('payments.read', ({ shop, query }) =>
      collectorDay(shop, readInput(day, query.day ?? todayIn(shop))),
    ),

    'POST /member-desk/cable/handover': evenLaterTold('payments.write', ({ shop, body }) => {
      // Kept in a variable since its day is needed again: cash of 1 July that is noted on 1 August
      // has to answer with the sheet of 1 July, not with today's.
      const sent = body(handoverInput)
      handOver(shop, sent)
      return collectorDay(shop, sent.day)
    }),

    'GET /member-desk/cable/complaints': may('billing.read', ({ shop, query }) => ({
      items: complaintList(shop, query),
    })),

    'POST /member-desk/cable/complaints': evenLater('billing.write', ({ shop, body }) =>
      logComplaint(shop, body(complaintInput)),
    ),

    'POST /member-desk/cable/complaints/{id}/assign': may(
      'billing.write',
      ({ shop, params, body }) =>
        assignComplaint(shop, params.id, body(z.object({ assignedTo: text(60) })).assignedTo),
    ),

    'POST /member-desk/cable/complaints/{id}/close': may(
      'billing.write',
      ({ shop, params, body }) =>
        closeComplaint(shop, params.id, body(z.object({ resolution: text(300) })).resolution),
    ),

    'POST /member-desk/cable/complaints/{id}/reopen': may('billing.write', ({ shop, params }) =>
      reopenComplaint(shop, params.id),
    ),

    'GET /member-desk/cable/upstream': only(OWNERS, ({ shop }) => upstreamSummary(shop)),

    'POST /member-desk/cable/upstream': only(OWNERS, ({ shop, body }) => {
      // Each change to these bills answers with the whole summary. The caller finds there the ids
      // that paying needs, as they stand on the bills within each month.
      addUpstreamBill(shop, body(upstreamInput))
      return upstreamSummary(shop)
    }),

    'POST /member-desk/cable/upstream/{id}/pay': only(OWNERS, ({ shop, params, body }) => {
      payUpstreamBill(shop, params.id, body(upstreamPayment))
      // Worked out after the payment, or it would still show the old debt: 400 paid on a bill of
      // 900 has to read 500 owed.
      return upstreamSummary(shop)
    }),

    'DELETE /member-desk/cable/upstream/{id}': only(OWNERS, ({ shop, params }) => {
      removeUpstreamBill(shop, params.id)
      return upstreamSummary(shop)
    }),
  },

  deeds: {
    'added units to stock': ['POST /member-desk/cable/devices'],
    'gave a unit to a subscriber': ['POST /member-desk/cable/devices/{id}/issue'],
    'took a unit back': ['POST /member-desk/cable/devices/{id}/return'],
    'put a unit back into stock': ['POST /member-desk/cable/devices/{id}/restock'],
    'cut a connection': ['POST /enrolments/{id}/disconnect'],
    'put a connection back': ['POST /enrolments/{id}/reconnect'],
    'gave out a receipt book': ['POST /member-desk/cable/books'],
    'closed a receipt book': ['POST /member-desk/cable/books/{id}/close'],
    'took money at the door': ['POST /member-desk/cable/collect'],
    'noted cash that was handed over': ['POST /member-desk/cable/handover'],
    'logged a complaint': ['POST /member-desk/cable/complaints'],
    'gave a complaint to somebody': ['POST /member-desk/cable/complaints/{id}/assign'],
    'closed a complaint': ['POST /member-desk/cable/complaints/{id}/close'],
    'reopened a complaint': ['POST /member-desk/cable/complaints/{id}/reopen'],
    'changed the bills of the provider': [
      'POST /member-desk/cable/upstream',
      'POST /member-desk/cable/upstream/{id}/pay',
      'DELETE /member-desk/cable/upstream/{id}',
    ],
  },

  tables: RECEIPT_INDEX,
})
