/*
 * Checks the store's pure rules: how a typed link is cleaned and judged, which answers an order
 * allows, and how prices and slices are worked out. No server or screen is needed.
 */
import { expect, test } from 'vitest'
import { entryOf, isBadPrice, needsPrice, slicesOf, stateOf } from './catalogueChanges'
import { decisionsFor } from './orderSteps'
import { cleanSlug, isStoreLink } from './storeLink'

// Cleaning does not mend a link: hyphens at the ends stay, and the check then refuses them. Sixty
// letters are cut to 48, the longest that the check takes.
test.each([
  ['My Shop!', 'myshop', true],
  ['ab', 'ab', false],
  ['a', 'a', true],
  ['-abc', '-abc', false],
  ['abc-', 'abc-', false],
  ['a--b', 'a--b', true],
  ['x'.repeat(60), 'x'.repeat(48), true],
])('typed as %o, the link is %o', (typed, link, isValid) => {
  expect([cleanSlug(typed), isStoreLink(cleanSlug(typed))]).toEqual([link, isValid])
})

test('an order is answered only as it stands', () => {
  expect(decisionsFor('PENDING')).toEqual(['confirm', 'reject', 'cancel'])
  expect(decisionsFor('CONFIRMED')).toEqual(['fulfil', 'cancel'])
  expect(decisionsFor('FULFILLED')).toEqual([])
})

test('prices are read as money, and nothing goes online for nothing', () => {
  // Zero is bad though it is a number, while a blank price is allowed.
  expect(['', '125.5', '1,250', '0', '0.00', '1.234', 'ten'].map(isBadPrice)).toEqual([
    false,
    false,
    false,
    true,
    true,
    true,
    true,
  ])
  // The price is a space, which counts as blank.
  const on = { isVisible: true, price: ' ' }
  expect(needsPrice(on, { name: 'Tea', sellingPricePaise: 0 })).toBe(true)
  expect(needsPrice(on, { name: 'Tea', sellingPricePaise: 80_00 })).toBe(false)
  expect(entryOf('tea', { isVisible: false, price: '125.5' })).toEqual({
    productId: 'tea',
    isVisible: false,
    onlinePricePaise: 125_50,
  })
  // A blank price leaves the key out altogether.
  expect(entryOf('tea', on)).toEqual({ productId: 'tea', isVisible: true })
  expect(stateOf({ isVisible: true, onlinePricePaise: 99_00 })).toEqual({
    isVisible: true,
    price: '99',
  })
  const all = Array.from({ length: 450 }, (_, at) => at)
  expect(slicesOf(all).map(({ length }) => length)).toEqual([200, 200, 50])
})
