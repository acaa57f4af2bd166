/*
 * Describes job-work challans as the server sends and takes them, and wraps each request in one
 * function. A challan is made first; entries are then added to it or voided, and the ITC-04
 * figures are read for a period. Writing calls take a Keyed value, while reading calls do not.
 * Quantities travel as text and money as whole paise, so neither goes through rounding here.
 */
import { api, withQuery } from '#/net/client'
import { downloadSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type { MadeBill } from '#/desks/kit/BillButton'
import type { GoodsKind } from './rules/goodsKinds'

/** Quantities are text with three decimals, as the server writes them: "12.500". */
type Qty = string

/** Goods sent to a job worker, or received to be worked on. */
export type Direction = 'OUT' | 'IN'
export type ChallanStatus = 'OPEN' | 'CLOSED' | 'CANCELLED'
/**
 * RETURNED serves both directions; what the user reads for it depends on the direction of the
 * challan.
 */
export type EntryKind = 'RETURNED' | 'WASTE' | 'SOLD'

/**
 * The short form for lists. The detail extends it, so a field added here is expected in both
 * answers.
 */
export interface JwChallan {
  id: string
  number: string
  workerName: string
  direction: Direction
  process?: string | null
  sentOn: string
  /** None for goods that may stay out for ever. */
  dueOn?: string | null
  stillOut: Qty
  status: ChallanStatus
  overdue: boolean
  dueSoon: boolean
  daysLeft?: number | null
}

/**
 * The counts come from the server beside the items and are not worked out from them here.
 */
export interface JwChallanList {
  overdueCount: number
  dueSoonCount: number
  items: readonly JwChallan[]
}

/**
 * One kind of goods on the challan, with the running totals of its entries. Of 340 sent with 215
 * returned and nothing else entered, left is 125.
 */
export interface JwLine {
  id: string
  /** None for goods that are no item of the shop. */
  productId?: string | null
  description: string
  quantity: Qty
  unit: string
  hsn?: string | null
  /**
   * In paise: 1,250.50 rupees is 125050.
   */
  valuePaise: number
  returned: Qty
  waste: Qty
  sold: Qty
  left: Qty
}

/**
 * A movement against one line, tied to it by lineId.
 */
export interface JwEntry {
  id: string
  lineId: string
  kind: EntryKind
  quantity: Qty
  returnedOn: string
  /**
   * A voided entry stays in the list, so whoever goes through the entries has to test this.
   */
  voided: boolean
  /** Of goods that were sold there. */
  invoiceId?: string | null
}

export interface JwChallanDetail extends JwChallan {
  /** The job worker, or the owner of the goods. Missing in what an older server told. */
  contactId?: string
  goodsKind: GoodsKind
  extendedTo?: string | null
  extendReason?: string | null
  deemedSupply?: { note: string } | null
  ewayNeeded: boolean
  ewayBillNumber?: string | null
  workerUnregistered: boolean
  declaredPlace: boolean
  vehicleNo?: string | null
  notes?: string | null
  cancelReason?: string | null
  lines: readonly JwLine[]
  entries: readonly JwEntry[]
}

/**
 * What is sent for a new line. The totals and the id are absent, as they appear only in answers.
 */
export interface JwLineBody {
  productId?: string
  description: string
  hsn?: string
  unit: string
  quantity: string
  valuePaise: number
}

/**
 * Optional fields are left out when there is nothing to say; null, which answers may hold, is not
 * accepted by this type.
 */
export interface JwChallanBody {
  direction: Direction
  contactId: string
  goodsKind: GoodsKind
  process?: string
  sentOn: string
  vehicleNo?: string
  ewayBillNumber?: string
  notes?: string
  /**
   * Either true or absent; there is no way to send false.
   */
  declaredPlace?: true
  lines: readonly JwLineBody[]
}

/**
 * One shape for all four tables of the return, which is why fields that not every row has are
 * optional.
 */
export interface Itc04Row {
  challanNumber: string
  jobWorker: string
  challanDate: string
  description: string
  /** Lost in the process. */
  lossOrWaste?: boolean
  hsn?: string | null
  quantity: Qty
  unit: string
  entryDate?: string | null
  valuePaise?: number
}

export type Itc04Period = 'H1' | 'H2' | 'YEAR'

export interface Itc04Filter {
  /** "2025-26" */
  fy: string
  period: Itc04Period
}

/**
 * The days from and to that the figures cover come with the answer, so the screen need not work
 * them out from the year and the half.
 */
export interface Itc04Data {
  rule: string
  from: string
  to: string
  dueBy: string
  totals: { sentValuePaise: number; notBackValuePaise: number }
  reviewNote?: string | null
  table4Sent: readonly Itc04Row[]
  table5aReceivedBack: readonly Itc04Row[]
  table5cSuppliedFromJobWorker: readonly Itc04Row[]
  notBackAtPeriodEnd: readonly Itc04Row[]
}

export const listJwChallans = (status?: ChallanStatus): Promise<JwChallanList> =>
  api.get(withQuery('/manufacturing/jobwork', { status }))

export const getJwChallan = (id: string): Promise<JwChallanDetail> =>
  api.get(`/manufacturing/jobwork/${id}`)

/**
 * Answers with the whole new challan, id included, so a caller can go straight to its page.
 */
export const createJwChallan = (challan: JwChallanBody, keyed: Keyed): Promise<JwChallanDetail> =>
  api.post('/manufacturing/jobwork', challan, keyed)

/**
 * Takes just the four fields that a user decides; id and voided belong to the answer. The challan
 * comes back in full with its new totals.
 */
export const addJwEntry = (
  challanId: string,
  entry: Pick<JwEntry, 'lineId' | 'kind' | 'quantity' | 'returnedOn'>,
  keyed: Keyed,
): Promise<JwChallanDetail> => api.post(`/manufacturing/jobwork/${challanId}/entries`, entry, keyed)

/**
 * Unlike addJwEntry this gives no typed challan back, so the caller has to read it again to see
 * the new totals.
 */
export const voidJwEntry = (
  challanId: string,
  entryId: string,
  reason: string,
  keyed: Keyed,
): Promise<unknown> =>
  api.post(`/manufacturing/jobwork/${challanId}/entries/${entryId}/void`, { reason }, keyed)

/**
 * For an entry of goods sold at the job worker's. The price may be left out, but the customer may
 * not.
 */
export const billJwSale = (
  challanId: string,
  entryId: string,
  sale: { contactId: string; unitPricePaise?: number },
  keyed: Keyed,
): Promise<MadeBill> =>
  api.post(`/manufacturing/jobwork/${challanId}/entries/${entryId}/bill`, sale, keyed)

export const declareJwPlace = (challanId: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/manufacturing/jobwork/${challanId}/declare-place`, {}, keyed)

/**
 * The new day and the reason go together; neither can be sent alone.
 */
export const extendJwDue = (
  challanId: string,
  move: { newDueOn: string; reason: string },
  keyed: Keyed,
): Promise<unknown> => api.post(`/manufacturing/jobwork/${challanId}/extend`, move, keyed)

export const cancelJwChallan = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/manufacturing/jobwork/${id}/cancel`, { reason }, keyed)

export const itc04 = ({ fy, period }: Itc04Filter): Promise<Itc04Data> =>
  api.get(withQuery('/manufacturing/jobwork/itc04', { fy, period }))

/**
 * Gives a source for the download and not the bytes; ChallanPage hands it over as a function, so
 * it is made only when called.
 */
export const jwChallanPdfSource = (challanId: string) =>
  downloadSource(`/manufacturing/jobwork/${challanId}/pdf`)

/**
 * Takes the same filter as itc04, so that the file and the screen can cover the same period.
 */
export const itc04CsvSource = ({ fy, period }: Itc04Filter) =>
  downloadSource(withQuery('/manufacturing/jobwork/itc04/csv', { fy, period }))
