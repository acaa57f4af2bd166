import { isDeepStrictEqual } from 'node:util'
import { indiaDay } from '#/billing/indiaDay'
import { withCompanions } from '#/store/rules/together'
import { besideRx, rxOf, rxSame, rxSaveFor } from '#/trade/rules/eyePrescription'
import type { Shop } from '../frame/shop'
import { merged } from './merged'

/** What merging worked out, for the kept record and for the duplicate. */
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

/** Trade fields with what a phone has written into them. Its prescription is the latest one. */
function withTrade(own: unknown, sent: unknown): Values {
  const written = Object.entries(besideRx(sent)).filter(([, value]) => !isEmpty(value))
  const joined = { ...(own as Values | undefined), ...Object.fromEntries(written) }
  return rxSaveFor(joined, sent, indiaDay()) ?? joined
}

/** Of what a phone sends that has not heard of a merge: what does not take the merge back. */
export function editOfKept(
  shop: Shop,
  { id, kept, sent, base }: { id: string; kept: Values; sent: Values; base: string | undefined },
): Values {
  const own = merged(shop).find(id)
  const since = Date.parse(base ?? '')
  const later = [...(own ? [own] : []), ...merged(shop).list({ where: { keptId: id } })].filter(
    ({ updatedAt }) => Date.parse(updatedAt) > since,
  )
  if (later.length === 0) return sent
  const taken = later.flatMap((merge) => merge.taken ?? [])
  const changes = Object.entries(sent).filter(
    ([field, value]) => !MERGED_FIELDS.includes(field) && (value || !taken.includes(field)),
  )
  return Object.fromEntries(
    changes.map(([field, value]) => [
      field,
      field === 'tradeFields' && taken.includes(field) ? withTrade(kept[field], value) : value,
    ]),
  )
}

/**
 * What such a phone has changed on the duplicate, for the record that has all of it since: `taken` where that one
 * has nothing else of its own, `aside` where it has, for somebody to decide.
 */
export function editOfDuplicate(
  kept: Values,
  duplicate: Values,
  sent: Values,
): Record<'taken' | 'aside', Values> {
  const taken: Record<string, unknown> = {}
  const aside: Record<string, unknown> = {}
  const isFree = (field: string) => isEmpty(kept[field]) || isSame(kept[field], duplicate[field])
  for (const [field, value] of Object.entries(sent)) {
    const [own, before] = [kept[field], duplicate[field]]
    if (MERGED_FIELDS.includes(field) || isSame(value, before) || isSame(value, own)) continue
    if (field === 'tradeFields') {
      const parts = editOfDuplicate(besideRx(own), besideRx(before), besideRx(value))
      const rx = rxSame(value, before) ? {} : rxOf(value)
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
