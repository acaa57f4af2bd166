/*
 * Checks the way from a server's reply to what people see: builders make a ReportTable of plain
 * objects, stampTable and renderBody ready it for a file, and columnLooks, fitted and entryOf lay
 * it out on a screen. The translators handed in are simple functions, some of which mark their
 * text, so that an expected cell shows which words went through them. The tests share two small
 * helpers and no changing state.
 */
import { expect, test } from 'vitest'
import { cashSheetTable, ledgerTable, profitLossTable } from './bookTables'
import { gstr3bTable, hsnTable } from './gstTables'
import { changePct, marginText } from './insightWords'
import { expenseCategoryTable } from './partyTables'
import { renderBody, reportFileName, type ReportTable, stampTable } from './reportTable'
import { columnLooks, entryOf, fitted, isSectionRow } from './tableLook'

const tr = (text: string) => text
const titled = (title: string): ReportTable => ({ title, columns: [], rows: [] })

test('a table says once what its figures are good for, and takes only what it has to the server', () => {
  const own = stampTable(titled('Sale Report'), tr)
  expect(own.note).toMatch(/^Management figures/)
  // Compared with toBe, as the same object must come back: stampTable finds its words in the note
  // already and makes no copy.
  expect(stampTable(own, tr)).toBe(own)
  const tax = stampTable({ ...titled('GSTR-3B'), status: 'return', note: 'Indicative.' }, tr)
  expect(tax.note).toBe('Indicative. Draft for your CA to check before filing.')
  // The status stays behind, and a subtitle, note or totals that the table lacks is left out as a
  // key, not sent as undefined.
  expect(Object.keys(renderBody(titled('A'), 'pdf'))).toEqual([
    'title',
    'columns',
    'rows',
    'format',
  ])
})

// Each run of other characters becomes one hyphen, so " & " gives "profit-loss". A title with no
// Latin letters or digits leaves nothing, and "report" takes its place.
test.each([
  ['GSTR-3B', 'kelmora-gstr-3b-2025-04-30.pdf'],
  ['Profit & Loss', 'kelmora-profit-loss-2025-04-30.pdf'],
  ['वेचाण', 'kelmora-report-2025-04-30.pdf'],
])('%s is shared as %s', (title, name) => {
  expect(reportFileName(titled(title), '2025-04-30', 'pdf')).toBe(name)
})

test('a return is drawn whatever the server leaves out, and splits what could not be claimed', () => {
  const labels = (reply: unknown) =>
    gstr3bTable(reply, undefined, tr).rows.map(([label]) => String(label).split(' ')[0])
  const always = ['3.1(a)', '3.1(b)', '3.1(c)', '4(A)', 'Tax']
  expect(labels(null)).toEqual(always)
  // A text or a list where a block belongs must count as missing, and the fixed rows stay.
  expect(labels({ eligibleItc: 'none', netPayable: [] })).toEqual(always)
  const { rows } = gstr3bTable(
    {
      nonGstSupplies: { taxableAmountPaise: 5 },
      appSupplies: { taxableAmountPaise: 6 },
      inwardReverseCharge: { taxableAmountPaise: 7, igstPaise: Number.NaN },
      itcPaidBack: { igstPaise: 4 },
      itcBlocked: { paise: 30, byClause: { scheme: 10, owner: 20 } },
    },
    undefined,
    tr,
  )
  // The slice skips 3.1(a) to 3.1(c). Only the first two cells are compared, so the IGST of 4 paid
  // back does not show here. The blocked 30 is split into 20 and 10, with the owner's share first.
  expect(rows.slice(3, 10).map(([label, value]) => [String(label).slice(0, 24), value])).toEqual([
    ['3.1(e) Non-GST outward s', 5],
    ['3.1.1(ii) Sold through a', 6],
    ['3.1(d) Inward supplies o', 7],
    ['4(A) Eligible input tax ', null],
    ['4(B)(1) Paid back on los', null],
    ['Credit not claimed (your', 20],
    ['Credit not claimed (5% s', 10],
  ])
})

test('accounts and categories are called what the application calls them elsewhere', () => {
  const hindi = (text: string) => `${text} (hi)`
  const income = { lines: [{ name: 'Sales income', amountPaise: 5 }] }
  expect(profitLossTable({ income }, undefined, hindi).rows[1]).toEqual(['Sales income (hi)', 5])
  // The empty category must get the translator's word, while a named one goes through the fourth
  // argument.
  const spent = ['Rent', ''].map((category) => ({ category, entryCount: 1, totalPaise: 5 }))
  const { rows } = expenseCategoryTable(spent, undefined, hindi, (category) => `My ${category}`)
  expect(rows.map(([name]) => name)).toEqual(['My Rent', 'Uncategorised (hi)'])
  const moved = [
    { kind: 'payment', description: 'Walk-in customer', inPaise: 60_00 },
    { kind: 'expense', description: 'Sunil', reference: 'Salaries', outPaise: 3000_00 },
    // Of nobody: the server names the kind.
    { kind: 'expense', description: 'Expense', reference: 'Rent', outPaise: 8000_00 },
    { kind: 'other-income', description: 'Other income', inPaise: 500_00 },
  ]
  // Brackets show each piece that was translated: the name of a person must stay bare, while the
  // kind and the category beside it are wrapped.
  const aloud = (text: string) => `<${text}>`
  const day = cashSheetTable({ rows: moved }, undefined, aloud, aloud)
  expect(day.rows.slice(1, 5).map(([detail]) => detail)).toEqual([
    '<Receipt> <Walk-in customer>',
    '<Expense> Sunil (<Salaries>)',
    '<Expense> (<Rent>)',
    '<Other income>',
  ])
})

test('HSN codes: rates with their places, and a column for a union territory only where it has tax', () => {
  const code = {
    code: '0405',
    gstRateBps: 250,
    quantity: '2',
    taxableAmountPaise: 1,
    igstPaise: 0,
    cgstPaise: 0,
    sgstPaise: 0,
    cessPaise: 0,
  }
  // Without a unit the code falls back to "OTH" and keeps its quantity; with "NA" the quantity is
  // blank. 250 basis points read 2.50%, and 1800 read 18% with no places.
  const plain = hsnTable([code, { ...code, unit: 'NA', gstRateBps: 1800 }], undefined, tr)
  expect(plain.rows.map((row) => row.slice(0, 5))).toEqual([
    ['0405', null, 'OTH', '2.50%', '2'],
    ['0405', null, 'NA', '18%', null],
  ])
  const withUtgst = hsnTable([code, { ...code, utgstPaise: 9 }], undefined, tr)
  expect([plain.columns, ...plain.rows].map((row) => row.length)).toEqual([10, 10, 10])
  // One code with this tax adds the column for both rows. Headings and rows must stay equally
  // long, because cells find their column by position alone.
  expect([withUtgst.columns, ...withUtgst.rows].map((row) => row.length)).toEqual([11, 11, 11])
})

test('counts stand to the right, also with gaps; only a heading in capitals is bold', () => {
  const columns = ['Item', 'Bills', 'Mixed', 'Empty'].map((label) => ({ label }))
  const rows = [
    ['A', 1, 'x', null],
    ['B', null, 2, null],
  ]
  // "Bills" holds a number and a gap, so it counts as numeric. One text spoils "Mixed", and
  // "Empty" has no number to go by.
  const looks = columnLooks({ title: '', columns, rows })
  expect(looks.map(({ isNumeric }) => isNumeric)).toEqual([false, true, false, false])
  const headings = ['COST OF GOODS SOLD', 'Mandi agent: turnover', '4(A) ક્રેડિટ', '']
  // The Gujarati label equals its own upper case and has a Latin "A", so only the check for Indian
  // letters keeps it from being a heading.
  expect(headings.map((text) => isSectionRow([text, null]))).toEqual([true, false, false, false])
})

test('on a phone a table is shown whole, or row by row with its main amount', () => {
  const money = (label: string) => ({ label, money: true as const })
  const bills: ReportTable = {
    title: '',
    columns: [
      ...['Date', 'Entry', 'Number', 'Customer'].map((label) => ({ label })),
      money('Amount'),
      money('Balance due'),
    ],
    rows: [['2026-12-20', 'Bill', 'INV/26-27/0003', 'Kiran Patel', 1968_00, 1668_00]],
    totals: [null, 'Total', null, null, 1968_00, null],
  }
  const trial: ReportTable = {
    title: '',
    columns: [{ label: 'Code' }, { label: 'Account' }, money('Debit'), money('Credit')],
    rows: [['1100', 'Trade receivables', 12_34_567_00, 0]],
  }
  const widths = (table: ReportTable, room: number) =>
    fitted(table, room)?.map(({ width }) => width)
  // The usual widths add up to 514, which fits in 700, so they come back untouched.
  expect(widths(trial, 700)).toEqual([170, 120, 112, 112])
  // Here 514 is too much, but the least widths need only about 299. The 27 or so left over go to
  // the account names, which lack the most, and the sum fills the room exactly.
  expect(widths(trial, 326)?.reduce((sum, width) => sum + width, 0)).toBeCloseTo(326)
  // Even the least widths of these six columns need about 479, so the caller gets null and shows
  // entries instead.
  expect(fitted(bills, 326)).toBeNull()
  // "Amount" wins because the totals row has a number under it; "Balance due" has null there and
  // moves to the note with its label.
  expect(entryOf(bills, bills.rows[0] ?? [])).toEqual({
    title: '20-12-2026',
    amount: '₹1,968.00',
    amountLabel: 'Amount',
    note: 'Bill · INV/26-27/0003 · Kiran Patel · Balance due ₹1,668.00',
  })
  expect(entryOf(bills, bills.totals ?? [])).toMatchObject({ title: 'Total', note: '' })

  const khata = ledgerTable(
    {
      openingBalancePaise: 0,
      closingBalancePaise: 5_00,
      totals: { debitPaise: 9_00, creditPaise: 4_00 },
    },
    tr,
  )
  // The balance must stand beside each row: ₹5.00 at the end, not the debits of ₹9.00 or the
  // credits of ₹4.00. An opening balance of zero is still shown.
  const besides = [...khata.rows, khata.totals ?? []].map((row) => entryOf(khata, row).amount)
  expect(besides).toEqual(['₹0.00', '₹5.00'])
})

test('changes and margins keep their sign', () => {
  const changes = [
    [9, 8],
    [7, 8],
    [50, -100],
    [5, 0],
  ] as const
  // Halves round upwards: 12.5 gives 13 and -12.5 gives -12. From -100 to 50 is a rise of 150,
  // measured against the size of the earlier figure. An earlier zero gives no percentage.
  expect(changes.map(([current, prior]) => changePct({ current, prior }))).toEqual([
    13,
    -12,
    150,
    null,
  ])
  expect([1234, -5, -250, null].map(marginText)).toEqual(['12.34%', '-0.05%', '-2.50%', '—'])
})
