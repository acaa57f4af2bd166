import type { StatementLine } from '../../../src/books/banking/client'
import { MATCH_REASONS } from '../../../src/books/banking/rules/matchReasons'
import { daysBetween } from '../../../src/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { openBills } from '../figures/dues'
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
  const batches = Map.groupBy(
    left.filter(
      ({ paise, mode, voucher }) => paise > 0 && mode !== 'CASH' && voucher.type === 'payment',
    ),
    ({ day }) => day,
  )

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
    if (!best) return batchOf(batches, line, paise)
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

/** The payments of one day and one kind that come to just this much. */
function batchOf(
  batches: ReadonlyMap<string, readonly Movement[]>,
  { txnDate }: BankLine,
  paise: number,
): Suggested | null {
  for (const [day, all] of batches) {
    const apart = daysBetween(day, txnDate) ?? -1
    if (apart < 0 || apart > BATCH_DAYS) continue
    for (const entries of Map.groupBy(all, ({ mode }) => mode).values()) {
      if (entries.length < 2 || entries.reduce((sum, one) => sum + one.paise, 0) !== paise) continue
      return { confidence: 'medium', reasons: [MATCH_REASONS.batch], entries }
    }
  }
  return null
}

/** Finds the unpaid bill that a line names by its number. */
export function billNamedIn(shop: Shop): (line: BankLine) => StatementLine['invoiceSuggestion'] {
  const bills = openBills(shop)
  return ({ narration, reference, creditPaise }) => {
    if (creditPaise === 0) return null
    const text = plain(`${narration} ${reference ?? ''}`)
    const bill = bills.find(({ invoiceNumber }) => namesIn(text, invoiceNumber))
    if (!bill) return null
    const { invoiceNumber, contactId, balanceDuePaise } = bill
    const partyName = contacts(shop).find(contactId)?.displayName
    return { exact: creditPaise === balanceDuePaise, invoiceNumber, partyName, balanceDuePaise }
  }
}
