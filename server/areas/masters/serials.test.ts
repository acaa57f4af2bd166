/*
 * Takes phones with serial numbers through purchase, sale, approval, return and loss, and checks
 * what the shop then says of each number. Each test builds its own shop with testShop and works it
 * through make and send, which go by the routes, while sellGoods, goneUnsold, stockAtCost and
 * onHandOf are called on the shop itself. The clock stands still until a test moves it, so steps
 * that have to follow one another in time are set apart by hand. The routes take quantities as
 * text in pieces, but onHandOf answers in thousandths, so 2000 means two phones. The steps inside
 * a test build on each other and cannot be reordered.
 */
import { expect, test } from 'vitest'
import { STOCK_REASONS } from '#/masters/stock/rules/stockReason'
import { stockAtCost } from '../../core/figures/costs'
import { profitLoss } from '../../core/figures/statements'
import { dice } from '../../demo/dice'
import { testShop } from '../../demo/testShop'
import { sellGoods } from '../../core/bills/goods'
import type { Bill } from '../../core/bills/bills'
import { goneUnsold } from '../../core/stock/lostGoods'
import { serialsInStock } from '../../core/stock/pieces'
import { onHandOf } from '../../core/stock/stock'

// Three numbers come in together and then part ways: IMEI-1 stays, IMEI-2 is stolen and IMEI-3 is
// sold. One lookup at the end has to tell all three stories.
test('tells where a phone came from, who has it, and what became of the others', async () => {
  const { shop, make, send, clock } = testShop('retail', '2026-12-22T20:00:00Z')
  const phone = await make('/products', { name: 'Phone', tracksSerials: true })
  // Without a productId the report also lists tracked products that have no units yet, which is
  // why Phone is there with three zeros.
  expect((await send('GET /inventory/serials/report')).data).toMatchObject({
    products: [{ name: 'Phone', inStock: 0, sold: 0, removed: 0 }],
  })
  // The quantity is taken from the number of serials, so the two cannot disagree. Only what goes
  // out is given a reason.
  const entry = (direction: string, ...serials: string[]) =>
    send('POST /inventory/stock-entries', {
      direction,
      reason: direction === 'OUT' ? 'THEFT' : undefined,
      lines: [{ productId: phone.id, quantity: `${serials.length}`, serials }],
    })
  await entry('IN', 'IMEI-1', 'IMEI-2', 'IMEI-3')
  // A minute passes, so that coming in and going out do not fall on the same moment.
  clock.now += 60_000
  await entry('OUT', 'IMEI-2')
  // A bare bill with just the fields that this test needs, hence the cast. It goes into the
  // records without the invoice route, so nothing is numbered or issued here.
  const bill = {
    invoiceNumber: 'INV/7',
    invoiceDate: '2026-12-23T05:00:00Z',
    buyerSnapshot: { displayName: 'Meena' },
    lines: [{ productId: phone.id, quantity: '1', serialNumbers: ['IMEI-3'], sourceName: 'Phone' }],
  } as unknown as Bill
  // The bill is stored first because sellGoods wants its id. Storing it alone would leave IMEI-3
  // in stock.
  sellGoods(shop, shop.records<Bill>('invoice').add(bill).id, bill, {})

  const report = await send(`GET /inventory/serials/report?productId=${phone.id}&status=SOLD`)
  // The status narrows the items but not the counts: although SOLD was asked for, the product
  // still shows one in stock, one sold and one removed.
  expect(report.data).toMatchObject({
    products: [{ name: 'Phone', inStock: 1, sold: 1, removed: 1 }],
    items: [{ serialNo: 'IMEI-3', customerName: 'Meena' }],
  })
  // The search text is in small letters while the numbers are in capitals, and with four
  // characters it is over the minimum of three.
  const found = await send('GET /inventory/serials/lookup?q=imei')
  // An empty object matches any event, but the length of a list has to fit. So IMEI-2 must have
  // exactly two events, of which the second is checked.
  expect(found.data).toMatchObject({
    items: [
      { serialNo: 'IMEI-1', status: 'IN_STOCK', events: [{ kind: 'STOCK_IN' }] },
      { serialNo: 'IMEI-2', status: 'REMOVED', events: [{}, { kind: 'REMOVED' }] },
      { status: 'SOLD', events: [{}, { kind: 'SOLD', documentNumber: 'INV/7' }] },
    ],
  })
})

// The sale comes first and the purchase after it, so the unit has to be known from the bill alone
// and must later be joined with its supplier, not doubled.
test('a phone that was sold before anybody took it in is found with its buyer, also once its purchase is entered', async () => {
  const { make, send } = testShop('retail', '2026-12-22T06:00:00Z')
  const phone = { name: 'Phone', hsnCode: '8517', sellingPricePaise: 900_00, tracksSerials: true }
  const productId = (await make('/products', { ...phone, defaultGstRateBps: 1800 })).id
  const contactId = (await make('/contacts', { displayName: 'Meena', stateCode: '24' })).id
  // Makes a draft and issues it. The id is handed back so that a bill can be cancelled later.
  const sell = async (...serialNumbers: string[]) => {
    const lines = [{ productId, quantity: '1', serialNumbers }]
    const { id } = await make('/invoices', { contactId, lines })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  const found = async () =>
    (await send<{ items: object[] }>('GET /inventory/serials/lookup?q=imei-1')).data.items
  const listed = async () => (await send('GET /inventory/serials/report?status=SOLD')).data
  // What has to hold for IMEI-1 at each stage. It is spread into the later expectations, so a
  // change here changes all of them.
  const sold = { serialNo: 'IMEI-1', status: 'SOLD', customerName: 'Meena' }

  await sell('IMEI-1')
  // One event only: the phone never came in, so no STOCK_IN stands before the sale.
  const events = [{ kind: 'SOLD', documentNumber: 'INV/26-27/0001', partyName: 'Meena' }]
  expect(await found()).toMatchObject([{ ...sold, events, soldAt: expect.any(String) }])
  const wrong = await sell('IMEI-2')
  // Nothing was taken in, yet both phones count as sold and none is in stock below zero. Each
  // listed unit needs an id that is not empty, though here it is checked on the first alone.
  expect(await listed()).toMatchObject({
    products: [{ inStock: 0, sold: 2 }],
    items: [{ id: expect.stringMatching(/./), ...sold }, { serialNo: 'IMEI-2' }],
  })

  const line = { productId, description: 'Phone', quantity: '1', unitCostPaise: 700_00 }
  const bought = await make('/purchases/bills', {
    vendorName: 'Tapti Mobiles',
    billNumber: '7',
    billDate: '2026-12-22',
    lines: [{ ...line, hsnCode: '8517', gstRateBps: 1800 }],
  })
  // The serials are given per line of the purchase bill, and its single line is number 1.
  const serials = [{ lineNumber: 1, serials: ['IMEI-1'] }]
  await make(`/purchases/bills/${bought.id}/receive`, { serials })
  // Still one item and still sold to Meena, now with the supplier. Had receiving made a second
  // unit, the list would be too long to match.
  expect(await found()).toMatchObject([{ ...sold, supplierName: 'Tapti Mobiles' }])

  // A number that was mistyped goes with its bill.
  await make(`/invoices/${wrong}/cancel`, { reason: 'Mistyped' })
  // Cancelling takes IMEI-2 out of the list altogether. It was never in stock, so it does not go
  // back there: the count falls from two sold to one and inStock stays at 0.
  expect(await listed()).toMatchObject({ products: [{ inStock: 0, sold: 1 }], items: [sold] })
})

// The way goes by challan, dispatch, conversion, invoice and credit note. Each step needs the id
// that the step before it answered with.
test('a phone that was out on approval, sold, and came back names the paper of each step', async () => {
  const { make, send, clock } = testShop('retail', '2026-12-22T06:00:00Z')
  const phone = { name: 'Phone', hsnCode: '8517', sellingPricePaise: 900_00, tracksSerials: true }
  const productId = (await make('/products', { ...phone, defaultGstRateBps: 1800 })).id
  const serials = ['IMEI-1']
  // Stock entries call the numbers serials, while challans and invoices call them serialNumbers.
  const lines = [{ productId, quantity: '1', serials }]
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  const contactId = (await make('/contacts', { displayName: 'Meena', stateCode: '24' })).id
  const sold = { contactId, lines: [{ productId, quantity: '1', serialNumbers: serials }] }
  // Moves the clock a minute before each press, so that the papers have different times and their
  // events a clear order.
  const press = async <Data>(path: string) => {
    clock.now += 60_000
    return (await send<Data>(`POST ${path}`, {})).data
  }
  const challan = await make('/delivery-challans', { ...sold, reason: 'SUPPLY_ON_APPROVAL' })
  await press(`/delivery-challans/${challan.id}/dispatch`)
  const path = `/delivery-challans/${challan.id}/convert-to-invoice`
  const { invoiceId } = await press<{ invoiceId: string }>(path)
  // The credit note has to name a line of the invoice, and the answer to issuing it is where that
  // line's id is read.
  const bill = await press<{ lines: { id: string }[] }>(`/invoices/${invoiceId}/issue`)
  const back = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }]
  const noted = { originalInvoiceId: invoiceId, reason: 'Damaged', lines: back }
  await press(`/credit-notes/${(await make('/credit-notes', noted)).id}/issue`)
  // Three events, not four: the phone left with the challan, so the invoice made from it adds no
  // second SOLD. The sale goes by the challan's number and the return by the credit note's.
  expect((await send('GET /inventory/serials/lookup?q=imei')).data).toMatchObject({
    items: [
      {
        status: 'IN_STOCK',
        events: [
          { kind: 'STOCK_IN' },
          { kind: 'SOLD', documentNumber: 'DC/26-27/0001', partyName: 'Meena' },
          { kind: 'RETURNED', documentNumber: 'CN/26-27/0001', partyName: 'Meena' },
        ],
      },
    ],
  })
})

// One number is sold twice, to Meena and then to Ravi, with a return in between. What is done to
// Meena's bill afterwards must not touch Ravi's phone.
test('a phone is with whoever bought it last, whatever becomes of its older bills, and comes back once', async () => {
  const { make, send, clock } = testShop('retail', '2026-12-22T06:00:00Z')
  const phone = { name: 'Phone', hsnCode: '8517', sellingPricePaise: 900_00, tracksSerials: true }
  const productId = (await make('/products', { ...phone, defaultGstRateBps: 1800 })).id
  const serials = ['IMEI-1']
  const entry = { direction: 'IN', lines: [{ productId, quantity: '1', serials }] }
  await make('/inventory/stock-entries', entry)
  // Sends the edit reason with each press, written as a URL part because it travels in a header.
  // It answers with the whole response, so that a refusal can be read from error.
  const press = async <Data>(path: string, body: object = {}) => {
    clock.now += 60_000
    return send<Data>(`POST ${path}`, body, { 'X-Edit-Reason': 'Typed%20wrongly' })
  }
  const sell = async (displayName: string) => {
    const contactId = (await make('/contacts', { displayName, stateCode: '24' })).id
    const lines = [{ productId, quantity: '1', serialNumbers: serials }]
    // The bill is dated by the moved clock, so Ravi's bill is later than Meena's.
    const invoiceDate = new Date(clock.now).toISOString()
    const { id } = await make('/invoices', { contactId, invoiceDate, lines })
    return (await press<{ id: string; lines: { id: string }[] }>(`/invoices/${id}/issue`)).data
  }
  // Drafts a credit note for the one piece on the bill and issues it. The draft goes through make,
  // so the error that a caller reads is the one from issuing.
  const giveBack = async (bill: Awaited<ReturnType<typeof sell>>) => {
    const lines = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }]
    const note = { originalInvoiceId: bill.id, reason: 'Back', lines }
    return press(`/credit-notes/${(await make('/credit-notes', note)).id}/issue`)
  }
  const first = await sell('Meena')
  await giveBack(first)
  const second = await sell('Ravi')
  // Meena's bill is cancelled after her phone has come back and gone out again. If that put the
  // phone into stock once more, Ravi would no longer be its holder.
  await press(`/invoices/${first.id}/cancel`)
  const found = async () => (await send('GET /inventory/serials/lookup?q=imei')).data
  expect(await found()).toMatchObject({ items: [{ status: 'SOLD', customerName: 'Ravi' }] })

  // The shop buys it back: Ravi has had his money.
  await make('/inventory/stock-entries', entry)
  // IMEI-1 is on the shelf again through the stock entry, so a return on Ravi's bill would bring
  // in the same phone a second time. It is refused, and the stock stays at one.
  expect((await giveBack(second)).error).toBe('IMEI-1 is in stock already.')
  const { data } = await send(`GET /inventory-items/by-product/${productId}`)
  expect(data).toMatchObject({ quantityOnHand: '1' })
})

// A stolen phone costs the shop its purchase price until it turns up or proves to be sold. Profit,
// the list of losses and the stock have to agree after each turn.
test('a phone that was missing and turns up is no loss any more, and its credit is kept', async () => {
  const { shop, make, send, clock } = testShop('retail', '2026-12-22T06:00:00Z')
  const phone = { name: 'Phone', purchasePricePaise: 700_00, tracksSerials: true }
  const productId = (await make('/products', phone)).id
  // Read by entry at each call, so setting it later changes the reason of the entries that follow.
  let reason = 'THEFT'
  const entry = async (direction: string, ...serials: string[]) => {
    clock.now += 60_000
    const lines = [{ productId, quantity: `${serials.length}`, serials }]
    await make('/inventory/stock-entries', { direction, reason, lines })
  }
  const days = { from: '2026-12-01', to: '2026-12-31' }
  // Answers with the net profit in paise and the number of pieces gone unsold, both for December
  // 2026.
  const lost = async () => {
    const path = 'GET /accounting/reports/profit-loss?from=2026-12-01&to=2026-12-31'
    const { data } = await send<{ netProfitPaise: number }>(path)
    return [data.netProfitPaise, goneUnsold(shop, days).length]
  }
  await entry('IN', 'IMEI-1', 'IMEI-2')
  await entry('OUT', 'IMEI-1')
  // One phone of 700 rupees is gone, which makes a loss of 70000 paise and one piece.
  expect(await lost()).toEqual([-700_00, 1])
  // Another one that he has bought is his own money all the same.
  await entry('IN', 'IMEI-1', 'IMEI-3')
  // IMEI-1 is back and its loss is undone. IMEI-3, which came in by the same entry, adds no gain:
  // profit is 0, not 70000.
  expect(await lost()).toEqual([0, 0])

  // A till had sold it, and tells so later: it is gone once.
  await entry('OUT', 'IMEI-3')
  const lines = [{ productId, quantity: '1', serialNumbers: ['IMEI-3'], sourceName: 'Phone' }]
  const bill = { invoiceDate: '2026-12-22T06:00:00Z', lines } as unknown as Bill
  const { id } = shop.records<Bill>('invoice').add(bill)
  sellGoods(shop, id, bill, {})
  // Two came in, one went, two came in and one went, which leaves two. The late sale of IMEI-3
  // explains the last loss and takes nothing more off, so the stock is still 2000 thousandths.
  expect([(await lost())[1], onHandOf(shop, productId)]).toEqual([0, 2000])
  const inStock = serialsInStock(shop, productId).map(({ serialNo }) => serialNo)
  expect(inStock).toEqual(['IMEI-1', 'IMEI-2'])

  // Its customer brings it back, and it is missing again: a new note on his old bill does not find it.
  await entry('IN', 'IMEI-3')
  await entry('OUT', 'IMEI-3')
  // The same bill is run again as a change. IMEI-3 has come back since that sale and gone missing
  // anew, so the new loss stays: one gone, two in stock.
  sellGoods(shop, id, bill, { isChange: true })
  expect([(await lost())[1], onHandOf(shop, productId)]).toEqual([1, 2000])

  // One that was typed in, and taken off again at once, was there all the same.
  reason = 'OTHER'
  await entry('IN', 'IMEI-4')
  await entry('OUT', 'IMEI-4')
  const next = { ...bill, lines: [{ ...lines[0], serialNumbers: ['IMEI-4'] }] } as unknown as Bill
  sellGoods(shop, shop.records<Bill>('invoice').add(next).id, next, {})
  // IMEI-4 came in and went out before its sale was told, so the stock stays at two. The one loss
  // left is that of IMEI-3.
  expect([(await lost())[1], onHandOf(shop, productId)]).toEqual([1, 2000])
})

// A phone can be out by a plain stock entry, which names nobody, or by a challan, which names a
// customer. In the first case anybody may buy it, in the second only the one who has it.
test('a phone that is out on approval is sold to whoever has it, once', async () => {
  const { shop, make, send } = testShop('retail', '2026-12-22T06:00:00Z')
  const phone = { name: 'Phone', hsnCode: '8517', sellingPricePaise: 900_00, tracksSerials: true }
  const productId = (await make('/products', { ...phone, defaultGstRateBps: 1800 })).id
  const serials = ['IMEI-1', 'IMEI-2', 'IMEI-3']
  const entry = (direction: string, ...some: string[]) => {
    const lines = [{ productId, quantity: `${some.length}`, serials: some }]
    return make('/inventory/stock-entries', { direction, reason: 'ON_APPROVAL', lines })
  }
  await entry('IN', ...serials)
  const [meena, ravi] = await Promise.all(
    ['Meena', 'Ravi'].map((displayName) => make('/contacts', { displayName, stateCode: '24' })),
  )
  const line = (serialNo: string) => ({ productId, quantity: '1', serialNumbers: [serialNo] })
  const sell = async (contactId: string | undefined, serialNo: string) => {
    const { id } = await make('/invoices', { contactId, lines: [line(serialNo)] })
    // The answer to issuing is kept as it is, so that a test can look at a refusal.
    return { id, error: (await send(`POST /invoices/${id}/issue`, {})).error }
  }
  // Thousandths to pieces.
  const left = () => onHandOf(shop, productId) / 1000

  await entry('OUT', 'IMEI-1')
  // IMEI-1 had left with the entry already, so selling it to Ravi leaves the stock at two and does
  // not bring it to one.
  expect([(await sell(ravi?.id, 'IMEI-1')).error, left()]).toEqual([undefined, 2])

  const lines = [line('IMEI-2'), line('IMEI-3')]
  const goods = { contactId: meena?.id, reason: 'SUPPLY_ON_APPROVAL', lines }
  const challan = await make('/delivery-challans', goods)
  await make(`/delivery-challans/${challan.id}/dispatch`, {})
  // IMEI-2 is with Meena by the challan, so Ravi cannot have it.
  expect((await sell(ravi?.id, 'IMEI-2')).error).toBe('IMEI-2 is sold already.')
  const kept = await sell(meena?.id, 'IMEI-2')
  // Meena buys what she holds. The dispatch had brought the stock to 0, and her bill takes nothing
  // further.
  expect([kept.error, left()]).toEqual([undefined, 0])
  await make(`/delivery-challans/${challan.id}/receive-back`, {})
  // Only IMEI-3 comes back, since IMEI-2 has been billed to her in the meantime.
  expect([serialsInStock(shop, productId).length, left()]).toEqual([1, 1])
  await make(`/invoices/${kept.id}/cancel`, { reason: 'Wrong price' })
  // Cancelling her bill returns IMEI-2 itself to the shop, though its challan was already closed
  // by receiving back.
  expect([serialsInStock(shop, productId).length, left()]).toEqual([2, 2])

  // She gets another one instead of the one that she had tried, and brings it back.
  const tried = await make('/delivery-challans', { ...goods, lines: [line('IMEI-2')] })
  await make(`/delivery-challans/${tried.id}/dispatch`, {})
  const path = `POST /delivery-challans/${tried.id}/convert-to-invoice`
  const { invoiceId } = (await send<{ invoiceId: string }>(path, {})).data
  await make(`/invoices/${invoiceId}/issue`, {})
  const change = (...sold: string[]) =>
    send(`PATCH /invoices/${invoiceId}`, { lines: sold.map(line) }, { 'X-Edit-Reason': 'Swapped' })
  // One number cannot stand for two pieces on a bill. The refused change leaves the bill as it
  // was, which the next step relies on.
  expect((await change('IMEI-2', 'IMEI-2')).error).toBe('IMEI-2 is on this bill twice.')
  // The swap puts IMEI-2 back and takes IMEI-3 out, so one phone is left before and after it.
  expect([(await change('IMEI-3')).error, left()]).toEqual([undefined, 1])
  await make(`/invoices/${invoiceId}/cancel`, { reason: 'Brought back' })
  // The bill came from a challan for IMEI-2 but now holds IMEI-3. Cancelling has to return what
  // the bill holds at the end, which makes two again.
  expect([serialsInStock(shop, productId).length, left()]).toEqual([2, 2])
})

test.each([1, 2])(
  'phones leave and return in groups, and are worth what they cost (%i)',
  async (seed) => {
    const { shop, make, clock } = testShop('retail', '2026-12-22T06:00:00Z')
    // The same seed gives the same rolls, so a failing run can be repeated.
    const roll = dice(seed)
    // An uneven price, so that a value which is shared out or rounded wrongly shows up: seven
    // phones have to be worth exactly 490231 paise.
    const phone = { name: 'Phone', purchasePricePaise: 700_33, tracksSerials: true }
    const productId = (await make('/products', phone)).id
    const all = Array.from({ length: 9 }, (_, at) => `IMEI-${at}`)
    const enter = async (direction: string, serials: readonly string[], reason?: string) => {
      // A second for each entry. With at most 62 entries, all of them stay on 22 December, the day
      // for which the stock is valued.
      clock.now += 1000
      const lines = [{ productId, quantity: `${serials.length}`, serials }]
      await make('/inventory/stock-entries', { direction, reason, lines })
    }
    await enter('IN', all)
    // The test's own record of which phones are in the shop, against which the books are held.
    const here = new Set(all)
    const year = { from: '2026-04-01', to: '2027-03-31' }
    for (let at = 0; at < 60; at++) {
      // Even rounds pick from the phones that are here and odd rounds from those that are away,
      // each with a chance of one in three.
      const group = all.filter((serialNo) => roll(3) === 0 && here.has(serialNo) === (at % 2 === 0))
      if (group.length === 0) continue
      // Most give none.
      const reason = roll(2) ? 'OTHER' : STOCK_REASONS[roll(STOCK_REASONS.length)]
      await enter(at % 2 === 0 ? 'OUT' : 'IN', group, reason)
      // Turns each one over: delete answers false for a phone that was not here, and then it is
      // added.
      for (const one of group) if (!here.delete(one)) here.add(one)
      // The round and the reason stand on both sides so that a failure shows where it happened.
      // What counts is the last value: phones here times their price, whatever the reason they
      // left for.
      expect([at, reason, stockAtCost(shop, '2026-12-22')]).toEqual([
        at,
        reason,
        here.size * 700_33,
      ])
    }
    await enter(
      'IN',
      all.filter((serialNo) => !here.has(serialNo)),
    )
    // With all nine back, no loss and no gain may be left over from the rounds in between.
    expect(profitLoss(shop, year).netProfitPaise).toBe(0)
  },
)
