import type { ReactNode } from 'react'
import { type ScrollViewProps, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButton } from '../BackButton'
import { Frame } from '../Frame'
import { Headline } from '../Headline'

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
  const safe = useSafeAreaInsets()
  const header = (
    <View style={[styles.header, { paddingTop: safe.top + 6 }]}>
      <BackButton onPress={onBack} />
      <Headline title={title} sub={sub} />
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
})
