/*
 * Follows one parcel from a price worked out offline to the stored booking. The chart is saved and
 * shown before the connection drops, since the form then has only those loaded settings to price
 * from.
 */
import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { sendKeptWrites } from '#/net/client'
import type { CourierParcel } from '../rules/parcel'
import { BookForm } from './BookForm'

it('tells the sender the price without a signal, and asks for one that the chart lacks', async () => {
  const { send, goOffline, goOnline } = await openShop('transport', new Date().toISOString())
  // Amounts are in paise, so 60_00 is ₹60.00. The only slab ends at 1000 g and there is no extra
  // step, which leaves 2 kg without a price and 0.8 kg at ₹60.
  const slabs = [{ upToGrams: 1000, ratePaise: 60_00 }]
  const zone = { name: 'Gujarat', slabs, extraStepGrams: null, extraStepPaise: null }
  // The fee on ₹900 would be 1.5%, or ₹13.50, so the minimum of ₹40 applies.
  const shares = { commissionBps: 1500, codFeeBps: 150, codFeeMinPaise: 40_00 }
  await send('PUT /courier/settings', { chart: { zones: [zone] }, ...shares })
  const user = showScreen(<BookForm onSaved={() => undefined} />)
  await screen.findByText('Gujarat')
  await goOffline()
  await user.type(screen.getByLabelText("Or a walk-in sender's name"), 'Tariq')
  await user.type(screen.getByLabelText('Name'), 'Uma')
  const weight = screen.getByLabelText('Weight (kg)')
  await user.type(weight, '2')
  await screen.findByText('The rate chart has no price for this weight.')
  await user.clear(weight)
  await user.type(weight, '0.8')
  await user.type(screen.getByLabelText('Cash to collect on delivery'), '900')
  await screen.findByText('Freight ₹60.00 · COD fee ₹40.00')
  await user.click(screen.getByRole('button', { name: 'Book the parcel' }))
  await screen.findByText(/^Saved on this phone|kept on this phone/i)
  await goOnline()
  await sendKeptWrites()
  const { data } = await send<{ items: CourierParcel[] }>('GET /courier/consignments')
  expect(data.items).toMatchObject([{ freightPaise: 60_00, codFeePaise: 40_00 }])
})
