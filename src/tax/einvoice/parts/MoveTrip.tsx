/*
 * Collects what is needed to move a whole trip sheet to another vehicle and sends it through
 * regenerateConsolidated. The typed values stay raw in state; they are cleaned once for the check
 * that enables the button and again in the request, by the same functions, so what was checked is
 * what is sent. The closing callbacks go straight on to FormCard, and the new sheet number is read
 * from the answer.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { StatePick } from '#/ui/form/StatePick'
import { regenerateConsolidated, type TripSheet } from '../client'
import { VEHICLE_REASONS } from '../rules/portalReasons'
import { isVehicleNumber, plainCode } from '../rules/vehicleNumber'
import { FormCard, type FormEnds } from './FormCard'

interface MoveTripProps extends FormEnds {
  sheet: TripSheet
}

/** All goods of a trip go on with another vehicle. */
export function MoveTrip({ sheet, ...form }: MoveTripProps) {
  const [vehicle, setVehicle] = useState('')
  const [place, setPlace] = useState('')
  // Starts at the state the trip set out from, as a first suggestion; the goods may be elsewhere
  // by now, so it can be changed.
  const [state, setState] = useState(sheet.fromStateCode)
  // '1' is "Broke down" in VEHICLE_REASONS. A default means there is always a code to send.
  const [reasonCode, setReason] = useState('1')
  const [typed, setTyped] = useState('')
  const remark = typed.trim()
  // The new vehicle must differ from the present one after cleaning: "gj01 ab 1234" becomes
  // "GJ01AB1234" and is refused if the sheet already has that number. Place and remark are
  // measured without outer blanks, so three spaces do not count as three letters. Unlike the form
  // for a single bill, a remark is needed whatever the reason.
  const isWhole =
    isVehicleNumber(vehicle) &&
    plainCode(vehicle) !== sheet.vehicleNumber &&
    place.trim().length >= 3 &&
    state !== '' &&
    remark.length >= 3
  return (
    <FormCard
      {...form}
      record={sheet.id}
      title={tr('Change the vehicle')}
      text={tr(
        'The portal gives the trip a new number; this one is kept as replaced. Every bill on it moves to the new vehicle.',
      )}
      doing={tr('change e-way bills')}
      action={tr('Change vehicle')}
      disabled={!isWhole}
      onSend={(keyed) =>
        regenerateConsolidated(
          sheet.id,
          {
            vehicleNumber: plainCode(vehicle),
            fromPlace: place.trim(),
            fromStateCode: state,
            reasonCode,
            remark,
          },
          keyed,
        )
      }
      said=""
      tell={({ cewbNumber }) => cewbNumber}
    >
      <Field
        label={tr('New vehicle number')}
        value={vehicle}
        onChangeText={setVehicle}
        autoCapitalize="characters"
        maxLength={15}
      />
      <Field
        label={tr('Where the goods are now')}
        value={place}
        onChangeText={setPlace}
        maxLength={50}
      />
      <FieldLabel>{tr('State')}</FieldLabel>
      <StatePick
        name=""
        label={tr('State')}
        hint={tr('Choose the state')}
        value={state}
        onChange={setState}
      />
      <Chips
        label={tr('Reason')}
        items={VEHICLE_REASONS.map(([key, label]) => ({ key, label: tr(label) }))}
        value={reasonCode}
        onChange={(code: string) => setReason(code)}
      />
      <Field label={tr('What happened')} value={typed} onChangeText={setTyped} maxLength={200} />
    </FormCard>
  )
}
