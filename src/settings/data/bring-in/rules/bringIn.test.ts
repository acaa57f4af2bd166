/*
 * Checks the path of a brought-in file from its raw bytes to the rows that are ready to save. Some
 * tests send whole files through textOfBytes and readShopFile, others call the rules for cells and
 * headings directly, and the planning tests mostly start from bare rows and a column map. Ready
 * items then go on to checkRates, whose rate book is a plain function here. Nothing is saved and
 * no server is asked.
 */
import { utils, write } from '@e965/xlsx'
import { expect, test } from 'vitest'
import { textOfBytes } from './textOfBytes'
import { readShopFile } from '../readShopFile'
import { importGstBps, importPricePaise, importStockQty, isTotal } from './cells'
import { type BookedRate, checkRates } from './checkRates'
import { parseCsv } from './parseCsv'
import { plainRows } from './plainCells'
import { planCustomers } from './planCustomers'
import { planItems } from './planItems'
import { detectProfile, guessColumns, leftBehind, PROFILES, USUAL_GUESSES } from './profiles'
import { pricesWithTax } from './withTax'

// A quote opens a cell only at its start, and a doubled one inside stands for one. The last case
// loses the byte order mark, the apostrophe before a cell and the row of blanks, but keeps the
// apostrophe in "it's".
test.each([
  [
    'a,b\r\n1,"x, ""y""\n2"\r\n',
    [
      ['a', 'b'],
      ['1', 'x, "y"\n2'],
    ],
  ],
  // An inch mark is no quote.
  [
    'Pipe 1/2",3917,50\nRod 1",7214,60',
    [
      ['Pipe 1/2"', '3917', '50'],
      ['Rod 1"', '7214', '60'],
    ],
  ],
  ["\uFEFF'=1+1,'+91 98,it's\n , \n", [['=1+1', '+91 98', "it's"]]],
])('%j is read', (text, rows) => {
  expect(parseCsv(text)).toEqual(rows)
})

test('a spreadsheet is read however Excel has saved it, and an Excel file is named as one', () => {
  // The mark in front lets the reader tell in which order the two bytes of each letter stand.
  const utf16 = (text: string) => new Uint8Array(Buffer.from(`\uFEFF${text}`, 'utf16le'))
  const bytesOf = (text: string) => new TextEncoder().encode(text)
  const rows = [
    ['નામ', 'HSN', 'Price'],
    ['ચા, લાલ', '0902', '1,250'],
  ]
  // The same list three times: UTF-16 with tabs, the same with each pair of bytes swapped (at ^ 1
  // turns 0 into 1 and 1 into 0), and UTF-8 with semicolons below a title and an empty line. The
  // commas inside cells must not split them, quoted or not.
  for (const bytes of [
    utf16('નામ\tHSN\tPrice\r\n"ચા, લાલ"\t0902\t"1,250"\r\n'),
    utf16('નામ\tHSN\tPrice\r\nચા, લાલ\t0902\t1,250\r\n').map((_, at, all) => all[at ^ 1] ?? 0),
    bytesOf('Mehta Stores;;\n\nનામ;HSN;Price\nચા, લાલ;0902;1,250\n'),
  ]) {
    expect(readShopFile('list.csv', textOfBytes(bytes)).items).toEqual(rows)
  }
  // These bytes are not valid UTF-8, as 0xE9 would need two more bytes after it. They have to be
  // read as Windows-1252, where 0xE9 is é and 0x92 is a curly apostrophe.
  expect(textOfBytes(new Uint8Array([0x43, 0x61, 0x66, 0xe9, 0x92]))).toBe('Café’')
  const excel = utils.book_new(utils.aoa_to_sheet(rows), 'A')
  // The two kinds start with different bytes, a zip archive and an older container, so each needs
  // its own entry in EXCEL_STARTS, and textOfBytes must leave those first letters recognisable.
  for (const bookType of ['xlsx', 'xls'] as const) {
    const bytes = new Uint8Array(write(excel, { type: 'array', bookType }))
    expect(() => readShopFile('list.csv', textOfBytes(bytes))).toThrow('save it as "CSV UTF-8"')
  }
})

// Each case gives a file, a column and the cells expected in it, joined by a bar. A bar with
// blanks around it is part of a name: "Kurti | 1042|Kurti | 1043" is two rows. An empty name takes
// the one above it, so ",L,499" below Shirt becomes "Shirt · L". Rows that differ only by batch
// and price keep one name, while a second price without a batch goes into the name.
test.each([
  ['Item,Size,MRP\nShirt,M,499\n,L,499\nCap,-,99', 'name', 'Shirt · M|Shirt · L|Cap'],
  ['Item,Size,Colour,MRP\nJeans,32,Blue,999\nKurti L,L,,499', 'name', 'Jeans · 32 · Blue|Kurti L'],
  // Whole shops of shoes and dresses have one word for all, and tell them by their numbers.
  ['Article No,Size,MRP\nSF-101,7,999\nSF-101,8,999', 'name', 'SF-101 · 7|SF-101 · 8'],
  ['Item,Design No,MRP\nKurti,1042,650\nKurti,1043,650', 'name', 'Kurti | 1042|Kurti | 1043'],
  ['Item,Part No,MRP\nHorn,H-1,390\nHorn,H-2,420', 'name', 'Horn | H-1|Horn | H-2'],
  ['Part No,Description,Model,MRP\nH-1,Horn,X,9\nH-2,Horn,X,9', 'name', 'Horn | H-1|Horn | H-2'],
  ['Item,Purchase,Selling Price\nWire,72,85', 'price', '85'],
  ['Item,Tag No,MRP\nRing,LR101,9\nRing,LR102,9', 'name', 'Ring | LR101|Ring | LR102'],
  ['Item,Brand,MRP\nJeans,Alto,999\nJeans,Bree,999', 'name', 'Jeans | Alto|Jeans | Bree'],
  [
    'Item,Shade,MRP\nLipstick,Red 01,499\nLipstick,Nude,499',
    'name',
    'Lipstick · Red 01|Lipstick · Nude',
  ],
  ['વસ્તુ,વજન,ભાવ\nખાંડ,1 કિલો,44\n,5 કિલો,210', 'name', 'ખાંડ | 1 કિલો|ખાંડ | 5 કિલો'],
  ['Item,MRP,Qty\nBiscuit,₹5.00,1\nBiscuit,10,1', 'name', 'Biscuit | MRP 5|Biscuit | MRP 10'],
  ['Item,MRP,Batch\nSyrup,5,A\nSyrup,10,B', 'name', 'Syrup|Syrup'],
  ['Sugar,44,50\nGram flour,92,20', 'name', 'Sugar|Gram flour'],
  ['Brand,Model,DP,MOP\nVivo,Y28 blue,90,99', 'name', 'Y28 blue'],
  ['Item Code,Description,Selling\nA-1,Notebook,45', 'name', 'Notebook'],
  ['Item,Purchase,Sale,Qty\nWire,72,85,9', 'price', '85'],
  ['Item,Rate,Purchase,Sale,Balance\nWire,85,7,5,2', 'price', '85'],
  ['Item,Op. Stock,Purchase,Sales,Cl. Stock,MRP\nSyrup,5,70,42,33,25', 'price', '25'],
  ['Item,MRP,Opening,Inward,Outward,Closing\nSyrup,25,5,70,42,33', 'stock', '33'],
  ['Item,Price,Stock 31-03-2025,Stock today\nRice,9,80,22', 'stock', '22'],
  ['Item,Price,Qty\nRice,9,25 Kg\nTea,9,2', 'unit', 'KGS|'],
  ['Item,Price,Stock (Kg)\nRice,9,25', 'unit', 'KGS'],
  ['Item,Price,Unit,Stock (Godown)\nRice,9,Kg,25', 'unit', 'Kg'],
  ['Item,W.Rate,R.Rate\nRice,50,60', 'price', '60'],
  ['Item,Purchase,Sale,Rate incl. tax\nRice,7,5,60', 'price', '60'],
  ['Item,IGST Rate,Purchase,Sale\nRice,5,50,60', 'price', '60'],
  ['Item,Price,Opening Qty,Sale Qty,Stock in hand\nRice,60,7,5,2', 'stock', '2'],
  ['Goods,Price,Status\nચા,60,Active', 'name', 'ચા'],
  ['Brand,Model,Price,Status\nVivo,Y28,60,In stock', 'name', 'Y28'],
  ['Item,Pcs/Kg,Price\nSugar,Kg,60\nSoap,Pc,60', 'unit', 'Kg|Pc'],
  ['Item,Packing,Sold as\nSyrup,200 ML,Btl', 'unit', 'Btl'],
  ['Item,Packing,MRP\nTonic,TAB 10,9\nDrops,VIAL,9', 'pack', 'TAB 10|VIAL'],
  ['Item,Pack,MRP\nTonic,Btl,9\nDrops,Vial,9', 'unit', 'Btl|Vial'],
  ['Item,Net Rate,Selling\nKajal,42,60', 'price', '60'],
  ['Item,Price,Op Stock as on 1/4/2026,Stock as on 30/12/2026\nRice,9,80,22', 'stock', '22'],
  ['વસ્તુ,ભાવ,શરૂઆતનો સ્ટોક,બાકી સ્ટોક\nઘઉં,9,80,22', 'stock', '22'],
  // Of another size than the batch before, and not at its price.
  ['Item,Pack,Batch\nBait,1 l,A\nBait,5 l,B', 'name', 'Bait | 1 l|Bait | 5 l'],
] as const)('%j: its %s column', (text, column, cells) => {
  const { items, itemColumns } = readShopFile('list.csv', text)
  // A column that was not found gives -1, so its cells come out empty and the case fails on a
  // readable difference.
  const at = itemColumns[column] ?? -1
  // The first row holds the headings even if the file has none: "Sugar,44,50" is still among the
  // rows after the cut, so a heading row was put above it.
  expect(
    items
      .slice(1)
      .map((row) => row[at])
      .join('|'),
  ).toBe(cells)
})

test('contacts of a phone come in by their whole name, and can be rung', () => {
  // One cell holds two numbers, parted by ":::". The mobile becomes the phone although the
  // landline comes first, and the landline is kept among the other numbers.
  const { customers, customerColumns, partyTypes } = readShopFile(
    'Supplier list.csv',
    'First Name,Last Name,Phone 1 - Label,Phone 1 - Value\nAsha,Patel,Mobile,0265-2412345 ::: 98250 10011\n',
  )
  expect(planCustomers(customers.slice(1), customerColumns, {}).ready).toMatchObject([
    { name: 'Asha Patel', phone: '9825010011', otherPhones: ['0265-2412345'] },
  ])
  // No column tells what these people are. readShopFile passes the file's name on as a title, and
  // "Supplier list" makes a vendor of each party without a type of its own.
  expect(partyTypes).toEqual(['VENDOR'])
})

test('the heading tells who wrote a file, and what a price is', () => {
  // Undefined when no profile fits. The first two headings share their words and differ in an
  // underscore and a hyphen, so the exact spelling has to count.
  const profileOf = (heading: string) => detectProfile(heading.split(','))?.key
  expect([
    profileOf('Item Name,Sale Price,GST %'),
    profileOf('Item_Name,Sale-Price'),
    profileOf('Party Name,Mobile'),
    profileOf('Description,Qty'),
  ]).toEqual(['kelmora', 'vyapar', 'mybillbook', undefined])
  const columns = (heading: string) => guessColumns(heading.split(','), USUAL_GUESSES.items)
  expect(columns('Item,Purchase Price,Sale Price')).toMatchObject({ name: 0, price: 2 })
  // A buying price alone leaves the price unset, since taking it would offer the goods at cost.
  expect(columns('Item,Buying Rate').price).toBeUndefined()
  expect(columns('Item,P.Rate,S.Rate').price).toBe(2)
  expect(columns('Item,Stock value,Qty,Wholesale price,Retail price')).toMatchObject({
    stock: 2,
    price: 4,
  })
  expect(columns('Particulars,MRP,GST Rate,Sale Rate')).toMatchObject({ name: 0, price: 3, gst: 2 })
  // Several columns compete here: GST% wins over the CGST rate and the GST amount, and the closing
  // quantity over the opening and the sold one. toEqual also demands that no further column is
  // guessed.
  const register = 'Item,CGST Rate,GST Amount,GST%,Unit Price,Opening Qty,Sold Qty,Closing Qty'
  expect(columns(register)).toEqual({ name: 0, gst: 3, price: 4, stock: 7 })
  const own = 'નામ,ખરીદ ભાવ,વેચાણ ભાવ,MRP,GST દર,સ્ટોક,બારકોડ'
  expect(columns(own)).toEqual({ name: 0, price: 2, gst: 4, stock: 5 })
  // What the shop would lose is named in its own words: here the purchase price, the MRP and the
  // barcode.
  expect(leftBehind('items', own.split(','), columns(own))).toEqual(['ખરીદ ભાવ', 'MRP', 'બારકોડ'])
  // The phone heading is missing from the map too, yet just the balance is reported.
  expect(leftBehind('customers', ['नाम', 'फ़ोन', 'बाकी'], { name: 0 })).toEqual(['बाकी'])
  const khata = ['Name', 'To receive', 'To pay']
  expect(leftBehind('customers', khata, { name: 0 })).toEqual(['To receive', 'To pay'])
  // This profile prefers the sale rate although the MRP stands before it.
  const marg = PROFILES.find(({ key }) => key === 'marg')
  expect(guessColumns(['ItemName', 'MRP', 'Sale Rate'], marg?.items ?? {}).price).toBe(2)
})

// Prices come out in paise, rates in hundredths of a percent and stock as text: "Rs. 1,250.50"
// gives 125050 and "0.25" gives 25. Null means unreadable, while stock below zero gets a word of
// its own, so the two can be told apart. "1,250/-" is refused here, because plainRows takes such
// endings off beforehand. A total must be more than a name that begins with the word.
test.each([
  [importPricePaise, 'Rs. 1,250.50', 125050],
  [importPricePaise, '₹ 99', 9900],
  [importPricePaise, '1,250 ₹', 125000],
  [importPricePaise, 'INR 35.00', 3500],
  [importPricePaise, '.5', 50],
  [importPricePaise, '१२०.५०', 12050],
  [importPricePaise, '12.345', null],
  [importPricePaise, '1,250/-', null],
  // The column of the barcodes, taken for the prices.
  [importPricePaise, '8901234567894', null],
  [importGstBps, '18 %', 1800],
  [importGstBps, '0.25', 25],
  [importGstBps, '12', null],
  [importStockQty, '1,000.500', '1000.5'],
  [importStockQty, '007', '7'],
  [importStockQty, '-0', '0'],
  [importStockQty, '-3', 'negative'],
  [importStockQty, '1.2345', null],
  [isTotal, 'Total Outstanding (Rs.) :', true],
  [isTotal, 'G. Total: 5,000', true],
  [isTotal, 'कुल बकाया', true],
  [isTotal, 'Total Care Pharmacy', false],
  [isTotal, 'कुलदीप', false],
])('%o reads %j', (read, cell, value) => {
  expect(read(cell)).toBe(value)
})

// plainRows rewrites cells into the forms that the strict readers accept. "0.05" is a fraction and
// becomes 5, but "0.25" stays, being a rate in its own right. Units outside the known ones stay as
// typed, and "4.5 lakh" is left whole so that it cannot pass for 4.5. A short row is filled up
// with empty cells.
test('rates, prices and stock are read as other applications write them', () => {
  const map = { name: 0, gst: 1, price: 2, stock: 3, unit: 4 }
  const rows = [
    ['Bucket', 'GST@18%', '170.00/Pcs', '1,024 Pcs', 'Pieces (Pcs)'],
    ['Rice', '0.05', '60.0000', '0.5000', 'Kgs.'],
    ['Diamond', '0.25', '60', '1', 'GMS-GRAMMES'],
    ['Milk', 'Nil rated', '1,250/-', '', 'Crate'],
    ['દાળ', '0', '140', '50', 'કિલો'],
    ['Chair', 'GST-18', 'Rs.1500', '20', ''],
    ['Short', 'None'],
    ['Car', '18', '4.5 lakh', '5 k'],
  ]
  expect(plainRows(rows, map)).toEqual([
    ['Bucket', '18%', '170.00', '1,024', 'PCS'],
    ['Rice', '5', '60.00', '0.50', 'KGS'],
    ['Diamond', '0.25', '60', '1', 'GMS'],
    ['Milk', '0', '1,250', '', 'Crate'],
    ['દાળ', '0', '140', '50', 'KGS'],
    ['Chair', '18', 'Rs.1500', '20', ''],
    ['Short', '', '', '', ''],
    ['Car', '18', '4.5 lakh', '5 k', ''],
  ])
})

// True means that the price holds the tax, false that it comes on top, null that the file does not
// say. A plus sign does not decide alone: "Price + GST" is without tax, "incl. GST + cess" with
// it. The cell can overrule its heading, as "No" does under "Price includes GST". An MRP includes
// tax by law.
test.each([
  [['Item', 'Price', 'Inclusive Of Tax'], ['Tea', '10', 'Inclusive'], true],
  [['Item', 'Price', 'Price includes GST'], ['Tea', '10', 'No'], false],
  [['Item', 'Price + GST', 'GST %'], ['Tea', '10', '5'], false],
  [['Item', 'Price (excl. GST)', 'GST %'], ['Tea', '10', '5'], false],
  [['Item', 'Rate Incl.', 'GST %'], ['Tea', '10', '5'], true],
  [['Item', 'Rate (incl. GST + cess)', 'GST %'], ['Tea', '10', '5'], true],
  [['Item', 'MRP', 'Tax'], ['Tea', '10', '1'], true],
  [['माल', 'एम.आर.पी.', 'Tax'], ['Tea', '10', '1'], true],
  [['Item', 'Price', 'Tax'], ['Tea', '10', '1'], null],
])('%j tells whether GST is in a price', (heading, row, isIn) => {
  expect(pricesWithTax([heading, row], { name: 0, price: 1 })).toEqual([isIn])
})

/**
 * Most rows below end before index 5, which means that they have no size.
 */
const MAP = { name: 0, hsn: 1, price: 2, gst: 3, stock: 4, size: 5 }

test('a file written by hand: what comes in, and why the rest does not', () => {
  // "405" gets back the leading zero that a spreadsheet drops, and a stock of 0 becomes null.
  // Names are compared without regard to capitals, both within the file and with the shop. The
  // shirt may come in because its main item is in existingParents; the kurta has none.
  const { ready, skipped, needHsn } = planItems(
    [
      ['Ghee', '405', '₹ 1,249.75', '5%', '1,500.250'],
      ['Kettle', '8516', '900', '18', '0'],
      ['GHEE', '0405', '10', '5', ''],
      ['Biscuits', '1905', '10', '12%', ''],
      ['Repair', '998714', '300', '18', '3'],
      ['Jaggery', '', '60', '0', ''],
      ['Candles', '3406', '0', '5', ''],
      ['Shirt · M', '6205', '899', '5', '', 'M'],
      ['Kurta', '6204', '749', '5', '', 'L'],
      ['Soap', '3401', '40', '18', ''],
    ],
    MAP,
    { existingNames: ['soap'], existingParents: ['Shirt'] },
  )
  expect(
    ready.map((row) => [row.name, row.hsnCode, row.sellingPricePaise, row.openingQty]),
  ).toEqual([
    ['Ghee', '0405', 1249_75, '1500.25'],
    ['Kettle', '8516', 900_00, null],
    ['Shirt · M', '6205', 899_00, null],
  ])
  expect(needHsn).toBe(1)
  // Row numbers count the heading as row 1, so Ghee is row 2 and Soap is row 11. The list need not
  // follow the file: row 10 comes after row 11.
  expect(skipped.map(({ row, reason }) => `${row} ${reason}`)).toEqual([
    '4 Same name as an earlier row',
    '5 GST 12% ended on 22 Sep 2025 - put the rate now in force on this row and bring it in again',
    '6 A service keeps no stock - leave the stock blank for this row',
    '7 No HSN, and no default set',
    '8 Could not read the price "0"',
    '11 Already in your shop',
    '10 "Kurta" is not in your items, so this size has nothing to belong to',
  ])
})

test('a code with two rates is asked about, and the answer sets the rate', () => {
  // Rates are in hundredths of a percent, so 500 is 5%.
  const option = { exempt: false, variant: 'packed', label: 'Packed', rateBps: 500 }
  const loose = { exempt: true, variant: 'loose', label: 'Loose', rateBps: 0 }
  const questions = [{ kind: 'HSN', prefix: '1006', except: [], options: [option, loose] }] as const
  const rows = [['Rice', '1006', '60', '5', '']]
  // Answers are keyed by the code and name the chosen variant. Without one the code is asked
  // about, along with the rate that was typed; with "loose" the typed 5% gives way to 0%, and the
  // change is reported.
  const plan = (answers: Record<string, string>) => planItems(rows, MAP, { questions, answers })
  expect(plan({}).asked).toMatchObject([{ code: '1006', rows: [2], typedBps: [500] }])
  expect(plan({ '1006': 'loose' })).toMatchObject({
    asked: [],
    changed: [{ fromBps: 500, toBps: 0, reason: 'Loose: 0%' }],
    ready: [{ gstRateBps: 0, gstVariant: 'loose' }],
  })
})

test('without a rate in the list a code with two gets the usual one, or waits for the answer', () => {
  const packed = { exempt: false, variant: 'packed', label: 'Packed', rateBps: 500 }
  const usual = { ...packed, variant: 'default' }
  const nil = { exempt: true, variant: 'nil', label: 'Listed', rateBps: 0 }
  const questions = [
    { kind: 'HSN', prefix: '1006', except: [], options: [packed, nil] },
    { kind: 'HSN', prefix: '3004', except: [], options: [nil, usual] },
  ] as const
  const rows = [
    ['Rice', '1006', '60', '', ''],
    ['Crocin', '3004', '30', '', ''],
  ]
  const plan = (answers: Record<string, string>) => planItems(rows, MAP, { questions, answers })
  // Crocin comes in at once because one of its options is the default; it is still asked about,
  // and its variant stays null. Rice has no default and is held back until someone answers.
  expect(plan({})).toMatchObject({
    asked: [{ code: '1006', rows: [2], typedBps: [] }, { code: '3004' }],
    ready: [{ name: 'Crocin', gstRateBps: 500, gstVariant: null }],
    skipped: [{ name: 'Rice' }],
  })
  // Nothing counts as changed, since no rate was typed that an answer could replace.
  expect(plan({ '1006': 'packed', '3004': 'nil' })).toMatchObject({
    changed: [],
    ready: [{ gstRateBps: 500 }, { gstRateBps: 0, gstVariant: 'nil' }],
  })
})

test.each(['Mobile 1,Mobile 2', 'Phone 1 - Value,Phone 2 - Value'])(
  '%s: whoever has no first number is found by the second',
  (phones) => {
    // Asha's first number is empty, so her second moves up; Gita keeps her first.
    const text = `Name,${phones}\nAsha,,9825010011\nGita,9825010022,9825010033\n`
    const { customers, customerColumns } = readShopFile('list.csv', text)
    const { ready } = planCustomers(customers.slice(1), customerColumns, {})
    expect(ready.map(({ phone }) => phone)).toEqual(['9825010011', '9825010022'])
  },
)

test('customers keep every number, and hear of a GSTIN that is none', () => {
  // Indian mobiles are cut to ten digits, while landlines and foreign numbers stay as written. A
  // wrong GSTIN does not keep Hotel out: the customer comes in without it and is listed apart.
  // Kiran is skipped because a number in the form 9.19825E+11 has lost digits that cannot be
  // recovered.
  const plan = planCustomers(
    [
      ['Asha', '+91 98250-10011', '24AAKFS4821M1ZW'],
      ['Hotel', '(02692) 250-111', '24AAAA'],
      ['John', '+44 20 7946 0958', ''],
      ['asha', '', ''],
      ['', '9825010011', ''],
      ['Kiran', '9.19825E+11', ''],
    ],
    { name: 0, phone: 1, gstin: 2 },
    {},
  )
  expect(plan.ready.map(({ phone, gstin }) => [phone, gstin])).toEqual([
    ['9825010011', '24AAKFS4821M1ZW'],
    ['(02692) 250-111', null],
    ['+44 20 7946 0958', null],
  ])
  expect(plan.wrongGstins).toEqual([{ row: 3, name: 'Hotel', gstin: '24AAAA' }])
  expect(plan.skipped.map(({ reason }) => reason)).toEqual([
    'Same name as an earlier row',
    'No customer name in this row',
    expect.stringMatching(/^Excel has cut the number "9.19825E\+11" short/),
  ])
})

test('rates are compared with the law, or not at all', async () => {
  // All four are typed at 18% and become rows 2 to 5.
  const rows = ['0405', '1006', '9999', '6205'].map((code) => [
    `Item ${code}`,
    code,
    '10',
    '18',
    '',
  ])
  const { ready } = planItems(rows, MAP, {})
  const book: Record<string, BookedRate | undefined> = {
    '0405': { twoRates: false, confirmed: true, rates: [{ rateBps: 500, goods: ['Ghee'] }] },
    '1006': { twoRates: true, confirmed: true, rates: [{ rateBps: 500, goods: ['Rice'] }] },
  }
  const check = await checkRates(ready, async (code) => book[code])
  // Row 2 is corrected because the book has a single rate of 5% for it. Row 3 has two rates, so
  // 18% is neither corrected nor called unchecked. Row 4 is unknown to the book and keeps its 18%.
  expect(check).toMatchObject({
    checked: true,
    corrected: [{ row: 2, fromBps: 1800, toBps: 500 }],
    unchecked: [{ row: 4, toBps: 1800 }],
  })
  const lost = checkRates(ready, async (code) => {
    if (code === '9999') throw new Error('offline')
    return book[code]
  })
  // One failed lookup empties the whole result, even the correction for 0405 found above, and the
  // promise still resolves. A half-made check would look like a full one.
  expect(await lost).toEqual({ checked: false, corrected: [], unchecked: [], shared: [] })
})
