/*
 * Tests parties through the server's own requests: ledgers and statements, search, GSTIN lookup,
 * messages to the owner, and what a person with few rights may fill in. Most tests set up a small
 * shop, act as its owner or as somebody who joined it, and compare what comes back. Amounts are in
 * paise, written so that the last two digits stand apart: 750_00 is ₹750. The sign of an opening
 * balance depends on the type of the party, and several tests turn on that.
 */
import { expect, test } from 'vitest'
import type { NotificationPage } from '#/settings/account/alerts/client'
import type { ContactLedger, ContactListPage } from '#/masters/parties/client'
import type { GstinRegistration } from '#/masters/parties/gstinClient'
import { LEDGER_LABEL } from '#/masters/parties/rules/ledgerLabel'
import { owedNow } from '#/masters/parties/rules/owedNow'
import type { Bill } from '../../core/bills/bills'
import { setRegistered } from '../../core/business/registrations'
import { contactLedger } from '../../core/figures/contactLedger'
import { contacts } from '../../core/parties/parties'
import { seedShop } from '../../demo/seedShop'
import { testShop } from '../../demo/testShop'
import { chooseAccess } from '../../frame/access'
import { testServer } from '../../frame/testServer'
import { AREAS } from '../table'

test('a ledger by hand: what is owed, what is paid ahead, and the balance after each document', async () => {
  // 20:00 UTC is 01:30 on the 23rd in India, which is why the ledger below runs up to 2026-12-23.
  const { make, send } = testShop('kirana', '2026-12-22T20:00:00Z')
  const at = (day: string) => `${day}T12:00:00+05:30`
  const party = await make('/contacts', {
    displayName: 'Asha',
    stateCode: '24',
    openingBalancePaise: 750_00,
    // Not a line of its own, though it is of this year.
    openingBalanceDate: '2026-12-19',
  })
  const item = await make('/products', {
    name: 'Bucket',
    hsnCode: '3924',
    sellingPricePaise: 200_00,
    defaultGstRateBps: 1800,
  })
  // Ten buckets at ₹200 are ₹2,000, and with 18% tax ₹2,360.
  const bill = await make('/invoices', {
    contactId: party.id,
    invoiceDate: at('2026-12-18'),
    lines: [{ productId: item.id, quantity: '10' }],
  })
  const issued = await send<Bill>(`POST /invoices/${bill.id}/issue`, {})
  const paid = { source: 'CASH', contactId: party.id }
  const part = await make('/payments', {
    ...paid,
    amountPaise: 1500_00,
    receivedAt: at('2026-12-19'),
  })
  // Setting this payment against the bill keeps it out of the advances. The later ₹400 is set
  // against nothing and so is held as one.
  const allocations = [{ invoiceId: bill.id, amountPaise: 1500_00 }]
  await send(`POST /payments/${part.id}/allocate`, { allocations })
  // One bucket of the ten comes back: ₹200 and ₹36 of tax, ₹236 in all.
  const back = { originalInvoiceLineId: issued.data.lines[0]?.id, quantity: '1' }
  const note = await make('/credit-notes', {
    originalInvoiceId: bill.id,
    reason: 'Damaged',
    lines: [back],
  })
  await make(`/credit-notes/${note.id}/issue`, {})
  await make('/payments', { ...paid, amountPaise: 400_00, receivedAt: at('2026-12-21') })

  const { data } = await send<ContactLedger>(`GET /contacts/${party.id}/ledger`)
  // Dues are 750 + 2360 - 1500 - 236 = 1374, and less the 400 paid ahead that leaves 974. The
  // credits are 1500 + 400 + 236 = 2136. The opening balance is not among the debits.
  expect(data).toMatchObject({
    from: '2025-12-24',
    to: '2026-12-23',
    openingBalancePaise: 750_00,
    duesPaise: 1374_00,
    advancesHeldPaise: 400_00,
    closingBalancePaise: 974_00,
    totals: { debitPaise: 2360_00, creditPaise: 2136_00 },
  })
  // Step by step: 750 + 2360 = 3110, less 1500 is 1610, less 400 is 1210, less 236 is 974.
  expect(data.lines.map((line) => [line.voucherType, line.runningBalancePaise])).toEqual([
    ['invoice', 3110_00],
    ['payment', 1610_00],
    ['payment', 1210_00],
    ['credit-note', 974_00],
  ])

  // The bill of the 18th and the payment of the 19th now lie before the range, so their balance of
  // 1610 opens it and two lines remain.
  const later = await send<ContactLedger>(`GET /contacts/${party.id}/ledger?from=2026-12-20`)
  expect(later.data).toMatchObject({ openingBalancePaise: 1610_00, closingBalancePaise: 974_00 })
  expect(later.data.lines).toHaveLength(2)
})

test('a statement tells the bills of a customer with many lorries apart', async () => {
  const { make, send } = testShop('other')
  const { id: contactId } = await make('/contacts', { displayName: 'Jalaram Roadlines' })
  const fuel = { sellingPricePaise: 92_00, defaultGstRateBps: 0, unit: 'LTR' }
  const diesel = await make('/products', { name: 'Diesel', hsnCode: '2710', ...fuel })
  const oil = await make('/products', { name: 'Engine oil', hsnCode: '2710', ...fuel })
  const line = ({ id }: { id: string }, quantity: string) => ({ productId: id, quantity })
  // Gives the id back after issuing, as the first bill is edited once it has been issued.
  const bill = async (lines: object[], head: object) => {
    const { id } = await make('/invoices', { contactId, lines, ...head })
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  const wrong = await bill([line(diesel, '212.5')], { vehicleNumber: 'GJ03BV7710' })
  // The lorry is corrected on an issued bill, with a reason in the header, and the statement has
  // to show the corrected number.
  await send(`PATCH /invoices/${wrong}`, { vehicleNumber: 'GJ03BV7701' }, { 'X-Edit-Reason': 'x' })
  const shipTo = { name: 'Vesu site', line1: 'VIP Road' }
  await bill([line(diesel, '60'), line(oil, '2')], { shipTo })
  await bill([line(diesel, '5'), line(oil, '1')], {})
  const { data } = await send<ContactLedger>(`GET /contacts/${contactId}/ledger`)
  // The bill with a single item shows its quantity; the one sent to a site shows the site's name
  // and, having two items, no quantity. With neither lorry nor site only the number is left.
  expect(data.lines.map(({ voucherNumber }) => voucherNumber)).toEqual([
    'INV/26-27/0001 · GJ03BV7701 · 212.5 LTR',
    'INV/26-27/0002 · Vesu site',
    'INV/26-27/0003',
  ])
})

test.each(['contractor', 'mandi'] as const)(
  'in a shop of the trade %s nothing of anybody’s balance is left unexplained',
  (trade) => {
    const shop = seedShop(testServer(AREAS).database, trade)
    const ledgers = contacts(shop)
      .list()
      .map(({ id }) => contactLedger(shop, id, {}))
    for (const ledger of ledgers) {
      // Two of the amounts can be absent from a ledger and count as 0 then.
      const { displayName, laterPaise = 0, toThemPaise = 0, closingBalancePaise } = ledger
      const { owedPaise, heldPaise } = owedNow(ledger)
      // What is owed, less what is held, plus what falls due later, less what goes to them, has to
      // give the closing balance. With 1374 owed, 400 held and nothing else that is 974.
      const sum = owedPaise - heldPaise + laterPaise - toThemPaise
      // The name is compared along with the sum only so that a failure tells whose balance is off.
      expect([displayName, sum]).toEqual([displayName, closingBalancePaise])
    }
    const named = ledgers.flatMap(({ lines }) => lines.map(({ voucherType }) => voucherType))
    // Lists the voucher types without a label instead of counting them, so a failure names them.
    expect(named.filter((type) => !LEDGER_LABEL[type])).toEqual([])
  },
)

test('parties are found by their other names, too, and listed by name', async () => {
  const { make, send } = testShop()
  // The lower-case name is there for the order: sorted by character code, manoj would come after
  // Zarna.
  for (const displayName of ['Zarna', 'Amit', 'manoj']) await make('/contacts', { displayName })
  await make('/contacts', { displayName: 'Kiran', aliases: 'Zari Kaka, KK' })
  const names = async (search: string) =>
    (await send<ContactListPage>(`GET /contacts?search=${search}`)).data.items.map(
      ({ displayName }) => displayName,
    )
  expect(await names('')).toEqual(['Amit', 'Kiran', 'manoj', 'Zarna'])
  // Kiran is found by the alias Zari Kaka, yet stands in the list under the display name.
  expect(await names('zar')).toEqual(['Kiran', 'Zarna'])
})

test('a GSTIN is looked up once the shop is registered for it', async () => {
  const { send, shop } = testShop()
  const look = (gstin: string) => send<GstinRegistration>(`GET /gstin/${gstin}`)
  setRegistered(shop, 'gstin', false)
  // Without the registration the answer is 409, which differs from the 404 for a number that is
  // not found.
  expect((await look('24AAGFK2207L1ZI')).status).toBe(409)
  setRegistered(shop, 'gstin')
  // Typed in small letters, the same number is still found.
  expect((await look('24aagfk2207l1zi')).data).toMatchObject({ stateCode: '24', active: true })
  expect((await look('24AAMFB3390D1ZO')).data.active).toBe(false)
  expect((await look('24AAAAA0000A1Z5')).status).toBe(404)
})

test('a farmer who has got his old balance is asked for what he buys', async () => {
  const { make, send } = testShop('mandi')
  // For a party of type BOTH a negative opening balance is what the shop owes: here ₹5,000 to the
  // farmer.
  const owed = { type: 'BOTH', stateCode: '24', openingBalancePaise: -5_000_00 }
  const { id: contactId } = await make('/contacts', { displayName: 'Kanji', ...owed })
  const crate = { name: 'Crate', hsnCode: '3923', sellingPricePaise: 100_00 }
  const { id: productId } = await make('/products', { ...crate, defaultGstRateBps: 1800 })
  const lines = [{ productId, quantity: '10' }]
  const bill = { contactId, invoiceDate: '2026-12-22T06:00:00.000Z', lines }
  await make(`/invoices/${(await make('/invoices', bill)).id}/issue`, {})
  const asked = async () => (await send(`GET /contacts/${contactId}/ledger`)).data
  // His bill is 10 × ₹100 and 18% tax, ₹1,180. The ₹5,000 he has yet to get covers it, so nothing
  // is asked.
  expect(await asked()).toMatchObject({ askedPaise: 0 })
  // Two payments that together make exactly the old ₹5,000, after which the bill stands alone.
  for (const amountPaise of [2_000_00, 3_000_00]) {
    const paid = { amountPaise, source: 'CASH', paidOn: '2026-12-22' }
    await make(`/mandi/farmers/${contactId}/earlier-payment`, paid)
  }
  // Nor is he said to be paid ahead.
  expect(await asked()).toMatchObject({ askedPaise: 1_180_00, duesPaise: 1_180_00, toThemPaise: 0 })
})

test('an old debt that gets smaller without a payment is told to the owner', async () => {
  const { shop, owner, join, make, clock } = testShop()
  const owes = { openingBalancePaise: 12_500_00, openingBalanceDate: '2026-12-01' }
  const dealer = await make('/contacts', { displayName: 'Patel Electricals', ...owes })
  const supplier = await make('/contacts', { displayName: 'Navrang', type: 'VENDOR', ...owes })
  const salesman = join(shop, 'sales', 'nilesh')
  chooseAccess(shop, salesman.id, { boxes: ['contacts.read', 'contacts.edit'] })
  // The edits build on one another. The dealer's debt goes up to 13,000, which is not told, then
  // down to 9,000, which is. The supplier's balance is what the shop owes, so its fall from 12,500
  // to 11,000 gives no message.
  const edits = [
    [dealer, { openingBalancePaise: 13_000_00 }],
    [dealer, { openingBalancePaise: 9_000_00 }],
    // As a supplier they would be owed it.
    [dealer, { type: 'VENDOR' }],
    [supplier, { openingBalancePaise: 11_000_00 }],
  ] as const
  for (const [{ id }, changes] of edits) {
    // A minute passes between edits, which gives the messages distinct times; the list below has
    // the newest first.
    clock.now += 60_000
    expect((await salesman.send(`PATCH /contacts/${id}`, changes)).status).toBe(200)
  }
  const { data } = await owner.send<NotificationPage>('GET /notifications')
  // Turning the dealer into a supplier is told as ₹9,000 off, the debt that disappears, and not as
  // the ₹18,000 between the two signs.
  expect(data.notifications.map(({ title, body }) => [title, body])).toEqual([
    [
      expect.stringMatching(/nilesh.* took ₹9,000.00 off what is owed from before/),
      'Patel Electricals',
    ],
    [
      expect.stringMatching(/nilesh.* took ₹4,000.00 off what is owed from before/),
      'Patel Electricals',
    ],
  ])
})

test('what somebody is said to have paid ahead is told to the owner, of a list in one message', async () => {
  const { app, shop, owner, join, make, clock } = testShop()
  const salesman = join(shop, 'sales', 'nilesh')
  chooseAccess(shop, salesman.id, { boxes: ['contacts.write', 'contacts.edit'] })
  const add = async (displayName: string, openingBalancePaise: number, type = 'CUSTOMER') => {
    clock.now += 60_000
    const party = { displayName, type, openingBalancePaise }
    return (await salesman.send<{ id: string }>('POST /contacts', party)).data.id
  }
  const edit = async (id: string, changes: object) => {
    clock.now += 60_000
    expect((await salesman.send(`PATCH /contacts/${id}`, changes)).status).toBe(200)
  }
  // Starts ₹750 ahead and is then put at ₹4,200 ahead, so the second message tells the step of
  // ₹3,450.
  const bhavna = await add('Bhavna', -750_00)
  await edit(bhavna, { openingBalancePaise: -4_200_00 })
  const girish = await make('/contacts', { displayName: 'Girish', openingBalancePaise: 1_900_00 })
  // From ₹1,900 owed to ₹600 ahead is ₹2,500 off: the change is counted across zero.
  await edit(girish.id, { openingBalancePaise: -600_00 })
  // For a supplier a positive balance is what the shop owes, so neither this nor the rise to
  // ₹1,100 brings a message.
  const navrang = await add('Navrang', 900_00, 'VENDOR')
  await edit(navrang, { openingBalancePaise: 1_100_00 })
  // As a customer, too, he could buy for it.
  await edit(navrang, { type: 'BOTH', openingBalancePaise: -1_100_00 })

  clock.now += 60_000
  const form = new FormData()
  form.append('entity', 'contacts')
  // The two negative balances add up to the ₹500 of the message. Lata's debt of 500 is not set
  // against them.
  form.append('file', new Blob(['Name,Balance\nAsha,-200\nKiran,-300\nLata,500\n']), 'old.csv')
  const headers = { Authorization: `Bearer ${salesman.token}` }
  // Sent through the app directly because the body is a form with a file. The steps after it
  // depend on each other: the preview suggests the mapping, the mapping is stored, and then the
  // list is committed.
  const sent = await app.request('/api/v1/data/imports', { method: 'POST', body: form, headers })
  const list = `/data/imports/${(await sent.json()).data.id}`
  const { data: read } = await salesman.send(`GET ${list}/preview`)
  await salesman.send(`PUT ${list}/mapping`, { mapping: read['suggestedMapping'] })
  expect((await salesman.send(`POST ${list}/commit`, {})).status).toBe(200)

  const { data } = await owner.send<NotificationPage>('GET /notifications')
  // Cuts off the first word of each title, so the rest can be compared exactly.
  const told = data.notifications.map(({ title, body }) => [title.replace(/^\S+ /, ''), body])
  expect(told).toEqual([
    ['brought in a list with ₹500.00 paid ahead', 'old.csv'],
    ['took ₹1,100.00 off what is owed from before', 'Navrang'],
    ['took ₹2,500.00 off what is owed from before', 'Girish'],
    ['took ₹3,450.00 off what is owed from before', 'Bhavna'],
    ['added a customer with ₹750.00 paid ahead', 'Bhavna'],
  ])
})

test('whoever may only add parties fills in what a bill needs of one, and changes nothing', async () => {
  const { shop, join, make, send } = testShop()
  const cashier = join(shop, 'staff', 'ravi')
  // The cashier has contacts.write but not contacts.edit, and the whole table below rests on that
  // difference.
  chooseAccess(shop, cashier.id, { boxes: ['contacts.write', 'billing.write'] })
  const known = { displayName: 'Meena', phone: '9825011223', stateCode: '24' }
  const { id } = await make('/contacts', known)
  const walkIn = await make('/contacts', { displayName: 'Walk-in customer' })
  const { id: fromAfar } = await make('/contacts', { displayName: 'Anil' })
  // As a VENDOR with a positive balance, this one is owed ₹5,000 by the shop.
  const owed = { type: 'VENDOR', openingBalancePaise: 5_000_00 }
  const { id: supplier } = await make('/contacts', { displayName: 'Girnar Cooling', ...owed })
  const address = { line1: '4 Lake Road', city: 'Anand' }
  const gstin = '27AAKFS4821M1ZQ'
  // The rows run in order against the same parties, and a row that is taken changes what the later
  // ones meet. An empty field may be filled, while a filled one may not be altered or cleared: the
  // address is accepted once, then another city and null are refused. The state may change from 24
  // to 27 only along with a GSTIN that begins with 27. The supplier may become BOTH only with the
  // sign turned, which leaves the same ₹5,000 owed to him.
  const edits: [id: string, changes: object, isTaken: boolean][] = [
    [id, { billingAddress: address, creditLimitPaise: 5_000_00 }, false],
    [id, { stateCode: '27' }, false],
    [id, { gstin, stateCode: '29' }, false],
    [id, { phone: '9825011224' }, false],
    [id, { openingBalancePaise: -500_00 }, false],
    [id, { priceListId: 'x' }, false],
    // An older phone sends all that it holds.
    [id, { ...known, email: '', tags: [], billingAddress: address }, true],
    [id, { billingAddress: address }, true],
    [id, { billingAddress: { ...address, city: 'Nadiad' } }, false],
    [id, { billingAddress: null }, false],
    [id, { shippingAddress: address, gstin, stateCode: '27', pan: 'AAKFS4821M' }, true],
    [id, { gstin: null }, false],
    [id, { pan: 'AAKFS4821N' }, false],
    [walkIn.id, { billingAddress: address }, false],
    [walkIn.id, { gstin, stateCode: '27' }, false],
    [walkIn.id, { stateCode: '32' }, false],
    // It decides the tax of whoever has no GSTIN.
    [fromAfar, { gstin, stateCode: '32' }, false],
    [fromAfar, { billingAddress: address, stateCode: '32' }, true],
    [fromAfar, { stateCode: '24' }, false],
    // A chemist buys on it without a prescription.
    [fromAfar, { tradeFields: { drugLicenceNo: 'KL-20B-7', uhid: 'P-1' } }, false],
    [fromAfar, { tradeFields: { drugLicenceNo: 'KL-20B-7', dlValidTill: '2028-03-31' } }, true],
    [fromAfar, { tradeFields: { drugLicenceNo: 'KL-20B-8' } }, false],
    [supplier, { type: 'CUSTOMER', openingBalancePaise: -5_000_00 }, false],
    // What the shop owes him would be his debt.
    [supplier, { type: 'BOTH' }, false],
    [supplier, { type: 'BOTH', openingBalancePaise: -5_000_00 }, true],
  ]
  const taken = []
  // One request after the other, as sending them together would lose the order the rows depend on.
  for (const [whose, changes] of edits) {
    taken.push((await cashier.send(`PATCH /contacts/${whose}`, changes)).status === 200)
  }
  // Compares all the outcomes at once, so a failure shows each row that went the other way.
  expect(taken).toEqual(edits.map(([, , isTaken]) => isTaken))
  const filledIn = { billingAddress: address, shippingAddress: address, gstin, stateCode: '27' }
  // Name and phone are still as they were first entered, and only the accepted rows have left
  // something behind.
  expect((await send(`GET /contacts/${id}`)).data).toMatchObject({ ...known, ...filledIn })
})
