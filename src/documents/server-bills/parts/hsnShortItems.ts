import { ApiError, codeOf } from '../../../net/errors'
import { isRecord } from '../../../net/isRecord'

/** The items that a bill was refused for, since their HSN codes have too few digits. Each once. */
export function hsnShortItems(error: unknown): { id: string; name: string }[] {
  if (!(error instanceof ApiError) || codeOf(error.details) !== 'GST_HSN_DIGITS_SHORT') return []
  const lines: unknown = error.details?.['lines']
  const names = new Map<string, string>()
  for (const line of Array.isArray(lines) ? lines : []) {
    const { productId, sourceName }: Record<string, unknown> = isRecord(line) ? line : {}
    if (typeof productId !== 'string' || !productId || names.has(productId)) continue
    names.set(productId, typeof sourceName === 'string' ? sourceName : '')
  }
  return Array.from(names, ([id, name]) => ({ id, name }))
}
