/*
 * Answers the requests about pickups, damage claims, the upkeep of lorries and a driver's own
 * trips. A handler reads what was sent against a schema, passes it with the shop to a function of
 * the fleet core and answers with the result; a pickup or claim that was added or changed goes
 * through sentPickup or sentClaim on its way out. Shop-wide lists need billing.read and changes to
 * them billing.write, while the trips go by the id of the signed-in user. No state is kept here.
 */
import { z } from 'zod'
import {
  addClaim,
  claimInput,
  claimList,
  closeClaim,
  closeInput,
  sentClaim,
} from '#server/core/fleet/claims'
import { deliver, deliveryInput, tripsOfDriver } from '#server/core/fleet/myTrips'
import { reasonInput } from '#server/core/fleet/payHire'
import {
  addPickup,
  cancelPickup,
  confirmInput,
  confirmPickup,
  convertInput,
  convertPickup,
  pickupInput,
  pickupList,
  sentPickup,
} from '#server/core/fleet/pickups'
import { importStatement } from '#server/core/fleet/statement'
import {
  addUpkeep,
  upkeep,
  upkeepChange,
  upkeepInput,
  upkeepList,
  upkeepSummary,
} from '#server/core/fleet/upkeep'
import { area } from '#server/frame/area'
import { readInput } from '#server/frame/input'
import { atOwnWork, everyMember, may } from '#server/frame/rights'

/**
 * The status may be left out, in which case pickupList gets undefined as its filter. A word
 * outside these four does not fit the schema.
 */
const pickupStatus = z.enum(['REQUESTED', 'CONFIRMED', 'CONVERTED', 'CANCELLED']).optional()
const claimStatus = z.enum(['OPEN', 'SETTLED', 'REJECTED', 'WITHDRAWN']).optional()

/**
 * The limit on csv counts characters, not bytes, so a text in another script can be larger on the
 * wire. commit has no default: whoever sends a statement must say true or false.
 */
const statement = z.object({
  kind: z.enum(['TOLL', 'FUEL']),
  csv: z.string().max(2_000_000),
  commit: z.boolean(),
})

/**
 * The strings under deeds repeat the route keys under answers letter for letter, so a renamed
 * route has to be renamed in both places. Typed upkeep and an imported statement share one deed.
 */
export const answers = area({
  answers: {
    'GET /fleet/pickups': may('billing.read', ({ shop, query }) => ({
      items: pickupList(shop, readInput(pickupStatus, query['status'])),
    })),
    'POST /fleet/pickups': may('billing.write', ({ shop, body }) =>
      sentPickup(shop, addPickup(shop, body(pickupInput))),
    ),
    'POST /fleet/pickups/{id}/confirm': may('billing.write', ({ shop, params, body }) =>
      sentPickup(shop, confirmPickup(shop, params.id, body(confirmInput))),
    ),
    'POST /fleet/pickups/{id}/cancel': may('billing.write', ({ shop, params, body }) =>
      sentPickup(shop, cancelPickup(shop, params.id, body(reasonInput).reason)),
    ),
    'POST /fleet/pickups/{id}/convert': may('billing.write', ({ shop, params, body }) =>
      sentPickup(shop, convertPickup(shop, params.id, body(convertInput))),
    ),

    'GET /fleet/claims': may('billing.read', ({ shop, query }) =>
      claimList(shop, {
        status: readInput(claimStatus, query['status']),
        lrId: query['lrId'],
      }),
    ),
    'POST /fleet/claims': may('billing.write', ({ shop, body }) =>
      sentClaim(shop, addClaim(shop, body(claimInput))),
    ),
    'POST /fleet/claims/{id}/close': may('billing.write', ({ shop, params, body }) =>
      sentClaim(shop, closeClaim(shop, params.id, body(closeInput))),
    ),

    'GET /fleet/upkeep': may('billing.read', ({ shop, query }) => ({
      items: upkeepList(shop, {
        kind: readInput(upkeepInput.shape.kind.optional(), query['kind']),
        vehicleId: query['vehicleId'],
      }),
    })),
    'GET /fleet/upkeep/summary': may('billing.read', ({ shop }) => ({
      items: upkeepSummary(shop),
    })),
    'POST /fleet/upkeep': may('billing.write', ({ shop, body }) =>
      addUpkeep(shop, body(upkeepInput)),
    ),
    'PATCH /fleet/upkeep/{id}': may('billing.write', ({ shop, params, body }) =>
      upkeep(shop).change(params.id, body(upkeepChange)),
    ),
    'DELETE /fleet/upkeep/{id}': may('billing.write', ({ shop, params }) => {
      // The result is not used; the call counts for what it does itself. If it throws for an id,
      // the line below is not reached and nothing is removed.
      upkeep(shop).get(params.id)
      // The braces return nothing, so this answer has no content, unlike the PATCH above, which
      // returns what change gives back.
      upkeep(shop).remove(params.id)
    }),
    'POST /fleet/upkeep/import': may('billing.write', ({ shop, body }) =>
      importStatement(shop, body(statement)),
    ),

    'GET /fleet/my-trips': everyMember(({ shop, user }) => tripsOfDriver(shop, user.id)),
    'POST /fleet/my-trips/lrs/{id}/deliver': atOwnWork(({ shop, user, params, body }) =>
      deliver(shop, user.id, params.id, body(deliveryInput)),
    ),
  },

  deeds: {
    'wrote down a pickup': ['POST /fleet/pickups'],
    'confirmed a pickup': ['POST /fleet/pickups/{id}/confirm'],
    'cancelled a pickup': ['POST /fleet/pickups/{id}/cancel'],
    'made a lorry receipt from a pickup': ['POST /fleet/pickups/{id}/convert'],
    'wrote down a claim for damaged goods': ['POST /fleet/claims'],
    'closed a claim for damaged goods': ['POST /fleet/claims/{id}/close'],
    'wrote down the upkeep of a lorry': ['POST /fleet/upkeep', 'POST /fleet/upkeep/import'],
    'changed the upkeep of a lorry': ['PATCH /fleet/upkeep/{id}'],
    'deleted the upkeep of a lorry': ['DELETE /fleet/upkeep/{id}'],
    'delivered a consignment': ['POST /fleet/my-trips/lrs/{id}/deliver'],
  },
})
