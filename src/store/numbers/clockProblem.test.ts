import { expect, it, onTestFinished, vi } from 'vitest'
import { noteServerTime } from '#/net/serverTime'
import { database, invoices } from '../database'
import { clockProblem } from './clockProblem'

const at = (day: string) => Date.parse(`${day}T06:00:00Z`)

const answered = (aheadMs: number, tookMs = 0) =>
  noteServerTime(
    new Response('', { headers: { date: new Date(Date.now() + aheadMs).toUTCString() } }),
    Date.now() - tookMs,
  )

it('says so when the phone woke up in another year, by its last bill or by the server', async () => {
  await database.reset()
  await database.write(() => void invoices.create({ created_at: at('2026-12-22') }))
  expect(await clockProblem(at('2020-01-01'))).toContain(
    '01-01-2020, but its last bill is of 22-12',
  )
  expect(await clockProblem(at('2026-12-22') - 3_600_000)).toBeNull()
  expect(await clockProblem(at('2026-12-24'))).toBeNull()
  expect(await clockProblem(at('2026-12-23'))).toContain('its last bill is of 24-12-2026')

  // The last bills may have been made while the clock was ahead: the server knows better.
  answered(3_600_000)
  expect(await clockProblem(at('2026-12-23'))).toBeNull()
  answered(3 * 86_400_000)
  expect(await clockProblem(at('2026-12-23'))).toMatch(
    /is 23-12-2026 in India, but it is 2[56]-12-2026/,
  )
  // The time of India set by hand, in the zone of London: from half past six the phone lives in tomorrow.
  answered(-5.5 * 3_600_000)
  expect(await clockProblem(at('2026-12-23'))).toBeNull()
  expect(await clockProblem(Date.parse('2026-12-24T00:40+05:30'))).toContain(
    'is 24-12-2026 in India, but it is 23-12-2026',
  )
  answered(-60_000)
  expect(await clockProblem(Date.parse('2026-12-24T00:00:30+05:30'))).toBeNull()
  answered(0)
})

it('stops no till that may have its date right by now, without a signal too', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: at('2026-12-20') })
  onTestFinished(() => {
    vi.useRealTimers()
    answered(0)
  })
  const hours = (count: number) => count * 3_600_000
  const later = (count: number) => vi.setSystemTime(Date.now() + hours(count))
  await database.reset()
  answered(hours(96))
  expect(await clockProblem()).toContain('is 20-12-2026 in India, but it is 24-12-2026')
  // Asleep; then its date is put right.
  later(24)
  expect(await clockProblem()).toContain('is 21-12-2026 in India')
  later(96)
  expect(await clockProblem()).toBeNull()

  // An answer was on its way when the phone fell asleep.
  answered(hours(-9), hours(9))
  expect(await clockProblem()).toBeNull()

  // It was ahead, and a bill of then is of tomorrow.
  await database.write(() => void invoices.create({ created_at: Date.now() }))
  later(-24)
  answered(0)
  later(9)
  expect(await clockProblem()).toBeNull()
})
