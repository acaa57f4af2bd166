/*
 * Feeds a field chip with suggestions for the vehicle: registration numbers come from the caller,
 * while makes, models and variants are worked out from the vehicle list and what is typed so far.
 */
import { useVehicleList } from '#/desks/vehicles/useVehicleList'
import { tr } from '#/i18n/tr'
import { FieldChip } from '#/trade/parts/FieldChip'
import type { TradeFieldDef, TradeValues } from '#/trade/rules/tradeField'
import type { FieldValues } from '#/trade/rules/withField'
import { vehicleWords } from '#/sell/bill/rules/vehicleWords'

interface VehicleChipProps {
  fields: readonly TradeFieldDef[]
  showMore: boolean
  value: FieldValues
  onChange: (value: TradeValues | null) => void
  regNos: readonly string[]
}

/** The customer's vehicle, with the makes and models that the shop knows. */
export function VehicleChip({ fields, showMore, value, onChange, regNos }: VehicleChipProps) {
  const { entries } = useVehicleList()
  // A missing header or key reads as '', and a number as its digits, so `vehicleWords` gets plain
  // strings.
  const typed = (key: string) => String(value?.[key] ?? '')
  // Worked out again at each render, so the suggestions follow the make and model as they are
  // typed.
  const { makes, models, variants } = vehicleWords(
    typed('vehicleMake'),
    entries,
    typed('vehicleModel'),
  )
  return (
    <FieldChip
      title={tr('Vehicle')}
      fields={fields}
      showMore={showMore}
      value={value}
      onChange={onChange}
      suggest={{
        vehicleRegNo: regNos,
        vehicleMake: makes,
        vehicleModel: models,
        vehicleVariant: variants,
      }}
    />
  )
}
