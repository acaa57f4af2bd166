/*
 * Decides what a table's guests can order now and at which price, and puts what they chose on the
 * table's order. menuOf builds the list from stocked items, the online store's offer, today's
 * finished dishes and the price rules. orderAsGuest asks menuOf again when an order arrives, so
 * dishes and prices are those of that moment and not of the page. The new dishes wait as PENDING
 * on the open order, or on one that is opened for them.
 */
import { finishedReason, isFinished } from '#/desks/restaurant/rules/floorSettings'
import { stationFor } from '#/desks/restaurant/rules/kitchen'
import { adjustedPricePaise } from '#/desks/restaurant/rules/priceRules'
import { isGoodsCode } from '#/desks/restaurant/rules/tableService'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { liveCategories } from '../items/categories'
import { type Product, stockedItems } from '../items/items'
import { offeredItems } from '../onlineStore/catalogue'
import { finishedNow, floorSettings } from './floorSettings'
import { stations, tables } from './floorPlan'
import { dishes, dishesOf, openOrders, tellPhones, type Order } from './orders'
import { itemOfDish, tableShop } from './tableShop'
import { takeOrder } from './takeOrder'

export interface MenuDish {
  item: Saved<Product>
  /** At this table, at this hour. */
  pricePaise: number
  /** The bill adds it to the price. */
  hasGstOnTop: boolean
  /**
   * Empty if the item has no live category; the guest page then lists it under a heading of its
   * own.
   */
  category: string
}

/** What guests can order from their table now: the dishes that the online store lists. */
export function menuOf(shop: Shop, tableId: string): MenuDish[] {
  const { areaId } = tables(shop).get(tableId)
  const { billOfSupply, tableRule } = tableShop(shop)
  const { priceRules } = floorSettings(shop)
  const finished = new Set(finishedNow(shop))
  const listed = new Set(offeredItems(shop).map(({ item }) => item.id))
  const categories = new Map(liveCategories(shop).map(({ id, name }) => [id, name]))
  return stockedItems(shop).flatMap((item) => {
    const { id, sellingPricePaise, categoryId } = item
    // A missing price and a price of 0 both keep an item off the menu.
    if (!sellingPricePaise || !listed.has(id)) return []
    if (item['notForSale'] === true || isFinished(finished, item)) return []
    const { tax, priceIncludesTax, isLiquor, hsnCode } = itemOfDish(shop, id) ?? {}
    // Milk is free of GST in a shop, and a part of the meal at a table.
    const isMealToo = tableRule && !isLiquor && isGoodsCode(hsnCode)
    // Milk with a rate of 0 still shows GST on top where the table rule holds, since its goods
    // code makes it a part of the meal. A bill of supply or a price that includes tax turns the
    // mark off in either case.
    return {
      item,
      hasGstOnTop: !billOfSupply && !priceIncludesTax && (isMealToo || (tax?.gstRateBps ?? 0) > 0),
      pricePaise: adjustedPricePaise(sellingPricePaise, priceRules, areaId, shop.db.now()),
      category: categories.get(categoryId ?? '') ?? '',
    }
  })
}

export const orderAt = (shop: Shop, tableId: string): Saved<Order> | null =>
  openOrders(shop).find((order) => order.tableId === tableId) ?? null

/** By the dishes' ids: how many of each. */
export type Chosen = ReadonlyMap<string, number>

interface GuestOrder {
  chosen: Chosen
  note: string | null
  /** Of the page that was sent: pressed twice, it is ordered once. */
  press: string
}

/** More than any table orders at once, and less than it takes to bury the kitchen. */
const MOST_WAITING = 60

/** Puts what guests chose on their table's order, where it waits until somebody accepts it. */
export function orderAsGuest(
  shop: Shop,
  tableId: string,
  { chosen, note, press }: GuestOrder,
): void {
  // The id is made of the press and the product, so the same page sent again arrives at the same
  // ids.
  const wanted = [...chosen].map(([productId, count]) => ({
    id: `${press}-${productId}`,
    productId,
    count,
  }))
  if (wanted.length === 0) refuse(422, 'NOTHING_CHOSEN', 'Choose at least one dish.')
  // A repeated press ends here quietly. It has to come before the menu and the limit are checked,
  // or a second press could be refused for an order that went through.
  if (wanted.some(({ id }) => dishes(shop).find(id))) return
  const menu = new Map(menuOf(shop, tableId).map((dish) => [dish.item.id, dish]))
  const categories = liveCategories(shop)
  const kitchen = stations(shop).list()
  // Every dish is looked up before an order is opened, so a finished one refuses the whole choice
  // and leaves no empty order at the table.
  const rows = wanted.map(({ id, productId, count }) => {
    const dish = menu.get(productId) ?? refuseGone(shop, productId)
    const { categoryId = null, name } = dish.item
    // The station is sought with the category and its parent, because a station may be set for
    // either.
    const parentId = categories.find((one) => one.id === categoryId)?.parentId ?? null
    const stationId = stationFor(categoryId, parentId, kitchen)
    return { id, productId, name, count, stationId, pricePaise: dish.pricePaise }
  })

  const open = orderAt(shop, tableId)
  const waiting = open ? dishesOf(shop, open.id).filter(({ status }) => status === 'PENDING') : []
  // Rows count here and not portions: with 57 waiting, three more dishes make 60 and pass, while
  // with 58 they make 61 and are refused.
  if (waiting.length + rows.length > MOST_WAITING) {
    refuse(429, 'TOO_MANY', 'Your last order is still waiting. Please call a waiter.')
  }
  const order = open ?? openedFor(shop, tableId, press)
  const orderedAt = new Date(shop.db.now()).toISOString()
  // PENDING keeps a dish apart until staff decide on it; charging the order to a room is refused
  // as long as one waits.
  for (const { id, count, pricePaise, ...dish } of rows) {
    const asked = {
      ...dish,
      orderId: order.id,
      quantity: String(count),
      unitPricePaise: pricePaise,
      note,
      orderedAt,
      status: 'PENDING' as const,
      source: 'QR',
    }
    const nothingYet = {
      kotId: null,
      voidReason: null,
      sentAt: null,
      readyAt: null,
      voidedAt: null,
    }
    dishes(shop).add({ ...asked, ...nothingYet }, id)
  }
  tellPhones(shop, [order.id])
}

/**
 * Any id that is not on the menu ends here, whether finished, unlisted or unknown. The name is
 * read from the product records, as the menu has no such dish, and goes into the details for the
 * guest page to translate around.
 */
function refuseGone(shop: Shop, productId: string): never {
  const name = shop.records<Product>('product').find(productId)?.name ?? 'This dish'
  return refuse(409, 'FINISHED', finishedReason(name), { productId, name })
}

function openedFor(shop: Shop, tableId: string, press: string): Saved<Order> {
  const openedAt = new Date(shop.db.now()).toISOString()
  takeOrder(shop, { id: `${press}-${tableId}`, orderType: 'DINE_IN', tableId, openedAt }, 'owner')
  // The order is looked up by its table again and not taken for granted: without an open one
  // there, the dishes would have nowhere to go.
  return orderAt(shop, tableId) ?? refuse(409, 'ORDER_CLOSED', 'Please call a waiter.')
}
