/*
 * Checks which payment chips are drawn for a shop that has switched off card, cheque and bank.
 * Each test starts with those switches written to the local store, then reads the chips from the
 * screen. Fields that take money in must drop the ways switched off, while a field not marked so
 * keeps them.
 */
import { screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, it } from 'vitest'
import { showScreen } from '#test/showScreen'
import { ADVANCE_SOURCES } from '#/billing/advanceSources'
import { database } from '#/store/database'
import { holdTrade } from '#/trade/currentTrade'
import { INSTALMENT } from '#/desks/jewellery/savings/rules/boxes'
import { BOOKING, COLLECT } from '#/desks/transport/fleet/rules/boxes'
import { BOOKING_MONEY } from '#/desks/vehicles/deals/rules/boxes'
import { Choices } from './Choices'
import { choice, moneyIn } from './rules/fields'

beforeEach(async () => {
  const value = { tradePrefs: { 'pay.CARD': false, 'pay.CHEQUE': false, 'pay.BANK': false } }
  await database.kv.set('business_preferences_v1', JSON.stringify({ shop: null, value }))
  holdTrade({ industryType: 'kirana' })
})

it('offers no way of paying that the shop never takes, but the one that is chosen', async () => {
  const field = choice('', ADVANCE_SOURCES, 'CASH')
  showScreen(
    <>
      <Choices label="" value="CARD" onChange={() => {}} field={moneyIn(field)} />
      <Choices label="" value="CASH" onChange={() => {}} field={field} />
    </>,
  )
  const offered = () => screen.getAllByRole('radio').map((chip) => chip.textContent)
  // What the shop gives back may go by cheque.
  const all = ['Cash', 'UPI', 'Card', 'Bank', 'Cheque']
  // Eight chips in drawing order: the first field keeps Card only because it is its value, and
  // loses Bank and Cheque; the second keeps all five.
  await waitFor(() => expect(offered()).toEqual(['Cash', 'UPI', 'Card', ...all]))
})

it('takes no money by bank on a desk of a shop that does not', async () => {
  const taking = [
    INSTALMENT.mode,
    BOOKING_MONEY.bookingMode,
    COLLECT.mode,
    BOOKING.paidAtBookingMode,
  ]
  // CASH is chosen in each, so the exception for a chosen value cannot keep Bank on the screen.
  showScreen(
    <>
      {taking.map((field, at) => (
        <Choices key={at} label="" value="CASH" onChange={() => {}} field={field} />
      ))}
    </>,
  )
  await waitFor(() => expect(screen.queryByText('Bank')).toBeNull())
  // One UPI for each field shows that the lists were drawn, as the check above would also pass on
  // an empty screen.
  expect(screen.getAllByText('UPI').length).toBe(taking.length)
})
