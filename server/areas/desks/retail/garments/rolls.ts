/*
 * Answers requests about cloth rolls and the shop's cut rules. A route names the right it needs,
 * parses what was sent with a schema here, and hands the shop and the parsed values to the garment
 * functions that do the work. No state is kept between requests.
 */
import { z } from 'zod'
import { cutRoll, listRolls, receiveRolls, removeRoll } from '#server/core/garments/rolls'
import { saveWholesaleSettings, wholesaleSettings } from '#server/core/garments/wholesaleSettings'
import { seedWholesale } from '#server/demo/seedWholesale'
import { area } from '#server/frame/area'
import { bps, quantity, readInput, text } from '#server/frame/input'
import { may } from '#server/frame/rights'

/**
 * Number() serves the comparison alone; what is handed on is still what `quantity` gave. Received
 * lengths and cuts use this, while the cut rules take plain `quantity`.
 */
const metres = quantity.refine((sent) => Number(sent) > 0, 'Type a quantity above zero.')

/**
 * One receipt is for one product, with 1 to 500 rolls. Shade and dye lot belong to the roll, so
 * they may differ within a receipt.
 */
const receipt = z.object({
  productId: z.string(),
  supplierName: text(140).optional(),
  rolls: z
    .array(
      z.object({
        rollNo: text(40),
        length: metres,
        unitKind: z.enum(['THAN', 'TAKA', 'ROLL']),
        shade: text(60).optional(),
        dyeLot: text(60).optional(),
      }),
    )
    .min(1)
    .max(500),
})

const settings = z.object({
  cutStepMetres: quantity,
  cutMode: z.enum(['UP', 'NEAREST']),
  fentBelowMetres: quantity,
  agentRateBps: bps,
})

/**
 * A missing status lists the live rolls; an unknown word fails the parse.
 */
const ofStatus = z.enum(['LIVE', 'FENT', 'USED']).default('LIVE')

/** Cloth by the roll: what came, what was cut off, what is left. */
export const answers = area({
  seed: seedWholesale,
  answers: {
    'GET /garments/wholesale/settings': may('inventory.read', ({ shop }) =>
      wholesaleSettings(shop),
    ),
    'PUT /garments/wholesale/settings': may('inventory.write', ({ shop, body, may: needs }) => {
      const sent = body(settings)
      // The agent's rate needs a finance right on top of the inventory one. It is compared with
      // the stored rate, so a form that sends all settings back unchanged passes: stored 200 and
      // sent 200 asks nothing more, sent 250 does. The check has to come before the save.
      if (sent.agentRateBps !== wholesaleSettings(shop).agentRateBps) needs('finance.write')
      return saveWholesaleSettings(shop, sent)
    }),

    'GET /garments/wholesale/rolls': may('inventory.read', ({ shop, query }) =>
      listRolls(shop, { status: readInput(ofStatus, query.status), q: query.q ?? '' }),
    ),
    'POST /garments/wholesale/rolls': may('inventory.write', ({ shop, body }) =>
      receiveRolls(shop, body(receipt)),
    ),
    'POST /garments/wholesale/rolls/{id}/cut': may('inventory.write', ({ shop, params, body }) =>
      cutRoll(shop, params.id, body(z.object({ length: metres })).length),
    ),
    'DELETE /garments/wholesale/rolls/{id}': may('inventory.write', ({ shop, params }) =>
      removeRoll(shop, params.id),
    ),
  },

  deeds: {
    'changed the cut rules': ['PUT /garments/wholesale/settings'],
    'received cloth rolls': ['POST /garments/wholesale/rolls'],
    'cut a cloth roll': ['POST /garments/wholesale/rolls/{id}/cut'],
    'removed a cloth roll': ['DELETE /garments/wholesale/rolls/{id}'],
  },
})
