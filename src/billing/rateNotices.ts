/*
 * Turns an unchecked server answer into clean rate notices and sums up those not yet seen. Parsing
 * drops an entry that lacks what it needs and replaces weaker faults with null, 0 or an empty
 * text, so later code can rely on the declared types. The summary and the marking work on the
 * parsed list, and neither changes the list it is given. Marking a notice as seen takes it out of
 * the next summary.
 */
import { isRecord } from '../net/isRecord'
import { isIsoDate } from './calendarDay'

export interface RateNoticeItem {
  productId: string
  name: string
  hsnCode: string | null
  fromRateBps: number | null
  fromExempt: boolean
  /**
   * Stays 0 when `toExempt` is set, whatever rate was sent.
   */
  toRateBps: number
  toExempt: boolean
}

/** The server's notice that GST rates of the shop's items change, or were put right. */
export interface RateNotice {
  id: string
  reason: 'change' | 'correction'
  effectiveFrom: string
  notification: string | null
  createdAt: string
  seenAt: string | null
  items: RateNoticeItem[]
  billsAtOldRate: number
}

const textOf = (value: unknown): string => (typeof value === 'string' ? value : '')

/**
 * Basis points from 0 to 10000, that is 0% to 100%, without fractions.
 */
const isRate = (value: unknown): value is number =>
  typeof value === 'number' && Number.isInteger(value) && value >= 0 && value <= 10_000

/**
 * Gives a list of one or none, so that `flatMap` drops bad items without a separate filter.
 */
function parseItem(value: unknown): RateNoticeItem[] {
  if (!isRecord(value)) return []
  const { productId, name, hsnCode, fromRateBps, toRateBps } = value
  const toExempt = value['toExempt'] === true
  if (typeof productId !== 'string' || typeof name !== 'string') return []
  // The new rate is what a notice is about, so an item needs one unless it becomes exempt. An
  // unreadable old rate only becomes null.
  if (!toExempt && !isRate(toRateBps)) return []
  return [
    {
      productId,
      name,
      hsnCode: textOf(hsnCode) || null,
      fromRateBps: isRate(fromRateBps) ? fromRateBps : null,
      fromExempt: value['fromExempt'] === true,
      toRateBps: toExempt || !isRate(toRateBps) ? 0 : toRateBps,
      toExempt,
    },
  ]
}

function parseNotice(value: unknown): RateNotice[] {
  if (!isRecord(value)) return []
  const { id, effectiveFrom, items, billsAtOldRate } = value
  // The day must be a real ISO date, because sorting and `unseenSummary` compare days as plain
  // text.
  if (typeof id !== 'string' || typeof effectiveFrom !== 'string' || !isIsoDate(effectiveFrom)) {
    return []
  }
  return [
    {
      id,
      reason: value['reason'] === 'correction' ? 'correction' : 'change',
      effectiveFrom,
      notification: textOf(value['notification']) || null,
      createdAt: textOf(value['createdAt']),
      seenAt: textOf(value['seenAt']) || null,
      items: Array.isArray(items) ? items.flatMap(parseItem) : [],
      billsAtOldRate:
        typeof billsAtOldRate === 'number' && billsAtOldRate > 0 ? Math.floor(billsAtOldRate) : 0,
    },
  ]
}

/** The notices of an answer, the latest day first; null when the answer is no list of notices. */
export function parseRateNotices(answer: unknown): RateNotice[] | null {
  // Both a bare list and an object with the list under `items` are accepted.
  const list = isRecord(answer) ? answer['items'] : answer
  if (!Array.isArray(list)) return null
  return list
    .flatMap(parseNotice)
    .sort((a, b) =>
      a.effectiveFrom < b.effectiveFrom ? 1 : a.effectiveFrom > b.effectiveFrom ? -1 : 0,
    )
}

export interface UnseenNotices {
  from: string
  itemCount: number
  ids: string[]
  correction: boolean
}

/** What the user has not seen yet, in one line's worth; a correction gives way to a change. */
export function unseenSummary(notices: readonly RateNotice[]): UnseenNotices | null {
  const unseen = notices.filter(({ seenAt }) => !seenAt)
  const changes = unseen.filter(({ reason }) => reason === 'change')
  // Corrections are held back, not lost: once the changes are seen they make up the summary.
  const kept = changes.length ? changes : unseen
  const [first, ...others] = kept
  if (!first) return null
  // `from` is the earliest day among the kept notices, and a product named in two of them counts
  // once in `itemCount`.
  return {
    from: others.reduce(
      (from, { effectiveFrom }) => (effectiveFrom < from ? effectiveFrom : from),
      first.effectiveFrom,
    ),
    itemCount: new Set(kept.flatMap(({ items }) => items.map(({ productId }) => productId))).size,
    ids: kept.map(({ id }) => id),
    correction: changes.length === 0,
  }
}

/**
 * The first time of seeing is kept, and notices that do not change stay the same objects.
 */
export const markSeen = (notices: readonly RateNotice[], id: string, time: string): RateNotice[] =>
  notices.map((notice) =>
    notice.id === id && !notice.seenAt ? { ...notice, seenAt: time } : notice,
  )
