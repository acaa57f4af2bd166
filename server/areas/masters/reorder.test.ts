/*
 * Checks what the shop is told to buy again, and what becomes of the orders drafted from that.
 * Each test opens a demo shop at a fixed time, moves stock or makes bills, and then reads the
 * suggestions through the route. The expected numbers follow from sales per day over the last 30
 * days, the lead days plus a week, a level where one is set, and what is there to sell. Helpers
 * called told or suggest ask anew each time, so the order of the steps in a test matters.
 */
import { expect, test } from 'vitest'
import type { PurchaseOrder } from '#/documents/purchases/client'
import type { DraftOrders, ReorderArticle, ReorderItem } from '#/masters/stock/inventory/client'
import { products } from '../../core/items/items'
import { leftOnShelf } from '../../core/stock/leftOnShelf'
import { purchaseOrders } from '../../core/purchases/orders'
import { moveStock, type MoveType } from '../../core/stock/stock'
import { lowStockCount } from '../../core/stock/stockLevels'
import { testShop } from '../../demo/testShop'

interface Suggestions {
  items: ReorderItem[]
  articles: ReorderArticle[]
}

test('what runs low is ordered from whoever brought it last, in packs and sizes', async () => {
  const { make, send, shop } = testShop('garments', '2026-12-22T06:00:00Z')
  const item = async (name: string, more: object = {}) =>
    (await make('/products', { name, hsnCode: '6109', ...more })).id
  // Stock is kept in thousandths of a piece. The caller gives the sign, so a sale is a negative
  // number.
  const move = (productId: string, type: MoveType, pieces: number) =>
    moveStock(shop, { productId, type, millis: pieces * 1000, movedOn: '2026-12-20' })
  const [socks, cap] = [await item('Socks'), await item('Cap')]
  const shirt = await item('Shirt')
  const sizes = { sizes: ['S', 'M'], colours: [] }
  await send(`POST /products/${shirt}/variants/grid`, sizes)
  // The 10 lead days are why the need below is reckoned for 17 days.
  const suggest = async () => (await send<Suggestions>('GET /inventory/reorder?leadDays=10')).data
  // The id of size S, which the grid has just made, is read from the suggestions themselves.
  const small = (await suggest()).articles[0]?.sizes[0]?.productId
  const line = { unitCostPaise: 240_00, gstRateBps: 500, quantity: '1' }
  // Both mills sold the same goods. The bill of New Mill has the later date, so it is the supplier
  // expected below. These bills are made but not received, so they add nothing to the stock.
  for (const vendorName of ['Old Mill', 'New Mill']) {
    await make('/purchases/bills', {
      billDate: vendorName === 'Old Mill' ? '2026-11-01' : '2026-12-01',
      vendorName,
      lines: [
        { ...line, description: 'Socks', productId: socks, unit: 'BOX', unitFactor: '24' },
        { ...line, description: 'Shirt S', productId: small },
      ],
    })
  }
  move(socks, 'OPENING', 40)
  move(socks, 'SALE', -30)
  // Sold with none in stock, which leaves −3. At 0.1 a day 17 days need 1.7, and with the 3 that
  // are short that is 4.7, rounded up to 5.
  move(cap, 'SALE', -3)
  // What is done or cooked for a customer comes from no supplier.
  move(await item('Alteration', { hsnCode: '998822' }), 'SALE', -9)
  // The socks need 17 − 10 = 7, which is less than a pack, so 12 are suggested.
  await send(`PUT /inventory/reorder/items/${socks}/pack`, { packSize: '12' })
  // The curve is typed with a small s and a space on purpose: it must still match S and M.
  const levels = { reorderLevel: '10', sizeCurve: 's:1, M:2' }
  await send(`PUT /inventory/reorder/articles/${shirt}`, levels)

  // 1 a day for 10 days and a week more, less the 10 that are there.
  const { items, articles } = await suggest()
  expect(items).toMatchObject([
    { name: 'Socks', avgDaily: '1', suggested: '12', packs: 1, supplier: { name: 'New Mill' } },
    { name: 'Cap', suggested: '5', supplier: null },
  ])
  expect(articles[0]).toMatchObject({ level: '10', curveSource: 'typed', suggested: '10' })
  // The level of 10 is shared 1 to 2, which is 3.33 and 6.67. Rounded to 3 and 7 they still add up
  // to 10.
  expect(articles[0]?.sizes.map(({ target }) => target)).toEqual(['3', '7'])

  // One size has a level of its own, by which it is low under Inventory.
  await send(`PUT /inventory/reorder/articles/${shirt}`, { reorderLevel: null, sizeCurve: null })
  await send(`PATCH /inventory-items/${small}`, { reorderLevel: '8' })
  const [own] = (await suggest()).articles
  // S has none in stock and a level of 8, so 8 are wanted. M has no level and no sales, and needs
  // nothing.
  expect(own?.sizes.map(({ suggested }) => suggested)).toEqual(['8', '0'])

  // Three items are asked for, but the cap was never bought from anyone. It is named in the answer
  // instead of being ordered, and the other two share one order.
  const { data } = await send<DraftOrders>('POST /inventory/reorder/draft-orders', {
    leadDays: 10,
    items: [socks, cap, small].map((productId) => ({ productId, quantity: '12' })),
  })
  expect(data.noSupplier).toEqual([{ name: 'Cap' }])
  expect(data.orders).toMatchObject([{ vendorName: 'New Mill', confirmed: false }])
  const order = await send<PurchaseOrder>(`GET /purchase-orders/${data.orders[0]?.id}`)
  // The last bill had socks at 24,000 paise for a box of 24, so a piece is 1,000. The shirt was
  // bought singly and keeps its 24,000.
  expect(order.data.lines.map(({ unitCostPaise }) => unitCostPaise)).toEqual([10_00, 240_00])

  // Asked again from another phone: the supplier gets one order, with what was asked last.
  const again = await send<DraftOrders>('POST /inventory/reorder/draft-orders', {
    leadDays: 10,
    items: [{ productId: socks, quantity: '24' }],
  })
  const [draft] = data.orders
  expect(again.data.orders).toMatchObject([{ id: draft?.id }])
  const ofDraft = async () => (await send<PurchaseOrder>(`GET /purchase-orders/${draft?.id}`)).data
  const goods = async () =>
    (await ofDraft()).lines.map(({ quantity, description }) => `${quantity} ${description}`)
  // The 24 take the place of the 12 and are not added to them, and the shirt stays on the order
  // although it wasn't asked for again.
  expect(await goods()).toEqual(['12 Shirt · S', '24 Socks'])

  // The 24 pieces come as a box of 24.
  await make('/purchases/bills', {
    billDate: '2026-12-22',
    vendorName: 'New Mill',
    purchaseOrderId: draft?.id,
    lines: [{ ...line, description: 'Socks', productId: socks, unit: 'BOX', unitFactor: '24' }],
  })
  // One box was billed and 24 are counted as received, in the pieces of the order. Nothing is
  // asked here about the line of the shirt.
  expect((await ofDraft()).lines).toMatchObject([{}, { receivedQuantity: '24' }])
  // What is on its way is left alone.
  const next = { leadDays: 10, items: [{ productId: socks, quantity: '6' }] }
  // Goods have come in on the first order, so this request must start another and not change that
  // one.
  const later = await send<DraftOrders>('POST /inventory/reorder/draft-orders', next)
  expect(later.data.orders[0]?.id).not.toBe(draft?.id)
  await send(`POST /purchase-orders/${later.data.orders[0]?.id}/cancel`, { reason: 'Too early' })
  // A cancelled order can't be brought to life by confirming it.
  expect(await send(`POST /purchase-orders/${later.data.orders[0]?.id}/confirm`)).toMatchObject({
    error: 'This order was cancelled.',
  })
})

test('goods on a challan are not sold before their bill, and what comes back was no return', async () => {
  const { make, send, shop } = testShop('kirana', '2026-12-22T06:00:00Z')
  const { id: productId } = await make('/products', {
    name: 'Lamp',
    hsnCode: '9405',
    sellingPricePaise: 500_00,
    defaultGstRateBps: 1800,
  })
  const { id: contactId } = await make('/contacts', { displayName: 'Fair', stateCode: '24' })
  moveStock(shop, { productId, type: 'OPENING', millis: 100_000, movedOn: '2026-12-01' })
  // 60 sold within the 30 days are 2 a day, and 40 of the 100 are left.
  moveStock(shop, { productId, type: 'SALE', millis: -60_000, movedOn: '2026-12-20' })
  // Gives the path of the challan, so that a test can receive it back or turn it into an invoice.
  const send40 = async () => {
    const lines = [{ productId, quantity: '40' }]
    const { id } = await make('/delivery-challans', { contactId, reason: 'EXHIBITION', lines })
    await make(`/delivery-challans/${id}/dispatch`, {})
    return `/delivery-challans/${id}`
  }
  const told = async () => {
    const { items } = (await send<Suggestions>('GET /inventory/reorder?leadDays=20')).data
    const moved = await send<{ ranking: { soldQty: string }[] }>(
      'GET /inventory/reports/movement?days=30',
    )
    return [items[0]?.avgDaily, items[0]?.suggested, moved.data.ranking[0]?.soldQty]
  }
  const first = await send40()
  // Nothing is left on the shelf, so 27 days at 2 make 54. The 40 that were sent out don't count
  // as sold.
  expect(await told()).toEqual(['2', '54', '60'])
  await make(`${first}/receive-back`, {})
  // The 40 are back: 54 − 40 = 14. The sales stay at 60, so the return hasn't lowered them either.
  expect(await told()).toEqual(['2', '14', '60'])
  const { data } = await send<{ invoiceId: string }>(
    `POST ${await send40()}/convert-to-invoice`,
    {},
  )
  await make(`/invoices/${data.invoiceId}/issue`, {})
  // The bill makes the 40 a sale: 100 in 30 days are 3.333 a day, and 27 days of that are 90, with
  // none left.
  expect(await told()).toEqual(['3.333', '90', '100'])
})

test.each([
  { came: 24, soldBefore: 0 },
  // Their bill was typed after some of them were sold, from no batch.
  { came: 30, soldBefore: 6 },
])('strips that expired are there, and nobody may sell them: $came came', async (strips) => {
  const { make, send, shop } = testShop('pharmacy', '2026-12-22T06:00:00Z')
  const { id } = await make('/products', { name: 'Crocin', hsnCode: '3004', tracksBatches: true })
  await send(`PATCH /inventory-items/${id}`, { reorderLevel: '15' })
  // The sign chooses the type: fewer than 0 is a sale, otherwise a purchase. The time is given
  // too, so that the moves have an order of their own.
  const move = (pieces: number, movedOn: string, batch: object = {}) =>
    moveStock(shop, {
      productId: id,
      type: pieces < 0 ? 'SALE' : 'PURCHASE',
      millis: pieces * 1000,
      movedOn,
      movedAt: `${movedOn}T06:00:00Z`,
      ...batch,
    })
  // In the second case 6 are sold a day before the 30 come in, so that 24 are there in both. The
  // sale lies outside the last 30 days and adds nothing to what is suggested.
  if (strips.soldBefore) move(-strips.soldBefore, '2026-10-01')
  // The batch expired yesterday by the clock of this shop.
  move(strips.came, '2026-10-02', { batchNo: 'A1', expDate: '2026-12-21' })
  const told = async () => {
    const { items } = (await send<Suggestions>('GET /inventory/reorder?leadDays=7')).data
    const page = await send<{ quantityOnHand: string }>(`GET /inventory-items/by-product/${id}`)
    const left = leftOnShelf(shop)(products(shop).get(id))
    return [items[0]?.onHand, items[0]?.suggested, left, page.data.quantityOnHand]
  }
  // None can be sold, so the whole level of 15 is suggested, while the page of the item still
  // counts the 24 that lie there.
  expect(await told()).toEqual(['0', '15', 0, '24'])
  // Alerts and the daily report.
  expect(lowStockCount(shop)).toBe(1)
  // This batch expires today and may still be sold today. So 9 are on hand, 15 − 9 = 6 are
  // suggested, and 9 × 1,000 is the count in thousandths. The page has 24 + 9 = 33.
  move(9, '2026-12-22', { batchNo: 'B1', expDate: '2026-12-22' })
  expect(await told()).toEqual(['9', '6', 9000, '33'])
})

test('what was ordered is named on the list until a bill brings some of it', async () => {
  const { make, send, shop, clock, join } = testShop('kirana', '2026-12-14T06:00:00Z')
  const { id: productId } = await make('/products', { name: 'Soap', hsnCode: '3401' })
  await send(`PATCH /inventory-items/${productId}`, { reorderLevel: '36' })
  const line = { productId, description: 'Soap', unitCostPaise: 30_00, gstRateBps: 1800 }
  // Making the bill isn't enough: the goods are in stock once it is received.
  const buy = async (quantity: string, billDate: string) => {
    const bill = { billDate, vendorName: 'Patel Agency', lines: [{ ...line, quantity }] }
    const { data } = await join(shop).send<{ id: string }>('POST /purchases/bills', bill)
    await join(shop).send(`POST /purchases/bills/${data.id}/receive`, {})
  }
  await buy('4', '2026-12-14')
  const ask = async <Data>(route: string, body?: object) =>
    (await join(shop).send<Data>(route, body)).data
  // The clock starts on the 14th and moves on, and what is told are the suggested quantity and the
  // order that is named beside it.
  const told = async () => {
    const { items } = await ask<Suggestions>('GET /inventory/reorder?leadDays=7')
    return [items[0]?.suggested, items[0]?.ordered]
  }
  const draft = async () => {
    const items = [{ productId, quantity: '32' }]
    const wanted = { leadDays: 7, items }
    const { orders } = await ask<DraftOrders>('POST /inventory/reorder/draft-orders', wanted)
    return orders[0]!
  }
  const lastWeeks = await draft()
  // The level of 36 less the 4 that came is 32. A draft has not been sent to anyone, so no order
  // is named yet.
  expect(await told()).toEqual(['32', null])

  clock.now = Date.parse('2026-12-22T06:00:00Z')
  await ask(`POST /purchase-orders/${lastWeeks.id}/confirm`)
  // The day is that of the confirming, the 22nd, and not the 14th, when the order was drafted.
  const ordered = { orderNumber: lastWeeks.orderNumber, day: '2026-12-22' }
  expect(await told()).toEqual(['32', ordered])
  const again = await draft()
  // The second order is still a draft, so the first one keeps its place until the second is
  // confirmed as well.
  expect(await told()).toEqual(['32', ordered])
  await ask(`POST /purchase-orders/${again.id}/confirm`)
  expect(await told()).toEqual(['32', { ...ordered, orderNumber: again.orderNumber }])
  // With the later order cancelled, the first is the one that should be named again, which is
  // checked below.
  await ask(`POST /purchase-orders/${again.id}/cancel`, { reason: 'Twice' })

  // Two suppliers become one, and another phone confirms once more: nothing was ordered by that.
  clock.now = Date.parse('2026-12-24T06:00:00Z')
  // Saves the order without changing a field. Neither this nor the second confirming may move its
  // day from the 22nd to the 24th.
  purchaseOrders(shop).change(lastWeeks.id, {})
  await ask(`POST /purchase-orders/${lastWeeks.id}/confirm`)
  expect(await told()).toEqual(['32', ordered])
  // The bill is older than the last one of the item, and doesn't name its order.
  await buy('10', '2026-12-13')
  // Now 14 are there, and 36 − 14 = 22. The order is no longer named, although the bill is dated
  // before it.
  expect(await told()).toEqual(['22', null])
})
