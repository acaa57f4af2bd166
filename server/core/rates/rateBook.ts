/*
 * Answers which GST rate a goods or service code has, from tables turned into entries once, when
 * the module loads. A lookup strips the code to its digits, takes the longest prefix of the right
 * kind, then adds what that one rate leaves open: price slabs, a question with its options, and
 * goods under the same code at other rates. Rates are in basis points, so 500 is 5 %. A code that
 * fits no prefix gives null.
 */
import { isSameCode } from '#/billing/legalRate'
import { hsnNeedsSlabs } from '#/billing/taxInput'
import type { GoodsAtRate } from '#/billing/rateBook'
import { QUESTIONS, RATES, SHARED, type CodeKind, type Question } from './rateBookTable'

export interface RateEntry {
  kind: CodeKind
  prefix: string
  description: string
  rateBps: number
  exempt: boolean
}

const entriesOf = (rows: typeof RATES): RateEntry[] =>
  rows.map(([kind, prefix, rateBps, description]) => ({
    kind,
    prefix,
    description,
    rateBps,
    exempt: rateBps === 0,
  }))

export const ENTRIES = entriesOf(RATES)
/**
 * rateOf never takes a code's own rate from these; they only add to its goods at other rates.
 */
export const SHARING = entriesOf(SHARED)

/** Value of one piece up to which garments, household linen and shoes are taxed at the lower rate. */
const SLABS = [
  { upToPaise: 250_000, rateBps: 500 },
  { upToPaise: null, rateBps: 1800 },
]

export function slabsOf(code: string | null | undefined) {
  return hsnNeedsSlabs(code) ? SLABS : null
}

/**
 * The longest question is chosen before its exceptions are looked at: a code that it excepts gets
 * null, and does not fall back to the question of a shorter prefix.
 */
export function questionOf(code: string, kind: CodeKind): Question | null {
  const digits = digitsOf(code)
  const question = longest(QUESTIONS, digits, kind)
  return question?.except.some((prefix) => digits.startsWith(prefix)) ? null : question
}

/** The entry of the longest prefix that the code begins with. */
export function rateOf(code: string, kind: CodeKind) {
  const entry = longest(ENTRIES, digitsOf(code), kind)
  if (!entry) return null
  const { prefix, ...rate } = entry
  const question = questionOf(code, kind)
  const others = othersIn(digitsOf(code), entry)
  const slabs = kind === 'HSN' ? slabsOf(code) : null
  return {
    ...rate,
    ...(others.length > 0 && { others }),
    matchedPrefix: prefix,
    cess: false,
    ...(slabs && { slabs }),
    source: 'schedule',
    verified: true,
    ...(question && { question: question.question, options: question.options }),
  }
}

/** Small shops keep four digits: 0406 is cheese at 5 %, and paneer without GST; 1701 is sugar, and loose jaggery. */
function othersIn(digits: string, { kind, rateBps: own }: RateEntry): GoodsAtRate[] {
  const others = ENTRIES.filter((one) => one.kind === kind && one.prefix.startsWith(digits))
    .flatMap((one) => {
      const asked = one.prefix === digits ? null : questionOf(one.prefix, kind)
      return (asked?.options ?? [one]).map(({ rateBps }) => ({ ...one, rateBps }))
    })
    .concat(SHARING.filter((one) => one.kind === kind && isSameCode(one.prefix, digits)))
    .filter(({ rateBps }) => rateBps !== own)
  return [...Map.groupBy(others, ({ rateBps }) => rateBps)].map(([rateBps, held]) => ({
    rateBps,
    goods: [...new Set(held.map(({ description }) => description))],
  }))
}

/**
 * Given prefixes 1701 and 170113, the digits 17011390 get 170113 and 17019910 get 1701. Of equally
 * long prefixes the first in the table stays, and empty digits match nothing.
 */
function longest<Entry extends { kind: CodeKind; prefix: string }>(
  entries: readonly Entry[],
  digits: string,
  kind: CodeKind,
): Entry | null {
  let best: Entry | null = null
  for (const entry of entries) {
    const longer = entry.prefix.length > (best?.prefix.length ?? 0)
    if (entry.kind === kind && digits.startsWith(entry.prefix) && longer) best = entry
  }
  return best
}

function digitsOf(code: string | null | undefined): string {
  return (code ?? '').replace(/\D/g, '')
}
