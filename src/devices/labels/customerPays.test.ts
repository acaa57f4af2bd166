/*
 * Checks the price on a label against what the till takes: 18% GST on 350.00 makes 413.00, but
 * nothing is added where the price includes it or the bill is without GST.
 */
import { afterEach, expect, test } from 'vitest'
import { database } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { customerPays } from './customerPays'

afterEach(() => database.reset())

test('a label says what the customer pays', async () => {
  const spanner = { name: 'Spanner', hsnCode: '8204', unit: 'PCS', gstRateBps: 1800 }
  const item = await addProduct({ ...spanner, sellingPricePaise: 350_00 })
  const onTop = { includesTax: false, withoutGst: false, day: '2026-12-24' }
  expect([
    customerPays(item, onTop),
    customerPays(item, { ...onTop, includesTax: true }),
    customerPays(item, { ...onTop, withoutGst: true }),
  ]).toEqual([413_00, 350_00, 350_00])
  // Of 12.45 GST the centre and the state cannot have half each.
  const toy = { name: 'Toy car', hsnCode: '9503', unit: 'PCS', gstRateBps: 500 }
  // Half of 12.45 is 6.225, so each gets 6.22 and the total is 261.44.
  const car = await addProduct({ ...toy, sellingPricePaise: 249_00 })
  expect(customerPays(car, onTop)).toBe(261_44)
})
