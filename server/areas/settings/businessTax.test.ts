/*
 * Follows a shop's GST standing through the route that changes the business, and its tax rates and
 * groups through theirs. The first tests put a registration on the record directly, then send a
 * turnover or a registration type and read what the server makes of it. The last one builds two
 * rates and a group and watches the default move between them.
 */
import { expect, test } from 'vitest'
import type { Business } from '../../core/business/business'
import { testShop } from '../../demo/testShop'

const KNOWN = { registrationType: 'regular', gstin: '24AAKFS4821M1ZW' } as const

// The limit of 5 crore belongs to the lower side: at 5 nothing is mandatory, at 5.01 it is. An
// exempt class outweighs a turnover of 9. An unknown turnover gives null, which is not the same as
// no.
test.each([
  [{ aatoCrore: 1.5 }, { eInvoiceMandatory: false, compositionEligible: true, hsnDigits: 4 }],
  [{ aatoCrore: 5 }, { eInvoiceMandatory: false, qrmpEligible: true, compositionEligible: false }],
  [{ aatoCrore: 5.01 }, { eInvoiceMandatory: true, qrmpEligible: false, hsnDigits: 6 }],
  [{ aatoCrore: 9, eInvoiceExemptClass: 'MULTIPLEX' }, { eInvoiceMandatory: false }],
  [{ aatoCrore: null }, { eInvoiceMandatory: null, qrmpEligible: null, hsnDigits: null }],
])('a turnover says what a shop has to do: %o', async (change, expected) => {
  const { send, shop } = testShop()
  shop.records<Business>('business').change(shop.id, KNOWN)
  await send(`PATCH /businesses/${shop.id}`, change)
  const { data } = await send<{ gstProfile: object }>(`GET /businesses/${shop.id}`)
  expect(data.gstProfile).toMatchObject(expected)
})

test('one year above the limit is enough for good', async () => {
  const { send, shop } = testShop()
  const change = (body: object) => send<Business>(`PATCH /businesses/${shop.id}`, body)
  await change({ aatoCrore: 6 })
  // The highest turnover stays at 6 when a lower one follows, and goes only when it is cleared by
  // name.
  expect((await change({ aatoCrore: 3 })).data.eInvoiceHighestCrore).toBe(6)
  expect((await change({ eInvoiceHighestCrore: null })).data.eInvoiceHighestCrore).toBeNull()
})

test('a shop leaves GST and comes back to its own number; a new one has to bring it', async () => {
  const { send, shop } = testShop()
  shop.records<Business>('business').change(shop.id, KNOWN)
  const change = (body: object) => send<Business>(`PATCH /businesses/${shop.id}`, body)
  expect((await change({ registrationType: 'unregistered' })).data.gstin).toBeNull()
  // No number is sent here: the server has kept the one that the shop gave up.
  expect((await change({ registrationType: 'regular' })).data.gstin).toBe(KNOWN.gstin)
  // Wipes the remembered registration as well, so there is no number to come back to.
  shop
    .records<Business>('business')
    .change(shop.id, { registrationType: 'unregistered', gstin: null, formerGst: null })
  expect(await change({ registrationType: 'composition' })).toMatchObject({
    status: 422,
    details: { code: 'GSTIN_NEEDED' },
  })
})

test('a shop above ₹1.5 crore takes the composition scheme only with a reason', async () => {
  const { send, shop } = testShop()
  shop.records<Business>('business').change(shop.id, KNOWN)
  const change = (body: object) => send<Business>(`PATCH /businesses/${shop.id}`, body)
  await change({ aatoCrore: 2 })
  const wish = { registrationType: 'composition' }
  const refused = await change(wish)
  expect(refused).toMatchObject({ status: 409, details: { ruleCode: 'COMPOSITION_LAPSED' } })
  // The override names the same code as the refusal and adds a reason.
  const ruleOverride = { code: 'COMPOSITION_LAPSED', reason: 'My CA has asked for a ruling' }
  expect((await change({ ...wish, ruleOverride })).data.registrationType).toBe('composition')
  // Leaving the scheme also removes the override that allowed it.
  expect((await change({ registrationType: 'regular' })).data.ruleOverrides).toEqual([])
})

test('a shop has one default rate, which is never one that is off', async () => {
  const { make, send } = testShop()
  // The first rate of a shop becomes its default without being asked.
  const first = await make('/tax-rates', { name: 'GST 5%', rateBps: 500 })
  const second = await make('/tax-rates', { name: 'GST 18%', rateBps: 1800, cgstBps: 900 })
  // The first rate is sent twice but counts once, as `usedOn` and the sum below show.
  await make('/tax-groups', { name: 'Both', taxRateIds: [first.id, second.id, first.id] })
  await send(`PATCH /tax-rates/${second.id}`, { isDefault: true })
  await send(`PATCH /tax-rates/${first.id}`, { isActive: false })
  expect((await send(`PATCH /tax-rates/${first.id}`, { isDefault: true })).status).toBe(409)
  expect((await send('GET /tax-rates')).data).toMatchObject({
    taxRates: [
      { isActive: false, isDefault: false, usedOn: 1 },
      { isActive: true, isDefault: true, usedOn: 1 },
    ],
  })
  // 500 and 1800 make 2300: a rate that is switched off still counts in a group that has it.
  expect((await send('GET /tax-groups')).data).toMatchObject({
    taxGroups: [{ combinedRateBps: 2300 }],
  })
})
