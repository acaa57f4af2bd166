import type { IdProofType } from '#/desks/rooms/rules/stay'
import type { AdvanceVoucher, RefundVoucher } from '#/documents/orders/client'
import type { AdvanceSource } from '#/billing/advanceSources'
import type { RateBasis, RentalStatus } from './rental'

export type { IdProofType }

/** How a deposit or an advance is paid. */
export type RentalPaySource = AdvanceSource

/** What of a line came back; all that went out is in one of the three. */
export interface ReturnedLine {
  back: string
  damaged: string
  missing: string
}

interface GoodsLine {
  serviceItemId: string
  quantity: string
  description?: string | null
  /** Where the shop has hired it itself. */
  vendorName?: string | null
  vendorCostPaise?: number | null
}

/** Loading, transport, labour and the like: billed, not hired out. */
export interface ChargeLine {
  serviceItemId: string
  quantity: string
  unitPricePaise?: number | null
  description?: string | null
  /** As the server tells it, with what a unit costs: what was typed, else the service's own price. */
  name?: string | null
  pricePaise?: number | null
}

/** A booking as its form sends it, when it is made and when it is changed. */
export interface RentalBody {
  contactId: string
  rateBasis: RateBasis
  graceHours: number
  /** Times with their offset: "2026-11-27T16:00:00+05:30". */
  outAt: string
  dueBackAt: string
  lines: readonly GoodsLine[]
  /** What is asked ahead, and when. */
  advancePlan?: readonly { dueOn: string; amountPaise: number }[] | null
  idProofType?: IdProofType | null
  idProofLast4?: string | null
  siteAddress?: string | null
  notes?: string | null
  vehicleNo?: string | null
  driverName?: string | null
  driverPhone?: string | null
  chargeLines?: readonly ChargeLine[] | null
  /** More is booked than is free, and that is meant. */
  allowOverbook?: boolean
}

export interface RentalLine extends GoodsLine, Partial<ReturnedLine> {
  name?: string | null
  /** As it was booked, by the season of the day out. */
  ratePaise?: number | null
  rateTodayPaise?: number | null
  rateSeason?: string | null
  /** Units times periods. */
  billedQuantity?: string | null
}

interface TakenMoney {
  id: string
  receivedAt: string
  source: RentalPaySource | (string & {})
  amountPaise: number
  unappliedAmountPaise: number
  voucher?: AdvanceVoucher
  refundVouchers?: readonly RefundVoucher[]
}

/** What became of a deposit: KEPT is the shop's, for what was damaged. */
interface DepositEntry {
  id: string
  kind: 'TAKEN' | 'PAID_BILL' | 'GIVEN_BACK' | 'KEPT' | 'FREED'
  at: string
  source: string
  amountPaise: number
}

export interface RentalBooking extends Omit<RentalBody, 'lines' | 'allowOverbook'> {
  id: string
  updatedAt?: string
  number: string
  status: RentalStatus
  customerName?: string | null
  customerPhone?: string | null
  /** The goods are late. */
  overdue: boolean
  lines: readonly RentalLine[]
  /** When they really came back. */
  returnedAt?: string | null
  returnNote?: string | null
  /** What the return costs beside the rent. */
  returnCharges?: readonly ChargeLine[]
  cancelReason?: string | null
  /** What is left of the deposit, and can be given back. */
  depositHeldPaise: number
  /** What the shop asks for these goods. */
  depositAskedPaise?: number
  deposits?: readonly DepositEntry[]
  advancePaidPaise: number
  advances?: readonly TakenMoney[]
  invoiceId?: string | null
  invoice?: {
    id: string
    status: string
    invoiceNumber?: string | null
    totalPaise: number
    balanceDuePaise: number
  } | null
}

/** A booking as lists show it. */
export type RentalRow = Pick<
  RentalBooking,
  'id' | 'number' | 'status' | 'customerName' | 'outAt' | 'dueBackAt' | 'overdue'
> & { lines: readonly Pick<RentalLine, 'name' | 'quantity'>[] }

export interface RentalPage {
  items: RentalRow[]
  pagination: { total: number; totalPages: number }
  openCounts: { BOOKED: number; OUT: number }
}

export interface RentalDueBack {
  overdue: readonly RentalRow[]
  dueToday: readonly RentalRow[]
  goingOutToday: readonly RentalRow[]
  /** Due back within the next seven days. */
  comingUp?: readonly RentalRow[]
}

export interface RentalSeason {
  label: string
  from: string
  to: string
  ratePaise: number
}

export interface RentalMoney {
  /** Asked for each unit that goes out. */
  depositPaise?: number | null
  /** For each unit that comes back damaged, or not at all. */
  penaltyPaise?: number | null
}

export interface RentalStockItem extends RentalMoney {
  serviceItemId: string
  name: string
  /** Null for what is not counted. */
  ownedQty: string | null
  bookedQty: string | null
  freeQty: string | null
  ratePaise?: number | null
  /** The season whose rate it is. */
  seasonLabel?: string | null
  seasons?: readonly RentalSeason[]
}

export interface RentalAvailability {
  items: readonly RentalStockItem[]
}

export interface RentalCalendar {
  items: readonly (Pick<RentalRow, 'id' | 'number' | 'customerName' | 'lines'> & {
    start: string
    end: string
  })[]
}

export interface RentalReturnBody {
  /** In the order of the booking's lines. */
  lines: readonly ReturnedLine[]
  /** When they came back; now, where it is not said. */
  returnedAt?: string
  note?: string
  extraLines?: readonly ChargeLine[]
  /** What the shop keeps of the deposit. */
  damageRecoveryPaise?: number
}

export const RENTAL_PHOTOS_MAX = 40

/** A tag for the goods, and the papers that go with them out and back. */
export const RENTAL_SLIP_KINDS = ['tag', 'dispatch', 'return'] as const
export type RentalSlipKind = (typeof RENTAL_SLIP_KINDS)[number]

export interface RentalPhoto {
  id: string
  imageUrl: string
  note?: string | null
  createdAt: string
}
