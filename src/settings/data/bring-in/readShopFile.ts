import { tr, trf } from '#/i18n/tr'
import { readBackup } from '../rules/backup'
import type { BackupItem, PartyType } from '../rules/sheets'
import { findColumns } from '../rules/findColumns'
import { partiesUnder } from '../rules/partiesUnder'
import { partyTypeIn } from '../rules/partyType'
import { importPricePaise } from './rules/cells'
import { listIn, type SheetList } from './rules/listIn'
import { parseCsv, separatorOf } from './rules/parseCsv'
import { isInOldLetters } from './rules/textOfBytes'
import {
  type ColumnMap,
  type CustomerColumn,
  detectProfile,
  guessColumns,
  type ImportProfile,
  type ItemColumn,
  PROFILES,
  USUAL_GUESSES,
} from './rules/profiles'

type Rows = readonly (readonly string[])[]

/** A file that a shop brings along: a spreadsheet, which holds one list, or a backup, which holds both. */
export interface ShopFile {
  name: string
  profile: ImportProfile | null
  /** Headings first. A spreadsheet's rows stand in both: the user says which list it is. */
  items: Rows
  customers: Rows
  itemColumns: ColumnMap<ItemColumn>
  customerColumns: ColumnMap<CustomerColumn>
  /** What the file says that each of its parties is. */
  partyTypes: readonly (PartyType | null)[]
  /** Null for a spreadsheet, which tells none of it. */
  backup: {
    priceIncludesTax: readonly (boolean | null)[]
    tracksBatches: readonly (boolean | null)[]
    isLiquor: readonly (boolean | null)[]
    tradeFields: readonly BackupItem['tradeFields'][]
  } | null
}

/** Why nothing can be brought in from a file. */
export class NoShopFile extends Error {
  readonly title: string
  /** Data tools read it. */
  readonly isForDataTools: boolean
  constructor(title: string, message: string, isForDataTools = false) {
    super(message)
    this.title = title
    this.isForDataTools = isForDataTools
  }
}

const headedRows = ({ headings, rows }: SheetList): Rows => [
  headings,
  ...rows.map(({ cells }) => cells),
]

const isEmpty = (rows: Rows): boolean => rows.length < 2

const EXCEL_STARTS = ['PK\u0003\u0004', 'ÐÏ\u0011à']

/** Most people have an Excel file, and choose that first: its letters would be shown as columns. */
function checkIsText(text: string): void {
  if (EXCEL_STARTS.some((start) => text.startsWith(start))) {
    throw new NoShopFile(
      tr('This is an Excel file'),
      tr(
        'Open it in Excel, save it as "CSV UTF-8" and choose that file here. With the internet, Data tools read it as it is.',
      ),
      true,
    )
  }
  if (text.startsWith('%PDF') || text.includes('\0')) {
    throw new NoShopFile(
      tr('Could not open that file'),
      tr('It is no list. Choose a CSV file or a backup file.'),
    )
  }
  if (isInOldLetters(text)) {
    throw new NoShopFile(
      tr('Could not open that file'),
      tr(
        'The Hindi or Gujarati letters of this file are of an old kind. Save it with Unicode letters (UTF-8) and choose it again.',
      ),
    )
  }
}

export function readShopFile(name: string, text: string): ShopFile {
  const read = readBackup(text)
  const columns = (items: Rows, customers: Rows, profile: ImportProfile | null) => {
    const guesses = profile ?? USUAL_GUESSES
    return {
      name,
      profile,
      items,
      customers,
      itemColumns: guessColumns(items[0] ?? [], guesses.items, items.slice(1)),
      customerColumns: guessColumns(customers[0] ?? [], guesses.customers, customers.slice(1)),
    }
  }
  if (read.ok) {
    const { items, customers, priceIncludesTax, tracksBatches, partyTypes } = read
    const { isLiquor, tradeFields } = read
    if (isEmpty(items) && isEmpty(customers)) {
      throw new NoShopFile(
        tr('Nothing to bring in'),
        tr('That backup file has no items and no customers in it.'),
      )
    }
    const own = PROFILES.find(({ key }) => key === 'kelmora') ?? null
    const backup = { priceIncludesTax, tracksBatches, isLiquor, tradeFields }
    return { ...columns(items, customers, own), partyTypes, backup }
  }
  if (read.reason === 'newer-version') {
    const sentence = trf(
      'This file was written by a newer version of the app (backup format {0}). Update Orvanta on this phone, then bring it in again.',
      read.version,
    )
    throw new NoShopFile(
      tr('That backup is from a newer Orvanta'),
      `${sentence}\n\n${tr('Nothing has been changed.')}`,
    )
  }
  checkIsText(text)
  const all = parseCsv(text, separatorOf(text))
  const [goods, parties] = [listIn(all, 'products'), listIn(all, 'contacts')]
  const [items, customers] = [headedRows(goods), headedRows(parties)]
  if (isEmpty(items)) {
    throw new NoShopFile(
      tr('Nothing to bring in'),
      tr('That file has no rows under its headings. Export it again from your old app as CSV.'),
    )
  }
  const partyTypes = typesIn(customers, [...goods.titles, name])
  return { ...columns(items, customers, detectProfile(goods.headings)), partyTypes, backup: null }
}

/** What a list says of each party, in a column of its own or of all of them. */
function typesIn([headings = [], ...rows]: Rows, titles: readonly string[]): (PartyType | null)[] {
  const sides = ['payableRupees', 'receivableRupees'] as const
  const found = findColumns({ headings, rows }, ['displayName', 'gstin', 'type', ...sides])
  const ofAll = ['displayName', 'gstin'].map((field) => headings[found.get(field) ?? -1] ?? '')
  const allAre = partiesUnder(ofAll, titles)
  // Whom the shop owes may be a customer who has paid ahead.
  const ofOwed = (cells: readonly string[]) => {
    const [pay = 0, receive = 0] = sides.map((side) =>
      Math.abs(importPricePaise(cells[found.get(side) ?? -1] ?? '') ?? 0),
    )
    return pay > receive ? 'BOTH' : null
  }
  return rows.map(
    (cells) => partyTypeIn(cells[found.get('type') ?? -1] ?? '') ?? allAre ?? ofOwed(cells),
  )
}
