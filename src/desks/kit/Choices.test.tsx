import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { showScreen } from '#test/showScreen'
import { ADVANCE_SOURCES } from '#/billing/advanceSources'
import { database } from '#/store/database'
import { holdTrade } from '#/trade/currentTrade'
import { Choices } from './Choices'
import { choice, moneyIn } from './rules/fields'

it('offers no way of paying that the shop never takes, but the one that is chosen', async () => {
  const value = { tradePrefs: { 'pay.CARD': false, 'pay.CHEQUE': false } }
  await database.kv.set('business_preferences_v1', JSON.stringify({ shop: null, value }))
  holdTrade({ industryType: 'kirana' })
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
  await waitFor(() => expect(offered()).toEqual(['Cash', 'UPI', 'Card', 'Bank', ...all]))
})
