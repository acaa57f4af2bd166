import { screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { eq } from '#/store/clauses'
import { database, products, restTables } from '#/store/database'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { syncNow } from '#/store/sync/syncNow'
import { addDish } from '../orders/dishes'
import { openOrder } from '../orders/openOrder'
import { applyRestaurant } from '../sync/applyRestaurant'
import { pushRestaurant } from '../sync/pushRestaurant'
import { RunningOrderScreen } from './RunningOrderScreen'

const NOW = '2026-12-22T14:30:00Z'
const SLOW = { timeout: 12_000 }

addSyncSteps({ pushRestaurant, applyRestaurant })

beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(async () => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  await database.reset()
})

it('leads a waiter who had no signal to what he ordered after the bill', async () => {
  const { make, send } = await openShop('restaurant', NOW)
  const dish = { hsnCode: '996331', defaultGstRateBps: 500, sellingPricePaise: 100_00 }
  await make('/products', { ...dish, name: 'Thali' })
  await make('/products', { ...dish, name: 'Kheer' })
  await make('/restaurant/tables', { name: 'T1', seats: 4, areaId: null })
  await syncNow()
  const named = async (name: string) => (await products.query(eq('name', name)).fetch())[0]!
  const [table] = await restTables.query().fetch()
  const order = await openOrder({ orderType: 'DINE_IN', tableId: table!.id })
  await addDish(order, await named('Thali'), '1')
  await syncNow()

  await addDish(order, await named('Kheer'), '2')
  await send(`POST /restaurant/orders/${order.id}/settle`, { split: 'NONE' })
  await syncNow()
  const user = showScreen(
    <RunningOrderScreen orderId={order.id} onBack={vi.fn()} onBilled={vi.fn()} />,
  )
  await screen.findByText('1 × Thali', undefined, SLOW)
  expect(screen.queryByText('2 × Kheer')).toBeNull()
  await user.click(await screen.findByText('Open the new order', undefined, SLOW))
  await screen.findByText('2 × Kheer', undefined, SLOW)
})
