/*
 * Shows a passing message in the success colour. It holds no state: the caller owns the text, and
 * has to empty it in onPress for the note to go.
 */
import { StyleSheet, Text } from 'react-native'
import { usePlate } from '../surfaces/plate'
import { fonts, textSize, useTheme } from '../theme/theme'

/** What was just done; it goes at a tap. */
export function DoneNote({ text, onPress }: { text: string; onPress: () => void }) {
  const t = useTheme()
  const plate = usePlate()
  // Stands after the hooks, as React needs them called in the same order whether there is text or
  // not.
  if (text === '') return null
  return (
    <Text role="status" style={[styles.text, { color: t.success }, plate]} onPress={onPress}>
      {text}
    </Text>
  )
}

const styles = StyleSheet.create({
  text: {
    fontFamily: fonts.semibold,
    fontSize: textSize.label,
    lineHeight: 19,
    marginBottom: 12,
  },
})
