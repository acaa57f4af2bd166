/*
 * Follows one sheet through locks and changes of person, where a person of null means that the
 * till is locked.
 */
import { act, renderHook } from '@testing-library/react'
import { expect, it } from 'vitest'
import { useOwnSheet } from './useOwnSheet'

it('keeps what one person counted behind the lock, and from the next', () => {
  const start: { person: string | null } = { person: 'Meena' }
  const { result, rerender } = renderHook(({ person }) => useOwnSheet(person, person === null), {
    initialProps: start,
  })
  const seen = (person: string | null) => {
    rerender({ person })
    return [result.current.isOpen, result.current.isShown]
  }
  act(() => result.current.open())
  expect(seen(null)).toEqual([true, false])
  expect(seen('Meena')).toEqual([true, true])
  expect(seen(null)).toEqual([true, false])
  expect(seen('Imran')).toEqual([false, false])
  // Imran's turn closed the sheet for good, so Meena's return does not bring it back.
  expect(seen('Meena')).toEqual([false, false])
})
