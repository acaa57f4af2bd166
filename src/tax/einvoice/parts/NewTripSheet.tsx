/*
 * Builds a trip sheet out of several e-way bills that travel on one vehicle. Ticks gather e-way
 * bill ids in state, and together with the vehicle, the place and the state they become the body
 * for generateConsolidated. The parent decides which bills may be picked; this form lists what it
 * is given and checks only that enough are ticked and the fields are filled. The new sheet's
 * number comes from the answer.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { StatePick } from '#/ui/form/StatePick'
import { PickRow } from '#/ui/signin/PickRow'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type EInvoiceRow, generateConsolidated } from '../client'
import { isLive } from '../rules/irnWords'
import { isVehicleNumber, plainCode } from '../rules/vehicleNumber'
import { FormCard, type FormEnds } from './FormCard'

interface NewTripSheetProps extends FormEnds {
  /** Bills with an e-way bill that is still valid. */
  rows: readonly EInvoiceRow[]
}

export function NewTripSheet({ rows, ...form }: NewTripSheetProps) {
  const t = useTheme()
  // Ids of the e-way bills, not of the invoices, in the order they were ticked. The request sends
  // this list as it is.
  const [chosen, setChosen] = useState<readonly string[]>([])
  const [vehicle, setVehicle] = useState('')
  const [place, setPlace] = useState('')
  const [state, setState] = useState('')
  // One bill that is not live is enough to word the whole form as a sample, even before anything
  // is ticked. A row without an e-way bill counts as not live here too, though it gets no line to
  // tick.
  const isSample = rows.some(({ ewayBill }) => !isLive(ewayBill?.mode))
  // Works from the latest list and returns a new array, so quick taps do not overwrite each other
  // and an id cannot be in it twice. With [a, b], toggling a gives [b], and toggling a again gives
  // [b, a].
  const toggle = (id: string) =>
    setChosen((now) => (now.includes(id) ? now.filter((one) => one !== id) : [...now, id]))
  // A trip sheet needs at least two bills. The vehicle number is measured after blanks are
  // removed, the place after outer blanks are cut.
  const isWhole =
    chosen.length >= 2 && isVehicleNumber(vehicle) && place.trim().length >= 3 && state !== ''
  return (
    <FormCard
      {...form}
      record="new"
      title={
        isSample
          ? tr('Sample trip sheet — pick the bills on this vehicle')
          : tr('New trip sheet — pick the bills on this vehicle')
      }
      text={
        isSample
          ? tr(
              'Nothing is sent to the government — the number you get is a sample, not registered with the IRP.',
            )
          : undefined
      }
      doing={tr('raise e-way bills')}
      action={trf('Make trip sheet ({0})', chosen.length)}
      disabled={!isWhole}
      onSend={(keyed) =>
        generateConsolidated(
          {
            ewayBillIds: chosen,
            vehicleNumber: plainCode(vehicle),
            fromPlace: place.trim(),
            fromStateCode: state,
          },
          keyed,
        )
      }
      said=""
      tell={({ cewbNumber }) => cewbNumber}
    >
      {rows.map(({ ewayBill, invoiceNumber, buyerName }) =>
        ewayBill ? (
          <PickRow
            key={ewayBill.id}
            on={chosen.includes(ewayBill.id)}
            onToggle={() => toggle(ewayBill.id)}
            style={styles.row}
          >
            <Text style={[styles.text, { color: t.textPrimary }]}>
              {`${ewayBill.ewbNumber} · ${invoiceNumber ?? '—'} · ${buyerName || tr('Customer')}`}
            </Text>
          </PickRow>
        ) : null,
      )}
      <Field
        label={tr('Vehicle number')}
        value={vehicle}
        onChangeText={setVehicle}
        autoCapitalize="characters"
        maxLength={15}
      />
      <Field
        label={tr('Starting from (town)')}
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
    </FormCard>
  )
}

const styles = StyleSheet.create({
  row: { minHeight: 44 },
  text: { flex: 1, fontFamily: fonts.medium, fontSize: textSize.label },
})
