/*
 * Checks what the till works out about goods before they are billed: which batch goes first, what
 * stops a cart, what a bill carries over from its lines, what a search finds and what a row tells.
 * Small helpers build batches, items and lines, with the less usual fields laid over plain
 * defaults. Batch expiry is judged against a fixed clock, so the results don't drift with the real
 * date, whereas the cart check is simply handed the keys of lines that have expired.
 */
import { expect, test } from 'vitest'
import {
  batchChoices,
  hintOf,
  isShortExpiry,
  rowBlocked,
  sellFirstNote,
} from '#/sell/till/rules/batches'
import type { CartLine } from '#/sell/till/rules/cart'
import { cartStop, lineBillOptions, stopWords, type StopContext } from './cartStop'
import { doctorNames, mergeDoctors } from './doctors'
import { EMPTY_RX } from '#/sell/till/rules/prescription'
import { rowFacts } from '#/sell/till/rules/rowFacts'
import { searchHits, type SearchedItem } from '#/sell/till/rules/searchHits'

/** Half an hour before midnight in India, and hours before that of UTC. */
const NOW = Date.parse('2026-06-30T23:30:00+05:30')
const batch = (batchNo: string, expDate: string | null, quantityInStock = '10') => ({
  batchId: batchNo,
  batchNo,
  expDate,
  quantityInStock,
})

test('what expires first is sold first, and never what has expired', () => {
  const old = batch('OLD', '2026-06-29')
  const today = batch('TODAY', '2026-06-30')
  const later = batch('LATER', '2027-03-31')
  const empty = batch('EMPTY', '2026-07-15', '0.000')
  const batches = [later, batch('BARE', null), empty, today, old]
  // OLD is past and EMPTY has no stock, so TODAY wins: a batch may still be sold on the day it
  // expires.
  expect(hintOf(batches, NOW)).toMatchObject({ batchNo: 'TODAY', expired: false, stock: '10' })
  // Undefined means that the batches are not known; null means that they are known and none has
  // stock.
  expect([hintOf(undefined), hintOf([empty], NOW)]).toEqual([undefined, null])
  expect(rowBlocked(hintOf([old], NOW))).toBe(true)
  // An hour later it is 00:30 on 1 July in India but still 30 June in UTC, so this fails if the
  // day is taken from UTC.
  expect(rowBlocked(hintOf([today], NOW + 3_600_000))).toBe(true)
  // Expired batches stay in the list with their mark, empty ones drop out, and one without a date
  // comes last.
  expect(batchChoices(batches, NOW).map(({ batchNo, expired }) => `${batchNo} ${expired}`)).toEqual(
    ['OLD true', 'TODAY false', 'LATER false', 'BARE false'],
  )
  expect(sellFirstNote(batches, 'LATER', NOW)).toMatchObject({ kind: 'sooner', batchNo: 'TODAY' })
  expect(sellFirstNote(batches, null, NOW)).toEqual({ kind: 'short', batchNo: 'TODAY' })
  // FAR expires before LATER, but with six months left it is no reason for a note.
  expect(sellFirstNote([batch('FAR', '2026-12-31'), later], 'LATER', NOW)).toBeNull()
  // The window runs from today to 90 days on: 28 September is day 90 and 29 September day 91. What
  // has already expired is not "short".
  const days = ['2026-06-29', '2026-09-28', '2026-09-29'].map((expDate) =>
    isShortExpiry({ expDate }, NOW),
  )
  expect(days).toEqual([false, true, false])
  // The flag on the batch wins over a date seven months away.
  expect(isShortExpiry({ expDate: '2027-01-30', shortExpiry: true }, NOW)).toBe(true)
})

const medicine = (drugSchedule: string | null, tracksSerials = false) => ({
  name: `Tablet ${drugSchedule}`,
  drugSchedule,
  tracksSerials,
})
const items = new Map([
  ['plain', medicine(null)],
  ['h', medicine('H')],
  ['x', medicine('X')],
  ['phone', medicine(null, true)],
])
/**
 * Without a batch the key ends in a space, which is why the expired case below names 'plain ' and
 * not 'plain'.
 */
const line = (productId: string, qty = '1', more: Partial<CartLine> = {}): CartLine => ({
  key: `${productId} ${more.batchId ?? ''}`,
  productId,
  qty,
  ...more,
})
const rx = {
  ...EMPTY_RX,
  patientName: 'Asha',
  patientAddress: 'Rajkot',
  doctorName: 'Dr Rao',
  doctorRegNo: 'MMC-123456',
}

// Each row gives a cart, what differs from the default context, and the code expected, or null
// where the sale may go on. A blank address counts as missing, and the smallest discount, one
// basis point, is enough to stop a cart with a scheduled medicine. An item that the map lacks
// stops nothing.
test.each<[string, CartLine[], Partial<StopContext>, string | null]>([
  ['an emptied quantity', [line('plain', ''), line('plain')], {}, 'QUANTITY'],
  ['half a dozen as a fraction', [line('plain', '1/2')], {}, 'QUANTITY'],
  ['a phone without its number', [line('phone')], {}, 'SERIALS'],
  ['half a phone', [line('phone', '1.5')], {}, 'SERIALS'],
  ['two phones with two numbers', [line('phone', '2', { serials: ['1', '2'] })], {}, null],
  ['expired stock', [line('plain')], { expiredKeys: new Set(['plain ']) }, 'EXPIRED'],
  [
    'two batches of one item',
    [line('plain'), line('plain', '1', { batchId: 'B' })],
    {},
    'BATCH_TWICE',
  ],
  ['a medicine without a prescription', [line('x')], {}, 'RX'],
  ['one without the patient’s address', [line('x')], { rx: { ...rx, patientAddress: ' ' } }, 'RX'],
  ['one with it', [line('x')], { rx }, null],
  ['one for a chemist with a licence', [line('x')], { buyerLicence: 'ok' as const }, null],
  ['one whose licence has expired', [line('x')], { buyerLicence: 'expired' as const }, 'RX'],
  ['Schedule H where the shop asks', [line('h')], { scheduleH: true }, 'RX'],
  ['Schedule H where it does not', [line('h')], {}, null],
  ['a discount on medicine', [line('h'), line('plain')], { discountBps: 1 }, 'RX_DISCOUNT'],
  ['an item that is not on this phone', [line('gone')], { discountBps: 1 }, null],
])('%s', (_, lines, context, code) => {
  const stop = cartStop(lines, items, {
    scheduleH: false,
    discountBps: 0,
    expiredKeys: new Set(),
    ...context,
  })
  expect(stop?.code ?? null).toBe(code)
  // Every stop that comes up here must also have words for the cashier, not just a code.
  if (stop) expect(stopWords(stop)).toMatch(/\w{4}/)
})

test('a bill has one batch and one description for each item', () => {
  const lines = [
    line('plain', '1', { note: ' thin ', batchId: 'A' }),
    line('plain', '1', { note: 'cold', batchId: 'B' }),
  ]
  // The bill holds one entry per product, so the later line's batch B replaces A, while both notes
  // are trimmed and joined.
  expect(lineBillOptions(lines)).toEqual({
    lineBatches: { plain: { batchId: 'B' } },
    lineDescriptions: { plain: 'thin; cold' },
  })
  // A blank note leaves no key behind, not even an empty one.
  expect(lineBillOptions([line('plain', '1', { note: ' ' })])).toEqual({})
})

const searched = (fields: Partial<SearchedItem>): SearchedItem => ({
  name: '',
  searchNames: null,
  brand: null,
  barcode: null,
  sku: null,
  autoPart: null,
  tradeFields: {},
  ...fields,
})

test('items are found by what people type, scan and read off a box', () => {
  const all = [
    searched({ name: 'Crocin 650', searchNames: 'paracetamol', barcode: '8901234567890' }),
    searched({ name: 'Brake pad', autoPart: { partNo: '123-A', otherNos: ['0007B'] }, sku: 'BP' }),
    searched({ name: 'Fan', brand: 'Usha', tradeFields: { modelNo: 'Racer 400' } }),
  ]
  const found = (query: string) => searchHits(all, query).map(({ name }) => name.split(' ')[0])
  expect(found(' ')).toHaveLength(3)
  // Names match on any part and in any case, but a barcode only as a whole: '890123' lies within
  // the first one and still finds nothing.
  expect([found('PARA'), found('8901234567890'), found('890123')]).toEqual([
    ['Crocin'],
    ['Crocin'],
    [],
  ])
  // Part 123-A is found in spite of the leading zeros typed and the missing suffix; '7B' is not
  // enough to find 0007B.
  expect([found('000123'), found('7B'), found('bp'), found('racer'), found('usha')]).toEqual([
    ['Brake'],
    [],
    ['Brake'],
    ['Fan'],
    ['Fan'],
  ])
})

test('a row tells what the trade asks about', () => {
  // This item has a value for every trade at once, so the facts shown depend on the trade alone.
  const item = {
    unit: 'STRIP',
    brand: 'Bosch',
    saltComposition: 'Paracetamol',
    tracksBatches: true,
    tracksSerials: true,
    drugSchedule: 'H',
    autoPart: {
      partNo: '12',
      fits: ['*', 'maruti/swift@2018-2022', 'maruti/swift', 'hero/glamour'],
    },
    tradeFields: { modelNo: 'R4' },
  }
  const hint = { batchNo: 'B7', exp: Date.parse('2026-03-31'), expired: true, stock: '4' }
  expect(rowFacts(item, 'pharmacy', null, hint)).toEqual([
    'Paracetamol',
    'Pack: STRIP',
    'Batch B7 - EXPIRED 03/26',
    '4 in stock',
  ])
  // The '*' names no vehicle and is left out, and the swift with years and the one without become
  // a single entry.
  expect(rowFacts(item, 'automobile', null, null)).toEqual([
    'Part no. 12',
    'Bosch',
    'Fits: maruti swift, hero glamour',
  ])
  expect(rowFacts(item, 'retail', ['electronics'], null)).toEqual([
    'Model R4',
    'Serial / IMEI needed',
  ])
  // Neither the extra trade nor an expired batch adds anything to a grocer's row.
  expect(rowFacts(item, 'kirana', ['electronics'], hint)).toEqual([])
})

test('doctors are offered once, with the number that is known of them', () => {
  // Deliberately out of date order: the number must come from the May bill, not from the first one
  // in the list.
  const bills = [
    { invoiceDate: '2026-01-01', doctorName: 'Dr Rao', doctorRegNo: 'OLD-1' },
    { invoiceDate: '2026-05-01', doctorName: 'DR RAO ', doctorRegNo: 'NEW-2' },
    { invoiceDate: '2026-03-01', doctorName: 'Dr Shah' },
  ]
  // The typed name leads and keeps its own spelling; case and outer spaces don't make another
  // doctor.
  const names = doctorNames(bills, 'dr rao')
  expect(names).toEqual([
    { name: 'dr rao', regNo: 'NEW-2' },
    { name: 'Dr Shah', regNo: '' },
  ])
  // The master record of Dr Iyer has no number. Its duplicate is dropped from the list but still
  // supplies KMC-3.
  const records = [
    { name: 'Dr Iyer', source: 'master' },
    { name: 'dr shah', regNo: 'GMC-9', source: 'bill' },
    { name: 'Dr Iyer', regNo: 'KMC-3', source: 'bill' },
  ]
  expect(mergeDoctors(names, records)).toEqual([
    { name: 'Dr Iyer', regNo: 'KMC-3' },
    { name: 'dr rao', regNo: 'NEW-2' },
    { name: 'Dr Shah', regNo: 'GMC-9' },
  ])
})
