/*
 * Answers the requests for posting, listing, reading and cancelling production, and for the
 * factory report. The handlers check the input and leave stock and cost to the core functions.
 * Loading the module also registers a function with the averages.
 */
import {
  cancelProduction,
  isOfMill,
  postProduction,
  production,
  PRODUCTION_INDEX,
  productionInput,
  sentDetail,
  sentEntry,
} from '#server/core/factory/production'
import { cancelInput } from '#server/core/factory/inputs'
import { costMadeAnew } from '#server/core/factory/costAnew'
import { factoryReport } from '#server/core/factory/report'
import { checkMadeFor } from '#server/core/factory/workOrders'
import { daysAsked } from '#server/core/factory/daysAsked'
import { followAverages } from '#server/core/figures/averages'
import { area } from '#server/frame/area'
import { evenLater, evenLaterTold, may } from '#server/frame/rights'

// Handed over uncalled while the module loads, so it is in place before the handlers below answer
// anything.
followAverages(costMadeAnew)

export const answers = area({
  tables: PRODUCTION_INDEX,
  answers: {
    'GET /manufacturing/production': may('inventory.read', ({ shop, query }) => ({
      items: production(shop)
        .list({ newestFirst: true })
        .filter((entry) => query.of !== 'mill' || isOfMill(entry))
        .map(sentEntry),
    })),

    'GET /manufacturing/production/{id}': may('inventory.read', ({ shop, params }) =>
      sentDetail(production(shop).get(params.id)),
    ),

    'POST /manufacturing/production': evenLater('inventory.write', ({ shop, body }) => {
      const sent = body(productionInput)
      // The answer of this check isn't used, so it can stop the posting only by throwing. It has
      // to stand before postProduction, which changes the stock. Production without an order skips
      // it.
      if (sent.workOrderId) checkMadeFor(shop, sent.workOrderId, sent.productId)
      return postProduction(shop, sent)
    }),

    'POST /manufacturing/production/{id}/cancel': evenLaterTold(
      'inventory.write',
      ({ shop, params, body }) =>
        sentDetail(cancelProduction(shop, params.id, body(cancelInput).reason)),
    ),

    'GET /manufacturing/report': may('inventory.read', ({ shop, query }) =>
      factoryReport(shop, daysAsked(shop, query)),
    ),
  },

  deeds: {
    'posted production': ['POST /manufacturing/production'],
    'cancelled production': ['POST /manufacturing/production/{id}/cancel'],
  },
})
