/*
 * Turns a list of pieces, sent by tag or by description, into rows of one shape. A tagged piece is
 * filled in from the tag register and recorded at the given place on the way; a described one is
 * taken as typed and moves nothing. Every row gets a fresh id, so tagId is the link back to the
 * register.
 */
import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { gramsToMg } from '#/billing/jewelleryPrice'
import { text } from '../../frame/input'
import type { Shop } from '../../frame/shop'
import { grams, words } from '../../frame/typedInput'
import { products } from '../items/items'
import { fieldOf } from '../reports/trade/billFacts'
import { type Place, takeOut } from './places'
import { tags } from './tags'

/** Pieces that leave the shop: each by its tag, or as somebody wrote it down. */
export const piecesInput = z
  .array(
    z.union([
      z.object({ tagId: z.string() }),
      z.object({ description: text(120), purity: words(10).optional(), netG: grams }),
    ]),
  )
  .min(1)
  .max(100)

export interface PickedPiece {
  id: string
  tagId: string | null
  description: string
  purity: string | null
  netMg: number
  huid: string | null
}

/** Takes the tagged ones out of their trays. One that is somewhere else already is refused. */
export const pickPieces = (
  shop: Shop,
  sent: z.output<typeof piecesInput>,
  place: Place,
): PickedPiece[] =>
  sent.map((piece) => {
    if (!('tagId' in piece)) {
      // netG goes into netMg as it is, while a tag's netWt is in grams and passes through
      // gramsToMg.
      const { description, purity, netG: netMg } = piece
      const mark = purity?.toUpperCase() ?? null
      return { id: randomUUID(), tagId: null, description, purity: mark, netMg, huid: null }
    }
    const tag = tags(shop).get(piece.tagId)
    // This also refuses a tag that is sent twice in one list: the second time it has a place
    // already.
    takeOut(shop, tag, place)
    // Without its product, a piece is described by its tag number alone and has no purity.
    const item = products(shop).find(tag.productId)
    return {
      id: randomUUID(),
      tagId: tag.id,
      description: [item?.name, tag.tagNo].filter(Boolean).join(' '),
      purity: (item && fieldOf(item, 'purity')) || null,
      netMg: gramsToMg(tag.netWt) ?? 0,
      huid: tag.huid ?? null,
    }
  })
