/*
 * Pins down three things in turn: how a number format is written out, measured and taken apart,
 * how typed numbering fields become a change to save, and which documents a trade can number. Pure
 * functions are called with literal formats and one sample card, so nothing is stored between the
 * tests. The reach in the first table and the refusals further down both rest on a longest number
 * of 16 characters.
 */
import { describe, expect, it } from 'vitest'
import { profileFor } from '#/trade/rules/profileFor'
import { templateFor } from '#/trade/rules/templateFor'
import { checkNumbers, draftOf, type NumberingCard } from './numbering'
import { numberingDocsFor } from './numberingDocs'
import { buildFormat, cleanCode, fitsUpTo, parseFormat, renderNumber } from './seriesFormat'

const YEAR = '2026-27'

// The reach is what 16 characters leave for the counter: "INV/26-27/" takes 10, so six digits fit,
// while "ABCDEFGH/2026-27/" takes 17 and not even one does. Seven digits is the most ever tried,
// hence 9,999,999 for the short formats. Unknown tokens such as {X} and {N:0} stay as they stand.
it.each([
  ['INV/{FYSHORT}/{N:4}', 1, 'INV/26-27/0001', 999_999],
  ['INV/{FY}/{N:4}', 1, 'INV/2026-27/0001', 9999],
  ['INV-{YYYY}-{N:5}', 1, 'INV-2026-00001', 9_999_999],
  ['{SERIES}{YY}{N}', 12_345, 'INV2612345', 9_999_999],
  ['ABCDEFGH/{FY}/{N:5}', 7, 'ABCDEFGH/2026-27/00007', 0],
  ['INV/{X}/{N:0}', 7, 'INV/{X}/{N:0}', 9_999_999],
])('%s writes %i as %s and lasts up to %i', (format, number, text, reach) => {
  expect(renderNumber(format, YEAR, number)).toBe(text)
  expect(fitsUpTo(format, YEAR, 16)).toBe(reach)
})

it('shows a format in its builder, where it has that shape', () => {
  // Outer blanks are trimmed and {SERIES} becomes the series itself, so building the format again
  // writes B2 and not the token.
  const parts = parseFormat(' {SERIES}/{FY}/{N:4} ', 'B2')
  expect(parts).toEqual({ code: 'B2', year: '{FY}', sep: '/', digits: 4 })
  expect(parts && buildFormat(parts)).toBe('B2/{FY}/{N:4}')
  expect(parseFormat('{N:7}')).toEqual({ code: '', year: '', sep: '/', digits: 7 })
  // Refused in turn for two different separators, a counter without a width, and a year token the
  // builder lacks with no separator after it.
  expect(['INV/{FY}-{N:4}', 'INV/{N}', '{YY}{N:3}'].map((format) => parseFormat(format))).toEqual([
    null,
    null,
    null,
  ])
  expect(cleanCode('inv-24 a long one')).toBe('INV24ALO')
})

describe('a change of numbers', () => {
  const CARD: NumberingCard = {
    documentType: 'invoice',
    series: 'INV',
    fiscalYear: YEAR,
    highWaterMark: 120,
    numberFormat: '{SERIES}/{FYSHORT}/{N:4}',
    nextNumber: 121,
  }
  // Lays the typed fields over the card's own draft, so each case names only what the user
  // altered.
  const check = (card: NumberingCard, typed: Partial<ReturnType<typeof draftOf>>) =>
    checkNumbers(card, { ...draftOf(card), ...typed }, YEAR, 16)

  it('holds only what was changed', () => {
    expect(check(CARD, {}).change).toBeNull()
    // An emptied box counts as untouched, not as zero.
    expect(check(CARD, { nextNumber: '' }).change).toBeNull()
    const own = check(CARD, { isOwn: true, ownFormat: 'TX-{N:4}', nextNumber: '208' })
    expect(own).toMatchObject({ preview: 'TX-0208', isOk: true })
    expect(own.change).toEqual({
      documentType: 'invoice',
      series: 'INV',
      fiscalYear: YEAR,
      numberFormat: 'TX-{N:4}',
      nextNumber: 208,
    })
  })

  it('goes no further when a number is taken, too long or none', () => {
    expect(check(CARD, { nextNumber: '120' })).toMatchObject({ isTaken: true, isOk: false })
    // In turn: no counter, a blank that a legal number may not hold, 19 characters before the
    // counter even begins, and nothing at all.
    for (const ownFormat of ['TX', 'TX {N}', 'ABCDEFGHIJ/{FY}/{N}', '']) {
      expect(check(CARD, { isOwn: true, ownFormat }).isOk).toBe(false)
    }
  })

  it('begins in April where this year runs on', () => {
    const nextYear = { fiscalYear: '2027-28', numberFormat: 'INV/{N:4}', nextNumber: 1 }
    // The 5 is far below this year's 120 and still passes, since the change goes to 2027-28, which
    // counts from 1.
    const locked = check({ ...CARD, locked: true, nextYear }, { nextNumber: '5' })
    expect(locked).toMatchObject({ isOk: true, change: { fiscalYear: '2027-28', nextNumber: 5 } })
  })
})

it('offers the documents of the trade, with bills and receipts for everybody', () => {
  const types = (trade: 'kirana' | 'transport') =>
    numberingDocsFor(templateFor(trade), profileFor(trade).docs).map(({ type }) => type)
  expect(types('kirana')).toEqual(expect.arrayContaining(['invoice', 'receipt']))
  expect(types('kirana')).not.toContain('consignment-note')
  expect(types('transport')).toContain('consignment-note')
})
