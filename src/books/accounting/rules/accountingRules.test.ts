/*
 * Checks the pure rules behind the accounting screens: journal drafts, percentages, Tally periods
 * and the ZIP writer. Dates are passed in as fixed strings or a fixed moment, so the results do
 * not depend on the day of the run.
 */
import { expect, test } from 'vitest'
import { journalBody, newJournal } from './journalDraft'
import { percentOf } from './percentOf'
import { earlierYears, tallyBundleName, tallyPlan, tallyRange } from './tallyFiles'
import { crc32, zipStore } from './zipStore'

const bytes = (text: string) => new TextEncoder().encode(text)

test('an entry is ready once every line has an account and an amount, on both sides', () => {
  const draft = newJournal('2026-08-05')
  // The two amounts differ on purpose: a draft that does not balance still gives a body, as the
  // draft rules leave that check to others.
  const lines = [
    { ...draft.lines[0]!, account: '6000', amount: '5,000' },
    { ...draft.lines[1]!, account: '1110', amount: '5000.5' },
  ]
  const ready = { ...draft, lines, narration: ' Rent ' }
  expect(journalBody(ready)).toEqual({
    entryDate: '2026-08-05',
    narration: 'Rent',
    lines: [
      { accountCode: '6000', debitPaise: 5000_00 },
      { accountCode: '1110', creditPaise: 5000_50 },
    ],
  })
  const oneSided = lines.map((line) => ({ ...line, side: 'debit' as const }))
  // Each change spoils one thing in a draft that is otherwise ready.
  for (const changes of [
    { date: '2026-02-30' },
    { narration: '  ' },
    { lines: oneSided },
    ...['0', '-5', '1.234', ''].map((amount) => ({ lines: [lines[0]!, { ...lines[1]!, amount }] })),
  ]) {
    // A single fault has to hold back the whole entry.
    expect(journalBody({ ...ready, ...changes })).toBeNull()
  }
})

test('percentages of a statement', () => {
  expect([1250, 1205, 1200, -75].map(percentOf)).toEqual(['12.5%', '12.05%', '12%', '−0.75%'])
})

test('the periods of the files go by the financial year, and none is sent inside another', () => {
  const ranges = (today: string) =>
    (['lastMonth', 'quarter', 'lastQuarter', 'fy', 'lastFy'] as const).map((id) => {
      const { from, to } = tallyRange(id, today)
      return `${from} ${to}`
    })
  expect(ranges('2027-01-15')).toEqual([
    '2026-12-01 2026-12-31',
    '2027-01-01 2027-01-15',
    '2026-10-01 2026-12-31',
    '2026-04-01 2027-01-15',
    '2025-04-01 2026-03-31',
  ])
  // 2028 is a leap year, so February ends on the 29th.
  expect(ranges('2028-03-09')[0]).toBe('2028-02-01 2028-02-29')
  expect(ranges('2026-05-02')[2]).toBe('2026-01-01 2026-03-31')

  const names = (...periods: Parameters<typeof tallyPlan>[1]) =>
    tallyPlan(['vouchers'], periods, '2026-04-20').map(({ range }) => range.from)
  // On 20 April the month, the quarter and the financial year all run from 1 April to today, so
  // one of the three is kept.
  expect(names('month', 'quarter', 'fy')).toEqual(['2026-04-01'])
  // March lies inside January to March and is dropped.
  expect(names('lastQuarter', 'month', 'lastMonth')).toEqual(['2026-01-01', '2026-04-01'])
  const both = tallyPlan(['masters', 'vouchers'], ['fy'], '2026-04-20')
  expect(both.map(({ part }) => part)).toEqual(['masters', 'vouchers'])
  expect(tallyBundleName(both, '2026-04-20')).toBe('tally-export-2026-04-20.zip')
  expect(tallyBundleName(both.slice(0, 1), '2026-04-20')).toBe('tally-masters.xml')
  const booked = ['2023-24', '2024-25', '2025-26', '2026-27']
  const earlier = earlierYears(booked, '2026-04-20')
  // The two earlier years, the last one and the current one make four files.
  expect(tallyPlan(['vouchers'], ['lastFy', 'fy'], '2026-04-20', earlier).length).toBe(4)
  expect(earlier[1]).toEqual({ from: '2024-04-01', to: '2025-03-31' })
})

test('an archive holds its files as they are, by names that stay in one folder', () => {
  // The published check value of CRC-32 for these nine digits.
  expect(crc32(bytes('123456789'))).toBe(0xcbf43926)
  expect(zipStore([])).toHaveLength(22)
  const archive = zipStore(
    [
      { name: 'a/b:c.xml', data: bytes('one') },
      { name: 'x/', data: new Uint8Array() },
    ],
    new Date(2026, 7, 5, 10, 30, 9),
  )
  // The end record takes 22 bytes. Each file adds headers of 30 and 46 bytes, its name twice and
  // its data once; 'x/' has no last part and becomes 'file'.
  expect(archive).toHaveLength(22 + (76 + 2 * 7 + 3) + (76 + 2 * 4))
  const text = new TextDecoder('latin1').decode(archive)
  expect(text).toContain('b_c.xmlone')
  const view = new DataView(archive.buffer)
  // Byte 10 of the first header holds the time; 9 seconds are stored as 4 units of two.
  expect(view.getUint16(10, true)).toBe(10 * 2048 + 30 * 32 + 4)
  expect(view.getUint32(archive.length - 6, true)).toBe(30 + 7 + 3 + 30 + 4)
})
