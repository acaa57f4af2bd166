/*
 * Takes one customer group through its whole life: filling it, giving it a discount, merging two
 * of its members, renaming and deleting it. The checks are mainly that nobody is counted twice and
 * that contacts keep their other data.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'

test('a group has each customer once, also after two of them were merged', async () => {
  const { make, send, join, shop } = testShop('pharmacy')
  const people: string[] = []
  for (const displayName of ['Meena', 'Asha', 'Asha (old)']) {
    // The allergy is there to show that setting a discount leaves the other trade fields alone.
    people.push((await make('/contacts', { displayName, tradeFields: { allergy: 'Dust' } })).id)
  }
  const [meena = '', asha = '', old = ''] = people
  const group = await make('/contact-groups', { name: ' Regulars ', description: 'Pay monthly' })
  const add = (contactIds: string[]) =>
    send(`POST /contact-groups/${group.id}/members`, { contactIds })
  await add([asha, old])
  // One of these two is in the group already, so 2 + 2 gives 3 members. The name comes back
  // without its outer blanks.
  expect((await add([asha, meena])).data).toMatchObject({ name: 'Regulars', memberCount: 3 })
  expect((await add(['somebody'])).status).toBe(404)

  const discount = await send(`POST /pharmacy/mrp-discount/group/${group.id}`, { pct: 10 })
  expect(discount.data).toEqual({ customers: 3 })
  const fields = async () => (await send(`GET /contacts/${meena}`)).data['tradeFields']
  expect(await fields()).toEqual({ allergy: 'Dust', mrpDiscountPct: 10 })
  // Zero takes the discount field away instead of keeping a 0.
  await send(`POST /pharmacy/mrp-discount/group/${group.id}`, { pct: 0 })
  expect(await fields()).toEqual({ allergy: 'Dust' })

  // Both merged contacts were members, so the group goes from three to two and lists the kept one
  // once.
  await send('POST /merge', { kind: 'party', keepId: asha, removeId: old })
  const members = () => send(`GET /contact-groups/${group.id}/members`)
  expect((await members()).data).toMatchObject({
    items: [{ displayName: 'Asha' }, { displayName: 'Meena', phone: null, isActive: true }],
  })
  await send(`DELETE /contact-groups/${group.id}/members/${meena}`)
  expect((await send(`GET /contacts/${meena}/groups`)).data).toEqual([])
  expect((await send(`GET /contacts/${asha}/groups`)).data).toMatchObject([{ memberCount: 1 }])

  // An emptied note is gone.
  const renamed = await send(`PATCH /contact-groups/${group.id}`, { name: 'R', description: null })
  expect(renamed.data).toMatchObject({ name: 'R', description: null })
  expect((await join(shop, 'viewer').send(`DELETE /contact-groups/${group.id}`)).status).toBe(403)
  await send(`DELETE /contact-groups/${group.id}`)
  expect((await send('GET /contact-groups?isActive=true')).data).toMatchObject({ items: [] })
  // Deleting the group leaves its members in place.
  expect((await send(`GET /contacts/${asha}`)).status).toBe(200)
})
