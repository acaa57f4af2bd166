import { isDeepStrictEqual } from 'node:util'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { type DeskCharge, type DeskLine, withoutOf } from './contents'

/** A line or charge as the desk wrote it, and its id on the bill. */
export interface Placed<Part> {
  id: string
  part: Part
}

/** What stands on a bill now, and the desk's own of which it is; none where somebody wrote it by hand. */
export interface Place<Part, There> {
  there: There
  part?: Part
}

type Fields = Record<string, unknown>

/** Nothing and null are the same on a bill, and fields that say nothing are lost when it is kept. */
export const isSame = (one: unknown, other: unknown): boolean =>
  isValueObject(one) && isValueObject(other)
    ? [...Object.keys(one), ...Object.keys(other)].every((name) => isSame(one[name], other[name]))
    : isDeepStrictEqual(one ?? null, other ?? null)

/** What stands there with the differences between `was` and `is`; all else that was written on it stays. */
export function withChanges<There extends object>(there: There, was: object, is: object): There {
  const before: Fields = { ...was }
  const after: Fields = { ...is }
  const result: Fields = { ...(there as object) }
  for (const name of Object.keys({ ...before, ...after })) {
    const [old, fresh, now] = [before[name], after[name], result[name]]
    if (isSame(old, fresh)) continue
    const isNested = isValueObject(old) && isValueObject(fresh) && isValueObject(now)
    result[name] = isNested ? withChanges(now, old, fresh) : fresh
    // Whoever changed the price by hand may have typed it with its GST, or without.
    if (name === 'unitPricePaise') result['priceIncludesTax'] = after['priceIncludesTax']
  }
  return result as There
}

type Sign<Part> = (one: Part, other: Part) => boolean

const isSameGoods: Sign<DeskLine> = (one, other) =>
  one.of === other.of &&
  one.productId === other.productId &&
  one.serviceItemId === other.serviceItemId &&
  one.hsnCode === other.hsnCode

const isSameText: Sign<DeskLine> = (one, other) =>
  isSameGoods(one, other) && one.description === other.description

/** The surest first: one item may stand there at two prices, and a text may tell the number of days. */
export const LINE_SIGNS: readonly Sign<DeskLine>[] = [
  (one, other) => isSameText(one, other) && one.unitPricePaise === other.unitPricePaise,
  isSameText,
  isSameGoods,
]

export const CHARGE_SIGNS: readonly Sign<DeskCharge>[] = [
  (one, other) =>
    one.of === other.of && one.name === other.name && one.gstRateBps === other.gstRateBps,
  (one, other) => one.of === other.of && one.name === other.name,
]

/** Which of the old ones each was; none is taken for two. */
function matched<Part>(
  is: readonly Part[],
  was: readonly Placed<Part>[],
  signs: readonly Sign<Part>[],
): Map<Part, Placed<Part>> {
  const left = new Set(was)
  const found = new Map<Part, Placed<Part>>()
  for (const sign of signs) {
    for (const part of is) {
      const old = found.has(part) ? null : [...left].find((one) => sign(part, one.part))
      if (!old) continue
      found.set(part, old)
      left.delete(old)
    }
  }
  return found
}

/** The lines of a draft, or its charges, once their records have changed. */
export function rewrite<Part extends { of?: string | undefined }, There extends object>(
  onBill: readonly (There & { id?: string | null | undefined })[],
  was: readonly Placed<Part>[],
  is: readonly Part[],
  signs: readonly Sign<Part>[],
): Place<Part, There>[] {
  const before = matched(is, was, signs)
  const after = new Map([...before].map(([part, { id }]) => [id, part]))
  const written = new Set(was.map(({ id }) => id))
  const places = onBill.flatMap((there): Place<Part, There>[] => {
    const id = there.id ?? ''
    if (!written.has(id)) return [{ there }]
    const part = after.get(id)
    return part ? [{ there: withChanges(there, before.get(part)!.part, part), part }] : []
  })
  for (const part of is) {
    const old = before.get(part)?.part
    // What somebody took off stays off, unless there is more to it now that nobody would be billed for.
    if (places.some((place) => place.part === part) || (old && isSame(old, part))) continue
    const last = places.findLastIndex((place) => place.part?.of === part.of)
    places.splice(last < 0 ? places.length : last + 1, 0, {
      there: withoutOf(part) as object as There,
      part,
    })
  }
  return places
}
