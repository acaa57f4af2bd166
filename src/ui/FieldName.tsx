import { StyleSheet, Text } from 'react-native'
import { fonts, textSize, useTheme } from './theme/theme'

interface FieldNameProps {
  /** Where what was typed begins. */
  left?: number
  children: string
}

/** What a box is for, in its upper edge, once its hint has given way to what was typed. */
export function FieldName({ left = 12, children }: FieldNameProps) {
  return (
    // The box itself says its name to whoever cannot see it.
    <Text
      aria-hidden
      numberOfLines={1}
      style={[styles.name, { left, color: useTheme().textTertiary }]}
    >
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({
  name: {
    position: 'absolute',
    top: 1,
    right: 12,
    pointerEvents: 'none',
    fontFamily: fonts.medium,
    fontSize: textSize.small,
    // A cut line is cut at its box, and the arcs of Gujarati stand higher than its letters.
    lineHeight: 19,
  },
  under: { paddingTop: 18, paddingBottom: 2 },
})

/** Makes room for the name above what is typed. */
export const underName = styles.under
