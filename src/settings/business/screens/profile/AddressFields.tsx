/*
 * Shows the address boxes of the details form. The form keeps the state by its name while the
 * picker works with a code, so STATES is searched in both directions. Where the form may not be
 * edited, the text boxes are locked by DetailField and the picker by the pointerEvents of the View
 * around it.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { STATES } from '#/masters/parties/rules/states'
import { StatePick } from '#/ui/form/StatePick'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import { textSize } from '#/ui/theme/theme'
import { DetailField } from './DetailField'
import type { DetailsForm } from './useDetailsForm'

export function AddressFields({ form }: { form: DetailsForm }) {
  const { state } = form.details
  // A name that is not in the list gives '', so no code is selected, but the hint still shows the
  // stored name.
  const code = STATES.find(([, name]) => name === state)?.[0] ?? ''
  // A code that is not in the list empties the state.
  const pick = (picked: string) =>
    form.set({ state: STATES.find(([known]) => known === picked)?.[1] ?? '' })
  return (
    <>
      <Section>{tr('Address')}</Section>
      <Card>
        <DetailField form={form} of="line1" label={tr('Shop and street')} maxLength={200} />
        <DetailField form={form} of="line2" label={tr('Area or landmark')} maxLength={200} />
        <DetailField form={form} of="city" label={tr('City')} autoCapitalize="words" />
        <View style={styles.state} pointerEvents={form.canEdit ? 'auto' : 'none'}>
          <Body style={styles.label}>{tr('State')}</Body>
          <StatePick
            name=""
            label={tr('State')}
            hint={state || tr('State')}
            value={code}
            onChange={pick}
          />
        </View>
        <DetailField
          form={form}
          of="pincode"
          label={tr('PIN code')}
          keyboardType="number-pad"
          maxLength={6}
        />
      </Card>
    </>
  )
}

const styles = StyleSheet.create({
  state: { marginTop: 12, marginBottom: -13 },
  label: { fontSize: textSize.label, marginBottom: 6 },
})
