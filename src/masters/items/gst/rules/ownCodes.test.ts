import { expect, it } from 'vitest'
import { ownCodes } from './ownCodes'

it('offers a code at the rate that most of the shop’s own items have, in whichever order they came', () => {
  const items = [
    { name: 'Soap', hsnCode: '3401', gstRateBps: 1800 },
    { name: 'Liquid soap', hsnCode: '34012000', gstRateBps: 1800 },
    { name: 'Neem soap', hsnCode: '3401', gstRateBps: 500 },
    { name: 'Baby soap', hsnCode: '3401', gstRateBps: 500 },
  ]
  const offered = [items, items.toReversed()].map((some) =>
    ownCodes('Lemon soap', some).map(({ code, rateBps }) => [code, rateBps]),
  )
  expect(offered).toEqual(
    Array(2).fill([
      ['3401', 500],
      ['34012000', 1800],
    ]),
  )
})
