/*
 * Connects the job-work routes to the core code that keeps challans, prepares the ITC-04 return
 * and bills what was sold at the job worker's place. The handlers check the input, call one core
 * function and, for changes to a challan, answer with its detail read afresh. Reading needs
 * inventory.read and most changes need inventory.write, with two exceptions: making a bill asks
 * for a billing right, and moving the due day is kept to certain roles.
 */
import {
  addEntry,
  cancelChallan,
  challanDetail,
  challanInput,
  declarePlace,
  entryInput,
  extendDue,
  extendInput,
  listChallans,
  liveChallan,
  sendGoods,
  voidEntry,
} from '../../core/jobwork/challans'
import { itc04Asked, itc04Data, itc04File } from '../../core/jobwork/itc04'
import { challanPaper } from '../../core/jobwork/paper'
import { billSale, saleAsked } from '../../core/jobwork/soldThere'
import { cancelInput } from '../../core/factory/inputs'
import { seedFactory } from '../../demo/seedFactory'
import { area } from '../../frame/area'
import { readInput } from '../../frame/input'
import { may, only } from '../../frame/rights'

/**
 * The return and its CSV read their query through the same itc04Asked, so both take the same year
 * and period. The bill route passes on the challan that liveChallan finds, not the bare id, and
 * answers with the id of the invoice instead of the challan.
 */
export const answers = area({
  seed: seedFactory,
  answers: {
    'GET /manufacturing/jobwork': may('inventory.read', ({ shop, query }) =>
      listChallans(shop, query.status),
    ),
    'GET /manufacturing/jobwork/itc04': may('inventory.read', ({ shop, query }) =>
      itc04Data(shop, readInput(itc04Asked, query)),
    ),
    'GET /manufacturing/jobwork/itc04/csv': may('inventory.read', ({ shop, query }) =>
      itc04File(shop, readInput(itc04Asked, query)),
    ),
    'GET /manufacturing/jobwork/{id}': may('inventory.read', ({ shop, params }) =>
      challanDetail(shop, params.id),
    ),
    'GET /manufacturing/jobwork/{id}/pdf': may('inventory.read', ({ shop, params }) =>
      challanPaper(shop, params.id),
    ),

    'POST /manufacturing/jobwork': may('inventory.write', ({ shop, body }) =>
      challanDetail(shop, sendGoods(shop, body(challanInput)).id),
    ),
    'POST /manufacturing/jobwork/{id}/entries': may('inventory.write', ({ shop, params, body }) => {
      addEntry(shop, params.id, body(entryInput))
      // The detail is read after the entry is added, so the quantities returned, sold and left
      // already include it.
      return challanDetail(shop, params.id)
    }),
    'POST /manufacturing/jobwork/{id}/entries/{entryId}/void': may(
      'inventory.write',
      ({ shop, params, body }) => {
        // Voiding an entry and cancelling a challan share one input, of which the reason is handed
        // on.
        voidEntry(shop, params.id, params.entryId, body(cancelInput).reason)
        return challanDetail(shop, params.id)
      },
    ),
    'POST /manufacturing/jobwork/{id}/entries/{entryId}/bill': may(
      'billing.write',
      ({ shop, params, body }) => ({
        invoiceId: billSale(shop, liveChallan(shop, params.id), params.entryId, body(saleAsked)),
      }),
    ),
    'POST /manufacturing/jobwork/{id}/declare-place': may('inventory.write', ({ shop, params }) => {
      declarePlace(shop, params.id)
      return challanDetail(shop, params.id)
    }),
    'POST /manufacturing/jobwork/{id}/extend': only(['owner', 'admin'], (call) => {
      // Only an owner or admin may do this, as a later day also puts off the point at which goods
      // not back count as sold.
      const { shop, params, body } = call
      extendDue(shop, params.id, body(extendInput))
      return challanDetail(shop, params.id)
    }),
    'POST /manufacturing/jobwork/{id}/cancel': may('inventory.write', ({ shop, params, body }) => {
      cancelChallan(shop, params.id, body(cancelInput).reason)
      // Read after the cancelling, so the answer shows the challan as it now stands.
      return challanDetail(shop, params.id)
    }),
  },

  deeds: {
    'wrote a job-work challan': ['POST /manufacturing/jobwork'],
    'noted what became of goods at a job worker': ['POST /manufacturing/jobwork/{id}/entries'],
    'made the bill of goods sold at a job worker’s place': [
      'POST /manufacturing/jobwork/{id}/entries/{entryId}/bill',
    ],
    'took back an entry of job work': ['POST /manufacturing/jobwork/{id}/entries/{entryId}/void'],
    'declared a job worker’s place': ['POST /manufacturing/jobwork/{id}/declare-place'],
    'moved the day by which goods must be back': ['POST /manufacturing/jobwork/{id}/extend'],
    'cancelled a job-work challan': ['POST /manufacturing/jobwork/{id}/cancel'],
  },
})
