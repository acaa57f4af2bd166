/*
 * Sends bills through the server's routes and checks their amounts, numbers, stock and refusals.
 * Each test opens a shop of its own, so bill numbers start at 0001 and nothing carries over from
 * another test. Most of them make a draft, issue it under some terms, then read or change it and
 * compare the result with figures worked out by hand. Amounts are in paise, rates in hundredths of
 * a per cent, and quantities travel as decimal strings.
 */
import { expect, test } from 'vitest'
import { millisToQtyString } from '#/billing/units'
import { MOST_PAISE } from '#/billing/mostPaise'
import { WORKED_BILLS } from '#/billing/workedBills'
import { offlineNumberFor, type OfflineLine } from '#/store/numbers/offlineNumber'
import type { Bill } from '../../core/bills/bills'
import { type Business, businessOf } from '../../core/business/business'
import { savePreferences } from '../../core/settings/preferences'
import type { Saved } from '../../frame/records'
import { testShop } from '../../demo/testShop'

/**
 * This is 11:30 in India, so the day is the same there and in UTC, and it lies in the year from
 * April 2026.
 */
const DAY = '2026-12-22T06:00:00.000Z'

async function open() {
  const server = testShop()
  const { make } = server
  // Makes a product at 18 % and returns its id. What is in more is spread last, so it replaces the
  // HSN code, the rate or the price.
  const item = async (name: string, price: number, more: object = {}) =>
    (
      await make('/products', {
        name,
        hsnCode: '3401',
        sellingPricePaise: price,
        defaultGstRateBps: 1800,
        ...more,
      })
    ).id
  const party = (await make('/contacts', { displayName: 'Walk-in customer' })).id
  return { ...server, item, party }
}

/**
 * A worked bill without a total counts as 0 here and therefore stays in.
 */
const PRICED_BY_HAND = WORKED_BILLS.filter(
  ({ lines, bill }) =>
    !lines.some((line) => line.landDeduction) && (bill.totalPaise ?? 0) <= MOST_PAISE,
)

test.each(PRICED_BY_HAND)('the server agrees with pen and paper: $name', async (worked) => {
  const { item, make, send } = await open()
  const invoiceRoundOffEnabled = worked.roundOff === true
  await send('PUT /business-preferences', { invoiceRoundOffEnabled })
  // An even tax is that of a sale within the state.
  const stateCode = worked.evenTax ? '24' : '27'
  const contactId = (await make('/contacts', { displayName: 'Buyer', stateCode })).id
  // The free quantity is what is handed over beyond what is billed: 3000 millis handed over for
  // 2000 billed gives 1 free, and without pieceMillis it is 0. The items are made side by side,
  // but the lines keep the order of the worked bill.
  const lines = await Promise.all(
    worked.lines.map(async (line) => ({
      productId: await item('Item', line.unitPricePaise, {
        hsnCode: line.gstRateSlabs ? '6205' : '1006',
        defaultGstRateBps: line.gstRateBps,
        defaultCessBps: line.cessRateBps,
      }),
      quantity: millisToQtyString(line.qtyMillis),
      freeQuantity: millisToQtyString((line.pieceMillis ?? line.qtyMillis) - line.qtyMillis),
      discountBps: line.discountBps,
      priceIncludesTax: line.priceIncludesTax,
    })),
  )
  const { data } = await send<Saved<Bill>>('POST /invoices', {
    contactId,
    invoiceDate: worked.tcs ? `${worked.tcs.dayIso}T06:00:00.000Z` : DAY,
    lines,
    additionalCharges: worked.charges,
    billDiscountBps: worked.discount?.bps,
    billDiscountPaise: worked.discount?.paise,
    tcsRateBps: worked.tcs?.rateBps,
    tcsSection: worked.tcs?.section,
    reverseCharge: worked.reverseCharge,
  })
  // Charges come back among the lines and are left out, as the worked figures are compared with
  // the goods alone. The line total is without cess, so cess is added before comparing.
  expect(
    data.lines
      .filter((line) => !line.isCharge)
      .map((line) => [
        line.taxableAmountPaise,
        line.cgstPaise + line.sgstPaise + line.igstPaise,
        line.cessPaise,
        line.lineTotalPaise + line.cessPaise,
      ]),
  ).toEqual(worked.each)
  expect([data.taxableAmountPaise, data.totalTaxPaise, data.totalPaise]).toEqual([
    worked.bill.taxablePaise,
    worked.bill.taxPaise,
    worked.bill.totalPaise,
  ])
})

test('each tax stands under its own head, and charges after the goods', async () => {
  const { item, make, send, party } = await open()
  const soap = await item('Soap', 2000)
  const sugar = await item('Sugar', 6000, { unit: 'KGS' })
  // The price holds its tax: 11 800 is 10 000 and 1800. With freight of 5000 and its 900, the
  // taxable amount is 15 000 and the tax 2700; the toll of 2500 is added untaxed, which makes 20
  // 200.
  const tea = await item('Tea', 11_800, { priceIncludesTax: true })
  // 260 000 less ten per cent is 234 000. At 5 % the tax is 11 700, half under each head, and the
  // total 245 700. At the item's own 18 % it would be far more.
  const saree = await item('Saree', 260_000, { hsnCode: '6204' })
  const outside = (await make('/contacts', { displayName: 'Indore Snacks', stateCode: '23' })).id

  // Saves a draft and keeps three rows of its answer: the tax heads, then taxable amount,
  // round-off and total, then the line totals. A line total has its tax in it: 4000 of soap and
  // 720 of tax give 4720.
  const bill = async (contactId: string, lines: object[], more: object = {}) => {
    const body = { contactId, invoiceDate: DAY, lines, ...more }
    const { data } = await send<Saved<Bill>>('POST /invoices', body)
    const { cgstPaise, sgstPaise, igstPaise, taxableAmountPaise, roundOffPaise, totalPaise } = data
    return {
      heads: [cgstPaise, sgstPaise, igstPaise],
      figures: [taxableAmountPaise, roundOffPaise, totalPaise],
      lines: data.lines.map((line) => line.lineTotalPaise),
    }
  }

  // 40 + 30 = 70 rupees; 18 % is 12.60; 82.60 goes up by 40 paise.
  expect(
    await bill(party, [
      { productId: soap, quantity: '2' },
      { productId: sugar, quantity: '0.5' },
    ]),
  ).toEqual({ heads: [630, 630, 0], figures: [7000, 40, 8300], lines: [4720, 3540] })

  // 118 with its tax is 100 and 18. Freight of 50 is taxed too, a toll paid for the buyer is not.
  expect(
    await bill(outside, [{ productId: tea, quantity: '1', priceIncludesTax: true }], {
      additionalCharges: [
        { name: 'Toll', amountPaise: 2500, gstRateBps: 0, pureAgent: true, receiptNo: '7' },
        { name: 'Freight', amountPaise: 5000, gstRateBps: 1800 },
      ],
    }),
  ).toEqual({ heads: [0, 0, 2700], figures: [15_000, 0, 20_200], lines: [11_800, 2500, 5900] })

  // Ten per cent off brings the saree under 2500 rupees, and its rate from 18 % to 5 %.
  expect(
    await bill(party, [{ productId: saree, quantity: '1' }], { billDiscountBps: 1000 }),
  ).toEqual({ heads: [5850, 5850, 0], figures: [234_000, 0, 245_700], lines: [245_700] })
})

test('issuing numbers a bill in its April year, moves its goods, and happens once', async () => {
  const { item, make, send, party } = await open()
  const soap = await item('Soap', 2000)
  // Three are billed and one is free, so each issued bill takes four from the stock. None was ever
  // bought in, so the stock goes below zero.
  const bodyOf = (invoiceDate: string) => ({
    contactId: party,
    invoiceDate,
    lines: [{ productId: soap, quantity: '3', freeQuantity: '1' }],
  })
  const draft = async (invoiceDate: string) => (await make('/invoices', bodyOf(invoiceDate))).id
  // The key tells a repeat from a new try. Under the same key the first answer comes back; under
  // another key the server sees a bill that is issued already and answers 409.
  const issue = (id: string, key: string) =>
    send<Saved<Bill>>(`POST /invoices/${id}/issue`, {}, { 'Idempotency-Key': key })
  const stock = async () =>
    (await send(`GET /inventory-items/by-product/${soap}`)).data.quantityOnHand

  const bill = await draft(DAY)
  const issued = await issue(bill, 'a')
  expect(issued.data).toMatchObject({ status: 'ISSUED', invoiceNumber: 'INV/26-27/0001' })
  expect((await issue(bill, 'a')).data).toEqual(issued.data)
  expect(await issue(bill, 'b')).toMatchObject({ status: 409, details: { code: 'BILL_ISSUED' } })
  // A whole bill is sent here, as a phone does that still takes it for a draft. A change of a few
  // fields would be handled as an edit of the issued bill instead.
  const late = await send(`PATCH /invoices/${bill}`, { ...bodyOf(DAY), notes: 'late' })
  expect(late.details?.code).toBe('BILL_ISSUED')
  expect(await stock()).toBe('-4')

  // One minute before midnight in India, and one after it.
  const march = await issue(await draft('2026-03-31T18:29:00.000Z'), 'c')
  // The instants are 23:59 on 31 March and 00:01 on 1 April in India. The first opens the count of
  // 25-26; the second follows the bill already numbered in 26-27, though its date is earlier.
  const april = await issue(await draft('2026-03-31T18:31:00.000Z'), 'd')
  expect([march.data.invoiceNumber, april.data.invoiceNumber]).toEqual([
    'INV/25-26/0001',
    'INV/26-27/0002',
  ])

  await send(`POST /invoices/${bill}/cancel`, {})
  // Three issued bills took 12, and cancelling one gives its 4 back.
  expect(await stock()).toBe('-8')
  // The cancelled bill keeps its number, so the next one is 0003 and 0001 is not given again.
  expect((await issue(await draft(DAY), 'e')).data.invoiceNumber).toBe('INV/26-27/0003')
})

test('numbers given without a connection are taken in their order, from their own phone only', async () => {
  const { item, join, make, owner, phone, send, party, shop } = await open()
  const soap = await item('Soap', 2000)
  const lines = [{ productId: soap, quantity: '1' }]
  const registered = await send<{ offlineLine: OfflineLine }>('POST /devices/register', {
    deviceId: 'phone-1',
    platform: 'MOB',
  })
  expect(registered.data.offlineLine).toEqual({
    series: 'INVM1',
    numberFormat: '{SERIES}/{YY}/{N:4}',
    fiscalYear: '2026-27',
    nextNumber: 1,
  })
  // Works out the number that a phone prints by itself for a place in its line: place 1 gives
  // INVM1/26/0001.
  const printed = (sequence: number) => {
    const line = { ...registered.data.offlineLine, nextNumber: sequence }
    const given = offlineNumberFor(line, Date.parse(DAY), [])
    return typeof given === 'string' ? given : given.number
  }
  // Each call issues a fresh draft, so a refusal can only come from the number or the phone, not
  // from a bill issued before. Returned is the refusal's details, or else the number. Passing
  // undefined as the number keeps the printed one.
  const issue = async (sequence: number, number = printed(sequence), from = send) => {
    const { id } = await make('/invoices', { contactId: party, invoiceDate: DAY, lines })
    const { data, details } = await from<Saved<Bill>>(`POST /invoices/${id}/issue`, {
      offline: { sequence, number },
    })
    return details ?? data.invoiceNumber
  }

  // A request can call itself any phone; Ravi has signed in on one of his own, and on the owner's.
  owner.signIn('phone-1')
  const ravi = join(shop, 'admin', 'ravi')
  // Both senders name phone-1 in the header, so only the sign-in behind the token differs. Signed
  // in on phone-7 he is refused; signed in on phone-1 he may go on with its line.
  const from = (device: string): typeof send => {
    const { accessToken } = ravi.signIn(device)
    const headers = { Authorization: `Bearer ${accessToken}`, 'X-Device-Id': 'phone-1' }
    return (route, body) => ravi.send(route, body, headers)
  }
  const [ravisOwn, shared] = [from('phone-7'), from('phone-1')]
  // The calls run one after another and lean on those before. 2 is refused while 1 is open, and
  // refusals use up nothing: 2 is still free after three failed tries, and 3 after the one from
  // phone-7.
  expect([
    await issue(2),
    await issue(1),
    await issue(1),
    await issue(2, 'INVM1/26/0009'),
    await issue(2, undefined, phone('phone-2')),
    await issue(2),
    await issue(3, undefined, ravisOwn),
    await issue(3),
    await issue(4, undefined, shared),
  ]).toEqual([
    { code: 'OFFLINE_NUMBER_GAP', expected: 1 },
    'INVM1/26/0001',
    { code: 'OFFLINE_NUMBER_TAKEN' },
    { code: 'OFFLINE_NUMBER_MISMATCH' },
    { code: 'OFFLINE_LINE_NOT_YOURS' },
    'INVM1/26/0002',
    { code: 'OFFLINE_LINE_NOT_YOURS' },
    'INVM1/26/0003',
    'INVM1/26/0004',
  ])
})

test('what bore GST when it was sold bears it also after its item was marked as liquor', async () => {
  const { shop, make, send } = testShop('restaurant', DAY)
  const soda = { name: 'Cider', hsnCode: '2206', sellingPricePaise: 100_00 }
  const { id: productId } = await make('/products', { ...soda, defaultGstRateBps: 1800 })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  await send(`PATCH /businesses/${shop.id}`, { fssaiNumber: '12345678901234' })
  // The terms go into both the draft and the issuing. A rate of 0 spreads nothing into the line,
  // so the sale made as liquor is sent without an HSN code.
  const sell = async (gstRateBps: number, terms: object = {}) => {
    const line = { productId, quantity: '1', gstRateBps, priceIncludesTax: false }
    // A phone sends the code that is on paper.
    const lines = [{ ...line, ...(gstRateBps && { hsnCode: '2206' }) }]
    const { id } = await make('/invoices', { contactId, invoiceDate: DAY, lines, ...terms })
    expect((await send(`POST /invoices/${id}/issue`, terms)).error).toBeUndefined()
    return id
  }
  const totalOf = async (id: string) => (await send<Bill>(`GET /invoices/${id}`)).data.totalPaise
  const { id: before } = await make('/invoices', {
    contactId,
    invoiceDate: DAY,
    lines: [{ productId, quantity: '1', priceIncludesTax: false }],
  })
  await send(`POST /invoices/${before}/issue`, {})
  await send(`PATCH /products/${productId}`, { isLiquor: true, hsnCode: '', defaultGstRateBps: 0 })
  // This sale was made at 18 % but reaches the server after the item became liquor. It must still
  // total 118 rupees, while the next one, sold without GST, totals 100.
  const waited = await sell(1800, { soldBy: businessOf(shop) })
  const after = await sell(0, { soldBy: businessOf(shop) })
  expect([await totalOf(waited), await totalOf(after)]).toEqual([118_00, 100_00])
  for (const [id, totalPaise] of [
    [before, 236_00],
    [waited, 236_00],
    [after, 200_00],
  ] as const) {
    const [line] = (await send<Bill>(`GET /invoices/${id}`)).data.lines
    // Only the quantity changes, and no rate is sent, so the rate has to come from the line as it
    // stood. Two at 100 rupees make 236 where GST was borne and 200 where it was not.
    const lines = [{ id: line?.id, productId, quantity: '2' }]
    expect((await send(`PATCH /invoices/${id}`, { lines })).error).toBeUndefined()
    expect(await totalOf(id)).toBe(totalPaise)
  }
})

test('staff go below the lowest price neither by a price nor by a discount', async () => {
  const { shop, make, send, join } = testShop('kirana', DAY)
  const soap = { name: 'Soap', hsnCode: '3401', defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', {
    ...soap,
    sellingPricePaise: 100_00,
    minSellingPricePaise: 90_00,
  })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  await send('PUT /business-preferences', { belowMinPriceBlockStaff: true })
  const meena = join(shop, 'staff')
  // Makes a bill of two pieces and issues it, as Meena unless another sender is given. The code
  // returned is that of the issuing; it is undefined when the bill went through.
  const sell = async (line: object, more: object = {}, by = meena.send, terms: object = {}) => {
    const lines = [{ productId, quantity: '2', ...line }]
    const body = { contactId, invoiceDate: DAY, lines, ...more }
    const { data } = await by<{ id: string }>('POST /invoices', body)
    return { id: data.id, code: (await by(`POST /invoices/${data.id}/issue`, terms)).details?.code }
  }
  // The lowest price is 90 rupees a piece, and 90 itself is allowed. 20.01 off two pieces leaves
  // 179.99, under the 180 they must bring, and 11 % off leaves 89 each. The owner may sell at 80.
  const codes = [
    await sell({ unitPricePaise: 90_00 }),
    await sell({ unitPricePaise: 89_99 }),
    await sell({ discountPaise: 20_01 }),
    await sell({}, { billDiscountBps: 1100 }),
    await sell({ unitPricePaise: 80_00 }, {}, send),
  ].map(({ code }) => code)
  const refused = 'BELOW_LOWEST_PRICE'
  expect(codes).toEqual([undefined, refused, refused, refused, undefined])
  // At her till a manager has typed the PIN for it, and the customer has paid and left.
  const soldBy = businessOf(shop)
  // Terms that name soldBy mark a sale as paid already, and issuing then passes over the check of
  // the lowest price.
  const paid = await sell({ unitPricePaise: 80_00 }, { soldBy }, meena.send, { soldBy })
  expect(paid.code).toBeUndefined()

  const edit = async (id: string, changes: object) =>
    (await meena.send(`PATCH /invoices/${id}`, changes)).details?.code
  const line = { productId, quantity: '2' }
  const { id } = await sell({})
  expect(await edit(id, { lines: [{ ...line, unitPricePaise: 50_00 }] })).toBe(refused)
  // 100 rupees off the whole bill leaves 50 a piece, so a discount on the bill counts in an edit
  // as a lower price does.
  expect(await edit(id, { billDiscountPaise: 100_00 })).toBe(refused)
  // What the owner sold for less stays, whoever changes the rest of the bill.
  const owners = await sell({ unitPricePaise: 80_00 }, {}, send)
  const { data } = await send<Bill>(`GET /invoices/${owners.id}`)
  const lineId = data.lines[0]?.id
  // The id ties the sent line to the one on the bill. An edit is compared with what stood there
  // before, so 80 rupees may stay, but one paisa less is refused.
  const kept = { ...line, id: lineId, unitPricePaise: 80_00 }
  expect(await edit(owners.id, { notes: 'At the back door', lines: [kept] })).toBeUndefined()
  expect(await edit(owners.id, { lines: [{ ...kept, unitPricePaise: 79_99 }] })).toBe(refused)
})

test('a packet of ₹490 costs that on every way, also where nobody says whether GST is in it', async () => {
  const { item, make, send, party: contactId } = await open()
  const almonds = { hsnCode: '0802', defaultGstRateBps: 500, priceIncludesTax: true }
  const productId = await item('Almonds', 490_00, almonds)
  const cashews = await item('Cashews', 210_00, almonds)
  // The line leaves out priceIncludesTax, so the item's own setting must be used. Were the 5 % put
  // on top, the packet would come to 514.50. The date is left out too, and the bill is then one of
  // now.
  const one = { contactId, lines: [{ productId, quantity: '1' }] }
  const previewed = await send<{ totals: object }>('POST /invoices/preview', one)
  expect(previewed.data.totals).toMatchObject({ totalPaise: 490_00 })
  const quoted = { ...one, kind: 'QUOTATION' }
  expect((await send('POST /estimates', quoted)).data['totalPaise']).toBe(490_00)
  const { id } = await make('/invoices', one)
  const totalWith = async (lines: object[]) =>
    (await send(`PATCH /invoices/${id}`, { lines })).data['totalPaise']
  expect(await totalWith([{ productId, quantity: '2' }])).toBe(980_00)
  await send(`POST /invoices/${id}/issue`, {})
  const more = { productId: cashews, quantity: '1' }
  // The bill is issued by now, so this goes the way of an edit. Twice 490 and the added 210 make
  // 1190, again with no word about GST.
  expect(await totalWith([{ productId, quantity: '2' }, more])).toBe(1_190_00)
})

test('a caterer who turned to hiring out is asked for no food licence any more', async () => {
  const { shop, make, send } = testShop('services')
  const party = (await make('/contacts', { displayName: 'Asha' })).id
  const hall = { name: 'Hall', hsnCode: '9973', sellingPricePaise: 500_00, defaultGstRateBps: 1800 }
  const productId = (await make('/products', hall)).id
  // Makes a new bill each time, as one that went through could not be issued again. It returns the
  // refusal's code, or undefined.
  const issue = async () => {
    const body = { contactId: party, invoiceDate: DAY, lines: [{ productId, quantity: '1' }] }
    const { id } = await make('/invoices', body)
    return (await send(`POST /invoices/${id}/issue`, {})).details?.code
  }
  // Writes the trade straight into the business record and clears the licence number, so the trade
  // alone differs between the two tries.
  const of = (tradeSections: string[]) =>
    shop.records<Business>('business').change(shop.id, { tradeSections, fssaiNumber: null })
  // This switch stays on through both tries. For events it leads to the demand for a licence;
  // after the change to rental it must no longer count.
  savePreferences(shop, { tradePrefs: { 'shop.sellsFood': true } })
  of(['events'])
  expect(await issue()).toBe('FSSAI_MISSING')
  // The switch is gone from the settings, and the phone asks for no licence either.
  of(['rental'])
  expect(await issue()).toBeUndefined()
})
