/*
 * Sells one item in each application on a simulated phone, against a real server with the demo's
 * data. Each test starts its own server, signs in, follows the steps in `SALES`, and waits until
 * the server has the bill. Then it compares the totals and visits the screens that the application
 * may open, the bill's own among them. The bundles are built once beforehand and shared, while
 * data folder, server and phone belong to one test, since the tests run at the same time.
 */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { beforeAll, expect, test } from 'vitest'
import { COUNTER_STAFF, OWNER, PASSWORD } from '../../server/demo/signIn'
import { routeAllowed } from '#/shell/counterRoutes'
import type { Route } from '#/shell/areas'
import { APPS, type AppName } from '../lib/builds'
import { signInToDemo } from '../lib/demo'
import { listRoutes } from '../lib/routes'
import { startServer } from '../lib/server'
import { type Bundle, bundleOf } from './bundle'
import { Phone } from './Phone'

const ITEM = 'AA cells 2 pcs'
/**
 * ₹34.00, so ₹500 in cash leaves the ₹466.00 of change that the counter's sale looks for.
 */
const ITEM_PAISE = 3400

/** From the first screen to a saved bill. */
const SALES: Record<AppName, (phone: Phone) => Promise<unknown>> = {
  async counter(phone) {
    const [, cashier] = COUNTER_STAFF
    await phone.press(cashier.name)
    await phone.type('PIN', cashier.pin)
    await phone.press('Unlock')
    await phone.sees(ITEM)
    // Beside the fields, so that none has the focus.
    await phone.scan('no such code')
    await phone.sees('No item with that code.')
    // Another item has taken the tile by then.
    await phone.pressBefore(ITEM, async () => {
      await phone.type('Scan or search', 'Besan')
      await phone.until(() => !phone.texts().includes(ITEM), `${ITEM} stays on the shelf`)
    })
    await phone.pressTwice('1 · View bill', 'Clear')
    await phone.press(/^Pay /)
    // A sheet has a window of its own, and gives way to the next packet.
    await phone.scan('no such code')
    await phone.press(/^Pay /)
    await phone.type('Cash given', '50')
    // ₹50 would have paid for the item too; change of ₹466.00 proves that the later entry counted.
    await phone.typeAndPress('Cash given', '500', /^Save sale /)
    await phone.sees('Sale saved')
    await phone.sees('Change to give: ₹466.00')
    await phone.press('New sale')
  },
  async full(phone) {
    await phone.press('New Invoice')
    await phone.press('Add item')
    await phone.pressTwice(ITEM, 'Remove')
    await phone.press('Select or add customer')
    await phone.press('Walk-in customer')
    await phone.press(/^Save Invoice · /)
    // Whoever buys without a name pays at once.
    await phone.sees('Paid')
  },
}

type Bill = { id: string; totalPaise: number }

async function billsOn(server: string): Promise<Bill[]> {
  const { accessToken } = await signInToDemo(server)
  // The test waits for this list to grow, so the demo has to begin with fewer than 100 bills.
  const reply = await fetch(`${server}/api/v1/invoices?limit=100`, {
    headers: { authorization: `Bearer ${accessToken}` },
  })
  return ((await reply.json()) as { data: { items: Bill[] } }).data.items
}

/** A screen that shows one record is opened with this one. */
function routesOf(app: AppName, bill: Bill | undefined): Route[] {
  const inputs: Partial<Record<string, object>> = { invoicePreview: { id: bill?.id } }
  // `name` is spread last, so no entry in `inputs` can replace it.
  return listRoutes()
    .filter(({ name }) => routeAllowed(app, name))
    .map(({ name }) => ({ ...inputs[name], name }) as Route)
}

/** Whatever runs before the first words keeps everybody waiting at each start. */
const NOT_AT_START =
  /^src\/(assistant|books|desks|devices|documents|growth|masters|money|sell|settings|tax|trade)\//

const bundles = new Map<AppName, Bundle>()

beforeAll(async () => {
  await Promise.all(APPS.map(async (app) => bundles.set(app, await bundleOf(app))))
})

test.concurrent.for(APPS)(
  'the %s application signs in, syncs, sells, and opens every screen',
  async (app, { onTestFinished }) => {
    const data = await mkdtemp(join(tmpdir(), 'till-phone-'))
    const server = await startServer(data)
    // The server stops first, as it may still be writing into the folder that is removed next.
    onTestFinished(async () => {
      await server.stop()
      await rm(data, { recursive: true, force: true })
    })
    const before = await billsOn(server.address)
    const bundle = bundles.get(app) as Bundle
    const phone = new Phone(server.address)
    await phone.start(bundle)
    await phone.sees('Welcome back')
    // Has to be asked before signing in, as later screens may well load these files.
    expect(phone.filesRun().filter((file) => NOT_AT_START.test(file))).toEqual([])
    await phone.type('Email or mobile number', OWNER.email)
    await phone.type('Password', PASSWORD)
    await phone.press('Sign In')
    await SALES[app](phone)

    // Gives the bills once there are more than before, and `false` until then, which keeps `until`
    // waiting.
    const sold = await phone.until(async () => {
      const bills = await billsOn(server.address)
      return bills.length > before.length && bills
    }, 'The server has not got the bill')
    // The new bill comes first and the old ones keep their order; a bill sent twice would make the
    // list too long.
    expect(sold.map(({ totalPaise }) => totalPaise)).toEqual([
      ITEM_PAISE,
      ...before.map(({ totalPaise }) => totalPaise),
    ])
    for (const route of routesOf(app, sold[0])) await phone.visit(route)
    // Asked last, so that faults from the sale and from every visited screen count.
    expect(phone.faults()).toEqual([])
  },
)
