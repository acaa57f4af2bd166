/*
 * Reports what the factory made in a span of days, with materials, scrap and wastage.
 * factoryReport picks the posted production entries and groups them by item made; materialsIn then
 * groups the lines of one such item by material. Sums are taken in thousandths and become text
 * only when a row is built.
 */
import { timesOver } from '#/billing/rounding'
import type { FactoryReport, MadeItem } from '#/desks/factory/client'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { type Moved, type Production, production } from './production'
import { threeDecimals } from './quantities'

const total = (lines: readonly { millis: number }[]): number =>
  lines.reduce((sum, { millis }) => sum + millis, 0)

/** One row for each item, in the order in which they come. */
const byItem = (lines: readonly Moved[]) => [
  ...Map.groupBy(lines, ({ productId }) => productId).values(),
]

const summed = (lines: readonly Moved[]) =>
  byItem(lines).map((own) => ({
    name: own[0]!.name,
    unit: own[0]!.unit,
    quantity: threeDecimals(total(own)),
  }))

function materialsIn(entries: readonly Production[]): MadeItem['materials'] {
  const lines = entries.flatMap((entry) => entry.lines)
  // Runs over the lines of a single material, so use and loss come apart again after being grouped
  // together.
  const ofKind = (own: readonly Moved[], kind: Moved['kind']) =>
    total(own.filter((line) => line.kind === kind))
  // Wasted lines are grouped too, so a material that was only lost still gets a row, with 0.000
  // used.
  return byItem(lines.filter(({ kind }) => kind === 'CONSUME' || kind === 'WASTAGE')).map((own) => {
    const { productId, name, unit } = own[0]!
    const used = ofKind(own, 'CONSUME')
    // An entry without a recipe has nothing to be compared with.
    const isKnown = entries.every(({ standard }) => standard !== null)
    // A material that an entry's standard does not name adds zero, so its use shows up entirely as
    // variance.
    const standard = entries.reduce((sum, entry) => sum + (entry.standard?.[productId] ?? 0), 0)
    // Above zero means more was used than the recipe asks for: 10500 used against 10000 gives 500,
    // which is 500 × 10000 / 10000 = 500 basis points. One entry without a standard makes the
    // comparison null for all materials of the item.
    const variance = isKnown ? used - standard : null
    return {
      productId,
      name,
      unit,
      used: threeDecimals(used),
      standard: isKnown && standard > 0 ? threeDecimals(standard) : null,
      varianceQty: variance === null ? null : threeDecimals(variance),
      varianceBps:
        variance === null || standard === 0 ? null : timesOver(variance, 10_000, standard),
      lost: threeDecimals(ofKind(own, 'WASTAGE')),
    }
  })
}

/** What was made between two days, and of what, beside what the recipes ask for. */
export function factoryReport(shop: Shop, { from, to }: Days): FactoryReport {
  // Both end days are included, and entries that are not posted count nowhere in the report.
  const entries = production(shop)
    .list({ where: { status: 'POSTED' } })
    .filter(({ producedOn }) => producedOn >= from && producedOn <= to)
  const lines = entries.flatMap((entry) => entry.lines)
  return {
    items: [...Map.groupBy(entries, ({ productId }) => productId)].map(([productId, own]) => ({
      productId,
      name: own[0]!.productName,
      unit: own[0]!.unit,
      runs: own.length,
      made: threeDecimals(total(own)),
      materials: materialsIn(own),
      scrap: summed(own.flatMap((entry) => entry.lines).filter(({ kind }) => kind === 'SCRAP')),
    })),
    wastage: summed(lines.filter(({ kind }) => kind === 'WASTAGE')),
  }
}
