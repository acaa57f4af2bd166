import type { ReactNode } from 'react'
import { type ScrollViewProps, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButton } from '../BackButton'
import { Frame } from '../Frame'
import { fonts, useTheme } from '../theme/theme'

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
  const header = (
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
  )
  return (
    <Frame top={header} onScroll={onScroll}>
      {children}
    </Frame>
  )
}

const styles = StyleSheet.create({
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
