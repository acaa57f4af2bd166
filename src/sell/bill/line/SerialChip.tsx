import { useState } from 'react'
import type { StockSerial } from '#/masters/stock/client'
import type { TradeValues } from '#/trade/rules/tradeField'
import { type FieldValues, withField } from '#/trade/rules/withField'
import { serialsNeeded } from '../draft/billRow'
import { SerialsButton } from '../pickers/pieces/SerialsButton'
import { SerialPicker } from '../pickers/serials/SerialPicker'
import type { LineProps } from './LineProps'

const CHASSIS = 'vChassisNo'

/** A vehicle's line names its chassis; two vehicles have no common one. */
const withChassis = (line: FieldValues, serials: readonly string[]): TradeValues | null =>
  withField(line, CHASSIS, serials.length === 1 ? serials[0] : undefined)

/** What the stock knows of a vehicle, where the line does not say it yet. */
function withUnit(line: FieldValues, unit: StockSerial): TradeValues | null {
  const facts = { vColour: unit.colour, vEngineNo: unit.engineNo, vKeyNo: unit.keyNo }
  return Object.entries(facts).reduce<TradeValues | null>(
    (values, [key, fact]) => (fact && !values?.[key] ? withField(values, key, fact) : values),
    line ?? null,
  )
}

/** The serial numbers of the line's pieces, and the sheet in which they are chosen. */
export function SerialChip({ row, setting, change }: LineProps) {
  const [isOpen, setOpen] = useState(false)
  const { rowId, product, serials, tradeFields } = row
  const { vehicles } = setting.modes
  if (!product?.tracksSerials) return null
  const need = serialsNeeded(row)

  const pick = (next: readonly string[], unit?: StockSerial) => {
    const line = vehicles ? withChassis(tradeFields, next) : tradeFields
    change({
      do: 'row',
      rowId,
      values: { serials: next, tradeFields: unit && vehicles ? withUnit(line, unit) : line },
    })
  }
  return (
    <>
      <SerialsButton
        count={serials.length}
        need={need}
        chassis={vehicles}
        onPress={() => setOpen(true)}
      />
      {isOpen && (
        <SerialPicker
          visible
          mode="sell"
          chassis={vehicles}
          productServerId={product.serverId}
          productName={product.name}
          need={need}
          value={serials}
          onChange={pick}
          onPickUnit={(unit) => pick([...serials, unit.serialNo], unit)}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  )
}
