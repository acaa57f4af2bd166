import { trk } from '#/i18n/tr'

/** Where the server looks, in the order of the groups. */
export const SEARCH_SCOPES = [
  ...(['invoices', 'parties', 'items', 'payments', 'quotations', 'sale_orders'] as const),
  ...(['challans', 'credit_notes', 'purchase_bills', 'purchase_orders', 'expenses'] as const),
  'projects',
] as const

export type SearchScope = (typeof SEARCH_SCOPES)[number]

/** For `tr`, with the sign before each hit. */
export const SCOPE_WORDS: Readonly<Record<SearchScope, { label: string; mark: string }>> = {
  invoices: { label: trk('Bills'), mark: '₹' },
  parties: { label: trk('Customers & suppliers'), mark: '○' },
  items: { label: trk('Items'), mark: '▦' },
  payments: { label: trk('Payments'), mark: '⇄' },
  quotations: { label: trk('Quotations'), mark: '✎' },
  sale_orders: { label: trk('Sales orders'), mark: '☰' },
  challans: { label: trk('Delivery challans'), mark: '⛟' },
  credit_notes: { label: trk('Credit notes'), mark: '↩' },
  purchase_bills: { label: trk('Purchase bills'), mark: '⊞' },
  purchase_orders: { label: trk('Purchase orders'), mark: '⊡' },
  expenses: { label: trk('Expenses'), mark: '−' },
  projects: { label: trk('Projects'), mark: '▤' },
}

export const MIN_QUERY_LENGTH = 2
export const MAX_QUERY_LENGTH = 64
/** Hits of each group. */
export const DEFAULT_GROUP_LIMIT = 5
export const MAX_GROUP_LIMIT = 20

/** What there is to search by: blanks at the ends, "%" and "_" do not count. */
export const significantLength = (query: string): number =>
  query.trim().replace(/\s+/g, ' ').replace(/[%_]/g, '').length
