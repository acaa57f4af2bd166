import { z } from 'zod'
import {
  billChallan,
  cancelChallan,
  CHALLAN_INDEX,
  challanInput,
  challans,
  changeChallan,
  dispatchChallan,
  receiveBack,
  sentChallan,
  writeChallan,
} from '../../core/challans/challans'
import { challanOnPaper } from '../../core/challans/challanPaper'
import { confirmedReason } from '../../core/settings/confirmed'
import { checkSeen } from '../../core/changes/edits'
import { putOnPaper } from '../../core/papers/documents'
import { seedChallans } from '../../demo/seedOffers'
import { area } from '../../frame/area'
import { text } from '../../frame/input'
import { found, pageOf } from '../../frame/pages'
import { may } from '../../frame/rights'

const reason = z
  .string()
  .trim()
  .min(3, 'Say why the challan is being cancelled (at least 3 letters).')
  .max(240)

putOnPaper('DELIVERY_CHALLAN', challanOnPaper)

export const answers = area({
  seed: seedChallans,
  answers: {
    'GET /delivery-challans': may(['billing.read', 'inventory.read'], ({ shop, query }) => {
      const { items, pagination } = pageOf(
        query,
        challans(shop)
          .list({ where: { status: query.status, contactId: query.contactId }, newestFirst: true })
          .filter(({ challanNumber, buyerSnapshot }) =>
            found(query.search, challanNumber, buyerSnapshot.displayName),
          ),
      )
      return { items: items.map((one) => sentChallan(shop, one)), pagination }
    }),
    'POST /delivery-challans': may('billing.write', ({ shop, body }) =>
      sentChallan(shop, writeChallan(shop, body(challanInput))),
    ),
    'GET /delivery-challans/{id}': may(['billing.read', 'inventory.read'], ({ shop, params }) =>
      sentChallan(shop, challans(shop).get(params.id)),
    ),
    'PATCH /delivery-challans/{id}': may('billing.write', ({ shop, params, body, header }) => {
      checkSeen(shop, challans(shop), params.id, header('X-Base-Version'))
      return sentChallan(shop, changeChallan(shop, params.id, body(challanInput.partial())))
    }),
    'POST /delivery-challans/{id}/dispatch': may(
      'billing.write',
      ({ shop, params, body, header }) => {
        if (challans(shop).get(params.id).status === 'DRAFT') {
          checkSeen(shop, challans(shop), params.id, header('X-Base-Version'))
        }
        const { godownId = null } = body(z.object({ godownId: text(100).nullish() }))
        return sentChallan(shop, dispatchChallan(shop, params.id, godownId))
      },
    ),
    'POST /delivery-challans/{id}/receive-back': may('billing.write', ({ shop, params, body }) => {
      const { note = null } = body(z.object({ note: text(500).nullish() }))
      return sentChallan(shop, receiveBack(shop, params.id, note))
    }),
    'POST /delivery-challans/{id}/cancel': may('billing.write', (call) => {
      const { shop, params, body } = call
      const given = body(z.object({ reason })).reason
      confirmedReason(call, 'cancel', given)
      return sentChallan(shop, cancelChallan(shop, params.id, given))
    }),
    'POST /delivery-challans/{id}/convert-to-invoice': may('billing.write', ({ shop, params }) =>
      billChallan(shop, params.id),
    ),
  },

  deeds: {
    'made a challan': ['POST /delivery-challans'],
    'changed a challan': ['PATCH /delivery-challans/{id}'],
    'sent goods on a challan': ['POST /delivery-challans/{id}/dispatch'],
    'took back goods of a challan': ['POST /delivery-challans/{id}/receive-back'],
    'cancelled a challan': ['POST /delivery-challans/{id}/cancel'],
    'made a bill from a challan': ['POST /delivery-challans/{id}/convert-to-invoice'],
  },

  tables: CHALLAN_INDEX,
})
