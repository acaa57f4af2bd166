/*
 * Checks the money reports of a shop against figures worked out by hand: the dashboard, ageing,
 * dues, advances, turnover and the balance sheet. Each test builds its shop through the same
 * routes that a user would call, then reads several reports about the same money, because they
 * have to agree with each other. The thread through most of it is how money on account counts: it
 * lowers its customer's own debt first, and only the rest is an advance. Some tests move the clock
 * after the fact, to show that a past day keeps its figures. Amounts such as 1062_00 are paise,
 * written with the rupees in front.
 */
import { expect, test } from 'vitest'
import type {
  ActivityEvent,
  AdvancesHeld,
  CustomerSummary,
  DashboardReport,
  ReceivablesAging,
  ShopDues,
  TurnoverCash,
} from '#/money/dues/client'
import type { RemindAllPreview } from '#/money/messaging/client'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import { type Bill, bills } from '../../core/bills/bills'
import { balanceSheet } from '../../core/figures/statements'
import { payments } from '../../core/payments/payments'
import { creditBill } from '../../demo/testCredit'
import { testShop } from '../../demo/testShop'
import { chooseAccess } from '../../frame/access'

// Two customers are enough to tell the cases apart: Asha pays part of an overdue bill, and Kiran
// pays more than he owes without naming a bill.
test('the figures of a shop by hand: its month, who owes it, and how its money came', async () => {
  const { make, send, join, shop } = testShop('kirana', '2026-11-14T06:00:00Z')
  const productId = (
    await make('/products', {
      name: 'Bucket',
      hsnCode: '3924',
      sellingPricePaise: 100_00,
      defaultGstRateBps: 1800,
    })
  ).id
  const [asha, kiran] = await Promise.all(
    ['Asha', 'Kiran'].map((displayName) => make('/contacts', { displayName })),
  )
  const sell = async (contactId: string, at: string, quantity: string, dueDate?: string) => {
    // The quantity picks the discount: a sale of 10 gets 1000 basis points, which is 10 percent,
    // and any other gets none.
    const lines = [{ productId, quantity, discountBps: quantity === '10' ? 1000 : 0 }]
    const { id } = await make('/invoices', { contactId, invoiceDate: at, dueDate, lines })
    await send(`POST /invoices/${id}/issue`, {})
    return id
  }
  // With a bill the money is cash and is applied to it for the amount given, which may be less
  // than was paid. Without one it comes by UPI and stays on account.
  const pay = async (contactId: string, rupees: number, at: string, bill?: [string, number]) => {
    const paid = { source: bill ? 'CASH' : 'UPI', amountPaise: rupees * 100, contactId }
    const { id } = await make('/payments', { ...paid, receivedAt: at })
    if (!bill) return
    const allocations = [{ invoiceId: bill[0], amountPaise: bill[1] * 100 }]
    await send(`POST /payments/${id}/allocate`, { allocations })
  }
  // It is November in India already.
  const first = await sell(asha!.id, '2026-10-31T19:00:00.000Z', '10', '2026-11-04T06:00:00.000Z')
  // This sale falls in October, so it feeds the prior month: 100 rupees and 18 percent GST make
  // 118. Asha's ten buckets make 1000 - 100 = 900, and with 162 GST they make 1062.
  await sell(kiran!.id, '2026-10-10T06:00:00.000Z', '1', '2026-11-30T06:00:00.000Z')
  // Asha pays 500 but only 400 is put on her bill. The other 100 stays on account, to show that
  // the reports count it against the bill all the same.
  await pay(asha!.id, 500, '2026-11-11T06:00:00.000Z', [first, 400])
  await pay(kiran!.id, 300, '2026-11-12T06:00:00.000Z')

  const ask = async <Answer>(path: string) =>
    (await send<Answer>(`GET /billing-reports/${path}`)).data
  const month = await ask<DashboardReport>('dashboard')
  // Asha owes 1062 - 500 = 562. Kiran's 300 covers his 118 and leaves 182 as the advance. Setting
  // everything off across customers would give 380 owed and hide both figures.
  expect(month).toMatchObject({
    period: { from: '2026-11-01', to: '2026-11-30' },
    sales: { currentPaise: 1062_00, priorPaise: 118_00 },
    collected: { currentPaise: 800_00, priorPaise: 0 },
    outstandingAsAt: { currentPaise: 562_00, priorPaise: 118_00 },
    receivablePaise: 562_00,
    // The rest of what both have paid ahead pays their bills.
    advancesHeldPaise: 182_00,
    gstPayable: { currentPaise: 162_00, returnLabel: 'GSTR-3B', dueDate: '2026-12-20' },
    paymentStatus: { totalCount: 1, paidCount: 0, pendingCount: 0, overdueCount: 1 },
  })
  // The series covers six months up to the current one, and months without a sale appear as 0 and
  // are not left out.
  expect(month.monthlySeries.map((one) => [one.month, one.salesPaise])).toEqual([
    ...['2026-06', '2026-07', '2026-08', '2026-09'].map((name) => [name, 0]),
    ['2026-10', 118_00],
    ['2026-11', 1062_00],
  ])
  // What Kiran paid on account was for that bill.
  expect(await ask<DashboardReport>('dashboard?from=2026-10-01&to=2026-10-31')).toMatchObject({
    paymentStatus: { totalCount: 1, paidCount: 1, pendingCount: 0, overdueCount: 0 },
  })
  // The same month given as moments: 18:30 UTC is midnight in India, so these two are the first
  // and the last instant of November there. The answer must equal the one without any range.
  const asMoments = 'from=2026-10-31T18:30:00.000Z&to=2026-11-30T18:29:59.999Z'
  expect(await ask(`dashboard?${asMoments}`)).toEqual(month)

  // Asha's bill was due on 4 November and is ten days late on the 14th. Kiran's is not due yet,
  // but it adds nothing to current because his money on account already covers it.
  expect(await ask<ReceivablesAging>('receivables-aging')).toMatchObject({
    current: 0,
    days1To30: 562_00,
  })
  // Here the advances are told before anything is taken off: 100 from Asha and 300 from Kiran make
  // 400. Of that 218 goes against their bills, 100 + 118, and the 182 of the dashboard remains.
  expect(await ask<CustomerSummary>('customer-summary')).toEqual({
    receivableCustomerCount: 1,
    overduePaise: 562_00,
    overdueCustomerCount: 1,
    newThisMonthCount: 2,
    advancesHeldPaise: 400_00,
    advancesTakenOffPaise: 218_00,
    avgCollectionDays: 18,
    collectionSampleCount: 2,
    priorAvgCollectionDays: null,
    priorCollectionSampleCount: 0,
  })
  // Kiran's one payment appears as two items, 182 still held and 118 taken off. The count covers
  // all three items, but the total adds up only what is still held.
  expect(await ask<AdvancesHeld>('advances-held')).toMatchObject({
    count: 3,
    totalPaise: 182_00,
    items: [
      { customer: 'Kiran', heldPaise: 182_00, isTakenOff: false },
      { customer: 'Asha', heldPaise: 100_00, source: null, isTakenOff: true },
      { customer: 'Kiran', heldPaise: 118_00, isTakenOff: true },
    ],
  })
  const { events } = await ask<{ events: ActivityEvent[] }>('activity?limit=3')
  // The newest event comes first, and the limit of 3 cuts off Kiran's bill of October.
  expect(events.map(({ kind, partyName }) => `${kind} ${partyName}`)).toEqual([
    'PAYMENT_RECEIVED Kiran',
    'PAYMENT_RECEIVED Asha',
    'INVOICE_ISSUED Asha',
  ])
  // Goes through every access preset, so a new one is covered as soon as it is added. The id is
  // compared along with each result to show which preset failed.
  for (const { id, boxes } of ACCESS_PRESETS) {
    const member = join(shop, 'staff', id)
    chooseAccess(shop, member.id, { boxes })
    const { data } = await member.send<{ events?: ActivityEvent[] }>(
      'GET /billing-reports/activity?limit=3',
    )
    // A preset that may not read the report gets no events, and an empty list stands for that, so
    // the checks below hold for it as well.
    const seen = data?.events ?? []
    const has = (kind: string) => seen.some((event) => event.kind === kind)
    expect([id, has('INVOICE_ISSUED')]).toEqual([id, boxes.includes('billing.read')])
    // Seeing payments among the events takes both rights, as the report itself belongs to billing.
    expect([id, has('PAYMENT_RECEIVED')]).toEqual([
      id,
      boxes.includes('billing.read') && boxes.includes('payments.read'),
    ])
    const names = seen.some(({ partyName }) => partyName)
    // An empty list has no names to show, whatever the member may read, so the length is part of
    // what is expected.
    expect([id, names]).toEqual([id, seen.length > 0 && boxes.includes('contacts.read')])
  }
  // Cash makes 500 of the 800 received, which is 6250 basis points and far above 5 percent.
  // Nothing was paid out, so that share is null and not a division by zero, and it counts as
  // within the limit.
  expect(await ask<TurnoverCash>('turnover-cash?from=2026-11-01&to=2026-11-30')).toMatchObject({
    salesExGstPaise: 1000_00,
    discountsPaise: 100_00,
    netTurnoverPaise: 900_00,
    receipts: { totalPaise: 800_00, cashPaise: 500_00, cashShareBps: 6250, within5: false },
    payments: { totalPaise: 0, cashShareBps: null, within5: true },
    auditLineCrore: 1,
    overAuditLine: false,
  })
})

test('paid goods that came back lower nobody’s dues, also once their money was given back', async () => {
  const { make, shop, clock, join } = testShop('retail', '2026-10-20T06:00:00Z')
  const productId = (
    await make('/products', {
      name: 'Fan',
      hsnCode: '8414',
      sellingPricePaise: 1000_00,
      defaultGstRateBps: 1800,
      negativeStockPolicy: 'ALLOW',
    })
  ).id
  const sell = async (displayName: string, quantity: string) => {
    const contactId = (await make('/contacts', { displayName })).id
    const lines = [{ productId, quantity }]
    const { id } = await make('/invoices', {
      contactId,
      invoiceDate: '2026-10-19T06:00:00Z',
      lines,
    })
    return (await join(shop).send<Bill & { id: string }>(`POST /invoices/${id}/issue`, {})).data
  }
  // Kiran's half fan is the debt that must not move: 500 and 18 percent GST make 590 rupees.
  // Asha's whole fan comes to 1180, is paid in full and then comes back.
  await sell('Kiran', '0.5')
  const { id, contactId, lines } = await sell('Asha', '1')
  const amountPaise = 1180_00
  const payment = await make('/payments', { source: 'CASH', amountPaise, contactId })
  const { send } = join(shop)
  const allocations = [{ invoiceId: id, amountPaise }]
  await send(`POST /payments/${payment.id}/allocate`, { allocations })
  // The credit note refers to the line of the original bill and returns its full quantity, so the
  // whole 1180 is owed back to Asha.
  const back = [{ originalInvoiceLineId: lines[0]?.id, quantity: '1' }]
  const note = await make('/credit-notes', { originalInvoiceId: id, reason: 'Noisy', lines: back })
  await send(`POST /credit-notes/${note.id}/issue`, {})

  // Takes the advances from the dashboard and from their own list, so the comparison fails if one
  // report sees the returned money and the other does not.
  const read = async () => {
    const ask = async <Answer>(path: string) =>
      (await join(shop).send<Answer>(`GET /billing-reports/${path}`)).data
    const { outstandingAsAt, advancesHeldPaise } = await ask<DashboardReport>('dashboard')
    const { totalPaise } = await ask<AdvancesHeld>('advances-held')
    return { ...outstandingAsAt, advancesHeldPaise, totalPaise }
  }
  const held = { advancesHeldPaise: amountPaise, totalPaise: amountPaise }
  // Netting Asha's 1180 against Kiran's 590 would leave no debt at all. They are different people,
  // so 590 stays owed and 1180 stays held.
  expect(await read()).toEqual({ currentPaise: 590_00, priorPaise: 0, ...held })

  clock.now = Date.parse('2026-11-05T06:00:00Z')
  // The clock is now in November, so the end of October has become the prior figure. It must show
  // the same 590 as the current one.
  expect(await read()).toEqual({ currentPaise: 590_00, priorPaise: 590_00, ...held })
  // Giving the money back clears what is held, and leaves the debt alone in both months.
  await join(shop).send(`POST /credit-notes/${note.id}/pay-back`, { source: 'CASH' })
  const given = { advancesHeldPaise: 0, totalPaise: 0 }
  expect(await read()).toEqual({ currentPaise: 590_00, priorPaise: 590_00, ...given })
})

test('what pays an old debt is no advance', async () => {
  const { make, send } = testShop('retail', '2026-11-14T06:00:00Z')
  const old = { openingBalancePaise: 5000_00, openingBalanceDate: '2026-03-31' }
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', ...old })
  const held = async () => {
    const ask = async <Answer>(path: string) =>
      (await send<Answer>(`GET /billing-reports/${path}`)).data
    const { advancesHeldPaise, receivablePaise } = await ask<DashboardReport>('dashboard')
    const summary = await ask<CustomerSummary>('customer-summary')
    const { items, totalPaise } = await ask<AdvancesHeld>('advances-held')
    expect(totalPaise).toBe(advancesHeldPaise)
    const { advancesTakenOffPaise } = summary
    expect(summary.advancesHeldPaise - advancesTakenOffPaise).toBe(advancesHeldPaise)
    return [
      receivablePaise,
      advancesHeldPaise,
      advancesTakenOffPaise,
      items.map(({ heldPaise }) => heldPaise),
    ]
  }
  await make('/payments', { source: 'CASH', amountPaise: 2000_00, contactId })
  // 2000 of the 5000 from the old books is paid. The money counts as paying that debt, so no
  // advance appears and none is told as taken off.
  expect(await held()).toEqual([3000_00, 0, 0, []])
  await make('/payments', { source: 'CASH', amountPaise: 3400_00, contactId })
  // 3000 was still owed, so of the 3400 only 400 is left over as an advance.
  expect(await held()).toEqual([0, 400_00, 0, [400_00]])
  // By the old books somebody had paid ahead.
  await make('/contacts', { displayName: 'Kiran', openingBalancePaise: -500_00 })
  // A negative opening balance is money that the shop owes. It joins the advances as an item of
  // its own, 400 + 500 = 900, and lowers no receivable.
  expect(await held()).toEqual([0, 900_00, 0, [400_00, 500_00]])
})

// Follows one payment on account through the dashboard, the list of advances and the balance
// sheet, which must tell the same debt and the same advance.
test('what is paid on account is a debt on no paper, and an advance on none', async () => {
  const { make, send, join, shop, clock } = testShop('kirana', '2026-11-14T06:00:00Z')
  const item = { name: 'Bucket', hsnCode: '3924', defaultGstRateBps: 1800 }
  const productId = (await make('/products', { ...item, sellingPricePaise: 1000_00 })).id
  const customer = async (displayName: string, openingBalancePaise = 0) =>
    (await make('/contacts', { displayName, openingBalancePaise })).id
  const sell = async (contactId: string, quantity: string) => {
    const { id } = await make('/invoices', { contactId, lines: [{ productId, quantity }] })
    await send(`POST /invoices/${id}/issue`, {})
    return id
  }
  const pay = async (contactId: string, rupees: number) =>
    (await make('/payments', { source: 'UPI', amountPaise: rupees * 100, contactId })).id
  // Gives receivables and advances in rupees for a day, and insists that the sheet balances each
  // time. A line that is missing from the sheet counts as 0.
  const sheetOn = (day: string) => {
    const { balanced, assets, liabilities } = balanceSheet(shop, day)
    const line = ({ lines }: typeof assets, name: string) =>
      (lines.find((one) => one.name === name)?.amountPaise ?? 0) / 100
    const [owed, ahead] = [
      line(assets, 'Trade receivables'),
      line(liabilities, 'Customer advances'),
    ]
    expect(balanced).toBe(true)
    return [owed, ahead]
  }
  // Reads the same pair from the reports, in the same order and unit as sheetOn, so that the two
  // can be compared directly.
  const told = async () => {
    const { data } = await join(shop).send<DashboardReport>('GET /billing-reports/dashboard')
    const { receivablePaise, advancesHeldPaise = 0 } = data
    const { data: list } = await join(shop).send<AdvancesHeld>('GET /billing-reports/advances-held')
    expect(list.totalPaise).toBe(advancesHeldPaise)
    return [receivablePaise / 100, advancesHeldPaise / 100]
  }
  // A bucket costs 1180 with GST, so Falguni's bills are 14,160 and 7080. Her 16,000 on account
  // leaves 5240 of their sum. Bina has no bill, so her 2500 is an advance in full.
  const falguni = await customer('Falguni')
  const first = await sell(falguni, '12')
  await sell(falguni, '6')
  const paid = await pay(falguni, 16_000)
  await pay(await customer('Bina'), 2500)
  expect([await told(), sheetOn('2026-11-14')]).toEqual([
    [5240, 2500],
    [5240, 2500],
  ])

  // An old balance is paid first, and what is for an order waits for the bill of that order.
  const old = await customer('Asha', 3000_00)
  // Asha owes 3000 from before and 1180 for the new bill. Her 3500 leaves 680, which lifts the
  // debt from 5240 to 5920.
  await sell(old, '1')
  await pay(old, 3500)
  const lines = [{ productId, quantity: '5' }]
  const order = await make('/sales-orders', { contactId: falguni, lines })
  // This 1000 is for an order that has no bill yet. It adds to the advances, 2500 + 1000, although
  // Falguni still owes money on other bills.
  const ahead = { amountPaise: 1000_00, source: 'CASH' }
  expect((await send(`POST /sales-orders/${order.id}/advance`, ahead)).error).toBeUndefined()
  const both = [5920, 3500]
  expect([await told(), sheetOn('2026-11-14')]).toEqual([both, both])

  // What is done with that money later changes nothing on the sheet of that day.
  clock.now = Date.parse('2026-12-02T06:00:00Z')
  // Puts 14,160 of the 16,000 on the first bill by name. The money had already been counted
  // against her bills, so the totals must not move.
  const allocations = [{ invoiceId: first, amountPaise: 14_160_00 }]
  const { send: later } = join(shop)
  await later(`POST /payments/${paid}/allocate`, { allocations })
  // The order for five buckets becomes a bill of 5900. Its 1000 paid ahead is taken off at once,
  // so the debt grows by 4900 and the advances fall back to 2500.
  const { data: bill } = await later<{ invoiceId: string }>(
    `POST /sales-orders/${order.id}/convert-to-invoice`,
    {},
  )
  await later(`POST /invoices/${bill.invoiceId}/issue`, {})
  // Until then it is off what that bill asks for.
  expect(await told()).toEqual([5920 + 4900, 2500])
  await later(`POST /sales-orders/${order.id}/apply-advance`, {})
  // Shows that the advance was really applied. It is the one payment that is used up, as Falguni
  // has 1840 left of hers, and the money of Asha and Bina was never put on a bill.
  expect(payments(shop).list({ where: { unappliedAmountPaise: 0 } })).toHaveLength(1)
  expect(sheetOn('2026-11-14')).toEqual(both)
})

// Kiran owes 740, while Asha is owed 1260 for goods that she paid for and returned. If the sheet
// set one off against the other it would still balance, so the two lines are checked one by one.
test('what somebody is owed for returned goods is taken off no other one’s debt', async () => {
  const { make, send, shop } = testShop('kirana', '2026-11-14T06:00:00Z')
  const item = { name: 'Fan', hsnCode: '8414', defaultGstRateBps: 0, sellingPricePaise: 10_00 }
  const { id: productId } = await make('/products', item)
  const sell = async (displayName: string, quantity: number, isReturned: boolean) => {
    const { id: contactId } = await make('/contacts', { displayName })
    const lines = [{ productId, quantity: `${quantity}` }]
    const { id } = await make('/invoices', { contactId, lines })
    await make(`/invoices/${id}/issue`, {})
    // Kiran stops here with an unpaid bill. For the others the bill is paid in full and then
    // credited, and it is read anew so that the credit sees it as paid.
    if (!isReturned) return
    const allocations = [{ invoiceId: id, amountPaise: quantity * 10_00 }]
    const paid = { source: 'CASH', amountPaise: quantity * 10_00, contactId }
    await make(`/payments/${(await make('/payments', paid)).id}/allocate`, { allocations })
    await creditBill(send, bills(shop).get(id), 1)
  }
  await sell('Kiran', 74, false)
  await sell('Asha', 126, true)
  const sheet = () => {
    const { balanced, assets, liabilities } = balanceSheet(shop, '2026-11-14')
    const lines = [...assets.lines, ...liabilities.lines]
    const told = ['Trade receivables', 'Customer advances'].map(
      (name) => lines.find((line) => line.name === name)?.amountPaise,
    )
    return [balanced, ...told]
  }
  expect(sheet()).toEqual([true, 740_00, 1260_00])
  // The contact for people without a name follows the same rule: 1260 + 900 = 2160 is owed back,
  // and Kiran's debt stays as it was.
  await sell('Walk-in customer', 90, true)
  expect(sheet()).toEqual([true, 740_00, 2160_00])
})

test('an advance pays a debt on the balance sheet once its order is billed or called off, and on no day before', async () => {
  const { make, join, shop, clock } = testShop('kirana', '2026-11-14T06:00:00Z')
  const send = (path: string, body = {}) => join(shop).send<{ invoiceId: string }>(path, body)
  const item = { name: 'Bucket', hsnCode: '3924', defaultGstRateBps: 0, sellingPricePaise: 100_00 }
  const productId = (await make('/products', item)).id
  // Each order is for 600 and gets 450 ahead. The old balance decides whether its customer has a
  // debt that the advance could pay.
  const orderOf = async (displayName: string, openingBalancePaise: number) => {
    const { id: contactId } = await make('/contacts', { displayName, openingBalancePaise })
    const { id } = await make('/sales-orders', { contactId, lines: [{ productId, quantity: '6' }] })
    await send(`POST /sales-orders/${id}/advance`, { amountPaise: 450_00, source: 'CASH' })
    return id
  }
  const sheetOn = (day: string) => {
    const { assets, liabilities } = balanceSheet(shop, day)
    const lines = [...assets.lines, ...liabilities.lines]
    return ['Trade receivables', 'Customer advances'].map(
      (name) => (lines.find((line) => line.name === name)?.amountPaise ?? 0) / 100,
    )
  }
  // Kabir owes 700 and yet his 450 stays an advance, as it is bound to his order. With the 450
  // from Jaya that makes 900.
  const [billed, off] = [await orderOf('Jaya', 0), await orderOf('Kabir', 700_00)]
  expect(sheetOn('2026-11-14')).toEqual([700, 900])
  clock.now = Date.parse('2026-12-03T06:00:00Z')
  const { data } = await send(`POST /sales-orders/${billed}/convert-to-invoice`)
  await send(`POST /invoices/${data.invoiceId}/issue`)
  // Jaya's order is billed, so her 450 goes against the 600 and leaves 150. With Kabir's 700 that
  // is 850, and his 450 is the only advance left.
  expect(sheetOn('2026-12-03')).toEqual([850, 450])
  await send(`POST /sales-orders/${off}/cancel`, { reason: 'Too late' })
  // Calling off the order frees Kabir's 450 for his old debt, 700 - 450 = 250, and with Jaya's 150
  // that makes 400. The sheet of 14 November still shows both advances as they stood on that day.
  expect([sheetOn('2026-12-03'), sheetOn('2026-11-14')]).toEqual([
    [400, 0],
    [700, 900],
  ])
})

test('what an order was paid ahead lowers no other bill, on its last day or once the month is over', async () => {
  const { make, send, join, shop, clock } = testShop('garments', '2026-11-30T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  const price = { defaultGstRateBps: 500, sellingPricePaise: 900_00 }
  const saree = { name: 'Saree', hsnCode: '5007', ...price }
  const lines = [{ productId: (await make('/products', saree)).id, quantity: '1' }]
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-11-30T06:00:00Z', lines })
  // The expected debt comes from the issued bill itself, so the test does not depend on how its
  // tax is rounded.
  const { balanceDuePaise } = (await send<Bill>(`POST /invoices/${bill.id}/issue`, {})).data
  const { id } = await make('/sales-orders', { contactId, orderDate: '2026-11-30', lines })
  await send(`POST /sales-orders/${id}/advance`, { amountPaise: 500_00, source: 'UPI' })
  // The same period is asked for on its last day and on the day after. In both cases the 500 paid
  // for the order must leave the bill at its full balance.
  for (const now of ['2026-11-30T06:00:00Z', '2026-12-01T06:00:00Z']) {
    clock.now = Date.parse(now)
    const path = 'GET /billing-reports/dashboard?from=2026-11-01&to=2026-11-30'
    const { outstandingAsAt } = (await join(shop).send<DashboardReport>(path)).data
    expect(outstandingAsAt.currentPaise).toBe(balanceDuePaise)
  }
})

test('an old balance is late from the day on which it stood, wherever that is told', async () => {
  const { make, send } = testShop('retail', '2026-11-14T06:00:00Z')
  const old = { openingBalancePaise: 5000_00, openingBalanceDate: '2026-03-31' }
  await make('/contacts', { displayName: 'Asha', ...old })
  // Kiran's old balance has no date. It still counts as overdue, in the youngest group, while
  // Asha's is placed by the day on which it stood.
  await make('/contacts', { displayName: 'Kiran', openingBalancePaise: 700_00 })
  const ask = async <Answer>(path: string) => (await send<Answer>(`GET ${path}`)).data
  const aging = await ask<ReceivablesAging>('/billing-reports/receivables-aging')
  expect(aging).toMatchObject({ current: 0, days1To30: 700_00, days90Plus: 5000_00 })
  const dues = await ask<ShopDues>('/billing-reports/dues')
  // From 31 March to 14 November are 228 days. Both old balances are late, 5000 + 700, and the
  // reminders further down must come to the same 5700.
  expect(dues).toMatchObject({ overduePaise: 5700_00, items: [{ daysOverdue: 228 }, {}] })
  const { totalOverduePaise } = await ask<RemindAllPreview>('/messaging/remind-all')
  expect(totalOverduePaise).toBe(5700_00)
})

test('a jeweller sees the turnover with and without the old gold that was taken', async () => {
  const { send } = testShop('jewellery', '2026-11-14T06:00:00Z')
  // Four payments of 350 rupees that differ in source and reference, to find out which of them
  // counts as old gold.
  const take = (reference: string, source = 'OTHER') =>
    send('POST /payments', { source, amountPaise: 350_00, reference })
  await take('Exchange')
  await take('Exchange: 22K, 4 g')
  await take('Exchange, the rest', 'UPI')
  await take('Cheque 7')
  const { data } = await send<TurnoverCash>('GET /billing-reports/turnover-cash')
  // Two count, both with source OTHER and a reference that starts with Exchange. The UPI payment
  // came as money, and the cheque names no exchange. Nothing was sold, so taking off the 700
  // leaves a turnover below zero, and it is told as such.
  expect(data.jewellery).toEqual({
    withOldGoldPaise: 0,
    oldGoldTakenPaise: 700_00,
    withoutOldGoldPaise: -700_00,
  })
})
