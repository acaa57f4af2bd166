import { beforeEach, expect, it } from 'vitest'
import { customers, database } from '#/store/database'
import { BILLING_DEFAULTS } from '#/settings/business/rules/billingPrefs'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { addProduct } from '#/store/writes/items'
import { addCustomer, updateCustomer } from '#/store/writes/parties'
import { tradeView } from '#/trade/rules/tradeView'
import { type BillDraft, EMPTY_DRAFT } from '../draft/BillDraft'
import { newRow } from '../draft/billRow'
import { EMPTY_SHIP_TO } from '../draft/shipTo'
import { typedTerms } from '../draft/typedTerms'
import { termsInWords } from './managerLeave'
import type { BillShop } from '../estimate/BillShop'
import { deriveBill } from '../estimate/deriveBill'
import { scanChange } from '../pickers/scanChange'
import { SELLER, testBillShop } from '../estimate/testBill'

let item: Product
let customer: Customer

beforeEach(async () => {
  await database.reset()
  customer = await addCustomer({ name: 'Meena', creditLimitPaise: 5000 })
  item = await addProduct({
    name: 'Soap',
    hsnCode: '3401',
    unit: 'PCS',
    sellingPricePaise: 10_000,
    gstRateBps: 1800,
  })
})

const problemOf = (draft: Partial<BillDraft>, trade?: string, shop?: Partial<BillShop>) => {
  const row = newRow(item, '1', false)
  const bill = deriveBill(
    { ...EMPTY_DRAFT, customer, rows: [row], ...draft },
    testBillShop(trade, shop),
  )
  // Whatever is said keeps the bill from being saved, and nothing else does here.
  expect(bill.canSave).toBe(bill.problem === null)
  return bill.problem
}
const rowOf = (values: object) => ({ rows: [{ ...newRow(item, '1', false), ...values }] })

it('gives no crop away whose price was never set, unless somebody types that', async () => {
  const crop = { name: 'Tomato', hsnCode: '0702', unit: 'KGS', gstRateBps: 0 }
  const tomato = await addProduct({ ...crop, sellingPricePaise: 1 })
  await database.write(() => tomato.update({ selling_price_paise: 0 }))
  const priced = (price: string) => problemOf({ rows: [{ ...newRow(tomato, '1', false), price }] })
  expect([priced(''), priced('0'), priced('18')]).toEqual(['Type a price for "Tomato"', null, null])
})

it('says the first thing that keeps a bill from being saved', () => {
  const cases: [Partial<BillDraft>, string | null][] = [
    [{}, null],
    [rowOf({ qty: 'x' }), 'Invalid quantity for "Soap"'],
    [rowOf({ price: '12.345' }), 'Type a price for "Soap"'],
    [rowOf({ pct: 'abc' }), 'Check the discount on "Soap"'],
    [rowOf({ discount: '101' }), 'The discount on "Soap" is more than its price.'],
    [{ billPct: '5,5' }, 'Check the discount on the whole bill.'],
    [{ billOff: '100.01' }, 'The discount on the whole bill is more than the bill.'],
    [
      { charges: [{ name: 'Freight', amount: 'x', rate: '18', sac: '' }] },
      'Check the amount of "Freight"',
    ],
    [{ options: { ewayBillNumber: '123' } }, 'E-way bill number is exactly 12 digits.'],
    [{ options: { tradeFields: { nonsense: 'x' } } }, 'Unknown field nonsense'],
  ]
  for (const [draft, problem] of cases) expect(problemOf(draft)).toBe(problem)
})

it('leaves a bill that was put aside with an earlier day to those who may refund', () => {
  const asked = (mayDateBack: boolean) =>
    problemOf({ billDay: '2026-12-20' }, 'kirana', { mayDateBack })
  expect(asked(true)).toBeNull()
  expect(asked(false)).toMatch(/^This bill has an earlier date/)
})

it('asks where the buyer of a large bill lives, unless it is free of GST', async () => {
  const refused = /needs the customer’s address/
  const large = (qty: string, registrationType = 'regular') =>
    problemOf(rowOf({ qty }), 'kirana', {
      seller: { ...SELLER, registrationType },
    })
  // With 18 % GST.
  expect(large('423')).toBeNull()
  expect(large('424')).toMatch(refused)
  expect(large('500', 'unregistered')).toBeNull()
  await updateCustomer(customer, { billingAddress: { line1: 'Station Road', city: 'Anand' } })
  customer = await customers.find(customer.id)
  expect(large('424')).toBeNull()
})

it('asks for that address with goods that bear GST, and not with an evening’s petrol', async () => {
  const goods = (name: string, hsnCode: string, unit: string, rupees: number, gstRateBps: number) =>
    addProduct({ name, hsnCode, unit, sellingPricePaise: rupees * 100, gstRateBps })
  const petrol = await goods('Petrol', '2710', 'LTR', 95.12, 0)
  const diesel = await goods('Diesel', '2710', 'LTR', 90.85, 0)
  const oil = await goods('Oil', '2710', 'PCS', 1180, 1800)
  const car = await goods('Used car', '8703', 'PCS', 60_000, 1800)
  const fuel = [newRow(petrol, '2180.5', false), newRow(diesel, '3064', false)]
  const asks = (draft: Partial<BillDraft>) => /address/.test(problemOf(draft) ?? '')
  const withOil = (cans: string) => asks({ rows: [...fuel, newRow(oil, cans, true)] })
  expect([asks({ rows: fuel }), withOil('42'), withOil('43')]).toEqual([false, false, true])
  // Without a margin it bears no tax, and abroad oil doesn't either.
  const tradeFields = { vMarginCostRs: '60000', vMarginSource: 'PRIVATE', vMarginItc: true }
  const margin = [{ ...newRow(car, '1', false), tradeFields }]
  expect(problemOf({ rows: margin }, 'automobile')).toMatch(/address/)
  const options = {
    supplyType: 'EXPORT',
    exportType: 'WITHOUT_IGST_LUT',
    destinationCountryCode: 'AE',
  } as const
  expect(problemOf({ rows: [newRow(oil, '43', false)], options })).toMatch(/address/)
})

it('tells who supplies chemists that the buyer’s licence would do, and others what a patient needs', async () => {
  const medicine = { hsnCode: '3004', unit: 'STRIP', sellingPricePaise: 10_000, gstRateBps: 500 }
  const drug = await addProduct({ ...medicine, name: 'Azee', drugSchedule: 'H1' })
  const walkIn = await addCustomer({ name: 'Walk-in' })
  const problem = (sections: string[], buyer = customer) =>
    problemOf({ rows: [newRow(drug, '1', false)], customer: buyer }, 'pharmacy', {
      trade: tradeView('pharmacy', sections, {}),
    })
  const forPatients =
    'Schedule H1 / X medicine needs the patient name, doctor name and registration no.'
  expect([problem(['general']), problem(['wholesale'], walkIn), problem(['wholesale'])]).toEqual([
    forPatients,
    forPatients,
    "Add the buyer's drug licence under his address, or the patient and the doctor.",
  ])
  await updateCustomer(customer, { tradeFields: { drugLicenceNo: 'GJ-20B-7' } })
  expect(problem(['wholesale'], await customers.find(customer.id))).toBeNull()
})

it('gives on a case the pieces that fit into none, and lets staff save them', async () => {
  const wafers = await addProduct({
    name: 'Wafers',
    hsnCode: '2106',
    unit: 'PCS',
    sellingPricePaise: 8_50,
    gstRateBps: 500,
    pricing: {
      minSellingPricePaise: 8_00,
      unitRates: [{ unit: 'CASE', factor: '96', ratePaise: 768_00 }],
    },
  })
  await database.write(() => wafers.update({ server_id: 'wafers' }))
  const terms = { kind: 'BUY_X_GET_Y', buyQty: '96', freeQty: '4' } as const
  const scheme = { ...terms, id: 's1', name: '96 + 4', productId: 'wafers', isActive: true }
  const shop: Partial<BillShop> = {
    offers: { schemes: [scheme], coupons: [], loyalty: null, savedAt: '' },
    prefs: { ...BILLING_DEFAULTS, belowMinPriceBlockStaff: true },
    seesCost: false,
    mostOffBps: 0,
  }
  const cases = (qty: string, free = '') => ({
    ...newRow(wafers, qty, false),
    unit: 'CASE',
    free,
  })
  const gift = (qty: string) => ({ ...newRow(wafers, qty, false), pct: '100' })
  const bill = (...rows: BillDraft['rows']) =>
    deriveBill({ ...EMPTY_DRAFT, customer, rows }, testBillShop('kirana', shop))
  const offered = (...rows: BillDraft['rows']) => {
    const { views, problem } = bill(...rows)
    return [views[0]?.offer.toAdd, views[1]?.offer.schemeId, problem === null]
  }
  expect(offered(cases('3'))).toEqual(['12', undefined, true])
  expect(offered(cases('3'), gift('12'))).toEqual(['', 's1', true])
  expect(bill(cases('3'), gift('12')).totals.totalPaise).toBe(2419_00)
  expect(offered(cases('4'), gift('12'))).toEqual(['4', 's1', true])
  expect(offered(cases('3'), gift('13'))).toEqual(['', null, false])
  // Typed under “Free”, they are given already.
  expect(bill(cases('3', '1')).views[0]?.offer.toAdd).toBe('')
  // A piece that is scanned is sold, and not one more of those.
  const scanned = scanChange(
    [gift('12')],
    { item: wafers },
    { includesTax: false, withoutGst: false, day: '2026-12-31' },
  )
  expect(scanned).toMatchObject({ do: 'add', rows: [{ qty: '1', pct: '' }] })
})

it('sells in whole numbers what the shop counts so, and hides no box that is filled in', () => {
  const unit = { id: 'u', name: 'Piece', symbol: 'PCS', precision: 0, isActive: true }
  const half = (units: BillShop['units']) => problemOf(rowOf({ qty: '1.5' }), 'kirana', { units })
  expect(half([])).toBe(null)
  expect(half([unit])).toBe('Soap: PCS is sold in whole numbers only.')
  expect(half([{ ...unit, precision: 1 }])).toBe(null)

  const prefs = {
    ...BILLING_DEFAULTS,
    itemDiscountEnabled: false,
    partyShippingAddressEnabled: false,
  }
  const shown = (draft: Partial<BillDraft>) =>
    deriveBill({ ...EMPTY_DRAFT, ...draft }, testBillShop('manufacturing', { prefs })).sections
  expect(shown({})).toMatchObject({ shipTo: false, lineDiscount: false })
  expect(shown({ shipTo: EMPTY_SHIP_TO }).shipTo).toBe(true)
})

it('gives no more away at a till than its cashier may', async () => {
  const taxed = { hsnCode: '3401', unit: 'PCS', sellingPricePaise: 10_000, gstRateBps: 1800 }
  const usual = await addProduct({ ...taxed, name: 'Tea', pricing: { defaultDiscountBps: 2000 } })
  const cases: [Partial<BillDraft>, boolean][] = [
    [{}, true],
    [{ billPct: '10' }, true],
    [{ billPct: '11' }, false],
    [{ billOff: '20' }, false],
    [rowOf({ pct: '11' }), false],
    [rowOf({ price: '89' }), false],
    [rowOf({ price: '95', pct: '4' }), true],
    [rowOf({ qty: '5', free: '1' }), false],
    // What the customer always pays, and what the owner takes off for everybody.
    [rowOf({ price: '80', remembered: { inclusive: false } }), true],
    [{ rows: [newRow(usual, '1', false)] }, true],
  ]
  for (const [draft, isAllowed] of cases) {
    const problem = problemOf(draft, 'kirana', { mostOffBps: 1000 })
    expect([draft, problem === null]).toEqual([draft, isAllowed])
    expect(problemOf(draft)).toBeNull()
  }
})

it('takes no price but the item’s at a till that asks a manager for another', () => {
  const till = { mayReprice: false }
  const refused = 'A manager’s PIN is needed to change the price of "Soap".'
  expect(problemOf(rowOf({ price: '120' }), 'kirana', till)).toBe(refused)
  expect(problemOf(rowOf({ price: '100' }), 'kirana', till)).toBeNull()
  expect(problemOf(rowOf({ price: '120' }))).toBeNull()
  // The shop's scale has printed it.
  expect(problemOf(rowOf({ price: '120', isSettled: true }), 'kirana', till)).toBeNull()

  // What a manager has let through is this price, and what is added to the bill later needs no manager.
  const [dear, plain] = [...rowOf({ price: '120' }).rows, ...rowOf({}).rows]
  const rows = dear && plain ? [dear, plain] : []
  const termsAllowed = typedTerms({ ...EMPTY_DRAFT, rows: rows.slice(0, 1) })
  expect(problemOf({ rows, termsAllowed }, 'kirana', till)).toBeNull()
  const bill = deriveBill({ ...EMPTY_DRAFT, rows }, testBillShop('kirana', till))
  const facts = { draft: { ...EMPTY_DRAFT, rows }, shop: testBillShop('kirana', till), bill }
  expect(termsInWords(facts)).toBe('Soap: ₹100.00 → ₹120.00')
  const cheaper = rows.map((row) => (row === dear ? { ...row, price: '90' } : row))
  expect(problemOf({ rows: cheaper, termsAllowed }, 'kirana', till)).toBe(refused)

  // Half of one soap is not half of what was added after it.
  const half = { ...EMPTY_DRAFT, rows: rows.slice(1), billPct: '50' }
  const allowed = { billPct: '50', termsAllowed: typedTerms(half) }
  const tenth = { mostOffBps: 1000 }
  expect(problemOf({ ...allowed, rows: half.rows }, 'kirana', tenth)).toBeNull()
  expect(problemOf({ ...allowed, rows: [...half.rows, ...half.rows] }, 'kirana', tenth)).toBe(
    'A manager’s PIN is needed for this much discount.',
  )
})

it('takes no points before the phone has read what they are worth', () => {
  const rules = { enabled: true, earnPoints: 1, earnPerPaise: 10_000, redeemValuePaise: 100 }
  const loyalty = { ...rules, minRedeemPoints: 5, expiryDays: null }
  const using = (points: string, known: typeof loyalty | null) => {
    const offers = { schemes: [], coupons: [], loyalty: known, savedAt: '' }
    return problemOf({ points }, 'kirana', { online: false, offers })
  }
  expect([using('', null), using('10', null), using('10', loyalty), using('4', loyalty)]).toEqual([
    null,
    'Connect once to use points.',
    null,
    'Use at least 5 points at a time.',
  ])
})

it('says so when more is paid than the bill comes to', () => {
  const paying = (...amounts: string[]) =>
    problemOf({
      isPaidNow: true,
      paid: amounts.map((amount) => ({ source: 'CASH' as const, amount })),
    })
  expect([paying(''), paying('118'), paying('100', '18')]).toEqual([null, null, null])
  expect(paying('100', '18.01')).toBe('The amount paid now is more than the bill.')
  expect(paying('1,x')).toBe('Check the amount paid now.')
  const options = { tradeFields: { oldModel: 'Old iron', oldItemRs: '40' } }
  const beside = (amount: string) =>
    problemOf({ isPaidNow: true, paid: [{ source: 'CASH', amount }], options }, 'retail')
  expect([beside('78'), beside('118')]).toEqual([null, '₹40.00 was handed in against this bill.'])
})

it('keeps a jeweller from taking two lakh rupees in cash', async () => {
  await updateCustomer(customer, { billingAddress: { city: 'Anand' } })
  customer = await customers.find(customer.id)
  const chain = { ...rowOf({ price: '1,70,000' }), isPaidNow: true }
  const byHalves = [
    { source: 'CASH', amount: '1,00,000' },
    { source: 'UPI', amount: '1,00,600' },
  ] as const
  const tooMuch = expect.stringMatching(/^Cash of ₹2,00,000 or more on one bill/)
  expect(problemOf(chain, 'jewellery')).toEqual(tooMuch)
  expect(problemOf({ ...chain, paid: byHalves }, 'jewellery')).toBeNull()
  expect(problemOf(chain)).toBeNull()
})

it('taxes only the margin of a used vehicle once it is known whom it came from', () => {
  const used = (values: object) =>
    problemOf(rowOf({ tradeFields: { vMarginCostRs: '50', ...values } }), 'automobile')
  expect(used({})).toMatch(/^Say whom the used vehicle was bought from/)
  expect(used({ vMarginSource: 'PRIVATE' })).toBeNull()
  expect(used({ vMarginCostRs: '1,000' })).toMatch(/type the rupees/)
})

it('asks what the rate of a new item hangs on', async () => {
  const option = { variant: 'default', label: 'Packed', rateBps: 500, exempt: false }
  const soap = { kind: 'HSN' as const, prefix: '34', except: [], options: [option] }
  const shop = { questions: [soap] }
  expect(problemOf({}, 'kirana', shop)).toBe(
    'Answer the GST question for "Soap" to save this bill.',
  )
  await database.write(() => item.update({ server_id: 'known' }))
  expect(problemOf({}, 'kirana', shop)).toBeNull()
})

it('knows what the law and the shop forbid', async () => {
  await database.write(() => item.update({ drug_schedule: 'H1' }))
  expect(problemOf({}, 'pharmacy')).toContain('Schedule H1 / X medicine needs the patient name')
  const noNumber = { seller: { ...SELLER, fssaiNumber: null } }
  expect(problemOf({}, 'kirana', noNumber)).toContain('14-digit FSSAI number')

  const { prefs } = testBillShop()
  const strict = {
    prefs: prefs && { ...prefs, creditLimitAction: 'BLOCK' as const },
    debts: { bills: [], paid: new Map(), openingPaise: 0, aheadPaise: 0, cashTodayPaise: 0 },
  }
  const overLimit = 'This customer is over the credit limit or has overdue bills.'
  const letThrough = { options: { creditOverrideReason: 'Pays tomorrow' } }
  expect(problemOf({}, 'kirana', strict)).toBe(overLimit)
  expect(problemOf(letThrough, 'kirana', strict)).toBeNull()
  // The owner alone may let it through.
  const staff = { ...strict, isOwner: false }
  expect(problemOf(letThrough, 'kirana', staff)).toBe(overLimit)
  // What a finance company pays is lent to nobody.
  const onFinance = { options: { tradeFields: { emiFinancer: 'Tapti Finance' } } }
  const lent = [{}, onFinance].map((draft) => problemOf(draft, 'retail', staff))
  expect(lent).toEqual([overLimit, null])
  const pays = (amount: string) =>
    problemOf({ isPaidNow: true, paid: [{ source: 'CASH', amount }] }, 'kirana', staff)
  expect([pays(''), pays('1')]).toEqual([null, overLimit])
})

it('keeps staff from going below the lowest price, and nobody from the price of the shop', async () => {
  await database.write(() => item.update({ min_selling_price_paise: 9000 }))
  const { prefs } = testBillShop()
  const staff = { prefs: prefs && { ...prefs, belowMinPriceBlockStaff: true }, seesCost: false }
  const refused = '"Soap" may not be sold below its lowest price. Ask the owner or a manager.'
  const asked = (draft: Partial<BillDraft>, shop?: object) =>
    problemOf(draft, 'kirana', { ...staff, ...shop })
  expect([asked({}), asked(rowOf({ price: '90' }))]).toEqual([null, null])
  expect([asked(rowOf({ price: '89.99' })), asked(rowOf({ pct: '11' }))]).toEqual([
    refused,
    refused,
  ])
  expect(asked({ billPct: '11' })).toBe(refused)
  expect(asked(rowOf({ price: '80' }), { seesCost: true })).toBeNull()
  expect(problemOf(rowOf({ price: '80' }), 'kirana', { seesCost: false })).toBeNull()
  await database.write(() => item.update({ selling_price_paise: 8000 }))
  expect(asked({})).toBeNull()
  // An ornament costs what it weighs: here 100, whatever its item says.
  const gold = { metal: 'GOLD', purity: '22K', netWt: '1' }
  await database.write(() => item.update({ trade_fields: JSON.stringify(gold) }))
  const rate = { metal: 'GOLD', purity: '22K', ratePerGramPaise: 10_000, rateDay: '' }
  const byBoard = { rateBoard: { items: [rate], buyingItems: [] } }
  const ring = (values: object, more: object = {}) =>
    problemOf(rowOf(values), 'jewellery', { ...staff, ...byBoard, ...more })
  expect([ring({}), ring({ pct: '10' }), ring({ pct: '11' })]).toEqual([null, null, refused])
  expect(ring({ free: '1' }, { mostOffBps: 1000 })).toContain('PIN is needed')
})

it('sells one HUID once', () => {
  const ring = { tradeFields: { huid: 'ab12cd' } }
  const [one, other] = [rowOf(ring).rows[0], rowOf(ring).rows[0]]
  if (!one || !other) throw new Error('There are two lines')
  expect(problemOf({ rows: [one, other] }, 'jewellery')).toContain('HUID AB12CD is on two lines')
  expect(problemOf({ rows: [{ ...one, qty: '2' }] }, 'jewellery')).toContain('is one piece')
  expect(problemOf({ rows: [one] }, 'jewellery')).toBeNull()
  const rateBoard = { items: [], buyingItems: [] }
  const oldGold = (oldPurity: string) => ({ tradeFields: { oldWt: '3.2', oldPurity } })
  const told = (purity: string) =>
    problemOf({ rows: [one], options: oldGold(purity) }, 'jewellery', { rateBoard })
  expect(told('')).toBe('Type the purity of the old gold, like 22K.')
  expect(told('22K')).toMatch(/^No GOLD 22K rate on the board/)
})

it('sells no numbered piece without its number', async () => {
  await database.write(() => item.update({ tracks_serials: true }))
  const missing = 'Choose the serial numbers for "Soap" — one for each piece.'
  const serials = ['A1', 'A2']
  expect(problemOf(rowOf({ qty: '2', serials }))).toBeNull()
  expect(problemOf(rowOf({ qty: '2', free: '1', serials }))).toBe(missing)
  expect(problemOf(rowOf({ qty: '1.5', serials }))).toBe(missing)
  const [one, other] = [rowOf({ serials: ['A1'] }), rowOf({ serials: ['A1'] })]
  expect(problemOf({ rows: [...one.rows, ...other.rows] })).toContain('A1 is on this bill twice')
})

it('sells no expired batch, picked or not, and no more than a batch holds where the shop says so', () => {
  const batch = (batchId: string, expDate: string) => ({
    batchId,
    batchNo: batchId,
    quantityInStock: '5',
    expDate,
  })
  const stock = [batch('old', '2026-12-21'), batch('last day', '2026-12-22')]
  const shop = { batches: new Map([[item.id, stock]]) }
  const picked = (batchId: string) =>
    problemOf({ batches: { [item.id]: { batchId } } }, 'pharmacy', shop)
  const refused = 'Soap: expired medicine cannot be sold. Pick another batch.'
  expect([picked('old'), picked('last day')]).toEqual([refused, null])
  // Nobody picked it, but nothing else is left.
  const onlyOld = { batches: new Map([[item.id, stock.slice(0, 1)]]) }
  expect(problemOf({}, 'pharmacy', onlyOld)).toBe(refused)
  expect(problemOf({}, 'kirana', onlyOld)).toContain('only expired stock is left')
  expect(problemOf({}, 'kirana', shop)).toBeNull()

  const { prefs } = testBillShop()
  const asksFor = (qty: string, negativeStockPolicy: 'ALLOW' | 'WARN' | 'BLOCK') =>
    problemOf(rowOf({ qty }), 'pharmacy', {
      ...shop,
      prefs: prefs && { ...prefs, negativeStockPolicy },
    })
  expect([asksFor('5', 'BLOCK'), asksFor('6', 'WARN'), asksFor('6', 'ALLOW')]).toEqual(
    Array(3).fill(null),
  )
  expect(asksFor('6', 'BLOCK')).toContain('its batch holds less than that')
})

it('sells no more than the server has counted, where the shop says so', async () => {
  await database.write(() => item.update({ server_id: 'soap' }))
  const { prefs } = testBillShop()
  const shop = {
    stock: { soap: { onHand: '48', reorderLevel: null } },
    prefs: prefs && { ...prefs, negativeStockPolicy: 'BLOCK' as const },
  }
  const refused = 'Soap: only 48 in stock, and this shop sells no more than it has.'
  const row = newRow(item, '40', false)
  expect(problemOf({ rows: [row, { ...newRow(item, '8', false) }] }, 'kirana', shop)).toBeNull()
  expect(problemOf({ rows: [row, { ...newRow(item, '9', false) }] }, 'kirana', shop)).toBe(refused)
  expect(problemOf(rowOf({ qty: '48', free: '1' }), 'kirana', shop)).toBe(refused)
  expect(problemOf(rowOf({ qty: '49' }), 'kirana', { stock: shop.stock })).toBeNull()
})
