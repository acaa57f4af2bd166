import { trk } from '#/i18n/tr'

export const HISTORY_CHIPS = [
  { key: 'all', label: trk('All') },
  { key: 'bills', label: trk('Bills') },
  { key: 'payments', label: trk('Payments') },
  { key: 'returns', label: trk('Returns') },
] as const

export type HistoryChip = (typeof HISTORY_CHIPS)[number]['key']

/** Under which chip a document of the ledger stands; any other only under "All". */
export const HISTORY_KIND: Readonly<Record<string, HistoryChip>> = {
  invoice: 'bills',
  'old-bill': 'bills',
  'sales-debit-note': 'bills',
  'credit-note': 'returns',
  payment: 'payments',
  refund: 'payments',
}
