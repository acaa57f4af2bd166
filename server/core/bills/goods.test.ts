/*
 * Runs sales against a demo shop through its HTTP routes and checks what happens to stock,
 * batches, serial numbers, prices and line ids when a bill is issued, changed, credited or
 * cancelled. Each case opens a shop of its own with one buyer, adds items and stock, and then
 * reads back the bill, the stock moves or what is left of each batch. Steps within a case build on
 * each other: a sale that is refused leaves its goods for the next one, so neither the order nor
 * the quantities can be changed singly. Some steps reach past the routes into the shop's records,
 * to set up a state directly.
 */
import { expect, test } from 'vitest'
import { ratioFactor } from '#/billing/packUnits'
import type { NotificationPage } from '#/settings/account/alerts/client'
import { businessOf } from '../business/business'
import { testShop } from '../../demo/testShop'
import type { Saved } from '../../frame/records'
import { financialYears } from '../books/closedYears'
import { products } from '../items/items'
import type { Bill } from './bills'

/**
 * It is half past eleven in the morning in India. Expiry dates and the closed year below are
 * chosen around this day: a batch dated 2026-12-21 has just expired, and the day falls in the year
 * 2026-27.
 */
const DAY = '2026-12-22T06:00:00.000Z'
/**
 * Goes with changes to issued bills and with the cancelling of one. The words are percent-encoded,
 * as a header is no place for free text.
 */
const REASON = { 'X-Edit-Reason': 'Typed%20wrongly' }

/**
 * The helpers it gives share one server and one buyer, so what one call sells is missing for the
 * next. Items cost 100 rupees with 5% GST on top unless a case says otherwise: one piece comes to
 * 105 rupees.
 */
async function open() {
  const server = testShop('retail')
  const { make, send } = server
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const item = async (name: string, more: object = {}) =>
    (
      await make('/products', {
        name,
        hsnCode: '3004',
        sellingPricePaise: 100_00,
        defaultGstRateBps: 500,
        ...more,
      })
    ).id
  // The header is spread last, so a case can replace the day or the buyer as well as add charges.
  const draft = async (lines: object[], header: object = {}) =>
    (await make('/invoices', { contactId, invoiceDate: DAY, lines, ...header })).id
  /** The bill, or the code of what was refused. */
  const sell = async (lines: object[], header?: object) => {
    // A refused issue still leaves its draft behind, and does not throw: the caller must look at
    // the code. An undefined code is how the cases below tell that a sale went through.
    const id = await draft(lines, header)
    const { data, details } = await send<Saved<Bill>>(`POST /invoices/${id}/issue`, {})
    return { id, bill: data, code: details?.code }
  }
  const change = (id: string, body: object) =>
    send<Saved<Bill>>(`PATCH /invoices/${id}`, body, REASON)
  const moves = async (productId: string) => {
    const { data } = await send<{ items: { type: string; quantityDelta: string }[] }>(
      `GET /stock-movements?productId=${productId}`,
    )
    // The route answers with the newest move first; turned round, the list reads in the order in
    // which things happened.
    return data.items.map(({ type, quantityDelta }) => `${type} ${quantityDelta}`).toReversed()
  }
  // Each batch starts with ten pieces, the number from which the stock figures below are counted.
  const bring = (productId: string, batchNo: string, expDate: string) =>
    make('/stock-movements', {
      productId,
      type: 'OPENING',
      quantityDelta: '10',
      batchNo,
      expDate,
    })
  // Batches come with the earliest expiry first, whenever they were brought in, and those that are
  // empty or expired are listed too. The bare arrays of quantities below rely on that order.
  const batches = async (productId: string) => {
    const { data } = await send<{ items: { batchId: string; quantityInStock: string }[] }>(
      `GET /inventory/batches?productId=${productId}`,
    )
    return data.items
  }
  return { ...server, item, sell, draft, change, moves, bring, batches }
}

test('what was sold is made good by moves of the same kind, and never taken out of the record', async () => {
  const { item, sell, change, moves, send, shop } = await open()
  const soap = await item('Soap')
  const { id, bill } = await sell([{ productId: soap, quantity: '3' }])
  // The price goes up after the sale. An edit that names no price must take it from the sold line,
  // or the total would jump with a mere note.
  products(shop).change(soap, { sellingPricePaise: 999_00 })
  const noted = await change(id, { notes: 'Only a note' })
  expect(noted.data.totalPaise).toBe(bill.totalPaise)
  await change(id, { lines: [{ productId: soap, quantity: '2' }] })
  await send(`POST /invoices/${id}/cancel`, {}, REASON)
  // The note made no move. Going from 3 to 2 gives one piece back and cancelling gives the other
  // two, so -3 + 1 + 2 leaves nothing out.
  expect(await moves(soap)).toEqual(['SALE -3', 'SALE 1', 'SALE 2'])
})

test('lines keep their ids, prices and batches when a bill changes', async () => {
  const { item, sell, change, bring, batches } = await open()
  const syrup = await item('Syrup')
  await bring(syrup, 'A', '2027-03-01')
  await bring(syrup, 'B', '2027-09-01')
  const [a, b] = await batches(syrup)
  const strips = (quantity: string, batchId?: string, more: object = {}) => ({
    productId: syrup,
    quantity,
    batchId,
    ...more,
  })
  const fare = { description: 'Delivery', hsnCode: '996511', quantity: '1', unitPricePaise: 50_00 }
  const { id, bill } = await sell(
    [strips('4', a?.batchId, { discountBps: 1000 }), strips('5', b?.batchId)],
    { additionalCharges: [{ name: 'Packing', amountPaise: 100, gstRateBps: 0 }] },
  )
  const [first, second, packing] = bill.lines
  // Four strips less 10% are 360 rupees, 378 with tax; five are 500, 525 with tax; packing adds 1
  // rupee without tax. Together that is 904 rupees.
  expect(bill.totalPaise).toBe(904_00)

  // The strips of batch A are dropped and a text line is added. The packing charge is not sent, so
  // it is kept from the bill's earlier input.
  const { data } = await change(id, {
    lines: [strips('5', b?.batchId), { ...fare, gstRateBps: 0 }],
  })
  expect(data.lines.map((line) => line.id)).toEqual([second?.id, expect.any(String), packing?.id])
  expect(data.lines[0]).toMatchObject({ batchNo: 'B', lineTotalPaise: 525_00 })
  // The four strips of A are back on the shelf, while B still lacks its five.
  expect((await batches(syrup)).map((batch) => batch.quantityInStock)).toEqual(['10', '5'])

  // The phone's editor sends items and services alone, and leaves out a price that was cleared.
  const { data: last } = await change(id, {
    lines: [strips('1', a?.batchId), strips('5', b?.batchId)],
  })
  // Neither line sent is text, so the kept delivery line is added again by withTexts. Had one text
  // line been sent, the list would have counted as complete.
  expect(last.lines.map((line) => line.sourceName)).toEqual([
    'Syrup',
    'Syrup',
    'Delivery',
    'Packing',
  ])
  expect(last.lines[1]?.id).toBe(second?.id)
  expect(last.lines[2]?.id).toBe(data.lines[1]?.id)
  // Batch A is on the bill again, but its first line went with the edit before. Ids are matched
  // with the bill as it last stood, so this is a new line.
  expect(last.lines[0]?.id).not.toBe(first?.id)
})

test('goods leave the batch that their bill names, and what has expired stays on its shelf', async () => {
  const { item, sell, change, bring, batches, make, send } = await open()
  const syrup = await item('Syrup')
  await bring(syrup, 'EXPIRED', '2026-12-01')
  await bring(syrup, 'A', '2027-03-01')
  await bring(syrup, 'B', '2027-09-01')
  const left = async () => (await batches(syrup)).map((batch) => Number(batch.quantityInStock))
  const { id, bill } = await sell([{ productId: syrup, quantity: '14' }])
  expect(bill.lines[0]).toMatchObject({ batchNo: 'A, B' })
  // Of the 14 pieces, A gives all of its 10 and B the other 4. The expired batch keeps its 10,
  // though it comes first by date.
  expect(await left()).toEqual([10, 0, 6])
  // What comes later and expires sooner was not sold before it came.
  await bring(syrup, 'SHORT', '2027-01-31')
  await change(id, { lines: [{ productId: syrup, quantity: '13' }] })
  // The bill draws first on the batches that it had before: 10 from A and 3 from B, which leaves 7
  // there. SHORT, now second in the list, stays whole although it expires before both.
  expect(await left()).toEqual([10, 10, 0, 7])

  const giveBack = async (quantity: string) => {
    // The line id comes from the bill as first issued. It still fits after the edit, because a
    // changed line keeps its id.
    const lines = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity }]
    const note = await make('/credit-notes', { originalInvoiceId: id, reason: 'Unused', lines })
    await send(`POST /credit-notes/${note.id}/issue`, {})
  }
  await giveBack('4')
  // Returned goods fill the batches that they left, A before B: all four go to A. The next nine
  // are split into 6 for A and 3 for B, which makes both full.
  expect(await left()).toEqual([10, 10, 4, 7])
  await giveBack('9')
  expect(await left()).toEqual([10, 10, 10, 10])

  // Sold before its own purchase was entered: it was of no pack that lay apart by then.
  await sell([{ productId: syrup, quantity: '31' }])
  // SHORT, A and B hold 30 pieces between them. The 31st is booked without a batch rather than
  // taken from the expired one.
  expect(await left()).toEqual([10, 0, 0, 0])
  await bring(syrup, 'C', '2028-01-01')
  // The piece that was sold without a batch is now counted against C, which shows 9 of its 10.
  expect(await left()).toEqual([10, 0, 0, 0, 9])
})

test('all the pieces of a box are the box, though none is a round part of it', async () => {
  const { item, sell, make, moves, send } = await open()
  await send('PUT /business-preferences', { negativeStockPolicy: 'BLOCK' })
  for (const pieces of [6, 12, 24]) {
    // A sixth, a twelfth and a twenty-fourth have no finite decimal form. If the pieces added up
    // to slightly more than one box, BLOCK would refuse the sale; if to less, a crumb of stock
    // would remain.
    const unitRates = [{ unit: 'PCS', factor: ratioFactor(1, pieces), ratePaise: 5_00 }]
    const productId = await item(`Box of ${pieces}`, { unit: 'BOX', unitRates })
    await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '1' })
    const { code } = await sell([{ productId, quantity: `${pieces}`, unit: 'PCS' }])
    // The number of pieces is compared as well, only so that a failure shows which box it was.
    expect([pieces, code, await moves(productId)]).toEqual([
      pieces,
      undefined,
      ['OPENING 1', 'SALE -1'],
    ])
  }
})

test('goods that a customer has paid for at a till are sold, though another till was quicker', async () => {
  const { item, draft, sell, change, make, send, shop } = await open()
  await send('PUT /business-preferences', { negativeStockPolicy: 'BLOCK' })
  const productId = await item('Soap')
  await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '1' })
  const lines = [{ productId, quantity: '1' }]
  // Drafted while the one piece is still there; the next line sells it to somebody else. A draft
  // holds no stock back.
  const id = await draft(lines)
  await sell(lines)
  // Sending soldBy marks a sale that a till has already made, and BLOCK does not stop it. Stock
  // goes below zero, so the ordinary sale that follows is refused.
  const paid = await send(`POST /invoices/${id}/issue`, { soldBy: businessOf(shop) })
  expect(paid.error).toBeUndefined()
  expect((await sell(lines)).code).toBe('NO_STOCK')
  // It may still be put right, as long as it takes no more.
  expect((await change(id, { notes: 'For Asha' })).details?.code).toBeUndefined()
  const more = { lines: [{ productId, quantity: '2' }] }
  expect((await change(id, more)).details?.code).toBe('NO_STOCK')
})

test('a shop that gives up its stock is no longer stopped by it', async () => {
  const { item, sell, send } = await open()
  await send('PUT /business-preferences', { negativeStockPolicy: 'BLOCK' })
  const productId = await item('Soap')
  const sold = async () => (await sell([{ productId, quantity: '1' }])).code
  expect(await sold()).toBe('NO_STOCK')
  // The policy is left on BLOCK throughout: it is the modules being off that lets the same sale
  // pass.
  for (const module of ['purchases', 'inventory']) {
    await send(`PATCH /module-registry/business/${module}`, { isEnabled: false })
  }
  expect(await sold()).toBeUndefined()
})

test('a line of plain text brings its own code and rate', async () => {
  const { make, send, sell } = await open()
  const labour = { description: 'Labour', quantity: '2', unitPricePaise: 100_00 }
  const contactId = (await make('/contacts', { displayName: 'Buyer' })).id
  // Each entry spoils one thing: a blank description, no code, a code of five digits, no rate, a
  // rate of 90%. Promise.all keeps their order, so the codes below line up with them.
  const refusals = await Promise.all(
    [
      { ...labour, description: ' ', hsnCode: '998719', gstRateBps: 1800 },
      { ...labour, gstRateBps: 1800 },
      { ...labour, hsnCode: '99871', gstRateBps: 1800 },
      { ...labour, hsnCode: '998719' },
      { ...labour, hsnCode: '998719', gstRateBps: 9000 },
    ].map(async (line) => {
      const refused = await send('POST /invoices', { contactId, invoiceDate: DAY, lines: [line] })
      return refused.details?.code
    }),
  )
  expect(refusals).toEqual(['NO_TEXT', 'NO_CODE', 'NO_CODE', 'NO_GST_RATE', 'BAD_GST_RATE'])
  const { bill } = await sell([{ ...labour, hsnCode: '998719', gstRateBps: 1800 }])
  // Two at 100 rupees with 18% make 236. The buyer is in the shop's own state, so the 36 rupees of
  // tax are halved into 18 of CGST and as much of SGST.
  expect(bill).toMatchObject({
    totalPaise: 236_00,
    lines: [{ sourceName: 'Labour', hsnCode: '998719', productId: null, cgstPaise: 18_00 }],
  })
})

test('nothing is sold twice, past its date or in a closed year, unless it is printed already', async () => {
  const { item, sell, change, bring, batches, phone, make, shop, draft, send } = await open()
  const mobile = await item('Phone', { hsnCode: '8517', tracksSerials: true })
  // The quantity is taken from the serial numbers, so the two cannot disagree.
  const imei = (...serialNumbers: string[]) => [
    { productId: mobile, quantity: String(serialNumbers.length), serialNumbers },
  ]
  const first = await sell(imei('35-1'))
  expect((await sell(imei('35-1', '35-2'))).code).toBe('SERIAL_SOLD')
  expect((await sell(imei('35-2', '35-2'))).code).toBe('SERIAL_TWICE')
  // Swapping the piece on the first bill frees 35-1, which the next line can then sell. 35-2 was
  // free, as both sales that asked for it were refused.
  expect((await change(first.id, { lines: imei('35-2') })).status).toBe(200)
  expect((await sell(imei('35-1'))).code).toBeUndefined()

  const syrup = await item('Syrup')
  await bring(syrup, 'OLD', '2026-12-21')
  const [old] = await batches(syrup)
  const stale = [{ productId: syrup, quantity: '1' }]
  const refused = await send(`POST /invoices/${await draft(stale)}/issue`, {})
  expect(refused.details?.code).toBe('BATCH_EXPIRED_NO_OVERRIDE')
  expect(refused.error).toContain('EXPIRED batch: Syrup OLD. Provide')
  // An expired batch is sold only when the line picks it and gives a reason.
  const reasoned = { ...stale[0], batchId: old?.batchId, expiredOverrideReason: 'For a test' }
  expect((await sell([reasoned])).code).toBeUndefined()

  const soap = [{ productId: await item('Soap'), quantity: '1' }]
  const sold = await sell(soap)
  // The soap is sold before the year is closed, since the case needs an issued bill inside it.
  // From here on new sales, edits and payments of that year are refused.
  const year = financialYears(shop).add({ label: '2026-27', status: 'CLOSED', closedAt: DAY })
  expect((await sell(soap)).code).toBe('YEAR_CLOSED')
  expect((await change(sold.id, { notes: 'late' })).details?.code).toBe('YEAR_CLOSED')
  const { data: shut } = await send(`GET /invoices/${sold.id}`)
  expect(shut).toMatchObject({
    editLock: { editable: false, reason: expect.stringContaining('2026-27') },
  })
  expect((await send('POST /payments', { source: 'UPI', amountPaise: 100 })).details?.code).toBe(
    'YEAR_CLOSED',
  )

  await make('/devices/register', { deviceId: 'phone-1', platform: 'MOB' })
  // This bill has all three faults at once: expired syrup, a serial number that is already sold,
  // and a day in a closed year. It is accepted because the phone has given it a number offline.
  const printed = await phone('phone-1')<Saved<Bill>>(
    `POST /invoices/${await draft([...stale, ...imei('35-1')])}/issue`,
    { offline: { sequence: 1, number: 'INVM1/26/0001' } },
  )
  // It exists, and so does its money: both count once a year is open.
  const late = { bookedOn: '2027-04-01' }
  // The bill is booked on the first day after the closed year, and the payment below likewise.
  expect(printed.data).toMatchObject({ status: 'ISSUED', ...late })
  const taken = { source: 'UPI', amountPaise: 100, receivedAt: DAY }
  expect(await make('/payments', taken)).toMatchObject(late)
  // Which of the two the customers have, only people can say.
  const { notifications } = (await send<NotificationPage>('GET /notifications')).data
  expect(notifications).toContainEqual(
    expect.objectContaining({
      title: 'One serial number is on two bills',
      body: expect.stringContaining('INVM1/26/0001'),
    }),
  )
  // Meanwhile everything else on them can be put right.
  financialYears(shop).remove(year.id)
  // The year is open again, but the syrup is still expired and the serial number still on two
  // bills. An edit that leaves those lines alone must not be stopped by them.
  expect((await change(printed.data.id, { notes: 'Gift' })).error).toBeUndefined()
})

test('what has expired is not there for the next customer, unless somebody picks it', async () => {
  const { item, sell, draft, bring, batches, send, clock } = await open()
  // Here the item itself has the policy, not the whole shop.
  const syrup = await item('Syrup', { negativeStockPolicy: 'BLOCK' })
  await bring(syrup, 'OLD', '2026-12-21')
  await bring(syrup, 'NEW', '2027-12-31')
  const lines = (quantity: string) => [{ productId: syrup, quantity }]
  // Twenty pieces lie on the shelf, but only the ten that have not expired can be sold unpicked.
  expect((await sell(lines('11'))).code).toBe('NO_STOCK')
  const { data } = await send(`GET /invoices/${await draft(lines('11'))}/billed-already`)
  expect(data).toMatchObject({ short: [{ name: 'Syrup', onHandQuantity: '10' }] })
  const [old] = await batches(syrup)
  const picked = { ...lines('4')[0], batchId: old?.batchId, expiredOverrideReason: 'For a test' }
  // Four picked from the old batch do not help the other line: it still wants 11 where 10 can be
  // sold.
  expect((await sell([picked, ...lines('11')])).code).toBe('NO_STOCK')
  expect((await sell(lines('10'))).code).toBeUndefined()
  expect((await sell([picked])).code).toBeUndefined()

  // A till had seen a new packet a minute ago: its customer has paid and left with one.
  const seller = { tradeName: null, legalName: null, address: null, gstRegisteredOn: null }
  const soldBy = { ...seller, gstin: null, stateCode: '24', registrationType: 'regular' }
  const paid = await send<Bill>(`POST /invoices/${await draft(lines('1'))}/issue`, { soldBy })
  expect(paid.data).toMatchObject({ status: 'ISSUED', lines: [{ batchNo: 'NEW' }] })
  // OLD has lost the four that were picked. NEW stays at 0 and not at -1, though the paid bill
  // names it.
  expect((await batches(syrup)).map(({ quantityInStock }) => quantityInStock)).toEqual(['6', '0'])

  // What came before the till had a signal again is not on its customer's paper, though it expires sooner.
  const drops = await item('Drops')
  await bring(drops, 'A', '2027-09-01')
  const invoiceDate = new Date(clock.now).toISOString()
  const waiting = await draft([{ productId: drops, quantity: '2' }], { invoiceDate })
  clock.now += 60_000
  await bring(drops, 'SOONER', '2027-03-01')
  // The draft and its day are a minute older than the new batch, so only A counts as having been
  // there.
  const late = await send<Bill>(`POST /invoices/${waiting}/issue`, { soldBy })
  expect(late.data.lines).toMatchObject([{ batchNo: 'A' }])
  expect((await batches(drops)).map(({ quantityInStock }) => quantityInStock)).toEqual(['10', '8'])
  // But one that is dated back was sold from the shelf of its own hour.
  const back = await draft([{ productId: drops, quantity: '1' }], { invoiceDate })
  clock.now += 180_000
  const now = { 'X-Recorded-At': new Date(clock.now).toISOString() }
  // The bill has the same day and hour as the one before, but is recorded four minutes after that
  // hour. It therefore draws on the shelf as it is now, where SOONER expires first.
  const dated = await send<Bill>(`POST /invoices/${back}/issue`, { soldBy }, now)
  expect(dated.data.lines).toMatchObject([{ batchNo: 'SOONER' }])
})

test('a phone hears which pieces of a credited bill came back', async () => {
  const { item, sell, send, shop } = await open()
  const productId = await item('Phone', { hsnCode: '8517', tracksSerials: true })
  const { id } = await sell([{ productId, quantity: '2', serialNumbers: ['A1', 'A2'] }])
  const pulled = async () => {
    const { data } = await send<{ changes: { invoices: Saved<Bill>[] } }>('GET /sync/changes')
    return data.changes.invoices.find((bill) => bill.id === id)?.lines[0]
  }
  // Until something is credited the field is missing altogether, which differs from the empty list
  // below: credited, but no piece has come back.
  expect(await pulled()).not.toHaveProperty('returnedSerials')
  // As a credit note books it.
  shop.records<Bill>('invoice').change(id, { creditedPaise: 105_00 })
  expect(await pulled()).toMatchObject({ returnedSerials: [] })
  // A move of plus one piece means that A2 is in the shop again; A1 has none and so stays off the
  // list.
  shop.run(
    `INSERT INTO serial_moves (business_id, product_id, serial_no, pieces, moved_at, document_id)
     VALUES (:business, :productId, 'A2', 1, :at, 'note')`,
    { productId, at: new Date(shop.db.now()).toISOString() },
  )
  expect(await pulled()).toMatchObject({ returnedSerials: ['A2'] })
})
