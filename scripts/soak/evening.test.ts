/*
 * Puts the bundled app through bad connections against a test server in the same process, and
 * checks that a table ends with one bill and that no change is lost or undone. One test plays
 * forty seeded evenings through runEvening; the others build their own server and phones with
 * restaurant(). Each of those phones has its own database in memory and a `line` object that its
 * fetch reads at every request. A test sets line.is, acts, and then compares the server's records
 * with what the phone holds.
 */
import { beforeAll, expect, it } from 'vitest'
import { bills } from '../../server/core/bills/bills'
import { dishes, orders } from '../../server/core/restaurant/orders'
import { testShop } from '../../server/demo/testShop'
import { until } from '#test/until'
import { wait } from '#/platform/wait'
import { openSqlite } from '#/store/drivers/sqlite.node.js'
import { buildApplication, type Application, type Surroundings } from './bundle'
import { dateOf } from './Clock'
import { inRealTime } from './inRealTime'
import { runEvening } from './runEvening'

let start: (around: Surroundings) => Application

beforeAll(async () => {
  start = await buildApplication()
})

it('bills each dish once, whatever three phones at the same tables do', async () => {
  const failed: string[] = []
  // Failures are gathered, not thrown, so one run names every seed that went wrong.
  for (let seed = 1; seed <= 40; seed++) {
    const { problems } = await runEvening(seed, start)
    // `npm run soak -- table SEED` shows it in full.
    if (problems.length > 0) failed.push(`${seed}: ${problems.join('\n')}`)
  }
  expect(failed).toEqual([])
})

type Line = 'good' | 'none' | 'answers get lost' | 'goes with the bill' | 'fails at customers'

/** A restaurant and a phone there, whose line can fail. */
async function restaurant() {
  const server = testShop('restaurant')
  await server.make('/products', {
    name: 'Thali',
    hsnCode: '996331',
    unit: 'PLT',
    defaultGstRateBps: 500,
    sellingPricePaise: 220_00,
  })
  async function phone(name: string) {
    // Handed out as it is, not copied: a test that sets line.is changes what the phone's next
    // request meets.
    const line = { is: 'good' as Line, olderPages: 0, olderPageMs: 0 }
    const around = inRealTime(() => openSqlite(':memory:'))
    const app = start({
      ...around,
      Date: dateOf(() => server.clock.now),
      host: {
        ...around.host,
        networkState: async () => ({
          connected: line.is !== 'none',
          reachable: line.is !== 'none',
        }),
      },
      async fetch(url, init = {}) {
        if (line.is === 'none') throw new TypeError('Network request failed')
        // The abort signal stays behind, so a phone that gives up waiting does not stop the
        // server's work.
        const { signal: _, ...sent } = init
        if (url.includes('/sync/changes?since=1970')) {
          // Counted before the wait, so that a test can see a page that is still under way.
          line.olderPages++
          await wait(line.olderPageMs)
        }
        // Answered here without asking the server: the customer stays unsent while other paths go
        // through.
        if (line.is === 'fails at customers' && url.endsWith('/contacts')) {
          return new Response('{}', { status: 500, headers: { 'Retry-After': '0.01' } })
        }
        const answer = await server.app.request(url.replace('http://shop.test', ''), sent)
        // This answer still reaches the phone; the request after it is the first to fail.
        if (line.is === 'goes with the bill' && url.endsWith('/settle')) line.is = 'none'
        // By now the server has done the work. What is asked with the method GET still arrives;
        // the answers to writes are lost.
        if (line.is !== 'answers get lost' || sent.method === 'GET') return answer
        throw new TypeError('Network request failed')
      },
    })
    app.setVersionSources(app.baseVersionFor, async () => name)
    const session = server.owner.signIn(name)
    await app.setSession(session.accessToken, session.refreshToken)
    await app.refreshSeller()
    expect(await app.pushNowAndWait()).toBe(true)
    return { app, line }
  }
  return { ...server, phone }
}

const NO_CHARGE = { serviceChargeBps: 0, discountBps: 0 }

it('repeats a change whose answer got lost, and undoes nothing that came after it', async () => {
  const { phone, shop } = await restaurant()
  const [till, waiter] = [await phone('till'), await phone('waiter')]
  const order = await till.app.opening.openOrder({ orderType: 'DINE_IN', tableId: 't1' })
  await till.app.pushNowAndWait()
  await waiter.app.pushNowAndWait()

  // The server is given the discount of 100_00, but the till hears of a failure and has to send it
  // again. The waiter's 50_00 comes in between, so the repeat must not put 100_00 back.
  till.line.is = 'answers get lost'
  await till.app.facts.setBillOptions(order, { ...NO_CHARGE, discountPaise: 100_00 })
  await till.app.facts.setGuests(order, 4)
  expect(await till.app.pushNowAndWait()).toBe(false)
  await waiter.app.facts.setBillOptions(order, { ...NO_CHARGE, discountPaise: 50_00 })
  await waiter.app.pushNowAndWait()
  await till.app.facts.moveOrder(order, 't2')
  till.line.is = 'good'
  // The till goes first, so that its move to t2 is on the server when the waiter's phone asks.
  for (const { app } of [till, waiter]) expect(await app.pushNowAndWait()).toBe(true)
  const told = { discountPaise: 50_00, guests: 4, tableId: 't2' }
  expect(orders(shop).get(order.id)).toMatchObject(told)
  for (const { app } of [till, waiter]) {
    expect(await app.restOrders.find(order.id)).toMatchObject({ ...told, syncState: 'synced' })
  }
})

/** Two dishes that are eaten at a table, and the till that is to bill them. */
async function servedTable() {
  const { phone, shop, clock } = await restaurant()
  const { app, line } = await phone('till')
  const [thali] = await app.products.query().fetch()
  const order = await app.opening.openOrder({ orderType: 'DINE_IN', tableId: 't1' })
  // Two at 220_00 make 440_00, and 5% GST adds 22_00: the 462_00 that the tests below expect.
  if (thali) await app.dishes.addDish(order, thali, '2')
  await app.kitchen.sendKot(order)
  await app.pushNowAndWait()
  return { app, line, shop, order, clock }
}

it('bills a table once when the answer gets lost, and then the line', async () => {
  const { app, line, shop, order } = await servedTable()

  const settle = (how: object) => app.server.settleThroughServer(order.id, '', how)
  line.is = 'answers get lost'
  await expect(settle({ tipPaise: 20_00 })).rejects.toThrow('No internet')
  line.is = 'none'
  // The phone cannot ask without a line, and a bill of its own could be a second one for the same
  // dishes, so it refuses.
  await expect(app.bills.settleLocal(order, [])).rejects.toThrow('may have billed this table')
  line.is = 'good'
  const { billIds } = await settle({})
  // toMatchObject wants arrays of the same length, so a second bill would fail here. The tip is
  // not in the total.
  expect(bills(shop).list()).toMatchObject([{ status: 'ISSUED', totalPaise: 462_00 }])
  const [bill] = await app.invoices.query().fetch()
  expect([billIds, (await app.restOrders.find(order.id)).status]).toEqual([[bill?.id], 'BILLED'])
})

it('bills what only the server can bill, though it fails at something else in each pass', async () => {
  const { app, line, shop, order, clock } = await servedTable()
  line.is = 'fails at customers'
  await app.addCustomer({ name: 'Vimla' })
  expect(await app.pushNowAndWait()).toBe(false)
  clock.now += 1000
  await app.server.settleThroughServer(order.id, '', { tipPaise: 20_00 })
  expect(bills(shop).list()).toMatchObject([{ status: 'ISSUED', totalPaise: 462_00 }])
})

it('lets a table pay while an update has the phone read its shop again', async () => {
  const { app, line, shop, order } = await servedTable()
  // Enough records that reading the shop again takes several pages.
  for (let n = 0; n < 2500; n++) shop.records('payment').add({ amountPaise: n })
  await app.pushNowAndWait()
  await app.database.write(({ kv }) => kv.set('sync_read_again_v1', ''))
  Object.assign(line, { olderPages: 0, olderPageMs: 700 })
  // Not awaited: the table has to be settled while this pass still waits for its first page.
  void app.syncNow()
  await until(() => expect(line.olderPages).toBe(1))
  await app.server.settleThroughServer(order.id, '', { payments: [{ mode: 'UPI' }] })
  // Still the first page: the bill did not wait for the others.
  expect(line.olderPages).toBe(1)
  expect(bills(shop).list()).toMatchObject([{ totalPaise: 462_00, balanceDuePaise: 0 }])
  // Nobody has to press for the rest.
  line.olderPageMs = 0
  await until(async () => expect(await app.database.kv.get('sync_read_again_v1')).toBeNull())
  expect(line.olderPages).toBeGreaterThan(4)
})

it('frees a table that the server has billed, though the line goes with its answer', async () => {
  const { app, line, shop, order } = await servedTable()
  const [dish] = await app.restItems.query().fetch()

  line.is = 'goes with the bill'
  await app.server.settleThroughServer(order.id, '', { payments: [{ mode: 'CASH' }] })
  // The one answer that came through told the phone that the order is closed, so it makes no
  // second bill of its own.
  const again = app.bills.settleLocal(order, [[{ itemId: dish?.id ?? '', qtyMillis: 2000 }]])
  await expect(again).rejects.toThrow('This order is already closed.')
  line.is = 'good'
  expect(await app.pushNowAndWait()).toBe(true)
  expect(bills(shop).list()).toMatchObject([{ totalPaise: 462_00, balanceDuePaise: 0 }])
})

it('sends all of a busy evening without a signal', async () => {
  const { phone, shop } = await restaurant()
  const { app, line } = await phone('till')
  const [thali] = await app.products.query().fetch()
  line.is = 'none'
  for (let made = 0; made < 300; made++) {
    const order = await app.opening.openOrder({ orderType: 'TAKEAWAY' })
    for (const qty of ['1', '2']) if (thali) await app.dishes.addDish(order, thali, qty)
    await app.kitchen.sendKot(order)
  }
  line.is = 'good'
  // What each pass returns is not looked at; what counts is that nothing is left after the third.
  for (let passes = 0; passes < 3; passes++) await app.pushNowAndWait()
  const left = await app.deviceUnsynced()
  expect([left.other, orders(shop).count(), dishes(shop).count()]).toEqual([0, 300, 600])
})
