import { expect, it } from 'vitest'
import { inItemsUnit } from './inItemsUnit'

const rice = { unit: 'KGS', unitRates: [{ unit: 'BAG', factor: '25' }] }

it('counts what was said in the unit of the item, and never guesses', () => {
  const said = [
    ['250', 'gram', rice, '0.25'],
    ['3', 'kilo', rice, '3'],
    ['2', null, rice, '2'],
    ['2', 'bora', rice, '50'],
    ['1.5', 'quintal', rice, '150'],
    ['2', 'litre', rice, null],
    ['2', 'peti', rice, null],
    ['0.1', 'gram', rice, null],
    ['2', 'darjan', { unit: 'PCS' }, '24'],
    ['10', 'feet', { unit: 'MTR' }, null],
  ] as const
  for (const [quantity, unit, item, own] of said) {
    expect(inItemsUnit(quantity, unit, item), `${quantity} ${unit}`).toBe(own)
  }
})
