/*
 * Collects what the portal wants to know before an e-way bill is extended: where the goods are,
 * how far they still go and why they are late. What is typed stays as text in one state object and
 * is trimmed, turned into a number or normalised only for checking and sending. `FormCard` does
 * the sending, shows a failure and tells the page, while this form supplies the fields and decides
 * when the button is enabled.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { StatePick } from '#/ui/form/StatePick'
import { extendEwayBill, type ExtensionBody } from '../client'
import { EXTEND_REASONS } from '../rules/portalReasons'
import { digitsOf, isDistance, isVehicleNumber, plainCode } from '../rules/vehicleNumber'
import { FormCard, type FormEnds } from './FormCard'

interface ExtendProps extends FormEnds {
  id: string
  /**
   * False for rail, air and ship, where no vehicle is asked for even if the goods are moving.
   */
  byRoad: boolean
}

/**
 * Also gives `change` its type, so a new field has to be added here first.
 */
const EMPTY = { vehicle: '', place: '', state: '', pin: '', km: '', remark: '' }

/** Goods that are still on the way when their e-way bill ends. */
export function Extend({ id, byRoad, ...form }: ExtendProps) {
  const [status, setStatus] = useState<ExtensionBody['consignmentStatus']>('M')
  // A code from `EXTEND_REASONS`; it must stay in that list for a chip to show as chosen at the
  // start.
  const [reasonCode, setReason] = useState('5')
  const [typed, setTyped] = useState(EMPTY)
  // Merges into the newest state, so changing one field keeps the others.
  const change = (changes: Partial<typeof EMPTY>) => setTyped((now) => ({ ...now, ...changes }))
  // Switching to parked hides the field but keeps its text. The vehicle is then neither checked
  // nor sent, and it is back when the goods are moving again.
  const needsVehicle = byRoad && status === 'M'
  // Trimmed once for both the check and the request, so spaces cannot fill up the minimum: " Pu "
  // counts as 2 letters and keeps the button off.
  const [place, remark] = [typed.place.trim(), typed.remark.trim()]
  // The PIN code is tested again although its field takes at most six digits, because it can still
  // be too short: 41100 fails and 411001 passes. The vehicle number counts only when it is asked
  // for, otherwise an empty hidden field would block a parked extension.
  const isWhole =
    typed.state !== '' &&
    place.length >= 3 &&
    /^\d{6}$/.test(typed.pin) &&
    isDistance(typed.km) &&
    remark.length >= 3 &&
    (!needsVehicle || isVehicleNumber(typed.vehicle))
  return (
    <FormCard
      {...form}
      record={id}
      title={tr('Extend the e-way bill')}
      doing={tr('change e-way bills')}
      action={tr('Extend')}
      disabled={!isWhole}
      onSend={(keyed) =>
        extendEwayBill(
          id,
          {
            fromPlace: place,
            fromStateCode: typed.state,
            fromPincode: typed.pin,
            remainingDistanceKm: Number(typed.km),
            consignmentStatus: status,
            reasonCode,
            remark,
            ...(needsVehicle && { vehicleNumber: plainCode(typed.vehicle) }),
          },
          keyed,
        )
      }
      said={tr('Validity extended. The new date is on the bill.')}
      tell={({ ewbNumber }) => ewbNumber}
    >
      <Chips<ExtensionBody['consignmentStatus']>
        items={[
          { key: 'M', label: tr('Still moving') },
          { key: 'T', label: tr('Parked / in a godown') },
        ]}
        value={status}
        onChange={setStatus}
      />
      {needsVehicle && (
        <Field
          label={tr('Vehicle number')}
          value={typed.vehicle}
          onChangeText={(vehicle) => change({ vehicle })}
          autoCapitalize="characters"
          maxLength={15}
        />
      )}
      <Field
        label={tr('Where the goods are now')}
        value={typed.place}
        onChangeText={(text) => change({ place: text })}
        maxLength={50}
      />
      <FieldLabel>{tr('State')}</FieldLabel>
      <StatePick
        name=""
        label={tr('State')}
        hint={tr('Choose the state')}
        value={typed.state}
        onChange={(state) => change({ state })}
      />
      <Field
        label={tr('PIN code there')}
        value={typed.pin}
        onChangeText={(text) => change({ pin: digitsOf(text, 6) })}
        inputMode="numeric"
      />
      <Field
        label={tr('Km still to go')}
        value={typed.km}
        onChangeText={(text) => change({ km: digitsOf(text, 4) })}
        inputMode="numeric"
      />
      <FieldLabel>{tr('Reason')}</FieldLabel>
      <Chips
        label={tr('Reason')}
        items={EXTEND_REASONS.map(([key, label]) => ({ key, label: tr(label) }))}
        value={reasonCode}
        onChange={(code: string) => setReason(code)}
      />
      <Field
        label={tr('What happened')}
        value={typed.remark}
        onChangeText={(text) => change({ remark: text })}
        maxLength={50}
      />
    </FormCard>
  )
}
