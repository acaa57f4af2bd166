import { trk } from '../i18n/tr'
import { isRecord } from '../net/isRecord'
import { bareNumber } from './bareNumber'
import { hundredthsOf } from './units'

/**
 * Second-hand goods sold with GST on the margin alone: selling price less purchase price. The facts
 * are typed on the bill line as trade fields.
 */

export const MARGIN_KEYS = {
  cost: 'vMarginCostRs',
  source: 'vMarginSource',
  itc: 'vMarginItc',
  rate: 'vMarginRate',
  why: 'vMarginWhy',
} as const

export const USED_GOODS_KEYS = {
  cost: 'uMarginCostRs',
  itc: 'uMarginItc',
  why: 'uMarginWhy',
} as const

export const MARGIN_SOURCES = ['PRIVATE', 'REGISTERED'] as const
type MarginSource = (typeof MARGIN_SOURCES)[number]

export const MARGIN_RATE_STD_BPS = 1200
export const MARGIN_RATE_BIG_BPS = 1800
export const MARGIN_RATE_GOODS_BPS = 1800

/** Notification 4/2025: used vehicles of every kind bear the higher rate, whatever is picked. */
const ALL_BIG_SINCE = '2025-01-16'

/** Whether there is still a choice of rates on a day. */
export const asksMarginRate = (day: string): boolean => day < ALL_BIG_SINCE

/** The rate of a bill's day. */
export const marginRateOn = (typedBps: number, day: string): number =>
  asksMarginRate(day) ? typedBps : Math.max(typedBps, MARGIN_RATE_BIG_BPS)

export const USED_VEHICLE_STATUSES = ['IN_STOCK', 'SOLD', 'VOID'] as const
export const USED_VEHICLE_PAPER_STAGES = ['NOT_STARTED', 'APPLIED', 'DONE'] as const

export const USED_VEHICLE_MARGIN_NOTE = trk(
  'Used vehicle sold under the margin scheme: GST is charged only on the margin (selling price less purchase price) - Notification 8/2018-CT(Rate), Rule 32(5). No input tax credit is available on this vehicle.',
)
export const USED_GOODS_MARGIN_NOTE = trk(
  'Used item sold under the margin scheme: GST is charged only on the margin (selling price less purchase price) - Rule 32(5) of the CGST Rules. No input tax credit is available on this item.',
)

export interface MarginFacts {
  kind: 'VEHICLE' | 'GOODS'
  costPaise: number
  /** Whom a vehicle was bought from. */
  source: MarginSource | null
  itcNotClaimed: boolean
  rateBps: number
  why: string
}

const recordOf = (value: unknown): Record<string, unknown> => (isRecord(value) ? value : {})

const textOf = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean'
    ? String(value).trim()
    : ''

const isYes = (value: unknown): boolean =>
  value === true || value === 'true' || value === 1 || value === '1'

export function marginRupeesToPaise(value: unknown): number | null {
  const typed = textOf(value)
  return typed === '' ? null : hundredthsOf(typed)
}

export function marginTyped(tradeFields: unknown): boolean {
  const fields = recordOf(tradeFields)
  return textOf(fields[MARGIN_KEYS.cost]) !== '' || textOf(fields[USED_GOODS_KEYS.cost]) !== ''
}

const isUsedGoods = (fields: Record<string, unknown>): boolean =>
  textOf(fields[MARGIN_KEYS.cost]) === '' && textOf(fields[USED_GOODS_KEYS.cost]) !== ''

export function marginFactsOf(tradeFields: unknown): MarginFacts | null {
  const fields = recordOf(tradeFields)
  const goods = isUsedGoods(fields)
  const keys = goods ? USED_GOODS_KEYS : MARGIN_KEYS
  const costPaise = marginRupeesToPaise(fields[keys.cost])
  if (costPaise === null) return null
  const common = {
    costPaise,
    itcNotClaimed: isYes(fields[keys.itc]),
    why: textOf(fields[keys.why]),
  }
  if (goods) return { kind: 'GOODS', source: null, rateBps: MARGIN_RATE_GOODS_BPS, ...common }
  const source = textOf(fields[MARGIN_KEYS.source]).toUpperCase()
  return {
    kind: 'VEHICLE',
    source: MARGIN_SOURCES.find((known) => known === source) ?? null,
    rateBps: textOf(fields[MARGIN_KEYS.rate]) === '18' ? MARGIN_RATE_BIG_BPS : MARGIN_RATE_STD_BPS,
    ...common,
  }
}

/** What is wrong with the typed facts, or null; also null for a line that is not under the scheme. */
export function marginProblem(tradeFields: unknown): string | null {
  if (!marginTyped(tradeFields)) return null
  const facts = marginFactsOf(tradeFields)
  if (!facts) {
    return isUsedGoods(recordOf(tradeFields))
      ? trk('Purchase price of the used item: type the rupees (up to 2 decimals).')
      : trk('Purchase price of the used vehicle: type the rupees (up to 2 decimals).')
  }
  if (facts.kind === 'GOODS') {
    return facts.costPaise > 0
      ? null
      : trk('Purchase price of the used item must be more than zero.')
  }
  if (facts.costPaise === 0) {
    return trk('Purchase price of the used vehicle must be more than zero.')
  }
  return facts.source
    ? null
    : trk('Say whom the used vehicle was bought from: a private person or a registered dealer.')
}

/** The scheme is only for goods on which no input tax credit was taken. */
export const marginNeedsOverride = (facts: MarginFacts): boolean => !facts.itcNotClaimed

export const marginOf = (sellingPaise: number, costPaise: number): number =>
  Math.max(0, sellingPaise - costPaise)

/** The part of a line input that taxes the margin alone, at the rate that was typed: see `marginRateOn`. */
export function marginCalcOf(
  tradeFields: unknown,
): { landDeduction: true; landFixedPaise: number; gstRateBps: number } | null {
  const facts = marginProblem(tradeFields) === null ? marginFactsOf(tradeFields) : null
  return (
    facts && { landDeduction: true, landFixedPaise: facts.costPaise, gstRateBps: facts.rateBps }
  )
}

export const marginNoteOf = (facts: readonly (MarginFacts | null)[]): string =>
  facts.some((fact) => fact?.kind === 'VEHICLE') ? USED_VEHICLE_MARGIN_NOTE : USED_GOODS_MARGIN_NOTE

export function cleanRegNo(typed: string): string | null {
  return bareNumber(typed).slice(0, 20) || null
}
