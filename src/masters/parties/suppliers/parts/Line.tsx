/*
 * Draws one row of a card: a label that takes the free width and an amount at its right end. The
 * amount is handed to Money in paise, and isBad changes nothing but its colour.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface LineProps {
  label: string
  /**
   * In paise, so 12550 stands for 125.50 rupees.
   */
  paise: number
  /** Something is late. */
  isBad?: boolean
}

/** What an amount is, and the amount. */
export function Line({ label, paise, isBad = false }: LineProps) {
  const t = useTheme()
  return (
    <View style={styles.row}>
      <Text style={[styles.label, { color: t.textSecondary }]}>{label}</Text>
      <Money style={[styles.amount, { color: isBad ? t.danger : t.textPrimary }]} paise={paise} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 24 },
  label: { flex: 1, fontFamily: fonts.medium, fontSize: textSize.label },
  amount: { fontFamily: fonts.semibold, fontSize: textSize.label },
})
