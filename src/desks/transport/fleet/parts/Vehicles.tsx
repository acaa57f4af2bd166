/*
 * Lists the fleet's vehicles and lets them be changed or added to. `Vehicles` loads the list and
 * draws a card for each one; a card sends its changes through `editFleetVehicle`, while
 * `NewVehicle` sends a whole new record through `addFleetVehicle`. `NewVehicle` is exported with
 * an optional callback, so that another screen can add a vehicle and carry on with it.
 */
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { addFleetVehicle, editFleetVehicle, listFleetVehicles } from '../client'
import type { FleetVehicle } from '../records'
import { VEHICLE } from '../rules/boxes'
import { InUse } from './InUse'
import { Small } from './Small'

/** The lorries, the shop's own and the hired ones. */
export function Vehicles() {
  // Only the cards wait for this load. The form to add a vehicle stands outside `Answer`, so it is
  // drawn while the list is still coming or has failed.
  const vehicles = useLoad(listFleetVehicles)
  return (
    <>
      <Note>
        {tr(
          'Your own lorries and the hired (market) ones. A trip sheet and a hire bill start from a vehicle.',
        )}
      </Note>
      <Answer load={vehicles} rows={2}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>{tr('No vehicles yet.')}</Note>
          ) : (
            items.map((vehicle) => <VehicleCard key={vehicle.id} vehicle={vehicle} />)
          )
        }
      </Answer>
      <Section>{tr('Add a vehicle')}</Section>
      <NewVehicle />
    </>
  )
}

function VehicleCard({ vehicle }: { vehicle: FleetVehicle }) {
  const { id, vehicleNo, kind, vehicleType, capacityKg, ownerName, ownerPan, upiId } = vehicle
  // Each kind other than OWN counts as hired. The button below sends the opposite of what is
  // shown: OWN becomes MARKET, and MARKET becomes OWN.
  const isOwn = kind === 'OWN'
  // A capacity of 0 is left out just like a missing one, as "0 kg" would tell nothing. When all
  // five parts are missing, the second row is not drawn.
  const about = dotted([
    vehicleType,
    capacityKg ? `${capacityKg} kg` : null,
    ownerName,
    ownerPan && `PAN ${ownerPan}`,
    upiId,
  ])
  // Shared by the in-use control and the kind button, since both change the same record. `as
  // const` keeps the exact text types instead of widening them to `string`.
  const words = { sends: `PATCH /fleet/vehicles/${id}`, doing: tr('add a vehicle') } as const
  return (
    <Card gap={8}>
      <InUse
        {...words}
        name={vehicleNo}
        isActive={vehicle.isActive}
        send={(change, keyed) => editFleetVehicle(id, change, keyed)}
      >
        <Small strong>{dotted([vehicleNo, isOwn ? tr('Own') : tr('Hired')])}</Small>
        {about ? <Small>{about}</Small> : null}
      </InUse>
      <DeedButton
        {...words}
        label={isOwn ? tr('Mark as hired') : tr('Mark as own')}
        send={(keyed) => editFleetVehicle(id, { kind: isOwn ? 'MARKET' : 'OWN' }, keyed)}
      />
    </Card>
  )
}

interface NewVehicleProps {
  /**
   * Gets the saved vehicle. The list above leaves it out, so callers must not count on it being
   * there.
   */
  onMade?: (vehicle: FleetVehicle) => void
}

export function NewVehicle({ onMade }: NewVehicleProps) {
  const form = useDeskForm({
    sends: 'POST /fleet/vehicles',
    record: 'new',
    fields: VEHICLE,
    doing: tr('add a vehicle'),
    send: addFleetVehicle,
    tell: ({ vehicleNo }) => vehicleNo,
    // The callback runs before the form is closed, so the caller has the vehicle first. If it
    // throws, `close` is not reached.
    onSaved: (vehicle, close) => {
      onMade?.(vehicle)
      close()
    },
  })
  return (
    <Card>
      <Boxes
        of={form}
        names={[
          'vehicleNo',
          'kind',
          'vehicleType',
          'capacityKg',
          'ownerName',
          'ownerPan',
          'ownerKind',
          'upiId',
        ]}
      />
      <FormFoot form={form} label={tr('Add vehicle')} />
    </Card>
  )
}
