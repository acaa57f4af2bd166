/*
 * Records that the goods of one e-way bill went on with another vehicle. The fields are kept as
 * typed, checked and cleaned through the same helpers, and sent with updateEwayVehicle. A remark
 * is asked for only when the reason is "Other"; the closing callbacks go on to FormCard untouched.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { updateEwayVehicle } from '../client'
import { VEHICLE_REASONS } from '../rules/portalReasons'
import { isVehicleNumber, plainCode } from '../rules/vehicleNumber'
import { FormCard, type FormEnds } from './FormCard'

/**
 * Must match the code of "Other" in VEHICLE_REASONS. It is 4 in the two lists of cancel reasons,
 * so it cannot be shared with them.
 */
const OTHER = '3'

interface VehicleProps extends FormEnds {
  id: string
}

/** The goods went on with another vehicle. */
export function Vehicle({ id, ...form }: VehicleProps) {
  const [number, setNumber] = useState('')
  const [place, setPlace] = useState('')
  const [reasonCode, setReason] = useState('1')
  const [typed, setTyped] = useState('')
  // Text typed under "Other" stays in state when another reason is chosen, but counts as empty
  // here. So it neither blocks the button nor reaches the request, and it is back if "Other" is
  // chosen again.
  const remark = reasonCode === OTHER ? typed.trim() : ''
  // With "Broke down", a number of six characters and a place of two letters are enough. With
  // "Other", the remark must also hold something besides blanks.
  const isWhole =
    isVehicleNumber(number) && place.trim().length >= 2 && (reasonCode !== OTHER || remark !== '')
  return (
    <FormCard
      {...form}
      record={id}
      title={tr('Change the vehicle')}
      doing={tr('change e-way bills')}
      action={tr('Change vehicle')}
      disabled={!isWhole}
      onSend={(keyed) =>
        updateEwayVehicle(
          id,
          {
            vehicleNumber: plainCode(number),
            fromPlace: place.trim(),
            reasonCode,
            ...(remark && { remark }),
          },
          keyed,
        )
      }
      said={tr('Vehicle changed. The old one stays in the bill’s history.')}
      tell={({ vehicleNumber }) => vehicleNumber ?? ''}
    >
      <Field
        label={tr('New vehicle number')}
        value={number}
        onChangeText={setNumber}
        autoCapitalize="characters"
        maxLength={15}
      />
      <Field
        label={tr('Where the goods are now')}
        value={place}
        onChangeText={setPlace}
        maxLength={120}
      />
      <Chips
        items={VEHICLE_REASONS.map(([key, label]) => ({ key, label: tr(label) }))}
        value={reasonCode}
        onChange={(code: string) => setReason(code)}
      />
      {reasonCode === OTHER && (
        <Field label={tr('What happened')} value={typed} onChangeText={setTyped} maxLength={200} />
      )}
    </FormCard>
  )
}
