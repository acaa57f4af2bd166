import type { PaymentMode } from '#/money/payments/rules/modes'

/** What the server's fleet area answers. Money is paise, shares are basis points, days are "YYYY-MM-DD". */

export type PayMode = 'CASH' | 'UPI' | 'BANK'
export type OwnerKind = 'INDIVIDUAL' | 'COMPANY'

interface PayTo {
  upiId?: string | null
  bankName?: string | null
  bankAccountNo?: string | null
  bankIfsc?: string | null
}

export interface FleetVehicle extends PayTo {
  id: string
  vehicleNo: string
  /** The shop's own lorry, or one that is hired for a trip. */
  kind: 'OWN' | 'MARKET'
  vehicleType?: string | null
  capacityKg?: number | null
  ownerName?: string | null
  ownerPan?: string | null
  ownerKind: OwnerKind
  isActive: boolean
}

export interface FleetDriver {
  id: string
  name: string
  /** Whoever signs in with this number sees the driver's trips. */
  phone?: string | null
  licenceNo?: string | null
  isActive: boolean
}

export interface FleetTripRow {
  id: string
  tripNo: string
  vehicleId: string
  vehicleNo: string
  fromPlace: string
  toPlace: string
  driverName?: string | null
  status: 'OPEN' | 'CLOSED'
  /** The driver has accounted for his advances. */
  settled: boolean
  /** Freight and charges of its lorry receipts, before GST. */
  freightPaise: number
  /** As paid, with the hire of a hired lorry. Null for members who may not see what the shop spends. */
  costPaise: number | null
  profitPaise: number | null
}

export interface LoadParty {
  consignorId: string
  consignorName?: string | null
  lrs: number
  packages: number
  weightKg: string
  shareBp?: number | null
  freightPaise: number
}

/** How full the truck is. */
export interface TripLoad {
  lrs: number
  consignors: number
  /** Several consignors share the truck. */
  partLoad: boolean
  packages: number
  weightKg: string
  freightPaise: number
  capacityKg?: number | null
  loadBp?: number | null
  overCapacity: boolean
  /** Receipts without a weight. */
  weightUnknown: number
  parties: readonly LoadParty[]
}

interface Consignment {
  id: string
  number: string
  totalPaise: number
  fromPlace: string
  toPlace: string
  consignorName?: string | null
  consigneeName?: string | null
}

export interface TripLr extends Consignment {
  /** The receipt names another vehicle than the trip's. */
  otherVehicle?: string | null
}

export interface AvailableLr extends Consignment {
  sameVehicle: boolean
  vehicleNo?: string | null
}

export interface TripCost {
  id: string
  date: string
  category: string
  totalPaise: number
  vendorName?: string | null
}

export interface HireBill extends PayTo {
  id: string
  number: string
  vehicleNo: string
  ownerName: string
  status: 'UNPAID' | 'PART_PAID' | 'PAID' | 'CANCELLED'
  /** The hire and what was extra. */
  grossPaise: number
  advancePaise: number
  advancePaid: boolean
  tdsPaise: number
  balancePaise: number
  balancePaid: boolean
  /** What the owner gets in all. */
  netPaise: number
  tdsNote?: string | null
}

export interface FleetTrip extends FleetTripRow {
  startDate: string
  endDate?: string | null
  driverId?: string | null
  load: TripLoad
  lrs: readonly TripLr[]
  costs: readonly TripCost[]
  hireBills: readonly Pick<HireBill, 'id' | 'number' | 'ownerName' | 'grossPaise' | 'status'>[]
}

export interface DriverAdvance {
  id: string
  givenOn: string
  mode: PayMode
  amountPaise: number
  note?: string | null
  voided: boolean
}

export interface DriverSettlement {
  settled: boolean
  spentPaise?: number
  returnedPaise?: number
  paidPaise?: number
  /** Above zero, the driver still holds so much of the shop's money; below, the shop owes it to him. */
  differencePaise?: number
}

export interface AdvanceSheet {
  items: readonly DriverAdvance[]
  advancesPaise: number
  costsPaise: number | null
  /** Those that were paid in cash, which the driver can have paid. */
  cashCostsPaise: number | null
  settlement: DriverSettlement
}

export type HireQuote =
  | { problem: string }
  | {
      problem?: undefined
      grossPaise: number
      tdsPaise: number
      balancePaise: number
      note: string
    }

export interface FleetProfitReport {
  rows: readonly {
    key: string
    label: string
    trips: number
    lrs: number
    freightPaise: number
    costPaise: number
    profitPaise: number
  }[]
  totals: { freightPaise: number; costPaise: number; profitPaise: number }
}

/** To-pay freight that was taken at the destination. */
export interface ToPayCollection {
  id: string
  lrNumber?: string | null
  collectedAt: string
  mode: PaymentMode
  amountPaise: number
  collectedByName?: string | null
  branchName?: string | null
  /** Of cash: it reached the office. */
  deposited: boolean
}

export interface ToPayLr {
  id: string
  number: string
  duePaise: number
  partyName?: string | null
  toPlace: string
  delivered: boolean
  branchName?: string | null
  ageDays: number
  advancePaise: number
  collectedPaise: number
}

export interface ToPayDueList {
  duePaise: number
  items: readonly ToPayLr[]
  undeposited: readonly ToPayCollection[]
}

export interface LrToPaySheet {
  /** Whether the receipt is booked "To pay" at all. */
  toPay: boolean
  totalPaise: number
  /** With the GST that its bill carries. */
  billedPaise: number
  advancePaise: number
  collectedPaise: number
  duePaise: number
  items: readonly ToPayCollection[]
}

export type PickupSource = 'PHONE' | 'WHATSAPP' | 'WALK_IN' | 'OTHER'
export type PickupStatus = 'REQUESTED' | 'CONFIRMED' | 'CONVERTED' | 'CANCELLED'

export interface PickupRequest {
  id: string
  number: string
  source: PickupSource
  contactName: string
  contactPhone?: string | null
  pickupAddress?: string | null
  fromPlace: string
  toPlace: string
  goodsDescription: string
  packages?: number | null
  weightKg?: string | null
  requestedOn: string
  pickupOn?: string | null
  vehicleNo?: string | null
  status: PickupStatus
  cancelReason?: string | null
  /** The receipt that was booked from it. */
  lrId?: string | null
  lrNumber?: string | null
  consignorContactId?: string | null
  consignorName?: string | null
  consigneeContactId?: string | null
  consigneeName?: string | null
}

export type ClaimKind = 'DAMAGE' | 'SHORTAGE' | 'LOSS' | 'DELAY' | 'OTHER'
export type ClaimStatus = 'OPEN' | 'SETTLED' | 'REJECTED' | 'WITHDRAWN'
export type SettleMode = 'PAID_BY_US' | 'INSURANCE' | 'ADJUSTED_IN_BILL' | 'OTHER'

export interface LrClaim {
  id: string
  claimNo: string
  lrId: string
  lrNumber?: string | null
  kind: ClaimKind
  claimant: 'CONSIGNOR' | 'CONSIGNEE'
  description: string
  claimedPaise: number
  claimDate: string
  status: ClaimStatus
  settledPaise?: number | null
  settledOn?: string | null
  settleMode?: SettleMode | null
  closeNote?: string | null
}

export interface ClaimTotals {
  claimedPaise: number
  settledPaise: number
  openCount: number
  openPaise: number
}

export type UpkeepKind = 'TYRE' | 'SERVICE' | 'FUEL' | 'CHALLAN' | 'TOLL'
export type ChallanStatus = 'OPEN' | 'PAID' | 'DISPUTED'

export interface UpkeepEntry {
  id: string
  vehicleId: string
  kind: UpkeepKind
  onDate: string
  title: string
  refNo?: string | null
  amountPaise: number
  odometerKm?: number | null
  fuelMl?: number | null
  tyrePosition?: string | null
  challanStatus?: ChallanStatus | null
  /** Of a challan. */
  paidOn?: string | null
  nextDueOn?: string | null
  nextDueKm?: number | null
  /** "IMPORT" for a line of a statement. */
  source?: string | null
}

export interface UpkeepVehicle {
  vehicleId: string
  vehicleNo: string
  latestKm?: number | null
  kmPerLitreX100?: number | null
  serviceDue?: 'OVERDUE' | 'SOON' | null
  lastService?: {
    title: string
    onDate: string
    nextDueOn?: string | null
    nextDueKm?: number | null
  } | null
  tyres: readonly {
    position?: string | null
    brand: string
    serial?: string | null
    fittedOn: string
    kmRun?: number | null
  }[]
  openChallans: number
  openChallanPaise: number
}

export interface UpkeepImportResult {
  comingIn: number
  totalPaise: number
  skipped: readonly { line: number; reason: string }[]
  committed: boolean
}

export interface DriverTripLr {
  id: string
  number: string
  consignee: string
  fromPlace: string
  toPlace: string
  goods?: string | null
  packages?: number | null
  weightKg?: string | null
  status: string
  deliveredAt?: string | null
  receiver?: string | null
}

export interface DriverTrip {
  id: string
  tripNo: string
  fromPlace: string
  toPlace: string
  vehicleNo: string
  startDate: string
  lrs: readonly DriverTripLr[]
}

export interface DriverTripSheet {
  /** There when whoever is signed in drives for this shop. */
  driver?: { id: string; name: string } | null
  hasPhone: boolean
  trips: readonly DriverTrip[]
}
