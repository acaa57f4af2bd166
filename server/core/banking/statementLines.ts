import type { BankAccount, StatementImport } from '#/books/banking/client'
import { inTurns } from '../../frame/inTurns'
import { type RecordRow, type Records, type Saved, saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import { ALL_DAYS, type Days, type VoucherType } from '../books/voucher'
import { countedOn, moneyAccounts } from './accounts'
import type { BankLine, ReadLines } from './statementFile'

/** An entry of the books that a line is made of, and what matching it has changed there. */
export interface Matched {
  kind: VoucherType
  id: string
  /** It named no account before, and now names this one. */
  wasPlaced: boolean
  /** It was a cheque that waited: the bank has paid it. */
  wasCleared: boolean
}

export interface StatementRow extends BankLine {
  accountId: string
  /** Lines of one day follow each other as the bank wrote them. */
  order: number
  isIgnored: boolean
  matched: Matched[]
  /** The file that it came with, whatever that was called. */
  fileKey?: string
}

export const statementRows = (shop: Shop): Records<StatementRow> =>
  shop.records<StatementRow>('bankStatementLine', 'Bank line')

const inOrder = (a: StatementRow, b: StatementRow): number =>
  a.txnDate === b.txnDate ? a.order - b.order : a.txnDate < b.txnDate ? -1 : 1

const storedOf = (shop: Shop, accountId: string, { from, to }: Days): RecordRow[] =>
  shop.rows(
    `SELECT * FROM records WHERE business_id = :business AND kind = 'bankStatementLine'
       AND data ->> 'accountId' = :accountId AND data ->> 'txnDate' BETWEEN :from AND :to`,
    { accountId, from, to },
  )

/** An account's lines, the oldest first. */
export const rowsOf = (
  shop: Shop,
  accountId: string,
  days: Days = ALL_DAYS,
): Saved<StatementRow>[] =>
  storedOf(shop, accountId, days)
    .map((row) => saved<StatementRow>(row))
    .toSorted(inOrder)

export async function rowsInTurns(shop: Shop, accountId: string): Promise<Saved<StatementRow>[]> {
  const rows: Saved<StatementRow>[] = []
  await inTurns(storedOf(shop, accountId, ALL_DAYS), (row) => {
    rows.push(saved<StatementRow>(row))
  })
  return rows.toSorted(inOrder)
}

/** The lines that are matched with an entry of the books. */
export const linesOf = (shop: Shop, entryId: string): { id: string; accountId: string }[] =>
  shop.rows(
    `SELECT id, data ->> 'accountId' AS accountId FROM records
     WHERE business_id = :business AND kind = 'bankStatementLine' AND EXISTS (
       SELECT 1 FROM json_each(data, '$.matched') WHERE value ->> 'id' = :id)`,
    { id: entryId },
  )

/** What two files say of one line alike: each may write its words, and its cheque, in another way. */
const placeOf = ({ txnDate, creditPaise, debitPaise, balancePaise }: BankLine): string | null =>
  balancePaise === null ? null : JSON.stringify([txnDate, creditPaise, debitPaise, balancePaise])

const nameOf = ({ txnDate, narration, reference, creditPaise, debitPaise }: BankLine): string =>
  JSON.stringify([txnDate, narration, reference, creditPaise, debitPaise])

type Place = (line: BankLine) => string | null

const balanceAfter: Place = ({ txnDate, balancePaise }) =>
  balancePaise === null ? null : `${txnDate} ${balancePaise}`

const balanceBefore: Place = ({ txnDate, balancePaise, creditPaise, debitPaise }) =>
  balancePaise === null ? null : `${txnDate} ${balancePaise - creditPaise + debitPaise}`

/**
 * The lines of a file that go on from the last known balance of their day: a second charge of ₹5 is not the first,
 * though the bank writes both alike. Read the other way round, those that lead up to the first known one.
 */
function joining<Line extends BankLine>(
  known: readonly BankLine[],
  lines: readonly Line[],
  [from, to]: readonly [Place, Place],
): Line[] {
  const starts = new Set(known.map(from))
  const ends = new Set(known.map(to).filter((end) => !starts.has(end)))
  const byStart = Map.groupBy(lines, from)
  const found: Line[] = []
  // A set also goes through what is added to it meanwhile.
  for (const end of ends) {
    for (const line of (end && byStart.get(end)) || []) {
      found.push(line)
      ends.add(to(line))
    }
  }
  return found
}

/**
 * Which of a file's lines are not there yet, and which of those that are it does not have. Statements overlap, and a
 * day may have two charges of ₹5: each line that is there stands for one of the file. The balance after it says best
 * which.
 */
function compared<Known extends BankLine>(before: readonly Known[], lines: readonly BankLine[]) {
  let [others, added] = [[...before], [...lines]]
  const take = (keyOf: Place, isNew: (line: BankLine) => boolean) => {
    const byKey = Map.groupBy(others, keyOf)
    const found = new Set<Known>()
    added = added.filter((line) => {
      const key = isNew(line) ? null : keyOf(line)
      const same = key === null ? undefined : byKey.get(key)?.shift()
      if (same) found.add(same)
      return !same
    })
    others = others.filter((line) => !found.has(line))
  }
  take(placeOf, () => false)
  const later = joining(before, added, [balanceBefore, balanceAfter])
  const earlier = joining(before, added, [balanceAfter, balanceBefore])
  const apart = new Set([...later, ...earlier])
  take(nameOf, (line) => apart.has(line))
  return { added, others }
}

/** @param fileKey the same for the same file */
export function takeLines(
  shop: Shop,
  accountId: string,
  { lines, skipped, errors }: ReadLines,
  fileKey?: string,
): Omit<StatementImport, 'autoMatchSuggestions'> {
  const counted = countedOn(moneyAccounts(shop).get(accountId))
  const before = rowsOf(shop, accountId)
  const { added, others } = compared(before, lines)
  if (fileKey) {
    // Brought in once more, with other columns or for another account, it was misread the first time.
    const elsewhere = statementRows(shop).list({ where: { fileKey } })
    const misread = [...others, ...elsewhere.filter((row) => row.accountId !== accountId)]
    for (const row of misread) {
      if (row.fileKey === fileKey && row.matched.length === 0) statementRows(shop).remove(row.id)
    }
  }
  let order = before.reduce((last, row) => Math.max(last, row.order), 0)
  for (const line of added) {
    // An entry for what was there when the account was opened would count it twice.
    const isIgnored = line.txnDate < counted
    const row = { ...line, accountId, order: ++order, isIgnored, matched: [] }
    statementRows(shop).add({ ...row, ...(fileKey && { fileKey }) })
  }
  return { imported: added.length, duplicates: lines.length - added.length, skipped, errors }
}

const of = (name: string): string => `entry.data ->> '${name}'`

/** What came into the line's account by what an entry says now; below zero what went out. */
const MOVED = `CASE
  WHEN ${of('status')} = 'CANCELLED' OR ${of('voidedAt')} IS NOT NULL
    OR ${of('bankAccountId')} <> line.data ->> 'accountId'
    OR ${of('bankAccountId')} IS NULL AND coalesce(${of('source')}, ${of('mode')}) = 'CASH' THEN 0
  ELSE iif(entry.kind IN ('payment', 'otherIncome'), 1, -1) * (coalesce(${of('totalPaise')}, ${of('amountPaise')})
    - coalesce(${of('tdsPaise')}, 0) - coalesce(${of('discountPaise')}, 0)) END`

const IS_ENTRY = `entry.kind IN ('payment', 'supplierPayment', 'expense', 'otherIncome')`

/**
 * What a line is matched with. The cross join has SQLite begin with the line's own entries: by itself it looks through
 * all payments for each line, half a minute for a shop's year.
 */
const ENTRIES = `json_each(line.data, '$.matched') AS matched CROSS JOIN records AS entry
  ON entry.business_id = line.business_id AND entry.id = matched.value ->> 'id'
    AND ${IS_ENTRY}`

/**
 * An entry that was cancelled or corrected after it was matched leaves its line to do again. Most were never touched
 * since, and are not read.
 */
const IS_UNDONE = `(EXISTS (SELECT 1 FROM ${ENTRIES} WHERE entry.updated_at > line.updated_at)
  AND (SELECT min(moved <> 0) = 0
      OR count(*) = json_array_length(line.data, '$.matched')
        AND sum(moved) <> line.data ->> 'creditPaise' - line.data ->> 'debitPaise'
    FROM (SELECT ${MOVED} AS moved FROM ${ENTRIES})))`

/**
 * Of some entries of the books those that an account's lines are made of, and the others of these lines. A line that
 * came apart is made of none: its entries are free again.
 */
export const matchedAmong = (
  shop: Shop,
  accountId: string,
  ids: readonly string[],
): ReadonlySet<string> => {
  const lines = shop.rows<{ matched: string }>(
    `SELECT data ->> 'matched' AS matched FROM records AS line
     WHERE business_id = :business AND kind = 'bankStatementLine'
       AND data ->> 'accountId' = :accountId AND EXISTS (
         SELECT 1 FROM json_each(data, '$.matched')
         WHERE value ->> 'id' IN (SELECT value FROM json_each(:ids)))
       AND NOT coalesce(${IS_UNDONE}, 0)`,
    { accountId, ids: JSON.stringify(ids) },
  )
  return new Set(lines.flatMap(({ matched }) => fromJson<Matched[]>(matched).map(({ id }) => id)))
}

/** Of some entries those that somebody has put into another account. */
export const movedAmong = (
  shop: Shop,
  accountId: string,
  ids: readonly string[],
): ReadonlySet<string> =>
  new Set(
    shop
      .rows<{ id: string }>(
        `SELECT id FROM records AS entry WHERE business_id = :business AND ${IS_ENTRY}
           AND id IN (SELECT value FROM json_each(:ids)) AND ${of('bankAccountId')} <> :accountId`,
        { accountId, ids: JSON.stringify(ids) },
      )
      .map(({ id }) => id),
  )

/** Somebody has said what was in the account: the lines of the days before need no entries. */
export function ignoreCounted(shop: Shop, accountId: string): void {
  const counted = countedOn(moneyAccounts(shop).get(accountId))
  for (const { id, txnDate, matched, isIgnored } of rowsOf(shop, accountId)) {
    if (txnDate >= counted) break
    if (matched.length === 0 && !isIgnored) statementRows(shop).change(id, { isIgnored: true })
  }
}

/** How far each account agrees with its bank, by its id. */
export function statementCounts(shop: Shop): Map<string, BankAccount['reconciliation']> {
  const rows = shop.rows<{ id: string; lines: number; unmatched: number; last: string }>(
    `SELECT data ->> 'accountId' AS id, count(*) AS lines, max(data ->> 'txnDate') AS last,
       sum(data ->> 'isIgnored' = 0 AND (json_array_length(data, '$.matched') = 0
         OR coalesce(${IS_UNDONE}, 0))) AS unmatched
     FROM records AS line WHERE business_id = :business AND kind = 'bankStatementLine' GROUP BY 1`,
  )
  return new Map(
    rows.map(({ id, lines, unmatched, last }) => [
      id,
      { statementLines: lines, unmatchedLines: unmatched, lastStatementDate: last },
    ]),
  )
}
