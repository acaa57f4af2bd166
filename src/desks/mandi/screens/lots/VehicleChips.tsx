import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { useLoad } from '#/ui/page/useLoad'
import { mandiVehicles } from '#/desks/mandi/client'
import type { LotDraft } from '#/desks/mandi/rules/lotForm'

interface VehicleChipsProps {
  vehicleId: string
  onChange: (changes: Partial<LotDraft>) => void
}

/** The saved vehicles; none while there is no connection, since a number can always be typed. */
export function VehicleChips({ vehicleId, onChange }: VehicleChipsProps) {
  const { data } = useLoad(() => mandiVehicles({}))
  const vehicles = data?.items ?? []
  if (vehicles.length === 0) return null
  const pick = (id: string) => {
    const vehicle = vehicles.find((one) => one.id === id)
    onChange({
      vehicleId: id,
      ...(vehicle && {
        vehicleNo: vehicle.vehicleNo,
        driver: vehicle.driverName ?? '',
        driverPhone: vehicle.driverPhone ?? '',
      }),
    })
  }
  return (
    <Chips
      options={[
        ['', tr('Typed')],
        ...vehicles.map(({ id, vehicleNo }) => [id, vehicleNo] as const),
      ]}
      value={vehicleId}
      onChange={pick}
    />
  )
}
