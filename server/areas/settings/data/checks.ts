/*
 * Answers with findings about the whole shop's books, handing findingsIn the caller's rights along
 * with the data.
 */
import { findingsIn } from '#server/core/books/dataChecks'
import { area } from '#server/frame/area'
import { may } from '#server/frame/rights'

export const answers = area({
  answers: {
    'GET /data/verify': may(
      ['billing.read', 'catalog.read', 'purchases.read', 'inventory.read', 'accounting.read'],
      ({ shop, can }) => ({ findings: findingsIn(shop.whole, can) }),
    ),
  },
})
