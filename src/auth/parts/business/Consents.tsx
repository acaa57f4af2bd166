/*
 * Draws the consents at the foot of the business form and, below them, one line on what still
 * blocks the button. The rules come from checkBusiness; missingFrom only picks the words. Ticks go
 * up through onChange, so nothing is kept here.
 */
import { StyleSheet, Text } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { openLegal } from '#/shell/privacy/openLegal'
import { PolicyLinkSentence } from '#/shell/privacy/PolicyLinkSentence'
import { CheckRow } from '#/ui/signin/CheckRow'
import { fonts, useTheme } from '#/ui/theme/theme'
import { checkBusiness } from '#/auth/setup/rules/businessForm'
import type { BusinessConsents } from '#/auth/setup/rules/newBusiness'
import type { FormProps } from './FormProps'

/** Why the button under the form is still grey; the GSTIN's own field says what is wrong in it. */
function missingFrom(form: FormProps['form']): string | null {
  const { isAgreed, gstRequired, gstinProblem, asksState, fssaiProblem } = checkBusiness(form)
  if (!form.consents.tos || !form.consents.adult) {
    return tr('Tick the terms and confirm you are 18 or older to continue')
  }
  // Null means no line at all, either because nothing is missing or because the field concerned
  // already shows its own error.
  if (isAgreed || gstinProblem || fssaiProblem) return null
  if (asksState) return tr('Choose the state that your shop is in to continue.')
  // What remains is an unfinished GSTIN. Where one is required, the way out is the tick for shops
  // without it; elsewhere the field may also be left empty.
  return gstRequired
    ? trf(
        'Type all 15 characters of the GSTIN to continue, or tick “{0}”.',
        tr('My shop has no GSTIN'),
      )
    : tr('A GSTIN has 15 characters. Type all of them, or none.')
}

/** What the owner agrees to: the first two are needed. */
export function Consents({ form, onChange }: FormProps) {
  const t = useTheme()
  const { consents } = form
  const missing = missingFrom(form)
  // The link stands where the language wants it.
  const [beforeTerms, afterTerms] = tr('I accept the {0}').split('{0}')
  const row = (key: keyof BusinessConsents) => ({
    t,
    checked: consents[key],
    // A change replaces the whole consents object, so the other ticks are copied along; without
    // that, one tap would lose them.
    onToggle: () => onChange({ consents: { ...consents, [key]: !consents[key] } }),
  })
  return (
    <>
      <CheckRow {...row('tos')}>
        {beforeTerms}
        <Text style={{ color: t.accentInk }} onPress={() => void openLegal('terms')}>
          {tr('Terms of Service')}
        </Text>
        {afterTerms}
        {' *'}
      </CheckRow>
      <CheckRow {...row('adult')}>
        {tr('I am 18 years of age or older.')}
        {' *'}
      </CheckRow>
      <CheckRow {...row('ai')}>
        {tr('Allow AI features (voice billing, smart suggestions) to process my business data')}
      </CheckRow>
      <CheckRow {...row('marketing')}>{tr('Send me product updates & offers (optional)')}</CheckRow>
      <PolicyLinkSentence
        sentence={tr(
          'By continuing you agree to the {privacy policy}. Your business data is stored in India.',
        )}
        style={[styles.small, { color: t.textTertiary }]}
      />
      {missing && <Text style={[styles.small, { color: t.warning }]}>{missing}</Text>}
    </>
  )
}

const styles = StyleSheet.create({
  small: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 17, marginTop: 8 },
})
