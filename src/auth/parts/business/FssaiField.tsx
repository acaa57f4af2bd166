/*
 * Asks for the FSSAI number where checkBusiness says that the shop needs one, and renders nothing
 * otherwise. The line under the field holds either the problem, in red and as an alert, or the
 * standing explanation.
 */
import { StyleSheet, Text } from 'react-native'
import { checkBusiness } from '#/auth/setup/rules/businessForm'
import { tr } from '#/i18n/tr'
import { Building } from '#/ui/icons/Building'
import { TextField } from '#/ui/signin/TextField'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { FormProps } from './FormProps'

/** Without it a food shop's first bill is refused, with the customer waiting. */
export function FssaiField({ form, onChange }: FormProps) {
  const t = useTheme()
  const { asksFssai, fssaiProblem } = checkBusiness(form)
  // Answers to the trade's other questions live in the same object, so a change here copies them
  // all and replaces one.
  const { answers } = form
  if (!asksFssai) return null
  // An answer can also be a yes or no, so only a string is shown as the value. Anything but digits
  // is dropped while typing: "1234 5678" is stored as "12345678".
  return (
    <>
      <TextField
        t={t}
        icon={<Building c={t.textTertiary} />}
        placeholder={tr('FSSAI number (14 digits)')}
        value={typeof answers['fssai'] === 'string' ? answers['fssai'] : ''}
        onChangeText={(text) =>
          onChange({ answers: { ...answers, fssai: text.replace(/\D/g, '') } })
        }
        keyboardType="number-pad"
        maxLength={14}
      />
      <Text
        role={fssaiProblem ? 'alert' : undefined}
        style={[styles.under, { color: fssaiProblem ? t.danger : t.textSecondary }]}
      >
        {fssaiProblem
          ? tr(fssaiProblem)
          : tr(
              'A food shop prints it on every bill, and makes none without it. No number yet? Press “Issue bills without it” under Menu › Your business.',
            )}
      </Text>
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
