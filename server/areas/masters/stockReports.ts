/*
 * Answers the questions about what stock is worth, which batches are expiring and how goods move.
 * The handlers settle rights and query values and leave the figures to the core modules. Cost is
 * guarded in two ways: the reports ask for reports.read as a whole, while the batch lists open
 * with inventory.read and blank the value for those without the other right.
 */
import { expiringGoods } from '../../core/stock/expiryDesk'
import {
  ageingReport,
  lossReport,
  movementReport,
  overstockReport,
} from '../../core/stock/stockReports'
import { costsToday, stockWorth, stockWorthRows } from '../../core/stock/stockWorth'
import { signedMillis } from '../../core/stock/stock'
import { area } from '../../frame/area'
import { wholeNumber } from '../../frame/input'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/** A batch is near its end this many days before. */
const NEAR_DAYS = 30

/**
 * Near and expired batches come from one list, split by its expired flag, so a batch lands in
 * exactly one of the two. Without the right to see costs valuePaise is null, which keeps hidden
 * apart from a value of nought.
 */
function batchRows(shop: Shop, isExpired: boolean, showsCosts: boolean) {
  const costOf = costsToday(shop)
  return expiringGoods(shop, NEAR_DAYS)
    .filter(({ expired }) => expired === isExpired)
    .map(({ key, item, batchNo, expDate, quantityInStock, daysLeft }) => ({
      batchId: key,
      productId: item.id,
      product: item.name,
      batchNo,
      expDate,
      quantityInStock,
      daysLeft,
      valuePaise: showsCosts ? costOf(item.id, signedMillis(quantityInStock) ?? 0) : null,
    }))
}

export const answers = area({
  answers: {
    'GET /inventory-items/stock-value': may('inventory.read', ({ shop, query }) => {
      const { valued, ...worth } = stockWorth(shop, {
        basis: query.basis === 'sale' ? 'sale' : 'purchase',
        withGst: query.withGst === 'true',
      })
      return query.rows === 'true'
        ? { ...worth, items: stockWorthRows(valued), itemsTruncated: false }
        : worth
    }),

    'GET /inventory/batches/summary': may('inventory.read', ({ shop }) => {
      const batches = expiringGoods(shop, NEAR_DAYS)
      const expired = batches.filter((batch) => batch.expired).length
      // The list holds both kinds, so near expiry is what remains: of 7 batches with 2 expired, 5
      // are near.
      return { nearExpiry: batches.length - expired, expired }
    }),
    'GET /inventory/batches/near-expiry': may('inventory.read', ({ shop, can }) => ({
      items: batchRows(shop, false, can('reports.read')),
    })),
    'GET /inventory/batches/expired': may('inventory.read', ({ shop, can }) => ({
      items: batchRows(shop, true, can('reports.read')),
    })),

    // All of these tell what the shop pays for its goods.
    'GET /inventory/reports/losses': may('reports.read', ({ shop, query: { from, to } }) =>
      lossReport(shop, { ...(from && { from }), ...(to && { to }) }),
    ),
    'GET /inventory/reports/ageing': may('reports.read', ({ shop }) => ageingReport(shop)),
    'GET /inventory/reports/movement': may('reports.read', ({ shop, query }) =>
      movementReport(shop, wholeNumber(query.days, 90, 3650)),
    ),
    'GET /inventory/reports/overstock': may('reports.read', ({ shop }) => overstockReport(shop)),
  },
})
