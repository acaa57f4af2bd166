import type { AdvanceSource } from '#/billing/advanceSources'
import type { BodyCharge } from '#/billing/invoiceBody'
import type { EditLock } from '#/money/payments/client'
import { api } from '#/net/client'
import { beganWith, type Keyed } from '#/net/requestHeaders'
import type { DocLineBody } from '../rules/docLine'
import type { ServerInvoiceLine } from '#/sell/issued/change/rules/issuedBill'
import type { TaxHeads } from '#/sell/issued/render/storedAmounts'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { EstimateLine } from '../sales/client'
import type { PartySnapshot } from '../sales/rules/partyName'
import type { TransportTexts } from './rules/transport'

/** A bill that the server keeps, a draft until it is issued. */
export interface ServerInvoice extends TransportTexts {
  id: string
  updatedAt?: string
  status: string
  invoiceNumber: string | null
  contactId?: string | null
  buyerSnapshot?: PartySnapshot | null
  /** How often a draft was changed after it was first saved. */
  revisions?: number
  /** Of a draft that was written on by hand: each line as it was when it cost most. */
  dearestLines?: readonly ServerBillLine[] | null
  /** Absent for the prices of the catalogue. */
  priceListId?: string | null
  tradeFields?: TradeValues | null
  /** Lines for which the law has another GST rate than their item. */
  engineRates?: readonly unknown[] | null
  /** The customer pays the tax himself: it is told, and not in the total. */
  reverseCharge?: boolean
  taxableAmountPaise: number
  totalTaxPaise: number
  cessPaise: number
  roundOffPaise: number
  tcsPaise?: number
  totalPaise: number
  /** Below zero once more came back than was still to pay. */
  balanceDuePaise: number
  /** What of it the customer is not asked for today, since money on account pays it, or somebody else. */
  notAskedPaise?: number
  /** What money on account pays of it. */
  onAccountPaise?: number
  /** "MANDI" for a commission agent's bill to a buyer. */
  origin?: string | null
  lines: readonly ServerBillLine[]
  /** Why nobody writes on it, where it is made of records that it has to agree with. */
  editLock?: EditLock | null
}

/** A line to be read, and all that it has to keep when others are written on. */
export type ServerBillLine = EstimateLine &
  ServerInvoiceLine &
  TaxHeads & { taxableAmountPaise: number }

export interface ServerInvoiceBody extends TransportTexts {
  contactId?: string
  invoiceDate?: string
  dueDate?: string
  notes?: string
  priceListId?: string
  series?: string
  lines: readonly DocLineBody[]
  /** All of them: they replace what the bill has. */
  additionalCharges?: readonly BodyCharge[]
}

export const getServerInvoice = (id: string): Promise<ServerInvoice> => api.get(`/invoices/${id}`)

export const createServerInvoice = (
  body: ServerInvoiceBody,
  keyed: Keyed,
): Promise<ServerInvoice> => api.post('/invoices', { series: 'INV', ...body }, keyed)

/** `began` is the version that was written on: another device may have changed the draft since. */
export const updateServerInvoice = (
  id: string,
  body: Partial<ServerInvoiceBody>,
  began: string | undefined,
  keyed: Keyed,
): Promise<ServerInvoice> => api.patch(`/invoices/${id}`, body, beganWith(began, keyed))

export const setServerInvoiceLines = (
  id: string,
  lines: readonly DocLineBody[],
): Promise<unknown> => api.patch(`/invoices/${id}`, { lines })

export interface IssueTerms {
  godownId?: string | undefined
  /** How the customer pays on the spot all that the bill asks for. */
  paidBy?: AdvanceSource
  /** Why the owner bills somebody whom the shop lends no more. */
  creditOverrideReason?: string
}

/**
 * Asked again after a lost answer, the server says that the bill is issued. `began` is the version that was
 * looked at: one that another device has changed since is not issued unseen.
 */
export const issueServerInvoice = (
  id: string,
  terms: IssueTerms,
  began: string | undefined,
  keyed: Keyed,
): Promise<ServerInvoice> =>
  // Nobody has looked at what the customer owes, as the editor and the till do.
  api.post(`/invoices/${id}/issue`, { ...terms, askCredit: true }, beganWith(began, keyed))
