import { createHash } from 'node:crypto'
import type { Gstr2bMonth, ItcMatch, ItcMatchRow } from '#/tax/returns/client'
import { indiaDay } from '#/billing/indiaDay'
import { daysBetween } from '#/billing/lawDays'
import { sumOf } from '#/billing/sumOf'
import { refuse } from '../../frame/refusal'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { boughtLines } from '../books/books'
import { ALL_DAYS, type Bought, type Days, isWithin } from '../books/voucher'
import { businessOf, filingGstin } from '../business/business'
import { fiscalYearOf } from '../documents/numbers'
import { partsOf } from '../purchases/billNumbers'
import { returnsOn } from '../purchases/returns'
import { addTaxes, noTaxes, type Taxes, taxOf, turned } from './documents'
import { daysOfPeriod, monthsOf, periodOfMonth } from './periods'

/** A supplier's bill as the supplier has told the portal of it. */
export interface PortalBill {
  supplierGstin: string
  supplierName: string | null
  invoiceNumber: string
  invoiceDate: string
  taxablePaise: number
  /** The tax on it, of all kinds. */
  taxPaise: number
  itcAvailable: boolean
}

interface Import {
  sourceLabel: string
  digest: string
  bills: PortalBill[]
  /** The same by the shop's GSTIN: in a month in which that changed there is a file of each. */
  byGstin?: Record<string, PortalBill[]>
}

/** One for each month; a later file of a month takes the place of the one before. */
const imports = (shop: Shop): Records<Import> => shop.records<Import>('gstr2b', 'GSTR-2B')

export const creditOf = ({ itcAvailable, taxPaise }: PortalBill): number =>
  itcAvailable ? taxPaise : 0

export const bills2b = (shop: Shop, month: string): PortalBill[] | null =>
  imports(shop).find(month)?.bills ?? null

export function import2b(
  shop: Shop,
  file: { period: string; sourceLabel: string; gstin: string; bills: PortalBill[] },
) {
  const { period, sourceLabel, gstin } = file
  const { from, to } = daysOfPeriod(period)
  const own = [from, to].map((day) => filingGstin(businessOf(shop), day))
  if (!own.includes(gstin)) {
    refuse(422, 'OTHER_GSTIN', 'This GSTR-2B is of another GSTIN. Download it for this shop.')
  }
  const before = imports(shop).find(period)
  const others = Object.entries(before?.byGstin ?? {}).filter(
    ([other]) => other !== gstin && own.includes(other),
  )
  const byGstin = { ...Object.fromEntries(others), [gstin]: file.bills }
  const bills = Object.values(byGstin).flat()
  const digest = createHash('sha256').update(JSON.stringify(bills)).digest('hex')
  const alreadyImported = before?.digest === digest
  const now: Import = { sourceLabel, digest, bills, byGstin }
  if (!alreadyImported) imports(shop).put(period, now, now)
  const isFirst = !before || (before.byGstin && !before.byGstin[gstin])
  return {
    alreadyImported,
    period,
    invoiceCount: file.bills.length,
    totalItcPaise: sumOf(file.bills, creditOf),
    replacedPrevious: !isFirst && !alreadyImported,
  }
}

const keysOf = (period: string): string[] => monthsOf(daysOfPeriod(period)).map(({ key }) => key)

/** A quarter is the sum of its months. */
export function summary2b(shop: Shop, period: string): Gstr2bMonth {
  const known = keysOf(period).flatMap((month) => imports(shop).find(month) ?? [])
  const bills = known.flatMap((one) => one.bills)
  return {
    imported: known.length > 0,
    importedAt:
      known
        .map(({ updatedAt }) => updatedAt)
        .toSorted()
        .at(-1) ?? null,
    totals: {
      invoiceCount: bills.length,
      taxablePaise: sumOf(bills, ({ taxablePaise }) => taxablePaise),
      itcPaise: sumOf(bills, creditOf),
    },
  }
}

export const monthsWith2b = (shop: Shop, months: readonly { key: string }[]): number =>
  months.filter(({ key }) => imports(shop).find(key)).length

interface Named {
  gstin: string
  number: string
  day: string
}

/** The same number comes again in another year. */
const nameBy =
  (between: string) =>
  ({ gstin, number, day }: Named): string | null => {
    const parts = partsOf(number)
    const year = fiscalYearOf(/^\d{4}-\d\d-\d\d$/.test(day) ? day : 0)
    return parts.length === 0 ? null : `${gstin} ${parts.join(between)} ${year}`
  }

/** Some write "INV42", but "1-12" is not "11-2" where both are there. */
const NAMES = [nameBy('/'), nameBy('')]

const namedAs = ({
  supplierGstin: gstin,
  invoiceNumber: number,
  invoiceDate: day,
}: PortalBill) => ({
  gstin,
  number,
  day,
})

/** By month, each bill once: the portal tells of one that was kept waiting again when it is accepted. */
function toldBills(shop: Shop): Map<string, PortalBill[]> {
  const latestFirst = imports(shop)
    .list()
    .toSorted((a, b) => (daysOfPeriod(a.id).from < daysOfPeriod(b.id).from ? 1 : -1))
  const toldLater = new Set<string | null>()
  return new Map(
    latestFirst.map(({ id, bills }) => {
      const names = bills.map((bill) => NAMES[0]!(namedAs(bill)))
      const own = bills.filter((_, at) => names[at] === null || !toldLater.has(names[at]!))
      for (const name of names) toldLater.add(name)
      return [id, own]
    }),
  )
}

export function creditIn2b(shop: Shop, months: readonly { key: string }[]): number {
  const told = toldBills(shop)
  return sumOf(months, ({ key }) => sumOf(told.get(key) ?? [], creditOf))
}

/**
 * Whether a supplier has told the portal of a bill, as the shop has written that down; null while the file of its
 * month is not here.
 */
export function isIn2b(shop: Shop): (bill: Named) => boolean | null {
  const files = imports(shop).list()
  const months = new Set(files.map(({ id }) => id))
  const told = new Set(
    files.flatMap(({ bills }) =>
      bills.flatMap((bill) => NAMES.map((nameOf) => nameOf(namedAs(bill)))),
    ),
  )
  return (bill) =>
    months.has(periodOfMonth(bill.day.slice(0, 7), false))
      ? NAMES.some((nameOf) => told.has(nameOf(bill)))
      : null
}

interface BookBill extends Named {
  documentId: string
  partyName: string
  taxes: Taxes
  taxPaise: number
  creditPaise: number
  /** The shop pays its tax itself: whether the supplier tells of it or not, the credit is the shop's own. */
  reverseCharge: boolean
}

/** The bills of registered suppliers, each with what the books claim back on it. */
function booksBills(shop: Shop): BookBill[] {
  const isBill = ({ type }: Bought): boolean => type === 'purchase' || type === 'expense'
  return [...boughtLines(shop, ALL_DAYS)].filter(isBill).flatMap((bought) => {
    const { documentId, gstin, number, day, partyName, taxes, unclaimed, reverseCharge } = bought
    const taxPaise = taxOf(taxes)
    return gstin
      ? {
          documentId,
          day,
          partyName,
          gstin,
          number: number ?? '',
          reverseCharge,
          taxes,
          taxPaise,
          creditPaise: unclaimed ? 0 : taxPaise,
        }
      : []
  })
}

interface OnPortal extends Named {
  bill: PortalBill
  month: string
}

/** Paise that rounding leaves between two programs are no difference. */
const NEARLY_PAISE = 100

const isSame = (book: BookBill, bill: PortalBill): boolean =>
  Math.abs(book.taxPaise - bill.taxPaise) < NEARLY_PAISE

const A_MONTH = 31

/** An expense has no bill's number: the supplier, the tax and about the day say which one it is. */
const isLikely = (book: BookBill, { bill, gstin, day }: OnPortal): boolean =>
  book.number === '' &&
  book.gstin === gstin &&
  isSame(book, bill) &&
  Math.abs(daysBetween(book.day, day) ?? Infinity) <= A_MONTH

/** Each of the portal's bills with the one of the books that it is, and each of these once. */
function paired(portal: readonly OnPortal[], books: readonly BookBill[]): Map<OnPortal, BookBill> {
  const pairs = new Map<OnPortal, BookBill>()
  const left = new Set(books)
  const pair = (one: OnPortal, book: BookBill | undefined): void => {
    if (!book) return
    pairs.set(one, book)
    left.delete(book)
  }
  for (const nameOf of NAMES) {
    const byName = Map.groupBy(left, nameOf)
    for (const one of portal) {
      const name = pairs.has(one) ? null : nameOf(one)
      if (name) pair(one, byName.get(name)?.shift())
    }
  }
  const nameless = [...left].filter(({ number }) => number === '')
  for (const one of portal) {
    if (pairs.has(one)) continue
    pair(
      one,
      nameless.find((book) => left.has(book) && isLikely(book, one)),
    )
  }
  return pairs
}

/** All bills of the portal beside those of the books. */
function besideBooks(shop: Shop) {
  const books = booksBills(shop)
  const portal = [...toldBills(shop)].flatMap(([month, bills]) =>
    bills.map((bill): OnPortal => ({ ...namedAs(bill), bill, month })),
  )
  return { books, portal, pairs: paired(portal, books) }
}

/** The bills of some days whose credit the books claim, and of which no supplier has told the portal. */
function untoldIn({ books, pairs }: ReturnType<typeof besideBooks>, days: Days): BookBill[] {
  const told = new Set(pairs.values())
  return books.filter(
    (book) =>
      !told.has(book) && isWithin(book.day, days) && book.creditPaise !== 0 && !book.reverseCharge,
  )
}

/** The months whose file is here: of others nobody knows yet what suppliers have told. */
const knownMonths = (shop: Shop): string[] =>
  imports(shop)
    .list()
    .map(({ id }) => id)

const isOf =
  (months: readonly string[]) =>
  ({ day }: BookBill): boolean =>
    months.includes(periodOfMonth(day.slice(0, 7), false))

/** The credit of such bills, of months that are asked for and whose file is here. */
export function untoldCredit(shop: Shop, days: Days, isAsked: (month: string) => boolean): Taxes {
  const credit = noTaxes()
  const months = knownMonths(shop).filter(isAsked)
  if (months.length === 0) return credit
  for (const { documentId, taxes } of untoldIn(besideBooks(shop), days).filter(isOf(months))) {
    addTaxes(credit, taxes)
    for (const back of returnsBy(shop, documentId, days.to)) addTaxes(credit, turned(back.taxes))
  }
  return credit
}

/** Credit goes with goods that are back with the supplier. */
const returnsBy = (shop: Shop, billId: string, day: string) =>
  returnsOn(shop, billId).filter(({ debitNoteDate }) => indiaDay(debitNoteDate) <= day)

interface Claimed {
  partyName: string
  number: string
  creditPaise: number
}

/** The bills of some days whose credit the books claim, of those on the portal that are asked for. */
export function claimedOf(
  shop: Shop,
  days: Days,
  isAsked: (bill: PortalBill, month: string) => boolean,
): Claimed[] {
  // Many a bill is rejected because its goods are back.
  const givenUp = (billId: string): number =>
    sumOf(returnsBy(shop, billId, days.to), ({ totalTaxPaise }) => totalTaxPaise)
  return [...besideBooks(shop).pairs].flatMap(([{ bill, month }, book]) => {
    const { documentId, partyName, number, day, reverseCharge } = book
    if (reverseCharge || !isWithin(day, days) || !isAsked(bill, month)) return []
    const creditPaise = book.creditPaise - givenUp(documentId)
    return creditPaise > 0 ? { partyName, number, creditPaise } : []
  })
}

/** The portal's bills of a period beside those of the books: by GSTIN and number, whatever their month. */
export function itcMatch(shop: Shop, period: string): ItcMatch {
  const days: Days = daysOfPeriod(period)
  const keys = new Set(keysOf(period))
  const beside = besideBooks(shop)
  const { portal, pairs } = beside
  const matched: ItcMatchRow[] = []
  const mismatched: ItcMatchRow[] = []
  const missingInBooks: ItcMatchRow[] = []
  for (const one of portal) {
    if (!keys.has(one.month)) continue
    const { bill } = one
    const book = pairs.get(one)
    const row = {
      supplierName: bill.supplierName,
      supplierGstin: bill.supplierGstin,
      billNumber: bill.invoiceNumber,
      bookItcPaise: book?.creditPaise ?? 0,
      portalItcPaise: creditOf(bill),
    }
    if (!book) missingInBooks.push(row)
    else (isSame(book, bill) ? matched : mismatched).push(row)
  }
  const untold = untoldIn(beside, days)
  const missingIn2b = untold.filter(isOf(knownMonths(shop))).map((book) => ({
    supplierName: book.partyName,
    supplierGstin: book.gstin,
    billNumber: book.number,
    bookItcPaise: book.creditPaise,
    portalItcPaise: 0,
  }))
  const side = (rows: ItcMatchRow[]) => ({
    count: rows.length,
    rows,
    bookItcPaise: sumOf(rows, ({ bookItcPaise }) => bookItcPaise),
  })
  const portalOf = (rows: ItcMatchRow[]) => sumOf(rows, ({ portalItcPaise }) => portalItcPaise)
  return {
    matched: side(matched),
    mismatched: side(mismatched),
    missingIn2b: side(missingIn2b),
    missingInBooks: {
      count: missingInBooks.length,
      rows: missingInBooks,
      portalItcPaise: portalOf(missingInBooks),
    },
    totals: {
      ledgerItcPaise:
        sumOf([...matched, ...mismatched], ({ bookItcPaise }) => bookItcPaise) +
        sumOf(untold, ({ creditPaise }) => creditPaise),
      portalItcPaise: portalOf([...matched, ...mismatched, ...missingInBooks]),
    },
  }
}
