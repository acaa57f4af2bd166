/*
 * Checks in what order the parcel view puts the bill and the delivery button, and when it asks
 * before delivering. Parcels are booked over the API in a shop opened at a fixed time, moved by
 * pressing buttons, and their status is then read back from the API.
 */
import { cleanup, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { until } from '#test/until'
import type { CourierParcel } from '../rules/parcel'
import { ParcelView } from './ParcelView'

const NOW = '2027-01-04T06:00:00Z'

// Only Date is faked. Real timers keep running, so findBy and until can still wait.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(() => vi.useRealTimers())

it('puts the bill first while the sender stands there, and then doubts that a parcel has arrived', async () => {
  const { make, send } = await openShop('transport', NOW)
  const sent = { consignorName: 'Ravi', consigneeName: 'Meena', zone: 'Local', weightGrams: 400 }
  const button = (name: string) => screen.findByRole('button', { name })
  const open = async () => {
    cleanup()
    const parcel = { ...sent, pieces: 1, freightPaise: 60_00 }
    const { id } = await make('/courier/consignments', parcel)
    // Kept apart from the booking, so that the clock can be moved before the view is first drawn.
    const show = () => showScreen(<ParcelView id={id} />)
    const status = async () =>
      (await send<CourierParcel>(`GET /courier/consignments/${id}`)).data.status
    return { show, status }
  }
  const isBillFirst = async () => {
    // The FOLLOWING bit is set when the second button comes later in the document, so true means
    // that the bill is first.
    const [bill, delivered] = [await button('Make the bill'), await button('Delivered')]
    return Boolean(bill.compareDocumentPosition(delivered) & Node.DOCUMENT_POSITION_FOLLOWING)
  }

  const today = await open()
  const user = today.show()
  expect(await isBillFirst()).toBe(true)
  await user.click(await button('Delivered'))
  await screen.findByText('Delivered already?')
  await user.click(await button('Not now'))
  expect(await today.status()).toBe('BOOKED')
  await user.click(await button('Send out'))
  await until(async () => expect(await today.status()).toBe('IN_TRANSIT'))
  await until(() => expect(screen.queryByRole('button', { name: 'Send out' })).toBeNull())
  // The parcel is in transit now, yet the order stays as it was when the view opened.
  expect(await isBillFirst()).toBe(true)
  await user.click(await button('Delivered'))
  await until(async () => expect(await today.status()).toBe('DELIVERED'))

  const yesterday = await open()
  // 06:00 UTC is 11:30 in India, so the day there is now 5 January and the parcel counts as booked
  // yesterday.
  vi.setSystemTime(new Date('2027-01-05T06:00:00Z'))
  const next = yesterday.show()
  expect(await isBillFirst()).toBe(false)
  await next.click(await button('Delivered'))
  await until(async () => expect(await yesterday.status()).toBe('DELIVERED'))
})
