/*
 * Checks the stock screen by using it as a person would, on a shop opened afresh for each test.
 * Stock is posted first, so the figures on the screen have been read back from the server. The
 * first test sets a warning level and removes damaged goods, then compares the screen with the
 * server's own count. The second makes one read fail, then cuts the connection, and expects other
 * words for each case.
 */
import { screen, within } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { onHandOf } from '#server/core/stock/stock'
import { InventoryScreen } from './InventoryScreen'

const show = () => showScreen(<InventoryScreen onBack={vi.fn<() => void>()} />)

it('corrects the stock of an item once, and shows what is left of it', async () => {
  const { shop, make, send } = await openShop()
  const { id: productId } = await make('/products', { name: 'Soap', purchasePricePaise: 18_00 })
  // 12.5 pieces at ₹18.00 come to the ₹225.00 awaited below.
  await send('POST /stock-movements', { productId, type: 'OPENING', quantityDelta: '12.500' })
  const user = show()
  await screen.findByText('₹225.00')
  await user.click(await screen.findByText('Soap'))

  // StockDetail draws the reorder level before the overstock level, so the first field is the one
  // that warns.
  const level = (await screen.findAllByPlaceholderText('No level'))[0]!
  // Without its comma it would be 205.
  await user.type(level, '20,5')
  screen.getByText('A quantity like 10 or 2.5, up to 3 decimals.')
  await user.clear(level)
  await user.type(level, '20.5')
  await user.click(screen.getAllByRole('button', { name: 'Save' })[0]!)
  await screen.findByText('You asked to be warned below 20.5.')

  await user.click(screen.getByText('Adjust stock'))
  await user.click(screen.getByText('− Remove'))
  await user.type(screen.getByPlaceholderText('How many'), '2')
  await user.click(screen.getByText('Damaged'))
  await user.click(screen.getByText('Remove…'))
  const question = within(await screen.findByRole('alertdialog'))
  question.getByText(/^Remove 2\.\s+Reason: Damaged/)
  await user.click(question.getByText('Remove'))
  // 12.5 less 2 is 10.5. It must be found twice, so one corrected figure is not enough.
  expect(await screen.findAllByText('10.5 left')).toHaveLength(2)
  // The server counts in thousandths: 10_500 is 10.5.
  expect(onHandOf(shop, productId)).toBe(10_500)
})

it('says that a list could not be read, and never that there is nothing', async () => {
  const { make, send, goOffline, goOnline } = await openShop('pharmacy')
  const { id: productId } = await make('/products', { name: 'Tablets', tracksBatches: true })
  await send('POST /stock-movements', {
    productId,
    type: 'OPENING',
    quantityDelta: '5',
    batchNo: 'B7',
    expDate: '2020-03-31',
  })
  const real = fetch
  // One of the two expiry reads fails and the other goes through, which must still count as a
  // failure of the whole tab.
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.includes('/batches/expired')
      ? Promise.resolve(new Response('', { status: 500 }))
      : real(url, init),
  )
  const user = show()
  await user.click(await screen.findByText('Expiry · 1'))
  await screen.findByText("That didn't load")
  vi.stubGlobal('fetch', real)
  await user.click(screen.getByText('Try again'))
  await screen.findByText('ALREADY EXPIRED — DO NOT SELL')
  await screen.findByText(/^Batch B7/)
  await goOffline()
  await screen.findByText(/^Stock counts are kept on the server/)
  await goOnline()
  await screen.findByText(/^Batch B7/)
})
