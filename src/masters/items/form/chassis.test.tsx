/*
 * Checks how ItemForm treats stock in an automobile shop. The first test follows the serial number
 * switch as the section and the typed code set it, and then as a person does. The second follows
 * batch stock until its expiry date is dropped.
 */
import { screen } from '@testing-library/react'
import { expect, it, onTestFinished } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import { holdTrade } from '#/trade/currentTrade'

it.each([
  ['vehicles', '8711', 'true'],
  ['vehicles', '6506', 'false'],
  ['parts', '8711', 'false'],
])('in a shop with the section %s, %s is numbered piece by piece: %s', async (section, hsn, is) => {
  await openShop('automobile')
  // The held trade would outlive the test, so it is emptied afterwards, also when an expectation
  // fails.
  onTestFinished(() => holdTrade({}))
  holdTrade({ industryType: 'automobile', sections: [section] })
  const user = showScreen(<ItemForm initialName="Activa" onSaved={() => {}} />)
  await user.click(await screen.findByText('Stock'))
  // The switch may sit behind this fold or be in view already, so the fold is pressed only if it
  // exists.
  const fold = screen.queryByText('+ Serial numbers')
  if (fold) await user.click(fold)
  const numbers = () =>
    screen.getByRole('switch', { name: 'Track serial numbers' }).getAttribute('aria-checked')
  expect(numbers()).toBe('false')
  const code = screen.getByPlaceholderText(/^HSN code/)
  await user.type(code, hsn)
  expect(numbers()).toBe(is)
  // Once somebody has pressed the switch, no code changes it.
  await user.click(screen.getByRole('switch', { name: 'Track serial numbers' }))
  await user.clear(code)
  await user.type(code, hsn)
  // With vehicles and 8711 the code turned the switch on, the press turned it off, and typing 8711
  // again leaves it 'false'. The other two rows go the opposite way and end at 'true'.
  expect(numbers()).toBe(is === 'true' ? 'false' : 'true')
})

it('offers a tyre to be kept by its lot, without an expiry date, once it is stocked by batch', async () => {
  await openShop('automobile')
  onTestFinished(() => holdTrade({}))
  holdTrade({ industryType: 'automobile', sections: ['parts'] })
  const user = showScreen(<ItemForm initialName="Tyre" onSaved={() => {}} />)
  await user.click(await screen.findByText('More about this item'))
  await user.click(screen.getByText('Stock'))
  const lotOnly = () => screen.queryByText('Lot / shade no. only, no expiry')
  // Waits for a field to appear first, so that the null below does not merely mean a form still
  // being drawn.
  await screen.findByPlaceholderText('Part no.')
  expect(lotOnly()).toBeNull()
  await user.click(await screen.findByText(/^\+ .*[Bb]atch/))
  await user.click(screen.getByRole('switch', { name: 'Stocked by batch' }))
  await user.type(screen.getByPlaceholderText(/^Opening stock/), '4')
  // getBy throws when nothing matches, so this line asserts that the expiry field is there before
  // the lot choice removes it.
  screen.getByPlaceholderText(/^Expiry/)
  await user.click(lotOnly()!)
  expect(screen.queryByPlaceholderText(/^Expiry/)).toBeNull()
})
