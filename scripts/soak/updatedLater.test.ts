/*
 * Compares two ways to the same phone database: read fresh with today's code, or taken back to an
 * older version and brought forward again. One phone makes the records and pushes them; a second
 * one only reads them, and its rows become the standard. The loop then reuses the second phone's
 * SQLite driver in one round after another, and its rows must come out equal. Nothing may change
 * the shop's records after that snapshot, or the comparison fails for another reason.
 */
import { beforeAll, expect, it, onTestFinished } from 'vitest'
import { takeBack } from '#test/takeBack'
import { testShop } from '../../server/demo/testShop'
import { openSqlite } from '#/store/drivers/sqlite.node'
import type { Driver } from '#/store/engine/driver'
import { migrations } from '#/store/migrations'
import { tableNames } from '#/store/schema'
import { buildApplication } from './bundle'
import { inRealTime } from './inRealTime'

/** The first version whose phones read on from where today's do. */
const FIRST = 27

let start: Awaited<ReturnType<typeof buildApplication>>
beforeAll(async () => {
  start = await buildApplication()
})

/**
 * Signs in and starts the application on the driver it is given, so a second call with the same
 * driver meets the rows the first one left. Requests go straight into the server's app, with the
 * host cut off the address.
 */
async function phone(server: ReturnType<typeof testShop>, name: string, driver: Driver) {
  const app = start({
    ...inRealTime(async () => driver),
    fetch: async (url, init) => server.app.request(url.replace('http://shop.test', ''), init),
  })
  app.setVersionSources(app.baseVersionFor, async () => name)
  const session = server.owner.signIn(name)
  await app.setSession(session.accessToken, session.refreshToken)
  expect(await app.pushNowAndWait()).toBe(true)
  return app
}

async function recordsOn(driver: Driver) {
  const all = tableNames.map(async (table) => {
    const rows = await driver.all(`SELECT * FROM ${table} ORDER BY id`)
    // It tells when the phone wrote them, too.
    const told = rows.map((row) => ({ ...row, created_at: null, updated_at: null }))
    return [table, told] as const
  })
  return Object.fromEntries(await Promise.all(all))
}

it('a phone that gets its code later has the new fields of records that nobody has touched since', async () => {
  const server = testShop('restaurant')
  onTestFinished(() => server.database.close())
  // The shop owes her from before, and only an answer of the server's says how much she has got of it.
  const owed = { type: 'BOTH', openingBalancePaise: -500_00 }
  await server.make('/contacts', { displayName: 'Meena Stores', ...owed })
  const sold = { hsnCode: '996331', unit: 'PLT', sellingPricePaise: 220_00 }
  await server.make('/products', { name: 'Thali', defaultGstRateBps: 500, ...sold })
  const first = await phone(server, 'first', await openSqlite(':memory:'))
  const [thali] = await first.products.query().fetch()
  const [meena] = await first.customers.query().fetch()
  const bill = await first.createLocalInvoice(meena!, [{ product: thali!, qty: '2' }])
  await first.recordCashPayment(bill, 100_00)
  const order = await first.opening.openOrder({ orderType: 'TAKEAWAY' })
  await first.dishes.addDishes(order, [
    { product: thali!, qty: '1' },
    { product: thali!, qty: '1', isAddOn: true },
  ])
  await first.kitchen.sendKot(order)
  expect(await first.pushNowAndWait()).toBe(true)

  const file = await openSqlite(':memory:')
  await phone(server, 'second', file)
  const before = await recordsOn(file)
  // Equal rows prove something only if these fields are filled to begin with: 100_00 is the cash
  // paid on the bill, 220_00 the price of the Thali, and `comes_on` belongs to the add-on.
  expect(before).toMatchObject({
    customers: [{ paid_before_paise: 0 }],
    invoices: [{ amount_paid_paise: 100_00 }],
    invoice_lines: [{ own_price_paise: 220_00 }],
    rest_items: expect.arrayContaining([expect.objectContaining({ comes_on: expect.any(String) })]),
  })
  // With FIRST at 27, a migration to 28 is tried from version 27, while those to 27 or lower are
  // skipped.
  for (const { to } of migrations.filter((one) => one.to > FIRST)) {
    await takeBack(file, to - 1)
    const app = await phone(server, 'second', file)
    // Nobody who waits for a pass waits for what is read again.
    await app.syncNow()
    expect(await app.database.kv.get('sync_read_again_v1')).toBeNull()
    expect(await recordsOn(file), `from version ${to - 1}`).toEqual(before)
  }
})
