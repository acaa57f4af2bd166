/*
 * Checks when the details card asks for a buyer's state, and which state a PIN code leaves on the
 * saved customer. The trade and the seller's copy are shared by the whole module, so each test
 * sets what it needs before it renders and puts it back when it finishes. The PIN cases run twice,
 * through PartyDetails on a known customer and through PartyForm on a new one, since both must end
 * with the same state.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { sellerCopy } from '#/billing/seller'
import type { Customer } from '#/store/records/Customer'
import { addCustomer } from '#/store/writes/parties'
import { holdTrade } from '#/trade/currentTrade'
import { PartyDetails } from './PartyDetails'
import { PartyForm } from './PartyForm'

it('asks for the state of a buyer only where that decides the tax', async () => {
  onTestFinished(() => holdTrade({}))
  const customer = await addCustomer({ name: 'Hetal Joshi' })
  // Holds the trade first, since the card reads it while it renders, then looks for the State
  // button. The cleanup at the end keeps one call from finding the button that the call before it
  // left on the screen.
  const asks = (industryType: string, ...sections: string[]) => {
    holdTrade({ industryType, sections })
    showScreen(<PartyDetails customer={customer} onSaved={() => {}} />)
    const isAsked = screen.queryByRole('button', { name: 'State' }) !== null
    cleanup()
    return isAsked
  }
  expect(asks('retail', 'general')).toBe(true)
  // Tailoring and events are both services, so these cases show that the section decides here and
  // not the industry alone.
  expect(asks('services', 'general', 'tailoring')).toBe(true)
  // A wedding is taxed where it is held, a course where it is taught, and a flat where it stands.
  expect(asks('services', 'general', 'events')).toBe(false)
  expect(asks('services', 'coaching')).toBe(false)
  expect(asks('realty', 'general')).toBe(false)
})

// The seller is in state 24 in all three cases and the PIN is the same, so a difference in the
// result comes from the trade or the scheme. The expected state is null where nothing may be
// picked.
it.each([
  { shop: 'sells goods', trade: { industryType: 'retail' }, scheme: 'regular', state: '27' },
  {
    shop: 'cuts hair',
    trade: { industryType: 'services', sections: ['salon'] },
    scheme: 'regular',
    state: null,
  },
  // Its next bill to Pune would be refused.
  {
    shop: 'may sell in its own state alone',
    trade: { industryType: 'retail' },
    scheme: 'composition',
    state: null,
  },
])('a PIN code of Pune picks the state $state where the shop $shop', async (one) => {
  holdTrade(one.trade)
  await act(async () => {
    await sellerCopy.take(async () => ({ stateCode: '24', registrationType: one.scheme }))
  })
  // Runs even when an expectation fails, so a composition seller or a salon is not carried over
  // into the next case.
  onTestFinished(async () => {
    holdTrade({})
    await sellerCopy.take(async () => ({}))
  })
  const onSaved = vi.fn<(party: Customer) => void>()
  const saved = async () => {
    await waitFor(() => expect(onSaved).toHaveBeenCalled())
    // An empty string and a missing state both count as none, so they are folded into null before
    // they are compared.
    return onSaved.mock.lastCall?.[0].stateCode || null
  }
  const known = await addCustomer({ name: 'Hetal Joshi' })
  const beside = showScreen(<PartyDetails customer={known} onSaved={onSaved} />)
  await beside.type(screen.getByPlaceholderText('PIN code'), '411038')
  await beside.click(screen.getByText('Save on this customer'))
  expect(await saved()).toBe(one.state)

  cleanup()
  // Without this the wait in saved() would be over at once on the call from the first half, and
  // would read that customer again.
  onSaved.mockClear()
  const form = showScreen(<PartyForm showExtras focus="address" onSaved={onSaved} />)
  await form.type(screen.getByPlaceholderText(/name/i), 'Hetal')
  await form.type(screen.getByPlaceholderText('PIN'), '411038')
  await form.click(screen.getByText('Add customer'))
  expect(await saved()).toBe(one.state)
})

it('a PIN code that is put right takes back the state that the wrong one has picked', async () => {
  holdTrade({ industryType: 'retail' })
  onTestFinished(() => holdTrade({}))
  const onSaved = vi.fn<(party: Customer) => void>()
  const customer = await addCustomer({ name: 'Hetal Joshi' })
  const beside = showScreen(<PartyDetails customer={customer} onSaved={onSaved} />)
  const pin = screen.getByPlaceholderText('PIN code')
  await beside.type(pin, '302001')
  // Clearing passes through the same change handler as typing does, so the state of 302001 has to
  // go here or while the next digits come in.
  await beside.clear(pin)
  await beside.type(pin, '362001')
  await beside.click(screen.getByText('Save on this customer'))
  await waitFor(() => expect(onSaved).toHaveBeenCalled())
  // The last PIN picks nothing, so a state found here could only be left over from the first one.
  expect(onSaved.mock.lastCall?.[0].stateCode || null).toBeNull()

  cleanup()
  onSaved.mockClear()
  const form = showScreen(<PartyForm showExtras focus="address" onSaved={onSaved} />)
  await form.type(screen.getByPlaceholderText(/name/i), 'Hetal')
  await form.type(screen.getByPlaceholderText('PIN'), '302001')
  await form.clear(screen.getByPlaceholderText('PIN'))
  await form.type(screen.getByPlaceholderText('PIN'), '362001')
  await form.click(screen.getByText('Add customer'))
  await waitFor(() => expect(onSaved).toHaveBeenCalled())
  expect(onSaved.mock.lastCall?.[0].stateCode || null).toBeNull()
})
