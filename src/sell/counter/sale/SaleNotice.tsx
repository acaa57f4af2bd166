/*
 * Draws one short text in a box of warning colours; the polite live region lets a screen reader
 * finish its sentence before it reads out a text that has changed.
 */
import { StyleSheet, Text, View } from 'react-native'
import { fonts, themed } from '#/ui/theme/theme'

/** What the cashier has to know of the last item. */
export function SaleNotice({ text }: { text: string }) {
  const styles = useStyles()
  return (
    <View style={styles.notice} aria-live="polite">
      <Text style={styles.text}>{text}</Text>
    </View>
  )
}

const useStyles = themed((t) =>
  StyleSheet.create({
    notice: {
      borderWidth: 1,
      borderRadius: 12,
      paddingHorizontal: 14,
      paddingVertical: 10,
      backgroundColor: t.warningBg,
      borderColor: t.warning,
    },
    text: { fontFamily: fonts.medium, fontSize: 14.5, lineHeight: 20, color: t.textPrimary },
  }),
)
