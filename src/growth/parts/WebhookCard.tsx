/*
 * Shows the address a provider should call, with a way to share it and steps for entering it
 * there. The caller supplies the address and the kind; the kind selects the steps, which stay
 * folded until the heading is pressed. Texts are translated at the point of drawing.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { shareText } from '#/platform/share'
import { Btn } from '#/ui/compact/Btn'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { WEBHOOK_HOWTO, WEBHOOK_WORDS, type WebhookKind } from '../rules/webhookWords'

interface WebhookCardProps {
  kind: WebhookKind
  /**
   * The share button sends this alone; `extra` has to be selected and copied by hand.
   */
  url: string
  extra?: { label: string; value: string } | undefined
  /**
   * Names are shown untranslated, joined by commas. Left out or empty, the line disappears.
   */
  events?: readonly string[] | undefined
}

/** The address that a provider calls back, and how to tell it. */
export function WebhookCard({ kind, url, extra, events = [] }: WebhookCardProps) {
  const t = useTheme()
  const [isOpen, setIsOpen] = useState(false)
  const quiet = [styles.text, { color: t.textSecondary }]
  // Steps are numbered from their index, so index 0 reads "1." The text of a step is also its
  // React key, so two steps of one kind must not be the same.
  return (
    <View style={styles.block}>
      <Text style={[styles.title, { color: t.textPrimary }]}>{tr(WEBHOOK_WORDS.title)}</Text>
      <Text style={quiet}>{tr(WEBHOOK_WORDS.why)}</Text>
      <Value label={tr('Callback URL:')} value={url} />
      <Btn label={tr(WEBHOOK_WORDS.copyOrShare)} kind="ghost" onPress={() => void shareText(url)} />
      {extra && <Value {...extra} />}
      {events.length > 0 && <Text style={quiet}>{trf('Events: {0}', events.join(', '))}</Text>}
      <Pressable role="button" aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)}>
        <Text style={[styles.title, styles.howTo, { color: t.accentInk }]}>
          {`${tr(WEBHOOK_WORDS.howTo)} ${isOpen ? '▴' : '▾'}`}
        </Text>
      </Pressable>
      {isOpen &&
        WEBHOOK_HOWTO[kind].steps.map((step, at) => (
          <Text key={step} style={quiet}>{`${at + 1}. ${tr(step)}`}</Text>
        ))}
    </View>
  )
}

/**
 * Only the value is selectable, so a long press picks up the address or token without its label.
 */
function Value({ label, value }: { label: string; value: string }) {
  const t = useTheme()
  return (
    <View>
      <Text style={[styles.text, { color: t.textSecondary }]}>{label}</Text>
      <Text selectable style={[styles.text, { color: t.textPrimary }]}>
        {value}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { gap: 8, marginTop: 12 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.label },
  howTo: { paddingVertical: 10 },
  text: { fontFamily: fonts.body, fontSize: textSize.label, lineHeight: 18 },
})
