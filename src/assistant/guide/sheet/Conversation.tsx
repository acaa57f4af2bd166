import { useRef } from 'react'
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native'
import { sheetArea } from '#/ui/surfaces/SheetScroll'
import { useGuideState } from '../GuideTalk'
import { Entry } from './Entry'

/** The questions and their answers. The newest question comes to the top, and its answer under it. */
export function Conversation() {
  const entries = useGuideState('entries')
  const scroll = useRef<ScrollViewInstance>(null)
  const top = useRef<{ id: number; y: number }>(undefined)
  const shown = useRef<number>(undefined)
  const newest = entries.at(-1)

  function follow(): void {
    // A card that grows while it is filled in stays where it is.
    if (!newest || shown.current === newest.id || top.current?.id !== newest.id) return
    scroll.current?.scrollTo({ y: top.current.y, animated: false })
    const { reply, error, note, said } = newest
    if (reply || error || note || said) shown.current = newest.id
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
