/*
 * Offers the ways to reach support as buttons that open another application. Email comes from the
 * settings and is there at once; chat and telephone appear when the server has supplied their
 * numbers.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { supportContact } from '#/money/messaging/client'
import { openLink } from '#/platform/links'
import { settings } from '#/platform/settings'
import { Btn } from '#/ui/page/Btn'
import { useLoadOnline } from '#/ui/page/useLoadOnline'

/**
 * Returns a handler instead of opening at once, so it can be given to `onPress` directly.
 */
const open = (url: string) => () =>
  void openLink(url).catch(() => {
    // Without such an application the address on the button can still be read.
  })

/** The ways to customer support that there are. */
export function SupportLinks() {
  const { data } = useLoadOnline(supportContact, [])
  const { supportEmail: email, chatUrl } = settings
  // The chat address takes digits alone, so a number such as +91 12-34 becomes 911234; the
  // telephone link uses its number as it came.
  return (
    <View style={styles.row}>
      <Btn small ghost label={email} onPress={open(`mailto:${email}`)} />
      {data?.whatsappNumber && (
        <Btn
          small
          ghost
          label={tr('Chat with us on WhatsApp')}
          onPress={open(`${chatUrl}/${data.whatsappNumber.replace(/\D/g, '')}`)}
        />
      )}
      {data?.phone && <Btn small ghost label={tr('Call us')} onPress={open(`tel:${data.phone}`)} />}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 14 },
})
