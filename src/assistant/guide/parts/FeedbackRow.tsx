/*
 * Asks whether an answer helped and passes the verdict to `sendFeedback`. The `fed` value picks
 * one of three looks: the question with two thumbs, the field for what went wrong, or the thanks.
 * A thumb up is sent at once; a thumb down only calls `onAsk`, and the owner then has to pass
 * `asking` for the field to appear.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import { sendFeedback } from '../flow/feedback'
import { type GuideEntry, useTalk } from '../GuideTalk'

interface FeedbackRowProps {
  entry: GuideEntry
  /**
   * Given apart from the entry, because an owner may keep the `asking` step in its own state, as
   * the toast does.
   */
  fed: GuideEntry['fed']
  /** It did not help: what went wrong is asked. */
  onAsk: () => void
}

/** Whether an answer helped; asked once, and never of what could not be done. */
export function FeedbackRow({ entry, fed, onAsk }: FeedbackRowProps) {
  const t = useTheme()
  const talk = useTalk()
  // Stands above the early returns, since hooks have to run on every render; the typed note also
  // lives here, not in the field.
  const [note, setNote] = useState('')
  if (fed === 'up' || fed === 'sent') {
    return <Words tone="quiet">{tr('Thank you — noted for the team.')}</Words>
  }
  if (fed === 'asking') {
    // Shared by the keyboard's submit and the button. The note may stay empty: the verdict is then
    // sent without one.
    const send = () => sendFeedback(talk, entry, false, note)
    return (
      <View style={styles.row}>
        <Input
          placeholder={tr('What went wrong? (optional)')}
          value={note}
          onChangeText={setNote}
          maxLength={280}
          onSubmitEditing={send}
          style={styles.grow}
        />
        <Btn kind="ghost" label={tr('Send')} onPress={send} />
      </View>
    )
  }
  // A function that returns elements, not a component: defined in here, a component would be a new
  // type on each render and be mounted afresh.
  const thumb = (mark: string, label: string, onPress: () => void) => (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.thumb, pressed && { backgroundColor: t.hover }]}
    >
      <Text style={styles.mark}>{mark}</Text>
    </Pressable>
  )
  return (
    <View style={styles.row}>
      <Text style={[styles.ask, { color: t.textSecondary }]}>{tr('Did this help?')}</Text>
      {thumb('👍', tr('Yes, it helped'), () => sendFeedback(talk, entry, true))}
      {thumb('👎', tr('No, it did not help'), onAsk)}
    </View>
  )
}

/**
 * The mark is only 18 high, so the thumbs get a minimum size that keeps them easy to hit.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
  ask: { fontFamily: fonts.medium, fontSize: textSize.label },
  thumb: {
    minWidth: 44,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
  },
  mark: { fontSize: 18 },
})
