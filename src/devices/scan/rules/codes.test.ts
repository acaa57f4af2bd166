/*
 * Pins down the scanning rules as pure functions, without a camera or a screen: finding an item by
 * its code, reading GS1 pack codes and scale stickers, holding back repeated reads, and splitting
 * serial numbers. Most cases are tables of input and expected answer, and many of them are near
 * misses that must give nothing.
 */
import { describe, expect, test } from 'vitest'
import { ean13CheckDigit } from '#/store/rules/ean13CheckDigit'
import { type CodedItem, findByCode } from './findByCode'
import { gs1Date, parseGs1 } from './gs1'
import { inScanBox } from './inScanBox'
import { cleanScaleLayout, DEFAULT_SCALE_LAYOUT, findByScaleCode } from './scaleBarcode'
import { scanGate } from './scanGate'
import { mergeSerials, splitSerials } from './serials'

type Item = CodedItem & { name: string; unit: string }
/**
 * Starts with no codes at all, so a case matches only through the one it sets.
 */
const item = (name: string, codes: Partial<Item>): Item => ({
  name,
  unit: 'PCS',
  barcode: null,
  sku: null,
  autoPart: null,
  ...codes,
})

/**
 * The group separator, which in GS1 data ends a field of variable length such as a batch.
 */
const GS = '\u001d'
/** Twelve digits with their check digit, or with one that is `off` by so much. */
const ean = (digits: string, off = 0) => `${digits}${((ean13CheckDigit(digits) ?? 0) + off) % 10}`

describe('the item of a code', () => {
  const items = [
    item('part', { autoPart: { partNo: '00-4B7 X' } }),
    item('sku', { sku: 'ab12' }),
    item('barcode', { barcode: ' AB12 ' }),
    item('pack', { barcode: '8901234567894' }),
    item('american', { barcode: '0036000291452' }),
    item('zeros', { barcode: '00000000' }),
  ]
  // A barcode beats a SKU even when the SKU's item comes first, and part numbers match without
  // leading zeros, dash and space. Zero padding between 12, 13 and 14 digits is ignored, but 15
  // digits match nothing, nor do ten zeros match the item with eight.
  test.for([
    [' ab12 ', 'barcode'],
    ['4b7x', 'part'],
    ['036000291452', 'american'],
    ['08901234567894', 'pack'],
    ['(01)08901234567894(17)260131(10)b7', 'pack'],
    [`]d2010890123456789410b7${GS}17260131`, 'pack'],
    ['0000000000', undefined],
    ['008901234567894', undefined],
    ['  ', undefined],
  ] as const)('“%s” is the %s', ([code, name]) => {
    expect(findByCode(items, code)?.name).toBe(name)
  })
})

test('a pack’s code tells its batch, dates and serial number', () => {
  const data = { gtin: '08901234567894', batch: 'B7', expiry: null, mfg: null, serial: null }
  const head = '0108901234567894'
  // The separator ends the batch at “b7”, which comes back in capitals. Day 00 means the last of
  // the month, so 260200 becomes 28 February 2026.
  expect(parseGs1(`${head}10b7${GS}1726020011250101`)).toEqual({
    ...data,
    expiry: '2026-02-28',
    mfg: '2025-01-01',
  })
  // Without a separator here, the digits after “b7” belong to the batch and no expiry is read.
  expect(parseGs1(`${head}10b717260200`)).toEqual({ ...data, batch: 'B717260200' })
  // A serial number keeps its small letters, unlike a batch.
  expect(parseGs1(`(01)08901234567894(21)s-9`)).toEqual({ ...data, batch: null, serial: 's-9' })
})

// Fields are told apart by their identifiers where only one reading fits. In the last case “21”
// occurs twice, giving batch AB1 or AB12134, so batch and serial both stay null while the expiry
// before them still counts.
test.for([
  ['the batch before its expiry', '10AB12341726013121XK92817465', 'AB1234', 'XK92817465'],
  ['the serial number first', '21XK928174651726013110AB1234', 'AB1234', 'XK92817465'],
  ['the day of making, too', '10AB1234112401311726013121XK928', 'AB1234', 'XK928'],
  ['both at the end', '1726013110AB123421XK92817465003', 'AB1234', 'XK92817465003'],
  ['a batch that may end twice', '1726013110AB1213421XK9281746500', null, null],
] as const)('without separators, %s', ([, code, batch, serial]) => {
  expect(parseGs1(`0108901234567894${code}`)).toMatchObject({ batch, serial, expiry: '2026-01-31' })
})

// An item number alone, or with just a day of making, is not enough. One malformed field rejects
// the whole code instead of giving a partial answer.
test.for([
  ['a bare item number', '0108901234567894'],
  ['only a day of making', '010890123456789411250101'],
  ['17 characters', '01089012345678941'],
  ['an unknown identifier', '010890123456789499x'],
  ['a batch of 21 characters', `010890123456789410${'b'.repeat(21)}`],
  ['an item number of 13 digits', '(01)8901234567894(10)b7'],
  ['text outside the brackets', '(01)08901234567894(10)b7(x'],
  ['a date cut short', '01089012345678941726'],
] as const)('%s is no pack’s code', ([, code]) => {
  expect(parseGs1(code)).toBeNull()
})

// Day 00 follows leap years: 29 February in 2024, 28 in 2025. A day or month that does not exist
// gives null, as do five digits.
test.for([
  ['240200', '2024-02-29'],
  ['250200', '2025-02-28'],
  ['250231', null],
  ['251301', null],
  ['25010', null],
] as const)('the day %s', ([digits, day]) => {
  expect(gs1Date(digits)).toBe(day)
})

describe('a sticker of the scale', () => {
  const weigh = (found: Partial<Item>, code: string, layout = DEFAULT_SCALE_LAYOUT) => {
    const hit = findByScaleCode([item('sugar', found)], code, layout)
    return hit && { qty: hit.qty, pricePaise: hit.pricePaise }
  }
  // Reads as prefix 21, item 00123 and value 01250, followed by the check digit.
  const sticker = ean('210012301250')
  // The value counts as 1250 grams: 1.25 for an item in kg, 1250 for one in grams, and no match
  // for one sold by the piece. An item that has the full sticker as its barcode is found without a
  // quantity. A wrong check digit, a weight of zero or a start of 30 finds nothing.
  test.for([
    [{ barcode: '00123', unit: 'kg' }, sticker, { qty: '1.25' }],
    [{ sku: '123', unit: 'GMS' }, sticker, { qty: '1250' }],
    [{ sku: '123', unit: 'PCS' }, sticker, null],
    [{ barcode: sticker, unit: 'PCS' }, sticker, {}],
    [{ sku: '123', unit: 'KG' }, ean('210012301250', 1), null],
    [{ sku: '123', unit: 'KG' }, ean('210012300000'), null],
    [{ sku: '123', unit: 'KG' }, ean('300012301250'), null],
  ] as const)('%o by %s', ([found, code, hit]) => {
    expect(weigh(found, code)).toEqual(hit)
  })
  test('counts as the shop’s scale prints it', () => {
    // The same sticker now means 1250 paise, and a layout bound to prefix 22 refuses it.
    const priced = { prefix: 21, itemLen: 5, kind: 'price' } as const
    expect(weigh({ sku: '123' }, sticker, priced)).toEqual({ pricePaise: 1250 })
    expect(weigh({ sku: '123' }, sticker, { ...priced, prefix: 22 })).toBeNull()
    // Each bad field falls back to its default: a prefix that is no whole number, an unknown
    // length, a kind in capitals.
    expect(cleanScaleLayout({ prefix: 25.5, itemLen: 7, kind: 'PRICE' })).toEqual(
      DEFAULT_SCALE_LAYOUT,
    )
    expect(cleanScaleLayout(null)).toEqual(DEFAULT_SCALE_LAYOUT)
  })
})

test('each of two codes in view counts once, until it was out of sight', () => {
  const gate = scanGate()
  const taken = []
  // Both codes are read every 100 ms for ten seconds, so neither is ever out of sight long enough
  // to count again.
  for (let time = 0; time <= 10_000; time += 100) {
    for (const code of ['soap', 'rice']) {
      if (gate.accept(code, time)) taken.push(code)
    }
  }
  expect(taken).toEqual(['soap', 'rice'])
  // One second away is too short to count as gone; the read at 12,500 comes 1,500 ms after this
  // one and is taken.
  expect(gate.accept('soap', 11_000)).toBe(false)
  expect(gate.accept('soap', 12_500)).toBe(true)
})

test('only what is held up to the camera is taken', () => {
  // Builds a read whose centre lies exactly at the given point.
  const at = (x: number, y: number) => ({
    data: '1',
    bounds: { origin: { x: x - 20, y: y - 5 }, size: { width: 40, height: 10 } },
  })
  const inside = (read: Parameters<typeof inScanBox>[0]) => inScanBox(read, 300, 200)
  // In a view of 300 by 200 the centre may lie from 30 to 270 across and as low as 180, so 29 and
  // 181 fall outside. A read without a position is let through.
  expect([at(30, 100), at(270, 180), { data: '1' }].map(inside)).toEqual([true, true, true])
  expect([at(29, 100), at(150, 181)].map(inside)).toEqual([false, false])
  const corners = [
    { x: 0, y: 0 },
    { x: 300, y: 200 },
  ]
  // Corner points win over the bounds: their middle is 150, 100, though the bounds are centred on
  // the corner of the view.
  expect(inside({ ...at(0, 0), cornerPoints: corners })).toBe(true)
  // A view of size zero lets every position through, as there is nothing to measure against.
  expect(inScanBox(at(-50, -50), 0, 0)).toBe(true)
})

test('serial numbers are taken apart, each once', () => {
  // Capitals come before the comparison, so “a1” and “A1” are one serial number.
  expect(splitSerials(' a1, A1;b2\n\nc3 ')).toEqual(['A1', 'B2', 'C3'])
  // Those already listed keep their place, and only new ones are added at the end.
  expect(mergeSerials(['B2'], 'a1 b2')).toEqual(['B2', 'A1'])
  expect(splitSerials('010890123456789410k7\u001d21s4471 s4472')).toEqual(['S4471', 'S4472'])
})
