/*
 * Picks the account an expense is paid from when nobody has chosen one, and tells when that choice
 * is still open.
 */
import type { BankAccount } from '#/books/banking/client'

type Account = Pick<BankAccount, 'id' | 'type' | 'isActive' | 'createdAt'>

const TYPES: Readonly<Record<string, readonly Account['type'][]>> = {
  CASH: ['CASH'],
  UPI: ['BANK'],
  BANK: ['BANK'],
  CARD: ['CREDIT_CARD', 'BANK'],
}

/** The oldest account that money of this source leaves from, or the empty text. */
export function defaultExpenseAccountId(source: string, accounts: readonly Account[]): string {
  // The order of types counts more than age: for CARD, a new credit card beats an older bank
  // account.
  for (const type of TYPES[source] ?? []) {
    let oldest: Account | undefined
    for (const account of accounts) {
      if (!account.isActive || account.type !== type) continue
      // A missing date sorts as the oldest; on a tie the earlier in the list stays.
      if (!oldest || (account.createdAt ?? '') < (oldest.createdAt ?? '')) oldest = account
    }
    if (oldest) return oldest.id
  }
  return ''
}

export const accountUnasked = (picked: string, accounts: readonly Account[]): boolean =>
  picked === '' && accounts.some(({ isActive }) => isActive)
