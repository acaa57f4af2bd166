/*
 * Drives the holdings list as a user would, against a test shop, with and without a signal. Moves
 * are first made directly through the shop, then the screen is shown and its forms are filled in.
 * With a signal the server's holdings are the proof; without one it is the number of writes
 * waiting on the phone.
 */
import { act, screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { ASK_FOR_REFUND } from '#/documents/sales/credit/rules/mayRefund'
import { keptPendingCount } from '#/net/keep/store'
import { syncNow } from '#/store/sync/syncNow'
import { holdTrade } from '#/trade/currentTrade'
import type { EmptiesHolding } from '../rules/move'
import { Holdings } from './Holdings'

it('gives back what is left of a deposit after the last container came home', async () => {
  const { make, send } = await openShop('retail', new Date().toISOString())
  const { id: contactId } = await make('/contacts', { displayName: 'Kavita' })
  const can = { contactId, containerName: 'Water can', onDate: '2026-12-22', qty: 1 }
  // Given with Rs 500 and returned with Rs 300, the holding is left with 0 containers and Rs 200.
  // That makes the list offer RestMove, which starts with the 200 as a return.
  await make('/empties/moves', { ...can, kind: 'GIVE', depositPaise: 500_00 })
  await make('/empties/moves', { ...can, kind: 'RETURN', depositPaise: 300_00 })
  const user = showScreen(<Holdings />)
  await user.click(await screen.findByRole('button', { name: 'Give the deposit back' }))
  await user.click(await screen.findByRole('button', { name: 'Save the entry' }))
  const held = async () =>
    (await send<{ items: EmptiesHolding[] }>('GET /empties/holdings')).data.items
  // A holding with neither containers nor deposit is no longer listed, so an empty list shows that
  // the whole rest was paid out.
  await vi.waitFor(async () => expect(await held()).toEqual([]))
})

it('asks before more is taken back without a signal than the customer holds, and takes it then', async () => {
  const { make, goOffline } = await openShop('retail', new Date().toISOString())
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran' })
  const crate = { contactId, containerName: 'Crate', onDate: '2026-12-22', qty: 1 }
  await make('/empties/moves', { ...crate, kind: 'GIVE', depositPaise: 100_00 })
  await syncNow()
  const user = showScreen(<Holdings />)
  // The list has to be read before the signal goes: heldHere looks in the kept page, and without
  // one it gives null and nothing is asked.
  await screen.findByText('Crate')
  await goOffline()
  await user.click(screen.getByText('Record an entry'))
  await user.click(await screen.findByText('Taken back, deposit refunded'))
  await user.click(screen.getByText('Choose customer'))
  await user.click(await screen.findByRole('button', { name: /^Kiran/ }))
  // Small letters still find "Crate", because placeOf ignores case. Otherwise the customer would
  // count as holding 0, not 1.
  await user.type(screen.getByLabelText(/^Container/), 'crate')
  const qty = screen.getByLabelText('How many')
  await user.clear(qty)
  await user.type(qty, '3')
  await user.type(screen.getByLabelText(/^Deposit refunded/), '300')
  await user.click(screen.getByRole('button', { name: 'Save the entry' }))
  await screen.findByText('Kiran holds 1. Take back 3?')
  // Counted while the question is open, so that the one more expected below can come just from the
  // answer to it.
  const waiting = await keptPendingCount()
  await user.click(screen.getAllByRole('button', { name: 'Take back' }).at(-1)!)
  await vi.waitFor(async () => expect(await keptPendingCount()).toBe(waiting + 1))
})

it('lets nobody pay a deposit out without a signal who may give no refunds', async () => {
  const { make, goOffline } = await openShop('retail', new Date().toISOString())
  const { id: contactId } = await make('/contacts', { displayName: 'Geeta' })
  const gas = { contactId, containerName: 'Cylinder', onDate: '2026-12-22', qty: 1 }
  await make('/empties/moves', { ...gas, kind: 'GIVE', depositPaise: 2_200_00 })
  await syncNow()
  // A right to give refunds is not among these, so the pay-back check has a reason to refuse.
  await act(async () => holdTrade({ myBoxes: ['billing.read', 'billing.write', 'payments.write'] }))
  const user = showScreen(<Holdings />)
  await screen.findByText('Cylinder')
  await goOffline()
  const waiting = await keptPendingCount()
  await user.click(screen.getByText('Exchange, take back or keep'))
  await user.click(await screen.findByText('Take back'))
  // No amount is typed: one cylinder is held, so HeldMove has already filled in its Rs 2,200. A
  // deposit of 0 would pass the check.
  await user.click(screen.getByRole('button', { name: 'Save the entry' }))
  await screen.findByText(ASK_FOR_REFUND)
  // The check stops the form before it sends, so nothing may have joined the waiting writes.
  expect(await keptPendingCount()).toBe(waiting)
  await act(async () => holdTrade({}))
})
