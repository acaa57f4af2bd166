/*
 * Sets up small shops on a test server and types expenses and incomes into them, to check when
 * such an entry is recognised as paying a debt. A first request that leaves the matter open brings
 * back a question as its error. A second one with paysDebt true or false settles the debt, keeps a
 * plain entry, or is refused with a reason. Each test then reads balances, profit and drawers
 * again, since money that pays a debt must move those balances without counting as a cost or an
 * income twice. Helpers talk in rupees and convert to the paise of the API.
 */
import { expect, test } from 'vitest'
import type { SupplierStatement } from '#/documents/purchases/suppliers/client'
import type { ProfitLoss } from '#/books/accounting/client'
import type { EntryPage, Expense } from '#/documents/purchases/expenses/client'
import type { SalesOrder } from '#/documents/orders/client'
import type { EmptiesSummary } from '#/desks/empties/rules/move'
import type { MandiFarmer } from '#/desks/mandi/types/pattis'
import type { StorageLot } from '#/desks/mandi/storage/rules/lot'
import type { AdvanceSheet, LrToPaySheet } from '#/desks/transport/fleet/records'
import type { LoanSchedule } from '#/books/loans/client'
import type { Reconciliation } from '#/books/banking/client'
import { formatPaise } from '#/billing/units'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import { balancesAt } from '../../core/books/books'
import { expenses } from '../../core/expenses/entries'
import { owedInAllBy, paidAhead } from '../../core/figures/owedInAll'
import { payments } from '../../core/payments/payments'
import { supplierPayments } from '../../core/purchases/payments'
import { posStaff } from '../../core/team/posStaff'
import { chooseAccess } from '../../frame/access'
import type { Trade } from '../../demo/trades'
import { testShop } from '../../demo/testShop'
import { statementOf } from '../../demo/testStatement'
import { transporter } from '../../demo/testTransporter'
import { testYard, YARD_DAY } from '../../demo/testYard'

/**
 * The clock of the shops that openShop makes starts on this day, and bills and entries carry it
 * unless a test overrides it. Entries with the day before, such as '2026-11-13', are therefore
 * backdated on purpose, to show that cash of an earlier day leaves the open drawer alone.
 */
const DAY = '2026-11-14'

/**
 * What a saved entry tells about where it went: paidTo comes back from an expense that paid
 * somebody, paidBy from an income that settled something. Both are absent when the entry stayed a
 * plain cost or income.
 */
type Answer = { paidTo?: string; paidBy?: string; category?: string }

/**
 * Opens a shop with one supplier already on its list and spreads that supplier's helpers over the
 * server's own. So a bare buy, due, statement, contactId or pay in a test means this first
 * supplier, while supplier(...) adds another with a separate set of the same helpers.
 */
async function openShop(trade: Trade = 'kirana', time = '06:00') {
  const server = testShop(trade, `${DAY}T${time}Z`)
  const { send, make } = server
  // The extra facts are spread after type, so a test can turn the supplier into one who also buys
  // by passing type 'BOTH', or add a phone and an address to tell namesakes apart.
  const supplier = async (displayName: string, facts: object = {}) => {
    const { id: contactId } = await make('/contacts', { displayName, type: 'VENDOR', ...facts })
    // Enters a purchase bill with one line of quantity 1, so the unit cost is the whole sum before
    // tax. Fields of the bill go in through more, which stands before lines and so cannot replace
    // them; fields of the line, such as a GST rate, go in through the third argument.
    const buy = (rupees: number, more: object = {}, line: object = {}) =>
      make('/purchases/bills', {
        vendorName: displayName,
        contactId,
        billDate: DAY,
        ...more,
        lines: [
          {
            description: 'Rice',
            quantity: '1',
            unitCostPaise: rupees * 100,
            gstRateBps: 0,
            ...line,
          },
        ],
      })
    const statement = async () =>
      (await send<SupplierStatement>(`GET /purchases/suppliers/${contactId}/statement`)).data
    // Gives what is still payable on each bill in rupees, in the order of the statement, which the
    // expectations show to be the newest bill first. After bills of 18,400, 26,750 and 9,300 the
    // list starts with 9,300, so a payment of the oldest shows at its end.
    const due = async () => (await statement()).bills.map(({ payablePaise }) => payablePaise / 100)
    return { contactId, buy, statement, due }
  }
  const kaveri = await supplier('Kaveri Traders')
  // Pays from the supplier's own page, not through an expense. It returns the whole answer, so
  // that a test can read the status or the error of a refused payment as well as its data.
  const pay = (rupees: number, more: object = {}) =>
    send(`POST /purchases/suppliers/${kaveri.contactId}/payments`, {
      amountPaise: rupees * 100,
      mode: 'BANK',
      onBills: true,
      ...more,
    })
  // Profit of the whole shop in rupees. Tests read it before and after a step and compare the
  // difference, because the bills and costs entered earlier in the same test are in the figure
  // too.
  const profit = async () =>
    (await send<ProfitLoss>('GET /accounting/reports/profit-loss')).data.netProfitPaise / 100
  return { ...server, ...kaveri, supplier, pay, profit, spend: spender(send) }
}

/**
 * Builds the body of an expense, by default without tax and paid from the bank. Rounding is needed
 * because some callers pass paise divided by 100, and multiplying such a fraction back need not
 * give a whole number. Since more is spread last, it can replace the day, the source or the tax
 * rate.
 */
const expense = (rupees: number, vendorName: string | null, more: object = {}) => ({
  taxablePaise: Math.round(rupees * 100),
  gstRateBps: 0,
  expenseDate: DAY,
  paymentSource: 'BANK',
  vendorName,
  ...more,
})

/** What somebody is told who types an expense: the question, the refusal, whom it has paid, or "cost". */
const spender =
  (send: ReturnType<typeof testShop>['send']) =>
  async (
    rupees: number,
    vendorName: string | null,
    category: string | null = null,
    paysDebt: boolean | null = null,
    more: object = {},
  ): Promise<string> => {
    // The three values of paysDebt differ from leaving it out. With null the server may ask, true
    // says yes and false says no. A sender that omits it is asked nothing, which a test imitates
    // by passing paysDebt: undefined in more; this works because more is spread after the
    // argument.
    const body = expense(rupees, vendorName, { category, paysDebt, ...more })
    const { data, error } = await send<Answer>('POST /finance/expenses', body)
    // A question arrives in the same field as a refusal, so the error is read first. One string
    // then tells all outcomes apart: the text of a question or refusal, the name of whoever was
    // paid, or 'cost' when it was saved as a plain expense.
    return error ?? data.paidTo ?? 'cost'
  }

/** The same of money that came in. */
const earner =
  (send: ReturnType<typeof testShop>['send']) =>
  async (
    rupees: number,
    category: string | null,
    payerName: string,
    paysDebt: boolean | null = null,
    more: object = {},
  ): Promise<string> => {
    const came = { category, payerName, taxablePaise: rupees * 100, gstRateBps: 0, paysDebt }
    // Incomes are cash by default while expenses come from the bank, so an income typed with this
    // helper touches an open drawer unless the test names another source.
    const sent = { ...came, incomeDate: DAY, receiptSource: 'CASH', ...more }
    const { data, error } = await send<Answer>('POST /finance/other-income', sent)
    // As with expenses, the error comes first because a question is sent as one. Without an error,
    // the name means that a debt or an advance was booked, and 'income' that the money counts as
    // earned.
    return error ?? data.paidBy ?? 'income'
  }

test('who is owed money is asked about, whatever the category, and “Yes” pays the oldest bills', async () => {
  const { buy, due, profit, spend, supplier, shop, join } = await openShop()
  for (const rupees of [18_400, 26_750, 9_300]) await buy(rupees)
  // Read after the bills are entered, so their cost is already in the figure. Paying them later
  // must then leave profit where it is.
  const before = await profit()
  const asked = 'Kaveri Traders is owed ₹54,450.00. Does this pay it?'
  // The three bills add up to 54,450, and the same question has to come for no category and for
  // three unrelated ones. The name is typed in small letters with a space at its end, so the match
  // cannot depend on exact spelling. Nothing is saved while the question stands open.
  for (const category of [null, 'Gas / LPG', 'Tent hire', 'Transport']) {
    expect(await spend(30_000, 'kaveri traders ', category)).toBe(asked)
  }
  // An older phone asks nobody, nor do the costs of a trip.
  expect(await spend(100, 'Kaveri Traders', 'Tea', null, { paysDebt: undefined })).toBe('cost')
  expect(await spend(100, 'Kaveri Traders', 'Diesel', null, { vehicleNo: 'GJ 1 AB 12' })).toBe(
    'cost',
  )
  expect(await spend(100, 'Somebody', 'Tea')).toBe('cost')
  // Sends the text of the question along with the yes. That lets the server notice when the answer
  // belongs to a question whose sums no longer hold, which the second call of this helper relies
  // on.
  const yes = () => spend(30_000, 'Kaveri Traders', 'Gas / LPG', true, { answers: asked })
  expect(await yes()).toBe('Kaveri Traders')
  // The 30,000 clears the oldest bill of 18,400 and puts the remaining 11,600 on the next, leaving
  // 15,150 of 26,750. Profit falls by 300 for the three plain costs of 100 above, and not by the
  // 30,000, whose cost came with the bills.
  expect([await due(), await profit()]).toEqual([[9_300, 15_150, 0], before - 300])
  // A colleague has paid them since the question: this would be another bill, and money ahead.
  expect(await yes()).toBe(
    'Kaveri Traders is owed ₹24,450.00. Does this pay it, and ₹5,550.00 ahead?',
  )

  // Its GST was on the bill, and on that alone.
  const claimed = () => balancesAt(shop, DAY).find(({ account }) => account === 'inputGst')
  const om = await supplier('Om Packaging', { gstin: '24AAACC1206D1ZM' })
  await om.buy(10_000, { vendorGstin: '24AAACC1206D1ZM' }, { gstRateBps: 1800 })
  const gst = { gstRateBps: 1800 }
  // A bill of 10,000 with 18% comes to 11,800, and so does the expense with the same rate. Once
  // the yes has settled it, the input tax must stand at 1,800; had the expense claimed its own tax
  // as well, it would be 3,600.
  expect(await spend(10_000, 'Om Packaging', 'Packaging', null, gst)).toContain('owed ₹11,800.00.')
  expect(await spend(10_000, 'Om Packaging', 'Packaging', true, gst)).toBe('Om Packaging')
  expect([await om.due(), claimed()?.paise]).toEqual([[0], 1_800_00])

  // Whoever pays types a name as it comes to them; “Yes” pays whom the question has named.
  for (const name of ['Kaveri', 'કાવેરી ટ્રેડર્સ', 'M/s. Kaveri Traders']) {
    expect(await spend(1_000, name, 'Tea')).toContain('Kaveri Traders is owed ₹24,450.00.')
  }
  // The yes comes with a short form of the name in another script and still reaches the supplier.
  // The 450 goes to the oldest bill with something open, which takes 15,150 down to 14,700.
  expect(await spend(450, 'કાવેરી', 'Tea', true)).toBe('Kaveri Traders')
  expect(await due()).toEqual([9_300, 14_700, 0])

  const meena = join(shop, 'staff')
  // Who may not pay them, or sees nobody's bills but their own, hears no sum.
  for (const access of [
    { boxes: ['finance.write'] },
    { boxes: ['finance.write', 'purchases.write'], recordScope: 'OWN' as const },
  ]) {
    chooseAccess(shop, meena.id, access)
    // A spender of her own is built on the staff member's send, because the shop's spend is bound
    // to the first sign-in and would go on asking with that one's rights. She gets a plain cost
    // and no question, so the answer does not give away that something is owed.
    expect(await spender(meena.send)(100, 'Kaveri Traders')).toBe('cost')
  }
})

test('“No” holds for the same name and category, and for no sum that pays a bill', async () => {
  const { buy, due, send, spend } = await openShop()
  await buy(24_450)
  // This first “No” is what later entries are measured against. The 910 after it has the same name
  // and category in other letters and passes without a question, though it is a little more than
  // the 840 that was refused.
  expect(await spend(840, 'Kaveri Traders', 'Milk', false)).toBe('cost')
  expect(await spend(910, 'kaveri traders', 'milk')).toBe('cost')
  for (const [rupees, category] of [
    // What was never asked about moves no limit.
    [1_700, 'Milk'],
    [840, 'Paneer'],
    [840, null],
  ] as const) {
    // The 1,700 is just over twice the 840 that was answered and under twice the 910 that slipped
    // through, so it tells whether the unasked entry has widened the range. The other two rows
    // keep the sum and change the category, which is enough to be asked again.
    expect(await spend(rupees, 'Kaveri Traders', category)).toContain('Does this pay it?')
  }
  // Both calls save a cost of 5,000 with a “No”, but one has no category and the other the
  // catch-all 'Other'. The next line shows that neither is remembered: the same sum under 'Other'
  // is asked about once more.
  for (const category of [null, 'Other']) await spend(5_000, 'Kaveri Traders', category, false)
  expect(await spend(5_000, 'Kaveri Traders', 'Other')).toContain('Does this pay it?')

  const ahead = 'Kaveri Traders is owed ₹24,450.00. Does this pay it, and ₹5,550.00 ahead?'
  expect(await spend(30_000, 'Kaveri Traders')).toBe(ahead)
  // Of the 30,000, 24,450 clears the bill and 5,550 stays with the supplier. The bill of 12,000
  // entered next takes that off by itself and asks for 6,450.
  expect(await spend(30_000, 'Kaveri Traders', null, true)).toBe('Kaveri Traders')
  await buy(12_000)
  expect(await due()).toEqual([6_450, 0])
  await buy(1_500)
  // With the new bill of 1,500 on top of 6,450, 7,950 is owed. An entry of exactly 1,500 matches
  // an open bill, and that outweighs the earlier “No” for milk. The 1,400 below matches none, so
  // the “No” still covers it.
  expect(await spend(1_500, 'Kaveri Traders', 'Milk')).toContain('is owed ₹7,950.00.')
  expect(await spend(1_400, 'Kaveri Traders', 'Milk')).toBe('cost')

  const { data } = await send<EntryPage<Expense, object>>('GET /finance/expenses')
  // Finding the entry by its sum works because only one expense of 840 was saved: the later
  // attempts with that sum were met with a question and left nothing behind.
  const first = data.items.find(({ totalPaise }) => totalPaise === 840_00)
  await send(`POST /finance/expenses/${first?.id}/void`, { reason: 'Never came' })
  // The “No” goes with the entry that carried it. Once that entry is void the question returns for
  // the same sum, although the unasked milk entries of 910 and 1,400 still stand.
  expect(await spend(840, 'Kaveri Traders', 'Milk')).toContain('Does this pay it?')
})

test('of two people with one name the one is meant whom the sum fits, or whom the question can name', async () => {
  const { make, send, supplier, buy, due, spend, profit, shop } = await openShop()
  const earn = earner(send)
  const name = 'Bharat Solanki'
  const billingAddress = { city: 'Khera' }
  // Customers of one name and one town, so that a phone number is what is left to tell them apart.
  // The opening balance is what each owes, without a bill behind it.
  const customer = (openingBalancePaise: number, phone: string) =>
    make('/contacts', { displayName: name, billingAddress, openingBalancePaise, phone })
  // The two calls are awaited in turn inside the array, which fixes who comes first. The first
  // owes 1,250 and has a phone, the second owes 2,700 and has none. A payment of 600 fits neither
  // balance exactly, and the question can still point at the one with the number.
  const [first, second] = [await customer(1_250_00, '9825011111'), await customer(2_700_00, '')]
  // Who owes nothing changes nothing.
  await customer(0, '9825022222')
  expect(await earn(600, null, name)).toBe(
    `${name}, 9825011111 owes you ₹1,250.00. Does this pay it?`,
  )
  // Many shops type one number for whoever tells none.
  await send(`PATCH /contacts/${second.id}`, { phone: '9825011111' })
  const before = await profit()
  // Now that both carry the same number, the question has no way to name one of them. It asks
  // about several people instead, and a plain yes is not enough to book the money: the next call
  // sends the user to the page of the right one. Only a “No” saves it, as income of 600.
  expect(await earn(600, 'Rent received', name)).toBe(
    `Several people are called ${name}. Did one of them pay this?`,
  )
  expect(await earn(600, 'Rent received', name, true)).toBe(
    `Record this on the page of the ${name} who paid. If it stands here already, cancel it here.`,
  )
  expect([await earn(600, 'Rent received', name, false), await profit()]).toEqual([
    'income',
    before + 600,
  ])
  // The sum equals what the second customer owes and exceeds what the first does, so it decides
  // between them. When that debt is gone a single debtor of the name is left, and the 600 that was
  // ambiguous above is asked about with the first one's 1,250.
  expect(await earn(2_700, null, name)).toContain('owes you ₹2,700.00. Does this pay it?')
  expect(await earn(2_700, null, name, true)).toContain(name)
  expect([first, second].map(({ id }) => owedInAllBy(shop, id))).toEqual([1_250_00, 0])
  expect(await earn(600, null, name)).toContain('owes you ₹1,250.00. Does this pay it?')

  // So with those who are paid.
  const other = await supplier('Kaveri Traders')
  await buy(5_000)
  await other.buy(6_300)
  const several = 'Several people are called Kaveri Traders. Does this pay one of them?'
  // The same on the paying side: 900 matches neither the bill of 5,000 nor that of 6,300. The yes
  // is turned away with a pointer to the supplier's page, while the “No” is saved and remembered
  // for the next 900 under the same category.
  expect(await spend(900, 'Kaveri Traders', 'Tea')).toBe(several)
  expect(await spend(900, 'Kaveri Traders', 'Tea', true)).toBe(
    'Record this on the page of the Kaveri Traders who was paid. If it stands here already, cancel it here.',
  )
  expect(await spend(900, 'Kaveri Traders', 'Tea', false)).toBe('cost')
  expect(await spend(900, 'Kaveri Traders', 'Tea')).toBe('cost')
  // An exact match of 6,300 picks the second supplier without help. After that only the first is
  // still owed, so the 5,000 below needs no choice either.
  expect(await spend(6_300, 'Kaveri Traders', null, true)).toBe('Kaveri Traders')
  expect([await due(), await other.due()]).toEqual([[5_000], [0]])
  expect(await spend(5_000, 'Kaveri Traders', null, true)).toBe('Kaveri Traders')
  // With both paid up, an advance could go to either and the question is about several people
  // again. Giving one of them an address is enough for the question to name that one by town.
  expect(await spend(900, 'Kaveri Traders', 'Advance')).toBe(several)
  await send(`PATCH /contacts/${other.contactId}`, { billingAddress })
  expect(await spend(900, 'Kaveri Traders', 'Advance')).toBe(
    'Does the next bill of Kaveri Traders, Khera take this off?',
  )
})

test('a firm that buys and sells, and stands on the list twice, is one', async () => {
  const { make, supplier, spend } = await openShop()
  const facts = { phone: '98250 11111', billingAddress: { city: 'Surat' } }
  // Both records share the name, the phone and the town, which is what makes them one firm here;
  // in the test before this one, suppliers with nothing but a name in common stayed apart.
  const { buy, due } = await supplier('Kesar Agency', facts)
  await buy(5_000)
  const { id: contactId } = await make('/contacts', { displayName: 'Kesar Agency', ...facts })
  // This puts 1,000 of the firm's money on its customer record. The question is still about the
  // 5,000 owed on the supplier record, and the yes for 900 takes that to 4,100.
  await make('/payments', { contactId, source: 'CASH', amountPaise: 1_000_00 })
  expect(await spend(900, 'Kesar Agency')).toContain('is owed ₹5,000.00. Does this pay it?')
  expect(await spend(900, 'Kesar Agency', null, true)).toContain('Kesar Agency')
  expect(await due()).toEqual([4_100])
})

test('what somebody paid meanwhile is not paid again', async () => {
  const { buy, pay, spend } = await openShop()
  await buy(4_800)
  await pay(4_800)
  // A yes to a debt that has been paid since must not slip through as a cost, because the money
  // would then count twice. It is refused with this text. Sent again without an answer, the same
  // entry is saved as a cost, as nothing is owed any more.
  const gone =
    'Nothing is owed to Kaveri Traders any more. If this was for something else, save it again.'
  expect(await spend(4_800, 'Kaveri Traders', 'Goods', true)).toBe(gone)
  expect(await spend(4_800, 'Kaveri Traders', 'Goods')).toBe('cost')
})

test('what a supplier gets before his bill is no cost, and his next bill asks for the rest', async () => {
  const { send, make, contactId, buy, statement, due, pay, profit, spend, supplier } =
    await openShop()
  // Pays ahead from a supplier's page, which the isAhead flag sets apart from a payment on bills.
  // The default id is the first supplier's; the customer who also sells is passed by hand further
  // down.
  const give = (rupees: number, id = contactId) =>
    send(`POST /purchases/suppliers/${id}/payments`, {
      amountPaise: rupees * 100,
      mode: 'CASH',
      isAhead: true,
    })
  const may = async () => (await statement()).canPayAhead

  // Where no bill is ever entered, none would take it off.
  expect([await may(), (await give(5000)).status]).toEqual([false, 422])
  expect(await spend(5000, 'Kaveri Traders', 'Advance')).toBe('cost')
  await buy(18_400)
  // What is owed is paid first, and no more than that at once.
  expect([await may(), (await pay(20_000)).status]).toEqual([false, 422])
  await pay(18_400)
  await supplier('Om Packaging')
  const sona = await supplier('Sona Stores', { type: 'BOTH' })
  const takesOff = (name: string) => `Does the next bill of ${name} take this off?`
  // The second supplier has no bill either but is asked about, so a bill of another supplier in
  // this shop suffices. The word for an advance counts in three languages. Without such a
  // category, for a contact who also buys, or for a name that is not on the list, the entry is a
  // cost.
  for (const [name, category, answer] of [
    ['kaveri traders', 'Advance', takesOff('Kaveri Traders')],
    ['Kaveri Traders', 'माल का एडवांस', takesOff('Kaveri Traders')],
    ['Om Packaging', 'એડવાન્સ', takesOff('Om Packaging')],
    ['Kaveri Traders', null, 'cost'],
    ['Om Packaging', 'Rent', 'cost'],
    ['Sona Stores', 'Advance', 'cost'],
    ['Raju', 'Advance', 'cost'],
  ] as const) {
    expect([name, category, await spend(5000, name, category)]).toEqual([name, category, answer])
  }
  // What a customer gets would be on his own bills.
  expect((await give(5000, sona.contactId)).status).toBe(422)

  const before = await profit()
  // Profit was read after the costs of the loop above, so it isolates the two advances: 3,000 from
  // the page and 2,000 through an expense. Neither may change it.
  expect([await may(), (await give(3000)).status]).toEqual([true, 200])
  expect(await spend(2000, 'Kaveri Traders', 'Advance', true)).toBe('Kaveri Traders')
  expect(await profit()).toBe(before)
  await buy(12_000)
  // The next bill of 12,000 uses up both advances, 3,000 and 2,000, and leaves 7,000 to pay.
  expect(await due()).toEqual([7000, 0])
  const { oldBalance } = await statement()
  expect(oldBalance).toMatchObject({ isAdvance: true, paidPaise: 5000_00 })
  // Voiding each of the payments that make up the advance takes it off the bill again, so the full
  // 12,000 is owed. An advance is thus tied to its payments and is not a fixed cut of the bill.
  for (const { id } of oldBalance?.payments ?? []) {
    await send(`POST /purchases/payments/${id}/void`, { reason: 'Not his' })
  }
  expect(await due()).toEqual([12_000, 0])

  // Where farmers bring milk, no payment cycle would take it off.
  const milk = { shift: 'AM', milkType: 'COW', litresMl: 9000, fatTenths: 40, snfTenths: 85 }
  const poured = { ...milk, farmerContactId: sona.contactId, collectedOn: DAY, ratePaise: 46_00 }
  await make('/dairy/collections', poured)
  // The milk came from another contact, and still this supplier is no longer asked about. One
  // collection changes the rule for the whole shop.
  expect(await spend(5000, 'Om Packaging', 'Advance')).toBe('cost')
})

test.each([
  ['the till', 'till-1', 2_700, 15_300],
  ['the owner’s phone', 'phone-1', 2_700, 15_300],
  ['the next shift', 'till-1', 4_000, 4_000],
] as const)(
  'who is named only later is asked about then, and no drawer moves: %s',
  async (by, device, afterPaid, afterTaken) => {
    const { buy, due, profit, phone, make, shop, clock } = await openShop()
    const till = phone('till-1')
    // The entry is typed at the till, but the name may be added from another device. That device
    // has no drawer in this test, so the cash has to stay with the shift it was first booked in.
    const correct = phone(device)
    const open = async (rupees: number) => {
      const opening = { stationName: 'M1', openingFloatPaise: rupees * 100 }
      return (await till<{ id: string }>('POST /pos-counter-sessions', opening)).data.id
    }
    // Takes the first session in the list. In the third row that is the new shift and not the one
    // just closed, as the expected 4,000 shows.
    const drawer = async () => {
      const { data } = await till<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
      return data[0]!.expectedCashPaise / 100
    }
    const entry = { taxablePaise: 6_300_00, gstRateBps: 0, category: null, paysDebt: null }
    // Opens a shift with 9,000, saves an entry without a name or category, and for the third row
    // closes that shift and opens another with 4,000. The minute on the clock keeps the two shifts
    // apart in time. What it returns lets the test name somebody on the saved entry afterwards.
    const enter = async (route: string, sent: object) => {
      const shift = await open(9_000)
      const { id } = (await till<{ id: string }>(`POST ${route}`, { ...entry, ...sent })).data
      if (by === 'the next shift') {
        await till(`POST /pos-counter-sessions/${shift}/close`, { closingCashPaise: 0 })
        clock.now += 60_000
        await open(4_000)
      }
      const change = async (name: string, paysDebt?: boolean | null) => {
        // Sends the name under both keys, so that one helper corrects expenses, which have a
        // vendor, and incomes, which have a payer. When paysDebt is left out it stays undefined,
        // unlike null, and no question follows.
        const body = { vendorName: name, payerName: name, paysDebt }
        const { data, error } = await correct<Answer>(`PATCH ${route}/${id}`, body)
        return error ?? data.paidTo ?? data.paidBy ?? 'entry'
      }
      return { change, shift }
    }
    await buy(6_300)
    // Read before the expense is typed. The entry counts as a cost of 6,300 at first, so finding
    // this same figure after the yes means that the cost was taken back and not just joined by a
    // payment.
    const before = await profit()
    const spent = { expenseDate: DAY, paymentSource: 'CASH' }
    const { change, shift } = await enter('/finance/expenses', spent)
    // An older phone asks nobody.
    expect([await change('Kaveri'), await change('Raju', null)]).toEqual(['entry', 'entry'])
    expect(await change('Kaveri Traders', null)).toContain('is owed ₹6,300.00. Does this pay it?')
    expect(await change('Kaveri Traders', true)).toBe('Kaveri Traders')
    expect([await due(), await profit(), await drawer()]).toEqual([[0], before, afterPaid])
    // Once the yes is in, no live expense is left: the entry has given way to a payment to the
    // supplier. The drawer check above shows that the cash was not taken out a second time on the
    // way.
    expect(expenses(shop).list({ where: { voidedAt: null } })).toEqual([])

    // In the first two rows the shift is still open, and it holds 2,700 after the payment. Closing
    // it lets the income start from a fresh 9,000, which the expected 15,300 depends on.
    if (by !== 'the next shift') {
      await till(`POST /pos-counter-sessions/${shift}/close`, { closingCashPaise: 0 })
      clock.now += 60_000
    }
    const asha = await make('/contacts', { displayName: 'Asha', openingBalancePaise: 6_300_00 })
    const took = await enter('/finance/other-income', { incomeDate: DAY, receiptSource: 'CASH' })
    expect(await took.change('Asha', null)).toBe('Asha owes you ₹6,300.00. Does this pay it?')
    expect(await took.change('Asha', true)).toBe('Asha')
    expect([owedInAllBy(shop, asha.id), await profit(), await drawer()]).toEqual([
      0,
      before,
      afterTaken,
    ])
  },
)

/** An entry of which the sum was typed first. Tells what each press after that came to. */
async function begin(
  { phone }: ReturnType<typeof testShop>,
  side: 'out' | 'in',
  rupees: number,
  more: object = {},
) {
  const till = phone('till-1')
  const route = side === 'out' ? '/finance/expenses' : '/finance/other-income'
  const cash = { paymentSource: 'CASH', receiptSource: 'CASH', expenseDate: DAY, incomeDate: DAY }
  // The entry starts with a sum and paysDebt null but no name, so there is nobody to ask about
  // yet. Both the paying and the receiving field names are sent, which lets one body serve either
  // route.
  const entry = { ...cash, taxablePaise: rupees * 100, gstRateBps: 0, paysDebt: null, ...more }
  const { data } = await till<{ id: string }>(`POST ${route}`, entry)
  return async (typed: object, paysDebt: boolean | null = null) => {
    const name = 'name' in typed && { vendorName: typed.name, payerName: typed.name }
    // The typed fields come after paysDebt, so a test can put undefined over it and act as a
    // sender that asks nothing. When no name was typed, the spread value is false and adds no
    // fields, so a name saved earlier is not overwritten.
    const body = { paysDebt, ...typed, ...name }
    const { data: after, error } = await till<Answer>(`PATCH ${route}/${data.id}`, body)
    return error ?? after.paidTo ?? after.paidBy ?? 'entry'
  }
}

test('an entry that is completed in steps is asked about, and refused, as at once', async () => {
  const server = await openShop('retail')
  const { buy, due, pay, profit, make, phone, join, shop } = server
  const till = phone('till-1')
  await till('POST /pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 50_000_00 })
  const drawer = async () => {
    const { data } = await till<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
    return data[0]!.expectedCashPaise / 100
  }
  await buy(3_000)
  await pay(3_000)
  const before = await profit()

  const supplier = await begin(server, 'out', 230)
  // Nothing is owed to the supplier after the 3,000 was paid, and the entry has no category, so
  // adding the name raises no question.
  expect(await supplier({ name: 'Kaveri Traders' })).toBe('entry')
  // The sum that is put right with it is what left the drawer.
  const ahead = { category: 'Advance', taxablePaise: 2_300_00 }
  expect(await supplier(ahead)).toBe('Does the next bill of Kaveri Traders take this off?')
  expect(await supplier(ahead, true)).toBe('Kaveri Traders')
  // The drawer started with 50,000 and is down by the corrected 2,300. If the first sum of 230 had
  // been kept, 49,770 would be left, and if both had been taken, 47,470. Profit is back at its
  // first value, as the 230 is no cost any more.
  expect([await drawer(), await profit()]).toEqual([47_700, before])
  await buy(4_100)
  expect(await due()).toEqual([1_800, 0])

  const { id: ketan } = await make('/contacts', { displayName: 'Ketan Virani' })
  const customer = await begin(server, 'in', 5_000)
  expect(await customer({ name: 'Ketan Virani' })).toBe('entry')
  expect(await customer({ category: 'Advance' })).toContain('the next bill of Ketan Virani')
  expect(await customer({ category: 'Advance' }, true)).toBe('Ketan Virani')
  // The customer's 5,000 lifts the drawer from 47,700 to 52,700 once, at the moment it was typed.
  // Turning it into an advance later adds it to the customer's balance without adding it to the
  // cash again.
  expect([await drawer(), paidAhead(shop).get(ketan)]).toEqual([52_700, 5_000_00])

  const mahesh = join(shop, 'staff', 'Mahesh')
  const handedIn = { contactId: ketan, amountPaise: 1_250_00, source: 'CASH' }
  // The staff member takes 1,250 from the customer under his own sign-in, so that money is booked
  // already. An income of the same sum in his name is then refused as a repeat, unless the
  // category tells that it is for something else.
  await mahesh.send('POST /payments', handedIn)
  const boy = await begin(server, 'in', 1_250)
  expect(await boy({ name: 'Mahesh' })).toContain('is in your books already')
  expect(await boy({ name: 'Mahesh', category: 'Old tyres' })).toBe('entry')

  const moved = await begin(server, 'out', 20_000)
  expect(await moved({ category: 'Bank deposit' })).toContain('with Move money.')
  // As older ones say it, which may be put right in all else.
  const [entry] = expenses(shop).list({ where: { totalPaise: 20_000_00 } })
  // Writes the category straight into the store, since the route would refuse it as the line above
  // shows. The correction below then sends the same category along with a new name and sum and is
  // accepted: an entry is stopped for becoming a bank deposit, not for having been one.
  expenses(shop).change(entry!.id, { category: 'Bank deposit' })
  expect(await moved({ category: 'Bank deposit', name: 'SBI', taxablePaise: 500_00 })).toBe('entry')
})

test.each(['out', 'in'] as const)(
  '“No” holds for an entry until another question would be asked: money %s',
  async (side) => {
    const server = await openShop()
    // Makes somebody who stands at 6,000 on the side that is tested: a supplier with an open bill
    // for money that goes out, a customer with an opening balance for money that comes in.
    const owe = async (name: string) =>
      side === 'out'
        ? (await server.supplier(name)).buy(6_000)
        : server.make('/contacts', { displayName: name, openingBalancePaise: 6_000_00 })
    const name = 'Om Packaging'
    await owe(name)
    const correct = await begin(server, side, 500)
    // An older phone asks nobody.
    expect(await correct({ name, paysDebt: undefined })).toBe('entry')
    const sum = { taxablePaise: 510_00 }
    // The name was saved without a question, so the debt is first raised when the sum changes from
    // 500 to 510. The “No” that follows is kept with the entry.
    expect(await correct(sum)).toContain('₹6,000.00. Does this pay it')
    expect(await correct(sum, false)).toBe('entry')
    // Each of these changes is saved and the next builds on it. Even 6,000, which matches the debt
    // exactly, and 6,500, which exceeds it, bring no new question, nor does leaving the name and
    // coming back to it.
    for (const typed of [
      { taxablePaise: 6_000_00 },
      { taxablePaise: 6_500_00 },
      { category: 'Tea' },
      { name: 'Somebody' },
      { name },
    ]) {
      expect([typed, await correct(typed)]).toEqual([typed, 'entry'])
    }
    await owe('Vraj Agency')
    // A different creditor reopens the matter. The sum stands at 6,500 by now, which is more than
    // the 6,000 owed, so the check stops before the end of the sentence, where the part paid ahead
    // would follow.
    expect(await correct({ name: 'Vraj Agency' })).toContain('₹6,000.00. Does this pay it')
  },
)

test('one sum pays the open bills of a supplier, the oldest first, or none', async () => {
  const { buy, due, pay } = await openShop()
  for (const rupees of [18_400, 26_750, 9_300]) await buy(rupees)
  // One rupee above the 54,450 on the three bills is refused as a whole, and so is a sum with tax
  // deducted that would spread over several bills. The list read afterwards still holds all three
  // in full, so neither attempt has paid a part.
  expect((await pay(54_451)).error).toBe('Only ₹54,450.00 is owed on these bills.')
  const tds = { tdsPaise: 100, tdsSection: '194C', tdsRateBps: 100, tdsBasePaise: 100_00 }
  expect((await pay(30_000, tds)).status).toBe(422)
  expect(await due()).toEqual([9_300, 26_750, 18_400])
  // The same split as through an expense: 18,400 on the oldest bill and 11,600 on the second,
  // which leaves 15,150.
  expect((await pay(30_000)).data).toMatchObject({ amountPaise: 30_000_00 })
  expect(await due()).toEqual([9_300, 15_150, 0])
})

test('what settles all bills with their cash discount leaves nothing on any', async () => {
  const { buy, due, pay } = await openShop()
  for (const rupees of [1000, 2000]) await buy(rupees, { cashDiscountBps: 200 })
  // A discount of 200 basis points is 2%: 20 off the 1,000 and 40 off the 2,000. So 2,940 settles
  // 3,000, and it does so only if each bill gets its own discount when one sum is spread over
  // them.
  await pay(2940)
  expect(await due()).toEqual([0, 0])
})

test('a customer’s money is given back, unless they get more than is theirs', async () => {
  const { make, profit, spend, send, join, shop } = await openShop()
  const { id: contactId } = await make('/contacts', {
    displayName: 'Joshi family',
    stateCode: '24',
  })
  // Without a bill to go to, both payments stay with the shop as the family's own money, 47,500
  // together.
  for (const rupees of [36_000, 11_500]) {
    await make('/payments', { contactId, source: 'CASH', amountPaise: rupees * 100 })
  }
  const before = await profit()
  const back = 'Joshi family has ₹47,500.00 with you. Does this give it back?'
  expect(await spend(47_500, 'joshi family', 'Booking cancel')).toBe(back)
  expect(await spend(8_000, 'Joshi family', 'Flowers')).toBe(back)
  // The first row adds tax to the sum and the second names a vehicle. Either is taken as the mark
  // of a real cost, so no question is asked and both are saved.
  for (const more of [{ gstRateBps: 500 }, { vehicleNo: 'GJ 1 AB 12' }]) {
    expect(await spend(8_000, 'Joshi family', 'Flowers', null, more)).toBe('cost')
  }
  // One rupee more than is held cannot be a mere return of it, so it is a cost at once and nothing
  // is offered for the part that would fit.
  expect(await spend(47_501, 'Joshi family', 'Flowers')).toBe('cost')
  const seller = join(shop, 'sales')
  chooseAccess(shop, seller.id, { boxes: ['finance.write', 'purchases.write'] })
  expect(await spender(seller.send)(900, 'Joshi family')).toBe('cost')

  // What has been saved as a cost so far: 8,000 with a vehicle, the same with 5% tax on top, the
  // 47,501, and the 900 of the seller, who is not asked. The 47,500 given back below must not join
  // them.
  const spent = 8_000 + 8_400 + 47_501 + 900
  await make('/pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 500_00 })
  // The cash went out the day before, while the drawer is opened now with 500. It has to keep its
  // 500, because that money cannot have come out of it.
  const yesterday = { expenseDate: '2026-11-13', paymentSource: 'CASH' }
  expect(await spend(47_500, 'Joshi family', 'Booking cancel', true, yesterday)).toBe(
    'Joshi family',
  )
  const { data: drawers } = await send<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
  expect([await profit(), drawers[0]?.expectedCashPaise]).toEqual([before - spent, 500_00])
  expect(await spend(100, 'Joshi family')).toBe('cost')

  const lines = [
    { description: 'Bag', hsnCode: '4202', unitPricePaise: 640_00, gstRateBps: 0, quantity: '1' },
  ]
  const bill = await make('/invoices', { contactId, lines })
  await make(`/invoices/${bill.id}/issue`, { paidBy: 'CASH' })
  const { data } = await send<{ lines: { id: string }[] }>(`GET /invoices/${bill.id}`)
  const line = { originalInvoiceLineId: data.lines[0]?.id, quantity: '1' }
  const sent = { originalInvoiceId: bill.id, reason: 'Torn', lines: [line] }
  await make(`/credit-notes/${(await make('/credit-notes', sent)).id}/issue`, {})
  // The returned bag was paid for in cash, so its credit note leaves 640 with the shop. Paying out
  // 240 of it brings the rest to 400, which the next question names.
  expect(await spend(240, 'Joshi family', 'Refund', true)).toBe('Joshi family')
  expect(await spend(400, 'Joshi family', 'Refund')).toContain('has ₹400.00 with you.')
})

test('goods that came back are paid back once, where their bill was paid on account', async () => {
  const { make, send, spend, profit, shop } = await openShop()
  const { id: contactId } = await make('/contacts', { displayName: 'Farida', stateCode: '24' })
  const sell = async (rupees: number) => {
    const line = { description: 'Bag', hsnCode: '4202', gstRateBps: 0, quantity: '1' }
    const lines = [{ ...line, unitPricePaise: rupees * 100 }]
    const { id } = await make('/invoices', { contactId, lines })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  // Two bills go on account, and the second one's id is kept for the return. A single payment of
  // 1,100 then covers both, so neither is paid by a payment of its own, and the credit has to be
  // found all the same.
  const [, originalInvoiceId] = [await sell(750), await sell(350)]
  await make('/payments', { contactId, source: 'CASH', amountPaise: 1_100_00 })
  const { data } = await send<{ lines: { id: string }[] }>(`GET /invoices/${originalInvoiceId}`)
  const lines = [{ originalInvoiceLineId: data.lines[0]?.id, quantity: '1' }]
  const note = await make('/credit-notes', { originalInvoiceId, reason: 'Torn', lines })
  await make(`/credit-notes/${note.id}/issue`, {})
  const before = await profit()
  expect(await spend(350, 'Farida')).toBe('Farida has ₹350.00 with you. Does this give it back?')
  // One rupee above the credit of 350 is a cost, and the first of two payments that reach the
  // profit check. The 350 confirmed below is not in it, and the customer's balance ends at
  // nothing, so the same goods cannot be paid back twice.
  expect(await spend(351, 'Farida')).toBe('cost')
  expect(await spend(350, 'Farida', null, true)).toBe('Farida')
  expect([await profit(), paidAhead(shop).get(contactId)]).toEqual([before - 351, 0])
})

test.each(['it is free', 'it was set against another bill'])(
  'the advance of a cancelled order goes back to who owes other bills, which are owed again: %s',
  async (state) => {
    const { make, send, shop, profit, spend } = await openShop('retail')
    const { id: contactId } = await make('/contacts', { displayName: 'Lokesh', stateCode: '24' })
    const frame = { name: 'Frame', hsnCode: '9003', sellingPricePaise: 2_565_00 }
    const { id: productId } = await make('/products', { ...frame, defaultGstRateBps: 0 })
    const lines = [{ productId, quantity: '1' }]
    const bill = await make('/invoices', { contactId, lines })
    await make(`/invoices/${bill.id}/issue`, {})
    const order = async () => {
      const { id } = await make('/sales-orders', { contactId, lines })
      await make(`/sales-orders/${id}/advance`, { amountPaise: 2_500_00, source: 'UPI' })
      return id
    }
    // Two equal orders with an advance of 2,500 each. The first is cancelled and its money becomes
    // free, while the second keeps its own and serves as the control at the end.
    const [off, open] = [await order(), await order()]
    await make(`/sales-orders/${off}/cancel`, {})
    const advances = async (id: string) =>
      (await send<SalesOrder>(`GET /sales-orders/${id}`)).data.advances ?? []
    if (state !== 'it is free') {
      // The first payment of this contact is the advance of the cancelled order, as that order was
      // made first. Setting it against the open bill makes the second row differ from the first,
      // and giving it back from the order is then refused.
      const [taken] = payments(shop).list({ where: { contactId } })
      const allocations = [{ invoiceId: bill.id, amountPaise: 2_500_00 }]
      await make(`/payments/${taken?.id}/allocate`, { allocations })
      const refused = await send(`POST /advances/${off}/give-back`, {})
      expect(refused.error).toContain('This advance has paid other bills.')
    }
    const before = await profit()
    // In both rows 65 is owed, since 2,500 of the bill's 2,565 is met by the cancelled order's
    // advance, whether it was set against the bill by hand or is still free.
    expect(owedInAllBy(shop, contactId)).toBe(65_00)
    const question =
      /^Lokesh paid ₹2,500.00 ahead for what was cancelled, and it pays other bills now/
    expect(await spend(2_500, 'Lokesh', 'Booking cancel')).toMatch(question)
    expect(await spend(1_000, 'Lokesh', 'एडवांस वापस')).toMatch(question)
    // The money goes back in two parts, 1,000 and 1,500, and the bill is owed again by as much
    // each time. In the end the full 2,565 stands open, and profit has not moved, since neither
    // the advance nor its return is a cost.
    expect(await spend(1_000, 'Lokesh', 'एडवांस वापस', true)).toBe('Lokesh')
    expect(await spend(1_500, 'Lokesh', 'एडवांस वापस', true)).toBe('Lokesh')
    expect([owedInAllBy(shop, contactId), await profit()]).toEqual([2_565_00, before])
    // That of the other order waits for its own bill.
    expect((await advances(open))[0]?.unappliedAmountPaise).toBe(2_500_00)
  },
)

test('a worker outside is paid on his jobs, then on his bills, and ahead of the next job', async () => {
  const { send, make, supplier, profit, spend, shop } = await openShop('garments')
  const salim = await supplier('Salimbhai')
  // Gives out a job and, when there is a sum, receives it back with that labour. With 0 the job
  // stays open and nothing is due for it, which the test uses for a worker who still has work in
  // hand.
  const job = async (title: string, rupees: number) => {
    const { id } = await make('/job-work', { contactId: salim.contactId, kind: 'JOB_WORK', title })
    const labour = { unit: 'PCS', labourPaise: rupees * 100 }
    if (rupees > 0) await make(`/job-work/${id}/receive`, labour)
  }
  // Reads the first row of the ledger and falls back to 0 when there is none. The figure may turn
  // negative, which then means that the worker has been paid ahead.
  const labour = async () => {
    const { data } = await send<{ items: { duePaise: number }[] }>('GET /job-work/ledger')
    return (data.items[0]?.duePaise ?? 0) / 100
  }
  await job('Pants', 2_700)
  const before = await profit()
  const owed = 'Salimbhai is owed ₹2,700.00. Does this pay it?'
  expect(await spend(1_500, 'salimbhai', 'Tailoring / alteration')).toBe(owed)
  for (const rupees of [1_500, 1_200]) {
    expect(await spend(rupees, 'Salimbhai', 'Tailoring / alteration', true)).toBe('Salimbhai')
  }
  // Profit was read after the job came back and still falls by the whole 2,700 when it is paid. So
  // labour becomes a cost with its payment, unlike a purchase bill, whose cost is there before any
  // money moves.
  expect([await labour(), await profit()]).toEqual([0, before - 2_700])

  await job('Lehengas', 900)
  await salim.buy(3_600)
  expect(await spend(4_000, 'Salimbhai')).toContain('Salimbhai is owed ₹4,500.00.')
  // Both debts form one sum of 4,500, but jobs go first. The 4,000 clears the 900 of labour and
  // puts 3,100 on the bill of 3,600, which leaves 500.
  expect(await spend(4_000, 'Salimbhai', 'Buttons', true)).toBe('Salimbhai')
  expect([await labour(), await salim.due()]).toEqual([0, [500]])
  await spend(500, 'Salimbhai', null, true)

  // On a bill with GST the tax comes on top.
  expect(await spend(500, 'Salimbhai', null, null, { gstRateBps: 500 })).toBe('cost')
  await job('Dupattas', 0)
  // Nothing is owed now, but a job without a price is still out, so money for this worker can wait
  // for it. The 300 is booked ahead and shows as -300 in the ledger.
  expect(await spend(300, 'Salimbhai')).toBe('Does the next labour of Salimbhai take this off?')
  await spend(300, 'Salimbhai', null, true)
  expect(await labour()).toBe(-300)
  // What has been answered needs no category any more.
  expect(expenses(shop).list().at(-1)?.category).toBe('Job work')

  // What he has here as a customer is not owed for his work.
  await make('/payments', { contactId: salim.contactId, source: 'UPI', amountPaise: 3_000_00 })
  await job('Shirts', 800)
  // The new labour of 800 takes up the 300 paid ahead, which leaves 500 owed, and 900 is 400 more
  // than that. The 3,000 he has with the shop as a customer does not enter into it.
  const ahead = 'Salimbhai is owed ₹500.00. Does this pay it, and ₹400.00 ahead?'
  expect(await spend(900, 'Salimbhai')).toBe(ahead)

  // Another Salimbhai sews here, too.
  const other = await make('/contacts', { displayName: 'Salimbhai', type: 'VENDOR' })
  const sewn = { contactId: other.id, kind: 'JOB_WORK', title: 'Curtains' }
  const { id: curtains } = await make('/job-work', sewn)
  await make(`/job-work/${curtains}/receive`, { unit: 'PCS', labourPaise: 640_00 })
  expect(await spend(400, 'Salimbhai')).toContain('Several people are called Salimbhai.')
  // The namesake is owed 640 and this worker 500. A sum of 400 equals neither and asks about
  // several people, while each exact sum finds its own person.
  expect(await spend(640, 'Salimbhai', null, true)).toBe('Salimbhai')
  expect(await spend(500, 'Salimbhai', null, true)).toBe('Salimbhai')
  expect(await labour()).toBe(0)
})

test('a goldsmith is paid on his jobs, and what is left over pays his gold', async () => {
  const { make, supplier, profit, spend, clock, shop } = await openShop('jewellery')
  const soni = await supplier('Babu Soni')
  const work = { title: 'Chains', metal: 'GOLD', purity: '22k', wastageAllowedPct: '2' }
  const job = async (pieces: number) => {
    // Labour is 500 a piece with tax on top. The checks below give 2,100 for four pieces and 525
    // for one.
    const terms = { labourMode: 'PER_PIECE', labourRateRs: '500', gstKind: 'METAL' }
    const { id } = await make('/jewellery/karigar-jobs', {
      contactId: soni.contactId,
      ...work,
      ...terms,
    })
    await make(`/jewellery/karigar-jobs/${id}/issue`, { weightG: '40' })
    await make(`/jewellery/karigar-jobs/${id}/receive`, { pieces, netG: '38' })
    // Moving the clock after each job gives every job a time of its own, so jobs made in a row do
    // not share one moment.
    clock.now += 60_000
  }
  await job(4)
  await soni.buy(8_000)
  const before = await profit()
  expect(await spend(9_000, 'Babu Soni', 'Gold')).toBe(
    'Babu Soni is owed ₹10,100.00. Does this pay it?',
  )
  const way = { expenseDate: '2026-11-12', paymentSource: 'CHEQUE' }
  expect(await spend(9_000, 'Babu Soni', 'Gold', true, way)).toBe('Babu Soni')
  // The 9,000 first pays the 2,100 for the job and then 6,900 of the gold bill, which leaves 1,100
  // of 8,000. Profit drops by the labour alone, as the gold became a cost with its bill.
  expect([await soni.due(), await profit()]).toEqual([[1_100], before - 2_100])
  // One expense remains, for the labour, and it keeps the day and the way of payment that were
  // typed. The part for the gold is no expense.
  expect(expenses(shop).list()).toMatchObject([{ day: '2026-11-12', mode: 'CHEQUE' }])

  await job(1)
  await job(2)
  const tds = { tdsPaise: 10_00, tdsSection: '194C', tdsRateBps: 100, tdsBasePaise: 1000_00 }
  const alone = 'TDS belongs to one job. Type the sum of that one alone.'
  // Two jobs are open, of 525 and 1,050. A payment of 1,000 with tax deducted equals neither and
  // is refused, because the deduction would have to be split. The 525 fits one job and is saved
  // with its deduction.
  expect(await spend(1_000, 'Babu Soni', null, true, tds)).toBe(alone)
  expect(await spend(525, 'Babu Soni', null, true, tds)).toBe('Babu Soni')
  expect(expenses(shop).list().at(-1)).toMatchObject({ totalPaise: 525_00, tdsPaise: 10_00 })
  // What is left is the other job of 1,050 and 1,100 on the gold bill, 2,150 together.
  expect(await spend(1, 'Babu Soni')).toContain('Babu Soni is owed ₹2,150.00.')
})

test('tax that is kept back goes with one bill, and farmers are not asked where there is some', async () => {
  const { buy, due, spend, shop } = await openShop()
  for (const rupees of [40_000, 25_000]) await buy(rupees)
  const tds = { tdsPaise: 400_00, tdsSection: '194C', tdsRateBps: 100, tdsBasePaise: 40_000_00 }
  const alone = 'TDS belongs to one bill. Pay that one by itself, under Purchases.'
  // The 50,000 would run over from the bill of 40,000 into that of 25,000, and one deduction
  // cannot be shared between them. Paid as exactly 40,000 it belongs to the older bill, and the
  // supplier payment keeps the 400 and its section.
  expect(await spend(50_000, 'Kaveri Traders', null, true, tds)).toBe(alone)
  expect(await spend(40_000, 'Kaveri Traders', null, true, tds)).toBe('Kaveri Traders')
  expect([await due(), supplierPayments(shop).list()]).toMatchObject([
    [25_000, 0],
    [{ tdsPaise: 400_00, tdsSection: '194C' }],
  ])
})

test('a farmer is paid on his pattis, and what he gets beyond them comes off the next', async () => {
  const { send, lot, patti, farmer } = await testYard()
  const spend = spender(send)
  const today = { expenseDate: YARD_DAY }
  const { data } = await patti([lot(4, [4, 2000])])
  const rupees = data.duePaise / 100
  // Ends before the question mark, so the same text also fits the longer question that goes on
  // with a part paid ahead.
  const owed = (paise: number) => `${formatPaise(paise)}. Does this pay it`
  const tds = { tdsPaise: 10_00, tdsSection: '194C', tdsRateBps: 100, tdsBasePaise: 1000_00 }
  // From before he is owed ₹500 more.
  expect(await spend(rupees, 'Ramu Patel', null, null, today)).toContain(
    owed(data.duePaise + 500_00),
  )
  // The same payment with tax deducted raises no question, although more than 900 is owed to the
  // farmer. It is saved as a cost and leaves the debt as it was.
  expect(await spend(900, 'Ramu Patel', null, null, { ...today, ...tds })).toBe('cost')
  // Beyond the patti the farmer is owed 500 from before, so 750 on top of the patti covers that
  // and leaves 250 ahead. The farmer's page then shows nothing due and those 250 as an advance.
  expect(await spend(rupees + 750, 'Ramu Patel', 'Seeds', null, today)).toContain(
    ', and ₹250.00 ahead?',
  )
  expect(await spend(rupees + 750, 'Ramu Patel', 'Seeds', true, today)).toBe('Ramu Patel')
  const page = await send<MandiFarmer>(`GET /mandi/farmers/${farmer.id}`)
  expect(page.data).toMatchObject({ duePaise: 0, advanceLeftPaise: 250_00 })
  expect(await spend(100, 'Ramu Patel', 'Advance', null, today)).toBe(
    'Does the next patti of Ramu Patel take this off?',
  )
})

test('milk is paid by whole cycles, also to whoever is kept as a customer', async () => {
  const { send, make, spend, profit } = await openShop()
  const { id: farmerContactId } = await make('/contacts', { displayName: 'Amba Ben' })
  // Nine litres at 46 rupees come to 414, the figure of the questions below. The contact was made
  // without a type, and is asked about all the same once there is milk from them.
  const milk = { shift: 'AM', milkType: 'COW', litresMl: 9000, fatTenths: 40, snfTenths: 85 }
  await make('/dairy/collections', { ...milk, farmerContactId, collectedOn: DAY, ratePaise: 46_00 })
  const whole =
    'Milk of Amba Ben is paid by whole payment cycles, and none comes to this. Make the cycle first.'
  expect(await spend(414, 'Amba Ben', 'Milk')).toBe('Amba Ben is owed ₹414.00. Does this pay it?')
  // The debt is known before any cycle exists, which is why the question comes, but the yes has
  // nothing to settle. With the cycle made, 400 is still refused because it is no whole cycle; 414
  // matches and is booked without a change in profit.
  expect(await spend(414, 'Amba Ben', 'Milk', true)).toBe(whole)
  await send('POST /dairy/cycles', { from: DAY, to: DAY })
  const before = await profit()
  expect(await spend(400, 'Amba Ben', 'Milk', true)).toBe(whole)
  expect(await spend(414, 'Amba Ben', 'Milk', true)).toBe('Amba Ben')
  expect(await profit()).toBe(before)
})

test('a commission is a cost, and its sheet notes as much as is due', async () => {
  const { send, make, spend, supplier } = await openShop('services')
  const { data: anil } = await send<{ id: string }>('PUT /staff', { name: 'Anil' })
  await send('PUT /staff/rates', { staffId: anil.id, mode: 'PERCENT', rateBps: 1000 })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const line = { description: 'Haircut', hsnCode: '999721', unitPricePaise: 800_00, quantity: '1' }
  const lines = [{ ...line, gstRateBps: 0, tradeFields: { doneBy: 'Anil' } }]
  await make(`/invoices/${(await make('/invoices', { contactId, lines })).id}/issue`, {})
  const due = 'Commission of ₹80.00 is due to Anil. Does this pay it?'
  // Ten percent of the haircut at 800 is a commission of 80. It is asked about although 2,000 is
  // typed as a salary, because the payment may include it.
  expect(await spend(2_000, 'anil', 'Salaries')).toBe(due)
  expect(await spend(2_000, 'anil', 'Salaries', true)).toBe('Anil')
  // The yes above has settled the 80, so an equal salary passes without a question. The next bill
  // earns another 80 and the question is back.
  expect(await spend(2_000, 'anil', 'Salaries')).toBe('cost')
  await make(`/invoices/${(await make('/invoices', { contactId, lines })).id}/issue`, {})
  expect(await spend(80, 'anil', 'Salaries')).toBe(due)
  // He sells shampoo, too: whoever says “No” to a commission would pay for that twice.
  const seller = await supplier('Anil')
  await seller.buy(900)
  // As a supplier he is owed 900, and with the open commission of 80 that makes 980. Both the full
  // sum and a mere 70 are asked about with that one total, so the two debts are not offered apart.
  for (const rupees of [980, 70]) {
    expect(await spend(rupees, 'Anil')).toBe('Anil is owed ₹980.00. Does this pay it?')
  }
})

test('the owner of a hired lorry is paid on its hire bill, in its two parts', async () => {
  const { send, make } = await transporter()
  const spend = async (rupees: number, paysDebt: boolean | null, category = 'Lorry hire') =>
    spender(send)(rupees, 'om carriers', category, paysDebt, { expenseDate: '2026-12-09' })
  const lorry = { vehicleNo: 'GJ 06 XX 1234', kind: 'MARKET', ownerKind: 'INDIVIDUAL' }
  const { id: vehicleId } = await make('/fleet/vehicles', lorry)
  // The hire of 26,500 is paid in two parts, an advance of 10,000 and a balance of 16,500. An
  // expense settles it only when it equals the part whose turn it is.
  await make('/fleet/hire-bills', {
    vehicleId,
    ownerName: 'Om Carriers',
    ownerKind: 'INDIVIDUAL',
    declared194C6: false,
    hirePaise: 26_500_00,
    extraPaise: 0,
    advancePaise: 10_000_00,
  })
  const owed = 'Om Carriers is owed ₹26,500.00.'
  expect(await spend(9_000, null)).toBe(`${owed} Does this pay it?`)
  // A yes to 9,000 fits neither part and is refused with a way out. The same holds after the
  // advance has been paid, with other words, and nothing is saved in either case.
  expect(await spend(9_000, true)).toBe(
    `${owed} Pay it on hire bill HIRE/26-27/0001. For a part of it, cancel that bill and make it again with this advance. If this was for something else, type what for.`,
  )
  expect(await spend(700, false, 'Detention')).toBe('cost')
  // The balance cannot be paid while the advance is open, even though its sum fits. After the
  // 10,000 has gone through, the same entry is accepted.
  expect(await spend(16_500, true)).toBe('Pay the advance first.')
  expect(await spend(10_000, true)).toBe('Om Carriers')
  expect(await spend(9_000, true)).toContain('make it again with all that he got as the advance.')
  expect(await spend(16_500, true)).toBe('Om Carriers')
  // Both parts are paid and nothing is owed to the owner any more, so 9,000 is an ordinary cost
  // now.
  expect(await spend(9_000, null)).toBe('cost')
  const { data } = await send<EntryPage<Expense, object>>('GET /finance/expenses')
  // The newest comes first. Both parts of the hire stand among the expenses beside the two plain
  // costs, on the day that was typed, and the refused attempts have left no entry.
  expect(data.items.map(({ totalPaise, expenseDate }) => [totalPaise / 100, expenseDate])).toEqual(
    [9_000, 16_500, 10_000, 700].map((rupees) => [rupees, '2026-12-09']),
  )
})

test('a driver gets his advance on the trip, and cash of yesterday leaves no drawer of today', async () => {
  const { send, make } = await transporter()
  const own = { kind: 'OWN', ownerKind: 'INDIVIDUAL' }
  const { id: vehicleId } = await make('/fleet/vehicles', { vehicleNo: 'GJ 23 AT 4410', ...own })
  const { id: driverId } = await make('/fleet/drivers', { name: 'Salim', phone: '98250 11111' })
  const route = { fromPlace: 'Anand', toPlace: 'Pune' }
  const trip = await make('/fleet/trips', { ...route, vehicleId, driverId })
  const { data } = await send<{ tripNo: string }>(`GET /fleet/trips/${trip.id}`)
  await make('/pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 5_000_00 })
  // The trip number goes in the field of the vehicle and ties the payment to the trip. When the
  // last argument is left out it is undefined, which makes spender fall back to null, so the first
  // call can be asked.
  const spend = (name: string | null, category: string, expenseDate: string, paysDebt?: boolean) =>
    spender(send)(2000, name, category, paysDebt, {
      expenseDate,
      paymentSource: 'CASH',
      vehicleNo: data.tripNo,
    })
  expect(await spend('salim', 'Other', '2026-12-10')).toBe(
    `Is this the advance of Salim for trip ${data.tripNo}?`,
  )
  for (const day of ['2026-12-09', '2026-12-10']) {
    expect(await spend('salim', 'Other', day, true)).toBe('Salim')
  }
  const { data: sheet } = await send<AdvanceSheet>(`GET /fleet/trips/${trip.id}/advances`)
  const { data: drawers } = await send<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
  // Two advances of 2,000 make 4,000 on the trip's sheet. Only that of the later day is taken from
  // the drawer opened with 5,000, which leaves 3,000.
  expect([sheet.advancesPaise, drawers[0]?.expectedCashPaise]).toEqual([4_000_00, 3_000_00])
  expect(await spend(null, 'Driver advance', '2026-12-10')).toContain(
    'Give a driver his advance on his trip',
  )
  // The category names no driver here, so without a payee it stays a plain cost, while the one
  // above is sent to the trip.
  expect(await spend(null, 'Advance', '2026-12-10')).toBe('cost')
})

test('an instalment repays the loan, also where nobody is named', async () => {
  const { make, profit, spend, send } = await openShop()
  const { id } = await make('/loans', {
    lenderName: 'Tata Finance',
    loanType: 'TERM',
    annualRateBps: 1100,
    tenureMonths: 36,
    principalPaise: 9_60_000_00,
    startDate: '2026-10-12',
  })
  const before = await profit()
  const asked = 'Is this the instalment of your loan from Tata Finance?'
  expect(await spend(31_429, null, 'Truck')).toBe(asked)
  // The sum is that of the instalment, but another payee with a rent is named, so it is saved as a
  // cost without a question. It is the first of the two amounts in the profit check below.
  expect(await spend(31_429, 'Ramesh', 'Rent')).toBe('cost')
  expect(await spend(31_429, null, 'Truck', true)).toBe('Tata Finance')
  // One month's interest on 9,60,000 at 11% is 8,800. Of the confirmed instalment only that is a
  // cost, and the remaining 22,629 lowers the loan. The 31,429 in the sum is the rent above.
  expect(await profit()).toBe(before - 31_429 - 8_800)
  // A rent may come to the same: it is asked about once.
  await spend(31_429, null, 'Rent', false)
  expect(await spend(31_429, null, 'Rent')).toBe('cost')

  const part = 'Does this pay back your loan from Tata Finance?'
  // A sum that is no instalment is asked about in other words, and here the lender is named and
  // the category says loan.
  expect(await spend(2_00_000, 'Tata Finance', 'Loan')).toBe(part)
  expect(await spend(2_00_000, 'Tata Finance', 'Loan', true)).toBe('Tata Finance')
  const { data } = await send<LoanSchedule>(`GET /loans/${id}/schedule`)
  // The balance falls by the principal within the instalment, 31,429 less 8,800, and by the whole
  // 2,00,000 of the extra payment, which carries no further interest.
  expect(data.balance.outstandingPaise).toBe(9_60_000_00 - (31_429_00 - 8_800_00) - 2_00_000_00)
})

test('cash between the own bank and drawer is no cost, whichever way it goes', async () => {
  const { spend, buy } = await openShop()
  const cash = { paymentSource: 'CASH' }
  // These name a bank and a movement of cash in three wordings of a deposit and one of a
  // withdrawal, two scripts among them. They are refused whether money goes in or out, since it
  // stays the shop's own.
  for (const category of [
    'Bank deposit',
    'Cash deposited in bank',
    'બેંકમાં જમા',
    'Cash withdrawal',
  ]) {
    expect(await spend(25_000, null, category, null, cash)).toContain('with Move money.')
  }
  // Near misses that must pass: a bank's fee, deposits with no bank in them, and a longer phrase
  // that merely begins with the words refused above.
  for (const category of ['Bank charges', 'Deposit', 'Cash deposit', 'Bank deposit locker']) {
    expect(await spend(25_000, null, category, null, cash)).toBe('cost')
  }
  // Many pay cash into a supplier's account.
  await buy(25_000)
  // With a supplier who is owed the same sum, the yes settles the bill and the category no longer
  // sends the entry elsewhere.
  expect(await spend(25_000, 'Kaveri Traders', 'Bank deposit', true, cash)).toBe('Kaveri Traders')
})

test('what a customer owes is no other income, and reaches the drawer that is open now', async () => {
  const { send, make, shop, clock, profit } = await openShop('kirana', '10:00')
  const { id: contactId } = await make('/contacts', { displayName: 'Nila Sarees', stateCode: '24' })
  const saree = { description: 'Saree', hsnCode: '5407', gstRateBps: 0, quantity: '1' }
  const bills: string[] = []
  for (const unitPricePaise of [2_750_00, 3_650_00]) {
    const { id } = await make('/invoices', { contactId, lines: [{ ...saree, unitPricePaise }] })
    await make(`/invoices/${id}/issue`, {})
    bills.push(id)
    // A minute between the bills settles which is older, and the split of the payment below
    // depends on that.
    clock.now += 60_000
  }
  await make('/pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 500_00 })
  clock.now += 600_000
  const earn = earner(send)
  const before = await profit()
  for (const category of [null, 'Rent received', 'Scrap sale']) {
    expect(await earn(3_000, category, 'nila sarees')).toBe(
      'Nila Sarees owes you ₹6,400.00. Does this pay it?',
    )
  }
  expect(await earn(3_000, 'Rent received', 'Nila Sarees', true)).toBe('Nila Sarees')
  const left = bills.map(async (id) => {
    const { data } = await send<{ balanceDuePaise: number }>(`GET /invoices/${id}`)
    return data.balanceDuePaise / 100
  })
  const { data: drawers } = await send<{ expectedCashPaise: number }[]>('GET /pos-counter-sessions')
  // The 3,000 clears the first bill of 2,750 and puts 250 on the second, leaving 3,400 of 3,650.
  // The drawer holds its 500 and the 3,000, and profit stays, as the sale was counted with the
  // bills.
  expect([await Promise.all(left), await profit(), drawers[0]?.expectedCashPaise]).toEqual([
    [0, 3_400],
    before,
    3_500_00,
  ])
  const ahead = 'Nila Sarees owes you ₹3,400.00. Does this pay it, and ₹600.00 ahead?'
  const older = 'Nila Sarees owes you ₹6,400.00. Does this pay it?'
  expect(await earn(4_000, null, 'Nila Sarees')).toBe(ahead)
  // This yes answers the question about 6,400, which is out of date since 3,000 was paid. The new
  // question is sent back in place of a booking, as the 600 ahead was not part of what was agreed
  // to.
  expect(await earn(4_000, null, 'Nila Sarees', true, { answers: older })).toBe(ahead)
  // Nobody types a name to the letter, nor always in the same letters.
  const asked = 'Nila Sarees owes you ₹3,400.00. Does this pay it?'
  for (const name of ['Nila', 'M/s Nila Saree', 'નીલા', 'नीलाबेन'])
    expect([name, await earn(100, 'Scrap sale', name)]).toEqual([name, asked])
  // Of two who owe something nobody knows which.
  const other = await make('/contacts', { displayName: 'Nila Mehta', openingBalancePaise: 90_00 })
  for (const name of ['Nila', 'Nilesh', 'Kaka'])
    expect([name, await earn(100, 'Scrap sale', name)]).toEqual([name, 'income'])
  // Takes the second namesake off the list, so that the payments below can mean but one customer
  // again.
  await send(`DELETE /contacts/${other.id}`)
  // The law forbids as much from one person in a day, whatever form it is typed on.
  const much = { payerName: 'Nila Sarees', taxablePaise: 1_98_000_00, gstRateBps: 0 }
  const sent = { ...much, paysDebt: true, incomeDate: DAY, receiptSource: 'CASH' }
  // The 3,000 in cash earlier that day and these 1,98,000 add up to 2,01,000. The warning comes
  // with the data and not as an error, so the money is booked, through the same form that
  // otherwise takes a plain income.
  expect((await send('POST /finance/other-income', sent)).data).toMatchObject({
    cashWarning: { code: 'CASH_RECEIPT_LINE', todayPaise: 2_01_000_00 },
  })
  expect(await earn(100, 'Rent received', 'Nila Sarees', false)).toBe('income')
  // Who owes nothing may have paid before his bill, which then asks for the rest alone.
  const ketan = await make('/contacts', { displayName: 'Ketan Virani' })
  const takesOff = 'Does the next bill of Ketan Virani take this off?'
  // With nothing owed, a rent from this customer is an income. The word for an advance, in the
  // scripts tried below, is what turns the same 200 into a question about the next bill.
  expect(await earn(200, 'Rent received', 'Ketan Virani')).toBe('income')
  for (const name of ['Ketan Virani', 'કેતન']) {
    expect(await earn(200, 'એડવાન્સ', name)).toBe(takesOff)
  }
  expect(await earn(200, 'बयाना', 'Ketan Virani')).toBe(takesOff)
  const earned = await profit()
  expect(await earn(200, 'Advance', 'કેતન', true)).toBe('Ketan Virani')
  expect([await profit(), paidAhead(shop).get(ketan.id)]).toEqual([earned, 200_00])
  // So has whoever waits for his wedding cards, and he calls it what he likes.
  const vipul = await make('/contacts', { displayName: 'Vipul Dave' })
  const cards = { contactId: vipul.id, itemName: 'Cards', problem: 'As shown' }
  const job = await make('/job-orders', cards)
  // An open job order is reason enough to expect a bill, so the question comes with no category
  // and with one that says nothing of an advance. Cancelling the job takes the reason away, and
  // the same payment is income.
  for (const category of [null, 'Cards']) {
    expect(await earn(300, category, 'Vipul')).toBe(
      'Does the next bill of Vipul Dave take this off?',
    )
  }
  await send(`POST /job-orders/${job.id}/status`, { status: 'CANCELLED', reason: 'No wedding' })
  expect(await earn(300, null, 'Vipul')).toBe('income')
  // Stock may go below zero for this product, so it can be ordered and billed in the test without
  // any being bought first.
  const frame = await make('/products', {
    name: 'Frame',
    hsnCode: '9003',
    defaultGstRateBps: 500,
    negativeStockPolicy: 'ALLOW',
  })
  const line = { productId: frame.id, quantity: '1', unitPricePaise: 900_00 }
  const order = await make('/sales-orders', { contactId: vipul.id, lines: [line] })
  expect(await earn(300, 'Spectacles', 'Vipul')).toContain('Does the next bill of Vipul Dave')
  await send(`POST /sales-orders/${order.id}/cancel`, { reason: 'Changed his mind' })
  expect(await earn(300, 'Spectacles', 'Vipul')).toBe('income')
  // Nor has a tent or a room a bill before it is given back.
  const { id: serviceItemId } = await make('/service-items', { name: 'Tent', sacCode: '997319' })
  const room = await make('/rooms', { number: '101', serviceItemId, maxGuests: 2 })
  const hired = { rateBasis: 'FLAT', graceHours: 0, lines: [{ serviceItemId, quantity: '1' }] }
  const days = { outAt: `${DAY}T05:00:00Z`, dueBackAt: `${DAY}T09:00:00Z` }
  const slept = { guests: 1, checkInOn: DAY, checkOutOn: '2026-11-15', confirmWarnings: true }
  for (const [path, booked] of [
    ['/rentals', { ...hired, ...days }],
    ['/room-stays', { ...slept, roomId: room.id }],
  ] as const) {
    // Each booking is made, asked about and cancelled in turn, so that the second cannot profit
    // from the first: if a cancelled rental still counted, the room would seem to work without
    // being tried.
    const { id } = await make(path, { ...booked, contactId: vipul.id })
    expect(await earn(300, 'Booking', 'Vipul')).toContain('Does the next bill of Vipul Dave')
    await send(`POST ${path}/${id}/status`, { status: 'CANCELLED', reason: 'Rain' })
    expect(await earn(300, 'Booking', 'Vipul')).toBe('income')
  }
  // Others pay by the month, or a fee whose bill waits to be issued.
  const washed = { express: false, pickup: false, delivery: false, tagNo: '7' }
  const sheet = { item: 'Sheet', quantity: 1, ratePaise: 45_00 }
  for (const [displayName, path, got] of [
    ['Hansaben', '/laundry/tickets', { ...washed, customerName: 'Hansaben', lines: [sheet] }],
    ['Asha Rao', '/delivery/subscriptions', { productId: frame.id, quantity: '1' }],
    ['Dev', '/invoices', { lines: [line] }],
  ] as const) {
    const { id } = await make('/contacts', { displayName })
    // Saved as income while the contact has nothing pending. The same payment is asked about as
    // soon as a laundry ticket, a subscription or a bill that is not yet issued exists, so it is
    // that record which makes the difference.
    expect(await earn(300, 'Cash', displayName)).toBe('income')
    await make(path, { ...got, contactId: id })
    expect(await earn(300, 'Cash', displayName)).toContain(`Does the next bill of ${displayName}`)
  }
  await make('/contacts', { displayName: 'Asha Joshi' })
  // Of several who are called so an advance is hers who waits for something.
  expect(await earn(300, 'Advance', 'आशाबेन')).toContain('the next bill of Asha Rao ')
  expect(await earn(100, 'Advance', 'Somebody')).toBe('income')
  // Borrowed money and cash from the bank are sent to their own forms. The commission on a loan
  // merely contains the word and passes as income.
  expect(await earn(100, 'Loan', 'Kanti')).toContain('Record it under Loans.')
  expect(await earn(100, 'Bank withdrawal', 'SBI')).toContain('with Move money.')
  expect(await earn(100, 'Loan commission', 'SBI')).toBe('income')
})

test('what a farmer or a depositor brings back is no income, and two of one name are told apart', async () => {
  const { make, send, profit, shop, join } = await openShop()
  const earn = earner(send)
  const before = await profit()
  const name = 'Chhagan Dabhi'
  // Makes a contact of the shared name and hands out an advance, which is what this person owes
  // back. left reads what remains of it in rupees.
  const farmer = async (rupees: number, type = 'VENDOR') => {
    const { id } = await make('/contacts', { displayName: name, type })
    const given = { amountPaise: rupees * 100, source: 'CASH', paidOn: DAY }
    await make(`/mandi/farmers/${id}/advance`, given)
    const left = async () =>
      (await send<MandiFarmer>(`GET /mandi/farmers/${id}`)).data.advanceLeftPaise / 100
    return { id, left }
  }
  const first = await farmer(4_500)
  const owes = `${name} owes you ₹4,500.00. Does this pay it?`
  for (const category of [null, 'Other', 'Advance', 'एडवांस वापस']) {
    // The question comes without a category, with the catch-all one, and with those that speak of
    // an advance. None of these calls saves anything, so the full 4,500 is still open for the yes
    // below.
    expect(await earn(1_800, category, name)).toBe(owes)
  }
  for (const [rupees, category] of [
    [600, 'Scrap sale'],
    [600, 'Loan'],
    [4_501, null],
  ] as const) {
    // Each row breaks one condition: the category names something else, or the sum is a rupee more
    // than the advance. The scrap and the 4,501 are saved as income, while the loan is turned
    // away, which is why the profit check at the end leaves its 600 out.
    expect(await earn(rupees, category, name)).not.toContain('owes you')
  }
  expect([await earn(1_800, null, name, true), await first.left()]).toEqual([name, 2_700])
  const second = await farmer(3_000)
  expect(await earn(500, 'Advance', name)).toContain(`Several people are called ${name}.`)
  // The first has 2,700 left and the second 3,000, so 2,900 can belong to the second alone, and
  // 100 remains. With 500 either could have paid.
  expect(await earn(2_900, 'Advance', name, true)).toBe(name)
  expect([await first.left(), await second.left()]).toEqual([2_700, 100])
  // Who buys feed, too, is no less a farmer.
  await send(`PATCH /contacts/${first.id}`, { type: 'BOTH' })
  // Now 200 is more than the second's 100, so it comes off the first one's 2,700 without a choice.
  // The new type has not taken that person off the list of farmers.
  expect([await earn(200, 'Advance', name, true), await first.left()]).toEqual([name, 2_500])
  // More than the 2,500 left cannot be a return of the advance. As this contact also buys now, the
  // money is offered for a next bill instead. An open order below has the same effect even on 200,
  // which would fit the advance.
  expect(await earn(2_600, 'Advance', name)).toContain('Does the next bill of')
  // He pays ahead for what he has ordered.
  const feed = { description: 'Feed', hsnCode: '2309', gstRateBps: 0, quantity: '1' }
  const lines = [{ ...feed, unitPricePaise: 900_00 }]
  const order = await make('/sales-orders', { contactId: first.id, lines })
  expect(await earn(200, 'Advance', name)).toContain('Does the next bill of')
  await make(`/sales-orders/${order.id}/cancel`, {})
  const seller = join(shop, 'sales')
  const boxes = ['finance.write', 'payments.write'] as const
  chooseAccess(shop, seller.id, { boxes: [...boxes], recordScope: 'OWN' })
  expect(await earner(seller.send)(500, null, name)).toBe('income')

  // Thirty days of interest come first, and what was paid yesterday is taken, too.
  for (const [depositor, number, lentOn, incomeDate, interestPaise] of [
    ['Kanji Vora', 'SL-0001', '2026-10-15', DAY, 0],
    ['Manu Rathod', 'SL-0002', '2026-10-14', '2026-11-13', 6_49],
  ] as const) {
    const { id: depositorContactId } = await make('/contacts', { displayName: depositor })
    const goods = { commodity: 'Potatoes', goodsKind: 'VEGETABLES', season: '2026-27' }
    const terms = { ratePerBagPaise: 95_00, interestBps: 1200 }
    const lot = await make('/warehouse/lots', { depositorContactId, ...goods, ...terms })
    for (const entry of [
      { kind: 'IN', bags: 140 },
      { kind: 'LOAN', amountPaise: 26_000_00 },
    ]) {
      await make(`/warehouse/lots/${lot.id}/entries`, { ...entry, onDate: lentOn })
    }
    // The day is passed along because the second depositor pays as of the day before. The interest
    // is then counted up to that day and not up to the day of typing.
    const pay = (rupees: number, category: string | null, paysDebt: boolean | null = null) =>
      earn(rupees, category, depositor, paysDebt, { incomeDate })
    for (const category of [null, 'Loan', 'ब्याज']) {
      expect(await pay(6_500, category)).toBe(
        `Does ${depositor} pay back the loan on lot ${number}?`,
      )
    }
    // Of an advance and a loan it is the one that the sum pays in full.
    const given = { amountPaise: 30_000_00, source: 'CASH', paidOn: DAY }
    await make(`/mandi/farmers/${depositorContactId}/advance`, given)
    // The advance of 30,000 and the loan now compete. A sum of 6,500 settles neither and goes to
    // the advance, while 26,256.44 is the loan of 26,000 with thirty days at 12%, 256.44, and so
    // goes to the loan.
    expect(await pay(6_500, null)).toContain('owes you ₹30,000.00.')
    expect(await pay(26_256.44, null)).toContain('pay back the loan')
    expect(await pay(100, 'Weighbridge')).toBe('income')
    // The rent of the store is another thing, unless nothing is said.
    await send(`PATCH /contacts/${depositorContactId}`, { openingBalancePaise: 950_00 })
    // The store rent of 950 joins as a third debt and is named when the sum equals it. A category
    // that says loan or advance still decides between the other two, whatever the sum.
    expect(await pay(950, null)).toContain('owes you ₹950.00.')
    expect(await pay(6_500, 'Loan')).toContain('pay back the loan')
    expect(await pay(26_256.44, null)).toContain('pay back the loan')
    expect(await pay(6_500, 'Advance')).toContain('owes you ₹30,000.00.')
    expect(await pay(6_500, 'Loan', true)).toBe(depositor)
    const { data } = await send<StorageLot>(`GET /warehouse/lots/${lot.id}`)
    // Of the 6,500, 256.44 is interest and 6,243.56 comes off the 26,000, which leaves 19,756.44.
    // The second depositor paid as of the day before, so one more day of interest on that
    // remainder is due.
    expect(data).toMatchObject({ principalPaise: 19_756_44, interestDuePaise: interestPaise })
  }
  // Scrap, more than an advance, what the seller took, the weighbridge, and interest.
  const earned = 600 + 4_501 + 500 + 2 * (100 + 256.44)
  // Of the two loans only the interest of 256.44 each is earned, next to the 100 at the
  // weighbridge. The comparison is approximate because these fractions of a rupee do not add up
  // exactly in floating point.
  expect(await profit()).toBeCloseTo(before + earned)
})

/** What a manager types first, what else he changes the next morning, and what he says with the name. */
interface Named {
  /**
   * Left out, the sum is 1,200, the person named is the customer who owes 3,000, and the entry is
   * expected to be accepted. A case states only what differs from that.
   */
  rupees?: number
  typed?: object
  changed?: object
  said?: object
  by?: string
  isRefused?: true
}

/**
 * The key completes the title of the test. The refused cases have in common that what is to be
 * booked was not yet cash of that sum and day when it was first typed: the sum was raised later,
 * it came by UPI, or it was dated back. The accepted ones add nothing but a name.
 */
const NAMED: Record<string, Named> = {
  'as it stood': {},
  'of a farmer, who brings back his advance': { by: 'Ramu' },
  'of a depositor, who pays back his loan': { by: 'Lalji' },
  'that was ₹10 until then': { rupees: 10, said: { taxablePaise: 1_200_00 }, isRefused: true },
  'that was ₹10 an hour before': {
    rupees: 10,
    changed: { taxablePaise: 1_200_00 },
    isRefused: true,
  },
  'that was no cash': {
    typed: { receiptSource: 'UPI' },
    said: { receiptSource: 'CASH' },
    isRefused: true,
  },
  'that was typed a day late': { typed: { incomeDate: '2026-11-13' }, isRefused: true },
}

test.each(Object.entries(NAMED))(
  'whoever may not refund says the next morning whose money it was: %s',
  async (_, { rupees = 1_200, typed, changed, said, by = 'Dinesh', isRefused }) => {
    const server = await openShop()
    const { make, join, shop, clock } = server
    // The customer, the farmer and the depositor each owe 3,000, so the 1,200 fits any of the
    // three and the outcome hangs on the case alone.
    const dinesh = await make('/contacts', { displayName: 'Dinesh', openingBalancePaise: 3_000_00 })
    const ramu = await make('/contacts', { displayName: 'Ramu', type: 'VENDOR' })
    const given = { amountPaise: 3_000_00, source: 'BANK', paidOn: DAY }
    await make(`/mandi/farmers/${ramu.id}/advance`, given)
    const { id: depositorContactId } = await make('/contacts', { displayName: 'Lalji' })
    const goods = { commodity: 'Onions', goodsKind: 'VEGETABLES', season: '2026-27' }
    const terms = { depositorContactId, ratePerBagPaise: 110_00, interestBps: 1200 }
    const lot = await make('/warehouse/lots', { ...goods, ...terms })
    const lent = { kind: 'LOAN', amountPaise: 3_000_00, onDate: DAY }
    await make(`/warehouse/lots/${lot.id}/entries`, lent)

    const signIn = () => join(shop, 'accountant', 'manager')
    const boxes = ACCESS_PRESETS.find(({ id }) => id === 'manager')?.boxes
    chooseAccess(shop, signIn().id, { boxes })
    const correct = await begin(
      {
        ...server,
        // Replaces the device with one that signs the manager in anew for each request. The clock
        // jumps by most of a day between the steps, and no step leans on a sign-in from before the
        // jump.
        phone:
          () =>
          (...sent) =>
            signIn().send(...sent),
      },
      'in',
      rupees,
      typed,
    )
    // Twenty hours on from six in the morning UTC is the next calendar day. One case changes the
    // sum here and names the payer an hour later, to show that a recent correction does not make
    // the old money new.
    clock.now += 20 * 3_600_000
    if (changed) expect(await correct(changed)).toBe('entry')
    clock.now += 3_600_000
    const answer = await correct({ ...said, name: by }, true)
    expect(answer).toEqual(
      isRefused ? expect.stringMatching(/^This money was received already/) : by,
    )
    // The customer's debt falls by 1,200 only when the entry is accepted and is that customer's.
    // In the refused cases and those of the other two it must stay at 3,000, so a refusal has
    // booked nothing.
    const paidPaise = isRefused || by !== 'Dinesh' ? 0 : 1_200_00
    expect(owedInAllBy(shop, dinesh.id)).toBe(3_000_00 - paidPaise)
  },
)

test('a loan that is paid back in whole rupees runs on no more', async () => {
  const server = await openShop('retail')
  const { make, send, profit } = server
  const { id: depositorContactId } = await make('/contacts', { displayName: 'Lalji' })
  const goods = { commodity: 'Onions', goodsKind: 'VEGETABLES', season: '2026-27' }
  const terms = { depositorContactId, ratePerBagPaise: 110_00, interestBps: 1200 }
  const { id } = await make('/warehouse/lots', { ...goods, ...terms })
  const lent = { kind: 'LOAN', amountPaise: 18_040_00, onDate: '2026-09-02' }
  await make(`/warehouse/lots/${id}/entries`, lent)
  const before = await profit()
  // The loan ran 73 days, a fifth of a year, so 12% a year makes 2.4% of 18,040, or 432.96. The
  // first sum is one rupee more than the 18,473 that rounds the total up, and thus no repayment.
  const correct = await begin(server, 'in', 18_474)
  // It comes to ₹18,472.96: a rupee more is for something else.
  expect(await correct({ name: 'Lalji', category: 'Other' })).toBe('entry')
  const sum = { taxablePaise: 18_473_00 }
  expect(await correct(sum)).toBe('Does Lalji pay back the loan on lot SL-0001?')
  expect(await correct(sum, true)).toBe('Lalji')
  const { data } = await send<StorageLot>(`GET /warehouse/lots/${id}`)
  expect(data).toMatchObject({ principalPaise: 0, interestDuePaise: 0 })
  // Interest of 432.96 and the 4 paise of rounding make 433. The lot ends with neither principal
  // nor interest, so the rounding is not left over as a balance.
  expect(await profit()).toBe(before + 433)
})

test('a farmer brings back in whole rupees what he was given ahead', async () => {
  const server = await openShop('retail')
  const { make, send, profit, phone } = server
  const { id } = await make('/contacts', { displayName: 'Bhikha Solanki', type: 'BOTH' })
  const given = { amountPaise: 3_150_40, source: 'BANK', paidOn: DAY }
  await make(`/mandi/farmers/${id}/advance`, given)
  const till = phone('till-1')
  await till('POST /pos-counter-sessions', { stationName: 'M1', openingFloatPaise: 0 })
  const before = await profit()
  const correct = await begin(server, 'in', 3_151)
  const typed = { name: 'Bhikha Solanki', category: 'Advance' }
  // The sum is 60 paise above the advance, yet it is taken for its return, because cash is paid in
  // whole rupees. A full rupee too much is refused this reading in the tests above.
  expect(await correct(typed)).toBe('Bhikha Solanki owes you ₹3,150.40. Does this pay it?')
  expect(await correct(typed, true)).toBe('Bhikha Solanki')
  const { data } = await send<MandiFarmer>(`GET /mandi/farmers/${id}`)
  // The khata is checked next to the advance, so the odd 60 paise cannot hide there as a credit.
  // They turn up as income, and the drawer keeps the whole 3,151 that was handed over.
  expect(data).toMatchObject({ advanceLeftPaise: 0, khata: { balancePaise: 0 } })
  expect(await profit()).toBeCloseTo(before + 0.6)
  const drawers = await till<object[]>('GET /pos-counter-sessions')
  expect(drawers.data[0]).toMatchObject({ expectedCashPaise: 3_151_00 })
})

test('a bank line goes on with what its entry has paid', async () => {
  const server = await openShop()
  const { make, send, buy } = server
  const { id: bankAccountId } = await make('/bank-accounts', { name: 'Dena', type: 'BANK' })
  const path = `/bank-accounts/${bankAccountId}`
  const found = async () =>
    (await send<Reconciliation>(`GET ${path}/reconciliation?status=all`)).data
  for (const rupees of [1_700, 2_600]) await buy(rupees)
  await make('/contacts', { displayName: 'Jignesh Modi', openingBalancePaise: 9_000_00 })
  const upi = { paymentSource: 'UPI', receiptSource: 'UPI' }
  const paid = await begin(server, 'out', 4_300, upi)
  const came = await begin(server, 'in', 3_050, upi)
  await statementOf(server, path, DAY)('UPI 8841,4300.00', 'UPI 8842,3050.00,CR')
  // Each bank line is matched with the entries the server itself suggests for it, while these are
  // still an unnamed expense and income. The balance in the books is 3,050 in less 4,300 out.
  for (const { id: lineId, suggestion } of (await found()).lines) {
    const entries = suggestion?.entries.map(({ kind, id }) => ({ kind, id }))
    await send(`POST ${path}/reconciliation/match`, { lineId, entries })
  }
  expect((await found()).summary).toMatchObject({ matched: 2, booksBalancePaise: -1_250_00 })
  expect(await paid({ name: 'Kaveri Traders' }, true)).toBe('Kaveri Traders')
  expect(await came({ name: 'Jignesh Modi' }, true)).toBe('Jignesh Modi')
  const { summary, lines } = await found()
  expect(summary).toMatchObject({ matched: 2, booksBalancePaise: -1_250_00 })
  // Naming the payee replaces one expense by two supplier payments, for the bills of 1,700 and
  // 2,600, and the bank line has to follow to both. If it kept pointing at the old entry, the
  // summary would no longer show two matches and the same balance.
  expect(lines.map(({ matches }) => matches?.map(({ kind }) => kind))).toEqual([
    ['payment'],
    ['supplier-payment', 'supplier-payment'],
  ])
})

test('“To pay” freight that comes to the office is due at the door no more', async () => {
  const { send, write } = await transporter()
  const freight = { paymentBasis: 'TO_PAY', billTo: 'CONSIGNEE' } as const
  const { data: lr } = await write({ ...freight, freightPaise: 7_150_00 })
  // A second consignment is there to show that the debt is told for one at a time: the question
  // below names the first one's sum, without these 9,000.
  await write({ ...freight, freightPaise: 9_000_00 })
  const earn = (rupees: number, category: string | null, paysDebt: boolean | null, day = '10') =>
    earner(send)(rupees, category, 'Patel Traders', paysDebt, { incomeDate: `2026-12-${day}` })
  const due = async () =>
    (await send<LrToPaySheet>(`GET /fleet/to-pay/lr/${lr.id}`)).data.duePaise / 100
  const owed = 7_508
  expect(await earn(3_000, 'Bhadu', null)).toBe(
    `Patel Traders owes you ${formatPaise(owed * 100)}. Does this pay it?`,
  )
  // The same sum a day earlier is an income, and so is one far above what is owed. With the right
  // day and a yes, 3,000 comes off 7,508 and leaves 4,508 to collect at the door.
  expect(await earn(3_000, null, null, '09')).toBe('income')
  expect(await earn(50_000, null, null)).toBe('income')
  expect([await earn(3_000, null, true), await due()]).toEqual(['Patel Traders', 4_508])
})

test('an income of nothing pays nothing, and a lender without a name stops nobody', async () => {
  const { make, send, shop } = await openShop('retail')
  const earn = earner(send)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const line = { description: 'Fan', hsnCode: '8414', gstRateBps: 0, quantity: '1' }
  const lines = [{ ...line, unitPricePaise: 900_00 }]
  // The financer is a number here and not a name. The income from a stranger below has to get past
  // this bill when names are compared, without failing on a value that is no text.
  const bill = await make('/invoices', { contactId, lines, tradeFields: { emiFinancer: 4417 } })
  await make(`/invoices/${bill.id}/issue`, {})
  await make('/contacts', { displayName: 'Mohan', openingBalancePaise: 500_00 })
  expect(await earn(700, 'Scrap sale', 'Girish')).toBe('income')
  // Even with a yes, a sum of 0 settles nothing and makes no payment, although 500 is owed. It is
  // saved as an income of nothing, and the count of payments stays at zero.
  expect(await earn(0, null, 'Mohan', true)).toBe('income')
  expect(payments(shop).count()).toBe(0)
})

test('a supplier’s discount comes off his bills, and is no cash', async () => {
  const { send, make, buy, due, contactId, shop } = await openShop()
  // Sends its own body because the source varies from case to case: 'OTHER' stands beside cash and
  // UPI, and the answer depends on it together with the category.
  const earn = async (category: string, receiptSource: string, payerName = 'kaveri traders') => {
    const came = { category, payerName, taxablePaise: 7_250_00, gstRateBps: 0 }
    const sent = { ...came, incomeDate: DAY, receiptSource, paysDebt: null }
    return (await send('POST /finance/other-income', sent)).error ?? 'income'
  }
  // An old balance has no bill that could be made smaller.
  await send(`PATCH /contacts/${contactId}`, { openingBalancePaise: 900_00 })
  expect(await earn('Discount received', 'OTHER')).toBe('income')
  const bill = await buy(63_720)
  // The text names the 63,720 of the bill alone and not the old balance of 900. It is matched in
  // part, as the sentence goes on after these words.
  const off = 'Kaveri Traders is owed ₹63,720.00. If this comes off it, open the bill'
  for (const [category, source] of [
    ['Discount received', 'OTHER'],
    ['Monthly scheme', 'CASH'],
    ['स्कीम की छूट', 'CASH'],
  ] as const) {
    expect(await earn(category, source)).toContain(off)
    expect(await earn(category, source, 'કાવેરી')).toContain(off)
  }
  // Here money has really come in: by UPI, or in cash as the category itself says in either
  // language. These are saved as income, while a scheme booked as cash above is still taken for a
  // discount.
  for (const [category, source] of [
    ['Discount received', 'UPI'],
    ['Discount paid in cash', 'CASH'],
    ['ડિસ્કાઉન્ટ રોકડ મળ્યું', 'CASH'],
    ['Scrap sale', 'CASH'],
  ] as const) {
    expect([category, await earn(category, source)]).toEqual([category, 'income'])
  }
  const cash = () => balancesAt(shop, DAY).find(({ account }) => account === 'money')?.paise
  const before = cash()
  const { data } = await send<{ lines: { id: string }[] }>(`GET /purchases/bills/${bill.id}`)
  // The way the refusal points to: a debit note with quantity 0 changes the price and returns no
  // goods. It takes 7,250 off the bill, 63,720 down to 56,470, and leaves the money account as it
  // was.
  const note = await make('/debit-notes', {
    originalPurchaseBillId: bill.id,
    purchaseBillLineId: data.lines[0]?.id,
    quantity: '0',
    amountPaise: 7_250_00,
    reason: 'Rate difference',
  })
  await make(`/debit-notes/${note.id}/issue`, {})
  expect([await due(), cash()]).toEqual([[56_470], before])
})

test('a deposit that is typed as a cost goes back with its container, and one that comes in is no income', async () => {
  const { make, send, profit, spend } = await openShop('retail')
  const { id: contactId } = await make('/contacts', { displayName: 'Savita' })
  const can = { contactId, containerName: 'Cylinder', onDate: DAY, kind: 'GIVE' }
  // Three cylinders with 6,300 make 2,100 for each, and the returns below are counted back into
  // containers by that figure.
  await make('/empties/moves', { ...can, qty: 3, depositPaise: 6_300_00 })
  const held = async () => {
    const { data } = await send<EmptiesSummary>('GET /empties/summary')
    return [data.containersHeld, data.depositHeldPaise / 100]
  }
  const back = 'Savita has ₹6,300.00 with you. Does this give it back?'
  expect(await spend(2_100, 'Savita')).toBe(back)
  // A sum that is no multiple of 2,100 is asked about when the category speaks of a deposit, but
  // is a cost under an unrelated one. More than the 6,300 held is a cost even when called a
  // deposit.
  expect(await spend(2_000, 'savita', 'सिलेंडर डिपॉज़िट वापस')).toBe(back)
  expect(await spend(2_000, 'Savita', 'Tiffin')).toBe('cost')
  expect(await spend(7_000, 'Savita', 'Deposit')).toBe('cost')
  for (const category of ['Cylinder deposit refund', 'सिलेंडर का डिपॉजिट वापस किया']) {
    expect(await spend(2_100, null, category)).toContain('Type who got it')
  }
  const before = await profit()
  expect(await spend(4_200, 'Savita', null, true, { expenseDate: '2026-11-13' })).toBe('Savita')
  // 4,200 is the deposit of two cylinders, so one is left with 2,100. Paying 2,000 for the last
  // brings it back too and leaves 100 of the deposit with the shop.
  expect(await held()).toEqual([1, 2_100])
  expect(await spend(2_000, 'Savita', 'Deposit back', true)).toBe('Savita')
  expect([await held(), await profit()]).toEqual([[0, 100], before])

  const stove = await make('/service-items', { name: 'Stove', sacCode: '997319' })
  const tent = await make('/rentals', {
    contactId,
    rateBasis: 'FLAT',
    graceHours: 0,
    outAt: `${DAY}T05:00:00Z`,
    dueBackAt: `${DAY}T09:00:00Z`,
    lines: [{ serviceItemId: stove.id, quantity: '1' }],
  })
  await make(`/rentals/${tent.id}/deposit`, { amountPaise: 900_00, source: 'CASH' })
  // A deposit on a rental goes back the same way, with no container involved. Once it is returned
  // nothing is held for it, and another 900 is an ordinary cost, the only one in the profit check.
  expect(await spend(900, 'Savita', null, true)).toBe('Savita')
  expect([await spend(900, 'Savita', 'Repairs'), await profit()]).toEqual(['cost', before - 900])

  // Returns the whole answer, as these checks look at the code of a refusal: PAID_ELSEWHERE sends
  // the user to another form, while PAYS_DEBT is the question about what is owed.
  const earn = (category: string, payerName: string | null = null) =>
    send('POST /finance/other-income', {
      payerName,
      paysDebt: null,
      taxablePaise: 2_100_00,
      gstRateBps: 0,
      incomeDate: DAY,
      receiptSource: 'CASH',
      category,
    })
  for (const category of [
    'Security deposit',
    'सिलेंडर का डिपॉज़िट',
    'सिलेंडर डिपॉजिट',
    'नया कनेक्शन',
    'નવા સિલિન્ડરની ડીપોઝીટ',
  ]) {
    expect((await earn(category)).details?.code).toBe('PAID_ELSEWHERE')
  }
  // Whoever owes for a refill pays nothing of it with the deposit of a new cylinder.
  await make('/contacts', { displayName: 'Nayna', openingBalancePaise: 500_00 })
  expect((await earn('Cylinder deposit', 'Nayna')).details?.code).toBe('PAID_ELSEWHERE')
  expect((await earn('Refill', 'Nayna')).details?.code).toBe('PAYS_DEBT')
  expect((await earn('Landlord deposit')).error).toBeUndefined()
})

test('what a delivery boy took from customers is no income when he hands it in', async () => {
  const { shop, make, phone, send, join, clock } = testShop('retail', `${DAY}T06:00:00Z`)
  const till = phone('till-1')
  const bhola = join(shop, 'staff', 'Bhola Kol')
  const { id: contactId } = await make('/contacts', { displayName: 'Geeta' })
  // Taken under the delivery boy's own sign-in, which is how the server can tell later that the
  // same 3,100 in his name is this money and no new income.
  await bhola.send('POST /payments', { contactId, amountPaise: 3_100_00, source: 'CASH' })
  const handIn = async (payerName: string, category: string | null, rupees = 3_100) => {
    const cash = { taxablePaise: rupees * 100, gstRateBps: 0, receiptSource: 'CASH' }
    const entry = { ...cash, incomeDate: DAY, payerName, category, paysDebt: null }
    const answer = await send('POST /finance/other-income', entry)
    // A refusal gives its code and a saved entry its status, so one value covers both outcomes.
    return answer.details?.code ?? answer.status
  }
  expect(await handIn('भोला', 'कलेक्शन')).toBe('PAID_ELSEWHERE')
  expect(await handIn('Bhola', null)).toBe('PAID_ELSEWHERE')
  // More than he has taken, somebody else's, or for something else.
  expect(await handIn('Bhola', null, 3_200)).toBe(200)
  expect(await handIn('Ramu', 'Collection')).toBe(200)
  expect(await handIn('Bhola', 'Old tyres')).toBe(200)
  expect(await handIn('Bhola', 'जमा')).toBe('PAID_ELSEWHERE')
  expect(await handIn('Bhola', 'एडवांस जमा')).toBe(200)

  // Who sees nobody's money but his own learns no sum of it.
  const seller = join(shop, 'sales')
  const boxes = ['finance.write', 'payments.write'] as const
  chooseAccess(shop, seller.id, { boxes: [...boxes], recordScope: 'OWN' })
  // One sum is within what he took and the other above it. This seller gets the same answer to
  // both, so trying sums does not reveal how much it was.
  for (const rupees of [10, 3_200]) {
    expect(await earner(seller.send)(rupees, null, 'Bhola')).toContain('What customers paid to')
  }

  // Some send it by UPI.
  const again = { payerName: 'Bhola', amountPaise: 3_100_00, source: 'UPI' }
  expect((await send('POST /payments', again)).details?.code).toBe('PAID_ELSEWHERE')
  // A note that tells of something else lets the same sum through, just as the category does for
  // an income.
  expect((await send('POST /payments', { ...again, notes: 'Old scooter' })).status).toBe(200)

  // Who has left the till took nothing; of who is there, a customer may have the name.
  const ramesh = { name: 'Ramesh Patel', posRole: 'cashier', pin: null } as const
  const { id: personId } = posStaff(shop).add({ ...ramesh, isActive: true })
  await till('POST /pos-counter-sessions', { stationName: 'M1' })
  await till('POST /payments', { contactId, amountPaise: 800_00, source: 'CASH' })
  const typed = { payerName: 'Ramesh', amountPaise: 500_00, source: 'CASH' }
  // The cashier has taken 800 at the till, so 500 in a matching name may be that money. The server
  // asks to choose a person, because a customer could bear the name as well. With the cashier no
  // longer active, the same entry is accepted.
  expect((await send('POST /payments', typed)).error).toMatch(/choose them below the name/)
  posStaff(shop).change(personId, { isActive: false })
  expect((await send('POST /payments', typed)).status).toBe(200)

  // Named a week later, it was handed in all the same.
  const unnamed = { taxablePaise: 3_100_00, gstRateBps: 0, receiptSource: 'CASH', incomeDate: DAY }
  const { id } = await make('/finance/other-income', unnamed)
  clock.now += 8 * 86_400_000
  // Eight days have passed on the clock, and a new sign-in adds the name. The money that the
  // delivery boy took is still recognised by sum and name, so naming an old entry is checked like
  // typing a new one.
  const named = await join(shop).send(`PATCH /finance/other-income/${id}`, { payerName: 'Bhola' })
  expect(named.details?.code).toBe('PAID_ELSEWHERE')
})
