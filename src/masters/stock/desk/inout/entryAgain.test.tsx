/*
 * Reopens a refused entry on the stock desk and books it again, checking that the goods land in
 * the godown named in the refused body although another one is the default.
 */
import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { placesOf } from '#server/core/stock/godowns'
import { findLocalProduct } from '#/sell/bill/localFinders'
import { syncNow } from '#/store/sync/syncNow'
import { StockProScreen } from '../StockProScreen'

it('sends what was refused to its own godown again, not to the one that was chosen since', async () => {
  const { shop, make } = await openShop()
  const { id: productId } = await make('/products', {
    name: 'Soap',
    unit: 'PCS',
    sellingPricePaise: 0,
  })
  await make('/godowns', { name: 'Shop', isDefault: true })
  const { id: godownId } = await make('/godowns', { name: 'Warehouse' })
  await syncNow()
  // The form finds its items in the local store, so the product has to be there before the desk
  // opens.
  await vi.waitFor(async () => expect(await findLocalProduct(productId)).not.toBeNull())
  const write = { method: 'POST', path: '/inventory/stock-entries', label: 'Stock in / out', at: 1 }
  // The body names Warehouse, while Shop is the default.
  const again = {
    write: { ...write, key: 'k', body: null, reason: 'No' },
    body: { direction: 'IN', godownId, lines: [{ productId, quantity: '3' }] },
  }
  const user = showScreen(<StockProScreen onBack={vi.fn<() => void>()} again={again} />)
  await screen.findByText('Soap')
  await screen.findByText('Warehouse')
  await user.click(screen.getByRole('button', { name: 'Add stock' }))
  // The dialog's button has the same name as the form's, so the last match is pressed to confirm.
  await user.click((await screen.findAllByRole('button', { name: 'Add stock' })).at(-1)!)
  await screen.findByText('Done — 1 item recorded.')
  // Stock is held in thousandths: a quantity of '3' is 3000.
  expect(placesOf(shop).get(productId)?.get(godownId)).toBe(3000)
})
