/*
 * Follows shops that take up GST, give it up or come back to it, and checks that bills, purchases
 * and returns go by the day each thing belongs to. The tests share the pattern of setting the demo
 * clock to a day, joining the shop again and sending requests as a member would. Registration is
 * changed by patching the business, and the effect is read from totals, tax amounts and returns.
 * Since the clock and the shop's records carry over from step to step, the steps within a test
 * cannot be reordered.
 */
import { expect, test } from 'vitest'
import type { ClosePeriodPreview, Gstr1, Gstr3b, GstFiling } from '#/tax/returns/client'
import { bills } from '../../core/bills/bills'
import type { Product } from '../../core/items/items'
import { publishEntries } from '../../core/onlineStore/catalogue'
import { decideOrder, orderFromStore, quoted } from '../../core/onlineStore/orders'
import { type Preferences, preferencesOf } from '../../core/settings/preferences'
import { unsayImportedPrices } from '../../core/older/importedPrices'
import { testShop } from '../../demo/testShop'
import { runClockwork } from '../../frame/clockwork'
import { AREAS } from '../table'

/**
 * The part of an invoice answer that these tests read.
 */
interface Issued {
  totalPaise: number
  cgstPaise: number
  lines: { id: string }[]
}

test('the first returns hold nothing from before the shop was registered, and no price rises on that day', async () => {
  const { shop, database, clock, join, make } = testShop('retail', '2026-03-04T06:00:00Z')
  // Moves the shared clock as well as giving a sender, and the clock stays there. A later plain
  // join therefore works on the day that was named last.
  const on = (day: string) => {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    return join(shop).send
  }
  await on('2026-03-04')(`PATCH /businesses/${shop.id}`, { registrationType: 'unregistered' })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const item = (name: string, rupees: number, more = {}) =>
    make('/products', { name, sellingPricePaise: rupees * 100, defaultGstRateBps: 1800, ...more })
  // Brought in by an earlier version: nobody had said that GST comes on top.
  const kettle = await item('Kettle', 590, { priceIncludesTax: false, hsnCode: '8516' })
  // Takes back the false that was stored for the kettle, so that the shop's own setting decides.
  // Had it stayed, two kettles would cost 1,180 plus 18%, which is 1,392.40 rupees.
  unsayImportedPrices(database)

  const sell = async (day: string, productId: string, quantity: string) => {
    const send = on(day)
    // As a phone tells it.
    const item = (await send<Product>(`GET /products/${productId}`)).data
    const usual = (await send<Preferences>('GET /business-preferences')).data
    // The product's own word comes first, and the shop's usual setting fills in when the product
    // has none.
    const priceIncludesTax = item.priceIncludesTax ?? usual.priceIncludesTaxDefault
    const lines = [{ productId, quantity, priceIncludesTax }]
    const bill = { contactId, invoiceDate: `${day}T06:00:00Z`, lines }
    const { id } = (await send<{ id: string }>('POST /invoices', bill)).data
    expect((await send(`POST /invoices/${id}/issue`, {})).error).toBeUndefined()
    return { id, ...(await send<Issued>(`GET /invoices/${id}`)).data }
  }
  // Sold six days before registration, so it must appear in none of the returns below.
  const basket = await sell('2026-03-04', (await item('Basket', 430)).id, '1')
  const goods = { description: 'Cane', quantity: '1', unitCostPaise: 300_00, gstRateBps: 1200 }
  const supplier = { vendorName: 'Mill', vendorGstin: '24AAACC4175D1Z4' }
  // Bought before registration too: 12% of 300 is 36 rupees of GST that cannot be claimed.
  const bought = await make('/purchases/bills', {
    ...supplier,
    billDate: '2026-03-04',
    lines: [goods],
  })
  await on('2026-03-10')(`PATCH /businesses/${shop.id}`, {
    gstin: '24AAACC1206D1ZM',
    registrationType: 'regular',
    gstRegisteredOn: '2026-03-10',
    pricesIncludeGst: true,
  })
  const kettles = await sell('2026-03-12', kettle.id, '2')
  // 2 × 590 = 1,180 rupees with GST inside: 1,000 for the goods, 90 CGST and 90 SGST. The customer
  // pays what the price tag said before.
  expect(kettles).toMatchObject({ totalPaise: 1_180_00, cgstPaise: 90_00 })

  const send = on('2026-03-15')
  // Takes back the whole basket after registration. The sale bore no GST, so the note must not
  // lower any amount in the returns either.
  const note = {
    originalInvoiceId: basket.id,
    reason: 'Broken',
    lines: [{ originalInvoiceLineId: basket.lines[0]?.id, quantity: '1' }],
  }
  const { id } = (await send<{ id: string }>('POST /credit-notes', note)).data
  expect((await send(`POST /credit-notes/${id}/issue`, {})).error).toBeUndefined()

  const ask = async <Answer>(of: string) =>
    (await join(shop).send<Answer>(`GET /billing-reports/${of}?from=2026-03-01&to=2026-03-31`)).data
  // Whatever sections the return has besides these three land in rest, and all of them have to be
  // empty.
  const { b2cs, hsn, docs, ...rest } = await ask<Gstr1>('gstr-1')
  expect(b2cs).toMatchObject([{ taxablePaise: 1_000_00, taxes: { CGST: 90_00, SGST: 90_00 } }])
  expect(hsn).toMatchObject([{ code: '8516', taxableAmountPaise: 1_000_00 }])
  expect(Object.values(rest).flat()).toEqual([])
  // The basket's invoice is not counted, being from before the registration, but the credit note
  // is, since it was issued after it.
  expect(docs).toMatchObject([
    { documentType: 'invoice', count: 1 },
    { documentType: 'credit-note', count: 1 },
  ])
  // The basket is not an exempt sale and the cane is not blocked credit: what came before the
  // registration is left out rather than listed under another heading.
  expect(await ask<Gstr3b>('gstr-3b')).toMatchObject({
    outwardTaxableSupplies: { taxableAmountPaise: 1_000_00, cgstPaise: 90_00, sgstPaise: 90_00 },
    exemptNilSupplies: { taxableAmountPaise: 0 },
    itcBlocked: { paise: 0 },
  })
  // Part of what the goods cost, and on no reduced rate.
  type Claimed = { itcBlockedClause: string }
  const { data: was } = await send<Claimed>(`GET /purchases/bills/${bought.id}`)
  expect(was.itcBlockedClause).toBe('unregistered')
  const preview = await ask<ClosePeriodPreview>('close-period-preview')
  expect(preview).toMatchObject({ exportReady: true, blockers: [] })

  // Giving GST up again leaves the return that is still owed as it is.
  const owed = await ask<Gstr1>('gstr-1')
  await on('2026-03-20')(`PATCH /businesses/${shop.id}`, { registrationType: 'unregistered' })
  expect(await sell('2026-03-22', kettle.id, '1')).toMatchObject({ cgstPaise: 0 })
  expect(await ask('gstr-1')).toEqual(owed)
  expect(await ask('close-period-preview')).toEqual(preview)

  // What was bought in between still gives its GST back: only the rest is a cost.
  const late = { ...supplier, billDate: '2026-03-14', lines: [goods] }
  await on('2026-03-22')('POST /purchases/bills', late)
  // Nor would any return tell of tax that it owed for a seller now.
  const own = { ...late, billDate: '2026-03-22', reverseCharge: true }
  const refused = await on('2026-03-22')('POST /purchases/bills', own)
  expect(refused.details).toMatchObject({ code: 'NOT_REGISTERED' })
  // This constant hides the imported bills throughout the test, even above this line.
  const { data: bills } = await on('2026-03-22')<{ summary: object }>('GET /purchases/bills')
  // Two bills of 36 rupees GST each make 72. The one of 4 March is a cost, the one of 14 March is
  // not, and the refused one adds nothing.
  expect(bills.summary).toMatchObject({ inputGstPaise: 72_00, costGstPaise: 36_00 })

  // Begun anew later on, with another number, GST still asks for the returns of the first time under the first one.
  await on('2026-04-15')(`PATCH /businesses/${shop.id}`, {
    gstin: '24AAACC1206D2ZL',
    registrationType: 'regular',
    gstRegisteredOn: '2026-04-15',
  })
  expect(await ask('gstr-1')).toEqual(owed)
  const owing = async () =>
    (await join(shop).send<{ filings: GstFiling[] }>('GET /gst-returns')).data.filings
  // The list must hold exactly these two, so coming back adds no return for the time in between.
  expect(await owing()).toMatchObject([{ id: 'GSTR1-032026' }, { id: 'GSTR3B-032026' }])
  const file = 'GET /billing-reports/gstr-1-export?period=032026'
  // The shop's number ends in 2ZL by now, but the export for March bears the one that was valid in
  // March.
  expect((await join(shop).send(file)).data).toMatchObject({ gstin: '24AAACC1206D1ZM' })
  // And it does once GST is given up a second time.
  await on('2026-04-25')(`PATCH /businesses/${shop.id}`, { registrationType: 'unregistered' })
  expect(await owing()).toMatchObject([{ id: 'GSTR1-032026' }, { id: 'GSTR3B-032026' }])
})

test('a sale that is typed late bears the GST of its day, whether the shop has given that up or come back to it', async () => {
  const { shop, clock, join, make } = testShop('retail', '2026-03-04T06:00:00Z')
  const on = (day: string) => {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    return join(shop).send
  }
  // The day is when the change is sent, and it counts as the start or end unless gstRegisteredOn
  // names another.
  const register = (day: string, registrationType: string, more: object = {}) =>
    on(day)(`PATCH /businesses/${shop.id}`, { registrationType, ...more })
  const gstin = '24AAACC1206D1ZM'
  await register('2026-03-04', 'regular', { gstin, gstRegisteredOn: '2019-04-01' })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const kettle = { name: 'Kettle', hsnCode: '8516', sellingPricePaise: 100_00 }
  const { id: productId } = await make('/products', { ...kettle, defaultGstRateBps: 1800 })
  // Types a bill on one day that is dated another, and gives its total in rupees with the GSTIN
  // printed for the seller. The price is 100 without tax, so 118 means that GST was added and 100
  // that it was not.
  const sold = async (today: string, day: string) => {
    const send = on(today)
    const lines = [{ productId, quantity: '1', priceIncludesTax: false }]
    const bill = { contactId, invoiceDate: `${day}T06:00:00Z`, lines }
    const { id } = (await send<{ id: string }>('POST /invoices', bill)).data
    expect((await send(`POST /invoices/${id}/issue`, {})).error).toBeUndefined()
    const { totalPaise, sellerSnapshot } = bills(shop).get(id)
    return [totalPaise / 100, sellerSnapshot['gstin']]
  }
  await register('2026-03-20', 'unregistered')
  // The day on which GST is given up is already the first without it: the 19th still bears tax and
  // the 20th does not, nor does that bill name a GSTIN.
  expect(await sold('2026-03-20', '2026-03-19')).toEqual([118, gstin])
  expect(await sold('2026-03-20', '2026-03-20')).toEqual([100, null])
  // That was a slip, and nothing came of it.
  await register('2026-03-20', 'regular')
  // Coming back on the same day leaves no gap, so the 20th bears GST once more.
  expect(await sold('2026-03-21', '2026-03-20')).toEqual([118, gstin])

  await register('2026-03-22', 'unregistered')
  await register('2026-06-10', 'regular')
  // One day from before the registration of 2019, and then both edges of the gap: 21 March is the
  // last day with GST, 22 March and 9 June lie inside the gap, and 10 June is the first day after
  // it.
  const days = ['2018-05-05', '2026-03-21', '2026-03-22', '2026-06-09', '2026-06-10']
  const totals = []
  // One after the other, because each call moves the shared clock and the totals are compared in
  // order.
  for (const day of days) totals.push((await sold('2026-06-11', day))[0])
  expect(totals).toEqual([100, 118, 100, 100, 118])
  const march = 'GET /billing-reports/gstr-3b?from=2026-03-01&to=2026-03-31'
  // Three taxed bills of 100 rupees fall in March: those of the 19th, of the 20th typed after
  // coming back, and of the 21st typed in June. 9% of 300 is 27 rupees CGST. The untaxed bills of
  // the 20th and 22nd stay out.
  expect((await join(shop).send<Gstr3b>(march)).data).toMatchObject({
    outwardTaxableSupplies: { taxableAmountPaise: 300_00, cgstPaise: 27_00 },
  })
})

test.each(['unregistered', 'composition'])(
  'what was agreed on before GST began costs the same after it: %s',
  async (before) => {
    const { shop, clock, join, make } = testShop('retail', '2026-03-04T06:00:00Z')
    const register = (as: object) => join(shop).send(`PATCH /businesses/${shop.id}`, as)
    await register({ registrationType: before })
    const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
    // The list price of 400 differs from the 590 agreed on below, so a deal that lost its own
    // price would show in the totals.
    const kettle = { name: 'Kettle', hsnCode: '8516', sellingPricePaise: 400_00 }
    const { id: productId } = await make('/products', { ...kettle, defaultGstRateBps: 1800 })
    // As a phone sends a price that somebody types.
    const lines = [{ productId, quantity: '1', unitPricePaise: 590_00, priceIncludesTax: false }]
    const order = await make('/sales-orders', { contactId, orderDate: '2026-03-04', lines })
    const quotation = await make('/estimates', { contactId, estimateDate: '2026-03-04', lines })
    const monthly = { contactId, name: 'Rent', cycle: 'MONTHLY', nextRunAt: '2026-03-15' }
    // Due on 15 March, after GST has begun, though its lines were written before. The clockwork
    // further down makes the bill.
    await make('/recurring/plans', { ...monthly, invoiceTemplate: { lines } })
    publishEntries(shop, { items: [{ productId, isVisible: true, onlinePricePaise: 590_00 }] })
    const asha = { customerName: 'Asha', customerPhone: '9825010011' }
    const work = { name: 'Repair', sacCode: '998713', sellingPricePaise: 590_00 }
    const { id: serviceItemId } = await make('/service-items', { ...work, defaultGstRateBps: 1800 })
    const repair = { contactId, itemName: 'Kettle', problem: 'It leaks' }
    // Names no price, so the job takes the 590 rupees of the service.
    const job = await make('/job-orders', { ...repair, lines: [{ serviceItemId, quantity: '1' }] })
    // No stay is billed in this test; the room is here for the preference that is checked at the
    // end.
    await make('/rooms', { number: '101', serviceItemId, maxGuests: 2 })
    const { id: priceListId } = await make('/price-lists', { name: 'Wholesale' })
    const listed = { productId, pricePaise: 590_00, minQuantity: 1 }
    await make(`/price-lists/${priceListId}/items`, { items: [listed] })
    // The shopper's price is settled when the order is quoted, and it is confirmed while the shop
    // still has no regular registration.
    const online = orderFromStore(shop, 'asked', asha, quoted(shop, new Map([[productId, '1']])))
    decideOrder(shop, online.id, 'confirm')

    clock.now = Date.parse('2026-03-10T06:00:00Z')
    const regular = { gstin: '24AAACC1206D1ZM', registrationType: 'regular' }
    // Its first answer was lost.
    for (const _press of [1, 2]) {
      await register({ ...regular, gstRegisteredOn: '2026-03-10', pricesIncludeGst: true })
    }
    clock.now = Date.parse('2026-03-16T06:00:00Z')
    // Runs what has fallen due by the 16th, which includes the monthly plan, before the other
    // bills are made.
    runClockwork(shop.db, AREAS)
    const { send } = join(shop)
    await send(`POST /sales-orders/${order.id}/convert-to-invoice`, {})
    // A phone sends back what it was told of a quotation that somebody opens.
    const told = await send<{ lines: object[] }>(`GET /estimates/${quotation.id}`)
    // The line was sent with priceIncludesTax false. Now it says true at the same 590 rupees, so
    // sending it back unchanged does not put GST on top.
    expect(told.data.lines).toMatchObject([
      { unitPricePaise: 590_00, inclusivePricePaise: 590_00, priceIncludesTax: true },
    ])
    // The quotation is sent and accepted before it becomes an invoice, so the steps keep this
    // order.
    for (const step of ['send', 'accept', 'convert-to-invoice']) {
      await send(`POST /estimates/${quotation.id}/${step}`, {})
    }
    await send(`POST /sales-orders/store/${online.id}/convert-to-invoice`, {})
    await send(`POST /job-orders/${job.id}/convert-to-invoice`, {})
    // Gives no price on the line, so the 590 must come from the price list and not from the
    // kettle's own 400.
    await send('POST /invoices', { contactId, priceListId, lines: [{ productId, quantity: '1' }] })
    const billed = bills(shop).list()
    // Six bills: from the plan, the sales order, the quotation, the store order, the job and the
    // price list. Each is 590 rupees with 90 of GST inside, which is 500 plus 18%.
    expect(billed.map(({ totalPaise, totalTaxPaise }) => [totalPaise, totalTaxPaise])).toEqual(
      Array.from({ length: 6 }, () => [590_00, 90_00]),
    )
    expect(preferencesOf(shop).tradePrefs).toMatchObject({ 'room.inclusive': true })
  },
)

test('GST that is to begin on a day to come changes nothing before it, nor once it is given up', async () => {
  const { shop, clock, join, make } = testShop('retail', '2026-03-04T06:00:00Z')
  // Also runs the clockwork before joining, so whatever is due by that day, such as a registration
  // that was put ahead, has had its chance to take effect.
  const on = (day: string) => {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    runClockwork(shop.db, AREAS)
    return join(shop).send
  }
  const register = (day: string, as: object) => on(day)(`PATCH /businesses/${shop.id}`, as)
  await register('2026-03-04', { registrationType: 'unregistered' })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const kettle = { name: 'Kettle', hsnCode: '8516', sellingPricePaise: 650_00 }
  const { id: productId } = await make('/products', { ...kettle, defaultGstRateBps: 1800 })
  const { id: priceListId } = await make('/price-lists', { name: 'Wholesale' })
  const listed = { productId, pricePaise: 590_00, minQuantity: 1 }
  await make(`/price-lists/${priceListId}/items`, { items: [listed] })
  // Sends no date and issues nothing: the day comes from the clock, and the draft's amounts are
  // enough. The list price of 590 differs from the kettle's 650, so the total also shows which one
  // was used.
  const paidOn = async (day: string) => {
    const bill = { contactId, priceListId, lines: [{ productId, quantity: '1' }] }
    const { data } = await on(day)<Issued>('POST /invoices', bill)
    return [data.totalPaise, data.cgstPaise]
  }

  const regular = { gstin: '24AAACC1206D1ZM', registrationType: 'regular', pricesIncludeGst: true }
  // Told on 10 March but meant for 1 April. The prices must not be treated as taxed on the day of
  // the telling.
  await register('2026-03-10', { ...regular, gstRegisteredOn: '2026-04-01' })
  expect(await paidOn('2026-03-12')).toEqual([590_00, 0])
  const bought = {
    billDate: '2026-03-12',
    vendorName: 'Mill',
    vendorGstin: '24AAACC4175D1Z4',
    lines: [{ description: 'Cane', quantity: '1', unitCostPaise: 300_00, gstRateBps: 1200 }],
  }
  const { data } = await on('2026-03-12')<object>('POST /purchases/bills', bought)
  // Purchases wait for the first day as well: a bill of 12 March still cannot give its GST back.
  expect(data).toMatchObject({ itcBlockedClause: 'unregistered' })

  // From the first day on, the same 590 rupees hold 500 for the goods and 45 each of CGST and
  // SGST.
  expect(await paidOn('2026-04-01')).toEqual([590_00, 45_00])
  await register('2026-04-05', { registrationType: 'unregistered' })
  // Without GST the customer still pays 590, not 500, and the tax is simply gone from the bill.
  expect(await paidOn('2026-04-06')).toEqual([590_00, 0])
  await register('2026-04-07', { ...regular, gstRegisteredOn: '2026-04-07' })
  // Beginning a second time leaves the price where it was, so the change does not add up over
  // repeated starts.
  expect(await paidOn('2026-04-07')).toEqual([590_00, 45_00])
})

test('a correction adds no GST to what was sold while the certificate was on its way', async () => {
  const { shop, clock, join, make } = testShop('services', '2026-03-04T06:00:00Z')
  const register = (as: object) => join(shop).send(`PATCH /businesses/${shop.id}`, as)
  await register({ registrationType: 'unregistered' })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const work = { description: 'Stitching', hsnCode: '998822', gstRateBps: 1800, quantity: '1' }
  const { id } = await make('/invoices', {
    contactId,
    lines: [{ ...work, unitPricePaise: 500_00 }],
  })
  // Paid in full at once, so tax added later would show as an amount still owed.
  await join(shop).send(`POST /invoices/${id}/issue`, { paidBy: 'CASH' })

  clock.now = Date.parse('2026-03-16T06:00:00Z')
  const regular = { gstin: '24AAACC1206D1ZM', registrationType: 'regular' }
  // Sent on 16 March but reaching back to the 1st, so the sale of the 4th now lies within the
  // registered time.
  await register({ ...regular, gstRegisteredOn: '2026-03-01' })
  // Goes out as a request header, and therefore with its spaces percent-encoded.
  const why = { 'X-Edit-Reason': 'Asked%20for%20it' }
  const corrected = await join(shop).send(`PATCH /invoices/${id}`, { notes: 'Thank you' }, why)
  expect(corrected.error).toBeUndefined()
  // Changing a note works the bill out again, yet it stays a bill of supply for 500 rupees. With
  // 18% on top it would be 590, and 90 would be due from somebody who has already paid.
  expect(bills(shop).get(id)).toMatchObject({
    documentType: 'BILL_OF_SUPPLY',
    totalPaise: 500_00,
    balanceDuePaise: 0,
  })
})
