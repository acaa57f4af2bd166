/*
 * Draws the text fields of a licence over a form that the caller's state holds; nothing typed is
 * kept here. Each field is made by `box`, which ties it to one key of the form and puts "Check
 * this" beneath it when needsCheck says so. The kind of licence decides whether a vehicle number
 * is asked for and how the end date is worded.
 */
import { StyleSheet, Text, type TextInputProps } from 'react-native'
import { tr } from '#/i18n/tr'
import { Field } from '#/ui/compact/Field'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { isDrugKind, isVehicleKind } from '#/settings/business/documents/rules/categories'
import {
  datesOk,
  type LicenceForm,
  vehicleNameOf,
} from '#/settings/business/documents/rules/licenceForm'
import type { LicenceFormState } from './useLicenceForm'

interface LicenceFieldsProps {
  state: LicenceFormState
  needsEnd: boolean
  /** For somebody who may only look. */
  isShut: boolean
}

export function LicenceFields({ state, needsEnd, isShut }: LicenceFieldsProps) {
  const t = useTheme()
  const { form, set, needsCheck } = state
  const isVehicle = isVehicleKind(form.category)
  // `input` is spread last, so a field can replace what is set here, even the handler. Anything
  // passed in it wins over `editable` too, which is what shuts the fields.
  const box = (
    key: keyof LicenceForm,
    label: string,
    input: TextInputProps & { isDay?: boolean },
  ) => (
    <>
      <Field
        label={label}
        value={form[key]}
        editable={!isShut}
        onChangeText={(text) => set({ [key]: text })}
        {...input}
      />
      {needsCheck(key) && (
        <Text style={[styles.check, { color: t.warning }]}>{tr('Check this')}</Text>
      )}
    </>
  )
  // Shared by both dates; 10 is the length of 2027-03-31. `as const` keeps the keyboard type a
  // literal, which TextInputProps asks for.
  const day = {
    isDay: true,
    placeholder: '2027-03-31',
    maxLength: 10,
    keyboardType: 'numbers-and-punctuation',
  } as const
  return (
    <>
      {box('name', tr('What you call it *'), {
        autoCapitalize: 'words',
        placeholder: isVehicle ? vehicleNameOf(form) : '',
      })}
      {isVehicle &&
        box('vehicleNo', tr('Vehicle number *'), {
          autoCapitalize: 'characters',
          maxLength: 20,
          // Takes the place of the handler in `box`. autoCapitalize only guides the on-screen
          // keyboard, so pasted text such as "ab 12" is turned into "AB 12" here.
          onChangeText: (text) => set({ vehicleNo: text.toUpperCase() }),
        })}
      {box('documentNumber', tr('Licence number (optional)'), { autoCapitalize: 'characters' })}
      {box('holderName', tr('Issued to (holder)'), { maxLength: 160 })}
      {box('issuingAuthority', tr('Issued by'), { maxLength: 120 })}
      {box('issuedOn', tr('Valid from — YYYY-MM-DD (optional)'), day)}
      {box(
        'expiresOn',
        isDrugKind(form.category)
          ? tr('Valid till — YYYY-MM-DD (optional)')
          : tr('Expires on — YYYY-MM-DD (optional)'),
        day,
      )}
      {!datesOk(form, needsEnd) && (
        <Text style={[styles.check, { color: t.danger }]}>{tr('Use the form 2027-03-31.')}</Text>
      )}
    </>
  )
}

/**
 * The negative top margin draws the words up towards the field they belong to.
 */
const styles = StyleSheet.create({
  check: { fontFamily: fonts.medium, fontSize: textSize.label, marginTop: -6, marginBottom: 12 },
})
