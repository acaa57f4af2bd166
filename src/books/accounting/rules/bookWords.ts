const VOUCHER_LABEL: Readonly<Record<string, string>> = {
  invoice: 'Sale',
  'credit-note': 'Credit note',
  payment: 'Receipt',
  purchase: 'Purchase',
  'debit-note': 'Debit note',
  'loan-drawdown': 'Loan taken',
  'loan-repayment': 'Loan repaid',
  expense: 'Expense',
  patti: 'Patti',
  'farmer-produce': 'Farmer produce sold',
  'driver-advance': 'Driver advance',
  'other-income': 'Other income',
  journal: 'Journal',
  'supplier-payment': 'Payment',
  refund: 'Refund',
  'sales-debit-note': 'Debit note',
  transfer: 'Transfer',
  'second-hand': 'Old goods bought',
  'opening-balance': 'Opening balance',
  'old-bill': 'Old bill',
}

const ACCOUNT_NAMES: Readonly<Record<string, string>> = {
  1100: 'Trade receivables',
  1110: 'Cash and bank',
  1120: 'Advances given',
  1200: 'TDS receivable',
  1210: 'TCS paid to suppliers',
  1300: 'Input GST credit',
  2000: 'Trade payables',
  2100: 'GST payable',
  2200: 'TCS payable',
  2210: 'TDS payable',
  2300: 'Customer advances',
  2310: 'Deposits held',
  2400: 'Borrowings',
  3000: 'Owner equity',
  4000: 'Sales income',
  4100: 'Sales returns',
  4200: 'Other income',
  4900: 'Round-off',
  5000: 'Cost of goods sold',
  6000: 'Operating expenses',
  6100: 'Interest on borrowings',
}

/** Where tax lies that was kept back or collected, until a journal entry pays it to the government. */
const HELD_TAX = ['2210', '2200', '1200', '1210']

/** What a journal may post to, those used most first. */
export const JOURNAL_ACCOUNTS = [
  ...'1110 1100 2000 3000 2400 6000 6100 4200 5000 1300 2100 2300 4000 4100 4900'.split(' '),
  ...HELD_TAX,
]

export const voucherLabel = (kind: string): string => VOUCHER_LABEL[kind] ?? kind

export const accountName = (code: string | number): string =>
  ACCOUNT_NAMES[code] ?? `Account ${code}`

/** "2026-27" follows "2025-26". */
export function previousFyLabel(label: string): string {
  const year = Number(label.slice(0, 4))
  return `${year - 1}-${String(year % 100).padStart(2, '0')}`
}
