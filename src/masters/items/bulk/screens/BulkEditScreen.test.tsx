/*
 * Plays a save that reaches the server while its answer is lost, then a fresh check and a second
 * save. The price must fall once, from ₹240.00 to ₹210.00, which holds only if the second save
 * repeats the first one's key.
 */
import { screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { database, products } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { addProduct } from '#/store/writes/items'
import { BulkEditScreen } from './BulkEditScreen'

afterEach(async () => {
  clearQueryCache()
  await database.reset()
})

const item = (name: string) =>
  addProduct({ name, hsnCode: '3401', unit: 'PCS', sellingPricePaise: 240_00, gstRateBps: 500 })

it('cuts prices once, although the first answer was lost and they were looked at again', async () => {
  await openShop()
  const soap = await item('Soap')
  // Syncing between the two items leaves the second one unsent, so two are selected but one can be
  // checked.
  await syncNow()
  await item('Not sent')
  const user = showScreen(<BulkEditScreen onBack={() => {}} />)
  await user.click(await screen.findByText('Select all 2'))
  await screen.findByText(/^1 of the chosen items have not synced yet/)
  await user.type(screen.getByLabelText('Change sale price by (%)'), '-12.5')
  const check = () => user.click(screen.getByRole('button', { name: 'Check 1 items' }))
  await check()
  await screen.findByText('Sale price: ₹240.00 → ₹210.00')

  const answer = globalThis.fetch
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    // The real request runs first and the error comes after it, so the server has saved what the
    // phone believes failed.
    const answered = await answer(...request)
    const sent = request[1]?.body
    // A check lacks this mark and passes through untouched.
    const isSave = typeof sent === 'string' && sent.includes('"confirm":true')
    if (isSave) throw new TypeError('Cut')
    return answered
  })
  const save = () => user.click(screen.getByRole('button', { name: 'Save 1 items' }))
  await save()
  await screen.findByText(/^The answer got lost/)
  vi.stubGlobal('fetch', answer)
  await user.click(screen.getByRole('button', { name: 'Go back' }))
  await check()
  // This check starts from the price already cut: 210.00 less 12.5% is 183.75. The save that
  // follows must still report the first cut, not this one.
  await screen.findByText('Sale price: ₹210.00 → ₹183.75')
  await save()
  await screen.findByText('Saved')
  screen.getByText('Sale price: ₹240.00 → ₹210.00')
  await waitFor(async () => expect((await products.find(soap.id)).sellingPricePaise).toBe(210_00))
})
