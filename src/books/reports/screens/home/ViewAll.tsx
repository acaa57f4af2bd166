/*
 * Draws a small text button for the right side of a card's heading and passes the tap to its
 * caller.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { usePlate } from '#/ui/surfaces/plate'
import { fonts, useTheme } from '#/ui/theme/theme'

/** Opens the list behind a card. */
export function ViewAll({ onPress }: { onPress: () => void }) {
  const t = useTheme()
  // Stands last in the style list, so what it sets wins over the text's own style.
  const plate = usePlate()
  return (
    <Pressable role="button" onPress={onPress} hitSlop={12}>
      <Text style={[styles.text, { color: t.accentInk }, plate]}>{tr('View all')}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({ text: { fontFamily: fonts.semibold, fontSize: 13 } })
