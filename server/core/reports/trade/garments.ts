/*
 * Builds a clothing shop's reports: sales and stock by size and colour, profit by article or
 * supplier, and stock and sales by season and brand. Figures come per item from the profit, stock
 * and purchase modules or straight from stock_moves, and the item is looked up for its names. All
 * but the report by size then add the items up in Groups. Quantities are thousandths until
 * inQuantities, so shares are worked out before that step.
 */
import type { Saved } from '#server/frame/records'
import type { Shop } from '#server/frame/shop'
import { textOf } from '../../books/bills'
import type { Days } from '../../books/voucher'
import { profitOf } from '../../figures/profit'
import { type Product, products } from '../../items/items'
import { openPurchases } from '../../purchases/bills'
import { IS_SOLD } from '../../stock/soldMoves'
import { signedMillis } from '../../stock/stock'
import { ageingReport } from '../../stock/stockReports'
import { heldItems } from '../../stock/stockWorth'
import { Groups, inQuantities, percent, type Report, type Row, table } from './table'

/** An item that comes in sizes goes by the name that all of them have. */
function articleOf(shop: Shop, item: Saved<Product>): string {
  // A parent that is not found leaves the item under its own name.
  const parent = item.parentProductId ? products(shop).find(item.parentProductId) : null
  return (parent ?? item).name
}

const sizeOf = (shop: Shop, item: Saved<Product>): Row => ({
  article: articleOf(shop, item),
  size: textOf(item['variantSize']),
  colour: textOf(item['variantColour']),
})

/**
 * A colour alone is enough: it is looked at where the size gives null.
 */
const hasSize = (item: Product): boolean =>
  Boolean(textOf(item['variantSize']) ?? textOf(item['variantColour']))

export const variantSales: Report = (shop, { days, view }) => {
  if (view === 'sales') {
    // The key of each row is the item's id. Rows whose item is not found, or has neither size nor
    // colour, drop out, so the sum can be lower than all sales of the days.
    const rows = profitOf(shop, days, 'item').rows.flatMap(({ key, millis, salesPaise }) => {
      const item = products(shop).find(key)
      return item && hasSize(item)
        ? { ...sizeOf(shop, item), sold: millis, beforeGstPaise: salesPaise }
        : []
    })
    return table({
      columns: ['article', 'size', 'colour', 'sold', 'beforeGstPaise'],
      rows: inQuantities(rows),
      sums: ['beforeGstPaise'],
    })
  }
  // The stock view keeps every held item with a size or colour; any other view keeps only those at
  // zero or below.
  const rows = heldItems(shop)
    .filter(({ item, millis }) => hasSize(item) && (view === 'stock' || millis <= 0))
    .map(({ item, millis }) => ({ ...sizeOf(shop, item), inStock: millis }))
  return table({ columns: ['article', 'size', 'colour', 'inStock'], rows: inQuantities(rows) })
}

/** The profit of all items in other groups; the total stays the same. */
function profitBy(
  shop: Shop,
  days: Days,
  column: 'article' | 'supplier',
  nameOf: (item: Saved<Product> | null, name: string) => string,
) {
  const groups = new Groups(column)
  // No row is skipped, which is what keeps the total. For an item that is not found nameOf gets
  // null and must still give a name, if only an empty one.
  for (const row of profitOf(shop, days, 'item').rows) {
    const { key, label, salesPaise, costPaise, profitPaise } = row
    groups.add({
      [column]: nameOf(products(shop).find(key), label),
      beforeGstPaise: salesPaise,
      costPaise,
      profitPaise,
    })
  }
  // The margin is taken from the sums of a group, not averaged over its items: profits of 20 on
  // 100 and 30 on 300 make 50 on 400, not the mean of two margins.
  return table({
    columns: [column, 'beforeGstPaise', 'costPaise', 'profitPaise', 'margin'],
    rows: groups.rows('profitPaise').map((row) => ({
      ...row,
      margin: percent(row.profitPaise, row.beforeGstPaise),
    })),
    sums: ['beforeGstPaise', 'costPaise', 'profitPaise'],
  })
}

export const garArticleProfit: Report = (shop, { days }) =>
  profitBy(shop, days, 'article', (item, name) => (item ? articleOf(shop, item) : name))

/** Goods count for the supplier who brought them last. */
export const garSupplierMargin: Report = (shop, { days }) => {
  // The first purchase that names an item wins, so this is the last supplier only as long as
  // openPurchases gives the newest first. Items that no open purchase names are grouped under the
  // empty name.
  const supplierOf = new Map<string, string>()
  for (const { vendorName, lines } of openPurchases(shop)) {
    for (const { productId } of lines) {
      if (productId && !supplierOf.has(productId)) supplierOf.set(productId, vendorName)
    }
  }
  return profitBy(shop, days, 'supplier', (item) => (item && supplierOf.get(item.id)) ?? '')
}

const collectionOf = (item: Product): Row => ({
  season: textOf(item['season']),
  brand: textOf(item['brand']),
})

/** What lies there by season and brand, and how much of it for long. */
export const garStockAge: Report = (shop) => {
  // Only the 90+ bucket counts as old; an item without it, or with a quantity that cannot be read,
  // has none.
  const old = new Map(
    ageingReport(shop).items.map(({ productId, buckets }) => [
      productId,
      signedMillis(buckets['90+']?.quantity ?? '') ?? 0,
    ]),
  )
  const groups = new Groups('season', 'brand')
  for (const { item, millis } of heldItems(shop)) {
    // Stock below zero would eat into what other items of the same season and brand have.
    if (millis <= 0) continue
    groups.add({ ...collectionOf(item), inStock: millis, oldStock: old.get(item.id) ?? 0 })
  }
  return table({
    columns: ['season', 'brand', 'inStock', 'oldStock'],
    rows: inQuantities(groups.rows('oldStock')),
  })
}

/** How much of what was there, and of what came, was sold. */
export const garSellThrough: Report = (shop, { days }) => {
  // One pass over all moves up to the last day: those before the first day net to the opening
  // stock, later ones count as arrived or sold by their type. Sales are stored below zero, hence
  // the minus; RETURN_IN lowers what was sold, as RETURN_OUT lowers what arrived.
  const moved = shop.rows<{ productId: string; before: number; arrived: number; sold: number }>(
    `SELECT product_id AS productId,
       sum(iif(moved_on < :from, millis, 0)) AS before,
       sum(iif(moved_on >= :from AND type IN ('OPENING', 'PURCHASE', 'RETURN_OUT'), millis, 0)) AS arrived,
       sum(iif(moved_on >= :from AND type IN ('SALE', 'RETURN_IN') AND ${IS_SOLD}, -millis, 0)) AS sold
     FROM stock_moves WHERE business_id = :business AND moved_on <= :to GROUP BY product_id`,
    { from: days.from, to: days.to },
  )
  const groups = new Groups('season', 'brand')
  for (const { productId, before, arrived, sold } of moved) {
    const item = products(shop).find(productId)
    if (item) groups.add({ ...collectionOf(item), before, arrived, sold })
  }
  // With 10 there before, 30 arrived and 12 sold, the share is 12 of 40. It is worked out per
  // group, after the items are added up.
  const rows = groups.rows('sold').map((row) => ({
    ...row,
    soldShare: percent(row.sold, Number(row.before) + Number(row.arrived)),
  }))
  return table({
    columns: ['season', 'brand', 'before', 'arrived', 'sold', 'soldShare'],
    rows: inQuantities(rows),
  })
}
