/*
 * Types right and wrong PINs for two of the seeded staff and moves the shop's clock to see a lock
 * begin and end.
 */
import { expect, test } from 'vitest'
import { testShop } from '../../demo/testShop'
import { answers } from './counter-setup'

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
  // The clock stands still meanwhile, so both answers after these four tries say 30 seconds: the
  // fifth wrong PIN sets the lock, and the right PIN that follows meets it.
  for (const triesLeft of [4, 3, 2, 1]) {
    expect(await check('Ravi', '000000')).toEqual({ code: 'PIN_WRONG', triesLeft })
  }
  const locked = { code: 'PIN_LOCKED', retryAfterSeconds: 30 }
  expect([await check('Ravi', '000000'), await check('Ravi', '730915')]).toEqual([locked, locked])
  clock.now += 30_000
  expect(await check('Ravi', '730915')).toEqual({ approved: true })
})
