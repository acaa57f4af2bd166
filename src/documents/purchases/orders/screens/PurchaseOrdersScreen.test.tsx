import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { PurchaseOrdersScreen } from './PurchaseOrdersScreen'

it('asks before an order that is being typed gives way to another one of the list', async () => {
  const { make } = await openShop()
  const line = { description: 'Kettle', quantity: '20', unitCostPaise: 450_00 }
  await make('/purchase-orders', { vendorName: 'Gujarat Mills', lines: [line] })
  const user = showScreen(<PurchaseOrdersScreen onBack={() => {}} onBillFromOrder={() => {}} />)
  const row = await screen.findByText('Gujarat Mills')
  await user.click(screen.getByRole('button', { name: 'New order' }))
  await user.type(screen.getByPlaceholderText('What to send *'), 'Pan')
  await user.click(row)
  await screen.findByText('Leave without saving?')
  expect(screen.getByPlaceholderText('What to send *')).toHaveProperty('value', 'Pan')
})
