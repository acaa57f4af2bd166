/*
 * Follows wholesale goods from packing to delivery: bales are saved, sent off together under one
 * lrNo, and marked as delivered, and lists and files are drawn from them. Reading needs
 * billing.read and each change needs billing.write. The handlers only check input and pass it on,
 * so the rules on which bale may be changed, cancelled or delivered belong in the core functions.
 */
import { z } from 'zod'
import { daysAsked } from '#server/core/figures/periods'
import { lrBookFile, packingListFile } from '#server/core/garments/baleFiles'
import {
  cancelBale,
  deliverBale,
  dispatchBales,
  listBales,
  saveBale,
} from '#server/core/garments/bales'
import { dispatchByGodown, lrBook } from '#server/core/garments/lrBook'
import { fileAsked } from '#server/core/reports/askedFile'
import { area } from '#server/frame/area'
import { quantity, readInput, text } from '#server/frame/input'
import { may } from '#server/frame/rights'

/**
 * Serves both a new bale and a changed one, so a change sends the lines in full. A line may do
 * without a product but not without a description. The quantity is compared as a number: '0.5'
 * passes, while '0' and '0.00' are refused. An empty bale is refused too.
 */
const baleInput = z.object({
  contactId: z.string().optional(),
  invoiceId: z.string().optional(),
  godownId: z.string().optional(),
  notes: text(300).optional(),
  lines: z
    .array(
      z.object({
        productId: z.string().nullish(),
        description: text(300),
        quantity: quantity.refine((sent) => Number(sent) > 0, 'Type a quantity above zero.'),
        unit: text(20),
      }),
    )
    .min(1)
    .max(500),
})

/**
 * One call carries one lrNo for all its bales, from 1 to 500, so bales that travel under different
 * numbers need separate calls. Repeated ids are not filtered out here.
 */
const dispatchInput = z.object({
  baleIds: z.array(z.string()).min(1).max(500),
  lrNo: text(40),
  transporterName: text(140).optional(),
  vehicleNo: text(20).optional(),
  godownId: z.string().optional(),
})

/**
 * A request without a status lists OPEN. The default fills in only for a missing value; a misspelt
 * status is refused rather than read as OPEN.
 */
const ofStatus = z.enum(['OPEN', 'PACKED', 'DISPATCHED', 'DELIVERED']).default('OPEN')

/** Goods in bales, on their way to buyers. */
export const answers = area({
  answers: {
    'GET /garments/wholesale/bales': may('billing.read', ({ shop, query }) => ({
      items: listBales(shop, readInput(ofStatus, query.status)),
    })),
    'POST /garments/wholesale/bales': may('billing.write', ({ shop, body }) =>
      saveBale(shop, null, body(baleInput)),
    ),
    'PUT /garments/wholesale/bales/{id}': may('billing.write', ({ shop, params, body }) =>
      saveBale(shop, params.id, body(baleInput)),
    ),
    'DELETE /garments/wholesale/bales/{id}': may('billing.write', ({ shop, params }) =>
      cancelBale(shop, params.id),
    ),
    'POST /garments/wholesale/bales/{id}/delivered': may('billing.write', ({ shop, params }) =>
      deliverBale(shop, params.id),
    ),
    'POST /garments/wholesale/bales/dispatch': may('billing.write', ({ shop, body }) =>
      dispatchBales(shop, body(dispatchInput)),
    ),
    'GET /garments/wholesale/bales/{id}/packing-list': may(
      'billing.read',
      async ({ shop, params, query }) =>
        packingListFile(shop, params.id, await fileAsked(shop, query)),
      (_, file) => file,
    ),

    'GET /garments/wholesale/lr-book': may('billing.read', ({ shop, query }) =>
      lrBook(shop, daysAsked(query, shop.db.now()), query.transporter),
    ),
    'GET /garments/wholesale/lr-book/export': may(
      'billing.read',
      async ({ shop, query }) => lrBookFile(shop, await fileAsked(shop, query)),
      (_, file) => file,
    ),
    'GET /garments/wholesale/dispatch-by-godown': may('billing.read', ({ shop, query }) => ({
      items: dispatchByGodown(shop, daysAsked(query, shop.db.now())),
    })),
  },

  deeds: {
    'packed a bale': ['POST /garments/wholesale/bales', 'PUT /garments/wholesale/bales/{id}'],
    'cancelled a bale': ['DELETE /garments/wholesale/bales/{id}'],
    'marked a bale as delivered': ['POST /garments/wholesale/bales/{id}/delivered'],
    'sent bales to their buyers': ['POST /garments/wholesale/bales/dispatch'],
  },
})
