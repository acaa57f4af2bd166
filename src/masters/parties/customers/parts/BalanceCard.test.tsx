/*
 * Renders the balance card with a small made-up ledger and checks whether the hint about letting a
 * debt go appears. The first row meets each condition, and the other four rows each break just
 * one: no bill, too large a sum, nothing owed, or a till where the way to credit notes is closed.
 */
import { render, screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import type { ContactLedger } from '#/masters/parties/client'
import { Ways } from '#/ui/page/ways'
import { BalanceCard } from './BalanceCard'

const BILL = {
  date: '2026-11-05',
  voucherType: 'invoice',
  voucherId: 'bill',
  voucherNumber: 'INV-7',
  debitPaise: 630_00,
  creditPaise: 0,
  runningBalancePaise: 630_00,
}

// Amounts are in paise: 30_00 lies under the card's limit of 100_00, 536_00 lies over it, and 0
// fails the test for more than nothing.
it.each([
  ['a little', 30_00, 'the shop', [BILL], true],
  ['a little from before, without a bill', 30_00, 'the shop', [], false],
  ['more than that', 536_00, 'the shop', [BILL], false],
  ['nothing', 0, 'the shop', [BILL], false],
  ['a little', 30_00, 'a till, which has no credit notes', [BILL], false],
])('says how to let %s (%i paise) go at %s', (_owes, owedPaise, where, lines, isSaid) => {
  const ledger: ContactLedger = {
    displayName: 'Savita',
    from: '2026-01-01',
    to: '2026-12-31',
    openingBalancePaise: 0,
    closingBalancePaise: owedPaise,
    totals: { debitPaise: owedPaise, creditPaise: 0 },
    lines,
    outstandingPaise: owedPaise,
  }
  render(
    <Ways value={{ open: () => {}, mayShow: () => where === 'the shop' }}>
      <BalanceCard state="ok" ledger={ledger} hasSynced owedHerePaise={null} />
    </Ways>,
  )
  expect(screen.queryByText(/^Letting it go\?/) !== null).toBe(isSaid)
})
