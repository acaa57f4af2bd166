import { trf } from '#/i18n/tr'

interface Short {
  onHandQuantity: string
  reservedQuantity?: string | null | undefined
}

/** How much there is of what a bill takes more of. */
export function shortText({ onHandQuantity, reservedQuantity }: Short): string {
  // More was sold than ever came in.
  if (onHandQuantity.startsWith('-')) return trf('Stock is {0} short', onHandQuantity.slice(1))
  return reservedQuantity && reservedQuantity !== '0'
    ? trf('{0} in stock, {1} kept for orders', onHandQuantity, reservedQuantity)
    : trf('Only {0} in stock', onHandQuantity)
}
