/*
 * Checks the till's routes as clients use them: the PINs of staff, the settings of a counter, and
 * the store a bill belongs to. Each test has a shop of its own from testShop, and the two on PINs
 * call answers.seed before they ask for staff. Devices, sessions and the clock are set by the
 * test, so who asks, from where and when is known for each answer.
 */
import { expect, test } from 'vitest'
import { SIGN_IN } from '#/sell/till/rules/roleCan'
import type { StaffRecord } from '#/sell/till/client'
import { testShop } from '../../demo/testShop'
import type { Client } from '../../frame/testServer'
import { answers } from './till'

test('five wrong PINs lock a person for half a minute, whatever is typed then', async () => {
  const { shop, send, clock } = testShop()
  answers.seed?.(shop)
  const { data: staff } = await send<{ id: string; name: string }[]>('GET /pos/staff')
  // Gives the details of a refusal if there are any, else the data of the answer, so one
  // comparison covers both outcomes.
  const check = async (name: string, pin: string) => {
    const id = staff.find((person) => person.name === name)?.id
    const { data, details } = await send(`POST /pos/staff/${id}/verify`, { pin, action: 'refund' })
    return details ?? data
  }

  expect(await check('Ravi', '730915')).toEqual({ approved: true })
  // The PIN belongs to a person who may not approve, which is told apart from a wrong PIN.
  expect(await check('Meena', '4826')).toEqual({ code: 'NOT_AN_APPROVER' })
  // The first four misses count down from 4 to 1; the fifth, below, brings the lock in place of a
  // count of 0.
  for (const triesLeft of [4, 3, 2, 1]) {
    expect(await check('Ravi', '000000')).toEqual({ code: 'PIN_WRONG', triesLeft })
  }
  const locked = { code: 'PIN_LOCKED', retryAfterSeconds: 30 }
  // The second attempt uses the right PIN and is turned away all the same. Both answers say 30
  // seconds, as the clock has not moved between them.
  expect([await check('Ravi', '000000'), await check('Ravi', '730915')]).toEqual([locked, locked])
  // Exactly the 30 seconds that were announced must be enough.
  clock.now += 30_000
  expect(await check('Ravi', '730915')).toEqual({ approved: true })
})

test('a PIN can be checked on the phone of a till by who sells there, whatever a request calls itself', async () => {
  const { shop, phone, owner, join } = testShop()
  answers.seed?.(shop)
  await owner.send('POST /pos/staff', { name: 'Bina', posRole: 'floor', pin: '5831' })
  await phone('till-1')('POST /devices/register', { deviceId: 'till-1', platform: 'MOB' })
  const [cashier, waiter] = [join(shop, 'staff'), join(shop, 'captain')]
  // Signs in on one device but can name another in the header, which lets a request claim to come
  // from the till. The answer is the names whose PIN hash was sent along.
  const checked = async ({ send, signIn }: Client, device: string, named = device) => {
    const Authorization = `Bearer ${signIn(device).accessToken}`
    const headers = { Authorization, 'X-Device-Id': named }
    const { data } = await send<StaffRecord[]>('GET /pos/staff', undefined, headers)
    return data.flatMap(({ name, pin }) => (pin?.hash ? name : []))
  }
  // The cashier gets all four on the till, but none when signed in on another device, though the
  // header says till-1. The waiter, on the same till, gets only the one with the floor role.
  expect([
    await checked(cashier, 'till-1'),
    await checked(cashier, 'his own', 'till-1'),
    await checked(waiter, 'till-1'),
  ]).toEqual([['Ravi', 'Meena', 'Imran', 'Bina'], [], ['Bina']])

  // His phone asks for the others.
  const { data: staff } = await waiter.send<StaffRecord[]>('GET /pos/staff')
  const meena = staff.find(({ name }) => name === 'Meena')
  const signIn = (pin: string) =>
    waiter.send(`POST /pos/staff/${meena?.id}/verify`, { pin, action: SIGN_IN })
  // Without the hash the check is left to the server, which accepts the right PIN and answers 401
  // to one that is a digit off.
  expect([(await signIn('4826')).status, (await signIn('4827')).status]).toEqual([200, 401])
})

test('a counter goes by its own screen, else its store’s, and nobody overwrites what he has not seen', async () => {
  const { phone, send } = testShop()
  const device = { deviceId: 'till-1', platform: 'MOB', label: 'Android phone', app: 'counter' }
  const { data: till } = await phone('till-1')<{ id: string }>('POST /devices/register', device)
  interface Answer {
    config: { rules: object }
    version: number
    scope: string
  }
  const read = async (at = '?deviceId=till-1') => (await send<Answer>(`GET /pos/config${at}`)).data
  const start = await read()
  // Before anything is saved the version is 0, and that is the number the first write must give.
  expect([start.version, start.scope]).toEqual([0, 'default'])
  // Takes the settings as first read and changes one rule; version says which state the writer has
  // seen. Without deviceId the write is for the store.
  const write = (discountCapBps: number, version: number, deviceId?: string) =>
    send('PUT /pos/config', {
      config: { ...start.config, rules: { ...start.config.rules, discountCapBps } },
      version,
      deviceId,
    })
  await write(500, 0)
  // The second write still names version 0, while the first has made it 1. It is refused with the
  // current state, so the client can show the 500 that it had not seen.
  expect((await write(900, 0)).details).toMatchObject({
    code: 'CONFIG_CHANGED',
    current: { version: 1, config: { rules: { discountCapBps: 500 } } },
  })
  await write(700, 1, till.id)
  // The counter had been going by the store's version 1, so its own first settings become version
  // 2. The store keeps version 1.
  expect([await read(), await read('')]).toMatchObject([
    { scope: 'device', version: 2, config: { rules: { discountCapBps: 700 } } },
    { scope: 'store', version: 1 },
  ])
  await send(`DELETE /pos/config?deviceId=${till.id}`)
  // With its own settings deleted, the counter falls back to those of the store.
  expect((await read()).version).toBe(1)
})

test('a bill is of the store that its phone makes bills for, unless a counter names another', async () => {
  const { phone, make, send } = testShop()
  const own = phone('phone-7')
  const device = { deviceId: 'phone-7', platform: 'MOB', label: 'Asha' }
  const { data: install } = await own<{ id: string }>('POST /devices/register', device)
  const storeId = (await make('/stores', { name: 'Paldi', code: 'PA' })).id
  await send(`PATCH /devices/${install.id}`, { storeId })
  const contactId = (await make('/contacts', { displayName: 'Asha', stateCode: '24' })).id
  const soap = { name: 'Soap', hsnCode: '3401', sellingPricePaise: 10_00, defaultGstRateBps: 0 }
  const lines = [{ productId: (await make('/products', soap)).id, quantity: '1' }]
  // The bill is made without the phone and issued from it, so the store in the answer shows what
  // the issuing phone contributes.
  const storeOf = async (bill: object) => {
    const { id } = await make('/invoices', { contactId, lines, ...bill })
    return (await own(`POST /invoices/${id}/issue`, {})).data['storeId']
  }
  // Without a store the bill takes that of the phone; where the bill names main, the phone's store
  // does not replace it.
  expect([await storeOf({}), await storeOf({ storeId: 'main' })]).toEqual([storeId, 'main'])
})
