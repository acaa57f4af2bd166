/*
 * Lays out back button, headline and whatever the screen puts at the right. It pads itself below
 * the status bar, so nothing above it should add that inset again.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButton } from '../BackButton'
import { Headline } from '../Headline'
import { useInGlass } from '../surfaces/GlassTop'
import { useTheme } from '../theme/theme'
import { k } from './k'

interface HeaderProps {
  title: string
  sub?: string | undefined
  /**
   * Without it a spacer 8 wide takes the button's place, so the title does not touch the edge.
   */
  onBack?: (() => void) | undefined
  right?: ReactNode
}

/** The top bar of a compact screen. Inside the glass it leaves fill and edge to the glass. */
export function Header({ title, sub, onBack, right }: HeaderProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  // Comes last in the style list, so that it overrides the border set by k.header.
  const ground = useInGlass()
    ? { borderBottomWidth: 0 }
    : { backgroundColor: t.surface, borderBottomColor: t.divider }
  return (
    <View style={[k.header, { paddingTop: safe.top + 6 }, ground]}>
      {onBack ? <BackButton onPress={onBack} /> : <View style={styles.edge} />}
      <Headline title={title} sub={sub} titleLines={1} subLines={2} />
      {right}
    </View>
  )
}

const styles = StyleSheet.create({
  edge: { width: 8 },
})
