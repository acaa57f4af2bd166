import { expect, it, onTestFinished, vi } from 'vitest'
import { database, invoices } from '#/store/database'
import { setSyncBusy } from '#/store/sync/busy'
import { freshenShelf, shelfStock, takeOffShelf } from './shelfStock'

const listStock = vi.hoisted(() => vi.fn<() => Promise<{ items: object[] }>>())
vi.mock('#/masters/stock/client', () => ({ wholeStock: listStock }))

it('does not put back on the shelf what was sold without a line', async () => {
  onTestFinished(() => setSyncBusy(false))
  await database.reset()
  const counted = (quantityOnHand: string) =>
    listStock.mockResolvedValue({
      items: [{ productId: 's1', quantityOnHand, reorderLevel: null }],
    })
  counted('6')
  await freshenShelf('shop', true)
  takeOffShelf([{ productId: 's1', qtyMillis: 5000 }])
  const bill = await database.write(() =>
    invoices.create({ customer_id: 'c1', sync_status: 'pending', created_at: 1, updated_at: 1 }),
  )
  const onHand = () => shelfStock('shop')?.['s1']?.onHand

  // The line is back: the bill is on its way, and the books still have all six.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000)
  setSyncBusy(true)
  await freshenShelf('shop', true)
  expect(onHand()).toBe('1.000')
  await database.write(() => bill.update({ sync_status: 'synced' }))
  setSyncBusy(false)
  counted('1')
  await freshenShelf('shop', true)
  expect([onHand(), listStock.mock.calls.length]).toEqual(['1', 2])
})

it('takes what is sold while the shelf is read off the answer, which does not know of it', async () => {
  const answer = Promise.withResolvers<{ items: object[] }>()
  listStock.mockReturnValue(answer.promise)
  const read = freshenShelf('other shop', true)
  await vi.waitFor(() => expect(listStock).toHaveBeenCalled())
  takeOffShelf([{ productId: 's1', qtyMillis: 2000 }])
  answer.resolve({ items: [{ productId: 's1', quantityOnHand: '6', reorderLevel: null }] })
  await read
  expect(shelfStock('other shop')?.['s1']?.onHand).toBe('4.000')
})
