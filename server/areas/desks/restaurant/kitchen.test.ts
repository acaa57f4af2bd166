/*
 * Tests how recipes, wastage and supplier challans move stock, and what dishes cost, through the
 * requests of a test shop. The kitchen helper starts with 10 kg of rice at ₹60, 5 kg of dal at
 * ₹120 and a thali at ₹200 that has no recipe until a test gives it one. Stock is kept in
 * thousandths and turned into kilos for the checks. Most tests follow one stock through several
 * steps, so each expected figure rests on the ones before it.
 */
import { expect, test } from 'vitest'
import type { ConsumptionRow } from '#/desks/restaurant/types/stock'
import type { PurchaseBill } from '#/documents/purchases/client'
import { linesWithoutCost, profitOf } from '#server/core/figures/profit'
import { profitLoss } from '#server/core/figures/statements'
import { savePreferences } from '#server/core/settings/preferences'
import { supplierChallans } from '#server/core/purchases/supplierChallans'
import { placeGoods, placesOf } from '#server/core/stock/godowns'
import { moveStock, onHandOf } from '#server/core/stock/stock'
import { testShop } from '#server/demo/testShop'

const DAY = '2026-12-22'
/**
 * Sent with each edit and cancellation of an issued invoice. The reason is percent-encoded, as it
 * travels in a header.
 */
const WHY = { 'X-Edit-Reason': 'Typed%20wrongly' }

async function kitchen() {
  const server = testShop('restaurant')
  const { make, send, shop } = server
  // Switched on before anything is sold, as the tests rely on bills taking ingredients.
  savePreferences(shop, { tradePrefs: { 'stock.recipes': true } })
  const item = async (name: string, more: object = {}) =>
    (await make('/products', { name, hsnCode: '996331', defaultGstRateBps: 500, ...more })).id
  // Dated the day before the sales, so that the goods count as opening stock on the consumption
  // sheet.
  const bring = (productId: string, kilos: number) =>
    moveStock(shop, {
      productId,
      type: 'OPENING',
      millis: kilos * 1000,
      movedOn: '2026-12-21',
    })
  const [rice, dal] = [
    await item('Rice', { unit: 'KGS', purchasePricePaise: 60_00 }),
    await item('Dal', { unit: 'KGS', purchasePricePaise: 120_00 }),
  ]
  bring(rice, 10)
  bring(dal, 5)
  const thali = await item('Thali', { sellingPricePaise: 200_00 })
  const cook = (dish: string, ...lines: [id: string, quantity: string][]) =>
    send(`PUT /restaurant/recipes/${dish}`, {
      lines: lines.map(([ingredientProductId, quantity]) => ({ ingredientProductId, quantity })),
    })
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  // Makes an invoice and issues it. The terms, such as a godown, go with the issue, and the line
  // id is returned for later edits and credit notes.
  const sell = async (quantity: string, productId = thali, terms: object = {}) => {
    const lines = [{ productId, quantity }]
    const { id } = await make('/invoices', { contactId, invoiceDate: `${DAY}T06:00:00Z`, lines })
    const { data } = await send<{ lines: { id: string }[] }>(`POST /invoices/${id}/issue`, terms)
    return { id, lineId: data.lines[0]?.id ?? '' }
  }
  // In the order rice, dal, thali, which all the checks below follow.
  const left = () => [rice, dal, thali].map((id) => onHandOf(shop, id) / 1000)
  // Puts each row into one string: opening, received, used, wasted, other, closing.
  const sheet = async () => {
    const { data } = await send<{ items: ConsumptionRow[] }>('GET /restaurant/reports/consumption')
    return data.items.map(({ name, opening, received, used, wasted, otherOut, closing }) =>
      [name, opening, received, used, wasted, otherOut, closing].join(' '),
    )
  }
  return { ...server, item, rice, dal, thali, cook, sell, left, sheet }
}

test('a bill takes the ingredients, and brings back what left for it, whatever the recipe says by then', async () => {
  const { cook, thali, rice, dal, sell, left, send, make } = await kitchen()
  const before = await sell('1')
  // Without a recipe the dish itself leaves the stock, and goes to -1 because none was ever
  // brought in.
  expect(left()).toEqual([10, 5, -1])
  await cook(thali, [rice, '0.150'], [dal, '0.100'])
  const { id, lineId } = await sell('4')
  // Four plates take 4 × 0.150 = 0.6 of rice and 4 × 0.100 = 0.4 of dal. The thali itself no
  // longer moves.
  expect(left()).toEqual([9.4, 4.6, -1])

  // From here on the recipe differs from the one the bill was issued with. None of the corrections
  // below may use it.
  await cook(thali, [rice, '0.500'])
  await send(
    `PATCH /invoices/${id}`,
    { lines: [{ id: lineId, productId: thali, quantity: '3' }] },
    WHY,
  )
  // One plate fewer brings back 0.15 and 0.1 by the old recipe. By the new one 0.5 of rice would
  // return and no dal.
  expect(left()).toEqual([9.55, 4.7, -1])
  const { id: noteId } = await make('/credit-notes', {
    originalInvoiceId: id,
    reason: 'SALES_RETURN',
    lines: [{ originalInvoiceLineId: lineId, quantity: '1' }],
  })
  await make(`/credit-notes/${noteId}/issue`, {})
  expect(left()).toEqual([9.7, 4.8, -1])
  await send(`POST /invoices/${id}/cancel`, {}, WHY)
  // The credit note already brought one of the three plates back, so cancelling returns only two:
  // 0.3 of rice and 0.2 of dal.
  expect(left()).toEqual([10, 5, -1])
  // It left as itself, and comes back as that.
  await send(`POST /invoices/${before.id}/cancel`, {}, WHY)
  expect(left()).toEqual([10, 5, 0])
})

test('the ingredients leave the godown that the bill names, and come back to it', async () => {
  const { cook, thali, rice, send, make, shop, sell } = await kitchen()
  await make('/godowns', { name: 'Shop', isDefault: true })
  const { id: godownId } = await make('/godowns', { name: 'Kitchen' })
  // Four of the ten kilos of rice are moved to the kitchen, which is not the default godown.
  placeGoods(shop, godownId, [{ productId: rice, quantity: '4' }])
  await cook(thali, [rice, '0.500'])
  const inKitchen = () => placesOf(shop, rice).get(rice)?.get(godownId)
  const { id, lineId } = await sell('2', thali, { godownId })
  // Two plates at 0.5 take one kilo from the 4 in the kitchen.
  expect(inKitchen()).toBe(3_000)
  const lines = [{ originalInvoiceLineId: lineId, quantity: '1' }]
  const back = { originalInvoiceId: id, reason: 'SALES_RETURN', lines }
  const note = await make('/credit-notes', back)
  await make(`/credit-notes/${note.id}/issue`, {})
  expect(inKitchen()).toBe(3_500)
  await send(`POST /invoices/${id}/cancel`, {}, WHY)
  // One plate came back with the credit note, and the cancellation adds only the other.
  expect(inKitchen()).toBe(4_000)
})

test('a dish has cost what went into it, by the recipe of its day', async () => {
  const { cook, thali, rice, dal, sell, make, shop } = await kitchen()
  await cook(thali, [rice, '0.150'], [dal, '0.100'])
  const { id, lineId } = await sell('4')
  // Changed after the sale, and it must not touch the cost of that day: by this recipe the four
  // plates would cost ₹120.
  await cook(thali, [rice, '0.500'])
  const days = { from: DAY, to: DAY }
  const ofThali = () => profitOf(shop, days, 'item')
  // 150 g of rice for ₹9 and 100 g of dal for ₹12.
  expect(ofThali()).toMatchObject({
    totals: { salesPaise: 800_00, costPaise: 84_00 },
    lines: { missing: 0 },
  })
  expect(await linesWithoutCost(shop, days)).toBe(0)
  const { id: noteId } = await make('/credit-notes', {
    originalInvoiceId: id,
    reason: 'SALES_RETURN',
    lines: [{ originalInvoiceLineId: lineId, quantity: '1' }],
  })
  await make(`/credit-notes/${noteId}/issue`, {})
  // One plate of the four came back, so three are left: 3 × 200 in sales and 3 × 21 in cost.
  expect(ofThali().totals).toMatchObject({ salesPaise: 600_00, costPaise: 63_00 })
  // 600 less 63, so the statement agrees with the profit by item.
  expect(profitLoss(shop, days).grossProfitPaise).toBe(537_00)
})

test('opening, received, used, wasted and other come to what is left', async () => {
  const { cook, thali, rice, dal, sell, send, sheet } = await kitchen()
  await cook(thali, [rice, '0.150'], [dal, '0.100'])
  // Uses 0.3 of rice and 0.2 of dal.
  await sell('2')
  const waste = { kind: 'COOKED_DISH', lines: [{ productId: thali, quantity: '1' }], note: null }
  // The second request with this key gets the first answer again and wastes nothing more, as the
  // sheet below shows.
  const press = { 'Idempotency-Key': 'one press' }
  const first = await send('POST /restaurant/wastage', waste, press)
  expect(first.data).toEqual({
    items: [
      { name: 'Rice', quantity: '0.15' },
      { name: 'Dal', quantity: '0.1' },
    ],
    itcReview: false,
  })
  expect((await send('POST /restaurant/wastage', waste, press)).data).toEqual(first.data)
  const challan = {
    challanNumber: 'C-7',
    supplierName: 'Anand Traders',
    lines: [{ productId: rice, quantity: '5' }],
  }
  await send('POST /restaurant/challans', challan)
  expect(await send('POST /restaurant/challans', challan)).toMatchObject({
    error: 'Challan C-7 is in stock already.',
  })
  const out = { direction: 'OUT', reason: 'OWN_USE', lines: [{ productId: dal, quantity: '1' }] }
  await send('POST /inventory/stock-entries', out)
  // Each row adds up. Dal: 5 + 0 - 0.2 - 0.1 - 1 = 3.7. Rice: 10 + 5 - 0.3 - 0.15 - 0 = 14.55,
  // with the challan counted once.
  expect(await sheet()).toEqual(['Dal 5 0 0.2 0.1 1 3.7', 'Rice 10 5 0.3 0.15 0 14.55'])

  const { data } = await send('GET /restaurant/reports/ingredients?from=2026-12-22&to=2026-12-22')
  // Used means sold here: the wasted 0.1 of dal is missing from the 0.2, but it is gone from what
  // is on hand.
  expect(data).toMatchObject({
    items: [
      { name: 'Dal', usedQuantity: '0.2', onHandQuantity: '3.7' },
      { name: 'Rice', usedQuantity: '0.3' },
    ],
  })
})

test('goods that came by challan do not come in again with their bill', async () => {
  const { rice, send, make, left } = await kitchen()
  const { id: supplierId } = await make('/contacts', {
    displayName: 'anand traders',
    type: 'VENDOR',
  })
  const lines = [{ productId: rice, quantity: '5' }]
  // What nobody has sent would be taken off the next bill of anybody.
  const nobodys = await send('POST /restaurant/challans', { challanNumber: 'C-6', lines })
  expect(nobodys.details?.code).toBe('NO_SUPPLIER')
  await send('POST /restaurant/challans', { challanNumber: 'C-7', supplierId, lines })
  const bill = async (vendorName: string, billNumber: string) => {
    const line = { productId: rice, description: 'Rice', quantity: '8', unitCostPaise: 60_00 }
    const { id } = await make('/purchases/bills', {
      vendorName,
      billNumber,
      billDate: DAY,
      lines: [{ ...line, hsnCode: '1006', gstRateBps: 500 }],
    })
    return make(`/purchases/bills/${id}/receive`, {})
  }
  await bill('Somebody else', '1')
  // 10 at the start, 5 by challan and all 8 of this bill, since another vendor's bill leaves the
  // challan alone.
  expect(left()[0]).toBe(23)
  await bill('M/s Anand Traders', '2')
  await bill('Anand Traders', '3')
  // Of the second bill only 3 are new, as 5 came by challan. The name matches despite its case and
  // the M/s in front. The challan is then used up, so the third bill brings in all 8: 23 + 3 + 8 =
  // 34.
  expect(left()[0]).toBe(34)
})

test('a challan is closed by its first bill, and what was new comes in', async () => {
  // In the shop it is 23:50 on 31 March, ten minutes before the new financial year.
  const { make, send, shop, clock } = testShop('restaurant', '2027-03-31T18:20:00Z')
  const item = { name: 'Flour', unit: 'KGS', hsnCode: '1101', defaultGstRateBps: 0 }
  const { id: productId } = await make('/products', { ...item, purchasePricePaise: 50_00 })
  const left = () => onHandOf(shop, productId) / 1000
  // Enters a challan and gives the request that takes it back. It counts on the list starting with
  // the newest one.
  const come = async (challanNumber: string, quantity: string) => {
    const lines = [{ productId, quantity }]
    await send('POST /restaurant/challans', { challanNumber, supplierName: 'Anand', lines })
    const { data } = await send<{ items: { entryId: string }[] }>('GET /restaurant/challans')
    return `DELETE /restaurant/challans/${data.items[0]?.entryId}` as const
  }
  // The quantity also serves as the bill number, so each bill in this test needs a different one.
  // The challans are read before the goods are received, so they show what is still open at that
  // moment.
  const bill = async (quantity: string, billDate: string, onChallans?: object[]) => {
    const { hsnCode, name: description } = item
    const line = { productId, description, hsnCode, quantity, unitCostPaise: 50_00, gstRateBps: 0 }
    const sent = { vendorName: 'Anand', billNumber: quantity, billDate, lines: [line] }
    const { id } = await make('/purchases/bills', sent)
    const { data } = await send<PurchaseBill>(`GET /purchases/bills/${id}`)
    await make(`/purchases/bills/${id}/receive`, { onChallans })
    return data.onChallans?.map((one) => [one.challanNumber, one.leftMillis, one.isExpected])
  }
  const takeBack = await come('C-1', '36')
  const back = { direction: 'OUT', reason: 'OTHER', lines: [{ productId, quantity: '6' }] }
  await send('POST /inventory/stock-entries', back)
  // Ten past midnight on 1 April in the shop.
  clock.now = Date.parse('2027-03-31T18:40:00Z')
  // The challan brought 36 and 6 have left again, so 30 are in stock. The bill for 30 is expected
  // to be covered by the challan and adds nothing.
  expect(await bill('30', '2027-03-31')).toEqual([['C-1', 36_000, true]])
  expect(left()).toBe(30)
  // The month ends with the goods that there were, although their bill was typed in April.
  const sheet = await send('GET /accounting/reports/balance-sheet?asOf=2027-03-31')
  // 30 kg at ₹50 make ₹1,500, which is 150000 paise.
  expect(JSON.stringify(sheet.data)).toContain('"Stock at cost","amountPaise":150000')
  // 6 of the 36 are still open, but the challan has had its first bill and is no longer expected.
  // All 18 come in as new: 30 + 18 = 48.
  expect(await bill('18', '2027-04-01')).toEqual([['C-1', 6_000, false]])
  expect(left()).toBe(48)
  // Part of it is billed, so the challan can no longer be taken back.
  expect((await send(takeBack)).details?.code).toBe('CHALLAN_BILLED')
  const wrong = await come('C-2', '50')
  expect(left()).toBe(98)
  await send(wrong)
  // Taking it back removes its 50 kg once; the second time there is nothing left to find.
  expect([left(), (await send(wrong)).status]).toEqual([48, 404])

  // Billed in two parts: the second is ticked by hand. And what is new is not on the challan, whoever sends it.
  await come('C-2', '5')
  const { id: challanId } = supplierChallans(shop).list({ where: { challanNumber: 'C-2' } })[0]!
  // An empty list says that no challan belongs to this bill, so all 7 come in: 48 + 5 + 7 = 60.
  await bill('7', '2027-04-01', [])
  expect(left()).toBe(60)
  // With no list given the open challan is matched by itself. It covers 2 of its 5, and the stock
  // stays at 60.
  await bill('2', '2027-04-01')
  // The remaining 3 must be named, because a challan that has been billed once is not picked by
  // itself again.
  await bill('3', '2027-04-01', [{ challanId, productId }])
  expect(left()).toBe(60)
})

test('a challan comes in once, and in April its number is that of another one', async () => {
  const { make, send, clock } = testShop('restaurant', '2027-03-31T18:20:00Z')
  const rice = await make('/products', { name: 'Rice', hsnCode: '1006', defaultGstRateBps: 500 })
  const lines = [{ productId: rice.id, quantity: '5' }]
  const come = async () =>
    (
      await send('POST /restaurant/challans', {
        challanNumber: '7',
        supplierName: 'Anand Traders',
        lines,
      })
    ).status
  // The same number from the same supplier is refused within one financial year.
  expect([await come(), await come()]).toEqual([200, 409])
  clock.now = Date.parse('2027-03-31T18:40:00Z')
  // Twenty minutes later it is 1 April in the shop. The number is free again, but just once.
  expect([await come(), await come()]).toEqual([200, 409])
})

test('of dishes only that one runs out of which the shop keeps stock', async () => {
  const { item, send, sell } = await kitchen()
  // Unlike the thali, the cake is marked as something the shop counts.
  const cake = await item('Cake', { sellingPricePaise: 90_00, tradeFields: { tracksStock: true } })
  const short = async () => {
    const { data } = await send<{ items: { name: string }[] }>('GET /products?stockView=negative')
    return data.items.map(({ name }) => name)
  }
  expect(await short()).toEqual([])
  await sell('1')
  await sell('2', cake)
  // Both were sold with none in stock, but the thali, which is not counted, must not show up as
  // short.
  expect(await short()).toEqual(['Cake'])
})

test('a combo is cooked of what its dishes are cooked of, and each dish tells what it costs', async () => {
  const { cook, thali, rice, dal, item, send } = await kitchen()
  await cook(thali, [rice, '0.150'], [dal, '0.100'])
  const [bowl, family] = [await item('Dal bowl'), await item('Family meal')]
  const parts = [
    { dishProductId: thali, quantity: '2' },
    { dishProductId: bowl, quantity: '1' },
  ]
  // The dal bowl has nothing to add to the combo until it has a recipe, so the combo is refused.
  expect(await send(`PUT /restaurant/combos/${family}`, { parts })).toMatchObject({
    error: '"Dal bowl" has no recipe yet. Give it one first.',
  })
  await cook(bowl, [dal, '0.200'])
  await send(`PUT /restaurant/combos/${family}`, { parts })
  // The combo is broken down to ingredients and equal ones are added up: rice 2 × 0.15 = 0.3, dal
  // 2 × 0.1 + 0.2 = 0.4.
  expect((await send(`GET /restaurant/recipes/${family}`)).data).toMatchObject({
    lines: [
      { name: 'Rice', quantity: '0.3' },
      { name: 'Dal', quantity: '0.4' },
    ],
  })
  expect(await cook(thali, [thali, '1'])).toMatchObject({
    error: '"Thali" cannot be in its own recipe.',
  })
  // The bowl costs 0.2 × 120 = 24, and the combo 0.3 × 60 + 0.4 × 120 = 66. Neither was given a
  // selling price, so their share of it is null.
  const { data } = await send('GET /restaurant/reports/food-cost')
  // 0.15 × 60 + 0.1 × 120 of 200
  expect(data).toMatchObject({
    items: [
      { name: 'Thali', costPaise: 21_00, foodCostBps: 1050, complete: true },
      { costPaise: 24_00, foodCostBps: null },
      { costPaise: 66_00, foodCostBps: null },
    ],
  })
})
