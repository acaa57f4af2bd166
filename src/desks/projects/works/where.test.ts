/*
 * Checks on a fake clock that a place is rounded when it comes in time, and is null when it comes
 * late or asking fails.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { where } from './where'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

const PLACE = { latitude: 12.9715987, longitude: 77.5945627, accuracy: 14.6 }
const after = (ms: number) => () =>
  new Promise<typeof PLACE>((resolve) => void setTimeout(resolve, ms, PLACE))

it.each([
  [
    'a place that comes in time',
    after(8000),
    { latitude: 12.971599, longitude: 77.594563, accuracyM: 15 },
  ],
  ['none that comes late', after(10_000), null],
  ['none where asking fails', () => Promise.reject(new Error('No GPS')), null],
])('a photo goes with %s', async (_, ask, expected) => {
  // Not awaited yet: the clock only moves with the next line, so waiting here would hang.
  const asked = where(ask)
  // Exactly the limit in where: 8000 ms has answered by then, 10,000 has not.
  await vi.advanceTimersByTimeAsync(9000)
  expect(await asked).toEqual(expected)
})
