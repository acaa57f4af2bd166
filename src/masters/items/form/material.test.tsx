/*
 * Follows the “Not for sale” switch of ItemForm through a restaurant, a factory and a kirana. The
 * helper open renders the form for one trade and hands back the user, the save button, the onSaved
 * spy and a check of whether saving is shut. The tests press the switch and compare the code, the
 * rate and the item that is saved.
 */
import { screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { refreshSeller } from '#/billing/seller'
import { ItemForm } from '#/masters/items/parts/ItemForm'
import { database } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { setCurrentTrade } from '#/trade/useTrade'
import type { Trade } from '#server/demo/trades'

beforeEach(() => database.reset())

async function open(trade: Trade, isMaterial: boolean) {
  await openShop(trade)
  await refreshSeller()
  setCurrentTrade(trade)
  // The trade is set outside the form, so it is taken back even when the test fails; otherwise the
  // next one would start with it.
  onTestFinished(() => setCurrentTrade(null))
  const onSaved = vi.fn<(item: Product) => void>()
  const user = showScreen(
    <ItemForm
      isMaterial={isMaterial}
      initialName="पुदीना"
      submitLabel="Save it"
      onSaved={onSaved}
    />,
  )
  const save = await screen.findByRole('button', { name: 'Save it' })
  // isShut is a function because the button has to be read again after a press; a value taken here
  // would go stale.
  return { user, save, onSaved, isShut: () => save.getAttribute('aria-disabled') === 'true' }
}

const hsn = () => screen.getByPlaceholderText<HTMLInputElement>(/^HSN code/).value

it('takes what a kitchen buys as its stock, without price and code, until it is for sale', async () => {
  const { user, save, onSaved, isShut } = await open('restaurant', true)
  const notForSale = screen.getByRole('switch', { name: 'Not for sale' })
  expect([notForSale.getAttribute('aria-checked'), hsn(), isShut()]).toEqual(['true', '', false])
  await user.click(notForSale)
  // Once it is for sale, the same form lacks something it needs. The next press makes it stock
  // again, and it can be saved as it is.
  expect(isShut()).toBe(true)
  await user.click(notForSale)
  await user.click(save)
  await waitFor(() => expect(onSaved).toHaveBeenCalled())
  // The fallback satisfies the type; waitFor has already seen a call.
  const [item] = onSaved.mock.calls[0] ?? []
  expect(item).toMatchObject({ notForSale: true, unit: 'KGS', hsnCode: '', gstRateBps: null })
})

it('takes the code and the rate of a dish from what turns out to be stock, and gives them back', async () => {
  const { user, save, onSaved } = await open('restaurant', false)
  await user.click(screen.getByText('More about this item'))
  const notForSale = screen.getByRole('switch', { name: 'Not for sale' })
  const rate = () => screen.queryByRole('radio', { checked: true, name: '5%' })
  const shown = () => [hsn(), rate() !== null]
  // The dish's code and its 5% go together: there at first, gone while it is stock, back when it
  // is for sale again.
  expect(shown()).toEqual(['996331', true])
  await user.click(notForSale)
  expect(shown()).toEqual(['', false])
  await user.click(notForSale)
  expect(shown()).toEqual(['996331', true])
  await user.click(notForSale)
  await user.click(save)
  await waitFor(() => expect(onSaved).toHaveBeenCalled())
  expect(onSaved.mock.calls[0]?.[0]).toMatchObject({ hsnCode: '', gstRateBps: null })
  // Control+A selects what the field holds, so 1101 replaces it and is not added at the end.
  // Pressing the switch then leaves this typed code alone.
  await user.type(screen.getByPlaceholderText(/^HSN code/), '{Control>}a{/Control}1101')
  await user.click(notForSale)
  expect(hsn()).toBe('1101')
})

it('takes what a factory buys as not for sale, and still asks for its code', async () => {
  const { user, save, onSaved, isShut } = await open('manufacturing', true)
  const notForSale = screen.getByRole('switch', { name: 'Not for sale' })
  // Unlike in the restaurant, the switch being on is not enough to save here; typing 7407 is what
  // opens the button.
  expect([notForSale.getAttribute('aria-checked'), isShut()]).toEqual(['true', true])
  await user.type(screen.getByPlaceholderText(/^HSN code/), '7407')
  await waitFor(() => expect(isShut()).toBe(false))
  await user.click(save)
  await waitFor(() => expect(onSaved).toHaveBeenCalled())
  // The test chose no rate, so 1800 is what the form filled in by itself.
  expect(onSaved.mock.calls[0]?.[0]).toMatchObject({ notForSale: true, gstRateBps: 1800 })
})

// The third row passes isMaterial and still sees no switch at the start: in a kirana the flag
// alone does not bring it up.
it.each([
  ['restaurant', false, '996331'],
  ['manufacturing', false, ''],
  ['kirana', true, ''],
] as const)('begins in a %s with something to sell', async (trade, isMaterial, code) => {
  const { isShut } = await open(trade, isMaterial)
  expect(screen.queryByRole('switch', { name: 'Not for sale' })).toBeNull()
  // Save is shut in all three rows, even in the restaurant, where the code is already filled in.
  expect([hsn(), isShut()]).toEqual([code, true])
})
