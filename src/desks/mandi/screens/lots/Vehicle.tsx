/*
 * Draws the vehicle part of an arrival: a box for the number, chips for the saved vehicles and
 * boxes for the driver. Typing and picking both end in change, which puts the id, the number and
 * the driver's two fields into the form together, so they can't drift apart. Until the load has
 * data the list is empty and the chips are not drawn.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { refilled } from '#/desks/kit/rules/refilled'
import { TextBox } from '#/desks/kit/TextBox'
import type { DeskForm } from '#/desks/kit/useDeskForm'
import { mandiVehicles } from '#/desks/mandi/client'
import type { LOT } from '#/desks/mandi/rules/lotForm'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { useLoad } from '#/ui/page/useLoad'

/** What brought the lot: a saved vehicle with its driver, or a number that is typed, also without a connection. */
export function Vehicle({ form }: { form: DeskForm<typeof LOT> }) {
  const vehicles = useLoad(() => mandiVehicles({})).data?.items ?? []
  const vehicleId = form.of('vehicleId').value
  const { driverName, driverPhone } = form.values
  // The vehicle chosen until now; refilled weighs its driver against the text in the box and the
  // next vehicle's driver.
  const before = vehicles.find(({ id }) => id === vehicleId)
  const change = (id: string | null, vehicleNo: string | null) => {
    const next = vehicles.find((one) => one.id === id)
    form.put({
      vehicleId: id,
      vehicleNo,
      driverName: refilled(driverName, before?.driverName, next?.driverName),
      driverPhone: refilled(driverPhone, before?.driverPhone, next?.driverPhone),
    })
  }
  return (
    <>
      {/* Another number is another vehicle. */}
      <TextBox {...form.of('vehicleNo')} onChange={(number) => change(null, number)} />
      {vehicles.length > 0 && (
        <Chips
          options={[
            ['', tr('Typed')],
            ...vehicles.map(({ id, vehicleNo }) => [id, vehicleNo] as const),
          ]}
          value={vehicleId}
          onChange={(id) => {
            // Pressed again, it leaves the number that was typed.
            if (id === vehicleId) return
            // The 'Typed' chip carries '', which becomes a null id and, as no vehicle is found for
            // it, a null number.
            change(id || null, vehicles.find((one) => one.id === id)?.vehicleNo ?? null)
          }}
        />
      )}
      <Boxes of={form} names={['driverName', 'driverPhone']} />
    </>
  )
}
