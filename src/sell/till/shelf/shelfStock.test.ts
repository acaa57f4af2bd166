/*
 * Follows a shelf count through server reads, sales and restarts, with the call that lists the
 * whole stock mocked. One shelf is held at a time and outlives each test, so the tests use
 * different shop names to start from another one.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { database, invoices } from '#/store/database'
import { setSyncBusy } from '#/store/sync/busy'
import { kv } from '../kv'
import { freshenShelf, onShelfStock, shelfStock, takeOffShelf, tidyShelf } from './shelfStock'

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
  // An hour on, age alone no longer makes the count fresh. The busy sync with a bill still pending
  // keeps freshenShelf from asking, or the server's 6 would replace 1.000.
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
  // A sale is noted for the coming answer only once the read is under way, and freshenShelf awaits
  // the stored shelf before that. Noted in time, it gives 6 − 2 = 4.000.
  await vi.waitFor(() => expect(listStock).toHaveBeenCalled())
  takeOffShelf([{ productId: 's1', qtyMillis: 2000 }])
  answer.resolve({ items: [{ productId: 's1', quantityOnHand: '6', reorderLevel: null }] })
  await read
  expect(shelfStock('other shop')?.['s1']?.onHand).toBe('4.000')
})

it('writes down what was sold, not the whole shelf, and finds it after a restart', async () => {
  await database.reset()
  const items = ['a', 'b'].map((productId) => ({
    productId,
    quantityOnHand: '9',
    reorderLevel: null,
  }))
  listStock.mockResolvedValue({ items })
  await freshenShelf('large', true)
  const setCopy = vi.spyOn(kv, 'setCopy')
  const told: unknown[] = []
  onTestFinished(onShelfStock(() => told.push(shelfStock('large')?.['a']?.onHand)))
  const sell = () => takeOffShelf([{ productId: 'a', qtyMillis: 1000 }])
  const restart = async () => {
    // Another shop displaces the held shelf, so the second call must rebuild it from kv; offline,
    // neither asks the server.
    await freshenShelf('another', false)
    await freshenShelf('large', false)
    return ['a', 'b'].map((id) => shelfStock('large')?.[id]?.onHand)
  }
  sell()
  sell()
  expect([told, setCopy.mock.calls]).toEqual([['8.000', '7.000'], []])
  expect(await restart()).toEqual(['7.000', '9'])
  // This folds 7.000 into the whole copy, the one setCopy call expected; the next sale is kept by
  // itself again.
  tidyShelf()
  sell()
  expect([await restart(), setCopy.mock.calls.length]).toEqual([['6.000', '9'], 1])
})

it('shows what another phone sold with the next pass, and reads a large shelf less often', async () => {
  // A pending bill would let a count under five minutes old pass as fresh, and the small shop
  // would stay at 9.
  await database.reset()
  const counted = (count: number, quantityOnHand: string) => {
    const items = Array.from({ length: count }, (_, at) => ({
      productId: `s${at}`,
      quantityOnHand,
      reorderLevel: null,
    }))
    listStock.mockResolvedValue({ items })
  }
  const readTwice = async (shop: string, count: number) => {
    counted(count, '9')
    await freshenShelf(shop, true)
    counted(count, '8')
    await freshenShelf(shop, true)
    return shelfStock(shop)?.['s0']?.onHand
  }
  // 500 items make one request, so no age counts as fresh; 5000 make ten, and the smaller of 5 and
  // 9 minutes keeps the first count.
  expect([await readTwice('small', 500), await readTwice('wide', 5000)]).toEqual(['8', '9'])
})
