/*
 * Moves the phone from one shop to another in the middle of a sync, at its first request, then at
 * its second, and so on until a sync has no such request. Each round fills the first shop afresh,
 * syncs it, lets the phone finish as the second shop's, and then looks for anything that crossed
 * over, in the second shop's books and in the phone's tables. The stubbed fetch and the loop share
 * `asked`, `switchAt` and `isSignedOut`, which have to be set before the sync starts.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { businessOfTrade } from '#server/demo/seedShop'
import { testShop } from '#server/demo/testShop'
import type { Business } from '#server/core/business/business'
import { bills } from '#server/core/bills/bills'
import { products } from '#server/core/items/items'
import { contacts } from '#server/core/parties/parties'
import { Shop } from '#server/frame/shop'
import { refreshSeller } from '#/billing/seller'
import { clearSession, setSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { customers, database, invoices, products as items } from '../database'
import { wipeLocalShop } from '../owner/wipeLocalShop'
import { createLocalInvoice } from '../writes/bills'
import { addProduct } from '../writes/items'
import { addCustomer } from '../writes/parties'
import { recordCashPayment } from '../writes/payments'
import { forgetBusiness } from './business'
import { pushNowAndWait, syncNow } from './syncNow'

afterEach(async () => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  await clearSession()
})

it('mixes no two shops, at whichever request of a sync the phone goes from one to the other', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  setNetworkState({ connected: true, reachable: true })
  const server = testShop()
  const next = new Shop(server.database, 'shop-2')
  next.records<Business>('business').add(businessOfTrade('kirana'), next.id)
  const neighbour = server.join(next)

  let asked = 0
  let switchAt = Infinity
  /** The server has ended the old session by then, and refuses what comes from it. */
  let isSignedOut = false
  const goNextDoor = async () => {
    await wipeLocalShop()
    forgetBusiness()
    const session = neighbour.signIn('phone-1')
    await setSession(session.accessToken, session.refreshToken)
  }
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const { pathname, search } = new URL(url)
    // Raised before it is compared, so the first request is number 1; Infinity is never reached
    // and turns the switch off.
    const isDue = ++asked === switchAt
    const answer = await server.app.request(pathname + search, init)
    if (!isDue) return answer
    // The server has done its work for the old shop by now, but the phone has not seen the answer
    // yet.
    await goNextDoor()
    return isSignedOut ? Response.json({ success: false }, { status: 401 }) : answer
  })

  // Rounds 2 and 3 both switch at request 1, rounds 4 and 5 at request 2; the even one gets the
  // true answer, the odd one a 401.
  for (let round = 2; ; round++) {
    const at = Math.floor(round / 2)
    isSignedOut = round % 2 === 1
    await database.reset()
    forgetBusiness()
    const session = server.owner.signIn('phone-1')
    await setSession(session.accessToken, session.refreshToken)
    await refreshSeller()
    const buyer = await addCustomer({ name: 'Meena' })
    const soap = { name: 'Soap', hsnCode: '3401', unit: 'PCS', sellingPricePaise: 2000 }
    const product = await addProduct({ ...soap, gstRateBps: 1800, stock: { openingQty: '5' } })
    const bill = await createLocalInvoice(buyer, [{ product, qty: '1' }])
    await recordCashPayment(bill, bill.totalPaise)

    asked = 0
    switchAt = at
    await syncNow()
    if (asked < at) break
    switchAt = Infinity
    await pushNowAndWait()
    const there = contacts(next).count() + products(next).count() + bills(next).count()
    const rows = [customers.query().count(), items.query().count(), invoices.query().count()]
    expect([at, there, await Promise.all(rows)]).toEqual([at, 0, [0, 0, 0]])
  }
  // Without this, a sync that asked for nothing would end the loop at once and pass.
  expect(asked).toBeGreaterThan(10)
})
