/*
 * Asks for the GSTIN, offers a tick for shops without one, and adds the state where checkBusiness
 * asks for it. The number and the tick exclude each other, and each handler clears the other side.
 */
import { StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { Building } from '#/ui/icons/Building'
import { StatePick } from '#/ui/form/StatePick'
import { CheckRow } from '#/ui/signin/CheckRow'
import { TextField } from '#/ui/signin/TextField'
import { fonts, useTheme } from '#/ui/theme/theme'
import { checkBusiness } from '#/auth/setup/rules/businessForm'
import type { FormProps } from './FormProps'

export function GstinField({ form, onChange }: FormProps) {
  const t = useTheme()
  const { gstRequired, gstinProblem, asksState } = checkBusiness(form)
  // Before a trade is chosen the type is empty and this is true: only a trade that says outright
  // that it needs no GSTIN hides the tick.
  const isAsked = form.type?.gstRequired !== false
  // The tick counts only where it is offered, so a tick left from another trade can't hide the
  // field.
  const saysNone = isAsked && form.hasNoGstin
  // Typing stores capitals and unticks "no GSTIN", so "24abc" becomes "24ABC". Toggling the tick,
  // on or off, empties the number, so a hidden one is never sent along.
  return (
    <>
      {!saysNone && (
        <TextField
          t={t}
          icon={<Building c={t.textTertiary} />}
          placeholder={gstRequired ? 'GSTIN *' : 'GSTIN'}
          value={form.gstin}
          onChangeText={(text) => onChange({ gstin: text.toUpperCase(), hasNoGstin: false })}
          autoCapitalize="characters"
          autoCorrect={false}
          maxLength={15}
        />
      )}
      {gstinProblem ? (
        <Text role="alert" style={[styles.under, { color: t.danger }]}>
          {tr(gstinProblem)}
        </Text>
      ) : null}
      {isAsked && (
        <CheckRow
          t={t}
          checked={form.hasNoGstin}
          onToggle={() => onChange({ hasNoGstin: !form.hasNoGstin, gstin: '' })}
        >
          {tr('My shop has no GSTIN')}
        </CheckRow>
      )}
      {!gstRequired && (
        <Text style={[styles.under, { color: t.textSecondary }]}>
          {!saysNone && `${tr('GSTIN (optional — no GST selected)')}\n`}
          {tr('Registered without GST — you can add a GSTIN later anytime.')}
        </Text>
      )}
      {asksState && (
        <StatePick
          label={tr('State')}
          hint={`${tr('State')} *`}
          value={form.state}
          onChange={(state) => onChange({ state })}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  under: {
    fontFamily: fonts.medium,
    fontSize: 12,
    lineHeight: 17,
    marginTop: -7,
    marginBottom: 13,
  },
})
