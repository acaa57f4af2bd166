import type { PaidCommission } from '#/desks/kit/rules/paidCommission'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { ClaimStatus } from './rules/claims'
import type { ScrapKind } from './rules/scrap'
import type { VehicleEntry, VehicleKind } from './rules/vehicleList'

export interface NewVehicleEntry {
  level: VehicleEntry['level']
  name: string
  /** Of a make. */
  kind?: VehicleKind
  /** Of a model or a variant. */
  make?: string
  /** Of a variant. */
  model?: string
}

export const listVehicleEntries = (): Promise<{ items: VehicleEntry[] }> =>
  api.get('/auto/vehicle-list')

export const addVehicleEntry = (entry: NewVehicleEntry, keyed: Keyed): Promise<unknown> =>
  api.post('/auto/vehicle-list', entry, keyed)

export const removeVehicleEntry = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/auto/vehicle-list/${encodeURIComponent(id)}`, keyed)

export interface MechanicRate {
  id: string
  contactId: string
  rateBps: number
}

export interface CommissionRow {
  contactId: string
  name: string
  /** The place by what was sold through the person. */
  rank: number
  rateBps: number
  salesPaise: number
  returnsPaise: number
  /** As a customer of the shop, now. */
  owesPaise: number
  creditLimitPaise: number | null
  commissionPaise: number
  /** Of all time. */
  duePaise: number
}

export interface CommissionSheet {
  items: readonly CommissionRow[]
  totalCommissionPaise: number
  note: string
  /** The best first. */
  leaderboard: readonly {
    contactId: string
    name: string
    netSalesPaise: number
    commissionPaise: number
  }[]
}

export const listMechanicRates = (): Promise<{ items: readonly MechanicRate[] }> =>
  api.get('/auto/mechanic-rates')

/** Without a limit the one that the person has stays; null takes it away. */
export const saveMechanicRate = (
  contactId: string,
  rateBps: number,
  creditLimitPaise: number | null | undefined,
  keyed: Keyed,
): Promise<unknown> =>
  api.put(
    '/auto/mechanic-rates',
    { contactId, rateBps, ...(creditLimitPaise !== undefined && { creditLimitPaise }) },
    keyed,
  )

export const deleteMechanicRate = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/auto/mechanic-rates/${id}`, keyed)

export const getMechanicCommission = (days: {
  from?: string | undefined
  to?: string | undefined
}): Promise<CommissionSheet> => api.get(withQuery('/auto/commission', { ...days }))

export const settleCommission = (
  contactId: string,
  { amountPaise, paymentSource }: PaidCommission,
  keyed: Keyed,
): Promise<{ amountPaise: number }> =>
  api.post(
    '/auto/commission/settle',
    {
      contactId,
      amountPaise,
      ...(paymentSource ? { mode: 'PAID', paymentSource } : { mode: 'ADJUSTED' }),
    },
    keyed,
  )

export interface WarrantyClaim {
  id: string
  serialNo: string
  customerName: string | null
  /** Whom the claim is made to. */
  supplierContactId: string | null
  status: ClaimStatus
  sentAt: string
  replacementSerialNo: string | null
  creditPaise: number | null
  supplierNoteRef: string | null
  notes: string | null
  /** The draft of a purchase return that was made from it. */
  debitNoteId: string | null
}

export interface NewClaim {
  serialNo: string
  productId: string
  customerName?: string
  supplierContactId?: string
  notes?: string
}

/** Null empties a field; what is not there stays as it is. */
export type ClaimChanges = Partial<
  Pick<
    WarrantyClaim,
    'status' | 'replacementSerialNo' | 'creditPaise' | 'supplierNoteRef' | 'notes'
  >
>

export const listClaims = (status?: ClaimStatus): Promise<{ items: readonly WarrantyClaim[] }> =>
  api.get(withQuery('/auto/claims', { status }))

export const createClaim = (claim: NewClaim, keyed: Keyed): Promise<WarrantyClaim> =>
  api.post('/auto/claims', claim, keyed)

export const updateClaim = (
  id: string,
  changes: ClaimChanges,
  keyed: Keyed,
): Promise<WarrantyClaim> => api.patch(`/auto/claims/${id}`, changes, keyed)

export const deleteClaim = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/auto/claims/${id}`, keyed)

export const raiseClaimDebitNote = (id: string, keyed: Keyed): Promise<{ debitNoteId: string }> =>
  api.post(`/auto/claims/${id}/debit-note`, {}, keyed)

export interface ScrapEntry {
  id: string
  direction: 'IN' | 'OUT'
  kind: ScrapKind
  quantity: number
  weightGrams: number | null
  /** What was allowed for it, or what the recycler gave. */
  valuePaise: number
  entryDate: string
  partyName: string | null
  customerName: string | null
  /** The bill that the old item came with. */
  invoiceId: string | null
  invoiceNumber: string | null
  billBalancePaise: number | null
  /** When the value was put against the bill. */
  appliedAt: string | null
  appliedPaise: number | null
}

export interface ScrapBook {
  onHand: readonly { kind: ScrapKind; quantity: number; weightGrams: number }[]
  byParty: readonly {
    name: string | null
    qty: number
    weightGrams: number
    valuePaise: number
    appliedPaise: number
  }[]
  totals: {
    inQty: number
    inWeightGrams: number
    inValuePaise: number
    outQty: number
    outValuePaise: number
  }
  items: readonly ScrapEntry[]
}

export interface NewScrap {
  direction: ScrapEntry['direction']
  kind: ScrapKind
  quantity: number
  valuePaise: number
  entryDate: string
  weightGrams?: number
  invoiceId?: string
  partyName?: string
}

export const listScrap = (): Promise<ScrapBook> => api.get('/auto/scrap')

export const createScrap = (entry: NewScrap, keyed: Keyed): Promise<ScrapEntry> =>
  api.post('/auto/scrap', entry, keyed)

export const deleteScrap = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/auto/scrap/${id}`, keyed)

/** Puts the value of an old item against its bill, as a payment. */
export const applyScrapToBill = (id: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/auto/scrap/${id}/apply-to-bill`, {}, keyed)
