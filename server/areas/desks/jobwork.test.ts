/*
 * Follows goods sent to a job worker through the routes, from the challan to their return, loss,
 * sale or cancelling, and checks the stock, the half-yearly return and the bills against each
 * other. The helper sets up 200 kg of fabric with 150 kg of it at a dyer's, and most of the tests
 * reckon from those figures. Stock is counted in thousandths, so 50 kg reads 50_000. Time matters
 * throughout: tests move the clock with the helper before they enter what happened later.
 */
import { expect, test } from 'vitest'
import type { Itc04Data, JwChallanDetail, JwChallanList } from '#/desks/jobwork/client'
import { bills, issueBill } from '../../core/bills/bills'
import { cancelBill } from '../../core/bills/cancel'
import { stockAtCost } from '../../core/figures/costs'
import { onHandOf } from '../../core/stock/stock'
import { testShop } from '../../demo/testShop'

const SENT = '2026-09-12'

/** 150 kg of fabric at the dyer's. */
async function dyeing() {
  const server = testShop('manufacturing', `${SENT}T10:00:00+05:30`)
  const { make, owner, shop, clock } = server
  let headers = {}
  // The headers are read at the moment of the call, so a sign-in made by later() holds for every
  // send after it. The server's own make does not use them.
  const send: typeof server.send = (route, body) => server.send(route, body, headers)
  const { id: productId } = await make('/products', {
    name: 'Grey fabric',
    hsnCode: '5208',
    defaultGstRateBps: 500,
    unit: 'KGS',
    purchasePricePaise: 280_00,
  })
  await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '200' })
  const { id: contactId } = await make('/contacts', { displayName: 'Rang Dyers', type: 'VENDOR' })
  const { data: challan } = await send<JwChallanDetail>('POST /manufacturing/jobwork', {
    direction: 'OUT',
    contactId,
    goodsKind: 'INPUTS',
    sentOn: SENT,
    lines: [
      {
        productId,
        description: 'ગ્રે કાપડ',
        hsn: '5208',
        unit: 'KGS',
        quantity: '150',
        valuePaise: 42_000_00,
      },
    ],
  })
  const lineId = challan.lines[0]!.id
  const path = `/manufacturing/jobwork/${challan.id}`
  // The default day lies after the day the shop opens on, so the tests that rely on it move the
  // clock past it first.
  const entry = (kind: string, quantity: string, returnedOn = '2026-10-09') =>
    send<JwChallanDetail>(`POST ${path}/entries`, { lineId, kind, quantity, returnedOn })
  return {
    shop,
    send,
    make,
    path,
    entry,
    later: (day: string) => {
      clock.now = Date.parse(`${day}T10:00:00+05:30`)
      // The owner signs in again at the new time, so that the calls which follow carry a token
      // issued then.
      headers = { Authorization: `Bearer ${owner.signIn('phone-1').accessToken}` }
    },
    stock: () => onHandOf(shop, productId),
    now: async () => (await send<JwChallanDetail>(`GET ${path}`)).data,
    itc04: async (period: string) =>
      (await send<Itc04Data>(`GET /manufacturing/jobwork/itc04?fy=2026-27&period=${period}`)).data,
  }
}

test('goods sent are back, lost, sold there or still out, in the return of each half year', async () => {
  const { later, entry, stock, itc04, now, shop, send } = await dyeing()
  // Sending alone takes the goods off the stock on hand: 200 - 150 = 50 kg.
  expect(stock()).toBe(50_000)
  // They lie elsewhere, and are still the shop's.
  expect(stockAtCost(shop, SENT)).toBe(200 * 280_00)
  later('2026-11-02')
  // Of the 150 kg, 80 + 5 + 25 = 110 are accounted for and 40 are still out. What was returned or
  // sold goes back on hand, while the waste does not, which makes 50 + 80 + 25 = 155.
  await entry('RETURNED', '80')
  await entry('WASTE', '5')
  await entry('SOLD', '25')
  // One thousandth of a kilo more than the 40 still out is enough for a refusal.
  expect((await entry('RETURNED', '40.001')).details?.['code']).toBe('MORE_THAN_OUT')
  // The bill of what was sold takes it out of the stock.
  expect(stock()).toBe(50_000 + 80_000 + 25_000)
  expect((await now()).lines).toMatchObject([
    { returned: '80.000', waste: '5.000', sold: '25.000', left: '40.000' },
  ])

  // The entries are dated 9 October, after this half year ended, so all 150 kg still count as out
  // here although the clock already stands in November.
  expect(await itc04('H1')).toMatchObject({
    dueBy: '2026-10-25',
    totals: { sentValuePaise: 42_000_00, notBackValuePaise: 42_000_00 },
    table5aReceivedBack: [],
    notBackAtPeriodEnd: [{ quantity: '150.000' }],
  })
  // The challan belongs to the first half, so nothing was sent in this one. The 150 kg were worth
  // 42,000 rupees, or 280 a kilo, and the 40 not back make 11,200. Waste stands among the goods
  // received back, with a mark of its own.
  expect(await itc04('H2')).toMatchObject({
    dueBy: '2027-04-25',
    totals: { sentValuePaise: 0, notBackValuePaise: 11_200_00 },
    table4Sent: [],
    table5aReceivedBack: [{ quantity: '80.000' }, { quantity: '5.000', lossOrWaste: true }],
    table5cSuppliedFromJobWorker: [{ quantity: '25.000' }],
    notBackAtPeriodEnd: [{ quantity: '40.000' }],
  })
  const file = await send<string>('GET /manufacturing/jobwork/itc04/csv?fy=2026-27&period=YEAR')
  expect(file.status).toBe(200)
})

test('what is not back within a year counts as sold, unless the owner moves the day', async () => {
  const { later, now, send, path, entry } = await dyeing()
  expect(await now()).toMatchObject({ dueOn: '2027-09-12', dueSoon: false, deemedSupply: null })
  later('2027-08-20')
  // From 20 August to 12 September is 23 days, near enough to count as due soon.
  expect(await now()).toMatchObject({ dueSoon: true, daysLeft: 23 })
  later('2027-09-13')
  // One day past the due day the supply counts as made, and the note names the day the goods were
  // sent.
  expect((await now()).deemedSupply?.note).toContain('12-09-2026')
  expect((await send<JwChallanList>('GET /manufacturing/jobwork')).data.overdueCount).toBe(1)
  await send(`POST ${path}/extend`, { newDueOn: '2028-03-01', reason: 'Order 12/2027' })
  // A new due day also takes back the overdue mark, though the clock has not moved.
  expect(await now()).toMatchObject({ dueOn: '2028-03-01', overdue: false })
  const { data } = await entry('RETURNED', '150', '2027-09-13')
  // Nothing is left out once all 150 kg are back, and that closes the challan without a further
  // call.
  expect(data.status).toBe('CLOSED')
})

test('a cancelled challan has moved nothing, once its entries are taken back', async () => {
  const { later, entry, stock, send, path } = await dyeing()
  later('2026-10-10')
  const { data } = await entry('RETURNED', '30')
  const cancel = () => send(`POST ${path}/cancel`, { reason: 'Wrong dyer' })
  // Entries have to be voided first, as the challan cannot be cancelled while one stands.
  expect((await cancel()).details?.['code']).toBe('HAS_ENTRIES')
  await send(`POST ${path}/entries/${data.entries[0]?.id}/void`, { reason: 'Miscounted' })
  // The 30 kg counted as returned are out again, so the stock falls from 80 to 50 kg.
  expect(stock()).toBe(50_000)
  await cancel()
  // Cancelling brings the whole 150 kg back on hand.
  expect(stock()).toBe(200_000)
})

test('what was sold at the dyer’s is billed once, and its entry stays with the bill', async () => {
  const { later, entry, stock, send, path, make, shop, now } = await dyeing()
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const asked = { contactId, unitPricePaise: 340_00 }
  later('2026-10-10')
  const { data } = await entry('SOLD', '25')
  const entryPath = `${path}/entries/${data.entries[0]?.id}`
  const bill = async () =>
    (await send<{ invoiceId: string }>(`POST ${entryPath}/bill`, asked)).data.invoiceId
  const invoiceId = await bill()
  // Asking again gives the bill already made, so a repeated call does not charge the customer
  // twice.
  expect(await bill()).toBe(invoiceId)
  expect((await now()).entries).toMatchObject([{ invoiceId }])
  // The challan says how much it was; what it cost is the shop's own to say.
  const [line] = bills(shop).get(invoiceId).lines
  // Sends the line as it stands but at a new price, with the given change laid over it. The price
  // alone may be altered.
  const write = (change: object) => {
    const { id, productId } = line!
    const lines = [{ id, productId, quantity: '25', unitPricePaise: 330_00, ...change }]
    return send(`PATCH /invoices/${invoiceId}`, { lines }, { 'X-Edit-Reason': 'Wrong' })
  }
  // Three ways to part from the 25 kg recorded: a smaller quantity, a new line in place of the
  // old, and free goods on top.
  const wrong = [{ quantity: '20' }, { id: null, quantity: '20' }, { freeQuantity: '5' }]
  for (const change of wrong) {
    expect((await write(change)).details?.['code']).toBe('QUANTITY_OF_RECORD')
  }
  expect((await write({})).error).toBeUndefined()
  issueBill(shop, invoiceId)
  // Issuing the bill does not loosen the rule on the quantity.
  expect((await write({ quantity: '20' })).details?.['code']).toBe('QUANTITY_OF_RECORD')
  // The entry put 25 kg back on hand and the issued bill took them off, so 50 kg remain.
  expect(stock()).toBe(50_000)
  const undo = () => send(`POST ${entryPath}/void`, { reason: 'Miscounted' })
  expect((await undo()).details?.['code']).toBe('BILLED')
  cancelBill(shop, invoiceId, 'Wrong customer')
  // A cancelled bill no longer holds the entry, which can then be billed anew.
  expect(await bill()).not.toBe(invoiceId)
  // The new bill has not been issued, and so does not keep the entry from being voided as the
  // issued one did.
  await undo()
  // Cancelling the first bill left 75 kg on hand, and voiding the entry takes the 25 sold off
  // again.
  expect(stock()).toBe(50_000)
  // An entry that was taken back cannot be billed any more.
  expect((await send(`POST ${entryPath}/bill`, asked)).status).toBe(409)
})

test('rolls leave the stock by the metre, and are billed by the buyer’s own list', async () => {
  const { make, send, shop } = await dyeing()
  const { id: productId } = await make('/products', {
    name: 'Shirting',
    hsnCode: '5208',
    defaultGstRateBps: 500,
    unit: 'MTR',
    unitRates: [{ unit: 'ROLL', factor: '50' }],
    sellingPricePaise: 200_00,
  })
  const { id: priceListId } = await make('/price-lists', { name: 'Wholesale' })
  // The list price differs from the selling price of 200 rupees, so the bill shows which of the
  // two was used.
  const items = [{ productId, minQuantity: 1, pricePaise: 150_00 }]
  await send(`POST /price-lists/${priceListId}/items`, { items })
  const { id: contactId } = await make('/contacts', {
    displayName: 'Asha',
    stateCode: '24',
    priceListId,
  })
  const sent = (unit: string) =>
    send<JwChallanDetail>('POST /manufacturing/jobwork', {
      direction: 'OUT',
      contactId,
      goodsKind: 'INPUTS',
      sentOn: SENT,
      lines: [{ productId, description: 'Shirting', unit, quantity: '3' }],
    })
  // The product is known by the metre and the roll only, so a box cannot be turned into metres.
  expect((await sent('BOX')).details?.['code']).toBe('OTHER_UNIT')
  // The unit is matched whatever its case. At 50 metres a roll, 3 rolls are kept as 150 metres.
  const { data: challan } = await sent('Roll')
  expect(challan.lines).toMatchObject([{ quantity: '150.000', unit: 'MTR' }])
  // There was no opening stock of this product, and sending takes it below zero instead of being
  // refused.
  expect(onHandOf(shop, productId)).toBe(-150_000)

  const path = `/manufacturing/jobwork/${challan.id}/entries`
  const sold = { lineId: challan.lines[0]!.id, kind: 'SOLD', quantity: '40', returnedOn: SENT }
  const { data } = await send<JwChallanDetail>(`POST ${path}`, sold)
  const asked = `POST ${path}/${data.entries[0]!.id}/bill` as const
  // No price is sent here, so it comes from the buyer's price list.
  const { data: bill } = await send<{ invoiceId: string }>(asked, { contactId })
  expect(bills(shop).get(bill.invoiceId).lines).toMatchObject([{ unitPricePaise: 150_00 }])
})

test('of goods that came in nobody gives back more than is here, or sells any', async () => {
  const { send, make } = await dyeing()
  const { id: contactId } = await make('/contacts', { displayName: 'Harsh Textiles' })
  const lines = [{ description: 'Grey cloth', quantity: '340' }]
  const sent = { direction: 'IN', contactId, goodsKind: 'INPUTS', sentOn: SENT, lines }
  const { data } = await send<JwChallanDetail>('POST /manufacturing/jobwork', sent)
  const refusal = async (kind: string) => {
    // One more than the 340 that came in.
    const entry = { lineId: data.lines[0]?.id, kind, quantity: '341', returnedOn: SENT }
    return (await send(`POST /manufacturing/jobwork/${data.id}/entries`, entry)).error
  }
  expect(await refusal('RETURNED')).toBe('More than is still with you')
  // The quantity is too large here as well, yet the answer is about ownership: goods that came in
  // cannot be sold at any quantity.
  expect(await refusal('SOLD')).toBe('These goods are not yours to sell.')
})
