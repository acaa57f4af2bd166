import { act } from '@testing-library/react'
import { onTestFinished, vi } from 'vitest'
import { testShop } from '../../server/demo/testShop'
import type { Trade } from '../../server/demo/trades'
import { API_ORIGIN } from '#/net/address'
import { KEEP_FILE } from '#/net/keep/file'
import { forgetKept } from '#/net/keep/store'
import { clearSession, setSession } from '#/net/session'
import { documents } from '#/platform/files'
import { setNetworkState } from '#/platform/network.node'
import { database } from '#/store/database'
import { keepCaughtUp } from '#/store/sync/pullState'

/** The small browser's forms are not those of Node, which takes them written out. */
async function written(init: RequestInit | undefined): Promise<RequestInit | undefined> {
  if (!(init?.body instanceof FormData)) return init
  const form = new Request(API_ORIGIN, { method: 'POST', body: init.body })
  const headers = new Headers(init.headers)
  headers.set('Content-Type', form.headers.get('Content-Type') ?? '')
  return { ...init, headers: Object.fromEntries(headers), body: await form.arrayBuffer() }
}

/**
 * An empty shop on a server in memory that answers this application, whose owner is signed in.
 * The screens ask it as they ask the real one.
 */
export async function openShop(trade?: Trade, start?: string) {
  const shop = testShop(trade, start)
  let isConnected = true
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (!isConnected) throw new TypeError('Failed to fetch')
    return shop.app.request(url.slice(API_ORIGIN.length), await written(init))
  })
  await setSession(shop.owner.token, 'for tests')
  // The phone has read the shop once.
  await keepCaughtUp(true, database.kv)
  onTestFinished(async () => {
    vi.unstubAllGlobals()
    setNetworkState({ connected: true, reachable: true })
    await clearSession()
    // Every shop of a test has the same id: what waits in one is not sent to the next.
    await forgetKept()
    await documents.remove(KEEP_FILE)
  })
  const connect = (connected: boolean) =>
    act(async () => {
      isConnected = connected
      setNetworkState({ connected, reachable: connected })
    })
  return { ...shop, goOffline: () => connect(false), goOnline: () => connect(true) }
}
