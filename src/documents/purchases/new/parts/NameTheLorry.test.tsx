/*
 * Checks that the hint about lorries is absent before a vehicle exists and appears once one has
 * been made and the shop is online again.
 */
import { screen } from '@testing-library/react'
import { expect, it, onTestFinished } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { holdTrade } from '#/trade/currentTrade'
import { NameTheLorry } from './NameTheLorry'

it('asks for the number of the lorry where there are lorries', async () => {
  const { make, goOffline, goOnline } = await openShop('transport')
  // The held trade lives outside the component, so it is reset even when the test fails.
  onTestFinished(() => holdTrade({}))
  holdTrade({ industryType: 'transport' })
  showScreen(<NameTheLorry />)
  await goOffline()
  expect(screen.queryByText(/^Name the lorry/)).toBeNull()
  await make('/fleet/vehicles', {
    vehicleNo: 'GJ 23 AT 4410',
    kind: 'OWN',
    ownerKind: 'INDIVIDUAL',
  })
  await goOnline()
  await screen.findByText(/^Name the lorry in the row, like “Diesel GJ 23 AT 4410”/)
})
