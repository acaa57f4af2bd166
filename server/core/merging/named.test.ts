/*
 * Checks `kindsNaming` and `withoutNamed` against a test shop in which a contact group names one
 * contact and nothing names the other.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { kindsNaming, withoutNamed } from './named'

test('what names a record is found, whether few are looked for or many', async () => {
  const { shop, make } = testShop()
  const asha = await make('/contacts', { displayName: 'Asha' })
  const ravi = await make('/contacts', { displayName: 'Ravi' })
  const group = await make('/contact-groups', { name: 'Wholesale' })
  await make(`/contact-groups/${group.id}/members`, { contactIds: [asha.id] })
  // Twenty more ids lift the set past `FEW` (10), so the second round reads through the records
  // instead of searching for each id.
  const others = Array.from({ length: 20 }, (_, at) => `unknown-${at}`)
  for (const more of [[], others]) {
    const ids = new Set([asha.id, ravi.id, ...more])
    expect(kindsNaming(shop, ids)).toEqual(new Map([[asha.id, new Set(['contactGroup'])]]))
    expect(kindsNaming(shop, ids, '2100-01-01').size).toBe(0)
    expect(withoutNamed(shop, ids)).toEqual(new Set([ravi.id, ...more]))
    expect(withoutNamed(shop, new Set([asha.id]))).toEqual(new Set())
  }
})
