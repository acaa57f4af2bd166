import type { Lang } from '#/i18n/tr'
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { InvoiceAdvance } from './rules/advance'

export interface InvoiceInstalments {
  /** Nothing for a bill that is not paid in instalments. */
  plan?: { count: number } | null
  /** In which the customer is written to. */
  lang?: Lang
  rows: readonly {
    no: number
    dueOn: string
    amountPaise: number
    /** What of it is still to pay. */
    leftPaise: number
    state: string
  }[]
}

/** How much of a credit note the customer has been paid back. */
export interface CreditNotePayBack {
  status: string
  owedPaise: number
  paidBackPaise: number
  /** What of it was paid with old goods. */
  oldGoodsPaise?: number
  /** The note is for nobody who is known here. */
  isWalkIn?: boolean
  /** The finance company that pays the bill, or has: what it paid is its own. */
  financer?: string | null
}

export interface PayBack {
  source: 'CASH' | 'UPI' | 'BANK'
  /** The account of the books that it is paid from. */
  bankAccountId?: string | undefined
  /** Without it all goes back. */
  amountPaise?: number | undefined
}

/** The desk that took the advance sets it against the bill; of the others the bill does. */
const DESK_PATH: Readonly<Partial<Record<string, string>>> = {
  'sales-order': '/sales-orders',
  'job-order': '/job-orders',
  'room-stay': '/room-stays',
  'room-group': '/room-groups',
  project: '/contract-ra-bills',
}

const payBackPath = (noteId: string) => `/credit-notes/${encodeURIComponent(noteId)}/pay-back`

const advancePath = (invoiceId: string) => `/invoices/${encodeURIComponent(invoiceId)}/advance`

export async function invoiceAdvance(invoiceId: string): Promise<InvoiceAdvance | null> {
  const path = advancePath(invoiceId)
  return (await api.get<{ advance?: InvoiceAdvance | null }>(path)).advance ?? null
}

/** The bill is named: an order's goods may be on one that was not made from it. */
export async function applyInvoiceAdvance(
  invoiceId: string,
  { kind, sourceId, isFree }: Pick<InvoiceAdvance, 'kind' | 'sourceId' | 'isFree'>,
  keyed: Keyed,
): Promise<void> {
  const desk = DESK_PATH[kind]
  await (desk && !isFree
    ? api.post(`${desk}/${encodeURIComponent(sourceId)}/apply-advance`, { invoiceId }, keyed)
    : api.post(advancePath(invoiceId), { sourceId }, keyed))
}

export const invoiceInstalments = (invoiceId: string) =>
  api.get<InvoiceInstalments>(`/instalments/invoice/${encodeURIComponent(invoiceId)}`)

export const creditNotePayBack = (noteId: string) => api.get<CreditNotePayBack>(payBackPath(noteId))

export const payBackCreditNote = (noteId: string, payBack: PayBack, keyed: Keyed) =>
  api.post<CreditNotePayBack>(payBackPath(noteId), payBack, keyed)
