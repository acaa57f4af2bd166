import { type ReactNode, useEffect, useRef } from 'react'
import {
  ScrollView,
  type ScrollViewInstance,
  type ScrollViewProps,
  StyleSheet,
  Text,
  View,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButton } from '../BackButton'
import { Backdrop } from '../surfaces/Backdrop'
import { GlassTop } from '../surfaces/GlassTop'
import { useTopInset } from '../surfaces/useTopInset'
import { fonts, useTheme } from '../theme/theme'
import { ASK_CLEARANCE } from './askRoom'
import { registerGuideScroll } from './guide'

interface PageProps {
  title?: string
  sub?: string | undefined
  onBack?: (() => void) | undefined
  right?: ReactNode
  onScroll?: ScrollViewProps['onScroll']
  children?: ReactNode
}

/** A full screen: a header that stays, and a body that scrolls under it. */
export function Page({ title, sub, onBack, right, onScroll, children }: PageProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  const [top, onHeader] = useTopInset()
  const scrollView = useRef<ScrollViewInstance>(null)
  useEffect(() => registerGuideScroll(scrollView), [])
  return (
    <View style={[styles.page, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <GlassTop onHeight={onHeader}>
        <View style={[styles.header, { paddingTop: safe.top + 6 }]}>
          <BackButton onPress={onBack} />
          <View style={styles.words}>
            <Text style={[styles.title, { color: t.textPrimary }]} role="heading">
              {title}
            </Text>
            {sub ? <Text style={[styles.sub, { color: t.textTertiary }]}>{sub}</Text> : null}
          </View>
          {right}
        </View>
      </GlassTop>
      <ScrollView
        ref={scrollView}
        contentContainerStyle={[
          styles.body,
          { paddingTop: top + 16, paddingBottom: safe.bottom + 26 + ASK_CLEARANCE },
        ]}
        keyboardShouldPersistTaps="handled"
        onScroll={onScroll}
        scrollEventThrottle={100}
      >
        {children}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // On a tablet, lines of a whole screen's width are hard to read.
  body: { width: '100%', maxWidth: 840, alignSelf: 'center', padding: 16 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingBottom: 12,
  },
  words: { flex: 1 },
  title: { fontFamily: fonts.heading, fontSize: 18 },
  sub: { fontFamily: fonts.medium, fontSize: 11.5 },
})
