import type { OrderAdvance } from '#/documents/orders/client'
import { api, withQuery } from '#/net/client'
import { paperSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type {
  BookingMode,
  BookingWhy,
  DealPaper,
  DealStage,
  EnquirySource,
  EnquiryStatus,
  PdiCheck,
  RtoStep,
} from './rules/deal'

export interface KitItem {
  name: string
  qty: number
  pricePaise: number
  fitted: boolean
}

/** A payment of which some has to be given back. */
export interface MoneyBack {
  paymentId: string
  /** How it came, and goes back: "UPI". */
  source: string
  amountPaise: number
}

export interface VehicleDeal {
  id: string
  updatedAt?: string
  customerName: string
  customerPhone: string | null
  customerAddress: string | null
  make: string | null
  model: string | null
  variant: string | null
  colour: string | null
  bookedOn: string
  expectedOn: string | null
  stage: DealStage
  chassisNo: string | null
  bookingPaise: number
  /**
   * What came before the bill, from the customer and for them from the financer. A deal that waits on the
   * phone, and one that an earlier version kept, has none.
   */
  advances?: readonly OrderAdvance[]
  onRoadPaise: number | null
  orderNo: string | null
  /** Of the sale bill. */
  invoiceNumber: string | null
  notes: string | null
  /** None on a phone that has not heard from the server since. */
  cancelReason?: string | null
  kit: readonly KitItem[]
  pdi: readonly PdiCheck[]
  rtoStep: RtoStep
  financer: string | null
  loanPaise: number
  financerOwesPaise: number
  refundDuePaise: number
  /** The booking amount of a cancelled booking: it is the customer's. */
  bookingBack: readonly MoneyBack[]
  /** Money of a loan that came for a cancelled booking: it is the financer's. */
  loanBack: readonly MoneyBack[]
}

export interface DealSummary {
  stages: Readonly<Record<Exclude<DealStage, 'CANCELLED'>, number>>
  rtoPending: number
  financerOwesPaise: number
  financers: readonly { financer: string; owedPaise: number }[]
}

export interface VehicleDealList {
  items: readonly VehicleDeal[]
  summary: DealSummary
}

interface SentKitItem {
  name: string
  qty: number
  priceRs: string
  fitted: boolean
}

/** Money and days as they were typed. */
export interface NewVehicleDeal {
  customerName: string
  bookedOn: string
  kit?: readonly SentKitItem[]
  customerPhone?: string
  customerAddress?: string
  make?: string
  model?: string
  variant?: string
  colour?: string
  expectedOn?: string
  bookingRs?: string
  bookingMode?: BookingMode
  onRoadRs?: string
  orderNo?: string
  notes?: string
  enquiryId?: string
}

/** Null empties a field; what is not there stays as it is. */
export interface DealChanges {
  customerName?: string
  customerPhone?: string | null
  customerAddress?: string | null
  make?: string | null
  model?: string | null
  variant?: string | null
  colour?: string | null
  expectedOn?: string | null
  bookingRs?: string | null
  /** How it was paid, when there was none before, or more came. */
  bookingMode?: BookingMode
  /** Why there is more of it than before. */
  bookingWhy?: BookingWhy
  onRoadRs?: string | null
  orderNo?: string | null
  invoiceNumber?: string | null
  notes?: string | null
  kit?: readonly SentKitItem[]
  pdi?: readonly PdiCheck[]
  rtoStep?: RtoStep
  financer?: string | null
  loanRs?: string | null
}

const pathOf = (id: string): string => `/vehicle-deals/${id}`

export const listVehicleDeals = (stage?: DealStage): Promise<VehicleDealList> =>
  api.get(withQuery('/vehicle-deals', { stage }))

export const createVehicleDeal = (deal: NewVehicleDeal, keyed: Keyed): Promise<VehicleDeal> =>
  api.post('/vehicle-deals', deal, keyed)

export const updateVehicleDeal = (
  id: string,
  changes: DealChanges,
  keyed: Keyed,
): Promise<VehicleDeal> => api.patch(pathOf(id), changes, keyed)

export const allotVehicleDeal = (
  id: string,
  chassisNo: string,
  keyed: Keyed,
): Promise<VehicleDeal> => api.post(`${pathOf(id)}/allot`, { chassisNo }, keyed)

export const releaseVehicleDeal = (id: string, keyed: Keyed): Promise<VehicleDeal> =>
  api.post(`${pathOf(id)}/release`, {}, keyed)

export const moveVehicleDeal = (id: string, to: DealStage, keyed: Keyed): Promise<VehicleDeal> =>
  api.post(`${pathOf(id)}/stage`, { to }, keyed)

export const cancelVehicleDeal = (id: string, reason: string, keyed: Keyed): Promise<VehicleDeal> =>
  api.post(`${pathOf(id)}/cancel`, { reason }, keyed)

export const disburseVehicleDeal = (
  id: string,
  amountRs: string,
  keyed: Keyed,
): Promise<VehicleDeal> => api.post(`${pathOf(id)}/disbursal`, { amountRs }, keyed)

/** Where a paper of the deal can be fetched, and by whom. */
export const vehicleDealPaperSource = (id: string, kind: DealPaper) =>
  paperSource(`${pathOf(id)}/paper/${kind}`)

export interface VehicleEnquiry {
  id: string
  name: string
  phone: string | null
  interest: string | null
  source: EnquirySource
  enquiredOn: string
  status: EnquiryStatus
  followUpOn: string | null
  followUpDue: boolean
  testDriveOn: string | null
  testDriveVehicle: string | null
  testDriveDone: boolean
  feedback: string | null
  lostReason: string | null
  notes?: string | null
}

export interface VehicleEnquiryList {
  items: readonly VehicleEnquiry[]
  summary: Readonly<Record<'followUpDue' | 'open' | 'testDrive' | 'booked' | 'lost', number>>
}

export interface NewVehicleEnquiry {
  name: string
  source: EnquirySource
  enquiredOn: string
  phone?: string
  interest?: string
  followUpOn?: string
  notes?: string
}

export interface EnquiryChanges {
  followUpOn?: string | null
  testDriveOn?: string | null
  testDriveVehicle?: string | null
  testDriveDone?: boolean
  feedback?: string | null
  status?: 'TEST_DRIVE' | 'LOST'
  lostReason?: string
}

export const listVehicleEnquiries = (): Promise<VehicleEnquiryList> => api.get('/vehicle-enquiries')

export const createVehicleEnquiry = (
  enquiry: NewVehicleEnquiry,
  keyed: Keyed,
): Promise<VehicleEnquiry> => api.post('/vehicle-enquiries', enquiry, keyed)

export const updateVehicleEnquiry = (
  id: string,
  changes: EnquiryChanges,
  keyed: Keyed,
): Promise<VehicleEnquiry> => api.patch(`/vehicle-enquiries/${id}`, changes, keyed)
