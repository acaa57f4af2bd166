/*
 * Drives a shop's books through its routes and checks that reports, year end and the accountant's
 * file tell the same story. The first tests work from seven vouchers whose sums can be followed by
 * hand. The later ones let accountantOf play the accountant's program: it takes in monthly files,
 * replaces vouchers by id and adds up its ledgers, so a change that the shop fails to pass on
 * shows as a wrong balance. Tests move the clock between steps and join again after that, since a
 * file depends on what was booked and when. Amounts are paise in requests and rupees in the
 * exported file.
 */
import { expect, test } from 'vitest'
import type {
  AccountLedger,
  BalanceSheet,
  CashFlow,
  ClosePreview,
  DaybookPage,
  FinancialYear,
  LedgerAccount,
  ProfitLoss,
  TrialBalance,
} from '#/books/accounting/client'
import type { PurchaseBill } from '#/documents/purchases/client'
import type { Reconciliation } from '#/books/banking/client'
import { trialBalance } from '../../core/books/trialBalance'
import { statementTable } from '../../core/reports/statementFiles'
import { setRegistered } from '../../core/business/registrations'
import { moveStock } from '../../core/stock/stock'
import { testShop } from '../../demo/testShop'
import { statementOf } from '../../demo/testStatement'
import { transporter } from '../../demo/testTransporter'
import { testYard, YARD_DAY } from '../../demo/testYard'
import { chooseAccess } from '../../frame/access'

/**
 * A positive sum is a debit and a negative one a credit, so the lines of an even journal add up to
 * zero.
 */
type Line = [code: string, rupees: number]

/**
 * The narration serves as the idempotency key too, so two different journals in one shop need
 * different narrations. ['1110', -553.74] becomes creditPaise 55374; the rounding removes what the
 * multiplication may leave behind the decimal point.
 */
const journal = (entryDate: string, narration: string, lines: Line[]) => ({
  entryDate,
  narration,
  idempotencyKey: narration,
  lines: lines.map(([accountCode, rupees]) => ({
    accountCode,
    [rupees > 0 ? 'debitPaise' : 'creditPaise']: Math.abs(Math.round(rupees * 100)),
  })),
})

/** Goods bought, sold, paid for in part and in part taken back, an expense, and a loan. */
async function sevenVouchers() {
  const server = testShop('kirana', '2026-11-14T06:00:00Z')
  const { make, send, shop } = server
  const productId = (
    await make('/products', {
      name: 'Bucket',
      hsnCode: '3924',
      sellingPricePaise: 100_00,
      defaultGstRateBps: 1800,
    })
  ).id
  const contactId = (await make('/contacts', { displayName: 'Asha' })).id
  const bought = { productId, movedOn: '2026-11-02', millis: 20_000, costPaise: 1000_00 }
  // Stock and ledger are fed separately here: this brings in 20 buckets for 1,000 in all, and the
  // journal 'Buckets' below books the same 1,000 with its tax. Without the movement there would be
  // no closing stock to set against the purchase.
  moveStock(shop, { ...bought, type: 'PURCHASE' }, 'bill-of-a-supplier')
  const write = async (day: string, narration: string, ...lines: Line[]) =>
    make('/accounting/journal', journal(`2026-11-${day}`, narration, lines))

  await write('02', 'Buckets', ['5000', 1000], ['1300', 180], ['2000', -1180])
  const { id } = await make('/invoices', {
    contactId,
    invoiceDate: '2026-11-03T06:00:00Z',
    lines: [{ productId, quantity: '12' }],
  })
  // Twelve buckets at 100 make 1,200, and 18 % GST brings the bill to 1,416. With its payment and
  // the five journals, that gives seven vouchers.
  await send(`POST /invoices/${id}/issue`, {})
  const paid = {
    source: 'CASH',
    amountPaise: 900_00,
    contactId,
    receivedAt: '2026-11-04T06:00:00Z',
  }
  const payment = await make('/payments', paid)
  const allocations = [{ invoiceId: id, amountPaise: 900_00 }]
  await send(`POST /payments/${payment.id}/allocate`, { allocations })
  await write('05', 'Tea', ['6000', 150], ['1110', -150])
  await write('06', 'Loan', ['1110', 12_000], ['2400', -12_000])
  await write('07', 'Instalment', ['2400', 453.74], ['6100', 100], ['1110', -553.74])
  await write('08', 'Price cut', ['4100', 200], ['2100', 36], ['1100', -236])
  return server
}

test('seven vouchers by hand: day book, trial balance, profit and balance sheet agree', async () => {
  const { send } = await sevenVouchers()
  const ask = async <Answer>(path: string) => (await send<Answer>(`GET /accounting/${path}`)).data

  const book = await ask<DaybookPage>('daybook?page=1&limit=2')
  // Without dates the day book covers the year that ends today, so it begins on 15 November of the
  // year before.
  expect(book).toMatchObject({ from: '2025-11-15', meta: { total: 7 } })
  // The totals cover the seven vouchers and not just the two on this page: 1,180 + 1,416 + 900 +
  // 150 + 12,000 + 553.74 + 236 = 16,435.74. Rows run newest first, so the second page holds the
  // third and the second journal.
  expect(book.totals).toEqual({ voucherCount: 7, debitPaise: 16_435_74 })
  expect(book.rows.map(({ narration }) => narration)).toEqual(['Price cut', 'Instalment'])
  const second = await ask<DaybookPage>('daybook?page=2&limit=2')
  expect(second.rows.map(({ voucherNumber }) => voucherNumber)).toEqual([
    'JV/26-27/0003',
    'JV/26-27/0002',
  ])

  const trial = await ask<TrialBalance>('trial-balance')
  // The debits are 12,196.26 of money, 280 owed by the customer, 180 of input tax, 1,000 of
  // purchases, 200 of price cut, 150 of tea and 100 of interest. Together they make 14,106.26, and
  // the credits must come to the same.
  expect(trial).toMatchObject({
    balanced: true,
    debitTotalPaise: 14_106_26,
    creditTotalPaise: 14_106_26,
    asOf: '2026-11-14',
    voucherCount: 7,
  })
  const { accounts } = await ask<{ accounts: LedgerAccount[] }>('ledgers')
  expect(accounts.find(({ code }) => code === '1110')).toMatchObject({
    balancePaise: 12_196_26,
    normalBalance: 'debit',
    entryCount: 4,
  })
  // The running balance goes oldest first, unlike the day book: 900 received, less 150, plus
  // 12,000, less 553.74.
  const money = await ask<AccountLedger>('ledgers/1110')
  expect(money.lines.map((line) => line.runningBalancePaise)).toEqual([
    900_00, 750_00, 12_750_00, 12_196_26,
  ])
  // Opened before the loan was taken, it begins with what there was.
  expect(await ask<CashFlow>('reports/cash-flow?from=2026-11-06&to=2026-11-30')).toMatchObject({
    openingCashPaise: 750_00,
    netChangePaise: 11_446_26,
    closingCashPaise: 12_196_26,
    tiesOut: true,
  })

  const profit = await ask<ProfitLoss>('reports/profit-loss?compare=true')
  // Sales are 1,200 less the price cut of 200. Of the 1,000 spent on buckets, eight at 50 are
  // still there, so 600 was used up; 150 for tea and 100 of interest leave 150, which is 15 % of
  // 1,000.
  expect(profit).toMatchObject({
    from: '2026-04-01',
    to: '2026-11-14',
    netProfitPaise: 150_00,
    netMarginBps: 1500,
    income: { totalPaise: 1000_00 },
    costOfGoodsSold: { totalPaise: 600_00, purchasesPaise: 1000_00, closingStockPaise: 400_00 },
    compare: { to: '2026-03-31' },
  })
  // There was no profit in the year before, and a change from zero has no percentage, hence null
  // and not 0 or infinity.
  expect(profit.compareRows?.at(-1)).toMatchObject({ changePaise: 150_00, changeBps: null })
  // Assets are 12,196.26 of money, 280 to collect, 180 of input tax and 400 of stock. Against them
  // stand 1,180 to the supplier, 180 of tax, 11,546.26 of loan and the profit of 150.
  expect(await ask<BalanceSheet>('reports/balance-sheet')).toMatchObject({
    balanced: true,
    differencePaise: 0,
    totalAssetsPaise: 13_056_26,
    totalLiabilitiesAndEquityPaise: 13_056_26,
    equity: { retainedEarningsPaise: 150_00 },
  })
})

test('the accountant’s profit and loss names each kind of expense, and what is none is not in it', async () => {
  const { make, shop } = testShop('kirana', '2026-11-14T06:00:00Z')
  shop.records('business').change(shop.id, { gstin: '24AAAPC1206D1ZM' })
  const day = { expenseDate: '2026-11-10', paymentSource: 'CASH' }
  // The list mixes spellings, payments that are no expense and one entry without a category.
  // 'rent' and 'Rent' must fall together, and 'Income tax return fee' must stay although its name
  // begins like a tax, while the advance tax and the van must not lower the profit.
  for (const [category, rupees, gstRateBps = 0] of [
    ['rent', 9000],
    ['Wages', 14_000],
    ['Rent', 6000],
    ['Advance tax', 32_000],
    ['Income tax return fee', 1500],
    ['Van bought', 5_00_000],
    // Without a GSTIN its tax does not come back.
    ['Power', 100, 1800],
    [undefined, 40],
  ] as const) {
    await make('/finance/expenses', { ...day, category, taxablePaise: rupees * 100, gstRateBps })
  }
  await make(
    '/accounting/journal',
    journal('2026-11-11', 'Tea', [
      ['6000', 150],
      ['1110', -150],
    ]),
  )
  const days = { from: '2026-11-01', to: '2026-11-30' }
  const { rows } = statementTable(shop, 'profit-loss', days, 'csv')
  const at = rows.findIndex(([name]) => name === 'Gross profit')
  // Rent is 9,000 + 6,000, and power is 100 with its 18 of tax. The entry without a category joins
  // the tea of the journal in 'Operating expenses', 40 + 150. What is listed adds up to 30,808.
  expect(rows.slice(at + 1)).toEqual([
    ['Rent', 15_000_00],
    ['Wages', 14_000_00],
    ['Income tax return fee', 1500_00],
    ['Power', 118_00],
    ['Operating expenses', 190_00],
    ['Expenses', 30_808_00],
  ])
})

test.each([
  ['kirana', 1],
  ['manufacturing', 1],
  // What they buy is used up: taken in, it would make the profit too large.
  ['restaurant', 0],
  ['transport', 0],
] as const)('%s: a statement says which goods it counts as used up', async (trade, count) => {
  const { make, send, shop } = testShop(trade, '2026-11-14T06:00:00Z')
  const { id: productId } = await make('/products', { name: 'Sugar', hsnCode: '1701', unit: 'KGS' })
  const bought = { productId, description: 'Sugar', quantity: '150', unitCostPaise: 42_00 }
  const { id } = await make('/purchases/bills', {
    vendorName: 'Mill',
    billDate: '2026-11-10',
    lines: [{ ...bought, gstRateBps: 0 }],
  })
  const days = { from: '2026-11-01', to: '2026-11-30' }
  // Reads the answer of the route and the note of the CSV file, so that the two cannot drift
  // apart. The count in the note is text, and undefined when the note does not speak of it.
  const told = async () => {
    const path = `GET /accounting/reports/profit-loss?from=${days.from}&to=${days.to}`
    const { netProfitPaise, notTakenInCount } = (await send<ProfitLoss>(path)).data
    const note = statementTable(shop, 'profit-loss', days, 'csv').note ?? ''
    return [netProfitPaise, notTakenInCount, /not taken into stock: (\d+)/.exec(note)?.[1]]
  }
  // 150 kg at 42 cost 6,300, which weighs on the profit in full as long as nothing is in stock.
  // The loss is the same in the four trades; just the warning differs.
  expect(await told()).toEqual([-6300_00, count, count > 0 ? '1' : undefined])
  await make(`/purchases/bills/${id}/receive`, {})
  // Once received, the sugar is closing stock worth the same 6,300, so the profit is zero and
  // there is nothing left to warn of, whatever the trade.
  expect(await told()).toEqual([0, 0, undefined])
})

test('the accountant’s program gets every voucher once, and each comes to zero', async () => {
  const { app, owner } = await sevenVouchers()
  const read = async (query: string) => {
    const answer = await app.request(`/api/v1/accounting/tally-export?${query}`, {
      headers: { Authorization: `Bearer ${owner.token}` },
    })
    return answer.text()
  }
  // The s flag lets a match run over line ends, and the lazy pattern stops at the first closing
  // tag, so that two vouchers are not taken for one.
  const vouchers = (await read('part=vouchers&from=2026-11-01&to=2026-11-30')).match(
    /<VOUCHER .*?<\/VOUCHER>/gs,
  )
  expect(vouchers).toHaveLength(7)
  const masters = await read('part=masters')
  for (const voucher of vouchers ?? []) {
    const sums = [...voucher.matchAll(/<AMOUNT>(.*?)<\/AMOUNT>/g)].map(
      ([, sum]) => Number(sum) * 100,
    )
    // Amounts carry their sign in the file, so the two sides of a voucher cancel out. The sum is
    // rounded because adding decimals can leave a tiny remainder.
    expect(Math.round(sums.reduce((all, sum) => all + sum, 0))).toBe(0)
    for (const [, name] of voucher.matchAll(/<LEDGERNAME>(.*?)<\/LEDGERNAME>/g)) {
      // A ledger that a voucher names must also be among the masters, which the accountant takes
      // in as a file of their own.
      expect(masters).toContain(`<LEDGER NAME="${name}"`)
    }
  }
})

test('the accountant’s program has a cash book, a ledger for each account, and one for each kind of expense', async () => {
  const { app, owner, make } = testShop('kirana', '2026-11-14T06:00:00Z')
  const drawer = await make('/bank-accounts', { name: 'Drawer', type: 'CASH' })
  const bank = await make('/bank-accounts', {
    name: 'SBI & Co',
    type: 'BANK',
    openingBalancePaise: 50_000_00,
    openingBalanceDate: '2026-11-01',
  })
  // A customer of that name is not the shop's cash.
  await make('/contacts', { displayName: 'Cash' })
  await make('/bank-accounts/transfers', {
    fromBankAccountId: drawer.id,
    toBankAccountId: bank.id,
    amountPaise: 7000_00,
    transferredAt: '2026-11-05',
  })
  // 'Rent' and 'rents' are meant to reach one ledger, though one is paid from the drawer and the
  // other through the bank.
  for (const [category, paymentSource] of [
    ['Rent', 'CASH'],
    ['rents', 'UPI'],
    ['Salaries', 'CASH'],
  ]) {
    await make('/finance/expenses', {
      taxablePaise: 100_00,
      gstRateBps: 0,
      expenseDate: '2026-11-06',
      paymentSource,
      category,
    })
  }
  const read = async (query: string) => {
    const answer = await app.request(`/api/v1/accounting/tally-export?${query}`, {
      headers: { Authorization: `Bearer ${owner.token}` },
    })
    return answer.text()
  }
  const vouchers = await read('part=vouchers&from=2026-11-01&to=2026-11-30')
  // Each voucher becomes a sorted list of its entries, so the order of lines within it does not
  // matter, while the order of the vouchers does.
  const entries = [...vouchers.matchAll(/<VOUCHER .*?<\/VOUCHER>/gs)].map(([voucher]) =>
    [...voucher.matchAll(/<LEDGERNAME>(.*?)<.*?<AMOUNT>(.*?)</g)]
      .map(([, name, sum]) => `${name} ${sum}`)
      .toSorted(),
  )
  // A credit is positive and a debit negative: 7,000 leaves the drawer and arrives at the bank as
  // -7000.00. The ampersand stays escaped because the file is read as plain text.
  expect(entries).toEqual([
    ['Drawer 7000.00', 'SBI &amp; Co -7000.00'],
    ['Drawer 100.00', 'Salaries -100.00'],
    ['Rent -100.00', 'SBI &amp; Co 100.00'],
    ['Drawer 100.00', 'Rent -100.00'],
  ])
  const masters = await read('part=masters')
  // Cuts out what stands between the opening and the closing tag of one ledger, and is undefined
  // if there is none of that name.
  const ledger = (name: string) => masters.split(`<LEDGER NAME="${name}"`)[1]?.split('</LEDGER>')[0]
  expect(ledger('SBI &amp; Co')).toMatch(/<PARENT>Bank Accounts<.*<OPENINGBALANCE>-50000.00</)
  expect(ledger('Drawer')).toContain('<PARENT>Cash-in-Hand<')
  expect(ledger('Rent')).toContain('<PARENT>Indirect Expenses<')
  // The customer called 'Cash' gets a number behind the name, and so cannot be mixed up with the
  // shop's own money.
  expect(ledger('Cash (2)')).toContain('<PARENT>Sundry Debtors<')
})

test('the accountant’s program knows who was paid, and what was cancelled since', async () => {
  const { app, clock, make, shop, join } = testShop('retail', '2026-06-10T06:00:00Z')
  const steel = { description: 'Steel', quantity: '1', unitCostPaise: 75_000_00, gstRateBps: 1800 }
  const bought = { billDate: '2026-06-10', vendorName: 'Shreeji Steel', lines: [steel] }
  const purchase = await make('/purchases/bills', bought)
  await make(`/purchases/bills/${purchase.id}/payments`, { amountPaise: 88_500_00, mode: 'UPI' })
  await make('/finance/expenses', {
    category: 'Rent',
    vendorName: 'Mehta Estates',
    taxablePaise: 42_000_00,
    gstRateBps: 0,
    tdsPaise: 4_200_00,
    tdsSection: '194I',
    expenseDate: '2026-06-10',
    paymentSource: 'BANK',
  })
  const contactId = (await make('/contacts', { displayName: 'Asha' })).id
  const bucket = {
    name: 'Bucket',
    hsnCode: '3924',
    sellingPricePaise: 100_00,
    defaultGstRateBps: 0,
  }
  const productId = (await make('/products', bucket)).id
  const lines = [{ productId, quantity: '1' }]
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-06-10T06:00:00Z', lines })
  await make(`/invoices/${bill.id}/issue`, {})

  const read = async (query: string) => {
    const headers = { Authorization: `Bearer ${join(shop).token}` }
    return (await app.request(`/api/v1/accounting/tally-export?${query}`, { headers })).text()
  }
  const vouchers = async (month: string) => {
    const file = await read(`part=vouchers&from=2026-${month}-01&to=2026-${month}-30`)
    return Array.from(file.matchAll(/<VOUCHER REMOTEID="(.*?)".*?<\/VOUCHER>/gs), ([all, id]) => ({
      all,
      id,
    }))
  }
  const june = await vouchers('06')
  const steelPaid = june.flatMap(({ all }) =>
    Array.from(all.matchAll(/<LEDGERNAME>Shreeji Steel<.*?<AMOUNT>(.*?)</g), ([, sum]) =>
      Number(sum),
    ),
  )
  // The bill credits the supplier with 75,000 + 18 % = 88,500, and the payment debits the same
  // sum. Both must name the supplier, or the accountant would still see the bill as unpaid.
  expect(new Set(steelPaid)).toEqual(new Set([-88_500, 88_500]))
  expect(await read('part=masters')).toMatch(
    /<LEDGER NAME="Shreeji Steel".*?<PARENT>Sundry Creditors</,
  )
  expect(june.filter(({ all }) => all.includes('>Mehta Estates · Rent<'))).toHaveLength(1)

  clock.now = Date.parse('2026-07-02T06:00:00Z')
  const { send } = join(shop)
  await send(`POST /invoices/${bill.id}/cancel`, { reason: 'Billed twice' })
  // Deleting the purchase takes its payment along, which is why three vouchers are gone below
  // after two requests.
  await send(`DELETE /purchases/bills/${purchase.id}`, { reason: 'Typed twice' })
  clock.now = Date.parse('2026-08-02T06:00:00Z')
  // Matches the day of the voucher as well, so a cancellation has to keep 10 June and may not move
  // to the July day on which it was made.
  const cancelled = async (month: string) =>
    (await vouchers(month)).flatMap(({ all, id }) =>
      /<DATE>20260610<.*<ISCANCELLED>Yes</.test(all) ? [id] : [],
    )
  // The rent is left out, as nobody cancelled it. The purchase, its payment and the sale remain.
  const gone = new Set(june.flatMap(({ id }) => (id?.startsWith('expense') ? [] : [id])))
  expect(gone.size).toBe(3)
  // The file of July has to carry the cancellations for someone who took in June before, and the
  // file of June made anew has to show them too. August has nothing to tell.
  for (const month of ['06', '07']) expect(new Set(await cancelled(month))).toEqual(gone)
  expect(await vouchers('08')).toEqual([])
})

test('an advance that a farmer pays back is money that came in, also once it is cancelled', async () => {
  const { app, send, make, shop, join } = testShop('mandi', '2026-06-10T06:00:00Z')
  const { id: farmer } = await make('/contacts', { displayName: 'Bhikhabhai', type: 'VENDOR' })
  const sent = { source: 'CASH', paidOn: '2026-06-10' }
  await make(`/mandi/farmers/${farmer}/advance`, { ...sent, amountPaise: 700_00 })
  await send(`POST /mandi/farmers/${farmer}/advance-back`, { ...sent, amountPaise: 450_00 })
  const kinds = async () => {
    const headers = { Authorization: `Bearer ${join(shop).token}` }
    const query = 'part=vouchers&from=2026-06-01&to=2026-06-30'
    const answer = await app.request(`/api/v1/accounting/tally-export?${query}`, { headers })
    // Keeps one entry for each voucher type, with whether it is cancelled. Two vouchers of the
    // same type would fold into one here, so the test books just one of each.
    const found = (await answer.text()).matchAll(/VCHTYPE="(.*?)"(.*?)<\/VOUCHER>/gs)
    return Object.fromEntries(
      Array.from(found, ([, kind, all]) => [kind, all?.includes('<ISCANCELLED>')]),
    )
  }
  expect(await kinds()).toEqual({ Payment: false, Receipt: false })
  const { data } = await send<{ items: { id: string; totalPaise: number }[] }>(
    'GET /finance/expenses',
  )
  // Money that comes back is kept among the expenses with a negative total, and that is how it is
  // found. Its cancellation must still go out as a receipt, for as a payment it would be another
  // voucher to the accountant.
  const back = data.items.find(({ totalPaise }) => totalPaise < 0)
  await send(`POST /finance/expenses/${back?.id}/void`, { reason: 'Typed twice' })
  expect(await kinds()).toEqual({ Payment: false, Receipt: true })
})

test('a journal that an earlier file had is told as cancelled once nothing stands for it any more', async () => {
  const { app, clock, make, shop, join } = testShop('services', '2026-06-10T06:00:00Z')
  const buy = (vendorName: string, vendorGstin: string | null) =>
    make('/purchases/bills', {
      billDate: '2026-06-10',
      vendorName,
      vendorGstin,
      lines: [{ description: 'Wire', quantity: '1', unitCostPaise: 640_00, gstRateBps: 0 }],
    })
  // The two names differ in capitals and a trailing blank, and just the first bill has a GSTIN.
  // They are still one supplier, so the masters may hold a single ledger.
  for (const name of ['Om Electricals', 'om electricals ']) {
    await buy(name, name.startsWith('O') ? '24AAACC4175D1Z4' : null)
  }
  const wiring = { name: 'Wiring', sacCode: '995461', defaultGstRateBps: 1800 }
  const serviceItemId = (await make('/service-items', wiring)).id
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const lines = [{ serviceItemId, quantity: '1', unitPricePaise: 9_000_00 }]
  const order = await make('/sales-orders', { contactId, orderDate: '2026-06-10', lines })
  await make(`/sales-orders/${order.id}/advance`, { amountPaise: 2_360_00, source: 'UPI' })
  const fan = await make('/old-items', { kind: 'ITEM', description: 'Old fan', valueRs: '750' })

  const read = async (query: string) => {
    const headers = { Authorization: `Bearer ${join(shop).token}` }
    return (await app.request(`/api/v1/accounting/tally-export?${query}`, { headers })).text()
  }
  const vouchers = async (month: string) => {
    const file = await read(`part=vouchers&from=2026-${month}-01&to=2026-${month}-30`)
    // Reduces a voucher to its id and whether it is cancelled. Purchases are dropped, since the
    // two bills stay as they are and would clutter the lists.
    return Array.from(file.matchAll(/REMOTEID="(.*?)"(.*?)<\/VOUCHER>/gs), ([, id, all]) =>
      [id, all?.includes('<ISCANCELLED>Yes<') ? 'cancelled' : ''].join(' ').trim(),
    ).filter((id) => !id.startsWith('purchase'))
  }
  expect((await read('part=masters')).match(/<LEDGER NAME="om electricals.*?"/gi)).toHaveLength(1)
  const [payment] = (await join(shop).send<{ items: { id: string }[] }>('GET /payments')).data.items
  // The advance makes two vouchers, the payment and a journal for the tax in it, and the journal's
  // id also holds the day. The old fan makes a third.
  const all = [`advance-tax-${payment?.id} 2026-06-10`, `second-hand-${fan.id}`].toSorted()
  expect((await vouchers('06')).toSorted()).toEqual([...all, `payment-${payment?.id}`].toSorted())

  clock.now = Date.parse('2026-07-02T06:00:00Z')
  await join(shop).send(`POST /payments/${payment?.id}/cancel`, { reason: 'Typed twice' })
  await join(shop).send(`DELETE /old-items/${fan.id}`)
  const gone = [...all, `payment-${payment?.id}`].map((id) => `${id} cancelled`).toSorted()
  // Asking for July, then June, then July again must give the same three cancellations: making a
  // file does not use up what it tells.
  for (const month of ['07', '06', '07']) expect((await vouchers(month)).toSorted()).toEqual(gone)
})

/** The accountant's program, which takes in the file of each month and knows a voucher again by its id. */
function accountantOf({
  app,
  shop,
  join,
}: Pick<ReturnType<typeof testShop>, 'app' | 'shop' | 'join'>) {
  /** What each ledger has come to there, by its name. */
  const [openings, vouchers] = [new Map<string, number>(), new Map<string, [string, number][]>()]
  // Stands in for one import: first the masters with their opening balances, then the vouchers of
  // the month up to the 30th. Unless a member is given, a new one joins at each call, when the
  // clock has already been moved. Openings and vouchers are kept from one import to the next.
  const importMonth = async (month: string, year = 2026, { token } = join(shop)) => {
    const headers = { Authorization: `Bearer ${token}` }
    const read = async (query: string) =>
      (await app.request(`/api/v1/accounting/tally-export?${query}`, { headers })).text()
    const masters = await read('part=masters')
    for (const [, name = '', rest] of masters.matchAll(/<LEDGER NAME="(.*?)"(.*?)<\/LEDGER>/g)) {
      // A ledger without an opening balance in the file keeps the one it had from an earlier
      // import, so a balance that became zero has to be written out to take effect.
      const opening = /<OPENINGBALANCE>(.*?)</.exec(rest ?? '')?.[1]
      if (opening) openings.set(name, Number(opening))
    }
    const file = await read(`part=vouchers&from=${year}-${month}-01&to=${year}-${month}-30`)
    for (const [, id = '', rest] of file.matchAll(/REMOTEID="(.*?)"(.*?)<\/VOUCHER>/g)) {
      const entries = rest!.matchAll(/<LEDGERNAME>(.*?)<.*?<AMOUNT>(.*?)</g)
      // Setting by id replaces what an earlier file said of the same voucher. Nothing looks at
      // ISCANCELLED here, so a cancelled voucher counts with whatever amounts it still carries.
      vouchers.set(
        id,
        Array.from(entries, ([, name = '', sum]) => [name, Number(sum)]),
      )
    }
  }
  const balances = () => {
    // Starts from a copy, so the openings stay untouched and balances can be asked for repeatedly.
    // Ledgers that come to zero are dropped, which is why one that was emptied is missing from the
    // expected results.
    const all = new Map(openings)
    for (const [name, sum] of [...vouchers.values()].flat()) {
      all.set(name, (all.get(name) ?? 0) + sum)
    }
    return Object.fromEntries([...all].filter(([, sum]) => sum !== 0))
  }
  return { importMonth, balances, vouchers }
}

test('who imports for the first time in a later year is told which years there are, and gets true balances', async () => {
  const { app, clock, shop, join } = testShop('services', '2024-06-10T06:00:00Z')
  const make = async (path: string, body: object = {}) => {
    const { data, error } = await join(shop).send<{ id: string }>(`POST ${path}`, body)
    expect([path, error]).toEqual([path, undefined])
    return data
  }
  const farida = { displayName: 'Farida', stateCode: '24', openingBalancePaise: 3_000_00 }
  const { id: contactId } = await make('/contacts', farida)
  const line = { description: 'Wiring', hsnCode: '995461', quantity: '1', gstRateBps: 0 }
  const lines = [{ ...line, unitPricePaise: 22_000_00 }]
  const bill = await make('/invoices', { contactId, lines })
  await make(`/invoices/${bill.id}/issue`)
  clock.now = Date.parse('2026-05-10T06:00:00Z')
  await make('/payments', { contactId, source: 'UPI', amountPaise: 22_000_00 })
  const { data } = await join(shop).send<{ bookedLabels: string[] }>('GET /financial-year')
  // The year 2025-26 is left out because nothing was booked in it; the accountant needs the files
  // of the other two.
  expect(data.bookedLabels).toEqual(['2024-25', '2026-27'])
  const { importMonth, balances } = accountantOf({ app, shop, join })
  await importMonth('05')
  await importMonth('06', 2024)
  // The opening of -3,000, the bill of -22,000 from 2024 and the payment of 22,000 from 2026 leave
  // -3,000. The order of import does not matter, as vouchers are just added up.
  expect(balances()['Farida']).toBe(-3_000)
})

test('a ledger that the accountant has stays one, whoever is renamed, made one with another, or gets an account', async () => {
  const { app, clock, shop, join } = testShop('retail', '2026-06-10T06:00:00Z')
  const make = async (path: string, body: object = {}) => {
    const { data, error } = await join(shop).send<{ id: string }>(`POST ${path}`, body)
    expect([path, error]).toEqual([path, undefined])
    return data
  }
  const item = { name: 'Bag', hsnCode: '4202', sellingPricePaise: 100_00, defaultGstRateBps: 0 }
  const productId = (await make('/products', item)).id
  const sell = async (contactId: string, quantity: string) => {
    const invoiceDate = new Date(clock.now).toISOString()
    const lines = [{ productId, quantity }]
    const { id } = await make('/invoices', { contactId, invoiceDate, lines })
    await make(`/invoices/${id}/issue`)
  }
  const { importMonth, balances, vouchers } = accountantOf({ app, shop, join })

  const asha = await make('/contacts', { displayName: 'Asha', openingBalancePaise: 50_00 })
  const twin = await make('/contacts', { displayName: 'Asha Ben', openingBalancePaise: 20_00 })
  await sell(asha.id, '3')
  await sell(twin.id, '4')
  await make('/payments', { contactId: asha.id, source: 'UPI', amountPaise: 90_00 })
  clock.now = Date.parse('2026-07-02T06:00:00Z')
  await importMonth('06')
  const before = { 'Owner equity': 70, 'Sales income': 700, 'Cash and bank': -90 }
  // The first customer owed 50, bought for 300 and paid 90, which makes -260; the second owed 20
  // and bought for 400, which makes -420. Without a bank account of its own, the 90 lies in 'Cash
  // and bank'.
  expect(balances()).toEqual({ ...before, Asha: -260, 'Asha Ben': -420 })

  await join(shop).send(`PATCH /contacts/${asha.id}`, { displayName: 'Asha Patel' })
  // The rename, the merge and the new bank account alter no sum, but each touches the ledger names
  // under which June was already imported. The sale after them is the one new voucher.
  await make('/merge', { kind: 'party', keepId: asha.id, removeId: twin.id })
  await make('/bank-accounts', { name: 'SBI', type: 'BANK' })
  await sell(asha.id, '1')
  clock.now = Date.parse('2026-08-02T06:00:00Z')
  await importMonth('07')
  // The merged customer keeps the ledger name the accountant knows, with -260 - 420 - 100 = -780.
  // The 90 has moved to the bank account, and 'Asha Ben' and 'Cash and bank' have come to zero and
  // are gone.
  const after = { 'Owner equity': 70, 'Sales income': 800, SBI: -90, Asha: -780 }
  expect(balances()).toEqual(after)
  // What a member does not see is there all the same.
  const meena = join(shop, 'admin', 'meena')
  // This member sees just her own records, but the file she fetches must hold the whole shop, or
  // the accountant's books would depend on who pressed the button.
  chooseAccess(shop, meena.id, { recordScope: 'OWN', billAnyCustomer: true })
  await meena.send('POST /contacts', { displayName: 'Hina', openingBalancePaise: 30_00 })
  await importMonth('07', 2026, meena)
  expect(balances()).toEqual({ ...after, Hina: -30 })

  // A second account takes nothing over.
  await make('/bank-accounts', { name: 'HDFC', type: 'BANK' })
  clock.now = Date.parse('2026-09-02T06:00:00Z')
  // Emptied first, so that what is in the map afterwards came from the August file alone. An empty
  // map shows that the second bank account moved no earlier voucher.
  vouchers.clear()
  await importMonth('08')
  expect([...vouchers.keys()]).toEqual([])
})

test('what changed in earlier months without another sum is put right at the accountant, too', async () => {
  const { app, clock, shop, join } = testShop('retail', '2026-06-10T06:00:00Z')
  const { importMonth, balances } = accountantOf({ app, shop, join })
  const ask = async (route: string, body: object = {}) => {
    const { data, error } = await join(shop).send<{ id: string }>(route, body)
    expect([route, error]).toEqual([route, undefined])
    return data
  }
  const ram = { displayName: 'Ram', openingBalancePaise: 500_00 }
  const { id: contactId } = await ask('POST /contacts', ram)
  const terms = { loanType: 'TERM', annualRateBps: 1200, tenureMonths: 12 }
  const bank = { lenderName: 'SBI', principalPaise: 1_000_00, startDate: '2026-06-01' }
  const loan = `/loans/${(await ask('POST /loans', { ...terms, ...bank })).id}/payments`
  // The day is also the idempotency key, so two repayments need different days. What comes back is
  // the route that voids the repayment, ready to be posted later.
  const repay = async (paymentDate: string) => {
    const paid = { paymentDate, amountPaise: 100_00, idempotencyKey: paymentDate }
    const { repayment } = (await ask(`POST ${loan}`, paid)) as unknown as {
      repayment: { id: string }
    }
    return `${loan}/${repayment.id}/void`
  }
  const first = await repay('2026-06-05')
  await repay('2026-06-06')
  const source = 'UPI'
  const paid = await ask('POST /payments', { source, amountPaise: 90_00, contactId })
  await ask(`POST /payments/${paid.id}/refund`, { amountPaise: 40_00, reason: 'Too much' })
  clock.now = Date.parse('2026-07-02T06:00:00Z')
  await importMonth('06')

  // The second repayment bears the interest now, and the refund left the drawer.
  await ask(`POST ${first}`)
  // Changes how a payment of June came in without changing its amount. Its refund has to move to
  // cash with it, though nobody touched the refund itself.
  await ask(`PATCH /payments/${paid.id}`, { source: 'CASH' })
  await ask(`PATCH /contacts/${contactId}`, { openingBalancePaise: 0 })
  // Typed in July but dated in June, so the July file must bring it. It is voided only after that
  // import, and the August file has to take it back.
  const late = await repay('2026-06-07')
  clock.now = Date.parse('2026-08-02T06:00:00Z')
  await importMonth('07')
  await ask(`POST ${late}`)
  clock.now = Date.parse('2026-09-02T06:00:00Z')
  await importMonth('08')
  // One repayment of 100 is left: 10 is a month's interest on 1,000 at 12 %, and 90 lowers the
  // loan to 910. The bank got 1,000 and gave 100. The customer paid 90 in cash and had 40 back,
  // which leaves 50 to his credit now that the opening is zero.
  expect(balances()).toEqual({
    Cash: -50,
    Ram: 50,
    'Cash and bank': -900,
    Borrowings: 910,
    'Interest on borrowings': -10,
  })
})

/** Each books something in December, and changes in January what that does in the books. */
const CHANGED_BY_OTHERS = {
  'a driver paid for the diesel with an advance that he never got': async () => {
    const server = await transporter()
    const { make, send, shop } = server
    const lorry = { vehicleNo: 'GJ 23 AT 4410', kind: 'OWN', ownerKind: 'INDIVIDUAL' }
    const vehicleId = (await make('/fleet/vehicles', lorry)).id
    const driverId = (await make('/fleet/drivers', { name: 'Ramesh', phone: '98250 11111' })).id
    const route = { fromPlace: 'Anand', toPlace: 'Pune' }
    const { id } = await make('/fleet/trips', { ...route, vehicleId, driverId })
    // The expense below is tied to the trip by the trip number in its vehicleNo, so the number has
    // to be read back first.
    const trip = await send<{ tripNo: string }>(`GET /fleet/trips/${id}`)
    const advances = `/fleet/trips/${id}/advances`
    const cash = await make(advances, { amountPaise: 900_00, mode: 'CASH' })
    await make('/finance/expenses', {
      expenseDate: '2026-12-10',
      category: 'Diesel',
      taxablePaise: 700_00,
      gstRateBps: 0,
      paymentSource: 'CASH',
      vehicleNo: trip.data.tripNo,
    })
    // Voids the advance and leaves the diesel as it was typed. What the expense does in the books
    // still changes, since it can no longer have been paid out of that advance.
    const later = () => server.join(shop).send(`POST ${advances}/${cash.id}/void`, {})
    return { server, later }
  },
  'a farmer bears what a buyer sent back': async () => {
    const server = await testYard()
    const { buyer, join, lot, patti, send, shop } = server
    const sold = lot(10, [10, 1000])
    const day = { contactId: buyer.id, day: YARD_DAY }
    const { invoiceId } = (await send<{ invoiceId: string }>('POST /mandi/buyer-bills', day)).data
    await send(`POST /invoices/${invoiceId}/issue`, {})
    await patti([sold])
    const bill = await send<{ lines: { id: string }[] }>(`GET /invoices/${invoiceId}`)
    const note = await server.make('/credit-notes', {
      originalInvoiceId: invoiceId,
      reason: 'Short weight',
      lines: [{ originalInvoiceLineId: bill.data.lines[0]?.id, quantity: '2' }],
    })
    await send(`POST /credit-notes/${note.id}/issue`, {})
    // The credit note is issued in December; passing it on to the farmer comes later and alters
    // what December's vouchers mean for him.
    const later = () => join(shop).send(`POST /mandi/credit-notes/${note.id}/pass`)
    return { server, later }
  },
  'GST had begun before its certificate came': async () => {
    const server = testShop('retail', '2026-12-15T06:00:00Z')
    const { join, make, shop } = server
    const register = (as: object) => join(shop).send(`PATCH /businesses/${shop.id}`, as)
    await register({ registrationType: 'unregistered' })
    await make('/purchases/bills', {
      billDate: '2026-12-15',
      vendorName: 'Mill',
      vendorGstin: '24AAACC4175D1Z4',
      lines: [{ description: 'Cane', quantity: '1', unitCostPaise: 700_00, gstRateBps: 1800 }],
    })
    const regular = { gstin: '24AAACC1206D1ZM', registrationType: 'regular' }
    // The registration reaches back to 10 December, five days before the bill. The bill itself,
    // 700 with 126 of tax, is not edited, but it now falls into the time when the shop was
    // registered.
    const later = () => register({ ...regular, gstRegisteredOn: '2026-12-10' })
    return { server, later }
  },
}

test.each(Object.entries(CHANGED_BY_OTHERS))(
  'who imports each month once has the books of the shop: %s',
  async (_, begin) => {
    const { server, later } = await begin()
    const monthly = accountantOf(server)
    server.clock.now = Date.parse('2027-01-02T06:00:00Z')
    await monthly.importMonth('12')
    // Taken before the change, to have something to compare with at the end.
    const before = monthly.balances()
    await later()
    server.clock.now = Date.parse('2027-02-02T06:00:00Z')
    await monthly.importMonth('01', 2027)
    // A second accountant starts from nothing and takes in December alone, after the change. The
    // first has the old December and the January file, and must arrive at the same balances;
    // otherwise that file left out a correction.
    const anew = accountantOf(server)
    await anew.importMonth('12')
    expect(monthly.balances()).toEqual(anew.balances())
    // Guards the test itself: if the change had moved nothing in the books, the comparison above
    // would hold without proving anything.
    expect(anew.balances()).not.toEqual(before)
  },
)

test('a bank’s statement tells the accountant where money was, also once its year is closed', async () => {
  const { app, clock, join, make, shop } = testShop('jewellery', '2027-03-10T06:00:00Z')
  const { importMonth, balances } = accountantOf({ app, shop, join })
  setRegistered(shop, 'girvi')
  await make('/bank-accounts', { name: 'SBI', type: 'BANK' })
  const path = `/bank-accounts/${(await make('/bank-accounts', { name: 'HDFC', type: 'BANK' })).id}`
  const contactId = (await make('/contacts', { displayName: 'Asha' })).id
  const items = [{ description: 'Chain', metal: 'GOLD', purity: '22K', weightG: '10' }]
  const loan = { contactId, items, principalRs: '5000', ratePctMonth: '2', mode: 'UPI' }
  const { id } = await make('/jewellery/girvi', loan)
  clock.now = Date.parse('2027-04-02T06:00:00Z')
  await importMonth('03', 2027)
  // Nobody has said which of the two bank accounts paid out the loan, and it stands in the first.
  // It is money that left, hence a credit of 5000.
  expect(balances()).toEqual({ SBI: 5000, 'Advances given': -5000 })
  await join(shop).send('POST /financial-year/close', { label: '2026-27' })

  clock.now = Date.parse('2027-05-05T06:00:00Z')
  const owner = join(shop)
  await statementOf({ app, owner }, path, '2027-03-10')('UPI ASHA,5000.00')
  const { data } = await owner.send<Reconciliation>(`GET ${path}/reconciliation?status=all`)
  const match = { lineId: data.lines[0]?.id, entries: [{ kind: 'girvi', id }] }
  // Matching the loan to a line of the second account's statement settles where the money was. The
  // loan is dated in a year that is closed by now, and the match has to be accepted all the same.
  await owner.send(`POST ${path}/reconciliation/match`, match)
  clock.now = Date.parse('2027-06-02T06:00:00Z')
  await importMonth('05', 2027)
  // The first account has come to zero and is gone, and the second carries the 5,000, though May
  // holds no voucher of its own.
  expect(balances()).toEqual({ HDFC: 5000, 'Advances given': -5000 })
})

test('who imports each month once gets what was typed late, what was corrected, and the journals that follow', async () => {
  const { app, clock, make, shop, join } = testShop('services', '2026-07-05T06:00:00Z')
  const ask = async <Answer>(route: string, body?: object) => {
    const sent = route.startsWith('GET') ? undefined : (body ?? {})
    const { data, error } = await join(shop).send<Answer>(route, sent)
    expect([route, error]).toEqual([route, undefined])
    return data
  }
  const spend = (category: string, day: string) =>
    ask<{ id: string }>('POST /finance/expenses', {
      category,
      taxablePaise: 1_350_00,
      gstRateBps: 0,
      expenseDate: day,
      paymentSource: 'CASH',
    })
  const wiring = { name: 'Wiring', sacCode: '995461', defaultGstRateBps: 1800 }
  const serviceItemId = (await make('/service-items', wiring)).id
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const lines = [{ serviceItemId, quantity: '1', unitPricePaise: 9_000_00 }]
  const order = await make('/sales-orders', { contactId, orderDate: '2026-07-05', lines })
  await make(`/sales-orders/${order.id}/advance`, { amountPaise: 1_180_00, source: 'UPI' })
  // The bill made from the order takes up the advance. From then on its tax is part of the bill's
  // own, so the July file below has no journal for it.
  const { invoiceId } = await ask<{ invoiceId: string }>(
    `POST /sales-orders/${order.id}/convert-to-invoice`,
  )
  await ask(`POST /invoices/${invoiceId}/issue`)
  await ask(`POST /sales-orders/${order.id}/apply-advance`)
  await spend('Rent', '2026-06-20')
  const tea = await spend('Tea', '2026-07-05')
  await spend('Diesel', '2026-07-05')

  const file = async (month: string) => {
    const query = `part=vouchers&from=2026-${month}-01&to=2026-${month}-30`
    const headers = { Authorization: `Bearer ${join(shop).token}` }
    const answer = await app.request(`/api/v1/accounting/tally-export?${query}`, { headers })
    const vouchers = (await answer.text()).matchAll(
      /REMOTEID="(.*?)".*?<DATE>(.*?)<(.*?)<\/VOUCHER>/gs,
    )
    // Turns a voucher into its month and day, its kind and a sum. The id is cut at the eight
    // characters that follow the kind, and the sum is the first negative amount, that is, a debit.
    // A cancelled voucher shows the word in place of the sum.
    return Array.from(vouchers, ([, id = '', day, all = '']) => {
      const kind = id.replace(/-\w{8}-.*/, '')
      const sum = /<AMOUNT>-(.*?)</.exec(all)?.[1]
      return `${day?.slice(4)} ${kind} ${all.includes('<ISCANCELLED>Yes<') ? 'cancelled' : sum}`
    }).toSorted()
  }
  clock.now = Date.parse('2026-08-03T06:00:00Z')
  // The bill is 9,000 + 18 % = 10,620. The rent of 20 June is missing, as it belongs to another
  // month.
  const july = [
    '0705 expense 1350.00',
    '0705 expense 1350.00',
    '0705 invoice 10620.00',
    '0705 payment 1180.00',
  ]
  expect(await file('07')).toEqual(july)

  clock.now = Date.parse('2026-08-10T06:00:00Z')
  // Dated in July but typed after the July file was made, so the August file is the first that can
  // bring it.
  await spend('Salaries', '2026-07-30')
  await ask(`PATCH /finance/expenses/${tea.id}`, { taxablePaise: 530_00 })
  await ask(`POST /invoices/${invoiceId}/cancel`, { reason: 'Billed twice' })
  // June was never asked for.
  await spend('Rent', '2026-06-21')
  await spend('Tea', '2026-08-10')
  clock.now = Date.parse('2026-09-03T06:00:00Z')
  // The corrected tea, the late salaries and the cancelled bill come beside August's own entry,
  // but not the unchanged diesel. With the bill gone, the advance stands alone again and needs its
  // journal: 1,180 holds 180 of tax. The rent of 21 June is left out, since whoever fetches June
  // later will find it there.
  const august = [
    '0705 advance-tax 180.00',
    '0705 expense 530.00',
    '0705 invoice cancelled',
    '0705 payment 1180.00',
    '0730 expense 1350.00',
    '0810 expense 1350.00',
  ]
  expect(await file('08')).toEqual(august)
  // Made again to have a look, the file of July takes nothing from those that follow.
  await file('07')
  // The file of July was just made a second time. If that marked its corrections as told, they
  // would now be missing from August's.
  expect(await file('08')).toEqual(august)

  // Billed again, and cancelled again: the journal goes, and comes back.
  const journal = async (month: string) =>
    (await file(month)).filter((one) => one.includes('advance-tax'))
  const bill = { contactId, invoiceDate: '2026-07-05T06:00:00Z', lines }
  const again = await ask<{ id: string }>('POST /invoices', bill)
  await ask(`POST /invoices/${again.id}/issue`)
  const [paid] = (await ask<{ items: { id: string }[] }>('GET /payments')).items
  const allocations = [{ invoiceId: again.id, amountPaise: 1_180_00 }]
  // Puts the advance on the new bill by hand, which again makes the journal for its tax needless.
  await ask(`POST /payments/${paid?.id}/allocate`, { allocations })
  clock.now = Date.parse('2026-10-03T06:00:00Z')
  expect(await journal('09')).toEqual(['0705 advance-tax cancelled'])
  await ask(`POST /invoices/${again.id}/cancel`, { reason: 'Billed twice' })
  clock.now = Date.parse('2026-11-03T06:00:00Z')
  // The journal returns with its old day and sum after it was told as cancelled, so a cancellation
  // must not be final for its id.
  expect(await journal('10')).toEqual(['0705 advance-tax 180.00'])
})

test.each([
  ['profit-loss', '01-11-2026 to 14-11-2026', 'Net profit,200.00'],
  ['balance-sheet', 'As at 14-11-2026', 'Total assets,200.00'],
  ['trial-balance', 'As at 14-11-2026', ',Total,200.00,200.00'],
  ['cash-flow', '01-11-2026 to 14-11-2026', 'Cash at the end,200.00'],
])('the file of the %s names the shop once, and its days', async (report, days, line) => {
  const { app, owner, make, send, shop } = testShop('kirana', '2026-11-14T06:00:00Z')
  await send(`PATCH /businesses/${shop.id}`, { gstin: '24AAACC1206D1ZM' })
  await make('/finance/other-income', {
    taxablePaise: 200_00,
    gstRateBps: 0,
    incomeDate: '2026-11-14',
    receiptSource: 'CASH',
    category: 'Cartons',
  })
  const query = `report=${report}&format=csv&from=2026-11-01&to=2026-11-14`
  // Income of 200 in cash without tax is the one entry, so the same 200 must show up in the four
  // reports, as profit, assets, both sides of the trial balance, or cash.
  const answer = await app.request(`/api/v1/accounting/reports/export?${query}`, {
    headers: { Authorization: `Bearer ${owner.token}` },
  })
  const lines = (await answer.text()).split(/\r?\n/)
  // Compares whole lines and not parts of them, so an extra column or another number format fails
  // too. The balance sheet and the trial balance give one day, though the query has two.
  expect(lines).toContain(line)
  expect(lines).toContain(`Mehta Kirana Store · GSTIN 24AAACC1206D1ZM · ${days}`)
})

test('what a year earned is the owner’s when the next begins, and a closed year takes nothing', async () => {
  const { clock, shop, join } = await sevenVouchers()
  let { send } = join(shop)
  // Reads send at the time of the call. When it is replaced after the clock has moved, post uses
  // the new member without being made again.
  const post = (path: string, body: object) => send(`POST ${path}`, body)
  // Dated six days after the shop's today, so it is refused at first. The same journal is sent
  // again later, when its day has passed.
  const entry = journal('2026-11-20', 'Late', [
    ['6000', 10],
    ['1110', -10],
  ])
  expect(await post('/accounting/journal', entry)).toMatchObject({
    status: 422,
    details: { code: 'DAY_TO_COME' },
  })
  const uneven = journal('2026-11-10', 'Uneven', [
    ['6000', 10],
    ['1110', -9],
  ])
  expect(await post('/accounting/journal', uneven)).toMatchObject({
    status: 422,
    details: { code: 'SIDES_DIFFER' },
  })
  expect(await post('/financial-year/close', { label: '2026-27' })).toMatchObject({
    status: 409,
    details: { code: 'YEAR_NOT_OVER' },
  })

  clock.now = Date.parse('2027-04-02T06:00:00Z')
  send = join(shop).send
  const trial = (await send<TrialBalance>('GET /accounting/trial-balance')).data
  // The accounts for sales, purchases and costs start the year empty and are missing. Their result
  // of 150 has gone to 3000, and the eight buckets left over open the new year as stock.
  expect(trial.rows.map(({ code }) => code)).toEqual([
    '1100',
    '1110',
    '1300',
    '2000',
    '2100',
    '2400',
    '3000',
    '5010',
  ])
  // Sold for 1,000 and bought for 1,000, beside 250 of costs: eight buckets of 50 are left.
  expect(trial.rows.slice(-2)).toMatchObject([
    { creditPaise: 150_00 },
    { name: 'Opening stock', debitPaise: 400_00 },
  ])
  expect(trial.balanced).toBe(true)

  const preview = await send<ClosePreview>('GET /financial-year/close-preview?label=2026-27')
  // Sales are counted as billed, 1,416 with tax, so the price cut that was booked by journal does
  // not lower them.
  expect(preview.data).toMatchObject({
    startDate: '2026-04-01',
    endDate: '2027-03-31',
    status: 'OPEN',
    blockers: [],
    snapshot: { issuedInvoiceCount: 1, salesTotalPaise: 1416_00, paymentsReceivedPaise: 900_00 },
  })
  // The body has no label, yet the answer is 403 and not a complaint about the input: the role is
  // judged first.
  expect((await join(shop, 'sales').send('POST /financial-year/close', {})).status).toBe(403)
  // The opening balance is dated inside the year, and the party is made while that year is still
  // open. After the close the same request is refused, as the other new party shows.
  const owed = { openingBalancePaise: 50_00, openingBalanceDate: '2026-06-01' }
  const party = await post('/contacts', { displayName: 'Asha', ...owed })
  await post('/financial-year/close', { label: '2026-27' })
  expect(await post('/accounting/journal', entry)).toMatchObject({ status: 409 })
  // A phone sends the balance along with every change of a party.
  const change = (changes: object) =>
    send(`PATCH /contacts/${String(party.data['id'])}`, { ...owed, ...changes })
  // Sending the old balance again is no change, so it passes. Refusing it would block the change
  // of a phone number for a party with a balance from a closed year.
  expect((await change({ phone: '9876543210' })).status).toBe(200)
  expect(await change({ openingBalancePaise: 0 })).toMatchObject({
    status: 409,
    details: { code: 'YEAR_CLOSED' },
  })
  expect((await post('/contacts', { displayName: 'Kiran', ...owed })).status).toBe(409)
  const { data } = await send<{ data: FinancialYear[] }>('GET /financial-year')
  const [{ id } = { id: '' }] = data.data
  expect(data.data).toMatchObject([{ label: '2026-27', status: 'CLOSED' }])
  // Five characters are too few for a reason. The year stays closed, and the reopening has to be
  // sent again.
  expect((await post(`/financial-year/${id}/reopen`, { reason: 'short' })).status).toBe(400)
  await post(`/financial-year/${id}/reopen`, { reason: 'An invoice came late' })
  // The refusals before did not use up the idempotency key, so the same journal goes through now
  // that its year is open.
  expect(await post('/accounting/journal', entry)).toMatchObject({ status: 200 })
})

test('the year’s end tells what is still to collect, and what was bought and kept', async () => {
  const { clock, join, make, send, shop } = testShop('kirana', '2027-03-20T06:00:00Z')
  const openingBalancePaise = 6200_00
  await make('/contacts', { displayName: 'Kiran', openingBalancePaise })
  const contactId = (await make('/contacts', { displayName: 'Hetal' })).id
  const soap = { name: 'Soap', hsnCode: '3401', sellingPricePaise: 9440_00, defaultGstRateBps: 0 }
  const lines = [{ productId: (await make('/products', soap)).id, quantity: '1' }]
  const { id } = await make('/invoices', { contactId, lines })
  // This bill stays open by itself, as the payment that follows names the customer and no bill.
  await make(`/invoices/${id}/issue`, {})
  // On account: nobody has put it on her bill.
  await make('/payments', { source: 'CASH', amountPaise: 9440_00, contactId })
  const cloth = { description: 'Cloth', quantity: '100', unitCostPaise: 520_00, gstRateBps: 0 }
  const of = { billDate: '2027-03-20', vendorName: 'Mill', lines: [cloth] }
  const { data: bill } = await send<PurchaseBill>('POST /purchases/bills', of)
  const note = await make('/debit-notes', {
    originalPurchaseBillId: bill.id,
    purchaseBillLineId: bill.lines[0]?.id,
    quantity: '7',
    reason: 'Torn',
  })
  await make(`/debit-notes/${note.id}/issue`, {})

  clock.now = Date.parse('2027-04-02T06:00:00Z')
  const path = 'GET /financial-year/close-preview?label=2026-27'
  // Bought were 100 at 520, and 7 went back: 52,000 - 3,640 = 48,360. To collect are the 6,200 of
  // one customer; the other's bill of 9,440 is outweighed by her equal payment on account and must
  // not be added.
  expect((await join(shop).send<ClosePreview>(path)).data.snapshot).toMatchObject({
    purchaseTotalPaise: 48_360_00,
    carriedForwardReceivablePaise: openingBalancePaise,
  })
})

test('what a closed year held for a customer pays an old bill in the next year', async () => {
  const { clock, shop, join, make, send } = testShop('kirana', '2027-03-30T06:00:00Z')
  const soap = { name: 'Soap', hsnCode: '3401', sellingPricePaise: 100_00, defaultGstRateBps: 0 }
  const lines = [{ productId: (await make('/products', soap)).id, quantity: '3' }]
  const contactId = (await make('/contacts', { displayName: 'Asha' })).id
  const invoiceDate = '2027-03-30T06:00:00Z'
  const { id: invoiceId } = await make('/invoices', { contactId, invoiceDate, lines })
  await send(`POST /invoices/${invoiceId}/issue`, {})
  // Covers the bill exactly but is not put on it, so the books hold it as an advance when the year
  // ends.
  const paid = await make('/payments', { source: 'CASH', amountPaise: 300_00, contactId })
  const advances = (day: string) =>
    trialBalance(shop, day).rows.find(({ name }) => name === 'Customer advances')?.creditPaise

  clock.now = Date.parse('2027-04-02T06:00:00Z')
  const owner = join(shop)
  await owner.send('POST /financial-year/close', { label: '2026-27' })
  const allocations = [{ invoiceId, amountPaise: 300_00 }]
  // Bill and payment both lie in the closed year, but putting one on the other is an act of the
  // new year and has to be allowed.
  await owner.send(`POST /payments/${paid.id}/allocate`, { allocations })
  // At the end of March the 300 must still stand as an advance, because a closed year may not
  // change afterwards. The allocation takes effect in April and brings it to 0 there.
  expect([advances('2027-03-31'), advances('2027-04-02')]).toEqual([300_00, 0])
})
