import type { DocLineBody } from '#/documents/rules/docLine'
import { tr } from '#/i18n/tr'
import { API_ORIGIN } from '#/net/address'
import { api, withQuery } from '#/net/client'
import { paperSource } from '#/net/downloadSource'
import { formFile } from '#/net/formFile'
import type { Keyed } from '#/net/requestHeaders'
import type { BoardGroup, JobApproval } from './garage/rules/jobCodes'
import { artworkType } from './rules/artwork'
import type { JobListItem, JobOrder } from './rules/jobOrder'
import type { JobStatus } from './rules/jobSteps'
import type { JobKind } from './rules/kindsFor'

/** A line as it is sent; one that was saved before names itself, and keeps what no phone shows. */
export type JobLineBody = DocLineBody & {
  id?: string | undefined
  /** Of mere text. */
  hsnCode?: string | undefined
  gstRateBps?: number | undefined
}

type Written = Omit<
  JobOrder,
  | 'id'
  | 'number'
  | 'updatedAt'
  | 'status'
  | 'lines'
  | 'hasLockCode'
  | 'dataWaiverAt'
  | 'invoice'
  | 'invoiceId'
  | 'advances'
  | 'advancePaise'
  | 'toPayPaise'
>

/** Of a new job all that is filled in; of a changed one what was changed, with null for what was emptied. */
export type JobBody = Partial<Written> & {
  lines?: readonly JobLineBody[]
  dataWaiver?: boolean
  /** The venue is taken that day, and is booked all the same. */
  allowDoubleBooking?: true
}

export type NewJob = JobBody & Pick<Written, 'contactId' | 'itemName' | 'problem'>

export interface JobListFilter {
  status?: string | undefined
  search?: string | undefined
  contactId?: string | undefined
  kind?: JobKind | undefined
  /** By the promised day. */
  sort?: 'due' | undefined
  from?: string | undefined
  to?: string | undefined
  page?: number | undefined
  limit?: number | undefined
}

export interface JobListPage {
  items: readonly JobListItem[]
  pagination: { total: number; totalPages: number }
  /** Open jobs by their step. */
  openCounts?: Partial<Record<JobStatus, number>>
}

export type BoardItem = Pick<
  JobListItem,
  'id' | 'number' | 'customerName' | 'itemName' | 'serialNo' | 'dueDate' | 'status'
> & { stage: string | null }

export interface JobBoard {
  groups: readonly {
    group: BoardGroup
    /** In English. */
    label: string
    count: number
    items: readonly BoardItem[]
  }[]
}

export interface JobPhoto {
  id: string
  dataUrl: string
  note?: string | null
}

export interface ServicePackage {
  id: string
  name: string
  lines: readonly JobOrder['lines'][number][]
  /** When the next one is due. */
  afterKm?: number | null
  afterMonths?: number | null
}

export type PackageBody = Pick<ServicePackage, 'name' | 'afterKm' | 'afterMonths'> & {
  lines: readonly JobLineBody[]
}

export interface KarigarPay {
  karigars: readonly { karigar: string; orders: number; pieces: number; payPaise: number }[]
  totalPaise: number
}

export const listJobOrders = (filter: JobListFilter = {}): Promise<JobListPage> =>
  api.get(
    withQuery('/job-orders', {
      status: filter.status,
      search: filter.search?.trim() || undefined,
      contactId: filter.contactId,
      kind: filter.kind,
      sort: filter.sort,
      from: filter.from,
      to: filter.to,
      page: filter.page ?? 1,
      limit: filter.limit ?? 50,
    }),
  )

export const getJobOrder = (id: string): Promise<JobOrder> => api.get(`/job-orders/${id}`)

export const createJobOrder = (body: NewJob, keyed: Keyed): Promise<JobOrder> =>
  api.post('/job-orders', body, keyed)

export const updateJobOrder = (id: string, body: JobBody, keyed: Keyed): Promise<JobOrder> =>
  api.patch(`/job-orders/${id}`, body, keyed)

export const setJobStatus = (
  id: string,
  status: JobStatus,
  reason: string | undefined,
  keyed: Keyed,
): Promise<JobOrder> =>
  api.post(`/job-orders/${id}/status`, { status, ...(reason && { reason }) }, keyed)

/** @param stage null while it is simply being worked on */
export const setJobStage = (id: string, stage: string | null, keyed: Keyed): Promise<JobOrder> =>
  api.post(`/job-orders/${id}/stage`, { stage }, keyed)

export const setJobLabour = (id: string, minutes: number, keyed: Keyed): Promise<JobOrder> =>
  api.post(`/job-orders/${id}/labour`, { minutes }, keyed)

export const addJobApproval = (
  id: string,
  approval: Omit<JobApproval, 'at'>,
  keyed: Keyed,
): Promise<JobOrder> => api.post(`/job-orders/${id}/approvals`, approval, keyed)

export const jobOrderPhotos = (id: string): Promise<{ items: readonly JobPhoto[] }> =>
  api.get(`/job-orders/${id}/photos`)

export const addJobOrderPhoto = (
  id: string,
  imageDataUrl: string,
  note: string | undefined,
  keyed: Keyed,
): Promise<unknown> =>
  api.post(`/job-orders/${id}/photos`, { imageDataUrl, ...(note && { note }) }, keyed)

export const listServicePackages = (): Promise<{ items: readonly ServicePackage[] }> =>
  api.get('/job-orders/packages')

export const saveServicePackage = (body: PackageBody, keyed: Keyed): Promise<unknown> =>
  api.post('/job-orders/packages', body, keyed)

export const removeServicePackage = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/job-orders/packages/${id}`, keyed)

interface PickedFile {
  name?: string | null | undefined
  bytes: () => Promise<Uint8Array>
}

/** What is no picture or PDF fails with its sentence, and nothing is sent. */
export async function attachJobArtwork(id: string, file: PickedFile): Promise<JobOrder> {
  const bytes = await file.bytes()
  const found = artworkType(bytes)
  if ('problem' in found) throw new Error(tr(found.problem))
  const form = new FormData()
  form.append('file', ...formFile(bytes, file.name || 'artwork', found.type))
  return api.putForm(`/job-orders/${id}/artwork`, form)
}

/** An address that is good for a short while, to open outside the application. */
export async function jobArtworkLink(id: string): Promise<{ url: string }> {
  const { url } = await api.get<{ url: string }>(`/job-orders/${id}/artwork`)
  return { url: url.startsWith('/') ? API_ORIGIN + url : url }
}

export const removeJobArtwork = (id: string, keyed: Keyed): Promise<JobOrder> =>
  api.del(`/job-orders/${id}/artwork`, keyed)

export const getJobBoard = (): Promise<JobBoard> => api.get('/job-orders/board')

export const takeJobAdvance = (
  id: string,
  amountPaise: number,
  source: string,
  keyed: Keyed,
): Promise<JobOrder> => api.post(`/job-orders/${id}/advance`, { amountPaise, source }, keyed)

export const applyJobAdvance = (id: string, keyed: Keyed): Promise<JobOrder> =>
  api.post(`/job-orders/${id}/apply-advance`, {}, keyed)

interface BilledEstimate {
  /** What the customer was told is billed as this service. */
  estimateServiceItemId: string
  /** With its charge for plates and setup. */
  withSetup: boolean
}

/** Without the estimate its parts and labour are billed. */
export const convertJobOrder = (
  id: string,
  estimate: BilledEstimate | undefined,
  keyed: Keyed,
): Promise<{ invoiceId: string }> =>
  api.post(`/job-orders/${id}/convert-to-invoice`, estimate ?? {}, keyed)

export const karigarPay = (
  range: { from?: string | undefined; to?: string | undefined } = {},
): Promise<KarigarPay> =>
  api.get(
    withQuery('/job-orders/karigar-pay', {
      from: range.from || undefined,
      to: range.to || undefined,
    }),
  )

export const jobCardPdfSource = (id: string) => paperSource(`/job-orders/${id}/pdf`)
export const jobChallanPdfSource = (id: string) => paperSource(`/job-orders/${id}/challan`)
