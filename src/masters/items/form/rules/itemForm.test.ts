/*
 * Checks the rules behind the item form: how typed or spoken text becomes units, prices and stock,
 * how the GST rate is settled, what blocks saving, and how an edit is merged. The tests build
 * plain draft objects and compare what the rules return. Most drafts start from one shared draft
 * and change only the fields under test, so a case fails for its own reason. The tests pass no
 * results to each other and can run in any order.
 */
import { describe, expect, it, test } from 'vitest'
import type { GstQuestion } from '#/billing/gstQuestions'
import type { RateLookup } from '#/billing/rateBook'
import { rupeesToPaise } from '#/billing/units'
import { itemExtrasOf } from '#/masters/items/catalogue/rules/itemExtras'
import { gstOfDraft, type GstFacts } from '#/masters/items/gst/rules/gstOfDraft'
import { secondItemOf } from '#/masters/items/gst/rules/secondItem'
import { type ItemDraft, newDraft } from './itemDraft'
import { defaultItemUnit, factorFromConversions } from './packFactor'
import { EMPTY_ROW, pricingFrom, pricingOf, unitMrpFromField } from './pricingText'
import { problemOf } from './problemOf'
import { sizeChanges } from './sizeChanges'
import { openingStockOf, stockProblem } from './stockText'
import { tabletsPerStripOk } from './strips'
import { unitFromSpoken, UNITS } from './units'
import { withNews } from './withNews'
import { withStrips } from './withStrips'

const SHOP = {
  unit: 'PCS',
  tracksBatches: false,
  today: '2026-12-23',
  dish: null,
  isJeweller: false,
  notForSale: false,
}
/**
 * Money is in paise, with the underscore between rupees and paise: 90_00 is ₹90. The code 1006 is
 * the one QUESTION asks about, so this draft has no GST rate until something answers it.
 */
const START = newDraft({ name: 'Basmati rice', hsn: '1006', pricePaise: 90_00 }, SHOP)
/**
 * The copy is shallow. A change to `pricing`, `stock` or `extras` replaces the whole block, so
 * callers spread the block of START first.
 */
const draftOf = (changes: Partial<ItemDraft>): ItemDraft => ({ ...START, ...changes })

test('a said unit is one of the codes, or none', () => {
  // Pins the size of the list, so adding or removing a unit has to be reflected here.
  expect(UNITS.length).toBe(30)
  const said = { ' Kilo ': 'KGS', पत्ता: 'STRIP', 'square feet': 'SQF', mlt: 'MLT', DOZ: 'DOZ' }
  for (const [word, unit] of Object.entries(said)) expect(unitFromSpoken(word), word).toBe(unit)
  // Two spaces are not folded into one. "constructor" is a property that plain objects inherit, so
  // a careless lookup would find something for it.
  for (const word of ['', null, 'square  feet', 'sq.ft', 'dz', 'constructor']) {
    expect(unitFromSpoken(word)).toBeNull()
  }
})

test('prices are read as typed, and the first that cannot be is told', () => {
  const text = {
    ...pricingFrom(),
    purchase: '70',
    mrp: '100.50',
    disc: '12.5',
    rates: [{ unit: 'box', factor: '12', rate: '1000', mrp: '' }, EMPTY_ROW],
  }
  // toMatchObject ignores fields that are not listed, but arrays must agree in length. One rate
  // here therefore proves that the empty row was dropped. 12.5 % is 1250 basis points.
  expect(pricingOf(text, 'PCS').pricing).toMatchObject({
    purchasePricePaise: 70_00,
    mrpPaise: 100_50,
    defaultDiscountBps: 1250,
    defaultDiscountPaise: null,
    unitRates: [{ unit: 'BOX', factor: '12', ratePaise: 1000_00 }],
  })
  const box = { unit: 'BOX', factor: '12', rate: '9', mrp: '' }
  // Each case spoils one thing: a price with a misplaced comma, a discount above 100 %, a row
  // without its factor, a row in the item's own unit despite its small letters, and the same unit
  // twice.
  for (const bad of [
    { mrp: '1,2.345' },
    { disc: '101' },
    { rates: [{ ...box, factor: '' }] },
    { rates: [{ ...box, unit: 'pcs' }] },
    { rates: [box, box] },
  ]) {
    expect(pricingOf({ ...text, ...bad }, 'PCS').problem, JSON.stringify(bad)).toBeTruthy()
  }
  // Zero is typed but is no price, so it gives null, while blank text gives undefined. "12.50"
  // gives 1250 paise.
  expect(['0', ' ', '12.50'].map((typed) => unitMrpFromField(typed, rupeesToPaise))).toEqual([
    null,
    undefined,
    1250,
  ])
})

test('a pack holds what the shop’s conversions say, whichever way they are written', () => {
  // The first entry links the same two units with a numerator of 0. It must be skipped, or it
  // would be matched before the real conversion.
  const conversion = (
    fromSymbol: string,
    toSymbol: string,
    denominator: number,
    numerator: number,
  ) => [
    { fromSymbol: 'BOX', toSymbol: 'PCS', denominator: 1, numerator: 0 },
    { fromSymbol, toSymbol, denominator, numerator },
  ]
  expect(factorFromConversions(conversion('BOX', 'PCS', 1, 12), 'box ', 'PCS')).toBe('12')
  // Written the other way round: 3 PCS make 1 BOX, so the two numbers swap places and a box holds
  // 3.
  expect(factorFromConversions(conversion('PCS', 'BOX', 3, 1), 'BOX', 'PCS')).toBe('3')
  // A pack may be smaller than the base unit. One piece is 1/12 of a box, given to six decimals.
  expect(factorFromConversions(conversion('BOX', 'PCS', 1, 12), 'PCS', 'BOX')).toBe('0.083333')
  expect(factorFromConversions([], 'BOX', 'PCS')).toBeNull()
})

test('cloth is sold by the metre, garments by the piece', () => {
  const unitOf = (name: string, hsn = '') => defaultItemUnit('garments', { name, hsn })
  // The code for Kurti begins with 5208, which is cloth, and that outweighs a name that says
  // nothing of cloth.
  expect([unitOf('Cotton shirting'), unitOf('Shirt', '6205'), unitOf('Kurti', '520811')]).toEqual([
    'MTR',
    'PCS',
    'MTR',
  ])
  // 5007 is a cloth code too, yet all three are pieces, because the words for sarees and dress
  // material are tested before the code.
  expect(['Banarasi saree', 'સાડી', 'Dress material'].map((name) => unitOf(name, '5007'))).toEqual([
    'PCS',
    'PCS',
    'PCS',
  ])
  // A grocer weighs what is loose, and counts the rest.
  const ofGrocer = (name: string, hsn = '') => defaultItemUnit('kirana', { name, hsn })
  for (const name of ['Potatoes', 'Toor dal', 'खुला गुड़', 'ખાંડ', 'Mor dal loose']) {
    expect(ofGrocer(name), name).toBe('')
  }
  // "Rice" alone would be weighed. With the code 8516 the name is no longer asked, and that code
  // is not among the weighed ones.
  expect([ofGrocer('Mop'), ofGrocer('झाड़ू'), ofGrocer('Rice cooker', '8516')]).toEqual([
    'PCS',
    'PCS',
    'PCS',
  ])
  expect(defaultItemUnit('kirana', { name: 'Tea', hsn: '', barcode: '8901' })).toBe('PKT')
  for (const name of ['Tea 250g', 'Oil 1 Ltr', 'ચા 250 ગ્રામ', 'तेल 1 लीटर', 'Maaza 600ml']) {
    expect(defaultItemUnit('kirana', { name, hsn: '' }), name).toBe('PKT')
  }
  // "1 G" looks like a size in grams, but the letter after the g rules that out. The name is then
  // plain rice, which is weighed.
  expect(defaultItemUnit('kirana', { name: 'Rice No. 1 Gold', hsn: '' })).toBe('')
})

// Each row holds a trade, the expected unit and a list of goods. Many goods are near misses:
// "Mutton masala" is counted though mutton is weighed, "Loose washing soda" is weighed though soda
// is counted, and "Dudhi" must not be read as milk.
test.each([
  [
    'kirana',
    '',
    'Boneless chicken, Surmai, झींगा, मटन कीमा, Goat meat, Loose garam masala, Loose washing soda',
  ],
  ['kirana', 'PCS', 'Mutton masala, Chicken noodles, Fish food, Eggs, मुर्गी के अंडे'],
  ['kirana', 'PCS', 'મીઠું પાન, મીઠું પાન 2106, છૂટી ટોફી, છૂટી સિગારેટ, Jeera soda, Apple juice'],
  ['kirana', '', 'Country bird 0207, Big one 0302'],
  ['kirana', 'PCS', 'Tray 0407'],
  ['mandi', 'LTR', 'Buffalo milk, ભેંસનું દૂધ, Cow 04012000'],
  ['mandi', '', 'Dudhi, દૂધી, Milk cake 2106, Wheat'],
  ['retail', 'KGS', 'Old papers 4707, Plastic 3915, Iron 72044900'],
  ['retail', '', 'Nails 7317'],
])('in the trade %s the unit begins as “%s” for %s', (trade, unit, goods) => {
  for (const text of goods.split(', ')) {
    // Digits at the end of an entry are its HSN code, and the rest is its name: "Cow 04012000" is
    // the name "Cow" with the code 04012000. Without digits the code is empty and the name
    // decides.
    const [hsn = ''] = /\d+$/.exec(text) ?? []
    const name = text.replace(hsn, '').trim()
    expect(defaultItemUnit(trade, { name, hsn }), text).toBe(unit)
  }
})

describe('medicine strips', () => {
  it('moves what was typed for a strip to its row, and leaves nothing of it to the tablet', () => {
    const strip = draftOf({
      unit: 'strip',
      price: '50',
      pricing: {
        ...START.pricing,
        mrp: '60',
        purchase: '40',
        min: '45',
        discMode: '₹',
        disc: '5',
        rates: [{ unit: 'BOX', factor: '12', rate: '550', mrp: '' }],
      },
      stock: { ...START.stock, openingQty: '8', reorderLevel: '3' },
    })
    // No count was typed, and the strip comes out at 10 tablets. The box held 12 strips, so its
    // factor becomes 120 tablets. The price of ₹50 and the MRP of ₹60 move to the new strip row.
    const tablets = withStrips(strip)
    expect(tablets).toMatchObject({
      unit: 'PCS',
      price: '',
      stock: { openingQty: '', reorderLevel: '' },
    })
    expect(tablets.pricing).toMatchObject({
      mrp: '',
      purchase: '',
      min: '',
      disc: '',
      rates: [
        { unit: 'BOX', factor: '120', rate: '550' },
        { unit: 'STRIP', factor: '10', rate: '50', mrp: '60' },
      ],
    })
    // Pressed again with another count, the strip keeps its price.
    const again = withStrips({ ...strip, ...tablets, price: '5', tabletsPerStrip: '15' })
    // Only the strip's row follows the new count. The box is in tablets by now, so multiplying
    // again would turn 120 into 1800.
    expect(again).toMatchObject({
      price: '5',
      pricing: { rates: [{ factor: '120' }, { factor: '15', rate: '50' }] },
    })
  })

  it('takes 2 to 1000 tablets', () => {
    expect(['1', '', '1001', '12.5', '10000'].some(tabletsPerStripOk)).toBe(false)
    // Spaces around the number and zeros before it do no harm: " 0010 " is 10.
    expect(['2', '1000', ' 0010 '].every(tabletsPerStripOk)).toBe(true)
  })
})

const QUESTION: GstQuestion = {
  kind: 'HSN',
  prefix: '1006',
  except: [],
  question: 'How is it sold?',
  options: [
    { variant: 'packed', label: 'Packed', rateBps: 500, exempt: false, keywords: ['packed'] },
    { variant: 'loose', label: 'Loose', rateBps: 0, exempt: true, keywords: ['loose'] },
  ],
}
/**
 * With `found` null there is no record from the rate book, so only the question can give a rate.
 */
const FACTS: GstFacts = { trade: 'kirana', questions: [QUESTION], found: null }
/**
 * Rates are in basis points: 1800 is 18 %. `verified` is what lets this record overrule a chosen
 * rate in the tests below.
 */
const BOOK: RateLookup = {
  kind: 'HSN',
  matchedPrefix: '3401',
  description: 'Soap',
  rateBps: 1800,
  exempt: false,
  verified: true,
}

describe('the GST rate', () => {
  it('hangs on the answer, which the name may give and another code drops', () => {
    expect(gstOfDraft(START, FACTS)).toMatchObject({ answer: null, rateBps: null })
    // "loose" is a keyword of the second option, so the name alone settles the rate at 0.
    const named = gstOfDraft(draftOf({ name: 'Rice loose' }), FACTS)
    expect(named).toMatchObject({ answeredBy: 'name', rateBps: 0 })
    // The name still says loose, but the answer given by the user wins.
    const answered = draftOf({ name: 'Rice loose', answer: { code: '1006', variant: 'packed' } })
    expect(gstOfDraft(answered, FACTS)).toMatchObject({ answeredBy: 'user', rateBps: 500 })
    // The answer was given for 1006. The new code begins with the same digits, yet the answer is
    // dropped, and the name "Rice" holds no keyword to replace it.
    const moved = gstOfDraft({ ...answered, name: 'Rice', hsn: '10063020' }, FACTS)
    expect(moved.answer).toBeNull()
  })

  it('is the law’s where the book is trusted, whatever was chosen', () => {
    const soap = draftOf({ hsn: '3401', rateBps: 500 })
    const found = { code: '3401', record: BOOK }
    expect(gstOfDraft(soap, { ...FACTS, found })).toMatchObject({ isLocked: true, rateBps: 1800 })
    const unsure = { code: '3401', record: { ...BOOK, source: 'gsp', verified: false } }
    expect(gstOfDraft(soap, { ...FACTS, found: unsure })).toMatchObject({
      isLocked: false,
      rateBps: 500,
    })
    // Unless the code holds goods of several rates. Then a rate counts that was chosen for this code.
    const shared = { ...BOOK, others: [{ rateBps: 500, goods: ['Soap bars'] }] }
    const chosenAt = (rateCode: string | null) =>
      gstOfDraft({ ...soap, rateCode }, { ...FACTS, found: { code: '3401', record: shared } })
    expect(chosenAt('3401')).toMatchObject({ isLocked: false, rateBps: 500 })
    // A rate chosen for the longer code 34011190 still counts under 3401. One chosen for 3304, or
    // for no known code, gives way to the 18 % of the book.
    const codes = ['', '34011190', '3304', null]
    expect(codes.map((code) => chosenAt(code).rateBps)).toEqual([500, 500, 1800, 1800])
    // What is left from another item does not tax salt.
    const exempt = { code: '2501', record: { ...BOOK, rateBps: 0, exempt: true } }
    const saltAfter = (rateCode: string | null) =>
      gstOfDraft({ ...soap, hsn: '2501', rateCode }, { ...FACTS, found: exempt }).rateBps
    // The 5 % chosen for soap is ignored on salt, which stays at 0. It counts only when it was
    // chosen for 2501 itself.
    expect([null, '3401', '2501'].map(saltAfter)).toEqual([0, 0, 500])
    // The answer to the code before says nothing of this one.
    const late = { code: '1905', record: BOOK }
    // The record found is for 1905 while the draft has 3401, so it is left out and the draft keeps
    // its own 5 %.
    expect(gstOfDraft(soap, { ...FACTS, found: late })).toMatchObject({
      record: null,
      rateBps: 500,
    })
  })

  it('offers the other way of selling, once it is known how this one is sold', () => {
    const packed = draftOf({ name: 'Rice packed', answer: { code: '1006', variant: 'packed' } })
    // The word for this way of selling leaves the name before the other one is added: "Rice
    // packed" gives "Rice (loose)".
    expect(secondItemOf(packed.name, gstOfDraft(packed, FACTS))?.name).toBe('Rice (loose)')
    expect(secondItemOf('Rice', gstOfDraft(START, FACTS))).toBeNull()
  })
})

test('a draft is saved once nothing stands in its way', () => {
  const kind = { isNew: true, isVariant: false, keepsStock: true, hasGst: true, trade: 'kirana' }
  const at = (changes: Partial<ItemDraft>, of = kind) => {
    // Every case starts with the GST question answered, so that it does not hide the problem under
    // test. The changes come last and can take the answer away again.
    const draft = draftOf({ answer: { code: '1006', variant: 'packed' }, ...changes })
    return problemOf(draft, gstOfDraft(draft, FACTS), of)?.at ?? null
  }
  const stock = { ...START.stock, openingQty: '5' }
  expect(at({})).toBeNull()
  expect(at({ name: ' ' })).toBe('name')
  // Five digits are no HSN code; only 4, 6 or 8 are.
  expect(at({ hsn: '10063' })).toBe('hsn')
  expect(at({ hsn: '', isLiquor: true })).toBeNull()
  const withoutGst = { ...kind, hasGst: false }
  // Without GST the code may be missing, but one that is half typed is still refused.
  expect([at({ hsn: '', answer: null }, withoutGst), at({ hsn: '10063' }, withoutGst)]).toEqual([
    null,
    'hsn',
  ])
  expect(at({ price: '0' })).toBe('price')
  // A barcode was read while the price had the focus.
  expect(at({ price: '8901234567894' })).toBe('price')
  const ornament = { ...START.extras, tradeFields: { metal: 'GOLD', purity: '22K' } }
  expect(at({ price: '', extras: ornament })).toBeNull()
  // Nobody ever sells raw material, and a crop costs what the auction brings.
  expect(at({ price: '', extras: { ...START.extras, notForSale: true } })).toBeNull()
  // A kitchen's mint has no code either, but half a code is none.
  const stocked = { ...START.extras, notForSale: true }
  const kitchen = { ...kind, trade: 'restaurant' }
  expect(at({ hsn: '', answer: null, rateBps: null, extras: stocked }, kitchen)).toBeNull()
  expect(at({ hsn: '10063', extras: stocked }, kitchen)).toBe('hsn')
  expect(at({ hsn: '', extras: stocked })).toBe('hsn')
  expect(at({ price: '' }, { ...kind, trade: 'mandi' })).toBeNull()
  // A price may be left out in this trade, but what is typed must still be readable.
  expect(at({ price: '1.2.3' }, { ...kind, trade: 'mandi' })).toBe('price')
  expect(at({ cess: '12,5' })).toBe('cess')
  expect(at({ answer: null })).toBe('gst')
  // The question covers 1006 only, so nothing is asked here. The draft is stopped because 1905 has
  // no rate.
  expect(at({ hsn: '1905' })).toBe('gst')
  expect(at({ stock: { ...stock, openingDate: '2026-02-30' } })).toBe('stock')
  // Unlike 30 February, this is a real day, and it is refused all the same.
  expect(at({ stock: { ...stock, openingDate: '2099-02-28' } })).toBe('stock')
  expect(at({ stock, tracksBatches: true })).toBe('stock')
  // The same incomplete stock does not matter where the item keeps none, since its texts are not
  // looked at.
  expect(at({ stock, tracksBatches: true }, { ...kind, keepsStock: false })).toBeNull()
  // A new size needs no name of its own, as long as its size or colour is filled in.
  expect(at({ name: '', size: 'M' }, { ...kind, isVariant: true })).toBeNull()
  expect(at({ name: '' }, { ...kind, isVariant: true })).toBe('name')
})

test('opening stock goes along as far as the item keeps it', () => {
  const typed = {
    openingQty: '5',
    openingDate: '',
    batchNo: 'B1',
    mfgDate: '',
    expDate: '2027-01-01',
    reorderLevel: '2',
  }
  const kind = { isNew: true, tracksBatches: true, tracksSerials: false, lotOnly: false }
  // The blank manufacturing date is left out, while the blank opening date stays.
  expect(openingStockOf(typed, kind)).toEqual({
    openingQty: '5',
    openingDate: '',
    batchNo: 'B1',
    expDate: '2027-01-01',
    reorderLevel: '2',
  })
  // A pack names the month, and is good until its last day.
  const pack = { ...typed, openingDate: '2026-12-22', expDate: '11/27' }
  expect([stockProblem(pack, kind), openingStockOf(pack, kind).expDate]).toEqual([
    null,
    '2027-11-30',
  ])
  expect(stockProblem({ ...pack, expDate: '13/27' }, kind)).not.toBeNull()
  expect(openingStockOf(typed, { ...kind, lotOnly: true })).not.toHaveProperty('expDate')
  // With serial numbers only the reorder level goes along; quantity and batch are dropped.
  expect(openingStockOf(typed, { ...kind, tracksSerials: true })).toEqual({ reorderLevel: '2' })
  // "0.0" is text but means no stock, so the batch details go with it.
  expect(openingStockOf({ ...typed, openingQty: '0.0' }, kind)).toEqual({ reorderLevel: '2' })
})

test('an edit passes on to the sizes what it changed, and nothing else', () => {
  const item = {
    sellingPricePaise: 649_00,
    purchasePricePaise: null,
    mrpPaise: 700_00,
    minSellingPricePaise: null,
    defaultDiscountBps: null,
    defaultDiscountPaise: null,
    priceIncludesTax: true,
    brand: 'Anaya',
    season: null,
    gender: null,
    articleNo: 'KU-104',
    categoryId: null,
  }
  const extras = { ...itemExtrasOf(), brand: ' Anaya ', articleNo: 'KU-104' }
  const pricing = { mrpPaise: 700_00, priceIncludesTax: true }
  const saved = { sellingPricePaise: 649_00, gstRateBps: 500, pricing, extras }
  // The spaces around the brand do not count as a change, and null says that there is nothing to
  // pass on.
  expect(sizeChanges(item, saved)).toBeNull()
  expect(sizeChanges(item, { ...saved, extras: { ...extras, brand: 'Nila' } })).toEqual({
    pricing: {},
    extras: { brand: 'Nila' },
  })
  // A new price takes the GST rate and the tax setting with it. The MRP did not change and stays
  // behind.
  expect(sizeChanges(item, { ...saved, sellingPricePaise: 599_00 })).toEqual({
    sellingPricePaise: 599_00,
    gstRateBps: 500,
    pricing: { priceIncludesTax: true },
    extras: {},
  })
  // A size may have rupees off of its own, which would come on top.
  const discount = { defaultDiscountBps: 1000, defaultDiscountPaise: null }
  // Both discount fields are passed on, although only the percentage is new; the null clears the
  // rupees.
  expect(sizeChanges(item, { ...saved, pricing: { ...pricing, ...discount } })).toEqual({
    pricing: discount,
    extras: {},
  })
})

test('an edit keeps what another device changed while the form was open', () => {
  const before = draftOf({ name: 'Soap', price: '40', pricing: { ...START.pricing, mrp: '45' } })
  const now = { ...before, price: '42', pricing: { ...before.pricing, mrp: '48', min: '41' } }
  const typed = { ...before, name: 'Lemon soap', pricing: { ...before.pricing, min: '39' } }
  // Price and MRP were not touched in the form, so the other device's 42 and 48 are taken. The
  // lowest price was changed on both sides, and the typed 39 wins over 41.
  expect(withNews(typed, before, now)).toMatchObject({
    name: 'Lemon soap',
    price: '42',
    pricing: { mrp: '48', min: '39' },
  })
})
