/*
 * Checks the rules of the account form: which problem is named first, and what is sent for a new
 * or an existing account. Both tests start from a valid draft, so that each case shows the effect
 * of its own change.
 */
import { expect, it } from 'vitest'
import type { BankAccount } from '../client'
import { accountBody, accountDraft, type AccountDraft, accountProblem } from './accountDraft'

/**
 * The spaces around the name are there on purpose: the bodies below expect it trimmed.
 */
const typed = (changes: Partial<AccountDraft>): AccountDraft => ({
  ...accountDraft(),
  name: ' HDFC ',
  ...changes,
})

// The pairs show that hidden fields do not count: a short account number is wrong for a bank but
// ignored for cash, and an impossible day matters only beside an opening balance.
it.each<[Partial<AccountDraft>, string | null]>([
  [{ name: ' ' }, 'Give the account a name.'],
  [{ accountNumber: '12345' }, 'An account number is 6 to 20 digits.'],
  [{ accountNumber: '12345', type: 'CASH' }, null],
  [{ ifsc: 'HDFC1001234' }, 'An IFSC looks like HDFC0001234.'],
  [
    { opening: '25k' },
    'Type the opening balance like 25000 or 25000.50. An overdrawn account begins with a minus: -25000.',
  ],
  [{ opening: '-235000' }, null],
  [{ opening: '-500', type: 'CASH' }, 'Type the opening balance like 25000 or 25000.50.'],
  [{ opening: '0', openingDay: '2026-02-30' }, 'Write the date as 2026-04-01.'],
  [{ openingDay: '2026-02-30' }, null],
])('%j is answered by %j', (changes, problem) =>
  expect(accountProblem(typed(changes))).toBe(problem),
)

it('sends what the form shows, and of an account that there is only what is new', () => {
  const draft = typed({ bankName: 'HDFC Bank', ifsc: 'hdfc0001234', opening: '0' })
  const body = { name: 'HDFC', type: 'BANK', bankName: 'HDFC Bank', ifsc: 'HDFC0001234' }
  expect(accountBody(draft)).toEqual({ ...body, openingBalancePaise: 0 })
  expect(accountBody({ ...draft, type: 'CASH' })).toEqual({
    name: 'HDFC',
    type: 'CASH',
    openingBalancePaise: 0,
  })
  // 2,35,000 rupees overdrawn are -23500000 paise.
  expect(accountBody(typed({ opening: '-235000' })).openingBalancePaise).toBe(-2_35_000_00)
  const existing: BankAccount = {
    id: '1',
    name: 'HDFC',
    type: 'BANK',
    balancePaise: 0,
    unclearedInPaise: 0,
    isActive: true,
  }
  // An unchanged draft must send nothing.
  expect(accountBody(accountDraft(existing), existing)).toEqual({})
  expect(accountBody({ ...accountDraft(existing), type: 'WALLET' }, existing)).toEqual({
    type: 'WALLET',
  })
})
