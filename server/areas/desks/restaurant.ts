import { z } from 'zod'
import { products } from '../../core/items'
import { area } from '../../frame/area'
import { paise, quantity, text } from '../../frame/input'
import type { Shop } from '../../frame/shop'

const order = z.looseObject({
  id: text(60),
  status: z.enum(['OPEN', 'BILL_PRINTED', 'BILLED', 'CANCELLED']),
  openedAt: z.string(),
})
const kot = z.looseObject({
  id: text(60),
  orderId: z.string(),
  kotNumber: z.int(),
  status: z.enum(['OPEN', 'READY']),
})
const dish = z.looseObject({
  id: text(60),
  orderId: z.string(),
  productId: z.string(),
  quantity,
  unitPricePaise: paise,
  status: z.enum(['PENDING', 'NEW', 'SENT', 'READY', 'VOID']),
})

type Order = z.output<typeof order> & {
  items: (z.output<typeof dish> & { name: string })[]
  kots: z.output<typeof kot>[]
}

/** How far an order, a ticket or a dish has come: a phone that lags behind cannot set it back. */
const STEPS = [
  'PENDING',
  'NEW',
  'OPEN',
  'BILL_PRINTED',
  'SENT',
  'READY',
  'VOID',
  'BILLED',
  'CANCELLED',
]
const isBehind = (sent: { status: string }, kept: { status: string } | undefined) =>
  kept !== undefined &&
  ['READY', 'VOID', 'BILLED', 'CANCELLED'].includes(kept.status) &&
  STEPS.indexOf(sent.status) < STEPS.indexOf(kept.status)

export const answers = area({
  answers: {
    'POST /restaurant/sync': ({ shop, body }) => {
      const sent = body(
        z.object({ orders: z.array(order), kots: z.array(kot), items: z.array(dish) }),
      )
      const applied: string[] = []
      const ignored: { id: string }[] = []
      const rejected: { id: string; reason: string }[] = []
      const orders = ordersOf(shop)

      for (const row of sent.orders) {
        const kept = orders.find(row.id)
        if (kept && isBehind(row, kept)) {
          ignored.push({ id: row.id })
          continue
        }
        if (kept) orders.change(row.id, row)
        else orders.add({ ...row, items: [], kots: [] }, row.id)
        applied.push(row.id)
      }

      for (const row of sent.kots) {
        const kept = orders.find(row.orderId)
        if (!kept) rejected.push({ id: row.id, reason: 'This order is not on the server.' })
        else if (
          isBehind(
            row,
            kept.kots.find(({ id }) => id === row.id),
          )
        )
          ignored.push({ id: row.id })
        else {
          orders.change(row.orderId, { kots: withRow(kept.kots, row) })
          applied.push(row.id)
        }
      }

      for (const row of sent.items) {
        const kept = orders.find(row.orderId)
        const product = products(shop).find(row.productId)
        if (!kept) rejected.push({ id: row.id, reason: 'This order is not on the server.' })
        else if (!product) rejected.push({ id: row.id, reason: 'This dish is no longer an item.' })
        else if (
          isBehind(
            row,
            kept.items.find(({ id }) => id === row.id),
          )
        )
          ignored.push({ id: row.id })
        else {
          const items = withRow(kept.items, { ...row, name: product.name })
          orders.change(row.orderId, { items })
          applied.push(row.id)
        }
      }
      return { applied, ignored, rejected }
    },
  },
})

function ordersOf(shop: Shop) {
  return shop.records<Order>('restaurantOrder', 'Order')
}

function withRow<Row extends { id: string }>(rows: Row[], row: Row): Row[] {
  const before = rows.find(({ id }) => id === row.id)
  return before
    ? rows.map((kept) => (kept === before ? { ...kept, ...row } : kept))
    : [...rows, row]
}
