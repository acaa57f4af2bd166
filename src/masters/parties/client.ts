import { api, withQuery } from '#/net/client'

export interface ContactListItem {
  id: string
  displayName: string
  type: 'CUSTOMER' | 'VENDOR' | 'BOTH'
  phone: string | null
  gstin: string | null
  tags?: readonly string[]
  paymentTermsDays?: number | null
  customFields?: Readonly<Record<string, unknown>> | null
}

export interface ContactListPage {
  items: readonly ContactListItem[]
}

export interface LedgerLine {
  date: string
  /** One of those in `LEDGER_LABEL` (rules/ledgerLabel), or another of the books. */
  voucherType: string
  voucherId: string
  voucherNumber?: string | null
  debitPaise: number
  creditPaise: number
  /** What the party owes after the line. */
  runningBalancePaise: number
}

/** Balances are above 0 when the party owes the shop. */
export interface ContactLedger {
  displayName: string
  from: string
  to: string
  openingBalancePaise: number
  closingBalancePaise: number
  totals: { debitPaise: number; creditPaise: number }
  /** Oldest first. */
  lines: readonly LedgerLine[]
  /** What is to come for them: money on account is off it. None for a period that is over. */
  owedPaise?: number
  /** Of that, what they have to pay themselves. */
  askedPaise?: number
  /** Of that, what insurers pay. */
  insurerPaise?: number
  /** Old gold or an old item that their bill has not used yet: in the balance, and not in what is to come. */
  handedInPaise?: number
  /** On their bills, and owed by nobody before its day, such as a retention. */
  laterPaise?: number
  /** What the shop owes them as its supplier; below 0 what it has paid them ahead. */
  toThemPaise?: number
  /** Open bills and the opening balance. */
  duesPaise?: number
  /** The same figure, from a server that has no `duesPaise`. */
  outstandingPaise: number
  /** Paid ahead and not set against a bill. */
  advancesHeldPaise?: number
  /** The part of that which their old gold or items were worth beyond the bill. */
  toPayOutPaise?: number
}

const A_PAGE = 50

export const listContacts = (search = '', page = 1, tag?: string): Promise<ContactListPage> =>
  api.get(withQuery('/contacts', { limit: A_PAGE, page, isActive: true, search, tag }))

export interface Contact {
  displayName: string
  legalName?: string | null
  notes?: string | null
}

export const getContact = (id: string): Promise<Contact> => api.get(`/contacts/${id}`)

/** Without a period: the last 12 months. */
export const getContactLedger = (
  id: string,
  { from, to }: { from?: string; to?: string } = {},
): Promise<ContactLedger> => api.get(withQuery(`/contacts/${id}/ledger`, { from, to }))
