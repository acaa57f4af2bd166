/*
 * Checks which services count as open for a shop, with the server call mocked and the clock faked,
 * and how a batch result is worded. The flags are kept at module level between calls, so each test
 * starts by forgetting them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { NetworkError } from '../net/errors'
import { forgetShopMemory } from '../store/owner/shopMemory'
import { type MessagingChannels, messagingChannels } from './client'
import { batchSummary } from './rules/integrationWords'
import { registrationFlags } from './useRegistration'

vi.mock('./client', () => ({ messagingChannels: vi.fn() }))
const ask = vi.mocked(messagingChannels)

beforeEach(async () => {
  vi.useFakeTimers()
  // Also sets the call count back to zero, which the exact counts below rely on.
  ask.mockReset()
  await forgetShopMemory()
})

afterEach(() => void vi.useRealTimers())

const open = async () => {
  const flags = await registrationFlags()
  return Object.entries(flags)
    .filter(([, isOpen]) => isOpen)
    .map(([family]) => family)
}

test('only a plain true opens a service; what was read last counts when nothing can be read', async () => {
  ask.mockResolvedValue({ registration: { einvoice: true, sms: 'true', whatsapp: 1, other: true } })
  expect([await open(), await open()]).toEqual([['einvoice'], ['einvoice']])
  expect(ask).toHaveBeenCalledTimes(1)

  vi.advanceTimersByTime(300_000)
  ask.mockRejectedValue(new NetworkError('no line'))
  expect([await open(), await open()]).toEqual([['einvoice'], ['einvoice']])
  // One call from before plus two now: a failed read does not renew the 300,000 ms, so each
  // further call asks again.
  expect(ask).toHaveBeenCalledTimes(3)
})

test('the next shop gets nothing of the last one, not even its late answer', async () => {
  // The promise callback runs at once, so the real resolver is in place before it is called.
  let answer: (channels: MessagingChannels) => void = () => {}
  ask.mockReturnValueOnce(new Promise((done) => (answer = done)))
  const late = registrationFlags()
  // Must come before the answer, so that the request outlives its shop.
  await forgetShopMemory()
  answer({ registration: { collect: true } })
  await late
  ask.mockResolvedValue({})
  expect(await open()).toEqual([])
})

test.each([
  [{ sent: 0, skipped: {} }, '0 sent'],
  [
    { sent: 12, skipped: { no_consent: 3, too_many: 1 } },
    '12 sent · 3 skipped (not agreed) · 1 skipped (too many)',
  ],
])('a batch of greetings reads %o', (result, line) => {
  expect(batchSummary(result)).toBe(line)
})
