import { API_ORIGIN } from '#/net/address'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import { formFile } from '#/net/formFile'
import { scanKind } from './rules/scan'

/** One of the shop's own licences, registrations or certificates. */
export interface BusinessDocument {
  id: string
  category: string
  name: string
  documentNumber?: string | null
  holderName?: string | null
  issuingAuthority?: string | null
  vehicleNo?: string | null
  issuedOn?: string | null
  expiresOn?: string | null
  remindDaysBefore: number
  status: 'EXPIRED' | 'EXPIRING_SOON' | 'VALID' | 'NO_EXPIRY'
  /** Below zero once expired; null for what does not expire. */
  daysUntilExpiry: number | null
  file?: { name: string; mime: string; bytes: number } | null
  thumbnail?: string | null
  /** After a change: an earlier record of what seems to be the same licence. */
  duplicateOf?: { name: string; expiresOn?: string | null } | null
}

/** On a change a field that is left out stays; an empty text, or null for a day, clears it. */
export interface DocumentBody {
  category: string
  name: string
  remindDaysBefore: number
  vehicleNo?: string
  documentNumber?: string
  holderName?: string
  issuingAuthority?: string
  issuedOn?: string | null
  expiresOn?: string | null
}

/** What the server read from a picture of a licence. */
export interface LicenceDraft extends Partial<
  Omit<DocumentBody, 'remindDaysBefore' | 'vehicleNo'>
> {
  /** The fields that it was not sure of. */
  needsReview: readonly string[]
}

export interface RenewalAlert {
  id: string
  /** "EXPIRED", or one before that. */
  stage: string
  dueOn: string
  document: BusinessDocument
}

export interface Scan {
  name: string
  bytes: Uint8Array
}

const PAGE = 100

interface DocumentPage {
  items: readonly BusinessDocument[]
  pagination?: { totalPages: number }
}

/** All of them: fifteen lorries have more than one page of papers. */
export async function listDocuments(): Promise<readonly BusinessDocument[]> {
  const found = new Map<string, BusinessDocument>()
  for (let page = 1; ; page++) {
    const { items, pagination } = await api.get<DocumentPage>(
      withQuery('/documents', { pageSize: PAGE, page }),
    )
    const before = found.size
    for (const item of items) found.set(item.id, item)
    const isLast = pagination ? page >= pagination.totalPages : items.length < PAGE
    // A server that knows no pages gives the first one again and again.
    if (isLast || found.size === before) return [...found.values()]
  }
}

export const expiringDocuments = (): Promise<readonly BusinessDocument[]> =>
  api.get('/documents/expiring')

export const createDocument = (body: DocumentBody, keyed: Keyed): Promise<BusinessDocument> =>
  api.post('/documents', body, keyed)

export const updateDocument = (
  id: string,
  body: Partial<DocumentBody>,
  keyed: Keyed,
): Promise<BusinessDocument> => api.patch(`/documents/${id}`, body, keyed)

export const deleteDocument = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/documents/${id}`, keyed)

function formOf({ name, bytes }: Scan): FormData {
  const form = new FormData()
  form.append('file', ...formFile(bytes, name || 'licence', scanKind(bytes)))
  return form
}

/** What is no scan of a licence fails with its sentence, and nothing is sent. */
export const attachDocumentFile = async (id: string, scan: Scan): Promise<BusinessDocument> =>
  api.putForm(`/documents/${id}/file`, formOf(scan))

/** Reads the fields of a licence from its picture. Nothing is stored. */
export const readLicence = async (scan: Scan): Promise<{ draft: LicenceDraft }> =>
  api.askForm('/documents/extract', formOf(scan))

/** An address that is good for a short while, to open outside the application. */
export async function documentFileUrl(id: string): Promise<{ url: string }> {
  const { url } = await api.get<{ url: string }>(`/documents/${id}/file`)
  return { url: url.startsWith('/') ? API_ORIGIN + url : url }
}

export const listRenewalAlerts = (): Promise<readonly RenewalAlert[]> =>
  api.get('/documents/alerts')

/** It is not listed again. */
export const acknowledgeRenewalAlert = (id: string): Promise<unknown> =>
  api.ask(`/documents/alerts/${id}/acknowledge`, {})
