import { millisToQtyString } from '#/billing/units'
import { trk } from '#/i18n/tr'
import { largestOf, packsOf, stockMillis, wholePacks } from '#/masters/stock/rules/packs'

export const OPENED_STRIP_WORDS = trk('Opened {0}: {1} of {2} {3} left')

interface OpenedStrip {
  pack: string
  perPack: string
  baseUnit: string
  /** Whole packs beside the opened one. */
  sealed: number
  left: string
}

/** Medicines are bought by the strip and sold by the tablet: what the cut strip still holds. */
export function openedStrip(
  quantity: string | number,
  baseUnit: string | null | undefined,
  rates: readonly unknown[] | null | undefined,
): OpenedStrip | null {
  const millis = stockMillis(quantity)
  const packs = packsOf(baseUnit, rates)
  const pack = packs.find(({ unit }) => unit === 'STRIP') ?? largestOf(packs)
  if (millis === null || !pack) return null
  const { packs: sealed, rest } = wholePacks(millis, pack)
  if (sealed === 0 || rest === 0) return null
  return {
    pack: pack.unit,
    perPack: millisToQtyString(Math.round(pack.millionths / 1000)),
    baseUnit: (baseUnit ?? '').trim().toUpperCase(),
    sealed,
    left: millisToQtyString(rest),
  }
}
