/*
 * Drives a small shop through deeds, filings and later corrections on a clock that the tests move,
 * and checks that a filed month keeps its figures while what comes late is counted, and named, in
 * a month that is still open. The helpers of shopOn share one shop and one clock. The order of
 * calls matters: the day has to be set before the deed that happens on it, because a paper is late
 * by when it is entered, not by its own date alone. The central check is owed, which asks several
 * screens about the same month and fails if they disagree, before it answers in rupees.
 */
import { expect, test } from 'vitest'
import type { Gstr3bPreview, LateFeeAnswer } from '#/tax/compliance/client'
import type {
  ClosePeriodPreview,
  Gstr1,
  Gstr3b,
  GstFiling,
  GstReturn,
  TaxSummary,
} from '#/tax/returns/client'
import { balancesAt } from '../../core/books/books'
import type { Bill } from '../../core/bills/bills'
import { financialYears } from '../../core/books/closedYears'
import { forgetPreparedReturns } from '../../core/older/preparedReturns'
import { filings } from '../../core/returns/filings'
import { testShop } from '../../demo/testShop'
import { runClockwork } from '../../frame/clockwork'
import { AREAS } from '../table'

type Frequency = 'MONTHLY' | 'QUARTERLY'

/** A shop whose deeds each have their day, with one item at ₹10,000 and 18 %. */
async function shopOn(first: string, gstFilingFrequency: Frequency = 'MONTHLY') {
  // The clock starts at the first day and stands still until a test moves it. One pump bears 18 %
  // of ₹10,000, so each piece sold adds ₹1,800 of tax, and a bill of ₹10,000 brings as much
  // credit. The figures expected below are sums of these.
  const { shop, clock, join } = testShop('retail', `${first}T06:00:00Z`)
  const ask = async <Answer>(route: string, body?: object) => {
    const { data, error } = await join(shop).send<Answer>(route, body)
    // The route is compared along with the error, so that a request that fails names itself in the
    // message.
    expect([route, error]).toEqual([route, undefined])
    return data
  }
  const make = async (path: string, body: object) =>
    (await ask<{ id: string }>(`POST ${path}`, body)).id
  // This comes before any deed, since the tests file a monthly shop by periods such as '072026'
  // and a quarterly one by 'Q12026'.
  await ask(`PATCH /businesses/${shop.id}`, { gstFilingFrequency })
  const productId = await make('/products', {
    name: 'Pump',
    hsnCode: '8413',
    sellingPricePaise: 10_000_00,
    defaultGstRateBps: 1800,
  })
  const contactId = await make('/contacts', { displayName: 'Ram', stateCode: '24' })
  const noon = (day: string) => `${day}T06:00:00Z`
  return {
    shop,
    ask,
    // Moves the clock and makes nothing. The helpers below take the date of the paper separately,
    // so that a bill dated in July can be entered in August.
    on: (day: string) => (clock.now = Date.parse(noon(day))),
    // Makes and issues the invoice in one go; the id is for a later cancellation or credit note.
    // Parts of a piece are allowed: 0.45 is ₹4,500 with ₹810 of tax.
    sell: async (day: string, quantity: number) => {
      const lines = [{ productId, quantity: `${quantity}` }]
      const id = await make('/invoices', { contactId, invoiceDate: noon(day), lines })
      await ask(`POST /invoices/${id}/issue`, {})
      return id
    },
    // What is in more is spread last and replaces the fields above it. A caller that brings its
    // own lines passes 0 rupees, which then has no effect.
    buy: (billDate: string, rupees: number, more: object = {}) =>
      make('/purchases/bills', {
        billDate,
        vendorName: 'Pump Works',
        vendorGstin: '24AAACC4175D1Z4',
        lines: [
          { description: 'Pumps', quantity: '1', unitCostPaise: rupees * 100, gstRateBps: 1800 },
        ],
        ...more,
      }),
    // Nothing can come between preparing and filing here. Tests in which something does happen in
    // between call the two routes themselves. The figure is the one that preparing answered, in
    // rupees.
    file: async (period: string, returnType: GstReturn = 'GSTR3B') => {
      const which = { returnType, period }
      const { id, netPayablePaise } = await ask<GstFiling>('POST /gst-returns/prepare', which)
      await ask(`POST /gst-returns/${id}/mark-filed`, { arn: 'AA2408260012345' })
      return netPayablePaise / 100
    },
    /** What a month asks for in rupees, wherever the shop looks, and the documents that it names. */
    owed: async (month: string) => {
      // Date.UTC counts months from 0 and the text counts from 1, so day 0 is the last day of the
      // month that was asked for: 2026-08 gives month 8, day 0, which is 31 August.
      const last = new Date(Date.UTC(+month.slice(0, 4), +month.slice(5), 0)).toISOString()
      const days = `from=${month}-01&to=${last.slice(0, 10)}`
      // The month stands first in a period: '2026-08' becomes '082026'.
      const period = month.slice(5) + month.slice(0, 4)
      const view = await ask<Gstr3b>(`GET /billing-reports/gstr-3b?${days}`)
      const { igstPaise, cgstPaise, sgstPaise } = view.netPayable
      // Tax on reverse charge is not in netPayable and has to be added. In the test with freight,
      // credit covers everything else and ₹200 are still to be paid.
      const paise = igstPaise + cgstPaise + sgstPaise + view.rcmCashPayablePaise
      const { outwardTaxableSupplies: sold } = view
      const summary = await ask<TaxSummary>(`GET /billing-reports/tax-summary?${days}`)
      // The summary tells the tax on sales before any credit, so it is held against the outward
      // supplies and not against what is payable.
      expect([month, summary.netTaxPaise]).toEqual([
        month,
        [sold.igstPaise, sold.cgstPaise, sold.sgstPaise].reduce((sum = 0, one = 0) => sum + one),
      ])
      const preview = await ask<Gstr3bPreview>(
        `GET /gst-compliance/filing/gstr-3b/preview?period=${period}`,
      )
      const home = await ask<{ gstPayable: { currentPaise: number } }>(
        `GET /billing-reports/dashboard?${days}`,
      )
      const late = await ask<LateFeeAnswer>(
        `GET /gst-compliance/late-fee?returnType=GSTR3B&period=${period}`,
      )
      const { filings } = await ask<{ filings: GstFiling[] }>('GET /gst-returns')
      // A month has an entry here once its return was prepared or filed. Before that there is
      // nothing to compare, and the fallback below lets the check pass.
      const listed = filings.find(({ id }) => id === `GSTR3B-${period}`)?.netPayablePaise
      const all = [
        Object.values(preview.offset).reduce((sum, { cashPaise }) => sum + cashPaise, 0),
        home.gstPayable.currentPaise,
        late.interest.cashTaxPaise,
        listed ?? paise,
      ]
      // Each source must give the same paise as the view. The month stands in front so that a
      // failure says which one disagrees.
      expect([month, ...all]).toEqual([month, ...all.map(() => paise)])
      // Tax less credit, so what adds to the payment is positive and what lowers it is negative: a
      // late bill with ₹1,440 of credit reads -1440. Without a party the text begins with a space.
      const names = (view.fromFiled ?? []).map(
        ({ partyName, day, taxPaise, creditPaise }) =>
          `${partyName} ${day} ${(taxPaise - creditPaise) / 100}`,
      )
      return [paise / 100, ...names]
    },
  }
}

test('a bill that comes after its return was filed counts in the next one, and is named there', async () => {
  const { on, sell, buy, file, owed, ask } = await shopOn('2026-07-05')
  await sell('2026-07-05', 3)
  const bought = await buy('2026-07-05', 10_000)
  on('2026-08-10')
  // Three pumps owe 5,400, and the purchase gives 1,800 of credit.
  expect(await file('072026')).toBe(3600)
  await sell('2026-08-10', 3)
  expect(await owed('2026-08')).toEqual([5400])

  on('2026-08-21')
  // Dated in July but entered after July was filed, so its 1,440 of credit lowers August from
  // 5,400 to 3,960.
  await buy('2026-07-30', 8000)
  expect(await owed('2026-08')).toEqual([3960, 'Pump Works 2026-07-30 -1440'])
  // July was filed with the credit of this bill. Deleting it does not reopen July: the 1,800 are
  // owed back in August, which rises from 3,960 to 5,760.
  await ask(`DELETE /purchases/bills/${bought}`)
  const named = ['Pump Works 2026-07-05 1800', 'Pump Works 2026-07-30 -1440']
  expect(await owed('2026-08')).toEqual([5760, ...named])
  expect(await owed('2026-07')).toEqual([3600])

  on('2026-09-08')
  expect(await file('082026')).toBe(5760)
  await sell('2026-09-08', 1)
  // Once filed, August keeps both its sum and the names of what came late, and September does not
  // count them again.
  expect(await owed('2026-08')).toEqual([5760, ...named])
  expect(await owed('2026-09')).toEqual([1800])
  // A bill without a GSTIN gives no credit, but as July is filed it may not appear there even as
  // ineligible.
  await buy('2026-07-29', 900, { vendorGstin: null })
  const july = 'GET /billing-reports/gstr-3b?from=2026-07-01&to=2026-07-31'
  expect(await ask<Gstr3b>(july)).toMatchObject({ itcIneligiblePaise: 0 })
})

test('tax that is owed comes late like credit: on sales, on freight, and on a bill that changed while its return was filed', async () => {
  const { on, sell, buy, file, owed, ask } = await shopOn('2026-07-05')
  const wrong = await sell('2026-07-05', 2)
  // The return is prepared with the first sale alone, 3,600, and it is filed later without being
  // prepared again.
  await ask('POST /gst-returns/prepare', { returnType: 'GSTR3B', period: '072026' })
  // Whoever prepared the return has not seen it any more.
  on('2026-07-31')
  await sell('2026-07-31', 1)
  on('2026-08-03')
  await ask('POST /gst-returns/GSTR3B-072026/mark-filed', { arn: 'AA2408260012345' })
  // The sale of 31 July was made before the filing but after the preparing. What counts is what
  // the return told, so it is owed in August.
  expect(await owed('2026-07')).toEqual([3600])
  expect(await owed('2026-08')).toEqual([1800, 'Ram 2026-07-31 1800'])

  const freight = [
    { description: 'Freight', quantity: '1', unitCostPaise: 4000_00, gstRateBps: 500 },
  ]
  // Reverse charge on 5 % of ₹4,000 makes ₹200 that the shop itself pays and may claim, hence the
  // 0 after the name of Raju below.
  const carrier = { vendorName: 'Raju', vendorGstin: null, reverseCharge: true, lines: freight }
  await buy('2026-07-20', 0, carrier)
  await ask(`POST /invoices/${wrong}/cancel`, { reason: 'Billed twice' })
  // 200 are paid in money and come back as credit; of the 3,600 that went out wrongly 1,800 are left.
  const named = ['Ram 2026-07-05 -3600', 'Raju 2026-07-20 0', 'Ram 2026-07-31 1800']
  expect(await owed('2026-08')).toEqual([200, ...named])
  await sell('2026-08-03', 2)
  // Sales now come to 1,800 + 3,600 - 3,600 = 1,800. The 200 of credit lower that to 1,600, and
  // the 200 on reverse charge are paid on top.
  expect(await owed('2026-08')).toEqual([1800, ...named])
  on('2026-09-05')
  expect(await file('082026')).toBe(1800)
  // What August took in late is settled with its filing, so nothing is carried on to September.
  expect(await owed('2026-09')).toEqual([0])
})

test('credit on lost stock is put right after its return was filed, in the next one', async () => {
  const { shop, on, sell, buy, file, owed, ask } = await shopOn('2026-07-05')
  const { id: productId } = await ask<{ id: string }>('POST /products', {
    name: 'Valve',
    hsnCode: '8481',
    defaultGstRateBps: 1200,
  })
  const valves = { description: 'Valves', quantity: '40', unitCostPaise: 150_00, gstRateBps: 1200 }
  // Forty valves at ₹150 with 12 % carry ₹18 of credit each, 720 in all. They are received into
  // stock so that the count has something to compare with.
  const bought = await buy('2026-07-05', 0, { lines: [{ ...valves, productId }] })
  await ask(`POST /purchases/bills/${bought}/receive`, {})
  on('2026-07-20')
  const count = await ask<{ id: string }>('POST /inventory/counts', { scope: 'ALL' })
  // Counted are 31 of the 40, which leaves nine missing.
  const lines = [{ productId, countedQty: '31', countedAt: '2026-07-20T06:00:00.000Z' }]
  await ask(`PUT /inventory/counts/${count.id}/lines`, { lines })
  await ask(`POST /inventory/counts/${count.id}/post`, {})
  const july = { from: '2026-07-01', to: '2026-07-31' }
  const lost = '/billing-reports/gstr-3b/loss-reversal'
  const month = `${lost}?from=${july.from}&to=${july.to}`
  // Nine valves are gone, each with ₹18 of credit.
  await ask(`POST ${lost}`, july)
  await sell('2026-07-20', 1)
  on('2026-08-10')
  // The pump owes 1,800, the valves give 720, and 162 go back for the nine that are lost, which
  // makes 1,242.
  expect(await file('072026')).toBe(1800 - 720 + 162)
  expect(await ask(`GET ${month}`)).toMatchObject({ returnFiled: true })

  // A till that was offline had sold six of them before the count.
  const contactId = (await ask<{ id: string }>('POST /contacts', { displayName: 'Asha' })).id
  const { id } = await ask<{ id: string }>('POST /invoices', {
    contactId,
    invoiceDate: '2026-07-19T06:00:00Z',
    lines: [{ productId, quantity: '6', unitPricePaise: 100_00 }],
  })
  await ask(`POST /invoices/${id}/issue`, {})
  // The clockwork runs before the suggestion is asked for again. With six of the nine explained by
  // the late invoice, three are lost, and 3 × 18 is 54.
  runClockwork(shop.db, AREAS)
  expect(await ask(`GET ${month}`)).toMatchObject({ suggestedPaise: 54_00 })
  // The confirmed reversal is taken away first and then confirmed anew with the smaller sum. July
  // is filed with 162, so the difference of 108 is August's.
  await ask(`DELETE ${month}`)
  await ask(`POST ${lost}`, july)
  await sell('2026-08-10', 1)
  expect(await owed('2026-07')).toEqual([1242])
  // The six valves were sold at ₹100 with 12 %, which owes 72. The correction has no party and
  // bears the last day of its month.
  expect(await owed('2026-08')).toEqual([1800 + 72 - 108, 'Asha 2026-07-19 72', ' 2026-07-31 -108'])
})

test('a return that was filed before it was kept what it tells has told what the books have by now', async () => {
  const { on, sell, buy, file, owed, shop, ask } = await shopOn('2026-07-05')
  const sold = await sell('2026-07-05', 3)
  on('2026-08-10')
  for (const kind of ['GSTR1', 'GSTR3B'] as const) {
    await file('072026', kind)
    // Taking the two fields out and putting the rest back gives the return the shape it had before
    // these were kept.
    const { told: _, cash: _cash, ...older } = filings(shop).get(`${kind}-072026`)
    filings(shop).replace(older.id, older)
  }
  shop.records('gstFilingSales').remove('GSTR1-072026')
  // The clockwork has to run before the next deeds: it fills in what the return told from the
  // books as they are now, and anything entered earlier would count as told. The results below
  // must hold after a second run too.
  for (const _minute of [1, 2]) runClockwork(shop.db, AREAS)
  await buy('2026-07-30', 8000)
  await sell('2026-08-10', 1)
  // One pump owes 1,800, and the late bill of ₹8,000 takes off 1,440.
  expect(await owed('2026-08')).toEqual([360, 'Pump Works 2026-07-30 -1440'])
  await ask(`POST /invoices/${sold}/cancel`, { reason: 'Billed twice' })
  // The sale is cancelled by now, but the file of July still shows the ₹30,000 that it was filed
  // with.
  expect(await ask('GET /billing-reports/gstr-1-export?period=072026')).toMatchObject({
    b2cs: [{ txval: 30_000 }],
  })
})

test('in a quarter, months pay for each other, and what comes late goes into the next quarter', async () => {
  const { on, sell, buy, file, owed } = await shopOn('2026-04-05', 'QUARTERLY')
  await sell('2026-04-05', 3)
  on('2026-06-20')
  await buy('2026-06-20', 20_000)
  on('2026-07-05')
  // The credit of June, 3,600, pays for part of the 5,400 of April, because both months stand in
  // one return.
  expect(await file('Q12026')).toBe(1800)
  await sell('2026-07-05', 3)
  expect(await owed('2026-07')).toEqual([5400])
  await buy('2026-05-05', 10_000)
  // The bill of May missed its quarter, so its 1,800 lower July, the month that is asked for in
  // the new one.
  expect(await owed('2026-07')).toEqual([3600, 'Pump Works 2026-05-05 -1800'])
})

test('a bill of last year has credit until the end of November', async () => {
  const { on, sell, buy, file, owed, ask } = await shopOn('2027-03-05')
  await sell('2027-03-05', 1)
  on('2027-11-29')
  await file('032027')
  await sell('2027-11-29', 2)
  // Entered on 29 November for the year that ended in March, this bill is still in time for its
  // 900 of credit.
  await buy('2027-03-20', 5000)
  on('2027-12-01')
  // The same bill two days later is too late, and the reason is kept on it.
  const late = await buy('2027-03-20', 5000)
  const { itcBlockedClause } = await ask<{ itcBlockedClause: string }>(
    `GET /purchases/bills/${late}`,
  )
  expect(itcBlockedClause).toBe('late')
  // The first month that is open is April, and nothing was sold in it: November uses what April got.
  expect(await owed('2027-11')).toEqual([2700])
})

test('what comes back after November of the next year lowers no tax, and its GST is a cost', async () => {
  const { on, sell, owed, ask, shop } = await shopOn('2025-09-08')
  const bill = await sell('2025-09-08', 5)
  const { lines } = await ask<{ lines: { id: string }[] }>(`GET /invoices/${bill}`)
  const back = async (quantity: string) => {
    const { id } = await ask<{ id: string }>('POST /credit-notes', {
      originalInvoiceId: bill,
      reason: 'They hum',
      lines: [{ originalInvoiceLineId: lines[0]?.id, quantity }],
    })
    return (await ask<{ totalPaise: number }>(`POST /credit-notes/${id}/issue`, {})).totalPaise
  }
  on('2026-11-30')
  // The sale is of the year that ended in March 2026, so 30 November 2026 is the last day on which
  // a return of goods lowers the tax.
  expect(await back('1')).toBe(11_800_00)
  // What it gives back pays for December.
  const before = balancesAt(shop, '2026-11-30')
  on('2026-12-04')
  expect(await back('3')).toBe(35_400_00)
  await sell('2026-12-04', 2)
  // The two pumps sold owe 3,600, less the 1,800 from November. The three that came back in
  // December take nothing off.
  expect(await owed('2026-12')).toEqual([1800])
  const paise = (account: string, balances = balancesAt(shop, '2026-12-04')) =>
    balances.find((one) => one.account === account)?.paise ?? 0
  const moved = ['gst', 'salesReturns', 'expenses', 'receivables'].map(
    (account) => (paise(account) - paise(account, before)) / 100,
  )
  // What is owed stands as a minus. The GST account moves by the sale alone, the 5,400 of GST on
  // the late return become an expense, and the customer is still given back the full 35,400.
  expect(moved).toEqual([-3600, 30_000, 5400, 23_600 - 35_400])
  const file = await ask<{ doc_issue: { doc_det: { doc_num: number }[] }; b2cs: object[] }>(
    'GET /billing-reports/gstr-1-export?period=122026',
  )
  expect(file.doc_issue.doc_det.map(({ doc_num }) => doc_num)).toEqual([1, 5])
  // The taxable value is that of the two pumps sold; the ₹30,000 of the late return are not taken
  // off it.
  expect(file.b2cs).toMatchObject([{ txval: 20_000 }])
})

test('a filed return sets its credit against its tax, also one that was filed before, and in no closed year', async () => {
  const { shop, on, sell, buy, file, ask } = await shopOn('2026-01-10')
  // Stands in for the helper of the same name and reads the accounts instead of the screens. The
  // balance is taken at the end of the year, so that later entries are in it too.
  const owed = () =>
    Object.fromEntries(
      balancesAt(shop, '2026-12-31').map(({ account, paise }) => [account, paise / 100]),
    )
  for (const [month, next] of [
    ['2026-01', '2026-02'],
    ['2026-02', '2026-03'],
  ] as const) {
    on(`${month}-20`)
    await sell(`${month}-20`, 9.5)
    await buy(`${month}-20`, 70_000)
    on(`${next}-18`)
    // Sales of ₹95,000 owe 17,100, and purchases of ₹70,000 give 12,600, which leaves 4,500.
    expect(await file(`${month.slice(5)}2026`)).toBe(4_500)
    const paid = { category: 'GST payment', taxablePaise: 4_500_00, gstRateBps: 0 }
    const expenseDate = `${next}-18T06:00:00Z`
    await ask('POST /finance/expenses', { ...paid, expenseDate, paymentSource: 'BANK' })
    // Filing moves the 12,600 of credit against the tax, and the payment covers the other 4,500,
    // so both accounts end at nothing.
    expect(owed()).toMatchObject({ gst: 0, inputGst: 0 })
  }

  // As they were before the books knew of it, and their year was closed meanwhile.
  for (const { id } of filings(shop).list()) filings(shop).change(id, { creditUsed: null })
  on('2026-04-20')
  const year = { label: '2025-26', status: 'CLOSED', closedAt: '2026-04-19T06:00:00Z' } as const
  financialYears(shop).add(year)
  runClockwork(shop.db, AREAS)
  const on31March = balancesAt(shop, '2026-03-31').find(({ account }) => account === 'inputGst')
  // At the end of March the credit of both months, 2 × 12,600, still stands, because the closed
  // year is left alone. The entry comes after it, and by December both accounts are at nothing.
  expect([on31March?.paise, owed()]).toMatchObject([25_200_00, { gst: 0, inputGst: 0 }])
})

test('sales that come after the sales return of their month stand in the next one, file and all', async () => {
  const { ask, on, sell, file, owed } = await shopOn('2027-01-10')
  await sell('2027-01-10', 1)
  on('2027-02-11')
  // Both returns are filed, so that neither the sales nor the tax of January can take in anything
  // more.
  for (const kind of ['GSTR1', 'GSTR3B'] as const) await file('012027', kind)

  on('2027-02-21')
  const buyer = { displayName: 'Steel Works', stateCode: '24', gstin: '24AAACC1206D1ZM' }
  const { id: contactId } = await ask<{ id: string }>('POST /contacts', buyer)
  const pipes = { name: 'Pipes', hsnCode: '7306', sellingPricePaise: 27_500_00 }
  const { id: productId } = await ask<{ id: string }>('POST /products', {
    ...pipes,
    defaultGstRateBps: 1800,
  })
  const { id } = await ask<{ id: string }>('POST /invoices', {
    contactId,
    invoiceDate: '2027-01-29T06:00:00Z',
    lines: [{ productId, quantity: '1' }],
  })
  const { invoiceNumber: inum } = await ask<Bill>(`POST /invoices/${id}/issue`, {})
  const rent = { category: 'Rent', taxablePaise: 1_000_00, gstRateBps: 1800 }
  const incomeDate = '2027-01-31T06:00:00Z'
  await ask('POST /finance/other-income', { ...rent, incomeDate, receiptSource: 'CASH' })
  // Of one that came late and was cancelled the number alone is told.
  const twice = await sell('2027-01-30', 1)
  await ask(`POST /invoices/${twice}/cancel`, { reason: 'Billed twice' })

  // Puts the screen and the file for the portal side by side: bills to registered buyers in both,
  // then the other sales by taxable value, then how many document numbers are told.
  const told = async (period: string) => {
    const month = `${period.slice(2)}-${period.slice(0, 2)}`
    const screen = await ask<{ b2b: { number: string }[] }>(
      `GET /billing-reports/gstr-1?from=${month}-01&to=${month}-28`,
    )
    const portal = await ask<{
      b2b: { inv: object[] }[]
      b2cs: { txval: number }[]
      doc_issue: { doc_det: { docs: { totnum: number }[] }[] }
    }>(`GET /billing-reports/gstr-1-export?period=${period}`)
    const numbered = portal.doc_issue.doc_det.flatMap(({ docs }) => docs).map((one) => one.totnum)
    return [
      screen.b2b.map(({ number }) => number),
      portal.b2b.flatMap(({ inv }) => inv),
      portal.b2cs.map(({ txval }) => txval),
      numbered,
    ]
  }
  // ₹27,500 with 18 % come to ₹32,450, and the bill keeps its own date in January although it
  // stands in the file of February.
  const bill = expect.objectContaining({ inum, idt: '29-01-2027', val: 32_450 })
  const both = [await told('012027'), await told('022027')]
  expect(both).toEqual([
    [[], [], [10_000], [1]],
    [[inum], [bill], [1_000], [2]],
  ])
  const named = ['Steel Works 2027-01-29 4950', ' 2027-01-31 180']
  expect(await owed('2027-02')).toEqual([5130, ...named])
  on('2027-03-11')
  for (const kind of ['GSTR1', 'GSTR3B'] as const) await file('022027', kind)
  // After February is filed the same late papers stay there, and March has none of them.
  expect([await told('012027'), await told('022027'), await told('032027')]).toEqual([
    ...both,
    [[], [], [], []],
  ])
})

test('a prepared return stays as it is until it is prepared again, and what it lacks when it is filed is told once, by the next', async () => {
  const { ask, on, sell, file, owed } = await shopOn('2026-05-10')
  await sell('2026-05-10', 0.45)
  const prepare = async () => {
    for (const returnType of ['GSTR1', 'GSTR3B']) {
      await ask('POST /gst-returns/prepare', { returnType, period: '052026' })
    }
  }
  const may = 'from=2026-05-01T00:00:00.000Z&to=2026-05-31T23:59:59.999Z'
  // Answers with the sales in the file, the tax in the check before closing, and what is owed for
  // May. The rows by HSN code have to add up to the same sales.
  const told = async () => {
    const { b2cs } = await ask<{ b2cs: { txval: number }[] }>(
      'GET /billing-reports/gstr-1-export?period=052026',
    )
    const rows = await ask<Gstr1>(`GET /billing-reports/gstr-1?${may}`)
    const check = await ask<ClosePeriodPreview>(`GET /billing-reports/close-period-preview?${may}`)
    expect(rows.hsn?.map((row) => row.taxableAmountPaise)).toEqual([(b2cs[0]?.txval ?? 0) * 100])
    return [b2cs[0]?.txval, check.tax.netTaxPaise / 100, ...(await owed('2026-05'))]
  }
  on('2026-06-04')
  await prepare()
  on('2026-06-06')
  const late = await sell('2026-05-20', 0.25)
  // The sale of ₹2,500 came after the preparing, so May stays at 4,500 with 810 of tax, and June
  // is shown with the 450.
  expect(await told()).toEqual([4500, 810, 810])
  expect(await owed('2026-06')).toEqual([450, 'Ram 2026-05-20 450'])
  const { warnings } = await ask<ClosePeriodPreview>(
    `GET /billing-reports/close-period-preview?${may}`,
  )
  expect(warnings).toEqual([
    expect.stringMatching(/^Came after .* INV\S+ Prepare again to take them in\.$/),
  ])
  // Preparing again takes the late sale in: May rises to 7,000 with 1,260 of tax, and June loses
  // it.
  await prepare()
  expect(await told()).toEqual([7000, 1260, 1260])
  expect(await owed('2026-06')).toEqual([0])

  on('2026-06-08')
  await sell('2026-05-21', 0.1)
  // Filed as it was last prepared, so the sale of 21 May, made after that, is not in it.
  for (const returnType of ['GSTR1', 'GSTR3B']) {
    await ask(`POST /gst-returns/${returnType}-052026/mark-filed`, { arn: 'AA2406260012345' })
  }
  await ask(`POST /invoices/${late}/cancel`, { reason: 'Billed twice' })
  expect(await told()).toEqual([7000, 1260, 1260])
  await sell('2026-06-08', 0.5)
  const named = ['Ram 2026-05-20 -450', 'Ram 2026-05-21 180']
  // June's own half pump owes 900. The cancelled sale gives 450 back, and the one that May lacked
  // adds 180.
  expect(await owed('2026-06')).toEqual([630, ...named])
  on('2026-07-04')
  expect(await file('062026')).toBe(630)
  expect(await owed('2026-07')).toEqual([0])
})

test('a return that was prepared before it kept anything is prepared anew when it is recorded as filed', async () => {
  const { shop, ask, on, sell, owed } = await shopOn('2026-05-10')
  await sell('2026-05-10', 1)
  on('2026-06-04')
  for (const returnType of ['GSTR1', 'GSTR3B']) {
    await ask('POST /gst-returns/prepare', { returnType, period: '052026' })
  }
  shop.records('gstFilingSales').remove('GSTR1-052026')
  // Together with the line above this takes away what the two returns kept, so that the filing
  // below finds nothing to go by.
  forgetPreparedReturns(shop.db)
  await sell('2026-05-20', 1)
  const view = 'GET /billing-reports/gstr-3b?from=2026-05-01&to=2026-05-31'
  // With nothing kept, the view follows the books: two pumps owe 3,600, of which half is CGST.
  expect(await ask<Gstr3b>(view)).toMatchObject({ netPayable: { cgstPaise: 1800_00 } })
  for (const returnType of ['GSTR1', 'GSTR3B']) {
    await ask(`POST /gst-returns/${returnType}-052026/mark-filed`, { arn: 'AA2406260012345' })
  }
  await sell('2026-05-21', 1)
  const { b2cs } = await ask<{ b2cs: object[] }>('GET /billing-reports/gstr-1-export?period=052026')
  // The second sale was made after the preparing but is told, since filing prepared the return
  // anew. The third came after the filing and goes to June.
  expect(b2cs).toMatchObject([{ txval: 20_000 }])
  expect([await owed('2026-05'), await owed('2026-06')]).toEqual([
    [3600],
    [1800, 'Ram 2026-05-21 1800'],
  ])
})

test('a GSTR-3B has the sales that the GSTR-1 of its period was filed with, also one that was prepared before', async () => {
  // Each pass opens a shop of its own. What is expected is the same in both, whether or not the
  // GSTR-3B had been prepared before.
  for (const isPrepared of [false, true]) {
    const { ask, on, sell, buy, file, owed } = await shopOn('2026-08-10')
    await sell('2026-08-10', 1)
    const wrong = await sell('2026-08-10', 0.1)
    on('2026-09-09')
    if (isPrepared) {
      await ask('POST /gst-returns/prepare', { returnType: 'GSTR3B', period: '082026' })
      expect(await owed('2026-08')).toEqual([1980])
    }
    on('2026-09-11')
    // From here on the sales of August are fixed at ₹11,000 with 1,980 of tax, although its
    // GSTR-3B is still open.
    await file('082026', 'GSTR1')
    on('2026-09-13')
    await sell('2026-08-30', 0.85)
    await ask(`POST /invoices/${wrong}/cancel`, { reason: 'Billed twice' })
    await sell('2026-09-13', 0.6)
    const named = ['Ram 2026-08-10 -180', 'Ram 2026-08-30 1530']
    const both = async () => [await owed('2026-08'), await owed('2026-09')]
    // September has 1,080 from its own sale, less 180 for the cancelled one, plus 1,530 for the
    // late one.
    expect(await both()).toEqual([[1980], [2430, ...named]])
    // Purchases are told as ever: with the GSTR-3B of their month while that is open.
    await buy('2026-08-20', 1000)
    // The purchase gives 180 of credit, so 1,980 become 1,800. The late sale and the cancellation
    // do not change that.
    expect(await file('082026')).toBe(1800)
    expect(await both()).toEqual([[1800], [2430, ...named]])
    on('2026-10-11')
    for (const kind of ['GSTR1', 'GSTR3B'] as const) await file('092026', kind)
    expect([...(await both()), await owed('2026-10')]).toEqual([[1800], [2430, ...named], [0]])
  }
})
