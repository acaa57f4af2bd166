/*
 * Follows the kept seller profile into the hooks that screens read. The profile is stored through
 * sellerCopy, and the hooks go from undefined to an answer once it has been read. The second case
 * changes the profile while a hook is mounted.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { beforeEach, expect, it, vi } from 'vitest'
import { forgetShopMemory } from '../store/owner/shopMemory'
import { refreshSeller, sellerCopy } from './seller'
import { useDocKind, useNoGst, useSellerFssai } from './useSeller'

/**
 * Vitest lifts vi.mock above the imports, so the function that it hands out has to be hoisted too.
 */
const getBusiness = vi.hoisted(() => vi.fn<() => Promise<object | null>>())
vi.mock('../store/sync/business', () => ({ getBusiness }))

beforeEach(async () => {
  getBusiness.mockReset().mockResolvedValue(null)
  await forgetShopMemory()
})

it('tells a screen how the shop bills, once the profile has been read', async () => {
  const seller = { registrationType: 'composition', legalName: 'Asha', industryType: 'salon' }
  await sellerCopy.take(async () => seller)
  // Without this the profile could still be in memory, and the first render would not be
  // undefined.
  await forgetShopMemory()
  const { result, rerender } = renderHook(
    ({ sellsFood }) => [useDocKind(), useNoGst(), useSellerFssai(sellsFood)],
    { initialProps: { sellsFood: false } },
  )
  expect(result.current).toEqual([undefined, undefined, undefined])
  const noGst = { reason: 'composition', name: 'Asha' }
  await waitFor(() => expect(result.current).toEqual(['BILL_OF_SUPPLY', noGst, 'not_food']))
  rerender({ sellsFood: true })
  expect(result.current[2]).toBe('missing')
})

it('tells a screen that opened before a new phone knew its shop', async () => {
  await sellerCopy.take(async () => ({}))
  const { result } = renderHook(useDocKind)
  await waitFor(() => expect(result.current).toBeNull())
  getBusiness.mockResolvedValue({ registrationType: 'composition' })
  // Inside act the state change is rendered before the next line looks.
  await act(refreshSeller)
  expect(result.current).toBe('BILL_OF_SUPPLY')
})
