/*
 * Checks one bill of two goods, one rated 1800 and one with no rate, in a shop without GST and in
 * one with it.
 */
import { expect, it } from 'vitest'
import { goingOutPaise } from '../../rules/exchange'
import { goodsProblem, pricedOut } from './goodsOut'

it('asks no GST for goods in a shop that charges none, whatever rate they have', () => {
  const rates = new Map([
    ['rated', 1800],
    ['unrated', null],
  ])
  const itemOf = (id: string) => ({
    serverId: id,
    sellingPricePaise: 100_00,
    priceIncludesTax: false,
    gstRateBps: rates.get(id) ?? null,
    cessRateBps: 0,
    gstRateSlabs: null,
  })
  const rows = [...rates.keys()].map((id) => ({ id, name: id, quantity: '1' }))
  const told = (isUntaxed: boolean) => {
    const shop = { itemOf, isUntaxed }
    return [goodsProblem(rows, shop), goingOutPaise(pricedOut(rows, shop, false), true)]
  }
  // Without GST both goods count at their plain price, 2 × 100_00. With GST the rated one comes to
  // 100_00 + 18% = 118_00, and the other is named and adds nothing.
  expect(told(true)).toEqual([null, 200_00])
  expect(told(false)).toEqual(['No GST rate — set it on the item: unrated', 118_00])
})
