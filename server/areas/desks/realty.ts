/*
 * Answers the requests about a builder's units, from adding one through booking, stage bills and
 * completion to possession. The handlers check the body, leave the rules to the realty functions
 * of the core and then send the unit as it stands after the change. Billing a stage is the
 * exception: it answers with the id of the invoice. Reading needs the right `billing.read`, and
 * changing needs `billing.write`. The same object names the deeds for these routes, and the tables
 * and seed of the area.
 */
import { z } from 'zod'
import { checkSeen } from '../../core/changes/edits'
import { scheduleInput } from '../../core/realty/schedule'
import { realtyTotals, sentUnit, unitPage } from '../../core/realty/sentUnit'
import { billStage } from '../../core/realty/stageBills'
import { REALTY_INDEX, units } from '../../core/realty/units'
import {
  bookingInput,
  bookUnit,
  cancelBooking,
  changeSchedule,
  changeUnit,
  completeUnit,
  createUnit,
  handOver,
  unitChange,
  unitInput,
} from '../../core/realty/writeUnit'
import { seedRealty } from '../../demo/seedRealty'
import { area } from '../../frame/area'
import { day } from '../../frame/input'
import { evenLater, evenLaterTold, may } from '../../frame/rights'

const onDay = z.object({ on: day })
/**
 * Null is a valid answer here and takes a completion day back. Possession uses `onDay`, which
 * insists on a day.
 */
const onCompletion = z.object({ on: day.nullable() })

export const answers = area({
  answers: {
    'GET /realty/summary': may('billing.read', ({ shop }) => realtyTotals(shop)),

    'GET /realty/units': may('billing.read', ({ shop, query }) => unitPage(shop, query)),

    'GET /realty/units/{id}': may('billing.read', ({ shop, params }) => sentUnit(shop, params.id)),

    'POST /realty/units': evenLater('billing.write', (call) =>
      sentUnit(call.shop, createUnit(call.shop, call, call.body(unitInput)).id),
    ),

    'PATCH /realty/units/{id}': evenLaterTold('billing.write', (call) => {
      const { shop, params, body, header } = call
      // This must come before the change: it compares the version the sender started from, given
      // in the header, with the stored unit, so that a save based on an older state doesn't
      // overwrite a newer one unseen.
      checkSeen(shop, units(shop), params.id, header('X-Base-Version'))
      return sentUnit(shop, changeUnit(shop, call, params.id, body(unitChange)).id)
    }),

    'POST /realty/units/{id}/book': evenLater('billing.write', ({ shop, params, body }) => {
      bookUnit(shop, params.id, body(bookingInput))
      return sentUnit(shop, params.id)
    }),

    'PUT /realty/units/{id}/schedule': evenLaterTold('billing.write', ({ shop, params, body }) => {
      // The stages come wrapped in an object, `{ stages: [...] }`, and are unwrapped for the core.
      changeSchedule(shop, params.id, body(z.object({ stages: scheduleInput })).stages)
      return sentUnit(shop, params.id)
    }),

    'POST /realty/units/{id}/cancel-booking': evenLaterTold('billing.write', ({ shop, params }) => {
      cancelBooking(shop, params.id)
      return sentUnit(shop, params.id)
    }),

    'POST /realty/units/{id}/completion': evenLater('billing.write', ({ shop, params, body }) => {
      completeUnit(shop, params.id, body(onCompletion).on)
      return sentUnit(shop, params.id)
    }),

    'POST /realty/units/{id}/possession': evenLater('billing.write', ({ shop, params, body }) => {
      handOver(shop, params.id, body(onDay).on)
      return sentUnit(shop, params.id)
    }),

    'POST /realty/stages/{id}/bill': may('billing.write', ({ shop, params }) => ({
      invoiceId: billStage(shop, params.id),
    })),
  },

  nameables: {
    // Offers booked units, since those have a buyer to bill. The label joins project and unit
    // number, as in "Shanti Heights 101", and the buyer goes along as the contact.
    bill: (shop) =>
      units(shop)
        .list({ where: { status: 'BOOKED' } })
        .map(({ id, projectName, unitNo, buyerContactId: contactId }) => ({
          id,
          label: `${projectName} ${unitNo}`,
          contactId,
        })),
  },

  deeds: {
    'added a unit': ['POST /realty/units'],
    'changed a unit': ['PATCH /realty/units/{id}'],
    'booked a unit for a buyer': ['POST /realty/units/{id}/book'],
    'changed a payment schedule': ['PUT /realty/units/{id}/schedule'],
    'took the booking of a unit back': ['POST /realty/units/{id}/cancel-booking'],
    'wrote down a completion certificate': ['POST /realty/units/{id}/completion'],
    'handed a unit over': ['POST /realty/units/{id}/possession'],
    'made the bill of a stage': ['POST /realty/stages/{id}/bill'],
  },

  tables: REALTY_INDEX,
  seed: seedRealty,
})
