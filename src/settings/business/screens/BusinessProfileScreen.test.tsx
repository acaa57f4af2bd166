/*
 * Drives the business profile screen as a user would, against a test shop whose records can be
 * read and changed directly. Each test opens the shop with its own business fields, types and
 * presses by visible label, then looks at the stored business, the cached seller that bills use,
 * or the message shown. Saving is asynchronous, so results are awaited before the record is read.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { Business } from '#server/core/business/business'
import { setRegistered } from '#server/core/business/registrations'
import { rulesSetAside } from '#server/core/settings/rulesSetAside'
import { cachedSeller } from '#/billing/seller'
import { sellerName } from '#/billing/sellerProfile'
import { forgetBusiness } from '#/store/sync/business'
import { BusinessProfileScreen } from './BusinessProfileScreen'

/**
 * The given fields are written to the record before the screen is drawn, so that its boxes start
 * from them.
 */
async function open(record: Partial<Business> = {}) {
  forgetBusiness()
  const opened = await openShop()
  setRegistered(opened.shop, 'gstin')
  const businesses = opened.shop.records<Business>('business')
  businesses.change(opened.shop.id, record)
  const user = showScreen(<BusinessProfileScreen onBack={() => {}} />)
  // The helper for typing looks up its box without waiting, so the form has to be there first.
  await screen.findByLabelText('Shop name')
  return {
    ...opened,
    // Reads the record anew on each call; a value kept from the start would not show what was
    // saved.
    business: () => businesses.get(opened.shop.id),
    press: async (name: string) => user.click(await screen.findByRole('button', { name })),
    type: async (label: string, text: string) => {
      const box = screen.getByLabelText(label)
      await user.clear(box)
      // An empty text just clears the box.
      if (text) await user.type(box, text)
    },
  }
}

/**
 * The state is read from aria-disabled, so a button that carries only the plain disabled attribute
 * would count as on.
 */
const isOff = (name: string) =>
  screen.getByRole('button', { name }).getAttribute('aria-disabled') === 'true'

it('saves what was typed, and the next bill knows it', async () => {
  const { press, type, business } = await open({ fssaiNumber: null })
  await press('Save details')
  await screen.findByText('All is saved already')
  await press('OK')

  // Eight digits are too few, so saving is off. The full fourteen are accepted with blanks between
  // them and stored without.
  await type('FSSAI number', '1071 9004')
  expect(isOff('Save details')).toBe(true)
  await type('FSSAI number', '1071 9004 000123')
  // A shop may clear its name; bills then bear the legal name, as the seller check below shows.
  await type('Shop name', '')
  await press('Save details')
  await screen.findByText('Your next bill uses these details.')
  expect(business()).toMatchObject({ fssaiNumber: '10719004000123', tradeName: '' })
  expect(await cachedSeller()).toMatchObject({ fssaiNumber: '10719004000123' })
  expect(sellerName(await cachedSeller())).toBe(business().legalName)
  expect(screen.queryByText(/^A food shop must print/)).toBeNull()
})

// "Save" stands with the rooms, yet the FSSAI number typed elsewhere on the screen must not be
// lost when it is pressed.
it('saves the FSSAI number of a hotel with its rooms, whichever button is pressed', async () => {
  const hotel = { industryType: 'restaurant', tradeSections: ['general', 'rooms'] }
  const { press, type, business } = await open({ ...hotel, fssaiNumber: null })
  await type('FSSAI number', '10719004000123')
  await type('How many rooms do you have?', '12')
  await press('Save')
  await waitFor(() =>
    expect(business()).toMatchObject({ fssaiNumber: '10719004000123', roomsCount: 12 }),
  )
})

it('takes the PAN of a shop without GST, which its lorry receipts bear', async () => {
  const { press, type, business } = await open({ registrationType: 'unregistered', gstin: null })
  // Typed in small letters, stored in capitals.
  await type('PAN', 'aakfs4821m')
  await press('Save details')
  await waitFor(() => expect(business().pan).toBe('AAKFS4821M'))
})

it('leaves what another device has changed meanwhile, in the same address too', async () => {
  const { press, type, business, shop } = await open({
    place: { line1: 'Shop 4', city: 'Rajkot', state: 'Gujarat' },
  })
  await type('City', 'Morbi')
  // Happens after the screen has loaded, so its form still holds "Shop 4". Sending the whole
  // address would put that back over "Shop 9, Ring Road"; only the city may go.
  shop.records<Business>('business').change(shop.id, {
    place: { line1: 'Shop 9, Ring Road', city: 'Rajkot', state: 'Gujarat' },
  })
  await press('Save details')
  await waitFor(() => expect(business().place).toMatchObject({ city: 'Morbi' }))
  expect(business().place).toMatchObject({ line1: 'Shop 9, Ring Road' })
})

it('lets the owner bill without an FSSAI number, with a reason', async () => {
  const { press, type, shop } = await open({ fssaiNumber: null })
  await press('Issue bills without it (owner only)')
  // Nine characters are not enough of a reason to unlock the button.
  await type('Reason', 'too short')
  expect(isOff('Save anyway - I am responsible')).toBe(true)
  await type('Reason', 'Applied for it last week')
  await press('Save anyway - I am responsible')
  // Both sides are checked: the cached seller knows that the rule is set aside, and the shop's
  // records keep the reason.
  await waitFor(async () => expect(await cachedSeller()).toMatchObject({ fssaiOverridden: true }))
  expect(rulesSetAside(shop)).toMatchObject([{ reason: 'Applied for it last week' }])
})

it('asks a composition shop for its reason before it makes ice cream', async () => {
  const { press, type, business } = await open({ registrationType: 'composition' })
  const choose = async (label: string) => (await screen.findByText(label)).click()
  await choose('Ice cream or other edible ice')
  // Declining must leave the record without a maker, not merely close the question.
  await press('Do not save')
  expect(business().restrictedMaker).toBeUndefined()

  await choose('Ice cream or other edible ice')
  // Waits until the question is back, since the reason box is looked up at once.
  await screen.findByRole('button', { name: 'Do not save' })
  await type('Reason', 'My CA is moving us to regular')
  await press('Save anyway - I am responsible')
  await waitFor(() => expect(business().restrictedMaker).toBe('ICE_CREAM'))
  // The warning stays on the screen even after the owner has taken responsibility.
  await screen.findByText(/^This breaks the rule that makers of ice cream/)
})

it('starts GST on the day of the certificate, and only with a connection', async () => {
  const { press, type, business, goOffline, goOnline } = await open({
    registrationType: 'unregistered',
    gstin: null,
    gstRegisteredOn: null,
  })
  // Without a connection the start is barred; the same button works again once the shop is online.
  await goOffline()
  expect(isOff('Start billing with GST')).toBe(true)
  await goOnline()
  await press('Start billing with GST')
  // Pressed for what is typed here, it would say that nothing has changed.
  expect(screen.queryByText('Save details')).toBeNull()
  await type('GSTIN', '27AAKFS4821M1ZQ')
  // The first two digits of a GSTIN are its state code, here 27 against the shop's 24.
  await screen.findByText(/^This GSTIN starts 27, but the state chosen is 24/)
  await type('GSTIN', '24aakfs4821m1zw')
  // One day before GST began in India, so the start is refused.
  await type('GST starts on', '2017-06-30')
  expect(isOff('Start billing with GST')).toBe(true)
  await type('GST starts on', '2026-02-10')
  await press('Start GST from 10-02-2026')
  await screen.findByText(/^Bills dated 10-02-2026 or later are tax invoices/)
  // Thirty days after the start: 18 to the end of February and 12 in March.
  expect(screen.getByText(/form ITC-01 by 12-03-2026/)).toBeTruthy()
  // The button hidden during the start has to come back once it is done.
  expect(screen.getByText('Save details')).toBeTruthy()
  expect(business()).toMatchObject({ gstin: '24AAKFS4821M1ZW', registrationType: 'regular' })
})

it('takes the day on which GST began from the registration', async () => {
  const { press, type } = await open({
    registrationType: 'unregistered',
    gstin: null,
    gstRegisteredOn: null,
  })
  await press('Start billing with GST')
  await type('GSTIN', '24AAGFK2207L1ZI')
  // The button turns on only after the GSTIN is typed, so the test waits before pressing it.
  await waitFor(() => expect(isOff('Fetch from GSTIN')).toBe(false))
  await press('Fetch from GSTIN')
  await press('Use these details')
  // Nobody typed a day here: 01-07-2018 comes with the fetched registration, and the button
  // already names it.
  await press('Start GST from 01-07-2018')
  await screen.findByText(/^Bills dated 01-07-2018 or later are tax invoices/)
})
