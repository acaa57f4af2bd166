/*
 * Walks through `ServicePick` in a shop without services: the form is opened in place, filled in
 * and sent, and the new service has to show as the chosen one.
 */
import { screen, waitFor } from '@testing-library/react'
import { useState } from 'react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { ServicePick } from './ServicePick'

/**
 * Keeps only the id, so the name shown afterwards has to come from `ServicePick` itself.
 */
function PlanForm() {
  const [id, setId] = useState<string | null>(null)
  return <ServicePick label="Billed as" value={id} onChange={setId} />
}

it('makes the first service of a shop where it is asked for, and comes back with it chosen', async () => {
  await openShop('services')
  const user = showScreen(<PlanForm />)
  await user.click(await screen.findByText('+ New service'))
  await user.type(screen.getByLabelText('Name'), 'Monthly pack')
  await user.type(screen.getByLabelText('SAC code (4 or 6 digits)'), '999723')
  await user.type(screen.getByLabelText('Price (₹)'), '900')
  // Looks the button up at each call, so the wait below sees it as it is drawn at that moment.
  const add = () => screen.getByRole('button', { name: 'Add service' })
  await waitFor(() => expect(add().getAttribute('aria-disabled')).not.toBe('true'))
  await user.click(add())
  await screen.findByText('Monthly pack')
  expect(screen.queryByText('Add service')).toBeNull()
})
