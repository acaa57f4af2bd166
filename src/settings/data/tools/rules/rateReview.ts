import { goodsOfRate } from '#/billing/goodsOfRate'
import type { GoodsAtRate } from '#/billing/rateBook'

/** An item whose GST rate was changed, or could not be looked up. */
export interface RateChange {
  row: number
  name: string
  code?: string | null
  /** The rate in the file. */
  fromBps?: number | null
  /** The rate that is saved. */
  toBps?: number | null
  reason: string
}

/** A code with two rates, of which the shop knows the right one. */
export interface RateQuestion {
  code: string
  rowCount: number
  question: string
  options: readonly { variant: string; label: string; rateBps: number }[]
}

/** A short code that holds goods of several rates, and its items whose rate the shop has to look at. */
export interface SharedCode {
  code: string
  rates: readonly GoodsAtRate[]
  items: readonly { row: number; name: string; fromBps: number | null; toBps: number }[]
}

/** What became of the GST rates of imported items. */
export interface RateReview {
  correctedCount: number
  corrected: readonly RateChange[]
  uncheckedCount: number
  unchecked: readonly RateChange[]
  questions: readonly RateQuestion[]
  /** Left out by imports of earlier days. */
  shared?: readonly SharedCode[]
}

/** The chosen variant by the code; an empty one decides later. */
export type RateAnswers = Readonly<Record<string, string>>

export const percentOf = (bps: number | null | undefined): string =>
  bps === null || bps === undefined ? '-' : `${bps / 100}%`

export const rateReviewTable = (
  { corrected, unchecked, shared = [] }: Pick<RateReview, 'corrected' | 'unchecked' | 'shared'>,
  headings: readonly string[],
): string[][] => [
  [...headings],
  ...[
    ...corrected,
    ...unchecked,
    ...shared.flatMap(({ code, rates, items }) => {
      const reason = rates.map(goodsOfRate).join('; ')
      return items.map((item) => ({ ...item, code, reason }))
    }),
  ].map(({ row, name, code, fromBps, toBps, reason }) => [
    String(row),
    name,
    code ?? '',
    percentOf(fromBps),
    percentOf(toBps),
    reason,
  ]),
]

/** The answers that were given; nothing at all where every question waits for later. */
export function answersOf(answers: RateAnswers): Record<string, string> | undefined {
  const given = Object.entries(answers).filter(([, variant]) => variant !== '')
  return given.length > 0 ? Object.fromEntries(given) : undefined
}

export function reviewHasNews(review: RateReview | null | undefined): review is RateReview {
  if (!review) return false
  const { correctedCount, uncheckedCount, questions, shared = [] } = review
  return correctedCount + uncheckedCount + questions.length + shared.length > 0
}
