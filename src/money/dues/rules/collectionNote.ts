import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'

interface Collection {
  avgCollectionDays: number | null
  collectionSampleCount: number
  priorAvgCollectionDays: number | null
  priorCollectionSampleCount: number
}

/** Fewer payments than that say nothing of how fast customers pay. */
const ENOUGH = 3

/** How the days from bill to payment compare with the period before. */
export function collectionNote(collection: Collection): string {
  const { avgCollectionDays: days, collectionSampleCount: count } = collection
  const { priorAvgCollectionDays: before, priorCollectionSampleCount: countBefore } = collection
  if (count === 0) return tr('No payments in this period yet')
  if (count < ENOUGH || countBefore < ENOUGH || before === null || days === null) {
    return trf('Over {0} payment{1} — too few to compare', count, pluralS(count))
  }
  const gained = before - days
  const plural = pluralS(Math.abs(gained))
  if (gained > 0) return trf('{0} day{1} faster than last period', gained, plural)
  if (gained < 0) return trf('{0} day{1} slower than last period', -gained, plural)
  return tr('Same as last period')
}
