/*
 * Runs listSearch over products written to the real store module, which is emptied before each
 * test.
 */
import { beforeEach, expect, it } from 'vitest'
import { database } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { listSearch } from './listSearch'

beforeEach(() => database.reset())

it('finds an item by its model, its tag or its design, as the search box says', async () => {
  const known = { modelNo: 'Racer 400', tagNo: 'T-17', designNo: 'D-2204' }
  const items = await Promise.all(
    Object.entries(known).map(([key, value]) =>
      addProduct({
        name: key,
        hsnCode: '8414',
        unit: 'PCS',
        sellingPricePaise: 100_00,
        tradeFields: { [key]: value },
      }),
    ),
  )
  // Each text is only part of a value or differs in case, as 2204 does from D-2204. Comparing the
  // whole flattened list also fails if a text finds a second item.
  const found = ['racer', 't-17', '2204'].map((text) => listSearch.find(items, text))
  expect(found.flat().map(({ name }) => name)).toEqual(Object.keys(known))
})
