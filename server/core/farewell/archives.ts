import { randomUUID } from 'node:crypto'
import { indiaDay } from '#/billing/indiaDay'
import { fyStartYear, yearName } from '#/billing/lawDays'
import type { ArchiveRequest } from '#/settings/account/rules/archives'
import { restore } from '../backups/restore'
import { type KeptRecord, packed, recordsOfShop, unpacked } from '../backups/snapshots'
import { businessOf } from '../business/business'
import { type Numbering, numberingOf } from '../documents/underOneGstin'
import type { House } from '../../frame/area'
import type { Database } from '../../frame/database'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { derivedToken } from '../../frame/tokens'
import { fromJson } from '../../frame/trusted'
import { seal, unseal } from './sealed'

/** None of them names its shop as others do: what belongs to a shop goes with it, and these stay. */
export const ARCHIVE_TABLES = `
  CREATE TABLE IF NOT EXISTS archives (
    id TEXT PRIMARY KEY,
    shop_id TEXT NOT NULL,
    head TEXT NOT NULL,
    request TEXT
  ) STRICT;
  CREATE TABLE IF NOT EXISTS archive_years (
    archive_id TEXT NOT NULL REFERENCES archives (id) ON DELETE CASCADE,
    year INTEGER NOT NULL,
    expires_at TEXT NOT NULL,
    body BLOB NOT NULL,
    PRIMARY KEY (archive_id, year)
  ) STRICT;
`

/** Makes the key of a seal anew from the server's secret: none is kept. */
type TokenFor = (name: string) => string

interface Head {
  tradeName: string | null
  legalName: string
  gstin: string | null
  deletedAt: string
  /** The logins are gone: the owners are known again by these. */
  emails: string[]
  /** What is opened anew under the GSTIN gives none of its numbers again; older archives have none. */
  numbering?: Numbering
}

/** The books of a mandi have to be kept longest. */
const MANDI = 'mandi'

/**
 * GST asks for 72 months after the annual return is due, which is on 31 December after the year; income
 * tax for six years after the next one. The second is later.
 */
const keptUntil = (year: number, trade: string): string =>
  trade === MANDI ? `${year + 9}-12-31` : `${year + 8}-03-31`

/** The day that a document has in the books; what has none goes with the newest year. */
function dayOf({ data }: KeptRecord): string | null {
  const { invoiceDate, receivedAt, noteDate, billDate, date } =
    fromJson<Record<string, unknown>>(data)
  const day = invoiceDate ?? receivedAt ?? noteDate ?? billDate ?? date
  return typeof day === 'string' && !Number.isNaN(Date.parse(day)) ? indiaDay(day) : null
}

const sealName = (archiveId: string, year: number): string => `archive:${archiveId}:${year}`

/** Packs all of a shop into one sealed file for each financial year. */
export function archiveShop(shop: Shop, tokenFor: TokenFor, emails: readonly string[]): string {
  const { db } = shop
  const id = randomUUID()
  const now = new Date(db.now()).toISOString()
  const { tradeName, legalName, gstin, industryType } = businessOf(shop)
  const head: Head = {
    tradeName,
    legalName,
    gstin,
    deletedAt: now,
    emails: emails.map((email) => email.toLowerCase()),
    numbering: numberingOf(shop),
  }
  db.run('INSERT INTO archives (id, shop_id, head) VALUES (:id, :shopId, :head)', {
    id,
    shopId: shop.id,
    head: JSON.stringify(head),
  })
  const newest = fyStartYear(indiaDay(db.now())) ?? 0
  const years = Map.groupBy(recordsOfShop(shop), (record) => {
    const day = dayOf(record)
    return Math.min(newest, (day ? fyStartYear(day) : null) ?? newest)
  })
  for (const [year, records] of years) {
    const body = seal(packed(records), tokenFor(sealName(id, year)))
    db.run('INSERT INTO archive_years VALUES (:id, :year, :expiresAt, :body)', {
      id,
      year,
      expiresAt: keptUntil(year, industryType),
      body,
    })
  }
  return id
}

interface Row {
  id: string
  head: string
  request: string | null
  years: string
  expires_at: string
}

function archiveOf({ id, head, request, years, expires_at: expiresAt }: Row) {
  const { emails, numbering: _, ...business } = fromJson<Head>(head)
  return {
    id,
    ...business,
    emails,
    expiresAt,
    financialYears: fromJson<number[]>(years)
      .toSorted((a, b) => a - b)
      .map(yearName),
    request: request ? fromJson<ArchiveRequest>(request) : null,
  }
}

/** Every year goes when the law allows, and the archive with its last one. */
function dropExpired(db: Database): void {
  db.run('DELETE FROM archive_years WHERE expires_at < :today', { today: indiaDay(db.now()) })
  db.run('DELETE FROM archives WHERE id NOT IN (SELECT archive_id FROM archive_years)')
}

export function allArchives(db: Database) {
  dropExpired(db)
  return db
    .rows<Row>(
      `SELECT archives.id, head, request, max(expires_at) AS expires_at,
         json_group_array(year) AS years
       FROM archives JOIN archive_years ON archive_id = archives.id
       GROUP BY archives.id ORDER BY archives.rowid DESC`,
    )
    .map(archiveOf)
}

export const archivesOf = (db: Database, email: string) =>
  allArchives(db).filter(({ emails }) => emails.includes(email.toLowerCase()))

/** The shop is gone for everybody; after its last year nothing tells of it any more. */
export const isArchived = (db: Database, shopId: string): boolean =>
  db.row('SELECT 1 FROM archives WHERE shop_id = :shopId', { shopId }) !== undefined

const setRequest = (db: Database, id: string, request: ArchiveRequest): number =>
  db.run('UPDATE archives SET request = :request WHERE id = :id', {
    id,
    request: JSON.stringify(request),
  })

/** Asks support to bring an old business into this shop. Asked again, it is still one request. */
export function askForArchive(shop: Shop, email: string, id: string): void {
  const archive = archivesOf(shop.db, email).find((one) => one.id === id)
  if (!archive) refuse(404, 'NOT_FOUND', 'Archive not found')
  const { status } = archive.request ?? {}
  if (status === 'PENDING' || status === 'APPROVED') return
  if (status === 'DONE') {
    refuse(409, 'ALREADY_BACK', 'This business was brought back already.')
  }
  setRequest(shop.db, id, { status: 'PENDING', targetBusinessId: shop.id })
}

/** Support's answer to a request. */
export function answerRequest(house: House, id: string, reason: string | null): ArchiveRequest {
  const { db, secret } = house
  const tokenFor: TokenFor = (name) => derivedToken(name, secret)
  const request = allArchives(db).find((archive) => archive.id === id)?.request
  const target = request?.targetBusinessId
  if (!request || !target || request.status !== 'PENDING') {
    refuse(409, 'NOT_ASKED', 'Nobody has asked for this business.')
  }
  const answer: ArchiveRequest =
    reason === null
      ? { ...request, status: 'DONE', imported: bringBack(house.shop(target), id, tokenFor) }
      : { ...request, status: 'REJECTED', reason }
  setRequest(db, id, answer)
  return answer
}

function bringBack(shop: Shop, id: string, tokenFor: TokenFor): ArchiveRequest['imported'] {
  const years = shop.db.rows<{ year: number; body: Uint8Array }>(
    'SELECT year, body FROM archive_years WHERE archive_id = :id ORDER BY year',
    { id },
  )
  const records = years.flatMap(({ year, body }) =>
    unpacked(unseal(body, tokenFor(sealName(id, year)))),
  )
  const { created } = restore(shop, records)
  return {
    parties: created['contacts'] ?? 0,
    items: (created['products'] ?? 0) + (created['service_items'] ?? 0),
    bills: created['invoices'] ?? 0,
  }
}
