/*
 * Shows a form's problem in the danger colour, and nothing where the text is missing or empty.
 */
import { StyleSheet, Text } from 'react-native'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

/** Why a form was not saved. */
export function Err({ text }: { text?: string | undefined }) {
  // Read before the early return, as hooks must be.
  const t = useTheme()
  if (!text) return null
  return (
    <Text role="alert" style={[styles.text, { color: t.danger }]}>
      {text}
    </Text>
  )
}

const styles = StyleSheet.create({
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17, marginTop: 8 },
})
