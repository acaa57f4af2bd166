/*
 * Drives the stock desk against a test server. The first test holds a booking back to see what
 * becomes of goods scanned meanwhile; the second looks at which projects are offered in each
 * direction.
 */
import { screen } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { until } from '#test/until'
import { onHandOf } from '#server/core/stock/stock'
import { giveCode } from '#/platform/readerCodes'
import { syncNow } from '#/store/sync/syncNow'
import { setCurrentTrade } from '#/trade/useTrade'
import { StockProScreen } from '../StockProScreen'

it('keeps what is scanned while the last entry is on its way', async () => {
  const { shop, make } = await openShop()
  const item = async (name: string, barcode: string): Promise<string> =>
    (await make('/products', { name, barcode, unit: 'PCS', sellingPricePaise: 50_00 })).id
  const [soap, tea] = [await item('Soap', '8901111'), await item('Tea', '8902222')]
  await syncNow()
  const user = showScreen(<StockProScreen onBack={vi.fn<() => void>()} />)
  await screen.findByPlaceholderText(/^Add item/)
  // Reads the quantity boxes in the order of their lines, so one list checks both the items and
  // their amounts.
  const quantities = () =>
    screen.queryAllByPlaceholderText(/^Quantity/).map((box) => (box as HTMLInputElement).value)
  // Waits for the boxes to change before going on, so that the next step does not act on an older
  // form.
  const scan = async (code: string, next: readonly string[]) => {
    giveCode(code)
    await until(() => expect(quantities()).toEqual(next))
  }
  /** Twice: it asks first. */
  const press = async () => {
    await user.click(screen.getByRole('button', { name: 'Add stock' }))
    // The form's button and the dialog's share a name; the last one found belongs to the dialog.
    await user.click((await screen.findAllByRole('button', { name: 'Add stock' })).at(-1)!)
  }
  // A grey button says why.
  screen.getByText('Add the items first.')
  await scan('8901111', ['1'])

  const server = globalThis.fetch
  // A gate: posts to a stock path wait for this promise, and letThrough opens it. Other requests
  // pass at once.
  const { promise: line, resolve: letThrough } = Promise.withResolvers<void>()
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (init?.method === 'POST' && url.includes('/stock')) await line
    return server(url, init)
  })
  await press()
  // The first soap is already being sent, so this scan raises the line to 2 while just 1 is on its
  // way.
  await scan('8901111', ['2'])
  await scan('8902222', ['2', '1'])
  letThrough()
  await screen.findByText('Done — 1 item recorded.')
  // Soap had 2 with 1 sent, which leaves 1; tea was not in the sent entry and stays whole.
  expect(quantities()).toEqual(['1', '1'])

  await press()
  await screen.findByText('Done — 2 items recorded.')
  // The form is empty now, but the done message takes the place of the hint.
  expect(screen.queryByText('Add the items first.')).toBeNull()
  expect(quantities()).toEqual([])
  // Soap was booked twice with 1 piece, tea once, in thousandths: 2000 and 1000.
  expect([onHandOf(shop, soap), onHandOf(shop, tea)]).toEqual([2000, 1000])
})

it('takes back what is left over from a site whose work is done', async () => {
  const { make, send } = await openShop('contractor')
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran Patel' })
  const { id } = await make('/contract-projects', {
    contactId,
    name: 'Wall',
    contractValuePaise: 2_00_000_00,
    startOn: '2026-04-01',
  })
  await send(`POST /contract-projects/${id}/status`, { status: 'COMPLETED' })
  setCurrentTrade('contractor')
  // The trade is shared by the whole module, so it is put back even when the test fails.
  onTestFinished(() => setCurrentTrade(null))
  const user = showScreen(<StockProScreen onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByRole('radio', { name: / · Wall$/ }))
  await user.click(screen.getByRole('radio', { name: '− Stock out' }))
  // Goods may come back from a completed project, but it is not offered for goods going out.
  expect(screen.queryByRole('radio', { name: / · Wall$/ })).toBeNull()
})
