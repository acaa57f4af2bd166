/*
 * Checks that a lodge without rooms can add its first one from inside the booking form and finds
 * it chosen afterwards.
 */
import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { refreshServices } from '#/billing/services'
import type { Room } from '../rules/records'
import { StayForm } from './StayForm'

it('makes the first room of a lodge where a guest is booked, and comes back with it chosen', async () => {
  const { make, send } = await openShop('restaurant', new Date().toISOString())
  await make('/service-items', {
    name: 'Deluxe, a night',
    sacCode: '996311',
    sellingPricePaise: 1_850_00,
    defaultGstRateBps: 500,
  })
  // The service was made behind the screen's back, so the services are read again before the room
  // form has to offer it.
  await refreshServices()
  const user = showScreen(<StayForm onSaved={() => undefined} />)
  await user.click(await screen.findByText('+ Add room'))
  await user.type(await screen.findByLabelText(/^Room no/), '101')
  await user.click(await screen.findByText(/^Deluxe, a night/))
  await user.click(screen.getByRole('button', { name: 'Save room' }))
  // The price appears only if the new room is in the reloaded list and its id is the chosen value,
  // so this one line proves both.
  await screen.findByText('₹1,850.00 a night')
  const { data } = await send<{ items: Room[] }>('GET /rooms')
  expect(data.items).toMatchObject([{ number: '101' }])
})
