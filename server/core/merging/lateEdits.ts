import { isDeepStrictEqual } from 'node:util'
import { indiaDay } from '#/billing/indiaDay'
import { withCompanions } from '#/store/rules/together'
import { besideRx, rxOf, rxSame, rxSaveFor } from '#/trade/rules/eyePrescription'
import type { Shop } from '../../frame/shop'
import { merged } from './merged'
import { ruleOf, type Rules, type Values, withLate } from './rules'
import { namesIn } from '../items/otherNames'
import { isUnfilled } from './unfilled'

/** What merging works out anew, for the kept record and for the duplicate. */
const MERGED_FIELDS = [
  'openingBalancePaise',
  'openingBalanceDate',
  'aliases',
  'type',
  'tracksBatches',
  'tracksSerials',
]

const isEmpty = (value: unknown): boolean => value === undefined || value === null || value === ''

export const isSame = (field: string, one: unknown, other: unknown): boolean =>
  (isUnfilled(field, one) && isUnfilled(field, other)) || isDeepStrictEqual(one, other)

/** What both said of all that merging changes; `taken` are the fields that the kept one has otherwise since. */
export function beforeMerging(kept: object, gone: object, taken: readonly string[]) {
  const changed = [...MERGED_FIELDS, ...taken]
  const said = (record: object): Values =>
    Object.fromEntries(Object.entries(record).filter(([name]) => changed.includes(name)))
  return { kept: said(kept), gone: said(gone) }
}

/** What a party owed the shop before its books: a supplier's figure is what the shop owes. */
export const owedBefore = (party: { type?: unknown; openingBalancePaise?: unknown }): number =>
  (party.type === 'VENDOR' ? -1 : 1) * Number(party.openingBalancePaise ?? 0)

function otherNames(now: unknown, before: unknown, sent: unknown): string {
  const [had, has] = [namesIn(before), namesIn(sent)]
  const kept = namesIn(now).filter((name) => has.includes(name) || !had.includes(name))
  return [...new Set([...kept, ...has])].join(', ')
}

/**
 * What of the joined record would be otherwise, had one of the two been edited before. It is for somebody to decide:
 * more may have changed since.
 */
function joinedAnew(now: Values, before: Values | undefined, sent: Values): Values {
  const edited = Object.fromEntries(
    Object.entries(sent).filter(
      ([field, value]) =>
        MERGED_FIELDS.includes(field) && before && !isSame(field, value, before[field]),
    ),
  )
  if (!before || Object.keys(edited).length === 0) return {}
  const type = 'type' in edited && edited['type'] !== now['type'] ? 'BOTH' : now['type']
  const owedPaise = owedBefore(now) + owedBefore({ ...before, ...edited }) - owedBefore(before)
  const anew = {
    type,
    openingBalancePaise: type === 'VENDOR' ? 0 - owedPaise : owedPaise,
    openingBalanceDate: edited['openingBalanceDate'] ?? now['openingBalanceDate'],
    ...('aliases' in edited && {
      aliases: otherNames(now['aliases'], before['aliases'], edited['aliases']),
    }),
  }
  return Object.fromEntries(
    Object.entries(anew).filter(([field, is]) => !isSame(field, is, now[field])),
  )
}

/** A field with what a phone has written into it. Its prescription is the latest one. */
function withWritten(rules: Rules, field: string, own: unknown, sent: unknown): unknown {
  if (field !== 'tradeFields') return withLate(rules, field, own, sent)
  const joined = withLate(rules, field, own, besideRx(sent))
  return rxSaveFor(joined, sent, indiaDay()) ?? joined
}

interface LateEdit {
  taken: Values
  /** What is not in use: somebody decides. */
  aside: Values
}

/** Of what a phone sends that has not heard of a merge: what does not take the merge back. */
export function editOfKept(
  shop: Shop,
  rules: Rules,
  { id, kept, sent, base }: { id: string; kept: Values; sent: Values; base: string | undefined },
): LateEdit {
  const own = merged(shop).find(id)
  const since = Date.parse(base ?? '')
  const later = [...(own ? [own] : []), ...merged(shop).list({ where: { keptId: id } })].filter(
    ({ updatedAt }) => Date.parse(updatedAt) > since,
  )
  const [first] = later
  if (!first) return { taken: sent, aside: {} }
  const saidBefore = ({ id: goneId, before }: (typeof later)[number]) =>
    before?.[goneId === id ? 'gone' : 'kept']
  const taken = later.flatMap((merge) => merge.taken ?? [])
  // Older phones send every field, also those that nobody has touched there.
  const isOld = (field: string, value: unknown) =>
    isUnfilled(field, value) ||
    later.some((merge) => isSame(field, saidBefore(merge)?.[field] ?? null, value))
  const changes = Object.entries(sent).filter(
    ([field, value]) =>
      !MERGED_FIELDS.includes(field) && !(taken.includes(field) && isOld(field, value)),
  )
  return {
    taken: Object.fromEntries(
      changes.map(([field, value]) => [
        field,
        taken.includes(field) ? withWritten(rules, field, kept[field], value) : value,
      ]),
    ),
    aside: joinedAnew(kept, saidBefore(first), sent),
  }
}

/**
 * What such a phone has changed on the duplicate, for the record that has all of it since: `taken` where that one
 * has nothing else of its own, `aside` where it has, for somebody to decide.
 */
export function editOfDuplicate(
  rules: Rules,
  kept: Values,
  duplicate: Values,
  sent: Values,
  before?: Values,
): LateEdit {
  const taken: Record<string, unknown> = {}
  const aside: Record<string, unknown> = { ...joinedAnew(kept, before, sent) }
  const isFree = (field: string) =>
    isEmpty(kept[field]) || isSame(field, kept[field], duplicate[field])
  for (const [field, value] of Object.entries(sent)) {
    const [own, was] = [kept[field], duplicate[field]]
    const isKnown = isSame(field, value, was) || isSame(field, value, own)
    if (MERGED_FIELDS.includes(field) || isKnown) continue
    const rule = ruleOf(rules, field)
    if ('fields' in rule) {
      const [mine, before, now] = [own, was, value].map((one) => besideRx(one))
      const parts = editOfDuplicate(rule.fields, mine!, before!, now!)
      const rx = rxSame(value, was) ? {} : rxOf(value)
      taken[field] = withWritten(rules, field, own, { ...parts.taken, ...rx })
      if (Object.keys(parts.aside).length > 0) {
        aside[field] = withWritten(rules, field, taken[field], parts.aside)
      }
      continue
    }
    if (rule.hasBoth) {
      taken[field] = withLate(rules, field, own, value)
      continue
    }
    const group = [...withCompanions([field])].filter((name) => Object.hasOwn(sent, name))
    const into = group.every(isFree) ? taken : aside
    if (into === taken || !isEmpty(value)) for (const name of group) into[name] = sent[name]
  }
  return { taken, aside }
}
