/*
 * Runs the rules of a purchase bill end to end on plain objects, without a screen, a server or
 * mocks. Rows are priced first, the figures are added up from the priced rows, and the body to
 * send and the first problem come from both. Further tests change a form or its rows by picking,
 * scanning, naming a supplier or starting from a scan or an order, and then look at the row or
 * price it again. The tests share fixed inputs and no changing state, so their order does not
 * matter.
 */
import { expect, it } from 'vitest'
import { packStockQuantity } from '#/billing/packUnits'
import type { Product } from '#/store/records/Product'
import { billBody } from './billBody'
import { billFigures, billProblem } from './billFigures'
import {
  type BillForm,
  doubtsDate,
  nextForm,
  startForm,
  withSupplier,
  withVendorName,
} from './billForm'
import { withItem, withScanned, withVariants } from './pickItem'
import { aboveSellingPrice, priceRow } from './priceRow'
import { newRow, type RowChange } from './purchaseRow'
import { missesSerials, piecesOf, serialLines } from './serialsToTake'

/**
 * One fixed bill date, so that rules which go by the date give the same answer whenever the tests
 * run.
 */
const DAY = '2026-12-20'

/**
 * A product with just the fields these rules read, hence the cast. The server id is the id with
 * "s-" before it, and remembered packs are looked up by that. Whatever is in `more` wins, so a
 * test can take the rate or the server id away.
 */
const item = (id: string, more: object = {}) =>
  ({
    id,
    serverId: `s-${id}`,
    name: id,
    hsnCode: '3401',
    unit: 'PCS',
    unitRates: [],
    gstRateBps: 1800,
    tradeFields: {},
    ...more,
  }) as unknown as Product

/**
 * The name stands before the row's own fields: a row that says nothing of its item passes the name
 * check, and one with an empty item still fails it.
 */
const price = (row: RowChange) =>
  priceRow(newRow({ item: 'Goods', ...row }), { billDate: DAY, knowsTrade: true, countsFree: true })

const rules = {
  billDate: DAY,
  knowsTrade: true,
  isPharmacy: false,
  isScrap: false,
  gstSlabsBps: [],
  defaultGstBps: 1800,
}

/**
 * Takes a form and its rows through the whole chain: price, figures, body, problem. `more` reaches
 * the figures alone; the rows are priced under the same rules every time.
 */
const read = (changes: Partial<BillForm>, rows: readonly RowChange[], more: object = {}) => {
  const form = { ...startForm({}), vendorName: 'Patel', ...changes }
  const priced = rows.map(price)
  const figures = billFigures(form, priced, { ...rules, ...more })
  const body = billBody(form, priced, figures, {
    billDate: DAY,
    dueDate: '',
    paidOn: null,
    knowsTrade: true,
    trade: 'retail',
    hasLineFields: false,
    hasHeaderFields: false,
  })
  return { figures, body, problem: billProblem(form, priced, figures, DAY) }
}

/**
 * In rupees the rows come to 706.75, 2987.15 and 4.55 after their discounts. They mix a
 * percentage, an amount off, a part quantity and a rate below one rupee, so that a slip in
 * rounding shows up in the total.
 */
const PAPER = [
  { qty: '24', rate: '31.75', discountPct: '7.25', gstBps: 500 },
  { qty: '3.5', rate: '864.90', discountRs: '40', gstBps: 1800 },
  { qty: '7', rate: '0.65', gstBps: 1800 },
]
const CHARGES = { freight: '120', tcs: '18', roundOff: '0.10' }

it('adds up a bill as its paper does, with and without reverse charge', () => {
  const paper = read(CHARGES, PAPER)
  // 3818.45 taxable and 595.45 GST make 4413.90; 18 TCS and 0.10 round-off bring it to 4432.00.
  expect([paper.figures.totalPaise, paper.problem]).toEqual([443_200, null])
  // Three rows and the freight, each with its GST.
  expect(paper.figures).toMatchObject({ taxablePaise: 381_845, taxPaise: 59_545 })
  const reverseCharge = { isOn: true, category: 'GTA', priceIncludesGst: false }
  const own = read({ ...CHARGES, reverseCharge, itcDecision: 'BLOCK' }, PAPER)
  // Under reverse charge the supplier is not paid the GST: 4432.00 less 595.45 is 3836.55.
  expect([own.figures.totalPaise, own.problem]).toEqual([383_655, null])
  expect(own.body).toMatchObject({ reverseCharge: true, rcmCategory: 'GTA' })
  // The choice to block the credit was made on the form, yet it is not sent with a reverse charge
  // bill.
  expect(own.body.itcDecision).toBeUndefined()
  // The tax within the price is less than that on top of it, and the supplier gets all of the price.
  const within = { reverseCharge: { ...reverseCharge, priceIncludesGst: true } }
  // 1000 × 18 / 118 is 152.54, where GST on top would have been 180.
  expect(read(within, [{ qty: '1', rate: '1000', gstBps: 1800 }]).figures).toMatchObject({
    taxPaise: 152_54,
    totalPaise: 1000_00,
  })
})

// The first case is the limit itself: paying exactly the total of 4432.00 is allowed, and one
// paisa more is not. The other cases spoil one thing at a time, so the problem that is found can
// only be the one named.
it.each<[string, Partial<BillForm>, readonly RowChange[], string | RegExp | null]>([
  ['all of it is paid', { paidNow: '4432' }, PAPER, null],
  ['a paisa more is paid', { paidNow: '4432.01' }, PAPER, /cannot pay more than the bill/],
  ['a row is empty', {}, [...PAPER, { item: '' }], 'Row 4: Say what was bought.'],
  ['nobody sent it', { vendorName: ' ' }, PAPER, 'Type who sent the goods.'],
  ['a whole rupee is rounded off', { ...CHARGES, roundOff: '1' }, PAPER, /round-off/],
  [
    'reverse charge names nothing',
    { reverseCharge: { isOn: true, category: '', priceIncludesGst: false } },
    PAPER,
    /^Choose what is bought under reverse charge/,
  ],
  [
    'an item has no rate',
    {},
    [{ qty: '1', rate: '10', product: item('tea', { gstRateBps: null }) }],
    /no GST rate/,
  ],
  [
    'an item is new',
    {},
    [{ qty: '1', rate: '10', product: item('tea', { serverId: null }) }],
    /on its way/,
  ],
])('says what is missing when %s', (_, changes, rows, problem) => {
  // The case's changes come after the usual charges and can replace them, as the round-off of 1
  // does.
  const said = read({ ...CHARGES, ...changes }, rows).problem
  if (problem instanceof RegExp) expect(said).toMatch(problem)
  else expect(said).toBe(problem)
})

// Six shirts for 9000 cost 1500 each, which is within the slab up to 2500 and takes 5%. The same
// 9000 for a single shirt is above it and takes 18%.
it('taxes a pack of shirts by what one shirt costs', () => {
  const slabs = [
    { upToPaise: 250_000, rateBps: 500 },
    { upToPaise: null, rateBps: 1800 },
  ]
  const shirt = item('shirt', {
    unitRates: [{ unit: 'PACK', factor: '6' }],
    gstRateSlabs: slabs,
  })
  const rate = (row: RowChange) => price({ product: shirt, qty: '1', rate: '9000', ...row }).gstBps
  expect([rate({ buyUnit: 'PACK' }), rate({})]).toEqual([500, 1800])
})

it('counts boxes as the paper does, and asks how many pieces they hold', () => {
  const soap = item('soap', { unitRates: [{ unit: 'BOX', factor: '10' }] })
  // Gives the factor of the pack, or else the box that the problem points to, so one list can hold
  // both outcomes.
  const read = (row: RowChange) => {
    const { pack, problem } = price({ qty: '3', rate: '600', packUnit: 'box', ...row })
    return pack?.factor ?? problem?.box
  }
  expect([read({}), read({ pack: '24.0' }), read({ pack: '0' })]).toEqual(['pack', '24', 'pack'])
  // The item's own box of 10 fills in for a missing count, but a count typed from the paper goes
  // before it.
  expect([read({ product: soap }), read({ product: soap, pack: '12' })]).toEqual(['10', '12'])
  // Buying in single pieces sets the printed box aside: there is no pack and nothing to ask.
  expect(read({ product: soap, buyUnit: 'PCS' })).toBeUndefined()
})

it('starts in the pack of the last bill, medicine in strips, and doubts a rate above the selling price', () => {
  const packs = new Map([['s-elbow', { unit: 'BOX', factor: '24' }]])
  const bought = (product: Product, row: RowChange = {}) =>
    price(withItem(newRow({ qty: '5', rate: '360', ...row }), product, { discounts: null, packs }))
  // The quantity in the item's own units; a row without a pack counts as it stands.
  const stockOf = ({ pack, row }: ReturnType<typeof price>) =>
    packStockQuantity(row.qty, pack?.factor ?? '1')
  const elbow = item('elbow', { sellingPricePaise: 22_00 })
  const boxes = bought(elbow)
  // 5 boxes of 24 are 120 pieces. At 360 a box one piece costs 15.00, below its selling price of
  // 22.00, so there is no doubt.
  expect([stockOf(boxes), aboveSellingPrice(boxes)]).toEqual(['120', null])
  const rates = [{ unit: 'STRIP', factor: '10' }]
  expect(stockOf(bought(item('pills', { unitRates: rates })))).toBe('50')
  // The next item is not bought in the boxes of the one that was picked by mistake.
  expect(stockOf(price(withItem(boxes.row, item('soap'), { discounts: null, packs })))).toBe('5')

  const singles = { buyUnit: 'PCS' }
  const pieces = price({ ...boxes.row, ...singles })
  // Without the box, 360 is the cost of one piece and far above 22.
  expect(aboveSellingPrice(pieces)).toEqual({ costPaise: 360_00, pricePaise: 22_00 })
  // Somebody has confirmed this rate. The confirmation holds for that very text, so the doubt is
  // back once the rate is 361.
  expect(aboveSellingPrice(price({ ...pieces.row, rightRate: '360' }))).toBeNull()
  expect(aboveSellingPrice(price({ ...pieces.row, rate: '361', rightRate: '360' }))).not.toBeNull()
})

it('owes no GST to a trader without a GSTIN, unless a rate is chosen', () => {
  const rules = { billDate: DAY, knowsTrade: true, countsFree: true, isUntaxed: true }
  const row = newRow({ item: 'Dal', product: item('dal'), qty: '25', rate: '32' })
  const totals = [row, { ...row, gstBps: 500 }].map((one) => {
    const { taxablePaise = 0, taxPaise = 0 } = priceRow(one, rules).amounts ?? {}
    return taxablePaise + taxPaise
  })
  // 25 × 32 is 800. The item's own 18% is passed over, while a chosen 5% adds 40.
  expect(totals).toEqual([800_00, 840_00])
})

it('starts scrap from a seller without a GSTIN under reverse charge, until somebody decides', () => {
  const scrap = [{ qty: '10', rate: '30', hsn: '7204' }]
  const chargeOf = (changes: Partial<BillForm>) =>
    read(changes, scrap, { isScrap: true }).figures.reverseCharge
  // Nobody has decided here, so the scrap code and the missing GSTIN settle it. A GSTIN turns it
  // off, and so does an explicit choice on the form.
  expect(chargeOf({})).toMatchObject({ isOn: true, category: 'METAL_SCRAP' })
  expect(chargeOf({ vendorGstin: '24AAAAA0000A1Z5' }).isOn).toBe(false)
  const off = { isOn: false, category: '', priceIncludesGst: false }
  expect(chargeOf({ reverseCharge: off }).isOn).toBe(false)
  // A row that names no item begins without GST.
  const problemOf = (gstBps?: number) =>
    read({}, [{ ...scrap[0], ...(gstBps && { gstBps }) }], { isScrap: true }).problem
  expect([problemOf(), problemOf(1800)]).toEqual([expect.stringMatching(/GST rate/), null])
})

it('takes in what a supplier’s scheme gives, whatever the shop’s own bills say', () => {
  const rules = { billDate: DAY, knowsTrade: true, countsFree: false }
  const product = item('paracetamol')
  const row = newRow({
    item: 'Paracetamol',
    product,
    qty: '30',
    rate: '20',
    gstBps: 500,
    scheme: '10+1',
  })
  // For 30 bought, 10+1 gives 3 free, so 33 pieces come in; for 20 it gives 2. The shop's own
  // setting for free pieces is off and makes no difference to this.
  expect([piecesOf(priceRow(row, rules)), priceRow({ ...row, qty: '20' }, rules).free]).toEqual([
    33,
    '2',
  ])
  // Typed beside the scheme, the pieces on the paper count.
  expect(priceRow({ ...row, free: '4' }, { ...rules, countsFree: true }).free).toBe('4')
})

it('asks a number for every piece that comes in, the free ones too', () => {
  const phone = item('phone', { tracksSerials: true, unitRates: [{ unit: 'BOX', factor: '12' }] })
  const rows = [
    price({ qty: '3', rate: '10' }),
    price({ product: phone, qty: '5', free: '1', rate: '9000', serials: ['A', 'B'] }),
  ]
  // The first row has no product that tracks serials and is passed over. The second needs 6
  // numbers, 5 bought and 1 free, and has 2.
  expect(missesSerials(rows)).toBe(rows[1])
  expect(rows[1] && piecesOf(rows[1])).toBe(6)
  expect(piecesOf(price({ product: phone, qty: '2', rate: '1', buyUnit: 'BOX' }))).toBe(24)
  // One and a half phones cannot be numbered, so there is no count rather than a rounded one.
  expect(piecesOf(price({ product: phone, qty: '1.5', rate: '1' }))).toBeNull()
  // The line number counts from 1 over all rows, those without serials too. Details go along just
  // for the serial that has some.
  expect(serialLines(rows, { B: { colour: 'red' } })).toEqual([
    { lineNumber: 2, serials: ['A', 'B'], details: [{ serialNo: 'B', colour: 'RED' }] },
  ])
})

it('replaces what an earlier pick filled in, and keeps what was typed', () => {
  const discounts = [{ brandKey: 'exo', brandName: 'Exo', discountBps: 1250 }]
  const brands = { discounts, packs: new Map() }
  const wrong = withItem(newRow({ qty: '3' }), item('tube', { brand: 'Exo' }), brands)
  expect(wrong).toMatchObject({ item: 'tube', hsn: '3401', discountPct: '12.5' })
  // The tyre has no brand, so the discount that came with the tube's brand is emptied and does not
  // carry over. The quantity was not filled in by a pick and stays.
  const right = withItem(wrong, item('tyre', { hsnCode: '4011' }), brands)
  expect(right).toMatchObject({ item: 'tyre', hsn: '4011', discountPct: '', qty: '3' })
  // The name no longer equals what the last pick filled in and counts as typed. The HSN still
  // equals it, so it changes with the item.
  const typed = withItem({ ...right, item: 'Tyre 145/80' }, item('rim'), brands)
  expect(typed).toMatchObject({ item: 'Tyre 145/80', hsn: '3401' })
})

it('counts one scan after the other, each batch on its own row and each piece once', () => {
  // The third code repeats serial S1 and adds nothing. The last has neither batch nor serial, so
  // it joins the first row of the item and makes its quantity 2, without a second serial.
  const pills = item('pills', { tracksBatches: true, tracksSerials: true })
  const codes = [
    '(01)08901234567894(17)280331(10)A1(21)S1',
    '(01)08901234567894(17)290331(10)B1(21)S2',
    '(01)08901234567894(17)280331(10)A1(21)S1',
    '8901234567894',
  ]
  const rows = codes.reduce(
    (all, code) => withScanned(all, { item: pills }, code, { discounts: null, packs: new Map() }),
    [newRow()],
  )
  expect(rows.map(({ qty, batchNo, expiry, serials }) => [qty, batchNo, expiry, serials])).toEqual([
    ['2', 'A1', '03/2028', ['S1']],
    ['1', 'B1', '03/2029', ['S2']],
  ])
})

it('puts sizes and colours in the place of the row that they were chosen for', () => {
  const shirt = item('Shirt · L', { variantSize: 'L', variantColour: 'Blue' })
  const asked = newRow({ item: 'Shi', rate: '450', gstBps: 500 })
  // The words "Shi" had found the shirt; their row has no product and no quantity and is dropped,
  // after handing on its rate and GST.
  expect(withVariants([asked], [{ product: shirt, qty: '4' }], asked.key)).toMatchObject([
    { item: 'Shirt · L · Blue', qty: '4', rate: '450', gstBps: 500 },
  ])
})

it('forgets the picked supplier and the GSTIN that came along when another name is typed', () => {
  const picked = withSupplier(startForm({}), { id: 'p1', displayName: 'Patel', gstin: 'G1' })
  // G1 is the supplier's own GSTIN and goes with him. G2 differs from it, so it was entered for
  // this bill and stays.
  expect(withVendorName(picked, 'Pate')).toMatchObject({ supplier: null, vendorGstin: '' })
  const own = withVendorName({ ...picked, vendorGstin: 'G2' }, 'Shah')
  expect(own).toMatchObject({ supplier: null, vendorGstin: 'G2' })
})

// The two GSTINs on the paper differ in their last character alone, which is the check character.
// The one that passes the check is kept, though the known supplier has another; the one that fails
// gives way to his.
it.each([
  ['of another state', '27AAACC4175D1ZY', '27AAACC4175D1ZY'],
  ['that was read wrong', '27AAACC4175D1ZZ', '24AAACC4175D1Z4'],
])('a GSTIN on the paper %s: the supplier who is found by name', (_, gstin, expected) => {
  const draft = { version: 2 as const, supplier: { name: 'Patel', gstin }, lines: [] }
  const known = { id: 'p1', displayName: 'Patel', gstin: '24AAACC4175D1Z4' }
  expect(withSupplier(startForm({ scan: { draft } }), known, 'name')).toMatchObject({
    supplier: { id: 'p1', foundBy: 'name' },
    vendorGstin: expected,
  })
})

it('marks what a scanned paper did not tell, until somebody has said it', () => {
  const line = { description: 'Soap', hsnCode: '3401', quantity: 2, unitCostPaise: 450_00 }
  const form = startForm({
    scan: {
      draft: {
        version: 2,
        questions: [{ code: 'BILL_DATE' }],
        lines: [1800, 1200].map((gstRateBps) => ({ ...line, gstRateBps })),
      },
    },
  })
  // No form offers 12 %, and the row would count as free of GST.
  expect(form.rows.map(({ gstBps, check }) => [gstBps, check])).toEqual([
    [1800, []],
    [null, ['gstRate']],
  ])
  // The scan asked about the bill date, and the doubt ends as soon as the form has one.
  expect([doubtsDate(form), doubtsDate({ ...form, billDate: DAY })]).toEqual([true, false])
})

it('starts from an order, and the next bill starts empty but for the project', () => {
  const form = startForm({
    fromOrder: {
      purchaseOrderId: 'o1',
      orderNumber: 'PO-7',
      vendorName: 'Patel',
      contactId: 'p1',
      contractProjectId: null,
      lines: [{ description: 'Kettle', quantity: '8', unitCostPaise: 125_050 }],
    },
  })
  const rows = form.rows.map((row) => price(row))
  const figures = billFigures(form, rows, rules)
  const body = billBody(form, rows, figures, {
    billDate: DAY,
    dueDate: '',
    paidOn: null,
    knowsTrade: false,
    trade: null,
    hasLineFields: false,
    hasHeaderFields: false,
  })
  // Compares the whole body, so a field sent by mistake would fail here. The order and its contact
  // go along, and a line that names no product is sent with 0% GST.
  expect(body).toEqual({
    billDate: DAY,
    vendorName: 'Patel',
    contactId: 'p1',
    lines: [{ description: 'Kettle', quantity: '8', unitCostPaise: 125_050, gstRateBps: 0 }],
    purchaseOrderId: 'o1',
    contractProjectId: null,
  })
  const next = nextForm({ ...form, project: 'site', tcs: '18', itcDecision: 'BLOCK' })
  // Only the project was set to survive: the order, supplier, TCS and credit decision are cleared,
  // and one new row is ready.
  expect(next).toMatchObject({ order: null, supplier: null, project: 'site', tcs: '' })
  expect([next.itcDecision, next.rows.length]).toEqual([null, 1])
})
