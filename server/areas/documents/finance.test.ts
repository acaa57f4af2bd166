import { expect, test } from 'vitest'
import type { ClosePreview } from '#/books/accounting/client'
import type {
  CategoryTotal,
  Expense,
  ExpenseSummary,
  OtherIncome,
} from '#/documents/purchases/expenses/client'
import type { GstFlag } from '#/tax/returns/client'
import { balancesAt } from '../../core/books/books'
import { creditOf } from '../../core/expenses/credit'
import { expenses } from '../../core/expenses/entries'
import { gstr1Of } from '../../core/returns/gstr1'
import { gstr3bOf } from '../../core/returns/gstr3b'
import { testShop } from '../../demo/testShop'

const DAY = '2026-11-14'

function openShop() {
  const server = testShop('kirana', `${DAY}T06:00:00Z`)
  const { send, shop } = server
  const spend = (rupees: number, more: object = {}) =>
    send<Expense>('POST /finance/expenses', {
      taxablePaise: rupees * 100,
      gstRateBps: 0,
      expenseDate: `${DAY}T00:00:00.000Z`,
      paymentSource: 'UPI',
      ...more,
    })
  const balances = () =>
    Object.fromEntries(
      balancesAt(shop, '2026-12-31')
        .filter(({ paise }) => paise !== 0)
        .map(({ account, paise }) => [account, paise]),
    )
  return { ...server, spend, balances }
}

test('₹649 with 18 % inside is 550 and 99, and cancelled the money is back', async () => {
  const { spend, balances, make, send } = openShop()
  const GSTIN = '24AAACC4175D1Z4'
  const net = { displayName: 'Fast Net', type: 'VENDOR' }
  const { id: deletedId } = await make('/contacts', net)
  await send(`DELETE /contacts/${deletedId}`)
  await make('/contacts', { ...net, gstin: GSTIN })
  const bill = { gstRateBps: 1800, category: 'Phone & internet' }
  const { data } = await spend(550, { ...bill, vendorName: ' fast net' })
  expect(data).toMatchObject({ totalPaise: 649_00, inputGstPaise: 99_00, vendorGstin: GSTIN })
  expect(balances()).toEqual({ money: -649_00, inputGst: 99_00, expenses: 550_00 })

  const path = `/finance/expenses/${data.id}`
  const changed = await send<Expense>(`PATCH ${path}`, { vendorName: null, category: null })
  expect(changed.data).toMatchObject({ vendorName: null, category: null, totalPaise: 649_00 })
  expect(balances()).toEqual({ money: -649_00, expenses: 649_00 })
  // Money of an account that nobody has would be in none.
  expect((await send(`PATCH ${path}`, { bankAccountId: 'gone' })).status).toBe(404)

  const reason = { reason: 'Entered twice' }
  for (const time of [1, 2])
    expect([time, (await send(`POST ${path}/void`, reason)).status]).toEqual([time, 200])
  expect(balances()).toEqual({})
  expect((await send(`PATCH ${path}`, { taxablePaise: 1 })).status).toBe(409)
  const list = await send<{ items: object[]; summary: ExpenseSummary }>('GET /finance/expenses')
  expect(list.data).toMatchObject({ items: [], summary: { totalPaise: 0 } })
  const all = await send<{ items: Expense[]; summary: ExpenseSummary }>(
    'GET /finance/expenses?cancelled=true',
  )
  expect(all.data).toMatchObject({
    items: [{ totalPaise: 649_00, cancelReason: 'Entered twice' }],
    summary: { totalPaise: 0 },
  })
})

test.each([
  [{ category: 'Tea & snacks' }, '17(5)(b)(i)', 0],
  [{ category: 'Tea & snacks', itcDecision: 'ALLOW' }, null, 18_00],
  [{ category: 'Repairs' }, null, 18_00],
  [{ category: 'Repairs', itcDecision: 'BLOCK' }, 'owner', 0],
  [{ category: 'Repairs', vendorName: 'Somebody' }, null, 0],
])('the GST of %o: blocked by %s, %d paise claimed', async (what, clause, claimed) => {
  const { spend, make, send, balances } = openShop()
  await make('/contacts', { displayName: 'Known', type: 'VENDOR', gstin: '24AAACC4175D1Z4' })
  const { data } = await spend(100, { gstRateBps: 1800, vendorName: 'Known', ...what })
  expect(data.itcBlockedClause).toBe(clause)
  const list = await send<{ summary: ExpenseSummary }>('GET /finance/expenses')
  expect(list.data.summary).toMatchObject({ inputGstPaise: 18_00, itcClaimablePaise: claimed })
  expect(balances()['inputGst'] ?? 0).toBe(claimed)
})

test('meals and gifts are known in Hindi and Gujarati, but change no return that was filed', async () => {
  const { shop, make, join } = testShop('kirana', '2027-02-01T06:00:00Z')
  await make('/contacts', { displayName: 'Known', type: 'VENDOR', gstin: '24AAACC4175D1Z4' })
  const { send } = join(shop)
  const clauseOf = async (category: string) => {
    const spent = { taxablePaise: 200_00, gstRateBps: 500, expenseDate: '2027-01-31' }
    const paid = { ...spent, paymentSource: 'UPI', vendorName: 'Known', category }
    const { data } = await send<Expense>('POST /finance/expenses', paid)
    return data.itcBlockedClause
  }
  for (const [category, clause] of [
    ['चाय नाश्ता', '17(5)(b)(i)'],
    ['સ્ટાફનું જમવાનું', '17(5)(b)(i)'],
    ['स्टाफ का खाना', '17(5)(b)(i)'],
    ['ચા-નાસ્તો', '17(5)(b)(i)'],
    ['उपहार', '17(5)(h)'],
    ['दिवाली के तोहफ़े', '17(5)(h)'],
    ['खाने का तेल', null],
    ['खाना पकाने की गैस', null],
    ['જમવાનું બનાવવાનો ગેસ', null],
    ['चाय पत्ती', null],
    ['निजी बस', null],
    ['ચાદર', null],
  ] as const) {
    expect([category, await clauseOf(category)]).toEqual([category, clause])
  }
  const earlier = { ...expenses(shop).list()[0]!, createdAt: '2027-01-31T12:00:00.000Z' }
  expect(creditOf(shop, earlier).clause).toBeNull()
})

test.each([
  ['Drawings', true],
  ['personal', true],
  ['Home Expenses', true],
  ['Ghar kharch', true],
  ['घरखर्च', true],
  ['निजी ख़र्च', true],
  ['અંગત ઉપાડ', true],
  // Workers draw their wages, and guests get personal care.
  ['ઉપાડ', false],
  ['Personal care', false],
])('%j is what the owner takes home: %s, and then no cost', async (category, isTakenHome) => {
  const { spend, make, send, balances } = openShop()
  await make('/contacts', { displayName: 'Known', type: 'VENDOR', gstin: '24AAACC4175D1Z4' })
  const own = { category, gstRateBps: 1800, vendorName: 'Known', itcDecision: 'ALLOW' }
  const { data } = await spend(100, own)
  const taken = { money: -118_00, equity: 118_00 }
  const spent = { money: -118_00, expenses: 100_00, inputGst: 18_00 }
  expect(balances()).toEqual(isTakenHome ? taken : spent)
  // Put right, it is what it was for.
  await send(`PATCH /finance/expenses/${data.id}`, { category: 'Rent' })
  expect(balances()).toEqual(spent)
  await send(`PATCH /finance/expenses/${data.id}`, { category: 'Personal' })
  expect(balances()).toEqual(taken)
})

test.each([
  ['GST', true],
  ['GST tax', true],
  ['GST February', true],
  ['gst feb 2027', true],
  ['जीएसटी फ़रवरी', true],
  ['જીએસટી', true],
  ['GST ભર્યો', true],
  ['gst bhara', true],
  ['GST audit', false],
  ['GST return fee', false],
  ['GST late fee', false],
])('%j, where nobody is named, pays the government: %s', async (category, isTax) => {
  const { spend, send, balances } = openShop()
  const { data } = await spend(600, { category })
  const isCost = () => balances()['expenses'] === 600_00
  expect(isCost()).toBe(!isTax)
  // What a CA gets for the return is typed so, too.
  await send(`PATCH /finance/expenses/${data.id}`, { category, vendorName: 'CA Joshi' })
  expect(isCost()).toBe(true)
  await send(`PATCH /finance/expenses/${data.id}`, { vendorName: null })
  expect(isCost()).toBe(!isTax)
})

test.each([
  ['Machine bought', true],
  ['Van purchase', true],
  ['Fixed assets', true],
  ['मशीन ख़रीदी', true],
  ['ગાડી ખરીદી', true],
  ['Machine repairs', false],
  ['Van', false],
  // The shop deals in them.
  ['Laptop bought', false],
])('%j is a thing that the shop owns: %s', async (category, isOwned) => {
  const { make, send, shop, spend, balances } = openShop()
  await send(`PATCH /businesses/${shop.id}`, { tradeSections: ['general', 'electronics'] })
  await make('/contacts', { displayName: 'Works', type: 'VENDOR', gstin: '24AAACC4175D1Z4' })
  await spend(3_60_000, { category, gstRateBps: 1800, vendorName: 'Works' })
  const price = { [isOwned ? 'equipment' : 'expenses']: 3_60_000_00 }
  expect(balances()).toEqual({ money: -4_24_800_00, inputGst: 64_800_00, ...price })
})

test.each([
  ['Advance tax', 'P', true],
  ['इनकम टैक्स', 'P', true],
  ['આવકવેરો', 'H', true],
  ['Income tax return fee', 'P', false],
  ['Property tax', 'P', false],
  // A partnership pays its own.
  ['Advance tax', 'F', false],
])('%j of a shop whose PAN has a %s is the owner’s: %s', async (category, kind, isOwners) => {
  const { shop, spend, balances } = openShop()
  shop.records('business').change(shop.id, { gstin: `24AAA${kind}C1206D1ZM` })
  await spend(32_000, { category })
  expect(balances()).toEqual({ money: -32_000_00, [isOwners ? 'equity' : 'expenses']: 32_000_00 })
})

test('what the owner puts in is no income, until it is called otherwise', async () => {
  const { make, send, balances } = openShop()
  const income = { taxablePaise: 900_00, gstRateBps: 0, incomeDate: DAY, receiptSource: 'UPI' }
  for (const category of ['Own money', 'मालिक', 'મૂડી']) {
    const { id } = await make('/finance/other-income', { ...income, category })
    expect(balances()).toEqual({ money: 900_00, equity: -900_00 })
    await send(`PATCH /finance/other-income/${id}`, { taxablePaise: 800_00, category })
    expect(balances()).toEqual({ money: 800_00, equity: -800_00 })
    await send(`PATCH /finance/other-income/${id}`, { category: 'Scrap sale' })
    expect(balances()).toEqual({ money: 800_00, otherIncome: -800_00 })
    await send(`POST /finance/other-income/${id}/void`, { reason: 'Typed wrongly' })
  }
})

test('a loan is no income either where its category is typed later', async () => {
  const { make, send, balances } = openShop()
  const income = { taxablePaise: 48_000_00, gstRateBps: 0, incomeDate: DAY, receiptSource: 'UPI' }
  const { id } = await make('/finance/other-income', income)
  const change = async (category: string) =>
    (await send(`PATCH /finance/other-income/${id}`, { ...income, category })).error
  for (const category of ['Loan', 'लोन मिला', 'Cash withdrawal']) {
    expect(await change(category)).toContain('is no income.')
  }
  expect(await change('Interest')).toBeUndefined()
  expect(balances()).toEqual({ money: 48_000_00, otherIncome: -48_000_00 })
})

test('a supplier whose GSTIN comes later gives credit from the next correction on', async () => {
  const { spend, balances, make, send } = openShop()
  const { id: supplierId } = await make('/contacts', { displayName: 'Airtel', type: 'VENDOR' })
  const { data } = await spend(100, { gstRateBps: 1800, vendorName: 'Airtel' })
  expect(balances()).toEqual({ money: -118_00, expenses: 118_00 })
  await send(`PATCH /contacts/${supplierId}`, { gstin: '24AAACC4175D1Z4' })
  await send(`PATCH /finance/expenses/${data.id}`, { itcDecision: 'ALLOW' })
  expect(balances()).toEqual({ money: -118_00, expenses: 100_00, inputGst: 18_00 })
})

test('the fee of a marketplace that stands among the customers gives credit, and the return names it', async () => {
  const { spend, balances, make, send, phone } = openShop()
  const gstin = '24AAACC4175D1Z4'
  const bazaar = { displayName: 'Kurti Bazaar', stateCode: '24', gstin }
  const { id: contactId } = await make('/contacts', bazaar)
  const account = await make('/bank-accounts', { name: 'HDFC', type: 'BANK' })
  const kurti = { name: 'Kurti', hsnCode: '6204', defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', kurti)
  const lines = [{ productId, quantity: '1', unitPricePaise: 12_000_00 }]
  const { id: billId } = await make('/invoices', { contactId, lines })
  await make(`/invoices/${billId}/issue`, {})
  const warnings = async () => {
    const days = 'from=2026-11-01&to=2026-11-30'
    const path = `GET /billing-reports/close-period-preview?${days}` as const
    return (await send<{ warnings: string[] }>(path)).data.warnings
  }
  expect(await warnings()).toEqual([])

  const bankAccountId = account.id
  const money = { source: 'BANK', amountPaise: 12_600_00, contactId, bankAccountId }
  const { id } = await make('/payments', money)
  const allocations = [{ invoiceId: billId, amountPaise: 12_600_00 }]
  await send(`POST /payments/${id}/allocate`, { allocations })
  const fee = { gstRateBps: 1800, vendorName: 'Kurti Bazaar', paymentSource: 'BANK', bankAccountId }
  await spend(900, fee)
  expect(balances()).toMatchObject({ money: 11_538_00, expenses: 900_00, inputGst: 162_00 })
  expect(balances()).not.toHaveProperty('receivable')
  expect(await warnings()).toEqual([
    expect.stringMatching(/^Kurti Bazaar bought from you and charged you a fee\./),
  ])

  // Of two who are called so, nobody knows which one it was.
  await phone('phone-2')('POST /contacts', { displayName: 'Kurti Bazaar', stateCode: '27' })
  await spend(100, fee)
  expect(balances()).toMatchObject({ expenses: 1_018_00, inputGst: 162_00 })
})

test('tax on other income is owed, and stands in the returns', async () => {
  const { send, shop, balances } = openShop()
  const income = await send<OtherIncome>('POST /finance/other-income', {
    taxablePaise: 1000_00,
    gstRateBps: 1800,
    incomeDate: DAY,
    receiptSource: 'CASH',
    category: 'Commission',
  })
  expect(income.data).toMatchObject({ totalPaise: 1180_00, outputGstPaise: 180_00 })
  expect(balances()).toEqual({ money: 1180_00, otherIncome: -1000_00, gst: -180_00 })
  const november = { from: '2026-11-01', to: '2026-11-30' }
  expect(gstr3bOf(shop, november).outwardTaxableSupplies).toMatchObject({
    taxableAmountPaise: 1000_00,
    cgstPaise: 90_00,
    sgstPaise: 90_00,
  })
  expect(gstr1Of(shop, november).b2cs).toMatchObject([
    { rateBps: 1800, taxablePaise: 1000_00, interState: false },
  ])
})

test('a shop under composition earns without GST, which no return of its own would tell', async () => {
  const { send, shop, balances } = openShop()
  await send(`PATCH /businesses/${shop.id}`, { registrationType: 'composition' })
  const earn = (gstRateBps: number) =>
    send<OtherIncome>('POST /finance/other-income', {
      taxablePaise: 1000_00,
      gstRateBps,
      incomeDate: DAY,
      receiptSource: 'CASH',
      category: 'Commission',
    })
  expect((await earn(1800)).details).toMatchObject({ code: 'CHARGES_NO_GST' })
  const { data } = await earn(0)
  const corrected = await send(`PATCH /finance/other-income/${data.id}`, { gstRateBps: 1800 })
  expect(corrected.details).toMatchObject({ code: 'CHARGES_NO_GST' })
  expect(balances()).toEqual({ money: 1000_00, otherIncome: -1000_00 })
})

test('categories add up however they are written, and days to come are refused', async () => {
  const { spend, send } = openShop()
  await spend(100, { category: 'Rent' })
  await spend(50, { category: 'rents', paymentSource: 'CASH' })
  await spend(120, { category: 'Salaries', expenseDate: '2026-10-31' })
  const read = async (query: string) =>
    (await send<CategoryTotal[]>(`GET /finance/expenses/categories${query}`)).data
  expect(await read('')).toEqual([
    { category: 'rents', entryCount: 2, totalPaise: 150_00 },
    { category: 'Salaries', entryCount: 1, totalPaise: 120_00 },
  ])
  expect(await read('?from=2026-11-01&to=2026-11-30')).toHaveLength(1)
  // A phone that is some minutes ahead at midnight, and a wrong day.
  expect((await spend(1, { expenseDate: '2026-11-15' })).data.expenseDate).toBe(DAY)
  expect((await spend(1, { expenseDate: '2026-11-16' })).status).toBe(422)
})

test('lost credit is asked about until the supplier’s GSTIN is there, or the year is to be closed without it', async () => {
  const { spend, make, join, shop, clock } = openShop()
  const more = { gstRateBps: 1800, category: 'Internet', vendorName: 'Fast Net' }
  const { data: net } = await spend(1000, more)
  await spend(500, { ...more, vendorName: 'Shop on the corner' })
  const asked = async () => {
    const { data } = await join(shop).send<{ items: GstFlag[] }>('GET /gst-review/flags')
    return data.items.map(({ expense }) => [expense?.vendorName, expense?.inputGstPaise])
  }
  expect(await asked()).toEqual([
    ['Shop on the corner', 90_00],
    ['Fast Net', 180_00],
  ])
  await make('/contacts', { displayName: 'Fast Net', type: 'VENDOR', gstin: '24AAACC4175D1Z4' })
  await join(shop).send(`PATCH /finance/expenses/${net.id}`, { vendorName: 'Fast Net' })
  expect(await asked()).toEqual([['Shop on the corner', 90_00]])

  clock.now = Date.parse('2027-04-10T06:00:00Z')
  const { send } = join(shop)
  const year = { label: '2026-27' }
  expect((await send('POST /financial-year/close', year)).status).toBe(409)
  const preview = await send<ClosePreview>('GET /financial-year/close-preview?label=2026-27')
  const [{ reasonCode, count } = {}] = preview.data.blockers[0]?.byReason ?? []
  expect(count).toBe(1)
  const seen = await send('POST /gst-review/flags/acknowledge-reason', { reasonCode })
  expect(seen.data).toEqual({ count: 1 })
  expect((await send('POST /financial-year/close', year)).status).toBe(200)
})
