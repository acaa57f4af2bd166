/*
 * Adds up the jewellery stock by metal and purity, and puts a value on it when asked to. Held
 * items are matched with their unsold tags, each item becomes one `Metal`, and those of the same
 * metal and purity are added together. Weights stay whole milligrams until the answer is built, so
 * that nothing is rounded to grams on the way. Metal at the karigars stands in lists of its own
 * and is not part of the rows or their value.
 */
import { indiaDay } from '#/billing/indiaDay'
import { gramsToMg, mgToGrams } from '#/billing/jewelleryPrice'
import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import type { MetalStock, MetalStockRow } from '#/desks/jewellery/rates/client'
import { boardRowOf, isByGram, isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { purityBps } from '#/trade/rules/jewels/purity'
import type { Shop } from '../../frame/shop'
import { boardOn } from './metalRates'
import { fieldOf, fieldsOf } from '../reports/trade/billFacts'
import { signedQuantity } from '../stock/stock'
import { type HeldItem, heldItems } from '../stock/stockWorth'
import { accountOf, type KarigarJob } from './karigarJobs'
import { workedJobs } from './karigarLedger'
import { offShelfFineMg } from './karigarStock'
import { placesOf } from './places'
import { type Tag, tags } from './tags'

interface Metal {
  items: number
  /** In thousandths. */
  pieceMillis: number
  pieceMg: number
  bullionMg: number
  /**
   * Counts items, not pieces: those with untagged stock and no usual weight, whose metal is
   * therefore missing from `pieceMg`.
   */
  noWeight: number
}

const NONE: Metal = { items: 0, pieceMillis: 0, pieceMg: 0, bullionMg: 0, noWeight: 0 }

/** The pieces that are the shop's, also those on approval or at the hallmarking centre, by their item. */
function ownPieces(shop: Shop): Map<string, Tag[]> {
  // A tag without a place is in the house and stays; only SOLD is dropped.
  const places = placesOf(shop)
  return Map.groupBy(
    tags(shop)
      .list()
      .filter(({ id }) => places.get(id)?.place !== 'SOLD'),
    ({ productId }) => productId,
  )
}

/** Tagged pieces count with their own weight, all others with that of their item. */
function metalIn({ item, millis }: HeldItem, tagged: readonly Tag[]): Metal {
  // Stock below zero counts as none here, so that it cannot eat up the metal of other items;
  // `negative` names it below.
  const held = Math.max(0, millis)
  // The quantity is in grams here, and a thousandth of a gram is a milligram, so `held` is the
  // weight already.
  if (isByGram(fieldsOf(item), item.unit)) return { ...NONE, items: 1, bullionMg: held }
  // With 5 held and 2 tagged, 5000 - 2000 leaves 3000, three pieces at the usual weight. Where
  // there are more tags than stock, the rest is 0 and the tags still count in full.
  const rest = Math.max(0, held - 1000 * tagged.length)
  const usualMg = gramsToMg(fieldOf(item, 'netWt'))
  const taggedMg = tagged.reduce((sum, { netWt }) => sum + (gramsToMg(netWt) ?? 0), 0)
  return {
    items: 1,
    pieceMillis: rest + 1000 * tagged.length,
    pieceMg: taggedMg + timesOver(usualMg ?? 0, rest, 1000),
    bullionMg: 0,
    noWeight: usualMg === null && rest > 0 ? 1 : 0,
  }
}

const plus = (a: Metal, b: Metal): Metal => ({
  items: a.items + b.items,
  pieceMillis: a.pieceMillis + b.pieceMillis,
  pieceMg: a.pieceMg + b.pieceMg,
  bullionMg: a.bullionMg + b.bullionMg,
  noWeight: a.noWeight + b.noWeight,
})

type AtKarigars = MetalStock['withKarigars']

/** Pure metal that is out of the house: what was taken off the stock when it was given, and what was not. */
function withKarigars(shop: Shop): { withKarigars: AtKarigars; offShelf: AtKarigars } {
  const byMetal = Map.groupBy(workedJobs(shop), ({ metal }) => metal)
  const summed = (mgOf: (job: KarigarJob) => number): AtKarigars =>
    [...byMetal].flatMap(([metal, jobs]) => {
      const mg = sumOf(jobs, mgOf)
      return mg > 0 ? { metal, fineGrams: mgToGrams(mg) } : []
    })
  // What was never taken off the stock is subtracted from the first list, so that the same metal
  // does not stand in both.
  return {
    withKarigars: summed((job) => accountOf(job).withFineMg - offShelfFineMg(job)),
    offShelf: summed(offShelfFineMg),
  }
}

/** What metal the shop owns, and what it is worth at today's rates where that may be told. */
export function stockByMetal(shop: Shop, isValued: boolean): MetalStock {
  const pieces = ownPieces(shop)
  const ornaments = heldItems(shop).filter(({ item }) => isJewelItem(fieldsOf(item)))
  const metals = new Map<string, Metal>()
  for (const held of ornaments) {
    // In capitals, so that "Gold" and "GOLD" share a row; the key is split again at the bar below.
    const name = `${fieldOf(held.item, 'metal')}|${fieldOf(held.item, 'purity')}`.toUpperCase()
    const metal = metalIn(held, pieces.get(held.item.id) ?? [])
    metals.set(name, plus(metals.get(name) ?? NONE, metal))
  }

  const board = boardOn(shop, indiaDay(shop.db.now()))
  const items = [...metals].map(([name, held]): MetalStockRow & { valuePaise?: number | null } => {
    const [metal = '', purity = ''] = name.split('|')
    const netMg = held.pieceMg + held.bullionMg
    // Without a rate on today's board the value is null, not 0: the total passes over the row and
    // `unpriced` counts it. With one, 10,000 mg at 600,000 paise a gram is 10,000 * 600,000 / 1000
    // = 6,000,000 paise.
    const rate = boardRowOf(board, metal, purity)?.ratePerGramPaise ?? null
    const bps = purityBps(purity)
    return {
      metal,
      purity,
      netGrams: mgToGrams(netMg),
      items: held.items,
      pieces: held.pieceMillis / 1000,
      pieceGrams: mgToGrams(held.pieceMg),
      bullionGrams: mgToGrams(held.bullionMg),
      noWeight: held.noWeight,
      ...(isValued && {
        fineGrams: bps === null ? null : mgToGrams(timesOver(netMg, bps, 10_000)),
        ratePerGramPaise: rate,
        valuePaise: rate === null ? null : timesOver(netMg, rate, 1000),
      }),
    }
  })
  return {
    items,
    ...withKarigars(shop),
    negative: ornaments
      .filter(({ millis }) => millis < 0)
      .map(({ item, millis }) => ({ name: item.name, quantity: signedQuantity(millis) })),
    ...(isValued && {
      totalValuePaise: items.reduce((sum, { valuePaise }) => sum + (valuePaise ?? 0), 0),
      unpriced: items.filter(({ valuePaise }) => valuePaise === null).length,
    }),
  }
}
