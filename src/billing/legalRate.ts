import type { AskCaNote, GoodsAtRate, GstAnswerOption, RateLookup } from './rateBook'

const BETWEEN = '[^\\p{L}\\p{M}\\p{N}]'

function names(keyword: string, name: string): boolean {
  const word = keyword.trim().toLowerCase()
  // The book writes goods of two words with a hyphen, which nobody types.
  if (word.length > 3) return name.includes(word) || name.includes(word.replaceAll('-', ' '))
  const bare = word.replace(/[^\p{L}\p{M}\p{N} ]/gu, '')
  // A short word must stand alone: "tea" is not in a steam cake.
  return bare !== '' && new RegExp(`(^|${BETWEEN})${bare}(${BETWEEN}|$)`, 'u').test(name)
}

/** The answer that an item's name already gives, when there is exactly one. */
export function optionForName<Option extends { keywords?: readonly string[] }>(
  options: readonly Option[],
  name: string,
): Option | null {
  const lower = name.toLowerCase()
  const given = options.filter(({ keywords }) => keywords?.some((word) => names(word, lower)))
  return given.length === 1 ? (given[0] ?? null) : null
}

/** The rates that a code may mean, its own first. */
export const ratesIn = ({
  rateBps,
  exempt,
  description,
  others = [],
}: Pick<RateLookup, 'rateBps' | 'exempt' | 'description' | 'others'>): GoodsAtRate[] => [
  { rateBps: exempt ? 0 : (rateBps ?? 0), goods: [description] },
  ...others,
]

/**
 * Those among which the shop has to choose; none where there is one alone, or a question tells it. A code of four digits
 * often holds goods of several rates: soap bars at 5 % and washing soap at 18 %.
 */
export const sharedRates = (lookup: RateLookup | null | undefined): readonly GoodsAtRate[] =>
  lookup?.others && (lookup.options?.length ?? 0) < 2 ? ratesIn(lookup) : []

export const holds = (rates: readonly GoodsAtRate[], given: number | null): boolean =>
  rates.some(({ rateBps }) => rateBps === given)

/** Whether two codes differ only in how many digits were written: a rate that was chosen for one holds for the other. */
export const isSameCode = (one: string, other: string): boolean =>
  one.startsWith(other) || other.startsWith(one)

/**
 * The rate of an item under such a code: the given one, if some of its goods have it. One that may not be meant for
 * these goods counts only where it is higher: too much GST shows, and too little the shop pays later.
 */
export function rateAmong(
  rates: readonly GoodsAtRate[],
  given: number | null,
  isMeant = true,
): number {
  const own = rates[0]?.rateBps ?? 0
  return given !== null && holds(rates, given) && (isMeant || given > own) ? given : own
}

export const optionRate = ({ exempt, rateBps }: GstAnswerOption): number => (exempt ? 0 : rateBps)

/** The rate of a code for which no exemption can be claimed. */
export function taxedByLaw(lookup: RateLookup | null | undefined): number | null {
  if (!lookup || lookup.options?.some((option) => optionRate(option) === 0)) return null
  return holds(ratesIn(lookup), 0) ? null : lookup.rateBps
}

/** The rate that the law sets for the chosen answer; null where the book cannot tell. */
export function legalRateBps(
  lookup: RateLookup | null | undefined,
  variant: string | null | undefined,
): number | null {
  if (!lookup || (lookup.source === 'gsp' && !lookup.verified)) return null
  if (sharedRates(lookup).length > 0) return null
  const options: readonly GstAnswerOption[] = lookup.options ?? []
  const choice = options.length > 1 ? options.find((one) => one.variant === variant) : lookup
  return !choice || choice.exempt ? null : (choice.rateBps ?? null)
}

export const rateInDoubt = (item: {
  hasCode: boolean
  rateMissing: boolean
  questionOpen: boolean
  asked: boolean
}): boolean => !item.hasCode || item.rateMissing || item.questionOpen || item.asked

/** What is typed in the form for asking the accountant; there is none while the form is closed. */
export interface AskCaDraft {
  reason: string
  /** Per cent, as typed. */
  rate: string
}

/** The part of an item's body that carries the question; empty while there is none to send. */
export function askCaBody(
  draft: AskCaDraft | null | undefined,
  parsePercent: (text: string) => number | null,
): { askCa?: AskCaNote } {
  const reason = (draft?.reason ?? '').trim().slice(0, 500)
  if (!draft || reason.length < 3) return {}
  const rateBps = draft.rate.trim() === '' ? null : parsePercent(draft.rate)
  return { askCa: rateBps === null ? { reason } : { reason, rateBps } }
}

/** Rows of items by the digits of their HSN code, in the order in which the codes first occur. */
export function groupByHsn<Row extends { p: { hsnCode: string | null } }>(
  rows: readonly Row[],
): { hsn: string; rows: Row[] }[] {
  const groups = new Map<string, Row[]>()
  for (const row of rows) {
    const hsn = (row.p.hsnCode ?? '').replace(/\D/g, '')
    const group = groups.get(hsn)
    if (group) group.push(row)
    else groups.set(hsn, [row])
  }
  return [...groups].map(([hsn, inGroup]) => ({ hsn, rows: inGroup }))
}
