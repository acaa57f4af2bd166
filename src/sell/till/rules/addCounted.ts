import { millisToQtyString, qtyToMillis } from '#/billing/units'

const millisOf = (text: string): number | null =>
  /^0+(\.0{1,3})?$/.test(text.trim()) ? 0 : qtyToMillis(text)

/** What was counted before and what is counted now; null when one of them is no quantity. */
export function addCounted(before: string | null | undefined, typed: string): string | null {
  const [sofar, more] = [millisOf(before?.trim() || '0'), millisOf(typed)]
  return sofar === null || more === null ? null : millisToQtyString(sofar + more)
}
