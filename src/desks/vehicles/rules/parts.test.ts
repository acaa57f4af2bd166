/*
 * Covers the smaller rules of the vehicle desk: fit tags, warranty days, weights and the claim
 * letter. Days are passed in as text, so the results do not depend on the clock.
 */
import { expect, test } from 'vitest'
import { claimLetterLines } from './claims'
import { fitTag } from './fitTag'
import { addFit, fitWords, removeFits } from './itemFits'
import { kgText, kgToGrams } from './scrap'
import { vehiclesWith } from './vehicleList'
import { warrantyDaysLeft, warrantyLeft } from './warrantyLeft'

test('a vehicle is taken off with all its years, and "fits all" only when nothing else names it', () => {
  const part = { partNo: 'A1', fits: ['maruti/swift@2010-2015', 'maruti/swift@2018-', '*'] }
  expect(removeFits(part, 'maruti', 'swift')).toEqual({ partNo: 'A1', fits: ['*'] })
  // No tag names the Swift here, so it fitted through "*", and that is what goes.
  expect(removeFits({ fits: ['*', 'hyundai/i20'] }, 'maruti', 'swift').fits).toEqual([
    'hyundai/i20',
  ])
  // A tag that is there already is not added twice.
  expect(addFit(part, '*').fits).toEqual(part.fits)
  const many = Array.from({ length: 200 }, (_, at) => `maruti/m${at}`)
  // The list is cut at 200 from the front, so the new tag is the one that is lost.
  expect(addFit({ fits: many }, 'hero/glamour').fits).toEqual(many)
})

test.each([
  [fitTag('maruti', 'swift', 2018, 2022), 'Maruti Suzuki Swift 2018-2022'],
  [fitTag('hero', 'glamour', null, 2019), 'Hero Glamour -2019'],
  [fitTag('hero', 'glamour'), 'Hero Glamour'],
  [fitTag('hero', 'gone'), null],
  ['*', null],
])('%s reads %s', (tag, words) => expect(fitWords(tag, vehiclesWith(null))).toBe(words))

test('a warranty ends with a short month, and the day on the bill counts before the months', () => {
  // One month after 31 January is 29 February in a leap year: one day left on the 28th, and -1 on
  // 1 March.
  expect(warrantyLeft('2024-01-31', 1, '2024-02-28')).toEqual({ endsOn: '2024-02-29', daysLeft: 1 })
  expect(warrantyLeft('2024-01-31', 1, '2024-03-01')?.daysLeft).toBe(-1)
  expect(warrantyLeft('2024-01-31', 0, '2024-03-01')).toBeNull()
  // Twelve months would run far past March, but warrantyTill on the line wins: from 12 back to 10
  // March is -2.
  const piece = { soldAt: '2026-01-01', line: { tradeFields: { warrantyTill: '2026-03-10' } } }
  expect(warrantyDaysLeft(piece, 12, '2026-03-12')).toBe(-2)
  expect(warrantyDaysLeft({ soldAt: '2026-01-01' }, 2, '2026-03-01')).toBe(0)
})

// Decimals are padded to three digits, so "0.25" is 250 grams. A seventh digit before the point, a
// fourth behind it, or a point with no digit on either side gives null.
test.each([
  ['12.5', 12_500],
  ['0.25', 250],
  ['7', 7_000],
  ['12.', null],
  ['.5', null],
  ['1.2345', null],
  ['1234567', null],
])('%s kg is %s grams', (text, grams) => expect(kgToGrams(text)).toBe(grams))

test('the letter leaves out what nobody knows', () => {
  expect(kgText(250)).toBe('0.250 kg')
  const nothing = {
    shop: 'Mehta',
    supplier: ' ',
    item: 'B1',
    serialNo: 'B1',
    customerName: null,
    soldInvoiceNo: null,
    soldOn: null,
    replacementSerialNo: null,
    note: '',
  }
  // A supplier of mere spaces counts as unknown.
  const lines = claimLetterLines({ ...nothing, date: '2026-03-04' })
  expect(lines.slice(0, 2)).toEqual(['Date: 04-03-2026', 'To: The supplier'])
  expect(lines.join('\n')).not.toMatch(/Sold on|Customer|Complaint/)
  const sold = { ...nothing, soldInvoiceNo: 'INV/1', soldOn: '2025-03-04T10:15:00Z', date: '' }
  expect(claimLetterLines(sold)).toContain('Sold on: INV/1 dated 04-03-2025')
})
