/*
 * Checks that the GST on money paid ahead of a bill is owed in the month of the money, and only
 * once, through billing, late applying, cancelling and filing. All tests but the last start from
 * order, which opens a shop with one advance and hands back told. That compares the returns, the
 * books and the tax summary of a month before it gives its figures, so each call is a test of
 * their agreement too. The clock is moved by hand, and work that falls due by itself is done when
 * a test runs the clockwork. Amounts are in paise.
 */
import { expect, test } from 'vitest'
import type { ClosePeriodPreview, TaxSummary } from '#/tax/returns/client'
import type { Bill } from '../../core/bills/bills'
import type { Business } from '../../core/business/business'
import { balancesAt } from '../../core/books/books'
import { balanceSheet } from '../../core/figures/statements'
import { evenOlderAdvances } from '../../core/older/oddPaisa'
import { advances } from '../../core/orders/advances'
import { taxedTwice } from '../../core/orders/moneyForBills'
import { gstr1Of } from '../../core/returns/gstr1'
import { gstr3bOf } from '../../core/returns/gstr3b'
import { bookedTax } from '../../core/returns/monthTax'
import { NOTHING } from '../../core/returns/setOff'
import { prepareFiling, recordFiled } from '../../core/returns/toFile'
import { testShop } from '../../demo/testShop'
import { runClockwork } from '../../frame/clockwork'
import type { Client } from '../../frame/testServer'
import { AREAS } from '../table'

const OCTOBER = { from: '2026-10-01', to: '2026-10-31' }
const NOVEMBER = { from: '2026-11-01', to: '2026-11-30' }

/** A design for 10,000 and its GST is ordered in October, and 5,900 of it are paid at once, or another amount. */
async function order(
  registrationType: Business['registrationType'],
  stateCode: string,
  amountPaise = 5_900_00,
  unitPricePaise = 10_000_00,
) {
  const { make, shop, clock, join } = testShop('services', '2026-10-30T06:00:00Z')
  shop.records<Business>('business').change(shop.id, { registrationType })
  const service = { name: 'Design', sacCode: '998391', defaultGstRateBps: 1800 }
  const serviceItemId = (await make('/service-items', service)).id
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode })).id
  const lines = [{ serviceItemId, quantity: '1', unitPricePaise }]
  const { id } = await make('/sales-orders', { contactId, orderDate: '2026-10-30', lines })
  const send: Client['send'] = (...request) => join(shop).send(...request)
  await send(`POST /sales-orders/${id}/advance`, { amountPaise, source: 'UPI' })
  // Moves the clock and nothing else; what is due by then waits for runClockwork.
  const on = (at: string) => void (clock.now = Date.parse(at))

  /** What the return tells of a month, and how the books stand at the end of it. */
  const told = async (days: typeof OCTOBER) => {
    const { outwardTaxableSupplies: sold } = gstr3bOf(shop, days)
    const { advances, adjusted } = gstr1Of(shop, days)
    // These checks run for every month a test asks about: the balance sheet must balance, the tax
    // booked must match the return head by head, and the summary must come to the same sum.
    expect(balanceSheet(shop, days.to).differencePaise).toBe(0)
    const { owed = NOTHING } = bookedTax(shop, days).get(days.from.slice(0, 7)) ?? {}
    expect([owed.igst, owed.cgst, owed.sgst]).toEqual([
      sold.igstPaise,
      sold.cgstPaise,
      sold.sgstPaise,
    ])
    const range = `from=${days.from}&to=${days.to}`
    const { data } = await send<TaxSummary>(`GET /billing-reports/tax-summary?${range}`)
    expect(data.netTaxPaise).toBe(owed.igst + owed.cgst + owed.sgst)
    // The balance holds everything up to that day and not just the month, so November still
    // contains what October left. What is owed stands there as a minus. Subtracting from 0 turns
    // it round without making a -0, which toEqual tells apart from 0.
    const balance = balancesAt(shop, days.to).find(({ account }) => account === 'gst')
    return {
      taxable: sold.taxableAmountPaise,
      tax: [sold.igstPaise, sold.cgstPaise, sold.sgstPaise],
      waiting: advances.map(({ place, taxablePaise }) => [place, taxablePaise]),
      used: adjusted.map(({ place, taxablePaise }) => [place, taxablePaise]),
      owed: 0 - (balance?.paise ?? 0),
    }
  }
  return { id, contactId, lines, shop, send, on, told }
}

test('a service that is paid before its bill is taxed in the month of the money, and once', async () => {
  const { id, send, on, told } = await order('regular', '24')
  // 5,900 with 18% in it is 5,000 and 900 of tax. Customer and shop are in the same state, so the
  // tax halves into CGST and SGST.
  const october = {
    taxable: 5_000_00,
    tax: [0, 450_00, 450_00],
    waiting: [['24', 5_000_00]],
    used: [],
    owed: 900_00,
  }
  expect(await told(OCTOBER)).toEqual(october)

  on('2026-11-05T06:00:00Z')
  const { data } = await send<{ invoiceId: string }>(`POST /sales-orders/${id}/convert-to-invoice`)
  const { data: bill } = await send<Bill>(`POST /invoices/${data.invoiceId}/issue`, {})
  const warned = async ({ from, to }: typeof OCTOBER) => {
    const path = `/billing-reports/close-period-preview?from=${from}&to=${to}`
    return (await send<ClosePeriodPreview>(`GET ${path}`)).data.warnings
  }
  // The warning belongs to the month of the bill, which bears the whole tax while the advance is
  // not set against it. October has nothing to warn of.
  expect(await warned(OCTOBER)).toEqual([])
  expect(await warned(NOVEMBER)).toEqual([
    `An advance is not applied yet, so its GST is counted twice: ${bill.invoiceNumber}. Open the bill and apply the advance.`,
  ])
  on('2026-12-05T06:00:00Z')
  await send(`POST /sales-orders/${id}/apply-advance`, {})
  expect(await warned(NOVEMBER)).toEqual([])
  expect(await told(OCTOBER)).toEqual(october)
  // The advance was applied in December but counts in November, the month of the bill: 10,000
  // taxable, less the 5,000 taxed in October. The 900 of each month make 1,800 owed.
  expect(await told(NOVEMBER)).toEqual({
    taxable: 5_000_00,
    tax: [0, 450_00, 450_00],
    waiting: [],
    used: [['24', 5_000_00]],
    owed: 1_800_00,
  })

  // Without the bill, the money waits again.
  await send(`POST /invoices/${data.invoiceId}/cancel`, { reason: 'Wrong' })
  // The money came in October, so it is October that shows it as waiting; November has nothing,
  // and the 900 still owed are those of October.
  const nothing = { taxable: 0, tax: [0, 0, 0], waiting: [], used: [] }
  expect(await told(NOVEMBER)).toEqual({ ...nothing, owed: 900_00 })
})

test('who forgets to set an advance against its bill still owes its GST once, from the next day on', async () => {
  const { id, contactId, lines, shop, send, on, told } = await order('regular', '24')
  const minute = () => runClockwork(shop.db, AREAS)
  await send('PUT /messaging/settings', { autoSend: { receipt: ['sms'] } })
  minute()
  on('2026-11-05T06:00:00Z')
  minute()
  const { data } = await send<{ invoiceId: string }>(`POST /sales-orders/${id}/convert-to-invoice`)
  // The bill is for 11,800. The cash covers 5,900 of it, and the other 5,900 stay open because the
  // advance has not been applied.
  await send(`POST /invoices/${data.invoiceId}/issue`, { paidBy: 'CASH' })
  const open = async () =>
    (await send<Bill>(`GET /invoices/${data.invoiceId}`)).data.balanceDuePaise
  // Until then whoever looks at the bill says what it is paid with.
  minute()
  expect(await open()).toBe(5_900_00)
  on('2026-11-06T06:00:00Z')
  minute()
  expect(await open()).toBe(0)
  // Thanked for what they paid with the bill, and not the day after it for what they had paid before.
  const { data: outbox } = await send<{ items: object[] }>('GET /messaging/outbox')
  expect(outbox.items).toHaveLength(1)
  expect(await told(NOVEMBER)).toMatchObject({ used: [['24', 5_000_00]], owed: 1_800_00 })

  // The bill of the 6th waited on a phone until the 9th.
  const { data: next } = await send<{ id: string }>('POST /sales-orders', { contactId, lines })
  await send(`POST /sales-orders/${next.id}/advance`, { amountPaise: 5_900_00, source: 'UPI' })
  const path = `POST /sales-orders/${next.id}/convert-to-invoice`
  const { data: late } = await send<{ invoiceId: string }>(path)
  on('2026-11-09T06:00:00Z')
  minute()
  // The bill is dated by this header, three days before it reaches the server on the 9th. The run
  // on the 10th has to find it all the same: of 11,800 it leaves 5,900, the part that the advance
  // does not cover.
  const madeAt = { 'X-Made-At': '2026-11-06T07:00:00Z' }
  await send(`POST /invoices/${late.invoiceId}/issue`, {}, madeAt)
  on('2026-11-10T06:00:00Z')
  minute()
  const { data: bill } = await send<Bill>(`GET /invoices/${late.invoiceId}`)
  expect([bill.invoiceDate.slice(0, 10), bill.balanceDuePaise]).toEqual(['2026-11-06', 5_900_00])
})

test('of an advance that was too large, the rest is taxed with the next bill from the day after it, and once', async () => {
  // 8,000 are paid for an order of 5,900, so 2,100 are left over. The small bill of 1,500 and 270
  // GST takes 1,770 of that, and 330 stay unused.
  const ordered = await order('regular', '24', 8_000_00, 5_000_00)
  const { id, contactId, lines, shop, send, on, told } = ordered
  const minute = () => runClockwork(shop.db, AREAS)
  minute()
  on('2026-10-31T04:00:00Z')
  minute()
  const { data } = await send<{ invoiceId: string }>(`POST /sales-orders/${id}/convert-to-invoice`)
  const small = [{ ...lines[0], unitPricePaise: 1_500_00 }]
  const { data: next } = await send<{ id: string }>('POST /invoices', { contactId, lines: small })
  // The other bill came first.
  for (const bill of [next.id, data.invoiceId]) await send(`POST /invoices/${bill}/issue`, {})
  on('2026-11-01T04:00:00Z')
  minute()
  const { tax } = await told(OCTOBER)
  // Bills and leftover together bear the GST in 8,000, which is 1,220.34, or 610.17 for each half:
  // 585.00 from the two bills and 25.17 from the 330 still waiting.
  expect(tax).toEqual([0, 610_17, 610_17])
  const { data: paid } = await send<Bill>(`GET /invoices/${next.id}`)
  expect(paid.balanceDuePaise).toBe(0)
})

// A customer of another state bears the 900 as IGST alone. A shop under composition owes no GST on
// the advance, so nothing waits.
test.each([
  ['regular', '27', { taxable: 5_000_00, tax: [900_00, 0, 0], waiting: [['27', 5_000_00]] }],
  ['composition', '24', { taxable: 0, tax: [0, 0, 0], waiting: [] }],
] as const)('%s, a customer of state %s', async (registration, state, expected) => {
  const { told } = await order(registration, state)
  expect(await told(OCTOBER)).toMatchObject(expected)
})

test('what was told with IGST stays in its state when the customer moves here', async () => {
  const { contactId, send, told } = await order('regular', '27')
  // The advance keeps the place it was taken with. Were it worked out again from the contact,
  // October would turn into CGST and SGST.
  await send(`PATCH /contacts/${contactId}`, { stateCode: '24' })
  const october = { tax: [900_00, 0, 0], waiting: [['27', 5_000_00]] }
  expect(await told(OCTOBER)).toMatchObject(october)
})

test('CGST and SGST of an advance are the same, but what a filed return has told stays', async () => {
  const { shop, on, told } = await order('regular', '24', 1_001_00)
  const [advance] = advances(shop).list()
  const { id, voucher } = advance!
  // 1,001 holds 152.69 of GST at 18%, an odd number of paise. Each half is 76.34, and the paisa
  // that cannot be split goes to the taxable amount: 1,001 less 152.68 is 848.32.
  const heads = { cgstPaise: 76_34, sgstPaise: 76_34, igstPaise: 0 }
  expect(voucher).toMatchObject(heads)
  const even = { taxable: 848_32, tax: [0, 76_34, 76_34], waiting: [['24', 848_32]] }
  expect(await told(OCTOBER)).toMatchObject(even)

  // As it was taken by an earlier version, in a month that is open, and in one that was filed with it.
  advances(shop).change(id, { voucher: { ...voucher, cgstPaise: 76_35 } })
  evenOlderAdvances(shop.db)
  expect(advances(shop).get(id).voucher).toMatchObject(heads)
  // Once October is filed with 76.35, evening the halves would make the advance differ from the
  // return. It stays as it is and is marked with hasOddPaisa instead.
  on('2026-11-10T06:00:00Z')
  prepareFiling(shop, 'GSTR3B', '102026')
  recordFiled(shop, 'GSTR3B-102026', 'AA2410260012345')
  advances(shop).change(id, { voucher: { ...voucher, cgstPaise: 76_35 } })
  evenOlderAdvances(shop.db)
  expect(advances(shop).get(id).voucher).toMatchObject({ cgstPaise: 76_35, hasOddPaisa: true })
})

test('what changes an advance after its sales return was filed is told by the next one, once', async () => {
  const { contactId, lines, shop, send, on } = await order('regular', '24')
  const [advance] = advances(shop).list()
  const payment = `/payments/${advance?.paymentId}`
  // Makes and issues a bill of a given day and pays 5,900 of it from the one advance. The status
  // is checked, as a refused allocation would otherwise show only as odd figures later.
  const bill = async (invoiceDate: string) => {
    const { data } = await send<{ id: string }>('POST /invoices', { contactId, invoiceDate, lines })
    await send(`POST /invoices/${data.id}/issue`, {})
    const allocations = [{ invoiceId: data.id, amountPaise: 5_900_00 }]
    expect((await send(`POST ${payment}/allocate`, { allocations })).status).toBe(200)
    return data.id
  }
  const file = (period: string) => {
    prepareFiling(shop, 'GSTR1', period)
    recordFiled(shop, `GSTR1-${period}`, 'AA2410260012345')
  }
  /** What each month has of advances, in rupees: those that wait, and those that were used. */
  const told = () =>
    ['10', '11', '12'].map((month) => {
      // Day 30 serves for all three months, as nothing here is dated on a 31st.
      const days = { from: `2026-${month}-01`, to: `2026-${month}-30` }
      const { advances: waiting, adjusted } = gstr1Of(shop, days)
      return [waiting, adjusted].map((rows) =>
        rows.reduce((sum, { taxablePaise }) => sum + taxablePaise / 100, 0),
      )
    })

  // Used on the day on which it came, so that October has nothing to tell of it.
  const wrong = await bill('2026-10-30T06:00:00Z')
  on('2026-11-10T06:00:00Z')
  file('102026')
  // October is filed and told nothing, so the money that is free again waits in the next open
  // month, November.
  await send(`POST /invoices/${wrong}/cancel`, { reason: 'Wrong' })
  const [none, waits, isUsed] = [
    [0, 0],
    [5_000, 0],
    [0, 5_000],
  ]
  expect(told()).toEqual([none, waits, none])

  on('2026-12-10T06:00:00Z')
  file('112026')
  // November is filed too, so a bill dated in it uses the advance in December.
  const late = await bill('2026-11-20T06:00:00Z')
  expect(told()).toEqual([none, waits, isUsed])
  await send(`POST /invoices/${late}/cancel`, { reason: 'Wrong' })
  expect(told()).toEqual([none, waits, none])
  // The money is gone, but November told 5,000 as waiting. December takes it back in the same way
  // as if it had been used.
  await send(`POST ${payment}/cancel`, { reason: 'Never came' })
  expect(told()).toEqual([none, waits, isUsed])
})

test('money for a party bears the GST of its meals, whatever is drunk with them', async () => {
  const { make, shop, clock, join } = testShop('restaurant', '2027-02-10T06:00:00Z')
  const goods = async (name: string, hsnCode: string, defaultGstRateBps: number) =>
    (await make('/products', { name, hsnCode, defaultGstRateBps })).id
  const [plate, water, cola] = [
    await goods('Wedding plate', '996334', 500),
    await goods('Water', '2201', 500),
    await goods('Cola', '2202', 4000),
  ]
  const billingAddress = { line1: 'Station Road', city: 'Anand' }
  const parmar = { displayName: 'Parmar', stateCode: '24', billingAddress }
  const contactId = (await make('/contacts', parmar)).id
  const order = async (...ordered: [productId: string, unitPricePaise: number][]) => {
    const lines = ordered.map(([productId, unitPricePaise]) => ({
      productId,
      quantity: '320',
      unitPricePaise,
    }))
    const party = { contactId, lines, deliveryDueDate: '2027-03-06' }
    const { id } = await make('/sales-orders', party)
    await make(`/sales-orders/${id}/advance`, { amountPaise: 42_000_00, source: 'UPI' })
    const [advance] = advances(shop).list({ where: { sourceId: id } })
    return [id, advance?.voucher] as const
  }
  const [id, voucher] = await order([plate, 410_00], [water, 16_00])
  // 42,000 with 5% in it is 40,000 and 2,000 of tax. The cola at 40% in the second order changes
  // none of this.
  const taxed = { kind: 'SERVICES', gstRateBps: 500, cgstPaise: 1_000_00, sgstPaise: 1_000_00 }
  expect(voucher).toMatchObject({ ...taxed, reviewText: null })
  const [withCola, ofBoth] = await order([plate, 410_00], [cola, 35_00])
  expect(ofBoth).toMatchObject({ ...taxed, reviewText: null })
  const [onlyWater, ofWater] = await order([water, 16_00])
  // With water alone the advance is for goods, and no GST falls due when the money comes.
  expect(ofWater).toMatchObject({ kind: 'GOODS', cgstPaise: 0, sgstPaise: 0 })
  // Only the first advance may remain, or February would show more than its 40,000.
  for (const other of [withCola, onlyWater]) {
    const [advance] = advances(shop).list({ where: { sourceId: other } })
    await make(`/payments/${advance?.paymentId}/cancel`, { reason: 'Called off' })
  }

  // What he eats here before that is not what he has paid ahead.
  const lunch = [{ productId: plate, quantity: '2', unitPricePaise: 410_00 }]
  const { id: lunchId } = await make('/invoices', { contactId, lines: lunch })
  await make(`/invoices/${lunchId}/issue`, {})
  // The same customer has been billed for the same dish, which must not pass for the bill of the
  // party order.
  expect(taxedTwice(shop, '2027-02-28')).toEqual([])

  const months = { feb: ['2027-02-01', '2027-02-28'], mar: ['2027-03-01', '2027-03-31'] } as const
  const told = (month: keyof typeof months) => {
    const [from, to] = months[month]
    const { advances: waiting, adjusted } = gstr1Of(shop, { from, to })
    return [waiting, adjusted].map((rows) => rows.map(({ taxablePaise }) => taxablePaise))
  }
  clock.now = Date.parse('2027-03-06T06:00:00Z')
  const { send } = join(shop)
  const { data } = await send<{ invoiceId: string }>(`POST /sales-orders/${id}/convert-to-invoice`)
  await send(`POST /invoices/${data.invoiceId}/issue`, {})
  await send(`POST /sales-orders/${id}/apply-advance`, {})
  const { data: bill } = await send<Bill>(`GET /invoices/${data.invoiceId}`)
  // 320 plates and waters at 426 make 1,36,320, and with 5% GST 1,43,136. Less the 42,000 paid
  // ahead, 1,01,136 are due.
  expect([bill.totalPaise, bill.balanceDuePaise]).toEqual([1_43_136_00, 1_01_136_00])
  expect([told('feb'), told('mar')]).toEqual([
    [[40_000_00], []],
    [[], [40_000_00]],
  ])
})
