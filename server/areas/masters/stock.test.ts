/*
 * Checks how stock behaves when days, counts and batches get in each other's way. The tests work a
 * shop through its routes and set the clock by hand, often close to midnight in India, which is
 * 18:30 UTC. What they expect follows from the quantities and times typed above it, so changing
 * one of these changes the result.
 */
import { expect, test } from 'vitest'
import type { Bill } from '../../core/bills/bills'
import { financialYears } from '../../core/books/closedYears'
import { savePreferences } from '../../core/settings/preferences'
import { type Batch, batchesOf } from '../../core/stock/pieces'
import { testShop } from '../../demo/testShop'

/**
 * Just the parts of the answer that the tests read.
 */
interface Desk {
  counts: object
  items: { rows: { productName: string; batchNo: string | null; daysLeft: number }[] }[]
}

// The number is well formed but far beyond any calendar, so it has to be refused before a day is
// reckoned from it.
test('days out of reach are refused', async () => {
  const { send } = testShop()
  expect((await send('GET /expiry-desk?days=1e99')).status).toBe(400)
})

test('the expiry desk has what is in stock by its day, batch by batch', async () => {
  const { make, send } = testShop('pharmacy', '2026-12-22T20:00:00Z')
  // The expiry day is left out altogether when none is given, not sent as empty.
  const item = (name: string, expiryOn?: string) =>
    make('/products', { name, hsnCode: '3004', ...(expiryOn && { tradeFields: { expiryOn } }) })
  const stock = (productId: string, quantityDelta: string, batchNo?: string, expDate?: string) =>
    send('POST /stock-movements', { productId, type: 'OPENING', quantityDelta, batchNo, expDate })
  const tablets = await item('Tablets')
  await stock(tablets.id, '5', 'OLD', '2026-12-22')
  await stock(tablets.id, '5', 'NEW', '2027-01-22')
  // Today is 23 December in India, so 22 January is 30 days off and 23 January is 31, just outside
  // the range asked for.
  await stock(tablets.id, '5', 'LATE', '2027-01-23')
  await stock((await item('Syrup', '2026-12-23')).id, '2')
  // It gets no stock, and therefore must not show although its day is today.
  await item('Sold out', '2026-12-23')
  const { data } = await send<Desk>('GET /expiry-desk?days=30')
  expect(data.counts).toEqual({ expired: 1, soon: 2 })
  // In India it is the 23rd already.
  expect(data.items[0]?.rows.map((row) => [row.productName, row.batchNo, row.daysLeft])).toEqual([
    ['Tablets', 'OLD', -1],
    ['Syrup', null, 0],
    ['Tablets', 'NEW', 30],
  ])
  // The summary is asked without a number of days and comes to the same counts as the desk with
  // 30.
  const { data: counts } = await send('GET /inventory/batches/summary')
  expect(counts).toEqual({ expired: 1, nearExpiry: 2 })
})

test('goods that moved without a connection count on their own day, if that can be', async () => {
  const { shop, owner, make, clock } = testShop('kirana', '2027-03-30T06:00:00Z')
  const { id: productId } = await make('/products', { name: 'Soap' })
  // The shop begins on 30 March and the goods are sent on 2 April, with the end of the financial
  // year in between.
  clock.now = Date.parse('2027-04-02T06:00:00Z')
  const Authorization = `Bearer ${owner.signIn('phone-1').accessToken}`
  const cameIn = async (madeAt: string) => {
    const move = { productId, type: 'ADJUSTMENT', quantityDelta: '1' }
    const answer = await owner.send('POST /stock-movements', move, {
      Authorization,
      'X-Made-At': madeAt,
    })
    // Gives the day that was booked or, when the move is refused, the code of the refusal.
    return answer.data?.['movementDate'] ?? answer.details?.['code']
  }
  // 18:00 UTC is 23:30 in India, still 31 March. A time to come and one that cannot be read both
  // count as today, and one from 1970 is held at 30 March, where the shop's clock began.
  expect([
    await cameIn('2027-03-31T18:00:00Z'),
    // In India it is the next day by then.
    await cameIn('2027-03-31T19:00:00Z'),
    await cameIn('2031-01-01T00:00:00Z'),
    await cameIn('1970-01-01T00:00:00Z'),
    await cameIn('yesterday'),
  ]).toEqual(['2027-03-31', '2027-04-01', '2027-04-02', '2027-03-30', '2027-04-02'])
  financialYears(shop).add({ label: '2026-27', status: 'CLOSED', closedAt: '2027-04-01' })
  // The same move that went through above is refused once its year is closed.
  expect(await cameIn('2027-03-31T18:00:00Z')).toBe('YEAR_CLOSED')
})

test('a sale from before a count that comes in late is not taken off twice', async () => {
  const { make, send, clock } = testShop('kirana', '2026-12-22T10:00:00Z')
  const soap = { name: 'Soap', hsnCode: '3401', sellingPricePaise: 40_00, defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', soap)
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  await send('POST /stock-movements', { productId, type: 'OPENING', quantityDelta: '39' })
  clock.now = Date.parse('2026-12-22T10:30:00Z')
  const { id } = await make('/inventory/counts', { scope: 'ALL' })
  const counted = { productId, countedQty: '37', countedAt: '2026-12-22T10:30:00.000Z' }
  await send(`PUT /inventory/counts/${id}/lines`, { lines: [counted] })

  clock.now = Date.parse('2026-12-22T10:50:00Z')
  // One sale lies before the count at 10:30 and one after it, and both reach the shop only at
  // 10:50.
  const sold = [
    ['2026-12-22T10:25:00.000Z', '1'],
    ['2026-12-22T10:35:00.000Z', '2'],
  ] as const
  for (const [invoiceDate, quantity] of sold) {
    const lines = [{ productId, quantity }]
    const bill = await make('/invoices', { contactId, invoiceDate, lines })
    await make(`/invoices/${bill.id}/issue`, {})
  }
  const { data } = await send<{ lines: object[] }>(`POST /inventory/counts/${id}/post`, {})
  // At 10:30 there should have been 39 - 1 = 38, and 37 were counted, so one is missing. With all
  // three sold the books stand at 36, and the correction of -1 makes 35.
  expect(data.lines).toMatchObject([{ systemQty: '35', postedDelta: '-1' }])
})

test('what an item has is one batch once it is kept by batch, and until no batch has any', async () => {
  const { make, send } = testShop('pharmacy')
  const { id: productId } = await make('/products', { name: 'Syrup' })
  const move = (quantityDelta: string, more: object = {}) =>
    make('/stock-movements', { productId, type: 'ADJUSTMENT', quantityDelta, ...more })
  // Answers with the refusal's code if there is one, else with the status.
  const byBatch = async (tracksBatches: boolean) => {
    const { status, details } = await send(`PATCH /products/${productId}`, { tracksBatches })
    return details?.code ?? status
  }
  await move('151')
  // Switched on by mistake, it goes off again.
  expect([await byBatch(true), await byBatch(false), await byBatch(true)]).toEqual([200, 200, 200])
  const { data } = await send<{ items: object[] }>(`GET /inventory/batches?productId=${productId}`)
  // The 151 pieces had no batch, so switching on puts them into one called OPENING and none is
  // lost.
  expect(data.items).toMatchObject([{ batchNo: 'OPENING', quantityInStock: '151' }])
  await move('-151', { batchNo: 'OPENING' })
  const batch = { batchNo: 'B1', expDate: '2028-03-31' }
  await move('10', batch)
  // Ten pieces lie in B1, so it cannot be switched off. Switching on what is on already does no
  // harm.
  expect([await byBatch(false), await byBatch(true)]).toEqual(['STOCK_IN_BATCHES', 200])
  await move('-10', batch)
  expect(await byBatch(false)).toBe(200)
})

test('what came back after a batch had expired is not missing from that batch', async () => {
  const { clock, make, send, shop } = testShop('pharmacy', '2026-05-08T18:00:00Z')
  // The sale comes before the box, so the stock has to be allowed to go below zero.
  savePreferences(shop, { negativeStockPolicy: 'ALLOW' })
  const syrup = { name: 'Syrup', hsnCode: '3004', tracksBatches: true, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', { ...syrup, sellingPricePaise: 90_00 })
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const invoiceDate = new Date(clock.now).toISOString()
  const lines = [{ productId, quantity: '2' }]
  // Its box was entered after two of it were sold.
  const bill = await make('/invoices', { contactId, invoiceDate, lines })
  const sold = await send<Bill>(`POST /invoices/${bill.id}/issue`, {})
  const box = { productId, quantity: '10', batchNo: 'C1', expDate: '2026-05-08' }
  await send('POST /inventory/stock-entries', { direction: 'IN', lines: [box] })
  const left = async () =>
    (await send<{ items: Batch[] }>(`GET /inventory/batches?productId=${productId}`)).data.items[0]
      ?.quantityInStock
  // Ten came in and two were already sold, so the box has 8 left.
  expect(await left()).toBe('8')

  // The next day in India.
  clock.now = Date.parse('2026-05-08T18:40:00Z')
  const back = { originalInvoiceLineId: sold.data.lines[0]?.id, quantity: '2' }
  const note = { originalInvoiceId: bill.id, reason: 'Expired', lines: [back] }
  const { id } = await make('/credit-notes', note)
  await send(`POST /credit-notes/${id}/issue`, {})
  // It is ten past midnight on 9 May in India and the batch has expired, yet the two go back to
  // it: 8 + 2 = 10.
  expect(await left()).toBe('10')
})

test('two rows of one item leave batch after batch, and come back to where each was taken from', async () => {
  const { make, send, shop } = testShop('pharmacy', '2026-12-22T06:00:00Z')
  savePreferences(shop, { negativeStockPolicy: 'BLOCK' })
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const tablets = { name: 'Tablets', hsnCode: '3004', sellingPricePaise: 10_00 }
  const { id: productId } = await make('/products', { ...tablets, defaultGstRateBps: 500 })
  const row = (quantity: string, more: object = {}) => ({ productId, quantity, ...more })
  const batches = [
    row('5', { batchNo: 'A', expDate: '2027-06-30' }),
    row('10', { batchNo: 'B', expDate: '2027-09-30' }),
  ]
  await send('POST /inventory/stock-entries', { direction: 'IN', lines: batches })
  // What each batch has left, A before B.
  const left = () => batchesOf(shop, productId).map((batch) => Number(batch.quantityInStock))

  const twoRows = { contactId, reason: 'LINE_SALE', lines: [row('5'), row('5')] }
  const { id } = await make('/delivery-challans', twoRows)
  const sent = await send(`POST /delivery-challans/${id}/dispatch`, {})
  expect(sent.data).toMatchObject({ lines: [{ batchNo: 'A' }, { batchNo: 'A, B' }] })
  // Ten of the fifteen leave. A, which expires first, is emptied before B is touched.
  expect(left()).toEqual([0, 5])
  await send(`POST /delivery-challans/${id}/cancel`, { reason: 'Typed wrong' })

  // Read after the challan is cancelled, when A has its five again. The second row asks for this
  // batch by its id.
  const picked = { batchId: batchesOf(shop, productId)[0]?.batchId }
  const draft = await make('/invoices', { contactId, lines: [row('6'), row('4', picked)] })
  const { data: bill } = await send<Bill>(`POST /invoices/${draft.id}/issue`, {})
  const back = async (at: number, quantity: string) => {
    const lines = [{ originalInvoiceLineId: bill.lines[at]?.id, quantity }]
    const note = { originalInvoiceId: draft.id, reason: 'Damaged', lines }
    await make(`/credit-notes/${(await make('/credit-notes', note)).id}/issue`, {})
    return left()
  }
  // The picked row gets its four of A although it stands second. The first row has to make do with
  // the last one of A and five of B.
  expect(left()).toEqual([0, 5])
  // One of A and five of B had left for the first row.
  expect([await back(0, '3'), await back(1, '4'), await back(0, '3')]).toEqual([
    [1, 7],
    [5, 7],
    [5, 10],
  ])
})
