/*
 * Holds the rules of the purchase form against the server that books what the form sends. The
 * first two groups take typed text through `priceRow`, `billFigures` and `billBody`, post the
 * result, and compare what the form worked out with what is kept. The other tests make bills
 * directly and ask what the server remembers of them: the terms of a distributor, the pack an item
 * came in, and the prices of a batch. Amounts are typed in rupees and sent in paise, percentages
 * are sent in hundredths of a percent.
 */
import { describe, expect, it } from 'vitest'
import type {
  PurchaseBill,
  PurchaseBillBody,
  PurchaseBillLineBody,
} from '#/documents/purchases/client'
import { billBody } from '#/documents/purchases/new/rules/billBody'
import { billFigures, billProblem } from '#/documents/purchases/new/rules/billFigures'
import { type BillForm, startForm } from '#/documents/purchases/new/rules/billForm'
import { priceRow } from '#/documents/purchases/new/rules/priceRow'
import {
  newRow,
  type PurchaseRow,
  type RowChange,
} from '#/documents/purchases/new/rules/purchaseRow'
import type { Product } from '#/store/records/Product'
import { purchaseBills } from '../../core/purchases/bills'
import { batchesOf } from '../../core/stock/pieces'
import { supplierPayments } from '../../core/purchases/payments'
import { testShop } from '../../demo/testShop'

const billDate = '2026-12-20'
/**
 * One row has a discount in percent, one a discount in rupees and something free, and one a price
 * below a rupee in a pack. The first comes to 762.00 less 55.25, so 706.75, and 742.09 with 5%
 * GST.
 */
const ROWS: RowChange[] = [
  { qty: '24', rate: '31.75', discountPct: '7.25', gstBps: 500 },
  { qty: '3.5', rate: '864.90', discountRs: '40', gstBps: 1800, free: '1' },
  { qty: '7', rate: '0.65', gstBps: 1800, packUnit: 'BOX', pack: '12' },
]
const reverseCharge = { isOn: true, category: 'GTA', priceIncludesGst: false }

// The totals are 4,432.00 and 3,836.55. The 595.45 between them is the GST of rows and freight,
// which the supplier does not charge under reverse charge.
it.each<[string, Partial<BillForm>, number]>([
  ['as the supplier charges it', {}, 443_200],
  ['under reverse charge', { reverseCharge }, 383_655],
])('books a bill %s with the total that the form has shown', async (_, changes, totalPaise) => {
  const form = {
    ...startForm({}),
    vendorName: 'Patel',
    freight: '120',
    tcs: '18',
    roundOff: '0.10',
    ...changes,
  }
  // Rows are priced before the figures are added up, since `billFigures` and `billBody` both work
  // on the priced rows and not on the typed ones.
  const rows = ROWS.map((row) =>
    priceRow(newRow({ item: 'Goods', ...row }), { billDate, knowsTrade: true, countsFree: true }),
  )
  const figures = billFigures(form, rows, {
    billDate,
    knowsTrade: true,
    isPharmacy: false,
    isScrap: false,
    gstSlabsBps: [],
    defaultGstBps: 1800,
  })
  const body = billBody(form, rows, figures, {
    billDate,
    dueDate: '',
    paidOn: null,
    knowsTrade: true,
    trade: 'retail',
    hasLineFields: false,
    hasHeaderFields: false,
  })
  const { data } = await testShop().send<PurchaseBill>('POST /purchases/bills', body)
  // Both sides are held against a written number as well, because form and server could agree on a
  // wrong total.
  expect([figures.totalPaise, data.totalPaise]).toEqual([totalPaise, totalPaise])
})

/**
 * `Required` turns optional fields into demanded ones, so a field that is added to the body stops
 * this test from compiling until it is filled in below.
 */
type Body = Required<PurchaseBillBody>
/** What the form sends of a reverse charge, and of a decision on the credit, which rules it out. */
type OfCharge = 'reverseCharge' | 'rcmCategory' | 'rcmPriceIncludesGst'
type OfCredit = 'itcDecision' | 'itcClause'

describe('everything that is typed on a bill is in the books', () => {
  const charge: Pick<Body, OfCharge> = {
    reverseCharge: true,
    rcmCategory: 'GTA',
    rcmPriceIncludesGst: true,
  }
  const credit: Pick<Body, OfCredit> = { itcDecision: 'BLOCK', itcClause: '17(5)(a)' }

  // The two cases cannot stand on one bill, so the same form is sent twice and only the switch for
  // reverse charge differs.
  it.each([charge, credit])('with %o', async (decided) => {
    const { make, shop, send } = testShop('pharmacy')
    const { id: productId } = await make('/products', { name: 'Syrup', unit: 'BTL' })
    const { id: contactId } = await make('/contacts', { displayName: 'Patel', type: 'VENDOR' })
    const account = { name: 'Current account', type: 'BANK' }
    const { id: payAccount } = await make('/bank-accounts', account)
    // Order, project and account are really made first, so that the ids on the form point to
    // records that exist.
    const { id: orderId } = await make('/purchase-orders', {
      vendorName: 'Patel',
      orderDate: billDate,
      lines: [{ description: 'Syrup', quantity: '9', unitCostPaise: 450_00 }],
    })
    const { id: siteId } = await make('/contract-projects', {
      contactId,
      name: 'New shop',
      contractValuePaise: 1,
      startOn: billDate,
    })
    // Just these four fields are given, hence the cast. If the rules for rows begin to read
    // another field of the product, it has to be added here.
    const product = {
      serverId: productId,
      tracksBatches: true,
      unitRates: [],
      tradeFields: {},
    } as unknown as Product

    // Written out, so that a box which the form gets later has to be thought of here, too.
    const row: Required<Omit<PurchaseRow, 'key'>> = {
      item: 'Syrup 100 ml',
      hsn: '3004',
      qty: '4',
      rate: '450',
      // Answers the form's own question, and is not sent.
      rightRate: '450',
      // For whoever types.
      remarks: ['Smudged'],
      gstBps: 500,
      product,
      batchNo: 'B-7',
      expiry: '03/2028',
      mfg: '2026-04-01',
      serials: [],
      buyUnit: 'BOX',
      packUnit: 'BOX',
      pack: '12',
      discountPct: '2.5',
      discountRs: '10',
      free: '1',
      mrp: '60',
      ptr: '48',
      pts: '44',
      scheme: '10+1',
      tradeFields: { rack: 'A' },
      check: [],
      filled: {},
    }
    // The block of the credit is filled in for both runs. What is expected back differs through
    // `decided` alone.
    const form: BillForm = {
      vendorName: 'Patel Pharma',
      vendorGstin: '24AAACC4175D1Z4',
      supplier: { id: contactId, name: 'Patel Pharma', gstin: '' },
      billNumber: 'PP/7',
      daysBack: 0,
      billDate,
      dueDate: '2027-01-19',
      dueIn: null,
      rows: [newRow(row)],
      paidNow: '500',
      payMode: 'UPI',
      payAccount,
      paidOn: '2026-12-21',
      reverseCharge: { isOn: 'reverseCharge' in decided, category: 'GTA', priceIncludesGst: true },
      tcs: '18',
      itcDecision: 'BLOCK',
      itcClause: '17(5)(a)',
      freight: '120',
      freightBps: 1200,
      roundOff: '-0.10',
      cashDiscount: '2',
      tradeFields: { transport: 'Own van' },
      project: siteId,
      facts: {},
      order: { id: orderId, number: 'PO-1' },
      scan: null,
    }
    // The same row as it has to be sent: 450 becomes 45000 paise, 2.5 percent becomes 250, and the
    // expiry 03/2028 becomes the last day of that month.
    const line: Required<PurchaseBillLineBody> = {
      description: 'Syrup 100 ml',
      hsnCode: '3004',
      quantity: '4',
      unit: 'BOX',
      unitFactor: '12',
      unitCostPaise: 450_00,
      gstRateBps: 500,
      productId,
      batchNo: 'B-7',
      batchExpDate: '2028-03-31',
      discountBps: 250,
      discountPaise: 10_00,
      freeQuantity: '1',
      mrpPaise: 60_00,
      ptrPaise: 48_00,
      ptsPaise: 44_00,
      schemeText: '10+1',
      batchMfgDate: '2026-04-01',
      tradeFields: { rack: 'A' },
    }
    // The fields that depend on the case are left out of this type and come from `decided`. A cash
    // discount of 2 percent is sent as 200, a rounding of -0.10 as -10 paise.
    const typed: Omit<Body, OfCharge | OfCredit> = {
      billDate,
      vendorName: 'Patel Pharma',
      contactId,
      vendorGstin: '24AAACC4175D1Z4',
      billNumber: 'PP/7',
      lines: [line],
      paidPaise: 500_00,
      paymentMode: 'UPI',
      paymentBankAccountId: payAccount,
      paidOn: '2026-12-21',
      dueDate: '2027-01-19',
      purchaseOrderId: orderId,
      contractProjectId: siteId,
      tcsPaise: 18_00,
      freightPaise: 120_00,
      freightGstRateBps: 1200,
      roundOffPaise: -10,
      cashDiscountBps: 200,
      tradeFields: { transport: 'Own van' },
    }

    const rules = { billDate, knowsTrade: true, countsFree: true }
    const rows = form.rows.map((one) => priceRow(one, rules))
    const ofShop = { isPharmacy: true, isScrap: false, gstSlabsBps: [], defaultGstBps: 1800 }
    const figures = billFigures(form, rows, { ...rules, ...ofShop })
    // The form itself must have nothing to object to, otherwise the rest would test a bill that
    // nobody could send.
    expect(billProblem(form, rows, figures, billDate)).toBeNull()
    const asked = { trade: 'pharmacy', hasLineFields: true, hasHeaderFields: true }
    const { dueDate, paidOn } = form
    const body = billBody(form, rows, figures, { ...rules, ...asked, dueDate, paidOn })
    const { data, error } = await send<PurchaseBill>('POST /purchases/bills', body)
    expect(error).toBeUndefined()

    // The record is read instead of the answer, because the question is what was kept. It holds
    // the clause under another name than the body, so it is renamed for the comparison.
    const { itcBlockedClause: itcClause, ...bill } = purchaseBills(shop).get(data.id)
    // What was paid with the bill is a payment of its own, so these four fields are gathered from
    // there.
    const [paid] = supplierPayments(shop).list()
    // `toMatchObject` passes over fields that are not expected, so the value worked out for
    // reverse charge does no harm in the run without it.
    expect({
      ...bill,
      itcClause,
      // Seen in what it makes of the price.
      rcmPriceIncludesGst: bill.lines[0]!.taxablePaise < bill.lines[0]!.totalPaise,
      paidPaise: paid?.amountPaise,
      paymentMode: paid?.mode,
      paymentBankAccountId: paid?.bankAccountId,
      paidOn: paid?.paidAt.slice(0, 10),
    }).toMatchObject({ ...typed, ...decided })
  })
})

it('remembers what a distributor gave on an item the last time', async () => {
  const { make, send } = testShop('pharmacy')
  const { id: productId } = await make('/products', { name: 'Syrup', unit: 'BTL' })
  const { id: contactId } = await make('/contacts', { displayName: 'Patel', type: 'VENDOR' })
  const bill = (day: string, ptrPaise: number) => ({
    billDate: day,
    vendorName: 'Patel',
    contactId,
    cashDiscountBps: 200,
    lines: [
      {
        description: 'Syrup',
        quantity: '10',
        unitCostPaise: 4500,
        gstRateBps: 500,
        productId,
        ptrPaise,
        schemeText: '10+1',
      },
    ],
  })
  // The later paper is entered first. The terms have to follow the date on the bill and not the
  // order of entry, which would give 4100.
  await make('/purchases/bills', bill('2026-12-20', 4800))
  await make('/purchases/bills', bill('2026-11-02', 4100))
  const termsOf = async (supplier: string) =>
    (await send(`GET /pharmacy/distributor-terms?contactId=${supplier}&productId=${productId}`))
      .data
  expect(await termsOf(contactId)).toMatchObject({
    terms: { fromDate: '2026-12-20', schemeText: '10+1', ptrPaise: 4800, cashDiscountBps: 200 },
  })
  // A supplier without bills gets null and no error.
  expect(await termsOf('somebody')).toEqual({ terms: null })
})

it('tells in which pack each item came the last time', async () => {
  const { make, send } = testShop()
  const bill = (billDate: string, productId: string, unit?: string, unitFactor?: string) => {
    const line = { description: 'Goods', quantity: '3', unitCostPaise: 455_00, gstRateBps: 0 }
    const lines = [{ ...line, productId, unit, unitFactor }]
    return make('/purchases/bills', { billDate, vendorName: 'Patel', lines })
  }
  const [elbow, tape] = [
    await make('/products', { name: 'Elbow' }),
    await make('/products', { name: 'Tape' }),
  ]
  // The elbow's box of 50 stands on the newest paper that counts. The bag is older though entered
  // later, and the box of 5 is on a bill that gets deleted.
  await bill('2026-12-20', elbow.id, 'BOX', '50')
  // Copied in later, of an older paper.
  await bill('2026-11-02', elbow.id, 'BAG', '200')
  await bill('2026-11-02', tape.id, 'BOX', '12')
  // The newest bill for the tape names no pack, so the older box of 12 is not offered any more and
  // the tape is missing from the answer.
  await bill('2026-12-20', tape.id)
  const wrong = await bill('2026-12-21', elbow.id, 'BOX', '5')
  await send(`DELETE /purchases/bills/${wrong.id}`, { reason: 'Typed twice' })
  expect((await send('GET /purchases/last-packs')).data).toEqual({
    items: [{ productId: elbow.id, unit: 'BOX', factor: '50' }],
  })
})

it('keeps what a strip may cost when single tablets of its batch come at a price of their own', async () => {
  const { make, shop } = testShop('pharmacy')
  const { id: productId } = await make('/products', { name: 'Cetirizine', unit: 'TAB' })
  // Buys and takes in one more delivery of the same batch, then returns its prices and its pack in
  // thousandths of a piece. The bills need different numbers, as they share supplier and day.
  const take = async (billNumber: string, line: object) => {
    const goods = { description: 'Cetirizine', productId, quantity: '4', gstRateBps: 500 }
    const lines = [{ ...goods, unitCostPaise: 20_00, batchNo: 'C-1', ...line }]
    const bill = await make('/purchases/bills', {
      billDate,
      vendorName: 'Patel',
      billNumber,
      lines,
    })
    await make(`/purchases/bills/${bill.id}/receive`, {})
    const [batch] = batchesOf(shop, productId)
    return [batch?.mrpPaise, batch?.ptrPaise, batch?.packMillis]
  }
  const strip = { unit: 'STRIP', unitFactor: '15' }
  expect(await take('1', { ...strip, mrpPaise: 48_00, ptrPaise: 36_00 })).toEqual([
    48_00, 36_00, 15_000,
  ])
  // Now the prices are for one tablet: 48.00 for a strip of 15 gives 3.20, while 2.50 is taken
  // from this bill. The pack is gone.
  expect(await take('2', { ptrPaise: 2_50 })).toEqual([3_20, 2_50, null])
  // A strip that comes without prices changes nothing.
  expect(await take('3', strip)).toEqual([3_20, 2_50, null])
  // With a strip price on the bill the batch goes back to strips, and the price it had for a
  // tablet is raised to match: 2.50 times 15 is 37.50.
  expect(await take('4', { ...strip, mrpPaise: 51_00 })).toEqual([51_00, 37_50, 15_000])
})
