/*
 * Prepares drafts about goods: what to buy from each supplier, and which goods on suppliers' bills
 * should become items. It only reads the shop and returns the drafts; draftWork stores them and
 * matches them with earlier ones by their about. That key must therefore come out the same on each
 * run, or a waiting draft would be removed as done.
 */
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import type { Shop } from '#server/frame/shop'
import { products } from '../../items/items'
import { namesIn } from '../../items/otherNames'
import { openPurchases } from '../../purchases/bills'
import { orderProgress, purchaseOrders } from '../../purchases/orders'
import { lastBought, reorderSuggestions } from '../../purchases/reorder'
import { joined } from '../../search/wholeWords'
import { signedMillis } from '../../stock/stock'
import { lowStock } from '../../stock/stockLevels'
import type { Draft } from './Draft'

const DAYS = { leadDays: 3, salesDays: 30 }
const RECENT_DAYS = 30

/**
 * Goes by the calendar day in India. If addDays gives nothing the result is empty, and since days
 * are compared as text, no day is then too old.
 */
const dayBefore = (shop: Shop, days: number): string =>
  addDays(indiaDay(shop.db.now()), -days) ?? ''

/** What suppliers are still to send. Who has not done so for a month has forgotten it. */
function onTheirWay(shop: Shop): ReadonlySet<string | null> {
  const since = dayBefore(shop, RECENT_DAYS)
  // A line that came in part is still on its way: with 10 ordered and 4 received, the product is
  // not ordered again.
  const open = purchaseOrders(shop)
    .list({ where: { cancelReason: null } })
    .filter(({ orderDate }) => orderDate >= since)
    .flatMap((order) => orderProgress(shop, order).lines)
    .filter(({ quantity, receivedQuantity }) => Number(receivedQuantity) < Number(quantity))
  return new Set(open.map(({ productId }) => productId))
}

/** What has fallen below its level and is not ordered yet, one purchase for each supplier. */
export function purchases(shop: Shop): Draft[] {
  const isLow = lowStock(shop)
  const isOrdered = onTheirWay(shop)
  const { items, articles } = reorderSuggestions(shop, DAYS)
  const bought = lastBought(shop)
  // The sizes of an article are products of their own, so they are laid out beside the single
  // items before the same three tests.
  const low = [...items, ...articles.flatMap(({ sizes }) => sizes)].filter(
    ({ productId, suggested }) =>
      isLow({ id: productId }) && !isOrdered.has(productId) && Number(suggested) > 0,
  )
  // Goods without a supplier share the key null and end up in one draft, whose about is empty.
  const bySupplier = Map.groupBy(low, ({ supplier }) => supplier?.name ?? null)
  return [...bySupplier].map(([supplier, wanted]) => {
    // The cost is for one unit and the quantity in thousandths: 12.5 units at 4000 paise are 4000
    // × 12500 / 1000 = 50000 paise. Rounding each product keeps the sum in whole paise.
    const amountPaise = wanted.reduce((sum, { productId, suggested }) => {
      // Without an earlier purchase the cost counts as 0, so the sum covers only goods whose cost
      // is known.
      const cost = bought.get(productId)?.unitCostPaise ?? 0
      return sum + Math.round((cost * (signedMillis(suggested) ?? 0)) / 1000)
    }, 0)
    const goods = wanted.map(({ productId, suggested }) => {
      const { name, unit } = products(shop).get(productId)
      return `${name}: ${[suggested, unit].filter(Boolean).join(' ')}`
    })
    // A sum of 0 goes into the payload as null, because it means that no cost is known and not
    // that the goods are free.
    return {
      about: supplier ?? '',
      valuePaise: amountPaise,
      summary: supplier
        ? `Running low, to buy from ${supplier}: ${wanted.length}`
        : `Running low, to buy: ${wanted.length}`,
      payload: { supplier, items: goods.join(', '), amountPaise: amountPaise || null },
    }
  })
}

/** Those of services begin with 99; rent and freight stand there without any. */
const OF_GOODS = /^(?!99)\d/

/** Goods that came on a supplier's bill in words alone: nobody can sell or count them. */
export function items(shop: Shop): Draft[] {
  const since = dayBefore(shop, RECENT_DAYS)
  // Names and aliases go through joined, as the descriptions below do; both sides must be treated
  // alike to match.
  const known = new Set(
    products(shop)
      .list({ where: { isActive: true } })
      .flatMap(({ name, aliases }) => [name, ...namesIn(aliases)])
      .map(joined),
  )
  const lines = openPurchases(shop)
    .filter(({ billDate }) => billDate >= since)
    .flatMap((bill) => bill.lines.map((line) => ({ ...line, supplier: bill.vendorName })))
    .filter(
      ({ productId, laterProductId, description, hsnCode }) =>
        !productId &&
        !laterProductId &&
        OF_GOODS.test(hsnCode ?? '') &&
        !known.has(joined(description)),
    )
  // The same goods on several bills make one draft, with the price and supplier of the last line
  // in the list.
  const named = new Map(lines.map((line) => [joined(line.description), line]))
  return [...named].map(([about, line]) => {
    const { description: name, supplier, hsnCode, unit, unitCostPaise, gstRateBps } = line
    // Adding an item costs nothing, so the value is 0; what was paid goes along as the purchase
    // price.
    return {
      about,
      valuePaise: 0,
      summary: `${name} came from ${supplier}, and is not among your items.`,
      payload: { name, hsnCode, unit, gstRateBps, purchasePricePaise: unitCostPaise },
    }
  })
}
