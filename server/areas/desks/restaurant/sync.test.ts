import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'

test('orders, tickets and dishes reach the other phones, and a slow phone sets nothing back', async () => {
  const { make, send } = testShop('restaurant')
  const thali = await make('/products', { name: 'Thali', sellingPricePaise: 22_000 })
  const order = { id: 'o1', status: 'OPEN', openedAt: '2026-12-22T06:00:00.000Z' }
  const kot = { id: 'k1', orderId: 'o1', kotNumber: 1, status: 'OPEN' }
  const dish = (id: string, status: string, productId = thali.id) => ({
    id,
    orderId: 'o1',
    productId,
    quantity: '1',
    unitPricePaise: 22_000,
    status,
  })
  const push = async (body: object) =>
    (await send('POST /restaurant/sync', { orders: [], kots: [], items: [], ...body })).data

  expect(
    await push({
      orders: [order],
      kots: [kot],
      items: [dish('d1', 'SENT'), dish('d2', 'SENT', 'x')],
    }),
  ).toEqual({
    applied: ['o1', 'k1', 'd1'],
    ignored: [],
    rejected: [{ id: 'd2', reason: 'This dish is no longer an item.' }],
  })
  await push({ orders: [{ ...order, status: 'BILLED' }], items: [dish('d1', 'READY')] })
  expect(await push({ orders: [order], items: [dish('d1', 'SENT')] })).toMatchObject({
    applied: [],
    ignored: [{ id: 'o1' }, { id: 'd1' }],
  })

  const { data } = await send<{ changes: object }>('GET /sync/changes')
  expect(data.changes).toMatchObject({
    restaurantOrders: [
      { id: 'o1', status: 'BILLED', kots: [kot], items: [{ name: 'Thali', status: 'READY' }] },
    ],
  })
})
