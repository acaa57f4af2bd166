/*
 * Sets a title in the heading font and leaves room for one optional node at its right.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { usePlate } from '#/ui/surfaces/plate'
import { fonts, useTheme } from '#/ui/theme/theme'

/** The heading of a card or a list of the home screen. */
export function CardHead({ title, right }: { title: string; right?: ReactNode }) {
  const t = useTheme()
  // Comes last in the title's styles, so what it sets wins over them.
  const plate = usePlate()
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text role="heading" style={[styles.title, { color: t.textPrimary }, plate]}>
          {title}
        </Text>
      </View>
      {right}
    </View>
  )
}

/**
 * The words take the spare width, which pushes `right` to the edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 24, marginBottom: 8 },
  words: { flex: 1 },
  title: { fontFamily: fonts.heading, fontSize: 15 },
})
