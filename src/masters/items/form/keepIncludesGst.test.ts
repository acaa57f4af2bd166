/*
 * Runs keepIncludesGst against a test server in the same process and checks whether the answer on
 * a saved item became the shop's default. The test prepares the shop and the phone, adds the item
 * in question last, and compares the server's preference with the answer. Four situations run with
 * both “Yes” and “No”; two more concern “No” alone.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { preferences } from '#/billing/preferences'
import { clearSession, setSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { database } from '#/store/database'
import { keepCaughtUp } from '#/store/sync/pullState'
import { addProduct } from '#/store/writes/items'
import { preferencesOf, savePreferences } from '#server/core/settings/preferences'
import { testShop } from '#server/demo/testShop'
import { keepIncludesGst } from './keepIncludesGst'

afterEach(async () => {
  vi.unstubAllGlobals()
  await clearSession()
})

/**
 * The columns are the situation, a service to create, the GST rate of an earlier item, and whether
 * the default should change. An earlier rate of 0 does not stand in the way, 1800 does.
 */
const cases = [
  ['is how the shop prices', null, null, true],
  ['is, too, after a notebook without GST', null, 0, true],
  ['leaves the price of a pen that was there before as it is', null, 1800, false],
  ['leaves the prices of its work as they are', 'Haircut', null, false],
] as const
const rice = ['No', 'says nothing of others if it is loose rice', null, null, false, 0] as const
const early = [
  'No',
  'says nothing while a new phone still reads the items',
  null,
  null,
  false,
] as const

test.each([
  ...cases.map((one) => ['Yes', ...one] as const),
  ...cases.map((one) => ['No', ...one] as const),
  rice,
  early,
])('“%s” on the first item %s', async (answer, when, work, rateBefore, isForAll, own?: number) => {
  const priceIncludesTax = answer === 'Yes'
  const { app, owner, make, shop } = testShop('services')
  // Requests reach the app by path and query alone; the host is dropped and no network is used.
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const { pathname, search } = new URL(url)
    return app.request(pathname + search, init)
  })
  setNetworkState({ connected: true, reachable: true })
  await database.reset()
  // Just the early case starts with items that are not caught up. It is recognised by its title,
  // read from early itself.
  await keepCaughtUp(when !== early[1], database.kv)
  const session = owner.signIn('phone-1')
  await setSession(session.accessToken, session.refreshToken)
  if (work) await make('/service-items', { name: work, sacCode: '999721', sellingPricePaise: 1 })
  // Starts from the opposite of the answer: were they equal, isChanged would be true with nothing
  // done.
  savePreferences(shop, { priceIncludesTaxDefault: !priceIncludesTax })
  await preferences.refresh()
  if (rateBefore !== null) {
    const before = { name: 'Before', hsnCode: '9608', unit: 'PCS', sellingPricePaise: 100 }
    await addProduct({ ...before, gstRateBps: rateBefore })
  }

  const shampoo = { name: 'Shampoo', hsnCode: '3305', unit: 'PCS', sellingPricePaise: 100_00 }
  // The ?? keeps the 0 of the loose rice; || would turn it into 1800.
  const item = { ...shampoo, gstRateBps: own ?? 1800, pricing: { priceIncludesTax } }
  await keepIncludesGst(await addProduct(item))
  const isChanged = preferencesOf(shop).priceIncludesTaxDefault === priceIncludesTax
  expect(isChanged).toBe(isForAll)
})
