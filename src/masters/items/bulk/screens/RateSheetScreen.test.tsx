/*
 * Walks the rate-change sheet from opening it to the stored price, with two synced items. It shows
 * that typed prices outlive the search that hides their rows, and that a wrong price is reported
 * until its box is emptied.
 */
import { screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it } from 'vitest'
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

it('sends a price that was typed although the search hides it by now', async () => {
  await openShop()
  const item = (name: string) =>
    addProduct({ name, hsnCode: '3401', unit: 'PCS', sellingPricePaise: 240_00, gstRateBps: 500 })
  const soap = await item('Soap')
  await item('Brush')
  await syncNow()
  const user = showScreen(<BulkEditScreen onBack={() => {}} />)
  await user.click(await screen.findByText('Rate-change sheet'))
  // The thousands comma is accepted; the text is read as 125050 paise.
  await user.type(await screen.findByLabelText('New price of Soap'), '1,250.50')
  // Zero is no selling price, so it brings up the warning.
  await user.type(screen.getByLabelText('New price of Brush'), '0')
  await screen.findByText(/^A price looks wrong/)
  await user.clear(screen.getByLabelText('New price of Brush'))
  await user.type(screen.getByPlaceholderText('Search items…'), 'Bru')
  // The row has to be gone before the preview, or the test would not prove that a hidden price is
  // sent.
  await waitFor(() => expect(screen.queryByText('Soap')).toBeNull())
  await user.click(screen.getByRole('button', { name: 'Preview' }))
  await screen.findByText('₹240.00 → ₹1,250.50')
  await user.click(screen.getByRole('button', { name: 'Save 1 items' }))
  await user.click(await screen.findByRole('button', { name: 'Done' }))
  await screen.findByText('Change many items')
  // Waits because the phone's own record changes with the sync after the save, not with the answer
  // itself.
  await waitFor(async () => expect((await products.find(soap.id)).sellingPricePaise).toBe(1250_50))
})
