/*
 * Lists goods that could go back to a supplier, because they are near their date or did not sell,
 * and drafts their returns. The expiry routes hand their work to the core, while the publisher
 * list is put together here from stock on hand, arrivals on bills and returns that are drafted
 * already. Drafting answers item by item, so an item that cannot go back carries its own error
 * next to those that can.
 */
import { z } from 'zod'
import { products } from '../../core/items/items'
import { arrivalsOf, canGoBack, draftedOf, goodsDrafter } from '../../core/purchases/goodsBack'
import { draftExpiryReturns, expiryDesk } from '../../core/purchases/expiryReturns'
import { onHand, signedMillis, signedQuantity } from '../../core/stock/stock'
import { area } from '../../frame/area'
import { quantity, text, wholeNumber } from '../../frame/input'
import { found } from '../../frame/pages'
import { may } from '../../frame/rights'

const reason = text(120).optional()

/**
 * A pick names a batch or a product; two empty ids fail the check as well. The quantity may be
 * left out, and then the whole batch goes back.
 */
const expired = z.object({
  items: z
    .array(
      z
        .object({
          batchId: z.string().optional(),
          productId: z.string().optional(),
          quantity: quantity.optional(),
        })
        .refine((pick) => pick.batchId || pick.productId, 'Say what goes back.'),
    )
    .min(1)
    .max(500),
  reason,
})

const unsold = z.object({
  items: z
    .array(z.object({ productId: z.string(), quantity }))
    .min(1)
    .max(500),
  reason,
})

/**
 * Trade fields have no fixed shape, so a missing object, another type or a name of blanks all
 * count as no publisher. The spread turns null into an empty object, which can be taken apart
 * without an error.
 */
const publisherOf = ({ tradeFields }: Record<string, unknown>): string | null => {
  const { publisher } = { ...(tradeFields as { publisher?: unknown } | null | undefined) }
  return typeof publisher === 'string' && publisher.trim() ? publisher : null
}

/** A draft moves nothing: whoever may issue it looks at it first. */
const DRAFTING = ['inventory.write', 'purchases.write'] as const

/** Goods that are looked for by why they go back, and not by the bill that they came on. */
export const answers = area({
  answers: {
    'GET /expiry-desk': may('inventory.read', ({ shop, query, can }) =>
      expiryDesk(shop, wholeNumber(query.days, 30, 3650), can('reports.read')),
    ),
    'POST /expiry-desk/return-drafts': may(DRAFTING, ({ shop, body }) => {
      // The standard reason fills in only when none was sent.
      const { items, reason: why = 'Expired or near its date' } = body(expired)
      return { items: draftExpiryReturns(shop, items, why) }
    }),

    'GET /stationery/publisher-stock': may('inventory.read', ({ shop, query }) => {
      // Stock, arrivals and drafts are each set up once, ahead of the loop, and then asked for one
      // book after another.
      const stock = onHand(shop)
      const cameOn = arrivalsOf(shop)
      const drafted = draftedOf(shop)
      return {
        items: products(shop)
          .list({ where: { isActive: true } })
          .flatMap((book) => {
            const publisher = publisherOf(book)
            const millis = stock.get(book.id) ?? 0
            // Leaves out books without a publisher, books with nothing in stock and those that the
            // search does not match.
            if (!publisher || millis <= 0 || !found(query.publisher, publisher)) return []
            const { id: productId, name } = book
            const arrivals = cameOn({ productId })
            // What is drafted is still in stock but already spoken for, and the floor of 0 keeps
            // larger drafts from giving a negative amount.
            const free = Math.max(0, millis - drafted({ productId }))
            // Limited by the bills and by the free stock: with 10 on hand, 4 drafted and bills
            // that take 8, it is the smaller of 8 and 6, so 6.
            const returnable = Math.min(canGoBack(arrivals), free)
            return {
              productId,
              name,
              publisher,
              supplier: arrivals[0]?.bill.vendorName ?? null,
              onHand: signedQuantity(millis),
              returnable: signedQuantity(returnable),
            }
          }),
      }
    }),
    'POST /stationery/publisher-returns': may(DRAFTING, ({ shop, body }) => {
      const { items, reason: why = 'Unsold' } = body(unsold)
      const draft = goodsDrafter(shop)
      return {
        items: items.map(({ productId, quantity: sent }) => {
          const millis = signedMillis(sent) ?? 0
          const { error, ...drafted } = draft({ productId, millis, reason: why })
          // `returned` is what the drafter reports, not what was asked for. The `error` key is
          // there only when the item has one.
          return { productId, returned: signedQuantity(drafted.millis), ...(error && { error }) }
        }),
      }
    }),
  },

  deeds: {
    'drafted returns of expired goods': ['POST /expiry-desk/return-drafts'],
    'sent books back to a publisher': ['POST /stationery/publisher-returns'],
  },
})
