/*
 * Turns commission rules into rows of typed text for a form, and such rows back into the body that
 * is sent. ruleRows fills the form, newRuleRow and withSlab extend it, and rulesBody reads it
 * through slabsOf, stopping at the first problem. Slabs run from the lowest ceiling to the
 * highest, and the last is sent without a ceiling, whatever was typed in it.
 */
import { trk } from '#/i18n/tr'
import type { CommissionRule } from '../types/settings'
import { COMMISSION_MAX_BPS } from './limits'

export const RULES_MAX = 60
export const RULE_SLABS_MAX = 6

/** A slab as it is typed: its ceiling in rupees and its percent. */
export interface SlabRow {
  upTo: string
  pct: string
}

export interface RuleRow {
  side: CommissionRule['side']
  /** Null for all produce; without an id while none is picked yet. */
  product: { id: string; name: string } | null
  slabs: readonly SlabRow[]
}

export interface RuleConverters {
  rupees: (text: string) => number | null
  percent: (text: string) => number | null
  toRupeeText: (paise: number) => string
}

const EMPTY_SLAB: SlabRow = { upTo: '', pct: '' }

export const newRuleRow = (side: RuleRow['side']): RuleRow => ({
  side,
  product: null,
  slabs: [EMPTY_SLAB],
})

/** The last slab covers everything above, so that a new one goes in before it. */
export const withSlab = (row: RuleRow): RuleRow => ({
  ...row,
  slabs: [...row.slabs.slice(0, -1), EMPTY_SLAB, row.slabs.at(-1) ?? EMPTY_SLAB],
})

/**
 * A null ceiling becomes empty text and bps become a percent, so 250 is shown as 2.5. Missing
 * rules give an empty list.
 */
export const ruleRows = (
  rules: readonly CommissionRule[] | undefined,
  { toRupeeText }: Pick<RuleConverters, 'toRupeeText'>,
): RuleRow[] =>
  (rules ?? []).map(({ side, productId, productName, slabs }) => ({
    side,
    product: productId ? { id: productId, name: productName ?? '' } : null,
    slabs: slabs.map(({ upToPaise, bps }) => ({
      upTo: upToPaise === null ? '' : toRupeeText(upToPaise),
      pct: String(bps / 100),
    })),
  }))

type Read<Value> = ({ ok: true } & Value) | { ok: false; problem: string }

const wrong = (problem: string) => ({ ok: false, problem }) as const

/** The rules as they are sent, or the first thing that is wrong with them. */
export function rulesBody(
  rows: readonly RuleRow[],
  converters: Omit<RuleConverters, 'toRupeeText'>,
  maxBps: number = COMMISSION_MAX_BPS,
): Read<{ rules: CommissionRule[] }> {
  if (rows.length > RULES_MAX) return wrong(trk('Too many commission rules'))
  const rules: CommissionRule[] = []
  const covered = new Set<string>()
  for (const { side, product, slabs: typed } of rows) {
    // A product with an empty id means that one is still to be picked; null means all produce and
    // passes.
    if (product && !product.id) return wrong(trk('Pick the produce for each rule'))
    // All produce gives a key such as "FARMER|", so two general rules on one side clash, while a
    // general rule and one for a single item can stand together.
    const key = `${side}|${product?.id ?? ''}`
    if (covered.has(key)) {
      return wrong(trk('Two rules cover the same produce on the same side: keep one'))
    }
    covered.add(key)
    const read = slabsOf(typed, converters, maxBps)
    if (!read.ok) return read
    rules.push({ side, productId: product?.id ?? null, slabs: read.slabs })
  }
  return { ok: true, rules }
}

function slabsOf(
  typed: readonly SlabRow[],
  { rupees, percent }: Omit<RuleConverters, 'toRupeeText'>,
  maxBps: number,
): Read<{ slabs: CommissionRule['slabs'] }> {
  if (typed.length < 1 || typed.length > RULE_SLABS_MAX) {
    return wrong(trk('A rule has 1 to 6 slabs'))
  }
  const slabs: { upToPaise: number | null; bps: number }[] = []
  for (const [at, { upTo, pct }] of typed.entries()) {
    const bps = percent(pct)
    // A percent equal to maxBps is still accepted; null is text that the converter could not read.
    if (bps === null || bps > maxBps) {
      return wrong(trk('Type each commission as a percent from 0 to 20'))
    }
    const isLast = at === typed.length - 1
    const upToPaise = isLast ? null : rupees(upTo)
    // Ceilings must rise strictly from above zero: after 1,000,000 paise, a second ceiling of
    // 10000 rupees is refused, as equal is not more.
    if (!isLast && (upToPaise === null || upToPaise <= (slabs.at(-1)?.upToPaise ?? 0))) {
      return wrong(trk('Each slab ceiling must be more than the one before it'))
    }
    slabs.push({ upToPaise, bps })
  }
  return { ok: true, slabs }
}
