/*
 * Offers a WhatsApp chat and a phone call, each as a button that appears when the server gives a
 * number for it. The numbers are asked for while online.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { supportContact } from '#/money/messaging/client'
import { openLink } from '#/platform/links'
import { settings } from '#/platform/settings'
import { Btn } from '#/ui/compact/Btn'
import { useLoad } from '#/ui/page/useLoad'

/**
 * Drops spaces, plus signs and dashes for the chat address: '+1 555-01' becomes '155501'. The tel:
 * link takes the number as given.
 */
const digits = (number: string): string => number.replace(/\D/g, '')

/** A chat or a call, where whoever runs the server gives a number for it. */
export function ContactUs({ online }: { online: boolean }) {
  const { data } = useLoad(online ? supportContact : null)
  const { whatsappNumber, phone } = data ?? {}
  // Also the case while the numbers are still loading, so no empty row is drawn.
  if (!whatsappNumber && !phone) return null
  // A link that cannot be opened is ignored, and the screen stays as it was.
  const open = (url: string) => void openLink(url).catch(() => {})
  const hello = encodeURIComponent(tr('Hello Orvanta, I need help with'))
  return (
    <View style={styles.row}>
      {whatsappNumber && (
        <Btn
          kind="ghost"
          label={tr('Chat with us on WhatsApp')}
          onPress={() => open(`${settings.chatUrl}/${digits(whatsappNumber)}?text=${hello}`)}
          style={styles.button}
        />
      )}
      {phone && (
        <Btn
          kind="ghost"
          label={tr('Call us')}
          onPress={() => open(`tel:${phone}`)}
          style={styles.button}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
})
