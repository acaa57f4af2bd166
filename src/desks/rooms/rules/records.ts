import type { AdvanceVoucher, RefundVoucher } from '#/documents/orders/client'
import type { AdvanceSource } from '#/billing/advanceSources'
import type { IdProofType, RoomBoardState, RoomStayRow, StayOrder, StayStatus } from './stay'

export interface Room {
  id: string
  updatedAt?: string
  number: string
  roomType?: string | null
  floor?: string | null
  /** The service whose price is the tariff a night. */
  serviceItemId: string
  tariffName?: string | null
  tariffPaise?: number | null
  maxGuests: number
  /** False while it is not let out, as for repairs. */
  isActive: boolean
}

export type RoomBody = Pick<Room, 'number' | 'serviceItemId' | 'maxGuests' | 'isActive'> & {
  roomType?: string | null
  floor?: string | null
}

interface BoardItem {
  room: Room
  state: RoomBoardState
  /** The one that decides the state. */
  stay?: Pick<RoomStayRow, 'id' | 'customerName' | 'checkInOn' | 'checkOutOn'> | null
}

export interface RoomBoard {
  day: string
  counts?: Partial<Record<RoomBoardState, number>>
  items: readonly BoardItem[]
}

export interface StayAdvance {
  id: string
  receivedAt: string
  source: AdvanceSource | (string & {})
  amountPaise: number
  /** What of it no bill has had yet. */
  unappliedAmountPaise: number
  /** The guest's paper: the GST in it is due at once. */
  voucher: AdvanceVoucher | null
  refundVouchers: readonly RefundVoucher[]
}

interface StayBill {
  id: string
  status: string
  /** None while it is a draft. */
  invoiceNumber?: string | null
  totalPaise: number
  balanceDuePaise: number
  /** What an advance can pay of it. */
  forAdvancePaise?: number
}

export interface RoomStay {
  id: string
  updatedAt?: string
  number: string
  status: StayStatus
  /** The guest, who pays. */
  contactId: string
  customerName?: string | null
  customerPhone?: string | null
  roomId: string
  room?: Pick<Room, 'number' | 'tariffPaise' | 'maxGuests'> | null
  guests: number
  checkInOn: string
  checkOutOn: string
  /** As booked until the guest has left, then as billed. */
  nights: { count: number }
  idProofType?: IdProofType | null
  idProofLast4?: string | null
  notes?: string | null
  checkedInAt?: string | null
  checkedOutAt?: string | null
  cancelReason?: string | null
  advancePaise: number
  advances: readonly StayAdvance[]
  invoiceId?: string | null
  invoice?: StayBill | null
  restaurantOrders?: readonly StayOrder[]
}

export type RoomStayBody = Pick<
  RoomStay,
  'contactId' | 'roomId' | 'guests' | 'checkInOn' | 'checkOutOn'
> & {
  idProofType?: IdProofType | null
  idProofLast4?: string | null
  notes?: string | null
  /** What the form warned of was seen, and is meant. */
  confirmWarnings?: boolean
}
