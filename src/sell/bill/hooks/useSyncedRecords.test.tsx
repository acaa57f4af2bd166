/*
 * Runs the hook on a real draft and database, writing the server's answers in two steps as a sync
 * would. Each render's draft is pushed to a list, whose last entry is checked after each write.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { expect, it, vi } from 'vitest'
import { slabsUnread } from '#/billing/taxInput'
import { database, products } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { type BillDraft, EMPTY_DRAFT } from '../draft/BillDraft'
import { type BillChange, changeBill } from '../draft/changeBill'
import { newRow } from '../draft/billRow'
import { useSyncedRecords } from './useSyncedRecords'

vi.mock('#/store/sync/syncNow', () => ({ syncNow: async () => {} }))

it('gives the bill what the server says of a new garment, though its id and its rates come apart', async () => {
  await database.reset()
  const { id } = await addProduct({
    name: 'Kurta',
    hsnCode: '6204',
    unit: 'PCS',
    sellingPricePaise: 3000_00,
    gstRateBps: 500,
  })
  const product = await products.find(id)
  const shown = [EMPTY_DRAFT]
  renderHook(() => {
    const [draft, setDraft] = useState<BillDraft>({
      ...EMPTY_DRAFT,
      rows: [newRow(product, '1', false)],
    })
    // One function for all renders: the hook's effects depend on it, and a new one each time would
    // run them again after every change.
    const [change] = useState(() => (step: BillChange) => setDraft((now) => changeBill(now, step)))
    useSyncedRecords(draft, true, change)
    shown.push(draft)
  })
  const say = (values: object) =>
    act(async () => {
      await database.write(async () => (await products.find(id)).update(values))
    })
  await say({ server_id: 'server-1' })
  await waitFor(() => expect(shown.at(-1)?.rows[0]?.product?.serverId).toBe('server-1'))
  const before = shown.at(-1)
  await say({ gst_rate_slabs: '[]' })
  // Compares objects, not values: the second write must yield a new draft though the server id is
  // already there.
  await waitFor(() => expect(shown.at(-1)).not.toBe(before))
  expect(slabsUnread(shown.at(-1)!.rows[0]!.product!)).toBe(false)
})
