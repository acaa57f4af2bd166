/*
 * Answers the calls about goods or money that a supplier has to give back: drafting a debit note,
 * issuing it, noting that less was allowed, cancelling and listing. The rules lie in the core
 * functions called here, which work on single rows. A note can have several rows, perhaps from
 * different bills, so each answer passes through `sent`, which gathers the rows of a note into
 * one.
 */
import { z } from 'zod'
import { keepInBooks } from '../../core/books/books'
import { confirmedReason } from '../../core/settings/confirmed'
import { supplierReturnSource } from '../../core/purchases/returnBooks'
import { allowLess } from '../../core/purchases/creditClaims'
import { notAllowed } from '../../core/purchases/notAllowed'
import { products } from '../../core/items/items'
import { purchaseBills } from '../../core/purchases/bills'
import {
  rowsOfNote,
  type SupplierReturn,
  supplierReturns,
  wholeNote,
} from '../../core/purchases/returns'
import { cancelReturn, draftReturn, issueReturn } from '../../core/purchases/sendBack'
import { area } from '../../frame/area'
import { paise, quantity, text } from '../../frame/input'
import { newestPage } from '../../frame/pages'
import type { Saved } from '../../frame/records'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

// Runs when the module is loaded, and hands the books their source of entries for supplier
// returns.
keepInBooks(supplierReturnSource)

/**
 * The quantity is needed even for a credit in money alone, where it is 0 and `amountPaise` says
 * how much.
 */
const goods = z.object({
  originalPurchaseBillId: z.string(),
  purchaseBillLineId: z.string(),
  quantity,
  amountPaise: paise.min(1).optional(),
  withoutGst: z.boolean().optional(),
  reason: text(120),
  serialNumbers: z.array(z.string().max(60)).max(1000).optional(),
})

/** By what a distributor knows the goods again. */
function packOf(shop: Shop, row: Saved<SupplierReturn>) {
  const { lines } = purchaseBills(shop).get(row.originalPurchaseBillId)
  // The line may not be found or may name no product. The fields are then null, and the note is
  // still sent.
  const line = lines.find(({ id }) => id === row.purchaseBillLineId)
  // An item without a unit of its own counts in PCS. Null is kept for lines that have no item at
  // all.
  const item = line?.productId ? products(shop).find(line.productId) : null
  return {
    batchNo: line?.batchNo ?? null,
    batchExpDate: row.batchExpDate ?? line?.batchExpDate ?? null,
    ownUnit: item ? (item.unit ?? 'PCS') : null,
  }
}

/** One batch of a note that has several, with the bill that it came on. */
function sentRow(shop: Shop, row: Saved<SupplierReturn>) {
  const { id, itemDescription, quantity, unit, unitFactor, totalPaise } = row
  const { billNumber } = purchaseBills(shop).get(row.originalPurchaseBillId)
  const goods = { id, itemDescription, quantity, unit, unitFactor, totalPaise }
  return { ...goods, billNumber, ...packOf(shop, row) }
}

/** The whole note. It bears the rates of the bills that it belongs to, so no rate has to be looked at again. */
function sent(
  shop: Shop,
  row: Saved<SupplierReturn>,
  all = rowsOfNote(shop, row),
  { ofNote } = notAllowed(shop),
) {
  // The id for the lost amount is taken without `row`, so it does not depend on which row was
  // asked for. A note of several rows lists them with a pack for each, while a single row has its
  // pack on the note itself.
  const { rows, ...note } = wholeNote(all, row)
  return {
    ...note,
    notAllowedPaise: ofNote(wholeNote(all).id),
    requiresReview: false,
    ...(rows.length > 1 ? { rows: rows.map((one) => sentRow(shop, one)) } : packOf(shop, row)),
  }
}

export const answers = area({
  module: 'purchases',
  answers: {
    'GET /debit-notes': may('purchases.read', ({ shop, query }) => {
      const where = { status: query.status, originalPurchaseBillId: query.purchaseBillId }
      const { items, pagination } = newestPage(query, supplierReturns(shop), where, 100)
      // A note stands there once, with the first of its rows that are asked for.
      const isAsked = ({ originalPurchaseBillId }: SupplierReturn): boolean =>
        !query.purchaseBillId || originalPurchaseBillId === query.purchaseBillId
      // Worked out once for the whole list and handed to each `sent`, which would otherwise do it
      // again for every note.
      const lost = notAllowed(shop)
      const debitNotes = items.flatMap((row) => {
        const rows = rowsOfNote(shop, row)
        // Say a note has row A from one bill and row B from another. Asked for the second bill, it
        // appears at B; without a bill it appears at A, and B gives nothing. A page can therefore
        // show fewer notes than the rows it fetched.
        return rows.find(isAsked)?.id === row.id ? sent(shop, row, rows, lost) : []
      })
      return { debitNotes, meta: pagination }
    }),
    'POST /debit-notes': may('purchases.write', ({ shop, body }) =>
      sent(shop, draftReturn(shop, body(goods))),
    ),
    'POST /debit-notes/{id}/issue': may('purchases.write', ({ shop, params }) =>
      sent(shop, issueReturn(shop, params.id)),
    ),
    'POST /debit-notes/{id}/allowed': may('purchases.write', ({ shop, params, body }) => {
      // Must come before `sent`, which reads the amounts not allowed afresh and so includes this
      // one.
      allowLess(shop, params.id, body(z.object({ amountPaise: paise })).amountPaise)
      return sent(shop, supplierReturns(shop).get(params.id))
    }),
    'POST /debit-notes/{id}/cancel': may('purchases.write', (call) => {
      const { shop, params } = call
      const isIssued = supplierReturns(shop).get(params.id).status === 'ISSUED'
      // Only an issued note has moved goods and money, so only there can a reason be demanded; a
      // draft goes without. This stands before the cancelling, so a refusal leaves the note as it
      // was.
      const reason = isIssued ? confirmedReason(call, 'cancel') : null
      return sent(shop, cancelReturn(shop, params.id, reason))
    }),
  },

  deeds: {
    'started a return to a supplier': ['POST /debit-notes'],
    'sent goods back to a supplier': ['POST /debit-notes/{id}/issue'],
    'noted what a supplier allowed for a return': ['POST /debit-notes/{id}/allowed'],
    'cancelled a return to a supplier': ['POST /debit-notes/{id}/cancel'],
  },
})
