/*
 * Checks that units added by the shop reach the item form, also offline, and that its KG is not
 * offered as a second kilo.
 */
import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import { listUnits } from '#/settings/business/listUnits'

it('offers the units that the shop has added, and no second kilo', async () => {
  const shop = await openShop('retail')
  for (const symbol of ['CFT', 'KG', 'COIL', 'DRUM', 'TRAY', 'LOAD']) {
    await shop.make('/units', { name: symbol, symbol, precision: 2 })
  }
  await listUnits()
  // listUnits has run while there was a connection; from here on the form has to manage without
  // one.
  await shop.goOffline()
  const user = showScreen(<ItemForm onSaved={() => {}} />)
  await screen.findByRole('radio', { name: 'CFT' })
  // CFT is offered at once, LOAD only after “More units”.
  expect(screen.queryByRole('radio', { name: 'LOAD' })).toBeNull()
  await user.click(screen.getByText('More units'))
  screen.getByRole('radio', { name: 'LOAD' })
  screen.getByText(/^Another one, such as CFT\?/)
  expect(screen.queryByRole('radio', { name: 'KG' })).toBeNull()
})
