import { StyleSheet, Text } from 'react-native'
import { said } from '#/net/said'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { getKycFacts } from '../rates/client'

interface KycNoticeProps {
  /** The customer's id on the server. */
  contactId: string | null
  /** What the bill in hand comes to: it may be the one that crosses the limit. */
  billPaise: number
}

const PAUSE_MS = 400

/** What a jeweller has to know of a customer who buys much, in the server's words. */
export function KycNotice({ contactId, billPaise }: KycNoticeProps) {
  const t = useTheme()
  const plusPaise = Number(usePaused(String(billPaise), PAUSE_MS))
  const ask = contactId === null ? null : () => getKycFacts(contactId, plusPaise)
  const { data: facts } = useLoad(ask, [contactId, plusPaise])
  if (!facts?.reached) return null
  const { idOnFile, message } = facts
  return (
    <Text
      style={[styles.text, { color: idOnFile ? t.textSecondary : t.danger }]}
      {...(!idOnFile && { role: 'alert' as const })}
    >
      {said(message)}
    </Text>
  )
}

const styles = StyleSheet.create({
  text: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
