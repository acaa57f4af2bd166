/*
 * Checks how typed text becomes a loan body, and how many instalments of an older loan count as
 * already paid.
 */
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
  // Optional fields are absent, not empty: toEqual would fail on an extra paidMonths of 0.
  expect(loanBody(draft, '2026-04-20')).toEqual({
    lenderName: 'SBI',
    loanType: 'TERM',
    principalPaise: 5_00_000_00,
    annualRateBps: 0,
    tenureMonths: 36,
    startDate: '2026-04-01',
  })
  expect(loanBody({ ...draft, digits: '0042' }, '2026-04-20')).toMatchObject({
    accountNumberLast4: '0042',
  })
  // Each entry spoils one field of a good draft, so a null can be blamed on that field alone.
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
    expect(loanBody({ ...draft, ...wrong }, '2026-04-20')).toBeNull()
  }
  expect([16_725_00, 16_725_50].map(typedRupees)).toEqual(['16725', '16725.50'])
})

test('a loan that ran before begins with the instalments that fell due before today', () => {
  const draft = {
    ...newLoan('2026-08-12'),
    lender: 'Tata Finance',
    amount: '960000',
    rate: '11',
    months: '36',
  }
  const paid = (changes: object, today = '2027-01-20') =>
    loanBody({ ...draft, ...changes }, today)?.paidMonths
  // Due on the 12th of September to January, which makes five.
  expect(paid({})).toBe(5)
  // On its day nobody knows whether it was paid.
  expect(paid({}, '2027-01-12')).toBe(4)
  // Today's instalment isn't proposed, but it has fallen due, so five may be typed.
  expect(paid({ paidMonths: '5' }, '2027-01-12')).toBe(5)
  // Gold loans propose zero, and zero is left out of the body.
  expect(paid({ loanType: 'GOLD' })).toBeUndefined()
  expect(paid({ paidMonths: '0' })).toBeUndefined()
  // Six is more than have fallen due.
  for (const wrong of ['6', '', 'x']) {
    expect(loanBody({ ...draft, paidMonths: wrong }, '2027-01-20')).toBeNull()
  }
})
