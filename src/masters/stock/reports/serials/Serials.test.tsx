/*
 * Runs the serials tab against a shop opened for the test, with one unit that was taken in and
 * sold and another that was only ever sold. Both must be listed as sold, but only the first may
 * offer Edit.
 */
import { screen, within } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { holdTrade } from '#/trade/currentTrade'
import { StockProScreen } from '../../desk/StockProScreen'

it('lists a phone that was sold and never taken in, of which nothing can be changed', async () => {
  const { make } = await openShop('retail')
  // Registered before the trade is set, so that it is put back even if a later step fails.
  onTestFinished(() => holdTrade({}))
  holdTrade({ industryType: 'retail', sections: ['electronics'] })
  const phone = { name: 'Phone', hsnCode: '8517', sellingPricePaise: 900_00, tracksSerials: true }
  const { id: productId } = await make('/products', { ...phone, defaultGstRateBps: 1800 })
  const entry = { direction: 'IN', lines: [{ productId, quantity: '1', serials: ['IMEI-1'] }] }
  await make('/inventory/stock-entries', entry)
  const { id: contactId } = await make('/contacts', { displayName: 'Meena', stateCode: '24' })
  // Two are sold while the entry above took in IMEI-1 alone, which leaves IMEI-2 without a date of
  // receipt.
  const lines = [{ productId, quantity: '2', serialNumbers: ['IMEI-1', 'IMEI-2'] }]
  await make(`/invoices/${(await make('/invoices', { contactId, lines })).id}/issue`, {})

  const user = showScreen(<StockProScreen initialTab="serials" onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText('0 in stock · 2 sold · 0 removed'))
  await user.click(screen.getByText('Sold'))
  // The parent of the number is the whole row of that unit, so a match in another row does not
  // count.
  const rowOf = (number: string) => within(screen.getByText(number).parentElement!)
  await screen.findByText('IMEI-2')
  rowOf('IMEI-2').getByText('Sold to Meena')
  // queryByText gives null for what is not there, where getByText would throw.
  expect(rowOf('IMEI-2').queryByText('Edit')).toBeNull()
  rowOf('IMEI-1').getByText('Edit')
})
