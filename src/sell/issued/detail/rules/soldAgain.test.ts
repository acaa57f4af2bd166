/*
 * Checks that a line is sold again in its pack only while the item still has that unit with the
 * same factor, and otherwise in the item's own unit.
 */
import { expect, it } from 'vitest'
import { inOwnUnit, soldAgain } from './soldAgain'

it('makes two boxes once more as two boxes, and as their pieces once a box holds less', () => {
  const rate = { unit: 'BOX', factor: '12', ratePaise: 110_00, mrpPaise: null }
  const soap = { unit: 'PCS', unitRates: [rate] }
  const boxes = { qty: '2', unit: 'BOX', unitFactor: '12' }
  expect(soldAgain(boxes, soap)).toEqual({ qty: '2', unit: 'BOX' })
  // The factor is now 10, so the old one counts: 2 × 12 = 24.
  expect(soldAgain(boxes, { ...soap, unitRates: [{ ...rate, factor: '10' }] })).toEqual({
    qty: '24',
  })
  expect(soldAgain({ qty: '3', unit: 'PCS', unitFactor: null }, soap)).toEqual({ qty: '3' })
  expect(inOwnUnit(boxes, soap)).toEqual({ qty: '24', unit: 'PCS' })
  // The grams of one ornament are no pack.
  expect(
    soldAgain({ qty: '1', unit: 'GMS', unitFactor: '12.5' }, { unit: 'GMS', unitRates: [] }),
  ).toEqual({ qty: '1' })
})
