import { useRef } from 'react'
import { ScrollView, type ScrollViewInstance, StyleSheet } from 'react-native'
import { sheetArea } from '#/ui/surfaces/SheetScroll'
import { useGuideState } from '../GuideTalk'
import { Entry } from './Entry'

/** The questions and their answers, the newest in sight. */
export function Conversation() {
  const { entries } = useGuideState()
  const scroll = useRef<ScrollViewInstance>(null)
  const seen = useRef(0)
  const toEnd = () => {
    // A card that grows while it is filled in stays where it is.
    if (seen.current === entries.length) return
    seen.current = entries.length
    scroll.current?.scrollToEnd({ animated: false })
  }
  return (
    <ScrollView
      ref={scroll}
      onContentSizeChange={toEnd}
      keyboardShouldPersistTaps="handled"
      style={[sheetArea.frame, styles.area]}
      contentContainerStyle={[sheetArea.content, styles.entries]}
    >
      {entries.map((entry) => (
        <Entry key={entry.id} entry={entry} />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  area: { maxHeight: 360, flexGrow: 0, flexShrink: 1 },
  entries: { gap: 16 },
})
