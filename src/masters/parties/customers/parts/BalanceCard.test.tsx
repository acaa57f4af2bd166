import { render, screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import type { ContactLedger } from '#/masters/parties/client'
import { Ways } from '#/ui/page/ways'
import { BalanceCard } from './BalanceCard'

it.each([
  ['a little', 30_00, 'the shop', true],
  ['more than that', 536_00, 'the shop', false],
  ['nothing', 0, 'the shop', false],
  ['a little', 30_00, 'a till, which has no credit notes', false],
])('says how to let %s (%i paise) go at %s: %s', (_owes, owedPaise, where, isSaid) => {
  const ledger: ContactLedger = {
    displayName: 'Savita',
    from: '2026-01-01',
    to: '2026-12-31',
    openingBalancePaise: 0,
    closingBalancePaise: owedPaise,
    totals: { debitPaise: owedPaise, creditPaise: 0 },
    lines: [],
    outstandingPaise: owedPaise,
  }
  render(
    <Ways value={{ open: () => {}, mayShow: () => where === 'the shop' }}>
      <BalanceCard state="ok" ledger={ledger} hasSynced owedHerePaise={null} />
    </Ways>,
  )
  expect(screen.queryByText(/^Letting it go\?/) !== null).toBe(isSaid)
})
