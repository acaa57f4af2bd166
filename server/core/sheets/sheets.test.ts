/*
 * Checks the reading and writing of sheets with files made in memory. Text goes in as plain bytes,
 * while workbooks are built with the library and written out first, so that formats, hidden sheets
 * and widths pass through a real file. The written rows are read back with readSheet, so a change
 * on either side can break that test.
 */
import { read, utils, write } from '@e965/xlsx'
import { expect, test } from 'vitest'
import { readOneSheet, readSheet } from './readSheet'
import { type SheetCell, sheetFile, type SheetFormat } from './writeSheet'

const bytesOf = (text: string) => new TextEncoder().encode(text)

test.each([
  [
    'as people see it',
    bytesOf('Date,Ref,Amount\n05/04/2026,007,"1,234.50"\n,,\n'),
    ['05/04/2026', '007', '1,234.50'],
  ],
  [
    'with semicolons',
    bytesOf('Date;Ref;Amount\n05/04/2026;007;1234,50\n'),
    ['05/04/2026', '007', '1234,50'],
  ],
  [
    'with tabs in UTF-16',
    new Uint8Array(Buffer.from('\uFEFFDate\tRef\n05/04/2026\tચા\n', 'utf16le')),
    ['05/04/2026', 'ચા'],
  ],
  [
    'as a bank keeps its zeros from Excel',
    bytesOf('Date,Ref\n"=""05-04-2026""","=""007"""\n'),
    ['05-04-2026', '007'],
  ],
  [
    'from a page that is called Excel',
    bytesOf(
      '<table><tr><td>Statement</td></tr></table><table><tr><th>Date</th><th>Ref</th></tr><tr><td>5/4/26</td><td>007</td></tr></table>',
    ),
    ['5/4/26', '007'],
  ],
  ['in old Windows letters', new Uint8Array([...bytesOf('Name\nCaf'), 0xe9]), ['Café']],
])('a list is read %s', (_, bytes, second) => {
  // Matching an array also checks its length: the row of bare commas has to be dropped, and the
  // web page's letterhead table must not be the one that is read.
  expect(readSheet(bytes)).toMatchObject([expect.anything(), second])
})

test('an Excel file is read as it is shown, its days as India writes them', () => {
  const sheet = utils.aoa_to_sheet([
    ['Date', 'Amount', 'Account', 'Barcode'],
    [
      { t: 'n', v: 46117, z: 'm/d/yy' },
      { t: 'n', v: 1234.5, z: '#,##0.00' },
      { t: 'n', v: 7, z: '000' },
      8901234567890,
    ],
    [],
    // In red, which nobody sees here.
    [
      { t: 's', v: 'end' },
      { t: 'n', v: -400, z: '0.00;[Red]0.00' },
    ],
  ])
  const bytes = new Uint8Array(write(utils.book_new(sheet, 'A'), { type: 'array' }))
  // 46117 is 5 April 2026. The barcode would otherwise show as 8.90123E+12, the empty row keeps
  // its place, and -400 gets back the minus that its red format leaves out.
  expect(readSheet(bytes)).toEqual([
    ['Date', 'Amount', 'Account', 'Barcode'],
    ['05-04-2026', '1,234.50', '007', '8901234567890'],
    [],
    ['end', '-400.00'],
  ])
})

test('what is no list is refused in words', () => {
  // It starts with the two bytes of an Excel file, so it is tried as a workbook and not as text.
  const broken = new Uint8Array([0x50, 0x4b, 3, 4, 1, 2, 3])
  const pdf = new TextEncoder().encode('%PDF-1.7\nDate,Amount')
  for (const bytes of [broken, pdf, new Uint8Array([0x89, 0x50, 0, 1]), new Uint8Array()]) {
    expect(() => readSheet(bytes)).toThrow('This file cannot be read.')
  }
})

test('what is written comes back, with its money, and runs no formula', async () => {
  const rows: SheetCell[][] = [
    ['ग्राहक', 'Due', 'Bills'],
    ['=1+1', { paise: -1234_50 }, 3],
    ['Asha, "A"', null, 0],
  ]
  const back = async (format: SheetFormat) =>
    readSheet(new Uint8Array(await sheetFile('dues', rows, format).arrayBuffer()))
  expect(await back('csv')).toEqual([
    ['ग्राहक', 'Due', 'Bills'],
    ["'=1+1", '-1234.50', '3'],
    ['Asha, "A"', '', '0'],
  ])
  // A cell typed as text needs no apostrophe before =1+1, as the CSV does. The thousands comma
  // comes from the number format of the money cell.
  expect(await back('xlsx')).toEqual([
    ['ग्राहक', 'Due', 'Bills'],
    ['=1+1', '-1,234.50', '3'],
    ['Asha, "A"', '', '0'],
  ])
})

test('a column is as wide as the table, not as the sentences around it', async () => {
  const rows: SheetCell[][] = [
    ['Profit and loss of the whole shop'],
    ['Name', 'Amount'],
    ['Net profit', { paise: 1234_50 }],
    [],
    ['From the books as they stand today, for your chartered accountant'],
  ]
  const file = await sheetFile('profit', rows, 'xlsx').arrayBuffer()
  // Without cellStyles the library leaves out the column widths.
  const { Sheets } = read(new Uint8Array(file), { cellStyles: true })
  // Only the two rows with something in their second column count: "Net profit" has 10 characters
  // and "1234.50" has 7, and each column gets 2 more.
  expect(Sheets['Sheet1']?.['!cols']?.map(({ wch }) => wch)).toEqual([12, 9])
})

test('of several lists in a file the first that is seen is read, and the others are named', () => {
  const book = utils.book_new()
  for (const name of ['Units', 'Empty', 'Grocery', 'Toys']) {
    const rows =
      name === 'Empty'
        ? [[]]
        : [
            ['Item', 'Price'],
            [name, 9],
          ]
    utils.book_append_sheet(book, utils.aoa_to_sheet(rows), name)
  }
  // 1 hides the sheet. Empty is no table, so Grocery comes first and only Toys is left to name.
  utils.book_set_sheet_visibility(book, 'Units', 1)
  expect(readOneSheet(new Uint8Array(write(book, { type: 'array' })))).toEqual({
    rows: [
      ['Item', 'Price'],
      ['Grocery', '9'],
    ],
    name: 'Grocery',
    others: ['Toys'],
  })
})
