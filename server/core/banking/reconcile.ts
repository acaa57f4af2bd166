import { setImmediate } from 'node:timers/promises'
import type { BookEntry, Reconciliation, StatementLine } from '#/books/banking/client'
import { addDays } from '#/billing/lawDays'
import { inTurns } from '../../frame/inTurns'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { movingTypes, placing } from '../books/books'
import { daysInParts } from '../books/dayBook'
import { type Days, FIRST_DAY, LAST_DAY } from '../books/voucher'
import { setOffIds } from '../expenses/setOff'
import type { BillBalance } from '../figures/terms'
import { contacts } from '../parties/parties'
import { payments } from '../payments/payments'
import { countedOn, type MoneyAccount, moneyAccounts } from './accounts'
import { clearCheque } from './cheques'
import { givenCheque, setGivenCleared, statusOfGiven } from './givenCheques'
import { rowOf } from './ledger'
import { heldAt, type Movement, movementsOf } from './places'
import {
  linesOf,
  matchedAmong,
  movedAmong,
  rowsInTurns,
  rowsOf,
  type StatementRow,
  statementRows,
} from './statementLines'
import { billNamedIn, suggester } from './suggest'

/** What left the shop before the bank's first line may still be on its way to the bank. */
const ON_ITS_WAY_DAYS = 45
const MOST_SENT = 500
/** A bank takes a cheque for three months. */
const CHEQUE_DAYS = 92
const NEAR_DAYS = 15
const READ_AT_ONCE = 1000

export const keyOf = ({ kind, id }: { kind: string; id: string }): string => `${kind}:${id}`
const movementKey = ({ voucher }: Movement): string => keyOf({ kind: voucher.type, id: voucher.id })

export function bookEntry(movement: Movement): BookEntry {
  const { cleared: _, ...row } = rowOf(movement)
  return { ...row, partyName: movement.voucher.partyName, attributed: movement.isNamed }
}

/** An account beside its bank: the lines, what they are made of, and what is left over in the books. */
export interface Beside {
  lines: (Saved<StatementRow> & { entries: Movement[] })[]
  /** Everything that may be a line of this bank and is none yet. */
  left: Movement[]
  /** Before that day the books and the bank agreed. */
  since: string
}

/**
 * From when on each entry should have its line. What was counted when the account was opened is settled, and
 * so is all that went before a first line that begins with what the books had then.
 */
function agreedUntil(shop: Shop, account: Saved<MoneyAccount>, first: StatementRow): string {
  const counted = countedOn(account)
  if (first.balancePaise === null || first.txnDate <= counted) return counted
  const began = first.balancePaise - first.creditPaise + first.debitPaise
  const booked =
    heldAt(shop, addDays(first.txnDate, -1) ?? first.txnDate).get(account.id)?.paise ?? 0
  return began === booked ? first.txnDate : counted
}

interface Start {
  since: string
  /** None without a line. */
  days: Days | null
}

function startOf(shop: Shop, accountId: string, [first]: readonly StatementRow[]): Start {
  const account = moneyAccounts(shop).get(accountId)
  if (!first) return { since: FIRST_DAY, days: null }
  const since = agreedUntil(shop, account, first)
  const from = since === FIRST_DAY ? since : (addDays(since, -ON_ITS_WAY_DAYS) ?? since)
  return { since, days: { from, to: LAST_DAY } }
}

export function besideBank(shop: Shop, accountId: string): Beside {
  const rows = rowsOf(shop, accountId)
  const { since, days } = startOf(shop, accountId, rows)
  const movements = days ? movementsOf(shop, days) : []
  return { since, ...paired(rows, freeIn(shop, accountId, movements)) }
}

/** The same for lists: a year of a busy counter takes half a second to read, and no till may wait for that. */
export async function besideBankInTurns(shop: Shop, accountId: string): Promise<Beside> {
  const rows = await rowsInTurns(shop, accountId)
  const { since, days } = startOf(shop, accountId, rows)
  const parts = days ? [...daysInParts(shop, days, READ_AT_ONCE)].toReversed() : []
  const movements: Movement[] = []
  await inTurns(parts, (part) => {
    movements.push(...movementsOf(shop, part))
  })
  return { since, ...paired(rows, freeIn(shop, accountId, movements)) }
}

const around = (day: string, days = NEAR_DAYS): Days => ({
  from: addDays(day, -days) ?? day,
  to: addDays(day, NEAR_DAYS) ?? day,
})

/**
 * What may be a line, of the days around it: a year of a busy counter takes half a second to read, and every till
 * waits. Only customers' payments are so many; all else is read as far back as a cheque may be on its way.
 */
function entriesNear(shop: Shop, { accountId, txnDate }: StatementRow): Map<string, Movement> {
  const others = movingTypes().filter((type) => type !== 'payment')
  return freeIn(shop, accountId, [
    ...movementsOf(shop, around(txnDate, CHEQUE_DAYS), others),
    ...movementsOf(shop, around(txnDate), ['payment']),
  ])
}

const idOf = ({ voucher }: Movement): string => voucher.id

/** The same as `besideBank`, but of the days around a line alone. */
export function besideLine(shop: Shop, line: StatementRow): Pick<Beside, 'lines' | 'left'> {
  const rows = rowsOf(shop, line.accountId, around(line.txnDate))
  const { lines, left } = paired(rows, entriesNear(shop, line))
  // Of a matched one the entries may be further away.
  const unsure = lines.flatMap(({ matched, entries }) => (entries.length > 0 ? [] : matched))
  const taken = matchedAmong(shop, line.accountId, [
    ...left.map(idOf),
    ...unsure.map(({ id }) => id),
  ])
  return {
    lines: lines.filter(
      ({ matched, entries }) => entries.length > 0 || !matched.some(({ id }) => taken.has(id)),
    ),
    left: left.filter((entry) => !taken.has(idOf(entry))),
  }
}

/** What may be in an account, by its key. */
function freeIn(
  shop: Shop,
  accountId: string,
  movements: readonly Movement[],
): Map<string, Movement> {
  const free = new Map<string, Movement>()
  // The commission that a delivery app keeps stands against its bills, and comes to no bank.
  const setOff = setOffIds(shop)
  for (const movement of movements) {
    const { accountId: at, isNamed, mode } = movement
    // Money that names no account may have come into any that is no drawer.
    const mayBeHere =
      !isNamed &&
      mode !== 'CASH' &&
      !setOff.has(movement.voucher.id) &&
      placing(movement.voucher) !== undefined
    if (at === accountId || mayBeHere) {
      free.set(movementKey(movement), movement)
    }
  }
  return free
}

function paired(
  rows: readonly Saved<StatementRow>[],
  free: Map<string, Movement>,
): Pick<Beside, 'lines' | 'left'> {
  const lines = rows.map((row) => {
    const entries = row.matched.flatMap((one) => free.get(keyOf(one)) ?? [])
    // An entry that was changed or cancelled since does not make up its line any more.
    const isWhole = entries.length > 0 && paiseOf(entries) === row.creditPaise - row.debitPaise
    return { ...row, entries: isWhole ? entries : [] }
  })
  for (const { entries } of lines) for (const entry of entries) free.delete(movementKey(entry))
  return { lines, left: [...free.values()] }
}

const paiseOf = (entries: readonly Movement[]): number =>
  entries.reduce((sum, { paise }) => sum + paise, 0)

type Line = Beside['lines'][number]

export const statusOf = ({ entries, isIgnored }: Line): StatementLine['status'] =>
  entries.length > 0 ? 'MATCHED' : isIgnored ? 'IGNORED' : 'UNMATCHED'

export const sentLine = (line: Line) => ({
  id: line.id,
  txnDate: line.txnDate,
  narration: line.narration,
  reference: line.reference,
  creditPaise: line.creditPaise,
  debitPaise: line.debitPaise,
  status: statusOf(line),
  matches: line.entries.map(bookEntry),
})

export async function reconciliationOf(shop: Shop, accountId: string): Promise<Reconciliation> {
  const { lines, left } = await besideBankInTurns(shop, accountId)
  await setImmediate()
  const byStatus = Map.groupBy(lines, statusOf)
  const countOf = (status: StatementLine['status']) => byStatus.get(status)?.length ?? 0
  // What is still to do comes first: it may be older than the newest 500.
  const waiting = byStatus.get('UNMATCHED') ?? []
  const open = waiting.slice(-MOST_SENT)
  const others = lines.filter((line) => statusOf(line) !== 'UNMATCHED')
  const suggest = suggester(shop, left, waiting)
  await setImmediate()
  const billIn = billNamedIn(shop)
  const sent: StatementLine[] = []
  await inTurns([...open.toReversed(), ...others.toReversed()].slice(0, MOST_SENT), (line) => {
    const found = statusOf(line) === 'UNMATCHED' ? suggest(line) : undefined
    sent.push({
      ...sentLine(line),
      ...(found !== undefined && {
        suggestion: found && { ...found, entries: found.entries.map(bookEntry) },
        invoiceSuggestion: found ? null : offerOf(shop, line, billIn(line)),
      }),
    })
  })
  return {
    summary: {
      statementLines: lines.length,
      unmatched: countOf('UNMATCHED'),
      matched: countOf('MATCHED'),
      ignored: countOf('IGNORED'),
      lastStatementDate: lines.at(-1)?.txnDate ?? null,
      statementBalancePaise: lines.at(-1)?.balancePaise ?? null,
      booksBalancePaise: heldAt(shop).get(accountId)?.paise ?? 0,
    },
    lines: sent,
    unmatchedBook: waitingFor(open, left).toReversed().map(bookEntry),
  }
}

function offerOf(
  shop: Shop,
  { creditPaise }: StatementRow,
  bill: BillBalance | undefined,
): StatementLine['invoiceSuggestion'] {
  if (!bill?.balanceDuePaise) return null
  const { invoiceNumber, contactId, balanceDuePaise } = bill
  const partyName = contacts(shop).find(contactId)?.displayName
  return { exact: creditPaise === balanceDuePaise, invoiceNumber, partyName, balanceDuePaise }
}

/**
 * What may be picked for these lines. Of all that is paid at a counter in a year only what came about their days: a
 * phone would wait seconds for the rest.
 */
function waitingFor(lines: readonly Line[], left: readonly Movement[]): Movement[] {
  const [first, last] = [lines[0], lines.at(-1)]
  if (!first || !last) return []
  const from = addDays(first.txnDate, -CHEQUE_DAYS) ?? first.txnDate
  const to = addDays(last.txnDate, ON_ITS_WAY_DAYS) ?? last.txnDate
  const days = new Set(lines.map(({ txnDate }) => txnDate))
  const near = new Set(
    [...days].flatMap((day) =>
      Array.from({ length: 2 * NEAR_DAYS + 1 }, (_, at) => addDays(day, at - NEAR_DAYS)),
    ),
  )
  const isAtCounter = ({ voucher, mode }: Movement): boolean =>
    voucher.type === 'payment' && !voucher.partyName && (mode === 'UPI' || mode === 'CARD')
  return left.filter(
    (one) => from <= one.day && one.day <= to && (near.has(one.day) || !isAtCounter(one)),
  )
}

/** How many of the lines that are still to do have an entry that they may be. */
export function suggestionsFor(shop: Shop, accountId: string): number {
  const { lines, left } = besideBank(shop, accountId)
  const open = lines.filter((line) => statusOf(line) === 'UNMATCHED')
  return open.filter(suggester(shop, left, open)).length
}

export function lineOf(shop: Shop, accountId: string, lineId: string): Saved<StatementRow> {
  const line = statementRows(shop).get(lineId)
  return line.accountId === accountId ? line : refuse(404, 'NOT_FOUND', 'Bank line not found')
}

export const refuseGone = (): never =>
  refuse(409, 'ENTRY_GONE', 'One of these entries is matched or changed. Look at the list again.')

export function checkOpen(shop: Shop, { id, accountId, matched }: Saved<StatementRow>): void {
  if (matched.length === 0) return
  const { lines } = besideBank(shop, accountId)
  if (lines.some((line) => line.id === id && line.entries.length > 0)) {
    refuse(409, 'LINE_MATCHED', 'This bank line is matched already. Look at the list again.')
  }
}

export function matchEntries(
  shop: Shop,
  accountId: string,
  lineId: string,
  wanted: readonly { kind: string; id: string }[],
): Saved<StatementRow> {
  const line = lineOf(shop, accountId, lineId)
  checkOpen(shop, line)
  // What is left of a match that came apart: a cheque that only it had cleared waits again.
  if (line.matched.length > 0) unmatch(shop, accountId, lineId)
  const keys = new Set(wanted.map(keyOf))
  const near = entriesNear(shop, line)
  const found = [...keys].flatMap((key) => near.get(key) ?? [])
  const isFree =
    found.length === keys.size && matchedAmong(shop, accountId, found.map(idOf)).size === 0
  const entries = isFree
    ? found
    : besideBank(shop, accountId).left.filter((movement) => keys.has(movementKey(movement)))
  if (entries.length < keys.size) refuseGone()
  if (paiseOf(entries) !== line.creditPaise - line.debitPaise) {
    refuse(422, 'SUMS_DIFFER', 'These entries do not add up to the bank line. Pick others.')
  }
  const matched = entries.map(({ voucher, isNamed, isUncleared }) => {
    const { type: kind, id } = voucher
    if (!isNamed) placing(voucher)?.(shop, id, accountId)
    const given = kind === 'supplier-payment' ? givenCheque(shop, id) : null
    const wasCleared = isUncleared || (given !== null && statusOfGiven(given) === 'PENDING')
    // Each part by itself: else the match would know of the first alone, and only that would wait again without it.
    if (wasCleared && given) setGivenCleared(shop, id, line.txnDate)
    else if (wasCleared) clearCheque(shop, id, line.txnDate)
    return { kind, id, wasPlaced: !isNamed, wasCleared }
  })
  return statementRows(shop).change(lineId, { matched, isIgnored: false })
}

/**
 * The books are again as they were before the match. After it came apart its entry may have become another line's, or
 * been put into another account: that holds.
 */
export function unmatch(shop: Shop, accountId: string, lineId: string): Saved<StatementRow> {
  const { matched } = lineOf(shop, accountId, lineId)
  const line = statementRows(shop).change(lineId, { matched: [] })
  const ids = matched.map(({ id }) => id)
  const others = matchedAmong(shop, accountId, ids).union(movedAmong(shop, accountId, ids))
  for (const { kind, id, wasPlaced, wasCleared } of matched.filter((one) => !others.has(one.id))) {
    if (wasPlaced) placing({ type: kind, id })?.(shop, id, null)
    // One that bounced had been credited before, and waits no more.
    if (!wasCleared || payments(shop).find(id)?.chequeBounced) continue
    if (kind === 'supplier-payment') setGivenCleared(shop, id, null)
    else payments(shop).change(id, { chequeClearedOn: null })
  }
  return line
}

/** The same for an entry that is taken back: its line is to be done again. */
export function unmatchEntry(shop: Shop, id: string): void {
  for (const line of linesOf(shop, id)) unmatch(shop, line.accountId, line.id)
}

/** What is booked in place of an entry makes up its line from then on. */
export function keepMatched<Result>({ whole }: Shop, id: string, book: () => Result): Result {
  const lines = linesOf(whole, id).map((line) => {
    const row = statementRows(whole).get(line.id)
    return { row, before: entriesNear(whole, row) }
  })
  const result = book()
  for (const { row, before } of lines) {
    const added = [...entriesNear(whole, row)].flatMap(([key, one]) => (before.has(key) ? [] : one))
    if (paiseOf(added) !== row.creditPaise - row.debitPaise) continue
    unmatch(whole, row.accountId, row.id)
    const entries = added.map(({ voucher }) => ({ kind: voucher.type, id: voucher.id }))
    matchEntries(whole, row.accountId, row.id, entries)
  }
  return result
}

export function ignore(
  shop: Shop,
  accountId: string,
  lineId: string,
  isIgnored: boolean,
): Saved<StatementRow> {
  if (lineOf(shop, accountId, lineId).matched.length > 0) unmatch(shop, accountId, lineId)
  return statementRows(shop).change(lineId, { isIgnored })
}
