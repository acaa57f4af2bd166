import { act, renderHook } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { noteUse } from '../../../platform/lastUse'
import { currentTradeState } from '../../../trade/currentTrade'
import { canDo } from '../../../settings/team/rules/canDo'
import { leaveTill, returnToTill, setAtTheTill, useAtTheTill } from './atTheTill'

it('does not take whoever comes back after the idle time for the manager who opened a bill', () => {
  vi.useFakeTimers()
  onTestFinished(() => {
    setAtTheTill(null)
    vi.useRealTimers()
  })
  const mayCancel = () => canDo(currentTradeState().access, 'billing.cancel')
  const manager = { id: 'm', name: 'Ravi', posRole: 'manager', pin: null, isActive: true } as const
  const touchAfter = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000)
    noteUse()
  }
  setAtTheTill(manager)
  leaveTill(60)
  touchAfter(50)
  touchAfter(50)
  expect(mayCancel()).toBe(true)
  touchAfter(61)
  expect(mayCancel()).toBe(false)
  // The till asks who is there, although somebody has just touched it.
  const { result } = renderHook(useAtTheTill)
  expect(result.current).toBe(manager)
  act(returnToTill)
  expect(result.current).toBeNull()
})
