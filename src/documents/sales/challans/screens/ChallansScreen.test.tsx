/*
 * Drives the whole challan screen against a test shop, from a prefilled form through dispatch to
 * the draft bill. The buttons are pressed as a user would, and the results are then read from the
 * shop's own challans, stock and bills.
 */
import { screen } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { customers, database } from '#/store/database'
import { holdTrade } from '#/trade/currentTrade'
import { bills } from '#server/core/bills/bills'
import { challans } from '#server/core/challans/challans'
import { onHandOf } from '#server/core/stock/stock'
import { ChallansScreen } from './ChallansScreen'

it('sends goods out, and keeps what was typed while the line is down', async () => {
  const { make, send, shop, goOffline, goOnline } = await openShop()
  const { id } = await make('/contacts', { displayName: 'Hotel Sagar', stateCode: '24' })
  // Prices are in paise and rates in basis points: 120_00 is 120 rupees and 500 is 5%.
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 120_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', tea)
  await send('POST /stock-movements', { productId, type: 'OPENING', quantityDelta: '10' })
  const prefill = {
    party: { serverId: id, name: 'Hotel Sagar' },
    rows: [{ productId, name: 'Tea', unit: 'PCS', qty: '6' }],
  }
  const onOpenInvoice = vi.fn<(id: string) => void>()
  const none = vi.fn<() => void>()
  const user = showScreen(
    <ChallansScreen visit={{}} onBack={none} onOpenInvoice={onOpenInvoice} prefill={prefill} />,
  )
  // Takes the last match, because one label can be on the page twice: "Make a bill from this" is
  // both a menu entry and a button.
  const press = async (...labels: string[]) => {
    for (const label of labels) {
      const found = await screen.findAllByRole('button', { name: label })
      await user.click(found.at(-1)!)
    }
  }
  await user.type(await screen.findByPlaceholderText('Vehicle number (optional)'), 'GJ01')
  // The vehicle number is typed before the line drops, and finding it in the saved challan below
  // shows that it was kept.
  await goOffline()
  await screen.findByText(/^Saving needs a connection/)
  await goOnline()
  // "Dispatch goods" only opens the question, and "Dispatch" is its yes.
  await press('Save draft', 'Dispatch goods', 'Dispatch')
  await screen.findByRole('button', { name: 'Make a bill from this' })
  expect(challans(shop).list()[0]).toMatchObject({ vehicleNumber: 'GJ01', status: 'DISPATCHED' })
  // 10 in stock less 6 sent leaves 4, which the stock counts in thousandths.
  expect(onHandOf(shop, productId)).toBe(4000)

  await press('Make a bill from this', 'Make draft bill', 'Open the bill')
  const { invoiceId } = challans(shop).list()[0]!
  // Called twice with the same bill: once by making it, once by the "Open the bill" button.
  expect(onOpenInvoice.mock.calls).toEqual([[invoiceId], [invoiceId]])
})

it('names the mason who brought the buyer, and who earns on the bill', async () => {
  const { make, shop } = await openShop('retail')
  // The held trade outlives a test, so the reset is registered before it is set and runs even if
  // the test fails.
  onTestFinished(() => holdTrade({}))
  holdTrade({ industryType: 'retail', sections: ['building'] })
  const party = async (displayName: string) =>
    (await make('/contacts', { displayName, stateCode: '24' })).id
  const [site, mason] = [await party('Site'), await party('Alpesh')]
  // The local customer carries the `mason` tag and the server id of the same contact, and that id
  // is what the bill must name at the end.
  await database.write(() =>
    customers.create({ name: 'Alpesh', type: 'CUSTOMER', server_id: mason, tags: '["mason"]' }),
  )
  const tile = { name: 'Tile', hsnCode: '6907', sellingPricePaise: 640_00, defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', tile)
  const prefill = {
    party: { serverId: site, name: 'Site' },
    rows: [{ productId, name: 'Tile', unit: 'BOX', qty: '6' }],
  }
  const none = vi.fn<() => void>()
  const user = showScreen(
    <ChallansScreen visit={{}} onBack={none} onOpenInvoice={none} prefill={prefill} />,
  )
  const press = async (name: string) =>
    user.click((await screen.findAllByRole('button', { name })).at(-1)!)
  await press('Mason / contractor')
  await user.click(await screen.findByText('Alpesh'))
  for (const name of ['Done', 'Save draft', 'Dispatch goods', 'Dispatch']) await press(name)
  // The saved challan shows the name, though what the bill is checked for is the id.
  await screen.findByText('Mason / contractor: Alpesh')
  for (const name of ['Make a bill from this', 'Make draft bill']) await press(name)
  // The last press returns before the bill is made, so the check is repeated until it holds.
  await vi.waitFor(() =>
    expect(bills(shop).list()).toMatchObject([{ tradeFields: { masonContactId: mason } }]),
  )
})
