/*
 * Draws a count as a small badge; whether zero is worth showing is left to the caller.
 */
import { StyleSheet, Text, View } from 'react-native'
import { fonts, useTheme } from '#/ui/theme/theme'

/** How many messages wait to be read. */
export function Unread({ count, label }: { count: number; label?: string }) {
  const t = useTheme()
  return (
    <View style={[styles.badge, { backgroundColor: t.accent }]}>
      <Text style={[styles.count, { color: t.accentText }]} aria-label={label}>
        {count}
      </Text>
    </View>
  )
}

/**
 * The line height of 22 matches `minWidth`, and the radius is half of it, so one digit sits in a
 * circle and longer counts stretch into a pill.
 */
const styles = StyleSheet.create({
  badge: { minWidth: 22, borderRadius: 11, paddingHorizontal: 6, alignItems: 'center' },
  count: { fontFamily: fonts.bold, fontSize: 12, lineHeight: 22 },
})
