/*
 * Draws one row of a list, with a title and note on the left and an amount on the right. The
 * content is built once and then placed in a plain View or in a Pressable, depending on whether
 * onPress is given. No state is held: whether the row is open, and what unfolds below it, come
 * from the parent.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Money } from '#/ui/Money'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'

interface EntryRowProps {
  /**
   * Leaves out the divider, since a row draws its line at its top edge.
   */
  first?: boolean
  title: string
  note: string
  paise: number
  /** After the amount, such as the side on which it stands. */
  side?: string
  rightNote?: string
  /** In front of the title. */
  pill?: string
  /**
   * Only announces the state through aria-expanded on a pressable row. It does not hide children,
   * so a parent that folds the row has to leave them out itself.
   */
  isOpen?: boolean
  onPress?: () => void
  children?: ReactNode
}

/** An account, or what moved one: its name on the left, its amount on the right. */
export function EntryRow({
  first = false,
  title,
  note,
  paise,
  side,
  rightNote,
  pill,
  isOpen,
  onPress,
  children,
}: EntryRowProps) {
  const t = useTheme()
  const small = [styles.small, { color: t.textTertiary }]
  // The children are part of this body, so in a pressable row a tap on them counts as a tap on the
  // row unless they handle it themselves.
  const body = (
    <>
      <View style={styles.row}>
        <View style={styles.left}>
          {pill ? (
            <View style={[styles.pill, { backgroundColor: t.chipBg, borderColor: t.cardBorder }]}>
              <Text style={[styles.pillText, { color: t.textSecondary }]}>{pill}</Text>
            </View>
          ) : null}
          <Text style={[styles.title, { color: t.textPrimary }]} numberOfLines={1}>
            {title}
          </Text>
          <Text style={small}>{note}</Text>
        </View>
        <View style={styles.right}>
          <Money style={[styles.title, { color: t.textPrimary }]} paise={paise}>
            {side ? ` ${side}` : null}
          </Money>
          {rightNote ? <Money style={small}>{rightNote}</Money> : null}
        </View>
      </View>
      {children}
    </>
  )
  const look = [styles.entry, !first && { borderTopWidth: 1, borderTopColor: t.divider }]
  // Without a handler the row is no button: no role, no ripple, and isOpen has no effect.
  if (!onPress) return <View style={look}>{body}</View>
  return (
    <Pressable
      role="button"
      aria-expanded={isOpen}
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={look}
    >
      {body}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  entry: { paddingHorizontal: 14, paddingVertical: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  left: { flex: 1, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  pill: {
    borderWidth: 1,
    borderRadius: 6,
    paddingHorizontal: 7,
    paddingVertical: 1,
    marginBottom: 4,
  },
  pillText: { fontFamily: fonts.semibold, fontSize: 10.5 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 17, marginTop: 2 },
})
