import type { BankAccount } from '#/books/banking/client'
import { isBankMode } from '#/books/banking/rules/depositAccount'
import { indiaDay } from '#/billing/indiaDay'
import type { Records } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { FIRST_DAY } from '../books/voucher'
import type { StatementFormat } from './statementFile'

export interface MoneyAccount {
  name: string
  type: BankAccount['type']
  bankName: string | null
  branch: string | null
  accountNumber: string | null
  ifsc: string | null
  /** What was in it when that day began; on a credit card below zero, since it is owed. */
  openingPaise: number
  openingDay: string
  /** Whether anybody said what was in it; nothing is an answer too. Accounts of an earlier start do not tell. */
  isCounted?: boolean
  /** The last day on which money that names no account could land here. */
  switchedOffOn: string | null
  /** Of the statement that was read last. */
  statementFormat?: StatementFormat | null
}

export const moneyAccounts = (shop: Shop): Records<MoneyAccount> =>
  shop.records<MoneyAccount>('bankAccount', 'Account')

/** The day on which somebody counted what was in it: all that went before is in that. */
export const countedOn = ({
  openingDay,
  openingPaise,
  isCounted = openingPaise !== 0,
}: Pick<MoneyAccount, 'openingDay' | 'openingPaise' | 'isCounted'>): string =>
  isCounted ? openingDay : FIRST_DAY

interface Placed {
  mode: string
  bankAccountId?: string | null | undefined
}

/**
 * The account of an entry that is corrected. Cash never left the bank account that was named before, nor a transfer the
 * cash box: such money counts where its kind does, until somebody names another account.
 */
export function accountAfter(shop: Shop, before: Placed, after: Placed): string | null {
  const { bankAccountId = before.bankAccountId ?? null, mode } = after
  const isKept = bankAccountId === before.bankAccountId
  if (!bankAccountId || !isKept || mode === before.mode) return bankAccountId
  const isBox = moneyAccounts(shop).get(bankAccountId).type === 'CASH'
  return (isBox ? isBankMode(mode) : mode === 'CASH') ? null : bankAccountId
}

/**
 * For whatever is booked to an account by its name: one that is switched off takes nothing new. What came before may
 * still be written down, for the bank's last statement comes later, and so does what a phone took without a signal.
 */
export function checkTakesMoney(
  shop: Shop,
  id: string | null | undefined,
  day = indiaDay(shop.madeAt()),
): void {
  if (!id) return
  const { name, switchedOffOn } = moneyAccounts(shop).get(id)
  if (switchedOffOn && day > switchedOffOn) {
    refuse(409, 'ACCOUNT_OFF', `${name} is switched off. Choose another account.`)
  }
}
