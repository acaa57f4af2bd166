/*
 * Builds the restaurant's report for a span of days. Dishes come from two sources, the bills of
 * table orders less what was credited, and orders charged to a hotel stay, and are merged into
 * rows of one order, dish and menu price. The same rows are then grouped by dish, by hour and by
 * order type, so the three tables rest on the same sales. Tips and cancelled dishes are read apart
 * from these rows.
 */
import { timesOver } from '#/billing/rounding'
import { qtyMillis } from '#/desks/restaurant/rules/quantities'
import { shopDay, shopMinutes } from '#/desks/restaurant/rules/shopClock'
import { isBillable, type OrderType } from '#/desks/restaurant/rules/statuses'
import type { RestaurantReport } from '#/desks/restaurant/types/reports'
import { type RecordRow, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { mayBeCredited } from '../bills/worthOf'
import type { Days } from '../books/voucher'
import { isWithin } from '../books/voucher'
import { issuedCredits } from '../notes/creditNotes'
import { products } from '../items/items'
import { billedMillis, fieldOf, millisBack, tradeBills } from '../reports/trade/billFacts'
import { signedQuantity } from '../stock/stock'
import { nameOf } from './waiterSales'
import { dishesOf, orders, type Dish, type Order } from './orders'

/** Dishes that were sold at one price of the menu. */
interface Sold {
  order: Saved<Order>
  /** When it was billed. */
  at: number
  /**
   * Together with the order's id and the price, this makes the key under which Dishes adds up.
   */
  productId: string
  /**
   * For a whole unit, that is for 1000 millis.
   */
  pricePaise: number
  millis: number
}

/** A bill that was split has thirds of a dish on it: they are added up before they are priced. */
class Dishes {
  readonly #sold = new Map<string, Sold>()

  /**
   * The first entry under a key gives the time, and later ones add only their millis. Shares of
   * 333, 333 and 334 at 100 paise add up to 1000 and are worth 100, where 33.3, 33.3 and 33.4
   * would each have been rounded.
   */
  add(one: Sold): void {
    const key = JSON.stringify([one.order.id, one.productId, one.pricePaise])
    const before = this.#sold.get(key)
    this.#sold.set(key, { ...(before ?? one), millis: (before?.millis ?? 0) + one.millis })
  }

  /**
   * Rows are filtered after adding up, so a dish that was credited in full drops out and does not
   * show with a value of 0.
   */
  rows(): (Sold & { valuePaise: number })[] {
    return [...this.#sold.values()]
      .filter(({ millis }) => millis > 0)
      .map((one) => ({ ...one, valuePaise: timesOver(one.millis, one.pricePaise, 1000) }))
  }
}

/** Orders that tell more than their bills: dishes on the bill of a hotel room, or a tip. */
const notedOrders = (shop: Shop, { from, to }: Days): Saved<Order>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'restaurantOrder'
         AND json_extract(data, '$.status') = 'BILLED'
         AND coalesce(json_extract(data, '$.chargedToStayId'), json_extract(data, '$.tipPaise')) IS NOT NULL
         AND date(json_extract(data, '$.billedAt'), '+330 minutes') BETWEEN :from AND :to`,
      { from, to },
    )
    .map((row) => saved<Order>(row))

type Tip = NonNullable<RestaurantReport['tips']>[number]

/** By day and waiter, as they are handed out. */
function tipsOf(shop: Shop, noted: readonly Saved<Order>[]): Tip[] {
  const tips = new Map<string, Tip>()
  for (const { billedAt, openedBy, tipPaise = 0 } of noted) {
    // The query lets through a tip of 0, as it asks only for one that is not null.
    if (tipPaise === 0) continue
    // An order without billedAt fails the query's range of days, so the empty string is there for
    // the type alone.
    const day = shopDay(Date.parse(billedAt ?? ''))
    // The waiter's id is in the key, not the name: two waiters of one name keep separate rows.
    const key = `${day} ${openedBy}`
    const { waiter, amountPaise } = tips.get(key) ?? {
      waiter: nameOf(shop, openedBy),
      amountPaise: 0,
    }
    tips.set(key, { day, waiter, amountPaise: amountPaise + tipPaise })
  }
  // The latest day comes first, and waiters stand by name within a day.
  return [...tips.values()].toSorted(
    (a, b) => b.day.localeCompare(a.day) || a.waiter.localeCompare(b.waiter),
  )
}

function soldIn(shop: Shop, days: Days, noted: readonly Saved<Order>[]) {
  const sold = new Dishes()
  for (const bill of tradeBills(shop, days)) {
    // Bills that lead to no order are left out of the report.
    const order = orders(shop).find(fieldOf(bill, 'tableOrderId'))
    if (!order) continue
    // Millis credited so far, by the id of the bill's line. Several notes can give back parts of
    // one line, so they are summed: 3000 billed with 1000 and 500 back leaves 1500 sold.
    const back = new Map<string, number>()
    if (mayBeCredited(bill)) {
      for (const line of issuedCredits(shop, bill.id).flatMap((note) => note.lines)) {
        const id = line.originalInvoiceLineId
        back.set(id, (back.get(id) ?? 0) + millisBack(line))
      }
    }
    for (const line of bill.lines) {
      const { id, productId, inclusivePricePaise, unitPricePaise } = line
      // A line without a product has nothing to be grouped by.
      if (!productId) continue
      sold.add({
        order,
        at: Date.parse(bill.invoiceDate),
        productId,
        pricePaise: inclusivePricePaise ?? unitPricePaise,
        millis: billedMillis(line) - (back.get(id) ?? 0),
      })
    }
  }
  for (const order of noted) {
    // An order noted only for its tip has its dishes on its bills, which the loop above has
    // counted.
    if (!order.chargedToStayId) continue
    for (const dish of dishesOf(shop, order.id)) {
      // Dishes are read from the order itself here, so those that are not to be billed have to be
      // sorted out.
      if (!isBillable(dish.status)) continue
      sold.add({
        order,
        at: Date.parse(order.billedAt ?? order.openedAt),
        productId: dish.productId,
        pricePaise: dish.unitPricePaise,
        millis: qtyMillis(dish.quantity),
      })
    }
  }
  return sold.rows()
}

/** Of a year of dishes only those that were cancelled are looked through. */
export const VOID_INDEX = `
  CREATE INDEX IF NOT EXISTS restaurant_voids ON records (business_id, json_extract(data, '$.voidedAt'))
    WHERE kind = 'restaurantDish' AND json_extract(data, '$.status') = 'VOID';
`

/**
 * The query sets only the lower bound, midnight in India written in UTC, which is 18:30 of the day
 * before. The filter then checks both ends by the shop's day. Kind and status stand as literals in
 * the SQL, so that SQLite can use the partial index above.
 */
const voidsIn = (shop: Shop, { from, to }: Days): Saved<Dish>[] =>
  shop
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'restaurantDish'
         AND json_extract(data, '$.status') = 'VOID' AND json_extract(data, '$.voidedAt') >= :since
       ORDER BY json_extract(data, '$.voidedAt') DESC`,
      { since: new Date(`${from}T00:00:00+05:30`).toISOString() },
    )
    .map((row) => saved<Dish>(row))
    .filter(({ voidedAt }) => isWithin(shopDay(Date.parse(voidedAt ?? '')), { from, to }))

type Row = ReturnType<typeof soldIn>[number]

const sumOf = (rows: readonly Row[]) => rows.reduce((sum, { valuePaise }) => sum + valuePaise, 0)
/**
 * An order has a row for each dish and price, so its id is counted once.
 */
const ordersIn = (rows: readonly Row[]) => new Set(rows.map(({ order }) => order.id)).size

/**
 * Sets the order of the rows in byOrderType, whichever type was sold first.
 */
const TYPES: readonly OrderType[] = ['DINE_IN', 'TAKEAWAY', 'DELIVERY']

/** What guests have eaten, by the prices of the menu. Bills that were cancelled sold nothing. */
export function restaurantReport(shop: Shop, days: Days): RestaurantReport {
  const noted = notedOrders(shop, days)
  const sold = soldIn(shop, days, noted)
  // Here the prices of a dish fall together: one row for each product, even if its price changed
  // within the days.
  const dishes = [...Map.groupBy(sold, ({ productId }) => productId)].map(([productId, rows]) => ({
    productId,
    name: products(shop).find(productId)?.name ?? '',
    millis: rows.reduce((sum, { millis }) => sum + millis, 0),
    valuePaise: sumOf(rows),
  }))
  // Minute 810 of the day falls in hour 13. An order with bills in two hours can count in both.
  const hours = Map.groupBy(sold, ({ at }) => Math.floor(shopMinutes(at) / 60))
  const types = Map.groupBy(sold, ({ order }) => order.orderType)
  // Best sellers go by quantity, and by value where quantities are equal. Hours without a sale
  // have no row.
  return {
    bestSellers: dishes
      .toSorted((a, b) => b.millis - a.millis || b.valuePaise - a.valuePaise)
      .map(({ millis, ...dish }) => ({ ...dish, quantity: signedQuantity(millis) })),
    byHour: [...hours]
      .toSorted(([a], [b]) => a - b)
      .map(([hour, rows]) => ({ hour, orders: ordersIn(rows), valuePaise: sumOf(rows) })),
    byOrderType: TYPES.flatMap((orderType) => {
      const rows = types.get(orderType)
      // The empty list vanishes in flatMap, so a type without sales is left out.
      return rows ? { orderType, orders: ordersIn(rows), valuePaise: sumOf(rows) } : []
    }),
    tips: tipsOf(shop, noted),
    voids: voidsIn(shop, days).map(({ orderId, name, quantity, voidReason, voidedAt }) => ({
      orderId,
      name,
      quantity,
      reason: voidReason ?? '',
      voidedAt: voidedAt ?? '',
    })),
  }
}
