import { useEffect, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { fonts, textSize, useTheme } from '../../../ui/theme/theme'
import { getKycFacts, type KycFacts } from '../client'

interface KycNoticeProps {
  /** The customer's id on the server. */
  contactId: string | null
  online: boolean
}

/** What a jeweller has to know of a customer who buys much, in the server's words. */
export function KycNotice({ contactId, online }: KycNoticeProps) {
  const t = useTheme()
  const [facts, setFacts] = useState<KycFacts | null>(null)
  useEffect(() => {
    let isShown = true
    // What was said of one customer must not stand under the next.
    setFacts(null)
    const read = async (id: string) => {
      const found = await getKycFacts(id).catch(() => null)
      if (isShown) setFacts(found)
    }
    if (contactId && online) void read(contactId)
    return () => {
      isShown = false
    }
  }, [contactId, online])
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
