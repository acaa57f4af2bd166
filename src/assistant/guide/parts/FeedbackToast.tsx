/*
 * Shows the feedback question over the screen where a coach run ended. The talk's `toast` holds
 * the id of the entry to ask about; it is set when the coach ends and cleared by closing or by
 * sending feedback. Closing leaves the entry unmarked.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { useAskBottom } from '#/ui/page/askRoom'
import { soft, useTheme } from '#/ui/theme/theme'
import { type GuideEntry, useGuideState, useTalk } from '../GuideTalk'
import { FeedbackRow } from './FeedbackRow'

/** The next question can be asked without an answer to this one. */
const ASK_ROOM = 54

/** Asks on the screen that the coach has led to. */
export function FeedbackToast() {
  const talk = useTalk()
  const isOpen = useGuideState('isOpen')
  const coach = useGuideState('coach')
  const toast = useGuideState('toast')
  const entry = talk.entry(toast)
  // Waits while the sheet is open or a coach run is on, and does not ask again about an entry that
  // already has a verdict.
  if (isOpen || coach || !entry || entry.fed) return null
  // The key gives each entry a fresh `Toast`, so an opened "what went wrong" field does not carry
  // over to the next one.
  return <Toast key={entry.id} entry={entry} />
}

function Toast({ entry }: { entry: GuideEntry }) {
  const t = useTheme()
  const talk = useTalk()
  // The ask button is at least 44 high, so `ASK_ROOM` of 54 leaves 10 between them: with the
  // button's bottom at 20, it reaches 64 and the toast starts at 74.
  const askBottom = useAskBottom(useSafeAreaInsets().bottom)
  const [asks, setAsks] = useState(false)
  return (
    <View
      style={[
        styles.box,
        {
          bottom: askBottom + ASK_ROOM,
          backgroundColor: t.surface,
          borderColor: t.cardBorder,
        },
        soft(t, 'raise'),
      ]}
    >
      <View style={styles.top}>
        <Link label={tr('Close')} onPress={() => talk.set({ toast: null })} />
      </View>
      <FeedbackRow entry={entry} fed={asks ? 'asking' : undefined} onAsk={() => setAsks(true)} />
    </View>
  )
}

/**
 * Both sides are pinned at 16, so the box fills a narrow screen; from a width of 452 on,
 * `maxWidth` holds it at 420.
 */
const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    left: 16,
    right: 16,
    maxWidth: 420,
    borderWidth: 1,
    borderRadius: 14,
    padding: 12,
    gap: 2,
  },
  top: { flexDirection: 'row', justifyContent: 'flex-end' },
})
