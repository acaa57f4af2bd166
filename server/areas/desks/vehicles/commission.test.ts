/*
 * Checks through the routes how mechanics earn commission on bills, how returns lower it, and how
 * it is settled in cash, against the khata or as a typed expense. openShop sets up the shop and
 * the helpers that the tests share; each test then sells, sets a rate and compares the sheet.
 * Where money is settled, some tests also compare the balances in the books.
 */
import { expect, test } from 'vitest'
import type { CommissionSheet } from '#/desks/vehicles/client'
import type { Bill } from '#server/core/bills/bills'
import { balancesAt } from '#server/core/books/books'
import { testShop } from '#server/demo/testShop'
import type { Saved } from '#server/frame/records'

const DAY = '2026-11-14'

/**
 * Gives each test a fresh shop with two mechanics and one part at ₹1,000 before 18% GST. Stock may
 * go negative, so the tests can sell without buying first.
 */
async function openShop() {
  const server = testShop('automobile', `${DAY}T06:00:00Z`)
  const { make, send, shop } = server
  const party = async (displayName: string) =>
    (await make('/contacts', { displayName, tags: ['mechanic'] })).id
  const [yusuf, dinesh] = [await party('Yusuf'), await party('Dinesh')]
  const { id: productId } = await make('/products', {
    name: 'Brake shoe',
    hsnCode: '8708',
    defaultGstRateBps: 1800,
    sellingPricePaise: 1_000_00,
    negativeStockPolicy: 'ALLOW',
  })
  // The mechanic who earns sits in tradeFields, apart from the buyer, so one person can be both.
  // The bill is made and then issued, and the issued one is returned because credit notes need its
  // line ids.
  const sell = async (mechanicContactId: string | null, quantity: string, buyer = dinesh) => {
    const bill = await make('/invoices', {
      contactId: buyer,
      invoiceDate: new Date(shop.db.now()).toISOString(),
      lines: [{ productId, quantity }],
      tradeFields: { mechanicContactId },
    })
    return (await send<Saved<Bill>>(`POST /invoices/${bill.id}/issue`, {})).data
  }
  const rate = (contactId: string, rateBps: number, more: object = {}) =>
    send('PUT /auto/mechanic-rates', { contactId, rateBps, ...more })
  const sheet = async (query = '') =>
    (await send<CommissionSheet>(`GET /auto/commission?${query}`)).data
  const settle = (amountPaise: number, more: object) =>
    send('POST /auto/commission/settle', { contactId: yusuf, amountPaise, ...more })
  // Read as of the end of the Indian financial year that DAY falls in, so the entries a test makes
  // during it are counted.
  const balance = (account: string) =>
    balancesAt(shop, '2027-03-31').find((one) => one.account === account)?.paise
  return { ...server, yusuf, dinesh, sell, rate, sheet, settle, balance }
}

test('a mechanic earns on sales before GST less returns, and is paid once', async () => {
  const { sell, rate, sheet, settle, balance, make, yusuf, dinesh, clock } = await openShop()
  const bill = await sell(yusuf, '10')
  await sell(null, '3')
  await rate(yusuf, 2000)
  // A slip of the finger counts for nothing.
  await rate(yusuf, 200, { creditLimitPaise: 50_000_00 })
  const lines = [{ originalInvoiceLineId: bill.lines[0]?.id, quantity: '2' }]
  const note = await make('/credit-notes', {
    originalInvoiceId: bill.id,
    reason: 'Wrong part',
    lines,
  })
  await make(`/credit-notes/${note.id}/issue`, {})

  // Ten parts at ₹1,000 less two returned leave ₹8,000, and 2% of that is ₹160. The sale of three
  // without a mechanic shows up nowhere.
  expect(await sheet()).toMatchObject({
    items: [
      {
        name: 'Yusuf',
        rank: 1,
        rateBps: 200,
        creditLimitPaise: 50_000_00,
        owesPaise: 0,
        salesPaise: 10_000_00,
        returnsPaise: 2_000_00,
        commissionPaise: 160_00,
        duePaise: 160_00,
      },
    ],
    leaderboard: [{ contactId: yusuf, netSalesPaise: 8_000_00 }],
  })
  expect((await sheet('from=2026-10-01&to=2026-10-31')).leaderboard).toEqual([])

  // One paisa more than is due is already refused.
  expect((await settle(160_01, { mode: 'PAID', paymentSource: 'CASH' })).error).toBe(
    'Only ₹160.00 of commission is due to Yusuf.',
  )
  // Moves the shop's clock on a minute, so the payout and the next rate come later than the sale
  // and the rates above.
  clock.now += 60_000
  await settle(100_00, { mode: 'PAID', paymentSource: 'CASH' })
  // Paid in cash: ₹100 leaves the money account and becomes an expense.
  expect([balance('money'), balance('expenses')]).toEqual([-100_00, 100_00])
  // What was paid stays paid at its rate; the new one counts from here on.
  await rate(yusuf, 1000)
  // ₹160 less the ₹100 paid. The new rate of 10% does not touch what was earned before it.
  expect((await sheet()).items).toMatchObject([{ duePaise: 60_00 }])
  await sell(yusuf, '1', dinesh)
  // One more part at ₹1,000 earns ₹100 at 10%, on top of the ₹60 still open.
  expect((await sheet()).items).toMatchObject([{ duePaise: 160_00 }])
})

test('off the khata the commission pays what the mechanic owes, and no money moves', async () => {
  const { sell, rate, sheet, settle, balance, send, yusuf } = await openShop()
  const own = await sell(yusuf, '1', yusuf)
  await rate(yusuf, 1000)
  // The mechanic is also the buyer here: the debt is ₹1,180 with GST, but the commission is 10% of
  // the ₹1,000 before it.
  expect((await sheet()).items).toMatchObject([{ owesPaise: 1_180_00, duePaise: 100_00 }])
  await settle(100_00, { mode: 'ADJUSTED' })
  expect((await sheet()).items).toMatchObject([{ owesPaise: 1_080_00, duePaise: 0 }])
  // The commission is an expense all the same, but it is met by lowering the debt, so the money
  // account stays at 0.
  expect([balance('money'), balance('expenses')]).toEqual([0, 100_00])
  expect((await send<Bill>(`GET /invoices/${own.id}`)).data).toMatchObject({
    balanceDuePaise: 1_080_00,
  })
})

// An adjusted commission has two halves, an expense and a payment. The test runs once for each and
// cancels only that half, expecting both to be undone.
test.each(['expense', 'payment'])(
  'a commission off the khata goes whole when its %s is cancelled',
  async (half) => {
    const { sell, rate, sheet, settle, balance, make, send, yusuf } = await openShop()
    await sell(yusuf, '1', yusuf)
    await rate(yusuf, 1000)
    const { data } = await settle(100_00, { mode: 'ADJUSTED' })
    const { expenseId, paymentId } = data as { expenseId: string; paymentId: string }
    // Changing the payment alone to ₹50 is refused, as it would no longer match the expense of
    // ₹100.
    const changed = await send(`PATCH /payments/${paymentId}`, { amountPaise: 50_00 })
    expect(changed.error).toMatch(/set against the khata/)

    // The path stays null for the payment half, so the call below falls back to cancelling the
    // payment.
    const path = half === 'expense' ? `/finance/expenses/${expenseId}/void` : null
    await make(path ?? `/payments/${paymentId}/cancel`, { reason: 'Slip' })
    expect((await sheet()).items).toMatchObject([{ owesPaise: 1_180_00, duePaise: 100_00 }])
    expect([balance('money'), balance('expenses')]).toEqual([0, 0])
  },
)

test('a commission that is typed under Expenses is paid, also by half a name', async () => {
  const { sell, rate, sheet, make, send } = await openShop()
  const { id } = await make('/contacts', { displayName: 'Ghanshyam Mistri', tags: ['mechanic'] })
  await sell(id, '10')
  await rate(id, 250)
  // A paysDebt of null leaves the question open, and the answer is an error that asks it; true
  // says that the expense pays the commission.
  const spend = async (vendorName: string, paysDebt: boolean | null) => {
    const spent = { taxablePaise: 250_00, gstRateBps: 0, vendorName, category: 'Commission' }
    const sent = { ...spent, paymentSource: 'CASH', expenseDate: DAY, paysDebt }
    return (await send('POST /finance/expenses', sent)).error
  }
  const owed = 'Commission of ₹250.00 is due to Ghanshyam Mistri. Does this pay it?'
  // Part of the name, or the name in Gujarati script, leads to the same question. Neither attempt
  // pays anything, so the full ₹250, 2.5% of ₹10,000, is still due for the next step.
  for (const name of ['Ghanshyam', 'ઘનશ્યામ મિસ્ત્રી']) expect(await spend(name, null)).toBe(owed)
  expect(await spend('Ghanshyam', true)).toBeUndefined()
  expect((await sheet()).items).toMatchObject([{ duePaise: 0 }])
})

test('a used car counts for what it was sold for, not for the margin that is taxed', async () => {
  const { make, send, rate, sheet, yusuf, dinesh } = await openShop()
  const price = { hsnCode: '8703', defaultGstRateBps: 1800, sellingPricePaise: 5_00_000_00 }
  const { id: productId } = await make('/products', { ...price, name: 'Used car' })
  // With a cost of ₹4,00,000 the margin is only ₹1,00,000, yet the 1% is taken on the full price
  // of ₹5,00,000 and gives ₹5,000.
  const margin = { vMarginCostRs: '400000', vMarginSource: 'PRIVATE', vMarginItc: true }
  const bill = await make('/invoices', {
    contactId: dinesh,
    invoiceDate: `${DAY}T06:00:00Z`,
    tradeFields: { mechanicContactId: yusuf },
    lines: [{ productId, quantity: '1', tradeFields: margin }],
  })
  const { data } = await send<Saved<Bill>>(`POST /invoices/${bill.id}/issue`, {})
  await rate(yusuf, 100)
  expect((await sheet()).items).toMatchObject([
    { salesPaise: 5_00_000_00, commissionPaise: 5_000_00 },
  ])
  const lines = [{ originalInvoiceLineId: data.lines[0]?.id, quantity: '1' }]
  const note = await make('/credit-notes', { originalInvoiceId: bill.id, reason: 'Back', lines })
  await make(`/credit-notes/${note.id}/issue`, {})
  // The return counts at the full price too. Had it counted the margin, part of the commission
  // would still be due.
  expect((await sheet()).items).toMatchObject([{ returnsPaise: 5_00_000_00, duePaise: 0 }])
})

test('of two mechanics who turn out to be one, one rate is left, and it can be changed', async () => {
  const { sell, rate, sheet, send, make, yusuf, dinesh } = await openShop()
  await sell(yusuf, '1')
  await sell(dinesh, '1')
  await rate(yusuf, 1000)
  await rate(dinesh, 500)
  // Both have a rate of their own at this point, so the merge has to bring two rates down to one.
  await make('/merge', { kind: 'party', keepId: yusuf, removeId: dinesh })
  await rate(yusuf, 200)
  expect((await send('GET /auto/mechanic-rates')).data).toMatchObject({ items: [{ rateBps: 200 }] })
  // The sales of both are joined: ₹2,000 at 2% is ₹40. Nothing was paid before, so the last rate
  // covers both sales.
  expect((await sheet()).items).toMatchObject([{ salesPaise: 2_000_00, duePaise: 40_00 }])
})
