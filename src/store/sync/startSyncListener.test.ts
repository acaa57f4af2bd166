import { afterEach, expect, it, vi } from 'vitest'
import { setActive } from '#/platform/appState.node'
import { setNetworkState } from '#/platform/network.node'
import { startSyncListener } from './startSyncListener'

afterEach(() => {
  vi.useRealTimers()
  setActive(true)
})

it('syncs with the network, at the front after a minute, and at a counter all day', () => {
  vi.useFakeTimers()
  const sync = vi.fn<() => void>()
  const count = () => {
    const { length } = sync.mock.calls
    sync.mockClear()
    return length
  }
  const toFrontAfter = (ms: number) => {
    setActive(false)
    vi.advanceTimersByTime(ms)
    setActive(true)
    return count()
  }
  const stop = startSyncListener(sync, 'full')
  expect([toFrontAfter(59_999), toFrontAfter(1), toFrontAfter(59_999)]).toEqual([0, 1, 0])
  vi.setSystemTime(Date.now() - 86_400_000)
  expect(toFrontAfter(0)).toBe(1)
  setNetworkState({ connected: false, reachable: false })
  expect(count()).toBe(0)
  setNetworkState({ connected: true, reachable: null })
  expect(count()).toBe(1)
  vi.advanceTimersByTime(360_000)
  expect(count()).toBe(0)
  stop()

  const stopCounter = startSyncListener(sync, 'counter')
  vi.advanceTimersByTime(360_000)
  expect(count()).toBe(2)
  setActive(false)
  vi.advanceTimersByTime(180_000)
  expect(count()).toBe(0)
  stopCounter()
  expect([toFrontAfter(360_000), vi.getTimerCount()]).toEqual([0, 0])
})
