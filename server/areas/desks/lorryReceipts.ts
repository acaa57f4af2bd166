/*
 * Answers the requests on consignment notes: listing, writing, changing, status, proof, e-way
 * number, freight bills and branches. A key is a method and a path, and its handler runs behind
 * the right given to may(): billing.read for GET, billing.write for POST and PATCH. A handler
 * reads the body through a schema and hands the result to a core function. Where a receipt was
 * written or changed, the reply comes from sentReceipt, which takes the id and not the changed
 * record.
 */
import { z } from 'zod'
import {
  changeReceipt,
  ewayNumber,
  linkEway,
  RECEIPT_INDEX,
  receiptInput,
  writeReceipt,
} from '../../core/transport/lorryReceipts'
import {
  addBranch,
  branchChange,
  branchInput,
  changeBranch,
  lrBranches,
} from '../../core/transport/branches'
import { freightBillInput, makeFreightBill, renewDraft } from '../../core/transport/freightBill'
import { chooseFreight, freightChoice } from '../../core/transport/freightService'
import { receiptPage, summaryOf } from '../../core/transport/listReceipts'
import { changeProof, moveInput, moveReceipt, podInput } from '../../core/transport/moveReceipt'
import { sentReceipt, sentReceipts } from '../../core/transport/sentReceipts'
import { area } from '../../frame/area'
import { may } from '../../frame/rights'

export const answers = area({
  ownKinds: ['consignmentNote'],
  tables: RECEIPT_INDEX,
  answers: {
    'GET /consignment-notes': may('billing.read', ({ shop, query }) => {
      // Paging comes first, so sentReceipts works on the items of this page alone, and pagination
      // goes out as receiptPage gave it.
      const { items, pagination } = receiptPage(shop, query)
      return { items: sentReceipts(shop, items), pagination }
    }),
    'GET /consignment-notes/summary': may('billing.read', ({ shop }) => summaryOf(shop)),
    'POST /consignment-notes': may('billing.write', ({ shop, body }) =>
      sentReceipt(shop, writeReceipt(shop, body(receiptInput)).id),
    ),
    'GET /consignment-notes/{id}': may('billing.read', ({ shop, params }) =>
      sentReceipt(shop, params.id),
    ),
    'PATCH /consignment-notes/{id}': may('billing.write', ({ shop, params, body }) => {
      // The inner call runs first, and renewDraft works on what changeReceipt returns. The reply
      // is read after both.
      renewDraft(shop, changeReceipt(shop, params.id, body(receiptInput)))
      return sentReceipt(shop, params.id)
    }),
    'POST /consignment-notes/{id}/status': may('billing.write', ({ shop, params, body }) =>
      sentReceipt(shop, moveReceipt(shop, params.id, body(moveInput)).id),
    ),
    'POST /consignment-notes/{id}/pod': may('billing.write', ({ shop, params, body }) =>
      sentReceipt(shop, changeProof(shop, params.id, body(podInput)).id),
    ),
    'POST /consignment-notes/{id}/eway': may('billing.write', ({ shop, params, body }) => {
      // The number may be null, so linkEway gets either a number that ewayNumber accepts or null.
      const { ewayBillNo } = body(z.object({ ewayBillNo: ewayNumber.nullable() }))
      linkEway(shop, params.id, ewayBillNo)
      return sentReceipt(shop, params.id)
    }),

    'GET /consignment-notes/freight-service': may('billing.read', ({ shop }) =>
      freightChoice(shop),
    ),
    'POST /consignment-notes/freight-service': may('billing.write', ({ shop, body }) => {
      // The key must be present: null fits the schema, a body without serviceItemId does not. Any
      // string passes as an id here, so this line does not tell whether such an item exists.
      const { serviceItemId } = body(z.object({ serviceItemId: z.string().nullable() }))
      return chooseFreight(shop, serviceItemId)
    }),
    'POST /consignment-notes/freight-bill': may('billing.write', ({ shop, body }) =>
      makeFreightBill(shop, body(freightBillInput).ids),
    ),

    'GET /consignment-notes/branches': may('billing.read', ({ shop }) => ({
      items: lrBranches(shop).list(),
    })),
    'POST /consignment-notes/branches': may('billing.write', ({ shop, body }) =>
      addBranch(shop, body(branchInput)),
    ),
    'PATCH /consignment-notes/branches/{id}': may('billing.write', ({ shop, params, body }) =>
      changeBranch(shop, params.id, body(branchChange)),
    ),
  },
})
