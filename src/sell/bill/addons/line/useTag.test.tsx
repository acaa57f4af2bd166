import { act, renderHook } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import type { OrnamentTag } from '#/trade/rules/jewels/ornamentTag'
import type { TradeValues } from '#/trade/rules/tradeField'
import type { ChangeBill } from '#/sell/bill/draft/changeBill'

/**
 * Hoisted because `vi.mock` is moved above the imports, and its factory needs this function by
 * then.
 */
const getOrnamentTagByNo = vi.hoisted(() => vi.fn<(tagNo: string) => Promise<OrnamentTag>>())
vi.mock('#/desks/jewellery/tags/client', () => ({ getOrnamentTagByNo }))
const { useTag } = await import('./useTag')

/**
 * It has no HUID, which is why `OLD123` must be gone from the line once the tag fills it.
 */
const ring = { productId: 'ring', status: 'IN_STOCK' as const, netWt: '4.000' }

it('fills a line from the tag that is typed on it when the answer comes', async () => {
  const answers = new Map<string, (tag: OrnamentTag) => void>()
  getOrnamentTagByNo.mockImplementation(
    (tagNo) => new Promise((resolve) => answers.set(tagNo, resolve)),
  )
  // The async `act` lets the hook go on after its `await` before the test looks again.
  const answer = (tagNo: string) => act(async () => answers.get(tagNo)?.({ ...ring, tagNo }))
  const change = vi.fn<ChangeBill>()
  const start: TradeValues = { tagNo: 'r101', huid: 'OLD123' }
  const { result, rerender } = renderHook(
    ({ tradeFields }: { tradeFields: TradeValues }) =>
      useTag({ rowId: 'row', tradeFields }, true, change),
    { initialProps: { tradeFields: start } },
  )
  act(() => result.current.use())
  expect(result.current.message?.text).toBe('Looking up the tag…')
  rerender({ tradeFields: { tagNo: 'R102', huid: 'OLD123' } })
  expect(result.current.message).toBeNull()
  act(() => result.current.use())
  await answer('r101')
  // The answer for r101 comes while the line says R102, so it is dropped and the second lookup
  // still waits.
  expect(change).not.toHaveBeenCalled()
  expect(result.current.message?.text).toBe('Looking up the tag…')

  // What was typed meanwhile stays, a number that the tag does not have goes.
  rerender({ tradeFields: { tagNo: 'R102', huid: 'OLD123', making: '12' } })
  await answer('R102')
  const tradeFields = { tagNo: 'R102', netWt: '4.000', making: '12' }
  expect(change.mock.calls).toEqual([[{ do: 'row', rowId: 'row', values: { tradeFields } }]])
  expect(result.current.message?.text).toMatch(/^Tag R102/)
})

it('fills it once the number is typed, and says nothing of half a number', async () => {
  vi.useFakeTimers()
  getOrnamentTagByNo.mockImplementation(async (tagNo) => {
    if (tagNo === 'R10') throw new Error('There is no such tag.')
    return { ...ring, tagNo }
  })
  const change = vi.fn<ChangeBill>()
  const { result, rerender } = renderHook(
    ({ tagNo }: { tagNo: string }) =>
      useTag({ rowId: 'row', tradeFields: { tagNo, netWt: '4.350' } }, true, change),
    { initialProps: { tagNo: 'R1' } },
  )
  // Longer than the 600 ms that the hook waits after the last change of the number.
  const pause = () => act(() => vi.advanceTimersByTimeAsync(1000))
  // A line that has its piece already keeps what was typed of it.
  await pause()
  rerender({ tagNo: 'R10' })
  await pause()
  // The lookup of R10 failed, but nobody asked for it with `use`, so the failure stays unsaid.
  expect([change.mock.calls.length, result.current.message]).toEqual([0, null])
  rerender({ tagNo: 'R102' })
  await pause()
  expect(change).toHaveBeenCalledWith({
    do: 'row',
    rowId: 'row',
    values: { tradeFields: { tagNo: 'R102', netWt: '4.000' } },
  })
  vi.useRealTimers()
})
