import { isDeepStrictEqual } from 'node:util'
import { isValueObject } from '#/trade/rules/cleanTradeFields'

export type Values = Readonly<Record<string, unknown>>

/** What becomes of a field when two records become one. */
export type Rule = Joined | { /** Each field in it has a rule of its own. */ fields: Rules }

interface Joined {
  /** `own` is what the kept record says, `other` what the duplicate does; both records stand beside them. */
  join: (own: unknown, other: unknown, keep: Values, remove: Values) => unknown
  /** Both are in it: there is nothing to tell, and what a phone sends late is added to it. */
  hasBoth?: true
}

export type Rules = Readonly<Partial<Record<string, Rule>>>

export const saysNothing = (value: unknown): boolean =>
  value === undefined ||
  value === null ||
  value === '' ||
  (typeof value === 'object' && Object.values(value).every(saysNothing))

/** The kept one's, else the other's. */
export const KEPT: Rule = { join: (own, other) => (saysNothing(own) ? other : own) }

/** Nobody sells for nothing: phones send 0 for a price that was never typed. */
export const PRICE: Rule = { join: (own, other) => own || other }

/** What means something only beside these comes from the record that they come from. */
export const beside = (...leads: readonly string[]): Rule => ({
  join: (own, other, keep, remove) => {
    if (leads.some((lead) => keep[lead])) return own
    return leads.some((lead) => remove[lead]) ? (other ?? null) : (own ?? other)
  },
})

const highest = (of: (value: unknown) => number): Rule => ({
  join: (own, other) =>
    saysNothing(own) || (!saysNothing(other) && of(other) > of(own)) ? other : own,
})

export const SMALLER = highest((value) => -Number(value))
/** Of codes in their order, the mildest first. */
export const stricter = (order: readonly string[]): Rule =>
  highest((value) => order.indexOf(String(value)))

/** What one of them says was never denied by the other: there it was not ticked. */
export const EITHER: Rule = { join: (own, other) => own || other, hasBoth: true }

/** A list has each entry once, texts also where they are written otherwise. */
export function union(...lists: readonly unknown[]): unknown[] {
  const keyOf = (one: unknown) => (typeof one === 'string' ? one.trim().toLowerCase() : one)
  const all: unknown[] = []
  for (const one of lists.flatMap((list) => (Array.isArray(list) ? list : []))) {
    if (!all.some((known) => isDeepStrictEqual(keyOf(known), keyOf(one)))) all.push(one)
  }
  return all
}

/** Only what neither of them switched off. */
export const BOTH_HOLD: Rule = {
  join: (own, other) => own !== false && other !== false,
  hasBoth: true,
}

export const BOTH_LISTS: Rule = { join: (own, other) => union(own, other), hasBoth: true }

const textsOf = (text: unknown, between: string): string[] =>
  (typeof text === 'string' ? text : '')
    .split(between.trim() || between)
    .flatMap((one) => one.trim() || [])

/** Texts with something between their parts, such as "Sulfa, Penicillin". */
export const bothTexts = (between: string): Rule => ({
  join: (own, other) => union(textsOf(own, between), textsOf(other, between)).join(between),
  hasBoth: true,
})

/** What a record can only say of itself, and what merging works out by itself. */
export const APART: Rule = { join: (own) => own }

export const each = (fields: Rules): Rule => ({ fields })

/** A field without a rule is `KEPT`: a phone may be newer than the server. */
export const ruleOf = (rules: Rules, field: string): Rule =>
  (Object.hasOwn(rules, field) && rules[field]) || KEPT

/** What both said, and only one of them can go on saying. */
export interface Difference {
  field: string
  /** Whose it is, where the field is not the record's own: a price list, a pack. */
  of?: string
  stays: unknown
  goes: unknown
}

const valuesIn = (value: unknown): Values => (isValueObject(value) ? value : {})

/** One of two records by their rules, and what is lost of either. */
export function joined(rules: Rules, own: unknown, other: unknown) {
  const [keep, remove] = [valuesIn(own), valuesIn(other)]
  const values: Record<string, unknown> = { ...keep }
  const differences: Difference[] = []
  for (const field of new Set([...Object.keys(keep), ...Object.keys(remove)])) {
    const rule = ruleOf(rules, field)
    if (rule === APART) continue
    const [mine, others] = [keep[field], remove[field]]
    if ('fields' in rule) {
      const within = joined(rule.fields, mine, others)
      if (!saysNothing(within.values)) values[field] = within.values
      differences.push(...within.differences)
      continue
    }
    const stays = rule.join(mine, others, keep, remove)
    if (stays !== undefined) values[field] = stays
    if (rule.hasBoth) continue
    for (const goes of [mine, others]) {
      // Older phones send 0 and false for what was never filled.
      const isLost = !saysNothing(goes) && (stays || goes) && !isDeepStrictEqual(goes, stays)
      if (isLost) {
        differences.push({ field, stays, goes })
      }
    }
  }
  return { values, differences }
}

const OF_EACH = { id: APART, createdAt: APART, updatedAt: APART, deletedAt: APART }

/** What the kept record has otherwise once the duplicate is joined to it, and what is lost of either. */
export function takenOver<Data extends object>(rules: Rules, keep: Data, remove: Data) {
  const { values, differences } = joined({ ...rules, ...OF_EACH }, keep, remove)
  const before = valuesIn(keep)
  const taken = Object.entries(values).filter(
    ([field, value]) => !isDeepStrictEqual(value, before[field]),
  )
  // By the rules each value is one of the two, or made of both.
  return { taken: Object.fromEntries(taken) as Partial<Data>, differences }
}

/** What a phone sends of a joined record before it has heard of the merge: nothing that both had goes by it. */
export function withLate(rules: Rules, field: string, now: unknown, sent: unknown): unknown {
  const rule = ruleOf(rules, field)
  if ('fields' in rule) {
    const written = Object.entries(valuesIn(sent)).filter(([, value]) => !saysNothing(value))
    const late = written.map(([name, value]) => [
      name,
      withLate(rule.fields, name, valuesIn(now)[name], value),
    ])
    return { ...valuesIn(now), ...Object.fromEntries(late) }
  }
  return rule.hasBoth ? rule.join(sent, now, {}, {}) : sent
}
