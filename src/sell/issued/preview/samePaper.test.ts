/*
 * Runs the phone's code and the server in one process and compares the paper that each makes of
 * the same bill. A stubbed fetch hands every request to the server of the running test, so signing
 * in, pushing and syncing go through the server's own routes. The phone's paper is built from its
 * local database and the server's from its records; both are a LocalBill and can be compared
 * whole. Most tests sell on the phone, look at its paper before the push, push, and look at both
 * again. Others make the bill on the server and let a sync bring it to the phone. Each test must
 * set the shared server before it signs in.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { printed, textsOf } from '#test/receiptPrinter'
import { bills } from '#server/core/bills/bills'
import { cancelBill } from '#server/core/bills/cancel'
import { businessOf, type Business } from '#server/core/business/business'
import { addField } from '#server/core/settings/customFields'
import { boardOn, rates } from '#server/core/jewellery/metalRates'
import { spendCredit } from '#server/core/notes/storeCredit'
import { paperOf } from '#server/core/papers/paperOf'
import { payBill } from '#server/core/payments/payBill'
import { holdCredit } from '#server/core/payments/take'
import type { Trade } from '#server/demo/trades'
import { creditBill } from '#server/demo/testCredit'
import { testShop } from '#server/demo/testShop'
import { chooseAccess } from '#server/frame/access'
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { cachedSeller, refreshSeller } from '#/billing/seller'
import { slipJob } from '#/devices/print/slipJob'
import { clearSession, setSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { wait } from '#/platform/wait'
import { eq } from '#/store/clauses'
import {
  customers,
  customFieldDefs,
  database,
  invoiceLines,
  invoices,
  payments,
  products,
} from '#/store/database'
import { forgetBusiness } from '#/store/sync/business'
import { pushNowAndWait, syncNow } from '#/store/sync/syncNow'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct, type ItemInput } from '#/store/writes/items'
import type { LocalBillInput, LocalLine } from '#/store/writes/localBill'
import { addCustomer, type PartyInput, updateCustomer } from '#/store/writes/parties'
import { recordCashPayment } from '#/store/writes/payments'
import { tradeView } from '#/trade/rules/tradeView'
import { localInvoiceHtml } from '../render/localInvoiceHtml'
import { localInvoicePdf } from '../render/localInvoicePdf'
import { localSlipDocument, localSlipExtras } from '../render/localSlipDocument'
import { isCreditSpent } from '../render/paidSource'
import { oldBalanceText, stillToPay } from '../render/standingRows'
import { totalRows } from '../render/totalRows'
import { readStanding } from '../readStanding'
import type { LocalBill } from '../types'
import { paymentsOfInvoice } from '../useInvoicePayments'
import { localBillOf } from './localBillOf'

/**
 * Replaced by each test, and by each round of a test that loops over sales. The fetch stub reads
 * it at the moment of a request, so a new shop is reached without stubbing again.
 */
let server: ReturnType<typeof testShop>

/**
 * Makes this process a fresh phone. The local database is emptied first, so whatever was not
 * pushed is lost, and what a second sign-in shows can only have come from the server. The seller
 * is refreshed last, under the new session, because phonePaper reads it from the cache.
 */
async function signIn(device: string, member = server.owner): Promise<void> {
  await database.reset()
  forgetBusiness()
  const session = member.signIn(device)
  await setSession(session.accessToken, session.refreshToken)
  await refreshSeller()
}

beforeEach(() => {
  // Only the path and the query are passed on; the host is dropped, so nothing leaves the process.
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    const { pathname, search } = new URL(url)
    return server.app.request(pathname + search, init)
  })
  // Set before each test because one of them switches the network off halfway.
  setNetworkState({ connected: true, reachable: true })
})
afterEach(async () => {
  vi.unstubAllGlobals()
  await clearSession()
})

/** The newest bill on this phone, as the phone puts it on paper. */
async function phonePaper(): Promise<LocalBill> {
  // Sorted by the bill's own date, newest first. Bills of an equal date would leave the choice to
  // the order of the query, so a test with such bills must pick them itself.
  const invoice = (await invoices.query().fetch()).sort((a, b) => b.invoiceDate - a.invoiceDate)[0]
  if (!invoice) throw new Error('no bill')
  // The trade and the metal board are taken straight from the server's shop, not from the phone's
  // database. A difference in how these two are synced would therefore not show here.
  const { industryType, tradeSections } = businessOf(server.shop)
  return localBillOf({
    invoice,
    lines: await invoiceLines.query(eq('invoice_id', invoice.id)).fetch(),
    payments: await paymentsOfInvoice(invoice.id, invoice.serverId).fetch(),
    customer: await customers.find(invoice.customerId),
    seller: await cachedSeller(),
    trade: tradeView(industryType, tradeSections, {}),
    mechanic: null,
    board: boardOn(server.shop, indiaDay()),
    boxes: await customFieldDefs.query().fetch(),
    itemBoxes: new Map(
      (await products.query().fetch()).map(({ id, customFields }) => [id, customFields]),
    ),
  })
}

/**
 * Takes the first bill of the list, so it suits a shop that holds one bill only. Tests with more
 * bills call paperOf with the bill they mean. The furniture is taken off because the phone's paper
 * is compared without it.
 */
function serverPaper(): LocalBill {
  const [bill] = bills(server.shop).list()
  if (!bill) throw new Error('the bill never reached the server')
  const { furniture: _, ...paper } = paperOf(server.shop, bill)
  return paper
}

/**
 * One row of the table below: what differs from a plain sale of one soap. Whatever is left out
 * falls back to the defaults in the test that runs the table.
 */
interface Sale {
  name: string
  trade?: Trade
  /**
   * Written to the server's record before the phone signs in, so that the seller it caches already
   * has it.
   */
  shop?: Partial<Business>
  buyer?: PartyInput
  /** Beside its name and address. */
  says?: [string, string][]
  item?: Partial<ItemInput>
  line?: Partial<LocalLine>
  bill?: LocalBillInput
  /**
   * What the first line must show as its MRP; when left out, the test expects null.
   */
  mrpPaise?: number
}

/**
 * Used twice: as a buyer from another state, and later as the new registration of the shop itself,
 * to see that a bill already made does not follow the move.
 */
const FROM_MUMBAI = { gstin: '27AAPFU0939F1ZV', stateCode: '27' }
const BATCH = { openingQty: '10', batchNo: 'B7', expDate: '2027-03-31' }
const FREIGHT = { name: 'Freight', amountPaise: 5000, gstRateBps: 1800 }
/**
 * Carries a receipt number, which the paper names in the notes of the charge's own line.
 */
const TOLL = { name: 'Toll', amountPaise: 1000, gstRateBps: 0, pureAgent: true, receiptNo: 'R1' }
const UNDER_LUT = { supplyType: 'EXPORT', exportType: 'WITHOUT_IGST_LUT' } as const
const GOLD = { metal: 'GOLD', purity: '22K', netWt: '10', making: '500' }
/**
 * Fits the piece above and its selling price in the table: 10 g at 600,000 paise make 6,000,000,
 * and 500 rupees for making add 50,000, which gives 6,050,000 paise.
 */
const GOLD_RATE = { metal: 'GOLD', purity: '22K', ratePerGramPaise: 600_000 }
const CAR = { vMarginCostRs: '20', vMarginSource: 'PRIVATE', vMarginItc: true }

/**
 * Each row bends one rule that both sides work out for themselves: tax by place, registration,
 * discounts, a trade's own fields, or units. In the last one a piece has an MRP of 40 rupees and a
 * box holds 12, so the box must show 480; its price of 390 lies below that but far above the MRP
 * of a single piece.
 */
const SALES: Sale[] = [
  { name: 'to another state', buyer: FROM_MUMBAI },
  { name: 'handed over here', buyer: FROM_MUMBAI, bill: { placeOfSupply: '24' } },
  { name: 'by a composition dealer', shop: { registrationType: 'composition' } },
  { name: 'without GST', shop: { registrationType: 'unregistered', gstin: null } },
  {
    name: 'under reverse charge',
    bill: { reverseCharge: true },
    buyer: { gstin: '24AAACC4175D1Z4', stateCode: '24' },
  },
  { name: 'to a special economic zone', bill: { options: { supplyType: 'SEZ' } } },
  { name: 'abroad without tax', bill: { options: UNDER_LUT } },
  {
    name: 'with discounts and charges',
    line: { qty: '3', discountBps: 1000, priceIncludesTax: true },
    bill: { options: { billDiscountPaise: 500 }, charges: [FREIGHT, TOLL], terms: 'No returns' },
  },
  {
    name: 'of a used car',
    trade: 'automobile',
    line: { tradeFields: CAR, priceIncludesTax: true },
  },
  {
    name: 'of gold for old gold',
    trade: 'jewellery',
    item: { sellingPricePaise: 6_050_000 },
    buyer: { pan: 'ABCDE1234F', billingAddress: { city: 'Anand' } },
    says: [['PAN', 'ABCDE1234F']],
    line: { tradeFields: GOLD, qty: '4' },
    bill: { options: { tradeFields: { oldWt: '2', oldMetal: 'GOLD', oldPurity: '22K' } } },
  },
  {
    name: 'of a medicine',
    trade: 'pharmacy',
    item: { tracksBatches: true, stock: BATCH },
    buyer: { tradeFields: { drugLicenceNo: 'GJ-20B-7' }, billingAddress: { city: 'Anand' } },
    says: [['D.L. No.', 'GJ-20B-7']],
    bill: { options: { patientName: 'Asha', doctorName: 'Dr Shah' } },
  },
  { name: 'of a numbered piece', item: { tracksSerials: true }, line: { serials: ['356938'] } },
  { name: 'of liquor', trade: 'restaurant', item: { isLiquor: true } },
  {
    name: 'of a box',
    item: { pricing: { mrpPaise: 40_00, unitRates: [{ unit: 'BOX', factor: '12' }] } },
    line: { saleUnit: 'BOX', unitFactor: '12', unitPricePaise: 390_00 },
    // Of the box, as its price is: a piece's would say that it was sold above its MRP.
    mrpPaise: 480_00,
  },
]

/**
 * Every text here is looked up on the finished papers, so each value must be one that is printed
 * as typed, or as a date. The two codes for the kind of supply are left out of that search. The
 * notes have two lines because a paper may break them apart.
 */
const AT_ITS_HEAD = {
  notes: 'Handle with care\nRing twice',
  terms: 'No returns',
  options: {
    poNumber: 'PO-7',
    poDate: '2026-12-01',
    vehicleNumber: 'GJ01AB1234',
    transporterName: 'Shree Roadlines',
    ewayBillNumber: '123456789012',
    dispatchNumber: 'LR-9',
    deliveryDate: '2026-12-24',
    supplyType: 'EXPORT',
    exportType: 'WITH_IGST',
    destinationCountryCode: 'AE',
    shippingBillNumber: 'SB-55',
    shippingBillDate: '2026-12-20',
    portCode: 'INMUN1',
  },
} as const satisfies LocalBillInput

it('says on every paper what was typed for the customer', async () => {
  server = testShop()
  await signIn('phone-1')
  const item = { name: 'Soap', hsnCode: '3401', unit: 'PCS', sellingPricePaise: 3333 }
  const product = await addProduct({ ...item, gstRateBps: 1800 })
  await createLocalInvoice(
    await addCustomer({ name: 'Meena' }),
    [{ product, qty: '1' }],
    AT_ITS_HEAD,
  )
  // Taken before the push, to hold what the phone says while the server has not seen the bill.
  const before = await phonePaper()
  await pushNowAndWait()
  const paper = serverPaper()
  expect(paper.tradePairs).toEqual(before.tradePairs)
  expect(await phonePaper()).toEqual(paper)
  const { notes, terms, options } = AT_ITS_HEAD
  // Codes, not words that a customer would read, so they are not searched for.
  const { supplyType: _supply, exportType: _export, ...texts } = options
  const slip = slipJob(localSlipDocument(paper), 80, { slip: localSlipExtras(paper) })
  // The page and the PDF are searched in their source text. The slip is a stream of printer bytes,
  // so the test printer reads it back into lines first.
  const papers = {
    page: localInvoiceHtml(paper),
    pdf: localInvoicePdf(paper),
    slip: printed(slip, 80).flatMap(textsOf).join('\n'),
  }
  for (const text of [...notes.split('\n'), terms, ...Object.values(texts)]) {
    // Dates are typed year first and printed day first: 2026-12-01 is searched for as 01-12-2026.
    // A text of another shape, such as PO-7, does not match and stays as it is.
    const shown = text.replace(/^(....)-(..)-(..)$/, '$3-$2-$1')
    for (const [name, said] of Object.entries(papers)) expect(said, name).toContain(shown)
  }
})

it('says everywhere where the goods went, and what the shop wants on its bills', async () => {
  server = testShop()
  // Defines a box on the server. This has to come before the sync below, since the phone reads the
  // definitions from its own database when it makes the paper.
  const box = (entity: 'ITEM' | 'PARTY', label: string, printOnBill: boolean) =>
    addField(server.shop, { entity, label, fieldType: 'TEXT', printOnBill }).id
  const [gate, birthday] = [box('PARTY', 'Gate pass', true), box('PARTY', 'Birthday', false)]
  const rack = box('ITEM', 'Rack', true)
  await signIn('phone-1')
  await syncNow()
  const buyer = await addCustomer({
    name: 'Meena',
    billingAddress: { line1: '4 MG Road', city: 'Surat' },
    shippingAddress: { line1: 'Plot 9', city: 'Vapi' },
    customFields: { [gate]: 'GP-7', [birthday]: '4 May' },
  })
  const item = { name: 'Soap', hsnCode: '3401', unit: 'PCS', sellingPricePaise: 3333 }
  const product = await addProduct({ ...item, gstRateBps: 1800, customFields: { [rack]: 'B-3' } })
  const shipTo = { name: 'Site', line1: 'Shed 2', city: 'Pune', state: 'Maharashtra' }
  const toSite = ['Deliver to', 'Site, Shed 2, Pune, Maharashtra']
  const own = ['Deliver to', 'Plot 9, Vapi']
  // Two rounds: an address typed on the bill wins over the customer's own shipping address, and
  // without one the customer's is used.
  for (const [typed, to] of [[{ shipTo }, toSite] as const, [{}, own] as const]) {
    await createLocalInvoice(buyer, [{ product, qty: '1' }], typed)
    const before = await phonePaper()
    // Arrays must match in length here, so the facts are exactly these two. That is what proves
    // that the birthday, whose box is not to be printed, stays off the bill.
    expect(before).toMatchObject({
      buyer: { facts: [to, ['Gate pass', 'GP-7']] },
      lines: [{ notes: ['Rack: B-3'] }],
    })
    await pushNowAndWait()
    const paper = serverPaper()
    expect([paper.buyer, paper.lines]).toEqual([before.buyer, before.lines])
    expect(await phonePaper()).toEqual(paper)
    // Both papers say it.
    const html = localInvoiceHtml(paper)
    const { partyCustomFields } = localSlipDocument(paper)
    for (const pair of [to, ['Gate pass', 'GP-7']]) {
      expect(html).toContain(pair.join(': '))
      expect(partyCustomFields).toContainEqual({ label: pair[0], value: pair[1] })
    }
    // The bill is removed from the phone and then from the server, so that the next round finds
    // one bill on either side.
    await database.write(async () => {
      for (const bill of await invoices.query().fetch()) bill.deletePermanently()
    })
    const [{ id } = { id: '' }] = bills(server.shop).list()
    bills(server.shop).remove(id)
  }
})

it('knows store credit whatever its number looks like, and counts it as no money that came', async () => {
  server = testShop()
  await signIn('phone-1')
  const item = { name: 'Soap', hsnCode: '3401', unit: 'PCS', sellingPricePaise: 3333 }
  const product = await addProduct({ ...item, gstRateBps: 1800 })
  await createLocalInvoice(await addCustomer({ name: 'Meena' }), [{ product, qty: '1' }])
  await pushNowAndWait()
  const [{ id, contactId } = { id: '', contactId: '' }] = bills(server.shop).list()
  // Both credits stem from the same note, but one has a reference and the other has none. The
  // phone must know them as store credit without leaning on the look of that reference.
  const credit = { contactId, amountPaise: 1000, storeCreditOf: 'note-1' }
  holdCredit(server.shop, { ...credit, reference: 'RETURN-0001' })
  holdCredit(server.shop, { ...credit, reference: null })
  spendCredit(server.shop, id)
  await syncNow()
  const paper = serverPaper()
  // The two credits of 1000 come out as one row of 2000, under their own source and not as cash.
  expect(paper.paidBy).toEqual([{ source: 'CREDIT', amountPaise: 2000 }])
  expect(await phonePaper()).toEqual(paper)
  expect((await payments.query().fetch()).map(isCreditSpent)).toEqual([true, true])
})

it.each(SALES)('the paper of a sale $name is the same everywhere', async (sale) => {
  server = testShop(sale.trade)
  server.shop.records<Business>('business').change(server.shop.id, sale.shop ?? {})
  // Added for every sale, whatever its trade. Its day lies long before today, the day for which
  // phonePaper asks the board.
  rates(server.shop).add({ ...GOLD_RATE, kind: 'SELL', rateDay: '2020-01-01' })
  await signIn('phone-1')
  const buyer = await addCustomer({ name: 'Meena', phone: '9825012345', ...sale.buyer })
  const item = { name: 'Soap', hsnCode: '3401', unit: 'PCS', sellingPricePaise: 3333 }
  const product = await addProduct({ ...item, gstRateBps: 1800, ...sale.item })
  const line = { product, qty: '1', ...sale.line }
  // The description is keyed by the product's id, so it can only be added once the product exists.
  // The sale's own options are spread first and kept.
  const options = { ...sale.bill?.options, lineDescriptions: { [product.id]: 'As shown' } }
  const bill = await createLocalInvoice(buyer, [line], { ...sale.bill, options })
  await recordCashPayment(bill, 1000)
  // The number is set aside because the bill gets it from the server. The lines are set aside
  // because their notes may still change; they are compared separately below.
  const { number: _, lines, ...before } = await phonePaper()

  await pushNowAndWait()
  const paper = serverPaper()
  // Everything else the phone said before the push must stand unchanged on the server's paper, so
  // a customer who was given the early one holds the same bill.
  expect(paper).toMatchObject(before)
  // Which batch went out is the server's to say.
  expect(lines.map((line) => ({ ...line, notes: [] }))).toEqual(
    paper.lines.map((line) => ({ ...line, notes: [] })),
  )
  expect(paper.paidBy).toEqual([{ source: 'CASH', amountPaise: 1000 }])
  expect(paper.lines[0]?.mrpPaise).toBe(sale.mrpPaise ?? null)
  expect(paper.buyer.facts).toEqual(expect.arrayContaining(sale.says ?? []))
  expect(await phonePaper()).toEqual(paper)
  // A second phone with an empty database: its paper rests only on what the sync brought.
  await signIn('phone-2')
  await syncNow()
  // Customer and shop are both changed after the sale, the shop even to another state. The paper
  // must still say what held on the day of the sale, so neither side may look up today's names or
  // registration.
  for (const party of await customers.query().fetch()) {
    await updateCustomer(party, { name: 'Meena Stores', gstin: '24AAKFS4821M1ZW' })
  }
  const moved = { ...FROM_MUMBAI, tradeName: 'New name', address: '1 Marine Drive, Mumbai' }
  server.shop.records<Business>('business').change(server.shop.id, moved)
  await refreshSeller()
  expect(await phonePaper()).toEqual(paper)

  const [{ id } = { id: '' }] = bills(server.shop).list()
  cancelBill(server.shop, id, 'Wrong customer')
  await syncNow()
  // Cancelling changes two things only: the mark is set and the cash payment is no longer listed.
  // All else, the number included, stays.
  expect(await phonePaper()).toEqual({ ...paper, paidBy: [], cancelled: true })
  expect(serverPaper()).toEqual(await phonePaper())
})

it('tells two loads on one bill apart, and names the receipt of a fare that was paid ahead', async () => {
  server = testShop('transport')
  const { make } = server
  const freight = { name: 'Freight', sacCode: '996511', defaultGstRateBps: 500 }
  const { id: serviceItemId } = await make('/service-items', freight)
  const { id: contactId } = await make('/contacts', { displayName: 'Ramesh', stateCode: '24' })
  const loads = ['40 bags cement', '12 steel rods']
  // Both lines sell the same service and differ only in their description, which is therefore the
  // one thing that tells the loads apart.
  const { id } = await make('/invoices', {
    contactId,
    lines: loads.map((description) => ({
      serviceItemId,
      quantity: '1',
      unitPricePaise: 900_00,
      description,
    })),
    additionalCharges: [TOLL, { ...TOLL, receiptNo: '' }],
  })
  await make(`/invoices/${id}/issue`, {})
  await signIn('phone-1')
  await syncNow()
  const notes = serverPaper().lines.map((line) => line.notes)
  // Charges follow the goods as lines of their own, so four lists are expected: one for each load,
  // one with the receipt, and an empty one for the toll that has no receipt number.
  expect(notes).toEqual([...loads.map((load) => [load]), ['Receipt no. R1'], []])
  expect((await phonePaper()).lines.map((line) => line.notes)).toEqual(notes)
})

it('asks on the phone’s own paper for what the server asks, without a signal as well', async () => {
  server = testShop()
  const { shop, make, send } = server
  const { id: contactId } = await make('/contacts', { displayName: 'Ramesh', stateCode: '24' })
  const fan = { hsnCode: '8414', defaultGstRateBps: 1800, sellingPricePaise: 500_00 }
  const { id: productId } = await make('/products', { name: 'Fan', ...fan })
  // Makes and issues a bill on the server, dated by the clock of the shop's database. It is read
  // again after issuing, so that the number is on it.
  async function sold(quantity: string, daysAgo: number, dueIn: number) {
    const day = (days: number) => new Date(shop.db.now() + days * 86_400_000).toISOString()
    const dates = { invoiceDate: day(-daysAgo), dueDate: day(dueIn) }
    const lines = [{ productId, quantity }]
    const { id } = await make('/invoices', { contactId, lines, ...dates })
    await make(`/invoices/${id}/issue`, {})
    return bills(shop).get(id)
  }
  // A fan costs 500 rupees and 18% tax, so 590. This older bill of three comes to 1,770 and is the
  // old balance expected below; the next one, of seven, comes to 4,130.
  await sold('3', 9, 30)
  const bill = await sold('7', 0, 0)
  const pay = (amountPaise: number) => make('/payments', { source: 'CASH', amountPaise, contactId })
  const { id: paid } = await pay(1500_00)
  const allocations = [{ invoiceId: bill.id, amountPaise: 1500_00 }]
  await make(`/payments/${paid}/allocate`, { allocations })
  // One seventh of the bill is one fan, so 590 rupees are credited.
  await creditBill(send, bill, 1 / 7)
  // Not allocated to any bill. It still has to lower what this bill asks for, and leave the old
  // balance alone.
  await pay(640_00)

  await signIn('phone-1')
  await syncNow()
  // Switched off only after the sync: from here the standing has to be worked out from what the
  // phone holds.
  setNetworkState({ connected: false, reachable: false })
  const [invoice] = await invoices.query(eq('server_id', bill.id)).fetch()
  const buyer = await customers.find(invoice!.customerId)
  const paper = { ...(await phonePaper()), ...(await readStanding(invoice!, buyer)) }
  // 4,130 less 1,500 allocated, 590 credited and 640 paid without a bill leaves 1,400.
  expect([paper.number, stillToPay(paper), oldBalanceText(paper)]).toEqual([
    bill.invoiceNumber,
    1400_00,
    'Old balance, besides this bill: ₹1,770.00',
  ])
  // Read afresh, because the bill was fetched before the payments and the credit came in.
  const onServer = paperOf(shop, bills(shop).get(bill.id))
  expect([stillToPay(onServer), oldBalanceText(onServer)]).toEqual([
    stillToPay(paper),
    oldBalanceText(paper),
  ])
  // Also on the phone of a salesman who sees only his own, and none of the money that his colleagues took for it.
  setNetworkState({ connected: true, reachable: true })
  const salesman = server.join(shop, 'sales')
  // What he took himself came from somebody else.
  const { id: fatherId } = await make('/contacts', { displayName: 'Mohan' })
  const money = { source: 'CASH', amountPaise: 250_00, contactId: fatherId }
  const { data: his } = await salesman.send<{ id: string }>('POST /payments', money)
  await salesman.send(`POST /payments/${his.id}/allocate`, {
    allocations: [{ invoiceId: bill.id, amountPaise: 250_00 }],
  })
  // From here he is sent only his own records, so the bill is made his on the next line. The first
  // payments were not taken by him, yet they must still count on his phone.
  chooseAccess(shop, salesman.id, { recordScope: 'OWN' })
  bills(shop).change(bill.id, { salespersonUserId: salesman.id })
  await signIn('phone-2', salesman)
  await syncNow()
  const [own] = await invoices.query().fetch()
  const standing = await readStanding(own!, await customers.find(own!.customerId))
  // The 1,400 from before less the 250 that he took from another person for this bill: 1,150.
  expect(stillToPay({ ...(await phonePaper()), ...standing })).toBe(1150_00)
  expect(stillToPay(paperOf(shop, bills(shop).get(bill.id)))).toBe(1150_00)
})

it('names what was handed in once, and asks nobody for it, nor for what a lender pays', async () => {
  const GOLD_IN = { oldWt: '2', oldMetal: 'GOLD', oldPurity: '22K', oldValuePaise: 9500_00 }
  // Keeps only the rows below the one labelled Total, as label and value in one text. Were there
  // no such row, the index would be -1 and every row would be let through.
  const rows = (paper: LocalBill) =>
    totalRows(paper).flatMap(({ label, value }, i, all) =>
      i > all.findIndex((one) => one.label === 'Total') ? `${label} ${value}` : [],
    )
  // In each sale the price is used up exactly. With gold: 24,720 less 9,500 is 15,220 in cash.
  // With a lender: 21,830 less 6,000 leaves 15,830 for him. With both: 1,000 less 200 in cash and
  // 300 for the old item leaves 500.
  const sales = [
    {
      tradeFields: GOLD_IN,
      handedPaise: 9500_00,
      pricePaise: 24_720_00,
      cashPaise: 15_220_00,
      says: ['Paid by Cash 15,220.00', 'Old gold 9,500.00'],
    },
    {
      tradeFields: { emiFinancer: 'Narmada Finance' },
      handedPaise: 0,
      pricePaise: 21_830_00,
      cashPaise: 6000_00,
      says: ['Paid by Cash 6,000.00', 'Not to be paid now 15,830.00'],
    },
    {
      tradeFields: { emiFinancer: 'Narmada Finance', oldItemRs: '300' },
      handedPaise: 300_00,
      pricePaise: 1000_00,
      cashPaise: 200_00,
      says: ['Paid by Cash 200.00', 'Old item 300.00', 'Not to be paid now 500.00'],
    },
  ]
  for (const { tradeFields, handedPaise, pricePaise, cashPaise, says } of sales) {
    // A new shop for each sale, so that the first bill found on either side is the one just made.
    server = testShop()
    await signIn('phone-1')
    const onPhone = async () => {
      const [invoice] = await invoices.query().fetch()
      const buyer = await customers.find(invoice!.customerId)
      return rows({ ...(await phonePaper()), ...(await readStanding(invoice!, buyer)) })
    }
    const item = { name: 'Bangle', hsnCode: '7113', unit: 'PCS', sellingPricePaise: pricePaise }
    // Without tax the price is the total, which keeps the sums above exact.
    const product = await addProduct({ ...item, gstRateBps: 0 })
    const buyer = await addCustomer({ name: 'Meena' })
    const sold = await createLocalInvoice(buyer, [{ product, qty: '1' }], {
      options: { tradeFields },
    })
    await recordCashPayment(sold, cashPaise)
    expect(await onPhone()).toEqual(says)
    await pushNowAndWait()
    expect([await onPhone(), rows(serverPaper())]).toEqual([says, says])
    const [bill] = bills(server.shop).list()
    // Now the server also books the thing handed in as a payment. The rows must stay as they were:
    // it may not be named once from the bill's fields and again from the payment.
    payBill(server.shop, bill!, {
      source: 'OTHER',
      reference: 'Exchange',
      amountPaise: handedPaise,
    })
    await syncNow()
    expect([await onPhone(), rows(serverPaper())]).toEqual([says, says])
  }
})

it('names as an old balance what came before, also of two bills that are typed for one day gone by', async () => {
  server = testShop()
  await signIn('phone-1')
  await syncNow()
  const buyer = await addCustomer({ name: 'Meena' })
  // Noon in India on the day before. Both bills get this same moment, so their date cannot tell
  // which came first.
  const invoiceDate = Date.parse(`${addDays(indiaDay(), -1)}T12:00:00+05:30`)
  const GOLD_IN = { oldWt: '1', oldMetal: 'GOLD', oldPurity: '22K', oldValuePaise: 500_00 }
  for (const [sellingPricePaise, tradeFields] of [
    [1850_00, GOLD_IN],
    [2480_00, {}],
  ] as const) {
    const item = { name: 'Chain', hsnCode: '7113', unit: 'PCS', sellingPricePaise }
    const product = await addProduct({ ...item, gstRateBps: 0 })
    await createLocalInvoice(buyer, [{ product, qty: '1' }], {
      invoiceDate,
      options: { tradeFields },
    })
    // Sets the making of the two bills apart in time, the only order left between them.
    await wait(2)
  }
  const onPhone = async () => {
    // Sorted by total so that the answers have a fixed place: 1,850 first, 2,480 second.
    const sold = (await invoices.query().fetch()).sort((a, b) => a.totalPaise - b.totalPaise)
    const standings = await Promise.all(sold.map((bill) => readStanding(bill, buyer)))
    return standings.map(({ oldBalancePaise }) => oldBalancePaise)
  }
  // The first bill has nothing before it. Of its 1,850 the old gold covers 500, so the second
  // names 1,350 as the old balance.
  expect(await onPhone()).toEqual([0, 1350_00])
  await pushNowAndWait()
  const onServer = bills(server.shop)
    .list()
    .sort((a, b) => a.totalPaise - b.totalPaise)
    .map((bill) => paperOf(server.shop, bill).oldBalancePaise ?? 0)
  // The push must not turn the order round: the phone still gives the same answer, and the server
  // agrees. A server paper without an old balance counts as 0.
  expect([await onPhone(), onServer]).toEqual([
    [0, 1350_00],
    [0, 1350_00],
  ])
})
