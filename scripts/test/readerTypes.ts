import { vi } from 'vitest'

/**
 * Types as a barcode reader does: its keys bear the times at which it sent them. Those of a test come as fast
 * as the screen is drawn, which on a busy machine is no faster than a person types.
 */
export async function readerTypes(
  user: { keyboard: (text: string) => Promise<unknown> },
  ...codes: string[]
): Promise<void> {
  const time = vi.spyOn(Event.prototype, 'timeStamp', 'get').mockReturnValue(performance.now())
  for (const code of codes) await user.keyboard(`${code}{Enter}`)
  time.mockRestore()
}
