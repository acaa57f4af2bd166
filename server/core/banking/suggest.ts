import type { StatementLine } from '#/books/banking/client'
import { MATCH_REASONS } from '#/books/banking/rules/matchReasons'
import { addDays, daysBetween } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { type BillBalance, unpaidBills } from '../figures/terms'
import { contacts } from '../parties/parties'
import { joined, namedIn } from '../search/wholeWords'
import type { Movement } from './places'
import type { BankLine } from './statementFile'

const FURTHEST_DAYS = 30
const CLOSE_DAYS = 5
/** A shop's card machine pays a day's sales at once, some days later. */
const BATCH_DAYS = 4
/** Shorter words stand in every other line. */
const SHORTEST_WORD = 4

type Named = ReadonlySet<string>

const isNamedIn = (named: Named, name: string | null | undefined): boolean =>
  joined(name).length >= SHORTEST_WORD && named.has(joined(name))

/** Of several that a line names the one with the longest name: "Asha Traders" is not Asha. */
export const longestIn = <One>(
  named: Named,
  all: readonly One[],
  nameOf: (one: One) => string | null | undefined,
): One | undefined =>
  all
    .filter((one) => isNamedIn(named, nameOf(one)))
    .toSorted((a, b) => joined(nameOf(b)).length - joined(nameOf(a)).length)[0]

type Confidence = NonNullable<StatementLine['suggestion']>['confidence']

export interface Suggested {
  confidence: Confidence
  reasons: string[]
  entries: Movement[]
}

/** Says for a line of the bank's which of these entries it most likely is. */
export function suggester(left: readonly Movement[]): (line: BankLine) => Suggested | null {
  const byAmount = Map.groupBy(left, ({ paise }) => paise)
  const batches = batchesIn(left)
  const transfers = transfersIn(left)

  return (line) => {
    const named = namedIn(line.narration, line.reference)
    const paise = line.creditPaise - line.debitPaise
    const judged = (byAmount.get(paise) ?? []).flatMap((entry) => {
      const apart = Math.abs(daysBetween(entry.day, line.txnDate) ?? FURTHEST_DAYS + 1)
      const { narration, partyName } = entry.voucher
      const number = /\d{5,}/.exec(narration ?? '')?.[0]
      const isReferred = isNamedIn(named, narration) || isNamedIn(named, number)
      const isNamed = isNamedIn(named, partyName)
      if (apart > FURTHEST_DAYS && !isReferred) return []
      const points = (isReferred ? 100 : 0) + (isNamed ? 50 : 0) - apart
      return { entry, apart, isReferred, isNamed, points }
    })
    const [best, next] = judged.toSorted((a, b) => b.points - a.points)
    if (!best) {
      return paise < 0
        ? transferFor(transfers, line, named)
        : batchFor(batches, line.txnDate, paise)
    }
    const { entry, apart, isReferred, isNamed } = best
    const isAlone = next === undefined || next.points < best.points
    const confidence: Confidence =
      isReferred || (isNamed && apart <= CLOSE_DAYS)
        ? 'high'
        : isAlone && apart <= CLOSE_DAYS
          ? 'medium'
          : 'low'
    const reasons = [
      MATCH_REASONS.amount,
      ...(isReferred ? [MATCH_REASONS.reference] : []),
      ...(isNamed ? [MATCH_REASONS.party] : []),
      ...(apart === 0 ? [MATCH_REASONS.day] : apart <= CLOSE_DAYS ? [MATCH_REASONS.close] : []),
    ]
    return { confidence, reasons, entries: [entry] }
  }
}

interface Batch {
  paise: number
  entries: Movement[]
}

/** The payments of one day and one kind, by their day. */
function batchesIn(left: readonly Movement[]): ReadonlyMap<string, Batch[]> {
  const taken = left.filter(
    ({ paise, mode, voucher }) => paise > 0 && mode !== 'CASH' && voucher.type === 'payment',
  )
  const batches = new Map<string, Batch[]>()
  for (const entries of Map.groupBy(taken, ({ day, mode }) => `${day} ${mode}`).values()) {
    const day = entries[0]!.day
    const paise = entries.reduce((sum, one) => sum + one.paise, 0)
    if (entries.length > 1) batches.set(day, [...(batches.get(day) ?? []), { paise, entries }])
  }
  return batches
}

/** Of the days before a line, the nearest first, the payments that come to just as much. */
function batchFor(
  batches: ReadonlyMap<string, Batch[]>,
  txnDate: string,
  paise: number,
): Suggested | null {
  for (let ago = 0; ago <= BATCH_DAYS; ago++) {
    const found = batches.get(addDays(txnDate, -ago) ?? '')?.find((batch) => batch.paise === paise)
    if (found) {
      return { confidence: 'medium', reasons: [MATCH_REASONS.batch], entries: found.entries }
    }
  }
  return null
}

/** What one party was paid on a day, in more than one entry: several bills go with one transfer. */
function transfersIn(left: readonly Movement[]): ReadonlyMap<number, Movement[][]> {
  const paid = left.filter(
    ({ paise, mode, voucher }) =>
      paise < 0 && mode !== 'CASH' && mode !== 'CHEQUE' && joined(voucher.partyName) !== '',
  )
  // On some of their bills nobody may have been picked.
  const transfers = Map.groupBy(paid, ({ day, voucher }) => `${day} ${joined(voucher.partyName)}`)
  return Map.groupBy(
    [...transfers.values()].filter(({ length }) => length > 1),
    (entries) => entries.reduce((sum, { paise }) => sum + paise, 0),
  )
}

function transferFor(
  transfers: ReadonlyMap<number, Movement[][]>,
  { txnDate, creditPaise, debitPaise }: BankLine,
  named: Named,
): Suggested | null {
  const judged = (transfers.get(creditPaise - debitPaise) ?? []).flatMap((entries) => {
    const { day, voucher } = entries[0]!
    const apart = Math.abs(daysBetween(day, txnDate) ?? FURTHEST_DAYS)
    return apart > CLOSE_DAYS
      ? []
      : { entries, apart, isNamed: isNamedIn(named, voucher.partyName) }
  })
  const [best] = judged.toSorted((a, b) =>
    a.isNamed === b.isNamed ? a.apart - b.apart : a.isNamed ? -1 : 1,
  )
  if (!best) return null
  const { entries, isNamed } = best
  return {
    confidence: isNamed ? 'high' : 'medium',
    reasons: [MATCH_REASONS.batch, ...(isNamed ? [MATCH_REASONS.party] : [])],
    entries,
  }
}

/** Finds the unpaid bill that a line names by its number; of several, that of the customer who is named, too. */
export function billNamedIn(shop: Shop): (line: BankLine) => BillBalance | undefined {
  // Made plain once: a shop that sells on credit has thousands, and a statement hundreds of lines.
  const bills = Map.groupBy(unpaidBills(shop), ({ invoiceNumber }) => joined(invoiceNumber))
  return ({ narration, reference, creditPaise }) => {
    if (creditPaise === 0) return undefined
    const named = namedIn(narration, reference)
    const found = [...named].flatMap((run) => bills.get(run) ?? [])
    const own = found.filter(({ contactId }) =>
      isNamedIn(named, contacts(shop).find(contactId)?.displayName),
    )
    return longestIn(named, own.length > 0 ? own : found, ({ invoiceNumber }) => invoiceNumber)
  }
}
