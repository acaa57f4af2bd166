/*
 * Takes purchase bills through their whole life in a demo shop: entering, paying, receiving,
 * correcting, sending back and cancelling. `openShop` gives a test its own shop with a clock at 14
 * November 2026 and short helpers for the usual requests. Most tests act through requests and then
 * compare several views of the same facts, such as the bill, the supplier's statement, the stock
 * and the books. In the books, what the shop owes or earns is negative and all balances add up to
 * zero. Stock is counted in thousandths, so 1000 is one piece.
 */
import { expect, test } from 'vitest'
import type {
  PurchaseBill,
  PurchaseBillBody,
  PurchaseOrderProgress,
  PurchaseTotals,
} from '#/documents/purchases/client'
import type { DocumentVersion } from '#/auth/client'
import type { ProfitLoss } from '#/books/accounting/client'
import type {
  PayablesAging,
  PayablesBySupplier,
  SupplierPayable,
  SupplierStatement,
} from '#/documents/purchases/suppliers/client'
import type { PurchaseDebitNote } from '#/documents/sales/notes/client'
import { paysNewBill } from '#/documents/purchases/new/rules/distributorTerms'
import { returnDoc } from '#/documents/sales/notes/rules/stepWords'
import { docMessage } from '#/sell/issued/share/docRef'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import type { Bill } from '../../core/bills/bills'
import { balancesAt } from '../../core/books/books'
import { financialYears } from '../../core/books/closedYears'
import { balanceSheet } from '../../core/figures/statements'
import { serials } from '../../core/stock/pieces'
import { takeRoundingBack } from '../../core/older/returnRounding'
import { keepSupplierTerms } from '../../core/older/supplierTerms'
import { purchaseBills } from '../../core/purchases/bills'
import { paidByBill } from '../../core/purchases/payments'
import { returnedByBill, supplierReturns } from '../../core/purchases/returns'
import { onHand } from '../../core/stock/stock'
import type { Batch } from '../../core/stock/pieces'
import { toldChanges } from '../../core/team/tellOwner'
import { saveTrustSettings } from '../../core/settings/trust'
import { testShop } from '../../demo/testShop'
import { chooseAccess } from '../../frame/access'
import type { Saved } from '../../frame/records'

const GSTIN = '24AAACC4175D1Z4'
/**
 * A GSTIN starts with the code of its state. The tests use one that starts with 27 where a
 * supplier has to sit in another state, which turns CGST and SGST into IGST.
 */
const PAPER = { billDate: '2026-11-10', vendorName: 'Gujarat Mills', vendorGstin: GSTIN }

/**
 * Every call opens a new shop, so bills, numbers and stock do not carry over from one test to the
 * next.
 */
function openShop() {
  const server = testShop('kirana', '2026-11-14T06:00:00Z')
  const { send, make } = server
  const item = async (name: string, more: object = {}) =>
    (await make('/products', { name, hsnCode: '3401', defaultGstRateBps: 1800, ...more })).id
  // Fields in the body win over those of PAPER. An empty vendorGstin therefore takes the number
  // away, while leaving it out keeps it.
  const buy = (body: Partial<PurchaseBillBody>) =>
    send<PurchaseBill>('POST /purchases/bills', { ...PAPER, ...body })
  // Takes rupees and sends paise. The rounding is needed because a product like 2124.01 times 100
  // need not come out as a whole number.
  const pay = (id: string, rupees: number, more: object = {}) =>
    send<{ bill: PurchaseBill; cashWarning: object | null }>(
      `POST /purchases/bills/${id}/payments`,
      {
        amountPaise: Math.round(rupees * 100),
        mode: 'UPI',
        ...more,
      },
    )
  const read = async (id: string) => (await send<PurchaseBill>(`GET /purchases/bills/${id}`)).data
  /** What came in the same minute would have been there. */
  const countShelf = async (productId: string, countedQty: string) => {
    // A count is opened, filled and posted, and it is the posting that puts the shelf at the
    // counted number.
    const { id } = await make('/inventory/counts', { scope: 'ALL' })
    await send(`PUT /inventory/counts/${id}/lines`, { lines: [{ productId, countedQty }] })
    await send(`POST /inventory/counts/${id}/post`, {})
    // Moves on by a minute, so that whatever a test does next falls after the count.
    server.clock.now += 60_000
  }
  return { ...server, item, buy, pay, read, countShelf }
}

test('the shop files a bill, and pays it, under numbers of its own', async () => {
  const { send, buy } = openShop()
  const fiscalYear = '2026-27'
  const number = (documentType: string, numberFormat: string) =>
    send('PUT /numbering-series', { documentType, fiscalYear, numberFormat, nextNumber: 41 })
  // Bills and payments have separate series. The pattern pads to three digits, so 41 comes out as
  // 041, and both can stand at 41 at once.
  await number('purchase-bill', 'IN-{N:3}')
  await number('payment', 'OUT-{N:3}')
  const line = { description: 'Rent', quantity: '1', unitCostPaise: 500_00, gstRateBps: 0 }
  // The sum paid with the bill becomes a payment, which draws the first number of its own series.
  const { data: bill } = await buy({ lines: [line], billNumber: '7/A', paidPaise: 100_00 })
  expect(bill).toMatchObject({ billNumber: '7/A', ownNumber: 'IN-041' })
  expect(bill.payments).toMatchObject([{ ownNumber: 'OUT-041' }])
  // The search finds the shop's own number, too, and in small letters.
  const { data } = await send<{ items: object[] }>('GET /purchases/bills?search=in-041')
  expect(data.items).toHaveLength(1)
})

test('a bill by hand comes to what its paper says, also when the shop pays the tax itself', async () => {
  const { buy, shop } = openShop()
  // The rows show three roundings. The discount on 762.00 is 55.245 and is taken as 55.25; the
  // second row is 3,027.15 less 40.00; the third is 4.55 before tax.
  const lines = [
    { quantity: '24', unitCostPaise: 31_75, discountBps: 725, gstRateBps: 500 },
    { quantity: '3.5', unitCostPaise: 864_90, discountPaise: 40_00, gstRateBps: 1800 },
    { quantity: '7', unitCostPaise: 65, gstRateBps: 1800 },
  ].map((line, at) => ({ ...line, description: `Row ${at + 1}` }))
  const body = { lines, freightPaise: 120_00, freightGstRateBps: 1800, tcsPaise: 18_00 }
  const plain = (await buy({ ...body, roundOffPaise: 10 })).data
  // The rows add up to 4,272.30. Freight with its tax brings 141.60, TCS 18.00 and the rounding
  // 0.10, which makes 4,432.00.
  expect(plain.lines.map(({ totalPaise }) => totalPaise)).toEqual([742_09, 3_524_84, 5_37])
  expect(plain).toMatchObject({ totalPaise: 4_432_00, payablePaise: 4_432_00 })
  const reverse = (await buy({ ...body, roundOffPaise: 10, reverseCharge: true })).data
  // The supplier gets the sum without GST, and none of that tax counts as charged by him.
  expect(reverse).toMatchObject({ totalPaise: 3_836_55, inputGstPaise: 0 })
  const sides = balancesAt(shop, '2026-12-31')
  expect(sides.reduce((sum, { paise }) => sum + paise, 0)).toBe(0)
  // 35.34 + 537.69 + 0.82 for the rows and 21.60 for the freight: the tax on the second bill,
  // which the shop now owes itself.
  expect(sides.find(({ account }) => account === 'gst')?.paise).toBe(-595_45)
  // What the supplier collected of the shop's own income tax comes back: no part of what the goods cost.
  expect(balanceSheet(shop, '2026-12-31').assets.lines).toContainEqual(
    expect.objectContaining({ name: 'TCS paid to suppliers', amountPaise: 36_00 }),
  )
})

test('a bill is copied in once, also when another day is typed the second time', async () => {
  const { buy, send } = openShop()
  const lines = [{ description: 'Soap', quantity: '1', unitCostPaise: 100_00, gstRateBps: 1800 }]
  // All of these bills are for the same soap at the same price, so only what is passed in sets
  // them apart. Bills that went in stay there, and the later lines count on them.
  const statusOf = async (more: Partial<PurchaseBillBody>) =>
    (await buy({ lines, billNumber: '114', ...more })).status
  expect(await statusOf({})).toBe(200)
  // With a GSTIN, number and supplier are enough within a financial year, whatever day is typed.
  expect(await statusOf({ billDate: '2026-11-14' })).toBe(409)
  // 30 March belongs to the financial year before, in which a supplier may well have used the same
  // number.
  expect(await statusOf({ billDate: '2026-03-30' })).toBe(200)
  // Their depot in another state counts by itself.
  expect(await statusOf({ vendorGstin: '27AAACC4175D1ZY' })).toBe(200)
  // Their name is written in another way: it is the same paper.
  expect(await statusOf({ vendorName: 'M/s G. Mills' })).toBe(409)
  // A farmer's booklet has a 114, too, and so has his next one.
  const farmer = { vendorName: 'Ramji', vendorGstin: '' }
  expect(await statusOf(farmer)).toBe(200)
  // Without a GSTIN the day has to be the same as well: the repeat is refused, and the same number
  // four days later goes in.
  expect(await statusOf(farmer)).toBe(409)
  expect(await statusOf({ ...farmer, billDate: '2026-11-14' })).toBe(200)

  // Typed, and read from a photo.
  expect(await statusOf({ billNumber: 'GM/077' })).toBe(200)
  // Capitals, the separator and a zero in front do not make another number. A separator between
  // the digits does, so 7-7 is not 77.
  expect(await statusOf({ billNumber: 'gm-77' })).toBe(409)
  expect(await statusOf({ billNumber: 'GM/7-7' })).toBe(200)

  // The booklet's name is left out the second time.
  const steel = { billNumber: 'GC/2041', billDate: '2026-11-12' }
  expect(await statusOf(steel)).toBe(200)
  // A number without its prefix counts as the same paper when day and amount agree, too. The next
  // lines change one thing at a time: just the end of the digits, no number at all, and another
  // day.
  expect(await statusOf({ ...steel, billNumber: '2041' })).toBe(409)
  expect(await statusOf({ ...steel, billNumber: '41' })).toBe(200)
  expect(await statusOf({ ...steel, billNumber: '' })).toBe(200)
  expect(await statusOf({ ...steel, billNumber: '2041', billDate: '2026-11-13' })).toBe(200)
  const two = lines.map((line) => ({ ...line, quantity: '2' }))
  expect(await statusOf({ billNumber: 'GC/2042', billDate: '2026-11-12' })).toBe(200)
  // Two pieces instead of one give another amount, so this is taken for another paper.
  expect(await statusOf({ billNumber: '2042', billDate: '2026-11-12', lines: two })).toBe(200)

  const { id } = (await buy({ lines, billNumber: '141' })).data
  const correct = (changes: object) => send(`PATCH /purchases/bills/${id}`, changes)
  // A correction goes through the same check as a new bill. The line after it sends the bill's own
  // number again, which must not count as a clash with itself.
  expect((await correct({ billNumber: '114' })).details?.code).toBe('BILL_KNOWN')
  expect((await correct({ billNumber: '141', dueDate: '2026-12-01' })).status).toBe(200)
})

test('a bill is due when its supplier gives credit until, unless the paper names a day', async () => {
  const { buy, make, send, database } = openShop()
  const terms = { displayName: PAPER.vendorName, type: 'VENDOR', paymentTermsDays: 30 }
  const { id: contactId } = await make('/contacts', terms)
  const lines = [{ description: 'Soap', quantity: '1', unitCostPaise: 100_00, gstRateBps: 0 }]
  const { data: agreed } = await buy({ contactId, lines })
  // 30 days from the date of the bill, 10 November, and not from the day on which it was entered.
  expect(agreed.dueDate).toBe('2026-12-10')
  const owed = async () => {
    const path = `GET /purchases/suppliers/${contactId}/statement` as const
    const { payablePaise, overduePayablePaise } = (await send<SupplierStatement>(path)).data.totals
    return [payablePaise, overduePayablePaise]
  }
  expect(await owed()).toEqual([100_00, 0])
  // The day on the paper wins over the 30 days. It lies two days before the shop's today, so this
  // bill is overdue at once.
  expect((await buy({ contactId, lines, dueDate: '2026-11-12' })).data.dueDate).toBe('2026-11-12')
  expect(await owed()).toEqual([200_00, 100_00])

  // An earlier version kept none.
  database.run("UPDATE records SET data = json_set(data, '$.dueDate', NULL) WHERE id = :id", {
    id: agreed.id,
  })
  // The figures must be right before the stored bills are brought up to date, and the same
  // afterwards.
  expect(await owed()).toEqual([200_00, 100_00])
  keepSupplierTerms(database)
  expect(await owed()).toEqual([200_00, 100_00])
})

test('a bill without a day to be paid by is late on no screen', async () => {
  const { buy, make, send } = openShop()
  const { id: contactId } = await make('/contacts', { displayName: 'Anand', type: 'VENDOR' })
  const of = (rupees: number) => [
    { description: 'Soap', quantity: '1', unitCostPaise: rupees * 100, gstRateBps: 1800 },
  ]
  const whose = { contactId, vendorName: 'Anand', vendorGstin: '' }
  // The supplier has no terms and the paper names no day, so the due date stays null instead of
  // falling back to the date of the bill.
  const old = await buy({ ...whose, billDate: '2026-10-05', lines: of(16_000) })
  expect(old.data.dueDate).toBeNull()
  await buy({ ...whose, dueDate: '2026-11-11', lines: of(6000) })
  const get = async <Answer>(path: string) => (await send<Answer>(`GET ${path}`)).data
  const { summary } = await get<{ summary: PurchaseTotals }>('/purchases/bills')
  const { items } = await get<PayablesBySupplier>('/purchases/suppliers/payables')
  const { totals } = await get<SupplierStatement>(`/purchases/suppliers/${contactId}/statement`)
  // The same question is put to three places: the list of bills, the list of suppliers and the
  // statement of one supplier.
  const late = [summary.overduePayablePaise, items[0]?.overduePaise, totals.overduePayablePaise]
  expect(late).toEqual([7080_00, 7080_00, 7080_00])
  const aging = await get<PayablesAging>('/billing-reports/payables-aging')
  // The first bill is 40 days old and still stands under current, so age is counted from the due
  // date. The second was due three days ago.
  expect(aging).toMatchObject({ current: 18_880_00, days1To30: 7080_00, days31To60: 0 })
})

test('a bill that is corrected to another supplier is owed to them, with what was paid on it', async () => {
  const { buy, make, pay, send, read } = openShop()
  const party = async (displayName: string, gstin: string, paymentTermsDays: number) =>
    (await make('/contacts', { displayName, gstin, paymentTermsDays, type: 'VENDOR' })).id
  // The two suppliers differ in state and in terms, so both the kind of tax and the due date show
  // whether the bill really moved.
  const wrong = await party(PAPER.vendorName, GSTIN, 60)
  const right = await party('Pune Mills', '27AAACC4175D1ZY', 7)
  const line = { description: 'Soap', quantity: '1', unitCostPaise: 1000_00, gstRateBps: 1800 }
  // Whoever picks a supplier need not copy the GSTIN.
  const bill = (await buy({ contactId: wrong, vendorGstin: '', lines: [line] })).data
  expect(bill).toMatchObject({ vendorGstin: GSTIN, dueDate: '2027-01-09' })
  const { id } = bill
  // 1,180.00 less 180.00 leaves the round 1,000.00 that has to move to the other supplier.
  await pay(id, 180)
  const correct = (vendorName: string) =>
    send<PurchaseBill>(`PATCH /purchases/bills/${id}`, { vendorName })
  const owed = async () => {
    const { items } = (await send<PayablesBySupplier>('GET /purchases/suppliers/payables')).data
    // A supplier missing from the list would give undefined, so the zeros expected below also say
    // that both are still listed.
    return [wrong, right].map((own) => items.find((row) => row.contactId === own)?.payablePaise)
  }
  // The same firm, written in another way.
  expect((await correct('Gujarat Mills Pvt Ltd')).data.contactId).toBe(wrong)
  // No contact has this longer name, so the bill stays with the supplier it has.
  expect(await owed()).toEqual([1000_00, 0])
  // Space in front and small letters do not matter when the name is looked up. This one does
  // belong to another contact, and the bill moves to it.
  await correct(' pune mills')
  expect(await owed()).toEqual([0, 1000_00])
  // GSTIN, due date and kind of tax follow the new supplier, 10 November plus 7 days being the
  // 17th. The payment has to move as well, or the old supplier would seem to be paid ahead.
  expect(await read(id)).toMatchObject({
    vendorGstin: '27AAACC4175D1ZY',
    dueDate: '2026-11-17',
    taxes: { IGST: 180_00, CGST: 0, SGST: 0 },
    payments: [{ contactId: right }],
  })
})

test('a GSTIN that was forgotten is added later, and the credit is claimed', async () => {
  const { buy, send, shop } = openShop()
  const lines = [{ description: 'Soap', quantity: '1', unitCostPaise: 1000_00, gstRateBps: 1800 }]
  const bill = { vendorGstin: '', billNumber: '7', lines }
  const { id } = (await buy(bill)).data
  const credit = () =>
    balancesAt(shop, '2026-11-30').find(({ account }) => account === 'inputGst')?.paise
  // GST was on the bill, but without the supplier's GSTIN none of it may be claimed.
  expect(credit()).toBe(0)
  const correct = (vendorGstin: string) =>
    send<PurchaseBill>(`PATCH /purchases/bills/${id}`, { vendorGstin })
  expect((await correct('27AAACC4175D1ZY')).data).toMatchObject({
    taxes: { IGST: 180_00, CGST: 0 },
  })
  expect(credit()).toBe(180_00)
  // The first bill belongs to the 27 number by now, so number 7 is free for the 24 one.
  expect((await buy({ ...bill, vendorGstin: GSTIN })).status).toBe(200)
  // That paper is in the books already.
  expect((await correct(GSTIN)).details?.code).toBe('BILL_KNOWN')
})

test('the log says why TDS was cut against the usual rule', async () => {
  const { buy, pay, send } = openShop()
  const lines = [
    { description: 'Painting', quantity: '1', unitCostPaise: 50_000_00, gstRateBps: 0 },
  ]
  const { id } = (await buy({ lines })).data
  const tds = { tdsPaise: 1000_00, tdsSection: '194C', tdsOverrideCode: 'TDS_BASE_WHOLE' }
  // A reason of two letters does not do. The request is refused with 422, and the same payment is
  // sent again with a full sentence.
  expect((await pay(id, 50_000, { ...tds, tdsOverrideReason: 'So' })).status).toBe(422)
  const tdsOverrideReason = 'The painter billed in one sum'
  await pay(id, 50_000, { ...tds, tdsOverrideReason })
  const { data } = await send<{ type: string; reason?: string }[]>('GET /businesses/team-activity')
  // The newest entry of the log comes first, and it carries the reason that was given for the
  // payment.
  expect(data[0]).toMatchObject({ type: 'PURCHASE_PAYMENT_RECORDED', reason: tdsOverrideReason })
})

test('a service from abroad bears IGST alone, whoever pays it', async () => {
  const { buy } = openShop()
  const line = { description: 'Hosting', quantity: '1', unitCostPaise: 1000_00, gstRateBps: 1800 }
  const abroad = { vendorName: 'Cloud Inc', vendorGstin: '', reverseCharge: true as const }
  const taxesOn = async (rcmCategory: string) =>
    (await buy({ ...abroad, rcmCategory, lines: [line] })).data
  // Both bills come from a supplier without a GSTIN, so the state cannot tell them apart. The
  // category decides: 18% on 1,000.00 is all IGST, or 90.00 each of CGST and SGST.
  expect(await taxesOn('IMPORT_SERVICE')).toMatchObject({ taxes: { IGST: 180_00, CGST: 0 } })
  expect(await taxesOn('LEGAL')).toMatchObject({ taxes: { IGST: 0, CGST: 90_00, SGST: 90_00 } })
})

// The drawer starts with 3,000.00 and the bill costs 2,400.00. The money is missing from the
// drawer in all cases but one: a payment dated yesterday cannot have come out of a drawer that was
// opened today.
test.each([
  ['today', '2026-11-13', 3000],
  ['today', undefined, 600],
  ['yesterday', '2026-11-13', 600],
  ['yesterday', undefined, 600],
] as const)(
  'a drawer that was opened %s has paid for yesterday’s bill, or not (paid on: %s)',
  async (opened, paidOn, rupees) => {
    const { phone, clock, buy } = openShop()
    const now = clock.now
    // The shop's now is 11:30 in India, and 16 hours earlier it was 19:30 on the 13th, so the
    // drawer was already open on the day of the bill.
    if (opened === 'yesterday') clock.now -= 16 * 3_600_000
    const till = phone('phone-1')
    const drawer = { stationName: 'M1', openingFloatPaise: 3000_00 }
    await till('POST /pos-counter-sessions', drawer)
    // Back to today and a minute on, so that the bill is entered after the drawer was opened in
    // both cases.
    clock.now = now + 60_000
    const lines = [{ description: 'Soap', quantity: '1', unitCostPaise: 2400_00, gstRateBps: 0 }]
    const paid = { paidPaise: 2400_00, ...(paidOn && { paidOn }) }
    const { data } = await buy({ billDate: '2026-11-13', lines, ...paid })
    // Without a day the payment counts as made today, even though the bill is dated yesterday.
    expect(data.payments[0]?.paidAt.slice(0, 10)).toBe(paidOn ?? '2026-11-14')
    const { data: drawers } = await till('GET /pos-counter-sessions')
    expect(drawers).toMatchObject([{ expectedCashPaise: rupees * 100 }])
  },
)

test('a delivery is taken in once, paid in parts, and taken back whole', async () => {
  const { item, buy, pay, read, send, shop, make } = openShop()
  const soap = await item('Soap')
  const phone = await item('Phone', { tracksSerials: true })
  const bill = (
    await buy({
      billNumber: 'GM/77',
      lines: [
        { description: 'Soap', productId: soap, quantity: '3', unit: 'BOX', unitFactor: '24' },
        { description: 'Phone', productId: phone, quantity: '1', freeQuantity: '1' },
      ].map((line) => ({ ...line, unitCostPaise: 450_00, gstRateBps: 1800 })),
    })
  ).data
  const path = `/purchases/bills/${bill.id}`
  // Three boxes and one phone at 450.00 are 1,800.00, with 18% GST 2,124.00. The free phone adds
  // nothing.
  expect(bill.totalPaise).toBe(2_124_00)
  // Entering a bill does not move stock. That happens when the goods are received.
  expect(onHand(shop).size).toBe(0)
  expect((await buy({ billNumber: 'GM/77', lines: [] })).status).toBe(400)
  const twice = { description: 'Soap', quantity: '1', unitCostPaise: 1, gstRateBps: 0 }
  expect((await buy({ billNumber: 'GM/77', lines: [twice] })).status).toBe(409)

  const receive = (serials: string[]) =>
    send(`POST ${path}/receive`, { serials: [{ lineNumber: 2, serials }] })
  // The free phone needs a serial number just like the paid one, so the row asks for two.
  expect((await receive(['A1'])).error).toBe('"Phone" needs 2 serial numbers, each once.')
  expect((await receive(['A1', 'A2'])).status).toBe(200)
  // New serial numbers do not make a second delivery: a bill can be received once.
  expect((await receive(['A3', 'A4'])).status).toBe(409)
  // 3 boxes of 24 are 72 pieces, and the free phone is counted with the other.
  expect([soap, phone].map((id) => onHand(shop).get(id))).toEqual([72_000, 2_000])

  // One paisa more than what is owed is refused, and nothing of it is booked, as the next line
  // shows.
  expect((await pay(bill.id, 2124.01)).error).toBe('Only ₹2,124.00 is owed on this bill.')
  expect((await pay(bill.id, 1000)).data.bill.payablePaise).toBe(1_124_00)
  const cash = await pay(bill.id, 1000, { mode: 'CASH', tdsPaise: 100_00 })
  // The TDS is a part of the 1,000.00 and not added to it: 1,124.00 less 1,000.00 leaves 124.00.
  expect(cash.data).toMatchObject({ cashWarning: null, bill: { payablePaise: 124_00 } })
  const [last] = (await read(bill.id)).payments
  await send(`POST /purchases/payments/${last?.id}/void`, { reason: 'Entered by mistake' })
  // The void brings back the full 1,000.00 of one payment.
  expect((await read(bill.id)).payablePaise).toBe(1_124_00)

  // A phone of it was sold, so the bill stays; once it is back, the goods can go.
  const contactId = (await make('/contacts', { displayName: 'Asha' })).id
  const sold = { productId: phone, quantity: '1', serialNumbers: ['A1'], unitPricePaise: 900_00 }
  const invoice = (
    await make('/invoices', { contactId, invoiceDate: '2026-11-14T06:00:00Z', lines: [sold] })
  ).id
  await send(`POST /invoices/${invoice}/issue`, {})
  const refused = await send(`DELETE ${path}`)
  expect(refused).toMatchObject({ status: 409, details: { code: 'GOODS_SOLD' } })
  await send(`POST /invoices/${invoice}/cancel`, { reason: 'Changed her mind' })
  expect((await send(`DELETE ${path}`)).error).toBeUndefined()
  // The items keep an entry at zero here. Before the goods came in there was no entry at all.
  expect([...onHand(shop).values()]).toEqual([0, 0])
  // The payment that was still standing goes with the bill, so no money is left assigned to a bill
  // that is gone.
  expect(paidByBill(shop).size).toBe(0)
  const list = await send<{ summary: PurchaseTotals }>('GET /purchases/bills')
  expect(list.data.summary).toMatchObject({ billCount: 0, payablePaise: 0 })
})

test('goods that came after the first count of their shelf are taken in, also on an earlier bill', async () => {
  const { send, buy, item, shop, countShelf } = openShop()
  const soap = await item('Soap')
  await countShelf(soap, '40')
  const goods = { productId: soap, description: 'Soap', quantity: '24', unitCostPaise: 20_00 }
  const receive = async (billNumber: string, isCounted: boolean) => {
    // The paper is dated 10 November and the count 14 November. The server tells of the count in
    // `countedOn`, so that somebody can be asked whether the goods were in it.
    const { data } = await buy({ billNumber, lines: [{ ...goods, gstRateBps: 1800 }] })
    expect(data.countedOn).toBe('2026-11-14')
    await send(`POST /purchases/bills/${data.id}/receive`, { isCounted })
    return onHand(shop).get(soap)
  }
  // The first 24 came after the count and are added to the 40. The second 24 are said to have been
  // on the shelf, so the stock stays at 64.
  expect([await receive('1', false), await receive('2', true)]).toEqual([64_000, 64_000])
})

test('of goods that were counted before their bill, a part that came with a challan is there once', async () => {
  const { make, send, buy, item, shop, clock, countShelf } = openShop()
  const soap = await item('Soap')
  const challan = { challanNumber: 'C-7', supplierName: PAPER.vendorName }
  await make('/restaurant/challans', { ...challan, lines: [{ productId: soap, quantity: '10' }] })
  // The challan has to lie before the count, so that its 10 pieces are among the 24 that were
  // counted.
  clock.now += 60_000
  await countShelf(soap, '24')
  const goods = { productId: soap, description: 'Soap', quantity: '24', unitCostPaise: 20_00 }
  const { data } = await buy({ lines: [{ ...goods, gstRateBps: 1800 }] })
  expect(data.countedItems).toBe('Soap')
  await send(`POST /purchases/bills/${data.id}/receive`, { isCounted: true })
  // Adding the part that the count did not see, or taking off the 10 of the challan, would both be
  // wrong: the shelf held 24, and the bill is for the same 24.
  expect(onHand(shop).get(soap)).toBe(24_000)
})

test('a phone that was bought back is not in stock twice, once its first bill is cancelled', async () => {
  const { buy, item, make, send, shop } = openShop()
  const productId = await item('Phone', { tracksSerials: true })
  const line = { description: 'Phone', productId, quantity: '1', gstRateBps: 0 }
  const serials = [{ lineNumber: 1, serials: ['A1'] }]
  // Enters and receives a purchase of the same phone, and returns the route that takes it back,
  // for use later on.
  const bought = async (billNumber: string) => {
    const { data } = await buy({ billNumber, lines: [{ ...line, unitCostPaise: 500_00 }] })
    await send(`POST /purchases/bills/${data.id}/receive`, { serials })
    return `DELETE /purchases/bills/${data.id}`
  }
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  // Sells and issues, then returns the route for cancelling. The same serial number can be sold
  // again because it was bought again in between.
  const sell = async () => {
    const lines = [{ productId, quantity: '1', serialNumbers: ['A1'], unitPricePaise: 900_00 }]
    const bill = await make('/invoices', { contactId, invoiceDate: '2026-11-14T06:00:00Z', lines })
    await make(`/invoices/${bill.id}/issue`, {})
    return `POST /invoices/${bill.id}/cancel`
  }
  const reason = { reason: 'Wrong name' }
  await bought('1')
  const first = await sell()
  const takeBack = await bought('2')
  const second = await sell()
  // Cancelling the first sale would put A1 on the shelf a second time, since the shop bought that
  // phone back and has it on another bill.
  expect((await send(first, reason)).details).toMatchObject({ code: 'BOUGHT_BACK' })
  expect((await send(second, reason)).status).toBe(200)
  // The second sale is undone, but the second purchase still stands, so the first sale stays
  // locked until that is gone, too.
  expect((await send(first, reason)).details).toMatchObject({ code: 'BOUGHT_BACK' })
  expect((await send(takeBack)).error).toBeUndefined()
  expect((await send(first, reason)).status).toBe(200)
  // Of two purchases and two sales one purchase is left, and so is one phone.
  expect(onHand(shop).get(productId)).toBe(1000)
})

test('a batch on two rows, one of them free, is taken back only while all of it is there', async () => {
  const { buy, item, make, send, shop } = openShop()
  const productId = await item('Syrup', { tracksBatches: true })
  const batch = { batchNo: 'B1', batchExpDate: '2028-01-31' }
  const line = { description: 'Syrup', productId, quantity: '10', gstRateBps: 500, ...batch }
  // Two rows of 10 of the same batch, one at 20.00 and one at no cost, so 20 pieces come in.
  const lines = [20_00, 0].map((unitCostPaise) => ({ ...line, unitCostPaise }))
  const { id } = (await buy({ lines })).data
  await make(`/purchases/bills/${id}/receive`, {})
  const contactId = (await make('/contacts', { displayName: 'Asha' })).id
  const sold = { productId, quantity: '1', unitPricePaise: 30_00, batchNo: 'B1' }
  const bill = { contactId, invoiceDate: '2026-11-14T06:00:00Z', lines: [sold] }
  const sale = (await make('/invoices', bill)).id
  await make(`/invoices/${sale}/issue`, {})
  // The rows must be added up before the check. Taken one by one, 10 and 10 would both fit into
  // the 19 that are left, and the stock would end below zero.
  expect((await send(`DELETE /purchases/bills/${id}`)).error).toBe('Batch B1 has only 19 in stock')
  await make(`/invoices/${sale}/cancel`, { reason: 'Changed her mind' })
  expect((await send(`DELETE /purchases/bills/${id}`)).error).toBeUndefined()
  expect(onHand(shop).get(productId)).toBe(0)
})

test('a bill whose goods had come with a challan is taken back, though some of them are sold', async () => {
  const { buy, item, make, send, shop } = openShop()
  const nails = await item('Nails', { purchasePricePaise: 52_00 })
  const challan = { challanNumber: 'C-7', supplierName: PAPER.vendorName }
  await make('/restaurant/challans', { ...challan, lines: [{ productId: nails, quantity: '40' }] })
  // Receives a bill for the nails whose challan is already in. Pieces that came with the challan
  // are not added again, so just what goes beyond its 40 raises the stock.
  const takeIn = async (quantity: string) => {
    const line = { description: 'Nails', productId: nails, unitCostPaise: 55_00, gstRateBps: 1800 }
    const { id } = (await buy({ lines: [{ ...line, quantity }] })).data
    await make(`/purchases/bills/${id}/receive`, {})
    return id
  }
  const contactId = (await make('/contacts', { displayName: 'Asha' })).id
  const sell = async (quantity: string) => {
    const lines = [{ productId: nails, quantity, unitPricePaise: 85_00 }]
    const bill = { contactId, invoiceDate: '2026-11-14T06:00:00Z', lines }
    await make(`/invoices/${(await make('/invoices', bill)).id}/issue`, {})
  }
  await sell('25')
  const wrong = await takeIn('40')
  expect((await send(`DELETE /purchases/bills/${wrong}`)).error).toBeUndefined()
  // 40 less the 25 sold. The bill had brought nothing of its own, so taking it back takes nothing
  // away.
  expect(onHand(shop).get(nails)).toBe(15_000)

  // The right one brings ten more than the challan: those have to be there.
  const right = await takeIn('50')
  await sell('18')
  // The bill for 50 brought 10 of its own, which made 25, and 18 more were sold. Just 7 are left
  // of the 10 that would have to go.
  expect((await send(`DELETE /purchases/bills/${right}`)).details).toMatchObject({
    code: 'GOODS_SOLD',
  })
})

test('who changed a bill, how and why stands in its history, and the rules of the shop hold for it', async () => {
  const { buy, send, shop, join } = openShop()
  const lines = [{ description: 'Soap', quantity: '1', unitCostPaise: 100_00, gstRateBps: 1800 }]
  const { id } = (await buy({ billNumber: '114', lines })).data
  saveTrustSettings(shop, { requireEditReason: true, requireCancelReason: true })
  // The reason travels in a header, which cannot carry every character, so it is encoded.
  const reason = (text: string) => ({ 'X-Edit-Reason': encodeURIComponent(text) })
  const bill = `/purchases/bills/${id}`
  await send(`POST ${bill}/receive`, {})
  await send(`PATCH ${bill}`, { billNumber: '141' }, reason('Read badly'))
  saveTrustSettings(shop, { requirePinToEdit: true, pinAlsoForOwner: true })
  const asked = await send(`DELETE ${bill}`)
  // Both demands come in one answer, so that PIN and reason can be asked for together.
  expect(asked).toMatchObject({ status: 428, details: { needPin: true, needReason: true } })
  // The rule for reasons is still on, so the next request has to carry one.
  saveTrustSettings(shop, { requirePinToEdit: false })
  await send(`DELETE ${bill}`, undefined, reason('Came twice'))

  const history = `GET /trust/history/purchase_bill/${id}`
  const { data } = await send<{ versions: DocumentVersion[] }>(history)
  // The history has the newest version first and ends with the bill as it was entered. The receipt
  // of the goods lies between them and must not appear.
  expect(data.versions).toMatchObject([
    { action: 'delete', reason: 'Came twice', changes: [{ field: 'status' }] },
    {
      action: 'edit',
      reason: 'Read badly',
      changes: [{ field: 'billNumber', from: '114', to: '141' }],
    },
    { action: 'original' },
  ])
  // Taking its goods in was none of these.
  expect(toldChanges(shop).list()).toMatchObject([
    { did: 'changed purchase bill 114', reason: 'Read badly' },
    { did: 'took back purchase bill 141', reason: 'Came twice' },
  ])
  // A member with the role of staff may not read the history.
  expect((await join(shop, 'staff').send(history)).status).toBe(403)
})

test('an order that comes in two parts knows what is still to come, also when one goes back', async () => {
  const { buy, send, shop } = openShop()
  const line = (description: string, quantity: string) => ({
    description,
    quantity,
    unitCostPaise: 100_00,
  })
  const lines = [line('Kettle', '20'), line('Pan', '6')]
  const order = await send<{ id: string; orderNumber: string }>('POST /purchase-orders', {
    vendorName: 'Gujarat Mills',
    lines,
  })
  const { id } = order.data
  // The number carries the financial year in which the shop's clock stands.
  expect(order.data.orderNumber).toBe('PO/26-27/0001')
  const progress = async () => {
    const { data } = await send<PurchaseOrderProgress>(`GET /purchase-orders/${id}`)
    return [data.status, ...data.lines.map(({ receivedQuantity }) => receivedQuantity)]
  }
  // No row names a product, so bill and order find each other by the description. The small letter
  // and the space at the end must not get in the way.
  const billed = [line('kettle ', '12'), line('Pan', '6')].map((one) => ({ ...one, gstRateBps: 0 }))
  await buy({ purchaseOrderId: id, lines: billed })
  // One row is complete and the other is not, which makes the whole order partly received.
  expect(await progress()).toEqual(['PARTIALLY_RECEIVED', '12', '6'])
  // Goods have come on it, so the order can no longer be cancelled.
  expect((await send(`POST /purchase-orders/${id}/cancel`, { reason: 'Late' })).status).toBe(409)
  await buy({ purchaseOrderId: id, lines: [{ ...line('Kettle', '8'), gstRateBps: 0 }] })
  expect((await progress())[0]).toBe('CLOSED')
  for (const bill of purchaseBills(shop).list()) await send(`DELETE /purchases/bills/${bill.id}`)
  // What has been received is worked out from the bills that still stand, so a closed order opens
  // again once they are gone.
  expect(await progress()).toEqual(['OPEN', '0', '0'])
})

test('of bills that went back whole nothing is left to pay, in the list and in the books', async () => {
  const { shop, buy, item, make, read, send } = openShop()
  // Makes a debit note for one piece and issues it. Until it is issued, it does not lower what is
  // owed.
  const sendBack = async (billId: string, lineId?: string) => {
    const goods = { originalPurchaseBillId: billId, purchaseBillLineId: lineId }
    const note = await make('/debit-notes', { ...goods, quantity: '1', reason: 'Torn' })
    await make(`/debit-notes/${note.id}/issue`, {})
    return note.id
  }
  const productId = await item('Tea')
  const bills: string[] = []
  // The roundings bring the bills to 247.00 and 451.00. One goes down and one up, and the second
  // has two rows, so its 0.44 has to be shared out among two notes without getting lost.
  for (const [costs, roundOffPaise] of [
    [[247_28], -28],
    [[200_00, 250_56], 44],
  ] as const) {
    const lines = costs.map((unitCostPaise) => ({
      description: 'Tea',
      productId,
      quantity: '1',
      unitCostPaise,
      gstRateBps: 0,
    }))
    const { data } = await buy({ lines, roundOffPaise, billNumber: `T${bills.length}` })
    bills.push(data.id)
    await make(`/purchases/bills/${data.id}/receive`, {})
    for (const { id } of data.lines) await sendBack(data.id, id)
  }
  // Asks the bills, the list of suppliers and the books. Books without a payables account count as
  // zero.
  const owed = async () => ({
    bills: await Promise.all(bills.map(async (id) => (await read(id)).payablePaise)),
    list: (await send<PayablesBySupplier>('GET /purchases/suppliers/payables')).data
      .totalPayablePaise,
    books: balancesAt(shop, '2026-11-14').find(({ account }) => account === 'payables')?.paise ?? 0,
  })
  const nothing = { bills: [0, 0], list: 0, books: 0 }
  expect(await owed()).toEqual(nothing)

  // Notes of the version before left the paise behind.
  for (const { id, totalPaise, roundOffPaise = 0 } of supplierReturns(shop).list()) {
    // Gives the notes the totals they would have without the rounding.
    const older = { totalPaise: totalPaise - roundOffPaise, roundOffPaise: 0 }
    supplierReturns(shop).change(id, older)
  }
  // The first bill then has 0.28 too much returned and the second 0.44 too little. The surplus
  // goes against the second bill, so 0.16 is owed, and it is negative in the books.
  expect(await owed()).toEqual({ bills: [0, 16], list: 16, books: -16 })
  takeRoundingBack(shop.db)
  expect(await owed()).toEqual(nothing)
})

test('random days of buying: every bill, supplier and book owes the same', async () => {
  const { buy, pay, send, shop, make, item } = openShop()
  // Numbers from a fixed seed, so the 120 steps are the same in every run and a failure can be
  // repeated. The products stay far below the limit for exact whole numbers.
  let seed = 7
  const roll = (faces: number): number => {
    seed = (seed * 48_271) % 2_147_483_647
    return seed % faces
  }
  const suppliers = await Promise.all(
    [0, 250_00].map(async (openingBalancePaise, at) => {
      // The second supplier starts with 250.00 from before, which belongs to no bill and has to be
      // added by hand below.
      const party = { displayName: `Mill ${at}`, type: 'VENDOR', openingBalancePaise }
      return (await make('/contacts', party)).id
    }),
  )
  const soap = await item('Soap')
  const ids: string[] = []
  for (let step = 0; step < 120; step++) {
    // While there are no bills the id is empty, so some requests name a bill that does not exist.
    // They must leave no trace in the figures.
    const id = ids[roll(Math.max(ids.length, 1))] ?? ''
    // Sends a request twice with the same key. The second must not book anything again, or the
    // sums at the end would be too high.
    const twice = async (route: string, body?: object) => {
      const same = { 'Idempotency-Key': `${step} ${route}` }
      await send(route, body, same)
      return send<{ id: string }>(route, body, same)
    }
    // Bills have two of the seven faces, so there are enough of them for the other steps to work
    // on.
    switch (roll(7)) {
      case 0:
      case 1: {
        const line = { description: 'Soap', productId: soap, quantity: String(1 + roll(9)) }
        const { data } = await twice('POST /purchases/bills', {
          ...PAPER,
          contactId: suppliers[roll(2)],
          lines: [
            { ...line, unitCostPaise: 1 + roll(99_999), gstRateBps: [0, 500, 1800][roll(3)] },
          ],
        })
        ids.push(data.id)
        break
      }
      case 2:
        await twice(`POST /purchases/bills/${id}/receive`, {})
        break
      case 3: {
        const paid = { amountPaise: 1 + roll(200_000), mode: 'UPI' }
        await twice(`POST /purchases/bills/${id}/payments`, paid)
        break
      }
      case 4: {
        const { data } = await send<{ items: { id: string }[] }>('GET /purchases/payments')
        const payment = data.items[roll(Math.max(data.items.length, 1))]
        if (payment) await twice(`POST /purchases/payments/${payment.id}/void`, { reason: 'Wrong' })
        break
      }
      case 5:
        // Deleting is held back to one in three, so that enough bills stay open.
        if (roll(3) === 0) await twice(`DELETE /purchases/bills/${id}`)
        break
      case 6: {
        const purchaseBillLineId = purchaseBills(shop).find(id)?.lines[0]?.id ?? ''
        const { data } = await twice('POST /debit-notes', {
          originalPurchaseBillId: id,
          purchaseBillLineId,
          reason: 'Torn',
          quantity: `${roll(3)}.5`,
        })
        // A note can be refused, for example because its bill was not received or too little is
        // left. Then there is nothing to issue.
        if (data) await twice(`POST /debit-notes/${data.id}/issue`, {})
      }
    }
  }
  expect(await buy({ lines: [] })).toMatchObject({ status: 400 })
  expect(await pay('nothing', 1)).toMatchObject({ status: 404 })

  const open = purchaseBills(shop).list({ where: { status: 'OPEN' } })
  const paid = paidByBill(shop)
  const returned = returnedByBill(shop)
  // What is left of the open bills of one supplier, less payments and returns. It may fall below
  // zero when goods went back after they were paid.
  const leftOf = (contactId: string | undefined): number =>
    open
      .filter((bill) => bill.contactId === contactId)
      .reduce(
        (sum, { id, totalPaise }) =>
          sum + totalPaise - (paid.get(id) ?? 0) - (returned.get(id) ?? 0),
        0,
      )
  // Checks the random steps themselves: with too few bills or returns the comparisons below would
  // prove little.
  expect([open.length > 8, returned.size > 2]).toEqual([true, true])
  // What was paid for goods that went back pays his other bills, and nobody else's.
  const left = [leftOf(suppliers[0]), leftOf(suppliers[1]) + 250_00]
  // What a supplier owes the shop does not lower the debt to the other one, so the screens count
  // him as zero. The books keep the sum with its sign.
  const payable = left.reduce((sum, paise) => sum + Math.max(0, paise), 0)
  const inBooks = left.reduce((sum, paise) => sum + paise, 0)
  const aging = (await send<PayablesAging>('GET /billing-reports/payables-aging')).data
  expect(aging.totalPayablePaise).toBe(payable)
  const { data } = await send<PayablesBySupplier>('GET /purchases/suppliers/payables')
  const sumOf = (rows: readonly SupplierPayable[], of: 'payablePaise' | 'overduePaise') =>
    rows.reduce((sum, row) => sum + row[of], 0)
  expect([data.totalPayablePaise, sumOf(data.items, 'payablePaise')]).toEqual([payable, payable])
  // Whatever is not current has to be overdue, so the two parts make up the whole.
  expect(sumOf(data.items, 'overduePaise')).toBe(payable - aging.current)
  let [onStatements, onTheirDays] = [0, 0]
  for (const id of suppliers) {
    const statement = await send<SupplierStatement>(`GET /purchases/suppliers/${id}/statement`)
    const { totals, dueCalendar } = statement.data
    onStatements += totals.payablePaise
    // The calendar spreads the debt over days, and no paisa may be lost or counted twice on the
    // way.
    onTheirDays += Object.values(dueCalendar!.buckets).reduce((sum, paise) => sum + paise, 0)
  }
  expect([onStatements, onTheirDays]).toEqual([payable, payable])
  const books = balancesAt(shop, '2026-12-31')
  expect(books.find(({ account }) => account === 'payables')?.paise).toBe(-inBooks)
  expect(books.reduce((sum, { paise }) => sum + paise, 0)).toBe(0)
  const taken = open.filter(({ receivedAt }) => receivedAt).flatMap(({ lines }) => lines)
  const sent = supplierReturns(shop).list({ where: { status: 'ISSUED' } })
  const goods = (lines: readonly { quantity: string }[]) =>
    lines.reduce((sum, { quantity }) => sum + Number(quantity) * 1000, 0)
  // What came in on bills that still stand, less what was sent back with issued notes. Receipts
  // and returns that were asked for twice would show here.
  expect(onHand(shop).get(soap) ?? 0).toBe(goods(taken) - goods(sent))
})

test('a bill that is paid less its cash discount is settled, and the rest is earned', async () => {
  const { make, send, shop } = testShop('pharmacy', '2026-11-14T06:00:00Z')
  const line = { description: 'Tablets', quantity: '1', unitCostPaise: 10_000_00, gstRateBps: 0 }
  const paper = { billDate: '2026-11-14', vendorName: 'Medico', cashDiscountBps: 200 }
  const { id } = await make('/purchases/bills', { ...paper, lines: [line] })
  // 2% of 10,000.00 is 200.00, so a payment of 9,800.00 settles the bill without anybody entering
  // the discount.
  await send(`POST /purchases/bills/${id}/payments`, { amountPaise: 9_800_00, mode: 'BANK' })
  const { data } = await send<PurchaseBill>(`GET /purchases/bills/${id}`)
  expect(data).toMatchObject({ payablePaise: 0, payments: [{ discountPaise: 200_00 }] })
  const paise = (account: string) =>
    balancesAt(shop, '2026-11-14').find((one) => one.account === account)?.paise
  // The debt of 10,000.00 is split into the money that went out and the 200.00 the shop earned.
  expect([paise('money'), paise('otherIncome')]).toEqual([-9_800_00, -200_00])
  expect(paise('payables') ?? 0).toBe(0)
})

// The discount is taken from what is still to be paid and not from the whole bill: 9,450 less
// 3,200 is 6,250, and 2% off that gives 6,125. With nothing ahead, 8,500 comes to 8,330.
test.each([
  [3200, 9450, 0, 6250],
  [3200, 9450, 200, 6125],
  [0, 8500, 200, 8330],
])(
  'with ₹%s ahead, “All of it” of a new bill of ₹%s leaves nothing owed (discount %s)',
  async (ahead, total, cashDiscountBps, rupees) => {
    const { make, send } = testShop('pharmacy', '2026-11-14T06:00:00Z')
    const { id: contactId } = await make('/contacts', { displayName: 'Medico', type: 'VENDOR' })
    const bill = (paise: number, more: object) => {
      const line = { description: 'Tablets', quantity: '1', gstRateBps: 0, unitCostPaise: paise }
      const paper = { billDate: '2026-11-14', vendorName: 'Medico', contactId, lines: [line] }
      return make('/purchases/bills', { ...paper, ...more })
    }
    const totals = async () =>
      (await send<SupplierStatement>(`GET /purchases/suppliers/${contactId}/statement`)).data.totals
    // Its own day to be paid by is later than that of the new one.
    await bill(700_00, { dueDate: '2026-12-24' })
    // 700.00 of this settles the first bill, and the rest is what the supplier then holds ahead.
    const paid = { amountPaise: ahead * 100 + 700_00, mode: 'CASH', isAhead: true }
    await send(`POST /purchases/suppliers/${contactId}/payments`, paid)
    const { owesPaise = 0 } = await totals()
    // The rule of the form is asked first, and its answer is then really paid on the new bill. So
    // the sum on the button and the way the server books it are tested together.
    expect(paysNewBill(total * 100, owesPaise, cashDiscountBps)).toBe(rupees * 100)
    await bill(total * 100, { cashDiscountBps, paidPaise: rupees * 100 })
    expect(await totals()).toMatchObject({ payablePaise: 0, owesPaise: 0 })
  },
)

test('goods that come after their bill are no loss of the month before, and what they cost stays', async () => {
  const { item, buy, clock, join, shop } = openShop()
  const hinge = await item('Hinge')
  const productId = await item('Phone', { tracksSerials: true })
  const line = { description: 'Hinge', productId: hinge, quantity: '200', gstRateBps: 1800 }
  const lines = [{ ...line, unitCostPaise: 20_00 }]
  // 200 hinges at 20.00 are 4,000.00, and the GST on them is 720.00. That sum comes back in the
  // figures below.
  const october = (await buy({ billNumber: 'A', billDate: '2026-10-31', lines })).data
  // Moves the clock and joins the shop anew, so that requests after a jump of months come from a
  // session that is still valid.
  const on = (day: string) => {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    const { send } = join(shop)
    const earned = async (days: string) =>
      (await send<ProfitLoss>(`GET /accounting/reports/profit-loss?${days}`)).data.netProfitPaise
    return { send, earned }
  }
  let { send, earned } = on('2026-11-15')
  // Received two weeks after the date of the bill, in another month.
  await send(`POST /purchases/bills/${october.id}/receive`, {})
  // From now on the tax is a part of the price, also the tax that the shop pays itself.
  await send(`PATCH /businesses/${shop.id}`, { registrationType: 'composition' })
  const own = { billDate: '2026-11-15', vendorName: 'Farmer', reverseCharge: true, lines }
  const { data: untaxed } = await send<PurchaseBill>('POST /purchases/bills', own)
  await send(`POST /purchases/bills/${untaxed.id}/receive`, {})
  // The goods count for October like their bill. Otherwise October would show a cost without stock
  // for it.
  expect(await earned('from=2026-10-01&to=2026-10-31')).toBe(0)
  // Composition takes the GST that could still be claimed.
  expect(await earned('from=2026-11-01&to=2026-11-15')).toBe(-720_00)

  ;({ send } = on('2027-03-31'))
  const phone = { ...line, description: 'Phone', productId, quantity: '1', unitCostPaise: 9_000_00 }
  // Bought on the last day of the financial year and received after it ends, with a phone whose
  // serial number has to remember the right day.
  const paper = { ...PAPER, billNumber: 'C', billDate: '2027-03-31', lines: [...lines, phone] }
  const { data: last } = await send<PurchaseBill>('POST /purchases/bills', paper)
  ;({ send, earned } = on('2027-04-02'))
  await send('POST /financial-year/close', { label: '2026-27' })
  // Noted after the closing, since a closed year must not change any more.
  const before = await earned('from=2026-04-01&to=2027-03-31')
  const serialNumbers = [{ lineNumber: 2, serials: ['A1'] }]
  // The delivery is accepted although the year of its bill is closed, and the result of that year
  // stays as it was.
  await send(`POST /purchases/bills/${last.id}/receive`, { serials: serialNumbers })
  expect(await earned('from=2026-04-01&to=2027-03-31')).toBe(before)
  // Opened again for their sake, the year has its goods.
  const [year] = financialYears(shop).list()
  const reason = { reason: 'The hinges came late' }
  await send(`POST /financial-year/${year?.id}/reopen`, reason)
  // The opened year is back to the loss of 720.00, so the late goods weigh on neither year, as the
  // next line shows for the new one.
  expect(await earned('from=2026-04-01&to=2027-03-31')).toBe(-720_00)
  expect(await earned('from=2027-04-01&to=2027-04-02')).toBe(0)
  // The phone counts as bought on the day of its bill and not on the day it was unpacked.
  expect(serials(shop).first({ serialNo: 'A1' })?.bought).toMatchObject([{ day: '2027-03-31' }])
})

test('goods that were typed as words are taken in once somebody says which item they are', async () => {
  const { send, item, join, shop, read } = openShop()
  const accountant = join(shop, 'accountant')
  const keeper = join(shop, 'staff')
  for (const [member, preset] of [
    [accountant, 'accountant'],
    [keeper, 'stock_keeper'],
  ] as const) {
    // The two members get the rights of the ready-made presets, so the test also shows that an
    // accountant can enter such a bill and a stock keeper can name the item.
    const boxes = ACCESS_PRESETS.find(({ id }) => id === preset)?.boxes ?? []
    chooseAccess(shop, member.id, { boxes })
  }
  const soap = await item('Soap')
  const lines = [
    { description: 'Lamp', quantity: '18', unitCostPaise: 290_00, gstRateBps: 0 },
    { description: 'Soap', quantity: '2', unitCostPaise: 50_00, gstRateBps: 0, productId: soap },
  ]
  const { data: bill } = await accountant.send<PurchaseBill>('POST /purchases/bills', {
    ...PAPER,
    vendorGstin: '',
    lines,
  })
  // Only the soap is tied to a product, so this first delivery brings in the soap and leaves the
  // lamps as mere words.
  await send(`POST /purchases/bills/${bill.id}/receive`, {})
  const lamp = { name: 'Lamp', hsnCode: '9405', defaultGstRateBps: 1800 }
  const made = await keeper.send<{ id: string }>('POST /products', lamp)
  const named = { lineId: bill.lines[0]?.id, productId: made.data.id }
  // Sent anew on every call, since the same request is refused at first, then accepted, then
  // refused again.
  const told = () => keeper.send<PurchaseBill>(`POST /purchases/bills/${bill.id}/item`, named)
  // What went back meanwhile would come into stock, and what is not there cannot go back.
  const goods = { originalPurchaseBillId: bill.id, purchaseBillLineId: named.lineId }
  const back = { ...goods, quantity: '8', reason: 'Torn' }
  const { id: noteId } = (await send<{ id: string }>('POST /debit-notes', back)).data
  await send(`POST /debit-notes/${noteId}/issue`, {})
  expect((await told()).details?.code).toBe('HAS_RETURNS')
  // Once the note is cancelled nothing has gone back any more, and the row can be tied to an item.
  await send(`POST /debit-notes/${noteId}/cancel`, {})
  expect((await told()).data.stage).toBe('READY_TO_RECEIVE')
  // The same return that was possible for mere words is refused now, because the row has an item
  // whose goods are not in stock.
  expect((await send('POST /debit-notes', back)).details?.code).toBe('NOT_TAKEN_IN')
  // The row has its item by now and cannot be given one again.
  expect((await told()).status).toBe(409)
  const takeIn = async () =>
    (await keeper.send(`POST /purchases/bills/${bill.id}/receive`, {})).status
  // A bill that was received before can be received again for the row that was named since, and
  // then no more.
  expect([await takeIn(), await takeIn()]).toEqual([200, 409])

  // The soap came in with the first delivery and must not be doubled by the second.
  expect(onHand(shop)).toEqual(
    new Map([
      [soap, 2000],
      [made.data.id, 18_000],
    ]),
  )
  const days = 'from=2026-11-01&to=2026-11-30'
  const { data } = await send<ProfitLoss>(`GET /accounting/reports/profit-loss?${days}`)
  // Lamps and soap are worth in stock exactly what they cost, so neither the late naming nor the
  // late delivery may show as profit or loss.
  expect(data.netProfitPaise).toBe(0)
  expect(balanceSheet(shop, '2026-11-30').assets.lines).toContainEqual(
    expect.objectContaining({ amountPaise: 5220_00 + 100_00 }),
  )
  expect((await read(bill.id)).lines.map(({ productId }) => productId)).toEqual([
    made.data.id,
    soap,
  ])
})

test('what was owed from before is paid in parts, and each of them counts', async () => {
  const { make, send } = testShop('kirana', '2026-12-22T06:00:00Z')
  const party = { displayName: 'Mill', type: 'VENDOR', stateCode: '24' }
  // The debt is an opening balance without a bill, so the payments go to the supplier and not to a
  // document.
  const { id } = await make('/contacts', { ...party, openingBalancePaise: 1000_00 })
  const pay = (amountPaise: number) =>
    send(`POST /purchases/suppliers/${id}/payments`, { amountPaise, mode: 'CASH' })
  await pay(400_00)
  await pay(350_00)
  const { data } = await send('GET /purchases/suppliers/payables')
  // 1,000.00 less 400.00 and 350.00. If a payment replaced the one before it, 650.00 would be
  // left.
  expect(data).toMatchObject({ totalPayablePaise: 250_00 })
  // The limit is what remains after the earlier parts, not the opening balance.
  expect((await pay(300_00)).error).toBe('Only ₹250.00 is owed from before.')
})

test('an expiry that was typed wrong is put right, though some of it is sold', async () => {
  const { send, make, shop } = testShop('pharmacy', '2026-11-14T06:00:00Z')
  const medicine = {
    unit: 'PCS',
    hsnCode: '3004',
    tracksBatches: true,
    sellingPricePaise: 3_00,
    defaultGstRateBps: 500,
  }
  const productId = (await make('/products', { name: 'Dolo 650', ...medicine })).id
  const contactId = (await make('/contacts', { displayName: 'Kiran' })).id
  // Buys strips of 15 of the same batch number. The stock is kept in tablets, so 30 strips are
  // 450.
  const buy = async (quantity: string, batchExpDate: string) => {
    const line = { productId, description: 'Dolo 650', unitCostPaise: 20_00, gstRateBps: 500 }
    const { data } = await send<PurchaseBill>('POST /purchases/bills', {
      billDate: '2026-11-10',
      vendorName: 'Medico',
      lines: [{ ...line, quantity, unit: 'STRIP', unitFactor: '15', batchNo: 'DL9', batchExpDate }],
    })
    await send(`POST /purchases/bills/${data.id}/receive`, {})
    return data
  }
  const [wrong, right] = ['2029-06-30', '2027-06-30']
  const bill = await buy('30', wrong)
  // A second bill brings the same batch with the same wrong date. It has to be put right along
  // with the first.
  const again = await buy('2', wrong)
  const sell = async (quantity: string) => {
    const lines = [{ productId, quantity }]
    const { id } = await make('/invoices', {
      contactId,
      invoiceDate: '2026-11-14T06:00:00.000Z',
      lines,
    })
    return (await send<Saved<Bill>>(`POST /invoices/${id}/issue`, {})).data
  }
  const sold = await sell('3')
  // One entry for every batch of the item, with the quantity in pieces. The same batch number with
  // two dates gives two entries.
  const batches = async () => {
    const { data } = await send<{ items: Batch[] }>(`GET /inventory/batches?productId=${productId}`)
    return data.items.map(({ expDate, mrpPaise, quantityInStock }) => [
      expDate,
      mrpPaise,
      quantityInStock,
    ])
  }
  // Corrects the first row of a bill, the first bill unless another one is given. Only the fields
  // that are passed are sent.
  const correct = (more: object, of = bill) =>
    send<PurchaseBill>(`POST /purchases/bills/${of.id}/pack`, { lineId: of.lines[0]?.id, ...more })
  const [batch] = (await send<{ items: Batch[] }>(`GET /inventory/batches?productId=${productId}`))
    .data.items
  // A return of 23 pieces is drafted while the batch still has the wrong date, so the draft has to
  // follow when the date is changed.
  const { data: drafts } = await send<{ items: { debitNoteId: string }[] }>(
    'POST /expiry-desk/return-drafts',
    { items: [{ batchId: batch?.batchId, quantity: '23' }] },
  )
  saveTrustSettings(shop, { requireEditReason: true })
  // The correction comes under the rule for reasons like any other edit, and is refused without
  // one.
  expect((await correct({ batchExpDate: right })).status).toBe(428)
  saveTrustSettings(shop, { requireEditReason: false })
  await correct({ batchExpDate: right })
  await correct({ mrpPaise: 34_00 })
  // 450 and 30 tablets less the 3 sold are 477. There is still one batch, not an old and a new
  // one.
  expect(await batches()).toEqual([['2027-06-30', 34_00, '477']])
  const rows = async ({ id }: PurchaseBill) =>
    (await send<PurchaseBill>(`GET /purchases/bills/${id}`)).data.lines
  expect(await rows(bill)).toMatchObject([{ batchExpDate: right, mrpPaise: 34_00 }])
  // The date belongs to the batch and changes on both bills. The price belongs to the row that was
  // corrected, so the other bill stays without one.
  expect(await rows(again)).toMatchObject([{ batchExpDate: right, mrpPaise: null }])

  // What waited to go back is still found.
  const noteId = drafts.items[0]?.debitNoteId
  const { data: note } = await send<PurchaseDebitNote>(`POST /debit-notes/${noteId}/issue`, {})
  expect(docMessage(returnDoc(note))).toContain('\nDolo 650 · Batch DL9 · exp 06/27: 23 pieces')
  // 477 less the 23 sent back, all taken from the batch with its new date.
  expect(await batches()).toEqual([['2027-06-30', 34_00, '454']])

  // The bill keeps what it says, and takes its goods from where it did, though they had expired by then.
  const past = '2026-10-31'
  await correct({ batchExpDate: past })
  // The same batch number with another date comes in as a second entry of 15 pieces, so there is
  // now a choice where goods are taken from.
  const dear = await buy('1', '2028-01-31')
  // The row keeps its id and goes from 3 to 5 pieces. The 2 more come from the batch that the
  // first 3 were taken from, 454 becoming 452, though the other one would keep longer.
  const lines = [{ id: sold.lines[0]?.id, productId, quantity: '5' }]
  await send(`PATCH /invoices/${sold.id}`, { lines })
  expect(await batches()).toEqual([
    [past, 34_00, '452'],
    ['2028-01-31', null, '15'],
  ])
  // Where the right one is there already, the two are one.
  await correct({ batchExpDate: past }, dear)
  // 452 and 15 pieces make 467, and the price of the batch that was there is kept.
  expect(await batches()).toEqual([[past, 34_00, '467']])
})
