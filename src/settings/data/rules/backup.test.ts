/*
 * Holds the backup and the spreadsheet files to their exact output: a backup is written and read
 * again, damaged and foreign texts are refused or filled up, and CSV rows and file names are
 * compared letter by letter. The tests share one moment, one item and one party.
 */
import { expect, test } from 'vitest'
import { backupFilename, backupToJson, buildBackup, readBackup } from './backup'
import { customersToCsv, invoicesToCsv, itemsToCsv } from './sheets'

/**
 * In India it is already 00:30 on 2 June at this moment, yet the names below say 2025-06-01: the
 * day in a file name is that of UTC.
 */
const NOW = Date.parse('2025-06-01T19:00:00.000Z')
const ITEM = {
  name: 'Tea, "gold"',
  hsnCode: '0902',
  unit: 'PCS',
  sellingPricePaise: 590_00,
  priceIncludesTax: true,
  gstRateBps: 250,
  variantSize: null,
  variantColour: 'લાલ',
  tracksBatches: false,
  isLiquor: false,
  tradeFields: null,
}
/**
 * Name and phone both begin with a sign that starts a formula. JSON keeps them as they are, and
 * only the CSV puts an apostrophe before them.
 */
const PARTY = { name: '=1+1', phone: '+919800000000', gstin: null, type: 'VENDOR' as const }

test('a backup comes back as it was, with what a price means and who is a supplier', () => {
  const text = backupToJson(
    buildBackup({
      now: NOW,
      business: { legalName: 'City Kirana', gstin: null, industryType: null },
      items: [ITEM, { ...ITEM, gstRateBps: null }],
      customers: [PARTY],
      invoices: [],
    }),
  )
  expect(readBackup(text)).toEqual({
    ok: true,
    legalName: 'City Kirana',
    items: [
      ['Item Name', 'HSN', 'Price', 'GST %', 'Unit', 'Size', 'Colour'],
      ['Tea, "gold"', '0902', '590.00', '2.5', 'PCS', '', 'લાલ'],
      ['Tea, "gold"', '0902', '590.00', '', 'PCS', '', 'લાલ'],
    ],
    customers: [
      ['Customer Name', 'Phone', 'GSTIN'],
      ['=1+1', '+919800000000', ''],
    ],
    priceIncludesTax: [true, true],
    tracksBatches: [false, false],
    isLiquor: [false, false],
    tradeFields: [null, null],
    partyTypes: ['VENDOR'],
  })
})

// `null` is valid JSON but gets the same answer as no JSON. `[]` gets past that check and fails
// for want of a version, and "1" fails because it is a text.
test.each([
  ['', { ok: false, reason: 'not-json' }],
  ['null', { ok: false, reason: 'not-json' }],
  ['[]', { ok: false, reason: 'not-a-backup' }],
  ['{"vexoBackup":"1"}', { ok: false, reason: 'not-a-backup' }],
  ['{"vexoBackup":2}', { ok: false, reason: 'newer-version', version: 2 }],
])('%j is no backup that can be read', (text, answer) => {
  expect(readBackup(text)).toEqual(answer)
})

test('an old or damaged backup gives what it has', () => {
  // The null item becomes an entry without fields, so its price falls back to 0 paise, "0.00".
  // `customers` is no array and counts as empty.
  const read = readBackup('{"brastelBackup":1,"items":[null],"customers":{}}')
  expect(read).toMatchObject({ priceIncludesTax: [null], partyTypes: [] })
  expect(read.ok && read.items[1]).toEqual(['', '', '0.00', '', '', '', ''])
})

test('sheets open in a spreadsheet, and none of their cells is run', () => {
  expect(itemsToCsv([ITEM]).split('\n')[1]).toBe('"Tea, ""gold""",0902,590.00,2.5,PCS,,લાલ')
  expect(customersToCsv([PARTY]).split('\n')[1]).toBe("'=1+1,'+919800000000,")
  const line = { description: 'Tea', hsnCode: '0902', qty: '2', unitPricePaise: 5, gstRateBps: 0 }
  const bill = { number: 'A1', dateIso: '2025-06-01T00:00:00Z', customerName: null, totalPaise: 10 }
  expect(invoicesToCsv([{ ...bill, status: 'ISSUED', lines: [line, line] }]).split('\n')[2]).toBe(
    'A1,2025-06-01,,Tea,0902,2,0.05,0,0.10,ISSUED',
  )
})

// The name is cut to 40 characters after its outer dashes are removed, so the long one ends in a
// dash of its own and gets two before the date.
test.each([
  ['City Kirana (Main)', 'City-Kirana-Main-2025-06-01.json'],
  ['सूर्या', 'kelmora-2025-06-01.json'],
  [null, 'kelmora-2025-06-01.json'],
  [
    'Sunrise General Stores & Bakery Shop, Main Road',
    'Sunrise-General-Stores-Bakery-Shop-Main--2025-06-01.json',
  ],
])('the file of %s', (shop, name) => {
  expect(backupFilename(shop, NOW, 'json')).toBe(name)
})
