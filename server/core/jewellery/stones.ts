import type { Stone as SentStone, StoneList } from '#/desks/jewellery/pieces/client'
import { found } from '../../frame/pages'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { signedQuantity } from '../stock/stock'
import { billNumbered, billWithNumber } from '../bills/billNumbered'
import { standingBill } from '../bills/takenBack'
import { placeOf, refusePlaced } from './places'
import { type Tag, tags } from './tags'

type Kept = Pick<
  SentStone,
  | 'kind'
  | 'pieces'
  | 'shape'
  | 'colour'
  | 'clarity'
  | 'cut'
  | 'lab'
  | 'certNo'
  | 'costPaise'
  | 'notes'
  | 'status'
  | 'invoiceNumber'
>

/** A loose stone, or some that are alike; its weight is in thousandths of a carat. */
export interface Stone extends Kept {
  caratMillis: number
  /** The piece that it is set in. */
  tagId: string | null
  /** The bill that sold it; missing where its number alone was kept. */
  invoiceId?: string | null
}

export const stones = (shop: Shop): Records<Stone> => shop.records<Stone>('looseStone', 'Stone')

const withCertificate = (shop: Shop, { lab, certNo }: Pick<Stone, 'lab' | 'certNo'>) =>
  certNo
    ? stones(shop)
        .list({ where: { certNo } })
        .filter((stone) => stone.lab === lab)
    : []

/** It was bought back, and counts as what it was entered as then. */
const isEnteredAgain = (shop: Shop, stone: Saved<Stone>): boolean =>
  withCertificate(shop, stone).some(({ createdAt }) => createdAt > stone.createdAt)

/** One whose bill was cancelled, or taken back whole, lies in the safe again. */
function asItIs(shop: Shop, stone: Saved<Stone>): Saved<Stone> {
  const { status, invoiceNumber } = stone
  if (status !== 'SOLD' || !invoiceNumber) return stone
  const invoiceId = stone.invoiceId ?? billWithNumber(shop.whole, invoiceNumber)?.id ?? null
  const bill = standingBill(shop, { invoiceId })
  if (bill) return { ...stone, invoiceNumber: bill.invoiceNumber ?? invoiceNumber }
  return isEnteredAgain(shop, stone)
    ? stone
    : { ...stone, status: 'IN_STOCK', invoiceNumber: null, invoiceId: null }
}

export const stoneNow = (shop: Shop, id: string): Saved<Stone> => asItIs(shop, stones(shop).get(id))

export const sentStone = (
  shop: Shop,
  { caratMillis, tagId, invoiceId: _invoiceId, ...stone }: Saved<Stone>,
): SentStone => ({
  ...stone,
  tagNo: (tagId && tags(shop).find(tagId)?.tagNo) || null,
  carats: signedQuantity(caratMillis),
})

export function stoneList(
  shop: Shop,
  { status, search }: Record<string, string | undefined>,
): StoneList {
  const all = stones(shop)
    .list({ newestFirst: true })
    .map((stone) => asItIs(shop, stone))
  const inStock = all.filter((stone) => stone.status === 'IN_STOCK')
  const sumOf = (read: (stone: Stone) => number) =>
    inStock.reduce((sum, stone) => sum + read(stone), 0)
  return {
    items: all
      .filter(
        (stone) =>
          (!status || stone.status === status) &&
          found(search, stone.certNo, stone.colour, stone.clarity),
      )
      .map((stone) => sentStone(shop, stone)),
    summary: {
      inStock: inStock.length,
      inStockPieces: sumOf(({ pieces }) => pieces),
      inStockCarats: signedQuantity(sumOf(({ caratMillis }) => caratMillis)),
      inStockCostPaise: sumOf(({ costPaise }) => costPaise ?? 0),
    },
  }
}

/** In the safe, or in a piece that the shop has. */
const isHere = (shop: Shop, { status, tagId }: Stone): boolean =>
  status === 'IN_STOCK' || (status === 'SET' && placeOf(shop, tagId ?? '')?.place !== 'SOLD')

/** One certificate is one stone; one that was sold, or went back to its supplier, may come again. */
export function checkCertificate(shop: Shop, stone: Pick<Stone, 'lab' | 'certNo'>): void {
  if (withCertificate(shop, stone).some((same) => isHere(shop, asItIs(shop, same)))) {
    refuse(409, 'CERTIFICATE_THERE', `Certificate ${stone.certNo} is in the register already.`)
  }
}

export type StoneMove =
  | { status: 'IN_STOCK' | 'RETURNED' }
  | { status: 'SET'; tagId: string }
  | { status: 'SOLD'; invoiceNumber?: string | undefined }

export function moveStone(shop: Shop, stone: Saved<Stone>, move: StoneMove): Saved<Stone> {
  const from = move.status === 'IN_STOCK' ? 'SET' : 'IN_STOCK'
  if (stone.status !== from) {
    refuse(409, 'STONE_GONE', 'This stone was moved meanwhile. Look at the register again.')
  }
  // Nobody puts a stone into a piece that is sold, nor takes the stone out that went with it.
  const tag =
    move.status === 'SET' ? tags(shop).get(move.tagId) : tags(shop).find(stone.tagId ?? '')
  const place = tag && placeOf(shop, tag.id)
  if (tag && place?.place === 'SOLD') refusePlaced(tag, place)
  const number = move.status === 'SOLD' ? move.invoiceNumber?.trim() : ''
  const bill = number ? billNumbered(shop, number) : null
  return stones(shop).change(stone.id, {
    status: move.status,
    tagId: move.status === 'SET' ? move.tagId : null,
    invoiceId: bill?.id ?? null,
    invoiceNumber: bill?.invoiceNumber ?? null,
  })
}

/** Without its tag nobody could tell in which piece a stone is set. */
export function checkNoStoneIn(shop: Shop, { id: tagId, tagNo }: Saved<Tag>): void {
  if (stones(shop).first({ tagId, status: 'SET' })) {
    refuse(
      409,
      'STONE_SET',
      `A stone is set in the piece of tag ${tagNo}. Take it out of the piece first, under Diamonds & stones.`,
    )
  }
}
