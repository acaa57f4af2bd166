/*
 * Runs a demo jewellery shop through its server routes and checks that an ornament is priced by
 * its weight: net weight × the selling rate on the board, plus making, plus 3% GST. Each test
 * opens its own shop with openShop, which sets gold 22K at 12,650 rupees a gram and hands back
 * helpers that build lines, issue and edit bills, and turn other documents into bills. Fields
 * ending in Paise are whole paise, while weights and making travel as strings in grams and rupees.
 * The order of calls matters, because the rate on the board when a line is priced decides its
 * total.
 */
import { expect, test } from 'vitest'
import type { MetalStock } from '#/desks/jewellery/rates/client'
import type { ContactLedger } from '#/masters/parties/client'
import type { Bill } from '#server/core/bills/bills'
import { offeredItems } from '#server/core/onlineStore/catalogue'
import { chooseAccess } from '#server/frame/access'
import { testShop } from '#server/demo/testShop'

const START = '2026-12-24T06:00:00Z'
const REASON = { 'X-Edit-Reason': 'Weighed' }
/**
 * At 12,650 a gram this ring costs 8 × (12,650 + 800) = 1,07,600 rupees, or 1,10,828 with 3% GST.
 * Both figures come back in several tests, so a change here moves them all.
 */
const RING = { netWt: '8', makingMode: 'PER_GRAM', making: '800' }
const NO_WEIGHT = 'Type the net weight of "Ring" in grams, like 10.250.'

type Row = Record<string, unknown>

/** A jeweller whose ring has the selling price that its form demands, and who prices it by its weight. */
async function openShop() {
  const server = testShop('jewellery', START)
  const { make, send } = server
  // Takes rupees a gram and sends paise, so 12,650 goes out as 12,65,000. A call names one metal
  // and purity, and the tests count on the others staying as they were: silver keeps its rate
  // while gold is set again after it.
  const setRate = (metal: string, purity: string, rupees: number) =>
    send('PUT /metal-rates', {
      rates: [{ metal, purity, kind: 'SELL', ratePerGramPaise: rupees * 100 }],
      confirmBigChange: true,
    })
  await setRate('GOLD', '22K', 12_650)
  // The selling price of 1 rupee is far from any weighed price, so a total that used it would show
  // at once. `more` is spread before tradeFields: it can change the unit, as for the silver bar,
  // but not the metal or purity.
  const ornament = (name: string, metal: string, purity: string, more: object = {}) =>
    make('/products', {
      name,
      hsnCode: '7113',
      unit: 'PCS',
      defaultGstRateBps: 300,
      sellingPricePaise: 100,
      ...more,
      tradeFields: { metal, purity },
    })
  const ring = await ornament('Ring', 'GOLD', '22K')
  const asha = await make('/contacts', { displayName: 'Asha', billingAddress: { city: 'Anand' } })
  const meena = await make('/contacts', { displayName: 'Meena', billingAddress: { city: 'Anand' } })
  // An explicit {} does not trigger the default, so line({}) is a line without a weight. `more` is
  // spread last and can replace the product, quantity or price.
  const line = (tradeFields: object = RING, more: object = {}): Row => ({
    productId: ring.id,
    quantity: '1',
    tradeFields,
    ...more,
  })
  const billOf = async (id: string) => (await send<Bill>(`GET /invoices/${id}`)).data
  const issued = async (contactId: string, lines: Row[]) => {
    const { id } = await make('/invoices', { contactId, invoiceDate: START, lines })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  /** The issued bill with other lines, or why it cannot be so. */
  const edit = async (id: string, lines: Row[]) => {
    const { error, data } = await send<Bill>(`PATCH /invoices/${id}`, { lines }, REASON)
    return error ?? data
  }
  const toBill = async (path: string) =>
    (await send<{ invoiceId: string }>(`POST ${path}/convert-to-invoice`)).data.invoiceId
  return { ...server, asha, billOf, edit, issued, line, meena, ornament, ring, setRate, toBill }
}

test('an ornament costs its weight wherever the server sets the price', async () => {
  const {
    asha,
    billOf,
    edit,
    issued,
    join,
    line,
    make,
    meena,
    ornament,
    send,
    setRate,
    shop,
    toBill,
  } = await openShop()
  await setRate('SILVER', '999', 180)
  const bar = await ornament('Silver bar', 'SILVER', '999', { unit: 'GMS' })
  const barLine = { productId: bar.id, quantity: '10' }
  // The lock request names no rate, so it takes the one on the board at that moment. Gold is
  // therefore lowered to 12,400 just for the lock and put back afterwards.
  await setRate('GOLD', '22K', 12_400)
  const hold = { metal: 'GOLD', purity: '22K', validTill: '2026-12-31' }
  const lock = await make('/jewellery/rate-locks', { ...hold, contactId: meena.id })
  await setRate('GOLD', '22K', 12_650)

  // Asha pays the board rate: 8 × 13,450 + 3% = 1,10,828. Meena's lock gives 8 × (12,400 + 800) =
  // 1,05,600, which is 1,08,768 with GST.
  for (const [contactId, totalPaise] of [
    [asha.id, 1_10_828_00],
    [meena.id, 1_08_768_00],
  ] as const) {
    const document = { contactId, lines: [line()] }
    expect(await make('/estimates', document)).toMatchObject({ totalPaise })
    const order = await make('/sales-orders', document)
    expect(order).toMatchObject({ totalPaise })

    // The bill is issued with the bar alone, 10 g × 180 + 3% = 1,854, so the edit has to price the
    // added ring itself, for Meena at her locked rate. It is cancelled before the order is
    // converted, and the order must still come to the same total.
    const bill = await issued(contactId, [barLine])
    expect(await edit(bill, [barLine, line()])).toMatchObject({
      totalPaise: totalPaise + 1_854_00,
    })
    await make(`/invoices/${bill}/cancel`, { reason: 'Tried' })

    const invoiceId = await toBill(`/sales-orders/${order.id}`)
    const draft = await billOf(invoiceId)
    expect(draft).toMatchObject({ totalPaise })
    expect(draft.lines[0]?.tradeFields).toMatchObject({ netWt: '8', makingPaise: 6_400_00 })
    await make(`/invoices/${invoiceId}/issue`, {})
  }
  const { items } = (await send<{ items: object[] }>('GET /jewellery/rate-locks')).data
  expect(items).toMatchObject([{ id: lock.id, status: 'USED' }])
  const ravi = join(shop, 'staff')
  // With the scope OWN, a lock that somebody else made stays hidden from Ravi until he may bill
  // any customer. He keeps the same session in both rounds, so a change of access has to count at
  // once.
  for (const [billAnyCustomer, seen] of [
    [false, 0],
    [true, 1],
  ] as const) {
    chooseAccess(shop, ravi.id, { recordScope: 'OWN', billAnyCustomer })
    const own = await ravi.send<{ items: object[] }>('GET /jewellery/rate-locks')
    expect(own.data.items).toHaveLength(seen)
  }
})

test('an ornament without a weight, purity or rate is refused by name', async () => {
  const { asha, edit, issued, line, make, ornament, send, setRate } = await openShop()
  const bill = await issued(asha.id, [line()])
  const lines = [line({})]
  for (const path of ['/estimates', '/sales-orders', '/invoices', '/invoices/preview']) {
    const sent = { contactId: asha.id, invoiceDate: START, lines }
    expect((await send(`POST ${path}`, sent)).error).toBe(NO_WEIGHT)
  }
  expect(await edit(bill, [line(), line({})])).toBe(NO_WEIGHT)
  await setRate('SILVER', '999', 180)
  // The board has silver 999 but not 925, so the coin must be refused rather than priced at the
  // rate of another purity.
  const coin = await ornament('Coin', 'SILVER', '925')
  const chain = await ornament('Chain', 'GOLD', '')
  const refusal = async (productId: string) =>
    (await send('POST /estimates', { contactId: asha.id, lines: [line(RING, { productId })] }))
      .error
  expect(await refusal(coin.id)).toBe(
    `"Coin" has no price: there is no SILVER 925 rate on the board. Set today's rate first.`,
  )
  expect(await refusal(chain.id)).toBe('Type the purity of "Chain", like 22K or 925.')
  // A price that comes with the line needs neither.
  const typed = [line({}, { unitPricePaise: 5_000_00 })]
  expect(await make('/estimates', { contactId: asha.id, lines: typed })).toMatchObject({
    totalPaise: 5_150_00,
  })
})

test('a challan says what its ornaments weigh, and its bill is priced by that', async () => {
  const { asha, billOf, line, make, toBill } = await openShop()
  const goods = { contactId: asha.id, reason: 'SUPPLY_ON_APPROVAL', lines: [line()] }
  // The challan's value is before GST, 8 × 13,450 = 1,07,600. The bill made from it adds the 3%.
  const challan = await make('/delivery-challans', goods)
  expect(challan).toMatchObject({ lines: [{ valuePaise: 1_07_600_00 }] })
  await make(`/delivery-challans/${challan.id}/dispatch`, {})
  expect(await billOf(await toBill(`/delivery-challans/${challan.id}`))).toMatchObject({
    totalPaise: 1_10_828_00,
  })
})

test('a line keeps its price until its ornament is weighed again', async () => {
  const { asha, billOf, issued, line, make, send, setRate, toBill } = await openShop()
  // Both kinds go through the same steps until they are accepted, so `kind` alone decides what
  // happens when the rate rises: the quotation holds its price and the estimate takes the new
  // rate.
  const estimate = async (kind: string) => {
    const { id } = await make('/estimates', { kind, contactId: asha.id, lines: [line()] })
    for (const step of ['send', 'accept']) await make(`/estimates/${id}/${step}`, {})
    return id
  }
  const [quotation, priceToday] = [await estimate('QUOTATION'), await estimate('ESTIMATE')]
  const bill = await issued(asha.id, [line()])
  const { id: draft } = await make('/invoices', {
    contactId: asha.id,
    invoiceDate: START,
    lines: [line()],
  })
  await setRate('GOLD', '22K', 13_000)

  expect(await billOf(await toBill(`/estimates/${quotation}`))).toMatchObject({
    totalPaise: 1_10_828_00,
  })
  // 8 × 13,800 with GST.
  const atToday = 1_13_712_00
  expect(await billOf(await toBill(`/estimates/${priceToday}`))).toMatchObject({
    totalPaise: atToday,
  })

  const heavier = { ...RING, netWt: '10' }
  // The draft and the issued bill must behave alike. Each change sends the full set of lines to
  // the same bill, so it starts from what the change before it left behind.
  for (const id of [draft, bill]) {
    const change = async (lines: object[]) => {
      const { data } = await send<Bill>(`PATCH /invoices/${id}`, { lines }, REASON)
      return data.totalPaise
    }
    const [first] = (await billOf(id)).lines
    const kept = line({ ...first!.tradeFields }, { id: first!.id, unitPricePaise: 1_07_600_00 })
    expect(await change([kept])).toBe(1_10_828_00)
    // The second one has its own weight: 10 × 13,800 with GST.
    expect(await change([kept, line(heavier)])).toBe(1_10_828_00 + 1_42_140_00)
    // A new weight under the same id overrules the old price that is sent with it: 10 × 13,800 =
    // 1,38,000, or 1,42,140 with GST.
    expect(await change([{ ...kept, tradeFields: { ...first!.tradeFields, netWt: '10' } }])).toBe(
      1_42_140_00,
    )
    // Somebody typed another price: nothing tells any more how the first one came about.
    expect(await change([{ ...kept, unitPricePaise: 1_00_000_00 }])).toBe(1_03_000_00)
    expect((await billOf(id)).lines[0]?.tradeFields).not.toHaveProperty('makingPaise')
  }
})

test('a bar is counted in grams, in its stock and in the reports', async () => {
  const { asha, line, make, ornament, ring, send, setRate } = await openShop()
  await setRate('SILVER', '999', 180)
  const bar = await ornament('Silver bar', 'SILVER', '999', { unit: 'GMS' })
  const buy = async (lines: object[]) => {
    const bill = { billDate: '2026-12-24', vendorName: 'Rajesh Bullion', lines }
    const { id } = await make('/purchases/bills', bill)
    await make(`/purchases/bills/${id}/receive`, {})
  }
  const bought = { description: 'Silver bar', gstRateBps: 300, productId: bar.id }
  // Without a net weight the quantity itself is grams, here 800 at 170 a gram. With one, the
  // quantity counts pieces, so the next bill adds 1 × 100 g and the stock comes to 900.
  await buy([{ ...bought, quantity: '800', unitCostPaise: 170_00 }])
  // One piece of 100 g.
  const piece = { netWt: '100', ratePerGram: '170' }
  await buy([{ ...bought, quantity: '1', unitCostPaise: 17_000_00, tradeFields: piece }])
  const onHand = async () => {
    const { items } = (await send<MetalStock>('GET /jewellery/stock-by-metal')).data
    return items.find(({ metal }) => metal === 'SILVER')?.bullionGrams
  }
  expect(await onHand()).toBe('900.000')

  const silver = (quantity: string, fields: object = {}) =>
    line(fields, { productId: bar.id, quantity })
  // 100 g × 180 + 3% = 18,540, and one piece of 50 g comes to 9,270. Together they take 150 g out
  // of the 900.
  for (const [lines, totalPaise] of [
    [[silver('100')], 18_540_00],
    [[silver('1', { netWt: '50' })], 9_270_00],
  ] as const) {
    const bill = { contactId: asha.id, invoiceDate: START, lines }
    const { id } = await make('/invoices', bill)
    expect((await send(`POST /invoices/${id}/issue`, {})).data).toMatchObject({ totalPaise })
  }
  expect(await onHand()).toBe('750.000')

  const gold = { metal: 'GOLD', purity: '22K', netWt: '12.400' }
  // The spread leaves the text "Silver bar" on these lines, so the gold row of the report cannot
  // come from the description. Two bills of 12.400 g make 24.8.
  const ringBought = { ...bought, productId: ring.id, quantity: '1', unitCostPaise: 1_61_140_00 }
  for (let bills = 0; bills < 2; bills += 1) await buy([{ ...ringBought, tradeFields: gold }])
  const rows = async (report: string) =>
    (await send<{ rows: object[] }>(`GET /insights/trade/${report}`)).data.rows
  expect(await rows('jewSoldByMetal')).toMatchObject([{ metal: 'Silver', grams: '150' }])
  expect(await rows('jewBoughtByMetal')).toMatchObject([
    { metal: 'Silver', grams: '900' },
    { metal: 'Gold', grams: '24.8' },
  ])
})

test('old gold that is worth more than the bill is owed to the customer until it is paid out', async () => {
  const { asha, billOf, line, make, send } = await openShop()
  // The line comes to 18,000 + 3% = 18,540 and the old gold is worth 31,500, so 12,960 is left
  // over for the customer.
  const { id } = await make('/invoices', {
    contactId: asha.id,
    invoiceDate: START,
    tradeFields: { oldMetal: 'GOLD', oldPurity: '22K', oldWt: '2.5', oldValuePaise: 31_500_00 },
    lines: [line({}, { unitPricePaise: 18_000_00 })],
  })
  await make(`/invoices/${id}/issue`, {})
  const amountPaise = 18_540_00
  const gold = { source: 'OTHER', reference: 'Exchange', amountPaise, contactId: asha.id }
  const payment = await make('/payments', gold)
  await make(`/payments/${payment.id}/allocate`, { allocations: [{ invoiceId: id, amountPaise }] })
  // Reads the surplus from both the bill and the customer's ledger, and insists that they agree
  // before it returns the figures. A negative closing balance means that the shop owes the
  // customer.
  const told = async () => {
    const khata = await send<ContactLedger>(`GET /contacts/${asha.id}/ledger`)
    const { toCustomerPaise } = (await billOf(id)) as { toCustomerPaise?: number }
    const { closingBalancePaise, advancesHeldPaise, toPayOutPaise } = khata.data
    expect(toPayOutPaise).toBe(toCustomerPaise)
    return [toCustomerPaise, closingBalancePaise, advancesHeldPaise]
  }
  expect(await told()).toEqual([12_960_00, -12_960_00, 12_960_00])
  const { items } = (await send<{ items: { id: string }[] }>('GET /old-items')).data
  await send(`PATCH /old-items/${items[0]?.id}`, { paidOutRs: '12960' })
  expect(await told()).toEqual([0, 0, 0])
})

test('the store asks the price of the day, and offers no ornament without one', async () => {
  const { make, ring, send, shop } = await openShop()
  // The bangle is 916 while the board lists gold only as 22K, and it is still priced from that
  // rate: 10 g × 12,650 = 1,26,500, without making and with GST still to be added.
  const bangle = await make('/products', {
    name: 'Bangle',
    hsnCode: '7113',
    defaultGstRateBps: 300,
    sellingPricePaise: 100,
    tradeFields: { metal: 'GOLD', purity: '916', netWt: '10' },
  })
  const publish = (productId: string) =>
    send('PUT /store/catalogue', { items: [{ productId, isVisible: true }] })
  // The ring's product has a metal and a purity but no weight, so it has no price of the day, and
  // its selling price of 1 rupee does not stand in for one.
  expect((await publish(ring.id)).error).toMatch(/^"Ring" needs a price/)
  await publish(bangle.id)
  expect(offeredItems(shop)).toMatchObject([{ pricePaise: 1_26_500_00, addsGst: true }])
})

test('staff give no more off the making charge than the owner lets them, also on a bill that is changed', async () => {
  const { asha, billOf, edit, issued, join, line, make, send, shop } = await openShop()
  await send('PUT /business-preferences', { jewelStaffMakingDiscMaxBps: 1000 })
  const nitin = join(shop, 'sales')
  const off = (makingDisc: string, more: object = {}) => line({ ...RING, makingDisc }, more)
  const issue = async (makingDisc: string) => {
    const sent = { contactId: asha.id, invoiceDate: START, lines: [off(makingDisc)] }
    return (await nitin.send(`POST /invoices/${(await make('/invoices', sent)).id}/issue`, {}))
      .error
  }
  const refused = 'You may give at most 10% off the making charge.'
  expect([await issue('10'), await issue('10.5')]).toEqual([undefined, refused])

  const bill = await issued(asha.id, [off('25')])
  const [{ id } = { id: '' }] = (await billOf(bill)).lines
  // At 25% Nitin leaves the owner's discount as it was, though it is over his own limit of 10%. At
  // 26% he would be giving more himself, and that is refused.
  const change = async (makingDisc: string) =>
    (await nitin.send(`PATCH /invoices/${bill}`, { lines: [off(makingDisc, { id })] }, REASON))
      .error
  // What the owner gave stays given.
  expect([await change('25'), await change('26')]).toEqual([undefined, refused])
  expect(await edit(bill, [off('40', { id })])).toMatchObject({ status: 'ISSUED' })
})

test('staff sell a light ring for what it weighed, also when the rate rose before its bill came', async () => {
  const { asha, join, line, make, send, setRate, shop } = await openShop()
  const staff = join(shop, 'staff')
  const price = { minSellingPricePaise: 200_000_00 }
  const heavy = await make('/products', {
    name: 'Heavy ring',
    hsnCode: '7113',
    unit: 'PCS',
    defaultGstRateBps: 300,
    ...price,
    tradeFields: { metal: 'GOLD', purity: '22K' },
  })
  await send('PUT /business-preferences', { belowMinPriceBlockStaff: true })
  // The line carries the price at the old rate: 8 × 12,650 = 1,01,200 for the metal and 6,400 for
  // making, 1,07,600 in all. That is below the product's lowest price of 2,00,000 and below
  // today's 8 × 13,700 = 1,09,600, yet staff may issue it, because it is what this ring weighed. A
  // discount of 1% on top is enough to be stopped.
  const weighed = line(
    { ...RING, ratePaise: 1_265_000, metalPaise: 10_120_000, makingPaise: 640_000 },
    { productId: heavy.id, unitPricePaise: 10_760_000 },
  )
  await setRate('GOLD', '22K', 12_900)
  const issue = async (more: object = {}) => {
    const lines = [{ ...weighed, ...more }]
    const body = { contactId: asha.id, invoiceDate: START, lines }
    const { data } = await staff.send<{ id: string }>('POST /invoices', body)
    return (await staff.send(`POST /invoices/${data.id}/issue`, {})).details?.code
  }
  expect([await issue(), await issue({ discountBps: 100 })]).toEqual([
    undefined,
    'BELOW_LOWEST_PRICE',
  ])
})

test('a heavier ring than the one that was ordered costs its own weight, also from a challan', async () => {
  const { asha, billOf, line, make, toBill } = await openShop()
  const contactId = asha.id
  // The price of 1,00,000 was agreed for 8 g. The challan carries 10 g, so its bill must charge 10
  // × 13,450 = 1,34,500 before GST and not pick up the ordered price.
  await make('/sales-orders', { contactId, lines: [line(RING, { unitPricePaise: 1_00_000_00 })] })
  const lines = [line({ ...RING, netWt: '10' })]
  const { id } = await make('/delivery-challans', { contactId, reason: 'LINE_SALE', lines })
  await make(`/delivery-challans/${id}/dispatch`, {})
  const [sold] = (await billOf(await toBill(`/delivery-challans/${id}`))).lines
  expect(sold?.unitPricePaise).toBe(10 * (12_650 + 800) * 100)
})
