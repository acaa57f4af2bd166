/*
 * Checks that the insight, dashboard, dues and trade reports agree on the same bills, payments and
 * returns. The first test uses a few bills that can be added up by hand, the second uses random
 * ones and compares totals between reports, and the third covers goods costed by weight. The first
 * two share open(), whose helpers write through the HTTP routes at whatever time the fake clock
 * shows, so the clock has to be moved before the step it belongs to.
 */
import { expect, test } from 'vitest'
import type {
  CashInsight,
  CompareInsight,
  CustomerActivity,
  DiscountInsight,
  PartyBalances,
  PartyTotals,
  ProfitInsight,
  SaleBills,
  TopInsight,
  TradeReport,
} from '#/books/reports/client'
import type { DashboardReport, ReceivablesAging, ShopDues } from '#/money/dues/client'
import type { Bill } from '#server/core/bills/bills'
import { savePreferences } from '#server/core/settings/preferences'
import { testShop } from '#server/demo/testShop'
import type { Saved } from '#server/frame/records'
import type { Client } from '#server/frame/testServer'

const REASON = { 'X-Edit-Reason': 'Typed%20wrongly' }

function open(start: string) {
  const server = testShop('kirana', start)
  const { shop, join } = server
  // A session does not last for months.
  const send: Client['send'] = (...request) => join(shop).send(...request)
  // Rejects on an error answer, so a failed setup step stops the test there instead of showing up
  // later as a wrong total.
  const make = async (path: string, body: object): Promise<{ id: string }> => {
    const { data, error } = await send<{ id: string }>(`POST ${path}`, body)
    return error ? Promise.reject(new Error(error)) : data
  }
  // No purchases are entered, so selling must be allowed to take stock below zero. Rounding makes
  // a bill of ₹787.50 come to ₹788.00.
  savePreferences(shop, { invoiceRoundOffEnabled: true, negativeStockPolicy: 'ALLOW' })
  const ask = async <Answer>(path: string, days: object = {}): Promise<Answer> =>
    (await send<Answer>(`GET ${path}?${new URLSearchParams({ ...days })}`)).data
  const party = async (displayName: string, more: object = {}) =>
    (await make('/contacts', { displayName, stateCode: '24', ...more })).id
  // Takes rupees and percent and sends paise and basis points: 250 and 18 become 25000 and 1800.
  // Without a bought price the cost is null, which the profit report counts as missing.
  const item = async (name: string, rupees: number, gst: number, bought?: number) =>
    (
      await make('/products', {
        name,
        hsnCode: '3924',
        sellingPricePaise: rupees * 100,
        defaultGstRateBps: gst * 100,
        purchasePricePaise: bought ? bought * 100 : null,
      })
    ).id
  // Makes a draft and issues it, and hands back the issued bill, whose totals and line ids the
  // other helpers use. The times are India's wall clock.
  const sell = async (contactId: string, at: string, line: object, due?: string) => {
    const draft = await make('/invoices', {
      contactId,
      invoiceDate: `${at}:00+05:30`,
      lines: [line],
      dueDate: due ? `${due}T12:00:00+05:30` : null,
    })
    return (await send<Saved<Bill>>(`POST /invoices/${draft.id}/issue`, {})).data
  }
  // Puts the whole payment against the one bill. The answer to the allocation is not checked, so
  // the random test carries on if the bill has less left to pay.
  const pay = async ({ id, contactId }: Saved<Bill>, amountPaise: number, source: string) => {
    const payment = await make('/payments', { source, amountPaise, contactId })
    await send(`POST /payments/${payment.id}/allocate`, {
      allocations: [{ invoiceId: id, amountPaise }],
    })
  }
  // Returns part of the first line. The random test may pick a bill that was cancelled or already
  // returned, so a refused note has no id and is passed over.
  const takeBack = async (bill: Saved<Bill>, quantity: string) => {
    const lines = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity }]
    const note = { originalInvoiceId: bill.id, reason: 'Broken', lines }
    const { data } = await send<{ id: string }>('POST /credit-notes', note)
    await send(`POST /credit-notes/${data?.id}/issue`, {})
  }
  const cancel = (bill: Saved<Bill>) => send(`POST /invoices/${bill.id}/cancel`, {}, REASON)
  return { ...server, ask, party, item, sell, pay, takeBack, cancel }
}

test('two months by hand, the same on every screen', async () => {
  const shop = open('2026-04-01T00:10+05:30')
  const { ask, clock, party, item, sell, pay } = shop
  const at = (time: string) => (clock.now = Date.parse(`${time}:00+05:30`))
  const kiran = await party('Kiran')
  await party('=SUM(A1)', { openingBalancePaise: 500_00, openingBalanceDate: '2026-04-01' })
  const bucket = await item('Bucket', 250, 18, 160)
  const oats = await item('Oats', 100, 5)
  const buckets = (quantity: string) => ({ productId: bucket, quantity })
  // Falls at 23:20 on 31 March in India, and the next bill at 00:15 on 1 April. In UTC both are on
  // 31 March, so a report that cut days by UTC would put the two in one month.
  const a = await sell(kiran, '2026-03-31T23:20', buckets('2'), '2026-04-15')
  at('2026-04-01T00:15')
  await pay(await sell(kiran, '2026-04-01T00:15', buckets('3')), 885_00, 'CASH')
  at('2026-04-10T11:00')
  // 10 × ₹100 less 25% is ₹750.00, with 5% GST ₹787.50, rounded to ₹788.00. After ₹300.00 by UPI,
  // ₹488.00 stays owed.
  const tenOats = { productId: oats, quantity: '10', discountBps: 2500 }
  await pay(await sell(kiran, '2026-04-10T11:00', tenOats, '2026-04-30'), 300_00, 'UPI')
  at('2026-04-14T11:00')
  await shop.cancel(await sell(kiran, '2026-04-14T11:00', buckets('1')))
  at('2026-04-16T11:00')
  await shop.takeBack(a, '1')
  at('2026-04-25T11:00')

  const march = { from: '2026-03-01', to: '2026-03-31' }
  const april = { from: '2026-04-01', to: '2026-04-30' }
  // Sales are 885 + 788 - 295 = ₹1,378.00, with the cancelled bill left out. Owed are the opening
  // 500, the 295 left of the March bill and the 488 left of the oats.
  expect(await ask<DashboardReport>('/billing-reports/dashboard')).toMatchObject({
    period: april,
    // March sold on its last day alone, and that one is still to come.
    sales: { currentPaise: 1378_00, priorPaise: 0 },
    returns: { currentPaise: 295_00 },
    collected: { currentPaise: 1185_00, priorPaise: 0 },
    outstandingAsAt: { currentPaise: 1283_00, priorPaise: 590_00 },
    receivablePaise: 1283_00,
  })
  // With the days named, April stands beside the whole of March, so the bill of the 31st now
  // counts in the prior figure.
  expect(await ask<DashboardReport>('/billing-reports/dashboard', april)).toMatchObject({
    sales: { currentPaise: 1378_00, priorPaise: 590_00 },
    outstandingAsAt: { currentPaise: 1283_00, priorPaise: 590_00 },
  })
  expect((await ask<ProfitInsight>('/insights/profit', march)).totals).toMatchObject({
    salesPaise: 500_00,
    profitPaise: 180_00,
    marginBps: 3600,
  })
  // Before GST, April sold 750 + 750 - 250 = ₹1,250.00. The cost is the two buckets kept, 2 × 160
  // = 320, which leaves 930, or 74.4%. The oats have no purchase price, so they add no cost and
  // count as the one missing line.
  for (const by of ['item', 'bill', 'party', 'category']) {
    expect(await ask<ProfitInsight>('/insights/profit', { by })).toMatchObject({
      period: april,
      totals: { salesPaise: 1250_00, profitPaise: 930_00, marginBps: 7440 },
      lines: { missing: 1 },
    })
  }
  // The gross is that of the discounted oats alone; the buckets sold at full price are not in it.
  for (const by of ['item', 'bill', 'party']) {
    expect((await ask<DiscountInsight>('/insights/discounts', { by })).totals).toEqual({
      discountPaise: 250_00,
      grossPaise: 1000_00,
    })
  }
  expect(await ask<CashInsight>('/insights/cash-by-mode')).toMatchObject({
    totals: { inPaise: 1185_00, outPaise: 0 },
    byMode: [
      { mode: 'CASH', inPaise: 885_00 },
      { mode: 'UPI', inPaise: 300_00 },
    ],
  })
  expect((await ask<TopInsight>('/insights/top', { kind: 'items', n: '1' })).rows).toMatchObject([
    { label: 'Oats', quantity: '10', valuePaise: 750_00, count: 1 },
  ])
  // On the 25th, April has run for 25 days, so it is set beside the 25 days before it. Both
  // contacts were entered on 1 April, so they are new in April although Kiran's first bill is
  // dated in March.
  expect(await ask<CompareInsight>('/insights/compare')).toMatchObject({
    period: { from: '2026-04-01', to: '2026-04-25' },
    prior: { from: '2026-03-07', to: '2026-03-31' },
    salesPaise: { current: 1378_00, prior: 590_00 },
    newCustomers: { current: 2, prior: 0 },
  })
  // Overdue are the 295 that fell due on 15 April and the opening 500. The 488 for the oats is not
  // due until the 30th.
  expect(await ask<PartyBalances>('/insights/party-balances')).toMatchObject({
    totalPaise: 1283_00,
    overduePaise: 795_00,
    advancesPaise: 0,
    asOf: '2026-04-25',
    rows: [{ name: 'Kiran', owedPaise: 783_00 }, { owedPaise: 500_00 }],
  })
  expect(await ask<PartyTotals>('/insights/party-totals')).toMatchObject({
    totalPaise: 1378_00,
    rows: [{ label: 'Kiran', count: 2 }],
  })
  const { rows, totalPaise } = await ask<SaleBills>('/insights/sale-bills')
  expect(totalPaise).toBe(1378_00)
  // The return is a row of its own below zero, without a balance, and the cancelled bill has no
  // row. That is how the rows add up to the total.
  expect(rows.map((row) => [row.date, row.kind, row.totalPaise, row.balancePaise])).toEqual([
    ['2026-04-01', 'bill', 885_00, 0],
    ['2026-04-10', 'bill', 788_00, 488_00],
    ['2026-04-16', 'return', -295_00, null],
  ])
  // The cancelled bill of the 14th does not count as a visit, so the last one is the 10th, 15 days
  // ago. Lifetime is 590 + 885 + 788 - 295 = ₹1,968.00.
  expect(await ask<CustomerActivity>('/insights/customer-activity', { days: '10' })).toMatchObject({
    inactiveCount: 1,
    activeCount: 0,
    neverCount: 1,
    rows: [{ name: 'Kiran', lastBillOn: '2026-04-10', daysSince: 15, lifetimePaise: 1968_00 }, {}],
  })

  const { app, join } = shop
  // Calls the app directly because the answer is CSV text, not the data and error pair that send
  // gives.
  const file = async (view: string) => {
    const headers = { Authorization: `Bearer ${join(shop.shop).token}` }
    return (await app.request(`/api/v1/insights/export?format=csv&${view}`, { headers })).text()
  }
  expect(await file('report=profit&by=item')).toContain('\r\nOats,10,750.00,0.00,750.00,100.00\r\n')
  expect(await file('report=customers&status=never')).toContain("'=SUM(A1)")
  // A cashier sells, and sees nothing of how the shop is doing.
  const cashier = join(shop.shop, 'staff')
  for (const path of ['profit', 'compare', 'party-balances', 'export?report=cash&format=csv']) {
    expect((await cashier.send(`GET /insights/${path}`)).status).toBe(403)
  }
})

/** The same numbers at every run: a failure can be looked at. */
function dice(seed: number): (sides: number) => number {
  let state = seed
  return (sides) => {
    // Math.imul keeps the low 32 bits of the product and >>> 0 makes the result unsigned, so the
    // state stays below 2 ** 32. From seed 1 the first state is 1,103,527,590, about 0.257 of the
    // range, so roll(10) gives 2.
    state = (Math.imul(state, 1_103_515_245) + 12_345) >>> 0
    return Math.floor((state / 2 ** 32) * sides)
  }
}

test.each([1, 2])('random months have one total, whoever asks (%i)', async (seed) => {
  const { ask, clock, party, item, sell, pay, takeBack, cancel } = open('2026-04-02T06:00:00Z')
  const roll = dice(seed)
  const parties = [
    await party('Asha', { openingBalancePaise: 777_77 }),
    await party('Kiran'),
    await party('Mohan', { stateCode: '27' }),
  ]
  const items = [await item('Soap', 33, 18, 20), await item('Rice', 61, 5), await item('Jar', 7, 0)]
  const billed: Saved<Bill>[] = []
  // The order of the rolls is part of the test: one roll more or less changes all that follow for
  // that seed.
  for (let day = 0; day < 80; day++) {
    clock.now += roll(2) * 86_400_000
    const line = {
      productId: items[roll(3)],
      quantity: `${1 + roll(9)}`,
      discountBps: roll(2) * 750,
    }
    const day0 = new Date(clock.now).toISOString().slice(0, 10)
    // The clock stands at 11:30 in India and moves by whole days, so a bill between 00:30 and
    // 09:30 is never in the future. Those before 05:30 still belong to the previous day in UTC.
    billed.push(await sell(parties[roll(3)]!, `${day0}T0${roll(10)}:30`, line))
    const bill = billed[roll(billed.length)]!
    const source = ['CASH', 'UPI', 'CARD'][roll(3)]!
    if (roll(2)) await pay(bill, 1 + roll(bill.totalPaise), source)
    if (roll(4) === 0) await takeBack(billed[roll(billed.length)]!, '1')
    if (roll(9) === 0) await cancel(billed[roll(billed.length)]!)
  }

  // Starts after the first possible bills, so totals over a period and balances over all time
  // cannot be mixed up unnoticed.
  const days = { from: '2026-04-10', to: new Date(clock.now).toISOString().slice(0, 10) }
  const report = await ask<DashboardReport>('/billing-reports/dashboard', days)
  const sales = report.sales.currentPaise
  expect(sales).toBeGreaterThan(0)
  expect((await ask<PartyTotals>('/insights/party-totals', days)).totalPaise).toBe(sales)
  const listed = await ask<SaleBills>('/insights/sale-bills', days)
  const sum = (numbers: readonly number[]) => numbers.reduce((all, number) => all + number, 0)
  expect(sum(listed.rows.map((row) => row.totalPaise))).toBe(sales)
  const profits = await Promise.all(
    ['item', 'bill', 'party', 'category'].map((by) =>
      ask<ProfitInsight>('/insights/profit', { ...days, by }),
    ),
  )
  // Comparing the totals as text and counting the distinct ones checks every field of all four
  // groupings at once.
  expect(new Set(profits.map(({ totals }) => JSON.stringify(totals))).size).toBe(1)

  const totalsOf = async (report: string) =>
    (await ask<TradeReport>(`/insights/trade/${report}`, days)).totals
  for (const report of ['othSalesman', 'garSalesman', 'othRoute', 'doctorSales']) {
    expect(await totalsOf(report)).toMatchObject({ netPaise: sales })
  }
  const { salesPaise, costPaise, profitPaise } = profits[0]!.totals
  for (const report of ['garArticleProfit', 'garSupplierMargin']) {
    expect(await totalsOf(report)).toEqual({ beforeGstPaise: salesPaise, costPaise, profitPaise })
  }

  const cash = await ask<CashInsight>('/insights/cash-by-mode', days)
  expect(cash.totals.netPaise).toBe(report.collected.currentPaise)
  // Each grouping has to hold all the money, so a payment without a mode or an account may not
  // drop out.
  for (const rows of [cash.byMode, cash.byAccount]) {
    expect(sum(rows.map((row) => row.inPaise))).toBe(cash.totals.inPaise)
    expect(sum(rows.map((row) => row.netPaise))).toBe(cash.totals.netPaise)
  }
  const aging = await ask<ReceivablesAging>('/billing-reports/receivables-aging')
  const balances = await ask<PartyBalances>('/insights/party-balances')
  const dues = await ask<ShopDues>('/billing-reports/dues')
  // These figures come from separate reports as things stand now, without a period. They have to
  // agree to the paisa, as must the sum over the ages of the debt.
  expect([balances.totalPaise, report.receivablePaise]).toEqual([dues.owedPaise, dues.owedPaise])
  expect(dues.owedPaise).toBe(sum(Object.values(aging)))
  const byRoute = await totalsOf('whDuesRoute')
  expect(byRoute).toMatchObject({ owedPaise: balances.totalPaise })
  expect(await totalsOf('whDuesSalesman')).toEqual(byRoute)
})

test('rings of one item cost what they weigh, and one that came back takes the average off', async () => {
  const { make, send } = testShop('jewellery', '2026-12-22T06:00:00Z')
  const { id: productId } = await make('/products', {
    name: 'Ring',
    hsnCode: '7113',
    unit: 'PCS',
    defaultGstRateBps: 300,
    purchasePricePaise: 48_600_00,
  })
  const { id: contactId } = await make('/contacts', { displayName: 'Meena' })
  const sell = async (netWt: string, rupees: number) => {
    const ring = { productId, quantity: '1', unitPricePaise: rupees * 100, tradeFields: { netWt } }
    const { id } = await make('/invoices', { contactId, lines: [ring] })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  await sell('2.5', 34_500)
  await sell('4', 55_200)
  const last = await sell('5.5', 75_900)
  const profits = async () => {
    const { data } = await send<ProfitInsight>('GET /insights/profit?by=bill')
    const rupees = data.rows.map(({ profitPaise }) => profitPaise / 100)
    return [data.totals.costPaise / 100, ...rupees.toSorted((a, b) => a - b)]
  }
  // The three rings cost 3 × 48,600 = 145,800 for 12 g together, or 12,150 a gram. The ring of 2.5
  // g thus costs 30,375 and earns 34,500 - 30,375 = 4,125; those of 4 g and 5.5 g earn 6,600 and
  // 9,075.
  expect(await profits()).toEqual([145_800, 4_125, 6_600, 9_075])

  const { data: bill } = await send<{ lines: { id: string }[] }>(`GET /invoices/${last}`)
  const back = { originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }
  const note = await make('/credit-notes', {
    originalInvoiceId: last,
    reason: 'Too large',
    lines: [back],
  })
  await make(`/credit-notes/${note.id}/issue`, {})
  // The return takes off the average of 48,600 and not the 66,825 that the ring weighed in at, so
  // the total cost falls to 97,200. The return is a row of its own at -27,300, and the three sales
  // keep their profit.
  expect(await profits()).toEqual([97_200, 48_600 - 75_900, 4_125, 6_600, 9_075])
})
