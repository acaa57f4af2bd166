import { textOf } from '#/billing/textOf'
import {
  type BackupBill,
  type BackupItem,
  type BackupParty,
  CUSTOMER_HEADERS,
  ITEM_HEADERS,
  itemRow,
  type PartyType,
  type Table,
} from './sheets'

const VERSION = 1

interface BackupContents {
  business: { legalName: string | null; gstin: string | null; industryType: string | null }
  items: readonly BackupItem[]
  customers: readonly BackupParty[]
  invoices: readonly BackupBill[]
}

/** The shop's items and parties in one file, to keep somewhere else than on this phone. */
export interface BackupDocument extends BackupContents {
  vexoBackup: typeof VERSION
  exportedAt: string
  counts: { items: number; customers: number; invoices: number }
}

export const buildBackup = ({
  now,
  business,
  items,
  customers,
  invoices,
}: BackupContents & { now: number }): BackupDocument => ({
  vexoBackup: VERSION,
  exportedAt: new Date(now).toISOString(),
  business,
  counts: { items: items.length, customers: customers.length, invoices: invoices.length },
  items,
  customers,
  invoices,
})

export const backupToJson = (document: BackupDocument): string => JSON.stringify(document, null, 2)

const LONGEST_NAME = 40

/** Two shops of one name, or with none in Latin letters, are told apart by a piece of their ids. */
export const shopMark = (shopId: string): string => shopId.replace(/[^A-Za-z0-9]/g, '').slice(-8)

/** The mark in the name of a backup; files of earlier versions have none. */
export const markIn = (filename: string): string | null =>
  /_([A-Za-z0-9]+)-/.exec(filename)?.[1] ?? null

export function backupFilename(
  shopName: string | null | undefined,
  now: number,
  extension: string,
  shopId?: string | null,
): string {
  const name = (shopName ?? 'kelmora')
    .replace(/[^A-Za-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
    .slice(0, LONGEST_NAME)
  const mark = shopId ? `_${shopMark(shopId)}` : ''
  return `${name || 'kelmora'}${mark}-${new Date(now).toISOString().slice(0, 10)}.${extension}`
}

export type ReadBackup =
  | { ok: false; reason: 'not-json' | 'not-a-backup' }
  | { ok: false; reason: 'newer-version'; version: number }
  | {
      ok: true
      /** The shop that it was made of. */
      legalName: string | null
      items: Table
      customers: Table
      /** By the rows below the headings; null in backups that do not tell it. */
      priceIncludesTax: readonly (boolean | null)[]
      tracksBatches: readonly (boolean | null)[]
      isLiquor: readonly (boolean | null)[]
      tradeFields: readonly BackupItem['tradeFields'][]
      partyTypes: readonly (PartyType | null)[]
    }

type Entry = Readonly<Record<string, unknown>>

const entryOf = (value: unknown): Entry =>
  typeof value === 'object' && value !== null ? (value as Entry) : {}

const entriesOf = (value: unknown): Entry[] => (Array.isArray(value) ? value.map(entryOf) : [])

const numberOf = (value: unknown): number | null =>
  typeof value === 'number' && Number.isFinite(value) ? value : null

const itemCells = (item: Entry): string[] =>
  itemRow({
    name: textOf(item['name']),
    hsnCode: textOf(item['hsnCode']),
    unit: textOf(item['unit']),
    sellingPricePaise: numberOf(item['sellingPricePaise']) ?? 0,
    gstRateBps: numberOf(item['gstRateBps']),
    variantSize: textOf(item['variantSize']),
    variantColour: textOf(item['variantColour']),
  })

const saidIn =
  (field: string) =>
  (entry: Entry): boolean | null => {
    const said = entry[field]
    return typeof said === 'boolean' ? said : null
  }

const partyTypeOf = ({ type }: Entry): PartyType | null =>
  type === 'CUSTOMER' || type === 'VENDOR' || type === 'BOTH' ? type : null

/** Gives a backup as the same lists that a spreadsheet gives, so that both are brought in alike. */
export function readBackup(text: string): ReadBackup {
  let parsed: unknown
  try {
    parsed = JSON.parse(text)
  } catch {
    return { ok: false, reason: 'not-json' }
  }
  if (typeof parsed !== 'object' || parsed === null) return { ok: false, reason: 'not-json' }
  const document = entryOf(parsed)
  // The application's first backups had another name for it.
  const version = document['vexoBackup'] ?? document['brastelBackup']
  if (typeof version !== 'number') return { ok: false, reason: 'not-a-backup' }
  if (version !== VERSION) return { ok: false, reason: 'newer-version', version }
  const items = entriesOf(document['items'])
  const parties = entriesOf(document['customers'])
  return {
    ok: true,
    legalName: textOf(entryOf(document['business'])['legalName']) || null,
    items: [ITEM_HEADERS, ...items.map(itemCells)],
    customers: [
      CUSTOMER_HEADERS,
      ...parties.map(({ name, phone, gstin }) => [name, phone, gstin].map(textOf)),
    ],
    priceIncludesTax: items.map(saidIn('priceIncludesTax')),
    tracksBatches: items.map(saidIn('tracksBatches')),
    isLiquor: items.map(saidIn('isLiquor')),
    tradeFields: items.map(({ tradeFields }) => (tradeFields ? entryOf(tradeFields) : null)),
    partyTypes: parties.map(partyTypeOf),
  }
}
