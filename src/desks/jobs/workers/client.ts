import type { FileFormat } from '#/books/reports/rules/reportTable'
import { getLang } from '#/i18n/tr'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/** Goods that a karigar works on, or a part of a site that somebody else builds. */
export type JobWorkKind = 'JOB_WORK' | 'SUB_CONTRACT'

/** What became of the material of one unit. All quantities are decimal texts. */
export interface JobWorkUnit {
  unit: string
  issued: string
  used: string
  wastage: string
  /** Of what was worked up: what came back whole says nothing of how somebody works. */
  wastageBps: number
  returned: string
  /** "0" when nothing is held. */
  pending: string
}

export interface JobWorkBack {
  day: string
  name: string
  pieces: number
  /** Its place among all, by which it is cancelled. None of these in an answer that the phone has kept from before. */
  at?: number
  /** Of the material, whatever became of it. */
  qty?: string
  unit?: string
  labourPaise?: number
}

export interface JobWork {
  id: string
  number: string
  workerName: string
  title: string
  status: 'OPEN' | 'CLOSED' | 'CANCELLED'
  units: readonly JobWorkUnit[]
  /** None of these three in an answer that the phone has kept from before. */
  given?: readonly { day: string; itemName: string; qty: string; unit: string }[]
  /** What was made of it, each time some came back. */
  made?: readonly JobWorkBack[]
  /** Why it was closed while material was still out. */
  closeNote?: string | null
  /** Finished ones, so far. */
  pieces: number
  labourPaise: number
  paidPaise: number
  duePaise: number
  /** Some material has been out for more than a year. */
  overOneYear: boolean
}

export interface JobWorkLedgerRow {
  contactId: string
  workerName: string
  holding: readonly { qty: string; unit: string }[]
  /** Of all their jobs together; below zero for who had too much. */
  duePaise: number
}

export interface NewJobWork {
  contactId: string
  kind: JobWorkKind
  title: string
  issues?: readonly { itemName: string; unit: string; qty: string }[]
}

export interface JobWorkReceipt {
  unit: string
  finishedPieces: number
  labourPaise: number
  finishedName?: string
  used?: string
  wastage?: string
  returned?: string
}

export interface JobWorkPayment {
  amountPaise: number
  paymentSource: 'CASH' | 'UPI' | 'BANK'
}

const pathOf = (id: string): string => `/job-work/${encodeURIComponent(id)}`

export const listJobWork = (status?: 'OPEN' | 'CLOSED'): Promise<{ items: readonly JobWork[] }> =>
  api.get(withQuery('/job-work', { status }))

export const jobWorkLedger = (): Promise<{ items: readonly JobWorkLedgerRow[] }> =>
  api.get('/job-work/ledger')

export const createJobWork = (job: NewJobWork, keyed: Keyed): Promise<JobWork> =>
  api.post('/job-work', job, keyed)

export const receiveJobWork = (
  id: string,
  receipt: JobWorkReceipt,
  keyed: Keyed,
): Promise<JobWork> => api.post(`${pathOf(id)}/receive`, receipt, keyed)

export const cancelJobWorkBack = (id: string, at: number, keyed: Keyed): Promise<JobWork> =>
  api.post(`${pathOf(id)}/receipts/${at}/void`, {}, keyed)

/** @param note why, while the worker still holds material */
export const closeJobWork = (
  id: string,
  note: string | undefined,
  keyed: Keyed,
): Promise<JobWork> =>
  api.post(`${pathOf(id)}/close`, { ...(note !== undefined && { note }) }, keyed)

export const payJobWork = (id: string, payment: JobWorkPayment, keyed: Keyed): Promise<JobWork> =>
  api.post(`${pathOf(id)}/pay`, payment, keyed)

export const exportJobWorkRegister = (format: FileFormat): Promise<Uint8Array> =>
  api.getBytes(withQuery('/job-work/export', { format, lang: getLang() }))
