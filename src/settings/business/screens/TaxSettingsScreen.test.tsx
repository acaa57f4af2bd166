/*
 * Drives the tax settings through the screen as a user would, then looks for the result in the
 * shop's business record, in the seller and preferences kept on this phone, or in the item form.
 * Each test begins with open(), which puts the record into a known state before the screen is
 * shown and hands back helpers for typing, choosing and pressing. Saves finish later than the
 * press that starts them, so their results are awaited through a text on the screen or through
 * waitFor.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { preferencesOf } from '#server/core/settings/preferences'
import type { Business } from '#server/core/business/business'
import { cachedSeller } from '#/billing/seller'
import { preferences } from '#/billing/preferences'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import { forgetBusiness } from '#/store/sync/business'
import { TaxSettingsScreen } from './TaxSettingsScreen'

async function open() {
  forgetBusiness()
  const opened = await openShop()
  const businesses = opened.shop.records<Business>('business')
  // Has to come before showScreen, so that the screen loads a regular, registered shop. A change
  // made after that, through change() below, plays the part of another device.
  businesses.change(opened.shop.id, { gstin: '24AAKFS4821M1ZW', registrationType: 'regular' })
  const user = showScreen(<TaxSettingsScreen onBack={() => {}} />)
  // The helpers' type() looks its box up without waiting, so open() returns only once the form has
  // loaded.
  await screen.findByLabelText('Aggregate annual turnover (₹ crore)')
  return {
    ...opened,
    change: (record: Partial<Business>) => businesses.change(opened.shop.id, record),
    business: () => businesses.get(opened.shop.id),
    press: async (name: string) => user.click(await screen.findByRole('button', { name })),
    choose: async (name: string) => user.click(await screen.findByRole('radio', { name })),
    type: async (label: string, text: string) => {
      const box = screen.getByLabelText(label)
      await user.clear(box)
      // With an empty text the box just stays cleared, which is how the first test takes the
      // turnover away.
      if (text) await user.type(box, text)
    },
  }
}

const TURNOVER = 'Aggregate annual turnover (₹ crore)'

it('saves what was changed here, and leaves what another device has changed', async () => {
  const { type, press, choose, change, business, shop } = await open()
  // Three decimals bring up the hint, and getByText does not wait, so it must be there as soon as
  // the typing ends.
  await type(TURNOVER, '12.345')
  screen.getByText('Type the turnover in crore, like 0.4 or 12.5.')
  await type(TURNOVER, '1.2')
  // Comes after the form has loaded "regular" and before the save. If the save sent the whole
  // form, it would put "regular" back; the record must end with both 1.2 and "composition".
  change({ registrationType: 'composition' })
  await press('Save registration')
  await screen.findByText("Saved. The facts below are the server's reading of it.")
  expect(business()).toMatchObject({ aatoCrore: 1.2, registrationType: 'composition' })
  await screen.findByText('CMP-08, GSTR-4')
  // This phone's next bill is one of supply.
  expect(await cachedSeller()).toMatchObject({ registrationType: 'composition' })

  await type(TURNOVER, '')
  await choose('Regular')
  await press('Save registration')
  // An emptied turnover is stored as null, not as 0 and not as the 1.2 saved before.
  await waitFor(() => expect(business()).toMatchObject({ aatoCrore: null }))
  // Asked of who begins to charge GST: else all prices would rise by it.
  expect(preferencesOf(shop).priceIncludesTaxDefault).toBe(true)
})

it('asks a shop that comes back to GST for its first day', async () => {
  const { type, press, choose, business } = await open()
  await choose('Not registered')
  await press('Save registration')
  // Leaving GST clears the number in the record as well. The wait makes sure that this is saved
  // before the shop is made regular again.
  await waitFor(() => expect(business().gstin).toBeNull())
  await choose('Regular')
  const save = await screen.findByRole<HTMLButtonElement>('button', { name: 'Save registration' })
  // The shape is right but there is no month 13, so the hint and the disabled button show that the
  // date itself is checked.
  await type('GST starts on', '2026-13-01')
  screen.getByText('Dates should look like 2026-09-20.')
  expect(save.getAttribute('aria-disabled')).toBe('true')
  await type('GST starts on', '2026-11-01')
  await press('Save registration')
  // The number is not typed again in this test, so it has to return to the record together with
  // the first day.
  const back = { gstin: '24AAKFS4821M1ZW', gstRegisteredOn: '2026-11-01' }
  await waitFor(() => expect(business()).toMatchObject(back))
})

it('asks for the reason when the shop is too large for the scheme', async () => {
  const { type, press, choose, business } = await open()
  // 4 crore is above the 1.5 crore that the question names. The first press only brings the
  // question: the record stays regular until a reason is given and the second button is pressed.
  await type(TURNOVER, '4')
  await choose('Composition')
  await press('Save registration')
  await screen.findByText(/^With a turnover above ₹1.5 crore/)
  expect(business().registrationType).toBe('regular')
  await type('Reason', 'The limit is passed since last week')
  await press('Save anyway - I am responsible')
  await waitFor(() => expect(business().registrationType).toBe('composition'))
})

it('turns the form switches, one at a time, for this phone too', async () => {
  const { choose } = await open()
  await choose('Party & item')
  const stock = await screen.findByRole('switch', { name: 'Allow stock to go negative (care)' })
  stock.click()
  // Reads what this phone has kept, not the switch on the screen, and asks again until the one
  // click has arrived there as BLOCK.
  await waitFor(async () =>
    expect(await preferences.kept()).toMatchObject({ negativeStockPolicy: 'BLOCK' }),
  )
})

it('offers a rate of its own in the item form, until it is switched off', async () => {
  const { press, type } = await open()
  await press('+ Add rate')
  await type('Name', 'Silver coins')
  await type('Total rate %', '3')
  await press('Add rate')
  await screen.findByText('Silver coins · default')
  // A function, so that each wait searches afresh. queryByRole gives null for a missing rate where
  // getByRole would throw, and the last wait needs that null.
  const offered = () => screen.queryByRole('radio', { name: '3%' })
  showScreen(<ItemForm onSaved={() => {}} />)
  await waitFor(() => expect(offered()).toBeTruthy())
  await press('Switch off')
  await waitFor(() => expect(offered()).toBeNull())
})
