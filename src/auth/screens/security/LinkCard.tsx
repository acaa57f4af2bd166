/*
 * Draws a card that acts as one large button, with a title, a smaller line below it and an arrow.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Card } from '#/ui/page/Card'
import { fonts, useTheme } from '#/ui/theme/theme'

interface LinkCardProps {
  title: string
  sub: string
  onPress: () => void
}

export function LinkCard({ title, sub, onPress }: LinkCardProps) {
  const t = useTheme()
  // Screen readers get the title as the button's label, and the arrow is hidden from them as mere
  // decoration.
  return (
    <Card style={styles.card}>
      <Pressable
        role="button"
        aria-label={title}
        onPress={onPress}
        style={({ pressed }) => [styles.row, { opacity: pressed ? 0.6 : 1 }]}
      >
        <View style={styles.words}>
          <Text style={[styles.title, { color: t.textPrimary }]}>{title}</Text>
          <Text style={[styles.sub, { color: t.textTertiary }]}>{sub}</Text>
        </View>
        <Text style={[styles.arrow, { color: t.textTertiary }]} aria-hidden>
          ›
        </Text>
      </Pressable>
    </Card>
  )
}

/**
 * The card gives up its padding and the row takes 14 instead, so that a press near the edge of the
 * card still lands on the Pressable.
 */
const styles = StyleSheet.create({
  card: { padding: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 58, padding: 14 },
  words: { flex: 1 },
  title: { fontFamily: fonts.semibold, fontSize: 13.5 },
  sub: { fontFamily: fonts.medium, fontSize: 11, lineHeight: 15, marginTop: 2 },
  arrow: { fontFamily: fonts.medium, fontSize: 20 },
})
