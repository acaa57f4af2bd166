/*
 * Runs `chargeStay` against a demo restaurant with a guest who is in: two meals, one of them sent
 * twice, then a meal after check-out and one for a stay that does not exist.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { chargeStay, roomStays } from './chargeStay'

/**
 * One portion at the full menu value, so the price of the item and the value of the order agree.
 */
const meal = (id: string, menuValuePaise: number) => ({
  id,
  openedAt: '2026-04-25T20:00:00+05:30',
  menuValuePaise,
  items: [{ productId: 'p', name: 'Thali', quantity: '1', unitPricePaise: menuValuePaise }],
})

test('a meal is on the room once, and only while the guest is in', () => {
  const { shop } = testShop('restaurant')
  const { id } = roomStays(shop).add({ number: 'ST-1', status: 'CHECKED_IN' })
  expect(chargeStay(shop, id, meal('o1', 200_00))).toBe('ST-1')
  // A second order with another id must be added beside the first, not replace it.
  chargeStay(shop, id, meal('o2', 90_00))
  // The answer got lost, and the waiter pressed again.
  chargeStay(shop, id, meal('o1', 200_00))
  expect(roomStays(shop).get(id).restaurantOrders).toEqual([meal('o2', 90_00), meal('o1', 200_00)])

  // The status is set directly, so the refusal is tested without going through the steps of a
  // check-out.
  roomStays(shop).change(id, { status: 'CHECKED_OUT' })
  expect(() => chargeStay(shop, id, meal('o3', 50_00))).toThrow('This guest is not in the house.')
  expect(() => chargeStay(shop, 'none', meal('o3', 50_00))).toThrow('Stay not found')
})
