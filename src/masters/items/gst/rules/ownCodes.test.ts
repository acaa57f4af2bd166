/*
 * Checks how ownCodes settles on a rate. 3401 stands twice at 500 and once at 1800, so 500 wins,
 * and it leads 34012000 because three items carry it against one.
 */
import { expect, it } from 'vitest'
import { ownCodes } from './ownCodes'

it('offers a code at the rate that most of the shop’s own items have, in whichever order they came', () => {
  const items = [
    { name: 'Soap', hsnCode: '3401', gstRateBps: 1800 },
    { name: 'Liquid soap', hsnCode: '34012000', gstRateBps: 1800 },
    { name: 'Neem soap', hsnCode: '3401', gstRateBps: 500 },
    { name: 'Baby soap', hsnCode: '3401', gstRateBps: 500 },
  ]
  for (const some of [items, items.toReversed()]) {
    expect(ownCodes('Lemon soap', some)).toMatchObject([
      { code: '3401', rateBps: 500 },
      { code: '34012000', rateBps: 1800 },
    ])
  }
})
