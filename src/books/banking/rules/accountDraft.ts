/*
 * Turns what is typed about an account into a complaint or a request body. accountProblem and
 * accountBody both go through shownOf first, so they judge and send the same trimmed fields.
 * accountProblem has to come first: accountBody does no checking and drops an opening balance that
 * it cannot read.
 */
import { isIsoDate } from '#/billing/calendarDay'
import { isAccountNumber, isIfsc } from '#/billing/typedFields'
import { rupeesToPaise } from '#/billing/units'
import { trk } from '#/i18n/tr'
import type { AccountBody, BankAccount } from '../client'

/** What is typed of an account. */
export interface AccountDraft {
  type: BankAccount['type']
  name: string
  bankName: string
  branch: string
  accountNumber: string
  ifsc: string
  opening: string
  openingDay: string
}

/**
 * Account number and IFSC start empty even for an existing account, since BankAccount has only a
 * masked number and no IFSC. Empty then means unchanged.
 */
export const accountDraft = (existing?: BankAccount): AccountDraft => ({
  type: existing?.type ?? 'BANK',
  name: existing?.name ?? '',
  bankName: existing?.bankName ?? '',
  branch: existing?.branch ?? '',
  accountNumber: '',
  ifsc: '',
  opening: '',
  openingDay: '',
})

/** Trimmed, and without what was typed into fields that the kind has hidden since. */
function shownOf(draft: AccountDraft): AccountDraft {
  // Cash has no bank name, and only a bank has a branch, number and IFSC; a wallet or card keeps
  // the bank name. The opening day counts only beside an opening balance.
  const isCash = draft.type === 'CASH'
  const isBank = draft.type === 'BANK'
  const opening = draft.opening.trim()
  return {
    type: draft.type,
    name: draft.name.trim(),
    bankName: isCash ? '' : draft.bankName.trim(),
    branch: isBank ? draft.branch.trim() : '',
    accountNumber: isBank ? draft.accountNumber.trim() : '',
    ifsc: isBank ? draft.ifsc.trim().toUpperCase() : '',
    opening,
    openingDay: opening ? draft.openingDay.trim() : '',
  }
}

/** Only a bank lets the shop take more than there is. */
function openingPaise({ type, opening }: AccountDraft): number | null {
  // For other kinds the minus stays in the text, and rupeesToPaise turns it down: -500 for cash
  // gives null.
  const isBelow = type === 'BANK' && opening.startsWith('-')
  const paise = rupeesToPaise(isBelow ? opening.slice(1) : opening)
  // Subtracting from 0 keeps -0 out: "-0" gives plain 0. For a bank, "-25000" becomes -2500000.
  return paise !== null && isBelow ? 0 - paise : paise
}

/**
 * Empty passes, because these fields are optional.
 */
const isGood = (text: string, test: (typed: string) => boolean): boolean =>
  text === '' || test(text)

/** The first thing that is wrong with it, in words. */
export function accountProblem(draft: AccountDraft): string | null {
  const shown = shownOf(draft)
  const { type, name, accountNumber, ifsc, opening, openingDay } = shown
  if (name === '') return trk('Give the account a name.')
  if (!isGood(accountNumber, isAccountNumber)) return trk('An account number is 6 to 20 digits.')
  if (!isGood(ifsc, isIfsc)) return trk('An IFSC looks like HDFC0001234.')
  // Null means unreadable, while an opening balance of 0 is valid, so this must not be a test for
  // falsy.
  if (opening !== '' && openingPaise(shown) === null) {
    return type === 'BANK'
      ? trk(
          'Type the opening balance like 25000 or 25000.50. An overdrawn account begins with a minus: -25000.',
        )
      : trk('Type the opening balance like 25000 or 25000.50.')
  }
  return isGood(openingDay, isIsoDate) ? null : trk('Write the date as 2026-04-01.')
}

/** What is new in it. Nothing of an account is emptied: an empty field keeps what there is. */
export function accountBody(draft: AccountDraft, existing?: BankAccount): Partial<AccountBody> {
  const shown = shownOf(draft)
  const { type, name, bankName, branch, accountNumber, ifsc, opening, openingDay } = shown
  // Null leaves the field out of the body, whereas a typed 0 is sent.
  const openingBalancePaise = opening === '' ? null : openingPaise(shown)
  return {
    ...(name && name !== existing?.name && { name }),
    ...(type !== existing?.type && { type }),
    ...(bankName && bankName !== existing?.bankName && { bankName }),
    ...(branch && branch !== existing?.branch && { branch }),
    ...(accountNumber && { accountNumber }),
    ...(ifsc && { ifsc }),
    ...(openingBalancePaise !== null && { openingBalancePaise }),
    ...(openingDay && { openingBalanceDate: openingDay }),
  }
}
