/*
 * Renders the component over the local database with a stubbed server answer, and checks that
 * batches reach the cache for the item that tracks them and not for the other.
 */
import { render, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { database } from '#/store/database'
import { keepArrived } from '#/store/sync/pullState'
import { addProduct } from '#/store/writes/items'
import { cachedBatches } from './batchCache'
import { BatchesAhead } from './BatchesAhead'

const expired = { batchId: 'b1', batchNo: 'B1', quantityInStock: '5', expDate: '2020-01-31' }

vi.mock('./client', () => ({ batchesForProduct: async () => ({ items: [expired] }) }))
// An hour later it looks again, which no test waits for.
vi.mock('#/platform/wait', () => ({
  // The waits of 5000 and 200 ms end at once; the one of 3,600,000 ms never does, so the endless
  // loop makes a single round.
  wait: (ms: number) => (ms < 60_000 ? Promise.resolve() : new Promise(() => {})),
}))

it('knows what has expired on a phone that has shown no bill with it yet', async () => {
  for (const [name, tracksBatches] of [
    ['Tablet', true],
    ['Comb', false],
  ] as const) {
    const item = { name, hsnCode: '3004', unit: 'STRIP', sellingPricePaise: 50_00, tracksBatches }
    const product = await addProduct(item)
    // Items without a server id are passed over; the name serves as one here.
    await database.write(() => product.update({ server_id: name }))
  }
  await database.write(({ kv }) => keepArrived(['products'], kv))
  render(<BatchesAhead />)
  await waitFor(() => expect(cachedBatches('Tablet')).toEqual([expired]))
  expect(cachedBatches('Comb')).toBeUndefined()
})
