import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { store } from '../net/session'
import { refreshSeller } from './seller'
import { useDocKind, useNoGst, useSellerFssai } from './useSeller'

vi.mock('../store/sync/business', () => ({
  getBusiness: async () => ({ registrationType: 'composition' }),
}))

it('tells a screen how the shop bills, once the profile has been read', async () => {
  const seller = { registrationType: 'composition', legalName: 'Asha', industryType: 'salon' }
  vi.spyOn(store, 'get').mockResolvedValue(JSON.stringify(seller))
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
  vi.spyOn(store, 'get').mockResolvedValue(null)
  vi.spyOn(store, 'set').mockResolvedValue()
  const { result } = renderHook(useDocKind)
  await waitFor(() => expect(result.current).toBeNull())
  await act(refreshSeller)
  expect(result.current).toBe('BILL_OF_SUPPLY')
})
