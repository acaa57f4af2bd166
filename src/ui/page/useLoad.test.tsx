/*
 * Holds the loader's promises open and settles them by hand, so that a test decides which request
 * ends first and can look at what is on show in between. The number of requests made shows whether
 * the hook asked again. Settling happens inside an awaited `act`, so the hook's state is up to
 * date before the expectations that follow.
 */
import { act, render, renderHook, screen } from '@testing-library/react'
import { Activity } from 'react'
import { Text } from 'react-native'
import { expect, it, onTestFinished } from 'vitest'
import { setNetworkState } from '#/platform/network.node'
import { useLoad } from './useLoad'

/** A server that answers when the test says so. */
function slowServer() {
  // Settled entries stay in the list, so `waiting[1]` is the second request for good and the
  // length is the number of requests so far.
  const waiting: { answer: (value: string) => void; refuse: (reason: Error) => void }[] = []
  return {
    waiting,
    load: () =>
      new Promise<string>((answer, refuse) => {
        waiting.push({ answer, refuse })
      }),
  }
}

it('shows the newest answer, whichever comes last', async () => {
  const server = slowServer()
  const { result, rerender } = renderHook(({ shop }) => useLoad(server.load, [shop]), {
    initialProps: { shop: 'a' },
  })
  rerender({ shop: 'b' })
  await act(async () => server.waiting[1]?.answer('shop b'))
  // Shop a was asked first and answers last; its late answer must not replace shop b's.
  await act(async () => server.waiting[0]?.answer('shop a'))
  expect(result.current).toMatchObject({ data: 'shop b', loading: false })
  expect(server.waiting).toHaveLength(2)
})

it('shows nothing of the last party under the next, and asks nothing for none', async () => {
  const server = slowServer()
  const { result, rerender } = renderHook(
    ({ party }) => useLoad(party === null ? null : server.load, [party]),
    { initialProps: { party: null as string | null } },
  )
  expect(result.current).toMatchObject({ data: undefined, loading: false })
  rerender({ party: 'Meena' })
  await act(async () => server.waiting[0]?.answer('Meena owes 500'))
  expect(result.current.data).toBe('Meena owes 500')
  rerender({ party: 'Ravi' })
  // Checked right after the input changed, with Ravi's request still open: what Meena owes must
  // not stand under his name.
  expect(result.current).toMatchObject({ data: undefined, loading: true })
  await act(async () => server.waiting[1]?.refuse(new Error('no network')))
  expect(result.current.data).toBeUndefined()
  rerender({ party: null })
  expect(result.current).toMatchObject({ data: undefined, error: undefined, loading: false })
})

it('loads again when the connection is back, and takes nothing off the screen', async () => {
  // Runs also when an expectation fails, so that no later test begins without a network.
  onTestFinished(() => setNetworkState({ connected: true, reachable: true }))
  const server = slowServer()
  const { result } = renderHook(() => useLoad(server.load))
  await act(async () => server.waiting[0]?.answer('before'))
  act(() => setNetworkState({ connected: false, reachable: false }))
  expect(server.waiting).toHaveLength(1)
  act(() => setNetworkState({ connected: true, reachable: true }))
  expect(result.current.data).toBe('before')
  await act(async () => server.waiting[1]?.answer('after'))
  expect(result.current).toMatchObject({ data: 'after', loading: false })
})

it('loads what was opened without a signal once there is one', async () => {
  const server = slowServer()
  const { result, rerender } = renderHook(({ online }) => useLoad(online ? server.load : null), {
    initialProps: { online: false },
  })
  expect(result.current).toMatchObject({ data: undefined, loading: false })
  rerender({ online: true })
  expect(result.current.loading).toBe(true)
  await act(async () => server.waiting[0]?.answer('answers'))
  expect(result.current).toMatchObject({ data: 'answers', loading: false })
  rerender({ online: false })
  // No inputs are listed here, so a loader that turns null drops nothing, unlike a changed party.
  expect(result.current.data).toBe('answers')
  expect(server.waiting).toHaveLength(1)
})

it('keeps what it has while it loads again, and when that fails', async () => {
  const server = slowServer()
  const { result } = renderHook(() => useLoad(server.load))
  expect(result.current).toMatchObject({ data: undefined, loading: true })
  await act(async () => server.waiting[0]?.answer('first'))

  let ended = false
  // `void` keeps `act` from waiting for the reload, whose request is still open.
  act(() => void result.current.reload().then(() => (ended = true)))
  expect(result.current).toMatchObject({ data: 'first', loading: true })
  const refusal = new Error('no')
  await act(async () => server.waiting[1]?.refuse(refusal))
  expect(result.current).toMatchObject({ data: 'first', error: refusal, loading: false })
  // `ended` is set only on fulfilment: the promise of `reload` does not reject when the load
  // fails.
  expect(ended).toBe(true)

  act(() => result.current.setData((now) => `${now} and more`))
  expect(result.current.data).toBe('first and more')
})

it('runs the loader that belongs to the inputs', async () => {
  const { result, rerender } = renderHook(
    ({ id, note }) => useLoad(async () => `${id} ${note}`, [id]),
    { initialProps: { id: 1, note: 'x' } },
  )
  await act(async () => {})
  // Only `id` is listed as an input, yet the loader closes over `note` as well: '2 y' needs the
  // loader of this render, while the first one would give '1 x' again.
  rerender({ id: 2, note: 'y' })
  await act(async () => {})
  expect(result.current.data).toBe('2 y')
})

it('loads again when a hidden screen is shown again, and forgets that it failed before', async () => {
  const server = slowServer()
  function Loaded() {
    const { data, error } = useLoad(server.load)
    // A failure is drawn before data, so 'units' can appear only once the old error is gone.
    return <Text>{error ? 'failed' : data}</Text>
  }
  const show = (mode: 'visible' | 'hidden') => (
    <Activity mode={mode}>
      <Loaded />
    </Activity>
  )
  const { rerender } = render(show('visible'))
  await act(async () => server.waiting[0]?.refuse(new Error('no network')))
  screen.getByText('failed')
  rerender(show('hidden'))
  // `Activity` keeps the state of what it hides but runs its effects anew when it is shown, which
  // makes the second request.
  rerender(show('visible'))
  await act(async () => server.waiting[1]?.answer('units'))
  screen.getByText('units')
})
