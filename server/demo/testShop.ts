import { AREAS } from '../areas/table'
import type { Business } from '../core/business/business'
import { Shop } from '../frame/shop'
import { testServer, type Client } from '../frame/testServer'
import { businessOfTrade } from './seedShop'
import type { Trade } from './trades'

type Send = Client['send']
type Made = { id: string; updatedAt: string }

/** An empty shop on the whole server in memory, and the requests of phones that are signed in to it. */
export function testShop(trade: Trade = 'kirana', start?: string) {
  const server = testServer(AREAS, start)
  const shop = new Shop(server.database, 'shop-1')
  shop.records<Business>('business').add(businessOfTrade(trade), shop.id)
  const owner = server.join(shop)

  const phone =
    (device: string): Send =>
    async <Data>(...[route, body, headers]: Parameters<Send>) => {
      const answer = await owner.send<Data>(route, body, { 'X-Device-Id': device, ...headers })
      // A test that asks at a wrong address would hold nothing.
      if (answer.details?.['code'] === 'NO_ANSWER') throw new Error(answer.error)
      return answer
    }
  const send = phone('phone-1')

  async function make(path: string, body: object): Promise<Made> {
    const { data, error } = await send<Made>(`POST ${path}`, body)
    if (error) throw new Error(error)
    return data
  }

  return { ...server, shop, owner, phone, send, make }
}
