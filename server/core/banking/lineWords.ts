import type { PayMode } from '#/documents/purchases/rules/payModes'
import type { StatementRow } from './statementLines'

export const CASH_TAKEN = 'Cash withdrawn'
export const BANK_CHARGES = 'Bank charges'
/** The shop's own cash, unless somebody is named who brought it. */
export const CASH_BROUGHT = /\bcash ?dep|\bby cash\b|\bcdm\b/i

export const CHEQUE = /\b(chq|cheque|clg|clearing|micr)\b/i

/** Bank lines whose purpose their words tell. */
export const CATEGORIES: readonly [RegExp, string][] = [
  [/\bcpin|\bcbic\b|\bgst\b.*\bcin\b|\bgst ?(pmt|payment|tax|chall?an)/i, 'GST payment'],
  [/\batm\b.*(wdl|cash|withdrawal)|\bcash ?(wdl|withdrawal)|\b(atw|eaw|nwd)\b/i, CASH_TAKEN],
  [/\boltas\b|\btds ?(pmt|payment|chall?an)/i, 'TDS payment'],
  [/(?<!re)charge|chrg|chgs|\b(chg|mdr|fees?)\b|\bamc\b|sms/i, BANK_CHARGES],
  [/\brent\b/i, 'Rent'],
  [/salary|wages/i, 'Salaries'],
  [/electric|torrent|\bbescom|power/i, 'Electricity'],
  [/airtel|jio|vodafone|broadband|recharge/i, 'Phone & internet'],
]

/** What the bank itself pays, which no customer has. */
export const INTEREST = /\binterest\b|\bint\.?\s*(?:pd|paid|cr|credit)\b/i

export const modeOf = ({ narration }: StatementRow): PayMode & ('UPI' | 'CARD' | 'BANK') =>
  /\bupi\b/i.test(narration) ? 'UPI' : /\b(pos|card)\b/i.test(narration) ? 'CARD' : 'BANK'
