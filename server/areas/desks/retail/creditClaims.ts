/*
 * Six routes under two prefixes share three handlers, so a change to one handler changes both
 * trades. Listing needs purchases.read; adding or removing a receipt needs purchases.write.
 */
import { z } from 'zod'
import {
  addCreditReceipt,
  CREDIT_MODES,
  creditClaims,
  removeCreditReceipt,
} from '#server/core/purchases/creditClaims'
import { area } from '#server/frame/area'
import { paise, someWords } from '#server/frame/input'
import { may } from '#server/frame/rights'

/**
 * The minimum of 1 paisa keeps out zero and negative receipts.
 */
const receipt = z.object({
  amountPaise: paise.min(1),
  mode: z.enum(CREDIT_MODES),
  reference: someWords(64),
})

/**
 * Only the exact text 'false' turns the open filter off: a missing value, or ?open=no, still
 * passes true.
 */
const claims = may('purchases.read', ({ shop, query }) =>
  creditClaims(shop, query.open !== 'false'),
)
const add = may<'{id}'>('purchases.write', ({ shop, params, body }) =>
  addCreditReceipt(shop, params.id, body(receipt)),
)
/**
 * The id is that of a receipt here, while in add it is that of the claim.
 */
const remove = may<'{id}'>('purchases.write', ({ shop, params }) =>
  removeCreditReceipt(shop, params.id),
)

/** What distributors owe for goods that went back; a medical shop and a parts shop ask the same. */
export const answers = area({
  module: 'purchases',
  answers: {
    'GET /pharmacy/credit-claims': claims,
    'POST /pharmacy/credit-claims/{id}/receipts': add,
    'DELETE /pharmacy/credit-claims/receipts/{id}': remove,
    'GET /auto/credit-claims': claims,
    'POST /auto/credit-claims/{id}/receipts': add,
    'DELETE /auto/credit-claims/receipts/{id}': remove,
  },

  deeds: {
    'noted a credit from a distributor': [
      'POST /pharmacy/credit-claims/{id}/receipts',
      'POST /auto/credit-claims/{id}/receipts',
    ],
    'removed a credit from a distributor': [
      'DELETE /pharmacy/credit-claims/receipts/{id}',
      'DELETE /auto/credit-claims/receipts/{id}',
    ],
  },
})
