/*
 * Checks that `useItemPick` loses no row when two are added before React renders again.
 */
import { act, renderHook } from '@testing-library/react'
import { useState } from 'react'
import { expect, it } from 'vitest'
import type { DocLineRow } from '../rules/docLine'
import { useItemPick } from './useItemPick'

const row = (productId: string): DocLineRow => ({
  productId,
  name: productId,
  unit: '',
  qty: '1',
  rate: '',
})

it('keeps both items that reach the server at the same moment', () => {
  const { result } = renderHook(() => {
    const [rows, setRows] = useState<readonly DocLineRow[]>([])
    return { rows, ...useItemPick(rows, setRows) }
  })
  // No effect runs between the two calls, so the second finds "a" only because `change` writes the
  // rows into the ref itself.
  act(() => {
    result.current.add(row('a'))
    result.current.add(row('b'))
  })
  expect(result.current.rows.map(({ productId }) => productId)).toEqual(['a', 'b'])
})
