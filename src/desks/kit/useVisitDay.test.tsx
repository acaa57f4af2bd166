/*
 * Runs the day hook on a fake clock, to check when its day moves with the calendar and when it
 * stays put.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { useVisitDay } from './useVisitDay'

it('goes on with the new day overnight, unless another day was picked', () => {
  vi.useFakeTimers({ now: new Date('2026-12-22T21:00:00+05:30') })
  onTestFinished(() => void vi.useRealTimers())
  const { result } = renderHook(() => useVisitDay('day'))
  const shown = () => result.current[0]
  const pick = (day: string) => act(() => result.current[1](day))
  const sleep = () => void act(() => vi.advanceTimersByTime(12 * 3_600_000))

  expect(shown()).toBe('2026-12-22')
  sleep()
  expect(shown()).toBe('2026-12-23')
  pick('2026-12-22')
  sleep()
  sleep()
  expect(shown()).toBe('2026-12-22')
  // By now it is 09:00 on the 24th, so this picks today: it is held as null and moves on again.
  pick('2026-12-24')
  sleep()
  sleep()
  expect(shown()).toBe('2026-12-25')
})
