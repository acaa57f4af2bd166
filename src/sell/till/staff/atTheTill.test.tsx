/*
 * Checks when an idle till is covered or locked, and that rights go with the person at it. Fake
 * timers move the clock by hand, and noteUse plays the touch that starts the idle time anew.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { noteUse } from '#/platform/lastUse'
import { currentTradeState } from '#/trade/currentTrade'
import { canDo } from '#/settings/team/rules/canDo'
import {
  leaveTill,
  returnToTill,
  setAtTheTill,
  useAtTheTill,
  useLeftShop,
  watchIdle,
} from './atTheTill'

const ravi = { id: 'm', name: 'Ravi', posRole: 'manager', pin: null, isActive: true } as const
const asha = { id: 'c', name: 'Asha', posRole: 'cashier', pin: null, isActive: true } as const

it('covers the bill that a manager left open, until somebody says who they are', () => {
  vi.useFakeTimers()
  onTestFinished(() => {
    setAtTheTill(null)
    vi.useRealTimers()
  })
  // Read afresh at each call, because setAtTheTill changes what the current trade allows.
  const mayCancel = () => canDo(currentTradeState().access, 'billing.cancel')
  const { result } = renderHook(() => ({ shop: useLeftShop(), person: useAtTheTill() }))
  const waits = (seconds: number) => {
    act(() => void vi.advanceTimersByTime(seconds * 1000))
  }
  act(() => setAtTheTill(ravi))
  leaveTill('shop', 60)
  // 100 seconds pass in all, but a touch after each 50 keeps the idle time under 60.
  for (const _touch of [1, 2]) {
    waits(50)
    act(noteUse)
  }
  expect([result.current.shop, mayCancel()]).toEqual([null, true])
  // Nobody needs to touch it: what is open there is the manager's.
  waits(65)
  // The timer looks every 5 seconds, so 65 are enough for it to see 60.
  expect(result.current.shop).toBe('shop')
  act(() => setAtTheTill(asha))
  expect([result.current.shop, mayCancel()]).toEqual([null, false])
  waits(65)
  // The till asks who is there, although somebody has just touched it.
  act(noteUse)
  // The till is covered by now, so going back to it also clears the person.
  act(returnToTill)
  expect(result.current).toEqual({ shop: null, person: null })
})

it('locks a till that has slept by the first touch', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const lock = vi.fn<() => void>(() => setAtTheTill(null))
  setAtTheTill(asha)
  // watchIdle returns its own stop, which runs when the test ends.
  onTestFinished(watchIdle(60, lock))
  vi.advanceTimersByTime(50_000)
  noteUse()
  expect(lock).not.toHaveBeenCalled()
  // No timer runs meanwhile.
  vi.setSystemTime(Date.now() + 8 * 3_600_000)
  // Eight hours are 28,800 seconds against a limit of 60.
  noteUse()
  expect(lock).toHaveBeenCalledOnce()
})
