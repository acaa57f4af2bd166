import { isDeepStrictEqual } from 'node:util'
import { indiaDay } from '#/billing/indiaDay'
import { withCompanions } from '#/store/rules/together'
import { besideRx, rxOf, rxSame, rxSaveFor } from '#/trade/rules/eyePrescription'
import type { Shop } from '../frame/shop'
import { merged } from './merged'
import { namesIn } from './otherNames'

/** What merging works out anew, for the kept record and for the duplicate. */
const MERGED_FIELDS = [
  'openingBalancePaise',
  'openingBalanceDate',
  'aliases',
  'type',
  'tracksBatches',
  'tracksSerials',
]

type Values = Readonly<Record<string, unknown>>

const isEmpty = (value: unknown): boolean => value === undefined || value === null || value === ''

/** Older phones send 0, false or an empty list for what was never filled. */
const saysNothing = (value: unknown): boolean =>
  !value || (typeof value === 'object' && Object.keys(value).length === 0)

const isSame = (one: unknown, other: unknown): boolean =>
  (saysNothing(one) && saysNothing(other)) || isDeepStrictEqual(one, other)

const workedOut = (record: object): Values =>
  Object.fromEntries(Object.entries(record).filter(([name]) => MERGED_FIELDS.includes(name)))

export const beforeMerging = (kept: object, gone: object) => ({
  kept: workedOut(kept),
  gone: workedOut(gone),
})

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
      ([field, value]) => MERGED_FIELDS.includes(field) && before && !isSame(value, before[field]),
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
  return Object.fromEntries(Object.entries(anew).filter(([field, is]) => !isSame(is, now[field])))
}

/** Trade fields with what a phone has written into them. Its prescription is the latest one. */
function withTrade(own: unknown, sent: unknown): Values {
  const written = Object.entries(besideRx(sent)).filter(([, value]) => !isEmpty(value))
  const joined = { ...(own as Values | undefined), ...Object.fromEntries(written) }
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
  { id, kept, sent, base }: { id: string; kept: Values; sent: Values; base: string | undefined },
): LateEdit {
  const own = merged(shop).find(id)
  const since = Date.parse(base ?? '')
  const later = [...(own ? [own] : []), ...merged(shop).list({ where: { keptId: id } })].filter(
    ({ updatedAt }) => Date.parse(updatedAt) > since,
  )
  const [first] = later
  if (!first) return { taken: sent, aside: {} }
  const taken = later.flatMap((merge) => merge.taken ?? [])
  const changes = Object.entries(sent).filter(
    ([field, value]) => !MERGED_FIELDS.includes(field) && (value || !taken.includes(field)),
  )
  return {
    taken: Object.fromEntries(
      changes.map(([field, value]) => [
        field,
        field === 'tradeFields' && taken.includes(field) ? withTrade(kept[field], value) : value,
      ]),
    ),
    aside: joinedAnew(kept, first.before?.[first === own ? 'gone' : 'kept'], sent),
  }
}

/**
 * What such a phone has changed on the duplicate, for the record that has all of it since: `taken` where that one
 * has nothing else of its own, `aside` where it has, for somebody to decide.
 */
export function editOfDuplicate(
  kept: Values,
  duplicate: Values,
  sent: Values,
  before?: Values,
): LateEdit {
  const taken: Record<string, unknown> = {}
  const aside: Record<string, unknown> = { ...joinedAnew(kept, before, sent) }
  const isFree = (field: string) => isEmpty(kept[field]) || isSame(kept[field], duplicate[field])
  for (const [field, value] of Object.entries(sent)) {
    const [own, was] = [kept[field], duplicate[field]]
    if (MERGED_FIELDS.includes(field) || isSame(value, was) || isSame(value, own)) continue
    if (field === 'tradeFields') {
      const parts = editOfDuplicate(besideRx(own), besideRx(was), besideRx(value))
      const rx = rxSame(value, was) ? {} : rxOf(value)
      taken[field] = withTrade(own, { ...parts.taken, ...rx })
      if (Object.keys(parts.aside).length > 0) aside[field] = withTrade(taken[field], parts.aside)
      continue
    }
    const group = [...withCompanions([field])].filter((name) => Object.hasOwn(sent, name))
    const into = group.every(isFree) ? taken : aside
    if (into === taken || !isEmpty(value)) for (const name of group) into[name] = sent[name]
  }
  return { taken, aside }
}
