/*
 * Answers the requests of the mill: weighbridge slips, the recovery worked out over a span of
 * days, and jobs of grinding grain. Slips and recovery go by the inventory rights, grinding jobs
 * by the billing rights. A change hands the checked body to a core function and sends its result
 * through sentSlip or sentGrinding, so the lists aside, a slip or job leaves in one shape
 * whichever step changed it. The routes for paper return what slipPaper and grindingPaper make.
 */
import { languageOf } from '#/i18n/languageOf'
import { cancelInput } from '../../core/factory/inputs'
import { daysAsked } from '../../core/factory/daysAsked'
import {
  billedByHand,
  createGrinding,
  grindBills,
  grindingList,
  grindInput,
  grindStep,
  sentGrinding,
  stepGrinding,
} from '../../core/mill/grinding'
import { grindingPaper, slipPaper } from '../../core/mill/papers'
import { recoveryOf } from '../../core/mill/recovery'
import {
  cancelSlip,
  createSlip,
  sentSlip,
  slipInput,
  slipList,
  weighInput,
  weighSlip,
} from '../../core/mill/slips'
import { seedMill } from '../../demo/seedMill'
import { area } from '../../frame/area'
import { may } from '../../frame/rights'

/**
 * The two pdf routes give may a third argument: the function in the middle reads the language from
 * the query, and its result reaches the last function as the second parameter. The bill route
 * wraps its single id in a list, because grindBills.make takes several jobs, and returns just the
 * invoice id. The billed route makes no call to grindBills and answers with the job instead. Deeds
 * repeat the route keys exactly; status and billed share one.
 */
export const answers = area({
  answers: {
    'GET /manufacturing/mill/slips': may('inventory.read', ({ shop, query }) =>
      slipList(shop, query.direction),
    ),
    'POST /manufacturing/mill/slips': may('inventory.write', ({ shop, body }) =>
      sentSlip(shop, createSlip(shop, body(slipInput))),
    ),
    'POST /manufacturing/mill/slips/{id}/weigh': may('inventory.write', ({ shop, params, body }) =>
      sentSlip(shop, weighSlip(shop, params.id, body(weighInput).kg)),
    ),
    'POST /manufacturing/mill/slips/{id}/cancel': may('inventory.write', ({ shop, params, body }) =>
      sentSlip(shop, cancelSlip(shop, params.id, body(cancelInput).reason)),
    ),
    'GET /manufacturing/mill/slips/{id}/pdf': may(
      'inventory.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) => slipPaper(shop, params.id, language),
    ),
    'GET /manufacturing/mill/recovery': may('inventory.read', ({ shop, query }) => ({
      items: recoveryOf(shop, daysAsked(shop, query)),
    })),
    'GET /manufacturing/mill/grinds': may('billing.read', ({ shop, query }) =>
      grindingList(shop, query.status),
    ),
    'POST /manufacturing/mill/grinds': may('billing.write', ({ shop, body }) =>
      sentGrinding(shop, createGrinding(shop, body(grindInput))),
    ),
    'POST /manufacturing/mill/grinds/{id}/status': may('billing.write', ({ shop, params, body }) =>
      sentGrinding(shop, stepGrinding(shop, params.id, body(grindStep))),
    ),
    'POST /manufacturing/mill/grinds/{id}/bill': may('billing.write', ({ shop, params }) => ({
      invoiceId: grindBills.make(shop, [params.id]).id,
    })),
    'POST /manufacturing/mill/grinds/{id}/billed': may('billing.write', ({ shop, params }) =>
      sentGrinding(shop, billedByHand(shop, params.id)),
    ),
    'GET /manufacturing/mill/grinds/{id}/pdf': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) => grindingPaper(shop, params.id, language),
    ),
  },

  deeds: {
    'made a weighbridge slip': ['POST /manufacturing/mill/slips'],
    'weighed a truck again': ['POST /manufacturing/mill/slips/{id}/weigh'],
    'cancelled a weighbridge slip': ['POST /manufacturing/mill/slips/{id}/cancel'],
    'took in grain to grind': ['POST /manufacturing/mill/grinds'],
    'changed a grinding job': [
      'POST /manufacturing/mill/grinds/{id}/status',
      'POST /manufacturing/mill/grinds/{id}/billed',
    ],
    'made the bill of a grinding job': ['POST /manufacturing/mill/grinds/{id}/bill'],
  },

  seed: seedMill,
})
