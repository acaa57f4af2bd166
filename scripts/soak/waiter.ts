/*
 * Plays the staff of a restaurant on one phone. Most habits pick a random order or dish from the
 * phone's own records and do one deed with it through the application; where they find nothing
 * that fits, they return without a deed. Refusals by the application are thrown on to the caller.
 * The `ordered` map and the `paid` set belong to the caller and are only added to here, so that
 * several waiters can share them. At the end `billAll` settles what is still open.
 */
import { splitEqually } from '#/desks/restaurant/rules/split'
import { isOpen } from '#/desks/restaurant/rules/statuses'
import { wholeBill } from '#/desks/restaurant/rules/tableBill'
import { eq, oneOf } from '#/store/clauses'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import type { Phone } from './Phone'
import type { Random } from './random'

export const TABLES = ['t1', 't2', 't3', 't4', 't5']

/** What a waiter does again and again; only the till makes bills. */
export const WAITER_HABITS = [
  'open',
  'open',
  'add',
  'add',
  'add',
  'add',
  'send',
  'send',
  'change',
  'ready',
  'accept',
  'reduce',
  'cancel',
  'moveDish',
  'move',
  'merge',
  'discount',
  'flag',
  'sync',
  'sync',
  'sync',
] as const
/**
 * The repeats are weights: the 21 entries above and these four make 25, so an even pick gives a
 * bill or a payment 4 times in 25, as often as an added dish.
 */
export const TILL_HABITS = [...WAITER_HABITS, 'bill', 'bill', 'pay', 'pay'] as const

/**
 * Taken from the longer list, so that `habits` does not compile until each name in it has its
 * function.
 */
export type WaiterHabit = (typeof TILL_HABITS)[number]

/** Dishes that somebody was told are on the order, by a note that no other one has. */
export type Ordered = Map<string, { phone: string }>

/** The orders whose guests have paid at once. */
export type Paid = Set<string>

/** What people do with the tables of a phone. What they are refused tells the truth. */
export function waiter(phone: Phone, random: Random, ordered: Ordered, paid: Paid = new Set()) {
  const { app, name } = phone

  const openOrders = (): Promise<RestOrder[]> =>
    app.restOrders.query(oneOf('status', ['OPEN', 'BILL_PRINTED'])).fetch()
  const anOrder = async () => random.pick(await openOrders())
  const dishesOf = (order: RestOrder) => app.restItems.query(eq('order_id', order.id)).fetch()
  // The order is chosen before the dish. If that one order has no dish in the wanted statuses,
  // nothing is found, even where another order has one.
  async function aDish(...statuses: string[]): Promise<RestItem | undefined> {
    const order = await anOrder()
    if (!order) return undefined
    return random.pick((await dishesOf(order)).filter(({ status }) => statuses.includes(status)))
  }

  async function bill(order: RestOrder): Promise<void> {
    const dishes = await dishesOf(order)
    const whole = wholeBill(dishes)
    const lines = whole.map(({ itemId, qtyMillis }) => ({ id: itemId, qtyMillis }))
    const parts = random.whole(1, 3)
    // One part, or an order without lines, gives a plan of a single bill for the whole order.
    const plan = parts > 1 && lines.length > 0 ? splitEqually(lines, parts) : [whole]
    // An impatient cashier presses twice.
    const presses = [app.bills.settleLocal(order, plan), app.bills.settleLocal(order, plan)]
    // One of the two presses may be refused. Both going through would be two bills for one order,
    // and both being refused is a real refusal, which the caller gets with the first reason.
    const [first, second] = await Promise.allSettled(presses)
    if (first?.status === 'fulfilled' && second?.status === 'fulfilled') {
      throw new Error(`order ${order.id} was billed twice`)
    }
    if (first?.status === 'rejected' && second?.status === 'rejected') throw first.reason
  }

  /** With the server, or without it where it does not answer. */
  async function pay(order: RestOrder): Promise<void> {
    // Worked out once before the first press, so that two presses which both fall back to the
    // phone settle the same dishes.
    const plan = [wholeBill(await dishesOf(order))]
    const press = async () => {
      const how = { payments: [{ mode: 'CASH' as const }] }
      try {
        await app.server.settleThroughServer(order.id, '', how, app.passesWithin(4000))
      } catch (error) {
        // Only NotAsked leads to a bill made on the phone. Other errors go to the caller, and the
        // order is not noted as paid.
        if (!(error instanceof app.server.NotAsked)) throw error
        await app.bills.settleLocal(order, plan, null, '', { modes: ['CASH'], cashPaise: null })
      }
      // Reached by both ways of paying. After a double press the set still holds the order once.
      paid.add(order.id)
    }
    const presses = random.chance(0.3) ? [press(), press()] : [press()]
    const failed = (await Promise.allSettled(presses)).filter(({ status }) => status === 'rejected')
    // With two presses and one failure the payment stands, as 1 is not 2. It throws only when no
    // press went through.
    if (failed.length === presses.length) throw (failed[0] as PromiseRejectedResult).reason
  }

  const habits: Record<WaiterHabit, () => Promise<unknown>> = {
    async open() {
      // A table with a printed bill counts as taken, too. When all five are taken, nothing is
      // opened, not even a takeaway, because the table is looked for before the kind of order is
      // chosen.
      const taken = new Set((await openOrders()).map(({ tableId }) => tableId))
      const tableId = random.pick(TABLES.filter((id) => !taken.has(id)))
      if (!tableId) return
      await app.opening.openOrder(
        random.chance(0.8) ? { orderType: 'DINE_IN', tableId } : { orderType: 'TAKEAWAY' },
      )
    },
    async add() {
      const order = await anOrder()
      const product = random.pick(await app.products.query().fetch())
      if (!order || !product) return
      const note = random.uuid()
      await app.dishes.addDish(order, product, String(random.whole(1, 3)), note)
      // Noted only after `addDish` has succeeded, so a refused dish is not expected on the order
      // later.
      ordered.set(note, { phone: name })
    },
    async send() {
      const order = await anOrder()
      if (order) await app.kitchen.sendKot(order)
    },
    async change() {
      const dish = await aDish('NEW')
      // The note goes back unchanged, since it is the key under which `ordered` knows the dish.
      if (dish) await app.dishes.changeDish(dish, String(random.whole(1, 4)), dish.note)
    },
    async ready() {
      const dish = await aDish('SENT')
      if (dish) await app.dishes.markDishReady(dish)
    },
    async accept() {
      const order = await anOrder()
      if (order && random.chance(0.9)) await app.kitchen.acceptGuestOrder(order)
      else if (order) await app.kitchen.declineGuestOrder(order, '')
    },
    async reduce() {
      const dish = await aDish('SENT', 'READY')
      // Reducing goes down to one, so a dish of one has nothing to give.
      if (dish && dish.qty !== '1') await app.dishes.reduceDish(dish, '1', 'Too much')
    },
    async cancel() {
      const dish = random.chance(0.3) ? await aDish('NEW', 'SENT') : undefined
      if (dish) await app.dishes.voidDish(dish, 'Wrong order')
    },
    async moveDish() {
      const dish = await aDish('SENT', 'READY')
      if (dish) await app.dishes.moveDish(dish, random.pick(TABLES) ?? 't1')
    },
    async move() {
      const order = await anOrder()
      if (order?.orderType === 'DINE_IN') {
        await app.facts.moveOrder(order, random.pick(TABLES) ?? 't1')
      }
    },
    async merge() {
      // The picks are independent and may fall on the same order.
      const [away, into] = [await anOrder(), await anOrder()]
      if (away && into && random.chance(0.5)) await app.merging.mergeOrders(away, into)
    },
    async discount() {
      const order = await anOrder()
      if (!order) return
      await app.facts.setBillOptions(order, {
        serviceChargeBps: random.pick([0, 500, 750]) ?? 0,
        discountBps: random.pick([0, 500, 1250]) ?? 0,
        discountPaise: random.pick([0, 0, 3300]) ?? 0,
        reason: 'Regular guest',
      })
    },
    async flag() {
      const order = await anOrder()
      if (order)
        await app.facts.setGuestFlag(order, random.pick(['JAIN', 'ALLERGY: milk', '']) ?? '')
    },
    sync: () => app.syncNow(),
    async bill() {
      const order = await anOrder()
      if (order) await bill(order)
    },
    async pay() {
      const order = await anOrder()
      if (order) await pay(order)
    },
  }

  /** At closing time: every table that is still open, and every dish with it. */
  async function billAll(): Promise<number> {
    const open = (await openOrders()).filter(({ status }) => isOpen(status))
    for (const order of open) {
      await app.kitchen.acceptGuestOrder(order)
      // Only the server knows what became of a press that it did not answer.
      if (await app.server.isClosingOnServer(order.id)) await pay(order)
      else await app.bills.settleLocal(order, [wholeBill(await dishesOf(order))])
    }
    // Counts the orders found open at the start. An order that cannot be settled throws and ends
    // the loop before this.
    return open.length
  }

  return { ...habits, billAll }
}
