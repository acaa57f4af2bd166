/*
 * Asks the server for rendered documents, receipts and print details, and has them sent or shared.
 * Small helpers build the paths and leave out options that were not given. Files come back as a
 * download source, other answers as data. Some work takes two steps, where the id from the first
 * call is needed by the next: a bulk job before its status and file, a receipt before its mail and
 * PDF.
 */
import { API_ORIGIN } from '#/net/address'
import { shopLookChanged } from '#/net/cache/deviceCache'
import { api, withQuery } from '#/net/client'
import { downloadSource } from '#/net/downloadSource'
import { type Keyed, newPress } from '#/net/requestHeaders'
import type { DownloadSource, PayBox, PrintFurniture, SlipDocument, SlipExtras } from '../types'
import type { TemplateCatalogue } from './rules/billLook'

/** The documents that the server renders, sends and shares. */

export interface ServerPreview {
  document: SlipDocument & { balanceDuePaise?: number | null }
  slip: SlipExtras & { upiBox?: PayBox | null }
}

export interface DeliveryRecord {
  id: string
  channel: string
  recipientEmail?: string | null
  status: string
  failureReason?: string | null
  shareExpiresAt?: string | null
  events?: readonly { type: string }[]
  createdAt: string
}

export interface BulkPdfJob {
  status: string
  done: number
  total: number
  fileName?: string | null
  error?: string | null
}

/** The pages as the server drew them. */
export interface DocumentPages {
  pages: readonly {
    /** Width over height. */
    ratio: number
    /** The address of a picture, which may hold the picture itself. */
    image: string
  }[]
}

/** Phones with older code don't put it among what was paid: it is still a part of `laterPaise`. */
export interface ForOlderPhones {
  handedInPaise?: number
}

type Copies = readonly string[]

const DELIVERIES = '/billing-deliveries'
/**
 * Type and id go into the path unencoded, so they must not hold a slash or a question mark.
 */
const documentPath = (type: string, id: string): string => `${DELIVERIES}/documents/${type}/${id}`

/** The values go in as they are: only a colour can hold characters that mean something here. */
function queried(path: string, parts: readonly (string | null)[]): string {
  // Drops null and empty parts, and leaves the question mark away when none remain. With
  // "printFormat=A4" and null, the path ends in "?printFormat=A4".
  const given = parts.filter(Boolean)
  return given.length > 0 ? `${path}?${given.join('&')}` : path
}

/**
 * Gives null for 0 and an empty text as well as for null, so callers can pass options on without
 * testing them. It does not encode the value.
 */
const part = (name: string, value: string | number | null | undefined): string | null =>
  value ? `${name}=${value}` : null

export const templateCatalogue = () => api.get<TemplateCatalogue>(`${DELIVERIES}/templates`)

export const getTemplatePreference = (documentType: string, estimateKind?: string) =>
  api.get<{ fallbackFrom?: string | null }>(
    withQuery(`${DELIVERIES}/pdf-template-preferences`, { documentType, estimateKind }),
  )

/** Without a colour the saved one stays; null goes back to the template's own. */
export async function setTemplatePreference(
  template: string,
  documentType = 'INVOICE',
  colour?: string | null,
  estimateKind?: string,
): Promise<unknown> {
  // An undefined colour must stay out of the body while null goes in, because the two mean
  // different things; a plain test for a truthy value would lose the null.
  const answer = await api.put(`${DELIVERIES}/pdf-template-preferences`, {
    template,
    documentType,
    ...(colour === undefined ? {} : { colour }),
    ...(estimateKind ? { estimateKind } : {}),
  })
  // Reached only when the server has taken the change, since a failed request throws before it.
  // The answer does not wait for it.
  void shopLookChanged()
  return answer
}

/**
 * The colour is encoded because a bare "#" would start the fragment of the address and cut off
 * what follows: "#0a7" becomes "%230a7". A null colour is left out.
 */
export const templateSampleSource = (
  template: string,
  documentType: string,
  as: 'png' | 'pdf' = 'png',
  width = 360,
  printFormat = 'A4',
  colour: string | null = null,
): Promise<DownloadSource> =>
  downloadSource(
    queried(`${DELIVERIES}/templates/${template}/sample`, [
      part('documentType', documentType),
      part('as', as),
      part('width', width),
      part('printFormat', printFormat),
      part('colour', colour && encodeURIComponent(colour)),
    ]),
  )

/**
 * Copies are joined with commas, and an empty list gives an empty text that part then drops. Only
 * "png" is named in the query; "pdf" sends the same request as no choice at all.
 */
export const documentPdfSource = (
  documentType: string,
  id: string,
  printFormat: string,
  template?: string | null,
  { copies = [], as }: { copies?: Copies; as?: 'pdf' | 'png' } = {},
): Promise<DownloadSource> =>
  downloadSource(
    queried(`${documentPath(documentType, id)}/pdf`, [
      part('printFormat', printFormat),
      part('template', template),
      part('copies', copies.join(',')),
      as === 'png' ? 'as=png' : null,
    ]),
  )

export const documentPreview = (documentType: string, id: string, printFormat: string) =>
  api.get<ServerPreview>(
    queried(`${documentPath(documentType, id)}/preview`, [part('printFormat', printFormat)]),
  )

/**
 * Leaves out the template, copies and width when they are not given, so that the query then holds
 * the format alone.
 */
export const documentPages = (
  documentType: string,
  id: string,
  printFormat: string,
  template?: string | null,
  copies: Copies = [],
  width?: number,
) =>
  api.get<DocumentPages>(
    queried(`${documentPath(documentType, id)}/pages`, [
      part('printFormat', printFormat),
      part('template', template),
      part('copies', copies.join(',')),
      part('width', width),
    ]),
  )

/**
 * A path is put straight behind the origin with nothing between, so it has to begin with its own
 * slash. An address that already starts with "http" stays as it is.
 */
export const absoluteShareUrl = (url: string): string =>
  url.startsWith('http') ? url : API_ORIGIN + url

export async function createShareLink(
  id: string,
  printFormat: string,
  documentType = 'INVOICE',
  template?: string | null,
): Promise<string> {
  const path = `${documentPath(documentType, id)}/share-link`
  // A null or empty template is not sent at all, rather than as an empty value.
  const body = { printFormat, ...(template ? { template } : {}) }
  const { shareUrl } = await api.ask<{ shareUrl: string }>(path, body)
  return absoluteShareUrl(shareUrl)
}

/**
 * The key comes from the caller, who thereby decides whether a repeated try goes out under the
 * same one. The server's answer is not passed on; a failure reaches the caller as a rejected
 * promise.
 */
export async function emailDocument(
  documentType: string,
  id: string,
  recipientEmail: string,
  printFormat: string,
  keyed: Keyed,
  template?: string | null,
): Promise<void> {
  const body = { channel: 'EMAIL', recipientEmail, printFormat, ...(template ? { template } : {}) }
  await api.post(`${documentPath(documentType, id)}/send`, body, keyed)
}

export const listDeliveries = (documentType: string, documentId: string) =>
  api.get<DeliveryRecord[]>(withQuery(DELIVERIES, { documentType, documentId }))

export async function revokeDelivery(deliveryId: string): Promise<void> {
  // Takes a new key on every call, unlike the sends that are handed one, so two calls do not share
  // a key.
  await api.post(`${DELIVERIES}/${deliveryId}/revoke`, {}, await newPress())
}

/**
 * Only starts the work. The jobId in the answer is what bulkPdfStatus and bulkPdfSource ask by,
 * and the file is fetched separately from the status.
 */
export const startBulkPdf = (
  documentType: string,
  ids: readonly string[],
  printFormat: string,
  copies: Copies = [],
) =>
  api.ask<{ jobId: string }>(`${DELIVERIES}/documents/${documentType}/bulk-pdf`, {
    ids,
    printFormat,
    ...(copies.length > 0 ? { copies } : {}),
  })

export const bulkPdfStatus = (jobId: string) =>
  api.get<BulkPdfJob>(`${DELIVERIES}/bulk-pdf/${jobId}`)

export const bulkPdfSource = (jobId: string): Promise<DownloadSource> =>
  downloadSource(`${DELIVERIES}/bulk-pdf/${jobId}/file`)

/**
 * Comes before emailReceipt and receiptPdfSource: both need the id of the receipt that this
 * returns, not the id of the payment.
 */
export const createReceipt = (paymentId: string, keyed: Keyed) =>
  api.post<{ id: string }>(`/payments/${paymentId}/receipt`, {}, keyed)

export async function emailReceipt(
  receiptId: string,
  recipientEmail: string,
  keyed: Keyed,
): Promise<void> {
  await api.post(`/payments/receipts/${receiptId}/send`, { recipientEmail }, keyed)
}

export const receiptPdfSource = (receiptId: string, printFormat = 'A5'): Promise<DownloadSource> =>
  downloadSource(`/payments/receipts/${receiptId}/pdf?printFormat=${printFormat}`)

export async function fetchPrintFurniture(invoiceId: string): Promise<PrintFurniture> {
  const path = `/invoices/${invoiceId}/print`
  // Takes the handed-in amount out of the answer and counts it as 0 when the server does not name
  // it.
  const { handedInPaise = 0, ...told } = await api.get<PrintFurniture & ForOlderPhones>(path)
  // The handed-in money is still inside laterPaise and would otherwise be shown as due later: 5000
  // with 2000 handed in leaves 3000. When neither amount is named, laterPaise becomes 0.
  return { ...told, laterPaise: (told.laterPaise ?? 0) - handedInPaise }
}
