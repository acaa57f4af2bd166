/*
 * Checks that a state is shown once when the state code and the address both come to the same
 * word.
 */
import { render, screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { customers, database } from '#/store/database'
import { PartyCard } from './PartyCard'

it('names a state once, however often it is drawn, where no more is known of the address', async () => {
  const address = JSON.stringify({ state: 'Gujarat' })
  const party = await database.write(() =>
    customers.create({ name: 'Jalaram', state_code: '24', billing_address: address }),
  )
  const card = (phone: string | null) => (
    <PartyCard name="Jalaram" phone={phone} gstin={null} party={party} groups={[]} />
  )
  // Adding the phone and taking it away again makes React match the rows by key, where two equal
  // keys could leave a stale copy behind.
  const { rerender } = render(card(null))
  rerender(card('9825044444'))
  rerender(card(null))
  expect(screen.getAllByText('Gujarat')).toHaveLength(1)
})
