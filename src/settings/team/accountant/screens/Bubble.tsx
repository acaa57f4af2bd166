/*
 * Draws one chat message as a bubble, at the far edge when it is the viewer's own and at the near
 * edge otherwise. A message of kind 'request' also gets a warning border, a heading and either the
 * day it was done or a button. That button only calls onDone, so the parent does the work and
 * passes in the changed message.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import type { ThemeTokens } from '#/ui/theme/theme'
import type { CaChatMessage } from '../client'
import { dayText } from '../grantWords'
import { Say } from './Say'

interface BubbleProps {
  m: CaChatMessage
  t: ThemeTokens
  onDone: () => void
}

/** One message; a request says whether it was done. */
export function Bubble({ m, t, onDone }: BubbleProps) {
  const isRequest = m.kind === 'request'
  // An empty name falls back to the side: 'ca' reads as the accountant, every other value as the
  // viewer.
  const sender = m.senderName || (m.senderSide === 'ca' ? tr('Your accountant') : tr('You'))
  return (
    <View style={[styles.message, m.mine && styles.mine]}>
      <Say as="dim">{sender}</Say>
      <View
        style={[
          styles.bubble,
          {
            backgroundColor: m.mine ? t.chipBg : t.surface,
            borderColor: isRequest ? t.warning : t.cardBorder,
          },
        ]}
      >
        {isRequest && <Say as="strong">{tr('Your accountant asks:')}</Say>}
        <Say style={{ color: t.textPrimary }}>{m.body}</Say>
        {isRequest &&
          (m.resolvedAt ? (
            <Say>{trf('Done {0}', dayText(m.resolvedAt))}</Say>
          ) : (
            <Btn kind="ghost" label={tr('Mark done')} onPress={onDone} style={styles.done} />
          ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  message: { alignSelf: 'flex-start', maxWidth: '86%', marginBottom: 10 },
  mine: { alignSelf: 'flex-end' },
  bubble: {
    borderWidth: 1,
    borderRadius: 14,
    paddingHorizontal: 12,
    paddingTop: 4,
    paddingBottom: 8,
  },
  done: { marginTop: 8 },
})
