import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { ItemForm } from '#/masters/items/parts/ItemForm'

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
