/*
 * Draws a list row from plain strings: the title over its sub at the left, a figure over a tag at
 * the right, with optional parts left out when absent.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Money } from '#/ui/Money'
import { type DocTag, Tag } from '#/ui/doc/Tag'
import { Row } from '#/ui/page/Row'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

export interface LineProps {
  /** The first of its card has no line above it. */
  first?: boolean
  title: string
  sub?: string | undefined
  /**
   * Drawn by `Money`, under which the tag stands. An empty string counts as none.
   */
  right?: string | undefined
  /** The state that it is in. */
  tag?: DocTag | undefined
  /** Something is wrong with it. */
  danger?: boolean
  onPress?: (() => void) | undefined
}

/** One row of a desk's list. */
export function Line({ first, title, sub, right, tag, danger = false, onPress }: LineProps) {
  const t = useTheme()
  // Danger colours the title and the figure alike; the sub keeps its quieter ink.
  const ink = { color: danger ? t.danger : t.textPrimary }
  return (
    <Row first={first} onPress={onPress}>
      <View style={styles.left}>
        <Text style={[styles.title, ink]}>{title}</Text>
        {sub ? <Text style={[styles.sub, { color: t.textTertiary }]}>{sub}</Text> : null}
      </View>
      {(right || tag) && (
        <View style={styles.right}>
          {right ? <Money style={[styles.figure, ink]}>{right}</Money> : null}
          {tag && <Tag {...tag} />}
        </View>
      )}
    </Row>
  )
}

/**
 * The right side takes at most 45% of the row, which leaves the title room beside a long figure.
 */
const styles = StyleSheet.create({
  left: { flex: 1 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  sub: { fontFamily: fonts.medium, fontSize: 11, lineHeight: 15, marginTop: 2 },
  right: { maxWidth: '45%', alignItems: 'flex-end', gap: 4 },
  figure: {
    fontFamily: fonts.semibold,
    fontSize: textSize.body,
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
  },
})
