/*
 * Raises an e-way bill for one invoice. All fields live in one Typed object, which the form and
 * TravelFields change through the same merge function. On sending, bodyOf turns that object into
 * the request and drops whatever does not belong to the chosen transport mode. A bill at or below
 * the threshold is held back until the user switches on "Raise one anyway".
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import {
  type EInvoiceRow,
  generateEwayBill,
  type TransportBody,
  type TransportMode,
} from '../client'
import { EWB_THRESHOLD_PAISE } from '../rules/timeWindows'
import { digitsOf, isDistance, plainCode } from '../rules/vehicleNumber'
import { FormCard, type FormEnds } from './FormCard'

/**
 * Label keys only; tr is applied while rendering, because this list is built once when the module
 * loads.
 */
const MODES: readonly (readonly [TransportMode, string])[] = [
  ['ROAD', trk('Road')],
  ['RAIL', trk('Rail')],
  ['AIR', trk('Air')],
  ['SHIP', trk('Ship')],
]

/**
 * ROAD has no entry, as it goes by vehicle number. TravelFields returns early for ROAD, which also
 * lets the type checker accept the lookup by mode. A new mode that is not ROAD needs its label
 * here.
 */
const DOCUMENT = {
  RAIL: trk('RR number'),
  AIR: trk('Airway bill number'),
  SHIP: trk('Bill of lading number'),
} as const

/**
 * What stands in the fields, as text. Details of one mode survive a change to another, so someone
 * who taps Rail by mistake and goes back to Road finds the vehicle number still there.
 */
interface Typed {
  distance: string
  mode: TransportMode
  vehicle: string
  document: string
  documentDay: string
  transporterId: string
  transporterName: string
  anyway: boolean
}

const EMPTY: Typed = {
  distance: '',
  mode: 'ROAD',
  vehicle: '',
  document: '',
  documentDay: '',
  transporterId: '',
  transporterName: '',
  anyway: false,
}

/** Only what belongs to the chosen way of travelling is sent. */
function bodyOf(typed: Typed, isSmall: boolean): TransportBody {
  // Optional values are cleaned first and then tested. A blank one turns into an empty string, and
  // spreading that adds no key, so the field is left out of the body rather than sent empty. "
  // gj01 ab 1234 " is sent as "GJ01AB1234".
  const vehicleNumber = plainCode(typed.vehicle)
  const transporterId = plainCode(typed.transporterId)
  const transporterName = typed.transporterName.trim()
  return {
    distanceKm: Number(typed.distance),
    transportMode: typed.mode,
    ...(typed.mode === 'ROAD'
      ? vehicleNumber && { vehicleNumber }
      : {
          transportDocNumber: typed.document.trim(),
          transportDocDate: typed.documentDay.trim(),
        }),
    ...(transporterId && { transporterId }),
    ...(transporterName && { transporterName }),
    ...(isSmall && { voluntary: true as const }),
  }
}

interface RaiseEwbProps extends FormEnds {
  row: EInvoiceRow
  /**
   * Changes the wording only; the request built by bodyOf is the same either way.
   */
  sample: boolean
}

/** The paper that goods need on the road. */
export function RaiseEwb({ row, sample, ...form }: RaiseEwbProps) {
  const { invoiceId, invoiceNumber, totalPaise } = row
  const [typed, setTyped] = useState(EMPTY)
  // Merges into the latest state, so a handler names just the field it changes and leaves the
  // others as they are.
  const change = (changes: Partial<Typed>) => setTyped((now) => ({ ...now, ...changes }))
  // The threshold is 5,000,000 paise, that is ₹50,000, and a bill of exactly that sum still counts
  // as small: 5,000,000 needs the switch, 5,000,001 does not. The same flag shows the switch,
  // blocks the button until it is on, and marks the request as voluntary, so these three must stay
  // on one test.
  const isSmall = totalPaise <= EWB_THRESHOLD_PAISE
  return (
    <FormCard
      {...form}
      record={invoiceId}
      title={trf('{0} for', sample ? tr('Sample e-way bill') : tr('E-way bill')).concat(
        ` ${invoiceNumber ?? ''}`,
      )}
      text={
        sample
          ? tr(
              'Nothing is sent to the government — the number you get is a sample, not registered with the IRP.',
            )
          : undefined
      }
      doing={tr('raise e-way bills')}
      action={sample ? tr('Show the sample') : tr('Raise it')}
      disabled={!isDistance(typed.distance) || (isSmall && !typed.anyway)}
      onSend={(keyed) => generateEwayBill(invoiceId, bodyOf(typed, isSmall), keyed)}
      said={
        sample
          ? tr('Sample e-way bill made. It is not registered with the IRP.')
          : tr('E-way bill raised.')
      }
      tell={({ ewbNumber }) => ewbNumber}
    >
      <Field
        label={tr('Distance in km')}
        value={typed.distance}
        onChangeText={(text) => change({ distance: digitsOf(text, 4) })}
        inputMode="numeric"
      />
      <Chips
        label={tr('Transport')}
        items={MODES.map(([key, label]) => ({ key, label: tr(label) }))}
        value={typed.mode}
        onChange={(mode) => change({ mode })}
      />
      <TravelFields typed={typed} change={change} />
      <Field
        label={tr('Transporter ID (optional, 15 characters)')}
        value={typed.transporterId}
        onChangeText={(transporterId) => change({ transporterId })}
        autoCapitalize="characters"
        maxLength={15}
      />
      <Field
        label={tr('Transporter name (optional)')}
        value={typed.transporterName}
        onChangeText={(transporterName) => change({ transporterName })}
        maxLength={100}
      />
      {isSmall && (
        <SwitchRow
          first
          label={tr('Raise one anyway')}
          sub={trf(
            'This bill is {0} — required only above ₹50,000. Some goods need one whatever their value.',
            formatPaise(totalPaise),
          )}
          value={typed.anyway}
          onChange={(anyway) => change({ anyway })}
        />
      )}
    </FormCard>
  )
}

interface TravelFieldsProps {
  typed: Typed
  /**
   * Takes only the fields that changed; the parent merges them into the rest.
   */
  change: (changes: Partial<Typed>) => void
}

function TravelFields({ typed, change }: TravelFieldsProps) {
  // A vehicle number is not demanded: the button does not wait for it, and bodyOf leaves it out
  // when blank, which fits the note below the field.
  if (typed.mode === 'ROAD') {
    return (
      <>
        <Field
          label={tr('Vehicle number, e.g. GJ01AB1234')}
          value={typed.vehicle}
          onChangeText={(vehicle) => change({ vehicle })}
          autoCapitalize="characters"
          maxLength={15}
        />
        <Foot style={styles.note}>
          {tr(
            "Not known yet? Leave it and give the transporter's ID — they add the vehicle later.",
          )}
        </Foot>
      </>
    )
  }
  // Rail, air and ship share the same two fields; only the label of the number differs. Both are
  // stored under the same keys, so text typed for Rail is still there after a change to Air.
  return (
    <>
      <Field
        label={tr(DOCUMENT[typed.mode])}
        value={typed.document}
        onChangeText={(document) => change({ document })}
        autoCapitalize="characters"
        maxLength={15}
      />
      <Field
        isDay
        label={tr('Its date — YYYY-MM-DD')}
        value={typed.documentDay}
        onChangeText={(documentDay) => change({ documentDay })}
        inputMode="numeric"
        maxLength={10}
      />
    </>
  )
}

const styles = StyleSheet.create({ note: { marginTop: 0, marginBottom: 14 } })
