import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButton } from '../BackButton'
import { useInGlass } from '../surfaces/GlassTop'
import { fonts, useTheme } from '../theme/theme'
import { k } from './k'

interface HeaderProps {
  title: string
  sub?: string | undefined
  onBack?: (() => void) | undefined
  right?: ReactNode
}

/** The top bar of a compact screen. Inside the glass it leaves fill and edge to the glass. */
export function Header({ title, sub, onBack, right }: HeaderProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  const ground = useInGlass()
    ? { borderBottomWidth: 0 }
    : { backgroundColor: t.surface, borderBottomColor: t.divider }
  return (
    <View style={[k.header, { paddingTop: safe.top + 6 }, ground]}>
      {onBack ? <BackButton onPress={onBack} /> : <View style={styles.edge} />}
      <View style={styles.words}>
        <Text style={[styles.title, { color: t.textPrimary }]} numberOfLines={1} role="heading">
          {title}
        </Text>
        {sub ? (
          <Text style={[styles.sub, { color: t.textTertiary }]} numberOfLines={1}>
            {sub}
          </Text>
        ) : null}
      </View>
      {right}
    </View>
  )
}

const styles = StyleSheet.create({
  edge: { width: 8 },
  words: { flex: 1 },
  title: { fontFamily: fonts.heading, fontSize: 18 },
  sub: { fontFamily: fonts.medium, fontSize: 11.5 },
})
