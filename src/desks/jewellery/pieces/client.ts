/*
 * Types and calls for the jeweller's server records: hallmark batches, the HUID register, approval
 * memos, loose stones and stock-takes. Each function is one request and keeps nothing. Calls that
 * change a record take a `keyed` argument and pass it on to the request; reads and the stock-take
 * check do not. Money goes out as text in rupees (`Rs`) and comes back as a number in paise, while
 * weights are text in both directions.
 */
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/** A piece that leaves the shop, by its tag or as it was written down. */
export type SentPiece = { tagId: string } | { description: string; purity?: string; netG: string }

/**
 * A batch as the server reports it. Its pieces are settled one by one, so a SENT batch may hold
 * passed and rejected pieces beside pending ones.
 */
export interface HallmarkBatch {
  id: string
  number: string
  centre: string
  sentOn: string
  /**
   * In paise for the batch, whereas NewBatch takes the charge for one piece, in rupees: 45 a piece
   * for 10 pieces would be 45000 here.
   */
  chargePaise: number
  notes: string | null
  status: 'SENT' | 'RECEIVED' | 'CANCELLED'
  counts: { total: number; pending: number; passed: number; rejected: number }
  pieces: readonly {
    id: string
    description: string
    purity: string | null
    netGrams: string
    outcome: 'PENDING' | 'PASSED' | 'REJECTED'
    /**
     * Null until there is one; a rejected piece has a reason instead.
     */
    huid: string | null
    rejectReason: string | null
  }[]
}

export const hallmarkBatches = (): Promise<{ items: readonly HallmarkBatch[] }> =>
  api.get('/jewellery/hallmark-batches')

/**
 * The charge is optional text as typed, in rupees; no total is sent.
 */
export interface NewBatch {
  centre: string
  chargePerPieceRs?: string
  notes?: string
  pieces: readonly SentPiece[]
}

export const sendForHallmark = (batch: NewBatch, keyed: Keyed): Promise<HallmarkBatch> =>
  api.post('/jewellery/hallmark-batches', batch, keyed)

/**
 * `outcome` decides the other field: a passed piece must bring its HUID, a rejected one its
 * reason. PENDING is no result, so waiting pieces are left out of the list.
 */
export type HallmarkResult =
  | { pieceId: string; outcome: 'PASSED'; huid: string }
  | { pieceId: string; outcome: 'REJECTED'; rejectReason: string }

export interface HallmarkReturn {
  results: readonly HallmarkResult[]
  /** How the centre is paid, which it is with the last piece. */
  chargeMode?: 'CASH' | 'UPI' | 'BANK'
}

/**
 * Takes part of a batch as well as all of it, and answers with the whole batch as it then stands.
 */
export const receiveHallmark = (
  id: string,
  back: HallmarkReturn,
  keyed: Keyed,
): Promise<HallmarkBatch> => api.post(`/jewellery/hallmark-batches/${id}/receive`, back, keyed)

export const cancelHallmark = (id: string, reason: string, keyed: Keyed): Promise<HallmarkBatch> =>
  api.post(`/jewellery/hallmark-batches/${id}/cancel`, { reason }, keyed)

export interface HuidRegisterRow {
  huid: string
  tagNo: string | null
  description: string
  netGrams: string | null
  status: 'IN_STOCK' | 'SOLD' | 'ON_APPROVAL' | 'AT_CENTRE'
  billNumber: string | null
}

/**
 * The rows carry an id here because a HUID check returns a few fields of a row without one.
 */
export interface HuidRegister {
  total: number
  inStock: number
  sold: number
  items: readonly (HuidRegisterRow & { id: string })[]
}

export const huidRegister = (search: string): Promise<HuidRegister> =>
  api.get(withQuery('/jewellery/huid-register', { search }))

export interface HuidCheck {
  formatOk: boolean
  /** What is wrong with the HUID as it was typed. */
  message: string
  huid: string
  inRegister: Pick<HuidRegisterRow, 'description' | 'tagNo' | 'status'> | null
}

/**
 * The HUID is typed text inside a path, so it is encoded: "AB/12" goes as "AB%2F12" and does not
 * add a path segment.
 */
export const huidCheck = (huid: string): Promise<HuidCheck> =>
  api.get(`/jewellery/huid/${encodeURIComponent(huid)}/check`)

/**
 * The two ways a piece on a memo is settled; OUT is the state before either and cannot be sent.
 */
export type MemoOutcome = 'RETURNED' | 'BILLED'

export interface MemoLine {
  id: string
  description: string
  purity: string | null
  netGrams: string
  huid: string | null
  tagId: string | null
  status: 'OUT' | MemoOutcome
  invoiceNumber: string | null
  settledOn: string | null
}

/**
 * Goods lent to a party. `outGrams` is text like the line weights, and `counts` splits the lines
 * into out, returned and billed.
 */
export interface Memo {
  id: string
  number: string
  partyName: string
  sentOn: string
  dueOn: string | null
  notes: string | null
  cancelReason: string | null
  status: 'OPEN' | 'CLOSED' | 'CANCELLED'
  overdue: boolean
  outGrams: string
  counts: { out: number; returned: number; billed: number; total: number }
  lines: readonly MemoLine[]
}

export const memos = (): Promise<{ items: readonly Memo[] }> => api.get('/jewellery/memos')

export interface NewMemo {
  contactId: string
  dueOn?: string
  notes?: string
  pieces: readonly SentPiece[]
}

export const sendMemo = (memo: NewMemo, keyed: Keyed): Promise<Memo> =>
  api.post('/jewellery/memos', memo, keyed)

/** A piece without a tag names the bill that it is on. */
export const settleMemoPiece = (
  id: string,
  lineId: string,
  settled: { outcome: MemoOutcome; invoiceNumber?: string },
  keyed: Keyed,
): Promise<Memo> => api.post(`/jewellery/memos/${id}/lines/${lineId}/settle`, settled, keyed)

export const cancelMemo = (id: string, reason: string, keyed: Keyed): Promise<Memo> =>
  api.post(`/jewellery/memos/${id}/cancel`, { reason }, keyed)

/**
 * One entry may stand for several stones: `pieces` is a number, `carats` is text.
 */
export interface Stone {
  id: string
  kind: string
  carats: string
  pieces: number
  shape: string | null
  colour: string | null
  clarity: string | null
  cut: string | null
  lab: string | null
  certNo: string | null
  /** Null for whoever may not see costs. */
  costPaise: number | null
  notes: string | null
  status: 'IN_STOCK' | 'SET' | 'SOLD' | 'RETURNED'
  invoiceNumber: string | null
  /** Of the piece that it is set in. */
  tagNo: string | null
}

export interface StoneList {
  items: readonly Stone[]
  summary: {
    inStock: number
    inStockPieces: number
    inStockCarats: string
    inStockCostPaise: number | null
  }
}

/**
 * The explicit `undefined` lets a caller pass an unset filter as it is, without building the
 * object anew.
 */
export const stones = (filter: {
  status?: Stone['status'] | undefined
  search?: string | undefined
}): Promise<StoneList> => api.get(withQuery('/jewellery/stones', filter))

export interface NewStone {
  kind: string
  carats: string
  pieces: number
  shape?: string
  colour?: string
  clarity?: string
  cut?: string
  lab?: string
  certNo?: string
  costRs?: string
  notes?: string
}

export const addStone = (stone: NewStone, keyed: Keyed): Promise<Stone> =>
  api.post('/jewellery/stones', stone, keyed)

/**
 * Only SET needs a tag, and the type demands it; the bill number of a SOLD stone may be left out.
 */
export type StoneMove =
  | { status: 'IN_STOCK' | 'RETURNED' }
  | { status: 'SET'; tagId: string }
  | { status: 'SOLD'; invoiceNumber?: string }

export const moveStone = (id: string, move: StoneMove, keyed: Keyed): Promise<Stone> =>
  api.post(`/jewellery/stones/${id}/status`, move, keyed)

export const removeStone = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/jewellery/stones/${id}`, keyed)

export interface StockTakeTrays {
  all: { pieces: number; bookGrams: string }
  items: readonly { tray: string; pieces: number; bookGrams: string }[]
}

export const stockTakeTrays = (): Promise<StockTakeTrays> => api.get('/jewellery/stock-takes/trays')

export interface StockTake {
  id: string
  takenOn: string
  /** Null for every piece in stock. */
  tray: string | null
  notes: string | null
  verdict: 'MATCH' | 'SHORT' | 'EXCESS'
  bookGrams: string
  weighedGrams: string
  diffGrams: string
}

export const stockTakes = (): Promise<{ items: readonly StockTake[] }> =>
  api.get('/jewellery/stock-takes')

/**
 * Shared by the check and the save, so the figures that were checked can be saved unchanged.
 */
export interface WeighedTray {
  /** Every piece in stock without it. */
  tray?: string
  weighedG: string
  trayG?: string
  note?: string
}

/**
 * Has the verdict and the three weights of a StockTake, but no id, day, tray or notes, since a
 * check is not a saved record.
 */
export interface StockTakeCheck extends Omit<StockTake, 'id' | 'takenOn' | 'tray' | 'notes'> {
  toleranceGrams: string
  /** Pieces without a gross weight count with their net weight. */
  noGrossWeight: number
  onApproval: number
}

/**
 * Goes through `api.ask` without `keyed`, unlike the save below.
 */
export const checkStockTake = (tray: WeighedTray): Promise<StockTakeCheck> =>
  api.ask('/jewellery/stock-takes/check', tray)

export const saveStockTake = (tray: WeighedTray, keyed: Keyed): Promise<StockTake> =>
  api.post('/jewellery/stock-takes', tray, keyed)
