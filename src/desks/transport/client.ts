import { allPages, type ListPage } from '#/net/allPages'
import { api, withQuery } from '#/net/client'
import { downloadSource } from '#/net/downloadSource'
import { beganWith, type Keyed } from '#/net/requestHeaders'
import type { DownloadSource } from '#/sell/issued/types'
import type { LorryReceipt, LorryReceiptBody, LrStatus, MoreWhy } from './rules/lorryReceipt'
import { lrFilterQuery, type LrFilters } from './rules/lrList'

interface LrQuery {
  /** One of the four, or "unbilled" for those that wait for a freight bill. */
  status?: string
  search?: string
  filters?: LrFilters
  /** Without one the whole list is read. */
  page?: number
  limit?: number
}

export function listLorryReceipts({
  status,
  search,
  filters = {},
  page,
  limit = 100,
}: LrQuery = {}): Promise<ListPage<LorryReceipt>> {
  const read = (at: number): Promise<ListPage<LorryReceipt>> =>
    api.get(
      withQuery('/consignment-notes', {
        status,
        search: search?.trim(),
        ...lrFilterQuery(filters),
        page: at,
        limit,
      }),
    )
  return page ? read(page) : allPages(read)
}

export interface LrSummary {
  bookedToday: number
  inTransit: number
  deliveredToday: number
  unbilled: { lrs: number; oldestDay?: string | null }
}

export const lrSummary = (): Promise<LrSummary> => api.get('/consignment-notes/summary')

export interface FreightServiceChoice {
  items: { id: string; name: string; sacCode?: string | null }[]
  /** None: the oldest one is used. */
  serviceItemId?: string | null
}

export const getFreightService = (): Promise<FreightServiceChoice> =>
  api.get('/consignment-notes/freight-service')

export const setFreightService = (
  serviceItemId: string | null,
  keyed: Keyed,
): Promise<FreightServiceChoice> =>
  api.post('/consignment-notes/freight-service', { serviceItemId }, keyed)

export const getLorryReceipt = (id: string): Promise<LorryReceipt> =>
  api.get(`/consignment-notes/${id}`)

export const createLorryReceipt = (body: LorryReceiptBody, keyed: Keyed): Promise<LorryReceipt> =>
  api.post('/consignment-notes', body, keyed)

/** `began` is the version that the form began with: another device's change is not undone unseen. */
export const updateLorryReceipt = (
  id: string,
  body: LorryReceiptBody & { moreWhy?: MoreWhy },
  keyed: Keyed,
  began?: string,
): Promise<LorryReceipt> => api.patch(`/consignment-notes/${id}`, body, beganWith(began, keyed))

export interface LrMove {
  /** A day, or a moment such as "2026-12-01T09:30:00+05:30". */
  at?: string
  receiverName?: string
  remarks?: string
  place?: string
  /** Images as data URLs. */
  podPhoto?: string | null
  podSignature?: string | null
}

export function setLorryReceiptStatus(
  id: string,
  status: LrStatus,
  reason: string | undefined,
  { at, receiverName, remarks, place, podPhoto, podSignature }: LrMove = {},
  keyed: Keyed,
): Promise<LorryReceipt> {
  const said = { reason, at, receiverName, remarks, place, podPhoto, podSignature }
  const given = Object.entries(said).flatMap(([key, text]) => {
    const value = text?.trim()
    return value ? [[key, value] as const] : []
  })
  return api.post(
    `/consignment-notes/${id}/status`,
    { status, ...Object.fromEntries(given) },
    keyed,
  )
}

export interface LrPod {
  podPhoto?: string | null
  podSignature?: string | null
  receiverName?: string
}

/** The proof of delivery of goods that are there already: null takes a picture off. */
export const setLorryReceiptPod = (id: string, body: LrPod, keyed: Keyed): Promise<LorryReceipt> =>
  api.post(`/consignment-notes/${id}/pod`, body, keyed)

export const makeFreightBill = (
  ids: readonly string[],
  keyed: Keyed,
): Promise<{ invoiceId: string }> => api.post('/consignment-notes/freight-bill', { ids }, keyed)

export const setLorryReceiptEway = (
  id: string,
  ewayBillNo: string | null,
  keyed: Keyed,
): Promise<LorryReceipt> => api.post(`/consignment-notes/${id}/eway`, { ewayBillNo }, keyed)

export interface TruckSheet {
  vehicleNo: string
  count: number
  packages: number
  weightKg: string
  valuePaise: number
  valueUnknown: number
  lrs: { number: string; ewayBillNo?: string | null }[]
  /** They go from one place of a state to another, and are not in the value: each state has its own limit. */
  stateRuleCheck?: string[]
  /** The goods need an e-way bill together, and some have none. */
  warning: boolean
  withoutEway: string[]
}

export const listTruckSheets = (): Promise<{ trucks: TruckSheet[]; noVehicle: number }> =>
  api.get('/consignment-notes/truck-sheets')

const sourceOf = (path: string): Promise<DownloadSource> =>
  downloadSource(`/consignment-notes/${path}`)

export const truckSheetPdfSource = (vehicleNo: string): Promise<DownloadSource> =>
  sourceOf(`truck-sheets/pdf?vehicleNo=${encodeURIComponent(vehicleNo)}`)

export const lorryReceiptLink = (id: string): Promise<{ url: string }> =>
  api.ask(`/consignment-notes/${id}/link`, {})

export const lorryReceiptLabelSource = (id: string, paper = 'LABEL'): Promise<DownloadSource> =>
  sourceOf(`${id}/labels?paper=${paper}`)

export const lorryReceiptPdfSource = (
  id: string,
  copies?: number,
  size = 'A4',
): Promise<DownloadSource> =>
  sourceOf(withQuery(`${id}/pdf`, { size, copies: copies && copies > 1 ? copies : null }))

export interface LrBranch {
  id: string
  name: string
  /** Part of the numbers that it gives. */
  code: string
  address?: string | null
  isActive: boolean
}

export const listLrBranches = (): Promise<{ items: LrBranch[] }> =>
  api.get('/consignment-notes/branches')

export const addLrBranch = (
  branch: Pick<LrBranch, 'name' | 'code'> & { address?: string },
  keyed: Keyed,
): Promise<LrBranch> => api.post('/consignment-notes/branches', branch, keyed)

export const editLrBranch = (
  id: string,
  change: Partial<Omit<LrBranch, 'id'>>,
  keyed: Keyed,
): Promise<LrBranch> => api.patch(`/consignment-notes/branches/${id}`, change, keyed)

export interface LrBranchRow {
  /** Missing for receipts that the head office has booked. */
  branchId?: string | null
  name?: string | null
  code?: string | null
  bookedCount: number
  bookedPaise: number
  deliverCount: number
  deliverPaise: number
  deliveredCount: number
  toPayPaise: number
}

export const lrBranchReport = (range: {
  from?: string
  to?: string
}): Promise<{ items: LrBranchRow[] }> =>
  api.get(withQuery('/consignment-notes/branch-report', { from: range.from, to: range.to }))
