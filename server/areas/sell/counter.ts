/*
 * Answers what a shop's till and floor phones ask for: shifts, baskets put on hold, shelf labels
 * waiting to be printed, and product pictures. Each route names the rights it asks for, reads its
 * body through a schema, and then works on the records of the one shop it is given. The rules of a
 * shift are left to the core functions, while baskets, labels and pictures are handled here. A
 * basket is stored as 'held' and turns to 'recalled' when a till takes it up, which is how a
 * second till is kept from selling it again.
 */
import { z } from 'zod'
import { basketInput, floorBaskets } from '../../core/till/floorBaskets'
import { products } from '../../core/items/items'
import { pictures } from '../../core/items/pictures'
import { shifts } from '../../core/till/shiftRecords'
import {
  closeShift,
  DRAWER_INDEX,
  openOne,
  openShift,
  sentShift,
  shiftReport,
} from '../../core/till/shifts'
import { area } from '../../frame/area'
import { may } from '../../frame/rights'
import { paise, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'

/**
 * The name is copied when the label is added, so a later change of the product's name does not
 * reach it. The price is not stored: the list looks it up each time and gives null for a product
 * that is gone.
 */
interface ShelfLabel {
  productId: string
  name: string
  qty: number
  /** What the phone calls its request: one that arrives twice is taken once. */
  clientId: string
}

/**
 * Whole numbers from 1 to 999 pass; 0 or 1.5 turns down the request.
 */
const labelLine = z.object({
  productId: z.string(),
  qty: z.int().min(1).max(999),
  clientId: text(100),
})

export const answers = area({
  answers: {
    'GET /pos-counter-sessions': may(['pos.read', 'catalog.read'], ({ shop, can }) =>
      shifts(shop)
        .list({ newestFirst: true, limit: 100 })
        .map((shift) => {
          // Either right shows the whole shift, cash included.
          if (can('pos.read') || can('billing.write')) return sentShift(shop.whole, shift)
          // A floor phone looks for the shift that takes its baskets: the cash is not its business.
          const { id, status, stationName, device, openedAt } = shift
          // The fields are picked by name, so one that is added to a shift later stays hidden here
          // until it is listed.
          return { id, status, stationName, device, openedAt }
        }),
    ),
    'POST /pos-counter-sessions': may(['pos.read', 'billing.write'], ({ shop, body }) =>
      openShift(
        shop,
        body(z.object({ stationName: text(60), openingFloatPaise: paise.optional() })),
      ),
    ),
    'POST /pos-counter-sessions/{id}/close': may(
      ['pos.read', 'billing.write'],
      ({ shop, params, body }) =>
        closeShift(
          shop,
          params.id,
          body(z.object({ closingCashPaise: paise, notes: z.string().max(500).nullish() })),
        ),
    ),
    'GET /pos-counter-sessions/{id}/shift-report': may(
      ['pos.read', 'billing.write'],
      ({ shop, params }) => shiftReport(shop.whole, params.id),
    ),

    'POST /pos/held-bills': may('catalog.read', ({ shop, body, can }) => {
      const basket = body(basketInput)
      // This stands before the add, so a session that it refuses leaves no basket behind.
      openOne(shop, basket.sessionId)
      // Who makes no bills sets no prices for them.
      const lines = can('billing.write')
        ? basket.lines
        : basket.lines.map((line) => ({ ...line, own: undefined }))
      // `lines` and `state` follow the spread on purpose: in the other order, the lines as they
      // were sent would win over those with `own` cleared.
      return floorBaskets(shop).add({ ...basket, lines, state: 'held' })
    }),
    'GET /pos/held-bills': may(['pos.read', 'billing.write'], ({ shop, query }) => ({
      heldBills: floorBaskets(shop)
        .list({ where: { sessionId: query.sessionId ?? null, state: 'held' } })
        .map(({ id, label, customerName, lines, createdAt, totalPaise }) => ({
          id,
          label,
          customerName: customerName ?? null,
          itemCount: lines.length,
          heldAt: createdAt,
          totalPaise: totalPaise ?? null,
        })),
    })),
    'POST /pos/held-bills/{id}/recall': may(
      ['pos.read', 'billing.write'],
      ({ shop, params, body }) => {
        const { sessionId } = body(z.object({ sessionId: z.string() }))
        const baskets = floorBaskets(shop)
        const basket = baskets.get(params.id)
        // The basket must still be held, and by the same session that asks. The steps below rely
        // on `refuse` ending the request.
        if (basket.sessionId !== sessionId || basket.state !== 'held') {
          refuse(409, 'BASKET_TAKEN', 'That basket has been taken already.')
        }
        // Marked before the lines are handed out: a repeated recall finds 'recalled' and gets the
        // 409.
        baskets.change(basket.id, { state: 'recalled' })
        return { contactId: basket.contactId ?? null, lines: basket.lines }
      },
    ),

    'GET /pos/labels': may('catalog.read', ({ shop }) => ({
      items: shop
        .records<ShelfLabel>('shelfLabel')
        .list()
        .map(({ id, name, qty, productId }) => ({
          id,
          productId,
          name,
          qty,
          sellingPricePaise: products(shop).find(productId)?.sellingPricePaise ?? null,
        })),
    })),
    'POST /pos/labels': may('catalog.read', ({ shop, body }) => {
      const { lines } = body(z.object({ lines: z.array(labelLine).max(200) }))
      const labels = shop.records<ShelfLabel>('shelfLabel')
      // An unknown product gives its clientId, and the empty array of a known one vanishes in the
      // flattening, so only the ids of lines that were not taken remain.
      const skipped = lines.flatMap(({ productId, qty, clientId }) => {
        const item = products(shop).find(productId)
        if (!item) return clientId
        // A clientId that is already stored is passed over without being reported as skipped, and
        // the first quantity stands.
        if (!labels.first({ clientId })) labels.add({ productId, name: item.name, qty, clientId })
        return []
      })
      return { skipped }
    }),
    'DELETE /pos/labels/{id}': may('catalog.read', ({ shop, params }) =>
      shop.records<ShelfLabel>('shelfLabel').remove(params.id),
    ),

    'POST /products/thumbs': may('catalog.read', ({ shop, body }) => {
      // `kept` maps a product id to the imageVersion that the caller already holds.
      const { ids, kept } = body(
        z.object({
          ids: z.array(z.string()).max(100),
          kept: z.record(z.string(), z.string()).default({}),
        }),
      )
      return ids.map((id) => {
        const picture = pictures(shop).find(id)
        const imageVersion = picture?.updatedAt ?? null
        const isSame = imageVersion !== null && kept[id] === imageVersion
        // Null means "keep yours" and an empty string means there is no picture. With `kept` at {
        // p1: 'v1' } and a picture updated at 'v1', p1 gets null; at 'v2' it gets the image
        // itself.
        return { id, thumb: isSame ? null : (picture?.imageDataUrl ?? ''), imageVersion }
      })
    }),
  },

  tables: DRAWER_INDEX,

  deeds: {
    'put a bill on hold': ['POST /pos/held-bills'],
    'took up a bill on hold': ['POST /pos/held-bills/{id}/recall'],
    'changed the labels': ['POST /pos/labels', 'DELETE /pos/labels/{id}'],
  },
})
