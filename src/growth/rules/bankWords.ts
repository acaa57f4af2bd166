import { trk } from '#/i18n/tr'

// What screens say of banks; each text is shown by `tr`, or `trf` where it has places.

export const BANK_WORDS = {
  soon: trk('Direct bank connection — coming soon'),
  today: trk('Today: import your bank statement and match it in one click'),
  howTitle: trk('How to get your statement'),
  steps: trk(
    'Log in to your bank’s net banking, open the account statement, pick the dates, and download it as Excel or CSV (not PDF). Up to 5 MB.',
  ),
  /** The bank, and its columns. */
  columns: trk('{0} statements have these columns: {1}'),
  others: trk('Other banks work too: Orvanta asks you which column is which.'),
} as const

/** The columns stand in the file as they stand here, so they are not translated. */
export const BANK_HOWTO = [
  { id: 'HDFC', name: 'HDFC Bank', columns: 'Withdrawal Amt., Deposit Amt., Closing Balance' },
  {
    id: 'SBI',
    name: 'State Bank of India',
    columns: 'Txn Date, Ref No./Cheque No., Debit, Credit, Balance',
  },
  {
    id: 'ICICI',
    name: 'ICICI Bank',
    columns: 'Transaction Remarks, Withdrawal Amount, Deposit Amount',
  },
  { id: 'Axis', name: 'Axis Bank', columns: 'Tran Date, Particulars, Dr/Cr' },
  { id: 'Kotak', name: 'Kotak Mahindra Bank', columns: 'Dr/Cr, Amount, Balance' },
] as const
