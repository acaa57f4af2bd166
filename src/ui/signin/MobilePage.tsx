import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Brand } from '../icons/Brand'
import { ASK_CLEARANCE } from '../page/askRoom'
import type { ThemeTokens } from '../theme/theme'

interface MobilePageProps {
  t: ThemeTokens
  headerRight?: ReactNode
  /** Told the height of the scrolling area whenever it is laid out. */
  onViewport?: (height: number) => void
  /** The guide's button floats over it: another business is added from inside the application. */
  hasAsk?: boolean
  children: ReactNode
}

/** The frame of the pages that a person sees before the shop's own. */
export function MobilePage({
  t,
  headerRight,
  onViewport,
  hasAsk = false,
  children,
}: MobilePageProps) {
  const safe = useSafeAreaInsets()
  return (
    <View style={[styles.page, { paddingTop: safe.top }]}>
      <View style={styles.header}>
        <Brand t={t} />
        {headerRight}
      </View>
      <ScrollView
        style={styles.area}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        onLayout={({ nativeEvent }) => onViewport?.(nativeEvent.layout.height)}
        contentContainerStyle={[
          styles.content,
          { paddingBottom: safe.bottom + 30 + (hasAsk ? ASK_CLEARANCE : 0) },
        ]}
      >
        <View style={styles.column}>{children}</View>
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 20,
    paddingTop: 10,
    paddingBottom: 6,
  },
  area: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'center', padding: 20, paddingTop: 8 },
  column: { width: '100%', maxWidth: 520, alignSelf: 'center' },
})
