/*
 * Shows one customer of the greetings audience, with buttons to write to them by WhatsApp or the
 * share sheet. Consent decides everything: without it the card is faded, gives the reason and has
 * no buttons. The card keeps no state; what was sent and which template is chosen come from the
 * shared greetings object, which also does the sending. The wording for missing consent is
 * exported because the occasion cards use it too.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { AudienceMember } from '../client'
import { type GreetingsOfVisit, hasAgreed } from './useGreetings'

/** Why somebody is not written to. */
export const notAgreed = (consent: string): string =>
  consent === 'opted_out' ? tr('opted out') : tr('has not agreed to messages')

interface AudienceCardProps {
  member: AudienceMember
  greetings: GreetingsOfVisit
}

export function AudienceCard({ member, greetings }: AudienceCardProps) {
  const t = useTheme()
  const isAgreed = hasAgreed(member)
  const { name, phone, consent } = member
  // Gives false for somebody who agreed but was not written to yet; the filter below then leaves
  // just the phone number.
  const state = isAgreed ? greetings.wasSent(member) && tr('sent') : notAgreed(consent)
  return (
    <View style={!isAgreed && styles.faded}>
      <Card>
        <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
        <Text style={[styles.line, { color: t.textSecondary }]}>
          {[phone, state].filter(Boolean).join(' · ')}
        </Text>
        {isAgreed && greetings.template && (
          <BtnRow>
            <Btn flex={1} label={tr('WhatsApp')} onPress={() => greetings.openWhatsApp(member)} />
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Share')}
              onPress={() => greetings.shareSheet(member)}
            />
          </BtnRow>
        )}
      </Card>
    </View>
  )
}

const styles = StyleSheet.create({
  faded: { opacity: 0.55 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  line: { fontFamily: fonts.body, fontSize: textSize.label, marginTop: 2 },
})
