import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { store } from '../net/session'
import * as business from '../store/sync/business'
import { refreshSeller } from './seller'
import { useDocKind, useNoGst, useSellerFssai } from './useSeller'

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

it('tells an open till that the shop bills without GST, as soon as the server says so', async () => {
  vi.restoreAllMocks()
  const { result } = renderHook(() => useDocKind())
  await waitFor(() => expect(result.current).toBeNull())
  const shop = { id: 's', registrationType: 'unregistered', legalName: 'Asha' }
  vi.spyOn(business, 'getBusiness').mockResolvedValue(shop)
  await act(() => refreshSeller())
  await waitFor(() => expect(result.current).toBe('BILL_OF_SUPPLY'))
})
