import type { LotState } from '../rules/lotRules'
import type { MandiSale } from './sales'

/** What is sent of an arrival. Quantities are decimal text in the produce's unit. */
export interface MandiLotBody {
  /** The farmer. */
  contactId: string
  productId: string
  bags: number
  netQty: string
  /** Only of a new lot: a change leaves the day as it is. */
  arrivalDate?: string
  grossQty?: string
  vehicleNo?: string
  notes?: string
  moisturePct: string
  sampleCut: string
  grade: string
  tarePerBagGm: number
  driverName: string
  driverPhone: string
  /** Of a saved vehicle. */
  vehicleId?: string
}

export interface MandiLot {
  id: string
  updatedAt?: string
  lotNo: number
  /** "Lot 12" */
  label: string
  arrivalDate: string
  contactId: string
  farmerName: string | null
  farmerVillage: string | null
  productId: string
  produce: string
  unit: string
  bags: number
  /** Null for a lot whose bags are not counted. */
  bagsLeft: number | null
  netQty: string
  soldQty: string
  leftQty: string
  grossQty: string | null
  tarePerBagGm: number
  /** What the empty bags weigh. */
  bardanaQty: string | null
  moisturePct: string | null
  sampleCut: string | null
  grade: string | null
  notes: string | null
  vehicleNo: string | null
  vehicleId: string | null
  driverName: string | null
  driverPhone: string | null
  status: LotState
  /** How many, without the cancelled ones. */
  sales: number
  saleValuePaise: number
  pattiId: string | null
  pattiNumber: string | null
  /** Set when it is the unsold part of an earlier lot of the farmer. */
  carriedFromLotId: string | null
  returnedQty: string | null
  returnReason: string | null
  photoCount: number
  canEdit: boolean
  canSell: boolean
  canCancel: boolean
  canReturn: boolean
  /** It waits on this phone: the server knows nothing of it yet. */
  queued?: boolean
  /** Of one lot alone. */
  salesList?: readonly MandiSale[]
}

/** "open" is still to sell; "unsettled" is sold, and in no patti yet. */
export type LotFilter = 'open' | 'unsettled' | 'SETTLED' | 'CANCELLED'

export interface MandiVehicle {
  id: string
  vehicleNo: string
  driverName: string | null
  driverPhone: string | null
  /** False once it is taken off the list. */
  isActive: boolean
}

export interface MandiLotPhoto {
  id: string
  dataUrl: string
  note: string | null
}
