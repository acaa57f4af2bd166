/*
 * Takes a batch of table orders from a device, logs it, and leaves the merging to takeSync. Where
 * the shop has lost billing.write, the caller counts as staff whatever the user's role is.
 */
import { z } from 'zod'
import { ORDER_INDEXES } from '#server/core/restaurant/orders'
import { takeSync } from '#server/core/restaurant/takeSync'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { evenLater } from '#server/frame/rights'

/**
 * Only the id is checked here. Other fields pass through unchecked, so a row may carry just what
 * changed.
 */
const rows = z.array(z.looseObject({ id: text(60) }))

export const answers = area({
  tables: ORDER_INDEXES,
  answers: {
    'POST /restaurant/sync': evenLater('catalog.read', ({ shop, user, body, log }) => {
      log({ type: 'TABLE_ORDERS_SENT', summary: 'sent table orders' })
      // A table that was billed is free, though its cashier only takes orders by now.
      const role = shop.hasLost('billing.write') ? 'staff' : user.role
      return takeSync(shop, body(z.object({ orders: rows, kots: rows, items: rows })), role)
    }),
  },

  deeds: {
    'sent table orders': ['POST /restaurant/sync'],
  },
})
