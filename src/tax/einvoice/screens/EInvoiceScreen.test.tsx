/*
 * Drives the e-invoice screen from the outside, by its buttons, fields and texts, against a shop
 * that `openShop` provides. Both tests start from `showDesk`, which registers the shop, issues one
 * bill and then renders the screen, so the bill is there when the list is first asked for. The
 * first goes from preview to a working login, an IRN and an e-way bill. The second loses answers
 * after the server has given them, and checks that a second press finds the first result and does
 * not make another.
 */
import { screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { Business } from '#server/core/business/business'
import { setRegistered } from '#server/core/business/registrations'
import type { EInvoiceList } from '../client'
import { EInvoiceScreen } from './EInvoiceScreen'

/**
 * Used for the shop's own record and again for the login, so both name the same taxpayer.
 */
const GSTIN = '24AAACC1206D1ZM'

/** The desk of a shop with a bill of ₹59,000 that has to be reported. */
async function showDesk() {
  const { shop, make, send } = await openShop('retail')
  // `EInvoiceScreen` shows its desk only once `useRegistration('einvoice')` says yes; otherwise
  // these tests would meet the card for shops that still wait.
  setRegistered(shop, 'einvoice')
  shop.records<Business>('business').change(shop.id, { gstin: GSTIN, aatoCrore: 12 })
  // ₹50,000 at 1800 basis points, which is 18%, adds ₹9,000 of tax and gives the ₹59,000. The tax
  // matters: the price alone would only equal ₹50,000, and an e-way bill is for goods worth more
  // than that.
  const item = await make('/products', {
    name: 'Pump',
    hsnCode: '841370',
    sellingPricePaise: 50_000_00,
    defaultGstRateBps: 1800,
  })
  // The buyer needs a GSTIN, since a bill to a customer without one needs no IRN. It begins with
  // 24, like the shop's, so the sale stays within one state.
  const buyer = { displayName: 'Meher Foods', stateCode: '24', gstin: '24AAACC4175D1Z4' }
  const { id: contactId } = await make('/contacts', buyer)
  // 06:30 UTC is noon in India, so the bill falls on 21 December in both time zones.
  const { id } = await make('/invoices', {
    contactId,
    invoiceDate: '2026-12-21T06:30:00Z',
    lines: [{ productId: item.id, quantity: '1' }],
  })
  // A draft cannot be reported or travel with goods; the server takes issued bills only.
  await send(`POST /invoices/${id}/issue`, {})
  showScreen(<EInvoiceScreen onBack={vi.fn<() => void>()} />)
  // `findByRole` waits for the button, so a press can follow straight after one that is still
  // loading. A string has to match the whole name, while a pattern such as /Meher Foods/ finds a
  // row by part of it.
  const press = async (name: string | RegExp) =>
    userEvent.click(await screen.findByRole('button', { name }))
  const fill = async (label: string, text: string) =>
    userEvent.type(await screen.findByLabelText(label), text)
  return { send, press, fill }
}

it('reports a bill once the login works, and raises its e-way bill', async () => {
  const { press, fill } = await showDesk()
  // No login has been added yet, so the list comes back in a mode that is not live and the banner
  // shows.
  await screen.findByText('This is a preview — nothing is sent to the government')
  await press('Add login')
  // Typed in small letters on purpose: the login has to work although the shop's record has
  // capitals.
  await fill('GSTIN', GSTIN.toLowerCase())
  await fill('API username (from the e-invoice portal)', 'asha_api')
  await fill('API password', 'secret!')
  await press('Save and check')
  // The word "reported" proves that the list was loaded again after the login, because in preview
  // the same line says "sample IRNs".
  await screen.findByText(/^0 reported · 1 awaiting/)
  await userEvent.click(await screen.findByRole('checkbox', { name: /Meher Foods/ }))
  await press('Get IRN for 1 ticked bills')
  await screen.findByText(/^1 reported · 0 awaiting/)

  // The row is a button beside its checkbox: the tick chose the bill for the bulk report, and this
  // press opens its detail.
  await press(/Meher Foods/)
  await press('Raise e-way bill')
  await fill('Distance in km', '120')
  await press('Raise it')
  await screen.findByText('E-way bill raised.')
  // No vehicle was filled in above, so the bill is raised without one and the line has to say so.
  expect(await screen.findByText(/^By road · vehicle not given yet · 120 km/)).toBeTruthy()
})

it('asks the portal once, though the answer gets lost', async () => {
  const { send, press, fill } = await showDesk()
  let isLost = true
  // Taken before the stub goes in; read from inside the stub, `fetch` would be the stub itself and
  // call itself without end.
  const reach = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // The request goes through first and only then is the answer thrown away, so the server has
    // done its work while the app sees a failed network. Throwing before this line would test a
    // request that never arrived.
    const answer = await reach(url, init)
    // Limited to addresses that end in /generate, so the list still loads while the flag is up.
    if (isLost && url.endsWith('/generate')) throw new TypeError('Network request failed')
    return answer
  })
  await press(/Meher Foods/)
  await press('See a sample IRN')
  await press('Show me the sample')
  await screen.findByText(/not confirmed yet. Press again/)
  isLost = false
  // The server made the IRN at the first press. This one has to end in the usual success message,
  // not in a refusal that the bill was reported already.
  await press('Show me the sample')
  await screen.findByText('Sample IRN made. It is not registered with the IRP.')

  isLost = true
  await press('Raise a sample e-way bill')
  await fill('Distance in km', '12')
  await press('Show the sample')
  await screen.findByText(/not confirmed yet. Press again/)
  isLost = false
  // The field no longer says what the first press sent, so the second request differs from the one
  // that was booked.
  await fill('Distance in km', '0')
  await press('Show the sample')
  // Asks the server itself, because the point is what was stored and not what the form shows.
  const { data } = await send<EInvoiceList>('GET /e-invoice?limit=100')
  const { ewbNumber, distanceKm } = data.invoices[0]!.ewayBill!
  // The 12 km of the first press stand; any other figure would mean that the second press had
  // replaced the bill or made another.
  expect(distanceKm).toBe(12)
  await screen.findByText(new RegExp(`^Your first press was booked: ${ewbNumber}.`))
})
