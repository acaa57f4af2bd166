/*
 * Checks the three forms of a customer's statement, CSV, message and printed page, against one
 * shared khata. Its texts hold what each form could trip over: a comma, quotes, Gujarati letters,
 * a leading `=`, and `&` and `<`.
 */
import { read } from '@e965/xlsx'
import { expect, test } from 'vitest'
import { formatPaise } from '#/billing/units'
import { dateText } from '#/ui/dates'
import { khataCsv, khataOf, khataText, khataWords } from './rules/khata'
import { KHATA_PAPERS, khataHtml, type KhataPaper, khataSize } from './khataHtml'

/**
 * Spread as the last two arguments, so the order has to stay money, then date.
 */
const formats = [formatPaise, (day: string) => dateText(day)] as const
const words = khataWords(true)
const none = {
  displayName: '',
  openingBalancePaise: 0,
  closingBalancePaise: 0,
  outstandingPaise: 0,
}
const line = { voucherType: 'invoice', voucherId: '1', debitPaise: 118_000, creditPaise: 0 }
/**
 * The figures agree with each other: 118000 billed less 119250 received leaves -1250 paise, shown
 * as -12.50. No period is given, yet the tests expect 2 to 3 May, the days of the first and last
 * line.
 */
const khata = khataOf(
  {
    ...none,
    closingBalancePaise: -1250,
    totals: { debitPaise: 118_000, creditPaise: 119_250 },
    lines: [
      { ...line, date: '2025-05-02', voucherNumber: '1,2', runningBalancePaise: 118_000 },
      {
        ...line,
        date: '2025-05-03',
        voucherType: '=cmd()',
        voucherNumber: 'રસીદ "7"',
        debitPaise: 0,
        creditPaise: 119_250,
        runningBalancePaise: -1250,
      },
    ],
  },
  'Asha & <Sons>',
  null,
)

test('a spreadsheet reads a statement as it was written', () => {
  // `raw` keeps each cell as the text in the file; without it the reader would turn dates and
  // amounts into values of its own.
  const sheet = read(khataCsv(khata, words), { type: 'string', raw: true }).Sheets['Sheet1']
  // Row 2 is the opening balance, 3 and 4 are the lines, 5 the totals and 6 the closing balance.
  // B4 must start with an apostrophe, so that a spreadsheet takes `=cmd()` as text and not as a
  // formula.
  const cells = ['A2', 'E2', 'B3', 'C3', 'D3', 'B4', 'E4', 'C5', 'E6']
  expect(cells.map((cell) => String(sheet?.[cell]?.v ?? ''))).toEqual([
    '2025-05-02',
    '0.00',
    'Bill 1,2',
    '1180.00',
    '',
    `'=cmd() રસીદ "7"`,
    '-12.50',
    '1180.00',
    '-12.50',
  ])
})

test('a statement as a message', () => {
  expect(khataText(khata, words, 'Mehta Kirana', ...formats).split('\n')).toEqual([
    'Mehta Kirana - Khata statement: Asha & <Sons>',
    'Period: 2 May 2025 - 3 May 2025',
    'Opening balance: ₹0.00',
    '2 May 2025 Bill 1,2 +₹1,180.00 = ₹1,180.00',
    '3 May 2025 =cmd() રસીદ "7" -₹1,192.50 = -₹12.50',
    'They owe now: -₹12.50',
  ])
})

test('a statement on paper: what people typed is no markup, and a slip is as long as its lines', () => {
  const page = (paper: KhataPaper, of = khata) => khataHtml(of, paper, words, 'Mehta', ...formats)
  expect(page('A5')).toContain('Khata statement: Asha &amp; &lt;Sons&gt;</strong>')
  const empty = khataOf(none, 'Asha', null)
  expect(page('A4', empty)).toContain('Period: — - —')
  expect(page('A4', empty)).toContain('Nothing billed or received in this period.')

  const sizes = KHATA_PAPERS.map((paper) => khataSize(paper, khata, words))
  expect(sizes.map(({ width }) => width)).toEqual([595, 420, 227])
  const [, height] = /@page{size:80mm (\d+)mm;margin:3mm}/.exec(page('SLIP')) ?? []
  // The page states its height in millimetres and `khataSize` in points; both must come from the
  // same figure.
  expect(Math.round((Number(height) * 72) / 25.4)).toBe(sizes[2]?.height)
  // The two lines take two text rows each, 2 × (2 × 3.7 + 2) = 18.8 mm or about 53 points, well
  // above the 20 asked for.
  expect(sizes[2]?.height).toBeGreaterThan(khataSize('SLIP', empty, words).height + 20)
})
