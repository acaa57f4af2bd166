import { millisToQtyString } from '#/billing/units'

/** At most 12 digits before the point: so every thousandth stays exact. */
const QUANTITY = /^(-?)(\d{1,12})(?:\.(\d{1,3})0*)?$/

function thousandthsOf(text: string | null | undefined): number | null {
  const parts = QUANTITY.exec((text ?? '').trim())
  if (!parts) return null
  const [, sign, whole, decimals = ''] = parts
  const amount = Number(whole) * 1000 + Number(decimals.padEnd(3, '0'))
  return sign ? -amount : amount
}

/** What the stock will be; null where a quantity cannot be read. */
export function stockAfter(
  now: string | null | undefined,
  moved: string | null | undefined,
  direction: string,
): string | null {
  const [before, change] = [thousandthsOf(now), thousandthsOf(moved)]
  if (before === null || change === null) return null
  const after = direction === 'in' ? before + change : before - change
  return `${after < 0 ? '-' : ''}${millisToQtyString(Math.abs(after))}`
}
