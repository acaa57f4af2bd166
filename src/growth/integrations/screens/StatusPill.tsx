/*
 * Shows the state of a service as a small coloured pill, where a failure outranks everything else
 * in both colour and words.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, useTheme } from '#/ui/theme/theme'
import { AFTER_REGISTRATION } from '../../rules/registration'
import { CARD_STATE_WORDS, type CardState } from '../rules/cardState'

interface StatusPillProps {
  state: CardState
  /** Its last call failed. */
  attention: boolean
  /**
   * Changes the words only; the colours still follow `attention` and `state`.
   */
  afterRegistration: boolean
}

export function StatusPill({ state, attention, afterRegistration }: StatusPillProps) {
  const t = useTheme()
  const [fill, ink] = attention
    ? [t.warningBg, t.warning]
    : state === 'connected'
      ? [t.successBg, t.success]
      : [t.chipBg, t.textSecondary]
  // A service with state soon reads as waiting for registration when the flag is set, and as
  // "Coming soon" otherwise. The chosen words are translated once, below.
  const words = attention
    ? 'Needs attention'
    : afterRegistration
      ? AFTER_REGISTRATION
      : CARD_STATE_WORDS[state]
  return (
    <View style={[styles.pill, { backgroundColor: fill }]}>
      <Text style={[styles.text, { color: ink }]}>{tr(words)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  pill: { flexShrink: 1, borderRadius: 999, paddingHorizontal: 10, paddingVertical: 3 },
  text: { fontFamily: fonts.semibold, fontSize: 11 },
})
