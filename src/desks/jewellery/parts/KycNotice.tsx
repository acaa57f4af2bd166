import { StyleSheet, Text } from 'react-native'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { getKycFacts } from '../client'

interface KycNoticeProps {
  /** The customer's id on the server. */
  contactId: string | null
}

/** What a jeweller has to know of a customer who buys much, in the server's words. */
export function KycNotice({ contactId }: KycNoticeProps) {
  const t = useTheme()
  const ask = contactId === null ? null : () => getKycFacts(contactId)
  const { data: facts } = useLoad(ask, [contactId])
  if (!facts?.reached) return null
  const { idOnFile, message } = facts
  return (
    <Text
      style={[styles.text, { color: idOnFile ? t.textSecondary : t.danger }]}
      {...(!idOnFile && { role: 'alert' as const })}
    >
      {message}
    </Text>
  )
}

const styles = StyleSheet.create({
  text: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
