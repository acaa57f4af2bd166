/*
 * Checks what happens when money is typed as an expense or other income although it belongs to a
 * bill, trip, loan, job or payment kept elsewhere. Most tests follow one path: set up the debt,
 * send the entry with several names and categories, compare the answer, then settle the debt and
 * see the same entry go through. An undefined error means that the entry was recorded. The steps
 * of a test share one shop, so their order matters: what one records or pays decides what the next
 * is told.
 */
import { expect, test } from 'vitest'
import type { SupplierStatement } from '#/documents/purchases/suppliers/client'
import type { ProfitLoss } from '#/books/accounting/client'
import { chooseAccess } from '../../frame/access'
import { testShop } from '../../demo/testShop'
import { transporter } from '../../demo/testTransporter'
import { testYard, YARD_DAY } from '../../demo/testYard'

const DAY = '2026-11-14'

/**
 * Opens a shop with one supplier and gives helpers that take rupees and send paise. In buy, the
 * extra fields can replace the vendor or the contact but not the lines, which come last; in pay,
 * they can replace anything.
 */
async function openShop() {
  const server = testShop('kirana', `${DAY}T06:00:00Z`)
  const { send, make } = server
  const { id: contactId } = await make('/contacts', {
    displayName: 'Kaveri Traders',
    type: 'VENDOR',
  })
  const buy = (rupees: number, more: object = {}) =>
    make('/purchases/bills', {
      vendorName: 'Kaveri Traders',
      contactId,
      billDate: DAY,
      ...more,
      lines: [{ description: 'Rice', quantity: '1', unitCostPaise: rupees * 100, gstRateBps: 0 }],
    })
  const statement = async () =>
    (await send<SupplierStatement>(`GET /purchases/suppliers/${contactId}/statement`)).data
  // What is left to pay on each bill, in rupees. The tests below rely on the bill entered last
  // coming first.
  const due = async () => (await statement()).bills.map(({ payablePaise }) => payablePaise / 100)
  const pay = (rupees: number, more: object = {}) =>
    send(`POST /purchases/suppliers/${contactId}/payments`, {
      amountPaise: rupees * 100,
      mode: 'BANK',
      onBills: true,
      ...more,
    })
  return { ...server, contactId, buy, statement, due, pay }
}

/**
 * The body of an expense from the bank without GST. Fields in more win over these, which is how
 * the tests set a category, GST, a vehicle or cash.
 */
const expense = (rupees: number, vendorName: string | null, more: object = {}) => ({
  taxablePaise: rupees * 100,
  gstRateBps: 0,
  expenseDate: DAY,
  paymentSource: 'BANK',
  vendorName,
  ...more,
})

test('money for somebody who is owed some is no expense, unless it says what for', async () => {
  const { send, make, buy, join, shop } = await openShop()
  // Together 54,450 rupees, the sum that the answer names.
  for (const rupees of [18_400, 26_750, 9_300]) await buy(rupees)
  // Without a contact this vendor is known by name alone, so the answer leads to the bill and not
  // to a supplier's page.
  await buy(7_350, { vendorName: 'Om Packaging', contactId: null })
  // A second contact of the same name, without bills, must not hide the one who is owed.
  await make('/contacts', { displayName: 'Kaveri Traders' })
  const onPage = 'Kaveri Traders is owed ₹54,450.00. Pay it on their page under Suppliers.'
  const onBill = 'Om Packaging is owed ₹7,350.00. Pay it on the bill, under Purchases.'
  const ifNew = 'If you bought new goods with it, type “new” before what it was for.'
  // A row without a fourth entry ends with OTHER. That constant stands further down, which works
  // because the tests run after the whole module has been loaded.
  for (const [name, more, answer, end = OTHER] of [
    ['kaveri traders ', {}, onPage],
    ['Kaveri Traders', { category: 'Other' }, onPage],
    ['Kaveri Traders', { category: 'Kaveri Traders, bill no. 12' }, onPage],
    ['Kaveri Traders', { category: 'માલ નું પેમેન્ટ' }, onPage],
    ['Kaveri Traders', { category: 'माल खरीदी' }, onPage],
    ['Kaveri Traders', { category: 'Rice' }, onPage, ifNew],
    ['Kaveri Traders', { category: 'Medicines & supplies' }, onPage, ifNew],
    ['Kaveri Traders', { category: 'દૂધ, ઘી અને ખાંડ' }, onPage, ifNew],
    ['Kaveri Traders', { category: 'new Rice' }, null],
    ['Kaveri Traders', { category: 'नया दवा और सामान' }, null],
    ['Kaveri Traders', { category: 'Bank deposit', paymentSource: 'CASH' }, onPage],
    ['Kaveri Traders', { category: 'Medicines for the staff' }, null],
    ['Kaveri Traders', { category: 'Transport' }, null],
    ['Kaveri Traders', { gstRateBps: 500 }, null],
    ['Kaveri Traders', { vehicleNo: 'GJ 1 AB 12' }, null],
    ['Om Packaging', { category: 'Dues' }, onBill],
    ['Om Packaging', { category: 'Consumables' }, onBill, ifNew],
    ['Somebody', {}, null],
    [null, {}, null],
  ] as const) {
    const { status, error } = await send('POST /finance/expenses', expense(5000, name, more))
    // A null answer stays null and means the expense is recorded with 200; a text means 409.
    // Recorded rows take nothing off the debt: later rows still name 54,450 rupees.
    const told = answer && `${answer} ${end}`
    // Name and fields are in both lists just so that a failure shows which row it was.
    expect([name, more, status, error ?? null]).toEqual([name, more, told ? 409 : 200, told])
  }
  const meena = join(shop, 'staff')
  // With the finance.write box alone, the same expense is recorded without being stopped.
  chooseAccess(shop, meena.id, { boxes: ['finance.write'] })
  expect((await meena.send('POST /finance/expenses', expense(5000, 'Kaveri Traders'))).status).toBe(
    200,
  )
})

test('one sum pays the open bills of a supplier, the oldest first, or none', async () => {
  const { buy, due, pay } = await openShop()
  for (const rupees of [18_400, 26_750, 9_300]) await buy(rupees)
  // One rupee more than the 54,450 owed is refused as a whole; the bills below still show their
  // full sums.
  expect((await pay(54_451)).error).toBe('Only ₹54,450.00 is owed on these bills.')
  // A sum spread over the open bills cannot carry TDS: the same 30,000 that passes below is
  // refused with it.
  const tds = { tdsPaise: 100, tdsSection: '194C', tdsRateBps: 100, tdsBasePaise: 100_00 }
  expect((await pay(30_000, tds)).status).toBe(422)
  expect(await due()).toEqual([9_300, 26_750, 18_400])
  expect((await pay(30_000)).data).toMatchObject({ amountPaise: 30_000_00 })
  // 30,000 clears the oldest bill of 18,400. The other 11,600 goes to the next, 26,750 − 11,600 =
  // 15,150, and the newest is untouched.
  expect(await due()).toEqual([9_300, 15_150, 0])
})

test('what a supplier gets before his bill is no cost, and his next bill asks for the rest', async () => {
  const { send, make, contactId, buy, statement, due, pay } = await openShop()
  // Pays ahead of a bill: isAhead stands here in place of the onBills that pay sends.
  const give = (rupees: number, id = contactId) =>
    send(`POST /purchases/suppliers/${id}/payments`, {
      amountPaise: rupees * 100,
      mode: 'CASH',
      isAhead: true,
    })
  const spend = async (vendorName: string, category?: string) =>
    (await send('POST /finance/expenses', expense(5000, vendorName, { category }))).error
  const there = (name: string) =>
    `Give ${name} the advance on their page under Suppliers: their next bill takes it off. If none is to come, type what this was for.`
  const may = async () => (await statement()).canPayAhead

  // Where no bill is ever entered, none would take it off.
  expect([await may(), (await give(5000)).status]).toEqual([false, 422])
  // With no bill entered in this shop yet, an advance typed as an expense is simply recorded. The
  // same words are stopped further down, once there has been a bill.
  expect(await spend('Kaveri Traders', 'Advance')).toBeUndefined()
  await buy(18_400)
  // What is owed is paid first, and no more than that at once.
  expect([await may(), (await pay(20_000)).status]).toEqual([false, 422])
  // Clears the debt in full, so that the rows below meet a supplier who is owed nothing and could
  // be paid ahead.
  await pay(18_400)
  await make('/contacts', { displayName: 'Om Packaging', type: 'VENDOR' })
  await make('/contacts', { displayName: 'Landlord', type: 'VENDOR' })
  const sona = await make('/contacts', { displayName: 'Sona Stores', type: 'BOTH' })
  // This rent is what sets the landlord apart from Om Packaging, which is also a vendor without
  // bills: below, an advance to the landlord is recorded and one to Om Packaging is stopped.
  expect(await spend('Landlord', 'Rent')).toBeUndefined()
  // A plain advance is stopped in any of the three languages, but one that says what for, like
  // transport, is recorded. So is one to a contact who is also a customer, or to a name without a
  // contact.
  for (const [name, category, answer] of [
    ['kaveri traders', 'Advance', there('Kaveri Traders')],
    ['Kaveri Traders', 'माल का एडवांस', there('Kaveri Traders')],
    ['Om Packaging', 'એડવાન્સ', there('Om Packaging')],
    ['Kaveri Traders', 'Transport advance', undefined],
    ['Kaveri Traders', undefined, undefined],
    ['Landlord', 'Advance', undefined],
    ['Sona Stores', 'Advance', undefined],
    ['Raju', 'Advance', undefined],
  ] as const) {
    expect([name, category, await spend(name, category)]).toEqual([name, category, answer])
  }
  // What a customer gets would be on his own bills.
  expect((await give(5000, sona.id)).status).toBe(422)

  const profit = async () =>
    (await send<ProfitLoss>('GET /accounting/reports/profit-loss')).data.netProfitPaise
  const before = await profit()
  // The profit is the same before and after the 5,000 rupees go out, so an advance is not counted
  // as a cost.
  expect([await may(), (await give(5000)).status, await profit()]).toEqual([true, 200, before])
  await buy(12_000)
  // The new bill of 12,000 takes off the 5,000 by itself and asks for 7,000; the older one stays
  // at 0.
  expect(await due()).toEqual([7000, 0])
  const { oldBalance } = await statement()
  expect(oldBalance).toMatchObject({ isAdvance: true, paidPaise: 5000_00 })
  // Voiding the advance undoes that: the bill asks for its full 12,000 again.
  await send(`POST /purchases/payments/${oldBalance?.payments[0]?.id}/void`, { reason: 'Not his' })
  expect(await due()).toEqual([12_000, 0])

  // Where farmers bring milk, no payment cycle would take it off.
  const milk = { shift: 'AM', milkType: 'COW', litresMl: 9000, fatTenths: 40, snfTenths: 85 }
  const poured = { ...milk, farmerContactId: sona.id, collectedOn: DAY, ratePaise: 46_00 }
  // One milk collection is enough to change the answer for the whole shop: Om Packaging, stopped
  // above for the same words, now goes through.
  expect((await send('POST /dairy/collections', poured)).error).toBeUndefined()
  expect(await spend('Om Packaging', 'Advance')).toBeUndefined()
})

// With 2% off, bills of 1,000 and 2,000 need 980 and 1,960, together 2,940. The discount has to
// close both bills, or 20 and 40 rupees would be left.
test('what settles all bills with their cash discount leaves nothing on any', async () => {
  const { buy, due, pay } = await openShop()
  for (const rupees of [1000, 2000]) await buy(rupees, { cashDiscountBps: 200 })
  await pay(2940)
  expect(await due()).toEqual([0, 0])
})

test('a farmer is paid on his patti, and what he was owed from before on his page', async () => {
  const { send, farmer, lot, patti, pay } = await testYard()
  // The date is set after the spread, since the yard's day replaces the DAY that expense puts in.
  const spend = async (more: object) =>
    (
      await send('POST /finance/expenses', {
        ...expense(5000, 'Ramu Patel', more),
        expenseDate: YARD_DAY,
      })
    ).error
  const { data } = await patti([lot(4, [4, 2000])])
  const { id, number, duePaise } = data
  // The patti comes first. Once it is paid, the same entry is sent to the farmer's page for his
  // earlier balance, and after the 500 rupees paid there it is recorded.
  expect(await spend({})).toContain(`Pay it on patti ${number}.`)
  expect(await spend({ category: 'Transport' })).toBeUndefined()
  await pay(`pattis/${id}/pay`, duePaise)
  expect(await spend({})).toContain("Pay him on the “Farmer's page”")
  await pay(`farmers/${farmer.id}/earlier-payment`, 500_00)
  expect(await spend({})).toBeUndefined()
  // An advance is stopped even now that nothing is owed, as his account would not count it here.
  expect(await spend({ category: 'Advance' })).toContain('there his account counts it')
  // The same holds for these categories when they are typed by hand.
  for (const kind of ['advance', 'payment (patti)', 'payment (earlier balance)']) {
    expect(await spend({ category: `Farmer ${kind}` })).toContain('there his account counts it')
  }
})

/**
 * The usual end of an answer, shared by the tests above and below; a change to this sentence in
 * the program has to be made here too.
 */
const OTHER = 'If this was for something else, type what for.'

// The vehicle box holds the trip number here. Elsewhere a filled vehicle box lets an expense
// through, but a driver's advance has to be stopped all the same.
test('a driver gets his advance on the trip, also with the trip in its box', async () => {
  const { send, make } = await transporter()
  const own = { kind: 'OWN', ownerKind: 'INDIVIDUAL' }
  const { id: vehicleId } = await make('/fleet/vehicles', { vehicleNo: 'GJ 23 AT 4410', ...own })
  const { id: driverId } = await make('/fleet/drivers', { name: 'Salim', phone: '98250 11111' })
  const route = { fromPlace: 'Anand', toPlace: 'Pune' }
  const trip = await make('/fleet/trips', { ...route, vehicleId, driverId })
  const { data } = await send<{ tripNo: string }>(`GET /fleet/trips/${trip.id}`)
  const spend = async (vendorName: string | null, category: string | null) =>
    (
      await send('POST /finance/expenses', {
        ...expense(2000, vendorName, { category, vehicleNo: data.tripNo }),
        expenseDate: '2026-12-10',
      })
    ).error
  const there = 'and type here what he spends of it, like diesel.'
  const onTrip = `Salim is on trip ${data.tripNo}. Give him the advance there, ${there} ${OTHER}`
  const anybody = `Give a driver his advance on his trip, ${there} ${OTHER}`
  // A driver who is on a trip is found by name, in any case of letters, and the answer names his
  // trip. Without a name, the category must say driver to get the general answer; a bare advance,
  // or a name that is no driver's, is recorded.
  for (const [name, category, answer] of [
    ['salim', 'Advance', onTrip],
    ['Salim', 'ड्राइवर एडवांस', onTrip],
    [null, 'Driver advance', anybody],
    [null, 'Advance', undefined],
    ['Salim', 'Diesel', undefined],
    ['Salim', 'Driver allowance', undefined],
    ['Karim', 'Advance', undefined],
  ] as const) {
    expect([name, category, await spend(name, category)]).toEqual([name, category, answer])
  }
  // Once the trip is settled there is nowhere to put the advance, so the same entry goes through.
  await send(`POST /fleet/trips/${trip.id}/settle`, { returnedPaise: 0, paidPaise: 0 })
  expect(await spend('Salim', 'Advance')).toBeUndefined()
})

test('the owner of a hired lorry is paid on its hire bill, in its two parts', async () => {
  const { send, make } = await transporter()
  const lorry = { vehicleNo: 'GJ 06 XX 1234', kind: 'MARKET', ownerKind: 'INDIVIDUAL' }
  const { id: vehicleId } = await make('/fleet/vehicles', lorry)
  // The hire of 26,500 rupees is paid in two parts: 10,000 as the advance and 16,500 as the
  // balance.
  const hire = await make('/fleet/hire-bills', {
    vehicleId,
    ownerName: 'Om Carriers',
    ownerKind: 'INDIVIDUAL',
    declared194C6: false,
    hirePaise: 26_500_00,
    extraPaise: 0,
    advancePaise: 10_000_00,
  })
  const spend = async (rupees: number, category: string) =>
    (
      await send('POST /finance/expenses', {
        ...expense(rupees, 'Om Carriers', { category }),
        expenseDate: '2026-12-10',
      })
    ).error
  const bill = 'Pay it on hire bill HIRE/26-27/0001.'
  const owed = `Om Carriers is owed ₹26,500.00. ${bill}`
  // 9,000 is neither of the two parts, so the answer adds how to make the bill fit. The 10,000
  // below is exactly the advance and gets the short answer.
  expect(await spend(9000, 'Lorry hire')).toBe(
    `${owed} For a part of it, cancel that bill and make it again with this advance. ${OTHER}`,
  )
  expect(await spend(10_000, 'Lorry hire')).toBe(`${owed} ${OTHER}`)
  expect(await spend(700, 'Detention')).toBeUndefined()
  await send(`POST /fleet/hire-bills/${hire.id}/pay`, { part: 'ADVANCE', mode: 'CASH' })
  // With the advance paid, 16,500 is left. The way out is longer now, as the paid advance has to
  // be cancelled before the bill.
  expect(await spend(9000, 'Freight')).toBe(
    `Om Carriers is owed ₹16,500.00. ${bill} For a part of it, cancel its advance under Expenses, then that bill, and make it again with all that he got as the advance. ${OTHER}`,
  )
  await send(`POST /fleet/hire-bills/${hire.id}/pay`, { part: 'BALANCE', mode: 'CASH' })
  expect(await spend(9000, 'Lorry hire')).toBeUndefined()
})

test('the instalment of a loan is recorded on the loan', async () => {
  const { send, make } = await openShop()
  // 9,60,000 rupees at 11% a year over 36 months make an equal monthly instalment of 31,429, the
  // sum that the first entries below use.
  await make('/loans', {
    lenderName: 'Tata Finance',
    loanType: 'TERM',
    annualRateBps: 1100,
    tenureMonths: 36,
    principalPaise: 9_60_000_00,
    startDate: '2026-10-12',
  })
  const spend = async (rupees: number, vendorName: string | null, category: string | null) =>
    (await send('POST /finance/expenses', expense(rupees, vendorName, { category }))).error
  const there = `This is the instalment of your loan from Tata Finance. Record it there, under Loans. ${OTHER}`
  // The exact sum with EMI in the category is enough without a lender, and so is the lender's name
  // without a category. The sum alone is not, as the rent shows, nor is EMI with another sum.
  expect(await spend(31_429, null, 'Truck EMI')).toBe(there)
  expect(await spend(31_429, 'tata finance', null)).toBe(there)
  expect(await spend(31_429, null, 'Rent')).toBeUndefined()
  expect(await spend(2400, null, 'Phone EMI')).toBeUndefined()
  const part =
    'This pays back your loan from Tata Finance. Record it there, under Loans. If it was interest or a fee alone, type that.'
  // 20,000 is not the instalment, so here the words decide: repaying the loan is stopped, while
  // interest or a fee alone is a real cost and is recorded.
  for (const [category, answer] of [
    ['Loan repaid', part],
    ['લોન પરત', part],
    ['Loan interest', undefined],
    ['Loan processing fee', undefined],
    ['Other', undefined],
  ] as const) {
    expect([category, await spend(20_000, 'Tata Finance', category)]).toEqual([category, answer])
  }
  // A loan to a name that is no lender in the shop is left alone.
  expect(await spend(20_000, 'Ramesh', 'Loan')).toBeUndefined()
})

test('cash that goes to the own bank is no cost', async () => {
  const { send } = await openShop()
  // Gives back the code of the refusal and not its text, so the wording may change without
  // breaking this test.
  const spend = async (category: string, more: object = {}) => {
    const paid = expense(25_000, null, { category, paymentSource: 'CASH', ...more })
    return (await send('POST /finance/expenses', paid)).details?.code
  }
  for (const category of ['Bank deposit', 'Cash deposited in bank', 'bank ma jama', 'બેંકમાં જમા']) {
    expect([category, await spend(category)]).toEqual([category, 'PAID_ELSEWHERE'])
  }
  // Near misses that must be recorded: one of the two words alone, or both with a further word
  // that makes it something else, like a locker.
  for (const category of ['Bank charges', 'Deposit', 'Cash deposit', 'Bank deposit locker']) {
    expect([category, await spend(category)]).toEqual([category, undefined])
  }
})

test('what a customer owes is no other income, unless it says what for', async () => {
  const { send, make } = await openShop()
  const { id: contactId } = await make('/contacts', { displayName: 'Nila Sarees', stateCode: '24' })
  const lines = [
    {
      description: 'Saree',
      hsnCode: '5407',
      unitPricePaise: 6_400_00,
      gstRateBps: 0,
      quantity: '1',
    },
  ]
  // Issuing the invoice is what makes the customer owe its 6,400 rupees. The entries below bring
  // 2,000, so a part of the debt is enough to be stopped.
  await make(`/invoices/${(await make('/invoices', { contactId, lines })).id}/issue`, {})
  const earn = async (category: string | null, payerName: string) => {
    const came = { category, payerName, taxablePaise: 2_000_00, gstRateBps: 0 }
    const sent = { ...came, incomeDate: DAY, receiptSource: 'CASH' }
    return (await send('POST /finance/other-income', sent)).error
  }
  const there = `Nila Sarees owes you ₹6,400.00. Record it on their page, with “Receive payment”. ${OTHER}`
  for (const category of [null, 'Other', 'Payment received', 'जमा']) {
    expect(await earn(category, 'nila sarees')).toBe(there)
  }
  expect(await earn('Rent received', 'Nila Sarees')).toBeUndefined()
  // These two are stopped by the category alone, as neither payer owes anything. A commission on a
  // loan is income and goes through.
  expect(await earn('Loan', 'Kanti')).toContain('Record it under Loans.')
  expect(await earn('Bank withdrawal', 'SBI')).toContain('with Move money.')
  expect(await earn('Loan commission', 'SBI')).toBeUndefined()
  // With the debt paid in full, the entry that was stopped above under Other is recorded.
  await make('/payments', { contactId, source: 'CASH', amountPaise: 6_400_00 })
  expect(await earn('Other', 'Nila Sarees')).toBeUndefined()
})

test('a worker outside is paid on his job, also ahead, and not where it says another reason', async () => {
  const { send, make, buy } = await openShop()
  // Others send bills, which take off what they got ahead.
  await buy(18_400)
  const { id: contactId } = await make('/contacts', { displayName: 'Salma Zari', type: 'VENDOR' })
  // A job with labour is also received, which makes that sum due. With 0 it stays open and adds
  // nothing.
  const job = async (title: string, labourPaise: number) => {
    const { id } = await make('/job-work', { contactId, kind: 'JOB_WORK', title })
    if (labourPaise > 0) await make(`/job-work/${id}/receive`, { unit: 'PCS', labourPaise })
  }
  await job('Lehengas', 1900_00)
  await job('Dupattas', 0)
  // Records the expense, then reads what the ledger says is still due to the first worker in it.
  // The name is typed in small letters and must still find her.
  const dueAfter = async (rupees: number, category: string | null, more: object = {}) => {
    await make('/finance/expenses', expense(rupees, 'salma zari', { category, ...more }))
    const { data } = await send<{ items: { duePaise: number }[] }>('GET /job-work/ledger')
    return data.items[0]?.duePaise ?? 0
  }
  // From 1,900 due, the advance of 200 leaves 1,700. Transport, and pay that carries GST, are
  // other costs and change nothing; then 1,000 and 700 bring it to 0, and 300 more stand as −300,
  // paid ahead.
  expect(await dueAfter(200, 'Advance')).toBe(1700_00)
  expect(await dueAfter(500, 'Transport')).toBe(1700_00)
  expect(await dueAfter(500, 'Karigar pay', { gstRateBps: 500 })).toBe(1700_00)
  expect(await dueAfter(1000, 'Karigar pay')).toBe(700_00)
  expect(await dueAfter(700, 'સિલાઈ મજૂરી')).toBe(0)
  expect(await dueAfter(300, 'Advance')).toBe(-300_00)
})

test('what a customer gets back is no expense as long as it is held for them', async () => {
  const { send, make } = await openShop()
  const { id: contactId } = await make('/contacts', { displayName: 'Rekha Bhatt', stateCode: '24' })
  // No invoice takes this payment up, so the whole 4,350 rupees are held for the customer.
  const paid = await make('/payments', { contactId, source: 'CASH', amountPaise: 4_350_00 })
  const spend = async (rupees: number, category: string | null, more: object = {}) =>
    (await send('POST /finance/expenses', expense(rupees, 'rekha bhatt', { category, ...more })))
      .error
  const there = `Rekha Bhatt has ₹4,350.00 with you. Give it back under “Payments received”: open the payment and press “Record a refund…”. ${OTHER}`
  for (const category of [null, 'Fees returned', 'Advance', 'ફી પરત']) {
    expect([category, await spend(2900, category)]).toEqual([category, there])
  }
  // Each of these has one thing that speaks against a refund: another purpose, GST, a vehicle, or
  // a sum one rupee above what is held.
  expect(await spend(2900, 'Cleaning')).toBeUndefined()
  expect(await spend(2900, 'Purchase', { gstRateBps: 1800 })).toBeUndefined()
  expect(await spend(2900, 'Other', { vehicleNo: 'GJ 1 AB 12' })).toBeUndefined()
  expect(await spend(4351, 'Other')).toBeUndefined()
  // After the refund nothing is held any more, and the words that were stopped above are recorded.
  await make(`/payments/${paid.id}/refund`, { amountPaise: 4_350_00, reason: 'Left' })
  expect(await spend(2900, 'Fees returned')).toBeUndefined()

  const lines = [
    { description: 'Bag', hsnCode: '4202', unitPricePaise: 640_00, gstRateBps: 0, quantity: '1' },
  ]
  const bill = await make('/invoices', { contactId, lines })
  // Paid at once, so the credit note over its one line leaves 640 rupees with the shop. This time
  // the answer leads to the credit note and not to a payment.
  await make(`/invoices/${bill.id}/issue`, { paidBy: 'CASH' })
  // The invoice is read back because the credit note needs the id of the line it returns.
  const { data } = await send<{ lines: { id: string }[] }>(`GET /invoices/${bill.id}`)
  const back = { originalInvoiceLineId: data.lines[0]?.id, quantity: '1' }
  const sent = { originalInvoiceId: bill.id, reason: 'Torn', lines: [back] }
  await make(`/credit-notes/${(await make('/credit-notes', sent)).id}/issue`, {})
  expect(await spend(640, 'Refund')).toBe(
    `Rekha Bhatt has ₹640.00 with you. Give it back on credit note CN/26-27/0001. ${OTHER}`,
  )
})
