import { StyleSheet, Text } from 'react-native'
import { tr } from '../../../i18n/tr'
import { openLegal } from '../../../shell/privacy/openLegal'
import { PolicyLinkSentence } from '../../../shell/privacy/PolicyLinkSentence'
import { CheckRow } from '../../../ui/signin/CheckRow'
import { fonts, useTheme } from '../../../ui/theme/theme'
import type { BusinessConsents } from '../../setup/rules/newBusiness'
import type { FormProps } from './FormProps'

/** What the owner agrees to: the first two are needed. */
export function Consents({ form, onChange }: FormProps) {
  const t = useTheme()
  const { consents } = form
  const row = (key: keyof BusinessConsents) => ({
    t,
    checked: consents[key],
    onToggle: () => onChange({ consents: { ...consents, [key]: !consents[key] } }),
  })
  return (
    <>
      <CheckRow {...row('tos')}>
        {tr('I accept the')}{' '}
        <Text style={{ color: t.accentInk }} onPress={() => void openLegal('terms')}>
          {tr('Terms of Service')}
        </Text>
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
      {!(consents.tos && consents.adult) && (
        <Text style={[styles.small, { color: t.warning }]}>
          {tr('Tick the terms and confirm you are 18 or older to continue')}
        </Text>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  small: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 17, marginTop: 8 },
})
