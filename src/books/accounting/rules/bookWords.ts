/*
 * Turns the codes used in the books into words for the reader: voucher kinds, account codes and
 * financial years. Codes without an entry still give a readable text, so a new one does not break
 * a list. The words are stored as trk keys and translated at the moment of the call.
 */
import { yearName } from '#/billing/lawDays'
import { tr, trf, trk } from '#/i18n/tr'

/**
 * A label does not identify a kind: 'debit-note' and 'sales-debit-note' read the same. Note that
 * 'payment' is money received, while 'supplier-payment' is the one shown as Payment.
 */
const VOUCHER_LABEL: Readonly<Record<string, string>> = {
  invoice: trk('Sale'),
  'credit-note': trk('Credit note'),
  payment: trk('Receipt'),
  purchase: trk('Purchase'),
  'debit-note': trk('Debit note'),
  'loan-drawdown': trk('Loan taken'),
  'loan-repayment': trk('Loan repaid'),
  expense: trk('Expense'),
  patti: trk('Patti'),
  'farmer-produce': trk('Farmer produce'),
  'driver-advance': trk('Driver advance'),
  recharge: trk('Recharges'),
  'storage-loan': trk('Loan on stored goods'),
  milk: trk('Milk'),
  'other-income': trk('Other income'),
  'advance-tax': trk('GST on an advance'),
  'credit-used': trk('GST credit used'),
  journal: trk('Journal'),
  'supplier-payment': trk('Payment'),
  refund: trk('Refund'),
  'sales-debit-note': trk('Debit note'),
  girvi: trk('Girvi loan'),
  transfer: trk('Transfer'),
  'second-hand': trk('Old goods bought'),
  'opening-balance': trk('Opening balance'),
  'old-bill': trk('Old bill'),
}

/**
 * Codes 1120, 1310, 2010 and 2310 have names here but are not offered in JOURNAL_ACCOUNTS.
 */
const ACCOUNT_NAMES: Readonly<Record<string, string>> = {
  1100: trk('Trade receivables'),
  1110: trk('Cash and bank'),
  1120: trk('Advances given'),
  1200: trk('TDS receivable'),
  1210: trk('TCS paid to suppliers'),
  1300: trk('Input GST credit'),
  1310: trk('GST on advances'),
  1400: trk('Vehicles, machines and furniture'),
  2000: trk('Trade payables'),
  2010: trk('Farmer produce to settle'),
  2100: trk('GST payable'),
  2200: trk('TCS payable'),
  2210: trk('TDS payable'),
  2300: trk('Customer advances'),
  2310: trk('Deposits held'),
  2400: trk('Borrowings'),
  3000: trk('Owner equity'),
  4000: trk('Sales income'),
  4100: trk('Sales returns'),
  4200: trk('Other income'),
  4900: trk('Round-off'),
  5000: trk('Cost of goods sold'),
  6000: trk('Operating expenses'),
  6100: trk('Interest on borrowings'),
}

/** Where tax lies that was kept back or collected, until a journal entry pays it to the government. */
const HELD_TAX = ['2210', '2200', '1200', '1210']

/** What a journal may post to, those used most first. */
export const JOURNAL_ACCOUNTS = [
  ...'1110 1100 2000 3000 2400 6000 6100 4200 5000 1300 2100 2300 4000 4100 4900'.split(' '),
  ...HELD_TAX,
  '1400',
]

export const voucherLabel = (kind: string): string => tr(VOUCHER_LABEL[kind] ?? kind)

/**
 * Number and string codes find the same entry, since object keys are strings. An unlisted 9999
 * becomes 'Account 9999'.
 */
export const accountName = (code: string | number): string =>
  ACCOUNT_NAMES[code] ? tr(ACCOUNT_NAMES[code]) : trf('Account {0}', code)

/** "2026-27" follows "2025-26". */
export const previousFyLabel = (label: string): string => yearName(Number(label.slice(0, 4)) - 1)
