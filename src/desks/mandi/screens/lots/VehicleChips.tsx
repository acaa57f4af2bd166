/*
 * Offers the saved vehicles as chips and copies the picked one's number, driver and phone into the
 * form along with its id. With an empty list it draws nothing.
 */
import type { DeskForm } from '#/desks/kit/useDeskForm'
import { mandiVehicles } from '#/desks/mandi/client'
import type { LOT } from '#/desks/mandi/rules/lotForm'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { useLoad } from '#/ui/page/useLoad'

/** The saved vehicles; none while there is no connection, since a number can always be typed. */
export function VehicleChips({ form }: { form: DeskForm<typeof LOT> }) {
  const { value, onChange } = form.of('vehicleId')
  const vehicles = useLoad(() => mandiVehicles({})).data?.items ?? []
  if (vehicles.length === 0) return null
  const pick = (id: string) => {
    const vehicle = vehicles.find((one) => one.id === id)
    // The 'Typed' chip gives '', which matches no vehicle: only the id's own onChange is called,
    // and no put touches the number or the driver.
    if (!vehicle) return onChange('')
    const { vehicleNo, driverName, driverPhone } = vehicle
    form.put({ vehicleId: id, vehicleNo, driverName, driverPhone })
  }
  return (
    <Chips
      options={[
        ['', tr('Typed')],
        ...vehicles.map(({ id, vehicleNo }) => [id, vehicleNo] as const),
      ]}
      value={value}
      onChange={pick}
    />
  )
}
