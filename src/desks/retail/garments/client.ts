/*
 * Makes the HTTP calls for garment wholesale: settings, bundles, cloth rolls, agents, bales and
 * lorry receipts. Reads put their filter in the query, file exports add a format and the current
 * language and return bytes, and each change passes its `Keyed` argument on to the request.
 * Bundles, agents and bales are written through `saved`, which picks between creating and
 * replacing by whether the id is null. No state is kept between calls.
 */
import type { PaidCommission } from '#/desks/kit/rules/paidCommission'
import type { DayRange } from '#/books/reports/rules/dayRange'
import type { FileFormat } from '#/books/reports/rules/reportTable'
import { getLang } from '#/i18n/tr'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type {
  AgentCommissionRow,
  AgentOutstanding,
  AgentPayout,
  Bale,
  BaleLine,
  BaleStatus,
  BundleLine,
  ClothRoll,
  GarmentAgent,
  GarmentBundle,
  GodownDispatchRow,
  LrBook,
  RollSummary,
  UnitKind,
  WholesaleSettings,
} from './types'

/**
 * The bale screens and PaySheet write these paths out in full in their `sends` texts, so a change
 * here has to be made there too.
 */
const BASE = '/garments/wholesale'

/** A list of its own, whole. */
type List<Item> = Promise<{ items: readonly Item[] }>

/** What replaces a record, or makes a new one where there is none yet. */
const saved = (list: string, body: object, id: string | null, keyed: Keyed): Promise<unknown> =>
  id === null
    ? api.post(`${BASE}/${list}`, body, keyed)
    : api.put(`${BASE}/${list}/${id}`, body, keyed)

export const getWholesaleSettings = (): Promise<WholesaleSettings> => api.get(`${BASE}/settings`)

/**
 * Takes the settings as a whole, not just the fields that changed, and gives back settings of the
 * same shape.
 */
export const saveWholesaleSettings = (
  settings: WholesaleSettings,
  keyed: Keyed,
): Promise<WholesaleSettings> => api.put(`${BASE}/settings`, settings, keyed)

export interface BundleBody {
  kind: GarmentBundle['kind']
  name: string
  /** The article whose sizes a pack holds. */
  parentProductId?: string
  /**
   * Only the product and the quantity of each line are part of the body, though BundleLine, which
   * expandBundle returns, is the wider type.
   */
  lines: readonly Pick<BundleLine, 'productId' | 'quantity'>[]
}

export const listBundles = (): List<GarmentBundle> => api.get(`${BASE}/bundles`)

export const saveBundle = (body: BundleBody, id: string | null, keyed: Keyed): Promise<unknown> =>
  saved('bundles', body, id, keyed)

export const deleteBundle = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`${BASE}/bundles/${id}`, keyed)

/** The pieces of each size or part in so many packs. */
export const expandBundle = (
  id: string,
  packs: number,
): Promise<{ lines: readonly BundleLine[] }> =>
  api.get(withQuery(`${BASE}/bundles/${id}/expand`, { packs }))

/**
 * The status is required here, whereas listBales lets it be left out.
 */
export interface RollFilter {
  status: ClothRoll['status']
  /** A roll number, a shade or a lot. */
  q?: string
}

export const listRolls = (
  filter: RollFilter,
): Promise<{ summary: readonly RollSummary[]; items: readonly ClothRoll[] }> =>
  api.get(withQuery(`${BASE}/rolls`, { ...filter }))

/**
 * One receipt of cloth: the product and the supplier hold for all the rolls in it, while shade and
 * dye lot are given roll by roll. Cloth of two products takes two calls.
 */
export interface ReceivedRolls {
  /** The cloth that is on them. */
  productId: string
  supplierName?: string
  rolls: readonly {
    rollNo: string
    /**
     * Lengths travel as text, here and in cutRoll and Cut, so this client does no arithmetic or
     * rounding on them.
     */
    length: string
    unitKind: UnitKind
    shade?: string
    dyeLot?: string
  }[]
}

export const receiveRolls = (body: ReceivedRolls, keyed: Keyed): Promise<unknown> =>
  api.post(`${BASE}/rolls`, body, keyed)

/** A cut in metres: as measured, as the shop's rule counts it, and what it leaves. */
export interface Cut {
  measured: string
  debited: string
  remaining: string
}

/**
 * The caller sends only the length. What was debited and what remains have to be read from the
 * answer, not worked out from the length, because the debited figure can differ from the measured
 * one.
 */
export const cutRoll = (id: string, body: { length: string }, keyed: Keyed): Promise<Cut> =>
  api.post(`${BASE}/rolls/${id}/cut`, body, keyed)

export const deleteRoll = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`${BASE}/rolls/${id}`, keyed)

/** With the rate that a new agent begins with. */
export const listGarmentAgents = (): Promise<{
  items: readonly GarmentAgent[]
  defaultRateBps: number
}> => api.get(`${BASE}/agents`)

/**
 * The body has no id because an existing agent is named in the path; null in `id` makes a new one.
 */
export const saveGarmentAgent = (
  body: Omit<GarmentAgent, 'id'>,
  id: string | null,
  keyed: Keyed,
): Promise<unknown> => saved('agents', body, id, keyed)

export const deleteGarmentAgent = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`${BASE}/agents/${id}`, keyed)

export const getAgentReport = (
  range: DayRange,
): Promise<{
  items: readonly AgentCommissionRow[]
  totalCommissionPaise: number
  totalDuePaise: number
}> => api.get(withQuery(`${BASE}/agents/report`, { ...range }))

/** What is still to come for bills that an agent brought. */
export const getAgentOutstanding = (): Promise<{
  items: readonly AgentOutstanding[]
  totalOutstandingPaise: number
}> => api.get(`${BASE}/agents/outstanding`)

/**
 * The agent's id goes in the body and not in the path, unlike in deleteGarmentAgent. PaySheet adds
 * it to what the payment form supplies.
 */
export const payGarmentAgent = (
  body: PaidCommission & { agentId: string },
  keyed: Keyed,
): Promise<{ amountPaise: number }> => api.post(`${BASE}/agents/pay`, body, keyed)

export const listAgentPayouts = (): List<AgentPayout> => api.get(`${BASE}/agents/payouts`)

/**
 * One path serves both views and `view` tells them apart. The range is sent with either, although
 * getAgentOutstanding, the list on screen, takes none.
 */
export const exportAgentReport = (
  view: 'summary' | 'outstanding',
  range: DayRange,
  format: FileFormat,
): Promise<Uint8Array> =>
  api.getBytes(withQuery(`${BASE}/agents/export`, { ...range, view, format, lang: getLang() }))

/**
 * OPEN is sent as it stands; nothing here translates it into bale statuses.
 */
export const listBales = (filter: { status?: BaleStatus | 'OPEN' }): List<Bale> =>
  api.get(withQuery(`${BASE}/bales`, filter))

/**
 * Only the lines are required. BaleForm leaves the other fields out when they have no value, so
 * they are absent and not null.
 */
export interface BaleBody {
  contactId?: string
  invoiceId?: string
  godownId?: string
  notes?: string
  lines: readonly BaleLine[]
}

export const saveBale = (body: BaleBody, id: string | null, keyed: Keyed): Promise<unknown> =>
  saved('bales', body, id, keyed)

/**
 * Neither this nor deliverBale looks at the bale's status; BaleMenu decides when each is offered,
 * PACKED for this one and DISPATCHED for the other.
 */
export const cancelBale = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`${BASE}/bales/${id}`, keyed)

/**
 * The path says everything, so the body is an empty object; it still has to be there, as the key
 * is the third argument.
 */
export const deliverBale = (id: string, keyed: Keyed): Promise<unknown> =>
  api.post(`${BASE}/bales/${id}/delivered`, {}, keyed)

export interface BaleDispatch {
  baleIds: readonly string[]
  /** The number of the lorry receipt that all of them travel on. */
  lrNo: string
  /**
   * Optional in this type, though the DISPATCH rules of the sending form require it.
   */
  transporterName?: string
  vehicleNo?: string
  godownId?: string
}

export const dispatchBales = (body: BaleDispatch, keyed: Keyed): Promise<unknown> =>
  api.post(`${BASE}/bales/dispatch`, body, keyed)

export const exportPackingList = (id: string, format: FileFormat): Promise<Uint8Array> =>
  api.getBytes(withQuery(`${BASE}/bales/${id}/packing-list`, { format, lang: getLang() }))

/**
 * An empty range puts no days in the query; SendForm calls it that way to get the transporters
 * that come with the book.
 */
export const getLrBook = (range: DayRange, transporter?: string): Promise<LrBook> =>
  api.get(withQuery(`${BASE}/lr-book`, { ...range, transporter }))

/**
 * Takes the range alone, so a book narrowed to one transporter has no matching export here.
 */
export const exportLrBook = (range: DayRange, format: FileFormat): Promise<Uint8Array> =>
  api.getBytes(withQuery(`${BASE}/lr-book/export`, { ...range, format, lang: getLang() }))

export const getDispatchByGodown = (range: DayRange): List<GodownDispatchRow> =>
  api.get(withQuery(`${BASE}/dispatch-by-godown`, { ...range }))

/** The newest bills of a buyer: an issued one can go with a bale. */
export const listBuyerBills = (
  contactId: string,
): List<{ id: string; invoiceNumber: string | null; status: string }> =>
  api.get(withQuery('/invoices', { page: 1, limit: 30, contactId }))
