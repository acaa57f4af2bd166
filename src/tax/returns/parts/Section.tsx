/*
 * Draws a card whose heading folds its body out and in. Whether it is open is kept here, and the
 * body comes from a function that is called only while it is open, so a closed part costs its
 * caller no elements and no loading.
 */
import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Card } from '#/ui/compact/Card'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'

interface SectionProps {
  title: string
  /**
   * Read only as the first state; changing it later neither opens nor closes a mounted section.
   */
  startOpen?: boolean
  /**
   * Must stay a function: ready-made elements would be built even for a closed section. Folding it
   * in unmounts what it returned, so state inside is lost and whatever loads on mount loads again
   * at the next opening.
   */
  children: () => ReactNode
}

/** A part of a period that is read only once somebody opens it. */
export function Section({ title, startOpen = false, children }: SectionProps) {
  const t = useTheme()
  const [open, setOpen] = useState(startOpen)
  return (
    <Card flush style={styles.card}>
      <Pressable
        role="button"
        aria-expanded={open}
        onPress={() => setOpen(!open)}
        android_ripple={ripple(t.textPrimary)}
        style={styles.head}
      >
        <Text style={[styles.title, styles.name, { color: t.textPrimary }]}>{title}</Text>
        <Text style={[styles.title, { color: t.textTertiary }]}>{open ? '–' : '+'}</Text>
      </Pressable>
      {open && <View style={styles.body}>{children()}</View>}
    </Card>
  )
}

/**
 * The clipping keeps the ripple and the body inside the edges of the card. The name takes all the
 * free width, which pushes the sign to the far end of the row.
 */
const styles = StyleSheet.create({
  card: { marginBottom: 12, overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 50, padding: 14 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  name: { flex: 1 },
  body: { paddingHorizontal: 14, paddingBottom: 14 },
})
