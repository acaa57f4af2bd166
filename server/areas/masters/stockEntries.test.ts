/*
 * Sends stock entries through a demo shop's own routes and checks what they leave behind in stock,
 * batches, serial numbers and the books. Each test opens a shop of its own with testShop, so
 * nothing carries over from one test to the next. Within a test the steps build on each other:
 * goods come in, then leave, and each expected figure is a running total, so moving or dropping a
 * step changes the figures after it. Amounts such as 900_00 are paise, with the rupees before the
 * underscore.
 */
import { expect, test } from 'vitest'
import { balanceSheet, profitLoss } from '../../core/figures/statements'
import { testShop } from '../../demo/testShop'

/**
 * Sent with two identical entries, so that the second can be recognised as the first one repeated.
 */
const HEADERS = { 'Idempotency-Key': 'entry-1' }

test('an entry takes all of its lines or none, and moves nothing the second time', async () => {
  const { make, send } = testShop('pharmacy', '2026-12-22T20:00:00Z')
  const soap = await make('/products', { name: 'Soap' })
  const tablets = await make('/products', { name: 'Tablets', tracksBatches: true })
  const phone = await make('/products', { name: 'Phone', tracksSerials: true })
  const stockOf = async () => {
    const { data } = await send<{ items: { product: { name: string }; quantityOnHand: string }[] }>(
      'GET /inventory-items',
    )
    return data.items.map(({ product, quantityOnHand }) => `${product.name} ${quantityOnHand}`)
  }
  const entry = (direction: string, lines: object[], more = {}, headers = {}) =>
    send('POST /inventory/stock-entries', { direction, lines, ...more }, headers)

  // The shop's clock stands at 22 December, 20:00 UTC, so OLD has already expired when it comes
  // in, while NEW is good until March.
  const batch = { productId: tablets.id, batchNo: 'OLD', expDate: '2026-12-20T23:59:59.999Z' }
  const all = [
    { productId: soap.id, quantity: '12' },
    { ...batch, quantity: '5' },
    { ...batch, quantity: '7.5', batchNo: 'NEW', expDate: '2027-03-31T23:59:59.999Z' },
    { productId: phone.id, quantity: '2', serials: ['A1', 'A2'] },
  ]
  // The fifth line brings a phone without a serial number. It is refused, and the four sound lines
  // before it must not be booked either, hence the noughts below.
  expect((await entry('IN', [...all, { productId: phone.id, quantity: '1' }])).status).toBe(422)
  expect(await stockOf()).toEqual(['Phone 0', 'Soap 0', 'Tablets 0'])
  expect((await entry('IN', all, {}, HEADERS)).data).toMatchObject({ lines: 4 })
  // Same body and same key again. Booked twice, soap would stand at 24 and tablets at 25.
  await entry('IN', all, {}, HEADERS)
  expect(await stockOf()).toEqual(['Phone 2', 'Soap 12', 'Tablets 12.5'])

  // What is still good leaves first, unless the goods leave because they expired.
  const batches = async () => {
    const answer = await send<{ items: { batchNo: string; quantityInStock: string }[] }>(
      `GET /inventory/batches?productId=${tablets.id}`,
    )
    return answer.data.items.map((one) => `${one.batchNo} ${one.quantityInStock}`)
  }
  const out = (quantity: string, reason?: string) =>
    entry('OUT', [{ productId: tablets.id, quantity }], { reason })
  // An OUT entry without a reason is turned away by the input schema, before any stock is touched.
  expect((await out('1')).status).toBe(400)
  // OLD has the earlier date but is expired, so the samples come out of NEW: 7.5 - 2 = 5.5.
  await out('2', 'SAMPLE')
  expect(await batches()).toEqual(['OLD 5', 'NEW 5.5'])
  // With this reason the expired batch goes first: 5 empty OLD, and the sixth comes out of NEW,
  // 5.5 - 1 = 4.5.
  await out('6', 'EXPIRED')
  expect(await batches()).toEqual(['OLD 0', 'NEW 4.5'])
  // One thousandth more than the 4.5 in stock, so quantities are compared to three decimals.
  expect((await out('4.501', 'DAMAGED')).status).toBe(409)

  const steal = (...serials: string[]) =>
    entry('OUT', [{ productId: phone.id, quantity: `${serials.length}`, serials }], {
      reason: 'THEFT',
    })
  // A3 never came in, so the entry fails as a whole. That A1 can still be taken on its own
  // afterwards shows the failure left it in stock.
  expect((await steal('A1', 'A3')).status).toBe(409)
  expect((await steal('A1')).status).toBe(200)
  expect((await steal('A1')).status).toBe(409)
  const left = await send(`GET /inventory/serials?productId=${phone.id}`)
  expect(left.data).toMatchObject({ items: [{ serialNo: 'A2' }] })
  expect(await stockOf()).toEqual(['Phone 1', 'Soap 12', 'Tablets 4.5'])
})

test('a shade that does not expire is named on the bill and the challan that took it', async () => {
  const { make, send } = testShop()
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const paint = { name: 'Paint', hsnCode: '3208', defaultGstRateBps: 1800 }
  const item = { ...paint, sellingPricePaise: 900_00, tracksBatches: true }
  const { id: productId } = await make('/products', item)
  // No expDate here: the batch is known by its number alone.
  const shade = { productId, quantity: '10', batchNo: 'SHADE-7' }
  await send('POST /inventory/stock-entries', { direction: 'IN', lines: [shade] })

  // The lines name no batch, so the SHADE-7 in both answers has to come from dispatching and
  // issuing. The 10 in stock cover both, at 2 each.
  const sold = { contactId, lines: [{ productId, quantity: '2' }] }
  const challan = await make('/delivery-challans', { ...sold, reason: 'LINE_SALE' })
  const bill = await make('/invoices', sold)
  const named = { lines: [{ batchNo: 'SHADE-7' }] }
  const sent = await send(`POST /delivery-challans/${challan.id}/dispatch`, {})
  expect(sent.data).toMatchObject(named)
  expect((await send(`POST /invoices/${bill.id}/issue`, {})).data).toMatchObject(named)
})

test('scrap that production has left over is earned, and what lay there before is the owner’s', async () => {
  const { shop, make, send } = testShop('manufacturing', '2026-12-22T06:00:00Z')
  const item = async (name: string, hsnCode: string, purchasePricePaise: number) =>
    (await make('/products', { name, unit: 'KGS', hsnCode, purchasePricePaise })).id
  const scrap = await item('Aluminium scrap', '7602', 150_00)
  const polish = await item('Polish', '3405', 310_00)
  const old = await item('Brass scrap', '74040012', 430_00)
  const [rod, knob] = [await item('Rod', '7604', 200_00), await item('Knob', '8302', 400_00)]
  const enter = (direction: 'IN' | 'OUT', productId: string, quantity: string, reason?: string) =>
    make('/inventory/stock-entries', { direction, reason, lines: [{ productId, quantity }] })
  const correct = (productId: string, quantityDelta: string) =>
    make('/stock-movements', { productId, type: 'ADJUSTMENT', quantityDelta })
  // Gives profit first and opening stock second, and checks on the way that the balance sheet
  // still balances after each step.
  const told = () => {
    const days = { from: '2026-12-22', to: '2026-12-22' }
    const { netProfitPaise, costOfGoodsSold } = profitLoss(shop, days)
    expect(balanceSheet(shop, days.to).balanced).toBe(true)
    return [netProfitPaise, costOfGoodsSold.openingStockPaise]
  }
  // A shop that makes nothing has bought its scrap, or had it.
  await enter('IN', old, '10')
  await enter('IN', rod, '5')
  const [profit = 0, owners = 0] = told()
  // 10 × 430 + 5 × 200 = 5,300 rupees, held as opening stock and not as profit.
  expect([profit, owners]).toEqual([0, 5300_00])

  // Uses up all of the rod and the brass scrap. From here on the shop is one that makes things,
  // and brass scrap is one of its materials.
  await make('/manufacturing/production', {
    productId: knob,
    quantity: '2',
    producedOn: '2026-12-22',
    lines: [
      { kind: 'CONSUME', productId: rod, quantity: '5' },
      { kind: 'CONSUME', productId: old, quantity: '10' },
    ],
  })
  await enter('IN', polish, '12')
  // What is melted again is material.
  await enter('IN', old, '5')
  // 12 × 310 for polish, which is no scrap, and 5 × 430 for brass, which production consumes. Both
  // raise the opening stock and leave profit at nought.
  const others = owners + 3720_00 + 2150_00
  expect(told()).toEqual([0, others])
  await enter('IN', scrap, '75')
  // Aluminium scrap went into no production, so its 75 × 150 = 11,250 rupees are profit.
  expect(told()).toEqual([11_250_00, others])
  // Typed with a nought too many on the item's own page, and put right.
  await correct(scrap, '100')
  await correct(scrap, '-90')
  // The two corrections leave 10 more, worth 1,500 rupees, so a correction counts as an entry
  // does.
  expect(told()).toEqual([12_750_00, others])
  await enter('OUT', scrap, '10', 'OTHER')
  expect(told()).toEqual([11_250_00, others])

  const { id: contactId } = await make('/contacts', { displayName: 'Kabadi', stateCode: '24' })
  const line = { productId: scrap, quantity: '75', unitPricePaise: 160_00, gstRateBps: 1800 }
  const lines = [{ ...line, priceIncludesTax: false }]
  const bill = await make('/invoices', { contactId, lines })
  expect((await send(`POST /invoices/${bill.id}/issue`, {})).error).toBeUndefined()
  // The sale brings 75 × 160 = 12,000 and takes away scrap worth 11,250, so profit grows by just
  // the 750 between them. The GST on top is not income.
  expect(told()).toEqual([12_000_00, others])
})
