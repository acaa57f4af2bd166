/*
 * Checks over the server's own routes how a bill is treated when a finance company pays part of it
 * or the customer pays in instalments. Each test opens a fresh shop through openShop, sells and
 * pays by requests, and then reads the same debt from several places, such as dues, ledger and
 * reports, which must agree. Time stands still unless a test moves the clock. Amounts are in
 * paise, with the last two digits set apart: 31_450_00 is ₹31,450.00.
 */
import { expect, test } from 'vitest'
import { formatPaise } from '#/billing/units'
import type { TradeReport } from '#/books/reports/client'
import type { ContactLedger } from '#/masters/parties/client'
import type { StoreCreditSummary } from '#/masters/parties/credit/client'
import { khataOf, khataText, khataWords } from '#/masters/parties/customers/rules/khata'
import type { DashboardReport, ShopDues } from '#/money/dues/client'
import type { InvoiceAdvance } from '#/sell/issued/cards/rules/advance'
import type { Bill } from '#server/core/bills/bills'
import type { instalmentsOf } from '#server/core/bills/instalments'
import { testShop } from '#server/demo/testShop'
import type { Saved } from '#server/frame/records'

const DAY = '2026-11-14'
const NARMADA = { emiFinancer: 'Narmada Finance' }

/**
 * Gives a shop with one customer and one product, and two helpers for reading and paying. The tax
 * rate is 0, so a bill comes to exactly the price of its lines and the sums expected below can be
 * worked out by hand.
 */
async function openShop() {
  const server = testShop('retail', `${DAY}T06:00:00Z`)
  const { make, shop, join } = server
  const { id: contactId } = await make('/contacts', { displayName: 'Rekha', stateCode: '24' })
  const machine = { name: 'Washing machine', hsnCode: '8450', defaultGstRateBps: 0 }
  const { id: productId } = await make('/products', { ...machine, sellingPricePaise: 31_450_00 })
  const lines = [{ productId, quantity: '1' }]
  // A session ends while the clock goes on.
  const read = async <Answer>(path: string) => (await join(shop).send<Answer>(`GET ${path}`)).data
  // Paying takes two requests: the money is first booked for the customer, then put on the bill.
  // Both go through a session joined for this call, so it also works after a test has moved the
  // clock.
  const pay = async (invoiceId: string, amountPaise: number) => {
    const { send } = join(shop)
    const money = { contactId, source: 'BANK', amountPaise }
    const { data } = await send<{ id: string }>('POST /payments', money)
    const allocations = [{ invoiceId, amountPaise }]
    await send(`POST /payments/${data.id}/allocate`, { allocations })
  }
  return { ...server, contactId, lines, read, pay }
}

// Both cases leave 31,450 − 5,950 = 25,500 open. With a company the buyer owes none of it and no
// instalments are listed, though the header names 9; without one the buyer owes it all, in 9
// parts.
test.each([
  {
    header: { ...NARMADA, instalments: '9' },
    asked: { dues: 0, later: 25_500_00, instalments: 0 },
    khata: ['The finance company pays ₹25,500.00 of this', 'The customer pays ₹0.00'],
  },
  {
    header: { instalments: '9' },
    asked: { dues: 25_500_00, later: 25_500_00, instalments: 9 },
    khata: ['They owe now: ₹25,500.00'],
  },
])('who buys with $header owes what the company does not pay', async (one) => {
  const { make, clock, contactId, lines, read, pay } = await openShop()
  const sent = { contactId, invoiceDate: `${DAY}T06:00:00Z`, tradeFields: one.header, lines }
  const { id } = await make('/invoices', sent)
  await make(`/invoices/${id}/issue`, {})
  await pay(id, 5_950_00)
  // Two days on, so that the figures are read on a later day than that of the bill and its
  // payment.
  clock.now += 2 * 86_400_000

  const home = () => read<DashboardReport>('/billing-reports/dashboard')
  const { items } = await read<ShopDues>('/billing-reports/dues')
  const { rows } = await read<ReturnType<typeof instalmentsOf>>(`/instalments/invoice/${id}`)
  const dues = items.reduce((sum, { owedPaise }) => sum + owedPaise, 0)
  const later = (await home()).receivablePaise
  // Here dues is what customers are asked for and later is all that is still to come in, so the
  // two differ by the share of the company.
  expect({ dues, later, instalments: rows.length }).toEqual(one.asked)
  const ledger = await read<ContactLedger>(`/contacts/${contactId}/ledger`)
  const paper = khataText(khataOf(ledger, '', null), khataWords(false), '', formatPaise)
  // Only the last lines of the text are compared, as many as the case lists; what stands above
  // them is left open.
  expect(paper.split('\n').slice(-one.khata.length)).toEqual(one.khata)
  const owed = await read<TradeReport>('/insights/trade/emiOwed')
  // The report on the companies must hold exactly the gap: 25,500 − 0 in the first case, 25,500 −
  // 25,500 = 0 in the second, where the total may be missing.
  expect(owed.totals?.['owedPaise'] ?? 0).toBe(later - dues)

  // 5,950 + 25,500 makes up the full 31,450, so nothing may be left to come in, whoever was to pay
  // it.
  await pay(id, 25_500_00)
  expect((await home()).receivablePaise).toBe(0)
})

test('what was paid ahead, or is paid on the spot, goes on the bill that a finance company pays', async () => {
  const { make, send, contactId, lines, read } = await openShop()
  const order = { kind: 'SALE_ORDER', contactId, customerName: 'Rekha', lines }
  const { id: orderId } = await make('/sales-orders', order)
  await make(`/sales-orders/${orderId}/advance`, { amountPaise: 6_000_00, source: 'UPI' })
  const { data } = await send<{ invoiceId: string }>(
    `POST /sales-orders/${orderId}/convert-to-invoice`,
    {},
  )
  const { invoiceId: id } = data
  // The company is named while the bill is still a draft, after the order was converted and before
  // the issue.
  await send(`PATCH /invoices/${id}`, { tradeFields: NARMADA })
  await make(`/invoices/${id}/issue`, {})
  const { advance } = await read<{ advance: InvoiceAdvance }>(`/invoices/${id}/advance`)
  // The buyer has 6,000 to use yet is asked for nothing, since the rest is for the company to pay.
  // The advance must be offered all the same.
  expect(advance).toMatchObject({ availablePaise: 6_000_00, stillDuePaise: 0 })
  const left = async () => (await read<Bill>(`/invoices/${id}`)).balanceDuePaise
  await make(`/invoices/${id}/advance`, { sourceId: orderId })
  // 31,450 − 6,000 = 25,450 remains for the company.
  expect(await left()).toBe(25_450_00)

  // The second way: money taken at the moment of issue covers the whole bill, company or not, and
  // leaves 0.
  const draft = await make('/invoices', { contactId, tradeFields: NARMADA, lines })
  await make(`/invoices/${draft.id}/issue`, { paidBy: 'CASH' })
  expect((await read<Bill>(`/invoices/${draft.id}`)).balanceDuePaise).toBe(0)
})

test('the transfer of a finance company finds the bills that it is for, and the buyer’s own money does not', async () => {
  const { make, lines, read } = await openShop()
  // Each sale makes a buyer of its own, so the names in the list tell which bills were found. The
  // customer from openShop buys nothing here and must not turn up.
  const sell = async (displayName: string, tradeFields: object) => {
    const { id: contactId } = await make('/contacts', { displayName })
    const { id } = await make('/invoices', { contactId, tradeFields, lines })
    await make(`/invoices/${id}/issue`, {})
    return contactId
  }
  const tapti = { emiFinancer: 'Tapti Finance' }
  const buyerId = await sell('Salim', { ...tapti, emiApprovalNo: 'TF-4471' })
  await sell('Nita', tapti)
  await sell('Tapti Patel', {})
  const open = async (query: string) => {
    type Listed = { buyerSnapshot: { displayName: string }; balanceDuePaise: number }
    const { items } = await read<{ items: Listed[] }>(`/invoices?unpaidOnly=true&${query}`)
    // Nothing has been paid, so each listed bill must show its full price as what money can be put
    // on, also where a company is to pay it.
    expect(items.every(({ balanceDuePaise }) => balanceDuePaise === 31_450_00)).toBe(true)
    // Sorted by name, so the test does not depend on the order of the list.
    return items.map(({ buyerSnapshot }) => buyerSnapshot.displayName).toSorted()
  }
  expect(await open('')).toEqual(['Nita', 'Salim', 'Tapti Patel'])
  // The word finds two bills by their company and the third by the name of its buyer.
  expect(await open('search=tapti')).toEqual(['Nita', 'Salim', 'Tapti Patel'])
  // Typed in small letters, the approval number still finds its one bill.
  expect(await open('search=tf-4471')).toEqual(['Salim'])
  // Asked for the buyer alone, the list is empty: the buyer's own money is not meant for what the
  // company owes.
  expect(await open(`contactId=${buyerId}`)).toEqual([])
})

test('a phone comes back: its buyer and the finance company each get what they have paid', async () => {
  const { make, send, contactId, lines, read, pay } = await openShop()
  const sell = async (sent: object) => {
    const { id } = await make('/invoices', { contactId, lines, ...sent })
    return (await send<Saved<Bill>>(`POST /invoices/${id}/issue`, {})).data
  }
  const phone = await sell({ tradeFields: { emiFinancer: 'Tapti Finance' } })
  // A second, smaller bill for the same customer stays unpaid, to show at the end that the return
  // does not touch it.
  const cover = lines.map((line) => ({ ...line, unitPricePaise: 2_360_00 }))
  await sell({ lines: cover })
  // 4,500 from the buyer and 26,950 from the company make 31,450, so the phone is paid in full
  // before it comes back.
  await pay(phone.id, 4_500_00)
  await pay(phone.id, 26_950_00)
  const back = [{ originalInvoiceLineId: phone.lines[0]?.id, quantity: '1' }]
  const returned = { originalInvoiceId: phone.id, reason: 'Broken', lines: back }
  const { id: noteId } = await make('/credit-notes', returned)
  await make(`/credit-notes/${noteId}/issue`, {})
  const path = `/credit-notes/${noteId}/pay-back`
  expect(await read(path)).toMatchObject({ owedPaise: 31_450_00, financer: 'Tapti Finance' })
  const credit = await read<StoreCreditSummary>(`/store-credit/customers/${contactId}`)
  // Nothing of this return may be offered as credit to keep, as part of the money came from the
  // company.
  expect(credit.keepable).toEqual([])

  const give = (source: string, amountPaise: number) =>
    send(`POST ${path}`, { source, amountPaise })
  // One paisa more than is owed is refused, which pins the limit exactly.
  expect((await give('CASH', 31_450_01)).error).toBe('Only ₹31,450.00 is owed back.')
  await give('CASH', 4_500_00)
  // 4,500 and 26,950 are paid back separately, the way they came in, and together bring what is
  // owed to 0.
  expect((await give('BANK', 26_950_00)).data).toMatchObject({ owedPaise: 0 })
  const { items } = await read<ShopDues>('/billing-reports/dues')
  // The other bill is still owed in full: the money given back was not set against it.
  expect(items).toMatchObject([{ contactId, owedPaise: 2_360_00 }])
})

test('a fridge that is paid down and in six parts is asked for month by month', async () => {
  const { make, clock, contactId, lines, read, pay } = await openShop()
  // 18,900 less 4,500 paid down leaves 14,400, which makes six parts of 2,400.
  const sell = async (tradeFields: object) => {
    const { id } = await make('/invoices', {
      contactId,
      invoiceDate: `${DAY}T06:00:00Z`,
      tradeFields: { instalments: '6', ...tradeFields },
      lines: lines.map((line) => ({ ...line, unitPricePaise: 18_900_00 })),
    })
    await make(`/invoices/${id}/issue`, {})
    await pay(id, 4_500_00)
    return id
  }
  const id = await sell({})
  const parts = async (bill: string) =>
    (await read<ReturnType<typeof instalmentsOf>>(`/instalments/invoice/${bill}`)).rows.map(
      ({ leftPaise }) => leftPaise,
    )
  const late = async () => (await read<ShopDues>('/billing-reports/dues')).overduePaise
  // 31 days are at least as long as any month, so each step passes one more monthly due day.
  const month = 31 * 86_400_000
  clock.now += month
  // All six parts are still open, but only the first is late, so 2,400 is overdue and not 14,400.
  expect([await parts(id), await late()]).toEqual([Array(6).fill(2_400_00), 2_400_00])
  // Money of another day pays the oldest part.
  await pay(id, 2_400_00)
  expect([(await parts(id))[0], await late()]).toEqual([0, 0])
  clock.now += month
  // The second part has now fallen due as well; the first is paid, so again just one part is late.
  expect(await late()).toBe(2_400_00)

  // The first part was due at once, and this money was it.
  clock.now -= 2 * month
  const atOnce = await sell({ firstInstalmentOn: DAY })
  // Here the 4,500 is not taken off before the split: 18,900 makes six parts of 3,150. It pays the
  // first and 1,350 of the second, leaving 1,800 there and the third whole.
  expect((await parts(atOnce)).slice(0, 3)).toEqual([0, 1_800_00, 3_150_00])
})
