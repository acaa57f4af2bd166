/*
 * Tests the GST part through the whole item form: each test opens a retail shop, works the form as
 * a user would and reads what the screen says.
 */
import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { refreshSeller } from '#/billing/seller'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import { forgetBusiness } from '#/store/sync/business'
import type { Business } from '#server/core/business/business'

// Two backspaces turn 170113 into 1701, which has shared rates instead of a question. The 0% of
// the Loose answer has to survive that step.
it('keeps the rate of an answer when the code is written shorter', async () => {
  await openShop('retail')
  const user = showScreen(<ItemForm onSaved={() => {}} />)
  const hsn = await screen.findByPlaceholderText('HSN code * (4, 6 or 8 digits)')
  await user.type(hsn, '170113')
  await user.click(await screen.findByText(/^Loose/))
  await user.type(hsn, '{Backspace}{Backspace}')
  await screen.findByText(/^HSN 1701 has more than one GST rate/)
  expect(screen.getByRole('radio', { name: '0%' }).getAttribute('aria-checked')).toBe('true')
})

it('tells the GST that the bill will have where that hangs on the price', async () => {
  await openShop('retail')
  const boots = { initialName: 'Boots', initialHsn: '6403', initialPricePaise: 3540_00 }
  const user = showScreen(<ItemForm {...boots} onSaved={() => {}} />)
  await user.click(await screen.findByRole('radio', { name: 'Yes (MRP billing)' }))
  // ₹3,540 with GST inside is ₹3,000 plus 18%, which is ₹540. The ₹3,000 before tax is above
  // ₹2,500, hence 18%.
  await screen.findByText('The customer pays ₹3,540.00, ₹540.00 of it GST. 18% above ₹2,500')
})

it('names no GST, and none above the MRP, to a shop under the composition scheme', async () => {
  const { shop } = await openShop('retail')
  // The change is made in the shop's records, so what the app holds of the business and seller is
  // renewed before the form is shown.
  shop.records<Business>('business').change(shop.id, { registrationType: 'composition' })
  forgetBusiness()
  await refreshSeller()
  const boots = { initialName: 'Boots', initialHsn: '6403', initialPricePaise: 3540_00 }
  // The price equals the MRP, so any GST on top would go over it.
  const user = showScreen(<ItemForm {...boots} initialMrpPaise={3540_00} onSaved={() => {}} />)
  await user.click(await screen.findByRole('radio', { name: 'No, GST on top' }))
  // Waiting for the chosen rate comes first: `queryByText` looks only once and would also find
  // nothing on a form that is not ready.
  await screen.findByRole('radio', { name: '5%', checked: true })
  expect(screen.queryByText(/^The customer pays|over the MRP/)).toBeNull()
})
