/*
 * Checks when a cart asks for more than the stock count, and whether that refuses the sale or only
 * warns.
 */
import { expect, it } from 'vitest'
import { moreThanShelf } from './moreThanShelf'

/**
 * The cart knows the item as 'here' and the stock as 'there', so a lookup by the wrong id finds no
 * count.
 */
const itemsWith = (negativeStockPolicy: string | null) =>
  new Map([['here', { name: 'Dhoop', serverId: 'there', negativeStockPolicy }]])
const lines = (...qtys: string[]) => qtys.map((qty) => ({ productId: 'here', qty }))
const shelf = (onHand: string) => ({ there: { onHand, reorderLevel: null } })

// Quantities of one item are added up first: 40 + 8.5 = 48.5 is over 48, though neither line is.
// Exactly 48 passes, and a count below zero is shown as "0".
it.each([
  ['as much as there is', lines('48'), '48', null, 'BLOCK', null],
  ['more on two lines', lines('40', '8.5'), '48', null, 'BLOCK', ['48', true]],
  ['more where the shop only warns', lines('49'), '48', null, 'WARN', ['48', false]],
  ['more where the shop allows it', lines('49'), '48', null, 'ALLOW', null],
  ['more of what has a rule of its own', lines('49'), '48', 'BLOCK', 'ALLOW', ['48', true]],
  ['more of what may always be sold', lines('49'), '48', 'ALLOW', 'BLOCK', null],
  ['something sold below zero', lines('1'), '-2.000', null, 'BLOCK', ['0', true]],
  ['what nobody counted', lines('1'), 'some', null, 'BLOCK', null],
])('a cart that asks for %s', (_what, cart, onHand, own, shopRule, found) => {
  const few = moreThanShelf(cart, itemsWith(own), shelf(onHand), { shopRule })
  expect(few && [few.onHand, few.refused]).toEqual(found)
})

it('warns of a ring that is gone, also where the shop sells below zero', () => {
  const few = (own: string | null) =>
    moreThanShelf(lines('1'), itemsWith(own), shelf('0'), {
      shopRule: 'ALLOW',
      trade: 'jewellery',
    })
  // In this trade ALLOW from the shop still warns; only the item's own ALLOW silences it.
  expect([few(null)?.refused, few('ALLOW')]).toEqual([false, null])
})
