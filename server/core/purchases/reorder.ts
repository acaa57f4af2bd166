import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type {
  DraftOrders,
  LastOrder,
  ReorderArticle,
  ReorderItem,
} from '#/masters/stock/inventory/client'
import { readSizeCurve, sizeKey } from '#/masters/stock/reorder/rules/sizeCurve'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Product, products, stockedItems } from '../items/items'
import { unexpired } from '../stock/expiryDesk'
import { madeHere } from '../stock/ownSweets'
import { IS_SOLD } from '../stock/soldMoves'
import { signedMillis, signedQuantity } from '../stock/stock'
import { levelsOf } from '../stock/stockLevels'
import { canRunOut } from '../stock/stockList'
import { openPurchases, type PurchaseBill, type PurchaseLine } from './bills'
import { orderAgain, placeOrder, type PurchaseOrder, purchaseOrders, sentOrder } from './orders'

const DAY_MS = 86_400_000
/** For what has no level: so many days of its sales stay on the shelf. */
const WEEK = 7

export interface LastBought {
  bill: Saved<PurchaseBill>
  line: PurchaseLine
  /** Of one in the item's own unit, whatever pack it came in. */
  unitCostPaise: number
  /** When a bill of it was typed last: that may be one of an earlier day. */
  typedAt: string
}

/** The purchase that brought each item last: whoever sold it then is asked again. */
export function lastBought(shop: Shop): ReadonlyMap<string, LastBought> {
  const last = new Map<string, LastBought>()
  for (const bill of openPurchases(shop)) {
    const typedAt = bill.createdAt
    for (const line of bill.lines) {
      if (!line.productId) continue
      const known = last.get(line.productId)
      if (known) {
        if (typedAt > known.typedAt) known.typedAt = typedAt
        continue
      }
      const unitCostPaise = Math.round(line.unitCostPaise / Number(line.unitFactor ?? 1))
      last.set(line.productId, { bill, line, unitCostPaise, typedAt })
    }
  }
  return last
}

/**
 * The last order of each item, and the day on which it was meant: few bills name their order, so that one may have come
 * as long as no bill of the item was typed since.
 */
function orderedSince(shop: Shop, bought: ReadonlyMap<string, LastBought>) {
  const last = new Map<string, { orderNumber: string; at: string }>()
  for (const order of purchaseOrders(shop).list({ where: { cancelReason: null } })) {
    const { orderNumber, confirmed, confirmedAt, createdAt, updatedAt, lines } = order
    if (confirmed === false) continue
    // What was drafted last week and confirmed today is ordered today.
    const at = confirmed ? (confirmedAt ?? updatedAt) : createdAt
    for (const { productId } of lines) {
      if (!productId) continue
      const before = last.get(productId)?.at ?? bought.get(productId)?.typedAt ?? ''
      if (at > before) last.set(productId, { orderNumber, at })
    }
  }
  return (productId: string): LastOrder => {
    const order = last.get(productId)
    return order ? { orderNumber: order.orderNumber, day: indiaDay(order.at) } : null
  }
}

/** What was sold since, in thousandths; what came back was not. */
const soldSince = (shop: Shop, from: string): ReadonlyMap<string, number> =>
  new Map(
    shop
      .rows<{ productId: string; millis: number }>(
        `SELECT product_id AS productId, -sum(millis) AS millis FROM stock_moves
         WHERE business_id = :business AND type IN ('SALE', 'RETURN_IN') AND moved_on > :from
           AND ${IS_SOLD}
         GROUP BY product_id HAVING sum(millis) < 0`,
        { from },
      )
      .map(({ productId, millis }) => [productId, millis]),
  )

/** Nobody orders a part of a piece. */
const wholeUnits = (millis: number): number => Math.ceil(Math.max(0, millis) / 1000) * 1000

/** Splits a level in whole units, so that the shares add up to it. */
function shareOut(millis: number, shares: readonly number[]): number[] {
  const all = shares.reduce((sum, share) => sum + share, 0)
  let [soFar, given] = [0, 0]
  return shares.map((share) => {
    soFar += share
    const upTo = all === 0 ? 0 : Math.round((millis * soFar) / all / 1000) * 1000
    const own = upTo - given
    given = upTo
    return own
  })
}

interface Asked {
  /** How long a supplier takes. */
  leadDays: number
  salesDays: number
}

/** What to buy again: the sales until it comes and the level that is kept, less what is there. */
export function reorderSuggestions(shop: Shop, { leadDays, salesDays }: Asked) {
  const stock = unexpired(shop)
  const sold = soldSince(shop, indiaDay(shop.db.now() - salesDays * DAY_MS))
  const bought = lastBought(shop)
  const orderOf = orderedSince(shop, bought)
  const levels = new Map(
    levelsOf(shop)
      .list()
      .map((one) => [one.id, one]),
  )
  const levelOf = (id: string): number | null =>
    signedMillis(levels.get(id)?.reorderLevel ?? '') ?? null
  const facts = (id: string, kept: number | null) => {
    const [held, of] = [stock.get(id) ?? 0, sold.get(id) ?? 0]
    const vendorName = bought.get(id)?.bill.vendorName
    return {
      supplier: vendorName ? { name: vendorName } : null,
      ordered: orderOf(id),
      onHand: signedQuantity(held),
      avgDaily: signedQuantity(timesOver(of, 1, salesDays)),
      needed: wholeUnits(
        timesOver(of, leadDays, salesDays) + (kept ?? timesOver(of, WEEK, salesDays)) - held,
      ),
    }
  }
  // A dish, a service or the shop's own sweets are bought from nobody, unless it keeps a level of them.
  const [runsOut, isMadeHere] = [canRunOut(shop), madeHere(shop)]
  const stocked = stockedItems(shop).filter(
    (item) => levelOf(item.id) !== null || (runsOut(item) && !isMadeHere(item)),
  )
  return {
    items: stocked
      .filter(({ parentProductId }) => !parentProductId)
      .flatMap(({ id, name }): ReorderItem[] => {
        const { needed, ...item } = facts(id, levelOf(id))
        if (needed === 0) return []
        const packSize = levels.get(id)?.packSize ?? null
        const pack = signedMillis(packSize ?? '') ?? 0
        const packs = pack > 0 ? Math.ceil(needed / pack) : null
        const suggested = signedQuantity(packs === null ? needed : packs * pack)
        return [{ productId: id, name, ...item, suggested, packSize, packs }]
      }),
    articles: [...Map.groupBy(stocked, ({ parentProductId }) => parentProductId ?? '')]
      .filter(([id]) => id !== '')
      .map(([id, sizes]): ReorderArticle => {
        const level = levelOf(id)
        const { sizeCurve = null } = levels.get(id) ?? {}
        const split = splitOf(sizes, sizeCurve, sold)
        const targets = level === null ? null : shareOut(level, split.shares)
        const rows = sizes.map((item, at) => {
          // A size may have a level of its own, by which Inventory calls it low.
          const [share = null, own] = [targets?.[at], levelOf(item.id)]
          const kept = share === null || own === null ? (share ?? own) : Math.max(share, own)
          const { needed, supplier, ordered, onHand: held } = facts(item.id, kept)
          return {
            productId: item.id,
            supplier,
            ordered,
            onHand: held,
            needed,
            suggested: signedQuantity(needed),
            size: textOf(item, 'variantSize'),
            colour: textOf(item, 'variantColour'),
            target: signedQuantity(kept ?? 0),
          }
        })
        const sum = (of: (row: (typeof rows)[number]) => number) =>
          signedQuantity(rows.reduce((all, row) => all + of(row), 0))
        return {
          articleId: id,
          name: products(shop).get(id).name,
          sizeCurve,
          level: level === null ? null : signedQuantity(level),
          ...(level !== null && { curveSource: split.source }),
          onHand: sum(({ productId }) => stock.get(productId) ?? 0),
          suggested: sum(({ needed }) => needed),
          sizes: rows,
        }
      }),
  }
}

const textOf = (item: Product, field: 'variantSize' | 'variantColour'): string => {
  const text = item[field]
  return typeof text === 'string' ? text : ''
}

/** In which shares the sizes of an article are kept: as typed, else as they sell, else alike. */
function splitOf(
  sizes: readonly Saved<Product>[],
  sizeCurve: string | null,
  sold: ReadonlyMap<string, number>,
) {
  const curve = readSizeCurve(sizeCurve ?? '')
  if (curve) {
    const keys = sizes.map((item) => sizeKey(textOf(item, 'variantSize')))
    // The colours of a size have its share together.
    const shares = keys.map(
      (key) => (curve.get(key) ?? 0) / keys.filter((one) => one === key).length,
    )
    if (shares.some((share) => share > 0)) return { source: 'typed', shares }
  }
  const shares = sizes.map(({ id }) => sold.get(id) ?? 0)
  return shares.some((share) => share > 0)
    ? { source: 'sales', shares }
    : { source: 'equal', shares: sizes.map(() => 1) }
}

interface WantedGoods {
  productId: string
  quantity: string
}

/** The draft that a supplier's next order goes into: nobody has confirmed, cancelled or received it yet. */
const openDraft = (shop: Shop, isSupplier: (order: PurchaseOrder) => boolean) =>
  purchaseOrders(shop)
    .list({ where: { confirmed: false }, newestFirst: true })
    .find((order) => isSupplier(order) && sentOrder(shop, order).status === 'OPEN')

/** One order for each supplier, at what the goods cost there last. Asked again, the same draft has the new quantities. */
export function draftOrders(shop: Shop, wanted: readonly WantedGoods[]): DraftOrders {
  const bought = lastBought(shop)
  const goods = wanted.map(({ productId, quantity }) => {
    const { id, name, unit } = products(shop).get(productId)
    return { id, name, unit, quantity, from: bought.get(id) }
  })
  const supplierOf = (one: Pick<PurchaseOrder, 'contactId' | 'vendorName'>) =>
    one.contactId ?? one.vendorName
  const bySupplier = Map.groupBy(
    goods.flatMap(({ from, ...one }) => (from ? { ...one, ...from } : [])),
    ({ bill }) => supplierOf(bill),
  )
  return {
    orders: [...bySupplier].map(([supplier, bySameSupplier]) => {
      const { vendorName, contactId } = bySameSupplier[0]!.bill
      const lines = bySameSupplier.map(({ id, name, unit, quantity, unitCostPaise }) => ({
        productId: id,
        description: name,
        unit,
        quantity,
        unitCostPaise,
      }))
      const draft = openDraft(shop, (order) => supplierOf(order) === supplier)
      const { id, orderNumber } = draft
        ? orderAgain(shop, draft, lines)
        : placeOrder(shop, { vendorName, contactId, confirmed: false, lines })
      return { id, orderNumber, vendorName, confirmed: false }
    }),
    noSupplier: goods.flatMap(({ name, from }) => (from ? [] : { name })),
  }
}
