/*
 * Runs useStock offline over a stored shelf and checks that queued stock entries are added to its
 * counts only while they wait to be sent.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished } from 'vitest'
import '#/net/keep/file'
import { flushKept, forgetKept, keepWrite } from '#/net/keep/store'
import { kv } from '../kv'
import { useStock } from './useStock'

it('counts what came in without a signal, until the server has it', async () => {
  onTestFinished(forgetKept)
  const entry = (onHand: string) => ({ onHand, reorderLevel: null })
  // The key must be the one shelfStock builds for this shop, or the hook finds an empty shelf.
  kv.setItem('ql.pos.stock.dark', JSON.stringify({ tea: entry('0'), salt: entry('4') }))
  const { result } = renderHook(() => useStock('dark', false, false))
  const onHand = () => [result.current?.['tea']?.onHand, result.current?.['salt']?.onHand]
  await waitFor(() => expect(onHand()).toEqual(['0', '4']))

  const keep = (key: string, direction: string, productId: string, quantity: string) =>
    act(async () => {
      const body = JSON.stringify({ direction, lines: [{ productId, quantity }] })
      await keepWrite('dark', { method: 'POST', path: '/inventory/stock-entries', body, key })
    })
  // 0 + 12 − 1.5 gives 10.500; salt has no entry waiting and keeps its text as stored.
  await keep('a', 'IN', 'tea', '12')
  await keep('b', 'OUT', 'tea', '1.5')
  expect(onHand()).toEqual(['10.500', '4'])
  // Once sent, nothing waits, and offline no new count is read, so the stored 0 shows again.
  await act(() => flushKept('dark', async () => ({ lines: 1 })))
  expect(onHand()).toEqual(['0', '4'])
})
