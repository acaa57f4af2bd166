/*
 * Plays a day in a shop through the server's routes, then reads the whole database as text and
 * looks in it for link tokens, the PIN and hashes made from it. Each test starts from the same
 * helper, which sends four requests with idempotency keys and repeats each one, so that stored
 * answers exist to be searched. The other two tests put a plain PIN hash back and renew the data
 * twice, and move the clock to see the stored answers go.
 */
import { createHash } from 'node:crypto'
import { expect, test } from 'vitest'
import { gateways } from '../core/collect/gateways'
import { posStaff } from '../core/team/posStaff'
import { setRegistered } from '../core/business/registrations'
import { renewData } from '../core/older/steps'
import { testShop } from '../demo/testShop'
import type { Database } from '../frame/database'
import { hashPin } from '../frame/hashes'
import { endAnswers } from '../frame/keptAnswers'

/** All that whoever copies the server's file can read. */
function textIn(db: Database): string {
  // The names come from the schema itself, so a table that is added later is searched without a
  // change here.
  const tables = db.rows<{ name: string }>("SELECT name FROM sqlite_schema WHERE type = 'table'")
  return tables.map(({ name }) => JSON.stringify(db.rows(`SELECT * FROM ${name}`))).join('\n')
}

const PIN = '730916'
const START = '2026-12-22T06:00:00Z'

async function aDay() {
  const server = testShop('kirana', START)
  const { shop, make, send } = server
  setRegistered(shop, 'collect')
  gateways(shop).add({
    provider: 'razorpay',
    mode: 'test',
    keyIdMasked: 'rzp_••',
    isActive: true,
    lastTestOk: true,
  })
  const contactId = (await make('/contacts', { displayName: 'Asha' })).id
  const wire = { name: 'Wire', hsnCode: '7217', defaultGstRateBps: 0, sellingPricePaise: 490_00 }
  const lines = [{ productId: (await make('/products', wire)).id, quantity: '1' }]
  const bill = await make('/invoices', { contactId, invoiceDate: START, lines })
  await make(`/invoices/${bill.id}/issue`, {})
  const person = await make('/pos/staff', { name: 'Ravi', posRole: 'manager' })

  let keys = 0
  // Sends one request twice under the same key. The second answer must equal the first, links
  // included, so the server has to keep what the search below must not find in readable form.
  const keyed = async (route: string, body: object) => {
    const key = { 'Idempotency-Key': `key-${++keys}`, 'X-Device-Id': 'till-1' }
    const first = await send<Record<string, string>>(route, body, key)
    if (first.error) throw new Error(first.error)
    expect((await send(route, body, key)).data).toEqual(first.data)
    return first.data
  }
  const job = { role: 'staff', accessPreset: 'custom', accessBoxes: ['billing.write'] }
  const invited = { ...job, email: 'kiran@example.in', language: 'en' }
  const { inviteUrl = '' } = await keyed('POST /businesses/team-invitations', invited)
  const link = await keyed(`POST /payment-links/invoices/${bill.id}`, {})
  const newPin = { pin: PIN, posRole: 'manager' }
  await keyed(`PUT /pos/staff/${person.id}/pin`, newPin)
  await keyed('PUT /auth/app-lock', { pin: PIN })
  const secrets = [inviteUrl.split('token=')[1]!, link['url']!.split('/').at(-1)!]
  // A short piece could turn up in the text by chance, and the search would then prove nothing.
  expect(secrets.every((one) => one.length > 20)).toBe(true)
  return { ...server, person, secrets, newPin }
}

test('the file of a day tells no link, and nothing that a PIN could be worked out from', async () => {
  const { database, secrets, newPin } = await aDay()
  const text = textIn(database)
  for (const secret of [...secrets, PIN, 'pbkdf2']) expect(text).not.toContain(secret)
  // What whoever has the file would try for each of a million PINs.
  for (const body of [newPin, { pin: PIN }]) {
    // The bodies are hashed as they were sent, with their keys in the same order, since another
    // order gives another digest. A digest can be written in several ways, so three are tried.
    for (const encoding of ['hex', 'base64url', 'base64'] as const) {
      expect(text).not.toContain(createHash('sha256').update(JSON.stringify(body)).digest(encoding))
    }
  }
})

test('a file of an earlier version is sealed once, and opens as before', async () => {
  const { database, shop, person, send } = await aDay()
  const pin = hashPin(PIN)
  shop.run(
    `UPDATE records SET data = json_set(data, '$.pin', json(:pin))
     WHERE business_id = :business AND kind = 'posStaff'`,
    { pin: JSON.stringify(pin) },
  )
  // The second run meets a PIN that is sealed already and must leave it alone: sealed twice, it
  // would no longer verify below.
  for (const _start of ['first', 'second']) renewData(database)
  expect(textIn(database)).not.toContain(pin.hash)
  expect(posStaff(shop).get(person.id).pin).toMatch(/^sealed:/)
  const check = { pin: PIN, action: 'refund' }
  expect((await send(`POST /pos/staff/${person.id}/verify`, check)).status).toBe(200)
})

test('an answer ends once its phone has talked to the server for half a year', async () => {
  const { database, shop, clock, join } = await aDay()
  const till = { deviceId: 'till-1', platform: 'MOB' }
  const register = () => join(shop).send('POST /devices/register', till)
  const kept = () => database.row('SELECT count(*) AS count FROM kept_answers')
  await register()
  clock.now += 400 * 86_400_000
  // The clock is 400 days on, but the till has not been heard from since, so its four answers stay
  // until it registers again.
  endAnswers(database, shop.id)
  expect(kept()).toEqual({ count: 4 })
  await register()
  endAnswers(database, shop.id)
  expect(kept()).toEqual({ count: 0 })
})
