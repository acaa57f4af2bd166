/*
 * Makes, edits, numbers and pays bills through the same functions that the app calls, and reads
 * the rows back from the local database. Before each test the database is emptied, a session and a
 * seller are set, the network is on, and one customer and one item are added. The seller, the
 * network, the server's time and the member's rights are state outside the database. A test that
 * changes the last two puts them back itself, while the first two are set anew for the next test.
 */
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { sellerCopy } from '#/billing/seller'
import { noteServerTime } from '#/net/serverTime'
import { clearSession, setSession, store } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { holdTrade } from '#/trade/currentTrade'
import { eq } from '../clauses'
import { customers, database, invoiceLines, invoices, payments } from '../database'
import { keepOfflineLine } from '../device/offlineLine'
import { fiscalYearOf } from '../numbers/fiscalYear'
import { HIGHEST_NUMBERS_KEY } from '../numbers/offlineNumber'
import { wipeSentShop } from '../owner/wipeLocalShop'
import type { Customer } from '../records/Customer'
import type { Product } from '../records/Product'
import { createLocalInvoice, updateLocalInvoice } from './bills'
import { giveOfflineNumber } from './giveOfflineNumber'
import { addProduct } from './items'
import { addCustomer } from './parties'
import { recordCashPayment } from './payments'

const seller = {
  tradeName: 'Asha Kirana',
  gstin: '24AAAAA0000A1Z5',
  stateCode: '24',
  registrationType: 'regular',
  industryType: 'textile',
}
/**
 * Lies in the year that runs from April 2026 to March 2027.
 */
const DECEMBER = Date.parse('2026-12-22T06:00:00Z')

let buyer: Customer
let soap: Product

/**
 * Only the middle part says anything: the user and the shop, as JSON in base64.
 */
const token = `x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'b1' }))}.x`
/**
 * Replaces the whole kept copy of the seller; `changes` are laid over the usual one.
 */
const keepSeller = (changes = {}) => sellerCopy.take(async () => ({ ...seller, ...changes }))
const linesOf = (id: string) => invoiceLines.query(eq('invoice_id', id)).fetch()

beforeEach(async () => {
  await database.reset()
  await setSession(token, 'refresh')
  await keepSeller()
  // Tests that go offline leave it so, and this brings the connection back.
  setNetworkState({ connected: true, reachable: true })
  buyer = await addCustomer({ name: 'Meena', stateCode: '24' })
  // One piece is 20.00 plus 18 %, 23.60, which the bill rounds to 24.00: hence the payments of
  // 2400 below.
  soap = await addProduct({
    name: 'Soap',
    hsnCode: '3401',
    unit: 'PCS',
    sellingPricePaise: 2000,
    gstRateBps: 1800,
  })
})
afterEach(clearSession)

it('writes a bill whole, priced on the phone', async () => {
  // The free quantity '0.000' is there to be stored as none, and the last charge, whose name is
  // blank, to get no row.
  const bill = await createLocalInvoice(buyer, [{ product: soap, qty: '3', freeQty: '0.000' }], {
    charges: [
      { name: 'Freight', amountPaise: 5000, gstRateBps: 1800 },
      { name: 'Stamp', amountPaise: 1000, gstRateBps: 0, pureAgent: true, receiptNo: ' 7 ' },
      { name: ' ', amountPaise: 100, gstRateBps: 0 },
    ],
  })
  // 60 and 50 with 18 % each, 10 paid on the buyer's behalf: 139.80, rounded up.
  expect(bill.raw).toMatchObject({
    subtotal_paise: 11_000,
    tax_paise: 1980,
    round_off_paise: 20,
    total_paise: 14_000,
    sync_status: 'pending',
    is_estimate: true,
  })
  // Soap is 6000 + 1080 and freight 5000 + 900. The stamp has no taxable amount, which is why the
  // subtotal above is 11,000 and not 12,000.
  expect((await linesOf(bill.id)).map(({ raw }) => raw)).toMatchObject([
    { name: 'Soap', line_total_paise: 7080, free_qty: null, is_charge: null },
    { name: 'Freight', hsn_code: '999799', line_total_paise: 5900, is_charge: true },
    { name: 'Stamp', line_subtotal_paise: 0, line_total_paise: 1000 },
  ])
})

it('makes no bill for a member who may not bill, with a connection or without one', async () => {
  holdTrade({ myBoxes: ['catalog.read'] })
  // The rights are not part of the database reset: left as they are, they would stop the bills of
  // the tests that follow.
  onTestFinished(() => holdTrade({}))
  // Without a connection the refusal can only come from the phone itself.
  setNetworkState({ connected: false, reachable: false })
  const sale = createLocalInvoice(buyer, [{ product: soap, qty: '1' }])
  await expect(sale).rejects.toThrow('Your role does not allow this.')
  expect(await invoices.query().count()).toBe(0)
})

it('refuses what cannot be billed, and writes nothing', async () => {
  const unrated = await addProduct({
    name: 'Odd',
    hsnCode: '3401',
    unit: 'PCS',
    sellingPricePaise: 100,
  })
  const shirt = await addProduct({
    name: 'Shirt',
    hsnCode: '6109',
    unit: 'PCS',
    sellingPricePaise: 100,
    gstRateBps: 500,
  })
  // Each entry is a set of lines and a part of the sentence that must refuse it.
  const refusals: [Parameters<typeof createLocalInvoice>[1], string][] = [
    [[], 'Invoice needs at least one item'],
    [[{ qty: '1' }], 'A bill line is one item or one service.'],
    [[{ product: soap, qty: '0' }], 'Invalid quantity for "Soap"'],
    [[{ product: soap, qty: '180000000000' }], 'far too much for one document'],
    [[{ product: unrated, qty: '1' }], 'Odd: no GST rate on the item.'],
    [[{ product: shirt, qty: '1' }], 'Shirt: connect once'],
  ]
  for (const [lines, sentence] of refusals) {
    await expect(createLocalInvoice(buyer, lines)).rejects.toThrow(sentence)
  }
  // Lines are counted as well as bills, so that no refusal leaves half a bill behind.
  expect([await invoices.query().count(), await invoiceLines.query().count()]).toEqual([0, 0])

  // Under this registration the bill carries no tax, so the two items refused above for their rate
  // now pass: 100 + 100 = 200, tax 0.
  await keepSeller({ registrationType: 'composition' })
  const bill = await createLocalInvoice(buyer, [
    { product: shirt, qty: '1' },
    { product: unrated, qty: '1' },
  ])
  expect([bill.taxPaise, bill.totalPaise]).toEqual([0, 200])
})

it('dates and numbers no bill while the phone is in another year', async () => {
  // Made while the clocks still agree, to have a bill on which an edit can be tried.
  const bill = await createLocalInvoice(buyer, [{ product: soap, qty: '1' }])
  // Hands over an answer whose date header is the server's time, together with the phone's time at
  // its arrival.
  const serverSays = (date: string) =>
    noteServerTime(new Response('', { headers: { date } }), Date.now())
  // Only `Date` is faked: with the timers stopped too, a wait inside the database might never end.
  vi.useFakeTimers({ now: DECEMBER, toFake: ['Date'] })
  try {
    serverSays('Tue, 22 Dec 2031 06:00:00 GMT')
    const lines = [{ product: soap, qty: '2' }]
    await expect(createLocalInvoice(buyer, lines)).rejects.toThrow(
      'Set its date, time and time zone',
    )
    await expect(updateLocalInvoice(bill, buyer, lines)).rejects.toThrow(
      'Set its date, time and time zone',
    )
    // Still the first bill alone.
    expect(await invoices.query().count()).toBe(1)
  } finally {
    vi.useRealTimers()
    // The real clock must be back before this line. It then tells the server's time as equal to
    // the phone's, or the gap of five years would refuse the bills of later tests.
    serverSays(new Date().toUTCString())
  }
})

it('sells a numbered piece once, until its bill is cancelled or credited', async () => {
  const phone = await addProduct({
    name: 'Phone',
    hsnCode: '8517',
    unit: 'PCS',
    sellingPricePaise: 10_000_00,
    gstRateBps: 1800,
    tracksSerials: true,
  })
  // The quantity follows from the serials, one piece for each.
  const sell = (...serials: string[]) =>
    createLocalInvoice(buyer, [{ product: phone, qty: String(serials.length), serials }])
  const first = await sell('35-1')
  // One sold piece refuses the whole sale, so 35-2 stays free and can be sold on the next line.
  await expect(sell('35-2', '35-1')).rejects.toThrow('35-1 is sold already, on bill')
  const other = await sell('35-2')
  // An edit must not trip over the serial that the bill itself holds.
  await updateLocalInvoice(other, buyer, [{ product: phone, qty: '1', serials: ['35-2'] }])
  // The whole bill is credited, 10,000.00 + 18 % = 11,800.00, which frees its piece.
  await database.write(() => first.update({ credited_paise: 11_800_00 }))
  await sell('35-1')

  // Of two that left together one came back.
  const pair = await sell('35-3', '35-4')
  // The pair cost 23,600.00 and half is credited. The amount does not tell which piece came back;
  // `returned_serials` on the line does.
  const [line] = await linesOf(pair.id)
  await database.write(() => {
    pair.update({ credited_paise: 11_800_00 })
    line?.update({ returned_serials: '["35-4"]' })
  })
  await expect(sell('35-3')).rejects.toThrow('35-3 is sold already, on bill')
  await sell('35-4')
})

it('bills liquor, which has no code', async () => {
  const rum = await addProduct({
    name: 'Rum',
    hsnCode: '2208',
    unit: 'BTL',
    sellingPricePaise: 50_000,
    gstRateBps: 1800,
    isLiquor: true,
  })
  const bill = await createLocalInvoice(buyer, [{ product: rum, qty: '1' }])
  // The item was given a code and a rate, yet it keeps no code and its bill has no tax: the total
  // is the bare price.
  expect([rum.hsnCode, bill.taxPaise, bill.totalPaise]).toEqual(['', 0, 50_000])
})

it('numbers bills without a connection, each number once', async () => {
  // The numbers set aside for this phone begin at 7, in the present fiscal year.
  await keepOfflineLine({
    series: 'INVP1',
    numberFormat: '{SERIES}/{YY}/{N:4}',
    fiscalYear: fiscalYearOf(),
    nextNumber: 7,
  })
  setNetworkState({ connected: false, reachable: false })
  const sell = () => createLocalInvoice(buyer, [{ product: soap, qty: '1' }])
  // All three are started before one has ended: two sales that read the next number at the same
  // moment must not both get 7.
  const bills = await Promise.all([sell(), sell(), sell()])
  const numbers = async () =>
    (await invoices.query().fetch())
      .map(({ offlineNumber }) => offlineNumber?.sequence)
      .sort((a = 0, b = 0) => a - b)
  // Sorted, because it does not matter which sale got which number.
  expect(await numbers()).toEqual([7, 8, 9])

  const numbered = await invoices.find(bills[0]?.id ?? '')
  // With its number the bill stops being an estimate, and from then on cannot be edited.
  expect(numbered.raw).toMatchObject({ is_estimate: false, document_type: 'TAX_INVOICE' })
  await expect(updateLocalInvoice(numbered, buyer, [{ product: soap, qty: '2' }])).rejects.toThrow(
    'already has its final number',
  )
  // No reason is told for a bill that has its number, and none is used up: the next sale below
  // gets 10.
  expect(await giveOfflineNumber(numbered)).toBeNull()

  // Bills that a changed scope took off the phone have been on paper all the same.
  await database.write(async () => {
    for (const bill of await invoices.query().fetch()) bill.deletePermanently()
  })
  await sell()
  // No bill is left to count from, so 10 can only come from the phone's own note of its highest
  // number.
  expect(await numbers()).toEqual([10])
  // Where the phone's note of its highest number is lost, the bills tell it.
  await database.kv.remove(HIGHEST_NUMBERS_KEY)
  await sell()
  expect(await numbers()).toEqual([10, 11])

  // An evening's petrol is sold to nobody in particular.
  const petrol = { name: 'Petrol', hsnCode: '2710', unit: 'LTR', gstRateBps: 0 }
  // 2180.5 litres at 95.12 come to 207,409.16, and even so large a bill gets its number offline.
  const product = await addProduct({ ...petrol, sellingPricePaise: 95_12 })
  await createLocalInvoice(buyer, [{ product, qty: '2180.5' }])
  expect(await numbers()).toEqual([10, 11, 12])
})

it('gives no number twice in a year that has not begun, though the phone was signed out', async () => {
  // The numbers at hand are for 2026-27, but the bill is dated 2 April 2027, in the next year.
  // There the count starts at 1 and not at 7.
  const sellAhead = async () => {
    await keepSeller()
    await keepOfflineLine({
      series: 'INVP1',
      numberFormat: '{SERIES}/{YY}/{N:4}',
      fiscalYear: '2026-27',
      nextNumber: 7,
    })
    const walkIn = await addCustomer({ name: 'Walk-in customer' })
    const invoiceDate = Date.parse('2027-04-02T06:00:00Z')
    return createLocalInvoice(walkIn, [{ product: soap, qty: '1' }], { invoiceDate })
  }
  setNetworkState({ connected: false, reachable: false })
  const first = await sellAhead()
  await database.write(async () => {
    // Everything has to count as sent, or the wipe would not go through.
    const rows = [first, ...(await customers.query().fetch()), soap]
    for (const row of rows) row.update({ sync_status: 'synced' })
  })
  expect(await wipeSentShop()).toBe(true)
  // The second call sets seller, numbers and customer anew after the wipe. It still gets 0002, so
  // the highest number given has outlived the shop's rows.
  expect([first.displayNumber, (await sellAhead()).displayNumber]).toEqual([
    'INVP1/27/0001',
    'INVP1/27/0002',
  ])
})

it('says why a bill stays without a number', async () => {
  setNetworkState({ connected: false, reachable: null })
  // No numbers were kept for this phone: the bill is made all the same, but without one.
  const bill = await createLocalInvoice(buyer, [{ product: soap, qty: '1' }])
  expect(bill.offlineNumber).toBeNull()
  expect(await giveOfflineNumber(bill, { dryRun: true })).toContain('no offline bill numbers yet')
})

it('names its customer by the row that the phone has now', async () => {
  // The customer's row is replaced by one with another id, as `buyer` still holds the old one.
  await database.write(() => {
    buyer.deletePermanently()
    customers.create({ id: 'server-7', server_id: 'server-7', name: 'Meena' })
  })
  const lines = [{ product: soap, qty: '1' }]
  // The name is the same, but a name does not find the customer.
  await expect(createLocalInvoice(buyer, lines)).rejects.toThrow('no longer on this phone')
  const known = await customers.find('server-7')
  await database.write(() => {
    known.deletePermanently()
    // Now the row has its own id and carries the old one as `server_id`: by that it is found, and
    // the bill stores 'own'.
    customers.create({ id: 'own', server_id: 'server-7', name: 'Meena' })
  })
  expect((await createLocalInvoice(known, lines)).customerId).toBe('own')
})

it('comes to the same total before the phone knows the state of its shop', async () => {
  const walkIn = await addCustomer({ name: 'Walk-in customer' })
  // 0.275 of 20.00 is 5.50, and 18 % of it 99 paise. An odd sum cannot be halved evenly, so a tax
  // split in two and one taken whole could differ by a paisa.
  const lines = [{ product: soap, qty: '0.275' }]
  const known = await createLocalInvoice(walkIn, lines)
  // An empty copy: the phone no longer knows the state.
  await sellerCopy.take(async () => ({}))
  const unknown = await createLocalInvoice(walkIn, lines)
  expect([unknown.taxPaise, unknown.totalPaise]).toEqual([known.taxPaise, known.totalPaise])
})

it('sells on while the phone cannot read its keystore', async () => {
  // Each read of the store fails while the bill is made; the bill and its line are written
  // nevertheless.
  const broken = vi.spyOn(store, 'get').mockRejectedValue(new Error('keystore'))
  const bill = await createLocalInvoice(buyer, [{ product: soap, qty: '1' }])
  broken.mockRestore()
  expect(await linesOf(bill.id)).toHaveLength(1)
})

it('leaves in its drawer what was taken for a bill that gets a later day, and moves it to an earlier one', async () => {
  const lines = [{ product: soap, qty: '1' }]
  const yesterday = Date.now() - 86_400_000
  const bill = await createLocalInvoice(buyer, lines)
  const money = await recordCashPayment(bill, 2400, 'CASH', 'evening')
  // Puts bill and money back a day, as if both were from yesterday evening.
  await database.write(() => {
    bill.update({ invoice_date: yesterday, created_at: yesterday })
    money.update({ received_at: yesterday })
  })
  // Moves the bill to a day and tells where its money then stands: when it was received, and in
  // which drawer session.
  const moneyAt = async (invoiceDate: number) => {
    await updateLocalInvoice(await invoices.find(bill.id), buyer, lines, { invoiceDate })
    const { receivedAt, counterSessionId } = await payments.find(money.id)
    return [receivedAt, counterSessionId]
  }
  // The bill is now later than its money, which stays where it was counted.
  expect(await moneyAt(Date.now())).toEqual([yesterday, 'evening'])
  expect(await moneyAt(yesterday)).toEqual([yesterday, 'evening'])
  const before = yesterday - 86_400_000
  // Money cannot be older than its bill: it moves to the earlier day, and leaves the session
  // 'evening', which was not open then.
  expect(await moneyAt(before)).toEqual([before, null])
})

it('rewrites a bill that the server does not have', async () => {
  const bill = await createLocalInvoice(buyer, [{ product: soap, qty: '1' }])
  await recordCashPayment(bill, 2400)
  const asha = await addCustomer({ name: 'Asha', stateCode: '24' })
  const again = await updateLocalInvoice(bill, asha, [
    { product: soap, qty: '2', unitPricePaise: 1500, priceIncludesTax: true },
  ])
  // Tax is inside the price, so 2 × 1500 is the total. The old line is replaced, not joined by a
  // second one.
  expect([again.totalPaise, (await linesOf(bill.id)).length]).toEqual([3000, 1])
  // Her money, and no longer that of whom the bill named first.
  expect((await payments.query().fetch()).map(({ contactId }) => contactId)).toEqual([asha.id])
  // Once the server has the bill, it is no longer rewritten.
  await database.write(() => again.update({ sync_status: 'synced' }))
  await expect(updateLocalInvoice(bill, buyer, [{ product: soap, qty: '2' }])).rejects.toThrow(
    'Raise a credit note',
  )
})

it('makes a stranger’s money follow the bill, since nobody can ask for the rest', async () => {
  const walkIn = await addCustomer({ name: 'Walk-in customer' })
  // With the tax inside the price the total is just the rupees given, without rounding.
  const sold = (rupees: number) => [
    { product: soap, qty: '1', unitPricePaise: rupees * 100, priceIncludesTax: true },
  ]
  const taken = async (id: string) =>
    (await payments.query(eq('invoice_id', id)).fetch()).map((one) => [
      one.amountPaise,
      one.unappliedPaise,
    ])
  const bill = await createLocalInvoice(walkIn, sold(340))
  await recordCashPayment(bill, 340_00)
  const change = async (buyer: Customer, rupees: number) => {
    // Reads the bill anew before each change; `buyer` is here the argument, not the customer
    // shared by the tests.
    await updateLocalInvoice(await invoices.find(bill.id), buyer, sold(rupees))
    return taken(bill.id)
  }
  // The bill was paid in full, so its payment goes up with the total to 425 and then down to 255.
  expect(await change(walkIn, 425)).toEqual([[425_00, 425_00]])
  expect(await change(walkIn, 255)).toEqual([[255_00, 255_00]])
  // She has an account, on which the rest stands.
  expect(await change(buyer, 340)).toEqual([[255_00, 255_00]])

  // An old phone pays all of it by now: money of ₹0 could never be sent.
  const swapped = await createLocalInvoice(walkIn, sold(340))
  await recordCashPayment(swapped, 340_00)
  const options = { tradeFields: { oldItemRs: '340' } }
  await updateLocalInvoice(swapped, walkIn, sold(340), { options })
  // 340 less the old phone's 340 leaves nothing to pay, so the payment is removed and not set to
  // 0.
  expect(await taken(swapped.id)).toEqual([])

  const part = await createLocalInvoice(walkIn, sold(340))
  await recordCashPayment(part, 300_00)
  await updateLocalInvoice(part, walkIn, sold(425))
  // Only 300 of 340 was paid. Such a part payment does not grow with the bill.
  expect(await taken(part.id)).toEqual([[300_00, 300_00]])
})

it('takes payments of whole paise only', async () => {
  const bill = await createLocalInvoice(buyer, [{ product: soap, qty: '1' }])
  // Nothing at all, and half a paisa: both are refused.
  for (const amount of [0, 12.5]) {
    await expect(recordCashPayment(bill, amount)).rejects.toThrow('whole amount in paise')
  }
  await recordCashPayment(bill, 2400, 'UPI', 'shift-1')
  const [payment] = await payments.query().fetch()
  expect(payment?.raw).toMatchObject({
    server_id: '',
    source: 'UPI',
    counter_session_id: 'shift-1',
  })
  // Taking money adds no customer; Meena is still the only one.
  expect(await customers.query().count()).toBe(1)
})
