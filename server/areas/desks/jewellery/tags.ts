/*
 * Serves the register of tagged ornaments and ties it to bills, notes and challans. Loading the
 * module registers the followers, so that sales are checked and pieces change place without a call
 * from the routes below. The routes list, find, add, re-tray and remove tags, and a removal is
 * refused while a piece is placed somewhere or holds a stone.
 */
import { z } from 'zod'
import { followBills, followNotes, guardSales } from '#server/core/bills/followers'
import { followChallans } from '#server/core/challans/challans'
import {
  checkPiecesInHand,
  endApproval,
  followSales,
  PLACE_TABLES,
  placeOf,
  readEarlierBills,
  refusePlaced,
  sellPieces,
  sendOnApproval,
} from '#server/core/jewellery/places'
import { checkNoStoneIn } from '#server/core/jewellery/stones'
import { addTags, sentTagWith, tagList, tagNumbered } from '#server/core/jewellery/tagRegister'
import { tags } from '#server/core/jewellery/tags'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { may } from '#server/frame/rights'
import { words } from '#server/frame/typedInput'

// These four calls run once, when the module is loaded. The check guards sales, while the other
// three act on what bills, notes and challans bring.
guardSales(checkPiecesInHand)
followBills(followSales)
followNotes(sellPieces)
followChallans(sendOnApproval)

/**
 * Weights arrive as text of at most nine characters and are passed on unparsed to addTags.
 */
const weight = z.string().max(9).optional()

const newTags = z.object({
  productId: z.string(),
  tags: z
    .array(
      z.object({
        tagNo: text(30),
        grossWt: weight,
        stoneWt: weight,
        netWt: weight,
        huid: z.string().max(6).optional(),
        tray: z.string().max(40).optional(),
      }),
    )
    .min(1)
    .max(100),
})

export const answers = area({
  tables: PLACE_TABLES,
  everyMinute(shop) {
    // Each reading has its own register name, so bills and approvals are caught up separately.
    readEarlierBills(shop, { register: shop.id, field: 'tagNo', follow: sellPieces })
    // Earlier ones left them out on approval, where nobody else could buy them.
    readEarlierBills(shop, { register: 'approvals', field: 'tagNo', follow: endApproval })
  },

  answers: {
    'GET /jewellery/tags': may('catalog.read', ({ shop, query }) => tagList(shop, query)),

    'GET /jewellery/tags/by-no/{tagNo}': may('catalog.read', ({ shop, params }) =>
      tagNumbered(shop, params.tagNo),
    ),

    // Whoever works at the trays keeps them in order; members who only look are refused before.
    'POST /jewellery/tags': may('catalog.read', ({ shop, body, log }) => {
      const sent = body(newTags)
      const added = addTags(shop, sent.productId, sent.tags)
      log({
        summary: 'added ornament tags',
        subject: sent.tags.map(({ tagNo }) => tagNo).join(', '),
      })
      return { added }
    }),

    'PATCH /jewellery/tags/{id}': may('catalog.read', ({ shop, params, body }) => {
      // Only the tray is taken from the body, so weights and the tag number cannot be changed by
      // this route.
      const { tray } = body(z.object({ tray: words(40) }).partial())
      tags(shop).change(params.id, { tray })
      return sentTagWith(shop, params.id)
    }),

    'DELETE /jewellery/tags/{id}': may('catalog.read', ({ shop, params, log }) => {
      const tag = tags(shop).get(params.id)
      const place = placeOf(shop, tag.id)
      // The place is looked up before anything is logged or removed, so a refused deletion leaves
      // the register and the log as they were.
      if (place) refusePlaced(tag, place)
      checkNoStoneIn(shop, tag)
      // Whoever looks for a piece that nobody has sold finds who took it off the register.
      log({ summary: 'removed an ornament tag', subject: `${tag.tagNo} · ${tag.netWt} g` })
      tags(shop).remove(tag.id)
    }),
  },

  deeds: {
    'added a tagged ornament': ['POST /jewellery/tags'],
    'changed a tagged ornament': ['PATCH /jewellery/tags/{id}'],
    'deleted a tagged ornament': ['DELETE /jewellery/tags/{id}'],
  },
})
