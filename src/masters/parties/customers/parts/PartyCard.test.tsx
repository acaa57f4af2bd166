import { render, screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import type { Customer } from '#/store/records/Customer'
import { PartyCard } from './PartyCard'

it('names a state once, however often it is drawn, where no more is known of the address', () => {
  const party = { stateCode: '24', billingAddress: { state: 'Gujarat' } } as Customer
  const card = (phone: string | null) => (
    <PartyCard name="Jalaram" phone={phone} gstin={null} party={party} groups={[]} />
  )
  const { rerender } = render(card(null))
  rerender(card('9825044444'))
  rerender(card(null))
  expect(screen.getAllByText('Gujarat')).toHaveLength(1)
})
