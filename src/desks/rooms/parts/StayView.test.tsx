/*
 * Checks that the offer to confirm a booking by WhatsApp goes away once the booking is cancelled,
 * by showing the same stay before and after.
 */
import { cleanup, screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { StayView } from './StayView'

it('confirms no booking in writing that was cancelled', async () => {
  // This moment is 11:30 in India, so the check-in day below is the same day there.
  const { make, send } = await openShop('restaurant', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', {
    displayName: 'Hetal Joshi',
    phone: '9825011223',
  })
  const { id: serviceItemId } = await make('/service-items', {
    name: 'Deluxe, a night',
    sacCode: '996311',
    sellingPricePaise: 1_850_00,
    defaultGstRateBps: 500,
  })
  const { id: roomId } = await make('/rooms', { number: '101', serviceItemId, maxGuests: 3 })
  const days = { checkInOn: '2026-12-22', checkOutOn: '2026-12-25' }
  const { id } = await make('/room-stays', { contactId, roomId, guests: 1, ...days })
  const show = () => showScreen(<StayView id={id} onEdit={() => undefined} />)
  show()
  // Without seeing the button here first, its absence at the end would prove nothing.
  await screen.findByText('WhatsApp: booking confirmed')
  await send(`POST /room-stays/${id}/status`, { status: 'CANCELLED', reason: 'Train was late' })
  // Takes the first screen down, so that the second one loads the stay afresh and no old button is
  // left to be found.
  cleanup()
  show()
  // Waits for the loaded stay, since the query after it does not wait and would also pass on a
  // screen still loading.
  await screen.findByText('Cancelled: Train was late')
  expect(screen.queryByText('WhatsApp: booking confirmed')).toBeNull()
})
