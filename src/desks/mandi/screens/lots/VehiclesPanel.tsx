/*
 * Keeps the register of vehicles, where one is added, changed, or taken off the list and put back.
 * The register reads with all: true, and its entries mark a vehicle that is not active as off the
 * list. Adding and editing share one set of fields, while the list button sends its own small
 * change through the same update call as the edit form.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Register } from '#/desks/kit/Register'
import { capitals, needed, phone, words } from '#/desks/kit/rules/fields'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { addMandiVehicle, mandiVehicles, updateMandiVehicle } from '#/desks/mandi/client'
import type { MandiVehicle } from '#/desks/mandi/types/lots'
import { tr, trk } from '#/i18n/tr'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'

/**
 * Shared by both forms below, so a vehicle is held to the same rules when it is added and when it
 * is changed. Only the number is wrapped in needed; the driver and the phone are not.
 */
const VEHICLE = {
  vehicleNo: needed(capitals(trk('Vehicle no.'), 20)),
  driverName: words(trk('Driver'), 60),
  driverPhone: phone(trk('Driver phone'), 15),
}

/** The lorries that bring produce, so that an arrival only picks one. */
export const VehiclesPanel = () => (
  <>
    <Section>{tr('Vehicles & drivers')}</Section>
    <Register
      read={() => mandiVehicles({ all: true })}
      add={{ label: tr('+ Add a vehicle'), form: <AddVehicle /> }}
      empty={{
        title: tr('No vehicles yet'),
        body: tr('Add the ones that bring produce, then pick them when a lot arrives.'),
      }}
      renderEntry={(vehicle) => (
        <Entry
          key={vehicle.id}
          item={vehicle}
          name={vehicle.vehicleNo}
          what={dotted([
            vehicle.driverName,
            vehicle.driverPhone,
            !vehicle.isActive && tr('Off the list'),
          ])}
          form={<EditVehicle vehicle={vehicle} />}
          more={<Listed vehicle={vehicle} />}
        />
      )}
    />
  </>
)

/**
 * Has no start values, unlike the edit form, and names its record 'new' since there is no id yet.
 */
function AddVehicle() {
  const form = useDeskForm({
    sends: 'POST /mandi/vehicles',
    record: 'new',
    fields: VEHICLE,
    doing: tr('save vehicles'),
    send: addMandiVehicle,
    tell: ({ vehicleNo }) => vehicleNo,
  })
  return (
    <>
      <Boxes of={form} names={['vehicleNo', 'driverName', 'driverPhone']} />
      <FormFoot form={form} label={tr('Save vehicle')} />
    </>
  )
}

/**
 * Starts from the saved vehicle, and its id goes into both the path and the call.
 */
function EditVehicle({ vehicle }: { vehicle: MandiVehicle }) {
  const form = useDeskForm({
    sends: `PATCH /mandi/vehicles/${vehicle.id}`,
    fields: VEHICLE,
    start: vehicle,
    doing: tr('save vehicles'),
    send: (changes, keyed) => updateMandiVehicle(vehicle.id, changes, keyed),
    tell: ({ vehicleNo }) => vehicleNo,
  })
  return (
    <>
      <Boxes of={form} names={['vehicleNo', 'driverName', 'driverPhone']} />
      <FormFoot form={form} label={tr('Save vehicle')} />
    </>
  )
}

/**
 * Sends the opposite of the present isActive and no other field: an active vehicle sends {
 * isActive: false }, and the next press, once the entry is read afresh, sends true.
 */
const Listed = ({ vehicle: { id, isActive } }: { vehicle: MandiVehicle }) => (
  <DeedButton
    sends={`PATCH /mandi/vehicles/${id}`}
    doing={tr('save vehicles')}
    label={isActive ? tr('Take off the list') : tr('Put back on the list')}
    send={(keyed) => updateMandiVehicle(id, { isActive: !isActive }, keyed)}
  />
)
