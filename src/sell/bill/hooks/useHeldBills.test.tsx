/*
 * Checks that bringBack loses nothing when the copy of the draft cannot be written: the held bill
 * stays in its file, begin is not called and a message is set.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { documents } from '#/platform/files'
import { holdBillHere, readHeldCarts } from '#/sell/till/held/heldFile'
import { addCustomer } from '#/store/writes/parties'
import { type BillDraft, EMPTY_DRAFT } from '../draft/BillDraft'
import { heldBill } from '../draft/holdBill'
import { findLocalCustomer } from '../localFinders'
import { useHeldBills } from './useHeldBills'

test('a full phone leaves a bill in the list of held ones, and says so', async () => {
  const { id } = await addCustomer({ name: 'Meena' })
  const customer = await findLocalCustomer(id)
  await holdBillHere({ ...heldBill({ ...EMPTY_DRAFT, customer }), id: 'meena' })
  const begin = vi.fn<(draft: BillDraft) => void>()
  const { result } = renderHook(() => useHeldBills(() => EMPTY_DRAFT, begin))
  // Bound before the spy is set, or the mock would call itself. Writes to paths that start with
  // 'held' still go through, so what fails is the copy of the draft, not the held list.
  const write = documents.write.bind(documents)
  vi.spyOn(documents, 'write').mockImplementation((path, content) =>
    path.startsWith('held') ? write(path, content) : Promise.reject(new Error('full')),
  )
  await act(() => result.current.bringBack('meena'))
  expect(begin).not.toHaveBeenCalled()
  expect((await readHeldCarts()).map(({ id }) => id)).toEqual(['meena'])
  expect(result.current.message).toBe('This phone cannot keep a held bill. Finish this bill first.')
})
