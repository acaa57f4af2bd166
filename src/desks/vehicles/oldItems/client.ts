import type { PaidBy } from '#/desks/kit/rules/paidBy'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { OldItemKind, OldItemStatus } from './rules/kinds'

export interface OldItem {
  id: string
  updatedAt?: string
  kind: OldItemKind
  voucherNumber: string
  entryDate: string
  /** The bill that it came in with. */
  invoiceNumber?: string | null
  partyName?: string | null
  description: string
  /** IMEI, chassis or serial number. */
  identifier?: string | null
  purity: string
  weightInMg: number
  testPurityBps: number | null
  meltLossMg: number | null
  allowedLossMg: number | null
  fineWeightMg: number
  valuePaise: number
  /** How it was paid for; in cash, if nothing is said. */
  paidBy?: PaidBy
  /** What the shop pays the customer in money, since the bill was less. */
  excessPaise: number
  paidOutPaise: number
  /** How the last of it was paid out. */
  paidOutBy?: PaidBy
  status: OldItemStatus
  soldForPaise: number | null
  soldInvoiceNumber?: string | null
  marginPaise: number | null
  notes: string | null
  /** "MANUAL" for one that was bought outright. */
  source: string
}

export interface OldItemSummary {
  kind: OldItemKind
  count: number
  heldCount: number
  heldFineWeightMg: number
  weightInMg: number
  meltLossMg: number
  valuePaise: number
  owedToCustomersPaise: number
}

export interface OldItemList {
  summary: readonly OldItemSummary[]
  items: readonly OldItem[]
}

/** Rupees, grams and per cents as they were typed. */
export interface NewOldItem {
  kind: OldItemKind
  valueRs: string
  paidBy?: PaidBy
  partyName?: string
  purity?: string
  weightG?: string
  deductionPct?: string
  testPurityPct?: string
  description?: string
  identifier?: string
}

/** Null empties a field; what is not there stays as it is. */
export interface OldItemChanges {
  testPurityPct?: string | null
  meltLossG?: string | null
  status?: Exclude<OldItemStatus, 'VOID'>
  soldForRs?: string | null
  paidOutRs?: string | null
  paidOutBy?: PaidBy
  notes?: string | null
}

export const listOldItems = (filter: {
  kind?: 'METAL' | undefined
  status?: OldItemStatus | undefined
}): Promise<OldItemList> =>
  api.get(withQuery('/old-items', { kind: filter.kind, status: filter.status }))

export const createOldItem = (item: NewOldItem, keyed: Keyed): Promise<OldItem> =>
  api.post('/old-items', item, keyed)

export const updateOldItem = (
  id: string,
  changes: OldItemChanges,
  keyed: Keyed,
): Promise<OldItem> => api.patch(`/old-items/${id}`, changes, keyed)

export const deleteOldItem = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/old-items/${id}`, keyed)
