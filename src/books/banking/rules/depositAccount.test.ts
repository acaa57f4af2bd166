/*
 * Checks where money lands by its mode: a usable choice wins, otherwise the oldest active bank
 * account does.
 */
import { expect, it } from 'vitest'
import { depositAccountFor } from './depositAccount'

const account = (
  id: string,
  type: 'CASH' | 'BANK' | 'WALLET',
  createdAt: string,
  isActive = true,
) => ({
  id,
  type,
  createdAt,
  isActive,
})
/**
 * The newer bank stands before the older one, and the closed one is older than both, so neither
 * list order nor age alone gives the right answer.
 */
const accounts = [
  account('till', 'CASH', '2024-01-01'),
  account('closed', 'BANK', '2024-01-02', false),
  account('new', 'BANK', '2025-01-05'),
  account('old', 'BANK', '2024-12-01'),
  account('app', 'WALLET', '2024-02-01'),
]

it.each([
  ['UPI', '', 'old'],
  ['UPI', 'app', 'app'],
  ['CARD', 'closed', 'old'],
  ['CHEQUE', 'till', 'old'],
  ['CASH', 'new', undefined],
])('%s with %j chosen lands in %s', (mode, chosen, id) =>
  expect(depositAccountFor(mode, accounts, chosen)).toBe(id),
)
// Only the wallet is left after the slice.
it('picks no wallet by itself', () =>
  expect(depositAccountFor('UPI', accounts.slice(4))).toBeUndefined())
