import { api, type Read, withQuery } from '#/net/client'
import { idempotencyKey, type Keyed, newPress } from '#/net/requestHeaders'
import type { PosConfig } from './rules/posConfig'
import type { PosAction, PosRole, SIGN_IN } from './rules/roleCan'
import type { closeShiftBody, openShiftBody } from './rules/shiftBodies'
import type { HeldBillBody } from './rules/baskets'
import type { OwnPrice } from './rules/cart'
import type { LabelLine } from './rules/labels'

export type ConfigScope = 'default' | 'store' | 'device'

export interface ConfigAnswer {
  /** Not checked yet: whoever takes it cleans it. */
  config: unknown
  version: number
  /** The level on which this configuration is set. */
  scope: ConfigScope
}

export interface ConfigWrite {
  storeId?: string
  /** For the configuration of one counter alone. */
  deviceId?: string
  config: PosConfig
  /** The version that the edit started from. */
  version: number
}

export interface PosStore {
  id: string
  name: string
  code: string
  isDefault: boolean
  isActive: boolean
}

export interface StaffRecord {
  id: string
  name: string
  posRole: string
  pin: { algo: string; salt: string; hash: string; iterations: number } | null
  isActive: boolean
}

/** The time at a counter between opening its cash and counting it. */
export interface CounterSession {
  id: string
  /** "OPEN", or closed. */
  status: string
  stationName: string
  /** The install that opened it; missing on an older server. */
  device?: string | null
  openedAt?: string | null
  openingFloatPaise?: number | null
  expectedCashPaise?: number | null
  closingCashPaise?: number | null
  cashVariancePaise?: number | null
}

export interface PosShiftReport {
  sales?: { issuedTotalPaise?: number; issuedCount?: number; cancelledCount?: number }
  tenders?: { mode: string; count: number; amountPaise: number }[]
  refundedPaise?: number
  /** Paid out is what no payment had brought, such as cash for old gold; below zero, more of it came in. */
  cash?: { openingFloatPaise?: number; cashTakenPaise?: number; paidOutPaise?: number }
}

export interface LabelEntry {
  id: string
  /** The server's id of the item. */
  productId: string
  name: string
  qty: number
  sellingPricePaise?: number | null
}

/** A basket that a floor phone sent to this shift. */
export interface ServerHeldBill {
  id: string
  label: string | null
  customerName: string | null
  itemCount: number
  /** Like the sum, it tells two baskets apart; missing on one that an older version kept. */
  heldAt?: string
  /** Null when the floor phone did not know it. */
  totalPaise?: number | null
}

export interface RecalledBill {
  contactId?: string | null
  /** By the server's ids. */
  lines: { productId: string; name: string; quantity: string | number; own?: OwnPrice }[]
}

export interface ProductThumb {
  id: string
  /** Null where it is the one that the till has; empty where there is none. */
  thumb: string | null
  imageVersion: string | number | null
}

const at = encodeURIComponent
const configPath = (storeId: string, deviceId: string) =>
  withQuery('/pos/config', { storeId, deviceId })

/** Handed to the keeper of configurations, which so works without a server in its tests. */
export const posNet = {
  get: (storeId: string, deviceId: string) => api.get<ConfigAnswer>(configPath(storeId, deviceId)),
  put: ({ storeId, ...write }: ConfigWrite) =>
    api.put<ConfigAnswer>('/pos/config', storeId ? { storeId, ...write } : write),
  del: async (storeId: string, deviceId: string): Promise<unknown> =>
    api.del(configPath(storeId, deviceId), await newPress()),
}

export type PosNet = typeof posNet

/** `kept` has the versions of the pictures that the till has. */
export const productThumbs = (ids: readonly string[], kept: Readonly<Record<string, string>>) =>
  api.ask<ProductThumb[]>('/products/thumbs', { ids, kept })

export const listPosStores = () => api.get<PosStore[]>('/stores')
export const createPosStore = (store: { name: string; code: string }, keyed: Keyed) =>
  api.post('/stores', store, keyed)
export const patchPosStore = (id: string, change: { isActive: boolean }, keyed: Keyed) =>
  api.patch(`/stores/${at(id)}`, change, keyed)

export const patchPosDevice = (
  id: string,
  change: { label?: string; storeId?: string; pairedToId?: string | null },
  keyed: Keyed,
) => api.patch(`/devices/${at(id)}`, change, keyed)

export const listPosStaff = () => api.get<StaffRecord[]>('/pos/staff')
export const createPosStaff = (
  person: { name: string; posRole: PosRole; pin?: string },
  keyed: Keyed,
) => api.post('/pos/staff', person, keyed)
export const patchPosStaff = (id: string, change: { posRole?: PosRole; isActive?: boolean }) =>
  api.patch(`/pos/staff/${at(id)}`, change)
export const setPosPin = (id: string, body: { pin: string; posRole: PosRole }) =>
  api.put(`/pos/staff/${at(id)}/pin`, body)
export const clearPosPin = (id: string, keyed: Keyed) => api.del(`/pos/staff/${at(id)}/pin`, keyed)
/** Fulfilled when this person approves the action with this PIN. */
export const verifyPosPin = (id: string, pin: string, action: PosAction | typeof SIGN_IN) =>
  api.ask(`/pos/staff/${at(id)}/verify`, { pin, action })

export const listLabels = () => api.get<{ items: LabelEntry[] }>('/pos/labels')
export const addLabels = async (lines: readonly LabelLine[]) =>
  api.post<{ skipped?: unknown }>('/pos/labels', { lines }, await newPress())
export const removeLabel = (id: string, keyed: Keyed) => api.del(`/pos/labels/${at(id)}`, keyed)

export const holdBill = (body: HeldBillBody, keyed: Keyed) =>
  api.post('/pos/held-bills', body, keyed)
export const listHeldBills = (sessionId: string) =>
  api.get<{ heldBills?: ServerHeldBill[] }>(withQuery('/pos/held-bills', { sessionId }))
/** One key for a basket and a shift: when the answer is lost, asking again gives the same lines. */
export const recallHeldBill = (id: string, sessionId: string) =>
  api.post<RecalledBill>(
    `/pos/held-bills/${at(id)}/recall`,
    { sessionId },
    { headers: idempotencyKey(`recall:${id}:${sessionId}`) },
  )

export const listPosShifts = async (read: Read = api.get): Promise<CounterSession[]> => {
  const answer = await read<CounterSession[] | { items?: CounterSession[] }>(
    '/pos-counter-sessions',
  )
  return Array.isArray(answer) ? answer : (answer.items ?? [])
}
export const openPosShift = (body: ReturnType<typeof openShiftBody>, keyed: Keyed) =>
  api.post<CounterSession>('/pos-counter-sessions', body, keyed)
export const closePosShift = (id: string, body: ReturnType<typeof closeShiftBody>, keyed: Keyed) =>
  api.post<CounterSession>(`/pos-counter-sessions/${at(id)}/close`, body, keyed)
export const posShiftReport = (id: string) =>
  api.get<PosShiftReport>(`/pos-counter-sessions/${at(id)}/shift-report`)
