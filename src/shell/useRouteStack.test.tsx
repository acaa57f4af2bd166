/*
 * Opens two screens in counter mode: the allowed one becomes the top, while the refused one leaves
 * the stack as it was and raises the alert.
 */
import { act, renderHook, screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { useRouteStack } from './useRouteStack'

vi.mock('../app/mode', () => ({ APP_MODE: 'counter' }))
vi.mock('./areas', () => ({ ROUTES: {} }))

it('says at a till that a screen is the owner’s', async () => {
  const { result } = renderHook(() => useRouteStack())
  act(() => result.current.open({ name: 'invoices' }))
  act(() => result.current.open({ name: 'items' }))
  expect(result.current.top.name).toBe('invoices')
  expect(await screen.findByText('Change this in Orvanta')).toBeTruthy()
})
