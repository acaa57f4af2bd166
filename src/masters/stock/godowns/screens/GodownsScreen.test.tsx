/*
 * Runs the godown screen against a real shop opened for the test, first along the road of one load
 * and then along the list of challans. The fixtures go in through the shop's own requests, the
 * screen is worked by the words a user sees, and the load is also checked in the shop's books
 * through placesOf. Each test opens its own shop, so nothing is shared between them.
 */
import { screen, within } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { placesOf } from '#server/core/stock/godowns'
import { GodownsScreen } from './GodownsScreen'

it('sends a load once although its answer gets lost, and takes it in at the other end', async () => {
  const { shop, make, send } = await openShop()
  const front = await make('/godowns', { name: 'Shop' })
  const store = await make('/godowns', { name: 'Store' })
  const { id: productId } = await make('/products', { name: 'Rice' })
  const arrived = { direction: 'IN', godownId: front.id, lines: [{ productId, quantity: '60' }] }
  await send('POST /inventory/stock-entries', arrived)

  const real = fetch
  let isLost = true
  // The real request runs first and its answer is thrown away afterwards, so the server has booked
  // the load while the phone sees a failure. Failing before the request would test nothing, as no
  // load would exist. Only POST is hit, because the lists must still load.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await real(url, init)
    if (!isLost || init?.method !== 'POST') return answer
    throw new TypeError('Network request failed')
  })
  const user = showScreen(<GodownsScreen onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText('+ Send stock'))
  const quantity = await screen.findByLabelText('Rice')
  const press = async () => {
    await user.click(screen.getByText('Send 1 item'))
    await user.click(within(await screen.findByRole('alertdialog')).getByText('Send'))
  }
  await user.type(quantity, '40')
  await press()
  await screen.findByText(/^The answer got lost/, {}, { timeout: 20_000 })
  isLost = false
  // The second press asks for 35, yet the load of 40 from the first press is what must be reported
  // and stay the only one.
  await user.clear(quantity)
  await user.type(quantity, '35')
  await press()
  await screen.findByText(/^Your first press was booked: Shop → Store: 40/)
  // Quantities are kept in thousandths here, so 40 reads as 40_000; a second load of 35 would have
  // made it 75_000.
  expect(placesOf(shop).get(productId)?.get('road')).toBe(40_000)

  // The form lies over the list, so more than one Back may be found and the last is taken. The 35
  // is still typed, hence the question before leaving.
  await user.click(screen.getAllByLabelText('Back').at(-1)!)
  await user.click(within(await screen.findByRole('alertdialog')).getByText('Leave'))
  await user.click(await screen.findByText('Received it'))
  await user.click(await screen.findByText('Yes, all arrived'))
  await screen.findByText('Nothing on the road')
  expect(placesOf(shop).get(productId)?.get(store.id)).toBe(40_000)
})

it('lists only the challans whose goods are still out', async () => {
  const { make } = await openShop()
  const rice = { name: 'Rice', hsnCode: '1006', sellingPricePaise: 90_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', rice)
  await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '60' })
  for (const name of ['Asha', 'Kiran', 'Meena']) {
    const { id: contactId } = await make('/contacts', { displayName: name, stateCode: '24' })
    const lines = [{ productId, quantity: '2.5' }]
    const reason = 'SUPPLY_ON_APPROVAL'
    const { id } = await make('/delivery-challans', { contactId, reason, lines })
    await make(`/delivery-challans/${id}/dispatch`, {})
    // Asha's goods come back and Kiran's are billed, which leaves only Meena's 2.5 out.
    if (name === 'Asha') await make(`/delivery-challans/${id}/receive-back`, {})
    if (name === 'Kiran') await make(`/delivery-challans/${id}/convert-to-invoice`, {})
  }
  const user = showScreen(<GodownsScreen onBack={vi.fn<() => void>()} />)
  await user.click(await screen.findByText('Out on challan'))
  await screen.findByText('Meena')
  screen.getByText('2.5 PCS')
  expect(screen.queryByText(/Asha|Kiran/)).toBeNull()
})
