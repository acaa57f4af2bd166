/*
 * Switches modules on the real screen against a test shop, and checks both a refusal and a change
 * that reaches the trade template.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { forgetBusiness } from '#/store/sync/business'
import { loadIndustry } from '#/trade/loadIndustry'
import { rowOn } from '#/trade/rules/templateFor'
import { currentTemplate } from '#/trade/useTemplate'
import { ModulesScreen } from './ModulesScreen'

it('takes a module out of the menu at once, unless another one needs it', async () => {
  forgetBusiness()
  await openShop('pharmacy')
  await loadIndustry()
  const user = showScreen(<ModulesScreen onBack={() => {}} />)
  const turn = async (name: string) => user.click(await screen.findByRole('switch', { name }))
  await turn('Inventory')
  await screen.findByText('Could not switch it off')
  await user.click(screen.getByRole('button', { name: 'OK' }))

  // Read afresh on each call, because the template is replaced after the switch.
  const hasOrders = () => rowOn(currentTemplate(), 'purchaseOrders')
  expect(hasOrders()).toBe(true)
  await turn('Purchases')
  // The screen does not wait for its kept copies to refresh, so the menu row goes a little later
  // than the press.
  await waitFor(() => expect(hasOrders()).toBe(false))
})
