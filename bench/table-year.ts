/*
 * Compares the same path of a takeaway order on two databases, one empty at first and one filled
 * with 30,000 billed orders. Setting up a phone returns a function that takes one order through
 * the kitchen and says how long it took. The two functions are called in turns, 150 times each,
 * and each call leaves its order behind, so both databases grow alike. The exit code is 1 if the
 * median of the full one is more than 1.1 times that of the empty one.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { oneOf } from '#/store/clauses'
import { buildApplication, type Application } from '../scripts/soak/bundle'
import { inRealTime, OWNER_TOKEN } from '../scripts/soak/inRealTime'
import { openSqlite } from '../src/store/drivers/sqlite.node.js'
import { median } from './lib/median'

// What a waiter waits for at a restaurant's phone that holds a year of orders, and at one that holds none: from
// a new token to the kitchen's ticket, until the tables are there, and until the cook has marked it ready on
// his board. Nobody there marks tickets ready before the bill: a year of them is open.
const ORDERS = 30_000
/**
 * Orders in one write. They are made in whole batches, so the number of orders should be a
 * multiple of this: 30,000 are 15 writes.
 */
const AT_ONCE = 2000
const TIMES = 150
const MOST = 1.1
const DAY_MS = 86_400_000
const TWELVE_HOURS_MS = DAY_MS / 2

const folder = mkdtempSync(join(tmpdir(), 'bench-'))

/**
 * Each phone has its own file, named after its number of orders, and its own application.
 * Building, signing in and filling happen before the function is returned and are not measured.
 */
async function phone(orders: number): Promise<() => Promise<number>> {
  const start = await buildApplication()
  const app = start(inRealTime(() => openSqlite(join(folder, `${orders}.db`))))
  await app.setSession(OWNER_TOKEN, 'refresh')
  const thali = await app.addProduct({
    name: 'Thali',
    hsnCode: '996331',
    unit: 'PLT',
    sellingPricePaise: 220_00,
    gstRateBps: 500,
  })
  for (let made = 0; made < orders; made += AT_ONCE) await fill(app, thali.id, made)
  return async () => {
    const began = performance.now()
    const order = await app.opening.openOrder({ orderType: 'TAKEAWAY' })
    await app.dishes.addDish(order, thali, '1')
    const [sent] = await app.kitchen.sendKot(order)
    // The filled orders are BILLED, so none of them belongs in this answer; what is measured is
    // how quickly they are passed over.
    const open = oneOf('status', ['OPEN', 'BILL_PRINTED'])
    const ids = (await app.restOrders.query(open).fetch()).map(({ id }) => id)
    await app.restItems.query(oneOf('order_id', ids)).fetch()
    // The filled tickets are still OPEN, but at least a day old, so the twelve hours are what sets
    // them apart from today's.
    const board = await app.kitchen.openTickets(Date.now() - TWELVE_HOURS_MS).fetch()
    const tickets = board.map(({ id }) => id)
    await app.restItems.query(oneOf('kot_id', tickets)).fetch()
    if (sent) await app.kitchen.markKotReady(sent.kot)
    return performance.now() - began
  }
}

const fill = (app: Application, productId: string, from: number): Promise<void> =>
  app.database.write(() => {
    for (let at = from; at < from + AT_ONCE; at++) {
      // Spread over 360 days: order 0 is one day old, order 359 is 360 days old, and order 360 is
      // one day old again. None is from today.
      const then = Date.now() - DAY_MS * (1 + (at % 360))
      const row = { created_at: then, updated_at: then, sync_status: 'synced' }
      const { id } = app.restOrders.create({
        ...row,
        order_type: 'TAKEAWAY',
        token_number: at % 90,
        status: 'BILLED',
        opened_at: then,
      })
      // One open ticket with three dishes for each order: a year holds 30,000 tickets and 90,000
      // dishes.
      const kot = app.restKots.create({ ...row, order_id: id, kot_number: 1, status: 'OPEN' })
      for (const qty of ['1', '2', '1']) {
        const dish = { ...row, order_id: id, kot_id: kot.id, product_id: productId, qty }
        app.restItems.create({ ...dish, name: 'Thali', status: 'SENT' })
      }
    }
  })

const [anew, old] = [await phone(0), await phone(ORDERS)]
const times: { anew: number[]; old: number[] } = { anew: [], old: [] }
for (let round = 0; round < TIMES; round++) {
  times.anew.push(await anew())
  times.old.push(await old())
}
const [first, later] = [median(times.anew), median(times.old)]
console.log(`new phone ${first.toFixed(2)} ms, after a year ${later.toFixed(2)} ms`)
// With 20 ms on the new phone, up to 22 ms pass.
if (later > first * MOST) {
  process.exitCode = 1
  console.log(`At most ${MOST} times was agreed.`)
}
rmSync(folder, { recursive: true })
process.exit()
