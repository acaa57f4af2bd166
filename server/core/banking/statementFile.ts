import type { StatementMapping, StatementPreview } from '#/books/banking/client'
import { ROW_FAULTS } from '#/books/banking/rules/statementMapping'
import { isIsoDate } from '#/billing/calendarDay'
import { plainAmount } from '#/billing/units'
import { asciiDigits } from '#/billing/asciiDigits'
import { columnsIn } from '../sheets/columnsIn'

/** A line of a bank's statement. Money in is credit there, and money out debit. */
export interface BankLine {
  txnDate: string
  narration: string
  reference: string | null
  creditPaise: number
  debitPaise: number
  /** After it; null where the file does not say. */
  balancePaise: number | null
}

type Rows = readonly (readonly string[])[]
type Column =
  | 'date'
  | 'narration'
  | 'reference'
  | 'balance'
  | 'debit'
  | 'credit'
  | 'amount'
  | 'drCr'

/** What banks call their columns, the surest name first. */
const NAMES: Readonly<Record<Column, readonly RegExp[]>> = {
  date: [/^(txn|tran(saction)?)\.? date$/, /^date$/, /^(post(ing)?|value) (date|dt)$/],
  narration: [/narration|particulars|description/, /remarks|details/],
  reference: [/(ref|chq|cheque|utr)[^a-z]*(no|num)/, /^(ref(erence)?|utr|chq|cheque|chqno)\b/],
  balance: [/balance/, /^bal$/],
  debit: [/withdrawal|paid out/, /^(debit|dr)( amount| amt)?\b(?!.*\bcr)/],
  credit: [/deposit|paid in/, /^(credit|cr)( amount| amt)?\b(?!.*\bdr)/],
  drCr: [/^(dr ?\/ ?cr|cr ?\/ ?dr|debit ?\/ ?credit|type)$/, /^billingamountsign$/],
  amount: [/^(transaction )?(amount|amt)\b/],
}

/** By the columns that only their statements have. */
const BANKS: readonly [string, readonly string[]][] = [
  ['HDFC Bank', ['withdrawal amt.', 'deposit amt.', 'closing balance']],
  ['State Bank of India', ['txn date', 'ref no./cheque no.', 'debit', 'credit', 'balance']],
  ['ICICI Bank', ['transaction remarks', 'withdrawal amount', 'deposit amount']],
  ['Axis Bank', ['tran date', 'particulars', 'dr/cr']],
  ['Kotak Mahindra Bank', ['dr / cr', 'amount', 'balance']],
]

const FURTHEST_HEADER = 40

const plain = (text: string): string => text.toLowerCase().replace(/\s+/g, ' ').trim()

/** Three parts, of which the month may be a word, and then come first: no sum, and no row of stars. */
const DAY_LIKE =
  /^(?:(\d{1,4})[^\da-z]+(\d{1,2}|[a-z]{3,9})|(?:jan|feb|mar|apr|may|jun|jul|aug|sep|oct|nov|dec)[a-z]*[^\da-z]+\d{1,2})[^\da-z]+\d{2,4}\b/i

/** Days with a number above 12 say which of their numbers is the month. */
function dateFormatIn(rows: Rows, column: number): StatementMapping['dateFormat'] {
  for (const row of rows) {
    const [, first = 0, second = 0] = (DAY_LIKE.exec(row[column] ?? '') ?? []).map(Number)
    if (first > 31) return 'YMD'
    if (first > 12) return 'DMY'
    if (second > 12) return 'MDY'
  }
  return 'DMY'
}

function detected(rows: Rows): StatementMapping | null {
  for (const [headerRow, row] of rows.slice(0, FURTHEST_HEADER).entries()) {
    const { date, narration, debit, credit, amount, drCr, ...others } = columnsIn(NAMES, row)
    const hasTwo = debit !== undefined && credit !== undefined
    if (date === undefined || narration === undefined) continue
    if (!hasTwo && amount === undefined) continue
    return {
      headerRow,
      date,
      narration,
      reference: others.reference ?? null,
      balance: others.balance ?? null,
      ...(hasTwo
        ? { debit, credit, amount: null, drCr: null }
        : { debit: null, credit: null, amount: amount ?? null, drCr: drCr ?? null }),
      dateFormat: dateFormatIn(rows.slice(headerRow + 1), date),
    }
  }
  return null
}

/** How an account's files looked the last time. */
export interface StatementFormat {
  mapping: StatementMapping
  headers: readonly string[]
}

/** The bank may put another number of lines above the same columns. */
function kept(rows: Rows, format: StatementFormat | null | undefined): StatementMapping | null {
  if (!format) return null
  const headers = format.headers.join('|')
  const headerRow = rows.slice(0, FURTHEST_HEADER).findIndex((row) => row.join('|') === headers)
  return headerRow < 0 ? null : { ...format.mapping, headerRow }
}

export function previewOf(
  fileName: string,
  rows: Rows,
  format: StatementFormat | null | undefined,
): StatementPreview {
  const saved = kept(rows, format)
  const mapping = saved ?? detected(rows)
  const wide = rows.findIndex((row) => row.filter(Boolean).length > 2)
  const headerRow = mapping?.headerRow ?? Math.max(wide, 0)
  const headers = rows[headerRow] ?? []
  const names = headers.map(plain)
  const lines = rows.slice(headerRow + 1).filter((row) => row.some(Boolean))
  const bank = BANKS.find(([, own]) =>
    own.every((column) => names.some((name) => name.startsWith(column))),
  )
  return {
    fileName,
    headers,
    headerRow,
    mapping,
    rowCount: lines.length,
    sampleRows: lines.slice(0, 5),
    mappingSource: saved ? 'saved' : mapping && 'detected',
    detectedBank: bank?.[0] ?? null,
  }
}

/** A spreadsheet whose days were made plain numbers counts them from 1900: 46117 is 5 April 2026. */
const COUNTED_DAY = /^([34567]\d{4})(\.\d+)?$/
const DAYS_TO_1970 = 25_569
const DAY_MS = 86_400_000

const MONTHS = 'janfebmaraprmayjunjulaugsepoctnovdec'

/** "05/04/26", "5-Apr-2026" or "2026-04-05" as a day; null for what is none. */
export function dayIn(
  written: string,
  format: StatementMapping['dateFormat'] = 'DMY',
): string | null {
  const text = asciiDigits(written)
  const [, counted] = COUNTED_DAY.exec(text) ?? []
  if (counted) return new Date((Number(counted) - DAYS_TO_1970) * DAY_MS).toISOString().slice(0, 10)
  // A time may follow the day.
  const [a = '', b = '', c = ''] = text.match(/[a-z]+|\d+/gi) ?? []
  const isMonthFirst = /^\D/.test(a) || (format === 'MDY' && a.length < 4 && /^\d/.test(b))
  const [year, month, date] = isMonthFirst
    ? [c, a, b]
    : a.length === 4 || format === 'YMD'
      ? [a, b, c]
      : [c, b, a]
  const named = MONTHS.indexOf(month.slice(0, 3).toLowerCase())
  const number = /^\d+$/.test(month) ? month : named >= 0 && month ? String(named / 3 + 1) : ''
  const whole = [
    year.length === 2 ? `20${year}` : year,
    number.padStart(2, '0'),
    date.padStart(2, '0'),
  ]
  const day = whole.join('-')
  return isIsoDate(day) ? day : null
}

/** "1,234.50 Cr" or "(50.00)" in paise; money out is below zero. Null for what is no amount. */
export function moneyIn(text: string): number | null {
  const bare = asciiDigits(text).replace(/[₹\s]|INR|Rs\.?/gi, '')
  const found = /^([-+(]?)([\d,]*)(?:\.(\d+))?\)?(?:\(?(cr|dr)\.?\)?)?$/i.exec(bare)
  if (!found || !/\d/.test(bare)) return null
  const [, sign = '', typed = '', decimals = '', side = ''] = found
  // Where the comma is for decimals, 1234,50 would be a lakh and more.
  const rupees = plainAmount(typed)
  if (rupees.includes(',')) return null
  const paise = Number(rupees) * 100 + Math.round(Number(`0.${decimals || '0'}`) * 100)
  if (!Number.isSafeInteger(paise)) return null
  return sign === '-' || sign === '(' || /dr/i.test(side) ? 0 - paise : paise
}

export interface ReadLines {
  /** The oldest first, whatever the order of the file. */
  lines: BankLine[]
  /** Rows that are no lines: sums, pages, notes. */
  skipped: number
  errors: { row: number; message: string }[]
}

/** What a row says of its one amount: "Dr" is money out. */
function markOf(row: readonly string[], { amount, drCr }: StatementMapping): 'in' | 'out' | null {
  const mark = (row[drCr ?? -1] ?? '') || /(cr|dr)[.)]*$/i.exec(row[amount ?? -1] ?? '')?.[1]
  return mark ? (/^d/i.test(mark) ? 'out' : 'in') : null
}

/**
 * Whether an amount that is not marked went out. Where only payments are marked, as on most card statements, all
 * others were spent; a card's file without any mark counts what was spent, and an account's what came in.
 */
function isUnmarkedOut(rows: Rows, mapping: StatementMapping, isCard: boolean): boolean {
  const marks = new Set(rows.slice(mapping.headerRow + 1).map((row) => markOf(row, mapping)))
  return marks.has('in') === marks.has('out') ? isCard : marks.has('in')
}

/** No bank writes more. What reads the words of a line would hold all tills up for one of 150 KB. */
const LONGEST_WORDS = 500

/** What a row says, nothing for one that is no line of the statement, or why it cannot be read. */
function lineIn(
  row: readonly string[],
  mapping: StatementMapping,
  isOut: boolean,
): BankLine | string | null {
  const cell = (column: number | null | undefined): string =>
    column === null || column === undefined || column < 0 ? '' : (row[column] ?? '')
  const txnDate = dayIn(cell(mapping.date), mapping.dateFormat)
  const amounts = [mapping.debit, mapping.credit, mapping.amount].map(cell)
  const hasMoney = amounts.some((text) => moneyIn(text))
  if (!txnDate) return hasMoney && DAY_LIKE.test(cell(mapping.date)) ? ROW_FAULTS.date : null
  const unread = amounts.some((text) => /\d/.test(text) && moneyIn(text) === null)
  if (unread) return ROW_FAULTS.amount
  if (!hasMoney) return null
  const [debit = 0, credit = 0, amount = 0] = amounts.map((text) => moneyIn(text) ?? 0)
  const mark = markOf(row, mapping)
  const signed = isOut ? 0 - amount : amount
  const single = mark ? Math.abs(amount) * (mark === 'out' ? -1 : 1) : signed
  const paise = Math.abs(credit) - Math.abs(debit) + single
  const balance = cell(mapping.balance)
  const reference = cell(mapping.reference).slice(0, LONGEST_WORDS)
  return {
    txnDate,
    narration: cell(mapping.narration).slice(0, LONGEST_WORDS),
    reference: /[^-]/.test(reference) ? reference : null,
    creditPaise: Math.max(paise, 0),
    debitPaise: Math.max(0 - paise, 0),
    balancePaise: balance ? moneyIn(balance) : null,
  }
}

export function linesIn(rows: Rows, mapping: StatementMapping, isCard = false): ReadLines {
  const read: ReadLines = { lines: [], skipped: 0, errors: [] }
  const isOut = isUnmarkedOut(rows, mapping, isCard)
  const dayCell = (row: readonly string[]): string => row[mapping.date] ?? ''
  const areWritten = rows.slice(mapping.headerRow + 1).some((row) => DAY_LIKE.test(dayCell(row)))
  for (const [at, row] of rows.entries()) {
    if (at <= mapping.headerRow || !row.some(Boolean)) continue
    // Under days that are written out, 45230.10 is the opening balance of the bank's summary.
    const isSum = areWritten && COUNTED_DAY.test(dayCell(row))
    const line = isSum ? null : lineIn(row, mapping, isOut)
    if (typeof line === 'string') read.errors.push({ row: at + 1, message: line })
    else if (line) read.lines.push(line)
    else read.skipped++
  }
  return isNewestFirst(read.lines) ? { ...read, lines: read.lines.toReversed() } : read
}

/** By its days, or where all are of one, by its balances. */
function isNewestFirst(lines: readonly BankLine[]): boolean {
  const [first, last] = [lines[0], lines.at(-1)]
  if (!first || !last || lines.length < 2) return false
  if (first.txnDate !== last.txnDate) return first.txnDate > last.txnDate
  const second = lines[1]!
  if (first.balancePaise === null || second.balancePaise === null) return false
  return first.balancePaise - first.creditPaise + first.debitPaise === second.balancePaise
}
