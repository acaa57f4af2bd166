import type { BankAccount } from '../client'

const BANK_MODES: ReadonlySet<string> = new Set(['UPI', 'BANK', 'CARD', 'CHEQUE'])

type Account = Pick<BankAccount, 'id' | 'type' | 'isActive' | 'createdAt'>

export const isBankMode = (mode: string): boolean => BANK_MODES.has(mode)

/** Where money of this mode can land: never in cash, nor on a credit card. */
export const depositChoices = <Choice extends Account>(
  mode: string,
  accounts: readonly Choice[],
): Choice[] =>
  isBankMode(mode)
    ? accounts.filter(({ isActive, type }) => isActive && (type === 'BANK' || type === 'WALLET'))
    : []

/** The oldest bank account; a wallet is only taken when somebody chose it. */
export function defaultDepositId(mode: string, accounts: readonly Account[]): string {
  let oldest: Account | undefined
  for (const account of depositChoices(mode, accounts)) {
    if (account.type !== 'BANK') continue
    if (!oldest || (account.createdAt ?? '') < (oldest.createdAt ?? '')) oldest = account
  }
  return oldest?.id ?? ''
}

/** Where money counts that names no account: cash holds what no bank account can. */
export const unnamedAccountId = (mode: string, accounts: readonly Account[]): string =>
  defaultDepositId(mode, accounts) ||
  (accounts.find(({ isActive, type }) => isActive && type === 'CASH')?.id ?? '')

/** A choice counts while it can still be chosen. Without any account the money counts as cash. */
export const depositAccountFor = (
  mode: string,
  accounts: readonly Account[],
  chosen?: string | null,
): string | undefined =>
  depositChoices(mode, accounts).find(({ id }) => id === chosen)?.id ||
  defaultDepositId(mode, accounts) ||
  undefined

export const overdraws = (balancePaise: number, amountPaise: number): boolean =>
  amountPaise > balancePaise
