/*
 * Lists the ways to pay once, so that the PayMode type and the expense sources follow any entry
 * added here.
 */
import { trk } from '#/i18n/tr'

export const PAY_MODES = [
  { id: 'CASH', label: trk('Cash') },
  { id: 'UPI', label: 'UPI' },
  { id: 'BANK', label: trk('Bank') },
  { id: 'CHEQUE', label: trk('Cheque') },
  { id: 'CARD', label: trk('Card') },
  { id: 'OTHER', label: trk('Other') },
] as const

export type PayMode = (typeof PAY_MODES)[number]['id']

/** Expenses and other income know the same ways. */
export const EXPENSE_SOURCES = PAY_MODES
