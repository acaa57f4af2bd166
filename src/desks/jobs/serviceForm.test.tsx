/*
 * Drives the service form through a test shop, from typed fields to what is shown or saved.
 * Settings are changed in the shop's records first and then refreshed in the app, before the form
 * is drawn. Since codes and rates arrive later, the tests wait for a text or a radio button before
 * they check that something else is absent.
 */
import { cleanup, screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { preferences } from '#/billing/preferences'
import { refreshSeller } from '#/billing/seller'
import { database } from '#/store/database'
import type { ServiceRecord } from '#/sell/bill/addons/services/client'
import { forgetBusiness } from '#/store/sync/business'
import { addProduct } from '#/store/writes/items'
import type { Business } from '#server/core/business/business'
import { savePreferences } from '#server/core/settings/preferences'
import { ServiceForm } from './parts/ServiceForm'

it('offers labour the codes of work alone, also without a connection', async () => {
  const shop = await openShop('automobile')
  await database.reset()
  const priced = { unit: 'PCS', sellingPricePaise: 900_00, gstRateBps: 1800 }
  await addProduct({ ...priced, name: 'Clutch plate', hsnCode: '8708' })
  // Both products match the word Clutch, so the name alone cannot tell them apart: only the code
  // 9987 may be offered for labour.
  await addProduct({ ...priced, name: 'Clutch fitting', hsnCode: '9987' })
  await shop.goOffline()
  const user = showScreen(<ServiceForm item={null} onBack={vi.fn()} onSaved={vi.fn()} />)
  await user.type(screen.getByLabelText('Name'), 'Clutch labour')
  // Waiting for the code that should come proves that suggestions are on screen before the other
  // is found missing.
  await screen.findByText(/9987/)
  expect(screen.queryByText(/8708/)).toBeNull()
})

// On top of ₹350, 18% is ₹63. Inside it, the taxable part is ₹296.61, and 9% of that is ₹26.69,
// which taken twice gives ₹53.38; 18% in one step would round to ₹53.39.
it.each([
  [false, 'The customer pays ₹413.00, ₹63.00 of it GST.'],
  [true, 'The customer pays ₹350.00, ₹53.38 of it GST.'],
])('says what the customer pays, with GST in the prices: %s', async (isInside, pays) => {
  const { shop } = await openShop('automobile')
  savePreferences(shop, { priceIncludesTaxDefault: isInside })
  await preferences.refresh()
  const user = showScreen(<ServiceForm item={null} onBack={vi.fn()} onSaved={vi.fn()} />)
  await user.type(screen.getByLabelText('SAC code (4 or 6 digits)'), '9987')
  await user.type(screen.getByLabelText('Price (₹)'), '350')
  await screen.findByText(pays)
  await user.clear(screen.getByLabelText('SAC code (4 or 6 digits)'))
  await user.type(screen.getByLabelText('SAC code (4 or 6 digits)'), '9993')
  // The sentence for the old code must go once the new one is in.
  await waitFor(() => expect(screen.queryByText(/^The customer pays/)).toBeNull())
})

it('begins a hotel room at the usual rate, and keeps the one that was picked for a suite', async () => {
  const shop = await openShop('restaurant')
  const onSaved = vi.fn<(service: ServiceRecord) => void>()
  const form = (item: ServiceRecord | null) =>
    showScreen(<ServiceForm item={item} onBack={vi.fn()} onSaved={onSaved} />)
  const user = form(null)
  const picked = () => screen.getByRole('radio', { checked: true }).textContent
  await user.type(screen.getByLabelText('Name'), 'Hotel room')
  await user.click(await screen.findByText(/996311/))
  await user.type(screen.getByLabelText('Price (₹)'), '8650')
  await screen.findByText('18%: Rooms above ₹7,500 a night')
  // The price of ₹8,650 is above the limit, yet it does not move the rate: the dearer one is only
  // shown as a hint until it is picked.
  expect(picked()).toBe('5%')
  await user.click(screen.getByRole('radio', { name: '18%' }))
  // The rate book answers once more.
  await shop.goOffline()
  // Coming back online makes the book answer again, and that answer must not put the picked 18%
  // back to 5%.
  await shop.goOnline()
  await screen.findByText('18%: Rooms above ₹7,500 a night')
  await user.click(screen.getByRole('button', { name: 'Add service' }))
  await waitFor(() => expect(onSaved).toHaveBeenCalled())
  const suite = onSaved.mock.calls[0]![0]
  expect(suite.defaultGstRateBps).toBe(1800)
  // Takes the first form away, so that the checked radio button found below belongs to the saved
  // suite.
  cleanup()
  form(suite)
  await screen.findByText('18%: Rooms above ₹7,500 a night')
  expect(picked()).toBe('18%')
})

it('names no GST to a shop under the composition scheme, which bills none', async () => {
  const { shop } = await openShop('automobile')
  shop.records<Business>('business').change(shop.id, { registrationType: 'composition' })
  // The business and the seller are both renewed after the change, or the form would still see the
  // earlier registration.
  forgetBusiness()
  await refreshSeller()
  const user = showScreen(<ServiceForm item={null} onBack={vi.fn()} onSaved={vi.fn()} />)
  await user.type(screen.getByLabelText('Price (₹)'), '650')
  await user.type(screen.getByLabelText('SAC code (4 or 6 digits)'), '9987')
  // A rate is picked and a price typed, so the missing sentence is due to the scheme and not to an
  // unfinished form.
  await screen.findByRole('radio', { name: '18%', checked: true })
  expect(screen.queryByText(/^The customer pays/)).toBeNull()
})
