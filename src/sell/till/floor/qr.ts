import type { QrDrawing } from '../inputs'
import { qrPath } from '../rules/qrPath'

/** Null when there is too much text for a code. */
export async function qrOf(text: string): Promise<QrDrawing | null> {
  try {
    const { toQR } = await import('toqr')
    return qrPath(toQR(text))
  } catch {
    return null
  }
}
