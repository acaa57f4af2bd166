import { expect, test } from 'vitest'
import { loanBody, newLoan, typedRupees } from './loanDraft'

test('a loan is ready once everything in it can be read', () => {
  const draft = {
    ...newLoan('2026-04-01'),
    lender: ' SBI ',
    amount: '5,00,000',
    rate: '0',
    months: '36',
  }
  expect(loanBody(draft)).toEqual({
    lenderName: 'SBI',
    loanType: 'TERM',
    principalPaise: 5_00_000_00,
    annualRateBps: 0,
    tenureMonths: 36,
    startDate: '2026-04-01',
  })
  expect(loanBody({ ...draft, digits: '0042' })).toMatchObject({ accountNumberLast4: '0042' })
  for (const wrong of [
    { lender: 'S' },
    { amount: '0' },
    { rate: '100.5' },
    { rate: '12.345' },
    { months: '481' },
    { months: '0' },
    { startDate: '2026-02-30' },
    { startDate: '' },
    { digits: '42' },
  ]) {
    expect(loanBody({ ...draft, ...wrong })).toBeNull()
  }
  expect([16_725_00, 16_725_50].map(typedRupees)).toEqual(['16725', '16725.50'])
})
