import type { ReactNode } from 'react'
import { type ScrollViewProps, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButton } from '../BackButton'
import { Frame, type FrameBody } from '../Frame'
import { Headline } from '../Headline'

interface PageProps extends FrameBody {
  title?: string
  sub?: string | undefined
  onBack?: (() => void) | undefined
  right?: ReactNode
  onScroll?: ScrollViewProps['onScroll']
}

/** A full screen: a header that stays, and a body that scrolls under it. */
export function Page({ title, sub, onBack, right, ...body }: PageProps) {
  const safe = useSafeAreaInsets()
  const header = (
    <View style={[styles.header, { paddingTop: safe.top + 6 }]}>
      <BackButton onPress={onBack} />
      <Headline title={title} sub={sub} />
      {right}
    </View>
  )
  return <Frame top={header} {...body} />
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
