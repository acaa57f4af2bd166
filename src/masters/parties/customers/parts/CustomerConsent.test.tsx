/*
 * Checks that two roles see the same consent facts, while only the one with `contacts.edit` gets
 * controls to change them. It records a real consent in a test shop, then shows the consent card
 * and the tax panel together.
 */
import { screen } from '@testing-library/react'
import { expect, it, onTestFinished } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { setContactConsent } from '#/money/reminders/client'
import { PartyGstPanel } from '#/tax/compliance/party/PartyGstPanel'
import { holdTrade } from '#/trade/currentTrade'
import { CustomerConsent } from './CustomerConsent'

it.each([
  ['contacts.edit', true],
  ['contacts.write', false],
])(
  'with %s what a customer agreed to is shown; that it can be changed is %s',
  async (box, mayEdit) => {
    const { make } = await openShop()
    const { id } = await make('/contacts', { displayName: 'Asha' })
    await setContactConsent(id, 'sms', 'granted')
    holdTrade({ industryType: 'kirana', myBoxes: ['contacts.read', box] })
    // The held trade outlives a render, so it is cleared for the tests that follow.
    onTestFinished(() => holdTrade({}))
    showScreen(
      <>
        <CustomerConsent contactId={id} name="Asha" />
        <PartyGstPanel serverId={id} gstin={null} online tcsRateBps={10} />
      </>,
    )
    // These waits must come before the controls are counted: while the data is loading, no control
    // is there, and the read-only case would pass too early.
    await screen.findAllByText('Share opt-out link')
    await screen.findByText(/sale and payment alerts/)
    screen.getAllByText('Agreed')
    const controls = [
      screen.queryAllByRole('radio').length > 0,
      screen.queryAllByRole('switch').length > 0,
      screen.queryByText('Save TCS') !== null,
      screen.queryByText('TCS for this party: 0.1%') === null,
    ]
    // The fourth entry is turned round, since the plain TCS text (10 basis points, so 0.1%) stands
    // only where it can't be edited. All four must therefore equal `mayEdit`.
    expect(controls).toEqual(controls.map(() => mayEdit))
  },
)
