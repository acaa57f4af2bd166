/*
 * Shows a title with a back button over the whole screen and puts the content in a centred column.
 * The same onBack serves the header and the surrounding screen. Ordinary content is scrolled here,
 * while a list gets the remaining height and scrolls itself.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Header } from '#/ui/compact/Header'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { KeyboardPad } from '#/ui/surfaces/KeyboardPad'
import { useTheme } from '#/ui/theme/theme'

interface FullViewProps {
  title: string
  onBack: () => void
  /** For a long list, which scrolls by itself. */
  list?: boolean
  children: ReactNode
}

/** One of the floor tools over the whole screen; the phone's back button closes it. */
export function FullView({ title, onBack, list = false, children }: FullViewProps) {
  const t = useTheme()
  // The bottom inset is added only where this view does the scrolling. With list set, no space is
  // left at the bottom here.
  const safe = useSafeAreaInsets()
  return (
    <FullScreen onClose={onBack}>
      <KeyboardPad style={{ backgroundColor: t.appBg }}>
        <Header title={title} onBack={onBack} />
        {list ? (
          <View style={[styles.column, styles.list]}>{children}</View>
        ) : (
          <ScrollView
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={[styles.page, { paddingBottom: safe.bottom + 24 }]}
          >
            <View style={styles.column}>{children}</View>
          </ScrollView>
        )}
      </KeyboardPad>
    </FullScreen>
  )
}

const styles = StyleSheet.create({
  page: { padding: 16 },
  list: { flex: 1, paddingHorizontal: 16 },
  column: { width: '100%', maxWidth: 720, alignSelf: 'center' },
})
