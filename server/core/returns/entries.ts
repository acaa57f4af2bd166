import type { Shop } from '../../frame/shop'
import { boughtLines, taxedIncome } from '../books/books'
import type { Bought, Days, Sold, Unclaimed, VoucherType } from '../books/voucher'
import { advanceTaxes } from '../orders/advanceTax'
import { daysWithoutGst, isWithin } from './daysWithoutGst'
import { addTaxes, isUntaxed, type Taxes, turned } from './documents'
import type { Side } from './monthTax'
import { reversalsIn } from './reversals'
import { returnLines } from './returnLines'

/** The tables of a GSTR-3B, and what it tells beside them. */
export type ReturnTable =
  | 'taxed'
  | 'zeroRated'
  | 'exempt'
  | 'liquor'
  /** Sold on reverse charge: its buyer tells of it, and pays. */
  | 'paidByBuyer'
  | 'reverseCharge'
  | 'credit'
  | Unclaimed

const SOLD: readonly ReturnTable[] = ['taxed', 'zeroRated', 'exempt', 'liquor', 'paidByBuyer']

export const sideOf = (table: ReturnTable): Side => (SOLD.includes(table) ? 'sold' : 'bought')

export interface TableSum {
  taxablePaise: number
  taxes: Taxes
}

/** What one document has in one table. */
export interface TaxEntry extends TableSum {
  type: VoucherType
  documentId: string
  number: string | null
  day: string
  partyName: string
  table: ReturnTable
}

const nameOf = ({ type, documentId, table }: TaxEntry): string => `${type} ${documentId} ${table}`

type Document = Pick<Sold | Bought, 'type' | 'documentId' | 'number' | 'day' | 'partyName'>

/** The entries of some documents, each document once in each of its tables. */
class Entries {
  readonly #all = new Map<string, TaxEntry>()

  add(table: ReturnTable, document: Document, { taxablePaise, taxes }: TableSum): void {
    const { type, documentId, number, day, partyName } = document
    const entry = { type, documentId, number, day, partyName, table, taxablePaise, taxes }
    const name = nameOf(entry)
    const known = this.#all.get(name)
    if (known) {
      known.taxablePaise += taxablePaise
      addTaxes(known.taxes, taxes)
      return
    }
    this.#all.set(name, { ...entry, taxes: { ...taxes } })
  }

  get all(): TaxEntry[] {
    return [...this.#all.values()]
  }
}

function tableOf(line: Sold): ReturnTable {
  const isFree = isUntaxed(line)
  // Whoever else pays the GST of a bill has nothing to pay on these.
  if (line.reverseCharge && !isFree) return 'paidByBuyer'
  if (line.isLiquor) return 'liquor'
  if (line.supplyType) return 'zeroRated'
  return isFree ? 'exempt' : 'taxed'
}

/** What the documents of some days have in a return, as the books know them now. */
export function taxEntries(shop: Shop, days: Days): TaxEntry[] {
  const entries = new Entries()
  for (const line of returnLines(shop, days)) {
    if (!line.onBehalf) entries.add(tableOf(line), line, line)
  }
  for (const income of taxedIncome(shop, days)) {
    entries.add('taxed', { ...income, type: 'other-income', number: null }, income)
  }
  for (const advance of advanceTaxes(shop, { ...days, asDated: true })) {
    const documentId = `${advance.paymentId} ${advance.day}`
    entries.add('taxed', { ...advance, type: 'advance-tax', documentId }, advance)
  }
  const without = daysWithoutGst(shop)
  for (const line of boughtLines(shop, days)) {
    // What was bought while the shop was not registered is a cost, and no credit that it gave up.
    if (line.unclaimed === 'SCHEME' && isWithin(without, line.day)) continue
    if (line.reverseCharge) entries.add('reverseCharge', line, line)
    entries.add(line.unclaimed ?? 'credit', line, line)
  }
  for (const { id, day, taxes } of reversalsIn(shop, days)) {
    const lost = { type: 'journal', documentId: id, number: null, day, partyName: '' } as const
    entries.add('credit', lost, { taxablePaise: 0, taxes: turned(taxes) })
  }
  return entries.all
}

export const turnedEntry = (entry: TaxEntry): TaxEntry => ({
  ...entry,
  taxablePaise: 0 - entry.taxablePaise,
  taxes: turned(entry.taxes),
})

/** What has changed between two readings of the same documents. */
export function changedEntries(now: readonly TaxEntry[], before: readonly TaxEntry[]): TaxEntry[] {
  const entries = new Entries()
  for (const entry of [...now, ...before.map(turnedEntry)]) {
    entries.add(entry.table, entry, entry)
  }
  return entries.all.filter(
    ({ taxablePaise, taxes }) =>
      taxablePaise !== 0 || Object.values(taxes).some((paise) => paise !== 0),
  )
}
