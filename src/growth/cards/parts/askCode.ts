/*
 * Asks for a QR code and turns each outcome into a CodeAnswer: a request that fails, or a code
 * that is not whole, gives null with a reason, so callers need no catch.
 */
import { tr } from '#/i18n/tr'
import { type CardQr, getCardQr } from '../client'

/** A code, or why there is none. */
export interface CodeAnswer {
  code: CardQr | null
  why: string
}

/**
 * Size 0 is refused as well, since qrPath divides by it.
 */
const isWhole = ({ size, rows }: CardQr): boolean =>
  size > 0 && rows.length === size && rows.every((row) => row.length === size)

export async function askCode(kind: Parameters<typeof getCardQr>[0]): Promise<CodeAnswer> {
  try {
    const code = await getCardQr(kind)
    return isWhole(code) ? { code, why: '' } : { code: null, why: tr('not available') }
  } catch (error) {
    const why = error instanceof Error ? error.message : ''
    return { code: null, why: why || tr('not available') }
  }
}
