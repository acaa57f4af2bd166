/*
 * Checks how a phone gets, keeps and changes its place in a shop, and what the gate shows when
 * there is none. The hook, the gate and the key-value store are real; only the registration and
 * the list of devices are mocked. A test steers the hook by what these two answer, then looks at
 * the returned state and at what was stored under `KEY`.
 */
import { act, renderHook, screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, it, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { ApiError, NetworkError } from '#/net/errors'
import { counterNameOf, pullAssignment } from '../config/counterName'
import { kv } from '../kv'
import { SeatGate } from './SeatGate'
import { signOutBlock } from './signOutBlock'
import { useSeat } from './useSeat'

/**
 * Hoisted because `vi.mock` is moved above the imports, and its factories need these functions by
 * then.
 */
const registerThisDevice = vi.hoisted(() => vi.fn<(counterId?: string) => Promise<object>>())
const listDevices = vi.hoisted(() => vi.fn<() => Promise<object[]>>())
vi.mock('#/store/registerThisDevice', () => ({ registerThisDevice }))
vi.mock('#/store/device/client', () => ({ listDevices }))

const KEY = 'ql.pos.seat.shop'
/**
 * Only 'a' has a real name. Others get a blank label, so that the fallback word is tested too.
 * Without `phone` the counter is free to be joined.
 */
const till = (id: string, phone: string | null = null) => ({
  id,
  label: id === 'a' ? 'Front till' : ' ',
  companion: phone ? { id: phone, label: null } : null,
})
/**
 * The status and the code together make the hook treat this as a full shop; a 409 without that
 * code is an ordinary failure.
 */
const full = (...counters: object[]) =>
  new ApiError(409, 'All counters are taken.', { code: 'COUNTER_SEATS_FULL', counters })

// The stored seat would otherwise leak into the next test. The list of devices fails unless a test
// says otherwise, so names must come from the refusal or from the chosen counter.
beforeEach(() => {
  kv.removeItem(KEY)
  registerThisDevice.mockReset()
  listDevices.mockReset().mockRejectedValue(new NetworkError())
})

it('becomes a counter, offline too, and keeps the name that tells it apart', async () => {
  registerThisDevice.mockResolvedValue({ id: 'd1', label: 'Android phone', offlineTag: 'M3' })
  const first = renderHook(({ online }) => useSeat('shop', online), {
    initialProps: { online: false },
  })
  await waitFor(() => expect(first.result.current.seat).toEqual({ kind: 'counter' }))
  // The place taken offline is only assumed: nothing is stored and the server was not asked.
  expect([kv.getItem(KEY), registerThisDevice.mock.calls.length]).toEqual([null, 0])
  first.rerender({ online: true })
  await waitFor(() => expect(kv.getItem(KEY)).toBe('{"kind":"counter"}'))
  // The name comes from `offlineTag`, not from the label.
  expect(counterNameOf('shop')).toBe('M3')
})

it('offers to join a counter, asks anew when that was taken, and remembers the place', async () => {
  registerThisDevice.mockRejectedValueOnce(full(till('a'), till('b')))
  const { result } = renderHook(() => useSeat('shop', true))
  await waitFor(() => expect(result.current.ask).toMatchObject({ counter: { id: 'a' } }))

  // The order matters: the first refusal answers the attempt to join, the second answers the
  // registration that the hook repeats after it. By then 'a' has a phone, so 'b' is offered.
  registerThisDevice
    .mockRejectedValueOnce(new ApiError(409, 'This counter already has a phone.'))
    .mockRejectedValueOnce(full(till('a', 'p1'), till('b')))
  act(() => result.current.join(till('a')))
  await waitFor(() => expect(result.current.ask).toMatchObject({ counter: { id: 'b' } }))
  // The new question does not wipe out the reason why the last attempt failed.
  expect(result.current.error).toBe('This counter already has a phone.')

  // The answer holds only the id of the counter; its label comes from the counter that was passed
  // to `join`.
  registerThisDevice.mockResolvedValueOnce({ id: 'd1', pairedToId: 'a' })
  act(() => result.current.join(till('a')))
  const seat = { kind: 'companion', counterId: 'a', counterLabel: 'Front till' }
  await waitFor(() => expect(result.current).toMatchObject({ seat, ask: null, error: '' }))
  expect(JSON.parse(kv.getItem(KEY) ?? '')).toEqual(seat)
})

// A `pass` of null stands for a sale that is under way: a new place is stored meanwhile, but shown
// only with the next number.
it('follows the owner to another place while it runs, once the sale is done', async () => {
  registerThisDevice.mockResolvedValue({ id: 'p' })
  const initialProps: { pass: number | null; online?: boolean } = { pass: 1 }
  const { result, rerender } = renderHook(
    ({ pass, online = true }) => useSeat('shop', online, pass),
    { initialProps },
  )
  await waitFor(() => expect(kv.getItem(KEY)).toBe('{"kind":"counter"}'))
  // Has the list of devices name another place for this phone, then lets `pullAssignment` store
  // it.
  const movedTo = async (pairedToId: string | null) => {
    listDevices.mockResolvedValue([
      { id: 'a', deviceId: 'front', app: 'counter', label: 'Front till' },
      { id: 'p', deviceId: 'me', app: 'counter', pairedToId },
    ])
    await pullAssignment('shop', 'me', '')
  }
  registerThisDevice.mockResolvedValue({ id: 'p', pairedToId: 'a' })
  rerender({ pass: null, online: false })
  await movedTo('a')
  // Leaving out `online` makes it true again, so the phone registers while the change must still
  // wait.
  rerender({ pass: null })
  await act(() => registerThisDevice.mock.results.at(-1)?.value)
  expect(result.current.seat).toEqual({ kind: 'counter' })
  rerender({ pass: 2 })
  const beside = { kind: 'companion', counterId: 'a', counterLabel: 'Front till' }
  // No waiting is needed: the new pass reads the stored seat in an effect, which `rerender` has
  // already run.
  expect(result.current.seat).toEqual(beside)
  await movedTo(null)
  rerender({ pass: 3 })
  expect(result.current.seat).toEqual({ kind: 'counter' })
})

it('says so when every counter has its phone', async () => {
  registerThisDevice.mockRejectedValueOnce(full(till('a', 'p1'), till('b', 'p2')))
  const { result } = renderHook(() => useSeat('shop', true))
  await waitFor(() => expect(result.current.ask?.kind).toBe('full'))
  showScreen(<SeatGate state={result.current} online onSignOut={() => {}} />)
  expect(screen.getByText('Front till: its phone is another phone.')).toBeTruthy()
  // The blank label of 'b' turns into the general word.
  expect(screen.getByText('the counter: its phone is another phone.')).toBeTruthy()
})

// A 503 is not a refusal: the stored place stays in use and no question is raised.
it('goes on selling when the server cannot say', async () => {
  kv.setItem(KEY, '{"kind":"companion","counterId":"a"}')
  registerThisDevice.mockRejectedValue(new ApiError(503, 'Busy.'))
  const { result } = renderHook(() => useSeat('shop', true))
  await waitFor(() => expect(result.current.seat?.counterId).toBe('a'))
  expect(result.current.ask).toBeNull()
})

it('may be left only when it is known that no shift is open', () => {
  const block = (online: boolean, openShift: boolean | null) => signOutBlock({ online, openShift })
  expect([block(true, false), block(true, true)]).toEqual([null, 'SHIFT_OPEN'])
  // Offline, even a shift believed to be closed counts as unknown.
  expect([block(true, null), block(false, false)]).toEqual(['SHIFT_UNKNOWN', 'SHIFT_UNKNOWN'])
})
