/*
 * Declares what the server answers about lorry receipts, their branches, truck sheets and freight
 * bills. A handler names the right it asks for, reads its input through a schema where it takes
 * one, and leaves the work to the core modules; routes that write a receipt answer with
 * sentReceipt, the same form in which a single receipt is read. The shop comes with the call,
 * except on the public tracking page, where it is found from the path. Beside the routes stand the
 * words for what was done, the receipts that can be picked for a bill, and that page.
 */
import { canBeBilled } from '#/desks/transport/rules/freightPick'
import { z } from 'zod'
import { keepingScheme } from '#server/core/business/creditScheme'
import { checkSeen } from '#server/core/changes/edits'
import { originOf } from '#server/core/documents/originOf'
import { pdfOf } from '#server/core/papers/pdfOf'
import { branchReport } from '#server/core/transport/branchReport'
import { labelPaper } from '#server/core/transport/papers/labelPaper'
import { lrPaper, MOST_COPIES } from '#server/core/transport/papers/lrPaper'
import { truckPaper } from '#server/core/transport/papers/truckPaper'
import { readerOf } from '#server/core/parties/reader'
import { trackPage, trackPath } from '#server/core/transport/trackLink'
import { truckSheets } from '#server/core/transport/truckSheets'
import { day, readInput, wholeNumber } from '#server/frame/input'
import {
  changeReceipt,
  ewayNumber,
  linkEway,
  lorryReceipts,
  RECEIPT_INDEX,
  receiptChange,
  receiptInput,
  writeReceipt,
} from '#server/core/transport/lorryReceipts'
import {
  addBranch,
  branchChange,
  branchInput,
  changeBranch,
  lrBranches,
} from '#server/core/transport/branches'
import { followChange, freightBillInput, makeFreightBill } from '#server/core/transport/freightBill'
import { chooseFreight, freightChoice } from '#server/core/transport/freightService'
import { billedPartyOf } from '#server/core/transport/freightTax'
import { receiptPage, summaryOf } from '#server/core/transport/listReceipts'
import { changeProof, moveInput, moveReceipt, podInput } from '#server/core/transport/moveReceipt'
import { sentReceipt, sentReceipts } from '#server/core/transport/sentReceipts'
import { noteVersion } from '#server/core/changes/history'
import { seedLorryReceipts } from '#server/demo/seedLorryReceipts'
import * as reports from '#server/core/reports/trade/lorry'
import { tradeReports } from '#server/core/reports/trade/tradeReports'
import { area } from '#server/frame/area'
import { evenLater, evenLaterTold, may } from '#server/frame/rights'

/**
 * The trade reports are spread in first, so a route written out below them would win over one of
 * the same name. Each POST and PATCH route written out here appears again under deeds, spelt
 * exactly alike; a new one needs its line there too.
 */
export const answers = area({
  tables: RECEIPT_INDEX,
  seed: seedLorryReceipts,
  answers: {
    ...tradeReports(reports),

    'GET /consignment-notes': may('billing.read', ({ shop, query }) => {
      const { items, pagination } = receiptPage(shop, query)
      // The page is cut first, so only the receipts that are on it are made ready for sending.
      return { items: sentReceipts(shop, items), pagination }
    }),
    'GET /consignment-notes/summary': may('billing.read', ({ shop }) => summaryOf(shop)),
    'POST /consignment-notes': evenLater('billing.write', ({ shop, body }) =>
      sentReceipt(shop, writeReceipt(shop, body(receiptInput)).id),
    ),
    'GET /consignment-notes/{id}': may('billing.read', ({ shop, params }) =>
      sentReceipt(shop, params.id),
    ),
    'PATCH /consignment-notes/{id}': evenLater('billing.write', (call) => {
      const { shop, params, body, header } = call
      // This stands before the change, so a form opened on an older version is refused while
      // nothing has been written.
      checkSeen(shop, lorryReceipts(shop), params.id, header('X-Base-Version'))
      // Has to be read before changeReceipt, because the history and the freight bill both need
      // the old state to compare with.
      const before = lorryReceipts(shop).get(params.id)
      // moreWhy is not part of the receipt: it is taken off here, so that it does not reach
      // changeReceipt, and is handed to followChange.
      const { moreWhy, ...sent } = body(receiptChange)
      const after = changeReceipt(shop, params.id, sent)
      noteVersion(call, 'consignment_note', 'edit', after, { before })
      // Comes after the receipt is changed, as it needs both states.
      followChange(shop, before, after, moreWhy)
      // Looked up by its id once more, so the answer shows the receipt as it stands after all the
      // steps above.
      return sentReceipt(shop, params.id)
    }),
    'POST /consignment-notes/{id}/status': evenLaterTold(
      'billing.write',
      ({ shop, params, body }) =>
        sentReceipt(shop, moveReceipt(shop, params.id, body(moveInput)).id),
    ),
    'POST /consignment-notes/{id}/pod': may('billing.write', ({ shop, params, body }) =>
      sentReceipt(shop, changeProof(shop, params.id, body(podInput)).id),
    ),
    'POST /consignment-notes/{id}/eway': may('billing.write', (call) => {
      const { shop, params, body } = call
      // null is accepted as well as a number, but the key must be there: an empty body is refused
      // and not taken for null.
      const { ewayBillNo } = body(z.object({ ewayBillNo: ewayNumber.nullable() }))
      // As with a full change, the old state is kept before the number is linked, so the history
      // can show both.
      const before = lorryReceipts(shop).get(params.id)
      const after = linkEway(shop, params.id, ewayBillNo)
      noteVersion(call, 'consignment_note', 'edit', after, { before })
      return sentReceipt(shop, params.id)
    }),
    'POST /consignment-notes/{id}/link': may('billing.share', (call) => ({
      url: originOf(call) + trackPath(call.shop, call.params.id),
    })),
    'GET /consignment-notes/{id}/pdf': may('billing.read', ({ shop, params, query }) => {
      const copies = wholeNumber(query.copies, 1, MOST_COPIES)
      const receipt = lorryReceipts(shop).get(params.id)
      // Only exactly 'A5' gives the small sheet. A missing size, or another one such as 'a5',
      // prints on A4.
      return pdfOf(shop, lrPaper(shop, receipt, copies, query.size === 'A5' ? 'A5' : 'A4'))
    }),
    'GET /consignment-notes/{id}/labels': may('billing.read', ({ shop, params }) =>
      pdfOf(shop, labelPaper(shop, lorryReceipts(shop).get(params.id))),
    ),

    'GET /consignment-notes/truck-sheets': may('billing.read', ({ shop }) => truckSheets(shop)),
    'GET /consignment-notes/truck-sheets/pdf': may('billing.read', ({ shop, query }) =>
      pdfOf(shop, truckPaper(shop, query.vehicleNo ?? '')),
    ),

    'GET /consignment-notes/freight-service': may('billing.read', ({ shop }) =>
      freightChoice(shop),
    ),
    'POST /consignment-notes/freight-service': may('billing.write', ({ shop, body }) => {
      // The key must be sent, though its value may be null; leaving it out does not count as
      // choosing none.
      const { serviceItemId } = body(z.object({ serviceItemId: z.string().nullable() }))
      // The choice is passed as a function, so that it runs inside keepingScheme and not before
      // it.
      return keepingScheme(shop, () => chooseFreight(shop, serviceItemId))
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
    'GET /consignment-notes/branch-report': may('billing.read', ({ shop, query }) => ({
      items: branchReport(shop, readInput(z.object({ from: day, to: day }).partial(), query)),
    })),
  },

  deeds: {
    'wrote a lorry receipt': ['POST /consignment-notes'],
    'changed a lorry receipt': [
      'PATCH /consignment-notes/{id}',
      'POST /consignment-notes/{id}/eway',
    ],
    'moved a lorry receipt on': ['POST /consignment-notes/{id}/status'],
    'kept a proof of delivery': ['POST /consignment-notes/{id}/pod'],
    'made a link to a lorry receipt': ['POST /consignment-notes/{id}/link'],
    'changed the service of freight bills': ['POST /consignment-notes/freight-service'],
    'made a freight bill': ['POST /consignment-notes/freight-bill'],
    'changed the booking branches': [
      'POST /consignment-notes/branches',
      'PATCH /consignment-notes/branches/{id}',
    ],
  },

  nameables: {
    // Lists the receipts that a freight bill can be made from. The limit counts before canBeBilled
    // sifts them: if 300 of the newest 2000 without an invoice cannot be billed, 1700 are offered,
    // and older ones are not looked at. contactId is the party that billedPartyOf finds, which
    // need not be the consignor.
    lr_new: (shop) =>
      lorryReceipts(shop)
        // One that was paid for at the destination may never get a bill.
        .list({ where: { invoiceId: null }, newestFirst: true, limit: 2000 })
        .filter(canBeBilled)
        .map((lr) => ({ id: lr.id, label: lr.number, contactId: billedPartyOf(lr) })),
  },

  pages: {
    'GET /track/{shop}/{id}/{secret}': {
      async begin(call) {
        // Waiting for the reader is done here, so that the function returned below can build the
        // page without waiting.
        const reader = await readerOf(call)
        // Nobody is signed in here, so the shop, the receipt and the secret all come from the
        // path. trackPage gets the secret with the id and settles what may be shown.
        const { shop, id, secret } = call.params
        return () => trackPage(call.house.shop(shop), id, secret, reader)
      },
    },
  },
})
