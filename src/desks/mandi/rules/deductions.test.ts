/*
 * Checks how typed deduction rows become the lines that are sent, using the real readers of rupees
 * and per cent, and which quick heads are still on offer.
 */
import { expect, test } from 'vitest'
import { percentToBps } from '#/billing/typedFields'
import { rupeesToPaise } from '#/billing/units'
import { type DeductionRow, deductionsToSend, newRow, quickLeft } from './deductions'

/**
 * Starts from an empty row with a name of its own, so that each case states only what it changes.
 */
const own = (changes: Partial<DeductionRow>): DeductionRow => ({
  ...newRow(1, null, 'Unloading'),
  ...changes,
})
const read = (...rows: DeductionRow[]) => deductionsToSend(rows, rupeesToPaise, percentToBps)

// An untouched row gives no line and is not invalid, while a bad one gives no line and is. The
// limit is tested on both sides: 20 gives 2000 bps and passes, 20.01 does not.
test.each([
  ['nothing typed', own({}), [], false],
  ['20 per cent', own({ rate: ' 20 ' }), [{ head: 'Unloading', bps: 2000 }], false],
  ['more than 20 per cent', own({ rate: '20.01' }), [], true],
  ['no per cent', own({ rate: '0' }), [], true],
  ['rupees with a comma', own({ amount: '1,500' }), [{ head: 'Unloading', paise: 150_000 }], false],
  ['no rupees', own({ amount: '0' }), [], true],
  ['both', own({ rate: '2', amount: '10' }), [], true],
  ['no name', own({ head: ' ', amount: '10' }), [], true],
  [
    'a quick head',
    { ...newRow(2, 'DALALI', 'Dalali (brokerage)'), rate: '1.5' },
    [{ head: 'Dalali (brokerage)', key: 'DALALI', bps: 150 }],
    false,
  ],
])('a deduction with %s', (_, row, lines, invalid) => {
  expect(read(row)).toEqual({ lines, invalid })
})

test('good lines go along with a bad one, and each quick head is there once', () => {
  expect(read(own({ rate: 'x' }), own({ amount: '5' })).lines).toHaveLength(1)
  const left = quickLeft([newRow(1, 'KASAR', 'Kasar (quality cut)')])
  expect(left.map(({ key }) => key)).toEqual([
    'DALALI',
    'CASH_DISCOUNT',
    'BARDANA',
    'CARTAGE',
    'INTEREST',
  ])
})
