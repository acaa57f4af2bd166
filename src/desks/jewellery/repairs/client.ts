import type { OrderAdvance } from '#/documents/orders/client'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

export type RepairKind = 'REPAIR' | 'POLISH' | 'RESIZE' | 'OTHER'
/** How money came: what stands in the cash book. */
export type MoneyMode = 'CASH' | 'UPI' | 'BANK' | 'CARD'

export interface RepairTicket {
  id: string
  number: string
  customerName: string
  phone: string | null
  cancelReason: string | null
  kind: RepairKind
  description: string
  metal?: string | null
  status: 'RECEIVED' | 'WORKING' | 'READY' | 'DELIVERED' | 'CANCELLED'
  /** It was promised for a day that is over. */
  overdue: boolean
  weightInGrams: string | null
  weightOutGrams: string | null
  weightDiffGrams: string | null
  receivedOn: string
  promisedOn: string | null
  /** Both without GST. */
  estimatePaise: number
  finalPaise: number | null
  advancePaise: number
  /** Kept answers of an earlier version have none. */
  advances?: readonly OrderAdvance[]
  gst: { gstPaise: number; totalPaise: number; balanceDuePaise: number }
  /** Kept answers of an earlier version have neither. */
  invoiceId?: string | null
  /** It is ready or delivered, and on no bill. */
  waitsForBill?: boolean
}

export const repairs = (
  status: 'OPEN' | 'DELIVERED',
): Promise<{ items: readonly RepairTicket[] }> =>
  api.get(withQuery('/jewellery/repairs', { status }))

export interface NewRepair {
  contactId?: string
  customerName: string
  phone?: string
  kind: RepairKind
  description: string
  metal?: string
  weightInG?: string
  promisedOn?: string
  estimateRs?: string
  advanceRs?: string
  advanceMode?: MoneyMode
}

export const takeRepair = (ticket: NewRepair, keyed: Keyed): Promise<RepairTicket> =>
  api.post('/jewellery/repairs', ticket, keyed)

export type RepairMove =
  | { status: 'WORKING' | 'DELIVERED' }
  | { status: 'READY'; weightOutG?: string; finalRs?: string }
  | { status: 'CANCELLED'; reason: string }

export const moveRepair = (id: string, move: RepairMove, keyed: Keyed): Promise<RepairTicket> =>
  api.post(`/jewellery/repairs/${id}/status`, move, keyed)

/** Before the piece goes back, or again once its bill was cancelled. */
export const billRepair = (id: string, keyed: Keyed): Promise<RepairTicket> =>
  api.post(`/jewellery/repairs/${id}/bill`, {}, keyed)
