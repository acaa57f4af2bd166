/*
 * Follows old gold, old phones and the like from the moment a shop takes them in, against a bill
 * or for cash, until they are sold, melted or given back. After each step the register, the books,
 * stock at cost, profit, the drawer and what the customer owes have to tell the same story. Most
 * tests sell with an old item on the bill, take it as a payment from source OTHER, allocate that
 * to the bill, and then correct or undo something. Amounts are in paise, so 80_000_00 is ₹80,000.
 * Time stands still until a test moves clock.now, and requests after a jump of a day go through a
 * fresh join.
 */
import { expect, test } from 'vitest'
import type { PartyBalances } from '#/books/reports/client'
import { formatPaise } from '#/billing/units'
import type { ServerBill } from '#/desks/retail/offers/exchange/client'
import { exchangeOn } from '#/desks/retail/rules/exchange'
import type { OldItemList } from '#/desks/vehicles/oldItems/client'
import type { ContactLedger } from '#/masters/parties/client'
import { khataOf, khataText, khataWords } from '#/masters/parties/customers/rules/khata'
import { owedNow } from '#/masters/parties/rules/owedNow'
import type { DashboardReport } from '#/money/dues/client'
import { leftToPayOut } from '#/sell/issued/detail/rules/oldItem'
import { restore } from '#server/core/backups/restore'
import { recordsOfShop } from '#server/core/backups/snapshots'
import { type Bill, bills } from '#server/core/bills/bills'
import { balancesAt } from '#server/core/books/books'
import { type Business, businessOf } from '#server/core/business/business'
import { stockAtCost } from '#server/core/figures/costs'
import { owedBy, owedInAllAt } from '#server/core/figures/figures'
import { toAskOn } from '#server/core/figures/owedInAll'
import { balanceSheet, profitLoss } from '#server/core/figures/statements'
import { payBill } from '#server/core/payments/payBill'
import { payments } from '#server/core/payments/payments'
import { holdCredit } from '#server/core/payments/take'
import { enterEarlierBills } from '#server/core/registers/earlierBills'
import { takeForgotten } from '#server/core/registers/notYetPaid'
import { oldItems, withPaidOut } from '#server/core/registers/oldItems'
import { setRegistered } from '#server/core/business/registrations'
import { testShop } from '#server/demo/testShop'
import { Shop } from '#server/frame/shop'

const DAY = '2026-11-14'

function openShop(trade: 'jewellery' | 'retail') {
  const server = testShop(trade, `${DAY}T06:00:00Z`)
  const { send, shop, make } = server
  const list = async (query = '') => (await send<OldItemList>(`GET /old-items${query}`)).data
  // The cut-off lies after the days the tests reach, so entries made after a jump of the clock
  // count too. What customers owe is positive, what the shop owes them is negative under advances,
  // and an account that is not listed gives undefined rather than 0.
  const balance = (account: string) =>
    balancesAt(shop, '2026-12-31').find((one) => one.account === account)?.paise
  // Each call makes its own buyer and item, so two sales in one test never share a ledger. With
  // GST at 0 the bill comes to exactly pricePaise, which keeps the sums below easy to follow. The
  // bill handed back is the draft as it was first answered; its balance has to be read again after
  // issue or payment.
  const sell = async (pricePaise: number, tradeFields: object, line: object = {}) => {
    const buyer = await make('/contacts', { displayName: 'Meena Shah' })
    const item = await make('/products', {
      name: 'Ring',
      hsnCode: '7113',
      defaultGstRateBps: 0,
      sellingPricePaise: pricePaise,
      tracksSerials: 'serialNumbers' in line,
    })
    const bill = await make('/invoices', {
      contactId: buyer.id,
      invoiceDate: `${DAY}T06:00:00Z`,
      tradeFields,
      lines: [{ productId: item.id, quantity: '1', ...line }],
    })
    await make(`/invoices/${bill.id}/issue`, {})
    return { bill, buyer }
  }
  return { ...server, list, balance, sell }
}

test('old gold on a bill: register, books, stock and the bill say the same', async () => {
  const { sell, list, balance, send, make, shop } = openShop('jewellery')
  const oldGold = { oldMetal: 'GOLD', oldPurity: '22K', oldWt: '10', oldDeduct: '2' }
  const { bill, buyer } = await sell(80_000_00, { ...oldGold, oldValuePaise: 1_00_000_00 })

  // Fine weight is 10,000 mg at 91.6%, so 9,160; the 2% deduction is kept beside it as 200 mg and
  // not taken off. The gold is worth ₹1,00,000 on a bill of ₹80,000, which leaves ₹20,000 owed to
  // her.
  const { items, summary } = await list('?kind=METAL')
  expect(items).toMatchObject([
    {
      kind: 'GOLD',
      voucherNumber: 'OI/2026-27/0001',
      entryDate: DAY,
      source: 'BILL',
      partyName: 'Meena Shah',
      weightInMg: 10_000,
      allowedLossMg: 200,
      fineWeightMg: 9160,
      valuePaise: 1_00_000_00,
      excessPaise: 20_000_00,
      paidOutPaise: 0,
      status: 'HELD',
    },
  ])
  expect(summary).toMatchObject([{ kind: 'GOLD', heldCount: 1, owedToCustomersPaise: 20_000_00 }])

  // Until it is taken as payment, the bill is owed whole and no money moved.
  expect([balance('money'), balance('receivables')]).toEqual([0, 80_000_00])
  // So far only the part above the bill is in stock: 1,00,000 - 80,000 = 20,000. The other 80,000
  // follows once the exchange is allocated, and then stock and cost of goods both stand at the
  // full 1,00,000.
  expect([balance('costOfGoods'), stockAtCost(shop, DAY)]).toEqual([20_000_00, 20_000_00])
  const allocations = [{ invoiceId: bill.id, amountPaise: 80_000_00 }]
  const exchange = { source: 'OTHER', reference: 'Exchange', contactId: buyer.id }
  const taken = { ...exchange, amountPaise: 80_000_00, forInvoices: allocations }
  const paid = await make('/payments', taken)
  await make(`/payments/${paid.id}/allocate`, { allocations })
  // Another phone has not heard of it.
  expect((await send('POST /payments', taken)).details?.code).toBe('OLD_ITEM_TAKEN')
  // The exchange clears the bill without touching money. The 20,000 left under advances is what
  // the shop still has to pay her.
  expect([balance('money'), balance('receivables'), balance('advances')]).toEqual([
    0, 0, -20_000_00,
  ])
  expect([balance('costOfGoods'), stockAtCost(shop, DAY)]).toEqual([1_00_000_00, 1_00_000_00])

  await make('/pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 25_000_00 })
  const drawer = async () => (await send('GET /pos-counter-sessions')).data
  const path = `PATCH /old-items/${items[0]?.id}`
  const edit = { testPurityPct: '91.00', meltLossG: '0.300', status: 'MELTED', notes: '' }
  // One paisa more than the ₹20,000 she is still to get, so the edit is refused before anything is
  // paid out.
  expect((await send(path, { ...edit, paidOutRs: '20000.01' })).status).toBe(422)
  const worth = () => [
    stockAtCost(shop, DAY),
    profitLoss(shop, { from: DAY, to: DAY }).netProfitPaise,
  ]
  const held = worth()
  // paidOutRs is the total so far and not one more payment. The first 15,000 names no way of
  // paying and leaves the drawer: 25,000 - 15,000 = 10,000. Raising the total to 20,000 by UPI
  // adds 5,000 that the drawer does not feel.
  await send(path, { ...edit, paidOutRs: '15000' })
  const rest = { paidOutRs: '20000', paidOutBy: 'UPI' }
  expect((await send(path, { ...edit, ...rest })).status).toBe(200)
  expect(await drawer()).toMatchObject([{ expectedCashPaise: 10_000_00 }])
  // The last part went in cash, as somebody notices, and then that it did not.
  await send(path, { paidOutBy: 'CASH' })
  expect(await drawer()).toMatchObject([{ expectedCashPaise: 5_000_00 }])
  await send(path, { paidOutBy: 'UPI' })
  expect(await drawer()).toMatchObject([{ expectedCashPaise: 10_000_00 }])
  expect((await list()).items).toMatchObject([{ paidOutPaise: 20_000_00, paidOutBy: 'UPI' }])
  // Melted, it waits to come back as a ring: the shop has lost nothing. Sold as metal, it has cost what was given.
  expect(worth()).toEqual([0, held[1]])
  await send(path, { status: 'SOLD' })
  expect(worth()).toEqual([0, held[1]! - 1_00_000_00])
  // Going back to HELD has to restore stock and profit exactly, so a status pressed by mistake
  // leaves no trace in the figures.
  await send(path, { status: 'HELD' })
  expect(worth()).toEqual(held)
  await send(path, edit)
  // Now the test result counts: 10,000 mg less 300 mg melting loss is 9,700, and 91% of that is
  // 8,827. The edit names no payout, and the 20,000 already given stays as it is.
  expect((await list()).items).toMatchObject([{ fineWeightMg: 8827, paidOutPaise: 20_000_00 }])
  expect([balance('money'), balance('advances')]).toEqual([-20_000_00, 0])
  expect(balanceSheet(shop, DAY)).toMatchObject({ balanced: true })

  expect((await send(`DELETE /old-items/${items[0]?.id}`)).status).toBe(409)
  const early = await send(`POST /invoices/${bill.id}/cancel`, { reason: 'Wrong customer' })
  expect(early.error).toMatch(/^₹20,000.00 was paid out for the old item/)
  // The order matters: the bill cannot be cancelled while money is out for its gold. Setting the
  // payout to 0 brings the drawer back to its float of 25,000, and then the cancel goes through.
  // The item becomes VOID, leaves the plain list, and takes no more edits.
  await send(path, { ...edit, paidOutRs: '0' })
  expect(await drawer()).toMatchObject([{ expectedCashPaise: 25_000_00 }])
  await make(`/invoices/${bill.id}/cancel`, { reason: 'Wrong customer' })
  expect([balance('money'), balance('advances')]).toEqual([0, 0])
  expect((await list()).items).toEqual([])
  expect((await list('?status=VOID')).items).toMatchObject([{ status: 'VOID' }])
  expect((await send(path, edit)).status).toBe(409)
})

test('old gold that nobody took as payment pays its bill on the next day', async () => {
  const { sell, shop, clock, make, join } = openShop('jewellery')
  takeForgotten(shop)
  const gold = { oldWt: '10', oldPurity: '22K', oldValuePaise: 50_000_00 }
  const forgotten = await sell(80_000_00, gold)
  const { bill, buyer } = await sell(80_000_00, gold)
  const allocations = [{ invoiceId: bill.id, amountPaise: 50_000_00 }]
  const taken = { source: 'OTHER', reference: 'Exchange', contactId: buyer.id }
  const { id } = await make('/payments', { ...taken, amountPaise: 50_000_00 })
  await make(`/payments/${id}/allocate`, { allocations })
  const dues = () => [forgotten.bill, bill].map((one) => bills(shop).get(one.id).balanceDuePaise)
  takeForgotten(shop)
  // Still the same day, so the forgotten gold is left alone and its bill is owed whole. The other
  // bill was settled by hand: 80,000 - 50,000 = 30,000.
  expect(dues()).toEqual([80_000_00, 30_000_00])
  clock.now += 86_400_000
  const back = { amountPaise: 50_000_00, reason: 'She keeps it' }
  const { send } = join(shop)
  // She takes her gold back on the second bill. The run that follows must use the forgotten gold
  // on the first bill, which falls to 30,000, but must leave the second at 80,000, though its old
  // item also stands there without a payment.
  await send(`POST /payments/${id}/refund`, back)
  takeForgotten(shop)
  expect(dues()).toEqual([30_000_00, 80_000_00])

  // Gone back either way, it is neither taken again nor waited for: she pays all of it in money.
  const [own] = payments(shop).list({ where: { contactId: forgotten.buyer.id } })
  await send(`POST /payments/${own?.id}/cancel`, { reason: 'It was brass' })
  clock.now += 86_400_000
  takeForgotten(shop)
  expect(dues()).toEqual([80_000_00, 80_000_00])
  // What the shop asks for has to agree with the balance. If the returned gold were still
  // expected, only 30,000 would be asked on each bill.
  const asked = [forgotten.bill, bill].map((one) => toAskOn(shop, bills(shop).get(one.id)))
  expect(asked).toEqual([80_000_00, 80_000_00])
  expect(balanceSheet(shop, '2026-11-16').balanced).toBe(true)
})

// The columns are the reference typed, the reference kept, and the request that first ties the
// money to the bill. A text that already begins with Exchange is kept as typed; another gets the
// word put before it.
test.each([
  ['Gold 91.6', 'Exchange: Gold 91.6', 'POST /payments'],
  [undefined, 'Exchange', 'POST /payments'],
  ['Exchange, her chain', 'Exchange, her chain', 'POST /payments'],
  // As older phones do.
  ['Gold 91.6', 'Exchange: Gold 91.6', 'POST /payments/{id}/allocate'],
])('old gold that is taken as "%s" is known as "%s" by %s', async (typed, known, names) => {
  const { sell, shop, clock, make, join, send } = openShop('jewellery')
  takeForgotten(shop)
  const sellForGold = async () => {
    const gold = { oldWt: '2', oldPurity: '22K', oldValuePaise: 25_500_00 }
    const { bill, buyer } = await sell(64_000_00, gold)
    const forInvoices = [{ invoiceId: bill.id, amountPaise: 25_500_00 }]
    const whose = {
      contactId: buyer.id,
      payerName: 'Meena Shah',
      ...(typed && { reference: typed }),
    }
    const taken = { ...whose, source: 'OTHER', amountPaise: 25_500_00 }
    // In the last row forInvoices is left out, so the server learns which bill is meant only from
    // the allocation. That is why the reference is checked after it.
    const sent = { ...taken, ...(names === 'POST /payments' && { forInvoices }) }
    const { id } = await make('/payments', sent)
    await make(`/payments/${id}/allocate`, { allocations: forInvoices })
    expect(payments(shop).get(id).reference).toBe(known)
    // Another phone has not heard of it.
    const again = await send('POST /payments', { ...taken, forInvoices })
    expect(again.details?.code).toBe('OLD_ITEM_TAKEN')
    return { bill, buyer }
  }
  const [onCredit, inCash] = [await sellForGold(), await sellForGold()]
  // The gold leaves 64,000 - 25,500 = 38,500 of each bill. One customer pays that in cash and the
  // other does not, hence 38,500 and 0 owed, with nothing held for either.
  payBill(shop, bills(shop).get(inCash.bill.id), { source: 'CASH', amountPaise: 38_500_00 })
  const owed = async () => {
    const { send: ask } = join(shop)
    const pages = [onCredit, inCash].map(({ buyer }) =>
      ask<ContactLedger>(`GET /contacts/${buyer.id}/ledger`),
    )
    return (await Promise.all(pages)).map(({ data }) => owedNow(data))
  }
  const right = [38_500_00, 0].map((owedPaise) => ({ owedPaise, heldPaise: 0 }))
  expect(await owed()).toEqual(right)
  clock.now += 86_400_000
  // The gold of both bills is already used. If the nightly case took it again, the first customer
  // would owe 25,500 too little and the second would seem to have money with the shop.
  takeForgotten(shop)
  expect(await owed()).toEqual(right)
})

test('neither store credit on a bill with old gold is any of that, nor money that was corrected to "other"', async () => {
  const { sell, shop, make, send } = openShop('jewellery')
  const { bill, buyer } = await sell(64_000_00, { oldWt: '2', oldValuePaise: 25_500_00 })
  const credit = { contactId: buyer.id, reference: 'CN/26-27/0001', storeCreditOf: 'note-1' }
  const { id } = holdCredit(shop, { ...credit, amountPaise: 8_500_00 })
  const allocations = [{ invoiceId: bill.id, amountPaise: 8_500_00 }]
  await make(`/payments/${id}/allocate`, { allocations })
  // 64,000 less 8,500 credit less 25,500 gold is 30,000. Were the credit taken for a part of the
  // gold, 17,000 of gold would still be expected and 38,500 asked.
  expect(toAskOn(shop, bills(shop).get(bill.id))).toBe(30_000_00)

  const voucher = { source: 'UPI', payerName: 'Meena Shah', reference: 'Gift card' }
  const paid = await make('/payments', { ...voucher, contactId: buyer.id, amountPaise: 5_000_00 })
  // The source now reads OTHER, as it does for an exchange, but this money came in by UPI. It has
  // to lower what is asked by its own 5,000, to 25,000; counted as gold it would leave the 30,000
  // unchanged.
  await send(`PATCH /payments/${paid.id}`, { source: 'OTHER' })
  const part = { invoiceId: bill.id, amountPaise: 5_000_00 }
  await make(`/payments/${paid.id}/allocate`, { allocations: [part] })
  expect(toAskOn(shop, bills(shop).get(bill.id))).toBe(25_000_00)
})

test('old gold that was worth more than its bill goes home with what was paid out for it', async () => {
  const { sell, shop, make, list, join } = openShop('jewellery')
  // Gives the code of a refusal and undefined when there is none, so toBeUndefined below stands
  // for a request that was let through.
  const send = async (path: string, body: object) =>
    (await join(shop).send(path, body)).details?.code
  // Gold worth 12,500 pays a bill of 10,500, and the 2,000 above it is paid out. From here the
  // gold cannot go home by undoing the payment alone, since she would keep the 2,000 as well.
  const sellForGold = async () => {
    const { bill, buyer } = await sell(10_500_00, { oldWt: '1', oldValuePaise: 12_500_00 })
    const forInvoices = [{ invoiceId: bill.id, amountPaise: 10_500_00 }]
    const taken = { source: 'OTHER', amountPaise: 10_500_00, contactId: buyer.id, forInvoices }
    const { id } = await make('/payments', taken)
    await make(`/payments/${id}/allocate`, { allocations: forInvoices })
    const old = `PATCH /old-items/${(await list()).items[0]?.id}`
    await send(old, { paidOutRs: '2000' })
    const owed = async () => {
      const { data } = await join(shop).send<ContactLedger>(`GET /contacts/${buyer.id}/ledger`)
      return owedNow(data)
    }
    return { bill, id, old, owed }
  }
  const right = { owedPaise: 10_500_00, heldPaise: 0 }
  const { bill, id, old, owed } = await sellForGold()
  const back = { amountPaise: 10_500_00, reason: 'She keeps it' }
  expect(await send(`POST /payments/${id}/cancel`, {})).toBe('OLD_ITEM_WORTH_MORE')
  expect(await send(`POST /payments/${id}/refund`, back)).toBe('OLD_ITEM_WORTH_MORE')
  // Taking the old item off the bill is the way to give it back, but the payout has to be set to 0
  // first. After that she owes the bill of 10,500 again, the shop holds nothing of hers, and no
  // gold is left in stock.
  const offBill = () => send(`PATCH /invoices/${bill.id}`, { tradeFields: null })
  expect(await offBill()).toBe('OLD_ITEM_PAID_OUT')
  await send(old, { paidOutRs: '0' })
  expect(await offBill()).toBeUndefined()
  expect([await owed(), stockAtCost(shop, DAY)]).toEqual([right, 0])

  // For money the shop keeps it.
  const sold = await sellForGold()
  // A source on the refund means she gets cash for the gold instead of the gold itself. The item
  // stays in stock at 10,500 + 2,000 = 12,500, and the bill is owed again.
  const given = await send(`POST /payments/${sold.id}/refund`, { ...back, source: 'CASH' })
  expect(given).toBeUndefined()
  expect([await sold.owed(), stockAtCost(shop, DAY)]).toEqual([right, 12_500_00])
})

test('what was paid out before midnight, and was no cash after all, is in the drawer again', async () => {
  const { sell, shop, clock, join } = openShop('jewellery')
  const { bill } = await sell(10_500_00, { oldWt: '1', oldValuePaise: 12_500_00 })
  // 18:00 UTC is 23:30 in India. The hour added below crosses midnight there, so the payout and
  // its correction fall on two Indian days while the same drawer is open.
  clock.now = Date.parse(`${DAY}T18:00:00Z`)
  const till = { 'X-Device-Id': 'phone-1' }
  const opening = { stationName: 'M1', openingFloatPaise: 5_000_00 }
  await join(shop).send('POST /pos-counter-sessions', opening, till)
  const payOut = async (typed: object) => {
    const { send } = join(shop)
    // An item that came in on a bill has an id made from the bill's, so it can be addressed
    // without reading the list. The device header goes with the opening of the till and with each
    // payout.
    await send(`PATCH /old-items/old-${bill.id}`, { paidOutRs: '2000', ...typed }, till)
    const { data } = await send<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
    return data[0]?.expectedCashPaise
  }
  expect(await payOut({})).toBe(3_000_00)
  clock.now += 3_600_000
  expect(await payOut({ paidOutBy: 'UPI' })).toBe(5_000_00)
})

test('what was handed in is no money to come, also before its bill has used it', async () => {
  const { sell, shop, clock, make, join } = openShop('jewellery')
  takeForgotten(shop)
  const gold = { oldWt: '12', oldPurity: '22K', oldValuePaise: 96_500_00 }
  const { bill, buyer } = await sell(1_38_020_00, gold)
  const pay = async (amountPaise: number) => {
    const { id } = await make('/payments', { contactId: buyer.id, source: 'CASH', amountPaise })
    await make(`/payments/${id}/allocate`, { allocations: [{ invoiceId: bill.id, amountPaise }] })
  }
  // Asks five places for the same debt: the dashboard, the ledger reduced by owedNow, the ledger's
  // own total, the sum to ask on the bill, and the last line of the text for the customer.
  const told = async () => {
    const { send } = join(shop)
    const { data: home } = await send<DashboardReport>('GET /billing-reports/dashboard')
    const { data: page } = await send<ContactLedger>(`GET /contacts/${buyer.id}/ledger`)
    const paper = khataText(khataOf(page, '', null), khataWords(false), '', formatPaise)
    return [
      home.receivablePaise,
      owedNow(page).owedPaise,
      page.outstandingPaise,
      toAskOn(shop, bills(shop).get(bill.id)),
      paper.split('\n').at(-1),
    ]
  }
  await pay(20_000_00)
  // 1,38,020 - 96,500 in gold - 20,000 in cash = 21,520. The amount is the same before and after
  // the gold is used as payment; only the wording of the last line changes.
  const left = [21_520_00, 21_520_00, 21_520_00, 21_520_00]
  expect(await told()).toEqual([...left, 'The customer pays ₹21,520.00'])
  clock.now += 86_400_000
  takeForgotten(shop)
  expect(await told()).toEqual([...left, 'They owe now: ₹21,520.00'])
})

test('whoever pays more in money than old gold leaves of a bill is owed nothing by home', async () => {
  const { sell, send, make } = openShop('jewellery')
  const gold = { oldWt: '12', oldPurity: '22K', oldValuePaise: 96_500_00 }
  const { bill, buyer } = await sell(1_38_020_00, gold)
  // The gold leaves 1,38,020 - 96,500 = 41,520 to pay, and 60,000 comes in. The 18,480 too much
  // must not show as a receivable below zero.
  const amountPaise = 60_000_00
  const { id } = await make('/payments', { contactId: buyer.id, source: 'CASH', amountPaise })
  await make(`/payments/${id}/allocate`, { allocations: [{ invoiceId: bill.id, amountPaise }] })
  const { data } = await send<DashboardReport>('GET /billing-reports/dashboard')
  expect(data.receivablePaise).toBe(0)
})

test('old gold that goes back was the shop’s until then', async () => {
  const { sell, shop, make, balance, clock, join } = openShop('jewellery')
  const gold = { oldWt: '10', oldPurity: '22K', oldValuePaise: 50_000_00 }
  const { bill, buyer } = await sell(80_000_00, gold)
  const taken = { source: 'OTHER', reference: 'Exchange', contactId: buyer.id }
  const { id } = await make('/payments', { ...taken, amountPaise: 50_000_00 })
  const allocations = [{ invoiceId: bill.id, amountPaise: 50_000_00 }]
  await make(`/payments/${id}/allocate`, { allocations })
  clock.now += 86_400_000
  const back = { amountPaise: 50_000_00, reason: 'She keeps it' }
  await join(shop).send(`POST /payments/${id}/refund`, back)
  // Reads three days at once, so that a later step which changed the stock of an earlier day would
  // be noticed.
  const worth = () =>
    ['2026-11-14', '2026-11-15', '2026-11-16'].map((day) => stockAtCost(shop, day))
  // The gold counts for the day it lay in the shop and not from the day it went back. Cost of
  // goods returns to 0 because a refund without a source gives back the gold and no money.
  expect(worth()).toEqual([50_000_00, 0, 0])
  expect([balance('money'), balance('costOfGoods')]).toEqual([0, 0])
  // She gives it after all.
  clock.now += 86_400_000
  const { send } = join(shop)
  const again = await send<{ id: string }>('POST /payments', { ...taken, amountPaise: 50_000_00 })
  await send(`POST /payments/${again.data.id}/allocate`, { allocations })
  // The day in between stays at 0: taking the gold again counts from the new payment and does not
  // fill the gap.
  expect(worth()).toEqual([50_000_00, 0, 50_000_00])
  expect([balance('money'), balance('costOfGoods')]).toEqual([0, 50_000_00])
})

test('what a customer is still to get for old gold was owed by nobody the day before', async () => {
  const { sell, send, shop } = openShop('jewellery')
  await sell(80_000_00, { oldWt: '10', oldPurity: '22K', oldValuePaise: 1_00_000_00 })
  // The bill and its gold are both dated the 14th, so nothing may reach back to the 13th. On the
  // 14th the 80,000 is covered by the gold, and what remains is an advance of 20,000 and no debt.
  expect(owedInAllAt(shop, '2026-11-13')).toBe(0)
  const { data } = await send<PartyBalances>('GET /insights/party-balances?kind=customers')
  expect(data).toMatchObject({ totalPaise: 0, advancesPaise: 20_000_00 })
})

test('an old item that was taken as payment pays no more of its bill than it is worth', async () => {
  const { sell, send, make, shop } = openShop('jewellery')
  const gold = { oldWt: '10', oldPurity: '22K', oldValuePaise: 50_000_00 }
  const { bill, buyer } = await sell(80_000_00, gold)
  const allocations = [{ invoiceId: bill.id, amountPaise: 50_000_00 }]
  const taken = { source: 'OTHER', reference: 'Exchange', contactId: buyer.id }
  const { id } = await make('/payments', { ...taken, amountPaise: 50_000_00 })
  await make(`/payments/${id}/allocate`, { allocations })
  const correct = (change: object) =>
    send(`PATCH /payments/${id}`, change, { 'X-Edit-Reason': 'Typed wrong' })
  // 65,000 is more than the 50,000 the gold is worth, and the refusal leaves the bill at 30,000.
  // Going down to 45,000 and up to 50,000 again is fine, so the payment's own amount is not held
  // against it.
  expect((await correct({ amountPaise: 65_000_00 })).details?.code).toBe('OLD_ITEM_TAKEN')
  expect(bills(shop).get(bill.id).balanceDuePaise).toBe(30_000_00)
  expect((await correct({ amountPaise: 45_000_00 })).error).toBeUndefined()
  expect((await correct({ amountPaise: 50_000_00 })).error).toBeUndefined()
  // Called cash by mistake, and put back with too much.
  expect((await correct({ source: 'CASH' })).error).toBeUndefined()
  // Source and amount change in one request here, and the limit applies to the result. Turning it
  // back into an exchange at the old 50,000 is accepted.
  const back = await correct({ source: 'OTHER', amountPaise: 65_000_00 })
  expect(back.details?.code).toBe('OLD_ITEM_TAKEN')
  expect((await correct({ source: 'OTHER' })).error).toBeUndefined()
})

test('what a customer is still to get for old gold is theirs in a shop that comes back', async () => {
  const { sell, send, shop, list } = openShop('jewellery')
  const gold = { oldMetal: 'GOLD', oldPurity: '22K', oldWt: '10', oldValuePaise: 1_00_000_00 }
  const { bill, buyer } = await sell(80_000_00, gold)
  const [item] = (await list()).items
  await send(`PATCH /old-items/${item?.id}`, { paidOutRs: '5000' })
  const allocations = [{ invoiceId: bill.id, amountPaise: 80_000_00 }]
  const taken = { source: 'OTHER', reference: 'Exchange', contactId: buyer.id }
  const paid = { ...taken, amountPaise: 80_000_00, forInvoices: allocations }
  const { data } = await send<{ id: string }>('POST /payments', paid)
  await send(`POST /payments/${data.id}/allocate`, { allocations })

  // The second shop lives in the same database under its own id. It gets its business record
  // first, and then the records of the first shop in one transaction.
  const next = new Shop(shop.db, 'shop-2')
  next.records<Business>('business').add(businessOf(shop), next.id)
  shop.db.transaction(() => restore(next, recordsOfShop(shop)))
  const owes = (where: Shop) => {
    const { receivablePaise, openingPaise, advancesPaise } = owedBy(where, buyer.id)
    return receivablePaise + openingPaise - advancesPaise
  }
  // 1,00,000 of gold less the 80,000 bill less 5,000 paid out leaves 15,000 for her, shown as a
  // negative debt. The copy has to reach the same sum from the restored records.
  expect([owes(shop), owes(next)]).toEqual([-15_000_00, -15_000_00])
  // And not a second time on the page of its bill.
  const old = withPaidOut(next, bills(next).get(bill.id))
  // The two values written out are fallbacks that old replaces where it has its own. The result
  // must be 0 because the 15,000 already stands in her account; shown here as well, it could be
  // paid out twice.
  expect(leftToPayOut(old.tradeFields, { paidOutPaise: 0, deletedAt: null, ...old })).toBe(0)
})

test('old metal and loans that the till paid for are missing in its drawer', async () => {
  const { make, send, shop, phone } = openShop('jewellery')
  setRegistered(shop, 'girvi')
  const shift = await make('/pos-counter-sessions', {
    stationName: 'M1',
    openingFloatPaise: 8_000_00,
  })
  type Drawer = { expectedCashPaise: number }[]
  const drawer = async () =>
    (await send<Drawer>('GET /pos-counter-sessions')).data.map((one) => one.expectedCashPaise)
  const silver = { kind: 'SILVER', purity: '925', weightG: '25', valueRs: '2350' }
  const bought = await make('/old-items', silver)
  // The drawer starts at 8,000. Silver for 2,350 leaves 5,650, a receipt of 1,180 makes 6,830, and
  // deleting the purchase puts the 2,350 back for 9,180.
  expect(await drawer()).toEqual([5_650_00])
  await make('/payments', { source: 'CASH', amountPaise: 1_180_00 })
  expect(await drawer()).toEqual([6_830_00])
  await send(`DELETE /old-items/${bought.id}`)
  expect(await drawer()).toEqual([9_180_00])

  const { id: contactId } = await make('/contacts', { displayName: 'Meena Shah' })
  const chain = { description: 'Chain', metal: 'GOLD', purity: '22K', weightG: '12.5' }
  const terms = { principalRs: '3000', ratePctMonth: '1.5' }
  const loan = await make('/jewellery/girvi', { contactId, items: [chain], ...terms })
  // Lending 3,000 takes the drawer to 6,180. Of the two repayments of 1,000 the one without a mode
  // counts as cash, so it rises to 7,180 and not to 8,180.
  expect(await drawer()).toEqual([6_180_00])
  const back = { kind: 'PRINCIPAL', amountRs: '1000' }
  await make(`/jewellery/girvi/${loan.id}/payments`, back)
  await make(`/jewellery/girvi/${loan.id}/payments`, { ...back, mode: 'UPI' })
  expect(await drawer()).toEqual([7_180_00])

  // From the owner's phone, out of no till; and what was counted stays as it was.
  await phone('home')('POST /old-items', silver)
  const later = await make('/old-items', silver)
  // Just one of the two silver purchases came out of this till: 7,180 - 2,350 = 4,830, which is
  // what is counted at closing. Deleting that purchase later must change neither the closed drawer
  // nor the new one with its 100.
  await make(`/pos-counter-sessions/${shift.id}/close`, { closingCashPaise: 4_830_00 })
  await make('/pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 100_00 })
  await send(`DELETE /old-items/${later.id}`)
  expect(await drawer()).toEqual([100_00, 4_830_00])
})

test('an old item pays no more of its bill than it is worth there, and nothing once it is gone', async () => {
  const { sell, make, send, balance } = openShop('jewellery')
  const gold = (oldValuePaise: number) => ({ oldMetal: 'GOLD', oldWt: '10', oldValuePaise })
  const { bill, buyer } = await sell(80_000_00, gold(50_000_00))
  const exchange = { source: 'OTHER', reference: 'Exchange', contactId: buyer.id }
  const paid = await make('/payments', { ...exchange, amountPaise: 50_000_00 })
  const allocations = [{ invoiceId: bill.id, amountPaise: 50_000_00 }]
  await make(`/payments/${paid.id}/allocate`, { allocations })
  const owed = () => [balance('receivables'), balance('money'), balance('advances')]

  // The gold is revalued after it has paid 50,000. It now covers 20,000, so 60,000 is owed, and
  // the 30,000 that falls away must not turn into an advance, as no money ever came in.
  await send(`PATCH /invoices/${bill.id}`, { tradeFields: gold(20_000_00) })
  expect(owed()).toEqual([60_000_00, 0, 0])
  await make(`/invoices/${bill.id}/cancel`, { reason: 'Took the gold back' })
  expect(owed()).toEqual([0, 0, 0])
})

test('the shop keeps the old gold, and gives money for it, when the new ring comes back', async () => {
  const { sell, make, send, balance, shop } = openShop('jewellery')
  const gold = { oldMetal: 'GOLD', oldWt: '10', oldValuePaise: 50_000_00 }
  const { bill, buyer } = await sell(80_000_00, gold)
  const exchange = { source: 'OTHER', reference: 'Exchange', contactId: buyer.id }
  const paid = await make('/payments', { ...exchange, amountPaise: 50_000_00 })
  const allocations = [{ invoiceId: bill.id, amountPaise: 50_000_00 }]
  await make(`/payments/${paid.id}/allocate`, { allocations })

  // The credit note names the line of the bill by its id, which is read from the issued bill here.
  const { data } = await send<Bill>(`GET /invoices/${bill.id}`)
  const lines = [{ originalInvoiceLineId: data.lines[0]?.id, quantity: '1' }]
  const note = await make('/credit-notes', { originalInvoiceId: bill.id, reason: 'Back', lines })
  await make(`/credit-notes/${note.id}/issue`, {})
  await make(`/credit-notes/${note.id}/pay-back`, { source: 'CASH' })
  // The ring comes back for 80,000. Of that 30,000 settles what was still owed and 50,000 is paid
  // in cash, while the gold stays in stock at the 50,000 it was taken for.
  expect([balance('money'), balance('receivables')]).toEqual([-50_000_00, 0])
  expect(stockAtCost(shop, DAY)).toBe(50_000_00)
})

test('old gold pays its bill when the new ring comes back at once, and may go home as well', async () => {
  const { sell, make, send, shop } = openShop('jewellery')
  const gold = { oldMetal: 'GOLD', oldWt: '6', oldPurity: '22K', oldValuePaise: 38_500_00 }
  const { bill, buyer } = await sell(62_000_00, gold)
  const cash = { source: 'CASH', amountPaise: 23_500_00, contactId: buyer.id }
  const paid = await make('/payments', cash)
  const allocations = [{ invoiceId: bill.id, amountPaise: 23_500_00 }]
  await make(`/payments/${paid.id}/allocate`, { allocations })

  const { data } = await send<Bill>(`GET /invoices/${bill.id}`)
  const back = (quantity: string) => ({
    originalInvoiceId: bill.id,
    reason: 'Back',
    lines: [{ originalInvoiceLineId: data.lines[0]?.id, quantity }],
  })
  // Two are returned where one was sold. The refusal must also leave the gold untouched: the bill
  // still shows 62,000 - 23,500 = 38,500 to pay.
  expect((await send('POST /credit-notes', back('2'))).details?.code).toBe('MORE_THAN_BILLED')
  expect(bills(shop).get(bill.id).balanceDuePaise).toBe(38_500_00)
  const note = await make('/credit-notes', back('1'))
  await make(`/credit-notes/${note.id}/issue`, {})
  const owed = async () => (await send(`GET /credit-notes/${note.id}/pay-back`)).data
  // The bill now counts as fully paid, 23,500 in cash and 38,500 in gold, so the whole 62,000 goes
  // back. oldGoodsPaise tells how much of it may be given as the gold itself.
  expect(await owed()).toMatchObject({ owedPaise: 62_000_00, oldGoodsPaise: 38_500_00 })

  // No request of this test made a payment from source OTHER; it came about when the ring was
  // returned. Refunding it gives her the gold, and 62,000 - 38,500 = 23,500 remains to be paid
  // back.
  const taken = payments(shop).first({ source: 'OTHER' })
  const refund = { amountPaise: 38_500_00, reason: 'Took the gold home' }
  await make(`/payments/${taken?.id}/refund`, refund)
  expect(await owed()).toMatchObject({ owedPaise: 23_500_00, oldGoodsPaise: 0 })
})

test('an old phone pays its bill when the new one is swapped at once', async () => {
  const { sell, make, send, shop } = openShop('retail')
  const { bill, buyer } = await sell(1000_00, { oldModel: 'Galaxy A14', oldItemRs: '300' })
  const sold = bills(shop).get(bill.id)
  payBill(shop, sold, { source: 'CASH', amountPaise: 700_00 })
  // What the phone tells before anybody presses.
  const { data: told } = await send<ServerBill>(`GET /invoices/${bill.id}`)
  // 700 in cash and the old phone at 300 cover the 1,000, so nothing is taken off for an unpaid
  // rest. 900 moves to the new bill and 100 goes back. The server has to answer the exchange below
  // with the same figures the phone worked out beforehand.
  const outcome = { offOldPaise: 0, movedPaise: 900_00, payNowPaise: 0, giveBackPaise: 100_00 }
  expect(exchangeOn(told, 900_00, 1000_00)).toEqual(outcome)
  const cheaper = { name: 'Phone', hsnCode: '8517', defaultGstRateBps: 0 }
  const { id: productId } = await make('/products', { ...cheaper, sellingPricePaise: 900_00 })
  const { data } = await send('POST /exchanges', {
    originalInvoiceId: bill.id,
    returnLines: [{ originalInvoiceLineId: sold.lines[0]?.id, quantity: '1' }],
    newBill: { contactId: buyer.id, lines: [{ productId, quantity: '1' }] },
    reason: 'Too big',
  })
  expect(data).toMatchObject({ movedPaidPaise: 900_00, balanceDuePaise: 0, refundDuePaise: 100_00 })
})

test('an old phone bought for cash is sold again on a bill, and once more when it came back', async () => {
  const { send, make, list, balance, sell, shop } = openShop('retail')
  const phone = { kind: 'ITEM', description: 'Galaxy A14', identifier: '356938035643809' }
  const bought = await make('/old-items', { ...phone, valueRs: '4,500' })
  expect([balance('money'), stockAtCost(shop, DAY)]).toEqual([-4_500_00, 4_500_00])

  // The identifier of the old phone is given as the serial number of the line, and that alone
  // links the sale to the register: sold for 6,000 less 4,500 leaves a margin of 1,500.
  const { bill } = await sell(6_000_00, {}, { serialNumbers: [phone.identifier] })
  expect((await list('?status=SOLD')).items).toMatchObject([
    { soldForPaise: 6_000_00, marginPaise: 1_500_00, soldInvoiceNumber: expect.any(String) },
  ])
  expect(stockAtCost(shop, DAY)).toBe(0)
  expect((await send(`DELETE /old-items/${bought.id}`)).error).toMatch(/^It is sold already/)
  await make(`/invoices/${bill.id}/cancel`, { reason: 'Brought back' })
  expect((await list('?status=HELD')).items).toHaveLength(1)

  // Once the sale is cancelled the phone is held again and its purchase may be deleted, which
  // returns the 4,500. The next purchase still gets number 0002, as the number of a deleted one is
  // not given out again.
  expect((await send(`DELETE /old-items/${bought.id}`)).status).toBe(200)
  expect(balance('money')).toBe(0)
  const next = await make('/old-items', { ...phone, valueRs: '1' })
  expect(next).toMatchObject({ voucherNumber: 'OI/2026-27/0002' })
})

test('an old phone that is put into stock to be sold has cost the shop once', async () => {
  const { make, shop, clock, join } = openShop('retail')
  const imei = '356938035643809'
  const phone = { kind: 'ITEM', description: 'Galaxy A14', identifier: imei }
  await make('/old-items', { ...phone, valueRs: '4500' })
  const price = { purchasePricePaise: 4_500_00, sellingPricePaise: 6_000_00, defaultGstRateBps: 0 }
  const used = { ...price, name: 'Used phone', hsnCode: '8517', tracksSerials: true }
  const { id: productId } = await make('/products', used)
  const { id: contactId } = await make('/contacts', { displayName: 'Meena Shah' })
  clock.now += 86_400_000
  const next = '2026-11-15'
  const { send } = join(shop)
  // Profit up to the first day and up to the second, both from the first. A cost booked on the
  // wrong day would show in one of them.
  const earned = () => [DAY, next].map((to) => profitLoss(shop, { from: DAY, to }).netProfitPaise)
  const put = [{ productId, quantity: '1', serials: [imei] }]
  await send('POST /inventory/stock-entries', { direction: 'IN', lines: put })
  // The phone is now in the register and among the stock items under one serial. It has to count
  // once, at 4,500 and not 9,000, and moving it is no profit or loss.
  expect([stockAtCost(shop, next), earned()]).toEqual([4_500_00, [0, 0]])
  const lines = [{ productId, quantity: '1', serialNumbers: [imei] }]
  const { data } = await send<{ id: string }>('POST /invoices', { contactId, lines })
  await send(`POST /invoices/${data.id}/issue`, {})
  expect([stockAtCost(shop, next), earned()]).toEqual([0, [0, 1_500_00]])

  // Its buyer hands it in again.
  clock.now += 60_000
  // Buying it back for 4,500 adds stock and leaves profit alone, although the same serial was sold
  // a minute earlier. Putting it on the shelf once more must again not double its cost.
  await send('POST /old-items', { ...phone, valueRs: '4500' })
  expect([stockAtCost(shop, next), earned()]).toEqual([4_500_00, [0, 1_500_00]])
  await send('POST /inventory/stock-entries', { direction: 'IN', lines: put })
  expect([stockAtCost(shop, next), earned()]).toEqual([4_500_00, [0, 1_500_00]])
  expect(balanceSheet(shop, next)).toMatchObject({ balanced: true })

  // The next one tries it at home first, and keeps it.
  clock.now += 60_000
  const out = { direction: 'OUT', reason: 'ON_APPROVAL', lines: put }
  await send('POST /inventory/stock-entries', out)
  // A phone out on approval leaves stock at cost, but that is no loss. When it is billed after
  // that, the second margin of 1,500 brings the profit to 3,000.
  expect([stockAtCost(shop, next), earned()]).toEqual([0, [0, 1_500_00]])
  const kept = await send<{ id: string }>('POST /invoices', { contactId, lines })
  await send(`POST /invoices/${kept.data.id}/issue`, {})
  expect([stockAtCost(shop, next), earned()]).toEqual([0, [0, 3_000_00]])
})

test('old phones that are sold as one item lie on its shelf at what each of them has cost', async () => {
  const { make, shop } = openShop('retail')
  const used = { name: 'Used phone', hsnCode: '8517', tracksSerials: true }
  const { id: productId } = await make('/products', { ...used, purchasePricePaise: 1_000_00 })
  const serials = ['356938035643809', '356938035643817']
  for (const [at, valueRs] of ['4500', '3800'].entries()) {
    await make('/old-items', { kind: 'ITEM', description: 'A14', identifier: serials[at], valueRs })
  }
  const lines = [{ productId, quantity: '2', serials }]
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  // Each serial brings the price from its own purchase: 4,500 + 3,800 = 8,300. The item's purchase
  // price of 1,000 would have made it 2,000.
  expect(stockAtCost(shop, DAY)).toBe(8_300_00)
  expect(profitLoss(shop, { from: DAY, to: DAY }).netProfitPaise).toBe(0)
})

test('a phone that was sold out of the register, and comes back, can be sold as the same item', async () => {
  const { make, send } = openShop('retail')
  const imei = '356938035643809'
  const old = { kind: 'ITEM', description: 'Galaxy A14', identifier: imei, valueRs: '4500' }
  const price = { sellingPricePaise: 6_000_00, defaultGstRateBps: 0 }
  const item = { ...price, name: 'Used phone', hsnCode: '8517', tracksSerials: true }
  const { id: productId } = await make('/products', item)
  const { id: contactId } = await make('/contacts', { displayName: 'Meena Shah' })
  // Each call drafts a new bill for the same serial. A serial already sold is refused on issue and
  // not on the draft, so the error is read there.
  const sell = async () => {
    const lines = [{ productId, quantity: '1', serialNumbers: [imei] }]
    const { id } = await make('/invoices', { contactId, lines })
    return { id, error: (await send(`POST /invoices/${id}/issue`, {})).error }
  }
  /** By it a phone knows that it may be sold. */
  const backFrom = async (id: string) => {
    const { data } = await send<{
      changes: { invoices: { id: string; lines: { returnedSerials?: string[] }[] }[] }
    }>('GET /sync/changes')
    return data.changes.invoices.find((bill) => bill.id === id)?.lines[0]?.returnedSerials
  }
  await make('/old-items', old)
  const first = await sell()
  expect([await backFrom(first.id), (await sell()).error]).toEqual([
    undefined,
    expect.stringMatching(/^356938035643809 is sold already/),
  ])
  const { id } = await make('/old-items', old)
  // Handing the phone in again marks its serial as returned on the bill it was first sold on.
  // Deleting that purchase takes this away, and the sale is refused as before.
  expect(await backFrom(first.id)).toEqual([imei])
  await send(`DELETE /old-items/${id}`)
  expect((await sell()).error).toMatch(/is sold already/)
  await make('/old-items', old)
  const put = [{ productId, quantity: '1', serials: [imei] }]
  await make('/inventory/stock-entries', { direction: 'IN', lines: put })
  expect((await sell()).error).toBeUndefined()
})

test('bills from before there was a register are entered once', async () => {
  const { sell, list, shop } = openShop('retail')
  await sell(6_000_00, { oldModel: 'Galaxy J2', oldItemRs: '500' })
  const [taken] = oldItems(shop).list()
  // Removing the record makes the bill look like one from before the register. The run brings the
  // item back from the bill under the same id, so the same id can be removed again below.
  oldItems(shop).remove(taken?.id ?? '')
  enterEarlierBills(shop)
  expect((await list()).items).toMatchObject([{ description: 'Galaxy J2', valuePaise: 500_00 }])
  oldItems(shop).remove(taken?.id ?? '')
  // The second run finds the bill without its item once more and must not bring it back, or
  // whatever is removed from the register would return.
  enterEarlierBills(shop)
  expect((await list()).items).toEqual([])
})

test.each([
  [{ kind: 'ITEM', description: ' ', valueRs: '100' }, 'Write what the old item is.'],
  [{ kind: 'ITEM', description: 'Phone', valueRs: 'abc' }, /^Type an amount above zero/],
  [{ kind: 'GOLD', purity: '22K', weightG: '', valueRs: '100' }, /^Type the weight/],
  [{ kind: 'GOLD', purity: '', weightG: '4', valueRs: '100' }, /^Type the purity/],
  [
    { kind: 'GOLD', purity: '22K', weightG: '4', valueRs: '9', testPurityPct: '101' },
    /^Type a percent/,
  ],
])('%o is refused in words', async (body, words) => {
  // Each body has one thing wrong, so the words have to fit that field. In the last row it is a
  // test purity of 101, above a hundred percent.
  const { error } = await openShop('jewellery').send('POST /old-items', body)
  expect(error).toMatch(words)
})
