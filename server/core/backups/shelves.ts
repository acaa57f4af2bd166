import { indiaDay } from '#/billing/indiaDay'
import { timesOver } from '#/billing/rounding'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import { bookOpening } from '../bin/move'
import { broughtIn, costsOf, openingStock, owedFor } from '../figures/costs'
import { placesOf as traysOf } from '../jewellery/places'
import { type Tag, tags } from '../jewellery/tags'
import { godowns, placeGoods, placesOf } from '../stock/godowns'
import { type SerialPiece, serials } from '../stock/pieces'
import { signedQuantity, type StockMove } from '../stock/stock'
import type { KeptRecord } from './snapshots'

type Pack = Pick<
  StockMove,
  'batchNo' | 'mfgDate' | 'expDate' | 'mrpPaise' | 'ptrPaise' | 'ptsPaise'
> &
  Pick<StockMove, 'packMillis' | 'millis'>

/** What lay there of one item. */
interface Shelf {
  packs: Pack[]
  /** What all of it has cost: the purchases that say so stay behind. Older copies have none. */
  costPaise?: number | null
  pieces: Pick<SerialPiece, 'serialNo' | 'imei2' | 'colour' | 'engineNo' | 'keyNo'>[]
  /** How much of it lies in which godown, in thousandths. */
  godowns?: [id: string, millis: number][]
  /** The ornaments of the tag register; older copies have none. */
  tags?: Saved<Tag>[]
}

/** It stands among the records of a copy, and in no shop: there the stock is a sum of what moved. */
export const SHELF = 'shelf'

type Row = Pack & { productId: string }

const ON_SHELVES = `
  SELECT move.product_id AS productId, batch_no AS batchNo, mfg_date AS mfgDate, exp_date AS expDate,
    mrp_paise AS mrpPaise, ptr_paise AS ptrPaise, pts_paise AS ptsPaise, pack_millis AS packMillis,
    sum(millis) AS millis
  FROM stock_moves AS move LEFT JOIN stock_batches AS batch ON batch.id = batch_id
  WHERE move.business_id = :business GROUP BY move.product_id, batch_id
  ORDER BY batch_id IS NULL, exp_date IS NULL, exp_date, batch.rowid`

/**
 * What left without saying from which batch has left the one that expires first. What was sold before its purchase
 * was typed stays below zero: the purchase is typed in the next shop.
 */
function packsOf(rows: readonly Row[]): Pack[] {
  let gone = rows.reduce((sum, { millis }) => sum + Math.max(0 - millis, 0), 0)
  const packs = rows.flatMap(({ productId: _of, millis, ...pack }) => {
    const taken = Math.min(gone, Math.max(millis, 0))
    gone -= taken
    return millis - taken > 0 ? { ...pack, millis: millis - taken } : []
  })
  return gone > 0 ? [{ millis: -gone }] : packs
}

const millisOf = (packs: readonly Pack[]): number =>
  packs.reduce((sum, { millis }) => sum + millis, 0)

function piecesByItem(shop: Shop): Map<string, Shelf['pieces']> {
  const sold = new Set(
    shop
      .rows<{ productId: string; serialNo: string }>(
        `SELECT product_id AS productId, serial_no AS serialNo FROM serial_moves
         WHERE business_id = :business GROUP BY product_id, serial_no HAVING sum(pieces) < 0`,
      )
      .map(({ productId, serialNo }) => `${productId} ${serialNo}`),
  )
  const pieces = new Map<string, Shelf['pieces']>()
  for (const { productId, serialNo, ...piece } of serials(shop).list()) {
    if (sold.has(`${productId} ${serialNo}`)) continue
    const { imei2, colour, engineNo, keyNo } = piece
    const own = pieces.get(productId) ?? []
    pieces.set(productId, own)
    own.push(JSON.parse(JSON.stringify({ serialNo, imei2, colour, engineNo, keyNo })))
  }
  return pieces
}

const unsoldTags = (shop: Shop): Map<string, Saved<Tag>[]> => {
  const trays = traysOf(shop)
  const unsold = tags(shop)
    .list()
    .filter(({ id }) => trays.get(id)?.place !== 'SOLD')
  return Map.groupBy(unsold, ({ productId }) => productId)
}

/** The stock as it is now, item by item, to be kept with the records. */
export function* shelvesOf(shop: Shop): Generator<KeptRecord> {
  const [pieces, ornaments] = [piecesByItem(shop), unsoldTags(shop)]
  const now = shop.db.stamp()
  const places = placesOf(shop)
  const [costOf, today] = [costsOf(shop), indiaDay(shop.db.now())]
  const byItem = Map.groupBy(shop.rows<Row>(ON_SHELVES), ({ productId }) => productId)
  const all = Array.from(byItem, ([id, rows]) => ({ id, packs: packsOf(rows) }))
  const ahead = all.flatMap(({ id, packs }) => (millisOf(packs) < 0 ? id : []))
  const owed = owedFor(shop, ahead, today)
  for (const { id, packs } of all) {
    // What never comes in, such as a dish, would be a debt of all that was ever sold of it.
    if (millisOf(packs) < 0 && !owed.has(id)) continue
    const shelf: Shelf = {
      packs,
      costPaise: costOf(id, today, millisOf(packs)),
      pieces: pieces.get(id) ?? [],
      godowns: [...(places.get(id) ?? [])],
      tags: ornaments.get(id) ?? [],
    }
    if (shelf.packs.length === 0) continue
    const times = { created_at: now, updated_at: now }
    yield { kind: SHELF, id, ...times, made_by: null, data: JSON.stringify(shelf) }
  }
}

/** Puts there what lay there, of items that have just come back with nothing. It is opening stock from today on. */
export function fillShelves(
  shop: Shop,
  kept: readonly KeptRecord[],
  productIds: ReadonlySet<string>,
  sameAs: ReadonlyMap<string, string>,
): void {
  const movedOn = indiaDay(shop.db.now())
  for (const { kind, id: productId, data } of kept) {
    if (kind !== SHELF || !productIds.has(productId)) continue
    const shelf = fromJson<Shelf>(data)
    const { packs, pieces, tags: ornaments = [], costPaise } = shelf
    const allMillis = millisOf(packs)
    bookOpening(
      shop,
      productId,
      packs.map((pack) => ({
        ...(pack.millis > 0
          ? openingStock(shop, { ...pack, productId, movedOn })
          : broughtIn(shop, { ...pack, productId, movedOn, type: 'ADJUSTMENT' })),
        ...(costPaise != null && { costPaise: timesOver(costPaise, pack.millis, allMillis) }),
      })),
    )
    let unplaced = allMillis
    for (const [id, held] of shelf.godowns ?? []) {
      const godown = godowns(shop).find(sameAs.get(id) ?? id)
      const millis = Math.min(held, unplaced)
      if (!godown?.isActive || millis <= 0) continue
      placeGoods(shop, godown.id, [{ productId, quantity: signedQuantity(millis) }])
      unplaced -= millis
    }
    for (const piece of pieces) serials(shop).add({ ...piece, productId })
    for (const { id, createdAt: _madeAt, updatedAt: _changedAt, ...tag } of ornaments) {
      if (!tags(shop).find(id)) tags(shop).add(tag, id)
    }
  }
}
