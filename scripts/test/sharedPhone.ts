import { beforeAll } from 'vitest'
import { renewQueue } from '#/net/request'
import { clearSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { wipeLocalShop } from '#/store/owner/wipeLocalShop'
import { forgetBusiness } from '#/store/sync/business'

// Test files that share a process share a phone: each begins with one that knows no shop and asks nothing.
beforeAll(async () => {
  document.body.replaceChildren()
  setNetworkState({ connected: true, reachable: true })
  renewQueue()
  await clearSession()
  forgetBusiness()
  await wipeLocalShop()
})
