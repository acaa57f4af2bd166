/*
 * Tests greetings to customers and the services that carry messages, through the server's routes
 * and with a clock set by hand. `people` opens a garments shop at a given moment and lends a
 * helper for adding contacts, who agree to WhatsApp messages unless told otherwise. On it rest the
 * tests of coming occasions, offer codes and batches; the last test uses a plain shop. Within a
 * test the steps build on each other, so their order matters.
 */
import { expect, test } from 'vitest'
import type { IntegrationCard, IntegrationTestResult } from '#/growth/client'
import type { AudienceMember, OccasionCoupon, OccasionRow } from '#/growth/greetings/client'
import { setConsent } from '../../core/messages/contactConsents'
import { savePreferences } from '../../core/messages/preferences'
import { connectSender } from '../../core/messages/senders'
import { setRegistered } from '../../core/business/registrations'
import { setOutbox } from '../../core/alerts/outbox'
import { testShop } from '../../demo/testShop'

async function people(start: string) {
  const server = testShop('garments', start)
  const { make, shop } = server
  // `more` comes last and can replace the phone, even by a blank. With `agrees` false nothing is
  // recorded, which leaves the consent unknown and not refused.
  const add = async (displayName: string, more: object = {}, agrees = true) => {
    const { id } = await make('/contacts', { displayName, phone: '9825010011', ...more })
    const said = { source: 'test', legalBasis: null, channel: 'whatsapp' } as const
    if (agrees) setConsent(shop, id, { ...said, status: 'granted' })
    return id
  }
  const born = (birthday: string) => ({ tradeFields: { birthday } })
  return { ...server, add, born }
}

// Each line reads name, days away, month and day, age reached. From 29 December, Bela's 1 January
// is 3 days off, and born in 1990 she turns 37 in 2027.
test.each([
  ['2026-12-29T23:00:00+05:30', ['Asha 0 12-29 ', 'Bela 3 01-01 37', 'Dev 6 01-04 ']],
  // Before half past five in the morning it is still yesterday elsewhere.
  ['2026-12-30T00:30:00+05:30', ['Bela 2 01-01 37', 'Dev 5 01-04 ', 'Chetna 7 01-06 37']],
  ['2027-02-27T10:00:00+05:30', ['Leap 1 02-28 31']],
  ['2028-02-27T10:00:00+05:30', ['Leap 2 02-29 32']],
])('on %s these days are coming', async (now, expected) => {
  const { add, born, send } = await people(now)
  await add('Asha', born('2026-12-29'))
  await add('Bela', born('1990-01-01'))
  // Eight days from 29 December and seven from the 30th, so this one tests the edge of `days=7`:
  // the last day still counts.
  await add('Chetna', born('1990-01-06'))
  await add('Dev', { tradeFields: { anniversary: '2027-01-04' } })
  // In 2027, which has no 29 February, the day is kept on the 28th; in 2028 it is on the 29th
  // again.
  await add('Leap', born('1996-02-29'))
  // This contact and the vendor below have a birthday within reach but are in no expected list.
  await add('No phone', { ...born('1990-01-01'), phone: '' })
  await add('Mill', { ...born('1990-01-01'), type: 'VENDOR' })
  const { data } = await send<{ items: OccasionRow[] }>('GET /campaigns/occasions?days=7')
  // `join` writes a missing age as nothing, hence the trailing space in some expected lines.
  expect(
    data.items.map(({ name, daysAway, monthDay, turns }) =>
      [name, daysAway, monthDay, turns].join(' '),
    ),
  ).toEqual(expected)
})

test('an offer code is one customer’s, works once, and is the same when it is asked for again', async () => {
  const { add, send, clock, join, shop } = await people('2026-12-22T10:00:00+05:30')
  const [asha, bela] = [await add('Asha'), await add('Bela')]
  let owner = send
  const make = async (contactId: string, percent: number) =>
    (
      await owner<OccasionCoupon>('POST /offers/coupons/occasion', {
        contactId,
        occasion: 'birthday',
        percent,
      })
    ).data
  const first = await make(asha, 15)
  // 15 percent is 1500 basis points. The end is the last millisecond of 29 December in India, a
  // week after the day of asking.
  expect(first).toMatchObject({ valueBps: 1500, validTo: '2026-12-29T18:29:59.999Z' })
  // The second request asks for 20 percent and still gets the 15 of the code already given.
  expect(await make(asha, 20)).toEqual(first)
  expect((await make(bela, 20)).code).not.toBe(first.code)
  const check = async (customer: string) =>
    (
      await owner<{ valid: boolean }>(
        `GET /offers/coupons/check?code=${first.code}&basePaise=10000${customer}`,
      )
    ).data.valid
  expect([
    await check(`&contactId=${asha}`),
    await check(`&contactId=${bela}`),
    await check(''),
  ]).toEqual([true, false, false])
  // An issued bill that bears the code uses it up. Asking again then gives neither the old code
  // nor a new one.
  const { id } = shop
    .records('invoice')
    .add({ status: 'ISSUED', totalPaise: 100_00, couponCode: first.code })
  expect(await make(asha, 20)).toBeUndefined()
  // With the bill gone the code is unused again, so the refusal below can only come from the date.
  shop.records('invoice').remove(id)
  // One in the morning in India, an hour past the end, while the UTC date is still the 29th.
  clock.now = Date.parse('2026-12-30T01:00:00+05:30')
  owner = join(shop).send
  expect(await check(`&contactId=${asha}`)).toBe(false)
  expect((await make(asha, 20)).code).not.toBe(first.code)
})

test('a batch reaches who agreed, once, and counts the others by their reason', async () => {
  const { add, send, shop } = await people('2026-12-22T10:00:00+05:30')
  const posts: string[] = []
  setOutbox((to, text) => void posts.push(`${to} ${text}`))
  // One contact for each outcome: sent, no consent, no phone, not found.
  const contactIds = [
    await add('Asha'),
    await add('Bela', {}, false),
    await add('Chetna', { phone: '' }),
    'nobody',
  ]
  const body = { templateKey: 'builtin:birthday', contactIds, language: 'gu' }
  // Each press has the same key. The two refusals must not use it up, or the later press could not
  // send.
  const press = () =>
    send<object>('POST /campaigns/send-batch', body, { 'Idempotency-Key': 'a-key-of-the-form' })
  expect((await press()).details?.code).toBe('WHATSAPP_NOT_CONNECTED')
  connectSender(shop, 'interakt')
  // The clock stands at ten, inside these hours.
  savePreferences(shop, { quietHoursStart: '09:00', quietHoursEnd: '11:00' })
  expect((await press()).details?.code).toBe('QUIET_HOURS')
  savePreferences(shop, { quietHoursStart: null })
  const result = { sent: 1, skipped: { no_consent: 1, no_phone: 1, not_found: 1 } }
  expect((await press()).data).toEqual(result)
  // The repeated press gets the first result back, and `posts` below still holds a single message.
  expect((await press()).data).toEqual(result)
  expect(posts).toEqual([expect.stringMatching(/^\+919825010011 જન્મદિવસ.*Asha.*Mehta Vastra/)])
  // Chetna has no phone and is missing here; `toMatchObject` also compares the length of the list.
  expect((await send<AudienceMember[]>('GET /campaigns/audience')).data).toMatchObject([
    { name: 'Asha', consent: 'granted' },
    { name: 'Bela', consent: 'unknown' },
  ])
})

test('services are listed as the server has them', async () => {
  const { send, shop } = testShop()
  const states = async () =>
    Object.fromEntries(
      (await send<IntegrationCard[]>('GET /integrations')).data.map((card) => [
        card.key,
        card.availableAfterRegistration ? 'waits' : card.status,
      ]),
    )
  expect(await states()).toMatchObject({ whatsapp_cloud: 'waits', email: 'connected' })
  expect((await send('POST /integrations/whatsapp_cloud/test', {})).details?.code).toBe(
    'AVAILABLE_AFTER_REGISTRATION',
  )
  // Registration comes first: until then the service only waits, and even testing it is refused.
  setRegistered(shop, 'whatsapp')
  connectSender(shop, 'whatsapp_cloud')
  expect(await states()).toMatchObject({
    whatsapp_cloud: 'connected',
    whatsapp_wati: 'not_connected',
  })
  // The third value shows that a test leaves its time on the card, also when it fails.
  const tested = async (key: string) => {
    const { data } = await send<IntegrationTestResult>(`POST /integrations/${key}/test`, {})
    return [data.ok, data.detail, data.card.lastTestedAt !== null]
  }
  expect(await tested('email')).toEqual([false, 'Your account has no e-mail address.', true])
  // Sets address and phone together for all users in this database, as both services tested next
  // send to the user.
  shop.db.run(`UPDATE users SET email = 'mehta@example.in', phone = '9825010011'`)
  expect(await tested('email')).toEqual([true, 'look into your e-mail', true])
  expect(await tested('whatsapp_cloud')).toEqual([true, 'look at the message on your phone', true])
  expect((await send('DELETE /integrations/whatsapp_cloud')).data).toMatchObject({
    status: 'not_connected',
  })
  // E-mail is connected from the start and cannot be taken away here, unlike the service above.
  expect((await send('DELETE /integrations/email')).details?.code).toBe('MANAGED_ELSEWHERE')
})
