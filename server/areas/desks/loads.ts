/*
 * Answers the HTTP routes for truck loads: making, changing, sending and cancelling them, their
 * loading list, and the months of brokers' commissions. Reading and writing are done by the core
 * load modules, while the routes choose rights, defaults and the shape of the answer. A route that
 * changes a load answers with loadDetail, so the caller sees the load as it stands afterwards.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { indiaDay } from '#/billing/indiaDay'
import { cancelInput } from '../../core/factory/inputs'
import { daysAsked } from '../../core/factory/daysAsked'
import { brokerMonth, markBrokerPaid } from '../../core/loads/brokers'
import { loadingList } from '../../core/loads/loadingList'
import {
  cancelLoad,
  createLoad,
  dispatchLoad,
  loadInput,
  loads,
  updateLoad,
} from '../../core/loads/loads'
import { loadDetail, sentLoad, truckDays } from '../../core/loads/sentLoad'
import { seedLoads } from '../../demo/seedLoads'
import { area } from '../../frame/area'
import { month, paise, readInput } from '../../frame/input'
import { may } from '../../frame/rights'

const kind = z.enum(['TILES', 'CHEMICALS'])

/**
 * The list takes a kind as it is typed, so an unknown one matches nothing, while the truck days
 * check it and take TILES when it is missing. A broker month that isn't named is the current one
 * in India: the first seven characters of 2026-12-22 give 2026-12.
 */
export const answers = area({
  answers: {
    'GET /manufacturing/loads': may('billing.read', ({ shop, query }) => ({
      items: loads(shop)
        .list({ newestFirst: true })
        .filter(
          (load) =>
            (!query.kind || load.kind === query.kind) &&
            (query.hazardous !== 'true' || load.hazardNote),
        )
        .map((load) => sentLoad(shop, load)),
    })),
    'GET /manufacturing/loads/trucks': may('billing.read', ({ shop, query }) => ({
      items: truckDays(shop, readInput(kind, query.kind ?? 'TILES'), daysAsked(shop, query)),
    })),
    'GET /manufacturing/loads/brokers': may('billing.read', ({ shop, query }) =>
      brokerMonth(shop, readInput(month, query.month ?? indiaDay(shop.db.now()).slice(0, 7))),
    ),
    'POST /manufacturing/loads/brokers/paid': may('billing.write', ({ shop, body }) => {
      // The sum due is the one the caller saw. If it differs from the present one, marking is
      // refused, and without it that comparison isn't made.
      const asked = body(
        z.object({ month, brokerContactId: z.string(), duePaise: paise.nullish() }),
      )
      markBrokerPaid(shop, asked.month, asked)
      // Read after the marking, so the answer has the new sums for the whole month and not just
      // for this broker.
      return brokerMonth(shop.seen, asked.month)
    }),
    'GET /manufacturing/loads/{id}': may('billing.read', ({ shop, params }) =>
      loadDetail(shop, params.id),
    ),
    'POST /manufacturing/loads': may('billing.write', ({ shop, body }) =>
      loadDetail(shop, createLoad(shop, body(loadInput)).id),
    ),
    'PUT /manufacturing/loads/{id}': may('billing.write', ({ shop, params, body }) =>
      loadDetail(shop, updateLoad(shop, params.id, body(loadInput)).id),
    ),
    'POST /manufacturing/loads/{id}/dispatch': may('billing.write', ({ shop, params }) => {
      // The load is read again by its id, so the answer shows it as sent.
      dispatchLoad(shop, params.id)
      return loadDetail(shop, params.id)
    }),
    'POST /manufacturing/loads/{id}/cancel': may('billing.write', ({ shop, params, body }) => {
      // A load is cancelled with a reason, read through the same schema as other factory
      // cancellations.
      cancelLoad(shop, params.id, body(cancelInput).reason)
      return loadDetail(shop, params.id)
    }),
    'GET /manufacturing/loads/{id}/pdf': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) => loadingList(shop, params.id, language),
    ),
  },

  deeds: {
    'made a load': ['POST /manufacturing/loads'],
    'changed a load': ['PUT /manufacturing/loads/{id}'],
    'sent a load': ['POST /manufacturing/loads/{id}/dispatch'],
    'cancelled a load': ['POST /manufacturing/loads/{id}/cancel'],
    'marked a broker’s commission as paid': ['POST /manufacturing/loads/brokers/paid'],
  },

  seed: seedLoads,
})
