/*
 * Checks what a shop owes in GST returns: figures, due days, late fees, credit carried over,
 * reverse charge and the change between regular, composition and unregistered. A test sets the
 * clock, trades through the shop's requests, moves the clock on and compares the returns with sums
 * done by hand; some also read the balances of the books, where a debt is negative. Members join
 * again after the clock has moved. Quarters count from April and bear the calendar year they lie
 * in: Q12026 is April to June 2026, and Q42027 is January to March 2027.
 */
import { expect, test } from 'vitest'
import type { TrialBalance } from '#/books/accounting/client'
import type {
  CalendarEntry,
  Cmp08Draft,
  Gstr3bPreview,
  LateFeeAnswer,
} from '#/tax/compliance/client'
import type { DashboardReport } from '#/money/dues/client'
import type { ClosePeriodPreview, Gstr1, Gstr3b, GstFiling } from '#/tax/returns/client'
import { type FilesBy, filedPeriods } from '#/tax/returns/rules/filesQuarterly'
import type { Bill } from '../../core/bills/bills'
import { balancesAt } from '../../core/books/books'
import { splitReverseCharge } from '../../core/older/reverseHeads'
import { filings as filingRecords } from '../../core/returns/filings'
import type { Business } from '../../core/business/business'
import { businessOfTrade } from '../../demo/seedShop'
import { testShop } from '../../demo/testShop'
import { Shop } from '../../frame/shop'

test('the returns of May 2026 by hand, what filing them late costs, and that they are filed once', async () => {
  const { shop, clock, join } = testShop('kirana', '2026-05-28T06:00:00Z')
  let { send } = join(shop)
  const make = async (path: string, body: object) =>
    (await send<{ id: string }>(`POST ${path}`, body)).data.id
  await send(`PATCH /businesses/${shop.id}`, { gstin: '24AAACC1206D1ZM' })
  const item = (name: string, gst: number) =>
    make('/products', {
      name,
      hsnCode: '3924',
      sellingPricePaise: 1000_00,
      defaultGstRateBps: gst * 100,
    })
  const [at18, at5] = [await item('Bucket', 18), await item('Broom', 5)]
  const party = (displayName: string, stateCode: string, gstin?: string) =>
    make('/contacts', { displayName, stateCode, gstin })
  // A unit costs 1,000 rupees, so the quantity is the value of the sale in thousands. The time is
  // given in UTC, while the month of a return is that of the Indian day.
  const sell = async (contactId: string, productId: string, thousands: number, at: string) => {
    const lines = [{ productId, quantity: String(thousands) }]
    const id = await make('/invoices', { contactId, invoiceDate: at, lines })
    const issued = await send(`POST /invoices/${id}/issue`, {})
    expect(issued.error).toBeUndefined()
    return id
  }
  const noon = '2026-05-10T06:30:00Z'
  // The first buyer has a GSTIN and the second has none, both in the shop's own state; the two
  // from state 08 below repeat this for IGST. Between them the sales reach the b2b, b2cl and b2cs
  // tables.
  const [asha, kiran] = [await party('Asha', '24', '24AAACC4175D1Z4'), await party('Kiran', '24')]
  const first = await sell(asha, at18, 24, noon)
  // In India it is 1 May, 01:10.
  await sell(kiran, at5, 6, '2026-04-30T19:40:00Z')
  await sell(await party('Meera', '08', '08AAACC4175D1ZY'), at18, 40, noon)
  const rohan = await party('Rohan', '08')
  await sell(rohan, at18, 90, noon)
  const small = await sell(rohan, at5, 5, noon)

  const { data: billed } = await send<{ lines: { id: string }[] }>(`GET /invoices/${first}`)
  const note = await make('/credit-notes', {
    originalInvoiceId: first,
    reason: 'Three were cracked',
    lines: [{ originalInvoiceLineId: billed.lines[0]?.id, quantity: '3' }],
  })
  await send(`POST /credit-notes/${note}/issue`, {})
  // The first purchase gives 18% of 8,000, 1,440, as credit. The second is under reverse charge:
  // its 200 are owed in cash and claimed as credit too.
  const buy = (rupees: number, gst: number, more: object) =>
    make('/purchases/bills', {
      billDate: '2026-05-12',
      vendorName: 'Mill',
      ...more,
      lines: [
        { description: 'Goods', quantity: '1', unitCostPaise: rupees * 100, gstRateBps: gst * 100 },
      ],
    })
  await buy(8000, 18, { vendorGstin: '24AAACC4175D1Z4' })
  await buy(4000, 5, { reverseCharge: true })
  clock.now = Date.parse('2026-06-05T06:00:00Z')
  send = join(shop).send
  // In India it is 1 June, 00:40.
  await sell(kiran, at5, 7, '2026-05-31T19:10:00Z')

  const ask = async <Answer>(path: string) => (await send<Answer>(`GET ${path}`)).data
  const days = 'from=2026-05-01T00:00:00.000Z&to=2026-05-31T23:59:59.999Z'
  const gstr1 = await ask<Gstr1>(`/billing-reports/gstr-1?${days}`)
  const counts = Object.entries(gstr1).map(([name, rows]) => [name, rows.length])
  // The single b2cl row is the sale of 90,000 to another state, which is 1,06,200 with its tax.
  // The two b2cs rows are the small sales at 5%, one for each state. The HSN code is the same
  // throughout, and its two rows are the two rates.
  expect(Object.fromEntries(counts)).toMatchObject({
    b2b: 2,
    b2cl: 1,
    b2cs: 2,
    exp: 0,
    cdnr: 1,
    cdnur: 0,
    hsn: 2,
    docs: 2,
  })
  const gstr3b = await ask<Gstr3b>(`/billing-reports/gstr-3b?${days}`)
  // Sales of 24,000, 6,000, 40,000, 90,000 and 5,000 less the 3,000 that came back make 1,62,000.
  // IGST is 7,200, 16,200 and 250. CGST is 1,890 and 150, which is 2,040; the credit of 720 and
  // 100 leaves 1,220. The sale of 1 June in India is not in it.
  expect(gstr3b).toMatchObject({
    outwardTaxableSupplies: {
      taxableAmountPaise: 1_62_000_00,
      igstPaise: 23_650_00,
      cgstPaise: 2_040_00,
      sgstPaise: 2_040_00,
    },
    inwardReverseCharge: { taxableAmountPaise: 4_000_00 },
    eligibleItc: { igstPaise: 0, cgstPaise: 820_00, sgstPaise: 820_00 },
    netPayable: { igstPaise: 23_650_00, cgstPaise: 1_220_00, sgstPaise: 1_220_00 },
    rcmCashPayablePaise: 200_00,
  })
  const file = await ask<{ b2b: object[]; b2cs: object[]; cdnr: object[]; fp: string }>(
    '/billing-reports/gstr-1-export?period=052026',
  )
  expect(file).toMatchObject({
    gstin: '24AAACC1206D1ZM',
    fp: '052026',
    b2b: [
      {
        ctin: '24AAACC4175D1Z4',
        inv: [{ idt: '10-05-2026', val: 28_320, itms: [{ itm_det: { txval: 24_000, rt: 18 } }] }],
      },
      { inv: [{ pos: '08', itms: [{ itm_det: { iamt: 7200 } }] }] },
    ],
    b2cl: [{ pos: '08', inv: [{ val: 1_06_200 }] }],
    cdnr: [{ nt: [{ ntty: 'C', val: 3540, itms: [{ itm_det: { txval: 3000, camt: 270 } }] }] }],
  })

  const late = await ask<LateFeeAnswer>(
    '/gst-compliance/late-fee?returnType=GSTR3B&period=052026&filedOn=2026-06-27',
  )
  // Seven days late at 50 a day are 350. Interest is 18% a year on the 26,290 paid in cash, which
  // is 23,650 of IGST, twice 1,220 and the 200 of reverse charge: for 7 of 365 days 90.75.
  expect(late).toMatchObject({
    dueDate: '2026-06-20',
    alreadyFiled: false,
    totalPaise: 440_75,
    lateFee: { daysLate: 7, totalPaise: 350_00 },
    interest: { cashTaxPaise: 26_290_00, interestPaise: 90_75 },
  })

  // Prepared, a return keeps its figures; a bill that comes later is named.
  const filings = async () => (await ask<{ filings: GstFiling[] }>('/gst-returns')).filings
  expect((await filings()).map(({ id, status }) => `${id} ${status}`)).toEqual([
    'GSTR1-052026 DRAFT',
    'GSTR3B-052026 DRAFT',
  ])
  const prepare = (period: string) =>
    send<GstFiling>('POST /gst-returns/prepare', { returnType: 'GSTR1', period })
  expect((await prepare('052026')).data.netPayablePaise).toBe(26_290_00)
  clock.now = Date.parse('2026-06-06T06:00:00Z')
  send = join(shop).send
  // This bill is dated 10 May but written on 6 June, after May was prepared, and a bill that was
  // in the prepared return is cancelled next. The preview names the two apart, and the kept row
  // counts do not move.
  await sell(kiran, at5, 1, noon)
  await send(`POST /invoices/${small}/cancel`, { reason: 'Billed twice' })
  const check = await ask<ClosePeriodPreview>(`/billing-reports/close-period-preview?${days}`)
  expect(check).toMatchObject({ exportReady: true, rowCounts: { b2b: 2, creditNotes: 1 } })
  // The second pattern allows no comma after the number, so exactly one bill may be named as
  // changed.
  expect(check.warnings).toEqual([
    expect.stringMatching(/^Came after this return was prepared: INV/),
    expect.stringMatching(/^Changed after this return was prepared: INV[^,]+$/),
  ])
  const file1 = (arn: string, id = 'GSTR1-052026') =>
    send(`POST /gst-returns/${id}/mark-filed`, { arn })
  await prepare('062026')
  // On 6 June the return for June can be prepared but not marked as filed.
  expect((await file1('AA2406260012345', 'GSTR1-062026')).status).toBe(409)
  expect((await file1('AA-24')).status).toBe(400)
  // Spaces are trimmed and letters raised before the number is kept. The malformed one before it
  // is refused with 400, and a second number for a return that is filed already with 409.
  expect((await file1(' aa2406260012345 ')).data).toMatchObject({ arn: 'AA2406260012345' })
  expect((await file1('BB2406260012345')).status).toBe(409)
  const { items } = await ask<{ items: CalendarEntry[] }>(
    '/gst-compliance/calendar?from=2026-06-06&to=2026-09-01',
  )
  // GSTR-1 is due on the 11th and GSTR-3B on the 20th of the next month. Just the one that was
  // marked counts as filed.
  expect(items.map(({ key, dueDate, filed }) => `${key} ${dueDate} ${filed}`).slice(0, 3)).toEqual([
    'GSTR1-052026 2026-06-11 true',
    'GSTR3B-052026 2026-06-20 false',
    'GSTR1-062026 2026-07-11 false',
  ])

  // A bill that is dated back into that month is in no return.
  const warned = async (day: string) =>
    Boolean((await send(`GET /invoices/date-check?date=${day}`)).data['warning'])
  // The last day of May now lies in a filed return and gets a warning; the first of June does not.
  expect([await warned('2026-05-31'), await warned('2026-06-01')]).toEqual([true, false])
})

test('credit from another state pays for sales here, credit from before the first sale too, and reverse charge is paid in money', async () => {
  const { shop, clock, join } = testShop('retail', '2026-04-02T06:00:00Z')
  let { send } = join(shop)
  const ask = async <Answer>(route: string, body?: object) => {
    const { data, error } = await send<Answer>(route, body)
    expect(error).toBeUndefined()
    return data
  }
  const registration = { gstin: '09AAACC1206D1ZE', stateCode: '09' }
  // Files by the quarter, so April's purchases and May's sale meet in one return, Q12026.
  await ask(`PATCH /businesses/${shop.id}`, { ...registration, gstFilingFrequency: 'QUARTERLY' })
  const { id: productId } = await ask<{ id: string }>('POST /products', {
    name: 'Fan',
    hsnCode: '8414',
    sellingPricePaise: 1000_00,
    defaultGstRateBps: 1800,
  })
  const line = { description: 'Fans', quantity: '10', unitCostPaise: 700_00, gstRateBps: 1800 }
  const paper = { billDate: '2026-04-02', vendorName: 'Delhi Fans' }
  // The supplier's GSTIN begins with 07 and the shop's with 09, so the 18% on 7,000 is IGST,
  // 1,260. IGST credit that is left may pay CGST and SGST, which is what the sale in May needs.
  await ask('POST /purchases/bills', { ...paper, vendorGstin: '07AAACC4175D1Z0', lines: [line] })
  const freight = { description: 'Freight', quantity: '1', unitCostPaise: 2000_00, gstRateBps: 500 }
  await ask('POST /purchases/bills', {
    ...paper,
    vendorName: 'Raju Transport',
    reverseCharge: true,
    lines: [freight],
  })

  clock.now = Date.parse('2026-05-05T06:00:00Z')
  send = join(shop).send
  const { id: contactId } = await ask<{ id: string }>('POST /contacts', {
    displayName: 'Ram',
    stateCode: '09',
  })
  const lines = [{ productId, quantity: '8' }]
  const bill = { contactId, invoiceDate: '2026-05-05T06:00:00Z', lines }
  const { id } = await ask<{ id: string }>('POST /invoices', bill)
  await ask(`POST /invoices/${id}/issue`, {})

  // Charged 720 twice, and 1,260 and 100 claimed back: 80 is left, and the 100 of reverse charge.
  clock.now = Date.parse('2026-07-10T06:00:00Z')
  send = join(shop).send
  const owed = { outputTaxPaise: 1540_00, eligibleItcPaise: 1360_00, netPayablePaise: 180_00 }
  // The draft that is worked out for the list and the return prepared after it must show the same
  // figures; the GSTR-3B stands second in the list.
  expect((await ask<{ filings: GstFiling[] }>('GET /gst-returns')).filings[1]).toMatchObject(owed)
  const prepared = await ask<GstFiling>('POST /gst-returns/prepare', {
    returnType: 'GSTR3B',
    period: 'Q12026',
  })
  expect(prepared).toMatchObject(owed)
  const days = 'from=2026-04-01&to=2026-06-30'
  const home = await ask<{ gstPayable: object }>(`GET /billing-reports/dashboard?${days}`)
  expect(home.gstPayable).toMatchObject({ currentPaise: 180_00 })
  const inMoney = async (period: string) => {
    const path = `GET /gst-compliance/filing/gstr-3b/preview?period=${period}`
    const { offset } = await ask<Gstr3bPreview>(path)
    return Object.values(offset).reduce((sum, { cashPaise }) => sum + cashPaise, 0)
  }
  // For the quarter 180 are paid in money: the 80 that credit did not cover and the 100 of reverse
  // charge, which credit may not pay. May alone has just the 80, because the freight belongs to
  // April.
  expect([await inMoney('Q12026'), await inMoney('052026')]).toEqual([180_00, 80_00])
})

test('what comes after its return was filed is in the next one, and what changes is named there, once', async () => {
  const { shop, clock, join, make } = testShop('retail', '2026-05-20T06:00:00Z')
  const noon = (day: string) => `2026-${day}T06:00:00Z`
  const item = { name: 'Tyre', hsnCode: '4011', sellingPricePaise: 100_00, defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', item)
  const { id: contactId } = await make('/contacts', { displayName: 'Taxi', stateCode: '24' })
  // Moves the clock and joins again. The helpers below read the variable send when they are
  // called, so assigning it anew moves them to the new day as well.
  const on = (day: string) => {
    clock.now = Date.parse(noon(day))
    return join(shop).send
  }
  let send = on('05-20')
  const draft = async (day: string) => {
    const bill = { contactId, invoiceDate: noon(day), lines: [{ productId, quantity: '1' }] }
    return (await send<{ id: string }>('POST /invoices', bill)).data.id
  }
  const issue = async (id: string) => {
    const { data } = await send<{ invoiceNumber: string }>(`POST /invoices/${id}/issue`, {})
    return data.invoiceNumber
  }
  const file = async (period: string) => {
    await send('POST /gst-returns/prepare', { returnType: 'GSTR1', period })
    await send(`POST /gst-returns/GSTR1-${period}/mark-filed`, { arn: 'AA2406260012345' })
  }
  const warnings = async (from: string, to: string) => {
    const path = `GET /billing-reports/close-period-preview?from=2026-${from}&to=2026-${to}`
    return (await send<ClosePeriodPreview>(path)).data.warnings
  }
  // One bill is issued and later cancelled. The other stays a draft while May is filed, and is
  // issued after that.
  const wrong = await draft('05-20')
  const wrongNumber = await issue(wrong)
  const waiting = await draft('05-20')

  send = on('06-03')
  await file('052026')
  send = on('06-04')
  await issue(await draft('05-31'))
  await issue(waiting)
  await send(`POST /invoices/${wrong}/cancel`, { reason: 'Billed twice' })
  await issue(await draft('06-04'))
  // The cancelled bill was part of the filed return, so it has to be amended, and June names it.
  // The two bills issued late were in no return, and need no mention.
  expect(await warnings('06-01', '06-30')).toEqual([
    expect.stringContaining(`was filed: ${wrongNumber}. Amend them`),
  ])
  const sold = async (month: string) => {
    const path = `GET /billing-reports/gstr-1?from=2026-${month}-01&to=2026-${month}-30`
    return (await send<{ hsn: { quantity: string }[] }>(path)).data.hsn.map((row) => row.quantity)
  }
  // June has three tyres: the bill dated 31 May, the draft of 20 May and its own sale of 4 June.
  // Nothing is left in May, whose one bill was cancelled.
  expect([await sold('05'), await sold('06')]).toEqual([[], ['3']])
  send = on('07-03')
  await file('062026')
  // Once June is filed, July does not name the cancelled bill again.
  expect(await warnings('07-01', '07-31')).toEqual([])
})

test('a shop that changes how often it files owes no month twice', async () => {
  const { shop, join } = testShop('retail', '2026-07-05T06:00:00Z')
  const { send } = join(shop)
  // Answers the code of the refusal if the return could not be prepared, or else the status of
  // marking it as filed.
  const file = async (period: string) => {
    const { details, data } = await send<GstFiling>('POST /gst-returns/prepare', {
      returnType: 'GSTR3B',
      period,
    })
    if (details) return details['code']
    const filed = await send(`POST /gst-returns/${data.id}/mark-filed`, { arn: 'AA2406260012345' })
    return filed.status
  }
  const overdue = async () => {
    const path = 'GET /gst-compliance/calendar?from=2026-07-05&to=2026-07-31'
    const { items } = (await send<{ items: CalendarEntry[] }>(path)).data
    return items.filter(({ form, filed }) => form === 'GSTR3B' && !filed).map(({ key }) => key)
  }
  const drafts = async () =>
    (await send<{ filings: GstFiling[] }>('GET /gst-returns')).data.filings
      .filter(({ returnType, status }) => returnType === 'GSTR3B' && status === 'DRAFT')
      .map(({ period }) => period)
  // April and May are filed as months, so a return for the quarter would cover them twice, and is
  // refused.
  expect([await file('042026'), await file('052026'), await file('Q12026')]).toEqual([
    200,
    200,
    'RETURN_FILED',
  ])
  await file('062026')
  await send(`PATCH /businesses/${shop.id}`, { gstFilingFrequency: 'QUARTERLY' })
  // With June filed too, the three months cover the quarter. After the change to quarters nothing
  // is overdue, no draft waits, and the quarter itself is still refused.
  expect([await overdue(), await drafts(), await file('Q12026')]).toEqual([[], [], 'RETURN_FILED'])
})

test('returns are owed for the time for which a shop was registered, and no other', async () => {
  const { shop, clock, join, make } = testShop('retail', '2026-04-02T06:00:00Z')
  const on = (day: string) => {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    return join(shop).send
  }
  const register = (send: ReturnType<typeof on>, change: object) =>
    send(`PATCH /businesses/${shop.id}`, change)
  const due = async (send: ReturnType<typeof on>, from: string, to: string) => {
    const path = `GET /gst-compliance/calendar?from=${from}&to=${to}`
    const { items } = (await send<{ items: CalendarEntry[] }>(path)).data
    return items.map(
      ({ key, filed, overdue }) => `${key}${filed ? ' filed' : ''}${overdue ? ' late' : ''}`,
    )
  }
  // Sells in April without a registration. The registration that follows begins on 10 June, so no
  // return may be asked for April or May.
  await register(on('2026-04-02'), { registrationType: 'unregistered' })
  const item = { name: 'Tyre', hsnCode: '4011', sellingPricePaise: 100_00, defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', item)
  const { id: contactId } = await make('/contacts', { displayName: 'Taxi', stateCode: '24' })
  const lines = [{ productId, quantity: '1' }]
  const bill = { contactId, invoiceDate: '2026-04-02T06:00:00Z', lines }
  const { id } = await make('/invoices', bill)
  await make(`/invoices/${id}/issue`, {})

  await register(on('2026-06-10'), {
    gstin: '24AAACC1206D1ZM',
    registrationType: 'regular',
    gstRegisteredOn: '2026-06-10',
  })
  let send = on('2026-07-25')
  // On 25 July both returns for June are past their days, the 11th and the 20th. The GSTR-1 for
  // July is due on 11 August; its GSTR-3B comes after the 15th and is out of the range asked for.
  expect(await due(send, '2026-07-25', '2026-08-15')).toEqual([
    'GSTR1-062026 late',
    'GSTR3B-062026 late',
    'GSTR1-072026',
  ])
  const late = 'GET /gst-compliance/late-fee?returnType=GSTR3B&period=042026'
  // April had a sale, but no return was owed for it, so it costs no late fee.
  expect((await send<LateFeeAnswer>(late)).data.totalPaise).toBe(0)

  await register(on('2027-04-01'), { registrationType: 'composition' })
  send = on('2027-04-15')
  // The composition scheme begins on 1 April 2027. March keeps its GSTR-3B, due later that month,
  // and the next thing owed is the quarterly CMP-08.
  expect((await due(send, '2027-04-15', '2027-07-31')).slice(-2)).toEqual([
    'GSTR3B-032027',
    'CMP08-Q12027',
  ])
  await register(send, { annualReturnFiled: { fy: '2026-27', date: '2027-04-15' } })
  // The annual return covers the year in which the shop was still regular, so it is on the
  // calendar in December 2027, although the shop is in the scheme by then.
  expect(await due(send, '2027-12-25', '2027-12-31')).toEqual(['GSTR9-FY2026 filed'])
})

test.each(['composition', 'unregistered'])(
  'who has become %s in April still files and pays for March',
  async (registrationType) => {
    const { make, shop, clock, join } = testShop('kirana', '2027-03-10T06:00:00Z')
    const { id: productId } = await make('/products', {
      name: 'Tyre',
      hsnCode: '4011',
      sellingPricePaise: 100_00,
      defaultGstRateBps: 1800,
    })
    const { id: contactId } = await make('/contacts', { displayName: 'Taxi', stateCode: '24' })
    const bill = await make('/invoices', { contactId, lines: [{ productId, quantity: '10' }] })
    await make(`/invoices/${bill.id}/issue`, {})
    clock.now = Date.parse('2027-04-05T06:00:00Z')
    const { send } = join(shop)
    // The registration changes after the end of March but before its returns are due. Both drafts
    // must stay, and the dashboard must still show the 180, which is 18% of 1,000, with its due
    // day.
    await send(`PATCH /businesses/${shop.id}`, { registrationType })

    const { filings } = (await send<{ filings: GstFiling[] }>('GET /gst-returns')).data
    expect(filings).toMatchObject([{ id: 'GSTR1-032027' }, { id: 'GSTR3B-032027' }])
    const march = 'from=2027-03-01&to=2027-03-31'
    const { data } = await send<DashboardReport>(`GET /billing-reports/dashboard?${march}`)
    expect(data.gstPayable).toMatchObject({
      currentPaise: 180_00,
      returnLabel: 'GSTR-3B',
      dueDate: '2027-04-20',
    })
    // Phones go on showing the screens for it.
    const before = async () =>
      (await join(shop).send<{ registeredBefore: string[] }[]>('GET /businesses/me')).data[0]
        ?.registeredBefore
    expect(await before()).toEqual(['regular'])
    clock.now = Date.parse('2028-05-05T06:00:00Z')
    // Some time after the change the former registration is no longer told: there in April 2027,
    // gone thirteen months later.
    expect(await before()).toEqual([])
  },
)

test('who gives GST up a second time still owes the returns of the first', async () => {
  const { shop, clock, join, make } = testShop('retail', '2026-04-02T06:00:00Z')
  const tyre = { name: 'Tyre', hsnCode: '4011', sellingPricePaise: 100_00, defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', tyre)
  const { id: contactId } = await make('/contacts', { displayName: 'Taxi', stateCode: '24' })
  const bill = await make('/invoices', { contactId, lines: [{ productId, quantity: '1' }] })
  await make(`/invoices/${bill.id}/issue`, {})
  // Sets the day and changes the registration on it, through a member who has just joined.
  const change = (day: string, body: object) => {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    return join(shop).send(`PATCH /businesses/${shop.id}`, body)
  }
  const gstin = '24AAACC1206D1ZM'
  await change('2026-04-02', { gstin, gstRegisteredOn: '2026-04-01' })
  await change('2026-05-01', { registrationType: 'unregistered' })
  await change('2026-06-10', { gstin, gstRegisteredOn: '2026-06-10' })
  await change('2026-07-01', { registrationType: 'unregistered' })
  const path = 'GET /gst-compliance/calendar?from=2026-05-01&to=2026-08-31'
  const { items } = (await join(shop).send<{ items: CalendarEntry[] }>(path)).data
  const owed = items.filter(({ form }) => form === 'GSTR3B').map(({ key }) => key)
  // The shop was registered in April, and again from 10 June to the end of that month. May and
  // July lie outside both spans. A record of the latest span alone would lose April.
  expect(owed).toEqual(['GSTR3B-042026', 'GSTR3B-062026'])
})

test('who leaves the composition scheme within a quarter pays it for what was sold until then', async () => {
  const { make, shop, clock, join } = testShop('kirana', '2026-11-10T06:00:00Z')
  const change = (registrationType: string) =>
    join(shop).send(`PATCH /businesses/${shop.id}`, { registrationType })
  await change('composition')
  const tyre = { name: 'Tyre', hsnCode: '4011', sellingPricePaise: 100_00, defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', tyre)
  const { id: contactId } = await make('/contacts', { displayName: 'Taxi', stateCode: '24' })
  const sell = async (quantity: string) => {
    const lines = [{ productId, quantity }]
    const { send } = join(shop)
    const { id } = (await send<{ id: string }>('POST /invoices', { contactId, lines })).data
    expect((await send(`POST /invoices/${id}/issue`, {})).error).toBeUndefined()
  }
  // Sold within the scheme, on 10 November: 1,000 rupees, taxed at 1% as 5 of CGST and 5 of SGST.
  await sell('10')
  await make('/purchases/bills', {
    billDate: '2026-11-10',
    vendorName: 'Raju',
    reverseCharge: true,
    lines: [{ description: 'Freight', quantity: '1', unitCostPaise: 2000_00, gstRateBps: 500 }],
  })
  clock.now = Date.parse('2026-11-15T06:00:00Z')
  await change('regular')
  await sell('30')
  const { send } = join(shop)
  const quarter = async (key: string) =>
    (await send<Cmp08Draft>(`GET /gst-compliance/cmp-08?period=${key}`)).data
  // The 3,000 sold after leaving on 15 November are not in the quarter. The total of 10 also shows
  // that the 100 of reverse charge on the freight is not asked for here; the GSTR-3B for November
  // has it.
  expect(await quarter('Q32026')).toMatchObject({
    outward: { valuePaise: 1000_00, cgstPaise: 5_00, sgstPaise: 5_00 },
    totalTaxPaise: 10_00,
  })
  expect(await quarter('Q42027')).toMatchObject({ totalTaxPaise: 0 })
  const november = 'from=2026-11-01&to=2026-11-30'
  // The tax on the freight is paid once.
  expect((await send<Gstr3b>(`GET /billing-reports/gstr-3b?${november}`)).data).toMatchObject({
    outwardTaxableSupplies: { taxableAmountPaise: 3000_00 },
    exemptNilSupplies: { taxableAmountPaise: 0 },
    rcmCashPayablePaise: 100_00,
  })

  // Back in the scheme, the quarter has both of its parts, and nothing of what lies between them.
  clock.now = Date.parse('2026-12-20T06:00:00Z')
  await change('composition')
  await sell('4')
  const { data } = await join(shop).send<Cmp08Draft>('GET /gst-compliance/cmp-08?period=Q32026')
  // The 1,000 from before 15 November and the 400 from 20 December make 1,400. The 3,000 sold in
  // between were taxed in the regular way.
  expect(data.outward).toEqual({ valuePaise: 1400_00, cgstPaise: 7_00, sgstPaise: 7_00 })

  // Its certificate says that GST began after the first sales.
  const began = { gstRegisteredOn: '2026-11-12' }
  await join(shop).send(`PATCH /businesses/${shop.id}`, began)
  const { data: since } = await join(shop).send<Cmp08Draft>(
    'GET /gst-compliance/cmp-08?period=Q32026',
  )
  // With GST beginning on 12 November, the first sale of 10 November comes before the
  // registration, and just the 400 of December remain.
  expect(since.outward).toMatchObject({ valuePaise: 400_00 })
})

test('the last return before the composition scheme has the credit that each month left to the next', async () => {
  const { make, shop, clock, join } = testShop('retail', '2027-01-10T06:00:00Z')
  const bag = { name: 'Bag', hsnCode: '4202', sellingPricePaise: 1000_00, defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', bag)
  const { id: contactId } = await make('/contacts', { displayName: 'Gyan', stateCode: '24' })
  // One sale in January and one in March, each with 90 of CGST and 90 of SGST. The purchase
  // between them is dated in February.
  for (const invoiceDate of ['2027-01-10T06:00:00Z', '2027-03-10T06:00:00Z']) {
    clock.now = Date.parse(invoiceDate)
    const { send } = join(shop)
    const bill = { contactId, invoiceDate, lines: [{ productId, quantity: '1' }] }
    const { id } = (await send<{ id: string }>('POST /invoices', bill)).data
    await send(`POST /invoices/${id}/issue`, {})
  }
  const { send } = join(shop)
  await send('POST /purchases/bills', {
    billDate: '2027-02-10',
    vendorName: 'Mill',
    vendorGstin: '24AAACC4175D1Z4',
    lines: [{ description: 'Bags', quantity: '1', unitCostPaise: 1500_00, gstRateBps: 1800 }],
  })
  const march = 'GET /billing-reports/gstr-3b?from=2027-03-01&to=2027-03-31'
  const before = (await send<Gstr3b>(march)).data
  // The purchase gives 135 of CGST. It cannot pay for January, which came before it, and February
  // has no sales, so the whole 135 reaches March.
  expect(before).toMatchObject({ creditBrought: { cgstPaise: 135_00 } })
  clock.now = Date.parse('2027-04-05T06:00:00Z')
  await join(shop).send(`PATCH /businesses/${shop.id}`, { registrationType: 'composition' })
  // Joining the scheme in April ends the credit, but a return for a month before that has to stay
  // as it was, down to the last field.
  expect((await join(shop).send(march)).data).toEqual(before)
})

test.each(['composition', 'unregistered'])(
  'credit that was left ends with the registration, and whoever comes back begins with none: %s',
  async (between) => {
    const { make, shop, clock, join } = testShop('retail', '2026-04-03T06:00:00Z')
    // Leaves 900 of credit, 450 a head, which is more than the tax of 180 on the later sale: if
    // any of it survived the gap, July would owe nothing.
    await make('/purchases/bills', {
      billDate: '2026-04-03',
      vendorName: 'Mill',
      vendorGstin: '24AAACC4175D1Z4',
      lines: [{ description: 'Bags', quantity: '1', unitCostPaise: 5000_00, gstRateBps: 1800 }],
    })
    const bag = { name: 'Bag', hsnCode: '4202', sellingPricePaise: 1000_00 }
    const { id: productId } = await make('/products', { ...bag, defaultGstRateBps: 1800 })
    const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
    const sellAs = async (day: string, registration: object) => {
      clock.now = Date.parse(`${day}T06:00:00Z`)
      const { send } = join(shop)
      await send(`PATCH /businesses/${shop.id}`, registration)
      // The price is fixed as being without tax, so that the tax on 1,000 is 180 in both cases.
      const lines = [{ productId, quantity: '1', priceIncludesTax: false }]
      const { data } = await send<{ id: string }>('POST /invoices', { contactId, lines })
      await send(`POST /invoices/${data.id}/issue`, {})
    }
    await sellAs('2026-05-01', { registrationType: between })
    // After a time without registration a new one has its own first day. Coming from the scheme
    // this is false, and spreading false adds nothing.
    const since = between === 'unregistered' && { gstRegisteredOn: '2026-07-01' }
    const regular = { registrationType: 'regular', gstin: '24AAACC1206D1ZM' }
    await sellAs('2026-07-01', { ...regular, ...since })
    const july = 'GET /billing-reports/gstr-3b?from=2026-07-01&to=2026-07-31'
    // Nothing is brought into July, and its full 90 of CGST and 90 of SGST have to be paid.
    expect((await join(shop).send<Gstr3b>(july)).data).toMatchObject({
      creditBrought: { cgstPaise: 0, sgstPaise: 0 },
      netPayable: { cgstPaise: 90_00, sgstPaise: 90_00 },
    })
  },
)

test('what comes back of a bill with GST under the composition scheme lowers no tax, of then or of now', async () => {
  const { make, shop, clock, join } = testShop('retail', '2027-03-25T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Gyan', stateCode: '24' })
  const bag = { name: 'Bag', hsnCode: '4202', sellingPricePaise: 800_00, defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', bag)
  const lines = [{ productId, quantity: '1' }]
  const { id: sold } = await make('/invoices', { contactId, lines })
  await make(`/invoices/${sold}/issue`, {})

  clock.now = Date.parse('2027-04-01T06:00:00Z')
  const { send } = join(shop)
  await send(`PATCH /businesses/${shop.id}`, { registrationType: 'composition' })
  // Returns one piece of a bill through a credit note, and fails at once if the note cannot be
  // issued.
  const bringBack = async (originalInvoiceId: string) => {
    const bill = (await send<Bill>(`GET /invoices/${originalInvoiceId}`)).data
    const back = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }]
    const note = { originalInvoiceId, reason: 'Zip', lines: back }
    const { data } = await send<{ id: string }>('POST /credit-notes', note)
    expect((await send(`POST /credit-notes/${data.id}/issue`, {})).error).toBeUndefined()
  }
  const { data: next } = await send<{ id: string }>('POST /invoices', {
    contactId,
    lines: [{ productId, quantity: '3' }],
  })
  await send(`POST /invoices/${next.id}/issue`, {})
  // Two bags come back in April: one was sold in March with GST, the other in April under the
  // scheme.
  await bringBack(sold)
  await bringBack(next.id)
  const { data } = await send<Cmp08Draft>('GET /gst-compliance/cmp-08?period=Q12027')
  // Three bags at 800 less the one of April make 1,600, taxed with 8 and 8. The bag of March was
  // never part of this turnover, so its return takes nothing off.
  expect(data.outward).toEqual({ valuePaise: 1600_00, cgstPaise: 8_00, sgstPaise: 8_00 })
  // The return of March is filed as it was: nobody gives the tax of the bag back.
  const owed = () => balancesAt(shop, '2027-04-30').find(({ account }) => account === 'gst')?.paise
  // The tax on one bag is 18% of 800, 144. It is still owed in full, although the bag is back.
  expect(owed()).toBe(-144_00)

  // A sale of March that was forgotten bears the GST of March, also when it is corrected.
  const { data: late } = await send<{ id: string }>('POST /invoices', {
    contactId,
    invoiceDate: '2027-03-31T06:00:00Z',
    lines,
  })
  await send(`POST /invoices/${late.id}/issue`, {})
  const twice = { lines: [{ productId, quantity: '2' }] }
  const { data: corrected } = await send<Bill>(`PATCH /invoices/${late.id}`, twice)
  // The date of the bill decides, not today's registration: corrected in April to two bags, it is
  // still a tax invoice, of 1,600 and 288 of tax. The debt grows from 144 to 432.
  expect(corrected).toMatchObject({ documentType: 'TAX_INVOICE', totalPaise: 1888_00 })
  expect(owed()).toBe(-432_00)
})

test('another way of filing begins with a quarter: what is over is due as it was', async () => {
  const { make, shop, clock, join } = testShop('kirana', '2027-02-10T06:00:00Z')
  const on = (day: string) => {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    return join(shop).send
  }
  // Changes how often the shop files; it does not file a return. It joins by itself, so calling
  // "on" before it serves just to set the day.
  const file = async (frequency: string) =>
    (await join(shop).send(`PATCH /businesses/${shop.id}`, { gstFilingFrequency: frequency })).error
  const due = async (day: string) => {
    const path = `GET /gst-compliance/calendar?from=${day}&to=2027-08-31`
    const { items } = (await on(day)<{ items: CalendarEntry[] }>(path)).data
    return items.filter(({ filed }) => !filed).map(({ key, dueDate }) => `${key} ${dueDate}`)
  }
  const { id: contactId } = await make('/contacts', { displayName: 'Taxi', stateCode: '24' })
  const tyre = { name: 'Tyre', hsnCode: '4011', sellingPricePaise: 100_00, defaultGstRateBps: 1800 }
  const lines = [{ productId: (await make('/products', tyre)).id, quantity: '1' }]
  const { id } = await make('/invoices', { contactId, lines })
  await make(`/invoices/${id}/issue`, {})

  // Until something was filed, the answer holds for all that there is.
  await file('QUARTERLY')
  // Nothing has been filed yet, so the choice also reaches the quarter that is running, January to
  // March.
  expect((await due('2027-02-20')).slice(-2)).toEqual([
    'GSTR1-Q42027 2027-04-13',
    'GSTR3B-Q42027 2027-04-22',
  ])
  await file('MONTHLY')
  for (const returnType of ['GSTR1', 'GSTR3B']) {
    const { data } = await on('2027-03-10')<GstFiling>('POST /gst-returns/prepare', {
      returnType,
      period: '022027',
    })
    // February is filed as a month, which settles how its quarter is filed.
    const filed = { arn: 'AA2402260000001', filedAt: '2027-03-10T06:00:00Z' }
    await on('2027-03-10')(`POST /gst-returns/${data.id}/mark-filed`, filed)
  }
  on('2027-04-05')
  await file('QUARTERLY')
  // The change of 5 April cannot reach back: March stays a month, with the days of a month. The
  // quarter from April on is the first to be filed as one.
  expect(await due('2027-04-05')).toEqual([
    'GSTR1-032027 2027-04-11',
    'GSTR3B-032027 2027-04-20',
    'GSTR1-Q12027 2027-07-13',
    'GSTR3B-Q12027 2027-07-22',
  ])
  const [me] = (await on('2027-05-02')<FilesBy[]>('GET /businesses/me')).data
  // The list for the client must agree with the calendar: newest first, the running quarter, and
  // then the months before it.
  expect(filedPeriods(me ?? {}, new Date(clock.now)).slice(0, 3)).toEqual([
    'Q12027',
    '032027',
    '022027',
  ])
})

test('cess is owed beside the GST, and no credit pays for it', async () => {
  const { make, send, clock, join, shop } = testShop('kirana', '2026-05-10T06:00:00Z')
  const tobacco = await make('/products', {
    name: 'Tobacco',
    hsnCode: '2403',
    sellingPricePaise: 1000_00,
    defaultGstRateBps: 2800,
    defaultCessBps: 6000,
  })
  await make('/purchases/bills', {
    vendorName: 'Depot',
    vendorGstin: '24AAACC4175D1Z4',
    billDate: '2026-05-10',
    lines: [{ description: 'Tobacco', quantity: '9', unitCostPaise: 900_00, gstRateBps: 2800 }],
  })
  const { id: contactId } = await make('/contacts', { displayName: 'Ram', stateCode: '24' })
  // Of what bears nothing else, too, where a bill has it.
  const leaves = await make('/products', {
    name: 'Leaves',
    hsnCode: '1404',
    sellingPricePaise: 1000_00,
    defaultGstRateBps: 0,
  })
  // Tobacco for 2,000 bears 28% GST, 560, and 60% cess, 1,200. The leaves bear no GST, but their
  // line has a cess of 1%, which is 10.
  const lines = [
    { productId: tobacco.id, quantity: '2' },
    { productId: leaves.id, quantity: '1', cessBps: 100 },
  ]
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-05-10T06:00:00Z', lines })
  await send(`POST /invoices/${bill.id}/issue`, {})
  clock.now = Date.parse('2026-06-02T06:00:00Z')
  const ask = async <Answer>(path: string) => (await join(shop).send<Answer>(`GET ${path}`)).data
  // 560, 1,200 and 10 make 1,770. The purchase gives 28% of 8,100, 2,268, as credit, far more than
  // the 560 of GST. Still it pays for that alone, and the 1,210 of cess remain to be paid.
  const owed = { outputTaxPaise: 1770_00, netPayablePaise: 1210_00 }
  expect((await ask<{ filings: GstFiling[] }>('/gst-returns')).filings[1]).toMatchObject(owed)
  const days = 'from=2026-05-01&to=2026-05-31'
  expect(await ask<Gstr3b>(`/billing-reports/gstr-3b?${days}`)).toMatchObject({
    netPayable: { cgstPaise: 0 },
    cessPayablePaise: 1210_00,
  })
  const home = await ask<{ gstPayable: object }>(`/billing-reports/dashboard?${days}`)
  // The dashboard has to show the cess as well, though the GST itself comes to nothing.
  expect(home.gstPayable).toMatchObject({ currentPaise: 1210_00 })
})

test('what a month leaves of its credit pays for the next ones, wherever the shop looks', async () => {
  const { join, shop, clock } = testShop('retail', '2026-08-03T06:00:00Z')
  let { send } = join(shop)
  const ask = async <Answer>(route: string, body?: object) => {
    const { data, error } = await send<Answer>(route, body)
    expect(error).toBeUndefined()
    return data
  }
  const { id: productId } = await ask<{ id: string }>('POST /products', {
    name: 'Rod',
    hsnCode: '7214',
    sellingPricePaise: 1000_00,
    defaultGstRateBps: 1800,
  })
  const [here, away] = await Promise.all(
    ['24', '08'].map((stateCode) =>
      ask<{ id: string }>('POST /contacts', { displayName: `Ram ${stateCode}`, stateCode }),
    ),
  )
  const sell = async (contactId: string | undefined, quantity: string) => {
    const invoiceDate = new Date(clock.now).toISOString()
    const bill = { contactId, invoiceDate, lines: [{ productId, quantity }] }
    const { id } = await ask<{ id: string }>('POST /invoices', bill)
    await ask(`POST /invoices/${id}/issue`, {})
  }
  await ask('POST /purchases/bills', {
    vendorName: 'Steel',
    vendorGstin: '24AAACC4175D1Z4',
    billDate: '2026-08-02',
    lines: [{ description: 'Rods', quantity: '200', unitCostPaise: 700_00, gstRateBps: 1800 }],
  })
  // Of 12,600 each, 10,800 are left after August, and 4,500 of CGST after September paid IGST with it.
  await sell(here?.id, '20')
  // Trades from month to month without preparing a return, so the credit brought forward has to be
  // worked out through the months in turn. In September the sale to the other state bears 5,400 of
  // IGST.
  for (const [day, of, quantity] of [
    ['2026-09-04', away, '30'],
    ['2026-09-04', here, '10'],
    ['2026-10-12', here, '90'],
    ['2026-11-05', here, '1'],
  ] as const) {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    send = join(shop).send
    await sell(of?.id, quantity)
  }
  const { filings } = await ask<{ filings: GstFiling[] }>('GET /gst-returns')
  const drafts = filings.filter(({ returnType }) => returnType === 'GSTR3B')
  // Newest first: October, September and August. November is still running and has no draft.
  expect(drafts.map(({ netPayablePaise }) => netPayablePaise)).toEqual([3_600_00, 0, 0])
  const days = 'from=2026-10-01&to=2026-10-31'
  // October's 90 rods bear 8,100 a head. CGST finds 4,500 of credit and is short by 3,600. SGST
  // finds 9,900, and the 1,800 that it has over may not help CGST.
  expect(await ask<Gstr3b>(`GET /billing-reports/gstr-3b?${days}`)).toMatchObject({
    creditBrought: { igstPaise: 0, cgstPaise: 4_500_00, sgstPaise: 9_900_00 },
    netPayable: { igstPaise: 0, cgstPaise: 3_600_00, sgstPaise: 0 },
  })
  const late = 'GET /gst-compliance/late-fee?returnType=GSTR3B&period=102026&filedOn=2026-11-25'
  // The late fee, the dashboard and the preview of the offset work from the same brought credit.
  // If one of them looked at October alone, it would ask for 8,100 a head.
  expect((await ask<LateFeeAnswer>(late)).interest.cashTaxPaise).toBe(3_600_00)
  const home = await ask<{ gstPayable: object }>(`GET /billing-reports/dashboard?${days}`)
  expect(home.gstPayable).toMatchObject({ currentPaise: 3_600_00 })
  const { offset } = await ask<Gstr3bPreview>(
    'GET /gst-compliance/filing/gstr-3b/preview?period=102026',
  )
  expect(offset).toMatchObject({ cgst: { cashPaise: 3_600_00 }, sgst: { cashPaise: 0 } })
})

test('tax of reverse charge on goods that went back comes off the next reverse charge, and no other tax', async () => {
  const { join, shop, clock } = testShop('retail', '2026-04-10T06:00:00Z')
  await join(shop).send(`PATCH /businesses/${shop.id}`, { gstin: '24AAACC1206D1ZM' })
  const ask = async <Answer>(route: string, body?: object) => {
    const { data, error } = await join(shop).send<Answer>(route, body)
    expect(error).toBeUndefined()
    return data
  }
  // Just sets the clock; ask joins anew on every call.
  const on = (day: string) => void (clock.now = Date.parse(`${day}T06:00:00Z`))
  const { id: productId } = await ask<{ id: string }>('POST /products', {
    name: 'Cashew',
    hsnCode: '0801',
  })
  // Buys under reverse charge and takes the goods in. It answers the two ids that a debit note
  // needs to name what goes back.
  const buy = async (billDate: string, quantity: string) => {
    const line = { description: 'Cashew', productId, unitCostPaise: 1000_00, gstRateBps: 500 }
    const { id, lines } = await ask<{ id: string; lines: { id: string }[] }>(
      'POST /purchases/bills',
      { vendorName: 'Farmer', billDate, reverseCharge: true, lines: [{ ...line, quantity }] },
    )
    await ask(`POST /purchases/bills/${id}/receive`, {})
    return { originalPurchaseBillId: id, purchaseBillLineId: lines[0]?.id }
  }
  const pay = (rupees: number) =>
    ask('POST /finance/expenses', {
      taxablePaise: rupees * 100,
      gstRateBps: 0,
      expenseDate: new Date(clock.now).toISOString().slice(0, 10),
      paymentSource: 'BANK',
      category: 'GST payment',
    })
  const april = await buy('2026-04-10', '100')
  const { id: contactId } = await ask<{ id: string }>('POST /contacts', { displayName: 'Ram' })
  const sold = { productId, quantity: '1', unitPricePaise: 1_100_00, gstRateBps: 0 }
  const bill = { contactId, invoiceDate: '2026-04-10T06:00:00Z', lines: [sold] }
  const { id: billId } = await ask<{ id: string }>('POST /invoices', bill)
  await ask(`POST /invoices/${billId}/issue`, {})
  on('2026-05-10')
  await pay(5_000)
  // 26 of the 100 bought go back after April's 5,000 were paid. Their 5% is 1,300, which now waits
  // to be set against a later reverse charge.
  const note = { ...april, quantity: '26', reason: 'Wet' }
  const { id } = await ask<{ id: string }>('POST /debit-notes', note)
  await ask(`POST /debit-notes/${id}/issue`, {})
  on('2026-06-10')
  // 64 more bear 3,200. Less the 1,300 that wait, 1,900 are to be paid, which is the sum paid in
  // July.
  await buy('2026-06-10', '64')
  on('2026-07-10')
  await pay(1_900)

  const { filings } = await ask<{ filings: GstFiling[] }>('GET /gst-returns')
  const drafts = filings.filter(({ returnType }) => returnType === 'GSTR3B')
  expect(drafts.map(({ netPayablePaise }) => netPayablePaise)).toEqual([1_900_00, 0, 5_000_00])
  const month = (days: string) => ask<Gstr3b>(`GET /billing-reports/gstr-3b?${days}`)
  // May has a return of goods and no purchase. It pays nothing, and passes the 1,300 on as a
  // negative amount.
  expect(await month('from=2026-05-01&to=2026-05-31')).toMatchObject({
    rcmCashPayablePaise: 0,
    rcmLeftPaise: -1_300_00,
  })
  // The taxable value is lowered too: 64,000 less 26,000 are 38,000, and 5% of that is 950 twice.
  expect(await month('from=2026-06-01&to=2026-06-30')).toMatchObject({
    rcmCashPayablePaise: 1_900_00,
    rcmBroughtPaise: -1_300_00,
    inwardReverseCharge: { taxableAmountPaise: 38_000_00, cgstPaise: 950_00, sgstPaise: 950_00 },
  })
  const { rows } = await ask<TrialBalance>('GET /accounting/trial-balance')
  // Both payments and the set-off are booked, so the account of the GST owed is even.
  expect(rows.find(({ code }) => code === '2100')).toMatchObject({ creditPaise: 0, debitPaise: 0 })

  // What waits is CGST and SGST: a lorry from another state pays its IGST whole.
  const wet = { ...april, quantity: '18', reason: 'Wet' }
  const back = await ask<{ id: string }>('POST /debit-notes', wet)
  await ask(`POST /debit-notes/${back.id}/issue`, {})
  on('2026-08-10')
  const freight = { description: 'Freight', quantity: '1', unitCostPaise: 8_000_00 }
  await ask('POST /purchases/bills', {
    vendorName: 'Konkan Roadlines',
    vendorGstin: '27AADCM8810P1ZY',
    billDate: '2026-08-10',
    reverseCharge: true,
    lines: [{ ...freight, gstRateBps: 500 }],
  })
  await buy('2026-08-10', '10')
  // August has 400 of IGST on the freight and 500 of CGST and SGST on cashew. The 900 cover the
  // 500 and leave 400. They may not touch the IGST, so that is paid whole.
  const august = {
    rcmCashPayablePaise: 400_00,
    rcmBroughtPaise: -900_00,
    rcmLeftPaise: -400_00,
    inwardReverseCharge: { taxableAmountPaise: 8_000_00, igstPaise: 400_00, cgstPaise: 0 },
  }
  expect(await month('from=2026-08-01&to=2026-08-31')).toMatchObject(august)
  // A return that was filed when all of it was one sum knows by its documents which tax it was.
  await ask('POST /gst-returns/prepare', { returnType: 'GSTR3B', period: '072026' })
  const july = filingRecords(shop).get('GSTR3B-072026')
  // Builds a record of the older shape: the split by heads is taken out and one sum of -900 put in
  // its place. splitReverseCharge has to restore exactly what was there, and August must come out
  // as before.
  const { reverseCharge: _, ...told } = july.told!['2026-07']!
  const older = { '2026-07': { ...told, reverseChargePaise: -900_00 } }
  shop.records('gstFiling').change(july.id, { told: older })
  splitReverseCharge(shop.db)
  expect(filingRecords(shop).get(july.id).told).toEqual(july.told)
  expect(await month('from=2026-08-01&to=2026-08-31')).toMatchObject(august)
})

test('a composition shop owes the reverse charge of a quarter whole, whatever has gone back since', async () => {
  const { join, shop, clock } = testShop('retail', '2026-07-08T06:00:00Z')
  const ask = async <Answer>(route: string, body?: object) => {
    const { data, error } = await join(shop).send<Answer>(route, body)
    expect(error).toBeUndefined()
    return data
  }
  await ask(`PATCH /businesses/${shop.id}`, { registrationType: 'composition' })
  const cashew = { name: 'Cashew', hsnCode: '0801' }
  const { id: productId } = await ask<{ id: string }>('POST /products', cashew)
  const line = { description: 'Cashew', productId, quantity: '50', unitCostPaise: 600_00 }
  const paper = { vendorName: 'Farmer', billDate: '2026-07-08', reverseCharge: true }
  // 50 at 600 are 30,000, and the reverse charge on them is 1,500.
  const bill = await ask<{ id: string; lines: { id: string }[] }>('POST /purchases/bills', {
    ...paper,
    lines: [{ ...line, gstRateBps: 500 }],
  })
  await ask(`POST /purchases/bills/${bill.id}/receive`, {})
  clock.now = Date.parse('2026-10-18T06:00:00Z')
  const of = { originalPurchaseBillId: bill.id, purchaseBillLineId: bill.lines[0]?.id }
  // 30 go back in October, after the quarter is over but before its tax is paid. Their share of
  // the tax is 900.
  const back = await ask<{ id: string }>('POST /debit-notes', {
    ...of,
    quantity: '30',
    reason: 'Wet',
  })
  await ask(`POST /debit-notes/${back.id}/issue`, {})
  const paid = { category: 'GST payment', taxablePaise: 1_500_00, gstRateBps: 0 }
  const today = { expenseDate: '2026-10-18', paymentSource: 'BANK' }
  await ask('POST /finance/expenses', { ...paid, ...today })
  const row = async (wanted: string) =>
    (await ask<TrialBalance>('GET /accounting/trial-balance')).rows.find(
      ({ code, name }) => code === wanted || name === wanted,
    )
  // The tax on 30 of the 50 waits for what is bought next, and none of the 1,500 was a cost.
  expect(await row('2100')).toMatchObject({ debitPaise: 900_00 })
  expect(await row('Operating expenses')).toBeUndefined()

  // Who leaves the scheme pays the last of its tax after that, and still owes all GST on what was sold since.
  clock.now = Date.parse('2027-01-01T06:00:00Z')
  await ask(`PATCH /businesses/${shop.id}`, { registrationType: 'regular' })
  const { id: contactId } = await ask<{ id: string }>('POST /contacts', { displayName: 'Ram' })
  const lines = [{ productId, quantity: '10', unitPricePaise: 1_000_00, gstRateBps: 500 }]
  const sold = { contactId, invoiceDate: '2027-01-01T06:00:00Z', lines }
  // The sale bears 5% of 10,000, 500, under the regular registration.
  const { id } = await ask<{ id: string }>('POST /invoices', sold)
  await ask(`POST /invoices/${id}/issue`, {})
  clock.now = Date.parse('2027-01-18T06:00:00Z')
  await ask('POST /finance/expenses', { ...paid, ...today, expenseDate: '2027-01-18' })
  // The 500 of the new sale come off the 900 that waited and leave 400. The second payment of
  // 1,500 is the last tax of the scheme, so it is a cost and must not be taken as payment of the
  // new GST.
  expect(await row('2100')).toMatchObject({ debitPaise: 400_00 })
  expect(await row('Operating expenses')).toMatchObject({ debitPaise: 1_500_00 })
})

test('who goes over to the composition scheme still pays the last reverse charge, and loses what credit is left', async () => {
  const { join, shop, clock } = testShop('retail', '2026-07-08T06:00:00Z')
  const on = async <Answer>(day: string, route: string, body: object) => {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    const { data, error } = await join(shop).send<Answer>(route, body)
    // The route is compared along with the error, so a failure tells which request it was.
    expect([route, error]).toEqual([route, undefined])
    return data
  }
  const buy = (day: string, rupees: number, gstRateBps: number, more: object) =>
    on(day, 'POST /purchases/bills', {
      billDate: day,
      lines: [{ description: 'Goods', quantity: '1', unitCostPaise: rupees * 100, gstRateBps }],
      ...more,
    })
  const mill = { vendorName: 'Mill', vendorGstin: '24AAACC4175D1Z4' }
  await buy('2026-07-08', 10_000, 1800, mill)
  await buy('2026-07-10', 10_000, 500, { vendorName: 'Raju', reverseCharge: true })
  // The GST owed, the credit for tax paid and the expenses, in rupees. An account that has no
  // balance counts as 0.
  const owned = () => {
    const balances = balancesAt(shop, '2026-12-31')
    return (['gst', 'inputGst', 'expenses'] as const).map(
      (name) => (balances.find(({ account }) => account === name)?.paise ?? 0) / 100,
    )
  }
  // The first bill gives 1,800 of credit. The second adds 500 to the credit and, being under
  // reverse charge, the same 500 to the debt.
  expect(owned()).toEqual([-500, 2300, 0])
  await on('2026-08-01', `PATCH /businesses/${shop.id}`, { registrationType: 'composition' })
  // On joining the scheme the credit of 2,300 is lost and becomes a cost. It does not pay the 500
  // of reverse charge, which stay owed.
  expect(owned()).toEqual([-500, 0, 2300])
  const expense = { category: 'GST payment', gstRateBps: 0, paymentSource: 'BANK' }
  const paid = { ...expense, expenseDate: '2026-08-18', taxablePaise: 500_00 }
  await on('2026-08-18', 'POST /finance/expenses', paid)
  // The payment clears that debt and is not an expense, though the shop is in the scheme when it
  // pays.
  expect(owned()).toEqual([0, 0, 2300])
  // A bill of that time that comes before the last return brings its credit there, and no further.
  await buy('2026-07-20', 1_000, 1800, mill)
  const filing = { returnType: 'GSTR3B', period: '072026' }
  const { id } = await on<{ id: string }>('2026-08-19', 'POST /gst-returns/prepare', filing)
  await on('2026-08-19', `POST /gst-returns/${id}/mark-filed`, { arn: 'AA240726000012' })
  // The late bill's 180 of credit is lost as well once July is filed, and brings the cost from
  // 2,300 to 2,480.
  expect(owned()).toEqual([0, 0, 2480])
})

// The inner lists are the payments of January in rupees: two in either order, or both in one sum.
// The result must not depend on it.
test.each([[[10, 180]], [[180, 10]], [[190]]])(
  'who left the composition scheme within a quarter pays the last of its tax beside a first return: %s',
  async (january) => {
    const { join, shop, clock } = testShop('kirana', '2026-10-05T06:00:00Z')
    const on = async <Answer>(day: string, route: string, body: object) => {
      clock.now = Date.parse(`${day}T06:00:00Z`)
      const { data, error } = await join(shop).send<Answer>(route, body)
      expect(error).toBeUndefined()
      return data
    }
    const register = (day: string, registrationType: string) =>
      on(day, `PATCH /businesses/${shop.id}`, { registrationType })
    const pay = (day: string, rupees: number) =>
      on(day, 'POST /finance/expenses', {
        category: 'GST payment',
        taxablePaise: rupees * 100,
        gstRateBps: 0,
        expenseDate: day,
        paymentSource: 'BANK',
      })
    await register('2026-10-05', 'composition')
    const { id: contactId } = await on<{ id: string }>('2026-10-05', 'POST /contacts', {
      displayName: 'Taxi',
      stateCode: '24',
    })
    const sell = async (day: string, rupees: number) => {
      const line = { description: 'Tyre', hsnCode: '4011', quantity: '1', gstRateBps: 1800 }
      const lines = [{ ...line, unitPricePaise: rupees * 100 }]
      const { id } = await on<{ id: string }>(day, 'POST /invoices', { contactId, lines })
      await on(day, `POST /invoices/${id}/issue`, {})
    }
    // 1,000 under the scheme cost 10 of tax. After 15 November the shop is regular: 3,000 in
    // November bear 540, and 1,000 in December bear 180.
    await sell('2026-10-05', 1000)
    await register('2026-11-15', 'regular')
    await sell('2026-11-20', 3000)
    await sell('2026-12-10', 1000)
    const paid = () => {
      const balances = balancesAt(shop, '2027-03-31')
      return (['gst', 'expenses'] as const).map(
        (name) => balances.find(({ account }) => account === name)?.paise,
      )
    }
    await pay('2026-12-20', 540)
    // The payment of December settles November, so December's 180 are still owed and nothing has
    // become a cost.
    expect(paid()).toEqual([-180_00, 0])
    for (const rupees of january) await pay('2027-01-18', rupees)
    // Of the 190 paid in January, 180 clear the GST of December. The 10 are the tax of the scheme,
    // which buyers are not charged, and go to the expenses.
    expect(paid()).toEqual([0, 10_00])
  },
)

test('work that was credited in full is in no row of the HSN summary', async () => {
  const { shop, make, send } = testShop('services', '2026-05-10T06:00:00Z')
  await send(`PATCH /businesses/${shop.id}`, { gstin: '24AAACC1206D1ZM' })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const cut = { name: 'Haircut', sacCode: '999721', sellingPricePaise: 500_00 }
  const { id: serviceItemId } = await make('/service-items', { ...cut, defaultGstRateBps: 500 })
  const lines = [{ serviceItemId, quantity: '2' }]
  const { id } = await make('/invoices', { contactId, invoiceDate: '2026-05-10T06:00:00Z', lines })
  const { data: bill } = await send<Bill>(`POST /invoices/${id}/issue`, {})
  const hsn = async () =>
    (await send<Gstr1>('GET /billing-reports/gstr-1?from=2026-05-01&to=2026-05-31')).data.hsn
  const credit = async (quantity: string) => {
    const back = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity }]
    const note = await make('/credit-notes', { originalInvoiceId: id, reason: 'x', lines: back })
    await make(`/credit-notes/${note.id}/issue`, {})
  }
  await credit('1')
  // Of two haircuts one is credited, so the row keeps one, with 500 rupees.
  expect(await hsn()).toMatchObject([{ quantity: '1', taxableAmountPaise: 500_00 }])
  await credit('1')
  // With the second credited as well, the row has to go, and not stay with a quantity of zero.
  expect(await hsn()).toEqual([])
})

test('a second shop under the GSTIN is named on the returns of both, and a stranger’s on neither', async () => {
  const { send, join, shop, database } = testShop('retail', '2026-12-10T06:00:00Z')
  const { gstin } = businessOfTrade('retail')
  const { data: second } = await send<{ accessToken: string }>('POST /businesses', {
    legalName: 'Ambika Electronics',
    industryType: 'retail',
    stateCode: '24',
    gstin,
    registrationType: 'regular',
    tosAccepted: true,
    privacyAccepted: true,
    ageConfirmed: true,
    aiProcessingConsent: false,
    marketingConsent: false,
  })
  // The new business has its own token. Sent with a request, it makes the same person act in the
  // second shop.
  const inSecond = { Authorization: `Bearer ${second.accessToken}` }
  const make = async (path: string, body: object) =>
    (await send<{ id: string }>(`POST ${path}`, body, inSecond)).data.id
  const contactId = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const fan = { name: 'Fan', hsnCode: '8414', defaultGstRateBps: 1800, sellingPricePaise: 1000_00 }
  const lines = [{ productId: await make('/products', fan), quantity: '1' }]
  await make(`/invoices/${await make('/invoices', { contactId, lines })}/issue`, {})

  // Asks which other shops share the GSTIN in December 2026, for whoever sends the request.
  const others = async (ask: typeof send, headers = {}) => {
    const path = 'GET /gst-returns/same-gstin?period=122026' as const
    return (await ask<{ shops: unknown[] }>(path, undefined, headers)).data.shops
  }
  // The price of 1,000 includes its tax here: 1,000 times 18 and divided by 118 is 152.54.
  expect(await others(send)).toEqual([{ name: 'Ambika Electronics', taxPaise: 152_54 }])
  // Nothing was sold in the first.
  expect(await others(send, inSecond)).toEqual([])
  // Another member of the first shop is not told about the second.
  expect(await others(join(shop, 'owner', 'partner').send)).toEqual([])
  const stranger = new Shop(database, 'stranger')
  stranger.records<Business>('business').add(businessOfTrade('retail'), stranger.id)
  // This shop has the same GSTIN, but its member has no part in the other two and is told of
  // neither.
  expect(await others(join(stranger).send)).toEqual([])
})

test('diesel is told apart from exempt sales and from engine oil, but for months that were told before', async () => {
  const { make, send } = testShop('other', '2027-01-12T06:00:00Z')
  const item = async (name: string, hsnCode: string, sellingPricePaise: number, gst: number) =>
    (await make('/products', { name, hsnCode, sellingPricePaise, defaultGstRateBps: gst * 100 })).id
  // Diesel and milk are both sold at 0%, so the rate cannot tell them apart. Diesel and engine oil
  // both have codes under 2710, so those four digits alone cannot either.
  const diesel = { productId: await item('Diesel', '27101944', 89_62, 0), quantity: '214.5' }
  const oil = { productId: await item('Engine oil', '2710', 465_00, 18), quantity: '1' }
  const milk = { productId: await item('Milk', '0401', 30_00, 0), quantity: '2' }
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const sell = async (invoiceDate: string, lines: object[], more = {}) => {
    const { id } = await make('/invoices', { contactId, invoiceDate, lines, ...more })
    return (await send<Bill>(`POST /invoices/${id}/issue`, {})).data.totalPaise
  }
  await sell('2026-12-20T06:00:00Z', [diesel])
  // 214.5 litres at 89.62 are 19,223.49, and the oil is 548.70 with its tax. The sum, 19,772.19,
  // is rounded to whole rupees.
  expect(await sell('2027-01-10T06:00:00Z', [diesel, oil])).toBe(19_772_00)
  await sell('2027-01-10T06:00:00Z', [milk])
  // The same oil, sold to a special economic zone without IGST, belongs among the zero-rated
  // supplies.
  const underLut = { supplyType: 'SEZ', exportType: 'WITHOUT_IGST_LUT' }
  await sell('2027-01-11T06:00:00Z', [oil], underLut)

  const told = async (days: string) => {
    const { data } = await send<Gstr3b>(`GET /billing-reports/gstr-3b?${days}`)
    return [
      data.outwardTaxableSupplies,
      data.zeroRatedSupplies,
      data.exemptNilSupplies,
      data.nonGstSupplies,
    ].map((row) => row?.taxableAmountPaise)
  }
  // December keeps its diesel among the exempt sales, where it was told before. January has it in
  // the row of non-GST supplies, and just the milk is left as exempt.
  expect(await told('from=2026-12-01&to=2026-12-31')).toEqual([0, 0, 19_223_49, 0])
  expect(await told('from=2027-01-01&to=2027-01-31')).toEqual([465_00, 465_00, 60_00, 19_223_49])
})
