import { act, renderHook } from '@testing-library/react'
import { beforeAll } from 'vitest'
import { renewQueue } from '#/net/request'
import { clearSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { wipeLocalShop } from '#/store/owner/wipeLocalShop'
import { forgetBusiness } from '#/store/sync/business'
import { useConnection } from '#/store/useConnection'
import { setCurrentTrade } from '#/trade/useTrade'

// Test files that share a process share a phone: each begins with one that knows no shop and asks nothing.
beforeAll(async () => {
  document.body.replaceChildren()
  setNetworkState({ connected: true, reachable: true })
  // A screen begins with what the last one was told.
  const { unmount } = renderHook(useConnection)
  await act(async () => {})
  unmount()
  renewQueue()
  await clearSession()
  forgetBusiness()
  await wipeLocalShop()
  setCurrentTrade(null)
})
