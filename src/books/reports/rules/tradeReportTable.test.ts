/*
 * Checks three ways in which trade report values are shown: as a table to share, as text for a
 * spreadsheet, and as a single cell by its kind. The first two start from one sample report whose
 * rows leave values out, so gaps are covered along with money, labels and totals.
 */
import { expect, test } from 'vitest'
import { cellText } from '../parts/tradeCell'
import { reportCsv, tradeReportTable } from './tradeReportTable'

/**
 * Marks whatever went through translation: 'North' and '=1+1' must come out bare, while labels and
 * 'Walk-in customer' gain the quotes.
 */
const tr = (text: string): string => `«${text}»`

const REPORT = {
  title: 'Sales by route',
  columns: [
    { key: 'route', label: 'Route', kind: 'text' },
    { key: 'bills', label: 'Bills', kind: 'int' },
    { key: 'netPaise', label: 'Net, less returns', kind: 'paise' },
  ],
  rows: [
    { route: '=1+1', bills: 2, netPaise: -12_345 },
    { route: 'North' },
    { route: 'Walk-in customer' },
  ],
  totals: { netPaise: -12_345 },
}

test('a trade report as a table to share: money as money, gaps as gaps', () => {
  expect(tradeReportTable(REPORT, 'April', tr)).toEqual({
    title: '«Sales by route»',
    subtitle: 'April',
    columns: [
      { label: '«Route»' },
      { label: '«Bills»' },
      { label: '«Net, less returns»', money: true },
    ],
    rows: [
      ['=1+1', 2, -12_345],
      ['North', null, null],
      ['«Walk-in customer»', null, null],
    ],
    totals: ['«Total»', null, -12_345],
  })
})

// The apostrophe before =1+1 makes a spreadsheet take it as text, yet the negative amount must
// stay a bare number. The last empty string stands for the line break that ends the text.
test('a trade report as a text for a spreadsheet, which runs nothing in it', () => {
  const inHindi = (text: string) => (text === 'Walk-in customer' ? 'बिना नाम' : text)
  expect(reportCsv(REPORT, inHindi, 'Total').split('\r\n')).toEqual([
    'Route,Bills,"Net, less returns"',
    "'=1+1,2,-123.45",
    'North,,',
    'बिना नाम,,',
    'Total,,-123.45',
    '',
  ])
})

test.each([
  ['qty', '0.000', '0'],
  ['qty', ' 12.500 ', '12.5'],
  ['qty', '1200', '1200'],
  ['date', '2026-03-05T23:00:00Z', '5 Mar 2026'],
  ['paise', 12_345, '₹123.45'],
  ['int', 0, '0'],
  ['text', null, '-'],
  ['paise', '', '-'],
])('a cell of kind %s with %j reads %s', (kind, value, text) => {
  expect(cellText(kind, value)).toBe(text)
})
