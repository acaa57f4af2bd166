/*
 * Inserts 450 parties by plain SQL, which leaves sought_as empty, then runs fillIn beside a rename
 * and searches by name, alias and phone. At 200 a block, filling takes blocks of 200, 200 and 50,
 * and an empty one that ends it.
 */
import { expect, it } from 'vitest'
import { bringUpToDate } from '../bringUpToDate'
import { like } from '../clauses'
import { openSqlite } from '../drivers/sqlite.node'
import { openDatabase } from '../openDatabase'
import { digitsSought, nameSought } from '../rules/soughtAs'
import { fillIn } from './fillSought'

it('finds the parties that an earlier version wrote, and each by its newest name', async () => {
  const driver = await openSqlite(':memory:')
  await bringUpToDate(driver)
  // As that one left them.
  await driver.run(
    `INSERT INTO customers (id, name, phone, aliases)
     SELECT 'c' || value, 'Buyer ' || value, '+91 98250 1' || (1000 + value), 'જશોદાબેન' || value
     FROM json_each(?)`,
    [JSON.stringify(Array.from({ length: 450 }, (_, at) => at))],
  )
  const db = openDatabase(driver)
  const parties = db.collection('customers')
  const found = async (pattern: string) =>
    (await parties.query(like('sought_as', pattern)).fetch()).map(({ id }) => id)
  expect(await found(nameSought('buyer 44'))).toEqual([])
  // Not awaited, so it competes with the filling; the new name must win.
  const renaming = db.write(async () => (await parties.find('c449')).update({ name: 'Meena' }))
  await Promise.all([fillIn(db), renaming])
  // c449 is missing because it is Meena by now.
  expect(await found(nameSought('BUYER 44'))).toEqual([
    'c44',
    ...[0, 1, 2, 3, 4, 5, 6, 7, 8].map((last) => `c44${last}`),
  ])
  expect(await found(nameSought('जशोदाबेन449'))).toEqual(['c449'])
  // The phone of c449 ends in 1 and 1000 + 449, hence 11449.
  expect(await found(digitsSought('11449'))).toEqual(['c449'])
  expect(await found(nameSought('meena'))).toEqual(['c449'])
})
