import type { PayMode } from '#/documents/purchases/rules/payModes'
import { namedIn } from '../search/wholeWords'
import type { BankLine } from './statementFile'

const CHEQUE_DIGITS = 6

/**
 * All that a line names. Its number may have lost zeros in a sheet, and some banks fill it up to sixteen digits: "4512"
 * and "0000000000004512" are both the cheque 004512.
 */
export function namedOn({ narration, reference }: BankLine): ReadonlySet<string> {
  const [, number] = /^\W*0*([1-9]\d*)\W*$/.exec(reference ?? '') ?? []
  return namedIn(narration, reference, number, number?.padStart(CHEQUE_DIGITS, '0'))
}

export const CASH_TAKEN = 'Cash withdrawn'
/** From the bank's machine, or its counter. */
export const CASH_DRAWN =
  /\batm\b.*(wd[lr]|cash|withdrawal)|\bcash ?(wdl|withdrawal)|\b(at[lw]|eaw|nwd)\b/i
/** With a cheque to oneself. What goes out by one to a self help group is not that. */
const TO_SELF = /\b(chq|cheque|cash)\b.*\bself\b(?! help)|\bself\b(?! help).*\b(chq|cheque|cash)\b/i
export const BANK_CHARGES = 'Bank charges'
/** The shop's own cash, unless somebody is named who brought it. */
export const CASH_BROUGHT = /\bcash ?dep|\bby cash\b|\bcdm\b/i

export const OWN_MONEY = 'Own money'
/** What the owner has sent from an account of their own. */
export const PUT_IN = /\bown ?(funds?|money)\b|\bcapital introduced\b/i

export const CHEQUE = /\b(chq|cheque|clg|clearing|micr)\b/i

/** From one account to another: no cheque, and no cash. Some banks write "NEFT_OUT", or "IMPS6155". */
export const SENT = /\b(upi|neft|imps|rtgs)/i

/** How banks say that a cheque which they had credited was not paid after all. */
export const RETURNED =
  /\b(re?tn?|return(ed)?|reject(ed)?|bounced?|dishonou?red|unpaid|insuff\w*)\b/i

/**
 * What the bank takes. Behind a name that money was sent to, a fee is a school's or a doctor's, and "SMS" is a name
 * itself: of its own, the bank writes "NEFT OUTWARD TXN FEE".
 */
export const CHARGES =
  /(?<!re)charge|chrg|chgs|\b(chg|mdr|amc)\b|(?<!\b(upi|neft|imps|rtgs).*)\bsms\b|(?<!\b(upi|neft|imps|rtgs)\b.*\b(?!(outward|inward|txns?|trxns?|transactions?|transfer|online|service|processing)\b)[a-z]{3,}\b.*)\bfees?\b/i

const MACHINE = /\b(pos|card|edc|merchant|mrch|settle(ment)?|tid|mid)\b/i
/** Whose machine it is, where it is not the bank's own. Customers pay by UPI from some of them, too. */
const ACQUIRER =
  /^(?!.*\bupi\b).*\b(pine ?labs|paytm|one97|phonepe|bharatpe|resilient|razorpay|ezetap|mswipe|worldline|innoviti)\b/i

export const isOfMachine = ({ creditPaise, narration }: BankLine): boolean =>
  creditPaise > 0 && (MACHINE.test(narration) || ACQUIRER.test(narration))

/** Bank lines whose purpose their words tell. */
export const CATEGORIES: readonly [RegExp, string][] = [
  // A supplier's bill may be "GST-2607": only a challan has 14 digits.
  [
    /\bcpin|\bcbic\b|\bgst\b.*\bcin\b|\bgst ?(pmt|payment|tax|chall?an)|\bgst\W?\d{14}\b|\btax payment\b.*\bgst/i,
    'GST payment',
  ],
  // What the bank takes for drawing cash never comes to the drawer.
  [/\b(atm|cash)\b.*\b(charges?|chrgs?|chgs?)\b/i, BANK_CHARGES],
  [CASH_DRAWN, CASH_TAKEN],
  [/\boltas\b|\btds ?(pmt|payment|chall?an)|\bcbdt\b.*\btds\b|\btds\b.*\bcbdt\b/i, 'TDS payment'],
  [CHARGES, BANK_CHARGES],
  // The bank takes charges for a cheque to oneself, too.
  [TO_SELF, CASH_TAKEN],
  [/\brent\b/i, 'Rent'],
  [/salary|wages/i, 'Salaries'],
  [/electric|torrent|\bbescom|power/i, 'Electricity'],
  // "mahesh@airtel" is somebody's UPI address.
  [/(?<!@)(airtel|jio)|vodafone|broadband|recharge/i, 'Phone & internet'],
]

/** How a loan's instalment leaves the bank. Many a lender is called otherwise there. */
export const INSTALMENT = /\b(emi|loan|n?ach)(?![a-z])/i

/** What the bank itself pays, which no customer has. */
export const INTEREST = /\binterest\b|\bint\.?\s*(?:pd|paid|cr|credit)\b/i

export const modeOf = ({ narration }: BankLine): PayMode & ('UPI' | 'CARD' | 'BANK') =>
  /\bupi\b/i.test(narration) ? 'UPI' : /\b(pos|card)\b/i.test(narration) ? 'CARD' : 'BANK'
