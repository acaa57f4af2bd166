import userEvent from '@testing-library/user-event'
import { vi } from 'vitest'

/** A barcode reader types its codes at one moment, however busy the machine is. */
export async function readCode(...codes: readonly string[]): Promise<void> {
  vi.useFakeTimers({ toFake: ['performance'] })
  try {
    for (const code of codes) await userEvent.keyboard(`${code}{Enter}`)
  } finally {
    vi.useRealTimers()
  }
}
