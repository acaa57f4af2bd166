/*
 * Draws a titled box whose content opens and shuts at a press on its head. While shut it shows one
 * line about what is inside. Whether it is open is its own state, which the parent sets only at
 * the start.
 */
import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface FoldProps {
  title: string
  /** What stands in it, for whoever looks for something. */
  about: string
  /**
   * Read at the first render only; a later change of this prop neither opens nor shuts the box.
   */
  startsOpen: boolean
  /**
   * Taken out of the tree while shut, not just hidden. What is typed must therefore be held by the
   * parent, as state inside these children starts anew when the box opens again.
   */
  children: ReactNode
}

/** Keeps what a new item seldom needs out of the way. What was typed in it stays when it is shut. */
export function Fold({ title, about, startsOpen, children }: FoldProps) {
  const t = useTheme()
  const [isOpen, setOpen] = useState(startsOpen)
  return (
    <View style={[styles.box, { borderColor: t.cardBorder }]}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        aria-label={title}
        onPress={() => setOpen(!isOpen)}
        style={styles.head}
      >
        <View style={styles.words}>
          <Text style={[styles.title, { color: t.textPrimary }]}>{title}</Text>
          {!isOpen && (
            <Text numberOfLines={1} style={[styles.about, { color: t.textTertiary }]}>
              {about}
            </Text>
          )}
        </View>
        <Text style={[styles.title, { color: t.accentInk }]}>{isOpen ? '−' : '+'}</Text>
      </Pressable>
      {isOpen && <View style={styles.body}>{children}</View>}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 9 },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingHorizontal: 12,
    paddingVertical: 6,
  },
  words: { flex: 1, minWidth: 0 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  about: { fontFamily: fonts.medium, fontSize: textSize.small },
  body: { gap: 11, paddingHorizontal: 12, paddingBottom: 12 },
})
