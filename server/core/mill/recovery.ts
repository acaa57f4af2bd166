/*
 * Works out the yield of milling: for the posted runs of a span of days, how much of the input
 * became product, by-product or loss. recoveryOf picks and groups the runs by product, and rowOf
 * adds up one group. Sums stay in whole thousandths until threeDecimals writes them out.
 */
import { timesOver } from '#/billing/rounding'
import type { RecoveryRow } from '#/desks/loads/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { isOfMill, type Moved, type Production, production } from '../factory/production'
import { threeDecimals } from '../factory/quantities'

/**
 * Shares are in basis points: 960 of 1,000 gives 9,600, or 96 percent. Without input there is no
 * share, so null.
 */
const shareOf = (part: number, whole: number): number | null =>
  whole > 0 ? timesOver(part, 10_000, whole) : null

const millisOf = (lines: readonly Moved[], ...kinds: Moved['kind'][]): number =>
  lines.reduce((sum, { kind, millis }) => sum + (kinds.includes(kind) ? millis : 0), 0)

/**
 * Wastage counts as input too, so it shows up in the loss unless it came out as product or scrap.
 */
const inputOf = ({ lines }: Production): number => millisOf(lines, 'CONSUME', 'WASTAGE')

function rowOf(runs: readonly Saved<Production>[]): RecoveryRow {
  const lines = runs.flatMap((run) => run.lines)
  const input = runs.reduce((sum, run) => sum + inputOf(run), 0)
  const output = runs.reduce((sum, { millis }) => sum + millis, 0)
  const scrap = lines.filter(({ kind }) => kind === 'SCRAP')
  const byproduct = millisOf(scrap, 'SCRAP')
  // Of 1,000 kg in, 700 out and 250 scrap leave 50 lost, 500 basis points. With 320 scrap it would
  // be -20: the row then shows a loss of zero and sets exceeds. Amounts are added without
  // converting units, which is what mixedUnits warns of.
  const loss = input - output - byproduct
  const [first] = runs
  return {
    productId: first?.productId ?? '',
    productName: first?.productName ?? '',
    runs: runs.length,
    mixedUnits: new Set(lines.map(({ unit }) => unit)).size > 1,
    inputKg: threeDecimals(input),
    outputKg: threeDecimals(output),
    unit: first?.unit ?? '',
    outputBps: shareOf(output, input),
    byproductKg: threeDecimals(byproduct),
    byproductBps: shareOf(byproduct, input),
    lossKg: threeDecimals(Math.max(0, loss)),
    lossBps: shareOf(Math.max(0, loss), input),
    exceeds: loss < 0,
    byproducts: [...Map.groupBy(scrap, ({ productId }) => productId).values()].map((all) => ({
      name: all[0]?.name ?? '',
      quantity: threeDecimals(millisOf(all, 'SCRAP')),
    })),
    list: runs.map((run) => ({
      id: run.id,
      number: run.number,
      producedOn: run.producedOn,
      inputKg: threeDecimals(inputOf(run)),
      outputKg: threeDecimals(run.millis),
      outputBps: shareOf(run.millis, inputOf(run)),
    })),
  }
}

/** What came out of the runs of these days, item by item, beside what went in. */
export function recoveryOf(shop: Shop, { from, to }: Days): RecoveryRow[] {
  // Both end days are included, and runs not posted are left out.
  const runs = production(shop)
    .list({ where: { status: 'POSTED' } })
    .filter((run) => isOfMill(run) && run.producedOn >= from && run.producedOn <= to)
  return [...Map.groupBy(runs, ({ productId }) => productId).values()].map(rowOf)
}
