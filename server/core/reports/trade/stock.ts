/*
 * Lists stock in two ways, batch by batch and place by place. Both reports start from the stocked
 * items, spread each into a row per batch or per place, and leave out rows whose quantity is nil,
 * while quantities below zero stay in.
 */
import { TRADE_WORDS } from '#/books/reports/rules/tradeColumns'
import { godowns, placesOf } from '../../stock/godowns'
import { stockedItems } from '../../items/items'
import { batchesOf } from '../../stock/pieces'
import { signedMillis, signedQuantity } from '../../stock/stock'
import { type Report, table } from './table'

export const batchStock: Report = (shop) => {
  const withBatches = shop.rows<{ id: string }>(
    'SELECT DISTINCT product_id AS id FROM stock_batches WHERE business_id = :business',
  )
  // Items without a single batch are dropped by this set, so batchesOf is not called for them.
  const known = new Set(withBatches.map(({ id }) => id))
  return table({
    columns: ['item', 'batchNo', 'expiresOn', 'inStock'],
    rows: stockedItems(shop)
      .filter(({ id }) => known.has(id))
      .flatMap(({ id, name }) =>
        batchesOf(shop, id)
          .filter(({ quantityInStock }) => signedMillis(quantityInStock) !== 0)
          .map(({ batchNo, expDate, quantityInStock }) => ({
            item: name,
            batchNo,
            expiresOn: expDate,
            inStock: quantityInStock,
          })),
      ),
  })
}

export const stockByPlace: Report = (shop) => {
  const places = placesOf(shop)
  const nameOf = new Map(
    godowns(shop)
      .list()
      .map(({ id, name }) => [id, name] as const),
  )
  // The key 'road' is no godown and gets its own words. A place that the list of godowns lacks
  // keeps its row under an empty name, so its stock does not vanish from the report.
  return table({
    columns: ['item', 'place', 'inStock'],
    rows: stockedItems(shop).flatMap(({ id, name }) =>
      [...(places.get(id) ?? [])]
        .filter(([, millis]) => millis !== 0)
        .map(([place, millis]) => ({
          item: name,
          place: place === 'road' ? TRADE_WORDS.onTheRoad : (nameOf.get(place) ?? ''),
          inStock: signedQuantity(millis),
        })),
    ),
  })
}
