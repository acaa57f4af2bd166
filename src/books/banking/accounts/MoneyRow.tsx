/*
 * Draws one movement of money as a row, with title and note on the left and the amount on the
 * right.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

/**
 * The row formats nothing. The amount is printed as given, and `isIn` only changes its colour, so
 * the caller must keep the sign and the flag in agreement.
 */
interface MoneyRowProps {
  /**
   * The first row has no line above it, so dividers stand only between rows.
   */
  first: boolean
  title: string
  note: string
  /**
   * Missing and empty alike draw no line.
   */
  warning?: string | undefined
  /** With its sign. */
  amount: string
  /** Money that came in stands out. */
  isIn?: boolean
}

/** What moved, when, and how much. */
export function MoneyRow({ first, title, note, warning, amount, isIn = false }: MoneyRowProps) {
  const t = useTheme()
  return (
    <View style={[styles.row, !first && { borderTopWidth: 1, borderTopColor: t.divider }]}>
      <View style={styles.left}>
        <Text style={[styles.title, { color: t.textPrimary }]} numberOfLines={1}>
          {title}
        </Text>
        <Text style={[styles.small, { color: t.textTertiary }]}>{note}</Text>
        {warning ? <Text style={[styles.small, { color: t.warning }]}>{warning}</Text> : null}
      </View>
      <Money style={[styles.title, { color: isIn ? t.success : t.textPrimary }]}>{amount}</Money>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  left: { flex: 1 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 1 },
})
