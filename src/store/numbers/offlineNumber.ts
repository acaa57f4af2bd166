import type { OfflineNumber } from '#/billing/billOptions'
import { trk } from '#/i18n/tr'
import { isRecord } from '#/net/isRecord'
import { documentNumberProblem, renderDocumentNumber } from './documentNumber'
import { fiscalYearOf } from './fiscalYear'

/** The numbers that the server has handed to this phone. */
export interface OfflineLine {
  series: string
  numberFormat: string
  /** The year that `nextNumber` belongs to. */
  fiscalYear: string
  nextNumber: number
}

/** A number that was given, as far as the next one depends on it. */
export type UsedNumber = Pick<OfflineNumber, 'series' | 'fiscalYear' | 'sequence'>

const isSequence = (value: unknown): value is number =>
  typeof value === 'number' && Number.isSafeInteger(value) && value >= 1

export function isLine(value: unknown): value is OfflineLine {
  if (!isRecord(value)) return false
  const { series, numberFormat, fiscalYear, nextNumber } = value
  return (
    [series, numberFormat, fiscalYear].every((text) => typeof text === 'string') &&
    isSequence(nextNumber)
  )
}

/**
 * The next sequence of the line in a year; null where this phone cannot know it. In a year before the
 * line's own the server may hold numbers that the phone has forgotten.
 */
export function nextOfflineSequence(
  line: OfflineLine,
  fiscalYear: string,
  used: readonly number[],
): number | null {
  if (fiscalYear < line.fiscalYear && used.length === 0) return null
  const start = line.fiscalYear === fiscalYear ? line.nextNumber : 1
  return used.reduce((next, sequence) => Math.max(next, sequence + 1), Math.max(start, 1))
}

/** The bill's number, or the sentence that says why it gets none now. */
export function offlineNumberFor(
  line: OfflineLine,
  time: number,
  usedNumbers: readonly UsedNumber[],
): OfflineNumber | string {
  const { series } = line
  const fiscalYear = fiscalYearOf(time)
  const used = usedNumbers.filter(
    (number) => number.series === series && number.fiscalYear === fiscalYear,
  )
  const sequence = nextOfflineSequence(
    line,
    fiscalYear,
    used.map((number) => number.sequence),
  )
  if (sequence === null) {
    return trk('This bill is dated in an earlier year. It gets its number when you are online.')
  }
  const number = renderDocumentNumber(line.numberFormat, { series, fiscalYear, sequence })
  return documentNumberProblem(number) ?? { series, fiscalYear, sequence, number }
}

/**
 * Where the highest number given in each series and year is kept. It stays when a phone is signed out:
 * of a year that has not begun, as of bills dated ahead, the server's line says nothing.
 */
export const HIGHEST_NUMBERS_KEY = 'offline_highest_v1'

/** Two shops can have series of the same name. */
export interface HighestNumber extends UsedNumber {
  shop: string | null
}

/** The highest numbers with a new one among them: they outlive the bills that bore them. */
export function withHighest(
  highest: readonly HighestNumber[],
  given: HighestNumber,
): HighestNumber[] {
  const { shop, series, fiscalYear, sequence } = given
  const same = (number: HighestNumber) =>
    number.shop === shop && number.series === series && number.fiscalYear === fiscalYear
  const before = highest.find(same)?.sequence ?? 0
  return [
    ...highest.filter((number) => !same(number)),
    { shop, series, fiscalYear, sequence: Math.max(before, sequence) },
  ]
}

export function readHighest(text: string | null | undefined): HighestNumber[] {
  try {
    const kept: unknown = JSON.parse(text || '[]')
    return Array.isArray(kept) ? kept.flatMap(highestNumberOf) : []
  } catch {
    return []
  }
}

function highestNumberOf(value: unknown): HighestNumber[] {
  if (!isRecord(value)) return []
  const { shop, series, fiscalYear, sequence } = value
  return typeof series === 'string' && typeof fiscalYear === 'string' && isSequence(sequence)
    ? [{ shop: typeof shop === 'string' ? shop : null, series, fiscalYear, sequence }]
    : []
}

export type OfflineRefusal =
  /** The server wants an earlier number of the line first. */
  | { kind: 'gap'; expected: number | null }
  /** The server will not take this number. */
  | { kind: 'stop'; code: string }

const STOPS = new Set([
  '409 OFFLINE_NUMBER_TAKEN',
  '409 OFFLINE_NUMBER_MISMATCH',
  '403 OFFLINE_LINE_NOT_YOURS',
])

/** How the server refused a number; null for any other refusal. */
export function offlineRefusal(status: number, details: unknown): OfflineRefusal | null {
  const { code, expected } = isRecord(details) ? details : {}
  if (typeof code !== 'string') return null
  if (status === 409 && code === 'OFFLINE_NUMBER_GAP') {
    return { kind: 'gap', expected: typeof expected === 'number' ? expected : null }
  }
  return STOPS.has(`${status} ${code}`) ? { kind: 'stop', code } : null
}

/** Bills with an offline number first, in the order of their numbers; the others keep theirs. */
export const offlinePushOrder = <Entry extends { offline?: OfflineNumber | null }>(
  entries: readonly Entry[],
): Entry[] =>
  [...entries].sort(({ offline: a }, { offline: b }) => {
    if (!a || !b) return Number(!a) - Number(!b)
    if (a.fiscalYear !== b.fiscalYear) return a.fiscalYear < b.fiscalYear ? -1 : 1
    return a.sequence - b.sequence
  })
