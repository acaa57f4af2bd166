/*
 * Connects the requests about repeating bills to the functions that do the work. A handler takes
 * the shop, the id and the checked body, calls one function of the core, and for plans passes the
 * result through `sentPlans(shop)` to get the answer. Apart from requests, `runPlans` is handed
 * over to be run every minute.
 */
import { checkSeen } from '../../core/changes/edits'
import {
  changePlan,
  generateDraft,
  movePlan,
  planChange,
  planInput,
  plans,
  retryRun,
  runPlans,
  sentPlans,
  sentRuns,
  writePlan,
} from '../../core/orders/plans'
import { seedPlans } from '../../demo/seedOffers'
import { area } from '../../frame/area'
import { newestPage } from '../../frame/pages'
import { may } from '../../frame/rights'

/**
 * Reading asks for billing.read and whatever changes something for billing.write. The seven routes
 * that write are listed again under `deeds`, so a new one has to be entered in both places.
 */
export const answers = area({
  everyMinute: runPlans,
  seed: seedPlans,
  answers: {
    'GET /recurring/plans': may('billing.read', ({ shop, query }) => {
      // The page is cut first, so `sentPlans` only works on the plans that are sent.
      const { items, pagination } = newestPage(query, plans(shop), {}, 100)
      return { items: items.map(sentPlans(shop)), pagination }
    }),
    'POST /recurring/plans': may('billing.write', ({ shop, body }) =>
      sentPlans(shop)(writePlan(shop, body(planInput))),
    ),
    'PATCH /recurring/plans/{id}': may('billing.write', ({ shop, params, body, header }) => {
      // This stands before the change, so that a refusal here leaves the plan as it was.
      checkSeen(shop, plans(shop), params.id, header('X-Base-Version'))
      return sentPlans(shop)(changePlan(shop, params.id, body(planChange.partial())))
    }),
    'POST /recurring/plans/{id}/pause': may('billing.write', ({ shop, params }) =>
      sentPlans(shop)(movePlan(shop, params.id, 'PAUSED')),
    ),
    'POST /recurring/plans/{id}/resume': may('billing.write', ({ shop, params }) =>
      sentPlans(shop)(movePlan(shop, params.id, 'RESUMED')),
    ),
    'POST /recurring/plans/{id}/cancel': may('billing.write', ({ shop, params }) =>
      sentPlans(shop)(movePlan(shop, params.id, 'CANCELLED')),
    ),
    'GET /recurring/runs': may('billing.read', ({ shop }) => sentRuns(shop)),
    'POST /recurring/runs/{id}/retry': may('billing.write', ({ shop, params }) =>
      retryRun(shop, params.id),
    ),
    'POST /recurring/runs/{id}/generate-draft': may('billing.write', ({ shop, params }) =>
      generateDraft(shop, params.id),
    ),
  },

  deeds: {
    'changed a repeating bill': [
      'POST /recurring/plans',
      'PATCH /recurring/plans/{id}',
      'POST /recurring/plans/{id}/pause',
      'POST /recurring/plans/{id}/resume',
      'POST /recurring/plans/{id}/cancel',
      'POST /recurring/runs/{id}/retry',
      'POST /recurring/runs/{id}/generate-draft',
    ],
  },
})
