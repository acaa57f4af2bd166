import { randomUUID } from 'node:crypto'
import { gunzipSync, gzipSync } from 'node:zlib'
import type { RecordRow } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import { COMMISSION_BEFORE } from '../commission/before'
import { commissionOwed } from './commissionOwed'
import { lastNumbersOf } from './numbersGiven'
import { owedNowOf } from './owedToParties'
import { shelvesOf } from './shelves'

export const SNAPSHOT_TABLES = `
  CREATE TABLE IF NOT EXISTS snapshots (
    id TEXT PRIMARY KEY,
    business_id TEXT NOT NULL,
    created_at TEXT NOT NULL,
    kind TEXT NOT NULL,
    expires_at TEXT NOT NULL,
    counts TEXT NOT NULL,
    body BLOB NOT NULL
  ) STRICT;
  CREATE INDEX IF NOT EXISTS snapshots_of_shop ON snapshots (business_id, created_at);
`

/** A record as it stood, whole: its data as text, which nobody has to read to keep it. */
export interface KeptRecord extends RecordRow {
  kind: string
  made_by: string | null
}

export interface Snapshot {
  id: string
  createdAt: string
  kind: SnapshotKind
  expiresAt: string
  entityCounts: Record<string, number>
}

type SnapshotKind = 'manual' | 'pre_restore' | 'drive'

const KEPT_DAYS = 400
const DAY = 86_400_000

/** Whoever finds a copy in a mailbox or a Drive finds no account number in it, and PINs only as the server sealed them. */
const SECRET_KINDS = ['payoutAccount', 'paymentGateway', 'pinTries', 'messageSender']

/** What people know the records by; others are kept too, and not counted. */
export const ENTITIES: Readonly<Record<string, string>> = {
  contact: 'contacts',
  product: 'products',
  serviceItem: 'service_items',
  itemCategory: 'item_categories',
  contactGroup: 'contact_groups',
  priceList: 'price_lists',
  invoice: 'invoices',
  payment: 'payments',
  estimate: 'quotations',
  deliveryChallan: 'delivery_challans',
  creditNote: 'credit_notes',
  salesDebitNote: 'debit_notes',
  purchaseOrder: 'purchase_orders',
  purchaseBill: 'purchase_bills',
  supplierPayment: 'supplier_payments',
  loan: 'loans',
}

/** A shop of some years has more than fits into the memory at once, and far more than one text can hold. */
const AT_ONCE = 2000

function* eachRecord({ whole: shop }: Shop): Generator<KeptRecord> {
  const places = shop
    .rows<{ place: number }>(
      `SELECT rowid AS place FROM records
       WHERE business_id = :business AND kind NOT IN (SELECT value FROM json_each(:secret))
       ORDER BY rowid`,
      { secret: JSON.stringify([...SECRET_KINDS, COMMISSION_BEFORE]) },
    )
    .map(({ place }) => place)
  for (let at = 0; at < places.length; at += AT_ONCE) {
    // By its place alone: SQLite would rather look through the whole shop for each part.
    yield* shop.rows<KeptRecord>(
      `SELECT kind, id, created_at, updated_at, made_by, data FROM records
       WHERE +business_id = :business AND rowid IN (SELECT value FROM json_each(:places))
       ORDER BY rowid`,
      { places: JSON.stringify(places.slice(at, at + AT_ONCE)) },
    )
  }
}

/** All that a copy of the shop holds. */
export function* wholeShop(shop: Shop): Generator<KeptRecord> {
  yield* eachRecord(shop)
  yield* shelvesOf(shop.whole)
  yield* lastNumbersOf(shop)
  yield* owedNowOf(shop.whole)
  yield* commissionOwed(shop.whole)
}

export const recordsOfShop = (shop: Shop): KeptRecord[] => [...wholeShop(shop)]

const NEW_LINE = 10

/** One list as JSON, with a record on each line: so it can be written and read in parts. */
export function packed(records: Iterable<KeptRecord>): Uint8Array {
  const parts: Uint8Array[] = []
  let lines = ['[']
  const pack = () => {
    parts.push(gzipSync(lines.join(''), { level: 1 }))
    lines = []
  }
  let before = '\n'
  for (const record of records) {
    lines.push(before, JSON.stringify(record))
    before = ',\n'
    if (lines.length > 2 * AT_ONCE) pack()
  }
  lines.push('\n]')
  pack()
  return Buffer.concat(parts)
}

/** No real shop has as much: a file that unpacks to more is there to fill the server's memory. */
const MOST_BYTES = 4_000_000_000

export function unpacked(body: Uint8Array): KeptRecord[] {
  let rest = gunzipSync(body, { maxOutputLength: MOST_BYTES })
  // Older copies have all records on one line.
  if (rest[1] !== NEW_LINE) return fromJson(rest.toString())
  const records: KeptRecord[] = []
  // Always from the beginning of what is left: nothing is found by a place beyond two gigabytes.
  for (let end = 1; end >= 0; end = rest.indexOf(NEW_LINE)) {
    const line = rest.toString('utf8', 0, end)
    if (line.length > 1) records.push(fromJson(line.endsWith(',') ? line.slice(0, -1) : line))
    rest = rest.subarray(end + 1)
  }
  if (rest.toString() !== ']') throw new Error('This copy has no end.')
  return records
}

/** Hands the records on, and counts them meanwhile. */
function* counted(
  records: Iterable<KeptRecord>,
  counts: Record<string, number>,
): Generator<KeptRecord> {
  for (const record of records) {
    const entity = ENTITIES[record.kind]
    if (entity) counts[entity] = (counts[entity] ?? 0) + 1
    yield record
  }
}

export function keepSnapshot(
  shop: Shop,
  kind: SnapshotKind,
  records: Iterable<KeptRecord> = wholeShop(shop),
): Snapshot {
  const now = shop.db.now()
  const entityCounts: Record<string, number> = {}
  const body = packed(counted(records, entityCounts))
  const row = {
    id: randomUUID(),
    createdAt: new Date(now).toISOString(),
    kind,
    expiresAt: new Date(now + KEPT_DAYS * DAY).toISOString(),
  }
  shop.run(`DELETE FROM snapshots WHERE business_id = :business AND expires_at < :createdAt`, {
    createdAt: row.createdAt,
  })
  shop.run(
    `INSERT INTO snapshots (id, business_id, created_at, kind, expires_at, counts, body)
     VALUES (:id, :business, :createdAt, :kind, :expiresAt, :counts, :body)`,
    { ...row, counts: JSON.stringify(entityCounts), body },
  )
  return { ...row, entityCounts }
}

interface SnapshotRow extends Omit<Snapshot, 'entityCounts'> {
  counts: string
}

/** The newest first. */
export const snapshotsOf = (shop: Shop, limit: number): Snapshot[] =>
  shop
    .rows<SnapshotRow>(
      `SELECT id, created_at AS createdAt, kind, expires_at AS expiresAt, counts FROM snapshots
       WHERE business_id = :business AND expires_at >= :now
       ORDER BY created_at DESC, rowid DESC LIMIT :limit`,
      { limit, now: new Date(shop.db.now()).toISOString() },
    )
    .map(({ counts, ...snapshot }) => ({ ...snapshot, entityCounts: fromJson(counts) }))

export function recordsIn(shop: Shop, snapshotId: string): KeptRecord[] {
  const row = shop.row<{ body: Uint8Array }>(
    `SELECT body FROM snapshots WHERE business_id = :business AND id = :snapshotId
       AND expires_at >= :now`,
    { snapshotId, now: new Date(shop.db.now()).toISOString() },
  )
  return row ? unpacked(row.body) : refuse(404, 'NOT_FOUND', 'Snapshot not found')
}
