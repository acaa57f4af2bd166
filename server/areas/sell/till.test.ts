import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { answers } from './till'

test('five wrong PINs lock a person for half a minute, whatever is typed then', async () => {
  const { shop, send, clock } = testShop()
  answers.seed?.(shop)
  const { data: staff } = await send<{ id: string; name: string }[]>('GET /pos/staff')
  const check = async (name: string, pin: string) => {
    const id = staff.find((person) => person.name === name)?.id
    const { data, details } = await send(`POST /pos/staff/${id}/verify`, { pin, action: 'refund' })
    return details ?? data
  }

  expect(await check('Ravi', '730915')).toEqual({ approved: true })
  expect(await check('Meena', '4826')).toEqual({ code: 'NOT_AN_APPROVER' })
  for (const triesLeft of [4, 3, 2, 1]) {
    expect(await check('Ravi', '000000')).toEqual({ code: 'PIN_WRONG', triesLeft })
  }
  const locked = { code: 'PIN_LOCKED', retryAfterSeconds: 30 }
  expect([await check('Ravi', '000000'), await check('Ravi', '730915')]).toEqual([locked, locked])
  clock.now += 30_000
  expect(await check('Ravi', '730915')).toEqual({ approved: true })
})

test('only a phone of the shop gets what PINs are checked by', async () => {
  const { shop, phone } = testShop()
  answers.seed?.(shop)
  const hashes = async (device: string) =>
    (await phone(device)<{ pin: { hash: string } }[]>('GET /pos/staff')).data.map(({ pin }) =>
      Boolean(pin.hash),
    )
  await phone('till-1')('POST /devices/register', { deviceId: 'till-1', platform: 'MOB' })
  expect([await hashes('till-1'), await hashes('else')]).toEqual([
    [true, true, true],
    [false, false, false],
  ])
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
  expect([start.version, start.scope]).toEqual([0, 'default'])
  const write = (discountCapBps: number, version: number, deviceId?: string) =>
    send('PUT /pos/config', {
      config: { ...start.config, rules: { ...start.config.rules, discountCapBps } },
      version,
      deviceId,
    })
  await write(500, 0)
  expect((await write(900, 0)).details).toMatchObject({
    code: 'CONFIG_CHANGED',
    current: { version: 1, config: { rules: { discountCapBps: 500 } } },
  })
  await write(700, 1, till.id)
  expect([await read(), await read('')]).toMatchObject([
    { scope: 'device', version: 2, config: { rules: { discountCapBps: 700 } } },
    { scope: 'store', version: 1 },
  ])
  await send(`DELETE /pos/config?deviceId=${till.id}`)
  expect((await read()).version).toBe(1)
})
