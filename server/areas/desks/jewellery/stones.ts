/*
 * Keeps the register of loose gemstones behind the jewellery desk: listing, adding, moving and
 * removing them. A typed stone passes the schema, has its weight turned into whole thousandths of
 * a carat and its certificate checked, and is then stored as in stock. Later moves go through
 * moveStone, and a stone can be removed only while it is still in stock.
 */
import { z } from 'zod'
import { qtyToMillis } from '#/billing/units'
import {
  checkCertificate,
  moveStone,
  sentStone,
  stoneList,
  stoneNow,
  stones,
} from '#server/core/jewellery/stones'
import { signedQuantity } from '#server/core/stock/stock'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import { rupees, words } from '#server/frame/typedInput'

const newStone = z.object({
  kind: z.enum(['DIAMOND', 'RUBY', 'EMERALD', 'SAPPHIRE', 'PEARL', 'OTHER']),
  carats: text(12),
  pieces: z.int().min(1).max(100_000),
  shape: words(20).optional(),
  colour: words(12).optional(),
  clarity: words(12).optional(),
  cut: words(12).optional(),
  lab: z.enum(['IGI', 'GIA', 'SGL', 'HRD', 'OTHER']).optional(),
  certNo: words(30).optional(),
  costRs: rupees.optional(),
  notes: words(200).optional(),
})

/**
 * The status decides which extra field is read: SET must name the tag, SOLD may carry an invoice
 * number, and the other two take nothing more.
 */
const move = z.discriminatedUnion('status', [
  z.object({ status: z.enum(['IN_STOCK', 'RETURNED']) }),
  z.object({ status: z.literal('SET'), tagId: z.string() }),
  z.object({ status: z.literal('SOLD'), invoiceNumber: z.string().max(30).optional() }),
])

export const answers = area({
  answers: {
    'GET /jewellery/stones': may('catalog.read', ({ shop, query }) => stoneList(shop, query)),

    'POST /jewellery/stones': may('catalog.read', ({ shop, body }) => {
      // The rupees schema already yields paise, so the value is only renamed here, with null for
      // no cost.
      const { carats, costRs: costPaise = null, ...sent } = body(newStone)
      const caratMillis = qtyToMillis(carats)
      // A weight that cannot be read and a weight of zero both end here; 0.52 becomes 520.
      if (!caratMillis) return refuse(422, 'BAD_CARATS', 'Type the weight in carats, like 0.52.')
      // The nulls stand before the spread so that typed details win and absent ones are stored as
      // null.
      const stone = {
        shape: null,
        colour: null,
        clarity: null,
        cut: null,
        lab: null,
        certNo: null,
        notes: null,
        ...sent,
      }
      checkCertificate(shop, stone)
      return sentStone(
        shop,
        stones(shop).add({
          ...stone,
          caratMillis,
          costPaise,
          status: 'IN_STOCK',
          tagId: null,
          invoiceNumber: null,
        }),
      )
    }),

    'POST /jewellery/stones/{id}/status': may('catalog.read', ({ shop, params, body }) =>
      sentStone(shop, moveStone(shop, stoneNow(shop, params.id), body(move))),
    ),

    'DELETE /jewellery/stones/{id}': may('catalog.read', ({ shop, params, log }) => {
      const { id, status, certNo, caratMillis } = stoneNow(shop, params.id)
      if (status !== 'IN_STOCK') {
        refuse(409, 'STONE_GONE', 'This stone was moved meanwhile. Look at the register again.')
      }
      // A stone without a certificate number leaves no stray separator in the log.
      const subject = [certNo, `${signedQuantity(caratMillis)} ct`].filter(Boolean).join(' · ')
      log({ summary: 'removed a stone', subject })
      stones(shop).remove(id)
    }),
  },

  deeds: {
    'added a stone': ['POST /jewellery/stones'],
    'deleted a stone': ['DELETE /jewellery/stones/{id}'],
    'moved a stone': ['POST /jewellery/stones/{id}/status'],
  },
})
