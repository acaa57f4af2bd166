/*
 * Drives the batch cache with a stubbed server and a clock set by hand. The cases cover how long a
 * list counts as fresh, how a sale overrides that, and what remains after memory is emptied. Each
 * uses its own item id, because the cache outlives a single test.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { database, invoices } from '#/store/database'
import { forgetShopMemory } from '#/store/owner/shopMemory'
import type { StockBatch } from '#/sell/bill/rules/fefoPick'

const batchesForProduct = vi.hoisted(() => vi.fn<() => Promise<{ items: StockBatch[] }>>())
vi.mock('./client', () => ({ batchesForProduct }))
const { cachedBatches, keptBatches, loadBatches, noteBatchesSold } = await import('./batchCache')

const batch = (batchNo: string): StockBatch => ({
  batchId: batchNo,
  batchNo,
  quantityInStock: '5',
  expDate: '2027-01-01',
})

beforeEach(() => {
  // Only Date is faked: promises and real timers go on as usual.
  vi.useFakeTimers({ toFake: ['Date'], now: 0 })
  batchesForProduct.mockReset()
  return () => vi.useRealTimers()
})

it('sees new stock after two minutes, and keeps the old list when it cannot ask', async () => {
  batchesForProduct.mockResolvedValueOnce({ items: [batch('old')] })
  const [one, other] = await Promise.all([loadBatches('p'), loadBatches('p')])
  // The second call joins the request under way, so both get the very same array.
  expect(one).toBe(other)
  // 119,000 ms is still under the limit of 120,000; 121,000 is past it.
  vi.setSystemTime(119_000)
  await loadBatches('p')
  expect(batchesForProduct).toHaveBeenCalledOnce()

  vi.setSystemTime(121_000)
  batchesForProduct.mockRejectedValueOnce(new Error('offline'))
  expect(await loadBatches('p')).toEqual([batch('old')])
  // The failure left the old reading time in place, so this call asks again though the clock
  // stands still.
  batchesForProduct.mockResolvedValueOnce({ items: [batch('old'), batch('new')] })
  expect(await loadBatches('p')).toHaveLength(2)
  expect(cachedBatches('p')).toHaveLength(2)
  expect(cachedBatches(null)).toBeUndefined()
})

it('asks again for what was sold here, until its bill is sent', async () => {
  await database.reset()
  const load = async (left: string) => {
    batchesForProduct.mockResolvedValueOnce({ items: [{ ...batch('b'), quantityInStock: left }] })
    const [first] = (await loadBatches('s')) ?? []
    return first?.quantityInStock
  }
  await load('5')
  const bill = await database.write(() =>
    invoices.create({ customer_id: 'c1', sync_status: 'pending', created_at: 1, updated_at: 1 }),
  )
  noteBatchesSold('s')
  // At age 0 the list would be fresh, but the sale forces a request. The pending bill keeps the
  // mark for the next load too.
  expect(await load('5')).toBe('5')
  await database.write(() => bill.update({ sync_status: 'synced' }))
  // With nothing pending, the answer 4 clears the mark; the second load comes from memory and
  // never takes the 3.
  expect([await load('4'), await load('3')]).toEqual(['4', '4'])
})

it('knows what expires when memory is empty and the server out of reach', async () => {
  batchesForProduct.mockResolvedValueOnce({ items: [batch('kept')] })
  await loadBatches('q')
  await forgetShopMemory()
  expect(cachedBatches('q')).toBeUndefined()
  expect(await keptBatches('q')).toEqual([batch('kept')])
  vi.setSystemTime(121_000)
  batchesForProduct.mockRejectedValueOnce(new Error('offline'))
  expect(await loadBatches('q')).toEqual([batch('kept')])
  expect(await keptBatches('unknown')).toBeUndefined()
})
