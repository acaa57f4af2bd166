import type { Product } from '#/store/records/Product'
import { expiredBeforeToday, isShortExpiry } from './batches'

export type ExpiryTone = 'bad' | 'warn'

/** Past its day, or sold first from now on. */
export function expiryTone(date: string, now: number): ExpiryTone | null {
  if (expiredBeforeToday(Date.parse(date), now)) return 'bad'
  return isShortExpiry({ expDate: date }, now) ? 'warn' : null
}

/** A trade value as text; empty where there is none. */
export function valueText(fields: Readonly<Record<string, unknown>>, name: string): string {
  const value = fields[name]
  return typeof value === 'string' ? value.trim() : typeof value === 'number' ? String(value) : ''
}

export interface NearExpiryRow<I> {
  item: I
  /** The day as it is kept with the item. */
  iso: string
  tone: ExpiryTone
}

/** What has to go soon or is past its day, the earliest first. */
export const nearExpiry = <I extends Pick<Product, 'tradeFields'>>(
  items: readonly I[],
  now: number,
): NearExpiryRow<I>[] =>
  items
    .flatMap((item) => {
      const iso = valueText(item.tradeFields, 'expiryOn')
      const tone = expiryTone(iso, now)
      return tone ? { item, iso, tone } : []
    })
    .sort((a, b) => Date.parse(a.iso) - Date.parse(b.iso))
