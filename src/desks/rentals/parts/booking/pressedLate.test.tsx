/*
 * Plays through a booking that is marked out a day late, with the connection gone, and checks that
 * the bill still counts from the planned time. The screen is used for going out, while the return
 * and the invoice are sent straight to the server. The steps build on each other: the kept write
 * must arrive before the return can follow.
 */
import { screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { sendKeptWrites } from '#/net/client'
import type { RentalBooking } from '../../rules/booking'
import { RentalDetailView } from './RentalDetailView'

const BOOKED = '2027-01-12T10:00:00+05:30'
const NEXT_DAY = '2027-01-13T12:00:00+05:30'

// Fakes Date alone. Real timers keep running, which the waiting in findByRole relies on.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NEXT_DAY) }))
afterEach(() => vi.useRealTimers())

it('asks since when goods are out that were marked late, also without a signal', async () => {
  const { make, send, goOffline, goOnline } = await openShop('services', NEXT_DAY)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha Rao', stateCode: '24' })
  const { id: serviceItemId } = await make('/service-items', {
    name: 'Table',
    sacCode: '997319',
    sellingPricePaise: 45_00,
    defaultGstRateBps: 1800,
  })
  const { id } = await make('/rentals', {
    contactId,
    rateBasis: 'DAY',
    graceHours: 0,
    outAt: BOOKED,
    dueBackAt: '2027-01-14T10:00:00+05:30',
    lines: [{ serviceItemId, quantity: '80' }],
  })
  const user = showScreen(
    <RentalDetailView id={id} onEdit={() => undefined} onReturn={() => undefined} />,
  )
  const press = async (name: string) => user.click(await screen.findByRole('button', { name }))
  // Waits until the booking is on the screen, since it could not be loaded once offline.
  await screen.findByRole('button', { name: 'Mark the goods out' })
  await goOffline()
  await press('Mark the goods out')
  await press('Since 12 Jan 2027 10:00, as planned')
  await press('Goods are out')
  // This button appears while still offline, which shows that the screen already treats the
  // booking as out.
  await screen.findByRole('button', { name: 'Record the return' })
  await goOnline()
  // Sends the kept write now, so the server knows the goods are out before the return below.
  await sendKeptWrites()
  const back = { lines: [{ back: '80', damaged: '0', missing: '0' }] }
  // 26.5 hours after the planned start, so with no grace a second day has begun.
  const returnedAt = '2027-01-13T12:30:00+05:30'
  await send<RentalBooking>(`POST /rentals/${id}/return`, { ...back, returnedAt })
  const { data } = await send<{ invoiceId: string }>(`POST /rentals/${id}/convert-to-invoice`, {})
  // 80 tables × ₹45 × 2 days is ₹7,200, and 18% GST adds ₹1,296: ₹8,496, or 849600 paise. Counted
  // from the late press at 12:00, it would have been half an hour and so a single day.
  expect((await send(`GET /invoices/${data.invoiceId}`)).data).toMatchObject({
    totalPaise: 8_496_00,
  })
})
