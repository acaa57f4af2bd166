/*
 * Runs a demo shop through its own routes and checks that a debt comes to the same sum wherever it
 * is told: khata, dues, statements, shared pages, reports, exports and a member's phone. Most
 * tests start from `open`, whose customer owes ₹4,200 from before, and read the sums again after
 * each payment or bill. The steps of a test build on each other, so moving one changes the sums
 * expected after it. Amounts are in paise with the last two digits set apart: 380_00 is ₹380.
 */
import { expect, test } from 'vitest'
import type { OverdueCustomer, PartyBalances, SaleBills, TradeReport } from '#/books/reports/client'
import type {
  AdvancesHeld,
  CustomerSummary,
  DashboardReport,
  ReceivablesAging,
  ShopDues,
} from '#/money/dues/client'
import { khataHtml } from '#/masters/parties/customers/khataHtml'
import { khataCsv, khataOf, khataText, khataWords } from '#/masters/parties/customers/rules/khata'
import type { ContactLedger } from '#/masters/parties/client'
import { owedNow } from '#/masters/parties/rules/owedNow'
import { oldBalanceLeft } from '#/billing/paymentState'
import { formatPaise } from '#/billing/units'
import { testShop } from '../../demo/testShop'
import { chooseAccess } from '../../frame/access'
import { bills } from '../bills/bills'
import { ACCOUNTS } from '../books/accounts'
import { contacts } from '../parties/parties'
import { payments } from '../payments/payments'
import { billsToPay, payablesAging, payablesBySupplier } from '../purchases/payables'
import { withPaidBefore } from '../purchases/paidBefore'
import { supplierStatement } from '../purchases/statement'
import { partyBalances } from '../reports/insights/parties'
import { readSheet } from '../sheets/readSheet'
import { toAskOn } from './owedInAll'
import { balanceSheet } from './statements'

/**
 * Noon of 20 December in India. Bills dated 10 to 19 December are therefore in the past, and those
 * that were also due then are overdue.
 */
const START = '2026-12-20T06:30:00Z'

interface Pulled {
  changes: {
    /**
     * Typed by what `oldBalanceLeft` takes, so that a pulled contact can go straight into the sum
     * that a phone works out for itself.
     */
    contacts: (Parameters<typeof oldBalanceLeft>[0] & { id: string })[]
    invoices: { totalPaise: number }[]
  }
  /**
   * Has to go back with the next pull, or the phone would be sent the same changes again.
   */
  nextCursor: { since: string; sinceId: string }
}

async function open() {
  const server = testShop('kirana', START)
  const { make, send, app } = server
  // The balance page needs an id to pay to before it can carry a UPI link, and `told` reads the
  // amount out of that link.
  await send('PATCH /businesses/print-settings', { bankUpiId: 'shop@upi' })
  const party = { displayName: 'Asha', stateCode: '24', openingBalancePaise: 4_200_00 }
  const { id: contactId } = await make('/contacts', party)
  const bucket = { name: 'Bucket', hsnCode: '3924', defaultGstRateBps: 1800, sellingPricePaise: 1 }
  const { id: productId } = await make('/products', bucket)
  // The price is before 18% GST, so `sell(1_000, …)` makes a bill of ₹1,180 and `sell(500, …)` one
  // of ₹590. The sums expected below count on that. Issuing is a second call, after the draft is
  // made.
  const sell = async (rupees: number, day: string) => {
    const lines = [{ productId, quantity: '1', unitPricePaise: rupees * 100 }]
    const invoiceDate = `${day}T06:00:00Z`
    const { id } = await make('/invoices', { contactId, invoiceDate, lines })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  const { url } = (await send<{ url: string }>(`POST /contacts/${contactId}/balance-link`, {})).data
  /** What each place says that the customer owes. */
  const told = async () => {
    const { data: ledger } = await send<ContactLedger>(`GET /contacts/${contactId}/ledger`)
    const { data: dues } = await send<ShopDues>('GET /billing-reports/dues')
    const page = await (await app.request(new URL(url).pathname)).text()
    // A customer who owes nothing may be missing from the dues, which counts as 0 here. On the
    // page the amount is searched for as text, and a pattern that isn't found gives undefined. The
    // `;` in the UPI pattern matches a link whose `&` is written as `&amp;` in the HTML.
    return {
      khata: owedNow(ledger).owedPaise,
      statement: khataOf(ledger, 'Asha', null).closingBalancePaise,
      dues: dues.items.find((one) => one.contactId === contactId)?.owedPaise ?? 0,
      link: /<strong>₹([\d,.]+)/.exec(page)?.[1],
      upi: /[?&;]am=([\d.]+)/.exec(page)?.[1],
    }
  }
  return { ...server, contactId, productId, sell, told }
}

test('money on account comes off what a customer owes, wherever that is told', async () => {
  const { send, shop, sell, told, contactId } = await open()
  const first = await sell(1_000, '2026-12-18')
  // Whoever types the name means the one customer who bears it.
  const paid = { source: 'CASH', amountPaise: 5_000_00, payerName: ' asha' }
  await send('POST /payments', paid)
  // The whole payment stays unused, on no bill. The lower sums below thus come from setting it off
  // while reading, not from a changed bill.
  expect(payments(shop).first({ contactId })?.unappliedAmountPaise).toBe(5_000_00)
  // 4,200 from before and a bill of 1,180 make 5,380, less the 5,000 paid.
  const sum = { khata: 380_00, statement: 380_00, dues: 380_00 }
  expect(await told()).toEqual({ ...sum, link: '380.00', upi: '380' })
  expect(toAskOn(shop, bills(shop).get(first))).toBe(380_00)

  // The old balance is paid first, then the older bill: only the newer one is left.
  await send('POST /payments', { source: 'UPI', amountPaise: 380_00, contactId })
  // By now 5,380 has been paid on account, just the old balance and the first bill. So the new
  // bill of 590 stands alone and in full.
  const second = await sell(500, '2026-12-19')
  const { data } = await send(`GET /billing-reports/dues/${contactId}`)
  expect(data).toMatchObject({ openingPaise: 0, bills: [{ id: second, balanceDuePaise: 590_00 }] })
})

test('what is held for an order, or came from another one of the name, pays no old balance', async () => {
  const { make, send, told, contactId, productId } = await open()
  const order = { contactId, lines: [{ productId, quantity: '1', unitPricePaise: 900_00 }] }
  const { id } = await make('/sales-orders', order)
  await make(`/sales-orders/${id}/advance`, { amountPaise: 200_00, source: 'CASH' })
  // With two customers called Asha the name no longer tells who paid, so the ₹700 below may lower
  // neither one's dues.
  await make('/contacts', { displayName: 'Asha' })
  await send('POST /payments', { source: 'CASH', amountPaise: 700_00, payerName: 'Asha' })
  // Neither the 200 for the order nor the 700 under the shared name has come off the 4,200.
  const whole = { khata: 4_200_00, statement: 4_200_00, dues: 4_200_00 }
  expect(await told()).toEqual({ ...whole, link: '4,200.00', upi: '4200' })

  // Once there will be no bill for it, the advance is money like any other.
  await make(`/sales-orders/${id}/cancel`, { reason: 'Not wanted' })
  // Only the 200 of the cancelled order comes off. The 700 still belongs to nobody in particular.
  const left = { khata: 4_000_00, statement: 4_000_00, dues: 4_000_00 }
  expect(await told()).toEqual({ ...left, link: '4,000.00', upi: '4000' })
})

test('a bill paid in part and on account asks for the rest, and nobody who has paid is reminded', async () => {
  const { send, shop, make, app } = testShop('kirana', START)
  await send('PATCH /businesses/print-settings', { bankUpiId: 'shop@upi' })
  const { id: contactId } = await make('/contacts', { displayName: 'Gita', stateCode: '24' })
  const item = { name: 'Rack', hsnCode: '9403', defaultGstRateBps: 0, sellingPricePaise: 1 }
  const { id: productId } = await make('/products', item)
  const sell = async (rupees: number, day: string) => {
    const lines = [{ productId, quantity: '1', unitPricePaise: rupees * 100 }]
    // Due on the day it is made, so that both bills are late by now. Only then can the overdue
    // figures equal the figures for all that is owed.
    const invoiceDate = `${day}T06:00:00Z`
    const { id } = await make('/invoices', { contactId, invoiceDate, dueDate: invoiceDate, lines })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  const first = await sell(1_260, '2026-12-10')
  await sell(975, '2026-12-12')
  const pay = (rupees: number) =>
    send('POST /payments', { source: 'CASH', amountPaise: rupees * 100, contactId })
  await pay(450)

  const ask = async <Data>(path: string): Promise<Data> => (await send<Data>(`GET ${path}`)).data
  // Eight figures from different reports that have to agree. The ageing is summed over its buckets
  // and the overdue customers over their rows, since the test compares totals.
  const told = async () => {
    const aging = await ask<ReceivablesAging>('/billing-reports/receivables-aging')
    const overdue = await ask<{ rows: OverdueCustomer[] }>('/insights/overdue-customers')
    const route = await ask<TradeReport>('/insights/trade/whDuesRoute')
    const salesman = await ask<TradeReport>('/insights/trade/whDuesSalesman')
    return [
      (await ask<DashboardReport>('/billing-reports/dashboard')).outstandingAsAt.currentPaise,
      (await ask<ShopDues>('/billing-reports/dues')).owedPaise,
      Object.values(aging).reduce((sum, paise) => sum + paise, 0),
      (await ask<CustomerSummary>('/billing-reports/customer-summary')).overduePaise,
      (await ask<PartyBalances>('/insights/party-balances')).totalPaise,
      overdue.rows.reduce((sum, { overduePaise }) => sum + overduePaise, 0),
      route.totals?.['owedPaise'],
      salesman.totals?.['owedPaise'],
    ]
  }
  // Without GST the bills are 1,260 and 975, together 2,235, less the 450 paid. As a set the eight
  // figures shrink to one value, so a single report that differs fails the test.
  expect(new Set(await told())).toEqual(new Set([1_785_00]))

  // The bill itself still has its full balance, since the payment was never applied to it. What
  // need not be asked for stands beside it, and the shared page asks for 1,260 − 450 = 810.
  const onScreen = await ask<{ balanceDuePaise: number }>(`/invoices/${first}`)
  expect(onScreen).toMatchObject({
    balanceDuePaise: 1_260_00,
    notAskedPaise: 450_00,
    onAccountPaise: 450_00,
  })
  expect(await ask(`/invoices/${first}/print`)).toMatchObject({ onAccountPaise: 450_00 })
  const { data: link } = await send<{ shareUrl: string }>(
    `POST /billing-deliveries/documents/INVOICE/${first}/share-link`,
    {},
  )
  const page = await (await app.request(link.shareUrl)).text()
  expect(page).toContain('Scan to pay ₹810.00')

  // The 450 already lowers what is asked for, so it is listed as taken off and no second row shows
  // it as free.
  const { items } = await ask<AdvancesHeld>('/billing-reports/advances-held')
  expect(items).toMatchObject([{ heldPaise: 450_00, isTakenOff: true }])
  await pay(1_785)
  // 450 and 1,785 make the full 2,235. The totals of the route and the salesman must be 0 and not
  // missing, as undefined would be a second value in the set.
  expect(new Set(await told())).toEqual(new Set([0]))
  expect(toAskOn(shop, bills(shop).get(first))).toBe(0)
})

test('who sells to the shop, too, finds both sums on the statement: what is asked for, and the rest', async () => {
  const { send, make, app, sell, told, contactId } = await open()
  await send(`PATCH /contacts/${contactId}`, { type: 'BOTH' })
  await sell(1_000, '2026-12-18')
  const lines = [{ description: 'Jaggery', quantity: '1', unitCostPaise: 2_150_00, gstRateBps: 0 }]
  const bought = { billDate: '2026-12-19', billNumber: 'J-1', vendorName: 'Asha', contactId, lines }
  await make('/purchases/bills', bought)
  // 4,200 and 1,180 are asked for in full. What the shop owes for the jaggery, 2,150, comes off in
  // the statement alone, which closes at 3,230.
  const asked = { khata: 5_380_00, dues: 5_380_00, link: '5,380.00', upi: '5380' }
  expect(await told()).toEqual({ ...asked, statement: 3_230_00 })

  // Takes a query string for the period. Without one the statement runs up to now, and only then
  // does it end with the two sums beside the net one.
  const read = async (days = '') =>
    khataOf(
      (await send<ContactLedger>(`GET /contacts/${contactId}/ledger${days}`)).data,
      'Asha',
      null,
    )
  const [khata, words] = [await read(), khataWords(true)]
  const both = 'On your bills: ₹5,380.00. We owe you: ₹2,150.00.'
  expect(khataText(khata, words, 'Mehta', formatPaise).split('\n').slice(-2)).toEqual([
    'They owe now: ₹3,230.00',
    both,
  ])
  expect(khataHtml(khata, 'A4', words, 'Mehta', formatPaise)).toContain(both)
  expect(khataCsv(khata, words)).toContain('On your bills: 5380.00. We owe you: 2150.00.')
  // Nobody knows what was asked for at the end of another day.
  const before = await read('?from=2026-12-01&to=2026-12-19')
  expect(khataText(before, words, 'Mehta', formatPaise)).not.toContain('On your bills')
  const { data: link } = await send<{ url: string }>(`POST /contacts/${contactId}/balance-link`, {})
  const page = await (await app.request(new URL(link.url).pathname)).text()
  expect(page).toContain('We owe you: ₹2,150.00.')
})

test('a bill that was paid on account is paid in every list, and one that is left says how much', async () => {
  const { make, send, app, owner, contactId, productId } = await open()
  // Without an old balance the payment goes to the bills alone.
  await send(`PATCH /contacts/${contactId}`, { openingBalancePaise: 0 })
  // Both bills bear the same day, so the sums below also pin down that the one made first is paid
  // first.
  const bill = async (rupees: number) => {
    const lines = [{ productId, quantity: '1', unitPricePaise: rupees * 100 }]
    const { id } = await make('/invoices', {
      contactId,
      invoiceDate: '2026-12-10T06:00:00Z',
      lines,
    })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  await bill(1_000)
  const second = await bill(500)
  await make('/payments', { source: 'UPI', amountPaise: 1_500_00, contactId })

  const days = 'from=2026-12-01&to=2026-12-31'
  // Of the 1,500 paid, 1,180 goes to the first bill and 320 to the second, which leaves 590 − 320
  // = 270.
  const { data: sold } = await send<SaleBills>(`GET /insights/sale-bills?${days}`)
  expect(sold.rows.map(({ balancePaise }) => balancePaise)).toEqual([0, 270_00])
  const { id } = await make('/data/exports', { entity: 'invoices', format: 'csv' })
  const file = await app.request(`/api/v1/data/exports/${id}/download`, {
    headers: { Authorization: `Bearer ${owner.token}` },
  })
  // The first row holds the headings. The three columns taken are the total, what is paid and what
  // is left, and the set makes the order of the bills in the file irrelevant.
  const rows = readSheet(new Uint8Array(await file.arrayBuffer())).slice(1)
  expect(new Set(rows.map((row) => row.slice(5, 8).join(' ')))).toEqual(
    new Set(['1180.00 1180.00 0.00', '590.00 320.00 270.00']),
  )

  // A wallet or an order's advance would pay no more than that either.
  const order = { contactId, lines: [{ productId, quantity: '1', unitPricePaise: 500_00 }] }
  const { id: orderId } = await make('/sales-orders', order)
  await make(`/sales-orders/${orderId}/advance`, { amountPaise: 200_00, source: 'CASH' })
  // The advance is measured against the 270 still to come, not against the bill's 590, so using
  // all 200 of it leaves 70.
  expect((await send(`GET /invoices/${second}/advance`)).data).toMatchObject({
    advance: { availablePaise: 200_00, balanceDuePaise: 270_00, stillDuePaise: 70_00 },
  })
})

test('who had left money before the shop kept its books here is asked for the rest of a bill', async () => {
  const { send, make, shop, sell, told, contactId } = await open()
  // Somebody who sells to the shop, too: it owes the money once.
  await send(`PATCH /contacts/${contactId}`, { openingBalancePaise: -500_00, type: 'BOTH' })
  expect(payablesBySupplier(shop).totalPayablePaise).toBe(500_00)
  // Two part payments, so that both have to come off: 500 − 70 − 50 = 380.
  for (const amountPaise of [70_00, 50_00]) {
    const paid = { amountPaise, mode: 'CASH' }
    await send(`POST /purchases/suppliers/${contactId}/payments`, paid)
  }
  expect(payablesBySupplier(shop).totalPayablePaise).toBe(380_00)
  const { data: ledger } = await send<ContactLedger>(`GET /contacts/${contactId}/ledger`)
  expect(owedNow(ledger)).toEqual({ owedPaise: 0, heldPaise: 380_00 })
  expect(partyBalances(shop, 'customers')).toMatchObject({ advancesPaise: 380_00 })
  // Somebody else has paid a part of old debts.
  const old = { displayName: 'Bina', openingBalancePaise: 500_00 }
  const { id: debtorId } = await make('/contacts', old)
  await make('/payments', { contactId: debtorId, amountPaise: 300_00, source: 'CASH' })
  // Gives whether the sheet balances, then receivables, payables and advances. A line may stand on
  // either side, so both are searched by the account's code.
  const inSheet = () => {
    const { assets, liabilities, balanced } = balanceSheet(shop, '2026-12-20')
    const lines = [...assets.lines, ...liabilities.lines]
    const shown = (['receivables', 'payables', 'advances'] as const).map(
      (account) => lines.find(({ code }) => code === ACCOUNTS[account].code)?.amountPaise,
    )
    return [balanced, ...shown]
  }
  // The 200 is what Bina still owes of her 500. The 380 left from before stands under payables,
  // and must not show among the advances as well.
  expect(inSheet()).toEqual([true, 200_00, 380_00, 0])
  // The bill of 1,180 uses up the whole 380, so 800 is asked for and nothing is payable any more.
  const bill = await sell(1_000, '2026-12-18')
  expect(await told()).toMatchObject({ khata: 800_00, dues: 800_00, link: '800.00' })
  expect(toAskOn(shop, bills(shop).get(bill))).toBe(800_00)
  expect(payablesBySupplier(shop).totalPayablePaise).toBe(0)
  // Who pays more than is asked is owed the old money again, and only the rest is paid ahead.
  await make('/payments', { contactId, amountPaise: 900_00, source: 'CASH' })
  // Of the bill's 1,180 the payment covers 900, so only 280 of the old money is needed and 100 of
  // the 380 is owed again.
  expect(payablesBySupplier(shop).totalPayablePaise).toBe(100_00)
  expect(inSheet()).toEqual([true, 200_00, 100_00, 0])
  // Both payments make 1,200 against a bill of 1,180. All 380 of the old money is owed again, and
  // just the 20 beyond the bill is an advance.
  await make('/payments', { contactId, amountPaise: 300_00, source: 'CASH' })
  expect(payablesBySupplier(shop).totalPayablePaise).toBe(380_00)
  expect(inSheet()).toEqual([true, 200_00, 380_00, 20_00])
})

test('who has got an old balance owes it back, once that turns out to have been another', async () => {
  const { send, make, shop, told, contactId } = await open()
  const correct = (openingBalancePaise: number) =>
    send(`PATCH /contacts/${contactId}`, { openingBalancePaise, type: 'BOTH' })
  // The shop owes 900 and pays 700 of it, so 200 is still owed to the customer and nothing is
  // asked of them.
  await correct(-900_00)
  const paid = { amountPaise: 700_00, mode: 'CASH' }
  await make(`/purchases/suppliers/${contactId}/payments`, paid)
  expect(await told()).toMatchObject({ khata: 0, dues: 0 })
  // The 700 paid out is held against each corrected balance: at 0 they owe 700 back, at 100 they
  // owe 800, and at −900 the sum is −200, told as 0. Going back to −900 shows that a correction
  // leaves nothing behind.
  for (const [openingPaise, owedPaise] of [
    [0, 700_00],
    [100_00, 800_00],
    [-900_00, 0],
  ] as const) {
    await correct(openingPaise)
    expect(await told()).toMatchObject({ khata: owedPaise, dues: owedPaise })
    // A phone works out the same debt from the opening balance and this one sum, here with no
    // bills or payments of its own. It may come out below zero, hence the `Math.max`.
    const { paidBeforePaise } = withPaidBefore(shop)(contacts(shop).get(contactId))
    const onPhone = { type: 'BOTH', openingBalancePaise: openingPaise, paidBeforePaise }
    expect(Math.max(0, oldBalanceLeft(onPhone, [], []))).toBe(owedPaise)
  }
})

test('what a supplier owes from before comes off their bills, wherever that is told', async () => {
  const { make, shop, contactId } = await open()
  // For a party that is only a supplier the sign reads the other way round than for a customer:
  // −200 is what Firoz owes the shop.
  const firoz = { displayName: 'Firoz', type: 'VENDOR', openingBalancePaise: -200_00 }
  const { id } = await make('/contacts', firoz)
  const lines = [{ description: 'Soap', quantity: '1', unitCostPaise: 1_000_00, gstRateBps: 0 }]
  const day = { billDate: '2026-12-19', dueDate: '2026-12-19' }
  const bill = { vendorName: 'Firoz', contactId: id, ...day, lines }
  await make('/purchases/bills', bill)
  await make('/purchases/bills', { ...bill, contactId, vendorName: 'Asha' })
  // The bill of 1,000 less the 200 from before leaves 800. The other bill of 1,000 stays whole,
  // although Asha owes 4,200 as a customer, so both together come to 1,800.
  const { totals, dueCalendar } = supplierStatement(shop, contacts(shop).get(id))
  expect(totals.payablePaise).toBe(800_00)
  expect(dueCalendar?.buckets.overdue).toBe(800_00)
  expect(payablesBySupplier(shop).totalPayablePaise).toBe(1_800_00)
  expect(payablesAging(shop)).toMatchObject({ totalPayablePaise: 1_800_00, billCount: 2 })

  // Of what is due later nothing is late, and no sum is below zero.
  const gita = await make('/contacts', { ...firoz, displayName: 'Gita' })
  const later = { vendorName: 'Gita', contactId: gita.id, dueDate: '2026-12-30' }
  await make('/purchases/bills', { ...bill, ...later })
  const rows = payablesBySupplier(shop).items.map((row) => [
    row.vendorName,
    row.payablePaise,
    row.overduePaise,
  ])
  expect(rows).toEqual([
    ['Asha', 1_000_00, 1_000_00],
    ['Firoz', 800_00, 800_00],
    ['Gita', 800_00, 0],
  ])
  // The bills to pay ask for the lowered sums too, not for the 1,000 that stands on each bill.
  expect(billsToPay(shop).map(({ paise }) => paise)).toEqual([800_00, 1_000_00, 800_00])
})

test('who sees only their own asks nobody for money that a colleague has taken', async () => {
  const { make, shop, join, productId } = await open()
  const meena = join(shop, 'admin', 'meena')
  chooseAccess(shop, meena.id, { recordScope: 'OWN' })
  const party = { displayName: 'Bina', openingBalancePaise: 90_00 }
  const { id: contactId } = (await meena.send<{ id: string }>('POST /contacts', party)).data
  const lines = [{ productId, quantity: '1', unitPricePaise: 1_000_00 }]
  const day = '2026-12-10T06:00:00Z'
  const sold = { contactId, invoiceDate: day, dueDate: day, lines }
  const sell = async ({ send }: typeof meena) => {
    const { data } = await send<{ id: string }>('POST /invoices', sold)
    await send(`POST /invoices/${data.id}/issue`, {})
  }
  await sell(meena)
  // Her phone reads what has changed, and has none of her colleagues' payments.
  let cursor = { since: '', sinceId: '' }
  // Kept between pulls, because a pull brings only what has changed. The bill's total is replaced,
  // not added up, so one that is sent again doesn't count twice.
  let [onPhone, billed] = [0, 0]
  const pull = async () => {
    const { data } = await meena.send<Pulled>(`GET /sync/changes?${new URLSearchParams(cursor)}`)
    cursor = data.nextCursor
    for (const bill of data.changes.invoices) billed = bill.totalPaise
    for (const customer of data.changes.contacts) {
      if (customer.id === contactId) onPhone = oldBalanceLeft(customer, [], [])
    }
    return data.changes.contacts.length
  }
  const owed = async () => {
    const { data: dues } = await meena.send<ShopDues>('GET /billing-reports/dues')
    const { data: late } = await meena.send<{ rows: object[] }>('GET /insights/overdue-customers')
    const { data: khata } = await meena.send<ContactLedger>(`GET /contacts/${contactId}/ledger`)
    const { closingBalancePaise } = khataOf(khata, 'Bina', null)
    // Has to come before the sums are compared: it brings `onPhone` and `billed` up to date.
    await pull()
    const told = [dues.owedPaise, khata.closingBalancePaise, closingBalancePaise, onPhone + billed]
    expect(new Set(told)).toEqual(new Set([dues.owedPaise]))
    return [dues.owedPaise, late.rows.length]
  }
  // 90 from before and her own bill of 1,180.
  expect(await owed()).toEqual([1_270_00, 1])
  // Paid to the owner, so Meena's phone never gets the payment. Its bill stays at 1,180 while the
  // customer's own sum falls to 90 − 1,090 = −1,000, which gives 180.
  await make('/payments', { source: 'UPI', amountPaise: 1_090_00, contactId })
  expect(await owed()).toEqual([180_00, 1])
  // What the colleague sells on credit is the colleague's to ask for.
  await make('/invoices', sold).then(({ id }) => make(`/invoices/${id}/issue`, {}))
  expect(await owed()).toEqual([180_00, 1])
  await make('/payments', { source: 'UPI', amountPaise: 180_00, contactId })
  expect(await owed()).toEqual([0, 0])
  // `owed` has just pulled, so a further pull must find no contact changed. Otherwise the phone
  // would fetch the same customer over and over.
  expect(await pull()).toBe(0)
  // What is left of it once the colleague's bill is paid, too, is for whoever sells there next.
  await make('/payments', { source: 'CASH', amountPaise: 1_430_00, contactId })
  await pull()
  // The colleague's bill takes 1,180 of the 1,430 and leaves 250. On the phone that is her bill of
  // 1,180 and a customer's sum of −1,430.
  expect(onPhone + billed).toBe(-250_00)
})

test('what a phone whose clock is ahead says was owed before is owed today', async () => {
  const { make, send } = testShop('kirana', START)
  const { id } = await make('/contacts', {
    displayName: 'Asha',
    openingBalancePaise: 500_00,
    openingBalanceDate: '2027-12-20',
  })
  // The opening day lies a year after the shop's clock. The debt must still count today, both in
  // what is owed and in the closing balance, and not wait for that day.
  const { data } = await send(`GET /contacts/${id}/ledger`)
  expect(data).toMatchObject({ owedPaise: 500_00, closingBalancePaise: 500_00 })
})
