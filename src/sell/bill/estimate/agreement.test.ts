/*
 * Checks that a bill worked out on the phone comes to the same paise as the server's pricing and
 * the saved record. Seeded random drafts go through `deriveBill`, `previewBody` turns the result
 * into the server's input, and `priceBill` prices that. Where the server has a say, as with
 * coupons and price lists, its answer is put into the shop and the bill is derived a second time.
 * The tests share one server, one database and the buyers and items of `beforeAll`, so what one
 * test adds is still there for the next.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { sellerCopy } from '#/billing/seller'
import { priceBill } from '#server/core/bills/price'
import { billInput } from '#server/core/bills/input'
import { loyaltyOf, saveLoyalty } from '#server/core/prices/loyalty'
import { checkCoupon } from '#server/core/prices/offers'
import { listedPrices, priceLists } from '#server/core/prices/priceLists'
import { testShop } from '#server/demo/testShop'
import type { PricedPreview } from '#/billing/pricedPreview'
import { clearSession, setSession } from '#/net/session'
import { eq } from '#/store/clauses'
import { database, invoiceLines, invoices, products } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import type { Product } from '#/store/records/Product'
import { billToSend } from '#/store/sync/billToSend'
import { itemValues } from '#/store/sync/pulledItem'
import { createLocalInvoice, updateLocalInvoice } from '#/store/writes/bills'
import { addCustomer } from '#/store/writes/parties'
import { type BillDraft, type BillRow, EMPTY_DRAFT } from '../draft/BillDraft'
import { newRow } from '../draft/billRow'
import { loadBill } from '../draft/loadBill'
import { linesToSave } from '../save/linesToSave'
import { deriveBill } from './deriveBill'
import { listPricesFrom } from './listPrices'
import { previewBody } from './previewBody'
import { SELLER, testBillShop } from './testBill'

/** The same numbers in every run. */
function dice(seed: number) {
  let state = seed
  const next = () => {
    // A fixed recurrence, so a failing seed can be run again alone. Seed 1 gives the state
    // 1,103,527,590 and the draw 0.5139, which makes `upTo(5)` 3. Later products can pass 2^53 and
    // lose low digits, but they round the same way in every run.
    state = (state * 1_103_515_245 + 12_345) % 2_147_483_648
    return state / 2_147_483_648
  }
  // `most` itself can come up: `upTo(1)` is 0 or 1, and `upTo(9) === 0` holds about one time in
  // ten. `oneOf` needs a filled list, since an empty one gives undefined behind the cast.
  const upTo = (most: number) => Math.floor(next() * (most + 1))
  return { upTo, oneOf: <T>(list: readonly T[]): T => list[upTo(list.length - 1)] as T }
}

/**
 * Prices are in paise and rates in basis points. Some leave a fraction to round: 5 % of the tea's
 * 23,333 is 1,166.65. Beedi leaves carry cess without GST, and a box of 12 pens costs 11,900
 * rather than 12 × 1,099 = 13,188.
 */
const ITEMS = [
  { name: 'Rice', hsnCode: '1006', defaultGstRateBps: 0, sellingPricePaise: 6_050 },
  { name: 'Tea', hsnCode: '0902', defaultGstRateBps: 500, sellingPricePaise: 23_333 },
  { name: 'Soap', hsnCode: '3401', defaultGstRateBps: 1800, sellingPricePaise: 4_999 },
  {
    name: 'Cola',
    hsnCode: '2202',
    defaultGstRateBps: 2800,
    defaultCessBps: 1200,
    sellingPricePaise: 4_000,
  },
  {
    name: 'Beedi leaves',
    hsnCode: '1404',
    defaultGstRateBps: 0,
    defaultCessBps: 500,
    sellingPricePaise: 7_150,
  },
  { name: 'Saree', hsnCode: '6204', defaultGstRateBps: 500, sellingPricePaise: 251_000 },
  { name: 'National flag', hsnCode: '6307', defaultGstRateBps: 0, sellingPricePaise: 25_000 },
  {
    name: 'Flat',
    hsnCode: '995411',
    gstVariant: 'promoter_other',
    defaultGstRateBps: 750,
    sellingPricePaise: 999_999,
  },
  {
    name: 'Pens',
    hsnCode: '9608',
    defaultGstRateBps: 1800,
    sellingPricePaise: 1_099,
    unitRates: [{ unit: 'BOX', factor: '12', ratePaise: 11_900 }],
  },
]

const TO_ZONE = {
  supplyType: 'SEZ',
  exportType: 'WITH_IGST',
  destinationCountryCode: 'IN',
} as const
/**
 * The first test finds bills with these options by comparing the object itself, so it must be
 * handed on and not copied.
 */
const UNDER_LUT = { ...TO_ZONE, exportType: 'WITHOUT_IGST_LUT' } as const

const server = testShop()
const shop = testBillShop()
const buyers: Customer[] = []
const items: Product[] = []

beforeAll(async () => {
  await database.reset()
  await setSession(`x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'b1' }))}.x`, 'refresh')
  await sellerCopy.take(async () => SELLER)
  for (const stateCode of ['24', '27']) {
    const { id } = await server.make('/contacts', { displayName: `Buyer ${stateCode}`, stateCode })
    const buyer = await addCustomer({
      name: `Buyer ${stateCode}`,
      stateCode,
      billingAddress: { city: 'Anand' },
    })
    // Ties the phone's buyer to the server's contact; the coupon test sends this id as
    // `contactId`.
    await database.write(() => buyer.update({ server_id: id }))
    buyers.push(buyer)
  }
  // Each item is made on the server, read back and stored from that answer, so both sides start
  // alike. Cola then parts: 40 % cess on the server, 12 % on the phone. The figures can agree only
  // if the bill is priced by the phone's rate.
  for (const item of ITEMS) {
    const { id } = await server.make('/products', item)
    const { data } = await server.send<{ id: string }>(`GET /products/${id}`)
    items.push(await database.write(() => products.create(itemValues(data, null, true))))
    // The phone has not heard of it yet.
    if (item.name === 'Cola') await server.send(`PATCH /products/${id}`, { defaultCessBps: 4000 })
  }
})
afterAll(clearSession)

/**
 * Draws are taken in the order the properties are written, so moving or adding one changes the
 * bills that the seeds stand for. A value repeated in a list comes up more often: about half of
 * the lines have no typed price.
 */
function randomBill(seed: number): BillDraft {
  const { upTo, oneOf } = dice(seed)
  const row = (): BillRow => {
    const made = newRow(
      oneOf(items),
      oneOf(['1', '2', '3.5', '0.125', '12', '0.333']),
      upTo(1) === 1,
    )
    // The numbers are text as somebody types them, one with a comma. A unit is drawn for pens
    // alone, the one item here with a second unit.
    return {
      ...made,
      price: oneOf(['', '', '', '1,250.5', '0.99', String(upTo(4000))]),
      pct: oneOf(['', '', '5', '12.5', '100']),
      discount: oneOf(['', '', '', '0.5']),
      free: oneOf(['', '', '1']),
      unit: made.product?.name === 'Pens' ? oneOf([null, 'BOX']) : null,
      tradeFields: upTo(9) === 0 ? { uMarginCostRs: '15.50', uMarginItc: true } : null,
    }
  }
  // One to six lines. One set of charges holds an entry with a blank amount, which both sides have
  // to treat alike.
  return {
    ...EMPTY_DRAFT,
    customer: oneOf(buyers),
    rows: Array.from({ length: 1 + upTo(5) }, row),
    billPct: oneOf(['', '', '3', '10.25']),
    billOff: oneOf(['', '', '7.77']),
    charges: oneOf([
      [],
      [],
      [{ name: 'Freight', amount: '49.99', rate: '18', sac: '996791' }],
      [
        { name: 'Packing', amount: '5', rate: '5', sac: '998540' },
        { name: 'Blank', amount: '', rate: '5', sac: '' },
      ],
    ]),
    reverseCharge: upTo(9) === 0,
    notes: oneOf(['', 'Fragile']),
    options: oneOf([{}, {}, {}, { poNumber: 'PO-7', tcsRateBps: 100 }, TO_ZONE, UNDER_LUT]),
    dueDays: oneOf([null, 15]),
    shipTo: oneOf([
      null,
      {
        name: '',
        line1: '2 Ring Road',
        line2: '',
        city: 'Surat',
        stateCode: '24',
        pincode: '395003',
      },
    ]),
  }
}

const figuresOf = ({ taxPaise, cessPaise, tcsPaise, roundOffPaise, totalPaise }: Invoice) => ({
  taxPaise,
  cessPaise,
  tcsPaise,
  roundOffPaise,
  totalPaise,
})

it('comes to the same figures on the screen, in the database and on the server', async () => {
  for (let seed = 1; seed <= 2000; seed++) {
    const draft = randomBill(seed)
    const bill = deriveBill(draft, shop)
    const { taxPaise, cessPaise, tcsPaise, roundOffPaise, totalPaise } = bill.totals
    const shown = { taxPaise, cessPaise, tcsPaise, roundOffPaise, totalPaise }
    // Agreement alone would not show this: both sides could charge the same wrong tax, so zero is
    // asked for outright.
    if (draft.options === UNDER_LUT) expect([taxPaise, cessPaise]).toEqual([0, 0])

    const { figures } = priceBill(
      server.shop,
      billInput.parse(previewBody(draft, shop, bill, true)),
    )
    expect({
      taxPaise: figures.totalTaxPaise,
      cessPaise: figures.cessPaise,
      tcsPaise: figures.tcsPaise,
      roundOffPaise: figures.roundOffPaise,
      totalPaise: figures.totalPaise,
    }).toEqual(shown)

    // Every fourth seed is also saved, 500 of the 2,000. The buyer is always there; that check
    // only narrows the type.
    if (seed % 4 > 0 || !draft.customer) continue
    const saved = await createLocalInvoice(draft.customer, bill.lines, {
      ...bill.input,
      invoiceDate: shop.now,
    })
    expect(figuresOf(saved)).toEqual(shown)
  }
})

it('takes the same off for a coupon and points as the server does', async () => {
  // 12.5 % up to 90,000 paise, so the cap is reached at a base of 720,000 and larger bills get no
  // more.
  const coupon = { code: 'DIWALI', kind: 'PERCENT', valueBps: 1250, maxDiscountPaise: 900_00 }
  await server.make('/offers/coupons', coupon)
  const loyalty = { ...loyaltyOf(server.shop), enabled: true, earnPoints: 10, redeemValuePaise: 33 }
  saveLoyalty(server.shop, loyalty)
  for (const { serverId } of buyers) {
    const earned = { status: 'ISSUED', contactId: serverId, totalPaise: 10_000_00 }
    server.shop.records<object>('invoice').add({ ...earned, balanceDuePaise: 0 })
  }
  const offers = { schemes: [], coupons: [], loyalty, savedAt: '' }
  for (let seed = 1; seed <= 500; seed++) {
    const typed = randomBill(seed)
    // Every third seed types no points, so the coupon is tried alone too. Seed 500 types 500
    // points, at 33 paise each 16,500 before any limit.
    const draft = { ...typed, coupon: 'DIWALI', points: seed % 3 ? String(seed) : '' }
    // The coupon is reckoned on a base that only a derived bill knows. The first pass, on the
    // plain shop, gives that base; the server checks the code against it, and the second pass
    // prices with the answer.
    const question = {
      code: 'DIWALI',
      basePaise: deriveBill(draft, shop).couponBasePaise,
      contactId: typed.customer?.serverId,
    }
    const offered = { ...shop, offers, coupon: checkCoupon(server.shop, question) }
    const bill = deriveBill(draft, offered)
    const { figures } = priceBill(
      server.shop,
      billInput.parse(previewBody(draft, offered, bill, true)),
    )
    expect(figures.totalPaise).toBe(bill.totals.totalPaise)
  }
})

it('shows, saves and sends the prices that the server gave for a price list', async () => {
  const list = priceLists(server.shop).add({ name: 'Trade', isActive: true, defaultOffBps: 1250 })
  for (const [at, { serverId }] of items.entries()) {
    // Items at odd positions, such as tea and cola, get no entry and are left to the list's 12.5 %
    // off. The others do, rice at 777 and soap at 2,331, with the same price from 1 and from 12
    // pieces.
    if (at % 2) continue
    const price = { priceListId: list.id, productId: serverId, pricePaise: 777 * (at + 1) }
    for (const minQuantity of [1, 12]) listedPrices(server.shop).add({ ...price, minQuantity })
  }
  for (let seed = 1; seed <= 500; seed++) {
    const typed = randomBill(seed)
    const rows = typed.rows.map((row) => ({ ...row, tradeFields: null }))
    const draft = { ...typed, rows, options: { priceListId: list.id } }
    // This pass runs without the list's prices and serves to build the request; the server's
    // answer is then matched to the draft and fed to the second pass.
    const asked = deriveBill(draft, shop)
    const body = previewBody(draft, shop, asked, true)
    const { data } = await server.send<PricedPreview>('POST /invoices/preview', body)
    const listPrices = listPricesFrom(draft, asked, data)
    const bill = deriveBill(draft, { ...shop, listPrices })
    expect(bill.totals.totalPaise).toBe(data.totals.totalPaise)

    if (seed % 4 > 0 || !draft.customer) continue
    const input = { ...bill.input, invoiceDate: shop.now }
    const saved = await createLocalInvoice(draft.customer, linesToSave(bill), input)
    const sent = await billToSend(saved)
    // If `billToSend` gives no body, `false` reaches the parser instead of a bill.
    const { figures } = priceBill(server.shop, billInput.parse('body' in sent && sent.body))
    expect([saved.totalPaise, figures.totalPaise]).toEqual([
      bill.totals.totalPaise,
      bill.totals.totalPaise,
    ])
  }
})

it('learns from a price list what goods without a price of their own cost', async () => {
  const crop = { name: 'Tomato', hsnCode: '0702', defaultGstRateBps: 0, sellingPricePaise: 0 }
  const { id: productId } = await server.make('/products', crop)
  const { data: item } = await server.send<{ id: string }>(`GET /products/${productId}`)
  // Tomato is kept out of `items`, so the random bills of the tests below never draw it.
  const tomato = await database.write(() => products.create(itemValues(item, null, true)))
  const list = priceLists(server.shop).add({ name: 'Hotels', isActive: true, defaultOffBps: 0 })
  const rows = [newRow(tomato, '5', true)]
  const draft = { ...EMPTY_DRAFT, customer: buyers[0]!, rows, options: { priceListId: list.id } }
  const priceNow = async () => {
    const asked = deriveBill(draft, shop)
    const body = previewBody(draft, shop, asked, true)
    const { data } = await server.send<PricedPreview>('POST /invoices/preview', body)
    const listPrices = listPricesFrom(draft, asked, data)
    return deriveBill(draft, { ...shop, listPrices }).views[0]?.pricePaise
  }
  // The item's selling price of 0 counts as no price, and the list has no entry for it yet, hence
  // null and not 0.
  expect(await priceNow()).toBeNull()
  listedPrices(server.shop).add({
    priceListId: list.id,
    productId,
    pricePaise: 1800,
    minQuantity: 1,
  })
  expect(await priceNow()).toBe(1800)
})

const OWN_TO_EACH_WRITE = { id: '', created_at: 0, updated_at: 0 }

async function columnsOf(bill: Invoice) {
  const lines = await invoiceLines.query(eq('invoice_id', bill.id)).fetch()
  const { bill_options, ...header } = bill.raw
  // The options name the lines by ids that every write makes anew.
  const options = lines.reduce(
    (text, { id }, i) => text.replaceAll(id, `line ${i}`),
    bill_options ?? '',
  )
  return {
    header: { ...header, ...OWN_TO_EACH_WRITE, options },
    lines: lines.map(({ raw }) => ({ ...raw, ...OWN_TO_EACH_WRITE })),
  }
}

it('opens a saved bill and saves it unchanged without a column that differs', async () => {
  for (let seed = 5000; seed < 5300; seed++) {
    const draft = randomBill(seed)
    const made = deriveBill(draft, shop)
    if (!draft.customer) continue
    const saved = await createLocalInvoice(draft.customer, made.lines, {
      ...made.input,
      invoiceDate: shop.now,
    })
    // Read before the update, which writes to this same bill.
    const before = await columnsOf(saved)
    const opened = await loadBill(saved)
    // The clock stands 40 days later, so a date taken from `now` instead of from the saved bill
    // would show as a changed column.
    const again = deriveBill(opened, { ...shop, now: shop.now + 40 * 86_400_000 })
    expect(again.totals.totalPaise).toBe(saved.totalPaise)
    await updateLocalInvoice(saved, draft.customer, again.lines, again.input)
    expect(await columnsOf(saved)).toEqual(before)
  }
})

it('keeps the GST rates of a bill’s own day when it is changed after a new rate came in', async () => {
  const [, tea] = items
  const from = new Date(shop.now + 10 * 86_400_000).toISOString().slice(0, 10)
  const change = { from, rateBps: 1800, exempt: false, notification: null }
  // The change stays in the shared database: a test placed after this one would find tea at 18 %
  // from that day on.
  await database.write(() => tea!.update({ gst_rate_changes: JSON.stringify([change]) }))
  const buyer = buyers[0]!
  const draft: BillDraft = { ...EMPTY_DRAFT, customer: buyer, rows: [newRow(tea!, '1', false)] }
  const made = deriveBill(draft, shop)
  const saved = await createLocalInvoice(buyer, made.lines, {
    ...made.input,
    invoiceDate: shop.now,
  })
  const later = { ...shop, now: shop.now + 40 * 86_400_000 }
  const opened = await loadBill(saved)
  // The second line is added after the new rate came in, yet must take the 5 % of the bill's own
  // day, as the loaded line does.
  const more = { ...opened, rows: [...opened.rows, newRow(tea!, '2', false)] }
  const again = deriveBill(more, later)
  await updateLocalInvoice(saved, buyer, again.lines, again.input)
  const lines = await invoiceLines.query(eq('invoice_id', saved.id)).fetch()
  expect(lines.map((line) => line.gstRateBps)).toEqual([500, 500])
  expect((await invoices.find(saved.id)).totalPaise).toBe(again.totals.totalPaise)
  // Shows that the change does count for a bill made later: tax on 23,333 paise goes from about
  // 1,167 to about 4,200. Without this the test would pass even if the new rate were never read.
  expect(deriveBill(draft, later).totals.totalPaise).toBeGreaterThan(made.totals.totalPaise)
})
