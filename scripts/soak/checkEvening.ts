/*
 * Checks the end of a restaurant evening and returns what is wrong as lines of text. It first
 * tests the books against themselves: dishes against the orders that billed them, then the billed
 * quantities per product against the issued bills. Next come the promises made to people, that a
 * table which paid has a paid bill and that a dish reported as taken still exists. Last, the rows
 * of each phone are compared with the server's.
 */
import { bills } from '../../server/core/bills/bills'
import { fitsOn } from '../../server/core/bills/fitsOn'
import { fieldOf } from '../../server/core/reports/trade/billFacts'
import { dishes, orders, tickets } from '../../server/core/restaurant/orders'
import type { Shop } from '../../server/frame/shop'
import { isOpen } from '#/desks/restaurant/rules/statuses'
import type { Phone } from './Phone'
import type { Ordered, Paid } from './waiter'

/**
 * Adds in whole thousandths, so that fractions sum exactly: "0.1" and "0.2" give 100 and 200,
 * together 300, where plain numbers would not give 0.3. A line without a product is passed over.
 */
const sumUp = (sums: Map<string, number>, key: string | null, quantity: string): void => {
  if (key) sums.set(key, (sums.get(key) ?? 0) + Math.round(Number(quantity) * 1000))
}

/** Whatever of the evening is not billed, billed twice, lost, or told apart by a phone and the books. */
export async function problemsOfEvening(
  phones: readonly Phone[],
  shop: Shop,
  ordered: Ordered,
  paid: Paid,
): Promise<string[]> {
  const problems: string[] = []
  // Mapping over three kinds of records loses which kind stands at which place, so the cast gives
  // each map its own type back; its order must follow that of the list.
  const [allOrders, allDishes, allTickets] = [orders(shop), dishes(shop), tickets(shop)].map(
    (records) => new Map(records.list().map((row) => [row.id, row])),
  ) as [
    Map<string, ReturnType<ReturnType<typeof orders>['get']>>,
    Map<string, ReturnType<ReturnType<typeof dishes>['get']>>,
    Map<string, ReturnType<ReturnType<typeof tickets>['get']>>,
  ]

  const onOrders = new Map<string, number>()
  for (const order of allOrders.values()) {
    if (isOpen(order.status)) problems.push(`order ${order.id} is still open`)
    // Goes from the order to its dishes: an id that belongs to another order, or to no dish at
    // all, is reported.
    for (const [id, quantity] of Object.entries(order.billedDishes ?? {})) {
      const dish = allDishes.get(id)
      if (dish?.orderId !== order.id) problems.push(`dish ${id} is billed where it is not`)
      sumUp(onOrders, dish?.productId ?? null, quantity)
    }
  }
  // Goes the other way, from the dish to its order, and so finds what was never billed or billed
  // in another quantity. Void dishes need no bill.
  for (const dish of allDishes.values()) {
    const billed = allOrders.get(dish.orderId)?.billedDishes?.[dish.id]
    if (dish.status === 'VOID') continue
    if (billed !== dish.quantity) {
      problems.push(`${dish.quantity} of dish ${dish.id} on ${dish.orderId}, billed ${billed}`)
    }
  }
  const onBills = new Map<string, number>()
  const issued = bills(shop).list({ where: { status: 'ISSUED' } })
  for (const { lines } of issued) {
    for (const line of lines) sumUp(onBills, line.productId, line.quantity)
  }
  // The maps were filled in different orders, so their pairs are written as text, such as
  // "p1,2000", and sorted before comparing. An order billed twice shows here as a doubled sum.
  const [wanted, got] = [onOrders, onBills].map((sums) => [...sums].map(String).sort().join(' '))
  if (wanted !== got) problems.push(`ordered ${wanted}, billed ${got}`)

  for (const bill of issued) {
    if (fitsOn(bill) > 0 && paid.has(fieldOf(bill, 'tableOrderId'))) {
      problems.push(`bill ${bill.id} is not paid, though its table has paid`)
    }
  }

  // The note is the mark by which a dish is known again, so it has to be unique to each one
  // ordered.
  const notes = new Set([...allDishes.values()].map(({ note }) => note))
  for (const [note, { phone }] of ordered) {
    if (!notes.has(note)) problems.push(`${phone} was told of a dish that is gone: ${note}`)
  }

  for (const { app, name } of phones) {
    const rows = [
      ...(await app.restOrders.query().fetch()),
      ...(await app.restItems.query().fetch()),
      ...(await app.restKots.query().fetch()),
    ]
    // Values are compared by position. Inside a list JSON turns undefined into null, so null and
    // undefined count as equal here.
    const compare = (id: string, here: unknown[], there: unknown[]) => {
      const [own, server] = [JSON.stringify(here), JSON.stringify(there)]
      if (own !== server) problems.push(`${name}: ${id} is ${own}, in the books ${server}`)
    }
    for (const { id, syncState, raw } of rows) {
      if (syncState !== 'synced') problems.push(`${name}: ${id} is ${syncState}: ${raw.sync_error}`)
    }
    // Closed orders and void dishes count as well: each phone must hold the whole evening, not
    // only its own part.
    if (rows.length !== allOrders.size + allDishes.size + allTickets.size) {
      problems.push(`${name} has ${rows.length} rows`)
    }
    for (const order of await app.restOrders.query().fetch()) {
      const there = allOrders.get(order.id)
      if (!there) continue
      compare(
        `order ${order.id}`,
        [
          order.status,
          order.tableId,
          order.discountBps,
          order.discountPaise,
          order.serviceChargeBps,
        ],
        [
          there.status,
          there.tableId,
          there.discountBps,
          there.discountPaise,
          there.serviceChargeBps,
        ],
      )
    }
    // Orders and dishes have the same id on the phone and on the server; the bills below are found
    // by their server id.
    for (const dish of await app.restItems.query().fetch()) {
      const there = allDishes.get(dish.id)
      if (!there) continue
      compare(
        `dish ${dish.id}`,
        [dish.orderId, dish.qty, dish.status, dish.kotId],
        [there.orderId, there.quantity, there.status, there.kotId],
      )
    }
    for (const bill of await app.invoices.query().fetch()) {
      // A bill unknown to the server is not skipped: its sums are compared with [null,null] and so
      // reported.
      const there = bill.serverId ? bills(shop).find(bill.serverId) : null
      compare(
        `bill ${bill.id}`,
        [bill.totalPaise, bill.taxPaise],
        [there?.totalPaise, there?.totalTaxPaise],
      )
    }
  }
  return problems
}
