/*
 * Changes the shop on the test server behind the phone's back and checks that an unrelated request
 * is enough for the phone to notice.
 */
import { expect, it, vi } from 'vitest'
import { testShop } from '#server/demo/testShop'
import { API_ORIGIN } from '#/net/address'
import { api } from '#/net/client'
import { setSession } from '#/net/session'
import { getBusiness, heldBusiness } from './business'
import { startSyncListener } from './startSyncListener'

it('hears that GST has begun with whatever a running till asks next', async () => {
  const { app, owner, send, shop, clock } = testShop('kirana')
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    app.request(url.slice(API_ORIGIN.length), init),
  )
  await setSession(owner.token, 'for tests')
  await getBusiness()
  // As this sync does nothing, only the listener's own refresh can bring the new number in.
  const stop = startSyncListener(() => undefined)
  clock.now += 1000
  const gstin = '24AAACC1206D1ZM'
  await send(`PATCH /businesses/${shop.id}`, { gstin })
  expect(heldBusiness()?.gstin).not.toBe(gstin)
  await api.get('/devices')
  // The request does not wait for that refresh.
  await vi.waitFor(() => expect(heldBusiness()?.gstin).toBe(gstin))
  stop()
})
