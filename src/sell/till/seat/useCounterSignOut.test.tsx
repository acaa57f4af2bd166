/*
 * Runs the counter's sign-out against a test shop, with the dialogs and the final `signOut`
 * mocked. Each test prepares a shift or a held bill, calls `leave`, and judges by the message that
 * came back or by whether `signOut` was called.
 */
import { renderHook } from '@testing-library/react'
import { beforeEach, expect, it, vi } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import type { alert as show } from '#/platform/alert'
import { installId } from '#/store/installId'
import { holdBillHere } from '../held/heldFile'
import { setCounterName } from '../config/counterName'
import { keepShift } from '../shift/keptShift'
import { useCounterSignOut } from './useCounterSignOut'

const signOut = vi.hoisted(() => vi.fn<() => Promise<{ ok: true }>>())
const alert = vi.hoisted(() => vi.fn<typeof show>())
vi.mock('#/auth/useAuth', () => ({ useAuth: () => ({ signOut }) }))
vi.mock('#/platform/alert', () => ({ alert }))

/** Presses "Sign out" and then agrees; the last thing that the user was told. */
async function leave(): Promise<string | undefined> {
  // Cleared so that the calls counted below belong to this attempt alone.
  alert.mockClear()
  signOut.mockClear()
  const { result } = renderHook(useCounterSignOut)
  result.current()
  // The third argument of `alert` is the list of buttons, and the last of them is the one that
  // agrees.
  alert.mock.lastCall?.[2]?.at(-1)?.onPress?.()
  // The first question counts as one call; the second is either a refusal or the sign-out itself.
  await until(() => expect(alert.mock.calls.length + signOut.mock.calls.length).toBeGreaterThan(1))
  // The text of the second dialog, or undefined when there was none and the sign-out went through.
  return alert.mock.calls[1]?.[1]
}

beforeEach(() => signOut.mockResolvedValue({ ok: true }))

it('is stopped by this counter’s own shift alone, and while nobody can tell', async () => {
  const shop = await openShop()
  const businessId = shop.shop.id
  keepShift(businessId, null)
  setCounterName(businessId, 'M1')
  // The till of another store has the same name.
  await shop.make('/pos-counter-sessions', { stationName: 'M1' })
  expect(await leave()).toBeUndefined()
  expect(signOut).toHaveBeenCalledOnce()

  const own = { stationName: 'M1' }
  // Opens the shift under this installation's own id, which sets it apart from the other till
  // called 'M1'.
  const here = shop.phone(await installId())
  const { data } = await here<{ id: string }>('POST /pos-counter-sessions', own)
  expect(await leave()).toBe('A shift is still open. Close it from Shift first.')

  const send = globalThis.fetch
  // Each request now fails, so it stays unknown whether a shift is open.
  vi.stubGlobal('fetch', async () => Response.json({ success: false }, { status: 400 }))
  expect(await leave()).toMatch(/^Connect to the internet first/)
  vi.stubGlobal('fetch', send)
  await here(`POST /pos-counter-sessions/${data.id}/close`, { closingCashPaise: 0 })
  expect(await leave()).toBeUndefined()
})

// The question about the bills is never answered here, so the sign-out must not have begun.
it('asks before bills that were put on hold are lost', async () => {
  await openShop()
  const form = { customerId: null, lines: [{ productId: 'soap', qty: '1' }] }
  await holdBillHere({ id: 'h1', heldAt: '2026-12-22', customer: '', lines: 1, form })
  expect(await leave()).toMatch(/^Bills that were begun or put on hold/)
  expect(signOut).not.toHaveBeenCalled()
})
