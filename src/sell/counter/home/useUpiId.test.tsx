/*
 * Takes two payment ids through the test shop to one mounted hook. Each is saved in the print
 * settings and fetched by `syncNow`; the hook is never mounted again in between, so the second id
 * can only arrive by the sync pass.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { savePrintSettings } from '#server/core/settings/printSettings'
import { keepText, peekText } from '#/net/cache/deviceCache'
import { forgetBusiness } from '#/store/sync/business'
import { syncNow } from '#/store/sync/syncNow'
import { useUpiId } from './useUpiId'

it('a till that is never closed hears of a new account, and of a new look, with its next pass', async () => {
  forgetBusiness()
  const { shop, clock } = await openShop()
  savePrintSettings(shop, { bankUpiId: 'old@okbank' })
  const { result } = renderHook(() => useUpiId())
  await act(syncNow)
  await waitFor(() => expect(result.current).toBe('old@okbank'))
  // Asked for with the same 60_000 before and after the change, so that only the pass in between
  // can turn `fresh` to false.
  await keepText('a bill as it looked', 'old')
  expect((await peekText('a bill as it looked', 60_000))?.fresh).toBe(true)

  clock.now += 1000
  savePrintSettings(shop, { bankUpiId: 'new@okbank' })
  await act(syncNow)
  await waitFor(() => expect(result.current).toBe('new@okbank'))
  await waitFor(async () =>
    expect((await peekText('a bill as it looked', 60_000))?.fresh).toBe(false),
  )
})
