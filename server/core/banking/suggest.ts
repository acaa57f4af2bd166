import type { StatementLine } from '#/books/banking/client'
import { MATCH_REASONS } from '#/books/banking/rules/matchReasons'
import { addDays, daysBetween } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { unpaidBills } from '../figures/terms'
import { contacts } from '../parties'
import type { Movement } from './places'
import type { BankLine } from './statementFile'

const FURTHEST_DAYS = 30
const CLOSE_DAYS = 5
/** A shop's card machine pays a day's sales at once, some days later. */
const BATCH_DAYS = 4
/** Shorter words stand in every other line. */
const SHORTEST_WORD = 4

export const plain = (text: string | null | undefined): string =>
  (text ?? '').toLowerCase().replaceAll(/[^\p{L}\p{M}\p{N}]/gu, '')

export const namesIn = (text: string, name: string | null | undefined): boolean =>
  plain(name).length >= SHORTEST_WORD && text.includes(plain(name))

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

  return (line) => {
    const text = plain(`${line.narration} ${line.reference ?? ''}`)
    const paise = line.creditPaise - line.debitPaise
    const judged = (byAmount.get(paise) ?? []).flatMap((entry) => {
      const apart = Math.abs(daysBetween(entry.day, line.txnDate) ?? FURTHEST_DAYS + 1)
      const { narration, partyName } = entry.voucher
      const number = /\d{5,}/.exec(narration ?? '')?.[0]
      const isReferred = namesIn(text, narration) || namesIn(text, number)
      const isNamed = namesIn(text, partyName)
      if (apart > FURTHEST_DAYS && !isReferred) return []
      const points = (isReferred ? 100 : 0) + (isNamed ? 50 : 0) - apart
      return { entry, apart, isReferred, isNamed, points }
    })
    const [best, next] = judged.toSorted((a, b) => b.points - a.points)
    if (!best) return batchFor(batches, line.txnDate, paise)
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

/** Finds the unpaid bill that a line names by its number. */
export function billNamedIn(shop: Shop): (line: BankLine) => StatementLine['invoiceSuggestion'] {
  // Made plain once: a shop that sells on credit has thousands, and each line looks at all of them.
  const bills = unpaidBills(shop).flatMap((bill) => {
    const number = plain(bill.invoiceNumber)
    return number.length < SHORTEST_WORD ? [] : { ...bill, number }
  })
  return ({ narration, reference, creditPaise }) => {
    if (creditPaise === 0) return null
    const text = plain(`${narration} ${reference ?? ''}`)
    const bill = bills.find(({ number }) => text.includes(number))
    if (!bill) return null
    const { invoiceNumber, contactId, balanceDuePaise } = bill
    const partyName = contacts(shop).find(contactId)?.displayName
    return { exact: creditPaise === balanceDuePaise, invoiceNumber, partyName, balanceDuePaise }
  }
}
