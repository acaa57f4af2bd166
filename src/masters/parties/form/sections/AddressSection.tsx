/*
 * Edits the state that decides the tax, the billing address and, where it differs, the delivery
 * address. Nothing is kept here: values come from the form's draft, and edits go back through
 * `change`. A whole GSTIN fixes the state and puts plain text in place of the chips. Without one,
 * the state comes from a chip, from the billing PIN, or from the state's name in the billing
 * address, which `taxStateOf` reads only while `stateCode` is empty.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { STATES, stateName } from '#/masters/parties/rules/states'
import { useStateOfPin } from '#/masters/parties/useStateOfPin'
import { type AddressText, gstinState, taxStateOf } from '../partyDraft'
import type { PartyFormState } from '../usePartyForm'

interface AddressSectionProps {
  form: PartyFormState
  autoFocus: boolean
}

/** Where the party is, and where its goods go. */
export function AddressSection({ form, autoFocus }: AddressSectionProps) {
  const t = useTheme()
  const { draft, change, editing, hasDelivery } = form
  // Null until the GSTIN has its whole shape, so the chips stay while one is being typed.
  const registered = gstinState(draft.gstin)
  const stateOfPin = useStateOfPin()
  // The chips show `taxStateOf` and not `stateCode`, so a state known only by its typed name is
  // lit too. Tapping the chip whose code is already stored empties `stateCode`.
  return (
    <>
      <Section>{trf('STATE {0}', registered ? tr('· FROM THE GSTIN') : '').trim()}</Section>
      {registered ? (
        <Text style={[styles.state, { color: t.textPrimary }]}>
          {`${stateName(registered)} (${registered})`}
        </Text>
      ) : (
        <Chips
          options={STATES}
          value={taxStateOf(draft)}
          onChange={(code) => change({ stateCode: code === draft.stateCode ? '' : code })}
        />
      )}
      <Section>{tr('BILLING ADDRESS')}</Section>
      <AddressFields
        autoFocus={autoFocus}
        value={draft.billing}
        onChange={(part) => {
          const picked = registered ? null : stateOfPin(part.pincode ?? '')
          change((before) => {
            // Read before the edit is laid over it, since the old PIN tells whether `stateCode`
            // matches what that PIN had picked.
            const { pincode, state } = before.billing
            // What a mistyped one has picked goes with it: the right one may pick nothing.
            const isUndone =
              !editing && part.pincode !== undefined && before.stateCode === stateOfPin(pincode)
            // Say the old PIN gave 24 and the new text gives no state: on a new party a
            // `stateCode` of 24 is emptied, while one of 27, picked by chip, stays. A saved party
            // keeps its code until a PIN finds another.
            return {
              ...before,
              billing: { ...before.billing, ...part },
              // A state that is typed by its name tells it already.
              ...(!state.trim() && (picked || isUndone) && { stateCode: picked ?? '' }),
            }
          })
        }}
      />
      {hasDelivery && (
        <>
          <Section>{tr('DELIVERY ADDRESS')}</Section>
          <Chips
            options={[
              ['same', tr('Same as billing')],
              ['other', tr('Somewhere else')],
            ]}
            value={draft.isSameAddress ? 'same' : 'other'}
            onChange={(where) => change({ isSameAddress: where === 'same' })}
          />
        </>
      )}
      {!draft.isSameAddress && (
        <AddressFields
          value={draft.delivery}
          onChange={(part) =>
            change((before) => ({ ...before, delivery: { ...before.delivery, ...part } }))
          }
        />
      )}
    </>
  )
}

/**
 * `onChange` gets just the part that was edited, and the caller merges it. The billing handler
 * relies on this: a missing `pincode` means that the PIN was not touched.
 */
interface AddressFieldsProps {
  value: AddressText
  onChange: (part: Partial<AddressText>) => void
  autoFocus?: boolean
}

function AddressFields({ value, onChange, autoFocus = false }: AddressFieldsProps) {
  return (
    <View style={styles.column}>
      <Input
        placeholder={tr('Address line 1')}
        autoCapitalize="words"
        autoFocus={autoFocus}
        value={value.line1}
        onChangeText={(line1) => onChange({ line1 })}
      />
      <Input
        placeholder={tr('Address line 2 (optional)')}
        autoCapitalize="words"
        value={value.line2}
        onChangeText={(line2) => onChange({ line2 })}
      />
      <View style={styles.row}>
        <Input
          placeholder={tr('City')}
          autoCapitalize="words"
          value={value.city}
          onChangeText={(city) => onChange({ city })}
          style={styles.half}
        />
        <Input
          placeholder="PIN"
          keyboardType="number-pad"
          maxLength={6}
          value={value.pincode}
          onChangeText={(text) => onChange({ pincode: text.replace(/\D/g, '') })}
          style={styles.half}
        />
      </View>
      <Input
        placeholder={tr('State')}
        autoCapitalize="words"
        value={value.state}
        onChangeText={(state) => onChange({ state })}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  state: { fontFamily: fonts.semibold, fontSize: textSize.body },
  column: { gap: 10 },
  row: { flexDirection: 'row', gap: 8 },
  half: { flex: 1 },
})
