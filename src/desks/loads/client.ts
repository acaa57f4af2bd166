/*
 * Holds the typed calls to the manufacturing endpoints for truck loads, their brokers, mill
 * weighing slips and grinding jobs. Reads go through api.get, with any filters added by withQuery;
 * writes go through api.post and pass on the Keyed value that the caller supplies. Printable
 * papers are not fetched here: their path is handed to paperSource. Amounts are in paise,
 * quantities are text and shares are in basis points, and nothing is calculated on this side. The
 * interfaces describe the expected answers and vanish at run time, so they check nothing that
 * arrives.
 */
import type { DayRange } from '#/books/reports/rules/dayRange'
import type { MadeBill } from '#/desks/kit/BillButton'
import { paperSource } from '#/net/downloadSource'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/** Quantities are text with three decimals, as the server writes them: "12.500". */
type Qty = string

/**
 * The load screens ask whether a kind is TILES and treat anything else as chemicals, so a third
 * kind would get the chemical wording and boxes until those branches are extended.
 */
export type LoadKind = 'TILES' | 'CHEMICALS'
export type PackKind = 'CARTON' | 'PALLET' | 'DRUM' | 'BAG' | 'BOX'

/** Of a load, or of a truck on a day. */
export interface LoadTotals {
  /**
   * A count that is left out means the same as zero to totalsText, which skips it.
   */
  cartons?: number
  pallets?: number
  drums?: number
  bags?: number
  boxes?: number
  /** Null while not all of it has a rate. */
  valuePaise: number | null
}

export interface MfgLoadLine {
  id: string
  productName: string
  quantity: Qty
  unit?: string | null
  shade?: string | null
  calibre?: string | null
  grade?: string | null
  batchNo?: string | null
  packKind?: PackKind | null
  packCount?: number | null
  palletCount?: number | null
  packSize?: string | null
  /**
   * Null means that there is no value to show, which is different from a value of zero paise.
   */
  valuePaise: number | null
}

export interface MfgLoad {
  id: string
  number: string
  kind: LoadKind
  customerName: string
  loadedOn: string
  truckNo?: string | null
  totals: LoadTotals
  status: 'OPEN' | 'DISPATCHED' | 'CANCELLED'
  certificateNo?: string | null
  hazardNote?: string | null
}

/**
 * Creating, dispatching and cancelling answer with this same full shape as getLoad, so a caller
 * can show the result of a write without another read.
 */
export interface LoadDetail extends MfgLoad {
  driverName?: string | null
  /** The challan with which it left, and the bill of that. */
  challanId?: string | null
  invoiceId?: string | null
  challanNumber?: string | null
  ewayBillNumber?: string | null
  safetySheetRef?: string | null
  notes?: string | null
  brokerName?: string | null
  brokerBps?: number | null
  /** Null while a line has no rate. */
  commissionPaise?: number | null
  brokerPaidOn?: string | null
  cancelReason?: string | null
  lines: readonly MfgLoadLine[]
}

export interface TruckDay {
  day: string
  truckNo: string
  driverName?: string | null
  totals: LoadTotals
  loads: readonly Pick<MfgLoad, 'id' | 'number' | 'customerName'>[]
}

/**
 * The amounts arrive worked out. takenOffPaise is already off duePaise, so a screen may mention it
 * but must not subtract it again.
 */
export interface BrokerDue {
  brokerContactId: string
  broker: string
  commissionPaise: number
  duePaise: number
  /** What of earlier months he has too much, since goods came back: it is off `duePaise`. */
  takenOffPaise?: number
  /** Loads without all their rates: nobody can say what is due for them. */
  unpricedLoads: number
  rows: readonly {
    id: string
    number: string
    on: string
    customerName: string
    basePaise: number | null
    /**
     * Basis points, hundredths of a percent: 150 on a base of 1000000 paise is 1.5%, or 15000
     * paise.
     */
    bps: number
    commissionPaise: number | null
    paidOn?: string | null
    /** It came back after the broker was paid. */
    isBack?: boolean
  }[]
}

export interface BrokerMonth {
  month: string
  totalCommissionPaise: number
  totalDuePaise: number
  items: readonly BrokerDue[]
}

/**
 * What is unknown is left out here, whereas the answers may also carry null. A line without
 * ratePaise is accepted by the type, and that is how a load comes to have no commission yet.
 */
export interface LoadBody {
  kind: LoadKind
  contactId: string
  loadedOn: string
  brokerContactId?: string
  brokerBps?: number
  truckNo?: string
  driverName?: string
  certificateNo?: string
  safetySheetRef?: string
  hazardNote?: string
  ewayBillNumber?: string
  notes?: string
  lines: readonly {
    productId: string
    quantity: string
    ratePaise?: number
    shade?: string
    calibre?: string
    grade?: string
    batchNo?: string
    packKind?: PackKind
    packCount?: number
    palletCount?: number
    packSize?: string
  }[]
}

/**
 * Either weight may be missing, since a slip can be opened with one weighing and completed by
 * weighSlip. That call sends just the kilograms, so `next` is what tells a screen which weighing
 * it is asking for.
 */
export interface MillSlip {
  id: string
  number: string
  vehicleNo: string
  direction: 'IN' | 'OUT'
  status: 'OPEN' | 'DONE' | 'CANCELLED'
  weighedOn: string
  partyName?: string | null
  material: string
  grossKg?: Qty | null
  tareKg?: Qty | null
  netKg?: Qty | null
  quintals?: Qty | null
  bags?: number | null
  /** The weighing still to take. */
  next?: 'GROSS' | 'TARE' | null
}

export interface SlipList {
  items: readonly MillSlip[]
  /** Of the complete slips listed. */
  inKg: Qty
  /**
   * This is text like inKg, so the two cannot be summed with a plus sign: '12.500' + '3.000' gives
   * '12.5003.000'.
   */
  outKg: Qty
}

export interface SlipBody {
  direction: 'IN' | 'OUT'
  vehicleNo: string
  material: string
  weighedOn: string
  contactId?: string
  partyName?: string
  bagKg?: string
  grossKg?: string
  tareKg?: string
}

/**
 * The steps allowed from a given job come with it in `next`, so a screen need not work out the
 * order of these statuses itself.
 */
export type GrindStatus = 'RECEIVED' | 'READY' | 'DELIVERED' | 'CANCELLED'

export interface GrindJob {
  id: string
  number: string
  customerName: string
  status: GrindStatus
  grain: string
  receivedOn: string
  dueOn?: string | null
  receivedKg: Qty
  ratePerKgPaise: number
  feePaise: number
  returnedKg?: Qty | null
  /** What it may become now. */
  next: readonly GrindStatus[]
  invoiceId?: string | null
  /** Its fee is on no issued bill. */
  isToBill?: boolean
}

/**
 * The count and the fee total come with the rows as separate figures, so they need not be added up
 * from `items`.
 */
export interface GrindList {
  items: readonly GrindJob[]
  openCount: number
  feeToBillPaise: number
}

export interface GrindBody {
  contactId: string
  grain: string
  receivedKg: string
  ratePerKgPaise: number
  receivedOn: string
  dueOn?: string
}

/** What came out of an item's runs, as a share of what went in. */
export interface RecoveryRow {
  productId: string
  productName: string
  runs: number
  mixedUnits: boolean
  inputKg: Qty
  outputKg: Qty
  unit: string
  /**
   * Output as a share of input in basis points: 900 kg out of 1000 kg is 9000, or 90%. Null means
   * there is no share to give and should not be shown as 0%.
   */
  outputBps: number | null
  byproductKg: Qty
  byproductBps: number | null
  lossKg: Qty
  lossBps: number | null
  exceeds: boolean
  byproducts: readonly { name: string; quantity: Qty }[]
  list: readonly {
    id: string
    number: string
    producedOn: string
    inputKg: Qty
    outputKg: Qty
    outputBps: number | null
  }[]
}

/**
 * For answers that carry rows and nothing else. Lists with totals have a type of their own, such
 * as SlipList or BrokerMonth.
 */
interface List<Row> {
  items: readonly Row[]
}

// Truck loads of tiles and chemicals

const loadPath = (id: string, more = ''): string =>
  `/manufacturing/loads/${encodeURIComponent(id)}${more}`

/**
 * The filter is the text 'true' or absent, as it travels in the query string; there is no 'false'
 * to ask for the loads without hazardous goods.
 */
export const listLoads = (asked: {
  kind: LoadKind
  hazardous?: 'true' | undefined
}): Promise<List<MfgLoad>> => api.get(withQuery('/manufacturing/loads', asked))

export const getLoad = (id: string): Promise<LoadDetail> => api.get(loadPath(id))

export const createLoad = (load: LoadBody, keyed: Keyed): Promise<LoadDetail> =>
  api.post('/manufacturing/loads', load, keyed)

/**
 * The body is empty because the id in the path already says everything the request needs.
 */
export const dispatchLoad = (id: string, keyed: Keyed): Promise<LoadDetail> =>
  api.post(loadPath(id, '/dispatch'), {}, keyed)

export const cancelLoad = (id: string, reason: string, keyed: Keyed): Promise<LoadDetail> =>
  api.post(loadPath(id, '/cancel'), { reason }, keyed)

/**
 * Taking the range apart sends just its two days, even if the caller's object has further fields.
 */
export const loadTrucks = (kind: LoadKind, { from, to }: DayRange): Promise<List<TruckDay>> =>
  api.get(withQuery('/manufacturing/loads/trucks', { kind, from, to }))

/**
 * The month is text such as '2026-04'. It is not checked here; the brokers screen does that before
 * it calls.
 */
export const loadBrokers = (month: string): Promise<BrokerMonth> =>
  api.get(withQuery('/manufacturing/loads/brokers', { month }))

/**
 * The answer is the whole month again, not just the broker who was paid, so the totals come back
 * together with the changed row.
 */
export const markBrokerPaid = (
  /** With what was read as due: another load may have left since. */
  asked: { month: string; brokerContactId: string; duePaise: number },
  keyed: Keyed,
): Promise<BrokerMonth> => api.post('/manufacturing/loads/brokers/paid', asked, keyed)

export const loadPdfSource = (id: string) => paperSource(loadPath(id, '/pdf'))

// The mill

const slipPath = (id: string, more: string): string =>
  `/manufacturing/mill/slips/${encodeURIComponent(id)}${more}`
/**
 * Encoding keeps an id within one path segment: 'a/b' becomes 'a%2Fb' and cannot change which
 * endpoint is reached.
 */
const grindPath = (id: string, more: string): string =>
  `/manufacturing/mill/grinds/${encodeURIComponent(id)}${more}`

export const listSlips = (direction?: 'IN' | 'OUT'): Promise<SlipList> =>
  api.get(withQuery('/manufacturing/mill/slips', { direction }))

export const createSlip = (slip: SlipBody, keyed: Keyed): Promise<MillSlip> =>
  api.post('/manufacturing/mill/slips', slip, keyed)

/** The second weighing. */
export const weighSlip = (id: string, kg: string, keyed: Keyed): Promise<MillSlip> =>
  api.post(slipPath(id, '/weigh'), { kg }, keyed)

export const cancelSlip = (id: string, reason: string, keyed: Keyed): Promise<MillSlip> =>
  api.post(slipPath(id, '/cancel'), { reason }, keyed)

export const slipPdfSource = (id: string) => paperSource(slipPath(id, '/pdf'))

export const millRecovery = ({ from, to }: DayRange): Promise<List<RecoveryRow>> =>
  api.get(withQuery('/manufacturing/mill/recovery', { from, to }))

export const listGrinds = (): Promise<GrindList> => api.get('/manufacturing/mill/grinds')

export const createGrind = (job: GrindBody, keyed: Keyed): Promise<GrindJob> =>
  api.post('/manufacturing/mill/grinds', job, keyed)

/**
 * The type leaves returnedKg and reason optional for each status, so the compiler will not tell a
 * caller when one of them is needed.
 */
export const setGrindStatus = (
  id: string,
  next: { status: GrindStatus; returnedKg?: string; reason?: string },
  keyed: Keyed,
): Promise<GrindJob> => api.post(grindPath(id, '/status'), next, keyed)

/**
 * Unlike the other grinding writes this answers with the bill, not the job, so a job the caller
 * already holds still has its old invoiceId until it is read again.
 */
export const billGrind = (id: string, keyed: Keyed): Promise<MadeBill> =>
  api.post(grindPath(id, '/bill'), {}, keyed)

/** The fee is on a bill that somebody typed. */
export const grindWasBilled = (id: string, keyed: Keyed): Promise<GrindJob> =>
  api.post(grindPath(id, '/billed'), {}, keyed)

export const grindPdfSource = (id: string) => paperSource(grindPath(id, '/pdf'))
