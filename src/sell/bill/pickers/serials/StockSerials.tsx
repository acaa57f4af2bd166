/*
 * Draws the serials of an item that can be tapped, or a quiet sentence while the list is null. A
 * serial in chosen gets no row, so a tapped unit leaves the list once the caller passes its number
 * back in chosen. Nothing is remembered here: a tap hands the whole unit to onPick.
 */
import { tr } from '../../../../i18n/tr'
import type { StockSerial } from '../../../../masters/stock/client'
import { Section } from '../../../../ui/doc/Section'
import { dotted } from '../../../../ui/dotted'
import { Words } from '../../line/Words'
import { SerialRow } from './SerialRow'

interface StockSerialsProps {
  serials: readonly StockSerial[] | null
  chosen: readonly string[]
  isReading: boolean
  onPick: (unit: StockSerial) => void
}

/** What the server has in stock, to tap. */
export function StockSerials({ serials, chosen, isReading, onPick }: StockSerialsProps) {
  if (serials === null) {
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
  // The sentence for an empty stock looks at the unfiltered list, so when every serial is chosen
  // already the heading stands alone.
  return (
    <>
      <Section>{tr('IN STOCK — TAP TO ADD')}</Section>
      {serials.length === 0 && (
        <Words tone="quiet">{tr('No serial of this item is in stock.')}</Words>
      )}
      {serials
        .filter(({ serialNo }) => !chosen.includes(serialNo))
        .map((unit) => (
          <SerialRow
            key={unit.serialNo}
            text={dotted([unit.serialNo, unit.imei2, unit.colour, unit.engineNo])}
            onPress={() => onPick(unit)}
          />
        ))}
    </>
  )
}
