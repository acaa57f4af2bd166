/*
 * Boils lots, sales and pattis down to the counts and sums of one desk. Nothing is kept: each call
 * reads the shop again, and "today" is fixed once as the Indian calendar day, so arrivals and
 * older sales are split at the same midnight.
 */
import { indiaDay } from '#/billing/indiaDay'
import { canSellLot } from '#/desks/mandi/rules/lotRules'
import type { MandiSummary } from '#/desks/mandi/types/bills'
import type { Shop } from '../../frame/shop'
import { waitsForPatti } from './listLots'
import { lotsWhere, withSales } from './lots'
import { duePattis } from './pattis'
import { findSales } from './saleList'

/** The desk in a few figures: what came today, and what still waits for somebody. */
export function mandiSummary(shop: Shop): MandiSummary {
  const today = indiaDay(shop.db.now())
  // A cancelled lot never counts, and bags carried over from another lot did not arrive today.
  const arrived = lotsWhere(shop, { day: today }).filter(
    ({ cancelReason, carriedFromLotId }) => cancelReason === null && carriedFromLotId === null,
  )
  const unbilled = findSales(shop, { state: 'unbilled' })
  // Days compare as text because they are written year first.
  const earlier = unbilled.filter(({ saleDate }) => saleDate < today)
  const due = duePattis(shop)
  // Both lot counts at the end are taken from these states of the open lots.
  const states = withSales(shop, lotsWhere(shop, { end: 'OPEN' })).map(({ state }) => state)
  return {
    arrivalsToday: {
      lots: arrived.length,
      bags: arrived.reduce((sum, { bags }) => sum + bags, 0),
    },
    unbilled: {
      valuePaise: unbilled.reduce((sum, { amountPaise }) => sum + amountPaise, 0),
      sales: unbilled.length,
      buyers: new Set(unbilled.map(({ contactId }) => contactId)).size,
      earlierSales: earlier.length,
      // The newest comes first.
      oldestDay: unbilled.at(-1)?.saleDate ?? null,
    },
    pattisToPay: {
      duePaise: due.reduce((sum, { duePaise }) => sum + duePaise, 0),
      count: due.length,
    },
    lotsToSell: states.filter(canSellLot).length,
    lotsToSettle: states.filter(waitsForPatti).length,
  }
}
