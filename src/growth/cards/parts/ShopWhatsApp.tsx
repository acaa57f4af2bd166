/*
 * Draws the card that offers the shop's WhatsApp chat link as a QR code, as selectable text with
 * link buttons, and as a standee. It asks for the code through askCode, whose answer holds either
 * a whole code or the words for why there is none. What is drawn follows from two things, online
 * and that answer: a note, a spinner, the reason, or the code with all that is made from it.
 */
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { withPoweredBy } from '#/money/messages'
import { Note } from '#/ui/doc/Note'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { GROW_WORDS } from '../rules/growWords'
import { askCode } from './askCode'
import type { ReachedShop } from './GoogleReviews'
import { GrowCard } from './GrowCard'
import { LinkButtons } from './LinkButtons'
import { QrView } from './QrView'
import { Standee } from './Standee'

/** The link by which customers chat with the shop. */
export function ShopWhatsApp({ shop, phone, online }: ReachedShop) {
  const t = useTheme()
  const { data: answer } = useLoadOnline(() => askCode('whatsapp'), [])
  // Undefined while there is no answer yet and null when askCode found no code; only the second
  // case shows the reason.
  const code = answer?.code
  // The reason and the code do not look at online, so an answer that is already held stays visible
  // next to the offline note.
  return (
    <GrowCard icon="chat" title={tr(GROW_WORDS.waTitle)} line={tr(GROW_WORDS.waLine)}>
      {!online && (
        <Note>{tr('Needs a connection: the link is made from your business profile.')}</Note>
      )}
      {online && !answer && <ActivityIndicator color={t.accent} aria-label={tr('Loading')} />}
      {answer && !code && <Note whole>{answer.why}</Note>}
      {code?.text ? (
        <>
          <View style={styles.code}>
            <QrView q={code} label={tr(GROW_WORDS.waLinkLabel)} />
            <View style={styles.beside}>
              <FormLabel>{tr(GROW_WORDS.waLinkLabel)}</FormLabel>
              <Text selectable style={[styles.link, { color: t.textPrimary }]}>
                {code.text}
              </Text>
              <LinkButtons url={code.text} />
            </View>
          </View>
          <Standee
            kind="whatsapp"
            shop={shop}
            phone={phone}
            qr={code}
            headline={tr(GROW_WORDS.waStandee)}
            message={withPoweredBy(trf('Chat with {0} on WhatsApp: {1}', shop, code.text))}
          />
        </>
      ) : null}
    </GrowCard>
  )
}

const styles = StyleSheet.create({
  code: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, alignItems: 'center' },
  beside: { flexGrow: 1, flexBasis: 150 },
  link: { fontFamily: fonts.body, fontSize: textSize.label },
})
