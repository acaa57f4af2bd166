import { type ReactNode, useRef } from 'react'
import { ScrollView, type ScrollViewInstance, StyleSheet } from 'react-native'
import { ScrollAround } from './ScrollAround'

/** A sheet's content that may be longer than the sheet. It reaches the edges, where shadows would be cut. */
export function SheetScroll({ children }: { children: ReactNode }) {
  const scroll = useRef<ScrollViewInstance>(null)
  return (
    <ScrollView
      ref={scroll}
      style={sheetArea.frame}
      contentContainerStyle={sheetArea.content}
      keyboardShouldPersistTaps="handled"
    >
      <ScrollAround value={scroll}>{children}</ScrollAround>
    </ScrollView>
  )
}

export const sheetArea = StyleSheet.create({
  frame: { marginHorizontal: -18, marginBottom: -8 },
  content: { paddingHorizontal: 18, paddingBottom: 12 },
})
