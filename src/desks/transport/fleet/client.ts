/*
 * Turns the fleet desk's requests into typed functions, from vehicles, drivers and trips to lorry
 * hire, freight collected at the door, pickups, claims and upkeep. Reads go through api.get, and
 * optional filters pass through one helper that drops the empty ones. Changes go through post,
 * patch or del and need a Keyed from the caller, which is handed on as the last argument. The hire
 * quote and the trial run of an import carry a body but no key, so they use api.ask. Nothing is
 * kept between calls: the id in one answer is what the next call puts in its path.
 */
import type { TdsPayer } from '#/books/banking/rules/tdsSections'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type {
  AdvanceSheet,
  AvailableLr,
  ChallanStatus,
  ClaimKind,
  ClaimStatus,
  ClaimTotals,
  DriverAdvance,
  DriverTripSheet,
  FleetDriver,
  FleetProfitReport,
  FleetTrip,
  FleetTripRow,
  FleetVehicle,
  HireBill,
  HireQuote,
  LrClaim,
  LrToPaySheet,
  OwnerKind,
  PayMode,
  PickupRequest,
  PickupSource,
  PickupStatus,
  SettleMode,
  ToPayCollection,
  ToPayDueList,
  UpkeepEntry,
  UpkeepImportResult,
  UpkeepKind,
  UpkeepVehicle,
} from './records'

/**
 * Lists come wrapped in an object, so an answer can carry more beside its rows, as the claims do
 * with their totals.
 */
interface Listed<Row> {
  items: readonly Row[]
}

/**
 * Values are dropped by truthiness before the query is built: { status: 'OPEN', lrId: '' } asks
 * for the status alone. 0 and false are dropped too, so a filter cannot ask for either of them.
 */
type Filters = Readonly<Record<string, string | number | boolean | null | undefined>>

/** A filter that says nothing is left out, whatever it is empty with. */
const filtered = (path: string, filters: Filters): string =>
  withQuery(path, Object.fromEntries(Object.entries(filters).filter(([, value]) => value)))

export interface VehicleBody {
  vehicleNo: string
  kind: FleetVehicle['kind']
  ownerKind: OwnerKind
  vehicleType?: string
  capacityKg?: number
  ownerName?: string
  ownerPan?: string
  upiId?: string
}

export const listFleetVehicles = (): Promise<Listed<FleetVehicle>> => api.get('/fleet/vehicles')

export const addFleetVehicle = (body: VehicleBody, keyed: Keyed): Promise<FleetVehicle> =>
  api.post('/fleet/vehicles', body, keyed)

/**
 * The type wants at least one of the two fields, so an empty change does not compile.
 */
export const editFleetVehicle = (
  id: string,
  change: { isActive: boolean } | { kind: FleetVehicle['kind'] },
  keyed: Keyed,
): Promise<FleetVehicle> => api.patch(`/fleet/vehicles/${id}`, change, keyed)

export const listFleetDrivers = (): Promise<Listed<FleetDriver>> => api.get('/fleet/drivers')

export const addFleetDriver = (
  body: { name: string; phone?: string; licenceNo?: string },
  keyed: Keyed,
): Promise<FleetDriver> => api.post('/fleet/drivers', body, keyed)

export const editFleetDriver = (
  id: string,
  change: { isActive: boolean },
  keyed: Keyed,
): Promise<FleetDriver> => api.patch(`/fleet/drivers/${id}`, change, keyed)

export const listFleetTrips = (filters: Filters = {}): Promise<Listed<FleetTripRow>> =>
  api.get(filtered('/fleet/trips', filters))

export const getFleetTrip = (id: string): Promise<FleetTrip> => api.get(`/fleet/trips/${id}`)

/**
 * A trip can start without a driver; editFleetTrip names one later.
 */
export const addFleetTrip = (
  body: { vehicleId: string; driverId?: string; fromPlace: string; toPlace: string },
  keyed: Keyed,
): Promise<FleetTrip> => api.post('/fleet/trips', body, keyed)

/**
 * The driver can be set or swapped but not taken off, as driverId must be a string.
 */
export const editFleetTrip = (
  id: string,
  change: { driverId: string },
  keyed: Keyed,
): Promise<FleetTrip> => api.patch(`/fleet/trips/${id}`, change, keyed)

/**
 * The id in the path says everything, so the body is empty; reopenFleetTrip is the way back.
 */
export const closeFleetTrip = (id: string, keyed: Keyed): Promise<FleetTrip> =>
  api.post(`/fleet/trips/${id}/close`, {}, keyed)

export const reopenFleetTrip = (id: string, keyed: Keyed): Promise<FleetTrip> =>
  api.post(`/fleet/trips/${id}/reopen`, {}, keyed)

export const availableFleetLrs = (tripId: string): Promise<Listed<AvailableLr>> =>
  api.get(`/fleet/trips/${tripId}/available-lrs`)

/**
 * Several receipts go in one request under one key, and the trip comes back, so the caller need
 * not fetch it again.
 */
export const attachFleetLrs = (
  tripId: string,
  lrIds: readonly string[],
  keyed: Keyed,
): Promise<FleetTrip> => api.post(`/fleet/trips/${tripId}/lrs`, { lrIds }, keyed)

/**
 * A POST to its own path rather than a DELETE, because the ids to take off travel in the body.
 */
export const detachFleetLrs = (
  tripId: string,
  lrIds: readonly string[],
  keyed: Keyed,
): Promise<FleetTrip> => api.post(`/fleet/trips/${tripId}/lrs/remove`, { lrIds }, keyed)

export const getFleetAdvances = (tripId: string): Promise<AdvanceSheet> =>
  api.get(`/fleet/trips/${tripId}/advances`)

/**
 * Amounts here are in paise, a hundred to the rupee: an advance of 500 rupees is sent as 50000.
 */
export const addFleetAdvance = (
  tripId: string,
  body: { amountPaise: number; mode: PayMode; note?: string },
  keyed: Keyed,
): Promise<DriverAdvance> => api.post(`/fleet/trips/${tripId}/advances`, body, keyed)

/**
 * Needs the trip's id as well as the advance's, since both are in the path. The advance is
 * answered back, not removed: its voided flag is what the screen reads.
 */
export const voidFleetAdvance = (
  tripId: string,
  advanceId: string,
  keyed: Keyed,
): Promise<DriverAdvance> =>
  api.post(`/fleet/trips/${tripId}/advances/${advanceId}/void`, {}, keyed)

/**
 * Unlike the spent amount, the two below must be given, so "nothing" is sent as 0 and not left
 * out.
 */
export interface SettleBody {
  /** Left out, it is what was recorded on the trip. */
  spentPaise?: number
  /**
   * Cash or transfer from the driver back to the shop.
   */
  returnedPaise: number
  /**
   * The other direction: what the shop hands to the driver.
   */
  paidPaise: number
  /** How he brought it, or got it; in cash, if nothing is said. */
  mode?: PayMode
}

export const settleFleetDriver = (
  tripId: string,
  body: SettleBody,
  keyed: Keyed,
): Promise<AdvanceSheet> => api.post(`/fleet/trips/${tripId}/settle`, body, keyed)

/**
 * What a quote can be worked out from. The vehicle and the owner's name are optional here, so
 * figures can be asked for before they are known.
 */
export interface HireFigures {
  hirePaise: number
  extraPaise: number
  advancePaise: number
  /** Who hires the lorry. */
  payer: TdsPayer
  ownerKind: OwnerKind
  /** Up to ten lorries, and the PAN is known: no tax is kept back. */
  declared194C6: boolean
  ownerName?: string
  ownerPan?: string
  vehicleId?: string
}

/**
 * Narrows the quote's figures for a real bill: vehicleId and ownerName become required, while the
 * bank and UPI details stay optional. A full bill body can therefore be passed to fleetHireQuote
 * too.
 */
export interface HireBillBody extends HireFigures {
  vehicleId: string
  ownerName: string
  tripId?: string
  upiId?: string
  bankName?: string
  bankAccountNo?: string
  bankIfsc?: string
}

/**
 * Takes no key, unlike addFleetHireBill, and answers with a HireQuote that has to be followed by
 * that call to make a bill.
 */
export const fleetHireQuote = (body: HireFigures): Promise<HireQuote> =>
  api.ask('/fleet/hire-quote', body)

export const listFleetHireBills = (filters: Filters = {}): Promise<Listed<HireBill>> =>
  api.get(filtered('/fleet/hire-bills', filters))

export const addFleetHireBill = (body: HireBillBody, keyed: Keyed): Promise<HireBill> =>
  api.post('/fleet/hire-bills', body, keyed)

/**
 * Names which part is paid, not how much, so the caller has no say in the amount here.
 */
export const payFleetHire = (
  id: string,
  body: { part: 'ADVANCE' | 'BALANCE'; mode: PayMode },
  keyed: Keyed,
): Promise<HireBill> => api.post(`/fleet/hire-bills/${id}/pay`, body, keyed)

export const cancelFleetHire = (id: string, reason: string, keyed: Keyed): Promise<HireBill> =>
  api.post(`/fleet/hire-bills/${id}/cancel`, { reason }, keyed)

/**
 * The dates may be passed as undefined and are then left out of the query, while `by` is required
 * and so is sent.
 */
export const fleetProfit = (query: {
  by: 'vehicle' | 'route' | 'driver'
  from?: string | undefined
  to?: string | undefined
}): Promise<FleetProfitReport> => api.get(filtered('/fleet/reports/profit', query))

export const toPayDue = (filters: Filters = {}): Promise<ToPayDueList> =>
  api.get(filtered('/fleet/to-pay/due', filters))

export const lrCollections = (lrId: string): Promise<LrToPaySheet> =>
  api.get(`/fleet/to-pay/lr/${lrId}`)

export interface CollectBody {
  lrId: string
  amountPaise: number
  mode: PayMode
  collectedByName?: string
  receivedFrom?: string
}

/**
 * The answer is the collection with cashWarning beside it, so a caller can warn after the money is
 * recorded.
 */
export const collectToPay = (
  body: CollectBody,
  keyed: Keyed,
): Promise<ToPayCollection & { cashWarning: boolean }> =>
  api.post('/fleet/to-pay/collect', body, keyed)

/**
 * Works on a collection that exists already: its id comes from an earlier collection, not from the
 * receipt.
 */
export const depositToPayCash = (collectionId: string, keyed: Keyed): Promise<ToPayCollection> =>
  api.post(`/fleet/to-pay/collections/${collectionId}/deposit`, {}, keyed)

/**
 * Five facts are enough to take a request; the rest can follow. The weight is a string although
 * the package count is a number, so convert it before doing sums.
 */
export interface PickupBody {
  source: PickupSource
  contactName: string
  fromPlace: string
  toPlace: string
  goodsDescription: string
  contactPhone?: string
  pickupAddress?: string
  packages?: number
  weightKg?: string
  pickupOn?: string
  consignorContactId?: string
  consigneeContactId?: string
}

/**
 * Without a status the filter is dropped, and the plain path is asked.
 */
export const listPickups = (status?: PickupStatus): Promise<Listed<PickupRequest>> =>
  api.get(filtered('/fleet/pickups', { status }))

export const addPickup = (body: PickupBody, keyed: Keyed): Promise<PickupRequest> =>
  api.post('/fleet/pickups', body, keyed)

export const confirmPickup = (
  id: string,
  body: { pickupOn?: string; vehicleNo?: string },
  keyed: Keyed,
): Promise<PickupRequest> => api.post(`/fleet/pickups/${id}/confirm`, body, keyed)

export const cancelPickup = (id: string, reason: string, keyed: Keyed): Promise<PickupRequest> =>
  api.post(`/fleet/pickups/${id}/cancel`, { reason }, keyed)

/**
 * What a receipt needs beyond the pickup itself. The two contact ids are for a request that lacks
 * them, and paidAtBookingMode goes with a payment basis of PAID.
 */
export interface ConvertBody {
  freightPaise: number
  paymentBasis: 'PAID' | 'TO_PAY' | 'TO_BE_BILLED'
  billTo: 'CONSIGNOR' | 'CONSIGNEE'
  gstPaidBy: 'CONSIGNOR' | 'CONSIGNEE' | 'TRANSPORTER'
  consignorContactId?: string
  consigneeContactId?: string
  paidAtBookingMode?: PayMode
}

/**
 * Answers with the pickup request, not the receipt; BookPickup reads the receipt's number from its
 * lrNumber.
 */
export const convertPickup = (
  id: string,
  body: ConvertBody,
  keyed: Keyed,
): Promise<PickupRequest> => api.post(`/fleet/pickups/${id}/convert`, body, keyed)

/**
 * The two filters are picked by name, so other fields on the object passed in do not reach the
 * query.
 */
export const listLrClaims = (filters: {
  status?: ClaimStatus | undefined
  lrId?: string | undefined
}): Promise<Listed<LrClaim> & { totals: ClaimTotals }> =>
  api.get(filtered('/fleet/claims', { status: filters.status, lrId: filters.lrId }))

export interface ClaimBody {
  lrId: string
  kind: ClaimKind
  claimant: LrClaim['claimant']
  description: string
  claimedPaise: number
  claimDate: string
}

export const addLrClaim = (body: ClaimBody, keyed: Keyed): Promise<LrClaim> =>
  api.post('/fleet/claims', body, keyed)

/**
 * OPEN is excluded, so closing cannot leave a claim open. The settlement fields are optional
 * because an outcome other than SETTLED has none to send.
 */
export interface CloseClaimBody {
  outcome: Exclude<ClaimStatus, 'OPEN'>
  note?: string
  settledPaise?: number
  settleMode?: SettleMode
  settledOn?: string
}

export const closeLrClaim = (id: string, body: CloseClaimBody, keyed: Keyed): Promise<LrClaim> =>
  api.post(`/fleet/claims/${id}/close`, body, keyed)

/**
 * One body serves each kind of upkeep, so the compiler asks just for the vehicle, kind, day and
 * title. It does not check that the other fields suit the kind.
 */
export interface UpkeepBody {
  vehicleId: string
  kind: UpkeepKind
  onDate: string
  title: string
  amountPaise?: number
  odometerKm?: number
  refNo?: string
  tyrePosition?: string
  litres?: string
  nextDueKm?: number
  nextDueOn?: string
  challanStatus?: ChallanStatus
  paidOn?: string
}

export const listUpkeep = (filters: {
  kind?: UpkeepKind | undefined
  vehicleId?: string | undefined
}): Promise<Listed<UpkeepEntry>> =>
  api.get(filtered('/fleet/upkeep', { kind: filters.kind, vehicleId: filters.vehicleId }))

export const upkeepSummary = (): Promise<Listed<UpkeepVehicle>> => api.get('/fleet/upkeep/summary')

export const addUpkeep = (body: UpkeepBody, keyed: Keyed): Promise<UpkeepEntry> =>
  api.post('/fleet/upkeep', body, keyed)

/**
 * The one change on offer is marking a challan paid, and the day of payment must come with it.
 */
export const editUpkeep = (
  id: string,
  change: { challanStatus: 'PAID'; paidOn: string },
  keyed: Keyed,
): Promise<UpkeepEntry> => api.patch(`/fleet/upkeep/${id}`, change, keyed)

/**
 * The answer is typed unknown, so callers should not read anything from it.
 */
export const removeUpkeep = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/fleet/upkeep/${id}`, keyed)

/** Reads a pasted statement, and keeps it once it is given a key. */
export const importUpkeep = (
  statement: { kind: 'TOLL' | 'FUEL'; csv: string },
  keyed: Keyed | null,
): Promise<UpkeepImportResult> =>
  keyed
    ? api.post('/fleet/upkeep/import', { ...statement, commit: true }, keyed)
    : api.ask('/fleet/upkeep/import', { ...statement, commit: false })

/**
 * Takes no id: a caller cannot ask for another driver's trips through it.
 */
export const myTrips = (): Promise<DriverTripSheet> => api.get('/fleet/my-trips')

export interface DeliveryBody {
  receiverName?: string
  remarks?: string
  /** Pictures as data URLs. */
  podPhoto?: string
  podSignature?: string
}

export const driverDeliver = (lrId: string, body: DeliveryBody, keyed: Keyed): Promise<unknown> =>
  api.post(`/fleet/my-trips/lrs/${lrId}/deliver`, body, keyed)
