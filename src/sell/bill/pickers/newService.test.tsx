/*
 * Takes ProductPicker through making a service, from the typed search to the callback, with the
 * connection lost and found again on the way.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { ServiceItem } from '#/billing/serviceItem'
import { ProductPicker } from '../parts/ProductPicker'

it('makes a service that the shop has not had yet, at the legal rate', async () => {
  const shop = await openShop('services')
  const onNewService = vi.fn<(service: ServiceItem) => void>()
  const nothing = () => {}
  const user = showScreen(
    <ProductPicker
      visible
      onClose={nothing}
      onPick={nothing}
      services={[]}
      onPickService={nothing}
      onNewService={onNewService}
    />,
  )
  // The spaces around the name are there on purpose: the saved name is expected without them.
  await user.type(screen.getByPlaceholderText('Search items…'), ' Spa ')
  await user.click(screen.getByText('New service'))
  await user.type(screen.getByLabelText('SAC code (4 or 6 digits)'), '999722')
  await user.type(screen.getByLabelText('Price (₹)'), '1500')
  await screen.findByText('SAC 999722 is 5% by law, so it cannot be exempt.')

  // The form is complete by now, so being offline is what disables the button.
  await shop.goOffline()
  const add = () => screen.getByRole('button', { name: 'Add service' })
  expect(add().getAttribute('aria-disabled')).toBe('true')
  await shop.goOnline()
  await user.click(add())
  await waitFor(() => expect(onNewService).toHaveBeenCalled())
  // 1500 rupees arrive as 150000 paise, and the legal 5% as 500 basis points, though no rate was
  // typed.
  expect(onNewService.mock.calls[0]?.[0]).toMatchObject({
    name: 'Spa',
    sacCode: '999722',
    sellingPricePaise: 1500_00,
    defaultGstRateBps: 500,
  })
  // The form has closed, and the search that gave the name is empty again.
  expect(screen.queryByText('Add service')).toBeNull()
  expect(screen.getByPlaceholderText<HTMLInputElement>('Search items…').value).toBe('')
})
