import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'

interface Desk {
  counts: object
  items: { rows: { productName: string; batchNo: string | null; daysLeft: number }[] }[]
}

test('days out of reach are refused', async () => {
  const { send } = testShop()
  expect((await send('GET /expiry-desk?days=1e99')).status).toBe(400)
})

test('the expiry desk has what is in stock by its day, batch by batch', async () => {
  const { make, send } = testShop('pharmacy', '2026-12-22T20:00:00Z')
  const item = (name: string, expiryOn?: string) =>
    make('/products', { name, hsnCode: '3004', ...(expiryOn && { tradeFields: { expiryOn } }) })
  const stock = (productId: string, quantityDelta: string, batchNo?: string, expDate?: string) =>
    send('POST /stock-movements', { productId, type: 'OPENING', quantityDelta, batchNo, expDate })
  const tablets = await item('Tablets')
  await stock(tablets.id, '5', 'OLD', '2026-12-22')
  await stock(tablets.id, '5', 'NEW', '2027-01-22')
  await stock(tablets.id, '5', 'LATE', '2027-01-23')
  await stock((await item('Syrup', '2026-12-23')).id, '2')
  await item('Sold out', '2026-12-23')
  const { data } = await send<Desk>('GET /expiry-desk?days=30')
  expect(data.counts).toEqual({ expired: 1, soon: 2 })
  // In India it is the 23rd already.
  expect(data.items[0]?.rows.map((row) => [row.productName, row.batchNo, row.daysLeft])).toEqual([
    ['Tablets', 'OLD', -1],
    ['Syrup', null, 0],
    ['Tablets', 'NEW', 30],
  ])
})
