import { qrPath } from '../rules/qrPath'

/** Drawn as one path over a square of `size` by `size`. */
export interface QrDrawing {
  size: number
  path: string
}

/** Null when there is too much text for a code. */
export async function qrOf(text: string): Promise<QrDrawing | null> {
  try {
    const { toQR } = await import('toqr')
    return qrPath(toQR(text))
  } catch {
    return null
  }
}
