/*
 * Tests which server pages the hook shows while a request is open, fails or is tried again. Both
 * tests replace fetch and set the network as connected, then read the hook's result; the second
 * also runs on fake timers, to get through the pauses between tries.
 */
import { act, renderHook } from '@testing-library/react'
import { until } from '#test/until'
import { expect, it, onTestFinished, vi } from 'vitest'
import { setNetworkState } from '#/platform/network.node'
import { useServerPages } from './useServerPages'

it('keeps the last page until another design is drawn, and shows none for a design that never came', async () => {
  const waiting: (() => void)[] = []
  vi.stubGlobal('fetch', async (address: string) => {
    const template = new URL(address).searchParams.get('template')
    if (template === 'BOLD') return Response.json({ success: false }, { status: 500 })
    if (template) await new Promise<void>((go) => waiting.push(go))
    const pages = [{ ratio: 0.7, image: template ?? 'usual' }]
    return Response.json({ success: true, data: { pages } })
  })
  setNetworkState({ connected: true, reachable: true })
  const asked = { id: 's1', stamp: 'INV/7', printFormat: 'A4', copies: [] }
  // Each render passes a new object. The hook compares it as JSON text, so only another template
  // starts a new request.
  const { result, rerender } = renderHook(
    (template: string | null) => useServerPages({ ...asked, template }, true),
    { initialProps: null as string | null },
  )
  const shown = () => result.current && [result.current.pages[0]?.image, result.current.isOld]
  await until(() => expect(shown()).toEqual(['usual', false]))

  rerender('COLOURFUL')
  // The request must be held open here; otherwise the old page could not be told from one that is
  // about to be replaced.
  await until(() => expect(waiting).toHaveLength(1))
  expect(shown()).toEqual(['usual', true])
  waiting[0]?.()
  await until(() => expect(shown()).toEqual(['COLOURFUL', false]))

  rerender('BOLD')
  expect(shown()).toEqual(['COLOURFUL', true])
  // The first failure already hides the old page, without waiting for the later tries.
  await until(() => expect(shown()).toBeNull())
})

it('asks again while the preview is open, where a busy server gave no page, or none in time', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  // The empty list fails the first try, and the null leaves the second request hanging until it is
  // given up. Only the third answer has a page to show.
  const answers = [{ pages: [] }, null, { pages: [{ ratio: 0.7, image: 'drawn' }] }]
  vi.stubGlobal('fetch', async () => {
    const data = answers.shift()
    return data ? Response.json({ success: true, data }) : new Promise(() => undefined)
  })
  setNetworkState({ connected: true, reachable: true })
  const asked = { id: 's2', stamp: 'INV/8', printFormat: 'A4', copies: [], template: null }
  const { result } = renderHook(() => useServerPages(asked, true))
  for (let tries = 0; tries < 100 && !result.current; tries++) {
    await act(() => vi.advanceTimersByTimeAsync(1000))
  }
  expect(result.current?.pages[0]?.image).toBe('drawn')
})
