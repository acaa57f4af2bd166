/*
 * Follows one unsent bill from waiting to refused, as the hook tells it after each write to the
 * database.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { database, invoices } from './database'
import { useUnsentBills } from './useUnsentBills'

it('tells the bills that no server has, each refused one with its sentence', async () => {
  await database.reset()
  const { result } = renderHook(useUnsentBills)
  await waitFor(() => expect(result.current).toEqual({ waiting: 0, refused: [] }))
  const bill = await act(() =>
    database.write(() => {
      invoices.create({ sync_status: 'synced' })
      invoices.create({ sync_status: 'pending', deleted_at: 1 })
      return invoices.create({ sync_status: 'pending' })
    }),
  )
  // Three bills are written, but the synced one and the deleted one do not match the query, which
  // leaves 1.
  expect(result.current?.waiting).toBe(1)
  await act(() =>
    database.write(() => bill.update({ sync_status: 'error', sync_error: 'No FSSAI number' })),
  )
  // The same bill changes sides: `waiting` is what is left without the refused, 1 - 1 = 0.
  expect(result.current?.waiting).toBe(0)
  expect(result.current?.refused.map(({ syncError }) => syncError)).toEqual(['No FSSAI number'])
})
