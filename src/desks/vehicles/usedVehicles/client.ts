/*
 * Describes used vehicles as the server gives and takes them, and holds the calls that list,
 * create, change and delete them. Reading and writing have separate types: a price is read as a
 * number of paise but sent as the text that was typed in rupees. The calls that change something
 * also take a keyed value, which is passed on to the api with the request.
 */
import type { USED_VEHICLE_PAPER_STAGES, USED_VEHICLE_STATUSES } from '#/billing/marginScheme'
import type { PaidBy } from '#/desks/kit/rules/paidBy'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { NocStage, OpenPaper, SellerId } from './rules/papers'

/**
 * Derived from the list in the billing rules, so a status added there is accepted here as well.
 */
export type UsedVehicleStatus = (typeof USED_VEHICLE_STATUSES)[number]
export type TransferStage = (typeof USED_VEHICLE_PAPER_STAGES)[number]

export interface UsedVehicle {
  id: string
  updatedAt?: string
  regNo: string | null
  chassisNo: string
  make: string | null
  model: string | null
  yearOfMfg: number | null
  purchasedOn: string
  sellerName: string
  source: 'PRIVATE' | 'REGISTERED'
  purchasePaise: number
  /** How a private seller was paid; through the bank, if nothing is said. */
  paidBy?: PaidBy
  /**
   * Row lists these only while the vehicle is in stock.
   */
  papersPending: readonly OpenPaper[]
  status: UsedVehicleStatus
  invoiceNumber: string | null
  /**
   * Null is a case of its own, apart from a margin of 0: Row then names the bill without a margin.
   */
  marginPaise: number | null
  rcReceived: boolean
  transferStage: TransferStage
  transferOn: string | null
  nocStage: NocStage
  nocNo: string | null
  loanBank: string | null
  insuranceTill: string | null
  notes: string | null
  /** None of these in an answer that the phone has kept from before. */
  engineNo?: string | null
  colour?: string | null
  kmReading?: number | null
  sellerPhone?: string | null
  sellerIdKind?: SellerId | null
  sellerIdLast4?: string | null
  itcClaimed?: boolean
  /** The bill of the new vehicle that it was handed in for. */
  exchanged?: { invoiceNumber: string | null } | null
}

/**
 * Summary and items come in one answer, so the register needs no second request for its totals.
 */
export interface UsedVehicleList {
  summary: {
    inStock: number
    stockValuePaise: number
    papersPending: number
    /** Null for whoever may not see what the shop earns. */
    soldMarginPaise: number | null
  }
  items: readonly UsedVehicle[]
}

/** Money and days as they were typed. */
export interface NewUsedVehicle {
  chassisNo: string
  source: UsedVehicle['source']
  sellerName: string
  purchaseRs: string
  paidBy?: PaidBy
  purchasedOn: string
  regNo?: string
  engineNo?: string
  make?: string
  model?: string
  colour?: string
  sellerPhone?: string
  yearOfMfg?: number
  kmReading?: number
  sellerIdKind?: SellerId
  sellerIdLast4?: string
  itcClaimed: boolean
  rcReceived: boolean
}

/**
 * Only these fields can be changed after the purchase; the type keeps price, seller and chassis
 * number out of an update.
 */
export type UsedVehiclePapers = Pick<
  UsedVehicle,
  | 'regNo'
  | 'rcReceived'
  | 'transferStage'
  | 'transferOn'
  | 'nocStage'
  | 'nocNo'
  | 'loanBank'
  | 'insuranceTill'
  | 'notes'
>

export const listUsedVehicles = (status?: UsedVehicleStatus): Promise<UsedVehicleList> =>
  api.get(withQuery('/used-vehicles', { status }))

export const createUsedVehicle = (vehicle: NewUsedVehicle, keyed: Keyed): Promise<UsedVehicle> =>
  api.post('/used-vehicles', vehicle, keyed)

/**
 * Partial, so a change may carry a single paper and leave the rest unnamed.
 */
export const updateUsedVehicle = (
  id: string,
  changes: Partial<UsedVehiclePapers>,
  keyed: Keyed,
): Promise<UsedVehicle> => api.patch(`/used-vehicles/${id}`, changes, keyed)

export const deleteUsedVehicle = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/used-vehicles/${id}`, keyed)
