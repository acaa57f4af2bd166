/*
 * Checks three rules of the lorry desk by tables of cases: what a scanned text is read as, how
 * many labels are printed, and which moment a step of the goods is given.
 */
import { expect, it } from 'vitest'
import { labelCount, labelQrText, lrQrText, readScan } from './lrScan'
import { lrMoment } from './lrMoment'

const ID = '0b6a1f7e-52c1-4f0a-9a63-7d2f1c9e4b10'

// Case and outer spaces do not matter, and other text is taken as a number up to 40 characters.
it.each([
  [lrQrText(ID).toUpperCase(), { id: ID }],
  [` ${labelQrText(ID, 12)} `, { id: ID }],
  [`${labelQrText(ID, 12)}/3`, null],
  ['lr/26-27/00012', { number: 'LR/26-27/00012' }],
  ['a'.repeat(40), { number: 'A'.repeat(40) }],
  ['a'.repeat(41), null],
  ['  ', null],
])('reads %s', (text, read) => {
  expect(readScan(text)).toEqual(read)
})

it('prints a label for each package, within reason', () => {
  // Whatever is not a whole number above 0 gives one label, and 750 stops at 500.
  expect([null, 0, -3, 2.5, 40, 750].map(labelCount)).toEqual([1, 1, 1, 1, 40, 500])
})

// "9:30" is wrong for today but passes for the day before, where the time is not read.
it.each([
  ['IN_TRANSIT', '2026-12-10', '09:30', { at: '2026-12-10T09:30:00+05:30' }],
  ['IN_TRANSIT', '2026-12-10', '9:30', { wrong: 'time' }],
  ['IN_TRANSIT', '2026-12-09', '9:30', { at: '2026-12-09' }],
  ['DELIVERED', '2026-12-10', '09:30', { at: '2026-12-10' }],
  ['DELIVERED', '2026-12-11', '', { wrong: 'day' }],
  ['DELIVERED', '2026-12-04', '', { wrong: 'day' }],
  ['DELIVERED', '2026-12-5', '', { wrong: 'day' }],
])('goods %s on %s at "%s"', (step, day, time, moment) => {
  // The LR date carries a time, so the cases also cover its being cut to the day.
  const lr = { lrDate: '2026-12-05T00:00:00+05:30', today: '2026-12-10' }
  expect(lrMoment({ step, day, time, ...lr })).toEqual(moment)
})
