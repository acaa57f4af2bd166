/*
 * Shows a message in a box tinted with the danger colour, with the alert role so that screen
 * readers can announce it.
 */
import { StyleSheet, Text, View } from 'react-native'
import { alpha, fonts, textSize, useTheme } from '../theme/theme'

/** Nothing while there is no message. */
export function ErrorNote({ message }: { message: string | null | undefined }) {
  // Must stay above the early return, because React needs the same hooks in every render.
  const t = useTheme()
  if (!message) return null
  return (
    <View
      role="alert"
      style={[
        styles.box,
        { backgroundColor: alpha(t.danger, 0.1), borderColor: alpha(t.danger, 0.35) },
      ]}
    >
      <Text style={[styles.text, { color: t.textSecondary }]}>{message}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 11, padding: 12, marginTop: 10 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
