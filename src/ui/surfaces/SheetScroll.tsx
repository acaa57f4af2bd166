import type { ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'

/** A sheet's content that may be longer than the sheet. It reaches the edges, where shadows would be cut. */
export function SheetScroll({ children }: { children: ReactNode }) {
  return (
    <ScrollView
      style={sheetArea.frame}
      contentContainerStyle={sheetArea.content}
      keyboardShouldPersistTaps="handled"
    >
      {children}
    </ScrollView>
  )
}

export const sheetArea = StyleSheet.create({
  frame: { marginHorizontal: -18, marginBottom: -8 },
  content: { paddingHorizontal: 18, paddingBottom: 12 },
})
