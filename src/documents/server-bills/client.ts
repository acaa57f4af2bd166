import { api } from '../../net/client'
import type { Keyed } from '../../net/requestHeaders'
import type { TradeValues } from '../../trade/rules/tradeField'
import type { DocLineBody } from '../../ui/doc/rules/docLine'
import type { EstimateLine } from '../sales/client'
import type { PartySnapshot } from '../sales/rules/partyName'

/** A bill that the server keeps, a draft until it is issued. */
export interface ServerInvoice {
  id: string
  status: string
  invoiceNumber: string | null
  contactId?: string | null
  buyerSnapshot?: PartySnapshot | null
  taxableAmountPaise: number
  totalTaxPaise: number
  cessPaise: number
  roundOffPaise: number
  totalPaise: number
  /** What it was made from; "MANDI" for a bill of the mandi desk. */
  origin?: string | null
  /** How often the draft was changed after it was first saved. */
  revisions?: number
  /** The list that priced it. */
  priceListId?: string | null
  tradeFields?: TradeValues | null
  /** Lines that are taxed by the law's rate, since their items have one that it does not know. */
  engineRates?: readonly object[]
  lines: readonly EstimateLine[]
}

export interface ServerInvoiceBody {
  contactId?: string
  invoiceDate?: string
  dueDate?: string
  notes?: string
  priceListId?: string
  series?: string
  lines: readonly DocLineBody[]
}

export const getServerInvoice = (id: string): Promise<ServerInvoice> => api.get(`/invoices/${id}`)

export const createServerInvoice = (
  body: ServerInvoiceBody,
  keyed: Keyed,
): Promise<ServerInvoice> => api.post('/invoices', { series: 'INV', ...body }, keyed)

export const updateServerInvoice = (
  id: string,
  body: Partial<ServerInvoiceBody>,
): Promise<ServerInvoice> => api.patch(`/invoices/${id}`, body)

export const setServerInvoiceLines = (
  id: string,
  lines: readonly DocLineBody[],
): Promise<unknown> => api.patch(`/invoices/${id}`, { lines })

export const issueServerInvoice = (
  id: string,
  godownId: string | undefined,
  keyed: Keyed,
): Promise<ServerInvoice> => api.post(`/invoices/${id}/issue`, godownId ? { godownId } : {}, keyed)
