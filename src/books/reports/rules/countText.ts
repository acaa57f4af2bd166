import { trf } from '#/i18n/tr'

/** How many lines or bills an amount is made of. */
export function countText(count: number, isLines: boolean): string {
  if (isLines) return count === 1 ? trf('{0} line', count) : trf('{0} lines', count)
  return count === 1 ? trf('{0} bill', count) : trf('{0} bills', count)
}
