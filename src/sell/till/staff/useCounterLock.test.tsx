/*
 * Drives the lock hook through one run of changing staff lists and sales. A single mounted hook is
 * drawn again for each step, so its state carries over and the order of the expectations matters.
 */
import { renderHook } from '@testing-library/react'
import { expect, it, onTestFinished } from 'vitest'
import { setAtTheTill } from './atTheTill'
import type { PosStaff } from './cleanStaff'
import { useCounterLock } from './useCounterLock'

const pin = { algo: 'pbkdf2-sha256', salt: '', hash: '', iterations: 1 }
const ravi: PosStaff = { id: 'r', name: 'Ravi', posRole: 'manager', pin, isActive: true }
const asha: PosStaff = { id: 'a', name: 'Asha', posRole: 'cashier', pin, isActive: true }

it('follows the owner’s list, and locks no sale away', () => {
  // The person at the till is held outside the hook and would leak into later tests.
  onTestFinished(() => setAtTheTill(null))
  const { result, rerender } = renderHook(
    ({ staff, isSelling }) => {
      const { person, isLocking } = useCounterLock(staff, isSelling)
      return [isLocking, person?.posRole ?? null]
    },
    { initialProps: { staff: [] as PosStaff[], isSelling: true } },
  )
  const seen = (staff: PosStaff[], isSelling: boolean) => {
    rerender({ staff, isSelling })
    return result.current
  }
  // The shop's first PINs come while a customer pays.
  expect(seen([ravi, asha], true)).toEqual([false, null])
  expect(seen([ravi, asha], false)).toEqual([true, null])

  setAtTheTill(ravi)
  expect(seen([ravi, asha], true)).toEqual([true, 'manager'])
  // A new role is taken over even during a sale.
  expect(seen([{ ...ravi, posRole: 'cashier' }, asha], true)).toEqual([true, 'cashier'])
  // Whoever left the list stays until the sale ends, still with the last role.
  expect(seen([{ ...ravi, isActive: false }, asha], true)).toEqual([true, 'cashier'])
  expect(seen([{ ...ravi, isActive: false }, asha], false)).toEqual([true, null])
})
