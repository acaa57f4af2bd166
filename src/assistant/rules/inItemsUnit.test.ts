/*
 * Runs `inItemsUnit` over a table of quantity, spoken unit, item and expected result.
 */
import { expect, test } from 'vitest'
import { inItemsUnit } from './inItemsUnit'

/**
 * Twelve pieces to the box, so two cases are 24.
 */
const BOXED = { unit: 'PCS', unitRates: [{ unit: 'BOX', factor: '12' }] }

// With both a box and a carton, "case" takes the carton: 2 × 144 = 288. The last row is null
// because 0.1 gram is 0.0001 kilo, less than a thousandth.
test.each([
  ['200', 'gram', { unit: 'KGS' }, '0.2'],
  ['2.5', 'kilo', { unit: 'GMS' }, '2500'],
  ['1', 'dozen', { unit: 'PCS' }, '12'],
  ['2', 'packet', { unit: 'PCS' }, '2'],
  ['2', 'peti', BOXED, '24'],
  ['2', 'case', BOXED, '24'],
  ['2', 'case', { unitRates: [...BOXED.unitRates, { unit: 'CTN', factor: '144' }] }, '288'],
  ['7', 'sheet', { unit: 'SQF', unitRates: [{ unit: 'SHEET', factor: '32' }] }, '224'],
  ['7', 'sheet', { unit: 'SQF', unitRates: [{ unit: 'PCS', factor: '32' }] }, '224'],
  ['4', 'sheet', { unit: 'PCS' }, '4'],
  ['3', null, { unit: 'KGS' }, '3'],
  ['1', 'peti', { unit: 'PCS' }, null],
  ['1', 'kilo', { unit: 'PCS' }, null],
  ['0.1', 'gram', { unit: 'KGS' }, null],
])('%s %s of %j are %s', (quantity, unit, item, own) => {
  expect(inItemsUnit(quantity, unit, item)).toBe(own)
})
