/*
 * Builds a header from back button, headline and whatever `right` holds, with the offline bar
 * below it, and gives it to `Frame` as its top. All that concerns the body goes on to `Frame`
 * untouched.
 */
import type { ReactNode } from 'react'
import { type ScrollViewProps, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButton } from '../BackButton'
import { OfflineBar } from '../compact/OfflineBar'
import { Frame, type FrameBody } from '../Frame'
import { Headline } from '../Headline'

interface PageProps extends FrameBody {
  title?: string
  sub?: string | undefined
  onBack?: (() => void) | undefined
  right?: ReactNode
  onScroll?: ScrollViewProps['onScroll']
  /** Given, the header says when there is no connection. */
  online?: boolean
}

/** A full screen: a header that stays, and a body that scrolls under it. */
export function Page({ title, sub, onBack, right, online = true, ...body }: PageProps) {
  // The header starts below the status bar or notch: with an inset of 24 its padding is 30.
  const safe = useSafeAreaInsets()
  const header = (
    <>
      <View style={[styles.header, { paddingTop: safe.top + 6 }]}>
        <BackButton onPress={onBack} />
        <Headline title={title} sub={sub} />
        {right}
      </View>
      <OfflineBar online={online} />
    </>
  )
  // `onScroll` is not taken out above, so it travels in `body` too.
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
