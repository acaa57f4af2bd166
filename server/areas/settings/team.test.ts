/*
 * Checks the team's activity log and the rules on who may change whose access, through requests
 * made by several members of one demo shop. The first test makes a run of changes and then reads
 * the log once, so its order and completeness are checked together. The second tries changes one
 * after another and looks at the status of each.
 */
import { expect, test } from 'vitest'
import { activityPhrase } from '../../../src/settings/team/rules/activityWords'
import { testShop } from '../../demo/testShop'

interface Entry {
  type: string
  detail: string | null
  summary: string
  subject: string | null
  amountPaise: number | null
  actorUserId: string
}

test('the log tells each change once, in words, with who made it', async () => {
  const { owner, join, shop, send } = testShop()
  const meena = join(shop, 'staff', 'meena')
  const { data: party } = await meena.send<{ id: string }>('POST /contacts', {
    displayName: 'Asha',
  })
  const money = { source: 'UPI', amountPaise: 500_00, contactId: party.id }
  const key = { 'Idempotency-Key': 'once' }
  await meena.send('POST /payments', money, key)
  // The same key again gives back the payment already made, so the log below has a single
  // 'recorded a payment'.
  const { data: payment } = await meena.send<{ id: string }>('POST /payments', money, key)
  // There is no such contact, and a deletion that failed must leave no entry.
  await meena.send('DELETE /contacts/none')
  await send(`POST /payments/${payment.id}/cancel`, {})
  await send(`DELETE /contacts/${party.id}`)
  await send(`PUT /businesses/team-members/${meena.id}/record-scope`, {
    recordScope: 'OWN',
    billAnyCustomer: false,
  })

  const { data } = await send<Entry[]>('GET /businesses/team-activity')
  // Each entry becomes who, what and about what. A payment has no subject, so its amount stands
  // there instead.
  const told = data
    .filter(({ type }) => type !== 'LOGIN')
    .map(({ type, detail, summary, subject, amountPaise, actorUserId }) => [
      actorUserId === owner.id ? 'owner' : 'meena',
      activityPhrase(type, detail) ?? summary,
      subject ?? amountPaise,
    ])
  // The latest change comes first.
  expect(told).toEqual([
    ['owner', 'changed what someone can do', meena.id],
    ['owner', 'deleted a customer or supplier', 'Asha'],
    ['owner', 'cancelled a payment', 500_00],
    ['meena', 'recorded a payment', 500_00],
    ['meena', 'created a customer or supplier', 'Asha'],
  ])
  expect((await meena.send('GET /businesses/team-activity')).status).toBe(403)
})

test('nobody restricts the owner, and only the owner makes or changes an admin', async () => {
  const { owner, join, shop } = testShop()
  const [admin, other, ravi] = [join(shop, 'admin'), join(shop, 'admin', 'x'), join(shop, 'staff')]
  const give = async (by: typeof owner, to: string, role: string) =>
    (
      await by.send(`PUT /businesses/team-members/${to}/access`, {
        preset: 'custom',
        role,
        boxes: ['billing.write'],
      })
    ).status
  // The calls run in this order: the owner cannot be restricted (409), an admin may neither change
  // another admin nor make one (403 twice), but may change staff, and the owner may change an
  // admin.
  expect([
    await give(admin, owner.id, 'staff'),
    await give(admin, other.id, 'staff'),
    await give(admin, ravi.id, 'admin'),
    await give(admin, ravi.id, 'sales'),
    await give(owner, other.id, 'staff'),
  ]).toEqual([409, 403, 403, 200, 200])
  // The refused step to admin left no trace, and ticking billing.write alone brought the three
  // read boxes it needs.
  const { data } = await ravi.send<{ role: string; myBoxes: string[] }[]>('GET /businesses/me')
  expect(data).toMatchObject([
    { role: 'sales', myBoxes: ['billing.read', 'billing.write', 'contacts.read', 'catalog.read'] },
  ])
})
