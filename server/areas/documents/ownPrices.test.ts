/*
 * Checks that a customer pays the same when an item's price switches between GST on top and GST
 * included. Both tests set up a shop with an order and a monthly plan whose lines name the item
 * but no price, change the item, and then bill everything.
 */
import { expect, test } from 'vitest'
import { bills } from '../../core/bills/bills'
import { leavePricesToItems } from '../../core/older/ownPrices'
import { runPlans } from '../../core/orders/plans'
import { orders } from '../../core/orders/salesOrders'
import { testShop } from '../../demo/testShop'

/**
 * The same price said in two ways: at 18% GST, 100 rupees with tax on top come to 118, which is
 * what the other has with tax inside.
 */
const TOPPED = { sellingPricePaise: 100_00, priceIncludesTax: false }
const WHOLE = { sellingPricePaise: 118_00, priceIncludesTax: true }

/** A form sends back what it shows of a price: whether GST is in it. */
async function open(before: typeof TOPPED) {
  const server = testShop('retail', '2026-12-22T06:00:00Z')
  const { make, shop } = server
  const rope = { name: 'Rope', hsnCode: '5607', defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', { ...rope, ...before })
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran' })
  // No unit price here, just the flag as it was before the change; order, plan and invoice share
  // these lines.
  const lines = [{ productId, quantity: '1', priceIncludesTax: before.priceIncludesTax }]
  const order = await make('/sales-orders', { contactId, lines })
  const plan = { contactId, name: 'Rope', cycle: 'MONTHLY', nextRunAt: '2026-12-22' }
  await make('/recurring/plans', { ...plan, invoiceTemplate: { lines } })
  // The order and the plan, due on the shop's day, give one draft each, hence two totals. An
  // invoice issued before is no draft and stays out.
  const billAll = async () => {
    await make(`/sales-orders/${order.id}/convert-to-invoice`, {})
    runPlans(shop)
    return bills(shop)
      .list({ where: { status: 'DRAFT' } })
      .map(({ totalPaise }) => totalPaise)
  }
  return { ...server, productId, contactId, lines, order, billAll }
}

test.each([
  ['on top', TOPPED, WHOLE],
  ['in it', WHOLE, TOPPED],
])('a price that had its GST %s, and has no more, costs the customer the same', async (...row) => {
  const [, before, after] = row
  const { send, make, productId, contactId, lines, order, billAll } = await open(before)
  const invoiceDate = '2026-12-22T06:00:00.000Z'
  const draft = await make('/invoices', { contactId, invoiceDate, lines })
  await send(`PATCH /products/${productId}`, after)
  // This draft was made before the price changed and is issued after it, and still comes to 118
  // rupees.
  expect((await send(`POST /invoices/${draft.id}/issue`, {})).data).toMatchObject({
    totalPaise: 118_00,
  })
  expect((await send(`GET /sales-orders/${order.id}`)).data).toMatchObject({
    lines: [{ priceIncludesTax: after.priceIncludesTax }],
  })
  expect(await billAll()).toEqual([118_00, 118_00])
})

test('what an older order says of a price it leaves to the item, too', async () => {
  const { send, shop, database, productId, lines, order, billAll } = await open(TOPPED)
  // Writes the lines into the stored order directly, past the route, before leavePricesToItems
  // goes over the database.
  orders(shop).change(order.id, { lines })
  leavePricesToItems(database)
  await send(`PATCH /products/${productId}`, WHOLE)
  expect(await billAll()).toEqual([118_00, 118_00])
})
