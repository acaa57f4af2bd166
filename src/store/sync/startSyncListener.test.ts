/*
 * Drives the listener with fake timers and counts its calls to `sync` and `ask`; `count` also
 * resets, so each check sees only the calls since the last.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { setActive } from '#/platform/appState.node'
import { setNetworkState } from '#/platform/network.node'
import { startSyncListener } from './startSyncListener'

afterEach(() => {
  vi.useRealTimers()
  setActive(true)
})

it('syncs with the network, at the front after a minute, and for as long as it stays there', () => {
  vi.useFakeTimers()
  const sync = vi.fn<() => void>()
  const ask = vi.fn<() => void>()
  const count = (calls = sync) => {
    const { length } = calls.mock.calls
    calls.mockClear()
    return length
  }
  const toFrontAfter = (ms: number) => {
    setActive(false)
    vi.advanceTimersByTime(ms)
    setActive(true)
    return count()
  }
  let isCutOff = false
  const stop = startSyncListener(sync, ask, () => isCutOff)
  // The gap is 60,000 ms: the second return completes it, and the third starts a new one.
  expect([toFrontAfter(59_999), toFrontAfter(1), toFrontAfter(59_999)]).toEqual([0, 1, 0])
  // A clock set back by a day must not block the next sync.
  vi.setSystemTime(Date.now() - 86_400_000)
  expect(toFrontAfter(0)).toBe(1)
  setNetworkState({ connected: false, reachable: false })
  expect(count()).toBe(0)
  setNetworkState({ connected: true, reachable: null })
  expect([count(), count(ask)]).toEqual([1, 0])
  vi.advanceTimersByTime(360_000)
  // Six minutes hold two ticks of 180,000 ms and twelve of 30,000.
  expect([count(), count(ask)]).toEqual([2, 12])
  isCutOff = true
  vi.advanceTimersByTime(60_000)
  // Both are ask ticks that sync instead.
  expect(count()).toBe(2)
  setActive(false)
  vi.advanceTimersByTime(180_000)
  expect([count(), count(ask)]).toEqual([0, 0])
  stop()
  expect([toFrontAfter(360_000), vi.getTimerCount()]).toEqual([0, 0])
})
