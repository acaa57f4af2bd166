/*
 * Takes in the orders, kitchen tickets and dishes that a phone sends in one request and merges
 * them into the orders kept in the shop's records. Tickets and dishes have no records of their own
 * here: they live in the lists of their order, so an order must be there before its rows. Each row
 * is settled by itself as applied, ignored or rejected, and a rejected row does not stop the
 * others. Rows are told apart by id, and the order of statuses decides whether a late row still
 * counts.
 */
import { z } from 'zod'
import { products } from '../../core/items'
import { area } from '../../frame/area'
import { may } from '../../frame/rights'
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

type Kot = z.output<typeof kot>
type Dish = z.output<typeof dish>
type Order = z.output<typeof order> & { items: (Dish & { name: string })[]; kots: Kot[] }

/** How far an order, a ticket or a dish can come. */
const STEPS = [
  'PENDING',
  'NEW',
  'OPEN',
  'SENT',
  'BILL_PRINTED',
  'READY',
  'VOID',
  'BILLED',
  'CANCELLED',
]
/**
 * READY, VOID, BILLED and CANCELLED. Only a row that has come this far is held against older news.
 */
const LAST_STEPS = STEPS.slice(STEPS.indexOf('READY'))

interface Outcome {
  id: string
  result: 'applied' | 'ignored' | 'rejected'
  reason?: string
}

export const answers = area({
  answers: {
    'POST /restaurant/sync': may('catalog.read', ({ shop, body, log }) => {
      log({ type: 'TABLE_ORDERS_SENT', summary: 'sent table orders' })
      const sent = body(
        z.object({ orders: z.array(order), kots: z.array(kot), items: z.array(dish) }),
      )
      // Orders go first, so that a ticket or dish finds an order that came in the same request.
      const outcomes = [
        ...sent.orders.map((row) => putOrder(shop, row)),
        ...sent.kots.map((row) => putKot(shop, row)),
        ...sent.items.map((row) => putDish(shop, row)),
      ]
      const those = (result: Outcome['result']) => outcomes.filter((row) => row.result === result)
      return {
        applied: those('applied').map(({ id }) => id),
        ignored: those('ignored').map(({ id }) => ({ id })),
        rejected: those('rejected').map(({ id, reason }) => ({ id, reason })),
      }
    }),
  },

  deeds: {
    'sent table orders': ['POST /restaurant/sync'],
  },
})

function ordersOf(shop: Shop) {
  return shop.records<Order>('restaurantOrder', 'Order')
}

function putOrder(shop: Shop, row: z.output<typeof order>): Outcome {
  const orders = ordersOf(shop)
  const kept = orders.find(row.id)
  if (isBehind(row, kept)) return { id: row.id, result: 'ignored' }
  // A known order keeps its lists of dishes and tickets; a new one starts with both empty.
  if (kept) orders.change(row.id, row)
  else orders.add({ ...row, items: [], kots: [] }, row.id)
  return { id: row.id, result: 'applied' }
}

function putKot(shop: Shop, row: Kot): Outcome {
  const kept = ordersOf(shop).find(row.orderId)
  if (!kept) return rejected(row.id, 'This order is not on the server.')
  if (isBehind(row, sameRow(kept.kots, row))) return { id: row.id, result: 'ignored' }
  ordersOf(shop).change(kept.id, { kots: withRow(kept.kots, row) })
  return { id: row.id, result: 'applied' }
}

function putDish(shop: Shop, row: Dish): Outcome {
  const kept = ordersOf(shop).find(row.orderId)
  if (!kept) return rejected(row.id, 'This order is not on the server.')
  // The product is looked up before the status is compared, so a late row for a product that is
  // gone is rejected, not ignored.
  const product = products(shop).find(row.productId)
  if (!product) return rejected(row.id, 'This dish is no longer an item.')
  if (isBehind(row, sameRow(kept.items, row))) return { id: row.id, result: 'ignored' }
  // The name comes last in the spread, so the product's name wins over one that the phone sent
  // along.
  const items = withRow(kept.items, { ...row, name: product.name })
  ordersOf(shop).change(kept.id, { items })
  return { id: row.id, result: 'applied' }
}

function rejected(id: string, reason: string): Outcome {
  return { id, result: 'rejected', reason }
}

/** A phone that lags behind cannot open a bill again, or cook a dish that is void. */
function isBehind(sent: { status: string }, kept: { status: string } | null | undefined): boolean {
  // BILL_PRINTED is not among the last steps, so an order can go from there back to OPEN.
  if (!kept || !LAST_STEPS.includes(kept.status)) return false
  // BILLED stands at 7 and OPEN at 2, so OPEN after BILLED is behind. An equal status is not
  // behind, and the row is applied again.
  return STEPS.indexOf(sent.status) < STEPS.indexOf(kept.status)
}

function sameRow<Row extends { id: string }>(rows: Row[], { id }: { id: string }): Row | undefined {
  return rows.find((row) => row.id === id)
}

/**
 * Builds a new list: a known id keeps its place and the fields that were not sent, an unknown one
 * goes to the end.
 */
function withRow<Row extends { id: string }>(rows: Row[], row: Row): Row[] {
  return sameRow(rows, row)
    ? rows.map((kept) => (kept.id === row.id ? { ...kept, ...row } : kept))
    : [...rows, row]
}
