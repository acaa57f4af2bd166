/*
 * Asks the guide questions in English, Hindi and Gujarati, in their own letters or in Latin ones,
 * and checks the figures in its replies. The tests fill a shop mainly through its ordinary routes,
 * move the clock where days matter, and compare the text that is said. `shopThatAsks` opens such a
 * shop and gives back the helpers, while the gym and the yard come with their own. Amounts go in
 * as paise and are told as rupees with Indian grouping, so 47_120_00 is heard as ₹47,120.
 */
import { expect, test } from 'vitest'
import type { GuideReply } from '#/assistant/rules/guideReply'
import type { Business } from '../../core/business/business'
import { bills } from '../../core/bills/bills'
import { keepConsent } from '../../core/consents'
import { products } from '../../core/items/items'
import { levelsOf } from '../../core/stock/stockLevels'
import { rupees } from '../../core/guide/figures/told'
import { GYM, testGym } from '../../demo/testGym'
import { rates } from '../../core/jewellery/metalRates'
import { creditBill } from '../../demo/testCredit'
import { testShop } from '../../demo/testShop'
import { testYard, YARD_DAY } from '../../demo/testYard'
import type { Trade } from '../../demo/trades'

/** A shop that asks, signed in anew each time: days go by in between. */
function shopThatAsks(trade: Trade, tradeSections: string[], today: string) {
  const { shop, owner, join, clock } = testShop(trade, `${today}T06:00:00Z`)
  shop.records('business').change(shop.id, { tradeSections })
  // Consent is given once here, so that the tests are about figures alone.
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  // Throws when the server refuses, so that a mistake in the preparation ends the test at once and
  // does not turn up later as a wrong figure.
  const make = async (path: string, body: object = {}) => {
    const { data, error } = await join(shop).send<{ id: string }>(`POST ${path}`, body)
    if (error) throw new Error(`${path}: ${error}`)
    return data.id
  }
  const ask = async (message: string) =>
    (await join(shop).send<GuideReply>('POST /agent/guide/ask', { message })).data.say
  // 06:00 UTC is 11:30 in India, so the named day is the same in both.
  const on = (day: string) => void (clock.now = Date.parse(`${day}T06:00:00Z`))
  return { shop, make, ask, on, join }
}

test('the orders that wait are told by their day, and none that is billed', async () => {
  const { make, ask, join, shop } = shopThatAsks('kirana', ['general'], '2026-12-22')
  const sweet = { name: 'Barfi', unit: 'KGS', hsnCode: '2106', sellingPricePaise: 500_00 }
  const productId = await make('/products', { ...sweet, defaultGstRateBps: 500 })
  const order = async (displayName: string, deliveryDueDate?: string) => {
    const contactId = await make('/contacts', { displayName, stateCode: '24' })
    const lines = [{ productId, quantity: '2' }]
    return make('/sales-orders', { contactId, lines, deliveryDueDate })
  }
  // This order falls due today like another one, but it is turned into an invoice that is issued,
  // and so it has to be missing from the answer.
  const billed = await order('Farida', '2026-12-22')
  await order('Anil')
  await order('Tarun', '2026-12-24')
  await order('Tarun', '2026-12-22')
  const made = await join(shop).send<{ invoiceId: string }>(
    `POST /sales-orders/${billed}/convert-to-invoice`,
  )
  await make(`/invoices/${made.data.invoiceId}/issue`)
  for (const question of ['Aaj kaunse order dene hai', 'આજે કયા ઓર્ડર આપવાના છે']) {
    const [title, ...rows] = (await ask(question)).split('\n')
    expect(title).toMatch(/: 3$/)
    // The pattern cuts off the number of the order. What is left shows the sorting: the nearest
    // day first, and the order without a day last, although it was made before the others.
    expect(rows.map((row) => row.replace(/^\S+ · /, ''))).toEqual([
      expect.stringMatching(/^Tarun · 22/),
      expect.stringMatching(/^Tarun · 24/),
      'Anil',
    ])
  }
})

test('who stayed last night is asked of that night, also of whoever has left since', async () => {
  const { make, ask, on } = shopThatAsks('restaurant', ['rooms'], '2026-12-20')
  const night = { name: 'Night', sacCode: '996311', sellingPricePaise: 980_00 }
  const serviceItemId = await make('/service-items', { ...night, defaultGstRateBps: 500 })
  // Both guests are booked from the 20th to the 22nd, so both slept there in the night of the
  // 21st.
  const checkIn = async (number: string, displayName: string) => {
    const roomId = await make('/rooms', { number, serviceItemId, maxGuests: 2 })
    const days = { checkInOn: '2026-12-20', checkOutOn: '2026-12-22', confirmWarnings: true }
    const contactId = await make('/contacts', { displayName })
    const id = await make('/room-stays', { contactId, roomId, guests: 1, ...days })
    await make(`/room-stays/${id}/status`, { status: 'CHECKED_IN', confirmWarnings: true })
    return id
  }
  const leela = await checkIn('301', 'Leela')
  await checkIn('302', 'Om')
  on('2026-12-22')
  await make(`/room-stays/${leela}/status`, { status: 'CHECKED_OUT', confirmWarnings: true })
  // On the 22nd "last night" is the 21st. The first guest has checked out by now: she counts for
  // that night, also when her room is asked for, but not among those who are staying, and her room
  // is told as empty.
  for (const [question, answer] of [
    ['Who stayed last night', 'Guests, 21 Dec: 2\n301 · Leela\n302 · Om'],
    ['kal raat kaun ruka tha', 'Mehmaan, 21 Dec: 2\n301 · Leela\n302 · Om'],
    ['who was in 301 last night', 'Guests, 301, 21 Dec: 1\n301 · Leela'],
    ['who is staying', 'Guests: 1\n302 · Om'],
    ['who is in 301', 'Guests, 301: 0'],
  ] as const)
    expect(await ask(question), question).toBe(answer)
})

test('a day is heard with the ending that says "on it", but for May', async () => {
  const { ask } = shopThatAsks('kirana', ['general'], '2026-12-22')
  // Eleven months with their ending; May is left out. Each reply has to begin with the 5th, which
  // shows that the ending did not hide the month.
  const months = 'માર્ચે એપ્રિલે જૂને જુલાઈએ ઓગસ્ટે સપ્ટેમ્બરે ઓક્ટોબરે નવેમ્બરે ડિસેમ્બરે જાન્યુઆરીએ ફેબ્રુઆરીએ'
  for (const month of months.split(' '))
    expect(await ask(`5 ${month} કેટલો વકરો થયો`), month).toMatch(/^5 /)
  // Two days before the 22nd. The word alone could also point forward, but takings that have come
  // about lie in the past.
  expect(await ask('પરમ દિવસે કેટલો વકરો થયો')).toMatch(/^20 /)
})

test('a month that is named asks what "last month" does', async () => {
  const { make, ask, on } = shopThatAsks('retail', ['building'], '2026-10-10')
  const contactId = await make('/contacts', { displayName: 'Gita', stateCode: '24' })
  const bag = { name: 'Cement bag', unit: 'PCS', hsnCode: '2523', sellingPricePaise: 380_00 }
  const productId = await make('/products', { ...bag, defaultGstRateBps: 0 })
  // 124 bags at 380_00 come to the ₹47,120 that is expected below.
  await make(
    `/invoices/${await make('/invoices', { contactId, lines: [{ productId, quantity: '124' }] })}/issue`,
  )
  const spent = { gstRateBps: 0, paymentSource: 'CASH', expenseDate: '2026-10-10' }
  await make('/finance/expenses', { ...spent, category: 'Salaries', taxablePaise: 18_000_00 })
  await make('/finance/expenses', { ...spent, category: 'Rent', taxablePaise: 5_000_00 })
  // Asked in December, so a guide that missed the name of the month and took this month or the
  // last would find none of these sums.
  on('2026-12-22')
  // Only the first line is compared, and only its end, as the heading before the figure changes
  // with the language.
  for (const [question, figure] of [
    ['अक्टूबर में कितने बैग बिके', ': 124, ₹47,120'],
    ['How much salary did I pay in October', ': ₹18,000'],
    ['october me kitni salary di', ': ₹18,000'],
    ['ઓક્ટોબરમાં ભાડું કેટલું આપ્યું', ': ₹5,000'],
  ] as const)
    expect((await ask(question)).split('\n')[0], question).toMatch(new RegExp(`${figure}$`))
})

test('an abbreviation is said letter by letter, but neither a unit nor two letters are', async () => {
  const { make, ask } = shopThatAsks('retail', ['general'], '2026-12-22')
  // Two names begin with an abbreviation to be found by its letters. The other two are traps: KG
  // is a unit, and AC has just two letters.
  for (const [name, quantity] of [
    ['DAP 50 kg', '124'],
    ['NPK 12-32-16', '88'],
    ['Sugar 1 KG', '7'],
    ['AC 1.5 ton', '2'],
  ] as const) {
    const productId = await make('/products', { name, unit: 'PCS', hsnCode: '3105' })
    await make('/inventory/stock-entries', { direction: 'IN', lines: [{ productId, quantity }] })
  }
  // The first two patterns allow no further line, so no other item may be listed. The third
  // question says "such" with a word that sounds like AC, and its answer must not name the air
  // conditioner anywhere.
  for (const [question, told] of [
    ['ડીએપી કેટલી છે', /^DAP 50 kg: 124[^\n]*$/],
    ['एनपीके कितना बचा है', /^NPK 12-32-16: 88[^\n]*$/],
    ['ऐसी कितनी चीज़ें हैं', /^(?!.*AC)/s],
  ] as const)
    expect(await ask(question), question).toMatch(told)
})

test('of all that is called a medicine, what runs out is told first, and what expires within 90 days', async () => {
  const { make, ask } = shopThatAsks('pharmacy', [], '2026-12-22')
  for (const [name, quantity, expDate] of [
    ['Crocin', '255', '2028-01-31'],
    ['Dolo', '19', '2027-03-12'],
    ['Cetzine', '80', '2027-03-31'],
    ['Pantop', '44', '2028-01-31'],
    ['Azee', '61', '2028-01-31'],
    ['Metformin', '90', '2028-01-31'],
    ['Insulin', '2', '2028-01-31'],
  ] as const) {
    const productId = await make('/products', { name, unit: 'PCS', hsnCode: '3004' })
    const lines = [{ productId, quantity, batchNo: 'B1', expDate }]
    await make('/inventory/stock-entries', { direction: 'IN', lines })
  }
  // What runs out is sorted by what is left, so 2 stands before 19.
  expect(await ask('Kaun si dawa khatam hone wali hai')).toMatch(/^Insulin: 2 .*\nDolo: 19 /)
  // Asked without running out, the same goods come in the order in which they were made.
  expect(await ask('dawa kitni hai')).toMatch(/^Crocin: 255 .*\nDolo: 19 /)
  // 90 days from 22 December reach to 22 March. The batch of 12 March lies within, the one of 31
  // March does not, and so the count is 1.
  expect(await ask('what is expiring soon')).toMatch(/: 1\nDolo · B1 · 12 Mar · 19$/)
  // Asked by name, the batch is told however far off its expiry is.
  expect(await ask('batch of Cetzine')).toContain('B1 · 03/27 · 80')
  expect(await ask('is mahine kaun si dawa sabse zyada biki')).toMatch(/^Sabse zyada bika, 1 Dec/)
})

test('money lies where its account is, also what that opened with', async () => {
  const { make, ask } = shopThatAsks('kirana', ['general'], '2026-12-22')
  // The opening balances are given in rupees here and turned into paise below.
  for (const [name, type, rupees] of [
    ['Drawer', 'CASH', 8_450],
    ['SBI', 'BANK', 1_36_200],
  ] as const)
    await make('/bank-accounts', { name, type, openingBalancePaise: rupees * 100 })
  const contactId = await make('/contacts', { displayName: 'Ila' })
  await make('/payments', { source: 'CASH', amountPaise: 590_00, contactId })
  // 8,450 from the opening and 590 from the payment make 9,040. The bank keeps its opening sum, as
  // nothing was paid into it.
  expect(await ask('cash in hand')).toBe('Cash in hand: ₹9,040')
  expect(await ask('money in the bank')).toBe('Money in the bank: ₹1,36,200')
  // What came by UPI is nothing that a drawer lacks.
  await make('/payments', { source: 'UPI', amountPaise: 2_310_00, contactId })
  // "Cash" in a question about what came in means money of either kind, so the total is 590 and
  // 2,310 together, with the parts told below it.
  expect(await ask('aaj kitna cash aaya')).toMatch(/₹2,900\nCASH: ₹590\nUPI: ₹2,310$/)
  expect(await ask('Ila ne aaj kitna cash diya')).toMatch(/Ila.*: ₹2,900$/)
})

test('goods without a purchase price are worth what they sell for, and the guide says so', async () => {
  const { make, ask } = shopThatAsks('kirana', ['general'], '2026-12-22')
  const item = { name: 'Barfi', hsnCode: '2106', sellingPricePaise: 500_00, defaultGstRateBps: 0 }
  const productId = await make('/products', item)
  const lines = [{ productId, quantity: '3' }]
  await make('/inventory/stock-entries', { direction: 'IN', lines })
  // 3 pieces at 500_00. Goods that came in by a stock entry have no cost here, and without the
  // second line the sum would pass for what was paid.
  expect(await ask('total stock value')).toBe(
    'Worth of the stock: ₹1,500\nAt selling prices: no purchase price is known of these goods.',
  )
})

test('an ornament to be mended is work, by the name on its ticket', async () => {
  const { make, ask } = shopThatAsks('jewellery', [], '2026-12-22')
  const piece = { kind: 'REPAIR', description: 'Two bangles', promisedOn: '2026-12-29' }
  // The ticket has a name but no contact, so the guide has to read the name from the ticket
  // itself.
  await make('/jewellery/repairs', { customerName: 'Ramesh Patel', ...piece })
  expect(await ask('Which repairs are pending')).toBe(
    'Not finished: 1\nRamesh Patel · Two bangles · 29 Dec',
  )
})

test('who of the team sold or collected is told by name, where no customer is called so', async () => {
  const { shop, make, ask, join } = shopThatAsks('kirana', ['general'], '2026-12-22')
  const bharat = join(shop, 'admin')
  // The name is set in the table directly, because the guide has to find a member of the team by
  // it.
  shop.db.run("UPDATE users SET name = 'Bharat Shah' WHERE id = :id", { id: bharat.id })
  const contactId = await make('/contacts', { displayName: 'Ila', stateCode: '24' })
  const sent = { source: 'CASH', contactId }
  await make('/payments', { ...sent, amountPaise: 1_900_00 })
  // Who took the money is known by who sent the payment: 6,350 are his, 1,900 the owner's, and
  // together they make 8,250.
  await bharat.send('POST /payments', { ...sent, amountPaise: 6_350_00 })
  const counterStaffId = await make('/pos/staff', { name: 'Raju', posRole: 'cashier' })
  const line = { description: 'Fan', hsnCode: '8414', quantity: '1', gstRateBps: 0 }
  const lines = [{ ...line, unitPricePaise: 265_00 }]
  // Two equal bills of 265, one with the cashier on it and one without, so his share can be told
  // from the 530 of the whole shop.
  await make(`/invoices/${await make('/invoices', { contactId, lines, counterStaffId })}/issue`)
  await make(`/invoices/${await make('/invoices', { contactId, lines })}/issue`)
  for (const [question, rupees] of [
    ['Bharat ne aaj kitna vasool kiya', '₹6,350'],
    ['ભરતે આજે કેટલા ઉઘરાવ્યા', '₹6,350'],
    ['aaj kitna vasool hua', '₹8,250'],
    ['is mahine kitna vasool hua', '₹8,250'],
    ['How much did Raju sell this month', '₹265'],
    ['How much did we sell this month', '₹530.'],
  ] as const)
    expect((await ask(question)).split(': ').at(-1), question).toBe(rupees)
  // In the evening he hands in the cash alone.
  await bharat.send('POST /payments', { ...sent, source: 'UPI', amountPaise: 150_00 })
  expect(await ask('Bharat ne aaj kitna vasool kiya')).toMatch(/: ₹6,500\nCASH: ₹6,350\nUPI: ₹150$/)
  // A stranger's accounts are not what the shop has sold.
  expect(await ask('aaj ka hisab')).toContain('₹530')
  // No one of this name is known here. The guide must not fall back on the figures of the whole
  // shop, so no sum may appear.
  expect(await ask('Ramesh ka aaj ka hisab')).not.toContain('₹')
  await make('/contacts', { displayName: 'Raju Stores' })
  // Once a customer bears the name, the question is about the customer, and the sales of the
  // cashier of that name are no longer told.
  expect(await ask('How much did Raju sell this month')).not.toContain('265')
})

test('a number is found behind the word that says what it is', async () => {
  const { make, ask } = shopThatAsks('retail', ['electronics'], '2026-12-22')
  const own = { tracksSerials: true, defaultGstRateBps: 1800 }
  const productId = await make('/products', { name: 'Phone', hsnCode: '8517', ...own })
  const serials = ['861204057731926']
  const came = { productId, quantity: '1', serials }
  await make('/inventory/stock-entries', { direction: 'IN', lines: [came] })
  const contactId = await make('/contacts', { displayName: 'Rukhsana Ansari', stateCode: '24' })
  const line = { productId, quantity: '1', serialNumbers: serials, unitPricePaise: 9_000_00 }
  await make(`/invoices/${await make('/invoices', { contactId, lines: [line] })}/issue`)
  // The same number with and without spaces, as people read it out in groups. It leads from the
  // serial on the bill to the buyer.
  for (const number of ['861204057731926', '8612 0405 7731 926'])
    expect(await ask(`IMEI ${number} kisko becha`)).toContain('Rukhsana Ansari')
})

test('who serves what stands at customers is told whom to visit, and what is wrong there', async () => {
  const { make, ask } = shopThatAsks('services', ['amc'], '2027-03-13')
  const contract = async (displayName: string, startOn: string) => {
    const contactId = await make('/contacts', { displayName })
    const split = { siteAddress: 'Anand', appliance: 'Split AC', visitsPerYear: 1 }
    const fee = { amountPaise: 2_400_00, partsIncluded: false }
    return make('/amc/contracts', { contactId, startOn, ...split, ...fee })
  }
  // One visit a year falls due by the last day of that year: the contract that began on 14 March
  // 2026 ends today, the one of 16 March in two days.
  await contract('Nilesh Rana', '2026-03-14')
  await contract('Govind Dave', '2026-03-16')
  const farida = await contract('Farida Sheikh', '2027-01-01')
  // Her contract is new and its visit far off, but the call puts her on the list at once, together
  // with what she complained of.
  await make(`/amc/contracts/${farida}/call`, { notes: 'Cools too little' })
  const today = ['Nilesh Rana · Split AC', 'Farida Sheikh · Split AC · Cools too little']
  // Asked for the 15th, the visits that are due by today stay on the list, and the third contract
  // joins them.
  for (const [question, ...visits] of [
    ["Today's visits", ...today],
    ['any visit pending', ...today],
    ['Which visits are due on 15 march', ...today, 'Govind Dave · Split AC'],
  ] as const) {
    const [, ...rows] = (await ask(question)).split('\n')
    // The question is put into both sides, so a failure says which of them it was. The day at the
    // end of a row is cut off.
    expect([question, ...rows.map((row) => row.replace(/ · \d+ Mar$/, ''))]).toEqual([
      question,
      ...visits,
    ])
  }
})

test('what the vendors of bookings still get is owed, too, until the booking is cancelled', async () => {
  const { make, ask } = shopThatAsks('services', ['events'], '2027-01-05')
  // Takes rupees to keep the bookings readable, and turns them into paise.
  const vendor = (name: string, rupees: number, paid: number) => ({
    vendor: name,
    what: null,
    amountPaise: rupees * 100,
    paidPaise: paid * 100,
  })
  const wedding = {
    contactId: await make('/contacts', { displayName: 'Mehta' }),
    kind: 'EVENT',
    itemName: 'Wedding',
    problem: 'Dinner',
    dueDate: '2027-02-20',
    venue: 'Town hall',
    vendorCosts: [vendor('Annapurna', 1_35_000, 40_000), vendor('Rangoli', 52_000, 0)],
  }
  const id = await make('/job-orders', wedding)
  // 1,35,000 less 40,000 leave 95,000, and with the 52,000 of the other vendor 1,47,000 are owed.
  const owed = 'Vendors of your bookings still get ₹1,47,000. Annapurna: ₹95,000, Rangoli: ₹52,000.'
  expect(await ask('How much do I have to pay vendors?')).toBe(owed)
  // Cancelling takes the unpaid rest out of what is owed, and as the shop has no supplier's bill,
  // nothing is left.
  await make(`/job-orders/${id}/status`, { status: 'CANCELLED', reason: 'Called off' })
  expect(await ask('How much do I have to pay vendors?')).toBe('You owe your suppliers nothing.')
})

test('a supplier is owed his labour, too, and what stands on bills with his name alone', async () => {
  const { make, ask } = shopThatAsks('garments', ['general'], '2027-01-05')
  const buy = (vendorName: string, rupees: number) =>
    make('/purchases/bills', {
      vendorName,
      billDate: '2027-01-04',
      lines: [
        { description: 'Buttons', quantity: '1', unitCostPaise: rupees * 100, gstRateBps: 0 },
      ],
    })
  // Both bills carry a mere name and no contact. This one is written in small letters and has to
  // be found for the supplier all the same.
  await buy('rafiq tailor', 420)
  await buy('Ramesh Patel', 900)
  const contactId = await make('/contacts', { displayName: 'Rafiq Tailor', type: 'VENDOR' })
  // He only buys here: another one of his name has sold those buttons.
  await make('/contacts', { displayName: 'Ramesh Patel', type: 'CUSTOMER' })
  expect(await ask('How much do I owe Rafiq Tailor?')).toBe('You owe Rafiq Tailor ₹420.')
  expect(await ask('Ramesh Patel balance')).toBe('Ramesh Patel owes you nothing.')

  const id = await make('/job-work', { contactId, kind: 'JOB_WORK', title: 'Kurtas' })
  await make(`/job-work/${id}/receive`, { unit: 'PCS', finishedPieces: 20, labourPaise: 2600_00 })
  await make(`/job-work/${id}/pay`, { amountPaise: 800_00 })
  // 2,600 for labour less 800 paid leave 1,800, and the 420 of the buttons come on top. When the
  // labour is paid off, the 420 alone remain.
  expect(await ask('How much do I owe Rafiq Tailor?')).toBe('You owe Rafiq Tailor ₹2,220.')
  await make(`/job-work/${id}/pay`, { amountPaise: 1800_00 })
  expect(await ask('How much do I owe Rafiq Tailor?')).toBe('You owe Rafiq Tailor ₹420.')
})

test('a shop that sells on finance hears of the companies, and of what is delivered today', async () => {
  const sections = ['general', 'electronics', 'furniture']
  const { make, ask } = shopThatAsks('retail', sections, '2027-01-05')
  const fridge = { name: 'Fridge', hsnCode: '8418', defaultGstRateBps: 0 }
  const productId = await make('/products', { ...fridge, sellingPricePaise: 24_600_00 })
  const contactId = await make('/contacts', { displayName: 'Ramila', stateCode: '24' })
  const lines = [{ productId, quantity: '1' }]
  const owed = 'Who owes me money?'
  // Sells one fridge for 24,600. The trade fields decide who owes it: with a financer on the bill
  // the company does, without one the customer.
  const sell = async (tradeFields: object) =>
    make(`/invoices/${await make('/invoices', { contactId, lines, tradeFields })}/issue`)
  await sell({ emiFinancer: 'Sarthak Finance' })
  // The bill is issued and unpaid, yet the customer counts for nothing, or the same money would be
  // told twice.
  expect(await ask(owed)).toBe(
    'You have ₹0 to collect. Customers: 0. Finance companies owe you ₹24,600 more. Sarthak Finance: ₹24,600.',
  )
  await sell({})
  expect(await ask(owed)).toMatch(/^You have ₹24,600 to collect. Customers: 1. Finance companies/)

  // An empty day is sent as null, so that an order can stand on its fitting day alone.
  const order = async (day: string, tradeFields: object = {}, workStep?: string) => {
    const sent = { contactId, lines, deliveryDueDate: day || null, tradeFields }
    const id = await make('/sales-orders', sent)
    if (workStep) await make(`/sales-orders/${id}/step`, { step: workStep })
  }
  await order('2027-01-05')
  await order('', { fittingOn: '2027-01-04' })
  await order('2027-01-06')
  await order('2027-01-05', {}, 'DELIVERED')
  // Four orders and two rows: the one to be fitted yesterday is still open and counts by that day,
  // the one for today counts, the one for tomorrow does not, and the last is delivered already.
  const [title, ...rows] = (await ask('What must be delivered today?')).split('\n')
  expect(title).toMatch(/: 2$/)
  expect(rows).toEqual(['Ramila · Fridge · 4 Jan', 'Ramila · Fridge · 5 Jan'])
})

test('old debts are those from before the app, too, and overdue bills are late', async () => {
  const { make, ask, on } = shopThatAsks('garments', ['general', 'textile'], '2027-01-05')
  const owes = (displayName: string, rupees: number, openingBalanceDate: string) =>
    make('/contacts', {
      displayName,
      stateCode: '24',
      openingBalancePaise: rupees * 100,
      openingBalanceDate,
    })
  // On 10 January this balance is 102 days old and the next one 21, so a limit of 60 days has to
  // part them.
  await owes('Meera Textiles', 72_000, '2026-09-30')
  const contactId = await owes('Kashi Sarees', 4_000, '2026-12-20')
  const sell = async (dueDate: string) => {
    const lines = [{ description: 'Cloth', hsnCode: '5208', gstRateBps: 0, quantity: '1' }]
    const sent = { contactId, dueDate, lines: [{ ...lines[0], unitPricePaise: 2_604_00 }] }
    await make(`/invoices/${await make('/invoices', sent)}/issue`)
  }
  // The first bill is a day late when it is asked about on the 10th, the second has weeks to go.
  await sell('2027-01-09T06:00:00Z')
  await sell('2027-02-20T06:00:00Z')
  on('2027-01-10')
  expect(await ask('Udhaar 60 din se upar kiska hai')).toBe(
    'Baaki bill: 1\nMeera Textiles: ₹72,000',
  )
  // The opening balances are not bills that have fallen due, so one row is left. Without "overdue"
  // both issued bills are told, whatever their day.
  expect(await ask('Overdue bills dikhao')).toMatch(/^Baaki bill: 1\n\S+0001: ₹2,604$/)
  expect(await ask('baaki bill')).toMatch(/^Baaki bill: 2\n/)
})

test('what must be ordered is told by how it sells, and no sweet that is made here', async () => {
  const { make, ask, shop, on } = shopThatAsks('kirana', ['general', 'sweets'], '2027-01-05')
  const contactId = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const stock = async (name: string, hsnCode: string, quantity: string) => {
    const item = { name, hsnCode, unit: 'KGS', defaultGstRateBps: 0, sellingPricePaise: 50_00 }
    const productId = await make('/products', item)
    await make('/inventory/stock-entries', { direction: 'IN', lines: [{ productId, quantity }] })
    return productId
  }
  // The sweet gets the same figures as the sugar, 90 in stock and 85 sold, so a difference in the
  // answer cannot come from the numbers.
  const [sugar, penda] = [await stock('Sugar', '1701', '90'), await stock('Penda', '2106', '90')]
  const lines = [sugar, penda].map((productId) => ({ productId, quantity: '85' }))
  await make(`/invoices/${await make('/invoices', { contactId, lines })}/issue`)
  on('2027-01-06')
  // No level is set for the sugar. Having sold 85, the 5 that are left count as running out by the
  // pace of sale alone.
  expect(await ask('What must I order?')).toBe('Running out: 1\nSugar: 5 KGS')
  levelsOf(shop).put(penda, { reorderLevel: '10' }, { reorderLevel: '10', overstockLevel: null })
  // A level says that the shop wants to be told, so now the sweet is listed, too, with 5 against
  // 10.
  expect(await ask('What must I order?')).toMatch(/^Running out: 2\n/)

  // Both sizes are there, and fewer than the shop keeps of them.
  const frock = await make('/products', { name: 'Frock', hsnCode: '6204', defaultGstRateBps: 0 })
  await make(`/products/${frock}/variants/grid`, { sizes: ['S', 'L'], colours: [] })
  const sizes = products(shop).list({ where: { parentProductId: frock } })
  const counted = sizes.map(({ id }) => ({ productId: id, quantity: '7' }))
  await make('/inventory/stock-entries', { direction: 'IN', lines: counted })
  // The level is set on the frock, while the stock lies on its sizes: 7 of each, 14 together,
  // against 20. The answer has to name the sizes, as those are what is ordered.
  levelsOf(shop).put(frock, { reorderLevel: '20' }, { reorderLevel: '20', overstockLevel: null })
  const told = await ask('What must I order?')
  expect(told).toContain('\nFrock · S: 7 PCS\nFrock · L: 7 PCS')
})

test('who comes to a hotel is told by the bookings, also into a room that is left that day', async () => {
  const { make, ask, on } = shopThatAsks('restaurant', ['rooms'], '2027-02-10')
  const night = { name: 'Night', sacCode: '996311', sellingPricePaise: 1_640_00 }
  const serviceItemId = await make('/service-items', { ...night, defaultGstRateBps: 500 })
  const room = (number: string) => make('/rooms', { number, serviceItemId, maxGuests: 2 })
  const book = async (
    displayName: string,
    roomId: string,
    checkInOn: string,
    checkOutOn: string,
  ) => {
    const contactId = await make('/contacts', { displayName })
    const days = { checkInOn, checkOutOn, confirmWarnings: true }
    return make('/room-stays', { contactId, roomId, guests: 1, ...days })
  }
  // The first room is left on the 13th and taken again the same day, while the other has a single
  // booking from the 12th.
  const [first, second] = [await room('201'), await room('203')]
  const om = await book('Om', first, '2027-02-10', '2027-02-13')
  await make(`/room-stays/${om}/status`, { status: 'CHECKED_IN', confirmWarnings: true })
  await book('Meera', second, '2027-02-12', '2027-02-14')
  await book('Dev', first, '2027-02-13', '2027-02-15')
  on('2027-02-12')
  // Asked on the 12th. The Hindi and the Gujarati word for tomorrow can also mean yesterday, and
  // the future tense of the verb has to settle it.
  for (const [question, ...guests] of [
    ['Who is coming today', '203 · Meera'],
    ['કાલે કોણ આવવાનું છે', '201 · Dev'],
    ['who is leaving tomorrow', '201 · Om'],
    ['kal kaun room khali karega', '201 · Om'],
  ] as const)
    expect([question, ...(await ask(question)).split('\n').slice(1)]).toEqual([question, ...guests])
})

test('new members are those who began in these days, and a trainer hears of his commission', async () => {
  const { shop, join, owner, plan, enrol, person, issueAll, send, on } = await testGym('2027-02-10')
  shop.records('business').change(shop.id, { tradeSections: ['gym'] })
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  // A commission of 12.5% on the 3_000_00 of one pack is the ₹375 told at the end.
  const pack = await plan({ ...GYM, pricePaise: 3_000_00, durationDays: 90 })
  const enter = async (name: string, startOn: string) =>
    enrol(pack.id, startOn, {
      contactId: await person(name),
      tradeFields: { trainerName: 'Harpreet' },
    })
  await enter('Ravi', '2027-01-05')
  // Hers is the one enrolment whose bills are issued. The trainer is named on the others as well,
  // but their fees add nothing to his commission.
  await issueAll(await enter('Meena', '2027-02-10'))
  await enter('Kiran', '2027-02-10')
  await send('PUT /member-desk/trainers', { name: 'Harpreet', rateBps: 1250 })
  on('2027-02-20')
  const ask = async (message: string) =>
    (await join(shop).send<GuideReply>('POST /agent/guide/ask', { message })).data.say
  // Two of the three began in February. The one who began in January is a member, but no new one,
  // and counts only in the last question about members.
  expect(await ask('is mahine kitne naye member jude')).toBe('Member, 1 Feb – 28 Feb: 2')
  expect(await ask('फरवरी में कितने नए मेंबर आए')).toMatch(/: 2$/)
  expect(await ask('कितने मेंबर हैं')).toMatch(/: 3$/)
  expect(await ask('trainer commission this month')).toContain('Harpreet: ₹375')
})

test('a dairy hears its litres, a cold store its bags and loans', async () => {
  const dairy = shopThatAsks('mandi', ['dairy'], '2026-12-22')
  const farmerContactId = await dairy.make('/contacts', { displayName: 'Savita' })
  const milk = { farmerContactId, collectedOn: '2026-12-22', shift: 'AM', milkType: 'COW' }
  // Milk is kept in millilitres, so 12_500 are told as 12.5 litres.
  const can = { litresMl: 12_500, fatTenths: 41, snfTenths: 85, ratePaise: 32_00 }
  await dairy.make('/dairy/collections', { ...milk, ...can })
  expect(await dairy.ask('How much milk came today')).toBe('Arrivals today, 22 Dec: 12.5 litres')
  expect(await dairy.ask('આજે કેટલું દૂધ આવ્યું')).toMatch(/: 12\.5 લિટર$/)
  // This question names milk, too, but asks for money, so the answer is a sum and not the litres.
  expect(await dairy.ask('milk payment received today')).toMatch(/: ₹0$/)

  const { make, ask } = shopThatAsks('mandi', ['warehouse'], '2026-12-22')
  const depositorContactId = await make('/contacts', { displayName: 'Rameshbhai' })
  const potatoes = { commodity: 'Potatoes', goodsKind: 'VEGETABLES', season: '2026-27' }
  const terms = { ratePerBagPaise: 110_00, interestBps: 1200 }
  const lot = await make('/warehouse/lots', { depositorContactId, ...potatoes, ...terms })
  // The call for bags and for loans is the same; what is added decides which it is.
  const entry = (more: object) =>
    make(`/warehouse/lots/${lot}/entries`, { onDate: '2026-12-22', ...more })
  await entry({ kind: 'IN', bags: 300 })
  await entry({ kind: 'LOAN', amountPaise: 60_000_00 })
  expect(await ask('आज कितनी बोरी आई')).toMatch(/: 300 बोरी\nRameshbhai · Potatoes · 300$/)
  // The depositor's name is written in Hindi letters here and has to find the contact in Latin
  // ones.
  expect(await ask('रमेशभाई का लोन कितना है')).toMatch(/\nRameshbhai · Potatoes · 300 · लोन ₹60,000$/)
  await entry({ kind: 'OUT', bags: 300 })
  // The bags have left but the loan has not been paid back, so the lot has to stay in the answer
  // with 0 bags.
  expect(await ask('Rameshbhai ka loan kitna hai')).toMatch(/ · 0 · Loan ₹60,000$/)
})

test('parcels wait for their bill as lorry receipts do', async () => {
  const { make, ask, join, shop } = shopThatAsks('transport', ['courier'], '2026-12-22')
  const parcel = { consignorName: 'Mehta', consigneeName: 'Asha', zone: 'City', pieces: 1 }
  const id = await make('/courier/consignments', {
    ...parcel,
    weightGrams: 900,
    freightPaise: 45_00,
  })
  expect(await ask('Which parcels are not billed')).toMatch(/: 1\n.* · Mehta$/)
  const contactId = await make('/contacts', { displayName: 'Mehta', stateCode: '24' })
  const bill = { ids: [id], contactId }
  const { data } = await join(shop).send<{ invoiceId: string }>('POST /courier/bill', bill)
  // The bill exists but is a draft, so the parcel still waits. Issuing the bill is what takes it
  // off the list.
  expect(await ask('Which parcels are not billed')).toMatch(/: 1\n.* · Mehta$/)
  await make(`/invoices/${data.invoiceId}/issue`)
  expect(await ask('Which parcels are not billed')).toMatch(/: 0$/)
  // Asking for lorry receipts leads to the same list, in which the parcel is billed by now.
  expect(await ask('unbilled lr')).toMatch(/: 0$/)
})

test('under the composition scheme the quarter that falls due next is told', async () => {
  const { shop, make, ask, on } = shopThatAsks('kirana', ['general'], '2026-11-10')
  shop.records<Business>('business').change(shop.id, { registrationType: 'composition' })
  const contactId = await make('/contacts', { displayName: 'Ram', stateCode: '24' })
  // The tax that is told is 1% of these 85,000, which makes ₹850.
  const fan = { description: 'Fan', hsnCode: '8414', quantity: '1', unitPricePaise: 85_000_00 }
  await make(`/invoices/${await make('/invoices', { contactId, lines: [fan] })}/issue`)
  // The sale lies in the quarter to December. Until the 18th of January that quarter is the one to
  // pay, and after that day the running one is told, which has no sales yet.
  for (const [day, told] of [
    ['2026-12-10', '₹850 for October – December so far'],
    ['2027-01-10', '₹850 for October – December, due 18 January'],
    ['2027-01-20', '₹0 for January – March so far'],
    ['2027-02-10', '₹0 for January – March so far'],
  ] as const) {
    on(day)
    expect([day, await ask('How much GST do I have to pay?')]).toEqual([day, `GST to pay: ${told}`])
  }
  expect(await ask('gst this month')).toMatch(/: ₹0$/)
  // Who came to the scheme with the year owes for the quarter before it what was due then.
  const formerSchemes = [{ registrationType: 'regular' as const, until: '2026-12-31' }]
  // Now the shop was under the regular scheme until the end of December, so the composition tax of
  // that quarter is no longer owed, and its months must not be named.
  shop.records<Business>('business').change(shop.id, { formerSchemes })
  on('2027-01-10')
  expect(await ask('How much GST do I have to pay?')).not.toContain('October')
})

test('what farmers get is what their pattis come to, and Kishan is somebody else', async () => {
  const { shop, join, owner, make, lot, patti } = await testYard()
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  // One quintal at 1,000, sold but not yet reckoned in a patti.
  const lotId = lot(1, [1, 1000])
  const ask = async (message: string) =>
    (await join(shop).send<GuideReply>('POST /agent/guide/ask', { message })).data.say
  // He is owed a balance from before, and more that nobody has reckoned yet.
  expect(await ask('Ramu Patel ko kitna dena hai')).toMatch(
    /₹500 .*\n?.*₹1,000 .*\nLot 1 · Wheat · 1 QTL · ₹1,000$/,
  )
  const { data } = await patti([lotId])
  // Once the patti is made, the lot is part of what it comes to, and telling it beside the patti
  // would count it twice.
  expect(await ask('Ramu Patel ko kitna dena hai')).not.toContain('Lot')
  const owe = async (vendorName: string, rupees: number) => {
    const { id: contactId } = await make('/contacts', { displayName: vendorName, type: 'VENDOR' })
    const line = { description: 'Bags', quantity: '1', unitCostPaise: rupees * 100, gstRateBps: 0 }
    const bill = { contactId, vendorName, billDate: YARD_DAY, lines: [line] }
    await make('/purchases/bills', bill)
  }
  // The Hindi word for a farmer is close to this supplier's name and the same as that of the next
  // one. Alone it has to mean the farmers and their pattis, and with a second word the supplier.
  await owe('Kishan Lal', 700)
  expect(await ask('किशन को कितना देना है')).toContain('₹700')
  await owe('Kisan Traders', 2_000)
  // What the patti comes to is taken from its own reply, as deductions may make it differ from the
  // price of the lot.
  const due = rupees(data.duePaise)
  for (const question of ['किसान को कितना देना है', 'Which pattis are not paid yet?'])
    expect(await ask(question)).toMatch(new RegExp(`: ${due}\\n.*Ramu Patel .* ${due}$`))
  expect(await ask('किसान ट्रेडर्स को कितना देना है')).toContain('₹2,000')
})

test('a clinic is told who is planned for the day, and how many have come', async () => {
  const { make, ask } = shopThatAsks('clinic', ['vet'], '2027-02-11')
  const plan = (patientName: string, plannedOn: string) => {
    const visit = { plannedOn, procedure: 'Vaccine', ratePaise: 400_00 }
    const animal = { animalName: 'Tommy', species: 'DOG' }
    return make('/care/plans', { section: 'vet', patientName, ...animal, visits: [visit] })
  }
  await plan('Asha', '2027-02-11')
  await plan('Ravi', '2027-02-11')
  // Planned two days ago. It must not slip into the list of today, which the pattern ends after
  // two rows.
  await plan('Late', '2027-02-09')
  const both = /: 2\nAsha · Tommy · Vaccine\nRavi · Tommy · Vaccine$/
  for (const question of ['Who is coming today', 'આજે કોણ આવવાનું છે?', 'किसका टीका बाकी है?'])
    expect(await ask(question)).toMatch(both)
  // "How much is left" sounds like a question about money, but the word for appointments has to
  // lead to the same list of two.
  expect(await ask('aaj ke appointment kitna baki hai')).toMatch(both)
  // A plan is not yet a visit: two are expected, and none has come.
  expect(await ask('आज कितने मरीज़ आए?')).toMatch(/: 0$/)
})

test('a rate that nobody has typed today is told with its day', async () => {
  const { shop, ask } = shopThatAsks('jewellery', [], '2027-03-09')
  const gold = { kind: 'SELL', metal: 'GOLD', ratePerGramPaise: 12_900_00, before: null } as const
  // Typed eight days ago, so its day is added in brackets. The other purity was typed today and
  // has to stand without one.
  rates(shop).add({ ...gold, purity: '22K', rateDay: '2027-03-01' })
  rates(shop).add({ ...gold, purity: '18K', rateDay: '2027-03-09' })
  const told = await ask('gold rate today')
  expect(told).toContain('GOLD 22K: ₹12,900 (1 Mar)')
  expect(told).toMatch(/GOLD 18K: ₹12,900$/m)
})

test('fees that are due are told with the bills that wait, and a student by who pays for him', async () => {
  const { make, ask, on } = shopThatAsks('services', ['coaching'], '2027-01-04')
  const sac = { sacCode: '999293', defaultGstRateBps: 1800 }
  const serviceItemId = await make('/service-items', { name: 'Fee', ...sac })
  const course = { section: 'coaching', cycle: 'MONTHLY', pricePaise: 1_000_00 }
  const feePlanId = await make('/fee-plans', { name: 'Monthly', serviceItemId, ...course })
  const enrol = async (payer: string, studentName: string) => {
    // The payer is the contact and owes 400 from before, while the student is a mere name in the
    // trade fields. A question about the student has to lead to the payer.
    const sent = { displayName: payer, stateCode: '24', openingBalancePaise: 400_00 }
    const contactId = await make('/contacts', sent)
    const tradeFields = { studentName }
    await make('/enrolments', { contactId, feePlanId, startOn: '2027-01-04', tradeFields })
  }
  await enrol('Suresh Mehta', 'Rohan Mehta')
  on('2027-01-06')
  // The fee of 1,000 with 18% tax. Its bill is not issued, so it is told as waiting and not added
  // to what is owed.
  const waits = 'Fee bills that wait to be issued: 1, ₹1,180.'
  expect(await ask('whose fees are due')).toBe(`You have ₹400 to collect. Customers: 1. ${waits}`)
  // Asked without the word for fees, the bills that wait are left out.
  expect(await ask('Who owes me money?')).toBe('You have ₹400 to collect. Customers: 1.')
  expect(await ask('Rohan ki fees baki hai')).toBe('Suresh Mehta se ₹400 lene hain.')
  expect(await ask('आज कितनी फीस आई')).toMatch(/^मिले हुए पैसे/)
  await enrol('Asha Shah', 'Rohan Shah')
  // Two students share this first name, so the guide has to name both payers instead of picking
  // one.
  expect(await ask('Rohan ki fees baki hai')).toContain('Suresh Mehta, Asha Shah')
  await enrol('Nita Desai', 'Diya')
  expect(await ask('Diya ki fees kitni baki hai')).toBe('Nita Desai se ₹400 lene hain.')
  // None of these names a student, though words such as "children" or "December" stand where a
  // name could. They have to be read as asking for everybody: three payers at 400 make 1,200.
  for (const all of [
    'kis kis ne fees nahi diya, baki hai',
    'kitne bachchon ki fees baki hai',
    'કયા બાળકોની ફી બાકી છે',
    'december ki fees baki',
    'which students have not paid fees',
  ]) {
    expect([all, await ask(all)]).toEqual([all, expect.stringContaining('₹1,200')])
  }
})

test('glasses are due by the day on their bill, and a lab counts its samples', async () => {
  const { make, ask, on } = shopThatAsks('retail', ['optical'], '2027-02-08')
  const contactId = await make('/contacts', { displayName: 'Noor Ansari', stateCode: '24' })
  const frame = { description: 'Frame', hsnCode: '9003', quantity: '1', gstRateBps: 0 }
  const lines = [{ ...frame, unitPricePaise: 1_240_00 }]
  // The day on which the glasses are ready stands in the trade fields of the bill, and there is no
  // order behind them.
  const sent = { contactId, lines, tradeFields: { readyOn: '2027-02-12' } }
  await make(`/invoices/${await make('/invoices', sent)}/issue`)
  expect(await ask('Whose glasses are due today?')).toMatch(/: 0$/)
  // Due on the 12th and still due on the 13th, with the old day shown: glasses that nobody has
  // fetched do not drop out when their day is over.
  for (const day of ['2027-02-12', '2027-02-13']) {
    on(day)
    expect(await ask('आज किसके चश्मे देने हैं')).toMatch(/: 1\nNoor Ansari · Frame · 12 /)
  }
  // More than the 1,240 of the bill. Once it is paid, the glasses are no longer told as due.
  await make('/payments', { source: 'CASH', amountPaise: 5_000_00, contactId })
  expect(await ask('Whose glasses are due today?')).toMatch(/: 0$/)

  const lab = shopThatAsks('clinic', ['lab'], '2026-12-22')
  const tests = [{ name: 'Sugar', ratePaise: 120_00 }]
  await lab.make('/lab/orders', { patientName: 'Leela', tests })
  expect(await lab.ask('आज कितने सैंपल आए')).toMatch(/: 1$/)
})

test('what was ordered is work as a repair is, and is told apart from it', async () => {
  const { make, ask, join, shop } = shopThatAsks('retail', ['optical'], '2027-02-08')
  const frame = { name: 'Frame', unit: 'PCS', hsnCode: '9003', sellingPricePaise: 1_240_00 }
  const productId = await make('/products', { ...frame, defaultGstRateBps: 500 })
  // Gives back the contact and not the order, because the repair further down needs the same
  // customer.
  const order = async (displayName: string, ...steps: string[]) => {
    const contactId = await make('/contacts', { displayName, stateCode: '24' })
    const lines = [{ productId, quantity: '1' }]
    const id = await make('/sales-orders', { contactId, lines, deliveryDueDate: '2027-02-12' })
    for (const step of steps) await make(`/sales-orders/${id}/step`, { step })
    return contactId
  }
  const imran = await order('Imran Sheikh', 'READY')
  await order('Rekha Dave')
  // Ready and then delivered: it must not appear in any of the answers.
  await order('Om Rana', 'READY', 'DELIVERED')
  const [ready, open] = ['Imran Sheikh · Frame · 12 Feb', 'Rekha Dave · Frame · 12 Feb']
  // The word "ready" picks the heading, unless the order is still open: then the answer says that
  // the work is not finished. A name narrows the list and is repeated in the heading.
  for (const [question, answer] of [
    ['Whose spectacles are ready?', `Ready, not collected: 1\n${ready}`],
    ['Is the chashma of Imran ready?', `Ready, not collected, Imran Sheikh: 1\n${ready}`],
    ['Imran ka chashma taiyar hai', `Taiyaar, le nahi gaye, Imran Sheikh: 1\n${ready}`],
    ['Rekha ka chashma kab taiyar hoga', `Baaki kaam, Rekha Dave: 1\n${open}`],
    ['pending jobs', `Not finished: 1\n${open}`],
  ] as const)
    expect(await ask(question), question).toBe(answer)
  expect(await ask('કેટલા ઓર્ડર બાકી છે')).toMatch(/^મોકલવાના ઓર્ડર: 2\n/)

  const repair = { contactId: imran, itemName: 'Goggles', problem: 'Hinge' }
  await make('/job-orders', repair)
  // The customer now has two things here, one ready and one not, so both lists are told, one after
  // the other.
  expect(await ask('Is the chashma of Imran ready?')).toBe(
    `Ready, not collected, Imran Sheikh: 1\n${ready}\nNot finished, Imran Sheikh: 1\nImran Sheikh · Goggles`,
  )
  // Elsewhere goods that are to be sent are no repair.
  shop.records('business').change(shop.id, { tradeSections: ['electronics'] })
  // Among electronics a phone in repair is a job order alone, so the two open sales orders are
  // left out. Asked for orders, the guide tells both kinds.
  expect(await ask('how many phones are in repair')).toBe('Not finished: 1\nImran Sheikh · Goggles')
  expect(await ask('કેટલા ઓર્ડર બાકી છે')).toMatch(/^બાકી કામ: 1\n.*\nમોકલવાના ઓર્ડર: 2\n/)
  const [{ id }] = (await join(shop).send<{ items: [{ id: string }] }>('GET /job-orders')).data
    .items
  await make(`/job-orders/${id}/status`, { status: 'CANCELLED', reason: 'Called off' })
  // With the repair cancelled there is none left, and rather than a bare 0 the orders to send are
  // told as well.
  expect(await ask('how many phones are in repair')).toMatch(
    /^Not finished: 0\nOrders to send: 2\n/,
  )
})

test('a commission that is still to be paid is told of all days, unless some are named', async () => {
  const { make, ask, on, join, shop } = shopThatAsks('automobile', ['parts'], '2027-02-27')
  const mechanic = { displayName: 'Ghanshyam Mistri', tags: ['mechanic'] }
  const mechanicContactId = await make('/contacts', mechanic)
  // 2.5%, which makes 600 on the sale of February and 25 on that of March.
  const rate = { contactId: mechanicContactId, rateBps: 250 }
  await join(shop).send('PUT /auto/mechanic-rates', rate)
  const contactId = await make('/contacts', { displayName: 'Gita', stateCode: '24' })
  const sell = async (rupeesSold: number) => {
    const line = { description: 'Battery', hsnCode: '8507', quantity: '1', gstRateBps: 0 }
    const lines = [{ ...line, unitPricePaise: rupeesSold * 100 }]
    const sent = { contactId, lines, tradeFields: { mechanicContactId } }
    await make(`/invoices/${await make('/invoices', sent)}/issue`)
  }
  await sell(24_000)
  on('2027-03-03')
  await sell(1_000)
  // Asked in March without a month, what is unpaid is counted over both sales, 625. Naming
  // February narrows it to 600. The pattern has to match a whole line or lines, so a longer figure
  // cannot slip through.
  for (const [question, answer] of [
    ['ઘનશ્યામ મિસ્ત્રીનું કમિશન કેટલું બાકી છે?', 'કમિશન આપવાનું બાકી, Ghanshyam Mistri: ₹625'],
    ['how much commission is due', 'Commission still to pay: ₹625\nGhanshyam Mistri: ₹625'],
    ['february ka commission kitna baki hai', 'Commission dena baaki, 1 Feb – 28 Feb: ₹600'],
    ['commission this month', 'Commission of the staff, 1 Mar – 31 Mar:'],
  ] as const)
    expect(await ask(question), question).toMatch(new RegExp(`^${answer}(\n|$)`))
})

test('which vehicles wait for their registration is told by the bookings, until its papers are given', async () => {
  const { make, ask, join, shop } = shopThatAsks('automobile', ['vehicles'], '2027-03-03')
  const book = (customerName: string) =>
    make('/vehicle-deals', { customerName, bookedOn: '2027-03-01', model: 'Pearl 110' })
  await book('Bharat Shah')
  const nayna = await book('Nayna Vekariya')
  // A booking that is cancelled needs no registration, so two of the three are left, with the
  // later one first.
  await make(`/vehicle-deals/${await book('Kishor Ramani')}/cancel`, { reason: 'Called off' })
  expect(await ask('કેટલી ગાડીનું RTO બાકી છે?')).toBe(
    'RTO બાકી: 2\nNayna Vekariya · Pearl 110\nBharat Shah · Pearl 110',
  )
  // The papers being handed over is the last step, after which this vehicle drops out of the list.
  await join(shop).send(`PATCH /vehicle-deals/${nayna}`, { rtoStep: 'HANDED_OVER' })
  expect(await ask('kis kis ka RTO baki hai')).toBe('RTO baaki: 1\nBharat Shah · Pearl 110')
})

test('a laundry is told its bags, and which of them are not ready', async () => {
  const { make, ask, on } = shopThatAsks('services', ['laundry'], '2027-02-26')
  const takeIn = (tagNo: string, quantity: number) => {
    const lines = [{ item: 'Shirt', quantity, ratePaise: 17_00 }]
    const usual = { express: false, pickup: false, delivery: false }
    return make('/laundry/tickets', { ...usual, customerName: 'Hansa', tagNo, lines })
  }
  // Taken in a day earlier, so that today's count can be told from what is still open.
  await takeIn('1', 4)
  on('2027-02-27')
  const ready = await takeIn('2', 3)
  await make(`/laundry/tickets/${ready}/status`, { status: 'READY' })
  await takeIn('3', 5)
  // Bags are counted as tickets, 2 today, and clothes as pieces, 3 and 5. What is not ready
  // reaches back to yesterday, newest first. The last question names neither and is about money.
  for (const [question, answer] of [
    ['આજે કેટલી બેગ આવી', /^બેગ આવી, 27 [^:]+: 2$/],
    ['how many clothes came today', /^Clothes taken in, 27 Feb: 8$/],
    ['which bags are not ready yet', /^Not finished: 2\nHansa · LB-0003 .*\nHansa · LB-0001 /],
    ['કેટલી બેગ બાકી છે', /: 2\nHansa · LB-0003 /],
    ['which bags are ready but not collected', /^Ready, not collected: 1\nHansa · LB-0002 /],
    ['aaj kitna aaya', /^Mile hue paise/],
  ] as const)
    expect(await ask(question), question).toMatch(answer)
})

test('advances are told without what pays older debts, and nobody else’s are taken for them', async () => {
  const { make, ask } = shopThatAsks('retail', ['general'], '2027-02-27')
  const pay = async (displayName: string, rupeesOwed: number, rupeesPaid: number) => {
    const openingBalancePaise = rupeesOwed * 100
    const contactId = await make('/contacts', { displayName, openingBalancePaise })
    await make('/payments', { contactId, amountPaise: rupeesPaid * 100, source: 'CASH' })
  }
  await pay('Jaya Gohil', 0, 700)
  // 400 of the 1,000 pay the older debt, so 600 are an advance. With the 700 of the other customer
  // that makes 1,300.
  await pay('Mahesh Dave', 400, 1_000)
  await make('/contacts', { displayName: 'Noor Lab', type: 'VENDOR' })
  await make('/pos/staff', { name: 'Raju', posRole: 'cashier' })
  expect(await ask('કેટલું એડવાન્સ જમા છે')).toBe(
    'જમા એડવાન્સ: ₹1,300\nJaya Gohil: ₹700\nMahesh Dave: ₹600',
  )
  expect(await ask('Mahesh ka kitna advance jama hai')).toBe('Jama advance, Mahesh Dave: ₹600')
  // From now on the first name fits two customers.
  await make('/contacts', { displayName: 'Mahesh Joshi' })
  // A cashier, a supplier, a name that fits two and a kind of tax: for none of them may the guide
  // tell the total of the shop or claim an advance.
  for (const other of [
    'Raju ka advance kitna hai',
    'Noor Lab me kitna advance jama hai',
    'Mahesh ka kitna advance jama hai',
    'advance tax kitna hai',
  ])
    expect(await ask(other), other).not.toMatch(/₹1,300|Jama/)
})

test('an optician is told how many eyes were tested by what was billed for it, and no other sum', async () => {
  const { make, ask } = shopThatAsks('retail', ['optical'], '2027-02-27')
  // Without a service for it there is nothing to count, and the guide has to say that it did not
  // understand.
  expect(await ask('aaj kitni aankh tapasi')).toMatch(/^Samajh nahi aaya/)
  const eyeTest = { name: 'આંખ તપાસ', sacCode: '999312', sellingPricePaise: 150_00 }
  const serviceItemId = await make('/service-items', { ...eyeTest, defaultGstRateBps: 0 })
  const contactId = await make('/contacts', { displayName: 'Jaya', stateCode: '24' })
  const lines = [{ serviceItemId, quantity: '2' }]
  await make(`/invoices/${await make('/invoices', { contactId, lines })}/issue`)
  // A payment on the same day as bait: the answer has to be the 2 tests at 150_00, which is 300,
  // and not the 700 received.
  await make('/payments', { contactId, amountPaise: 700_00, source: 'CASH' })
  expect(await ask('આજે કેટલી આંખ તપાસી')).toMatch(/^વેચાણ, આંખ તપાસ, 27 [^:]+: 2, ₹300$/)
  expect(await ask('આંખ તપાસ કેટલાની છે')).toBe('આંખ તપાસ: ₹150')
})

test('scooters are those that are sold, before what is sold for them', async () => {
  const { make, ask } = shopThatAsks('automobile', ['vehicles'], '2027-02-27')
  // With serials the quantity is their number, as the two have to agree. Without any, 0 falls
  // through to 9.
  const stock = async (name: string, hsnCode: string, ...serials: string[]) => {
    const isNumbered = { tracksSerials: serials.length > 0 }
    const productId = await make('/products', { name, hsnCode, unit: 'PCS', ...isNumbered })
    const quantity = String(serials.length || 9)
    const lines = [{ productId, quantity, ...(serials.length > 0 && { serials }) }]
    await make('/inventory/stock-entries', { direction: 'IN', lines })
  }
  await stock('Scooter cover', '6307')
  // The word "scooter" is not in its name, but in that of the cover, so matching names alone would
  // tell the cover and miss the vehicle.
  await stock('Vega Pearl 110', '8711', 'MVG110RJ1001', 'MVG110RJ1002')
  expect(await ask('kitne scooter stock me hai')).toMatch(
    /^Vega Pearl 110: 2 .*\nScooter cover: 9 /,
  )
  // Naming the cover in full leaves the vehicle out: the pattern allows one row.
  expect(await ask('scooter cover kitne hai')).toMatch(/^Scooter cover: 9 [^\n]*$/)
})

test('what wages have cost is found by each word for them, and is nobody’s own', async () => {
  const { make, ask } = shopThatAsks('contractor', [], '2026-12-22')
  await make('/contacts', { displayName: 'Ramesh' })
  for (const [category, rupeesSpent] of [
    ['Labour wages', 37_240],
    ['Diesel', 3_460],
  ] as const) {
    const spent = { category, taxablePaise: rupeesSpent * 100, gstRateBps: 0 }
    await make('/finance/expenses', { ...spent, expenseDate: '2026-12-22', paymentSource: 'CASH' })
  }
  // None of the questions uses the full name of the category. The diesel of the same day must be
  // neither in the sum nor in the rows.
  for (const question of [
    'How much did we pay for wages this month',
    'इस महीने मजदूरी कितनी दी',
    'મજૂરી કેટલી આપી આ મહિને',
  ])
    expect(await ask(question), question).toMatch(/: ₹37,240\nLabour wages: ₹37,240$/)
  // He is a contact without any wage on record, so the sum of the whole shop must not be told as
  // his.
  expect(await ask('How much did I pay Ramesh for wages')).not.toContain('37,240')
})

test('what came back is off the sales of today, and the answer says so', async () => {
  const { make, ask, join, shop } = shopThatAsks('retail', [], '2026-12-22')
  const fan = { name: 'Fan', hsnCode: '8414', sellingPricePaise: 500_00, defaultGstRateBps: 0 }
  const lines = [{ productId: await make('/products', fan), quantity: '3' }]
  const contactId = await make('/contacts', { displayName: 'Asha' })
  const id = await make('/invoices', { contactId, lines })
  await make(`/invoices/${id}/issue`)
  const question = "What are today's sales?"
  expect(await ask(question)).toBe('Sold today: ₹1,500. Bills: 1.')
  // A third of the 3 fans goes back: 500 off 1,500 leave 1,000. The bill itself still counts as
  // one.
  await creditBill(join(shop).send, bills(shop).get(id), 1 / 3)
  const sold = 'Sold today: ₹1,000. Bills: 1.'
  expect(await ask(question)).toBe(`${sold} Returns of ₹500 are taken off.`)
  // The Gujarati answer has to mention the 500 as well, or the lower figure would look like a
  // mistake.
  expect(await ask('આજનું વેચાણ કેટલું થયું')).toMatch(/₹500 નો માલ/)
})
