/*
 * Tests that a closed year keeps its figures whatever is sent, cancelled or changed afterwards.
 * Each test works through the routes as a shop would, moves the clock by hand past 31 March,
 * closes the year and then reads the reports straight from the core. Late work must either land in
 * the next year or be refused, while tax returns and the customer's ledger keep its own day. The
 * first test draws its work from dice; the others use fixed amounts that can be checked by hand.
 * Money is in paise, so 1_500_00 is 1,500 rupees.
 */
import { expect, test } from 'vitest'
import { type Bill, bills } from '../../core/bills/bills'
import { balancesAt } from '../../core/books/books'
import { closeYear, reopenYear } from '../../core/books/yearEnd'
import { trialBalance } from '../../core/books/trialBalance'
import { contactLedger } from '../../core/figures/contactLedger'
import { stockAtCost } from '../../core/figures/costs'
import { profitOf } from '../../core/figures/profit'
import { balanceSheet, profitLoss } from '../../core/figures/statements'
import { savePreferences } from '../../core/settings/preferences'
import { gstr3bOf } from '../../core/returns/gstr3b'
import { dice } from '../../demo/dice'
import { testShop } from '../../demo/testShop'
import { chooseAccess } from '../../frame/access'
import type { Saved } from '../../frame/records'

/**
 * The same year goes by three names here: these two days, '2026-27' for closeYear and 26 in a
 * printed bill number.
 */
const CLOSED = { from: '2026-04-01', to: '2027-03-31' }

// The dice choose the deeds, their amounts and their days, so each seed is another history of the
// same shop.
test.each([1, 2])('nothing that is done later changes a closed year (%i)', async (seed) => {
  const { shop, clock, join } = testShop('retail', '2027-03-01T06:00:00Z')
  // The items start without stock, so sales must be allowed to take it below zero.
  savePreferences(shop, { negativeStockPolicy: 'ALLOW' })
  const roll = dice(seed)
  // A list that is still empty gives undefined. The route then names no record, and send lets the
  // refusal pass.
  const one = <Thing>(things: readonly Thing[]): Thing => things[roll(things.length)]!
  const done = new Set<string>()
  let deed = ''
  // Refusals are expected, such as cancelling a bill twice, so they do not fail the test but give
  // an empty id. One call that passes is enough to mark the current deed as done.
  const send = async (route: string, body?: object): Promise<{ id: string }> => {
    const { data, error } = await join(shop).send<{ id: string }>(route, body, {
      'X-Edit-Reason': 'Typed%20wrongly',
      'X-Device-Id': 'phone-1',
    })
    if (!error) done.add(deed)
    return data ?? { id: '' }
  }
  const { id: contactId } = await send('POST /contacts', { displayName: 'Asha', stateCode: '24' })
  const items: string[] = []
  // Null leaves an item without a purchase price. The price deed may set one later, also after the
  // closing, and that must not reach back into the closed year.
  for (const purchasePricePaise of [30_00, 40_00, 50_00, null, 125_00, null]) {
    const item = { name: `At ${purchasePricePaise}`, hsnCode: '3924', purchasePricePaise }
    const prices = { sellingPricePaise: 90_00, defaultGstRateBps: 1800 }
    items.push((await send('POST /products', { ...item, ...prices })).id)
  }
  await send('POST /devices/register', { deviceId: 'phone-1', platform: 'MOB' })
  const [sold, bought, sent]: [string[], string[], string[]] = [[], [], []]
  // The last number printed for each year. It is raised before use, so the first bill of the older
  // year is INVM1/26/0001.
  const printed = { '26': 0, '27': 0 }
  // From 0 to 39 whole days back. On 20 April that reaches to 12 March, so late work falls on both
  // sides of the year's end.
  const day = () => new Date(clock.now - roll(40) * 86_400_000).toISOString()
  const goods = () => ({ productId: one(items), quantity: `${1 + roll(9)}` })

  const deeds: Record<string, () => Promise<unknown>> = {
    sell: async () => {
      const { id } = await send('POST /invoices', {
        contactId,
        invoiceDate: day(),
        lines: [goods()],
      })
      await send(`POST /invoices/${id}/issue`, {})
      sold.push(id)
    },
    'send what was printed': async () => {
      const invoiceDate = day()
      const { id } = await send('POST /invoices', { contactId, invoiceDate, lines: [goods()] })
      // Compared as text: 2027-03-31T06:00 sorts before 2027-04, while 2027-04-01T06:00 is longer
      // than that prefix and sorts after it.
      const year = invoiceDate < '2027-04' ? '26' : '27'
      const sequence = ++printed[year]
      const number = `INVM1/${year}/${`${sequence}`.padStart(4, '0')}`
      await send(`POST /invoices/${id}/issue`, { offline: { sequence, number } })
      const bill = await send(`GET /invoices/${id}`)
      // Read back for the total that the server worked out, because the cash that follows is to be
      // the whole of it.
      const { totalPaise: amountPaise } = bill as Saved<Bill>
      const money = { source: 'CASH', amountPaise, contactId, receivedAt: invoiceDate }
      const payment = await send('POST /payments', money)
      // Two times in three the money goes to this bill, otherwise to one made before. The part is
      // 1 to 9,000 paise, so some of the payment may stay unallocated.
      const allocations = [{ invoiceId: one([id, id, one(sold)]), amountPaise: 1 + roll(90_00) }]
      await send(`POST /payments/${payment.id}/allocate`, { allocations })
      sold.push(id)
    },
    buy: async () => {
      const line = { ...goods(), description: 'Goods', unitCostPaise: 1 + roll(90_00) }
      const bill = { billDate: day().slice(0, 10), vendorName: 'Mill', freightPaise: roll(50_00) }
      const lines = [{ ...line, gstRateBps: 1800 }]
      const { id } = await send('POST /purchases/bills', { ...bill, lines })
      // One purchase in three is not received at once, which leaves goods for the deed that takes
      // them in late.
      if (roll(3) > 0) await send(`POST /purchases/bills/${id}/receive`, {})
      bought.push(id)
    },
    'take in late': () => send(`POST /purchases/bills/${one(bought)}/receive`, {}),
    'decide on credit': () =>
      send(`PATCH /purchases/bills/${one(bought)}`, { itcDecision: one(['ALLOW', 'BLOCK']) }),
    // Whether the shop is registered, and since when, bears on tax, so changing it after the
    // closing is one more way in which old figures could shift.
    register: () =>
      send(`PATCH /businesses/${shop.id}`, {
        registrationType: one(['regular', 'unregistered']),
        gstRegisteredOn: day().slice(0, 10),
      }),
    'take back': () => send(`DELETE /purchases/bills/${one(bought)}`),
    cancel: () => send(`POST /invoices/${one(sold)}/cancel`, { reason: 'Wrong' }),
    edit: () => send(`PATCH /invoices/${one(sold)}`, { lines: [goods()] }),
    price: () => send(`PATCH /products/${one(items)}`, { purchasePricePaise: 1 + roll(200_00) }),
    count: () =>
      send('POST /stock-movements', {
        productId: one(items),
        type: one(['ADJUSTMENT', 'OPENING']),
        quantityDelta: `${1 + roll(5)}`,
      }),
    lend: () =>
      send('POST /inventory/stock-entries', {
        direction: one(['IN', 'OUT']),
        reason: 'KARIGAR',
        lines: [goods()],
      }),
    // Its challans feed the two deeds below, which bill the goods or bring them back, perhaps only
    // after the year is closed.
    dispatch: async () => {
      const { id } = await send('POST /delivery-challans', {
        contactId,
        reason: 'LINE_SALE',
        lines: [goods()],
      })
      await send(`POST /delivery-challans/${id}/dispatch`, {})
      sent.push(id)
    },
    'bill what went out': () => send(`POST /delivery-challans/${one(sent)}/convert-to-invoice`, {}),
    'bring back': () => send(`POST /delivery-challans/${one(sent)}/cancel`, { reason: 'Back' }),
  }
  // The reports of the closed year in full, worked out anew at each call. They are compared whole,
  // so a single paisa in one row is enough to fail.
  const told = () => ({
    ...profitLoss(shop, CLOSED),
    sheet: balanceSheet(shop, CLOSED.to),
    trial: trialBalance(shop, CLOSED.to),
    items: profitOf(shop, CLOSED, 'item').rows,
  })
  const work = async (deedsToDo: number) => {
    for (let at = 0; at < deedsToDo; at++) {
      // Moves on by 0 to 11 hours before each deed, so 120 deeds take about four weeks on average
      // and the clock does not run back.
      clock.now += roll(12) * 3_600_000
      deed = one(Object.keys(deeds))
      await deeds[deed]!()
    }
  }
  // Most shops sell before they write down what they bought.
  for (const _bill of items) await deeds['sell']!()
  await work(120)
  clock.now = Date.parse('2027-04-20T06:00:00Z')
  // Taken before closeYear, because closing the year must not itself change what the reports say.
  const open = told()
  closeYear(shop, '2026-27')
  expect(told()).toEqual(open)
  // Here items only gives the count: six printed bills come in right after the closing, before the
  // dice choose freely again.
  for (const _bill of items) await deeds['send what was printed']!()
  await work(120)
  expect(told()).toEqual(open)
  // The end of the next year lies after the last deed, so this sheet takes in the late work as
  // well.
  expect(balanceSheet(shop, '2028-03-31')).toMatchObject({ balanced: true })
  // A deed that is always refused proves nothing.
  expect(Object.keys(deeds).length - done.size).toBeLessThan(2)
  // At least one bill must carry bookedOn. Without one the dice would not have brought about the
  // late bill that this test is for.
  expect(
    bills(shop)
      .list()
      .filter(({ bookedOn }) => bookedOn).length,
  ).toBeGreaterThan(0)
})

/**
 * Not each route answers with lines. They are read only from a bill, for the credit note that
 * names one of them.
 */
interface Made {
  id: string
  lines: { id: string }[]
}

/** A shop in the last days of a year, and what its owner makes on a phone. */
function opened() {
  const server = testShop('retail', '2027-03-20T06:00:00Z')
  const make = async (path: string, body: object): Promise<Made> => {
    const phone = { 'X-Device-Id': 'phone-1' }
    const owner = server.join(server.shop)
    const { data, error } = await owner.send<Made>(`POST ${path}`, body, phone)
    // The path stands on both sides so that a failure shows which call was refused.
    expect([path, error]).toEqual([path, undefined])
    return data
  }
  // This make comes after the spread and so replaces the one from testShop: it sends the phone's
  // id with each call.
  return { ...server, make }
}

test('a bill that a phone sends after its year was closed keeps its day, and is earned in the next year', async () => {
  const { shop, clock, make } = opened()
  await make('/devices/register', { deviceId: 'phone-1', platform: 'MOB' })
  const fan = { name: 'Fan', hsnCode: '8414', defaultGstRateBps: 1800, priceIncludesTax: false }
  const { id: productId } = await make('/products', {
    ...fan,
    sellingPricePaise: 1_500_00,
    purchasePricePaise: 1_000_00,
  })
  await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '10' })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })

  clock.now = Date.parse('2027-04-20T06:00:00Z')
  // The year is closed before the bill arrives, though the bill is dated 28 March and has a number
  // of the old year.
  const { id: yearId } = closeYear(shop, '2026-27')
  const invoiceDate = '2027-03-28T06:00:00Z'
  const lines = [{ productId, quantity: '4' }]
  const { id } = await make('/invoices', { contactId, invoiceDate, lines })
  await make(`/invoices/${id}/issue`, { offline: { sequence: 1, number: 'INVM1/26/0001' } })
  // Four fans at 1,500 are 6,000, and 18% GST adds 1,080, so 7,080 pays the bill in full.
  const paid = { source: 'CASH', amountPaise: 7_080_00, contactId, receivedAt: invoiceDate }
  const payment = await make('/payments', paid)
  const allocations = [{ invoiceId: id, amountPaise: 7_080_00 }]
  await make(`/payments/${payment.id}/allocate`, { allocations })

  const april = { from: '2027-04-01', to: '2027-04-30' }
  // One row for the closed year and one for April: net profit, profit by bill, and stock at cost
  // on the last day.
  const earned = () =>
    [CLOSED, april].map((days) => [
      profitLoss(shop, days).netProfitPaise,
      profitOf(shop, days, 'bill').totals.profitPaise,
      stockAtCost(shop, days.to),
    ])
  // Four fans sold at 1,500 and bought at 1,000 earn 2,000, and the stock falls from ten fans to
  // six, from 10,000 to 6,000. Until the sale is booked, nothing is earned and the ten are still
  // there.
  const [nothing, all] = [
    [0, 0, 10_000_00],
    [2_000_00, 2_000_00, 6_000_00],
  ]
  expect(earned()).toEqual([nothing, all])
  // The tax office and the customer know it by its own day.
  const told = async () => {
    // The span runs on to the end of April, so a bill or payment moved there would show with its
    // wrong date. CGST is half of the 1,080.
    const { lines: khata } = contactLedger(shop, contactId, { from: CLOSED.from, to: april.to })
    const tax = gstr3bOf(shop, { from: '2027-03-01', to: '2027-03-31' }).outwardTaxableSupplies
    return [khata.map(({ date }) => date), tax.cgstPaise]
  }
  expect(await told()).toEqual([['2027-03-28', '2027-03-28'], 540_00])

  // Whoever opens the year again has it there.
  await make(`/financial-year/${yearId}/reopen`, { reason: 'A late bill came' })
  // Now the sale is in the old year. April earns nothing more, but begins and ends with six fans.
  expect(earned()).toEqual([all, [0, 0, 6_000_00]])
  expect(await told()).toEqual([['2027-03-28', '2027-03-28'], 540_00])
  expect(balanceSheet(shop, CLOSED.to)).toMatchObject({ balanced: true })
})

test('goods on a challan are there at the end of a closed year, also when their bill of it comes late', async () => {
  const { shop, clock, join, make } = opened()
  await make('/devices/register', { deviceId: 'phone-1', platform: 'MOB' })
  const fan = { name: 'Fan', hsnCode: '8414', defaultGstRateBps: 0, sellingPricePaise: 1_500_00 }
  const { id: productId } = await make('/products', { ...fan, purchasePricePaise: 1_000_00 })
  await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '10' })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const goods = { contactId, reason: 'LINE_SALE', lines: [{ productId, quantity: '4' }] }
  const challan = `/delivery-challans/${(await make('/delivery-challans', goods)).id}`
  await make(`${challan}/dispatch`, {})
  // Converted while it is still March, so the bill exists before the closing and only its issue
  // comes late.
  const { data } = await join(shop).send<{ invoiceId: string }>(
    `POST ${challan}/convert-to-invoice`,
  )
  clock.now = Date.parse('2027-04-20T06:00:00Z')
  closeYear(shop, '2026-27')
  const offline = { sequence: 1, number: 'INVM1/26/0001' }
  // The phone says when it issued the bill; the server's clock already stands at 20 April.
  const printed = { 'X-Device-Id': 'phone-1', 'X-Made-At': '2027-03-28T06:00:00.000Z' }
  const path = `POST /invoices/${data.invoiceId}/issue`
  expect((await join(shop).send(path, { offline }, printed)).error).toBeUndefined()
  const april = { from: '2027-04-01', to: '2027-04-30' }
  // On 31 March the four fans still count as the shop's own, so stock is 10,000 with no profit.
  // April gets the 2,000 and the fall to 6,000.
  expect(
    [CLOSED, april].map((days) => [
      profitLoss(shop, days).netProfitPaise,
      stockAtCost(shop, days.to),
    ]),
  ).toEqual([
    [0, 10_000_00],
    [2_000_00, 6_000_00],
  ])
})

test('the GST on rent that a phone took ahead stands where its money does, and is in the return of its day', async () => {
  const { shop, clock, join, make } = opened()
  const tent = { name: 'Tent', sacCode: '997329', defaultGstRateBps: 1800, pricePaise: 1_000_00 }
  const { id: serviceItemId } = await make('/service-items', tent)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  await join(shop).send(`PUT /rentals/stock/${serviceItemId}`, { quantity: '5' })
  const days = { outAt: '2027-04-25T10:00:00+05:30', dueBackAt: '2027-04-26T10:00:00+05:30' }
  const lines = [{ serviceItemId, quantity: '1', ratePaise: 1_000_00 }]
  const terms = { contactId, rateBasis: 'DAY', graceHours: 0, ...days }
  const rental = await make('/rentals', { ...terms, lines })
  clock.now = Date.parse('2027-04-20T06:00:00Z')
  closeYear(shop, '2026-27')
  // Taken after the closing, so that a difference later can come only from the advance.
  const closed = trialBalance(shop, CLOSED.to)
  // 118 is 100 of rent and 18 of GST at 18%, and half of that, 9, is CGST.
  const money = { amountPaise: 118_00, source: 'CASH' }
  const taken = { 'X-Made-At': '2027-03-28T06:00:00.000Z' }
  const { error } = await join(shop).send(`POST /rentals/${rental.id}/advance`, money, taken)
  expect(error).toBeUndefined()
  // The books of the closed year do not move, yet the March return below holds the tax: the two go
  // by different days.
  expect(trialBalance(shop, CLOSED.to)).toEqual(closed)
  const march = { from: '2027-03-01', to: '2027-03-31' }
  expect(gstr3bOf(shop, march).outwardTaxableSupplies.cgstPaise).toBe(9_00)
})

test('a second-hand phone that comes back in the next year was sold in the one before', async () => {
  const { shop, clock, make } = opened()
  // The same number goes into the purchase, the sale and the return. It is the link to the 2,000
  // paid, as the product is given no purchase price.
  const imei = '353918057103126'
  const bought = { kind: 'ITEM', description: 'Old phone', identifier: imei, valueRs: '2000' }
  await make('/old-items', bought)
  const phone = { name: 'Used phone', hsnCode: '8517', defaultGstRateBps: 0 }
  const { id: productId } = await make('/products', phone)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const line = { productId, quantity: '1', unitPricePaise: 3_000_00, serialNumbers: [imei] }
  const invoiceDate = '2027-03-20T06:00:00Z'
  const bill = await make('/invoices', { contactId, invoiceDate, lines: [line] })
  await make(`/invoices/${bill.id}/issue`, {})
  clock.now = Date.parse('2027-04-20T06:00:00Z')
  closeYear(shop, '2026-27')
  const back = { originalInvoiceLineId: bill.lines[0]?.id, quantity: '1', serialNumbers: [imei] }
  const note = { originalInvoiceId: bill.id, reason: 'Damaged', lines: [back] }
  await make(`/credit-notes/${(await make('/credit-notes', note)).id}/issue`, {})
  const april = { from: '2027-04-01', to: '2027-04-30' }
  const earned = [CLOSED, april].map((days) => profitLoss(shop, days).netProfitPaise)
  // Sold for 3,000 and bought for 2,000: the 1,000 stays earned in the old year, and the return
  // takes it back in April.
  expect(earned).toEqual([1_000_00, -1_000_00])
})

test('a closed year keeps what it began with: older years are closed with it, and open after it', async () => {
  const { shop, clock, join } = opened()
  clock.now = Date.parse('2028-04-20T06:00:00Z')
  // Gives the code of a refusal, or undefined when the call passes.
  const codeOf = async (path: string, body: object) =>
    (await join(shop).send(`POST ${path}`, body)).details?.['code']
  // Debit and credit are equal, so the entry is not refused for being out of balance.
  const lines = [
    { accountCode: '6000', debitPaise: 100 },
    { accountCode: '1110', creditPaise: 100 },
  ]
  const entry = { entryDate: '2027-03-01', narration: 'Tea', lines }
  const reopen = { reason: 'A late bill came' }
  const before = closeYear(shop, '2026-27')
  const last = closeYear(shop, '2027-28')
  expect(await codeOf(`/financial-year/${before.id}/reopen`, reopen)).toBe('LATER_YEAR_CLOSED')
  // Years are opened from the last one back, since the older is refused while a later one is
  // closed.
  reopenYear(shop, last.id, reopen.reason)
  reopenYear(shop, before.id, reopen.reason)
  // Only the later year is closed again, yet the entry of 1 March 2027 is refused: the older year
  // was closed along with it.
  closeYear(shop, '2027-28')
  expect(await codeOf('/accounting/journal', entry)).toBe('YEAR_CLOSED')
})

test('money of March that is typed in April counts in March, while that year is open', async () => {
  const { make, send, shop, join } = testShop('retail', '2027-04-19T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const work = { description: 'Repair', hsnCode: '998719', gstRateBps: 0, quantity: '1' }
  const bill = await make('/invoices', {
    contactId,
    invoiceDate: '2027-03-28T06:00:00Z',
    lines: [{ ...work, unitPricePaise: 14_750_00 }],
  })
  await make(`/invoices/${bill.id}/issue`, {})
  const supplies = { vendorName: 'Metro', billDate: '2027-03-20', billNumber: 'M1' }
  const row = { description: 'Cloth', quantity: '1', unitCostPaise: 40_000_00, gstRateBps: 0 }
  const bought = await make('/purchases/bills', { ...supplies, lines: [row] })

  // Gives the refusal's code, or else the payment's id, so one helper serves both the calls that
  // pass and those that fail. by lets somebody other than the owner send it.
  const receive = async (receivedOn: string, by = send) => {
    const money = { contactId, source: 'CASH', amountPaise: 5_000_00, receivedOn }
    const { data, details } = await by<{ id: string }>('POST /payments', money)
    return typeof details?.code === 'string' ? details.code : data.id
  }
  const paySupplier = async (paidOn: string) => {
    const money = { mode: 'CASH', amountPaise: 18_000_00, paidOn }
    const path = `POST /purchases/bills/${bought.id}/payments`
    return (await send(path, money)).details?.code
  }
  const paymentId = await receive('2027-03-30')
  const allocations = [{ invoiceId: bill.id, amountPaise: 5_000_00 }]
  await make(`/payments/${paymentId}/allocate`, { allocations })
  expect(await paySupplier('2027-03-29')).toBeUndefined()
  const stood = new Map(
    balancesAt(shop, '2027-03-31').map(({ account, paise }) => [account, paise]),
  )
  // 14,750 billed less 5,000 received leaves 9,750. 40,000 bought less 18,000 paid leaves 22,000,
  // negative because the shop owes it.
  expect([stood.get('receivables'), stood.get('payables')]).toEqual([9_750_00, -22_000_00])

  // Whoever may not refund would have today's cash, and say that it came on another day.
  const cashier = join(shop, 'staff', 'leela')
  chooseAccess(shop, cashier.id, { boxes: ['payments.write'] })
  // The clock stands at 19 April, so this is only yesterday. The owner's payment dated 30 March
  // went through above, so it is the cashier's rights that count.
  expect(await receive('2027-04-18', cashier.send)).toBe('MONEY_RECEIVED')
  expect(await receive('2027-04-21')).toBe('DAY_TO_COME')
  closeYear(shop, '2026-27')
  // The same two calls passed above while the year was open; only the closing lies between.
  expect([await receive('2027-03-30'), await paySupplier('2027-03-29')]).toEqual([
    'YEAR_CLOSED',
    'YEAR_CLOSED',
  ])
})
