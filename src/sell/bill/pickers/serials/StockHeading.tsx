import { tr } from '#/i18n/tr'
import type { StockSerial } from '#/masters/stock/client'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'

interface StockHeadingProps {
  /** What the server has in stock; null while it is not known. */
  stock: readonly StockSerial[] | null
  isReading: boolean
}

/** Stands over the numbers to tap, or tells why there are none. */
export function StockHeading({ stock, isReading }: StockHeadingProps) {
  if (stock === null) {
    return (
      <Words tone="quiet">
        {isReading
          ? tr('Reading the serials in stock…')
          : tr(
              'Offline — type or scan the serials. They are checked when the bill reaches the server.',
            )}
      </Words>
    )
  }
  return (
    <>
      <Section>{tr('IN STOCK — TAP TO ADD')}</Section>
      {stock.length === 0 && (
        <Words tone="quiet">{tr('No serial of this item is in stock.')}</Words>
      )}
    </>
  )
}
