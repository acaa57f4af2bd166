import { packOptions } from '#/billing/packUnits'
import { estimateTaxPaise } from '#/billing/units'
import type { LayoutPage } from '#/documents/scan/rules/layoutRows'
import { matchSupplier } from '#/documents/scan/rules/matchSupplier'
import { isPackUnit } from '#/documents/scan/rules/packWords'
import type { DocumentKind, ScanDraftV2, ScanLine } from '#/documents/scan/rules/scanDraft'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { products } from '../items/items'
import { contacts } from '../parties/parties'
import { itemFinder } from './knownItems'
import { billNumberBelow, billNumberIn, dayIn, gstinsIn, rateIn, totalsIn } from './paperFacts'
import { BETWEEN_CELLS, rowsIn } from './rowsIn'
import { columnsIn, lineReader, type ReadLine } from './tableRow'

const KINDS: readonly (readonly [DocumentKind, RegExp])[] = [
  ['SUPPLIER_CREDIT_NOTE', /credit note/i],
  ['SUPPLIER_DEBIT_NOTE', /debit note/i],
  ['EWAY_BILL', /e-?\s?way bill\s*(?:no|system|details)/i],
  ['DELIVERY_CHALLAN', /delivery (?:challan|note)/i],
  ['SUPPLIER_QUOTATION', /\b(?:quotation|estimate|pro-?forma)\b/i],
  ['PURCHASE_BILL', /\binvoice\b|\bbill (?:no|of supply)\b|cash memo/i],
]

/** By what it calls itself first: further down, every invoice has boxes for its delivery note and e-way bill. */
function kindIn(rows: readonly string[]): DocumentKind | null {
  for (const row of rows) {
    const kind = KINDS.find(([, words]) => words.test(row))
    if (kind) return kind[0]
  }
  return null
}

/** Whose bills are for what a shop spends, and hardly ever for what it sells. */
const SPENT =
  /\b(?:restaurant|hotel|caf[eé]|caterers?|petrol(?:eum)?|diesel|fuel|toll|parking|electricity|courier|travels|taxi|broadband|telecom|xerox|printers|advertis\w+)\b/i

/** Rows that close the table of goods. */
const AFTER_GOODS =
  /^(?:sub ?-?total|total|taxable|[csiu]t?gst|gst|round|discount|freight|grand|net|amount|rupees|less|add)\b/i

interface Table {
  lines: ReadLine[]
  /** Where it begins and ends among the rows. */
  from: number
  to: number
}

function tableIn(rows: readonly string[]): Table {
  const from = rows.findIndex((row) => columnsIn(row) !== null)
  const columns = from < 0 ? null : columnsIn(rows[from]!)
  if (!columns) return { lines: [], from: rows.length, to: 0 }
  const readLine = lineReader(columns)
  const lines: ReadLine[] = []
  let to = from + 1
  let isOpen = true
  for (const [at, row] of rows.entries()) {
    if (at <= from) continue
    // The first page may end with a total of its own, and the second names the columns once more.
    const isHeading = columnsIn(row) !== null
    isOpen = isHeading || (isOpen && !(lines.length > 0 && AFTER_GOODS.test(row)))
    // Long names go on in a row of their own.
    const line = isOpen && !isHeading ? readLine(row) : null
    if (!line) continue
    lines.push(line)
    to = at + 1
  }
  return { lines: unnumbered(lines), from, to }
}

/** "Sl No." in two rows is no heading that can be read: the numbers then begin the names. */
function unnumbered(lines: readonly ReadLine[]): ReadLine[] {
  const named = lines.map((line, at) => {
    const [, number, name] = /^(\d{1,3})[.:)]*\s+(.+)/.exec(line.description) ?? []
    return { line, name: Number(number) === at + 1 ? name : undefined }
  })
  const isNumbered = named.filter(({ name }) => name).length * 2 > lines.length
  return named.map(({ line, name }) => (isNumbered && name ? { ...line, description: name } : line))
}

const NO_NAME =
  /invoice|bill of supply|cash memo|original|duplicate|gstin|gst no|e-?mail|\bdate\b|\bno\b\.?\s*:|receipt/i
/** A shop that sells mobiles is called after them: only a number makes it a line of contacts. */
const PHONE_NUMBER =
  /\b(?:mob(?:ile)?|ph(?:one)?|tel|cell)\b[\s.:-]*(?:no\b[\s.:-]*)?\+?\d[\d\s+/,-]{6,}.*$/i
const BUYER = /^(?:bill(?:ed)? to|ship(?:ped)? to|buyer|to\b|m\/s\b|consignee|customer|party)/i

/** Who sent it: a supplier whose GSTIN is known, else the first name on the paper. */
function supplierIn(shop: Shop, rows: readonly string[]) {
  const { gstin: own, legalName } = businessOf(shop)
  const gstins = gstinsIn(rows.join('\n'))
  const gstin = gstins.find((one) => one !== own) ?? null
  const ends = rows.findIndex((row) => BUYER.test(row))
  const names = (ends > 0 ? rows.slice(0, ends) : rows)
    // Beside the name stand the number and the day.
    .map((row) => (row.split(BETWEEN_CELLS)[0] ?? '').replace(PHONE_NUMBER, '').trim())
    .filter((name) => /\p{L}{3}/u.test(name) && !NO_NAME.test(name))
  const isOwn = (name: string): boolean => name.toLowerCase().includes(legalName.toLowerCase())
  const printed = names.find((name) => !isOwn(name)) ?? ''
  const suppliers = contacts(shop)
    .list()
    .filter(({ isActive, type }) => isActive && type !== 'CUSTOMER')
  const known = matchSupplier(suppliers, printed, gstin ?? '')?.contact
  return {
    supplier: { name: known?.displayName ?? printed, gstin: gstin ?? known?.gstin ?? null },
    isOnlyOwn: gstin === null && gstins.length > 0 && !known,
  }
}

/** What the rows come to with their tax; null where a rate is missing. */
function sumOf(lines: readonly ScanLine[]): number | null {
  let sum = 0
  for (const { quantity, unitCostPaise, discountPaise, gstRateBps } of lines) {
    if (typeof gstRateBps !== 'number') return null
    const net = Math.round(Number(quantity) * (unitCostPaise ?? 0)) - (discountPaise ?? 0)
    sum += net + estimateTaxPaise(net, gstRateBps)
  }
  return sum
}

/** Papers round to the rupee, and line by line. */
const CLOSE_PAISE = 200

/** A reader that is less sure has misread something. */
const LEAST_CONFIDENCE = 70

/** Understands a supplier's paper from its rows of text; null where there is nothing to understand. */
export function readPaper(
  shop: Shop,
  pages: readonly LayoutPage[],
  confidence = 100,
): ScanDraftV2 | null {
  const rows = rowsIn(pages)
  const { lines: read, from, to } = tableIn(rows)
  const [head, foot] = [rows.slice(0, from), rows.slice(to)]
  const totals = totalsIn(foot)
  if (read.length === 0 && totals.totalPaise === null) return null

  const findItem = itemFinder(shop)
  const billRate = rateIn(foot)
  const lines = read.map(({ addsUp, lineTotalPaise, ...line }): ScanLine => {
    const match = findItem(line.description)
    return {
      ...line,
      lineTotalPaise,
      gstRateBps: line.gstRateBps ?? billRate,
      ...(match && { matchedProductId: match.id, matchConfidence: match.confidence }),
      needsReview: addsUp || lineTotalPaise === null ? [] : ['quantity', 'rate'],
    }
  })
  const packs = lines.flatMap(({ unit, matchedProductId }, lineIndex) => {
    const item = matchedProductId ? products(shop).find(matchedProductId) : null
    const isKnown = packOptions(item).some((pack) => pack.unit === unit?.toUpperCase())
    return isPackUnit(unit) && !isKnown ? [{ code: 'PACK_SIZE', lineIndex }] : []
  })
  const { supplier, isOnlyOwn } = supplierIn(shop, head)
  const due = head.find((row) => /due date/i.test(row))
  const dated = head.filter((row) => row !== due)
  const invoiceDate =
    dayIn(dated.find((row) => /\bdate/i.test(row))?.replace(/^.*?\bdate/i, '') ?? '') ??
    dated.map(dayIn).find(Boolean) ??
    null
  const sum = sumOf(lines)
  const isShort =
    sum !== null &&
    totals.totalPaise !== null &&
    lines.length > 0 &&
    Math.abs(sum - totals.totalPaise) > CLOSE_PAISE
  const check = (isSo: boolean, code: string, message: string) => (isSo ? [{ code, message }] : [])
  const kind = kindIn(rows)
  const isSpent =
    SPENT.test(supplier.name) && lines.every(({ matchedProductId }) => !matchedProductId)
  const isBill = kind === null || kind === 'PURCHASE_BILL'
  return {
    version: 2,
    lines,
    totals,
    supplier,
    invoiceDate,
    pages: pages.length,
    documentKind: !isBill ? kind : lines.length > 0 ? 'PURCHASE_BILL' : 'EXPENSE_RECEIPT',
    relevance: lines.length > 0 && !isSpent ? 'BUSINESS' : 'UNCLEAR',
    invoiceNumber: billNumberIn(head) ?? billNumberBelow(pages),
    dueDate: due ? dayIn(due.replace(/^.*?due date/i, '')) : null,
    questions: [
      ...packs,
      ...(supplier.name ? [] : [{ code: 'WHICH_SUPPLIER' }]),
      ...(invoiceDate ? [] : [{ code: 'BILL_DATE' }]),
    ],
    checks: [
      ...check(isOnlyOwn, 'SUPPLIER_IS_YOUR_SHOP', 'Only your own shop is named on this bill.'),
      ...check(isShort, 'ROWS_DONT_ADD_UP', 'The rows do not add up to the printed total.'),
      ...check(confidence < LEAST_CONFIDENCE, 'LOW_QUALITY_IMAGE', 'The photo is hard to read.'),
    ],
  }
}
