import { act } from '@testing-library/react'
import { onTestFinished, vi } from 'vitest'
import { testShop } from '../../server/demo/testShop'
import type { Trade } from '../../server/demo/trades'
import { API_ORIGIN } from '../../src/net/address'
import { clearSession, setSession } from '../../src/net/session'
import { setNetworkState } from '../../src/platform/network.node'
import { database } from '../../src/store/database'
import { keepCaughtUp } from '../../src/store/sync/pullState'

/**
 * An empty shop on a server in memory that answers this application, whose owner is signed in.
 * The screens ask it as they ask the real one.
 */
export async function openShop(trade?: Trade, start?: string) {
  const shop = testShop(trade, start)
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    shop.app.request(url.slice(API_ORIGIN.length), init),
  )
  await setSession(shop.owner.token, 'for tests')
  // The phone has read the shop once.
  await keepCaughtUp(true, database.kv)
  onTestFinished(async () => {
    vi.unstubAllGlobals()
    setNetworkState({ connected: true, reachable: true })
    await clearSession()
  })
  const connect = (connected: boolean) =>
    act(async () => setNetworkState({ connected, reachable: connected }))
  return { ...shop, goOffline: () => connect(false), goOnline: () => connect(true) }
}
