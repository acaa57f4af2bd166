/*
 * Compares what a tray weighs on the scale with what the register says should lie in it. `lyingIn`
 * picks the pieces both for the list of trays and for the weighing, so the two agree on what is
 * expected. `weighTray` only works out the verdict and writes nothing; records are kept through
 * `stockTakes`.
 */
import { gramsToMg, mgToGrams } from '#/billing/jewelleryPrice'
import type { StockTakeCheck, StockTakeTrays } from '#/desks/jewellery/pieces/client'
import type { Records } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { placesOf } from './places'
import { type Tag, tags } from './tags'

/** A tray that was weighed, and what the books said of it then. */
export interface StockTake {
  takenOn: string
  tray: string | null
  verdict: StockTakeCheck['verdict']
  bookMg: number
  weighedMg: number
  notes: string | null
}

export const stockTakes = (shop: Shop): Records<StockTake> =>
  shop.records<StockTake>('stockTake', 'Count')

/** What a scale shows of a piece: with its stones, where somebody has weighed them. */
const onScale = ({ grossWt, netWt }: Tag): number => gramsToMg(grossWt) ?? gramsToMg(netWt) ?? 0

const sumOf = (pieces: readonly Tag[]): number =>
  pieces.reduce((sum, piece) => sum + onScale(piece), 0)

/**
 * A piece with any place noted is not in its tray and not in the book weight. Those on approval
 * are counted, as they may explain a gap. A null tray means the whole shop.
 */
function lyingIn(shop: Shop, tray: string | null) {
  const places = placesOf(shop)
  const own = tags(shop)
    .list()
    .filter((tag) => tray === null || tag.tray === tray)
  return {
    pieces: own.filter(({ id }) => !places.has(id)),
    onApproval: own.filter(({ id }) => places.get(id)?.place === 'ON_APPROVAL').length,
  }
}

export function traysToWeigh(shop: Shop): StockTakeTrays {
  const { pieces } = lyingIn(shop, null)
  // Pieces without a tray gather under the empty name: they count in `all`, but have no row of
  // their own.
  const trays = Map.groupBy(pieces, ({ tray }) => tray || '')
  const bookOf = (some: readonly Tag[]) => ({
    pieces: some.length,
    bookGrams: mgToGrams(sumOf(some)),
  })
  return {
    all: bookOf(pieces),
    items: [...trays]
      .filter(([tray]) => tray !== '')
      .map(([tray, some]) => ({ tray, ...bookOf(some) }))
      .toSorted((a, b) => a.tray.localeCompare(b.tray, 'en', { numeric: true })),
  }
}

/** A shop's scale is right to a hundredth of a gram, and each piece was rounded when it was weighed. */
const LEAST_DRIFT_MG = 20
const DRIFT_MG = 5

export function weighTray(
  shop: Shop,
  { tray, scaleMg, trayMg }: { tray: string | null; scaleMg: number; trayMg: number },
) {
  const weighedMg = scaleMg - trayMg
  if (weighedMg < 0) {
    refuse(422, 'TRAY_HEAVIER', 'The empty tray weighs more than the scale shows. Check both.')
  }
  const { pieces, onApproval } = lyingIn(shop, tray)
  const bookMg = sumOf(pieces)
  // Up to 4 pieces the least drift of 20 mg holds; 10 pieces may be 50 mg off. With a book weight
  // of 50,000 mg, 49,950 is still a MATCH and 49,940 is SHORT.
  const toleranceMg = Math.max(LEAST_DRIFT_MG, DRIFT_MG * pieces.length)
  const diffMg = weighedMg - bookMg
  const verdict: StockTakeCheck['verdict'] =
    Math.abs(diffMg) <= toleranceMg ? 'MATCH' : diffMg < 0 ? 'SHORT' : 'EXCESS'
  // These went into the book weight with their net weight, or with nothing, so their stones can
  // make a tray look too heavy.
  const noGrossWeight = pieces.filter(({ grossWt }) => !grossWt).length
  return { verdict, bookMg, weighedMg, toleranceMg, noGrossWeight, onApproval }
}

/** "-0.120". */
export const signedGrams = (mg: number): string => (mg < 0 ? '-' : '') + mgToGrams(Math.abs(mg))
