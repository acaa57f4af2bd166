/*
 * Draws a card's head: a title, an optional smaller line under it and an optional tag at the side.
 * An empty `sub` is treated like a missing one.
 */
import { StyleSheet, Text, View } from 'react-native'
import { type DocTag, Tag } from '#/ui/doc/Tag'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface TitledProps {
  title: string
  sub?: string | undefined
  tag?: DocTag | undefined
}

/** The head of a card: what it is about, and how that stands. */
export function Titled({ title, sub, tag }: TitledProps) {
  const t = useTheme()
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text style={[styles.title, { color: t.textPrimary }]}>{title}</Text>
        {sub ? <Text style={[styles.sub, { color: t.textTertiary }]}>{sub}</Text> : null}
      </View>
      {tag && <Tag {...tag} />}
    </View>
  )
}

/**
 * The words take the width that the tag leaves, so a long title wraps beside it, and the tag stays
 * level with the top.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  words: { flex: 1, gap: 3 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  sub: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
