/*
 * Keeps a shop's licences and similar papers, says how close each is to its end, and opens their
 * scans through short-lived links. What is sent passes the shapes, is stored as a record and goes
 * out through `shown`, which works out the days left and the status at each reading, so neither
 * can grow stale in storage. Removal just stamps the record; the lists, the changes and the links
 * each look at that stamp. Alerts are worked out from the same status and leave out those already
 * acknowledged.
 */
import { randomBytes } from 'node:crypto'
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { DOCUMENT_CATEGORIES, normVehicleNo } from '#/settings/business/documents/rules/categories'
import type { BusinessDocument } from '#/settings/business/documents/client'
import { scanKind } from '#/settings/business/documents/rules/scan'
import type { UploadedFile } from '../../frame/area'
import { text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

const DAY_MS = 86_400_000
const LINK_MS = 5 * 60_000
const MOST_DAYS = 365

const KINDS = DOCUMENT_CATEGORIES.map(({ id }) => id)

/** An empty text, or null for a day, takes the fact away. */
const words = (longest: number) => z.string().trim().max(longest)
const moment = z.iso.datetime().nullable()

const documentShape = z.object({
  category: z.enum(KINDS),
  name: text(160),
  remindDaysBefore: z.int().min(0).max(MOST_DAYS),
  vehicleNo: words(20).transform(normVehicleNo).optional(),
  documentNumber: words(80).optional(),
  holderName: words(160).optional(),
  issuingAuthority: words(120).optional(),
  issuedOn: moment.optional(),
  expiresOn: moment.optional(),
})
export const newDocument = documentShape
export const documentChange = documentShape.partial()

type Sent = z.output<typeof documentShape>

interface Scan {
  name: string
  mime: string
  bytes: number
}

interface Document extends Sent {
  file?: Scan | null
  thumbnail?: string | null
  /** It is kept for seven years, and shown no more. */
  removedAt?: string | null
}

const documents = (shop: Shop) => shop.records<Document>('businessDocument', 'Licence')
/**
 * The content lies apart from the licence, under the same id, so that listing licences does not
 * carry their scans along.
 */
const scans = (shop: Shop) => shop.records<{ base64: string }>('businessDocumentScan', 'Scan')

/** Whole days in India; below 0 once over. */
function daysUntil(shop: Shop, expiresOn: string | null | undefined): number | null {
  if (!expiresOn) return null
  const today = Date.parse(indiaDay(shop.db.now()))
  // Both sides are midnights of plain dates, so the time within `expiresOn` does not count. With
  // today 2025-03-10, an end on 2025-03-13 gives 3, one on the same day 0 and one on 2025-03-09
  // gives -1.
  return Math.round((Date.parse(expiresOn.slice(0, 10)) - today) / DAY_MS)
}

/**
 * The last day still counts as valid, so 0 is not expired. With a reminder of 30 days, 31 is
 * VALID, 30 is EXPIRING_SOON and -1 is EXPIRED; with a reminder of 0 the warning comes on the last
 * day alone.
 */
function statusOf(days: number | null, remindDaysBefore: number): BusinessDocument['status'] {
  if (days === null) return 'NO_EXPIRY'
  if (days < 0) return 'EXPIRED'
  return days <= remindDaysBefore ? 'EXPIRING_SOON' : 'VALID'
}

function shown(shop: Shop, document: Saved<Document>): BusinessDocument {
  const { removedAt: _removedAt, ...record } = document
  const daysUntilExpiry = daysUntil(shop, record.expiresOn)
  return {
    ...record,
    daysUntilExpiry,
    status: statusOf(daysUntilExpiry, record.remindDaysBefore),
  }
}

const kept = (shop: Shop): Saved<Document>[] =>
  documents(shop)
    .list()
    .filter(({ removedAt }) => !removedAt)

/**
 * Dates are compared as text, and this sorts after those of earlier years: papers without an end
 * come last.
 */
const EVER = '9999'

/** The next to expire first. */
export const documentsOf = (shop: Shop): BusinessDocument[] =>
  kept(shop)
    .toSorted((a, b) => ((a.expiresOn ?? EVER) < (b.expiresOn ?? EVER) ? -1 : 1))
    .map((document) => shown(shop, document))

export const expiringOf = (shop: Shop): BusinessDocument[] =>
  documentsOf(shop).filter(({ status }) => status === 'EXPIRED' || status === 'EXPIRING_SOON')

/**
 * A removed licence is answered like one that never was. Callers that change something go through
 * here first, or they could alter a removed record.
 */
function documentNamed(shop: Shop, id: string): Saved<Document> {
  const document = documents(shop).get(id)
  return document.removedAt ? refuse(404, 'NOT_FOUND', 'Licence not found') : document
}

/**
 * Null, undefined and blanks are alike, so two papers that name no vehicle agree on it.
 */
const isAlike = (a: string | null | undefined, b: string | null | undefined): boolean =>
  (a ?? '').trim().toUpperCase() === (b ?? '').trim().toUpperCase()

/** What a renewal takes the place of: the same kind of paper, of the same vehicle, by its name or number. */
function earlierOne(shop: Shop, document: Saved<Document>): BusinessDocument['duplicateOf'] {
  const { id, category, vehicleNo, name, documentNumber } = document
  const all = kept(shop)
  // Looks just at the papers listed before this one, so that it never matches itself. The document
  // must already be stored, as its place is looked up in the list.
  const earlier = all.slice(
    0,
    all.findIndex((one) => one.id === id),
  )
  // A number has to be there to count: two papers without one would otherwise be alike by their
  // empty numbers.
  const found = earlier.find(
    (other) =>
      other.category === category &&
      isAlike(other.vehicleNo, vehicleNo) &&
      (isAlike(other.name, name) ||
        (Boolean(documentNumber) && isAlike(other.documentNumber, documentNumber))),
  )
  return found ? { name: found.name, expiresOn: found.expiresOn ?? null } : null
}

export function addDocument(shop: Shop, sent: Sent): BusinessDocument {
  const document = documents(shop).add(sent)
  // A likely duplicate is stored all the same; `duplicateOf` merely tells the shop about it.
  return { ...shown(shop, document), duplicateOf: earlierOne(shop, document) }
}

export function changeDocument(shop: Shop, id: string, changes: Partial<Sent>): BusinessDocument {
  documentNamed(shop, id)
  const document = documents(shop).change(id, changes)
  return { ...shown(shop, document), duplicateOf: earlierOne(shop, document) }
}

export function removeDocument(shop: Shop, id: string): void {
  documentNamed(shop, id)
  documents(shop).change(id, { removedAt: shop.db.stamp() })
}

/** The kind of a scan by its first bytes; a text that is called .pdf is refused. */
export function scanOf(file: UploadedFile | undefined): UploadedFile {
  if (!file) return refuse(400, 'NO_FILE', 'Choose the file first.')
  try {
    // The type found in the bytes takes the place of the one that was sent. `scanKind` throws for
    // what it does not accept, and its message becomes the refusal.
    return { ...file, type: scanKind(file.bytes) }
  } catch (error) {
    return refuse(422, 'BAD_FILE', error instanceof Error ? error.message : '')
  }
}

export function attachScan(
  shop: Shop,
  id: string,
  { name, type, bytes }: UploadedFile,
  thumbnail: string | null,
): BusinessDocument {
  documentNamed(shop, id)
  const content = { base64: Buffer.from(bytes).toString('base64') }
  // The licence's own id is the key, so a new scan takes the place of the old one. The content
  // goes first: if storing it fails, the licence does not claim a scan.
  scans(shop).put(id, content, content)
  const file = { name: name.slice(0, 120), mime: type, bytes: bytes.length }
  return shown(shop, documents(shop).change(id, { file, thumbnail }))
}

interface Link {
  documentId: string
  until: number
}

const links = (shop: Shop) => shop.records<Link>('businessDocumentLink')

/** An address that whoever has it can open for five minutes. */
export function linkToScan(shop: Shop, id: string): { url: string } {
  if (!documentNamed(shop, id).file) refuse(404, 'NO_SCAN', 'This licence has no scan yet.')
  const now = shop.db.now()
  // Links that have run out are cleared whenever a new one is made, by the same limit at which
  // `scanBehind` stops opening them.
  for (const old of links(shop).list()) if (old.until <= now) links(shop).remove(old.id)
  const link = links(shop).add(
    { documentId: id, until: now + LINK_MS },
    randomBytes(24).toString('base64url'),
  )
  return { url: `/api/v1/documents/scans/${shop.id}/${link.id}` }
}

export function scanBehind(shop: Shop, linkId: string): { file: Scan; content: Buffer } {
  const link = links(shop).find(linkId)
  const document = link && documents(shop).find(link.documentId)
  // The licence is looked at again on opening, so removing it also closes links whose five minutes
  // are not over. Each case gets the same answer.
  if (!link || !document?.file || document.removedAt || link.until <= shop.db.now()) {
    return refuse(404, 'LINK_CLOSED', 'This link no longer opens. Open the scan again.')
  }
  const { base64 } = scans(shop).get(document.id)
  return { file: document.file, content: Buffer.from(base64, 'base64') }
}

const seen = (shop: Shop) => shop.records<{ alert: string }>('renewalSeen')

/** One for each stage of each date: who has seen that a licence ends soon is told again when it has. */
export function renewalAlerts(shop: Shop) {
  const known = new Set(
    seen(shop)
      .list()
      .map(({ alert }) => alert),
  )
  // The id joins licence, status and date, such as "x~EXPIRING_SOON~2025-06-30". Once the licence
  // ends, or is renewed to another date, the id differs from the acknowledged one and the alert
  // shows again.
  return expiringOf(shop)
    .map((document) => ({
      id: [document.id, document.status, (document.expiresOn ?? '').slice(0, 10)].join('~'),
      stage: document.status,
      dueOn: document.expiresOn ?? '',
      document,
    }))
    .filter(({ id }) => !known.has(id))
}

export function acknowledgeAlert(shop: Shop, alert: string): void {
  if (!seen(shop).first({ alert })) seen(shop).add({ alert })
}
