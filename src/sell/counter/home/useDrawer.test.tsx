/*
 * Runs useDrawer with real printer settings and a stubbed printer. The entry must be missing until
 * a printer and a drawer are saved and the set-up is closed, and pressing it must ask for
 * 'openDrawer' first.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { savePrinter, setCashDrawer } from '#/devices/print/printerSettings'
import { printBytes } from '#/devices/print/printers'
import { useDrawer } from './useDrawer'

vi.mock('#/devices/print/printers', () => ({ printBytes: vi.fn(async () => ({ ok: true })) }))

it('opens a drawer that is there, once whoever has to say so has', async () => {
  const askManager = vi.fn<(action: string) => Promise<boolean>>()
  const { result, rerender } = renderHook(({ isOpen }) => useDrawer(askManager, isOpen), {
    initialProps: { isOpen: false },
  })
  expect(result.current).toEqual([])
  rerender({ isOpen: true })
  await savePrinter({ id: 'p', name: 'Printer', width: 58, kind: 'ble' })
  await setCashDrawer(true)
  rerender({ isOpen: false })
  await waitFor(() => expect(result.current).toHaveLength(1))

  // The refusal comes first because the calls are counted over both rounds: 0 after the refusal, 1
  // after the consent.
  for (const allowed of [false, true]) {
    askManager.mockResolvedValueOnce(allowed)
    await act(async () => result.current[0]?.onPress())
    expect(askManager).toHaveBeenLastCalledWith('openDrawer')
    await waitFor(() => expect(printBytes).toHaveBeenCalledTimes(allowed ? 1 : 0))
  }
})
