/*
 * Shows a card with a title and paragraphs that can be folded away and brought back. Whether it is
 * open is kept in the component alone, so it is open again each time it is mounted.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface ExplainerProps {
  title: string
  /**
   * Each text is also the React key of its paragraph, so no two in one card may be the same.
   */
  paragraphs: readonly string[]
}

/** Explains a screen, for as long as somebody wants to read it. */
export function Explainer({ title, paragraphs }: ExplainerProps) {
  const t = useTheme()
  // Starts open, so the text is seen without a tap. Hiding it takes the paragraphs out of the
  // tree, while the title and the switch stay.
  const [isOpen, setOpen] = useState(true)
  return (
    <Card style={styles.card}>
      <View style={styles.top}>
        <Text style={[styles.title, { color: t.textPrimary }]}>{title}</Text>
        <Pressable
          role="button"
          aria-expanded={isOpen}
          hitSlop={12}
          onPress={() => setOpen(!isOpen)}
        >
          <Text style={[styles.title, { color: t.accentInk }]}>
            {isOpen ? tr('Hide') : tr('Show')}
          </Text>
        </Pressable>
      </View>
      {isOpen &&
        paragraphs.map((text) => (
          <Text key={text} style={[styles.text, { color: t.textSecondary }]}>
            {text}
          </Text>
        ))}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14, gap: 8 },
  top: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
})
