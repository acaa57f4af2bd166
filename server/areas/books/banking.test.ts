/*
 * Plays the owner of a demo shop who keeps bank accounts, takes and gives cheques and asks for TDS
 * quotes, all on a clock that the test sets. The tests act through requests, with two exceptions
 * that reach into the shop's rows, and compare balances, cheque register, bills and reports.
 * testBank gives them the helpers. Amounts go in as paise, written 2_000_00 for ₹2,000, while
 * balances answers in rupees.
 */
import { expect, test } from 'vitest'
import type { BalanceSheet, CashSheet, TrialBalance } from '#/books/accounting/client'
import type { AccountBody, BankAccount, ChequeRecord, TdsQuote } from '#/books/banking/client'
import type { ShopDues } from '#/money/dues/client'
import { statementRows } from '../../core/banking/statementLines'
import type { Bill } from '../../core/bills/bills'
import { supplierPayments } from '../../core/purchases/payments'
import { testShop } from '../../demo/testShop'

interface List {
  accounts: BankAccount[]
  totals: { balancePaise: number } | null
}

/** The requests of an owner, whose session a test can carry over to a later day. */
function testBank() {
  const server = testShop('kirana', '2026-06-20T06:00:00Z')
  // Not a constant, because waitUntil puts the send of a new session here. post, get and the
  // helpers below read it at each call, while the send and make that come from server stay those
  // of the first session.
  let { send } = server.join(server.shop)
  const post = async <Answer>(path: string, body: object = {}) => send<Answer>(`POST ${path}`, body)
  return {
    ...server,
    post,
    get: async <Answer>(path: string) => (await send<Answer>(`GET ${path}`)).data,
    // A bank account called HDFC unless the body says otherwise. Two accounts in one test need
    // different names, since balances keys them by name.
    add: async (body: Partial<AccountBody>) =>
      (await post<BankAccount>('/bank-accounts', { type: 'BANK', name: 'HDFC', ...body })).data.id,
    pay: async (source: string, amountPaise: number, more = {}) =>
      (await post<{ id: string }>('/payments', { source, amountPaise, ...more })).data.id,
    // In rupees by account name. Where the totals are withheld the total is NaN, so no comparison
    // with a number can pass by chance.
    balances: async (): Promise<Record<string, number>> => {
      const { accounts, totals } = (await send<List>('GET /bank-accounts')).data
      const all = accounts.map(({ name, balancePaise }) => [name, balancePaise / 100] as const)
      return { ...Object.fromEntries(all), total: (totals?.balancePaise ?? NaN) / 100 }
    },
    waitUntil: (time: string) => {
      // The clock moves first, so that the new session begins at the later time.
      server.clock.now = Date.parse(time)
      ;({ send } = server.join(server.shop))
    },
  }
}

test('an overdrawn bank account is a debt, where somebody has said what was in it', async () => {
  const { add, balances, get, post, send } = testBank()
  // ₹2,35,000 below nothing. The underscores group as in Indian amounts, with the paise last.
  const bank = await add({ openingBalancePaise: -2_35_000_00 })
  await add({ name: 'Drawer', type: 'CASH', openingBalancePaise: 18_600_00 })
  await add({ name: 'Card', type: 'CREDIT_CARD', openingBalancePaise: 7_400_00 })
  // Only a bank account may be overdrawn from the start; for a wallet one paisa below nothing is
  // too much.
  const below = { type: 'WALLET', name: 'App', openingBalancePaise: -1 }
  expect((await post('/bank-accounts', below)).status).toBe(400)
  const standing = async () => {
    const sheet = await get<BalanceSheet>('/accounting/reports/balance-sheet')
    const named = ({ lines }: Pick<BalanceSheet['assets'], 'lines'>, name: string) =>
      lines.find((line) => line.name === name)?.amountPaise
    return [
      named(sheet.assets, 'Cash and bank'),
      named(sheet.liabilities, 'Overdrafts and credit cards'),
      sheet.balanced,
    ]
  }
  // The drawer is all there is on one side. On the other, the overdraft of 2,35,000 and the 7,400
  // owed on the card make 2,42,400.
  expect(await standing()).toEqual([18_600_00, 2_42_400_00, true])
  const bankAccountId = await add({ name: 'ICICI' })
  const spent = { taxablePaise: 400_00, gstRateBps: 0, expenseDate: '2026-06-20' }
  await post('/finance/expenses', { ...spent, paymentSource: 'BANK', bankAccountId })
  // The new account had no opening balance, so its minus of 400 lowers the cash, 18,600 to 18,200,
  // and the debts stay as they were.
  expect(await standing()).toEqual([18_200_00, 2_42_400_00, true])
  // Another day takes no minus away.
  await send(`PATCH /bank-accounts/${bank}`, { openingBalanceDate: '2026-06-10' })
  // The patch sends a date without an amount, and the amount must survive with its sign.
  expect(await balances()).toMatchObject({ HDFC: -2_35_000 })
})

test('money lands in the account that it names, else where its kind does', async () => {
  const { add, balances, get, join, pay, post, shop, waitUntil } = testBank()
  await pay('UPI', 700_00)
  const cash = await add({ name: 'Drawer', type: 'CASH', openingBalancePaise: 2_000_00 })
  // While there is no bank account the 700 by UPI is shown with the drawer: 2,000 + 700.
  expect(await balances()).toEqual({ Drawer: 2_700, total: 2_700 })
  const hdfc = await add({ openingBalancePaise: 50_000_00 })
  const wallet = await add({ name: 'App', type: 'WALLET' })
  const card = await add({ name: 'Card', type: 'CREDIT_CARD', openingBalancePaise: 250_00 })
  await pay('CASH', 300_00)
  await pay('CARD', 40_00, { bankAccountId: wallet })
  // With a bank account the 700 moves there, and the drawer has 2,000 + 300. The card payment
  // named the wallet, so it went there. The total is 2,300 + 50,700 + 40 - 250.
  const before = { Drawer: 2_300, HDFC: 50_700, App: 40, Card: -250, total: 52_790 }
  expect(await balances()).toEqual(before)

  // Switched off, it keeps what it has, and the next one takes what comes later.
  waitUntil('2026-06-25T06:00:00Z')
  // Switched off a day before the next account is opened, so that the two don't overlap.
  await post(`/bank-accounts/${hdfc}/deactivate`)
  waitUntil('2026-06-26T06:00:00Z')
  const icici = await add({ name: 'ICICI', openingBalancePaise: 1_000_00 })
  // Only the opening 1,000 is new: 52,790 + 1,000. The account that is off still counts in the
  // total.
  expect(await balances()).toEqual({ ...before, ICICI: 1_000, total: 53_790 })
  // Names no account, so it goes to the bank account that is still on. Naming the one that is off
  // is refused with 409 below.
  await pay('UPI', 5_00)
  const named = { source: 'UPI', amountPaise: 1_00, bankAccountId: hdfc }
  expect(await post('/payments', named)).toMatchObject({ status: 409 })

  const moving = {
    fromBankAccountId: cash,
    toBankAccountId: icici,
    amountPaise: 300_00,
    transferredAt: '2026-06-26',
    idempotencyKey: 'first',
  }
  const moved = await post('/bank-accounts/transfers', moving)
  // The same key with the same body is the same transfer: it gets the first answer again, and the
  // balances further down show that the money moved once.
  expect((await post('/bank-accounts/transfers', moving)).data).toEqual(moved.data)
  // Each case changes one thing in the accepted transfer and sends its own name as the key. So
  // first repeats the used key with another amount, and bothSides repeats the whole transfer under
  // a new key. It is the 26th, which makes the 27th tomorrow.
  for (const [key, wrong] of Object.entries({
    same: { toBankAccountId: cash },
    off: { toBankAccountId: hdfc },
    tomorrow: { transferredAt: '2026-06-27' },
    never: { transferredAt: '2026-02-30' },
    first: { amountPaise: 30_00 },
    bothSides: {},
  })) {
    const { status } = await post('/bank-accounts/transfers', {
      ...moving,
      ...wrong,
      idempotencyKey: key,
    })
    // The key is compared too, so that a failure says which case it was.
    expect([key, status < 400]).toEqual([key, false])
  }
  // Paying off the card is a transfer to it: -250 + 250 leaves nothing owed.
  await post('/bank-accounts/transfers', {
    ...moving,
    idempotencyKey: 'card',
    amountPaise: 250_00,
    fromBankAccountId: icici,
    toBankAccountId: card,
  })
  // The drawer gave 300. The second bank account has 1,000 + 5 + 300 - 250 = 1,055. None of the
  // refused transfers left a trace.
  expect(await balances()).toEqual({
    ...before,
    Drawer: 2_000,
    Card: 0,
    ICICI: 1_055,
    total: 53_795,
  })

  // The limit cuts the rows and not the balances: the UPI payment of ₹5 is not listed, but the
  // closing 1,055 contains it.
  expect(await get(`/bank-accounts/${icici}/transactions?limit=2`)).toMatchObject({
    openingBalancePaise: 1_000_00,
    closingBalancePaise: 1_055_00,
    rows: [
      { description: 'Drawer → ICICI', inPaise: 300_00 },
      { description: 'ICICI → Card', outPaise: 250_00 },
    ],
  })
  // The sheet of the 20th knows the cash payment of 300 alone, neither the UPI money of that day
  // nor the transfer of the 26th.
  expect(await get<CashSheet>('/bank-accounts/cash-sheet?day=2026-06-20')).toMatchObject({
    openingPaise: 2_000_00,
    inPaise: 300_00,
    outPaise: 0,
    closingPaise: 2_300_00,
  })
  const { rows, balanced } = await get<TrialBalance>('/accounting/trial-balance')
  expect(balanced).toBe(true)
  // The books must come to the same sum as the account list, 53,795.
  expect(rows.find(({ code }) => code === '1110')?.debitPaise).toBe(53_795_00)

  // A cashier chooses where money goes, and does not see how much there is.
  const seen = (await join(shop, 'staff').send<List>('GET /bank-accounts')).data
  expect(seen.totals).toBeNull()
  // The cashier gets the names and ids that a payment needs, and balancePaise is left out
  // entirely, not sent as null.
  expect(seen.accounts[0]).toMatchObject({ id: cash, name: 'Drawer' })
  expect(seen.accounts[0]).not.toHaveProperty('balancePaise')
})

test('without a bank account UPI is not in the drawer, though it is counted with the cash', async () => {
  const { get, pay } = testBank()
  await pay('CASH', 800_00)
  await pay('UPI', 9_000_00)
  // The sheet is compared with the notes in the drawer, so the 9,000 by UPI must not appear,
  // neither in the sum nor as a row.
  expect(await get<CashSheet>('/bank-accounts/cash-sheet')).toMatchObject({
    openingPaise: 0,
    inPaise: 800_00,
    closingPaise: 800_00,
    rows: [{ inPaise: 800_00 }],
  })
})

test('what was counted is what there is, whatever had been sold before', async () => {
  const { add, balances, get, pay, post, waitUntil } = testBank()
  const before = await pay('UPI', 9_000_00)
  await pay('CASH', 800_00)
  waitUntil('2026-07-10T06:00:00Z')
  // Opened twenty days after the payments, so the 4,000 is taken to contain the earlier 9,000 by
  // UPI.
  const id = await add({ openingBalancePaise: 4_000_00, accountNumber: '50100012345678' })
  await pay('UPI', 100_00)
  // 4,000 + 100 in the bank. The total adds the 800 in cash, which has no account of its own here.
  expect(await balances()).toEqual({ HDFC: 4_100, total: 4_900 })
  // Nobody can add up what is in the balance that it opened with, and stands below it once more.
  expect(await get(`/bank-accounts/${id}/transactions`)).toMatchObject({
    openingBalancePaise: 4_000_00,
    closingBalancePaise: 4_100_00,
    rows: [{ inPaise: 100_00 }],
  })
  // Cancelled or written down later, the days before are still in what was counted.
  await post(`/payments/${before}/cancel`, { reason: 'Typed twice' })
  // The cancelled 9,000 was never added on top of the opening balance, so taking it off now would
  // count it twice.
  expect(await balances()).toEqual({ HDFC: 4_100, total: 4_900 })
  expect(
    await post('/bank-accounts', { name: 'X', type: 'BANK', accountNumber: '123' }),
  ).toMatchObject({ status: 400, error: 'An account number is 6 to 20 digits.' })
  expect(id).not.toBe('')
})

test('a drawer keeps what was counted in it when the first bank account is added', async () => {
  const { add, balances, get, pay, waitUntil } = testBank()
  // Older than both accounts, so it may turn up in neither.
  await pay('UPI', 9_000_00)
  waitUntil('2026-07-01T06:00:00Z')
  await add({ name: 'Drawer', type: 'CASH', openingBalancePaise: 5_000_00 })
  const drawer = () => get<CashSheet>('/bank-accounts/cash-sheet?day=2026-07-01')
  expect(await drawer()).toMatchObject({ openingPaise: 5_000_00, closingPaise: 5_000_00 })
  waitUntil('2026-07-09T06:00:00Z')
  // From now on UPI has a bank account to go to, which must not change what the drawer held
  // before.
  await add({ openingBalancePaise: 50_000_00 })
  expect(await balances()).toEqual({ Drawer: 5_000, HDFC: 50_000, total: 55_000 })
  // The same day asked again: the sheet of the 1st still closes with the 5,000 that were counted.
  expect(await drawer()).toMatchObject({ closingPaise: 5_000_00 })
})

test('a cheque is money when it clears; when it bounces its bill is owed again', async () => {
  const { add, balances, get, make, pay, post } = testBank()
  // Opens with nothing, so its balance is just what the cheques bring.
  await add({})
  const contactId = (await make('/contacts', { displayName: 'Kiran Patel' })).id
  const item = { name: 'Rice', sellingPricePaise: 500_00, defaultGstRateBps: 0, hsnCode: '1006' }
  const productId = (await make('/products', item)).id
  const lines = [{ productId, quantity: '1' }]
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-06-20T06:00:00Z', lines })
  await post(`/invoices/${bill.id}/issue`)
  const due = async () => (await get<Bill>(`/invoices/${bill.id}`)).balanceDuePaise
  const register = () => get<{ cheques: ChequeRecord[]; summary: object }>('/cheques?limit=100')

  const paid = await pay('CHEQUE', 500_00, { contactId, reference: '000123' })
  const allocations = [{ invoiceId: bill.id, amountPaise: 500_00 }]
  await post(`/payments/${paid}/allocate`, { allocations })
  // The bill counts as paid at once, but the 500 is not in the bank while the cheque waits.
  expect([await due(), (await balances())['total']]).toEqual([0, 0])
  expect((await register()).cheques).toMatchObject([
    { chequeNumber: '000123', partyName: 'Kiran Patel', status: 'PENDING', paymentId: paid },
  ])
  // Given back before the bank has paid it, there would be no way to say that it bounced.
  const back = { amountPaise: 100_00, reason: 'Too much' }
  expect(await post(`/payments/${paid}/refund`, back)).toMatchObject({
    details: { code: 'CHEQUE_WAITS' },
  })
  // The bounce names the bills that it reopens, so that the owner knows whom to ask again.
  expect((await post(`/cheques/${paid}/bounce`, { reason: 'No funds' })).data).toMatchObject({
    reversedPaise: 500_00,
    reopenedInvoiceIds: [bill.id],
  })
  expect(await due()).toBe(500_00)
  // Bounced is final: such a cheque cannot clear afterwards.
  expect(await post(`/cheques/${paid}/clear`)).toMatchObject({ status: 409 })

  // One that was only written down becomes a receipt, once.
  const written = { direction: 'INBOUND', chequeDate: '2026-06-21', amountPaise: 60_00 }
  // Writes a cheque of ₹60 into the register, without a payment behind it.
  const write = (chequeNumber: string) =>
    post<ChequeRecord>('/cheques', { ...written, chequeNumber, partyName: 'Asha' })
  const { id } = (await write('77')).data
  // The same cheque written down twice would be paid in twice.
  expect(await write('77')).toMatchObject({ status: 409 })
  const uncleared = async () =>
    (await get<{ accounts: BankAccount[] }>('/bank-accounts')).accounts[0]?.unclearedInPaise
  // The first account on the list shows what is still on its way to it.
  expect(await uncleared()).toBe(60_00)
  await post(`/cheques/${id}/clear`)
  expect(await uncleared()).toBe(0)
  await write('78')
  // Of the bill's ₹65 the customer has kept back ₹5 of tax.
  const cleared = await pay('CHEQUE', 65_00, { reference: '78', tdsPaise: 5_00 })
  await post(`/cheques/${cleared}/clear`)
  // 60 from cheque 77 and 60 from 78. The tax that was kept back never reaches the bank.
  expect((await balances())['HDFC']).toBe(120)
  // Once the bank has paid, the refund that was refused for a waiting cheque goes through.
  expect((await post(`/payments/${cleared}/refund`, { ...back, amountPaise: 1_00 })).status).toBe(
    200,
  )
  // Cheque 78 counts once although it was both written down and received, and at its 60, not at
  // 65.
  expect((await register()).summary).toEqual({
    BOUNCED: { count: 1, amountPaise: 500_00 },
    CLEARED: { count: 2, amountPaise: 120_00 },
  })

  // One cheque for two bills has a receipt for each, and waits once.
  await write('79')
  for (const paise of [40_00, 20_00]) await pay('CHEQUE', paise, { reference: '79' })
  // 40 + 20 are the written 60. Counted separately it would be 120.
  expect(await uncleared()).toBe(60_00)
})

test('a cheque on account names the bills that it leaves unpaid when it bounces', async () => {
  const { make, pay, post } = testBank()
  const contactId = (await make('/contacts', { displayName: 'Kiran Patel' })).id
  const line = { description: 'Rice', hsnCode: '1006', quantity: '1', gstRateBps: 0 }
  const bill = async (unitPricePaise: number) => {
    const lines = [{ ...line, unitPricePaise }]
    const { id } = await make('/invoices', {
      contactId,
      invoiceDate: '2026-06-20T06:00:00Z',
      lines,
    })
    await post(`/invoices/${id}/issue`)
    return id
  }
  // Made one after the other; the cheque of 1,300 covers both, 900 + 400.
  const bills = [await bill(900_00), await bill(400_00)]
  // Never allocated by a request, unlike in the test of the single bill above.
  const paid = await pay('CHEQUE', 1_300_00, { contactId, reference: '000123' })
  const { data } = await post<{ reopenedInvoiceIds: string[] }>(`/cheques/${paid}/bounce`, {
    reason: 'No funds',
  })
  // As sets, since the order of the reopened bills doesn't matter.
  expect(new Set(data.reopenedInvoiceIds)).toEqual(new Set(bills))
})

test('a cheque that was written down and stands under Expenses is no payment that is missing', async () => {
  const { get, make, post } = testBank()
  // Each cheque is cleared at once, so that it stands as money which has left.
  const write = async (chequeNumber: string, partyName: string, rupees: number, day: string) => {
    const written = { direction: 'OUTBOUND', chequeNumber, partyName, amountPaise: rupees * 100 }
    const { id } = await make('/cheques', { ...written, chequeDate: `2026-06-${day}` })
    await post(`/cheques/${id}/clear`)
  }
  const spend = (vendorName: string | undefined, rupees: number, day: string) =>
    make('/finance/expenses', {
      taxablePaise: rupees * 100,
      gstRateBps: 0,
      category: 'Rent',
      vendorName,
      expenseDate: `2026-06-${day}`,
      paymentSource: 'CHEQUE',
    })
  // Expense without a vendor, same amount, 15 days earlier: it is taken for this cheque.
  await write('1', 'Landlord', 9000, '20')
  await spend(undefined, 9000, '05')
  // The name fits apart from its capital, but 16 days lie between them, one too many.
  await write('2', 'Godown', 8000, '20')
  await spend('godown', 8000, '04')
  // Same day and amount, but the expense names somebody else.
  await write('3', 'Mill', 7000, '20')
  await spend('Landlord', 7000, '20')
  // Four equal cheques and one expense: it accounts for one of them and three stay missing.
  for (const number of ['4', '5', '6', '7']) await write(number, 'Wages', 600, '20')
  await spend(undefined, 600, '19')
  const { cheques } = await get<{ cheques: ChequeRecord[] }>('/cheques')
  // A cheque without a paymentId is one that nothing in the shop explains yet.
  const missing = cheques.filter(({ paymentId }) => !paymentId).map((one) => one.partyName)
  // The newest first.
  expect(missing).toEqual(['Wages', 'Wages', 'Wages', 'Mill', 'Godown'])
})

test('a cheque that was only written down pays what its customer owes, unless two are called so', async () => {
  const { get, make, post } = testBank()
  const meera = { displayName: 'Meera Textiles', openingBalancePaise: 60_000_00 }
  const { id } = await make('/contacts', meera)
  // Writes a cheque down, clears it and tells what the customer owes after that.
  const clear = async (chequeNumber: string, partyName: string, amountPaise = 22_000_00) => {
    const direction = 'INBOUND'
    const written = { direction, chequeNumber, partyName, amountPaise }
    const cheque = await make('/cheques', { ...written, chequeDate: '2026-06-21' })
    await post(`/cheques/${cheque.id}/clear`)
    const { items } = await get<ShopDues>('/billing-reports/dues')
    return items.find(({ contactId }) => contactId === id)?.owedPaise
  }
  // 60,000 - 22,000, found by a name that differs only in a capital letter.
  expect(await clear('301', 'Meera textiles')).toBe(38_000_00)
  // Somebody had recorded its money, without its number or with more than that.
  const recorded = { source: 'CHEQUE', amountPaise: 22_000_00, contactId: id }
  await make('/payments', recorded)
  // The recorded payment brings 38,000 down to 16,000. The cheque is taken for that same money and
  // lowers nothing more.
  expect(await clear('303', 'Meera Textiles')).toBe(16_000_00)
  await make('/payments', { ...recorded, amountPaise: 6_000_00, reference: 'Chq 304' })
  // Here the number stands within a longer reference. The 6,000 counts once: 16,000 to 10,000.
  expect(await clear('304', 'Meera Textiles', 6_000_00)).toBe(10_000_00)
  await make('/contacts', { displayName: 'Meera Textiles', phone: '9825012345' })
  // Two customers now bear the name, so nobody can tell whose cheque it is, and the debt stays at
  // 10,000.
  expect(await clear('302', 'Meera Textiles')).toBe(10_000_00)
})

test.each([
  ['its number', 'CHQ DEP 304'],
  ['its customer', 'CLG MEERA TEXTILES'],
])('a cheque whose bank line names %s is paid once', async (_, narration) => {
  const { add, balances, get, make, post, shop } = testBank()
  const partyName = 'Meera Textiles'
  const party = { displayName: partyName, openingBalancePaise: 60_000_00 }
  const { id: contactId } = await make('/contacts', party)
  const accountId = await add({})
  const written = { direction: 'INBOUND', chequeNumber: '304', chequeDate: '2026-06-15', partyName }
  const cheque = await make('/cheques', { ...written, amountPaise: 22_000_00 })
  // Put straight among the shop's statement rows, which spares the test an import.
  const { id } = statementRows(shop).add({
    accountId,
    narration,
    creditPaise: 22_000_00,
    debitPaise: 0,
    balancePaise: null,
    txnDate: '2026-06-18',
    reference: null,
    order: 1,
    isIgnored: false,
    matched: [],
  })
  const path = `/bank-accounts/${accountId}/reconciliation/lines/${id}/post`
  // Posting the line as a receipt brings in the money, and it must also settle the cheque that was
  // written down.
  await make(path, { kind: 'receipt', contactId })
  // The line has cleared it already; clearing it by hand would bring in the 22,000 again.
  expect((await post(`/cheques/${cheque.id}/clear`)).status).toBe(409)
  const { cheques } = await get<{ cheques: ChequeRecord[] }>('/cheques')
  expect(cheques).toMatchObject([{ chequeNumber: '304', status: 'CLEARED', partyName }])
  const { items } = await get<ShopDues>('/billing-reports/dues')
  // 60,000 - 22,000, taken off once.
  expect(items.map(({ owedPaise }) => owedPaise)).toEqual([38_000_00])
  expect(await balances()).toMatchObject({ HDFC: 22_000 })
})

test('a cheque of a year that was closed since bounces today, and that year stays as it was', async () => {
  const { balances, get, make, pay, post, waitUntil } = testBank()
  const contactId = (await make('/contacts', { displayName: 'Kiran Patel' })).id
  const item = { name: 'Rice', sellingPricePaise: 500_00, defaultGstRateBps: 0, hsnCode: '1006' }
  const lines = [{ productId: (await make('/products', item)).id, quantity: '1' }]
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-06-20T06:00:00Z', lines })
  await post(`/invoices/${bill.id}/issue`)
  // Dated in the next financial year, so it is still waiting when the year of its bill is closed.
  const id = await pay('CHEQUE', 500_00, { contactId, reference: '9', chequeDate: '2027-07-15' })
  await post(`/payments/${id}/allocate`, {
    allocations: [{ invoiceId: bill.id, amountPaise: 500_00 }],
  })
  waitUntil('2027-04-02T06:00:00Z')
  expect((await post('/financial-year/close', { label: '2026-27' })).status).toBe(200)
  const march = () => get<TrialBalance>('/accounting/trial-balance?asOf=2027-03-31')
  // Taken after the closing, because the closing itself may change the figures.
  const closed = await march()

  // The day after the date on the cheque, well into the new year.
  waitUntil('2027-07-16T06:00:00Z')
  expect((await post(`/cheques/${id}/bounce`, { reason: 'No funds' })).data).toMatchObject({
    status: 'BOUNCED',
    reversedPaise: 500_00,
    reopenedInvoiceIds: [bill.id],
  })
  expect((await get<Bill>(`/invoices/${bill.id}`)).balanceDuePaise).toBe(500_00)
  expect((await balances())['total']).toBe(0)
  // The bounce is booked on its own day. Booked back on the day of the receipt, it would change a
  // year that is closed.
  expect(await march()).toEqual(closed)
})

test('a cheque given to a supplier is in the register once, and its bill is owed again when it bounces', async () => {
  const { add, balances, get, make, post } = testBank()
  await add({ openingBalancePaise: 9_000_00 })
  const bill = await make('/purchases/bills', {
    vendorName: 'Mill',
    billDate: '2026-06-20',
    lines: [{ description: 'Flour', quantity: '1', unitCostPaise: 4_000_00, gstRateBps: 0 }],
  })
  const owed = async () =>
    (await get<{ payablePaise: number }>(`/purchases/bills/${bill.id}`)).payablePaise
  // Written down without a name. The register shows Mill later, which it can only have from the
  // payment.
  await post('/cheques', {
    direction: 'OUTBOUND',
    chequeNumber: '000981',
    amountPaise: 3_900_00,
    chequeDate: '2026-06-20',
  })
  // Of the 4,000 the shop keeps 100 as tax, so the cheque is for 3,900 and matches the one written
  // down.
  const paid = { amountPaise: 4_000_00, tdsPaise: 100_00, tdsSection: '194C' }
  await post(`/purchases/bills/${bill.id}/payments`, {
    ...paid,
    mode: 'CHEQUE',
    reference: '000981',
  })
  const register = async () => (await get<{ cheques: ChequeRecord[] }>('/cheques')).cheques
  const [cheque, ...others] = await register()
  expect(cheque).toMatchObject({
    direction: 'OUTBOUND',
    status: 'PENDING',
    amountPaise: 3_900_00,
    partyName: 'Mill',
  })
  // A cheque that was given lowers the account at once, 9,000 - 3,900, though it is still pending.
  // One that was received waits until it clears.
  expect([others, await owed(), (await balances())['HDFC']]).toEqual([[], 0, 5_100])
  await post(`/cheques/${cheque!.id}/bounce`, { reason: 'Signature differs' })
  expect((await register())[0]).toMatchObject({
    status: 'BOUNCED',
    bounceReason: 'Signature differs',
  })
  // The bill is owed in full again, with the 100 of tax, while the bank gets back just the 3,900.
  expect([await owed(), (await balances())['HDFC']]).toEqual([4_000_00, 9_000])

  // The bank had paid this one before anybody wrote down what it was for.
  const written = { direction: 'OUTBOUND', chequeNumber: '000982', chequeDate: '2026-06-20' }
  const { data } = await post<ChequeRecord>('/cheques', { ...written, amountPaise: 500_00 })
  await post(`/cheques/${data.id}/clear`)
  const second = { amountPaise: 500_00, mode: 'CHEQUE', reference: '000982' }
  // The payment joins the cheque that has cleared. A third row in the register would mean that it
  // was counted anew.
  await post(`/purchases/bills/${bill.id}/payments`, second)
  expect((await register()).map(({ status }) => status)).toEqual(['CLEARED', 'BOUNCED'])
})

test('cheques that are called alike and have no number bounce one by one, each with all that it paid', async () => {
  const { clock, get, make, post, shop } = testBank()
  const mill = (await make('/contacts', { displayName: 'Mill', type: 'VENDOR' })).id
  const billed = (unitCostPaise: number) =>
    make('/purchases/bills', {
      vendorName: 'Mill',
      contactId: mill,
      billDate: '2026-06-20',
      lines: [{ description: 'Flour', quantity: '1', unitCostPaise, gstRateBps: 0 }],
    })
  const cheque = { mode: 'CHEQUE', reference: 'PDC' }
  // Moves the clock on by a minute after each payment, so that no two share a time. The session
  // stays the same, as the step is so short.
  const pay = async (path: string, amountPaise: number, more = {}) => {
    expect((await post(path, { ...cheque, ...more, amountPaise })).error).toBeUndefined()
    clock.now += 60_000
  }
  // Written down first, and the bank has paid it: that is one of them.
  const written = { direction: 'OUTBOUND', chequeNumber: 'PDC', chequeDate: '2026-06-20' }
  const { data: paid } = await post<ChequeRecord>('/cheques', { ...written, amountPaise: 4_250_00 })
  await post(`/cheques/${paid.id}/clear`)
  const first = await billed(8_500_00)
  // Two payments alike in number, amount and bill: just their time tells them apart.
  await pay(`/purchases/bills/${first.id}/payments`, 4_250_00)
  await pay(`/purchases/bills/${first.id}/payments`, 4_250_00)
  const others = [await billed(2_500_00), await billed(3_500_00)]
  // One cheque of 6,000 spread over two bills, 2,500 + 3,500.
  await pay(`/purchases/suppliers/${mill}/payments`, 6_000_00, { onBills: true })
  const register = async () => (await get<{ cheques: ChequeRecord[] }>('/cheques')).cheques
  const given = await register()
  // Three cheques for four parts. The one written down and cleared stands for one of the 4,250s
  // and adds no row.
  expect(given.map(({ amountPaise, status }) => [amountPaise / 100, status])).toEqual([
    [6_000, 'PENDING'],
    [4_250, 'PENDING'],
    [4_250, 'CLEARED'],
  ])
  // Those of earlier versions don't say which press they are of.
  const paidOut = supplierPayments(shop)
  // Takes pressId off every payment. The register has to put the parts of the 6,000 together
  // without it, and come out exactly as before.
  for (const { pressId: _, ...older } of paidOut.list()) paidOut.replace(older.id, older)
  expect(await register()).toEqual(given)

  const owed = async () => {
    const asked = [first, ...others].map(({ id }) =>
      get<{ payablePaise: number }>(`/purchases/bills/${id}`),
    )
    return (await Promise.all(asked)).map(({ payablePaise }) => payablePaise)
  }
  await post(`/cheques/${given[1]!.id}/bounce`, { reason: 'Signature differs' })
  // One of the two 4,250s has bounced, so half of the first bill is open. The other half and the
  // other bills stay paid.
  expect(await owed()).toEqual([4_250_00, 0, 0])
  await post(`/cheques/${given[0]!.id}/bounce`, { reason: 'Signature differs' })
  // This cheque had paid two bills, and both are owed again in full.
  expect(await owed()).toEqual([4_250_00, 2_500_00, 3_500_00])
})

// In turn: 2% of the 1,00,000 before GST is 2,000. With 18% GST inside, 1,18,000 / 1.18 gives the
// same base, and 10% of it is 10,000. With nothing known about GST the 5% is taken of all
// 1,18,000, which is 5,900. In the last one the typed 1,000.50 stands, even against a base of
// 1,000, and the quote only warns.
test.each([
  ['rateBps=200&section=194C&billTaxablePaise=10000000&billTotalPaise=11800000', 2_000_00, []],
  ['rateBps=1000&section=194J&gstRateBps=1800', 10_000_00, []],
  ['rateBps=500&section=194J', 5_900_00, ['RATE_UNUSUAL']],
  [
    'rateBps=0&section=194C&basePaise=100000&typedTdsPaise=100050',
    1_000_50,
    ['SMALL_194C', 'NOT_WHOLE_RUPEE', 'MORE_THAN_BASE'],
  ],
])('TDS on ₹1,18,000 with %s', async (query, tdsPaise, codes) => {
  const { get } = testBank()
  const quote = await get<TdsQuote>(`/tds/quote?grossPaise=11800000&${query}`)
  expect(quote).toMatchObject({ tdsPaise, netPaise: 1_18_000_00 - tdsPaise })
  // The order of the warnings counts, and a quote that should have none must send an empty list,
  // as undefined would fail.
  expect(quote.warnings?.map(({ code }) => code)).toEqual(codes)
})
