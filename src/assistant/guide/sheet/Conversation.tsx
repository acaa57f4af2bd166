import { useRef } from 'react'
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native'
import { sheetArea } from '#/ui/surfaces/SheetScroll'
import { useGuideState } from '../GuideTalk'
import { Entry } from './Entry'

/** An answer is whole by then: what is under it comes a moment later. */
const SETTLED_MS = 500

/** The questions and their answers. The newest question comes to the top, and its answer under it. */
export function Conversation() {
  const entries = useGuideState('entries')
  const scroll = useRef<ScrollViewInstance>(null)
  const top = useRef<{ id: number; y: number }>(undefined)
  const shown = useRef<{ id: number; at: number }>(undefined)
  const newest = entries.at(-1)

  function follow(): void {
    // A card that grows while it is filled in stays where it is.
    if (!newest || top.current?.id !== newest.id) return
    if (shown.current?.id === newest.id && Date.now() - shown.current.at > SETTLED_MS) return
    scroll.current?.scrollTo({ y: top.current.y, animated: false })
    const { reply, error, note, said } = newest
    const isShown = shown.current?.id === newest.id
    if (!isShown && (reply || error || note || said)) {
      shown.current = { id: newest.id, at: Date.now() }
    }
  }

  return (
    <ScrollView
      ref={scroll}
      onContentSizeChange={follow}
      keyboardShouldPersistTaps="handled"
      style={[sheetArea.frame, styles.area]}
      contentContainerStyle={[sheetArea.content, styles.entries]}
    >
      {entries.map((entry) => (
        <View
          key={entry.id}
          onLayout={({ nativeEvent }) => {
            if (entry.id !== newest?.id) return
            top.current = { id: entry.id, y: nativeEvent.layout.y }
            follow()
          }}
        >
          <Entry entry={entry} />
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  area: { flexGrow: 0, flexShrink: 1 },
  entries: { gap: 16 },
})
