import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Btn } from '#/ui/compact/Btn'
import { Header } from '#/ui/compact/Header'
import { useTheme } from '#/ui/theme/theme'
import type { MenuEntry } from '#/sell/till/look/MenuEntry'

interface CounterBarProps {
  title: string
  sub: string
  buttons: readonly MenuEntry[]
}

const WIDE = 720

/** The top bar of the counter's home. On a phone several buttons stand under the title. */
export function CounterBar({ title, sub, buttons }: CounterBarProps) {
  const t = useTheme()
  const { width } = useWindowDimensions()
  const fitsBeside = width >= WIDE || buttons.length < 2
  const row = buttons.map(({ label, onPress }) => (
    <Btn
      key={label}
      kind="ghost"
      label={label}
      onPress={onPress}
      style={!fitsBeside && styles.shared}
    />
  ))
  if (fitsBeside) {
    return <Header title={title} sub={sub} right={<View style={styles.row}>{row}</View>} />
  }
  return (
    <>
      <Header title={title} sub={sub} />
      <View
        style={[
          styles.row,
          styles.under,
          { backgroundColor: t.surface, borderBottomColor: t.divider },
        ]}
      >
        {row}
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  under: { paddingHorizontal: 12, paddingVertical: 8, borderBottomWidth: 1 },
  // Each as wide as its word needs, so that none breaks into two lines.
  shared: { flexGrow: 1, flexShrink: 1, paddingHorizontal: 8 },
})
